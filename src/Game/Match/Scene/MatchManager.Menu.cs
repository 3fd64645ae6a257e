using QV.Match.Lottery;
using QV.Shell;
using QV.Temporary;
using R3;
using static QV.Match.MatchConst;
using Transition = QV.Timeline.CutSceneTransitionController.TransitionType;

namespace QV.Match;

// What the header's buttons do: menu, skip and speed.
public sealed partial class MatchManager
{
    /// <summary>Frames between the menu's arrival and the stop of the match.</summary>
    const int FreezeFrames = 10;
    bool isMenuOpen;
    bool isMenuFrozen;
    bool isFullScreen;

    /// <summary>The states that show the header.</summary>
    bool IsInPlay => State is MatchState.MatchKickOff or MatchState.MatchDuring or MatchState.MatchEmotion;

    void RegisterUIObservable()
    {
        OnTap(MatchUi.MenuButton, OnMenuOpen);
        OnTap(MatchUi.SkipButton, AskToSkip);
        On(MatchUi.OnSpeedChangedAsObservable, OnSpeedChange);
        OnTap(MatchUi.DorAzuvMenuButton, OnMenuOpen);
        OnTap(MatchUi.DorAzuvSkipButton, OnSkipButtonCheerSelect);
        On(MatchUi.DorAzuvSpeedUpButton.OnChangedButtonAsObservable(), OnSpeedChange);
        view.Pause.ShowCompleted += () => Freeze().Forget();
        OnTap(view.Pause.OnMatchCancelAsObservable(), _ => AskToCancel());
        OnTap(view.Pause.OnFullScreenAsObservable(), _ => ShowFullScreen());
    }

    protected override bool EnableIngameAndroidBackKey()
    {
        if (isFullScreen)
            isFullScreen = false;
        else if (!IsTutorial && (MatchUi.MenuButtonUseable || CheerMode == CheerModeState.Select))
            OnMenuOpen();
        else
            return false;
        return true;
    }

    public void OnSpeedChange(bool isSpeedUp)
    {
        CurrentTimeScale = isSpeedUp ? HighSpeed : NormalSpeed;
        MatchUi.UpdateSpeedUp(isSpeedUp ? SpeedUpButtonImageType.Speed2x : SpeedUpButtonImageType.Normal);
        ApplyTimeScale();
    }

    // ---- the menu

    public void OnMenuOpen()
    {
        if (isMenuOpen || !(IsInPlay || CheerMode == CheerModeState.Select))
            return;
        isMenuOpen = true;
        var menu = view.Pause;
        var play = DisplayResultData;
        // The history has the special skill's goal before the score board counts it.
        int goals = State == MatchState.MatchEmotion ? play.UserGoalCount : play.DrawUserGoalCount;
        menu.SetMatchScore(goals, play.DrawRivalGoalCount);
        menu.SetTeamName(UserTeam.DeckName, RivalTeam.DeckName);
        menu.SetTotalPower(UserTeam.TeamTotalParam, RivalTeam.TeamTotalParam, (int)CheerBuff);
        UpdateScoreHistory();
        menu.Show(CloseMenu);
    }

    /// <summary>Rows are only added, so each keeps the score that it had when it was first listed.</summary>
    public void UpdateScoreHistory()
    {
        view.Pause.SetCharacterIcons(UserTeam.StartingMembers, RivalTeam.StartingMembers);
        view.Pause.CreateHalfScoreHistory(GetPlayedGoalResultData(Progress.FirstHalf), true, (int)CheerBuffState.None);
        if (!IsFirstHalf)
            view.Pause.CreateHalfScoreHistory(GetPlayedGoalResultData(Progress.SecondHalf), false, (int)CheerBuff);
    }

    /// <summary>The goals before or after the cheer that the score on the HUD includes.</summary>
    public List<LotteryResultData> GetPlayedGoalResultData(Progress progress)
    {
        var plays = Resources.Simulation.Plays;
        int cheer = CutSceneDataManager.PrevCheerHighlightCutNum;
        var shown = DisplayResultData;
        return (progress == Progress.FirstHalf ? plays[..cheer] : plays[cheer..]).FindAll(play =>
            play.IsGoal && play.UserGoalCount <= shown.DrawUserGoalCount && play.RivalGoalCount <= shown.DrawRivalGoalCount
        );
    }

    async Task Freeze()
    {
        await Wait.Frames(FreezeFrames, Lifetime);
        isMenuFrozen = isMenuOpen;
        ApplyTimeScale();
    }

    void CloseMenu()
    {
        isMenuOpen = isMenuFrozen = false;
        ApplyTimeScale();
        view.Pause.Hide();
    }

    /// <summary>A highlight can begin just after the menu was opened; the full-screen view stays clear of it.</summary>
    public void ShowHud() => MatchUi.SetUiActive(!isFullScreen, false);

    async Task ShowFullScreen()
    {
        isFullScreen = true;
        ShowOverlays(false);
        // The first frame still has the release of the tap on the button.
        await Wait.Frame(Lifetime);
        await Wait.Until(() => !isFullScreen || App.Current.Input.PointerWentUp, Lifetime);
        isFullScreen = false;
        ShowOverlays(true);

        void ShowOverlays(bool isShown)
        {
            view.Pause.SetActive(isShown);
            view.TouchCatcher.IsActive = !isShown;
            MatchUi.CharacterWords.Object.IsActive = isShown;
            if (State != MatchState.MatchCheerSelect)
                MatchUi.SetUiActive(isShown, false);
        }
    }

    async Task AskToCancel()
    {
        if (await view.Cancel.Confirm(Lifetime))
            await EndMatch();
    }

    /// <summary>Abandons the match. The league's top tells the server to forget it.</summary>
    public Task EndMatch()
    {
        var memory = TemporaryVariable.Match;
        memory.IsMatchReturn = true;
        memory.IsTutorial = false;
        memory.SongCharacters = null;
        memory.LeagueMatchResumeDo = null;
        return Go(SceneConstants.MATCH_TOP);
    }

    // ---- skipping

    async Task AskToSkip()
    {
        if (IsInPlay && await view.Skip.Confirm(Lifetime))
            SkipMatch();
    }

    /// <summary>Goes to the cheer, or after it to the end of the match.</summary>
    public void SkipMatch()
    {
        if (!IsInPlay)
            return;
        // The last picture stays until the next cut has loaded.
        CutScenePlayer.Pause();
        SoundPlayer.StopVoice();
        if (IsFirstHalf)
            CutScenePlayer.TransitionController.Show(Transition.Equilibrium_A);
        IsHalfStartKickOff = IsFirstHalf;
        SkipFlags |= IsFirstHalf ? SkipFlags.FirstHalf : SkipFlags.SecondHalf;
        ChangeState(IsFirstHalf ? MatchState.MatchHalfEnd : MatchState.MatchEnd);
    }
}
