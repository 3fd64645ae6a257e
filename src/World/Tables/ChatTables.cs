/*
 * Turns the content's chat lines into linked rows of a TableSet. Build adds stamps and rooms
 * first, then team talks, letters and stories. A conversation needs messages that share a group
 * id, a group row with the script path, and a trigger or timer that names the room and the group.
 * Ids are computed from group, character and pair numbers, so a change to one formula must keep
 * its range apart from the others. The characters must already be in the TableSet, because the
 * rooms are made from them.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The messenger: its rooms, the messages and their occasions, stamps, and stories that are told in chats.</summary>
static class ChatTables
{
    /// <summary>
    /// Put straight in front of file names, so the closing slash is needed: the group talk_07 gets
    /// ADV/PassChat/chat_talk_07.
    /// </summary>
    public const string Scripts = "ADV/PassChat/";

    /// <summary>
    /// The kind of room decides how LocationId is read: as the id of a team here, as the id of a
    /// character with PersonRoom.
    /// </summary>
    const int TeamRoom = 1;
    const int PersonRoom = 2;
    /// <summary>
    /// Both the id and the TeamType of its room, like MatchTeam. OtherTeam is only a type, which
    /// the rooms of all schools share.
    /// </summary>
    const int PracticeTeam = 1;
    const int MatchTeam = 2;
    const int OtherTeam = 3;
    const int AfterPractice = 1;
    const int AfterWin = 2;
    /// <summary>
    /// Lifts the triggers of pairs above those of players, which end at 5000 plus the character's
    /// id. Pair 7 gets 100007.
    /// </summary>
    const int PairTriggers = 100_000;

    /// <summary>The occasion that sends a group of messages, and the room that gets it.</summary>
    static readonly Dictionary<string, (int Action, int Kind, int Room)> Occasions = new()
    {
        ["practice"] = (AfterPractice, TeamRoom, PracticeTeam),
        ["win"] = (AfterWin, TeamRoom, MatchTeam),
        ["birthday"] = (3, PersonRoom, PeopleTables.Guide),
        ["awakening"] = (4, PersonRoom, PeopleTables.Guide),
        ["first-card"] = (5, PersonRoom, PeopleTables.Guide),
        ["top-level"] = (6, PersonRoom, PeopleTables.Guide),
        ["limit-break"] = (7, PersonRoom, PeopleTables.Guide),
        ["quarter-trust"] = (8, PersonRoom, PeopleTables.Guide),
        ["great-trust"] = (9, PersonRoom, PeopleTables.Guide),
        ["pair-level"] = (10, PersonRoom, PeopleTables.Guide),
    };

    /// <summary>The titles of spoken lines that are also short messages. They suit any hour, and the last four a won match.</summary>
    static readonly string[] Notes = ["自己紹介", "勝利", "ひとこと", "待つあいだ", "絆"];

    public static void Build(Content content, TableSet tables)
    {
        foreach (var line in content["stories/stamps"])
            tables.Add(
                line,
                new PasschatStampMaster
                {
                    Id = line.Int("id"),
                    Name = line["name"],
                    StampResource = $"Image/Passchat/{line["picture"]}_png",
                }
            );
        AddRooms(content, tables);
        AddTeamTalk(content, tables);
        AddLetters(content, tables);
        AddStories(content, tables);
    }

    static void AddRooms(Content content, TableSet tables)
    {
        // The two fixed teams come from no content line, so their source is null. Their
        // CharacterIds are left unset, unlike those of the schools.
        tables.Add(
            null,
            new PasschatTeamMaster
            {
                Id = PracticeTeam,
                TeamType = PracticeTeam,
                Name = "練習のみんな",
            }
        );
        tables.Add(
            null,
            new PasschatTeamMaster
            {
                Id = MatchTeam,
                TeamType = MatchTeam,
                Name = "スタメン",
            }
        );
        // Adding 10 keeps the rooms of schools clear of the fixed ids 1 and 2: school 1 becomes
        // room 11. The members are the ids of its players, joined by commas.
        foreach (var school in content["schools"])
            tables.Add(
                school,
                new PasschatTeamMaster
                {
                    Id = 10 + school.Int("id"),
                    TeamType = OtherTeam,
                    Name = school["name"],
                    CharacterIds = string.Join(
                        ",",
                        PeopleTables.Players(tables).Where(p => p.SchoolId == school.Int("id")).Select(p => p.Id)
                    ),
                }
            );
        // ToArray takes a snapshot of the characters before rows are added. The picture's name
        // pads the id to three digits, so character 7 has pcicon_007.
        foreach (var person in tables.Rows<CharacterMaster>().ToArray())
            tables.Add(
                null,
                new PasschatCharaMaster
                {
                    CharaId = person.Id,
                    CharaName = person.FullName,
                    FileName = $"pcicon_{person.Id:D3}",
                }
            );
    }

    static void AddTeamTalk(Content content, TableSet tables)
    {
        // GroupBy keeps the order of the lines within a group, and that order becomes the order of
        // the messages.
        foreach (var talk in content["stories/messages"].GroupBy(line => line.Int("group")))
        {
            var first = talk.First();
            // The action is read from the first line of a group only, so that line must carry it
            // for the whole talk.
            var occasion = first.Find(Occasions, "action");
            int order = 0;
            // Stays 0 until a line names a speaker, so the first line of a talk should name one.
            int speaker = 0;
            foreach (var line in talk)
            {
                // A stamp belongs to the person who wrote the last text.
                speaker = line["speaker"].Length > 0 ? line.Int("speaker") : speaker;
                AddMessage(line, talk.Key, ++order, speaker, line.Text("text"), line.Int("stamp"), tables);
            }
            AddGroup(first, talk.Key, $"talk_{talk.Key:D2}", tables);
            // All occasions but pair-level need one trigger, which takes the id of the talk. For
            // pair-level, each pair gets its own trigger with its id as the target, and all of
            // them lead to the same group of messages.
            if (first["action"] != "pair-level")
                AddTrigger(first, talk.Key, occasion.Action, occasion.Kind, occasion.Room, talk.Key, tables);
            else
                // The message advises to read the pair's cross story, which only these pairs have.
                foreach (var pair in content["people/pairs"])
                    AddTrigger(
                        pair,
                        PairTriggers + pair.Int("id"),
                        occasion.Action,
                        occasion.Kind,
                        occasion.Room,
                        talk.Key,
                        tables,
                        pair.Int("id")
                    );
        }
    }

    /// <summary>
    /// Messages that the players write one after the other: letters after practices, notes after won matches. Each also writes on one day
    /// of the month without an occasion.
    /// </summary>
    static void AddLetters(Content content, TableSet tables)
    {
        // A lookup gives an empty sequence for an unknown key, so a character without spoken lines
        // still gets his letter and merely no notes.
        var spoken = content["people/voices"].ToLookup(line => line.Int("character"));
        foreach (var line in content["people/letters"])
        {
            int who = line.Int("character");
            // Leaves room for the notes behind the letter: character 3 has the letter 300 and the
            // notes 301 to 305.
            int letter = who * 100;
            AddMessage(line, letter, 1, who, line.Text("first"), 0, tables);
            AddMessage(line, letter, 2, who, line.Text("second"), 0, tables);
            AddGroup(line, letter, $"letter_{who:D2}", tables);
            // Starts at 1001 for character 1, so talks with smaller ids come first among the
            // triggers after a practice.
            AddTrigger(line, 1000 + who, AfterPractice, PersonRoom, who, letter, tables);
            for (int i = 0; i < Notes.Length; i++)
            {
                // Takes the first line with that title. A missing title is skipped, but the later
                // notes keep their ids, because these depend on the place in Notes and not on how
                // many were found.
                if (spoken[who].FirstOrDefault(voice => voice["title"] == Notes[i]) is not { } voice)
                    continue;
                int note = letter + i + 1;
                AddMessage(voice, note, 1, who, voice.Text("line"), 0, tables);
                AddGroup(voice, note, $"note_{who:D2}_{i + 1}", tables);
                // The first title is sent by date: character 1 on the month's start, character 5
                // four days later. The place in Notes thus decides how a note is sent, so a new
                // title must not go in front.
                if (i == 0)
                    AddTimer(voice, who, content.Month.Start.AddDays(who - 1), note, tables);
                else
                    // Triggers are tried in the order of their ids, so each player gets his turn.
                    AddTrigger(voice, 1000 * (i + 1) + who, AfterWin, PersonRoom, who, note, tables);
            }
        }
    }

    /// <summary>
    /// Opens the message from 7:00 to 23:00 on the given day. The id is the character's, which
    /// allows one timer for each.
    /// </summary>
    static void AddTimer(Line line, int who, DateTime day, int group, TableSet tables) =>
        tables.Add(
            line,
            new PasschatTimerMaster
            {
                Id = who,
                StartAt = Month.Write(day.AddHours(7)),
                EndAt = Month.Write(day.AddHours(23)),
                PasschatType = PersonRoom,
                LocationId = who,
                MessageGroupId = group,
            }
        );

    /// <summary>
    /// The id leaves room for ten messages in a group: group 300 has 3001 to 3010, and 3011 already
    /// belongs to group 301. Only the first message has IsWait 0; those after it have 1.
    /// </summary>
    static void AddMessage(Line line, int group, int order, int speaker, string text, int stamp, TableSet tables) =>
        tables.Add(
            line,
            new PasschatMessageMaster
            {
                Id = group * 10 + order,
                GroupId = group,
                MessageOrder = order,
                CharacterId = speaker,
                Message = text,
                StampId = stamp,
                IsWait = order > 1 ? 1 : 0,
                StoryPoint = 1,
            }
        );

    /// <summary>
    /// The name is used twice, as GroupName and behind "chat_" in the script's path, so renaming a
    /// group also changes the script it points to.
    /// </summary>
    static void AddGroup(Line line, int group, string name, TableSet tables) =>
        tables.Add(
            line,
            new PasschatGroupMaster
            {
                Id = group,
                GroupName = name,
                DataPath = $"{Scripts}chat_{name}",
            }
        );

    /// <param name="target">The only card or pair whose occasion counts; 0 for all.</param>
    static void AddTrigger(Line line, int id, int action, int kind, int room, int group, TableSet tables, int target = 0) =>
        tables.Add(
            line,
            new PasschatTriggerMaster
            {
                Id = id,
                ActionType = action,
                TargetId = target,
                PasschatType = kind,
                LocationId = room,
                MessageGroupId = group,
            }
        );

    static void AddStories(Content content, TableSet tables)
    {
        foreach (var line in content["stories/chats"])
        {
            // One number serves as id and as sort position, so it is fetched once and kept before
            // the row is added.
            int id = tables.Next<PasschatStoryMaster>();
            tables.Add(
                line,
                new PasschatStoryMaster
                {
                    Id = id,
                    ActionType = line.Int("action"),
                    SortId = id,
                    DisplayGroupId = line.Int("room"),
                    Title = line["title"],
                    AdvResource = Scripts + line["script"],
                    CharacterIds = string.Join(",", line.Ints("members")),
                    ConditionValue = line.Int("need"),
                }
            );
        }
    }
}
