using QV.Match.Lottery;
using QV.Temporary;
using static QV.Match.MatchConst;
using static QV.Match.MatchManager;
using Transition = QV.Timeline.CutSceneTransitionController.TransitionType;

namespace QV.Match;

/// <summary>What the header's buttons do: the menu, which holds the match, lists the goals and leads out, and the skip.</summary>
public sealed class MatchMenu(MatchManager match) : Component
{
    /// <summary>Frames between the menu's arrival and the stop of the match.</summary>
    const int FreezeFrames = 10;
    readonly MatchPauseDialog dialog = match.View.Pause;
    bool isFullScreen;

    public bool IsOpen { get; private set; }

    /// <summary>The match stands still.</summary>
    public bool IsFrozen { get; private set; }

    public void RegisterUIObservable()
    {
        OnTap(match.MatchUi.MenuButton, OnMenuOpen);
        OnTap(match.MatchUi.SkipButton, AskToSkip);
        On(match.MatchUi.OnSpeedChangedAsObservable, match.OnSpeedChange);
        OnTap(match.MatchUi.DorAzuvMenuButton, OnMenuOpen);
        OnTap(match.MatchUi.DorAzuvSkipButton, match.Cheer.OnSkipButtonCheerSelect);
        On(match.MatchUi.DorAzuvSpeedUpButton.OnChangedButtonAsObservable(), match.OnSpeedChange);
        dialog.ShowCompleted += () => Freeze().Forget();
        OnTap(dialog.OnMatchCancelAsObservable(), _ => AskToCancel());
        OnTap(dialog.OnFullScreenAsObservable(), _ => ShowFullScreen());
    }

    /// <returns>False when the key does nothing here.</returns>
    public bool OnBackKey()
    {
        if (isFullScreen)
            isFullScreen = false;
        else if (!match.IsTutorial && (match.MatchUi.MenuButtonUseable || match.CheerMode == CheerModeState.Select))
            OnMenuOpen();
        else
            return false;
        return true;
    }

    public void OnMenuOpen()
    {
        if (IsOpen || !(match.IsInPlay || match.CheerMode == CheerModeState.Select))
            return;
        IsOpen = true;
        var play = match.DisplayResultData;
        // The history has the special skill's goal before the score board counts it.
        int goals = match.State == MatchState.MatchEmotion ? play.UserGoalCount : play.DrawUserGoalCount;
        dialog.SetMatchScore(goals, play.DrawRivalGoalCount);
        dialog.SetTeamName(match.UserTeam.DeckName, match.RivalTeam.DeckName);
        dialog.SetTotalPower(match.UserTeam.TeamTotalParam, match.RivalTeam.TeamTotalParam, (int)match.CheerBuff);
        UpdateScoreHistory();
        dialog.Show(CloseMenu);
    }

    /// <summary>Rows are only added, so each keeps the score that it had when it was first listed.</summary>
    public void UpdateScoreHistory()
    {
        dialog.SetCharacterIcons(match.UserTeam.StartingMembers, match.RivalTeam.StartingMembers);
        dialog.CreateHalfScoreHistory(GetPlayedGoalResultData(Progress.FirstHalf), true, (int)CheerBuffState.None);
        if (!match.IsFirstHalf)
            dialog.CreateHalfScoreHistory(GetPlayedGoalResultData(Progress.SecondHalf), false, (int)match.CheerBuff);
    }

    /// <summary>The goals before or after the cheer that the score on the HUD includes.</summary>
    public List<LotteryResultData> GetPlayedGoalResultData(Progress progress)
    {
        var plays = match.Resources.Simulation.Plays;
        int cheer = match.CutSceneDataManager.PrevCheerHighlightCutNum;
        var shown = match.DisplayResultData;
        return (progress == Progress.FirstHalf ? plays[..cheer] : plays[cheer..]).FindAll(play =>
            play.IsGoal && play.UserGoalCount <= shown.DrawUserGoalCount && play.RivalGoalCount <= shown.DrawRivalGoalCount
        );
    }

    async Task Freeze()
    {
        await Wait.Frames(FreezeFrames, Lifetime);
        IsFrozen = IsOpen;
        match.ApplyTimeScale();
    }

    void CloseMenu()
    {
        IsOpen = false;
        IsFrozen = false;
        match.ApplyTimeScale();
        dialog.Hide();
    }

    /// <summary>Shows the HUD when a state begins. The player may have hidden it for a full-screen view just before.</summary>
    public void ShowHud() => match.MatchUi.SetUiActive(!isFullScreen, false);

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
            dialog.SetActive(isShown);
            match.View.TouchCatcher.IsActive = !isShown;
            match.MatchUi.CharacterWords.Object.IsActive = isShown;
            if (match.State != MatchState.MatchCheerSelect)
                match.MatchUi.SetUiActive(isShown, false);
        }
    }

    async Task AskToCancel()
    {
        if (await match.View.Cancel.Confirm(Lifetime))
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
        if (match.IsInPlay && await match.View.Skip.Confirm(Lifetime))
            SkipMatch();
    }

    /// <summary>Goes to the cheer, or after it to the end of the match.</summary>
    public void SkipMatch()
    {
        if (!match.IsInPlay)
            return;
        // The last picture stays until the next cut has loaded.
        match.CutScenePlayer.Pause();
        match.SoundPlayer.StopVoice();
        match.View.Shoot.Reset();
        match.View.Goal.Hide();
        match.MatchUi.TimerPerformer.Hide();
        match.MatchUi.CharacterWords.CloseWords();
        if (match.IsFirstHalf)
            match.CutScenePlayer.TransitionController.Show(Transition.Equilibrium_A);
        match.IsHalfStartKickOff = match.IsFirstHalf;
        match.SkipFlags |= match.IsFirstHalf ? SkipFlags.FirstHalf : SkipFlags.SecondHalf;
        match.ChangeState(match.IsFirstHalf ? MatchState.MatchHalfEnd : MatchState.MatchEnd);
    }
}
