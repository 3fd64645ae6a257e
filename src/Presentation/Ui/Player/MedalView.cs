namespace QV.UI;

/// <summary>The sum of the player's medals of both kinds. It updates itself from the player's record.</summary>
public sealed class MedalView(string name = "Medals") : SceneView, IFrame
{
    readonly Counter counter = Counter(name, "medal");

    public long Value => counter.Value;

    protected override SceneObject Build() => counter.Open();

    /// <summary>Sets the value until the player's record is loaded.</summary>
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
