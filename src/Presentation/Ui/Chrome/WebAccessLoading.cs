namespace QV.UI;

/// <summary>Shows the waiting sign while requests run, and hides it half a second after the last one.</summary>
public sealed class WebAccessLoading(NowLoadingCanvas asset) : IAccessLoader
{
    const double HideDelay = 0.5;
    int running;

    /// <summary>True while the sign disappears; dialogs wait for that.</summary>
    public bool HasFadeOutRoutine { get; private set; }

    public void Show()
    {
        if (running++ == 0 && !HasFadeOutRoutine)
            asset.Begin().Forget();
    }

    public void UpdateProgress(float progress) { }

    public void Hide()
    {
        running = Math.Max(running - 1, 0);
        if (running == 0 && !HasFadeOutRoutine)
            End().Forget();
    }

    async Task End()
    {
        HasFadeOutRoutine = true;
        try
        {
            await Wait.RealSeconds(HideDelay, asset.Lifetime);
            // If another request has begun in the meantime, the sign is hidden after that one.
            if (running == 0)
                await asset.End();
        }
        finally
        {
            HasFadeOutRoutine = false;
        }
        if (running > 0)
            await asset.Begin();
    }
}
