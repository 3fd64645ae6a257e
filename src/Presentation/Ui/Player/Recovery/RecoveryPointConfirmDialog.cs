namespace QV.UI;

/// <summary>Asks how many recovery items to use.</summary>
public sealed class RecoveryPointConfirmDialog() : FrameDialog(nameof(RecoveryPointConfirmDialog), DialogSize.Large, width: 840)
{
    readonly PointChargeConfirmView plan = new();

    protected override IReadOnlyList<INode> Content() => [plan.At(Center)];

    /// <summary>0 when the player cancels.</summary>
    /// <param name="owned">The number that the player has.</param>
    public Task<int> Choose(ItemMaster item, int owned, int point, int pointMax, string titleKey, CancellationToken token)
    {
        plan.Setup(item, owned, point, pointMax);
        string[] labels = [Text("DIALOG_YES"), Text("DIALOG_CANCEL")];
        return AskFor(0, () => Show(plan.TypeText + Text(titleKey), "", labels, () => Answer(plan.Usage), Hide), token);
    }
}
