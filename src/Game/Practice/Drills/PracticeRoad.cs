/*
 * Runs the players along parallel lanes to RunMark, then splits by outcome. One time, taken from
 * the running motion, serves every runner and the camera, so they arrive together and only Main's
 * run needs awaiting. After that the team-mates run on to FinishMark in either case, while Main
 * does the same or drops. RoadRun turns the smoke on, and both endings turn it off.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>A long run along the shore, with the camera beside them. On failure the main player drops just before the finish.</summary>
public sealed class PracticeRoad : PracticeBase
{
    const int RunLoopNum = 12;
    const int FinishLoopNum = 2;
    const float Delay = .3f;

    // Along a lane.
    const float StartMark = -15;
    const float RunMark = 15;
    /// <summary>
    /// Beyond RunMark by .6, so that he still moves forward, and 1.7 short of FinishLine.
    /// </summary>
    const float FailureMark = 15.6f;
    const float FinishLine = 17.3f;
    const float FinishMark = 20.2f;

    /// <summary>Lanes further back lie further right, so that nobody hides another.</summary>
    static readonly Vector3 laneGap = At(2.3f, 2.8f);

    protected override FieldLayout Lay() =>
        new("beach", MenuName.Phy001)
        {
            StartPositionX = StartMark - 3.5f,
            FormationPositionX = StartMark + 1,
            Formation = [.. Enumerable.Range(0, PlayerCount).Select(role => Lane(role, StartMark))],
            IsSitting = true,
        };

    /// <summary>
    /// Centres the lanes on the track: three roles lie at -1, 0 and 1 laneGap, two at -.5 and .5.
    /// </summary>
    Vector3 Lane(int role, float x) => At(x, -.5f) + laneGap * (role - (PlayerCount - 1) / 2f);

    protected override void Furnish()
    {
        // The posts stand at -8, -1, 6 and 13, all passed before RunMark.
        for (int km = 1; km <= 4; km++)
            Put($"road.post{km}", At(StartMark + 7 * km, 4.6f), shadow: .3f);
        Put("road.line", At(FinishLine, -.5f), isFlat: true);
        Put("road.finish", At(FinishLine, -.5f) + laneGap * 1.8f, shadow: .3f);
    }

    protected override async Task PlayPracticeAnimation()
    {
        await SetFormationBallOff(gait: RunOutdoor);
        Main.CommonIdle(SkinDirection.RR);
        await Pause(Delay);
        float time = LengthOf(RunOutdoor, RunLoopNum);
        Camera.PanTo(RunMark + 2.5f, time, Ease.Linear);
        for (int role = 1; role < Level; role++)
            RoadRun(role, time).Forget();
        await RoadRun(0, time);
        SetSuccessConfirm();
        for (int role = 1; role < Level; role++)
            RoadSuccess(role).Forget();
        await (IsSuccess ? RoadSuccess(0) : RoadFailure());
    }

    Task RoadRun(int role, float time)
    {
        Cast[role].SetEnableRoadSmoke(true);
        Loop(Cast[role], RunOutdoor, RunLoopNum).Forget();
        // The caller waits for the movement; the loop beside it is not awaited.
        return Cast[role].MoveTo(Lane(role, RunMark), time);
    }

    async Task RoadSuccess(int role)
    {
        var player = Cast[role];
        player.MoveTo(Lane(role, FinishMark), LengthOf(RunOutdoor, FinishLoopNum)).Forget();
        await Loop(player, RunOutdoor, FinishLoopNum - 1);
        player.SetEnableRoadSmoke(false);
        // IsSuccess is Main's outcome, though team-mates come through here too. It sets only which
        // way they face at the end.
        player.CommonIdle(IsSuccess ? null : SkinDirection.LL);
    }

    async Task RoadFailure()
    {
        Main.SetEnableRoadSmoke(false);
        // The glide takes a quarter of the motion, and the rest is played on the spot.
        await Glide(Main, RoadFail, Lane(0, FailureMark), LengthOf(RoadFail) / 4);
        Play(Main, RoadFailEnd).Forget();
    }
}
