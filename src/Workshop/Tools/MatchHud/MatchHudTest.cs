/*
 * Lets a tester start each display of a match from a menu, while a cut scene repeats behind it.
 * Build makes a button for every entry of Shows, and Prepare then readies the player, the teams
 * and the cut. A tap goes through Present, which hides the menu, runs the show and restores the
 * common state. Shows put temporary views on the stage with Put or drive the permanent hud
 * directly.
 */
using Performances;
using QV.Match;
using QV.Match.CheerSelect;
using QV.Temporary;
using MatchType = QV.Api.MatchType;
using Member = Performances.ShootUIPerformer.CharacterStatus;

namespace QV.Tools;

/// <summary>Shows each display of a match over a repeating cut, without a match.</summary>
public sealed partial class MatchHudTest : SceneView, IBusy
{
    readonly DebugCutScenePlayer rehearsal = new();
    readonly MatchUI hud = new();
    /// <summary>
    /// Holds the views of the running show; Present destroys its children afterwards, so nothing
    /// lasting belongs here.
    /// </summary>
    readonly SceneObject stage = Group("Stage");
    readonly Toggle doubles = Choice("Doubles", "2on2");
    /// <summary>
    /// Assigned in Build and switched off by Present during a show. The doubles toggle is inside
    /// it, so the match cannot be switched from there in the middle of a show.
    /// </summary>
    SceneObject menu = null!;
    /// <summary>
    /// Null until Prepare calls SetMatch, and replaced by each change of the toggle.
    /// </summary>
    RehearsalMatch match = null!;

    /// <summary>
    /// True until Prepare has finished, including the first call that plays the cut.
    /// </summary>
    public bool IsBusy { get; private set; } = true;

    /// <summary>
    /// Read from the match at each access, so that after a switch the shows use the new teams. The
    /// same goes for Rivals.
    /// </summary>
    IReadOnlyList<BasePlayerData> Own => match.User.StartingMembers;
    IReadOnlyList<BasePlayerData> Rivals => match.Rival.StartingMembers;

    (string Name, Func<Task> Play)[] Shows =>
        [
            ("Versus", Versus),
            ("Start", hud.TimerPerformer.Run_Start),
            ("Highlight", Highlight),
            ("Shot", () => Shot(isUserSide: true)),
            ("RivalShot", () => Shot(isUserSide: false)),
            ("Goal", () => Goal(isUserSide: true)),
            ("RivalGoal", () => Goal(isUserSide: false)),
            ("Pause", Pause),
            ("Cheer", CheerSelect),
            ("Success", () => hud.CheerResultPerformer.Run(CheerResultType.Success, rehearsal.SoundPlayer)),
            ("Failed", () => hud.CheerResultPerformer.Run(CheerResultType.Failed, rehearsal.SoundPlayer)),
            ("SkillList", () => Put(new MatchSkillListPerformer()).Run([.. Own.SelectMany(RehearsalMatch.SkillsOf)], Own)),
            ("CutIn", CutIn),
            ("Buff", Buff),
            ("TimeUp", hud.TimerPerformer.Run_End),
            ("Win", () => Judge(3, 1, hud.JudgePerformer.RunWin)),
            ("Draw", () => Judge(2, 2, hud.JudgePerformer.RunDraw)),
            ("Lose", () => Judge(0, 1, hud.JudgePerformer.RunLose)),
            ("Star", () => Put(new AppearStarPlayerPerformer()).StartAppearStarPlayerAnimation()),
            ("HighFive", () => Put(new HighTouchPerformer()).Run()),
            .. SpareShows,
        ];

    /// <summary>
    /// Listing Shows here needs no match yet: entries that use one read it inside a method or
    /// lambda that runs on a tap. Entries such as Run_Start do bind their performer now, so hud
    /// must already provide it.
    /// </summary>
    protected override SceneObject Build()
    {
        menu = Grid(8, new(216, 66), 9, [doubles, .. Shows.Select(ShowButton)]).At(Bottom, 0, 12, 1860, 378);
        return Group("MatchHudTest", hud, stage, menu).With(rehearsal);
    }

    /// <summary>
    /// Passes the function on without calling it, which lets Present hide the menu before the show
    /// begins.
    /// </summary>
    QVButton ShowButton((string Name, Func<Task> Play) show)
    {
        var button = Button(show.Name, show.Name, kind: Kind.Glass);
        OnTap(button, () => Present(show.Play));
        return button;
    }

    protected override void OnStarted() => Run(Prepare);

    async Task Prepare(CancellationToken token)
    {
        // The steps below use the player, so they wait until it is initialised.
        await Wait.Until(() => rehearsal.IsInitialized, token);
        hud.Initialize(rehearsal.SoundPlayer);
        // Sets the league match directly, so that there is one before the toggle is touched; the
        // subscription on the next line handles later changes.
        SetMatch(isDoubles: false);
        On(doubles.Changes, SetMatch);
        await rehearsal.SetStadium(1);
        await rehearsal.SetCast([1, 2, 3, 4, 5], [11, 12, 13, 14, 15]);
        await Loop();
        IsBusy = false;

        // Hands Play a callback that starts the same cut again, which keeps it repeating. Prepare
        // awaits only the first call; the repeats are not awaited.
        Task Loop() => rehearsal.Play("4101 4102", () => Loop().Forget());
    }

    /// <summary>
    /// One assignment stores the type in the shared TemporaryVariable and passes it to the new
    /// match, so the two agree. The hud has to be given the new teams as well, or it would keep the
    /// former ones.
    /// </summary>
    void SetMatch(bool isDoubles)
    {
        match = new(TemporaryVariable.Match.MatchType = isDoubles ? MatchType.EVENT_DOUBLES : MatchType.LEAGUE);
        hud.SetTeams(match.User, match.Rival);
    }

    /// <summary>
    /// Undoes what shows leave behind: views on the stage, hidden hud parts and a changed time
    /// scale. A show may therefore switch the hud off without switching it on again. The menu is
    /// hidden throughout, so its buttons cannot start a second show.
    /// </summary>
    async Task Present(Func<Task> show)
    {
        menu.IsActive = false;
        await show();
        stage.DestroyChildObject();
        hud.SetUiActive(true, true);
        menu.IsActive = true;
        Time.Scale = 1;
    }

    /// <summary>
    /// A dialog needs a layer around it, while other views are opened directly. A ClipPerformer
    /// also gets the sound player, after it has been added to the stage. The same view is returned,
    /// so a caller can run it in one expression.
    /// </summary>
    T Put<T>(T view)
        where T : SceneView
    {
        stage.AddChild(view is DialogBase dialog ? DialogLayer(dialog) : view.Open());
        (view as ClipPerformer)?.Initialize(rehearsal.SoundPlayer);
        return view;
    }

    /// <summary>
    /// A pause that is cancelled along with the scene.
    /// </summary>
    Task Hold(double seconds) => Wait.Seconds(seconds, Lifetime);

    async Task Versus()
    {
        hud.SetUiActive(false, false);
        var view = Put(new BeforeMatchView());
        // The skills of the first two own members and of the first rival, in that order.
        var skills = Own.Take(2).Concat(Rivals.Take(1)).SelectMany(RehearsalMatch.SkillsOf);
        await view.Initialize("わたし", "港の監督", match.User, match.Rival, [.. skills], rehearsal.SoundPlayer);
        await view.Begin();
        // End is held back until the team information has finished, even though Begin has already
        // returned.
        await Wait.Until(() => view.IsTeamInfoAnimationFinished, Lifetime);
        await view.End();
    }

    async Task Highlight()
    {
        hud.UpdateMatchProgress(6, isFirstHalf: false);
        hud.UpdateBallPosition(BallPositionController.PositionInterval, isUserTeam: true);
        hud.CharacterWords.ShowWords("まだ間に合う！", Own[0]);
        await hud.TimerPerformer.Run_SecondHalf(14, isHighlight: true);
    }

    /// <summary>
    /// Shows a shot by either side. For the user's side the first two own members face the last
    /// rival as a linked shot; otherwise the last own member stands alone against that rival. The
    /// evaluation comes 1.5 seconds after the start and stays for another 1.5.
    /// </summary>
    async Task Shot(bool isUserSide)
    {
        var panel = Put(new ShootUIPerformer());
        panel.Initialize(rehearsal.SoundPlayer);
        // A function rather than a value, so the height follows the panel: RaisedY while it is
        // shown, LowY otherwise.
        hud.CharacterWords.RestY = () => panel.IsShown ? CharacterWordsController.RaisedY : CharacterWordsController.LowY;
        Member[] own = isUserSide ? [Member.Of(Own[0], 1840, 368), Member.Of(Own[1], 960, 192)] : [Member.Of(Own[^1], 1700, 0)];
        panel.SetDatas(own, [Member.Of(Rivals[^1], 2150, 0)], isUserSide, isLinkShoot: isUserSide);
        panel.Run();
        hud.CharacterWords.ShowWords("止められるものなら、止めてみろ！", isUserSide ? Own[0] : Rivals[^1]);
        await Hold(1.5);
        panel.SetEvaluation(isUserSide ? 1 : 0);
        await Hold(1.5);
    }

    async Task Goal(bool isUserSide)
    {
        hud.DisadvantagePerformer.SetIsVisible(!isUserSide, true);
        await Put(new GoalPerformer()).Run(isUserSide ? Own[0] : Rivals[0], isUserSide);
        // Started after the goal display and not awaited, so the menu can return while the points
        // are still moving.
        hud.RunPointAnimation(1, isUserSide).Forget();
    }

    async Task Pause()
    {
        var dialog = new MatchPauseDialog();
        var cancel = new MatchCancelConfirmDialog();
        // Both dialogs share one layer, which is why Put, made for a single view, is not used.
        stage.AddChild(DialogLayer(dialog, cancel));
        // The first goal is listed under the first half and the rest under the second: three goals
        // would be split into one and two. The score comes from the last play, so the simulation
        // must have at least one.
        var goals = match.Simulation.Plays.FindAll(static play => play.IsGoal);
        var last = match.Simulation.Plays[^1];
        dialog.SetMatchScore(last.UserGoalCount, last.RivalGoalCount);
        dialog.SetTeamName(match.User.DeckName, match.Rival.DeckName);
        dialog.SetCharacterIcons(Own, Rivals);
        dialog.SetTotalPower(match.User.TeamTotalParam, match.Rival.TeamTotalParam, buff: 2);
        dialog.CreateHalfScoreHistory(goals.Take(1), isFirstHalf: true, buff: 0);
        dialog.CreateSpecialSkillHistory(1, 0, Own[0].CharacterId, Own[1].CharacterId);
        dialog.CreateHalfScoreHistory(goals.Skip(1), isFirstHalf: false, buff: 2);
        OnTap(dialog.OnMatchCancelAsObservable(), _ => cancel.Confirm(Lifetime));
        // Shown only after all its data is set; the show then lasts until the dialog is hidden.
        dialog.Show(dialog.Hide);
        await Wait.While(() => dialog.IsShow, Lifetime);
    }

    async Task CheerSelect()
    {
        var panel = Put(new CheerSelectPerformer());
        Action close = panel.HideCheerSelect;
        hud.SetUiActive(false, true);
        hud.SetDorAzuvHeaderButton(true);
        // The second own member gets an empty list, so the panel also shows someone without
        // skills.
        var skills = Own.ToDictionary(static member => member, member => member == Own[1] ? [] : RehearsalMatch.SkillsOf(member));
        panel.Initialize(false, false, Own, skills, rehearsal.SoundPlayer, _ => close(), close, close, static _ => { }, close);
        panel.InitializeScore(1, 2, 7, isFirstHalf: false);
        // The additional setup for pairs runs only with the toggle on, and after the common
        // Initialize.
        if (doubles.IsOn)
            panel.Initialize_2on2();
        await panel.ShowCheerSelect();
        await Wait.While(() => panel.IsShowCheerSelectView, Lifetime);
        // Present does not reset this button, so the show does it itself.
        hud.SetDorAzuvHeaderButton(false);
    }

    async Task CutIn()
    {
        await hud.StartSpecialSkillTriggerAnimation(Own[0], rehearsal.Player.TransitionController);
        hud.HideSkillTriggerView();
    }

    /// <summary>
    /// Each level stays for 2 seconds, 8 in all. Level 0 comes last, so the hud is not left at
    /// level 3.
    /// </summary>
    async Task Buff()
    {
        foreach (int level in (int[])[1, 2, 3, 0])
        {
            hud.PlayCheerBuffEffect(level);
            await Hold(2);
        }
    }

    /// <summary>
    /// The score must be set before the verdict plays, so the verdict arrives as a function and is
    /// called after Init. The result stays for a second before End removes it.
    /// </summary>
    async Task Judge(int own, int rival, Func<Task> verdict)
    {
        hud.SetUiActive(false, false);
        hud.JudgePerformer.Init(own, rival);
        await verdict();
        await Hold(1);
        await hud.JudgePerformer.End();
    }

    /// <summary>
    /// The time scale outlives the scene, and one closed during a show may not reach the reset in
    /// Present.
    /// </summary>
    protected override void OnDestroyed() => Time.Scale = 1;
}
