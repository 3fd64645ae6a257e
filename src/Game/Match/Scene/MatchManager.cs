using Performances;
using QV.Common;
using QV.CutScene;
using QV.Match.Cheer;
using QV.Match.CutScene;
using QV.Match.Lottery;
using QV.Match.State;
using QV.Match.Team;
using QV.Temporary;
using static QV.Match.MatchConst;

namespace QV.Match;

/// <summary>
/// Shows a match that is simulated and loaded already. One state at a time stages it and names the next; this class switches
/// between them and owns what they share.
/// </summary>
public sealed partial class MatchManager : QVSceneBase
{
    public enum CheerModeState
    {
        Idle,
        Select,
        Cheer,
        Finish,
    }

    public enum CheerBuffState
    {
        None,
        Low,
        Medium,
        High,
    }

    public const float NormalSpeed = 1;
    public const float HighSpeed = 1.5f;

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

    public MatchManager(MatchView view)
    {
        View = view;
        Cheer = new(this);
        Cues = new(this);
        Menu = new(this);
    }

    /// <summary>Null outside a match.</summary>
    public static MatchManager? Instance =>
        App.Current.Scenes.Find(SceneConstants.MATCH)?.RootObjects is [var root, ..] ? root.Get<MatchManager>() : null;

    public MatchView View { get; }
    public MatchUI MatchUi => View.Hud;
    public MatchCheer Cheer { get; }
    public MatchCues Cues { get; }
    public MatchMenu Menu { get; }

    public MatchResourceAccesor Resources { get; } =
        MatchResourceAccesor.Instance ?? throw new InvalidOperationException("No match is prepared");
    public CutScenePlayer CutScenePlayer => Resources.CutScenePlayer;
    public CutSceneGeneratorManager CutSceneGenerator => Resources.CutSceneGeneratorManager;
    public MatchLotteryManager LotteryManager => Resources.LotteryManager;
    public CutSceneDataManager CutSceneDataManager => Resources.CutSceneDataManager;
    public TensionData TensionData => Resources.TensionData;
    public UDeckDO? SelectedDeckDO => Resources.SelectedDeckDo;
    public UEventDoublesDeckDO? SelectedEventDoublesDeckDO => Resources.SelectedEventDoublesDeckDo;
    public string OpponentName => Resources.BattleTargetDo?.user_name ?? "";
    public UserTeamBase UserTeam { get; } = MatchTeamManager.Instance.GetUserTeam();
    public IMatchTeam RivalTeam { get; } = MatchTeamManager.Instance.GetRivalTeam();
    public bool IsDoubles => Resources.Context.IsDoubles;
    public bool IsTutorial { get; } = UserProxy.IsTutorial;
    public bool IsMatchSkip { get; } = TemporaryVariable.Match.IsMatchSkip;
    public LeagueResumeCheckDO? Resume { get; } = TemporaryVariable.Match.LeagueMatchResumeDo;

    public MatchState State { get; private set; }
    public bool IsResultState => State == MatchState.MatchResult;

    /// <summary>The states that show the header.</summary>
    public bool IsInPlay => State is MatchState.MatchKickOff or MatchState.MatchDuring or MatchState.MatchEmotion;

    /// <summary>The match stands still because the player left the window, until a tap or a key resumes it.</summary>
    public bool IsPaused => matchUpdater is { IsPauseState: true };

    /// <summary>Before or after the cheer, which need not fall at half time.</summary>
    public Progress MatchProgress { get; set; }
    public bool IsFirstHalf => MatchProgress == Progress.FirstHalf;

    /// <summary>The next kick-off begins a half. No state depends on it.</summary>
    public bool IsHalfStartKickOff { get; set; } = true;
    public SkipFlags SkipFlags { get; set; }

    /// <summary>The speed that the player has chosen.</summary>
    public float CurrentTimeScale { get; private set; } = NormalSpeed;

    /// <summary>The play whose score and clock the HUD shows.</summary>
    public LotteryResultData DisplayResultData { get; set; } = new();

    /// <summary>The latest highlight among the plays.</summary>
    public CutSceneData? PlayingHighlightData { get; set; }

    /// <summary>The rivals who were beaten in the cuts of the cheer.</summary>
    public IReadOnlyList<int> CheerDuringSelectedCardIds { get; set; } = [];

    /// <summary>Who celebrates after the special skill.</summary>
    public ICutSceneMember? AfterSkillMainPlayer { get; set; }

    /// <summary>The cheer has led to the special skill. The rivals kick off after its goal.</summary>
    public bool IsSpacialSkill { get; set; }

    /// <summary>While it is set, faces keep their expression from one cut to the next.</summary>
    public bool IsOnReadyCutNoResetExpression { get; set; }

    /// <summary>Ends the replay behind the result, so that the result can play cuts of its own.</summary>
    public bool IsResultReplayStopped { get; set; }

    protected override Task Initialize()
    {
        foreach (var behaviour in matchStateDoc.Values)
            behaviour.Initialize(this);
        Object.Add(Cheer);
        Object.Add(Cues);
        Object.Add(Menu);
        PrepareViews();
        PlayBgm();
        SoundPlayer.LoadSe(TapZoneIcon.CUE_SHEET_NAME).Forget();
        TemporaryVariable.Match.IsTutorial = IsTutorial;
        if (!IsTutorial)
            Menu.RegisterUIObservable();
        var first = ChooseFirstState();
        if (first != MatchState.MatchEnd)
        {
            SceneTransitioner.Instance.AddSubScene(DORAZUV_CONNECT_SCENE_NAME).Forget();
            Cheer.Run(Cheer.RenderSongs);
        }
        Resources.SetActiveBgScene();
        earlierFps = ScreenController.SetFps((int)ScreenController.InGameFps);
        QVConstants.App.Common.SetSleepTimeoutNeverSleep();
        ChangeState(first);
        // The player may have minimised the window while the match was loaded.
        if (App.Current.Audio.IsPaused)
            matchUpdater!.OnStatePause();
        return Task.CompletedTask;
    }

    void PrepareViews()
    {
        View.Ground.Object.IsActive = IsMatchSkip;
        MatchUi.Initialize(SoundPlayer);
        MatchUi.SetTeams(UserTeam, RivalTeam);
        View.Goal.Initialize(SoundPlayer);
        View.Shoot.Initialize(SoundPlayer);
        MatchUi.CharacterWords.RestY = () =>
            State == MatchState.MatchEnd ? CharacterWordsController.HighY
            : View.Shoot.IsShown || State == MatchState.MatchSpecialSkill ? CharacterWordsController.RaisedY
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
        if (!DialogManager.Instance.IsShow && !Menu.IsOpen && !IsPaused && matchUpdater?.GetNextState() is { } next && next != State)
            ChangeState(next);
    }

    protected override bool EnableIngameAndroidBackKey() => Menu.OnBackKey();

    public MatchStateBehaviour BehaviourOf(MatchState state) => matchStateDoc[state];

    public void ChangeState(MatchState state)
    {
        matchUpdater?.OnStateExit();
        State = state;
        matchUpdater = matchStateDoc[state];
        Cues.OnStateChanged(state);
        ApplyTimeScale();
        matchUpdater.OnStateEnter();
    }

    /// <summary>
    /// Nothing else sets the speed of a match. The chosen one holds for the plays, but not for the cheer and the result.
    /// </summary>
    public void ApplyTimeScale() =>
        Time.Scale = State switch
        {
            _ when isReleased => NormalSpeed,
            _ when IsPaused || Menu.IsFrozen => 0,
            MatchState.MatchCheerSelect when CheerMode == CheerModeState.Select => CheerSelectSpeed,
            MatchState.MatchCheerDuring or MatchState.MatchSpecialSkill or MatchState.MatchResult => NormalSpeed,
            _ => CurrentTimeScale,
        };

    public void OnSpeedChange(bool isSpeedUp)
    {
        CurrentTimeScale = isSpeedUp ? HighSpeed : NormalSpeed;
        MatchUi.UpdateSpeedUp(isSpeedUp ? SpeedUpButtonImageType.Speed2x : SpeedUpButtonImageType.Normal);
        ApplyTimeScale();
    }

    protected override void OnPaused(bool isPaused)
    {
        base.OnPaused(isPaused);
        if (!isPaused)
            matchUpdater?.OnStateResume();
        else if (!Menu.IsOpen)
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

    public List<BasePlayerData> GetStartingMembers(int ignoreCardId) =>
        [.. UserTeam.StartingMembers.Where(member => member.CardId != ignoreCardId)];

    public Task ShowAppearStarPlayer() => View.StarPlayer.StartAppearStarPlayerAnimation().WaitAsync(Lifetime);

    /// <summary>Holds the cut while the tutorial tells its next step.</summary>
    public async Task TutorialPause()
    {
        CutScenePlayer.Pause();
        await QVSystemScene.GetInstance()!.TellTutorial(Lifetime);
        CutScenePlayer.Resume();
        ApplyTimeScale();
    }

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
        ApplyTimeScale();
        if (earlierFps is { } fps)
            ScreenController.SetFps(fps);
        QVConstants.App.Common.SetSleepTimeoutSystemSetting();
        Resources.Release();
    }
}
