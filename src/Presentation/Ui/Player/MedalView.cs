namespace QV.UI;

/// <summary>The player's medals of both kinds together. It follows the player's record by itself.</summary>
public sealed class MedalView(string name = "Medals") : SceneView, IFrame
{
    readonly Counter counter = Counter(name, "medal");

    public long Value => counter.Value;

    protected override SceneObject Build() => counter.Open();

    /// <summary>Shown until there is a record to follow.</summary>
    public void SetValue(long value)
    {
        if (counter.Value != value)
            counter.Value = value;
    }

    public void Frame()
    {
        if (ProxyBase.User is { } user)
            SetValue((long)user.MedalPaid + user.MedalFree - PresentBoxProxy.Instance.UntakenMedals);
    }
}
