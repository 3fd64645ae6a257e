/*
 * Turns the match content into rows for cuts, highlights, cheers and techniques. A highlight or
 * cheer row names a cut group by number, and AddCut files the cuts under that same number, so both
 * sides must be computed alike. Build adds the cuts, then the plays, then replays some of those
 * plays under new ids for the tutorial, and ends with cheers, techniques and the reactions of
 * players. The reactions read the players from the table set, so PeopleTables has to run before
 * this builder.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The cuts that show plays, cheers and techniques in a match.</summary>
static class MatchTables
{
    const int BothKinds = 3;
    /// <summary>
    /// The highlight id that AddTechnique writes as AfterHighlightId in each technique row.
    /// </summary>
    const int AfterTechnique = 91;
    /// <summary>
    /// This play takes the cut group SaveGroup, 93001, instead of the 10092 that the usual sum
    /// would give.
    /// </summary>
    const int SaveWithoutKeeper = 92;
    const int SaveGroup = 93001;

    static readonly Dictionary<string, int> Plays = new()
    {
        ["extra"] = 0,
        ["kickoff"] = 1,
        ["clearance"] = 3,
        ["pass"] = 4,
        ["dribble"] = 5,
        ["shoot"] = 6,
    };

    static readonly Dictionary<string, int> Results = new()
    {
        ["success"] = 1,
        ["failed"] = 2,
        ["lost"] = 3,
    };

    /// <summary>
    /// Shared by cheers and techniques: the number becomes SpecialCutType in a cheer, CutType in a
    /// technique, and also the hundreds digit of a cheer's cut group.
    /// </summary>
    static readonly Dictionary<string, int> Techniques = new()
    {
        ["dribble"] = 1,
        ["pass"] = 2,
        ["shoot"] = 3,
        ["save"] = 4,
    };

    /// <summary>
    /// The plays of the tutorial match, ten for each half. The kick-off is shown before them, and each half ends with a goal.
    /// </summary>
    static readonly int[][] TutorialHalves =
    [
        [23, 21, 31, 24, 11, 21, 33, 26, 22, 41],
        [1, 23, 26, 11, 21, 36, 12, 32, 23, 43],
    ];

    public static void Build(Content content, TableSet tables)
    {
        foreach (var line in content["match/cuts"])
        {
            // Each cut goes into two tables under the same id, name and kind. Marks are separate
            // words, so one cut can carry both "jacket" and "leagues", and "-" leaves both flags
            // at 0.
            tables.Add(
                line,
                new TechniqueCutMaster
                {
                    Id = line.Int("id"),
                    CutName = line["name"],
                    CutType = line.Int("kind"),
                    CutExitRate = 100,
                    IsExtraCut = line.Words("marks").Contains("jacket") ? 1 : 0,
                    IsLeagueDistribute = line.Words("marks").Contains("leagues") ? 1 : 0,
                }
            );
            tables.Add(
                line,
                new MatchCutMaster
                {
                    CutId = line.Int("id"),
                    CutType = line.Int("kind"),
                    CutTitle = line["name"],
                }
            );
        }
        // Keyed by id because the tutorial below picks plays by number. Two lines with the same id
        // make ToDictionary throw.
        var plays = content["match/plays"].ToDictionary(line => line.Int("id"));
        foreach (var line in plays.Values)
            AddPlay(
                line,
                line.Int("id"),
                line.Int("id") == SaveWithoutKeeper ? SaveGroup : 10000 + line.Int("id"),
                line.Find(Plays, "play"),
                tables
            );
        for (int half = 0; half < TutorialHalves.Length; half++)
        for (int i = 0; i < TutorialHalves[half].Length; i++)
        {
            // Numbers the first half 90101 to 90110 and the second 90201 to 90210. The third play
            // of the second half is play 26 under 90101 + 100 + 2 = 90203. The number serves as
            // both highlight id and cut group, so a play can appear twice without a clash; its
            // text, result and cuts still come from the line in match/plays. More than 100 plays
            // in a half would run into the next one.
            int group = 90101 + 100 * half + i;
            AddPlay(plays[TutorialHalves[half][i]], group, group, 0, tables);
        }
        foreach (var line in content["match/cheers"])
            AddCheer(line, tables);
        foreach (var line in content["match/techniques"])
            AddTechnique(line, tables);
        AddReactions(tables);
    }

    static void AddPlay(Line line, int id, int group, int play, TableSet tables)
    {
        tables.Add(
            line,
            new CHighlightMaster
            {
                Id = id,
                UseType = BothKinds,
                HightlightType = play,
                ResultType = line.Find(Results, "result"),
                TechniqueCutGroupId = group,
                HighlightDescription = line["text"],
            }
        );
        // A trailing "!" marks a cut of the opponent: "12!" becomes cut 12 with IsOpponent set.
        // The mark has to be trimmed before ToInt, which would reject it.
        foreach (var cut in line.Words("cuts"))
            AddCut(line, group, line.ToInt(cut.TrimEnd('!'), "cuts"), cut.EndsWith('!'), tables);
    }

    static void AddCut(Line line, int group, int cut, bool isOpponent, TableSet tables) =>
        tables.Add(
            line,
            new CHighlightCutgroupMaster
            {
                Id = tables.Next<CHighlightCutgroupMaster>(),
                TechniqueCutGroupId = group,
                TechniqueCutId = cut,
                IsOpponent = isOpponent,
                AssistType = isOpponent ? "Rival" : "None",
            }
        );

    /// <summary>One phase of a cheer: the cuts that are repeated during the song, and those that follow a success.</summary>
    static void AddCheer(Line line, TableSet tables)
    {
        int technique = line.Find(Techniques, "kind");
        int phase = line.Int("phase");
        foreach (bool isSuccess in new[] { false, true })
        {
            // A shoot (3) in phase 2 gets group 95320 for its loop and 95321 for its success. The
            // phase must stay below 10, or it spills into the numbers of the next technique.
            int group = 95000 + technique * 100 + phase * 10 + (isSuccess ? 1 : 0);
            string column = isSuccess ? "success" : "loop";
            tables.Add(
                line,
                new CCheerHighlightMaster
                {
                    Id = tables.Next<CCheerHighlightMaster>(),
                    HighlightCutgroupId = group,
                    CheerPhase = phase,
                    SpecialCutType = technique,
                    UseType = BothKinds,
                    IsSuccess = isSuccess,
                }
            );
            foreach (var cut in line.Words(column))
                AddCut(line, group, line.ToInt(cut, column), false, tables);
        }
    }

    static void AddTechnique(Line line, TableSet tables)
    {
        int id = line.Int("id");
        // The line's id is also the character's id, so a character has one technique at most. The
        // resource name pads it to four digits: 7 gives qv_skill_0007.
        tables.Add(
            line,
            new TechniqueSpecialMaster
            {
                Id = id,
                CharacterId = id,
                Name = line["name"],
                Description = line["text"],
                CutType = line.Find(Techniques, "kind"),
                ResourceName = $"qv_skill_{id:D4}",
                AfterHighlightId = AfterTechnique,
                FinalBallHolderType = line.Int("holder"),
            }
        );
    }

    /// <summary>The poses of players who are tapped in the locker room. They depend on the player's personality.</summary>
    static void AddReactions(TableSet tables)
    {
        foreach (var player in PeopleTables.Players(tables).ToArray())
        {
            // The order matters: all three poses go to the locker room table, but the first one, 1
            // for personality 5 and 0 for the others, is also the reaction in CReactionItemMaster
            // below.
            int[] poses = player.PersonalityId == 5 ? [1, 3, 2] : [0, 3, 4];
            foreach (int pose in poses)
                tables.Add(
                    null,
                    new CReactionLockerRoomMaster
                    {
                        Id = tables.Next<CReactionLockerRoomMaster>(),
                        CharacterId = player.Id,
                        PlayPoseType = pose,
                    }
                );
            tables.Add(
                null,
                new CReactionItemMaster
                {
                    Id = player.Id,
                    CharacterId = player.Id,
                    PlayReactionType = poses[0],
                }
            );
        }
    }
}
