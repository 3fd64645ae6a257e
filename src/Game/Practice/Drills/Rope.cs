namespace Performances.Drills;

/// <summary>A long rope that turns six times about its axis, and then runs out or swings back. At angle 0 it lies on the floor.</summary>
public sealed class Rope(TrainingGround ground, Vector3 middle) : PerformerBase, IFrame
{
    /// <summary>From the middle to where an end is held, in field units.</summary>
    public const float HalfSpan = 7.9f;

    const int VertexNum = 30;
    const int LoopNum = 6;
    const float RadiusMax = 4;
    const float AxisHeight = 2;
    const float Lowest = -1.85f;
    const float VertexGap = .48f;
    const float TimeOneLoopSecond = 1.175f;

    readonly FieldLine[] lines =
    [
        FieldLine.Put(ground, middle.Z, 22, Color.Parse("#7A2230")),
        FieldLine.Put(ground, middle.Z, 12, Color.Parse("#FF6A5E")),
    ];
    float angleVal;
    bool isTurning;
    bool isSuccess;

    protected override void OnCreated() => UpdateVertex();

    public void Initialize(bool flagSuccess)
    {
        isSuccess = flagSuccess;
        isTurning = true;
    }

    void IFrame.Frame()
    {
        UpdateVertex();
        if (isTurning)
            UpdateAngle();
    }

    void UpdateAngle()
    {
        angleVal += Time.Delta * 360 / TimeOneLoopSecond;
        if (angleVal > LoopNum * 360 - 15)
            StopAngle(angleVal + (isSuccess ? 340 : -20));
    }

    void StopAngle(float angleStopVal)
    {
        isTurning = false;
        Tweens.To(() => angleVal, angle => angleVal = angle, angleStopVal, TimeOneLoopSecond * 1.5f, Ease.OutSine, this).Start();
    }

    void UpdateVertex()
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angleVal));
        var axis = middle with { Y = AxisHeight };
        foreach (var (layer, line) in lines.Index())
        {
            line.Points.Clear();
            line.Points.Add(axis - Vector3.UnitX * HalfSpan);
            for (int i = 0; i < VertexNum; i++)
            {
                int fromMiddle = VertexNum / 2 - Math.Min(i, VertexNum - 1 - i);
                float radius = MathF.Cos(2.5f * fromMiddle / VertexNum) * RadiusMax;
                line.Points.Add(axis + new Vector3((i - (VertexNum - 1) / 2f) * VertexGap, Math.Max(-radius * cos, Lowest), radius * sin));
            }
            line.Points.Add(axis + Vector3.UnitX * HalfSpan);
            // The rope passes behind the players and comes down before them; its core is drawn over its outline.
            line.Standing.Position = new(0, 0, middle.Z + (sin < 0 ? -1 : 1) - layer * .01f);
        }
    }
}
