using Art.World3D;

namespace Art.Cuts;

/// <summary>The path and the motions of one slot, adapted to the height of its person.</summary>
public sealed class Actor
{
    const float LongestHandOver = 0.5f;

    /// <summary>Hips lower than this, in percent of the leg's length, belong to somebody who kneels or lies.</summary>
    const float Standing = -25;
    readonly Actor? continued;
    readonly float start;
    readonly float handOver;
    readonly Skeleton bones;
    readonly PersonRig rig;
    readonly float[] pose = new float[(int)Channel.Count];

    /// <param name="continued">The same slot in the cut that this one continues.</param>
    public Actor(Cut cut, string slot, float cm, Actor? continued)
    {
        this.continued = continued;
        start = cut.Block.Start;
        // The two cuts may lay out the same steps differently. The difference is gone before the ball is next met.
        handOver = cut.Moves[slot]
            .Where(move => move.MeetsBall && move.Time > start)
            .Select(move => move.Time - start)
            .Append(LongestHandOver)
            .Min();
        bones = new(cm);
        rig = new(bones);
        Steps = Array.ConvertAll(cut.Moves[slot], static move => new Step(move));
        for (int i = 0; i < Steps.Length; i++)
            Lay(Steps[i], Steps.ElementAtOrDefault(i - 1), Steps.ElementAtOrDefault(i + 1), cut.Block.End);
        if (Steps[^1] is { Clip.Loops: false, Move.MeetsBall: false } last && last.Sample(last.Clip.Length)[Channel.HipY] > Standing)
        {
            // Nobody stands frozen when his last motion is over before the cut is, or while its last picture is held.
            var rest = new Step(new(new("move", slot, last.Begin + last.Length, ["idle", "fade", ".5"])));
            Lay(rest, last, null, Math.Max(cut.Block.End, rest.Begin) + 1);
            Steps = [.. Steps, rest];
        }
        // People who wait side by side do not breathe in step.
        if (Steps[0] is { Clip.Loops: true, Move.From: null } first)
            first.Offset = int.Parse(slot) * 0.37f;
        foreach (var (before, step) in Steps.Zip(Steps.Skip(1)))
            if (before.Travels && step is { Travels: true, Move.From: null })
                step.Offset = (before.Offset + before.Length * before.Rate) / before.Clip.Length * step.Clip.Length;
    }

    public Step[] Steps { get; }

    /// <summary>Finds where a step begins and ends, so that the hips continue smoothly from one step to the next.</summary>
    void Lay(Step step, Step? before, Step? next, float end)
    {
        var move = step.Move;
        step.Length = Math.Max((next?.Begin ?? end) - step.Begin, 0.01f);
        var left = before == null ? default : HipsOf(before.At(step.Begin, null));
        var spot = move.Spot ?? left;
        var goal = move.Goal ?? (step.Travels ? next?.Move.Spot : null);
        step.Turn = move.FacingFrom(spot) ?? (step.Travels && goal != null ? Bearings.Of(goal.Value - spot) : before?.Turn ?? 0);
        // Turning round takes longer than changing pace, but the ball is always met in the motion's own pose.
        float turning = Math.Max(0.2f, Math.Abs(Bearings.Swing(before?.Turn ?? 0, step.Turn)) / 360);
        step.Fade = move.Fade ?? (move.MeetsBall ? Math.Min(0.2f, move.Time - step.Begin) : turning);
        step.From = move.Spot == null ? left - HipShift(step).Turned(step.Turn) : Root(step, step.Turn);
        if (goal != null && move.Goal == null)
        {
            float turn = next!.Move.FacingFrom(goal.Value) ?? step.Turn;
            goal = Root(next, turn) + HipShift(next).Turned(turn);
        }
        if (!step.Clip.Loops)
            step.Length = Math.Min(step.Length, (step.Clip.Length - step.Offset) / Math.Max(step.Rate, 0.01f));
        float pace = step.Clip.Travel * bones.Scale;
        step.To = goal ?? step.From + Vector3.UnitZ.Turned(step.Turn) * pace * step.Rate * step.Length;
        // Strides follow the ground that is covered, so that feet do not slide.
        if (step.Travels)
            step.Rate = (step.To - step.From).Length() / step.Length / Math.Abs(pace);
    }

    /// <summary>
    /// The position of the figure. A step that meets the ball is given by the position of the ball, so the figure stands where it can reach
    /// it.
    /// </summary>
    Vector3 Root(Step step, float turn) =>
        step.Move.Spot!.Value
        - (step.Move.MeetsBall ? (step.Sample(step.Contact).Ball with { Y = 0 } * bones.Scale).Turned(turn) : default);

    Vector3 HipShift(Step step) => HipsOf(step.Sample(step.Offset));

    Vector3 HipsOf(in Posture posture) =>
        Vector3.Transform(new Vector3(posture[Channel.HipX], 0, posture[Channel.HipZ]) * bones[Bone.ThighL].Y / 100, posture.World);

    /// <param name="ball">The position of the ball, for steps that keep facing it.</param>
    public Posture At(float time, Vector3? ball = null)
    {
        int i = Steps.Length - 1;
        while (i > 0 && Steps[i].Begin > time)
            i--;
        if (continued == null || time >= start + handOver)
            return Blend(i, time, ball);
        var before = continued.At(time, ball);
        return time <= start ? before : Posture.Mix(before, Blend(i, time, ball), Bearings.Soft((time - start) / handOver));
    }

    Posture Blend(int i, float time, Vector3? ball)
    {
        var step = Steps[i];
        var now = step.At(time, ball);
        return i == 0 || time >= step.Begin + step.Fade
            ? now
            : Posture.Mix(Blend(i - 1, time, ball), now, Bearings.Soft((time - step.Begin) / step.Fade));
    }

    /// <summary>The position of the ball that the motion asks for.</summary>
    public Vector3 Ball(float time)
    {
        var posture = At(time);
        var ball = Vector3.Transform(posture.Ball * bones.Scale, posture.World);
        return ball with { Y = Math.Max(ball.Y, 0) + Solids.BallRadius };
    }

    /// <summary>The bones at a time. The result is valid until the next call.</summary>
    public PersonRig Posed(float time)
    {
        var posture = At(time);
        ((ReadOnlySpan<float>)posture.Pose).CopyTo(pose);
        rig.Apply(pose, posture.World);
        return rig;
    }

    public Vector3 Part(BodyPart part, float time)
    {
        var body = Posed(time);
        return part switch
        {
            BodyPart.Chest => (body.At(Bone.Chest) + body.At(Bone.Neck)) / 2,
            BodyPart.Head => body.At(Bone.Head) * 2 - body.At(Bone.Neck),
            BodyPart.Hands => (body.At(Bone.FingersL) + body.At(Bone.FingersL + Skeleton.Side)) / 2,
            BodyPart.Left => body.At(Bone.FingersL),
            BodyPart.Right => body.At(Bone.FingersL + Skeleton.Side),
            BodyPart.Foot => body.At(Bone.ToeL + Skeleton.Side),
            BodyPart.Floor => body.At(Bone.Hips) with { Y = 0 },
            _ => body.At(Bone.Spine),
        };
    }
}
