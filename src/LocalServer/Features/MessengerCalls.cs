/*
 * Answers four messenger requests, each of which works on rows of the current visit. Message ids
 * live in a chat room as two comma-separated lists, read and unread, and a leading "#" on an entry
 * marks the message as protected. Read moves entries from the second list to the first, and
 * Protect rewrites the marks in both. Stories have rows of their own: Release adds one when the
 * members' levels suffice, and ReadStory only accepts a story that already has its row.
 */
namespace QV.LocalServer;

/// <summary>Reading and protecting messages, and stories that are told in chats.</summary>
static class MessengerCalls
{
    const int MostProtected = 100;

    public static void Register(Rules rules)
    {
        rules.Add<PassChatMessageReadRequestVO>("passchat/message/read", Read);
        rules.Add<PassChatMessageProtectRequestVO>("passchat/message/protect", Protect);
        rules.Add<PassChatStoryReadRequestVO>("passchat/story/read", ReadStory);
        rules.Add<PassChatStoryReleaseRequestVO>("passchat/story/release", Release);
    }

    static UPasschatVO Room(Visit visit, int kind, int location) =>
        visit.Rows<UPasschatVO>().Find(row => row.passchat_type == kind && row.location_id == location)
        ?? throw new Refusal(Code.BadRequest, "チャットが見つかりません");

    /// <summary>
    /// Gives null both for an entry that is not a number and for an id that the master table lacks,
    /// so callers can skip old messages. The mark is cut off first, because "#12" would not parse.
    /// </summary>
    static PasschatMessageMaster? MessageOf(Visit visit, string entry) =>
        int.TryParse(entry.TrimStart('#'), out int id) ? visit.Master.PasschatMessageMasterTable.FindById(id) : null;

    static void Read(Visit visit, PassChatMessageReadRequestVO request)
    {
        var room = Room(visit, request.passchat_type, request.location_id);
        string[] unread = Chats.Ids(room.unread_message_ids);
        // Messages without a master row give no points, but they still move to the read list and
        // count for the mission below.
        foreach (string id in unread)
            if (MessageOf(visit, id) is { } message)
                visit.GainSchoolPoints(visit.Master.CharacterMasterTable.FindById(message.CharacterId)?.SchoolId ?? 0, message.StoryPoint);
        // The entries move as they are, so a message that was protected while unread keeps its
        // "#".
        room.read_message_ids = string.Join(',', Chats.Ids(room.read_message_ids).Concat(unread));
        room.unread_message_ids = "";
        visit.Count(MissionAction.Chat, unread.Length);
        visit.Unlock();
    }

    static void Protect(Visit visit, PassChatMessageProtectRequestVO request)
    {
        var room = Room(visit, request.passchat_type, request.location_id);
        string[] read = Chats.Ids(room.read_message_ids);
        string[] all = [.. read, .. Chats.Ids(room.unread_message_ids)];
        // Clients count only the messages that they can show. New master tables may lack an old message.
        int[] shown = [.. Enumerable.Range(0, all.Length).Where(place => MessageOf(visit, all[place]) != null)];
        // Numbers start at 1 and count only the shown messages. With entries 5, 6, 7 and no master
        // row for 6, shown is [0, 2], so number 2 changes entry 7. Trimming before adding the mark
        // keeps a second protection from giving "##".
        void Mark(int[] numbers, string mark)
        {
            foreach (int number in numbers)
                if (number < 1 || number > shown.Length)
                    throw new Refusal(Code.BadRequest, "メッセージが見つかりません");
                else
                    all[shown[number - 1]] = mark + all[shown[number - 1]].TrimStart('#');
        }
        Mark(request.protect_message_numbers, "#");
        Mark(request.unprotect_message_numbers, "");
        // The limit is tested after both passes, so one request can release a message and protect
        // another at 100. Only the local array has changed until here, and a refusal leaves the
        // room as it was.
        if (all.Count(static id => id[0] == '#') > MostProtected)
            throw new Refusal(Code.NotAllowed, $"保護できるのは{MostProtected}通までです");
        // Marking changes neither the number nor the order of entries, so the old length of the
        // read list still divides the two.
        room.read_message_ids = string.Join(',', all[..read.Length]);
        room.unread_message_ids = string.Join(',', all[read.Length..]);
    }

    static void ReadStory(Visit visit, PassChatStoryReadRequestVO request) =>
        (
            visit.Rows<UPasschatStoryVO>().Find(row => row.passchat_story_id == request.passchat_story_id)
            ?? throw new Refusal(Code.NotAllowed, "まだ読めないチャットです")
        ).is_read = 1;

    static void Release(Visit visit, PassChatStoryReleaseRequestVO request)
    {
        var story =
            visit.Master.PasschatStoryMasterTable.FindById(request.passchat_story_id)
            ?? throw new Refusal(Code.BadRequest, "チャットが見つかりません");
        if (story.ActionType == (int)ChatAction.Birthday || !MeetsCondition(visit, story))
            throw new Refusal(Code.NotAllowed, "連携Lv.が足りません");
        // Clients report only some of these stories as read. A new row would show its badge for ever.
        visit
            .Rows<UPasschatStoryVO>()
            .Find(row => row.passchat_story_id == story.Id, () => new() { passchat_story_id = story.Id, is_read = 1 });
    }

    /// <summary>
    /// The story list rounds the average level down for each member and then for all, the messenger calculates in hundredths. It is enough
    /// when one of the two reaches the condition.
    /// </summary>
    static bool MeetsCondition(Visit visit, PasschatStoryMaster story)
    {
        int[] members = [.. IdList.Read(story.CharacterIds)];
        // A single member has no pair, and the division by members.Length - 1 below would fail.
        if (members.Length < 2)
            return false;
        var levels = visit.Rows<UCharacterCombinationVO>().ToDictionary(static row => row.combination_id, static row => row.combination_lv);
        var pairs = PracticeCourse.PairsOf(visit, members).ToList();
        // Pairs without a row count as level 1. With pair levels 2, 3 and 4 among three members,
        // their averages round down to 2, 3 and 3, and 8 / 3 gives 2, while the hundredths are
        // 300. A condition of 300 is then met only by the second way. With levels 3, 3 and 3, a
        // condition of 350 is met only by the first.
        int whole =
            members.Sum(member =>
                pairs
                    .Where(pair => pair.CharacterId_1 == member || pair.CharacterId_2 == member)
                    .Sum(pair => levels.GetValueOrDefault(pair.Id, 1)) / (members.Length - 1)
            ) / members.Length;
        int hundredths = pairs.Sum(pair => levels.GetValueOrDefault(pair.Id, 1)) * 100 / Math.Max(pairs.Count, 1);
        return whole >= story.ConditionValue / 100 || hundredths >= story.ConditionValue;
    }
}
