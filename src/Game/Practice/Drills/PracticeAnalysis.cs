using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>The main player explains a move on the tactics board. On failure the arrows end in a tangle, and nobody follows.</summary>
public sealed class PracticeAnalysis : PracticeBase
{
    const float Delay = .3f;

    static readonly (AnimationName Success, AnimationName Fail)[] byRole =
    [
        (AnalysisMultiSuccess01, AnalysisMultiFail01),
        (AnalysisMultiSuccess02, AnalysisMultiFail02),
        (AnalysisMultiSuccess03, AnalysisMultiFail03),
    ];

    Prop board = null!;

    protected override FieldLayout Lay() =>
        new("locker", MenuName.Men004)
        {
            Zoom = 1.15f,
            Formation = PlayerCount switch
            {
                1 => [Before(-3.1f, 1.5f)],
                2 => [Before(3.1f, 1.5f), Before(-3.4f, 2.5f)],
                _ => [Before(3.1f, 1.5f), Before(-6.2f, 5.5f), Before(-3.4f, 2.5f)],
            },
            FormationPositionX = PlayerCount == 2 ? 0 : -1,
        };

    /// <summary>Players who cross on their way find room before the board only when it stands near the wall.</summary>
    float BoardDepth => PlayerCount == 1 ? 2 : 3.8f;

    Vector3 Before(float x, float distance) => At(x, BoardDepth - distance);

    protected override void Furnish() => board = Put("analysis.board", At(0, BoardDepth), shadow: 2);

    protected override async Task PlayPracticeAnimation()
    {
        await MoveToFormation(RunTime(2), AnimationName.Run, AnimationName.Run);
        Main.CommonIdle(Level == 1 ? SkinDirection.RR : SkinDirection.LL);
        await Pause(Delay);
        SetSuccessConfirm();
        board.Play(IsSuccess ? AnalysisSuccess : AnalysisFail);
        if (Level == 1)
        {
            await Play(Main, IsSuccess ? AnalysisSoloSuccess : AnalysisSoloFail);
            return;
        }
        var motions = Cast.Zip(byRole, (player, motion) => Play(player, IsSuccess ? motion.Success : motion.Fail)).ToArray();
        await motions[IsSuccess ? 0 : ^1];
    }
}
