namespace QV.Loading;

/// <summary>How the story tells that the prologue has been read, and what is to happen when everything is there too.</summary>
public sealed class PrologueLoadingController : Singleton<PrologueLoadingController>
{
    Action? onComp;

    public bool IsFinishADV { get; set; }

    public void SetComp(Action comp)
    {
        onComp = comp;
        IsFinishADV = true;
    }

    /// <summary>False when nobody has said what comes next.</summary>
    public bool OnCompAction()
    {
        onComp?.Invoke();
        return onComp != null;
    }
}
