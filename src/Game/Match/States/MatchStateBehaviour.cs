using QV.CutScene;
using QV.DorAzuv;
using QV.Match.CutScene;
using QV.Match.Lottery;
using QV.Shell;
using static QV.CutScene.CutScenePlayer;
using static QV.Match.MatchConst;

namespace QV.Match;

/// <summary>
/// One state of the match. Its staging is one flow that returns the next state. The state's object is active while it is the
/// current one, so leaving it early, as a skip does, cancels the flow.
/// </summary>
public abstract class MatchStateBehaviour(MatchState state) : Component
{
    /// <summary>These keys resume a held match like a tap. The player's fingers may lie on those of the cheer.</summary>
    static readonly Key[] resumeKeys = [.. TapZoneButton.AllTapKeys, Key.Enter, Key.Space];
    MatchState nextState;
    bool awaitsTap;

    public MatchState State => state;
    public bool IsPauseState { get; private set; }

    protected MatchManager Match { get; private set; } = null!;
    protected MatchUI Hud => Match.MatchUi;
    protected CutScenePlayer Player => Match.CutScenePlayer;
    protected CashCutSceneData Cache => Match.Resources.CashCutSceneData;
    protected IMasterTables Tables => Match.Resources.Context.Tables;
    protected Random Dice => Match.Resources.Context.Dice.Staging;

    /// <summary>A tap has ended in this frame that is not meant for a dialog or for ending a pause.</summary>
    protected bool IsTapped => App.Current.Input.PointerWentUp && !IsPauseState && !DialogManager.Instance.IsShow;

    public void Initialize(MatchManager matchManager)
    {
        Match = matchManager;
        matchManager.Object.AddChild(new SceneObject($"{state}", this) { IsActive = false });
    }

    public MatchState GetNextState() => nextState;

    public void OnStateEnter()
    {
        Object.IsActive = true;
        nextState = state;
        StageOrLeave(Showtime).Forget();
    }

    /// <returns>The next state, or this one to stay.</returns>
    protected abstract Task<MatchState> Stage(CancellationToken token);

    /// <summary>
    /// Stages the match's state. If that fails, it leads to the title, where the match can be resumed: the state would never end.
    /// </summary>
    async Task StageOrLeave(CancellationToken token)
    {
        try
        {
            nextState = await Stage(token);
        }
        catch (Exception fault) when (fault is not OperationCanceledException && !token.IsCancellationRequested)
        {
            await Trouble.ToTitle(fault);
        }
    }

    public void OnStateExit()
    {
        if (IsPauseState)
            ResumeFunction();
        Object.IsActive = false;
        CleanUp();
    }

    /// <summary>Runs when the state is left, at its end or before.</summary>
    protected virtual void CleanUp() { }

    // ---- a minimised window

    /// <summary>Pauses the match, unless a step of the tutorial holds it already: the end of that step would undo the pause.</summary>
    public virtual void OnStatePause()
    {
        if (!IsPauseState && !QVSystemScene.GetInstance()!.IsTutorialRunning)
            SetPaused(true);
    }

    /// <summary>Lets the match go on at the player's next tap or key. The menu, which the back key opens, holds it by itself.</summary>
    public void OnStateResume()
    {
        if (IsPauseState && !awaitsTap)
            ResumeAtTap(Showtime).Forget();
    }

    async Task ResumeAtTap(CancellationToken token)
    {
        awaitsTap = true;
        while (!Match.Menu.IsOpen && !App.Current.Input.PointerWentUp && !resumeKeys.Any(App.Current.Input.Take))
        {
            // The notice stays until the player reacts. It lies below the score board and the gauge of the cheer.
            Toasts.Show(Text("MATCH_TAP_TO_RESUME"), "play", new(0, 222));
            await Wait.Frame(token);
        }
        // The same tap must not also skip what is shown.
        await Wait.EndOfFrame(token);
        ResumeFunction();
    }

    void ResumeFunction()
    {
        awaitsTap = false;
        Toasts.Hide(Text("MATCH_TAP_TO_RESUME"));
        SetPaused(false);
    }

    /// <summary>Cuts follow the time scale, so they need no pause of their own.</summary>
    protected virtual void SetPaused(bool isPaused)
    {
        IsPauseState = isPaused;
        Match.SoundPlayer.PauseSe(isPaused);
        Match.SoundPlayer.PauseVoice(isPaused);
        Match.ApplyTimeScale();
    }

    // ---- cuts

    /// <summary>Restarts of play get no caption.</summary>
    public static bool IsShowTransitionTextCut(CutSceneType cutSceneType) => cutSceneType > CutSceneType.GoalClearance;

    protected List<ICutSceneDataSource> Filed(int key) => Cache.GetCutSceneDataList(state, key) ?? [];

    protected ICutSceneDataSource SourceOf(CutSceneInfo info, CutSceneData cast) =>
        new DirectCutSceneDataSource(info, cast, Match.CutSceneGenerator);

    protected ICutSceneDataSource SourceOf(int motionId, CutSceneData cast) =>
        SourceOf(new SimpleCutSceneInfo(motionId, CutMotionType.Motion), cast);

    /// <summary>The user's team with this main character, against a rival field player by chance.</summary>
    protected CutSceneData CastFor(ICutSceneMember? main, IEnumerable<int>? sparedCardIds = null)
    {
        var cast = CutSceneData.Between(
            Match.UserTeam,
            main,
            Match.RivalTeam,
            Match.RivalTeam.FieldPlayers.FindAll(rival => sparedCardIds?.Contains(rival.CardId) != true).RandomElementAt(Dice)
        );
        cast.IsMainOnPitch = true;
        return cast;
    }

    /// <summary>Plays a cut scene to its end, and keeps its last picture.</summary>
    /// <param name="endsEarly">Tested in each frame.</param>
    /// <returns>False when it was ended early.</returns>
    protected async Task<bool> Play(
        ICutSceneDataSource source,
        CancellationToken token,
        Action? onStart = null,
        Func<bool>? endsEarly = null,
        bool isAdjustHeightCamera = true
    )
    {
        bool isOver = false;
        await Player.Play(source, Wrap.Hold, () => isOver = true, isAdjustHeightCamera: isAdjustHeightCamera);
        token.ThrowIfCancellationRequested();
        Cache.DeleteCacheData(keep: source);
        onStart?.Invoke();
        await Wait.Until(() => isOver || endsEarly?.Invoke() == true, token);
        return isOver;
    }

    protected Task Wipe(MatchSituation situation, CancellationToken token)
    {
        Hud.CharacterWords.CloseWords();
        Match.TransitionSituation(situation);
        return WhenCovered(token);
    }

    /// <summary>
    /// Ends when a running transition covers the screen, so that the next cut begins unseen. The last speaker's words go with his picture.
    /// </summary>
    protected async Task WhenCovered(CancellationToken token)
    {
        await Player.TransitionController.WhenCovered(token);
        Hud.CharacterWords.Hide();
    }
}
