namespace QV.UI;

/// <summary>The player's choice in the recovery dialog, in the order of its buttons.</summary>
public enum RecoveryChoice
{
    Use,
    Close,
    Shop,
}

/// <summary>
/// A list of items and medals that restore a stamina, with the effect of the chosen one. A switch makes a tap on a row use one at once.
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

    protected override IReadOnlyList<INode> Content() => [list.At(Left, w: 876), confirm.At(TopRight, 0, 12)];

    public void Offer(bool isMp, IReadOnlyList<RecoveryEntry> entries, int point, int max, int medalCost)
    {
        stamina = (isMp, point, max, medalCost);
        list.Show(entries, Tap);
        Select(entries.FirstOrDefault(static entry => entry.IsUsable) ?? (entries is [var first, ..] ? first : null));
    }

    /// <summary>Asks what to do with the chosen item. If the switch is on, a tap on a row also answers.</summary>
    public Task<RecoveryChoice> Choose(string title, bool leadsToShop, CancellationToken token)
    {
        string[] labels = leadsToShop
            ? ["回復する", Text("DIALOG_CLOSE"), Text("COMMON_DIALOG_GO_TO_SHOP")]
            : ["回復する", Text("DIALOG_CLOSE")];
        var answers = labels.Select((_, i) => (Action)(() => Answer((RecoveryChoice)i)));
        return AskFor(RecoveryChoice.Close, () => Show(title, "", labels, [.. answers]), token);
    }

    void Tap(RecoveryEntry entry)
    {
        Select(entry);
        if (list.IsImmediately)
            Answer(RecoveryChoice.Use);
    }

    void Select(RecoveryEntry? entry)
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
