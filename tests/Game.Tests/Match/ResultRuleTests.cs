/*
 * Checks the rules behind the screens after a match: gauges, rewards, follow offers, voice lines
 * and the group that celebrates. Each test feeds a small model or function with numbers and
 * compares what it would show. The gauge tests share Told, which writes a run of steps as
 * percentages such as "90>100 0>25". The league, reward, follow and voice tests also read the
 * tables of the shared world, so their expected values depend on its rows.
 */
using Performances;
using QV.MasterData;
using QV.MatchResult;
using QV.MatchResultHighTouch;
using QV.Proxy;

namespace Game.Tests.Match;

public sealed class ResultRuleTests : MatchTest
{
    /// <summary>
    /// A step holds fractions from 0 to 1; 0.5 is told as 50, rounded to whole percent. No steps
    /// give an empty string.
    /// </summary>
    static string Told(IEnumerable<GaugeStep> steps) =>
        string.Join(' ', steps.Select(static step => $"{step.From * 100:0}>{step.To * 100:0}"));

    /// <summary>
    /// The release points are 0, 100, 200 and 400. From 90 with a gain of 160 the total is 250: the
    /// gauge fills to 100, fills again up to 200, then shows 50 of the 200 points to 400, which is
    /// 25, and 150 remain. Landing exactly on a point adds an empty gauge, "0&gt;0". Reaching the
    /// last point, as 390 + 30 does, gives no steps and 0 remaining.
    /// </summary>
    [Theory]
    [InlineData(20, 30, "20>50", 50), InlineData(20, 0, "20>20", 80), InlineData(90, 10, "90>100 0>0", 100)]
    [InlineData(90, 160, "90>100 0>100 0>25", 150), InlineData(390, 30, "", 0)]
    public void A_school_gauge_starts_anew_at_each_release_point(int before, int gain, string steps, int remain)
    {
        var school = new SchoolInfo(1, before, gain, [0, 100, 200, 400]);
        Assert.Equal((steps, remain), (Told(school.Steps), school.RemainPoint));
    }

    /// <summary>
    /// When a rank is skipped, the first gauge covers the ranks left behind together: from rank 1
    /// to 3, 50 points are about a quarter of the 201 below rank 3, hence "25&gt;100". LastStep
    /// tells only the final gauge, and the highest rank has none.
    /// </summary>
    [Theory]
    [InlineData(1, 50, 1, 70, "50>70", "50>70"), InlineData(1, 50, 2, 151, "50>100 0>50", "0>50")]
    [InlineData(1, 50, 3, 227, "25>100 0>25", "0>25"), InlineData(3, 210, 3, 240, "", "")]
    public void The_experience_gauge_fills_before_a_new_rank(int rank, int before, int reached, int after, string league, string pair)
    {
        // From and To lie exactly 100 apart, so points inside a rank read as percent: rank 2 runs
        // from 101 to 201, and 151 is 50.
        static UserRankMaster Rank(int id) =>
            new()
            {
                Id = id,
                RankExpFrom = (id - 1) * 101,
                RankExpTo = id * 101 - 1,
            };
        var info = new RankExpInfo(before, after - before, Rank(rank), Rank(reached), HighestRank: 3);
        Assert.Equal((league, pair), (Told(info.Steps), Told(info.LastStep)));
    }

    /// <summary>
    /// The first three rows fit a gauge divided by 99 while the remaining points count to 100: 66
    /// shows as 67 and 90 as 91. A loss runs the gauge backwards. At 120 the gauge stops full and
    /// nothing remains. After a change of class only the new class is shown, standing still at 48.
    /// The class in the last row has no gauge and a null remainder.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1, 33, 33, "0>33", 67), InlineData(1, 66, 1, 33, -33, "67>33", 67), InlineData(1, 90, 1, 120, 30, "91>100", 0)]
    [InlineData(1, 120, 2, 120, 0, "48>48", 130), InlineData(110, 30_000, 110, 30_200, 200, "", null)]
    public void The_league_gauge_runs_to_the_class_up_battle(int was, int before, int now, int after, int gain, string steps, int? remain)
    {
        var model = new MatchResultModel(World, new(1, 0, was, before), new(1, 0, now, after));
        Assert.Equal((gain, steps, remain), (model.GainLeaguePoint, Told(model.LeagueSteps), model.RemainLeaguePoint));
    }

    [Fact]
    public void An_event_reward_counts_as_reached_at_its_point_also_in_the_first_match()
    {
        // The rewards of one event, ordered by points, because the test reads neighbours and the
        // last one. The event needs at least two rewards.
        var goals = World
            .EventPointRewardMasterTable.Rows.GroupBy(static row => row.EventId)
            .First()
            .OrderBy(static row => row.EventPoint)
            .ToArray();
        Match2on2ResultModel At(int points)
        {
            // The standing before the match gives no doubles points, as for a player who has not
            // yet played in this event.
            var before = new PlayerStanding(1, 0, 1, 0);
            return new(
                World,
                goals[0].EventId,
                before,
                before with
                {
                    DoublesPoints = new Dictionary<int, int> { [goals[0].EventId] = points },
                }
            );
        }
        var first = At(goals[0].EventPoint);
        // Standing exactly on the first goal counts as having it, so the distance is measured to
        // the second. On the last goal the distance is 0 and there is no next reward.
        Assert.Equal((goals[0].EventPoint, goals[1].EventPoint - goals[0].EventPoint), (first.NowEventPoint, first.NextRewardPoint));
        Assert.True(At(goals[^1].EventPoint) is { NextRewardPoint: 0, NextReward: null });
    }

    /// <summary>
    /// The id must be "user_" followed by a number, and the relation None or Followed. In the other
    /// rows For returns null, which the null-conditional access turns into the expected null.
    /// </summary>
    [Theory]
    [InlineData("user_7", Relation.None, 7), InlineData("user_7", Relation.Followed, 7), InlineData("user_7", Relation.Follows, null)]
    [InlineData("user_7", Relation.Both, null), InlineData("npc_7", Relation.None, null), InlineData("user_x", Relation.None, null)]
    public void Only_a_real_player_who_is_not_followed_is_offered(string id, Relation relation, int? offered)
    {
        var assist = new MatchResultAssistVO
        {
            id = id,
            friend_status = (int)relation,
            captain_card_info = Lent(Cards(1)[0]),
        };
        Assert.Equal(offered, FollowOffer.For(assist, World)?.UserId);
    }

    /// <summary>
    /// The rows mark the borders: 5:0 is Complete, 6:1 Overwhelming, but 4:0 and 5:1, each a goal
    /// closer, are only Normal.
    /// </summary>
    [Theory]
    [InlineData(5, 0, "Complete"), InlineData(6, 1, "Overwhelming"), InlineData(4, 0, "Normal"), InlineData(5, 1, "Normal")]
    public void Every_player_has_lines_with_a_face_for_each_kind_of_win(int user, int rival, string kind)
    {
        // One fixed seed serves all characters in turn, so the lines chosen are the same in each
        // run.
        var dice = new Random(1);
        foreach (int character in World.CardMasterTable.Rows.Select(static card => card.CharacterId).Distinct())
        {
            var lines = HighTouchLines.Choose(
                [.. VoiceDataReader.FindByCharacterId(character)],
                HighTouchLines.GetWinType((user, rival)),
                dice
            )!;
            Assert.NotNull(lines.RunClose);
            Assert.Contains($"_{kind}Victory", lines.Before.FileName);
            Assert.Equal(lines.Before.CueSelectaName, lines.After.CueSelectaName);
            // PlayFacial holds the id of a face group as text; it must parse as a number and lead
            // to at least one row.
            Assert.NotEmpty(
                World.CCharacterFaceExpressionMasterTable.FindByFaceExpressionGroupId(int.Parse(lines.After.PlayFacial, provider: null))
            );
        }
    }

    /// <summary>
    /// The number of places is also the size of the group. Up to two stand around 0; four split
    /// into two pairs around 0 and 10, and with five the odd one joins the first area. The 10 is
    /// the distance passed to the function.
    /// </summary>
    [Theory]
    [InlineData("0.0"), InlineData("0.3 -0.3"), InlineData("0.3 -0.3 10.3 9.7"), InlineData("0.0 0.6 -0.6 10.3 9.7")]
    public void A_group_stands_in_one_area_or_two(string places)
    {
        int count = places.Split(' ').Length;
        Assert.Equal(
            places,
            string.Join(' ', Enumerable.Range(0, count).Select(i => $"{HighTouchGroup.CalcCharacterPosition(i, count, 10):0.0}"))
        );
    }

    /// <summary>
    /// The rows lie on a line from 10 at no reliability to 55 at the full 200. Halfway is 32.5,
    /// expected as 32.
    /// </summary>
    [Theory]
    [InlineData(0, 10), InlineData(100, 32), InlineData(200, 55)]
    public void Reliability_raises_the_chance_to_join_the_group(int reliability, int threshold) =>
        Assert.Equal(threshold, HighTouchGroup.Threshold(10, reliability, 200));
}
