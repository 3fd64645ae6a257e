using QV.Common;
using QV.Match.Lottery;
using QV.Match.State;
using QV.Temporary;
using static QV.Match.MatchConst;

namespace QV.Match;

/// <summary>
/// Shows a match that is simulated and loaded already. One state at a time stages it and names the next; this class switches
/// between them and owns what they share.
/// </summary>
public sealed partial class MatchManager(MatchView view) : QVSceneBase
{
    const string Bgm = "Bgm_Match";
    const string MiddleLeagueBgm = "Bgm_Match_MiddleLeague";
    const int MiddleLeague = 2;
    const float CheerSelectSpeed = 0.5f;
    const float CourtWidth = 60;

    readonly Dictionary<MatchState, MatchStateBehaviour> matchStateDoc = new MatchStateBehaviour[]
    {
        new MatchEnterState(),
        new MatchKickOffState(),
        new MatchDuringState(),
        new MatchHalfEndState(),
        new MatchEndState(),
        new MatchCheerDuringState(),
        new MatchSpecialSkillState(),
        new MatchEmoteState(),
        new MatchCheerSelectState(),
        new MatchResultState(),
    }.ToDictionary(static behaviour => behaviour.State);

    MatchStateBehaviour? matchUpdater;
    int? earlierFps;
    bool isReleased;

    public MatchView View => view;
    public MatchUI MatchUi => view.Hud;
    public bool IsMatchSkip { get; } = TemporaryVariable.Match.IsMatchSkip;
    public LeagueResumeCheckDO? Resume { get; } = TemporaryVariable.Match.LeagueMatchResumeDo;

    /// <summary>The window was minimised, and the player has not tapped since.</summary>
    public bool IsPaused => matchUpdater is { IsPauseState: true };

    protected override Task Initialize()
    {
        foreach (var behaviour in matchStateDoc.Values)
            behaviour.Initialize(this);
        PrepareCuts();
        PrepareViews();
        PlayBgm();
        SoundPlayer.LoadSe("Se_Play_A").Forget();
        TemporaryVariable.Match.IsTutorial = IsTutorial;
        if (!IsTutorial)
            RegisterUIObservable();
        var first = ChooseFirstState();
        if (first != MatchState.MatchEnd)
        {
            SceneTransitioner.Instance.AddSubScene(DORAZUV_CONNECT_SCENE_NAME).Forget();
            Run(RenderSongs);
        }
        Resources.SetActiveBgScene();
        earlierFps = ScreenController.SetFps((int)ScreenController.InGameFps);
        QVConstants.App.Common.SetSleepTimeoutNeverSleep();
        ChangeState(first);
        return Task.CompletedTask;
    }

    void PrepareViews()
    {
        view.Ground.Object.IsActive = IsMatchSkip;
        MatchUi.Initialize(SoundPlayer);
        MatchUi.SetTeams(UserTeam, RivalTeam);
        view.Goal.Initialize(SoundPlayer);
        view.Shoot.Initialize(SoundPlayer);
        MatchUi.CharacterWords.RestY = () =>
            State == MatchState.MatchEnd ? CharacterWordsController.HighY
            : view.Shoot.IsShown || view.Goal.IsSkillListShown || State == MatchState.MatchSpecialSkill ? CharacterWordsController.RaisedY
            : CharacterWordsController.LowY;
    }

    public void PlayBgm()
    {
        var league = Resources.Context.Tables.LeagueClassMasterTable.FindById(ProxyBase.User!.LeagueClassId);
        string sheet = league?.Type == MiddleLeague ? MiddleLeagueBgm : Bgm;
        SoundPlayer.LoadBgm(sheet);
        SoundPlayer.PlayBgm(sheet);
    }

    /// <summary>A resumed match goes on from the last point that the server has heard of.</summary>
    MatchState ChooseFirstState()
    {
        SkipFlags = IsMatchSkip ? SkipFlags.Match : Resume?.SkipFlags ?? SkipFlags.None;
        if (
            SkipFlags == SkipFlags.Match
            || Resume?.ProcessMode is not (null or ProcessMode.Nothing or ProcessMode.Started or ProcessMode.FirstHalfPlayed)
        )
        {
            MatchProgress = Progress.SecondHalf;
            return MatchState.MatchEnd;
        }
        return Resume?.ProcessMode == ProcessMode.FirstHalfPlayed ? MatchState.MatchHalfEnd : MatchState.MatchEnter;
    }

    public override void Frame()
    {
        // The back key belongs to the result once that is open.
        if (matchUpdater == null || IsResultState)
            return;
        base.Frame();
        if (!DialogManager.Instance.IsShow && !isMenuOpen && !IsPaused && matchUpdater?.GetNextState() is { } next && next != State)
            ChangeState(next);
    }

    public MatchStateBehaviour BehaviourOf(MatchState state) => matchStateDoc[state];

    public void ChangeState(MatchState state)
    {
        matchUpdater?.OnStateExit();
        State = state;
        matchUpdater = matchStateDoc[state];
        MarkerVoiceData.IsUseFacial = state != MatchState.MatchResult;
        MarkerVoiceData.IsShowWords = state != MatchState.MatchCheerDuring;
        SideRings.Show(state is MatchState.MatchKickOff or MatchState.MatchDuring);
        ApplyTimeScale();
        matchUpdater.OnStateEnter();
    }

    /// <summary>The chosen speed holds for the plays, but not for the cheer and the result.</summary>
    public void ApplyTimeScale() =>
        Time.Scale = State switch
        {
            _ when IsPaused || isMenuFrozen => 0,
            MatchState.MatchCheerSelect when CheerMode == CheerModeState.Select => CheerSelectSpeed,
            MatchState.MatchCheerDuring or MatchState.MatchSpecialSkill or MatchState.MatchResult => NormalSpeed,
            _ => CurrentTimeScale,
        };

    protected override void OnPaused(bool isPaused)
    {
        base.OnPaused(isPaused);
        if (!isPaused)
            matchUpdater?.OnStateResume();
        else if (!isMenuOpen)
            matchUpdater?.OnStatePause();
    }

    /// <summary>Shows a play on the HUD, with the score as it stands after it.</summary>
    public void Display(LotteryResultData play) => Display(play, play);

    /// <param name="standing">The play whose score is shown; null for 0 to 0.</param>
    public void Display(LotteryResultData play, LotteryResultData? standing)
    {
        DisplayResultData = play;
        play.SetDrawData(
            standing?.UserGoalCount ?? 0,
            standing?.RivalGoalCount ?? 0,
            standing?.Turn ?? 0,
            standing?.Progress ?? Progress.FirstHalf
        );
        CutScenePlayer.IsSecondHalf = play.Progress == Progress.SecondHalf;
        UpdateMatchUI();
    }

    public void UpdateMatchUI()
    {
        var play = DisplayResultData;
        MatchUi.UpdateMatchProgress(play.TimeLimit, play.Progress == Progress.FirstHalf);
        MatchUi.UpdateBallPosition((play.PrevCourtIndex - INITIAL_COURT_IDX) * CourtWidth, play.IsUserSideAction);
        MatchUi.UpdateGoalCount(play.DrawUserGoalCount, play.DrawRivalGoalCount);
    }

    /// <summary>The simulated play before this one, in either half; null for the first of the match.</summary>
    public LotteryResultData? GetPrevResult(LotteryResultData play) =>
        LotteryManager.LotteryMatchData.SelectMany(static half => half.HalfData).TakeWhile(other => other != play).LastOrDefault();

    public Task ShowAppearStarPlayer() => view.StarPlayer.StartAppearStarPlayerAnimation().WaitAsync(Lifetime);

    public override void BeforeTransition()
    {
        ReleaseInstance();
        SceneTransitioner.Instance.RemoveSubSceneAll();
    }

    void ReleaseInstance()
    {
        if (isReleased)
            return;
        isReleased = true;
        matchUpdater?.OnStateExit();
        matchUpdater = null;
        Time.Scale = 1;
        if (earlierFps is { } fps)
            ScreenController.SetFps(fps);
        QVConstants.App.Common.SetSleepTimeoutSystemSetting();
        Resources.Release();
    }
}
