/*
 * Sets the HUD to the score at this point, then plays the kick-off cut of the side that has the
 * ball. In the first half the start words run alongside the cut, and Stage waits for both before
 * the highlights begin.
 */
using QV.Match.Lottery;
using QV.Sound;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>The kick-off of the match, and the one after a cheer that ran out of time or ended in a goal.</summary>
public sealed class MatchKickOffState() : MatchStateBehaviour(MatchState.MatchKickOff)
{
    protected override async Task<MatchState> Stage(CancellationToken token)
    {
        await WhenCovered(token);
        Hud.SetUiActive(true, true);
        Hud.SetHeaderButtonsInteractable(!Match.IsTutorial);
        RIVudadAroduvo.Instance!.ReSetVolume();
        if (Match.IsFirstHalf)
            Match.Display(Match.LotteryManager.GetHalfResultData(Progress.FirstHalf).HalfData[0], standing: null);
        else
            Match.Display(Match.GetBeforeCheerLastLotteryResultData());
        // After the special skill's goal the ball is the rival's.
        var kickOff = Match.IsSpacialSkill
            ? Cache.GetCutSceneDataList(State)!.Values.Select(static list => list[0]).First(static cut => !cut.GetCutSceneData().IsUserSide)
            : Filed((int)Match.MatchProgress)[0];
        Hud.UpdateBallPosition(0, kickOff.GetCutSceneData().IsUserSide);
        // Already completed, so the await after the cut passes at once unless the callback has put
        // the start words here.
        var words = Task.CompletedTask;
        await Play(kickOff, token, () => words = Match.IsFirstHalf ? ShowStartWords(token) : words);
        await words;
        return MatchState.MatchDuring;
    }

    /// <summary>
    /// In a tutorial the task lasts until the pause is over, which also holds back the highlights.
    /// </summary>
    async Task ShowStartWords(CancellationToken token)
    {
        await Hud.TimerPerformer.Run_Start().WaitAsync(token);
        if (!Match.IsTutorial)
            return;
        await Match.TutorialPause();
        Hud.DisableTutorialButton();
    }

    protected override void CleanUp() => Cache.Release(Filed((int)Match.MatchProgress));
}
