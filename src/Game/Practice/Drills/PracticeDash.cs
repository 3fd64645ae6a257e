using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>They stamp on the start line and sprint, each in his lane. On failure the main player trips before the finish.</summary>
public sealed class PracticeDash : PracticeBase
{
    const int StampNum = 5;
    const int MoveLoopNum = 2;

    // Along a lane.
    const float StartLine = -5.2f;
    const float EndDashFailure = 1;
    const float EndDash = 1.3f;
    const float EndFailure = 1.7f;
    const float FinishLine = 3.2f;
    const float EndSuccess = 5.4f;

    /// <summary>Lanes further back lie further right, so that nobody hides another.</summary>
    static readonly Vector3 laneGap = At(2.1f, 3.2f);

    protected override FieldLayout Lay() =>
        new("beach", MenuName.Off008) { Formation = [.. Enumerable.Range(0, PlayerCount).Select(role => Lane(role, StartLine - 1))] };

    Vector3 Lane(int role, float x) => At(x) + laneGap * (role - (PlayerCount - 1) / 2f);

    protected override void Furnish()
    {
        Put("startLine", At(StartLine), isFlat: true);
        Put("finishLine", At(FinishLine), isFlat: true);
        Put("finishFlag", At(FinishLine) + laneGap * 1.55f, shadow: .3f);
        PutCone(At(StartLine) + laneGap * 1.55f);
    }

    protected override async Task PlayPracticeAnimation()
    {
        await SetFormationBallOff();
        if (Level == 3)
        {
            // The others show the outcome by how far they get, and stop clear of the main player, who alone falls.
            SetSuccessConfirm();
            Race(2, goesFar: IsSuccess, falls: false).Forget();
            Race(0, goesFar: true, falls: !IsSuccess).Forget();
            await Race(1, goesFar: IsSuccess, falls: false);
            return;
        }
        if (Level == 2)
            Race(1, goesFar: true, falls: false).Forget();
        await DashStamp(Main);
        SetSuccessConfirm();
        await Dash(0, goesFar: IsSuccess, falls: !IsSuccess);
    }

    async Task Race(int role, bool goesFar, bool falls)
    {
        await DashStamp(Cast[role]);
        await Dash(role, goesFar, falls);
    }

    async Task DashStamp(Player player)
    {
        await Play(player, DashStampPre);
        await Loop(player, DashStampLoop, StampNum);
    }

    async Task Dash(int role, bool goesFar, bool falls)
    {
        var player = Cast[role];
        float time = LengthOf(DashLoop, MoveLoopNum);
        player.SetEnableRoadSmoke(true);
        Loop(player, DashLoop, MoveLoopNum).Forget();
        await player.MoveTo(Lane(role, goesFar ? EndDash : EndDashFailure), time);
        player.SetEnableRoadSmoke(false);
        if (falls)
        {
            await Glide(player, DashFailEnd, Lane(role, EndFailure), time / 2);
            return;
        }
        Play(player, DashSuccessEnd).Forget();
        await player.MoveTo(Lane(role, goesFar ? EndSuccess : FinishLine), time);
    }
}
