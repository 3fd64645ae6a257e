/*
 * Closes the match: it shows the last result on the HUD, plays a closing scene, runs the verdict
 * and waits for a tap. A skipped match shows the captain's figure where a watched one plays a cut.
 * Both ways then share Judge and OnJudgeEnd, and Stage goes on to the result. LoadResultScene is a
 * separate entry that Stage does not call.
 */
using QV.CutScene;
using QV.Match.Lottery;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>The final whistle: won, drawn or lost, over a closing cut. A tap leads to the result.</summary>
public sealed class MatchEndState() : MatchStateBehaviour(MatchState.MatchEnd)
{
    const string CooperationThreshold = QVConstants.App.Match.COOPERATION_CUT_THRESHOLD;
    static readonly int[] WinCuts = [7001];
    static readonly int[] CloseWinCuts = [7001, 7101, 7107];
    static readonly int[] OtherCuts = [7201, 7202];

    protected override async Task<MatchState> Stage(CancellationToken token)
    {
        Hud.SetUiActive(false, false);
        Hud.SetHeaderButtonsInteractable(false);
        QVConstants.App.Common.SetSleepTimeoutSystemSetting();
        Match.Cheer.ReLotteryResumedCutData();
        // Score, verdict and closing scene all follow from this one result, so it is read after
        // the redraw above.
        var last = Match.LotteryManager.LastLotteryResultData!;
        Match.Display(last);
        Hud.UpdateMatchProgress(HALF_CUT_TIME_MAX, last.Progress == Progress.FirstHalf);
        Hud.EndCheerBuffEffect();
        Hud.DisadvantagePerformer.SetIsVisible(false, false);
        Match.ShootComplete();
        if (Match.IsMatchSkip)
        {
            // Not awaited, so the verdict does not wait for the captain's figure to load.
            ShowCaptain(last.GetBattleResult()).Forget();
            PracticeSceneFadeManager.Instance.FadeIn().Forget();
        }
        else
        {
            await Wipe(MatchSituation.Antagonist, token);
            await Player.Play(ClosingCut(last.GetBattleResult()), Wrap.Hold, null, isAdjustHeightCamera: true).WaitAsync(token);
        }
        await Judge(last).WaitAsync(token);
        await OnJudgeEnd(token);
        return MatchState.MatchResult;
    }

    /// <summary>
    /// Any result but a win or a draw gets the sad face.
    /// </summary>
    async Task ShowCaptain(BattleResult result)
    {
        var members = Match.UserTeam.StartingMembers;
        var captain = members.FirstOrDefault(static member => member.IsCaptain) ?? members[0];
        var (face, motion) = result switch
        {
            BattleResult.WIN => ("laugh", "cheer"),
            BattleResult.DRAW => ("determined", "nod"),
            _ => ("sad", "sigh"),
        };
        await Match.View.Captain.Show(captain.CardId, face);
        Match.View.Captain.Play(motion);
    }

    CutScenePlayer.ICutSceneDataSource ClosingCut(BattleResult result)
    {
        var members = Match.UserTeam.StartingMembers;
        var captain = members.FirstOrDefault(static member => member.IsCaptain);
        // With the fallback of int.MaxValue, a missing setting leaves the partner cuts practically
        // out of reach.
        int threshold = Tables.LeagueSetting(CooperationThreshold, int.MaxValue);
        // True if the captain's cooperation with at least one member reaches the threshold: levels
        // 2 and 5 pass a threshold of 5. Without a captain it is false, though the first starter
        // still fills the cast.
        bool hasPartner = captain?.MembersCooperation.Values.Any(level => level >= threshold) == true;
        var cast = new CutSceneData { IsUserSide = true };
        cast.FillActionMember(Match.UserTeam, captain ?? members[0]);
        return SourceOf(
            (
                result != BattleResult.WIN ? OtherCuts
                : hasPartner ? CloseWinCuts
                : WinCuts
            ).RandomElementAt(Dice),
            cast
        );
    }

    Task Judge(LotteryResultData last)
    {
        var judge = Hud.JudgePerformer;
        // The goals must be set before one of the three runs starts.
        judge.Init(last.UserGoalCount, last.RivalGoalCount);
        return last.GetBattleResult() switch
        {
            BattleResult.WIN => judge.RunWin(),
            BattleResult.DRAW => judge.RunDraw(),
            _ => judge.RunLose(),
        };
    }

    /// <summary>
    /// The effect is loaded before the tap is awaited, so an early tap cannot open the result
    /// without it. A running tutorial holds the state even after the tap.
    /// </summary>
    async Task OnJudgeEnd(CancellationToken token)
    {
        var system = QVSystemScene.GetInstance()!;
        if (Match.IsTutorial)
            system.NextTutorial();
        await Match.Resources.PrepareMatchResultEffect().WaitAsync(token);
        await Wait.Until(() => IsTapped, token);
        await Wait.While(() => system.IsTutorialRunning, token);
        Hud.JudgePerformer.End().Forget();
    }

    /// <summary>Opens the result without the stadium and the replay behind it.</summary>
    public async Task LoadResultScene()
    {
        Player.ResetPoolObject();
        var objects = App.Current.Scenes.Loaded.SelectMany(static scene => scene.RootObjects).SelectMany(static root => root.Tree());
        // Done before the result scene is added, so that its own cameras stay on.
        foreach (var camera in objects.Where(static part => part.Get<Camera3D>() != null).ToArray())
            camera.IsActive = false;
        // Tied to the state's lifetime, since no stage token reaches this method.
        await SceneTransitioner.Instance.AddSubScene(SceneConstants.MATCH_RESULT).WaitAsync(Lifetime);
        Hud.SetUiActive(false, true);
    }
}
