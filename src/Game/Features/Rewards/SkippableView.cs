namespace QV.Home;

/// <summary>A screen that a tap anywhere leads on: the first one ends the running motion, the next one the screen.</summary>
public abstract class SkippableView : SceneView
{
    bool isSkip;

    protected void Skip() => isSkip = true;

    /// <summary>Takes the taps; it lies below the parts that have buttons of their own.</summary>
    protected QVButton TapPlane()
    {
        var plane = Area("TapPlane");
        OnTap(plane, Skip);
        return plane;
    }

    /// <summary>Ends with the motion. True when a tap has cut it short.</summary>
    protected async Task<bool> PlayOrSkip(Tween? motion)
    {
        isSkip = false;
        await Wait.Until(() => isSkip || motion is not { IsActive: true }, Lifetime);
        motion?.Complete();
        return isSkip;
    }

    protected Task WaitForTap()
    {
        isSkip = false;
        return Wait.Until(() => isSkip, Lifetime);
    }
}
