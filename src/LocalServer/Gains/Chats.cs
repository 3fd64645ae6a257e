namespace QV.LocalServer;

/// <summary>The occasions of messages, with their numbers in the messenger's tables.</summary>
enum ChatAction
{
    Practice = 1,
    LeagueWin,
    Birthday,
    Awakening,
    FirstCard,
    TopLevel,
    FirstLimitBreak,
    QuarterTrust,
    ThreeQuarterTrust,
    PairLevel,
}

enum ChatRoom
{
    Team = 1,
    Character,
    Group,
}

/// <summary>Delivers messages. Each group of messages is sent to its room once.</summary>
static class Chats
{
    const int PracticeTeam = 1;
    const int MatchTeam = 2;

    /// <summary>Used instead of a character's id in the notice of a new message.</summary>
    const int BirthdayNotice = -1;

    extension(Visit visit)
    {
        /// <summary>Sends the first message group for an occasion that has not been sent yet.</summary>
        public void Announce(ChatAction action, int target = 0)
        {
            var news = visit.Master.PasschatTriggerMasterTable.Rows.Where(t =>
                t.ActionType == (int)action && (t.TargetId == target || t.TargetId == 0) && !visit.HasMessages(t.MessageGroupId)
            );
            // Each occasion brings only one message group; the next group follows at the next occasion.
            if (news.FirstOrDefault() is { } letter)
                visit.Deliver((ChatRoom)letter.PasschatType, visit.LocationOf(letter), letter.MessageGroupId);
        }

        /// <summary>
        /// The room of a message. Messages of players who are not all in the intended team go to the room of their school.
        /// </summary>
        int LocationOf(PasschatTriggerMaster letter)
        {
            if (letter.PasschatType != (int)ChatRoom.Team)
                return letter.LocationId;
            int[] writers = [.. visit.MessagesOf(letter.MessageGroupId).Select(static message => message.CharacterId)];
            var rooms = visit.Master.PasschatTeamMasterTable.Rows.Where(team => team.Id == letter.LocationId || team.TeamType > MatchTeam);
            return rooms.FirstOrDefault(team => writers.All(visit.MembersOf(team).Contains))?.Id ?? letter.LocationId;
        }

        int[] MembersOf(PasschatTeamMaster team) =>
            team.TeamType switch
            {
                PracticeTeam => PracticeCalls.Members(visit),
                MatchTeam => visit.Rows<UDeckVO>().Find(row => row.number == visit.User.main_deck_number) is { } deck
                    ? [.. deck.Starters().Select(visit.CharacterOf)]
                    : [],
                _ => [.. Ids(team.CharacterIds).Select(int.Parse)],
            };

        /// <summary>Opens the birthday's chat stories and shows its notice.</summary>
        public void Congratulate()
        {
            var open = visit.Rows<UPasschatStoryVO>();
            foreach (var story in visit.Master.PasschatStoryMasterTable.Rows.Where(story => story.ActionType == (int)ChatAction.Birthday))
                open.Find(row => row.passchat_story_id == story.Id, () => new() { passchat_story_id = story.Id });
            visit.Chatted(BirthdayNotice);
            visit.Announce(ChatAction.Birthday);
        }

        /// <summary>Sends the messages that are due at a fixed time.</summary>
        public void DeliverTimedChats()
        {
            var timers = visit.Rows<UPasschatTimerVO>();
            foreach (var timer in visit.Master.PasschatTimerMasterTable.Rows)
                if (Period.Holds(timer.StartAt, timer.EndAt, visit.Now) && timers.Find(row => row.passchat_timer_id == timer.Id) == null)
                {
                    timers.Add(new() { passchat_timer_id = timer.Id });
                    visit.Deliver((ChatRoom)timer.PasschatType, timer.LocationId, timer.MessageGroupId);
                }
        }

        bool HasMessages(int group)
        {
            var messages = visit.MessagesOf(group);
            return messages.Count == 0
                || visit
                    .Rows<UPasschatVO>()
                    .Any(row =>
                        Ids(row.read_message_ids)
                            .Concat(Ids(row.unread_message_ids))
                            .Any(id => id.TrimStart('#') == messages[0].Id.ToText())
                    );
        }

        List<PasschatMessageMaster> MessagesOf(int group) =>
            [
                .. visit
                    .Master.PasschatMessageMasterTable.Rows.Where(message => message.GroupId == group)
                    .OrderBy(static message => message.MessageOrder),
            ];

        void Deliver(ChatRoom kind, int location, int group)
        {
            var messages = visit.MessagesOf(group);
            if (messages.Count == 0)
                return;
            var room = visit.Room(kind, location);
            room.unread_message_ids = string.Join(
                ',',
                Ids(room.unread_message_ids).Concat(messages.Select(static message => message.Id.ToText()))
            );
            room.last_message_group_id = group;
            room.last_message_at = visit.Now.Text();
            // In a room of several players the notice names the first who writes.
            visit.Chatted(messages[0].CharacterId);
        }

        public UPasschatVO Room(ChatRoom kind, int location) =>
            visit
                .Rows<UPasschatVO>()
                .Find(
                    row => row.passchat_type == (int)kind && row.location_id == location,
                    () =>
                        new()
                        {
                            passchat_type = (int)kind,
                            location_id = location,
                            read_message_ids = "",
                            unread_message_ids = "",
                        }
                );
    }

    public static string[] Ids(string? list) => list?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? [];

    public static string ToText(this int number) => number.ToString(System.Globalization.CultureInfo.InvariantCulture);
}
