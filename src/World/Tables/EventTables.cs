/*
 * Builds the tables of events, where one line of content describes a whole event. Build hands each
 * line to one method after the other, and each reads its own columns and derives its ids from the
 * event's id. Rewards for points and for places share one reward table, so their group ids are
 * kept in separate halves of the event's range. Only a doubles event gets opponents, and these
 * also depend on the cards that have a bonus in it.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>Events with their periods, rewards for points and places, cards with a bonus, opponents and votes.</summary>
static class EventTables
{
    const int Story = 1;
    const int Doubles = 2;
    /// <summary>
    /// Added to an opponent's id to form the number that is passed to RivalTeams.Pair.
    /// </summary>
    const int PairTeams = 600_000;
    /// <summary>
    /// Must stay a single digit, because the pair's number is the last digit of the opponent's id.
    /// </summary>
    const int PairsInGrade = 9;

    /// <summary>
    /// The opponents of the two-on-two event: their grade, and the points for a win. The server picks those that match the player's
    /// strength.
    /// </summary>
    static readonly (int Grade, int Win)[] Opponents = [(1, 100), (2, 200), (3, 350), (10, 500), (11, 300), (12, 600), (13, 1000)];

    public static void Build(Content content, TableSet tables)
    {
        // One instance serves all doubles events.
        var teams = new RivalTeams(tables);
        foreach (var line in content["events/events"])
        {
            AddEvent(line, tables);
            AddPointRewards(line, tables);
            AddRankingRewards(line, tables);
            AddRankingTabs(line, tables);
            AddHelpers(line, tables);
            if (line.Int("kind") == Doubles)
                AddOpponents(line, teams, tables);
            AddVotes(line, tables);
        }
    }

    static void AddEvent(Line line, TableSet tables)
    {
        int id = line.Int("id");
        int kind = line.Int("kind");
        tables.Add(
            line,
            new EventMaster
            {
                Id = id,
                EventType = kind,
                Title = line["title"],
                Description = line.Text("text"),
                ViewCharacterIds = string.Join(",", line.Ints("people")),
                IsRanking = line.Int("ranking"),
                ItemId = line.Int("item"),
                ExchangeId = line.Int("exchange"),
                StartAt = line.Date("start"),
                EndAt = line.Date("end"),
                AggregatedAt = line.Date("counted"),
                CloseAt = line.Date("close"),
            }
        );
        // Only story and doubles events get a menu entry and a top screen. Other kinds end here
        // with just their main row.
        if (kind is not (Story or Doubles))
            return;
        tables.Add(
            line,
            new CStoryEventMenuMaster
            {
                Id = id,
                EnvetId = id,
                SortId = id,
            }
        );
        // The screen is open until "close", not "end", so it outlasts the event's own end when the
        // two dates differ.
        tables.Add(
            line,
            new CStoryEventTopMaster
            {
                Id = id,
                EnvetId = id,
                Path = $"story_top_event_{id:D4}",
                StartAt = line.Date("start"),
                EndAt = line.Date("close"),
            }
        );
    }

    static void AddPointRewards(Line line, TableSet tables)
    {
        int id = line.Int("id");
        int step = 0;
        // An event with targets is a vote. Its points then go to the table of personal vote
        // rewards instead of the usual one for points.
        bool isVote = line["targets"].Length > 0;
        foreach (var (points, rewards) in line.Pairs("points"))
        {
            // Event 12 uses the groups 12001, 12002 and so on. The step must not pass 500, because
            // the places go on from 501 in the same reward table.
            int group = id * 1000 + ++step;
            tables.AddRewards<EventRewardMaster>(line, group, line.ToRewards(rewards, "points"));
            if (isVote)
                tables.Add(
                    line,
                    new EventVotePersonalRewardMaster
                    {
                        Id = group,
                        EventId = id,
                        Point = points,
                        RewardGroupId = group,
                    }
                );
            else
                tables.Add(
                    line,
                    new EventPointRewardMaster
                    {
                        Id = group,
                        EventId = id,
                        EventPoint = points,
                        RewardGroupId = group,
                    }
                );
        }
    }

    static void AddRankingRewards(Line line, TableSet tables)
    {
        int id = line.Int("id");
        // Starts behind the rewards for points: the first places of event 12 get the group 12501.
        // There is room for 500 steps before the range of event 13 begins.
        int step = 500;
        foreach (var word in line.Words("places"))
        {
            int group = id * 1000 + ++step;
            // Only the first colon splits the word, so the text of the rewards may hold more of
            // them. In "1-3:reward", the ranks 1 to 3 share the reward.
            int colon = word.IndexOf(':');
            if (colon < 0)
                throw line.Wrong($"'{word}' in places needs a ':'");
            var (from, to) = line.Pair(word[..colon], "places", '-');
            tables.AddRewards<EventRewardMaster>(line, group, line.ToRewards(word[(colon + 1)..], "places"));
            tables.Add(
                line,
                new EventRankingRewardMaster
                {
                    Id = group,
                    EventId = id,
                    RankFrom = from,
                    RankTo = line.ToInt(to, "places"),
                    RewardGroupId = group,
                }
            );
        }
    }

    static void AddRankingTabs(Line line, TableSet tables)
    {
        int id = line.Int("id");
        var tabs = line.Ints("tabs");
        // Tabs are numbered from 1 in the order of the column, so the third tab of event 12 is
        // 123. The ids have room for ten tabs, 121 to 130; 131 belongs to event 13.
        for (int i = 0; i < tabs.Length; i++)
            tables.Add(
                line,
                new CEventRankingTabMaster
                {
                    Id = id * 10 + i + 1,
                    EventId = id,
                    Number = i + 1,
                    RankFrom = tabs[i],
                }
            );
    }

    /// <summary>
    /// Each entry joins a card to a skill, and the row stores that skill at stage 1.
    /// </summary>
    static void AddHelpers(Line line, TableSet tables)
    {
        foreach (var (card, skill) in line.Pairs("cards"))
            tables.Add(
                line,
                new EventEffectiveCardMaster
                {
                    Id = tables.Next<EventEffectiveCardMaster>(),
                    EventId = line.Int("id"),
                    CardId = card,
                    EventSkillId = SkillTables.Stage(line.ToInt(skill, "cards"), 1),
                }
            );
    }

    static void AddOpponents(Line line, RivalTeams teams, TableSet tables)
    {
        int id = line.Int("id");
        // The cards with a bonus in this event, as a set, so that a card listed twice counts once.
        var favoured = line.Pairs("cards").Select(static pair => pair.Item1).ToHashSet();
        // Makes nine pairs for each of the seven grades, 63 in all. The points for a win depend
        // only on the grade, not on the strength of the pair.
        foreach (var (grade, win) in Opponents)
            for (int n = 1; n <= PairsInGrade; n++)
            {
                // Event 12 with grade 13 and pair 9 gives 12139; grade 1 and pair 1 give 12011.
                // The grade may have two digits, since the pair takes only the last one.
                int team = id * 1000 + grade * 10 + n;
                // The pairs range from beginners to the best of the bay.
                var cards = teams.Pair(PairTeams + team, (n - 1f) / (PairsInGrade - 1), favoured);
                // Pair must return at least ten cards: the first two start and the other eight sit
                // on the bench. A draw gives half the points and a loss a quarter, rounded down,
                // so a win of 350 goes with 175 and 87.
                tables.Add(
                    line,
                    new EventDoublesNpcMaster
                    {
                        Id = team,
                        EventId = id,
                        NpcType = grade,
                        ScoreBaseWin = win,
                        ScoreBaseDraw = win / 2,
                        ScoreBaseLose = win / 4,
                        StartingNpcCardId_1 = cards[0],
                        StartingNpcCardId_2 = cards[1],
                        BenchNpcCardId_1 = cards[2],
                        BenchNpcCardId_2 = cards[3],
                        BenchNpcCardId_3 = cards[4],
                        BenchNpcCardId_4 = cards[5],
                        BenchNpcCardId_5 = cards[6],
                        BenchNpcCardId_6 = cards[7],
                        BenchNpcCardId_7 = cards[8],
                        BenchNpcCardId_8 = cards[9],
                    }
                );
            }
    }

    /// <summary>The targets of a vote. Each has an episode, in the same order, in which it thanks the player.</summary>
    static void AddVotes(Line line, TableSet tables)
    {
        int id = line.Int("id");
        // Raised while Id is set, and read again for StoryEventId further down. The initializer
        // runs from top to bottom, so moving StoryEventId above Id would link each target to the
        // episode before its own. Reordering the targets in the content also changes their
        // episodes.
        int number = 0;
        foreach (var (target, goal) in line.Pairs("targets"))
            tables.Add(
                line,
                new EventVoteMaster
                {
                    Id = id * 100 + ++number,
                    EventId = id,
                    TargetId = target,
                    AchievementPoint = line.ToInt(goal, "targets"),
                    StoryEventId = StoryTables.Episode(id, number),
                }
            );
    }
}
