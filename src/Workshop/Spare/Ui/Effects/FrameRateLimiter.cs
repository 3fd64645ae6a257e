namespace QV.UI;

/// <summary>Limits the window's frame rate while it is enabled. The window does the waiting, so the frame thread never sleeps.</summary>
public sealed class FrameRateLimiter : Component, IFrame
{
    const float Lowest = 4;
    const float Unlimited = 60;
    int before;

    public float MaxFrames
    {
        get;
        set => field = Math.Max(value, Lowest);
    } = 9999;

    protected override void OnEnabled() => before = App.Current.FrameRate;

    public void Frame() => App.Current.FrameRate = MaxFrames < Unlimited ? (int)MaxFrames : before;

    protected override void OnDisabled() => App.Current.FrameRate = before;
}
