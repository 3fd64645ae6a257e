namespace QV.Chara;

/// <summary>Closes and opens the eyes of the head on its object, once or at random intervals.</summary>
public sealed class BlinkCtrl : Component, ILateFrame
{
    const float Shut = 100;
    CharaHead? head;
    float nextTime;
    float closedFor;
    bool isClosed;

    public bool IsRandomPlay { get; set; }
    public float BlinkTime { get; set; } = 0.1f;

    /// <summary>The least and the most seconds from one blink to the next.</summary>
    public Vector2 InervalRange { get; set; } = new(1.5f, 5);

    /// <summary>Whether it starts to blink at random intervals when its object is switched on.</summary>
    public bool BlinksWhileShown { get; init; }

    public bool IsOpen
    {
        set => head?.SetEyeClosure(value ? 0 : Shut, value ? 0 : Shut);
    }

    public void Init() => head = Object.Get<CharaHead>();

    public void Init(float blinkTime, float inervalRange_x, float inervalRange_y)
    {
        Init();
        BlinkTime = blinkTime;
        InervalRange = new(inervalRange_x, inervalRange_y);
    }

    public void StartRandom(float startTime)
    {
        nextTime = startTime;
        IsRandomPlay = true;
        OpenEye();
    }

    public void StopRandom() => IsRandomPlay = false;

    public void OneBlink()
    {
        IsRandomPlay = false;
        Blink();
    }

    public void OpenEye() => IsOpen = true;

    public void CloseEye() => IsOpen = false;

    protected override void OnEnabled()
    {
        if (!BlinksWhileShown)
            return;
        Init();
        nextTime = Interval() - InervalRange.X / 2;
        IsRandomPlay = true;
    }

    protected override void OnDisabled()
    {
        IsRandomPlay = false;
        if (isClosed)
            EndBlink();
    }

    public void LateFrame()
    {
        if (isClosed && (closedFor += Time.Delta) >= BlinkTime)
            EndBlink();
        // A face clip writes the eyes in every frame, so a blink has to as well.
        else if (isClosed)
            CloseEye();
        if (!IsRandomPlay || (nextTime -= Time.Delta) > 0)
            return;
        nextTime = Interval();
        // A blink must not open eyes that other code keeps closed.
        if (isClosed || head?.EyeClosure is (0, 0))
            Blink();
    }

    float Interval() => float.Lerp(InervalRange.X, InervalRange.Y, App.Current.Random.NextSingle());

    void Blink()
    {
        isClosed = true;
        closedFor = 0;
        CloseEye();
    }

    void EndBlink()
    {
        isClosed = false;
        if (head?.EyeClosure is (Shut, Shut))
            OpenEye();
    }
}
