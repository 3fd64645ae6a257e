/*
 * Checks the match HUD and the values shown in it: skills by card, the score history, the cheer
 * selection, timers, effects and speech lines. Teams builds two sides from the same cards, and
 * Shown puts a view on a canvas so that it runs. Animated flows are started without waiting, and
 * the tests then advance frames and look at the state. The order of start, frames and next call is
 * therefore what many of these tests are about.
 */
using Performances;
using QV.Match;
using QV.Match.CheerSelect;
using QV.Match.Lottery;
using QV.Match.Skill;
using QV.Match.Team;
using QV.UI;
using MatchType = QV.Api.MatchType;

namespace Game.Tests.Match;

public sealed class HudTests : MatchTest
{
    /// <summary>
    /// Both sides get the same cards, so a card id alone does not tell whose member is meant.
    /// Doubles uses the first two cards, the other types five.
    /// </summary>
    static (MatchContext Context, UserTeamBase Own, EnemyTeamBase Rival) Teams(MatchType type = MatchType.LEAGUE)
    {
        var context = new MatchContext(World, type);
        int[] cards = Cards(1, 2, 2, 3, 4)[..(context.IsDoubles ? 2 : 5)];
        var own = Own(context, cards, hasSkills: true);
        return (context, own, Rival(context, own, cards, hasSkills: true));
    }

    static T Shown<T>(T view)
        where T : SceneView
    {
        // A dialog has to go through its layer, while other views are opened directly under the
        // canvas.
        SceneObject
            .Flat("Canvas", new Canvas())
            .AddChild(view is Tollbeck.DialogBase dialog ? Kit.DialogLayer(dialog) : view.Open())
            .Show();
        return view;
    }

    /// <summary>
    /// The side follows from the scorer's TeamId, so a test only has to name the scorer and the
    /// turn.
    /// </summary>
    static LotteryResultData Goal(BasePlayerData scorer, int turn) =>
        new()
        {
            IsUserSideAction = scorer.TeamId == BasePlayerData.UserTeamId,
            ShootCharacterId = scorer.CharacterId,
            Turn = turn,
        };

    [Theory, InlineData(MatchType.LEAGUE), InlineData(MatchType.EVENT_DOUBLES)]
    public void The_versus_view_shows_an_assist_under_the_leader_and_each_skill_on_its_side(MatchType type)
    {
        var (context, own, rival) = Teams(type);
        var leader = own.StartingMembers[0];
        var second = own.StartingMembers[1];
        // The lent card has the id of the second starter, yet its assist is expected under the
        // leader. Filing it by card id would put it beside the plain skill.
        SkillActivation assist = new(CardSkill.GetAssistSkills(context, Lent(second.CardId, hasSkills: true)).First());
        SkillActivation plain = new(CardSkill.GetSkills(context, second).First());
        // The rival's first card equals the leader's, so this skill would land in the leader's
        // list if the side were not checked.
        SkillActivation other = new(CardSkill.GetSkills(context, rival.StartingMembers[0]).First());

        var shown = BeforeMatchView.SkillsByCard([plain, other, assist], isUserSide: true, own, type);

        Assert.Equal([assist], shown[leader.CardId]);
        Assert.Equal([plain], shown[second.CardId]);
    }

    [Fact]
    public void A_panel_waits_for_the_tutorial_and_ends_with_the_total_and_its_bonuses()
    {
        var (context, own, _) = Teams();
        var skills = own
            .StartingMembers.SelectMany(member => CardSkill.GetSkills(context, member))
            .Select(s => new SkillActivation(s))
            .ToList();
        // The pause is set before the setup starts, so the animation cannot run past the point
        // where it should wait.
        var panel = Shown(new MatchTeamInfo(isUserSide: true) { IsTutorialAnimationPause = true });
        panel.SetupTeamInfo("me", own, BeforeMatchView.SkillsByCard(skills, true, own, MatchType.LEAGUE)).Forget();

        panel.TotalParamCountUp().Forget();
        // Without the pause the flow could end during these frames, so AnimationFinished being
        // false shows that it waits.
        Frames(200);
        Assert.False(panel.AnimationFinished);
        panel.IsTutorialAnimationPause = false;
        RunUntil(() => panel.AnimationFinished, 0.1);

        // The final number is the team's total plus the status value of each skill, summed over
        // the starters.
        Assert.Equal(own.TeamTotalParam + skills.Sum(skill => skill.GetTotalStatusValue(own.StartingMembers)), panel.TotalParam);
    }

    [Fact]
    public void The_history_lists_each_goal_once_with_the_technique_between_the_two_parts()
    {
        var (_, own, rival) = Teams();
        var history = new ScoreHistory(own.StartingMembers, rival.StartingMembers, isDoubles: false);
        // A result without a shooter must not become a row, although it is passed in twice.
        var unknown = new LotteryResultData();
        var conceded = Goal(rival.StartingMembers[1], 2);
        var scored = Goal(own.StartingMembers[1], 7);

        history.AddGoals([unknown, conceded], isBeforeCheer: true, null);
        history.AddGoals([scored], isBeforeCheer: false, 120);
        // The technique is added after the goal of the second part, but its row belongs before
        // that goal. The order of the rows is thus not the order of the calls.
        history.AddSpecialSkill(1, 1, own.StartingMembers[0].CharacterId, own.StartingMembers[2].CharacterId, "technique");
        // The same conceded goal comes again and must not make a second row.
        history.AddGoals([unknown, conceded], isBeforeCheer: true, null);

        // The goal conceded at turn 2 shows time 4 and the user's fifth starter opposite the
        // scorer. The technique shows the member passed last, not the first one. In the scored
        // goal, 120 is the value handed to AddGoals.
        Assert.Collection(
            history.Rows,
            row =>
                Assert.True(
                    row is ScoreHistoryRow.Goal { IsUserSide: false, ElapsedTime: 4 } && row.User.CardId == own.StartingMembers[4].CardId
                ),
            row =>
                Assert.True(
                    row is ScoreHistoryRow.SpecialSkill { User.IsSkillShoot: false } && row.User.CardId == own.StartingMembers[2].CardId
                ),
            row => Assert.True(row is ScoreHistoryRow.Goal { UserCardParam: 120, RivalCardParam: 100, User.IsCheerBuff: true })
        );
    }

    [Fact]
    public void Skills_for_the_gauge_add_to_the_mental_part_and_are_not_listed_as_status_skills()
    {
        var (context, own, _) = Teams();
        var member = own.StartingMembers[0];
        // First throws when the tables hold no skill that adds to the gauge, so the test cannot
        // pass without one.
        var gauge = World
            .CardSkillMasterTable.Rows.Select(master => new SkillActivation(new(context, member, master, 1)))
            .First(skill => skill.GetFloatValue(SkillEffectType.CheerGauge, 0) > 0);
        int value = gauge.CardSkill.Effects[0].Master.EffectValue;

        var offer = CheerSelectSkill.Of(member, 95.9f, [gauge, gauge], own.StartingMembers);

        // The start of 95.9 is cut to 95 before the effects are added. The same skill given twice
        // counts twice, so a value of 5 would make 105, with 10 as the effect.
        Assert.Equal((95 + 2 * value, 2 * value, 0), (offer.CheerGauge, offer.EffectValue, offer.TotalParamSkills.Count));
    }

    [Fact]
    public void Every_skill_that_a_cheer_brings_is_in_the_list_after_it()
    {
        var (context, own, _) = Teams();
        var skills = World.CardSkillMasterTable.Rows.Select(master => new CardSkill(context, own.StartingMembers[0], master, 1)).ToArray();
        // These are the skills whose condition fails before the cheer. They keep the same context,
        // so setting Cheer on it afterwards changes their next check.
        var waiting = Array.FindAll(skills, skill => !skill.CheckCondition(own, isTutorial: false));
        context.Cheer = new(IsFinished: true, CharacterId: 0, Rate: 1);
        var brought = Array.FindAll(waiting, skill => skill.CheckCondition(own, isTutorial: false));

        // Assert.All passes on an empty array, so this line makes sure that the cheer brings at
        // least one skill.
        Assert.NotEmpty(brought);
        Assert.All(
            brought,
            static skill => Assert.True(skill.IsSkillConditionCategory(SkillConditionCategory.Cheering), skill.Master.Name)
        );
    }

    /// <summary>
    /// Opens the panel with the callbacks for a choice and for the time running out; the other
    /// callbacks do nothing. ShowCheerSelect is not awaited, so the caller decides with Frames how
    /// far the opening and the countdown get.
    /// </summary>
    static CheerSelectPerformer Selection(Action<int> select, Action timeOver)
    {
        var (context, own, _) = Teams();
        var skills = own.StartingMembers.ToDictionary(
            member => member,
            member => CardSkill.GetSkills(context, member).Select(skill => new SkillActivation(skill)).ToList()
        );
        var panel = Shown(new CheerSelectPerformer());
        panel.Initialize(false, false, own.StartingMembers, skills, null, select, () => { }, () => { }, _ => { }, timeOver);
        panel.ShowCheerSelect().Forget();
        return panel;
    }

    [Fact]
    public void A_member_is_chosen_once_and_only_after_the_opening()
    {
        List<int> answers = [];
        var panel = Selection(answers.Add, () => answers.Add(-1));
        // Find returns null for an unknown name, so a renamed button ends the test with an
        // exception instead of a silent miss.
        void Tap(params string[] names) => Array.ForEach(names, name => panel.Object.Find(name)!.Get<QVButton>()!.Click());

        Frames(5);
        // These taps fall into the opening and must be ignored; otherwise 2 would be in the
        // answers.
        Tap("Member2", "CheerStart");
        Frames(30);
        // The opening is over, but nobody is chosen yet, so this start gives no answer. The tap on
        // Member0 then fills the skill shelf.
        Tap("CheerStart", "Member0");
        Assert.NotEqual(0, panel.Object.GetBelow<SkillShelf>()!.Count);
        // The first start after a choice sends 3, and the later pair must not send 1. The long run
        // that follows also shows that no time over, -1, comes after an answer.
        Tap("Member3", "CheerStart", "Member1", "CheerStart");
        Frames(400);

        Assert.Equal([3], answers);
    }

    [Fact]
    public void The_countdown_stands_still_behind_the_menu_and_runs_out_once()
    {
        int timeOvers = 0;
        var menu = Shown(new MatchPauseDialog());
        Selection(_ => { }, () => timeOvers++);

        // The open menu has to hold the countdown for the first hundred frames. After Hide the
        // same number of frames is enough to run out, and the count of 1 shows that it does not
        // fire again.
        menu.Show(menu.Hide);
        Frames(100, 1);
        Assert.Equal(0, timeOvers);
        menu.Hide();
        Frames(100, 1);

        Assert.Equal(1, timeOvers);
    }

    [Fact]
    public void The_countdown_ends_with_the_selection()
    {
        int timeOvers = 0;
        var panel = Selection(_ => { }, () => timeOvers++);
        Frames(2, 1);

        // The panel is destroyed while its countdown is running, so a countdown that outlived it
        // would raise the count.
        panel.Object.Destroy();
        Frames(100, 1);

        Assert.Equal(0, timeOvers);
    }

    [Fact]
    public void The_longest_team_name_stays_on_its_plate()
    {
        var (_, own, rival) = Teams();
        own.SetDeck(new('環', 26), default);
        var hud = Shown(new MatchUI());
        hud.SetTeams(own, rival);

        Label[] names = [.. hud.Object.GetAllBelow<Label>(includeInactive: true).Where(label => label.Text == own.DeckName)];
        // The name must be found on two labels, inactive ones included. Without this check an
        // empty array would pass the size test below.
        Assert.Equal(2, names.Length);
        Assert.All(names, static name => Assert.True(name.Layout.Size.X <= name.Rect.Width && name.Layout.Size.Y <= name.Rect.Height));
    }

    [Fact]
    public void A_run_that_is_replaced_or_switched_off_still_ends()
    {
        var timer = Shown(new MatchTimerPerformer());
        var replaced = timer.Run_End();
        // Starting this run replaces the first one, whose task must still complete, or whoever
        // awaits it would wait forever. Switching the object off must complete the second in the
        // same way.
        var hidden = timer.Run_FirstHalf(5, isHighlight: true);
        RunUntil(replaced);
        Assert.False(hidden.IsCompleted);

        timer.Object.IsActive = false;
        RunUntil(hidden);
    }

    [Fact]
    public void An_ending_under_way_does_not_hide_the_tension_that_follows_it()
    {
        var effect = Shown(new TensionEffect());
        // The ending is only three frames old when the new run starts. If it went on, it would
        // switch the glow off within the twenty frames that follow.
        effect.End().Forget();
        Frames(3);
        effect.Run().Forget();
        Frames(20);

        Assert.True(effect.Object.Find("Glow")!.IsActive);
    }

    [Fact]
    public void A_line_that_follows_another_gets_its_full_time()
    {
        var words = Shown(new CharacterWordsController());
        words.ShowWords("first");
        // When the check comes, 28 frames have passed since the first line but 14 since the
        // second. A fade still timed from the first line would have lowered the alpha by then.
        Frames(14);
        words.ShowWords("second");
        Frames(14);

        Assert.Equal(1, words.Object.GetBelow<CanvasGroup>()?.Alpha);
    }

    [Fact]
    public void Frames_of_the_moving_hud_allocate_nothing()
    {
        var (_, own, rival) = Teams();
        var hud = Shown(new MatchUI());
        hud.Initialize(null);
        hud.SetTeams(own, rival);
        hud.PlayCheerBuffEffect(3);
        hud.DisadvantagePerformer.SetIsVisible(true, false);
        // Building the views and starting the motions may allocate, so all of that, with some
        // frames to settle, happens before the first reading.
        Frames(30);
        hud.TimerPerformer.Run_SecondHalf(8, isHighlight: true).Forget();
        Frames(10);
        hud.CharacterWords.ShowWords("ナイスパス！");
        Frames(3);
        hud.UpdateBallPosition(120, isUserTeam: false);
        Frames(2, 0.01);

        const int frames = 30;
        const int smallestObject = 24;
        // The counter covers this thread alone. The limit is 30 * 24 - 1 = 719 bytes, so even one
        // smallest object in each frame, 720 bytes, would fail.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(frames, 0.01);

        // A motion that ends tells its flow so, which allocates once. A frame does not.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, frames * smallestObject - 1);
    }
}
