using QV.CutScene;
using QV.Match.Lottery;
using QV.Sound;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>Plays the highlights before or after the cheer, and keeps the HUD in step with them.</summary>
public sealed class MatchDuringState() : MatchStateBehaviour(MatchState.MatchDuring)
{
    protected override async Task<MatchState> Stage(CancellationToken token)
    {
        RIVudadAroduvo.Instance!.ReSetVolume();
        Hud.SetHeaderButtonsInteractable(!Match.IsTutorial);
        await Match.Cheer.LoadRedrawnHighlights(State).WaitAsync(token);
        foreach (var source in Filed((int)Match.MatchProgress).ToArray())
        {
            var highlight = source.GetCutSceneData();
            var play = highlight.ResultData!;
            var before = Match.GetPrevResult(play);
            // Colour and sound tell how the match will stand after the play: a side is about to win.
            await Wipe(play.Situation, token);
            Announce(highlight, before);
            await Play(source, token);
            await Match.Cues.GoalDisplay.WaitAsync(token);
            Match.Display(play);
        }
        if (Match.IsFirstHalf)
            return MatchState.MatchCheerSelect;
        await Hud.TimerPerformer.Run_End().WaitAsync(token);
        return MatchState.MatchEnd;
    }

    void Announce(CutSceneData highlight, LotteryResultData? before)
    {
        var play = highlight.ResultData!;
        int minutesLeft = HALF_CUT_TIME_MAX - play.TimeLimit;
        MatchDataManager.Instance!.SetPlayCutSceneData(Match.PlayingHighlightData = highlight);
        Match.Menu.ShowHud();
        int user = Match.DisplayResultData.DrawUserGoalCount;
        int rival = Match.DisplayResultData.DrawRivalGoalCount;
        Match.Display(play, standing: before);
        // Not every goal is a highlight. The score board points out those that fell in between.
        if (play.DrawUserGoalCount > user)
            Match.Cues.PointOut(isUsers: true).Forget();
        if (play.DrawRivalGoalCount > rival)
            Match.Cues.PointOut(isUsers: false).Forget();
        (
            play.Progress == Progress.FirstHalf
                ? Hud.TimerPerformer.Run_FirstHalf(minutesLeft, true)
                : Hud.TimerPerformer.Run_SecondHalf(minutesLeft, true)
        ).Forget();
    }

    protected override void CleanUp()
    {
        if (!Match.IsFirstHalf)
            Cache.Release(Filed((int)Progress.SecondHalf));
    }
}
