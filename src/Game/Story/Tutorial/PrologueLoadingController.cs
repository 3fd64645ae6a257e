namespace QV.Loading;

/// <summary>Tells the prologue's loading that the story has been read, and what follows the loading.</summary>
public sealed class PrologueLoadingController : Singleton<PrologueLoadingController>
{
    Action? onComp;

    public bool IsFinishADV { get; set; }

    public void SetComp(Action comp)
    {
        onComp = comp;
        IsFinishADV = true;
    }

    /// <summary>Runs what follows the loading. False when nothing was set.</summary>
    public bool OnCompAction()
    {
        onComp?.Invoke();
        return onComp != null;
    }
}
