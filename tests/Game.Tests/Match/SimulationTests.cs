/*
 * Plays whole matches and single lotteries and checks their results, their draws and their
 * repeatability. MatchContext carries the tables and the dice, so a test controls chance either
 * with a seed or with ScriptedDice, which also checks the bounds of each draw. Whole matches go
 * through MatchSimulation: Play first, then CollectRawHalfHighlight, then Redraw for the part
 * after the cheer. Single plays go through LotteryFactory and need a card that has the ball. The
 * last test pairs each card with each rival team and passes when nothing throws.
 */
using System.Globalization;
using QV.Api;
using QV.Match;
using QV.Match.Lottery;
using MatchType = QV.Api.MatchType;

namespace Game.Tests.Match;

public sealed class SimulationTests : MatchTest
{
    /// <summary>Returns the numbers of a script, "min-max:value" or "f:value", and fails if other bounds are drawn.</summary>
    sealed class ScriptedDice(string script) : MatchDice
    {
        /// <summary>
        /// Visible to the test, which can check that no draw is left over. Empty entries are
        /// dropped, so an empty script allows no draw at all.
        /// </summary>
        public readonly Queue<string> Left = new(script.Split(' ', StringSplitOptions.RemoveEmptyEntries));

        /// <summary>
        /// Entries are used strictly in order. The bounds are compared before the value is given
        /// out, so a changed weight or a changed order of draws fails at the first draw that
        /// differs. One draw too many fails as well, since Dequeue throws on an empty queue.
        /// </summary>
        string Take(string bounds)
        {
            string[] next = Left.Dequeue().Split(':');
            Assert.True(next[0] == bounds, $"Expected a draw {next[0]} but got {bounds}, {Left.Count} before the end");
            return next[1];
        }

        public override int Range(int min, int max) => int.Parse(Take($"{min}-{max}"));

        /// <summary>
        /// The usual bound of 100 is written as plain "f"; another bound is spelled out, as in
        /// "f101:80.5". The invariant culture reads the decimal point alike on each machine.
        /// </summary>
        public override float UpTo(float max) => float.Parse(Take(max == 100 ? "f" : $"f{max}"), CultureInfo.InvariantCulture);
    }

    // Worked out by hand. Both teams are an Ala and a Pivo with 100 in every status, mental 10, and totals of 500, mental 100.
    // So a contest is won up to 50 at normal tension, 55 for the user at high tension, and a play moves the gauge by 82 (pass),
    // 55 (dribble) or 110 (shot). The action weights sum to 100 plus the court, which shows the row that was read.
    static readonly (string Draws, string? Play)[] ByHand =
    [
        ("0-100:99", null), // high touch
        ("f:50 0-1:0 0-1:0", null), // the user kicks off, Pivo to Ala
        ("1-104:50 1-101:70 1-21:1 0-1:0 1-101:61 0-1:0 f:50", "0 user PASS SUCCESS 3>3 0:0 482"), // the first play stays in the centre
        ("1-104:51 1-61:1 0-1:0 f:55", "1 user DRIBBLE SUCCESS 3>4 0:0 500"), // the beaten Pivo cannot block
        ("1-105:81 f:66", "2 user SHOOT SUCCESS 4>4 1:0 500"), // 225 * 1.25 against 200: won up to 66.25
        ("0-1:0 0-1:0", "3 rival KICKOFF SUCCESS 4>3 1:0 500"),
        ("1-104:1 1-101:1 1-21:1 0-1:0 1-101:60 0-1:0 f:44", "3 rival PASS SUCCESS 3>2 1:0 418"),
        ("1-105:60 1-41:40 0-1:0 f:46 f:100", "4 rival DRIBBLE BALL_LOST 2>2 1:0 473"),
        ("1-105:104 f:56 f:96", "5 user SHOOT FAILED 2>5 1:0 363"), // the court is still mirrored for the rival, who acted last
        ("0-1:0 0-1:0", "6 user KICKIN SUCCESS 5>5 1:0 363"),
        ("1-106:81 f:51 f:0", "6 user SHOOT BALL_LOST 5>5 1:0 253"),
        ("0-1:0", "7 rival GOAL_CLEARANCE None 5>4 1:0 253"),
        ("1-103:50 1-101:71 1-21:20 0-1:0 1-101:100 0-1:0 f:0", "8 rival PASS SUCCESS 4>5 1:0 171"),
        ("1-102:101 f:54.9", "9 rival SHOOT SUCCESS 5>5 1:1 61"), // low tension: the user defends with 175
    ];

    /// <summary>
    /// The first play, traced: on court 3 the actions weigh 50 + 30 + 23 = 103, drawn as 1-104
    /// because the upper bound is exclusive. 50 is still a pass, 51 would be a dribble and 81 a
    /// shot. 70 is the last value for the forward direction. The only mate is the Pivo with weight
    /// 20, drawn as 1-21. 61 lies just past the Ala's 60, so the Pivo blocks, and a contest drawn
    /// at 50 is still won.
    /// </summary>
    [Fact]
    public void A_match_makes_exactly_the_draws_that_were_worked_out_by_hand()
    {
        int[] courts = [1, 2, 3, 4, 5];
        // Property names become JSON keys, so they must match the columns of the tables. Both
        // block tables get the same rows.
        var blocks = courts.Select(court => new
        {
            court_index = court,
            ala = 60,
            pivo = 40,
        });
        var tables = WorldWith(
            (
                "m_chara_action_lottery",
                from type in "12"
                from court in courts
                select new
                {
                    // Iterating over "12" yields the characters '1' and '2'; the interpolation
                    // makes strings of them. With five courts that is ten rows.
                    card_position_type = $"{type}",
                    court_index = court,
                    pass = 50,
                    dribble = 30,
                    shoot = 20 + court,
                }
            ),
            ("m_dribble_block_chara_lottery", blocks),
            ("m_pass_block_chara_lottery", blocks),
            (
                "m_pass_direction_lottery",
                courts.Select(court => new
                {
                    court_index = court,
                    next = 70,
                    prev = 30,
                })
            ),
            (
                "m_pass_target_lottery",
                from court in courts
                from direction in (string[])["Front", "Back"]
                select new
                {
                    // Ala and Pivo weigh differently, so the bound of the draw tells which mate
                    // could be chosen: 1-11 for an Ala, 1-21 for a Pivo.
                    court_index = court,
                    direction,
                    ala = 10,
                    pivo = 20,
                }
            ),
            ("m_shoot_correction_lottery", courts.Select(court => new { court_index = court, shoot_correction = court == 4 ? 25 : 0 }))
        );
        // Rows without a play still add their draws, so the script covers the match from its first
        // draw to its last.
        var dice = new ScriptedDice(string.Join(' ', ByHand.Select(step => step.Draws)));
        // The dice must be in the context before the teams and the match are made from it.
        var context = new MatchContext(tables, MatchType.EVENT_DOUBLES) { Dice = dice };
        var own = Own(context, Cards(1, 2));
        var match = new MatchSimulation(context, own, Rival(context, own, Cards(1, 2)), 0, 0);
        match.Play();
        // OfType drops the null rows, the high touch and the first kick-off, which leaves twelve
        // plays. Single also states that a doubles match has one half.
        Assert.Equal(
            ByHand.Select(step => step.Play).OfType<string>(),
            match.LotteryManager.LotteryMatchData.Single().HalfData.Select(Tell)
        );
        // Without this check a match that stopped drawing early could still pass.
        Assert.Empty(dice.Left);
        // Plays[2] is the user's goal in turn 2. The var pattern matches whatever is there and
        // only gives the play a name inside the expression.
        Assert.Equal(
            (225, 25, 200),
            match.Plays[2] is var goal ? (goal.ShootPlayerValue, goal.ShootPlayerCheer, goal.ShootDefenseValue) : default
        );
    }

    /// <summary>The numbers come from another process, because a match that is resumed tomorrow needs the same ones.</summary>
    [Fact]
    public void A_seed_gives_the_same_draws_in_every_run()
    {
        // The draws are made from left to right as the string is built, so their order is part of
        // what is compared.
        var dice = new MatchDice(42);
        Assert.Equal("58 1 36.056274 1434747710", $"{dice.Range(0, 100)} {dice.Range(1, 1)} {dice.UpTo(100)} {dice.Staging.Next()}");
    }

    [Theory]
    [InlineData(MatchType.LEAGUE, 20), InlineData(MatchType.EVENT_DOUBLES, 10)]
    public void The_redraw_keeps_what_was_shown_and_repeats_itself(MatchType type, int length)
    {
        for (int seed = 0; seed < 200; seed++)
        {
            // Even seeds cheer with a special skill and odd ones without, so both ways are tried a
            // hundred times.
            bool isSpecial = seed % 2 == 0;
            // Plays the match from its seed up to and including the redraw. It is called twice
            // below, and nothing may carry over from one run to the next.
            List<LotteryResultData> Cheered()
            {
                var match = Simulate(type, seed);
                // Collecting the highlights comes first, because the number of plays shown before
                // the cheer is read from the same manager afterwards.
                match.CutSceneDataManager.CollectRawHalfHighlight(match.Plays);
                // The slice is a new list, so it still holds the plays that were shown after
                // Redraw has changed the match.
                var shown = match.Plays[..match.CutSceneDataManager.PrevCheerHighlightCutNum];
                var rest = match.Redraw(new(true, 0, 1), isSpecial);
                Assert.Equal([.. shown, .. rest], match.Plays);
                // The first redrawn play must already stand at high tension; this also needs the
                // redraw to return at least one play.
                Assert.True(match.TensionData.PointToLevel(rest[0].TensionPoint) >= MatchConst.TensionLevel.High);
                return match.Plays;
            }
            var plays = Cheered();
            Assert.Equal(plays.Select(Tell), Cheered().Select(Tell));
            // Plays has one entry for each turn, numbered through both halves: turn 3 of the
            // second half is 1 * 10 + 3 = 13. A league match gives 0 to 19, doubles 0 to 9.
            Assert.Equal(Enumerable.Range(0, length), plays.Select(play => (int)play.Progress * 10 + play.Turn));
            // A special skill gives the user one goal that no play in the list accounts for. The
            // rival's score is just the count of its goals.
            Assert.Equal(plays.Count(play => play.IsGoalOf(true)) + (isSpecial ? 1 : 0), plays[^1].UserGoalCount);
            Assert.Equal(plays.Count(play => play.IsGoalOf(false)), plays[^1].RivalGoalCount);
        }
    }

    [Fact]
    public void The_tutorial_ends_level_and_is_won_by_its_cheer()
    {
        var match = Simulate(MatchType.LEAGUE, 5, isTutorial: true);
        var manager = match.LotteryManager;
        // The only two goals are one for each side, both in a turn 9, so play ends at 1:1.
        Assert.Equal(["9 rival SHOOT None 1>1 0:1 0", "9 user SHOOT None 5>5 1:1 0"], match.Plays.Where(play => play.IsGoal).Select(Tell));
        Assert.True(manager.LastLotteryResultData is { ShootPlayerValue: > 0, BlockChara.IsGoleiro: true });
        // The tutorial has nothing to redraw, even with a special skill. The winning goal comes
        // from UpdateTutorialResultData, which must run before the last result reads 2:1.
        Assert.Empty(match.Redraw(new(true, 0, 1), isActivateSpecialSkill: true));
        manager.UpdateTutorialResultData();
        Assert.Equal("9 user SHOOT None 5>5 2:1 600", Tell(manager.LastLotteryResultData));
    }

    /// <summary>
    /// The one contest draw decides: 100 still wins at rate 0.8, while 80.5 loses at 0.5. The draws
    /// before it pick cards: 0-4 fits the four rivals in the field, and 0-3 the mates left without
    /// the goalkeeper and the card on the ball. The kick-in is lost without a draw.
    /// </summary>
    [Theory]
    [InlineData(TechniqueCutType.DRIBBLE, 0.8f, "0-4:0 f101:100", CutSceneResultType.SUCCESS)]
    [InlineData(TechniqueCutType.PASS, 0.5f, "0-3:0 0-4:0 f101:80.5", CutSceneResultType.BALL_LOST)]
    [InlineData(TechniqueCutType.KICKIN, 0, "", CutSceneResultType.BALL_LOST)]
    public void A_cheered_play_hangs_on_the_cheer_alone(TechniqueCutType type, float rate, string draws, CutSceneResultType result)
    {
        var context = new MatchContext(World, MatchType.LEAGUE) { Dice = new ScriptedDice(draws) };
        int[] cards = Cards(1, 2, 2, 3, 4);
        var own = Own(context, cards);
        // A lottery starts from the card on the ball, so this has to be set before it runs.
        own.SetHavingBallCharacter(cards[0]);
        var lottery = new LotteryFactory(context).GetLottery<LotteryParamCheer>(type, isCheer: true)!;
        Assert.Equal(result, lottery.Lottery(new(3, own, Rival(context, own, cards), cards[1], rate)).CutSceneResultType);
    }

    /// <summary>The last card of each pair has an attribute that no table weighs.</summary>
    [Fact]
    public void A_card_without_a_position_is_never_passed_to_and_lets_dribbles_by_but_stops_a_pass()
    {
        int[] cards = Cards(1, 2, 2, 3, 4);
        // Matched to cards by index: the user's pair gets 1 and 9. The rival pair is 1 and 2 with
        // index 3, or 1 and 9 with index 4.
        int[] attributes = [1, 9, 1, 2, 9];
        var context = new MatchContext(
            WorldWith(
                (
                    "m_card",
                    cards.Select(
                        (id, i) =>
                            new
                            {
                                id,
                                character_id = World.CardMasterTable.FindById(id)!.CharacterId,
                                card_attribute = attributes[i],
                            }
                    )
                )
            ),
            MatchType.EVENT_DOUBLES
        );
        // Builds both teams anew for each play, so a pass that moved the ball does not affect the
        // next one. Only the dice in the shared context move on.
        LotteryResultData Play(TechniqueCutType type, int rival)
        {
            var own = Own(context, cards[..2]);
            own.SetHavingBallCharacter(cards[0]);
            var param = new LotteryParamNormal(3, own, Rival(context, own, [cards[2], cards[rival]]), new(new(500)));
            return new LotteryFactory(context).GetLottery<LotteryParamNormal>(type)!.Lottery(param);
        }
        Assert.Equal(CutSceneResultType.SUCCESS, Play(TechniqueCutType.DRIBBLE, rival: 4).CutSceneResultType);
        // New dice give the same number as the context's only while those are untouched, which
        // shows that the dribble won without a draw. It must therefore stay ahead of the passes,
        // which use the dice.
        Assert.Equal(new MatchDice().Range(0, 1000), context.Dice.Range(0, 1000));
        // The query is lazy: the fifty passes are played while the assertion below reads them. At
        // least one has to succeed, and after each success the ball is still with cards[0], never
        // with the mate without a position.
        var passes = Enumerable.Range(0, 50).Select(_ => Play(TechniqueCutType.PASS, rival: 3));
        Assert.Equal(
            [cards[0]],
            passes.Where(pass => pass.CutSceneResultType == CutSceneResultType.SUCCESS).Select(pass => pass.HavingBallCharaId).Distinct()
        );
        // Here the result of a pass against such a rival is pinned as an exception, though a
        // dribble against the same pair succeeds.
        Assert.Throws<ArgumentOutOfRangeException>(() => Play(TechniqueCutType.PASS, rival: 4));
    }

    [Fact]
    public void Every_card_plays_as_captain_member_and_assist_and_every_rival_is_met()
    {
        int CardOf(int npc) => World.LeagueNpcCardMasterTable.FindById(npc)!.CardId;
        // The length of each entry matters later: five ids make a league match, two make doubles.
        int[][] rivals =
        [
            .. World.LeagueNpcMasterTable.Rows.Select(t =>
                new[] { t.StartingNpcCardId_1, t.StartingNpcCardId_2, t.StartingNpcCardId_3, t.StartingNpcCardId_4, t.StartingNpcCardId_5 }
            ),
            .. World.EventDoublesNpcMasterTable.Rows.Select(t => new[] { t.StartingNpcCardId_1, t.StartingNpcCardId_2 }),
        ];
        var all = World.CardMasterTable.Rows;
        // Counts the pairings and drives everything that varies: the mates, the place of the card,
        // the class-up flag on even counts and the seeds of the match.
        int seed = 0;
        foreach (var card in all)
        foreach (int[] rival in rivals)
        {
            // The card takes each place in turn, among others of any position.
            var others = all.Skip(seed % 50).Where(other => other.CharacterId != card.CharacterId).DistinctBy(other => other.CharacterId);
            var cards = others.Take(rival.Length - 1).Select(other => other.Id).ToList();
            // With five places, counts 1, 2, 3, 4, 5 insert at 1, 2, 3, 4, 0. In a league match
            // index 0 is the captain and the last index the goalkeeper, so these roles are reached
            // too. The list is one card short, so the highest index appends.
            cards.Insert(++seed % rival.Length, card.Id);
            var context = new MatchContext(World, rival.Length == 2 ? MatchType.EVENT_DOUBLES : MatchType.LEAGUE)
            {
                DoublesEventId = 3,
                StoryEventId = 2,
            };
            var own = Own(context, [.. cards], hasSkills: true);
            own.SetAssistCardInfo(Lent(card.Id, hasSkills: true));
            var match = new MatchSimulation(
                context,
                own,
                Rival(context, own, [.. rival.Select(CardOf)], hasSkills: true, isClassUp: seed % 2 == 0),
                seed,
                seed
            );
            // Nothing is asserted after this; a combination that the rules cannot handle shows
            // itself by an exception.
            match.Play();
            match.CutSceneDataManager.CollectRawHalfHighlight(match.Plays);
            match.Redraw(new(true, card.CharacterId, 1), isActivateSpecialSkill: true);
        }
    }
}
