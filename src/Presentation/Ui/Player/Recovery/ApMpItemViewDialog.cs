namespace QV.UI;

/// <summary>
/// What gives a stamina back: a list of items and medals, and what the chosen one would do. A switch makes a tap on a row
/// use one at once. The buttons are: recover, close, and the way to the shop.
/// </summary>
public sealed class ApMpItemViewDialog() : FrameDialog("ApMpItemViewDialog", DialogSize.Large, buttons: 3)
{
    readonly PointChargeView list = new();
    readonly PointChargeConfirmView confirm = new();
    (bool IsMp, int Point, int Max, int MedalCost) stamina;

    /// <summary>A tap uses one at once, without a look at what it does.</summary>
    public Toggle Immediately => list.Immediately;
    public RecoveryEntry? Chosen { get; private set; }
    public int Usage => confirm.Usage;

    /// <summary>Told when a row was tapped while the switch is on.</summary>
    public event Action? UsedAtOnce;

    protected override IReadOnlyList<INode> Content() => [list.At(Left, w: 876), confirm.At(TopRight, 0, 12)];

    public void Offer(bool isMp, IReadOnlyList<RecoveryEntry> entries, int point, int max, int medalCost)
    {
        stamina = (isMp, point, max, medalCost);
        list.Show(entries, Tap);
        Choose(entries.FirstOrDefault(static entry => entry.IsUsable) ?? (entries is [var first, ..] ? first : null));
    }

    void Tap(RecoveryEntry entry)
    {
        Choose(entry);
        if (list.IsImmediately)
            UsedAtOnce?.Invoke();
    }

    void Choose(RecoveryEntry? entry)
    {
        Chosen = entry is { IsUsable: true } ? entry : null;
        Buttons[0].IsInteractable = Chosen != null;
        confirm.Object.IsActive = entry != null;
        list.SetChosen(Chosen);
        if (entry is { IsMedal: true })
            confirm.SetupMedals(entry.Item, entry.Owned, stamina.MedalCost, stamina.IsMp, stamina.Point, stamina.Max);
        else if (entry != null)
            confirm.Setup(entry.Item, entry.Owned, stamina.Point, stamina.Max);
    }

    // The last button may be the way to the shop.
    public override void OnClickAndroidBackKey() => Buttons[1].Click();
}
