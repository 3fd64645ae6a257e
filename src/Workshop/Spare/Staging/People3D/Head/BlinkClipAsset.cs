namespace QV.Chara;

/// <summary>Lets a character blink: once at the clip's start, or at random during the clip.</summary>
public sealed class BlinkClipAsset : TimelineClip
{
    BlinkCtrl? blinkCtrl;

    /// <summary>The character, or the slot with the character.</summary>
    public required SceneObject OffsetChara { get; init; }
    public bool IsRandom { get; init; }

    /// <summary>Seconds until the first random blink.</summary>
    public float StartTime { get; init; } = 1;
    public float BlinkTime { get; init; } = 0.1f;
    public Vector2 InervalRange { get; init; }

    protected override void OnGraphStart(Director director) => blinkCtrl = OffsetChara.GetBelow<BlinkCtrl>();

    protected override void OnStart(Director director)
    {
        if (blinkCtrl.Alive() is not { } eyes)
            return;
        // A single blink does not change the interval, which the head uses again when it is shown next time.
        var range = IsRandom ? InervalRange : eyes.InervalRange;
        eyes.Init(BlinkTime, range.X, range.Y);
        if (IsRandom)
            eyes.StartRandom(StartTime);
        else
            eyes.OneBlink();
    }

    protected override void OnEnd(Director director)
    {
        if (IsRandom)
            blinkCtrl?.StopRandom();
    }
}
