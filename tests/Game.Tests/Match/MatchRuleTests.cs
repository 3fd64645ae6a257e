/*
 * Checks the rules of a match: the tension gauge, the reach of skills, the plays chosen as
 * highlights, the rival's uniform and the intro cuts. Most tests are tables of inputs with results
 * worked out by hand. The skill and intro tests build small tables of their own, so that one row
 * decides the outcome. The highlight tests write a match as a string, which Plays turns into
 * results; the place of a letter then serves as the play's name.
 */
using QV.Api;
using QV.MasterData;
using QV.Match;
using QV.Match.Cheer;
using QV.Match.CutScene;
using QV.Match.Lottery;
using QV.Match.Skill;
using QV.Match.State;
using QV.Match.Team;
using static QV.Match.MatchConst;
using MatchType = QV.Api.MatchType;

namespace Game.Tests.Match;

public sealed class MatchRuleTests : MatchTest
{
    /// <summary>
    /// Play alone lifts the gauge to 100 at most, so 80 + 50 ends at 100 and 110 + 5 even falls
    /// back to it. From 125 the ceiling is 120 instead, and 125 - 10 = 115 keeps the Max level. The
    /// lower end is 0.
    /// </summary>
    [Theory]
    [InlineData(80, 50, 100, TensionLevel.High), InlineData(80, -90, 0, TensionLevel.Bad), InlineData(36, -5, 31, TensionLevel.NotGood)]
    [InlineData(110, 5, 100, TensionLevel.High), InlineData(125, 5, 120, TensionLevel.Max), InlineData(125, -10, 115, TensionLevel.Max)]
    public void Play_moves_the_gauge_within_its_bounds(int before, int change, int after, TensionLevel level)
    {
        var gauge = new TensionData(100) { TensionPoint = before };
        gauge.UpdateCheerPoint(change);
        Assert.Equal((after, level), (gauge.TensionPoint, gauge.TensionLevel));
    }

    /// <summary>
    /// Two levels lift 20 to 80, and three levels from 90 stop at 120. A full valuation goes
    /// straight to 120 and is reported as perfect with 0 levels, so a caller has to look at the
    /// flag first.
    /// </summary>
    [Theory]
    [
        InlineData(20, 0, 20, false, 0),
        InlineData(20, 0.5f, 80, false, 2),
        InlineData(20, 1, 120, true, 0),
        InlineData(90, 0.7f, 120, false, 3)
    ]
    public void A_cheer_lifts_the_gauge_by_levels(int before, float valuation, int after, bool isPerfect, int levels)
    {
        var gauge = new TensionData(100) { TensionPoint = before };
        Assert.Equal((isPerfect, levels), gauge.UpdateCheerGaugeFromPlayValuation(valuation));
        Assert.Equal(after, gauge.TensionPoint);
    }

    /// <summary>A skill of the first starter that adds 15 percent to all statuses; a mental of 11.5 is cut to 11.</summary>
    [Theory]
    [InlineData(11, 0, 0, false, "10000"), InlineData(21, 0, 0, false, "11111"), InlineData(32, 0, 0, false, "01100")]
    [InlineData(51, 0, 0, false, "11110"), InlineData(21, 2, 1, false, "11111"), InlineData(21, 2, 2, false, "00000")]
    [InlineData(21, 3, 0, false, "00000"), InlineData(21, 3, 0, true, "11111"), InlineData(21, 4, 0, true, "11111")]
    [
        InlineData(21, 6, 75, true, "11111"),
        InlineData(21, 6, 76, true, "00000"),
        InlineData(21, 6, 0, false, "00000"),
        InlineData(21, 7, 0, true, "00000")
    ]
    public void A_skill_reaches_its_targets_when_its_condition_holds(int target, int condition, int value, bool isCheered, string reached)
    {
        // The second and third cards are both made from 2, and they are the two starters that
        // target 32 reaches.
        int[] cards = Cards(1, 2, 2, 3, 4);
        // The new skill row takes the id of a captain skill that the first card already refers to.
        // With another id nobody on the team would have it.
        int id = World.CardMasterTable.FindById(cards[0])!.CaptainSkillId_3;
        // The groups all have id 1, so the skill leads to exactly one condition, one target and
        // one effect. The two parameters of the case fill the condition, and the third sets the
        // target.
        var tables = WorldWith(
            (
                "m_card_skill",
                [
                    new
                    {
                        id,
                        trigger_rate = 100,
                        effect_group_id = 1,
                        condition_group_id = 1,
                        target_group_id = 1,
                    },
                ]
            ),
            (
                "m_card_skill_condition",
                [
                    new
                    {
                        id = 1,
                        group_id = 1,
                        type = condition,
                        value_1 = value,
                    },
                ]
            ),
            (
                "m_card_skill_target",
                [
                    new
                    {
                        id = 1,
                        group_id = 1,
                        target,
                    },
                ]
            ),
            (
                "m_card_skill_effect_group",
                [
                    new
                    {
                        id = 1,
                        group_id = 1,
                        skill_effect_id = 1,
                    },
                ]
            ),
            (
                "m_card_skill_effect",
                [
                    new
                    {
                        id = 1,
                        effect_id = 1,
                        effect_type = 5,
                        skill_level = 1,
                        effect_value_type = 2,
                        effect_value = 15,
                    },
                ]
            )
        );
        var context = new MatchContext(tables, MatchType.LEAGUE);
        var own = Own(context, cards, hasSkills: true);
        var rival = Rival(context, own, cards);
        var manager = new CardSkillManager(context, own, rival);
        // Skills are drawn first and then activated twice, with the cheer set in between. The
        // second call has to bring in skills that needed the cheer and still hold those active
        // before, once each: 100 becomes 115, not more.
        manager.LotterySkills(isTutorial: false);
        manager.Activate(isTutorial: false);
        // The rate of 0.75 is the edge for condition 6: a value of 75 is reached, 76 is not, and
        // without a cheer not even 0 is.
        context.Cheer = isCheered ? new(true, own.StartingMembers[0].CharacterId, 0.75f) : null;
        var active = manager.Activate(isTutorial: false);
        foreach (var member in own.StartingMembers.Concat(rival.StartingMembers))
            member.CalcSkill(active);
        // Each mark of the text stands for one starter: 1 expects a defense of 115 and a mental of
        // 11, 0 the plain 100 and 10.
        Assert.Equal(
            reached.Select(mark => mark == '1' ? (115, 11) : (100, 10)),
            own.StartingMembers.Select(member => (member.AfterCalcSkillDefense, member.AfterCalcSkillMental))
        );
        // The rivals go through CalcSkill with the same list, so this shows that the skill stays
        // on its own side.
        Assert.All(rival.StartingMembers, member => Assert.Equal(100, member.AfterCalcSkillDefense));
    }

    /// <summary>One letter for each play: u and r pass for the user and the rival, U and R score, s and t miss, c clears.</summary>
    static List<LotteryResultData> Plays(string letters) =>
        [
            .. letters.Select(
                (letter, i) =>
                    new LotteryResultData
                    {
                        Progress = (Progress)(i / 10),
                        Turn = i % 10,
                        IsUserSideAction = letter is 'u' or 'U' or 's',
                        IsGoal = char.IsUpper(letter),
                        TechniqueCutType = letter switch
                        {
                            'u' or 'r' => TechniqueCutType.PASS,
                            'c' => TechniqueCutType.GOAL_CLEARANCE,
                            _ => TechniqueCutType.SHOOT,
                        },
                        UserGoalCount = letters.AsSpan(0, i + 1).Count('U'),
                        RivalGoalCount = letters.AsSpan(0, i + 1).Count('R'),
                    }
            ),
        ];

    /// <summary>
    /// In these rows the cheer comes right after the last chosen play, so the count before it is
    /// that place plus one. In the second row the plays up to the second goal, without the
    /// clearances at 2, 4 and 6, are 0, 1, 3, 5 and 7, and the count is 8. Fewer than five are
    /// shown when the match offers no more by then, as in "0 2 6".
    /// </summary>
    [Theory]
    [InlineData("uUrUrrrrrrrrrrrrrrrU", 5, "0 1 2 3 4")]
    [InlineData("uucucUcUrrrrrrrrrrrr", 8, "0 1 3 5 7")]
    [InlineData("cUcccUrcccrcUrrrrrrr", 13, "1 5 6 10 12")]
    [InlineData("uuuuuuuuuuuuuuuuuuuR", 15, null)]
    [InlineData("uUrrrrrrrrrrrrrrrrrR", 5, "0 1 2 3 4")]
    [InlineData("UcRcccRuuuuuuuuuuuuU", 7, "0 2 6")]
    [InlineData("rRuuuuuuuu", 3, "0 1 2"), InlineData("uuuuuuuuuU", 5, "0 1 2 3 4"), InlineData("cUruuuuuuR", 3, "1 2")]
    public void The_cheer_falls_where_the_match_turns(string letters, int before, string? shown)
    {
        var plays = Plays(letters);
        // Ten letters make one part and are played as doubles; twenty make two parts of ten turns.
        var manager = new CutSceneDataManager(
            new(World, letters.Length == 10 ? MatchType.EVENT_DOUBLES : MatchType.LEAGUE),
            new MatchUserTeam(),
            new MatchEnemyTeam()
        );
        var chosen = manager.CollectRawHalfHighlight(plays).ConvertAll(plays.IndexOf);
        Assert.Equal(before, manager.PrevCheerHighlightCutNum);
        // No fixed choice is expected for null: the plays must be five different ones in rising
        // order, with 14 as the last.
        if (shown == null)
            Assert.True(chosen is [_, _, _, _, 14] && chosen.SequenceEqual(chosen.Distinct().Order()));
        else
            Assert.Equal(shown, string.Join(' ', chosen));
    }

    /// <summary>
    /// Five plays are all kept, clearance included. In "utrsurtu" the shots at 1, 3 and 6 stay, and
    /// 0 and 7 fill the rest up to five. The result is in playing order, not in the order of
    /// preference.
    /// </summary>
    [Theory]
    [InlineData("cucrU", "0 1 2 3 4"), InlineData("trusuusU", "2 3 4 6 7"), InlineData("utrsurtu", "0 1 3 6 7")]
    public void After_the_cheer_shots_come_before_other_actions(string letters, string shown)
    {
        var plays = Plays(letters);
        Assert.Equal(shown, string.Join(' ', CutSceneDataManager.LotteryHighlightAfter(plays).Select(play => plays.IndexOf(play))));
    }

    [Fact]
    public void Rivals_wear_their_school_uniform_only_in_a_class_up_battle()
    {
        var context = new MatchContext(World, MatchType.LEAGUE);
        int[] cards = Cards(1, 2, 2, 3, 4);
        var own = Own(context, cards);
        // Builds the rival anew with the same cards, so the flag is the one thing that differs
        // between the colors compared.
        string Colors(bool isClassUp) =>
            World
                .Costume_3dMasterTable.FindById(Rival(context, own, cards, isClassUp: isClassUp).StartingMembers[0].UniformId)!
                .CosColorCode;
        Assert.StartsWith("02", Colors(isClassUp: false));
        Assert.NotEqual(Colors(isClassUp: false), Colors(isClassUp: true));
    }

    /// <summary>
    /// League level 4 misses the second intro, which needs 5, and takes the first; level 5 takes
    /// the second. Doubles stays with the first even at level 9. Level -1 is below the first one's
    /// default of 0, so just the own cut, 12, is left.
    /// </summary>
    [Theory]
    [InlineData(MatchType.LEAGUE, 4, true, new[] { 12, 302 }), InlineData(MatchType.EVENT_DOUBLES, 9, false, new[] { 12, 77 })]
    [InlineData(MatchType.LEAGUE, 5, true, new[] { 77 }), InlineData(MatchType.LEAGUE, -1, true, new[] { 12 })]
    public void The_intro_fits_the_team(MatchType match, int level, bool isOneSchool, int[] cuts)
    {
        // The level is written over whatever the team was built with, so the case alone decides
        // which intro is in reach.
        var team = Own(new(World, MatchType.LEAGUE), Cards(1, 2, 2, 3, 4));
        team.AverageCooperationLevel = level;
        // In a mixed team the first starter alone gets school 3. The expected 302 is in no row
        // below; it appears for a team wholly from school 2, where the mixed one gets 77.
        var tables = new DatabaseBuilder()
            .Append(
                team.StartingMembers.Select(
                    (member, i) => new CharacterMaster { Id = member.CharacterId, SchoolId = isOneSchool || i > 0 ? 2 : 3 }
                )
            )
            .Append([
                new CLeagueBeforematchIntroMaster
                {
                    Id = 1,
                    UseType = 3,
                    IntroGroupId = 4,
                },
                new()
                {
                    Id = 2,
                    AverageCooperationLv = 5,
                    UseType = 1,
                    IntroGroupId = 6,
                },
            ])
            .Append([
                IntroStep(1, group: 4, cuts: 8, order: 2),
                IntroStep(2, group: 4, cuts: 1, order: 1),
                IntroStep(3, group: 6, cuts: 8, order: 1),
            ])
            .Append([
                new CLeagueBeforematchIntroCutGroupMaster
                {
                    Id = 1,
                    IntroCutGroupId = 8,
                    CutId = 77,
                },
            ])
            .Open();
        Assert.Equal(cuts, MatchEnterStateLoad.GetIntroCutIds(new(tables, match), team, own: 12));

        // The rows of group 4 are added against their Order, so 12 before 77 shows that Order
        // decides. Cut group 1 has no row of its own, and the own cut takes its place.
        static CLeagueBeforematchIntroGroupMaster IntroStep(int id, int group, int cuts, int order) =>
            new()
            {
                Id = id,
                IntroGroupId = group,
                IntroCutGroupId = cuts,
                Order = order,
            };
    }
}
