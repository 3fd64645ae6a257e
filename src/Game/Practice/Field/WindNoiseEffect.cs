/*
 * Draws streaks behind a ball while it flies. The ball's wind signal starts or stops Emit, which
 * only picks the growing trail through emitting; LateFrame adds and ages the points. With emitting
 * at -1 nothing grows, but old points still run out.
 */
namespace Performances.Drills;

/// <summary>Streaks of air behind a flying ball. One of three trails grows at a time.</summary>
public sealed class WindNoiseEffect(Ball ball) : PerformerBase, ILateFrame
{
    const int StartFrames = 4;
    const float TrailIntervalTime = .1f;
    const float Gap = .13f;

    readonly (FieldLine Line, Queue<double> Times)[] trails =
    [
        .. Enumerable.Range(0, 3).Select(_ => (FieldLine.Put(ball.Ground, 0, 9, Color.White.Fade(.8f), tapers: true), new Queue<double>())),
    ];
    CancellationTokenSource? flight;
    float trailTime = .1f;
    int emitting = -1;

    static float GetTrailTime() => App.Current.Random.Next(10, 20) * .01f;

    protected override void OnCreated() =>
        On(
            ball.OnWindNoiseEffect,
            flies =>
            {
                Flows.Stop(ref flight);
                emitting = -1;
                if (flies)
                    Emit(Flows.Restart(ref flight, Lifetime)).Forget();
            }
        );

    async Task Emit(CancellationToken token)
    {
        await Engine.Wait.Frames(StartFrames, token);
        // A step of 1 or 2 modulo 3 never picks the same trail twice running: from 2 it goes to 0
        // or 1.
        for (int next = 0; ; next = (next + App.Current.Random.Next(1, 3)) % trails.Length)
        {
            emitting = next;
            trailTime = GetTrailTime();
            await Engine.Wait.Seconds(TrailIntervalTime, token);
        }
    }

    void ILateFrame.LateFrame()
    {
        for (int i = 0; i < trails.Length && Time.Delta > 0; i++)
        {
            var (line, times) = trails[i];
            // Times and points are added and removed in pairs, so the oldest time belongs to point
            // 0.
            while (times.TryPeek(out double time) && time < Time.Now - trailTime)
            {
                times.Dequeue();
                line.Points.RemoveAt(0);
            }
            if (i != emitting)
                continue;
            times.Enqueue(Time.Now);
            // Trails 0, 1 and 2 run at -.13, 0 and +.13 from the ball's height.
            line.Points.Add(ball.Position + Vector3.UnitY * (i - 1) * Gap);
            line.Standing.Position = new(0, 0, ball.Position.Z + .1f);
        }
    }
}
