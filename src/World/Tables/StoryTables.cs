/*
 * Builds the episode rows for the prologue, schools, events, cards and pairs, then the comics,
 * movies and shared pair titles. Each episode first stores its reward under its own id, which its
 * row names as the reward group, and points to the following episode by id, with 0 where the chain
 * ends. Most ids are computed from the owner and a position, and script names contain them, so
 * moving a line in a school or event file changes both. Card stories start from the card rows in
 * the table set, which must be there before Build runs.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The episodes of all kinds of stories, in their order, and the rewards for reading them.</summary>
static class StoryTables
{
    /// <summary>The cue sheet of an episode without voices.</summary>
    public const string NoVoice = "Voice_None";

    const int Prologue = 1;
    /// <summary>
    /// Cards from this rarity up have a second episode; those of ToldRarity have just the first,
    /// and lower ones have none.
    /// </summary>
    const int AwakenedRarity = 4;
    const int ToldRarity = 3;
    /// <summary>
    /// The last of these episodes is the chat, and the title rows in AddScreens are counted by the
    /// same number.
    /// </summary>
    const int CrossEpisodes = 2;

    /// <summary>The story points between two episodes of a school. That is about two practice courses.</summary>
    const int SchoolStep = 400;

    /// <summary>The id of an episode of an event or a pair.</summary>
    public static int Episode(int story, int number) => story * 100 + number;

    public static void Build(Content content, TableSet tables)
    {
        AddPrologue(content["stories/other"], tables);
        // GroupBy keeps the lines of a school in file order even when other schools stand between
        // them, and AddSchool numbers the episodes by that order.
        foreach (var school in content["stories/school"].GroupBy(line => line.Int("school")))
            AddSchool(school.Key, [.. school], tables);
        // First throws if an event has stories but no line in events/events. An event without
        // story lines forms no group and gets no episodes.
        foreach (var story in content["stories/event"].GroupBy(line => line.Int("event")))
            AddEvent(content["events/events"].First(line => line.Int("id") == story.Key), [.. story], tables);
        // The card row supplies the rarity, and the matching content line the title and the text.
        // The array is complete before AddCard adds rows to the table set.
        foreach (var card in tables.Rows<CardMaster>().Where(card => card.Rarity >= ToldRarity).ToArray())
            AddCard(content["cards/cards"].First(line => line.Int("id") == card.Id), card, content["stories/card"], tables);
        foreach (var pair in content["people/pairs"])
            AddCross(pair, tables);
        AddScreens(content, tables);
    }

    static void AddPrologue(IReadOnlyList<Line> lines, TableSet tables)
    {
        // The ids come from the file here, so the link to the next episode reads the following
        // line, while Section is just the position from 1.
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            int id = line.Int("id");
            tables.AddRewards<StoryRewardMaster>(line, id, [new(Reward.Item, 1_000_002, 10)]);
            tables.Add(
                line,
                new StoryOtherMaster
                {
                    Id = id,
                    StoryOtherType = Prologue,
                    Part = 1,
                    Chapter = 1,
                    Section = i + 1,
                    Title = line["title"],
                    Summary = line.Text("summary"),
                    RewardGroupId = id,
                    AdvResource = $"ADV/Manuscripts/Prologue/{line["script"]}",
                    NextStoryId = i + 1 < lines.Count ? lines[i + 1].Int("id") : 0,
                    OpenAt = "NULL",
                }
            );
        }
    }

    static void AddSchool(int school, Line[] lines, TableSet tables)
    {
        int section = 0;
        int chapter = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            var line = lines[i];
            // The section counts up within a chapter and restarts when the chapter differs from
            // the line before: chapters 1, 1, 2 give sections 1, 2, 1. The old chapter is compared
            // here, so it may only be replaced afterwards.
            section = line.Int("chapter") == chapter ? section + 1 : 1;
            chapter = line.Int("chapter");
            int id = Id(i);
            tables.AddRewards<StoryRewardMaster>(line, id, [new(Reward.Item, 1_000_002, 20)]);
            // The first episode needs 0 points, the next ones 400 and 800. The voice column
            // decides only whether the cue sheet carries the episode's id or is NoVoice.
            tables.Add(
                line,
                new StorySchoolMaster
                {
                    Id = id,
                    SchoolId = school,
                    Part = 1,
                    Chapter = chapter,
                    Section = section,
                    Title = line["title"],
                    Summary = line.Text("summary"),
                    ReleasePoint = SchoolStep * i,
                    RewardGroupId = id,
                    AdvResource = $"school_{id}",
                    NextStoryId = i + 1 < lines.Length ? Id(i + 1) : 0,
                    CueSheet = line.Int("voice") > 0 ? $"Voice_Adv_School_{id}" : NoVoice,
                    OpenAt = "NULL",
                }
            );
            // The last picture of each chapter is added to the album.
            if (i + 1 == lines.Length || lines[i + 1].Int("chapter") != chapter)
                tables.Add(
                    line,
                    new StorySchoolPhotoMaster
                    {
                        Id = id,
                        StorySchoolId = id,
                        PhotoResource = $"Image/ADV/Still/photo_{id}",
                        OpenAt = "NULL",
                    }
                );
            // These rewards lie halfway between the episodes, at 200, 600 and 1000 points, and
            // there is one after the last episode too. They alternate by position: one of item
            // 6_000_001 at even indexes, twenty of 1_000_002 at odd ones.
            tables.Add(
                line,
                new StorySchoolPointRewardMaster
                {
                    Id = id,
                    SchoolId = school,
                    Point = SchoolStep * i + SchoolStep / 2,
                    RewardType = Reward.Item,
                    RewardId = i % 2 == 0 ? 6_000_001 : 1_000_002,
                    RewardNum = i % 2 == 0 ? 1 : 20,
                }
            );
        }

        // School 2 gives 20001 for index 0 and 20003 for index 2. The link to the next episode
        // uses the same formula, so both stay in step.
        int Id(int index) => school * 10000 + index + 1;
    }

    static void AddEvent(Line story, Line[] lines, TableSet tables)
    {
        int id = story.Int("id");
        var points = story.Ints("episodes");
        // An event that lists no episode points is treated as a vote, and its episodes open by
        // date instead of by points.
        bool isVote = points.Length == 0;
        // Points are matched to episodes by position, so the counts must agree; otherwise
        // points[i] would run out or leave points unused. A vote has no points to match.
        if (!isVote && points.Length != lines.Length)
            throw story.Wrong($"the event {id} opens {points.Length} episodes but has {lines.Length}");
        for (int i = 0; i < lines.Length; i++)
        {
            var line = lines[i];
            // The id follows the position and not the section column: the second line of event 12
            // gives 1202. The script name pads it to four digits, so 301 becomes 0301.
            int episode = Episode(id, i + 1);
            tables.AddRewards<StoryRewardMaster>(line, episode, [new(Reward.Item, 1_000_002, 10)]);
            tables.Add(
                line,
                new StoryEventMaster
                {
                    Id = episode,
                    EventId = id,
                    Part = 1,
                    Chapter = 1,
                    Section = line.Int("section"),
                    Title = line["title"],
                    Summary = line.Text("summary"),
                    ReleasePoint = isVote ? 0 : points[i],
                    RewardGroupId = episode,
                    AdvResource = line.Int("chat") > 0 ? $"{ChatTables.Scripts}chat_event_{episode:D4}" : $"event_{episode:D4}",
                    // The letters of a vote can be read in any order.
                    NextStoryId = isVote || i + 1 == lines.Length ? 0 : Episode(id, i + 2),
                    OpenAt = isVote ? story.Date("start") : "NULL",
                    IsPasschat = line.Int("chat"),
                }
            );
        }
    }

    /// <summary>
    /// Card 1234 gets the episode 12341 and, if rare enough, 12342. The first links to the second
    /// only when that one is added, so no link points to a missing row.
    /// </summary>
    static void AddCard(Line line, CardMaster card, IReadOnlyList<Line> summaries, TableSet tables)
    {
        int first = card.Id * 10 + 1;
        bool hasSecond = card.Rarity >= AwakenedRarity;
        Add(first, 1, line["title"], line.Text("moment"), 0, 0, hasSecond ? first + 1 : 0);
        // SecondSummary runs only inside this branch, so a card with a single episode needs no
        // line in stories/card. The second episode asks for a reliability of 200 and the awake
        // mark, the first for neither.
        if (hasSecond)
            Add(first + 1, 2, $"{line["title"]}、そのあと", SecondSummary(), 200, 1, 0);

        string SecondSummary() =>
            summaries.FirstOrDefault(row => row.Int("card") == card.Id)?.Text("summary")
            ?? throw line.Wrong($"the second episode of {card.Id} has no summary in stories/card.tsv");

        // The reward grows with the section: 10 for the first episode and 20 for the second.
        void Add(int id, int section, string title, string summary, int reliability, int awake, int next)
        {
            tables.AddRewards<StoryRewardMaster>(line, id, [new(Reward.Item, 1_000_002, 10 * section)]);
            tables.Add(
                line,
                new StoryCardMaster
                {
                    Id = id,
                    CardId = card.Id,
                    IsAwake = awake,
                    Section = section,
                    Title = title,
                    Summary = summary,
                    ReleaseCardReliability = reliability,
                    RewardGroupId = id,
                    AdvResource = $"ADV/Manuscripts/Card/card_{id}",
                    NextStoryId = next,
                    OpenAt = "NULL",
                }
            );
        }
    }

    /// <summary>The story of two people: a scene, followed by a chat about it.</summary>
    static void AddCross(Line pair, TableSet tables)
    {
        int id = pair.Int("id");
        for (int section = 1; section <= CrossEpisodes; section++)
        {
            int episode = Episode(id, section);
            bool isChat = section == CrossEpisodes;
            tables.AddRewards<StoryRewardMaster>(pair, episode, [new(Reward.Item, 1_000_002, 10 * section)]);
            // Pair 12 gets the scene 1201 at level 2, which leads to the chat 1202 at level 3,
            // where the chain ends. The title is no interpolated string, so its numbered braces
            // are stored as they stand.
            tables.Add(
                pair,
                new StoryCombinationMaster
                {
                    Id = episode,
                    CombinationId = id,
                    Section = section,
                    Title = "{0}と{1} その{2}",
                    Summary = isChat ? $"「{pair["name"]}」の次の日、二人からべつべつに便りが届く" : pair.Text("bond"),
                    ReleaseCombinationLv = 1 + section,
                    RewardGroupId = episode,
                    AdvResource = isChat ? $"{ChatTables.Scripts}chat_cross_{episode}" : $"ADV/Manuscripts/Cross/cross_{episode}",
                    NextStoryId = isChat ? 0 : Episode(id, section + 1),
                    IsPasschat = isChat,
                    OpenAt = "NULL",
                }
            );
        }
    }

    static void AddScreens(Content content, TableSet tables)
    {
        // The titles depend on the section alone, so there is one row per section for all pairs.
        // The text repeats the Title in AddCross; change both together.
        for (int section = 1; section <= CrossEpisodes; section++)
            tables.Add(
                null,
                new StoryCombinationTitleMaster
                {
                    Id = section,
                    Title = "{0}と{1} その{2}",
                    Section = section,
                }
            );
        foreach (var line in content["stories/comics"])
            tables.Add(
                line,
                new ComicsMaster
                {
                    Id = line.Int("id"),
                    Title = line["title"],
                    File = line["file"],
                }
            );
        // The file sets when a movie is shown, while its play dates stay the text "NULL". The
        // people are joined with commas, so 3 and 5 become "3,5".
        foreach (var line in content["stories/movies"])
            tables.Add(
                line,
                new MovieMaster
                {
                    Id = line.Int("id"),
                    MovieType = line.Int("kind"),
                    Title = line["title"],
                    FilePath = line["file"],
                    CharacterIds = string.Join(",", line.Ints("people")),
                    ShowOpenAt = line.Date("open"),
                    PlayOpenAt = "NULL",
                    PlayCloseAt = "NULL",
                    ShowCloseAt = line.Date("close"),
                    SortId = line.Int("id"),
                    IsTutorial = line.Int("tutorial"),
                }
            );
    }
}
