/*
 * A confirmation dialog around a charge plan view, in which the player sets the amount. Choose
 * prepares the plan before the dialog opens and returns the plan's usage, or 0.
 */
namespace QV.Options.ItemList;

/// <summary>Asks how many recovery items to use.</summary>
public sealed class RecoveryPointConfirmDialog() : FrameDialog(nameof(RecoveryPointConfirmDialog), DialogSize.Large)
{
    const float Width = 840;
    readonly PointChargeConfirmView plan = new();

    protected override IReadOnlyList<INode> Content() => [plan.At(Center)];

    /// <summary>0 when the player cancels.</summary>
    public Task<int> Choose(UserItemInfo entry, int point, int pointMax, CancellationToken token)
    {
        plan.Setup(entry.MstItem, entry.HoldItemNum, point, pointMax);
        string[] labels = [Text("DIALOG_YES"), Text("DIALOG_CANCEL")];
        // The usage is read when the player confirms, not when the dialog opens, so later changes
        // in the plan count.
        return AskFor(0, () => Show(plan.TypeText + Text("ITEM_LIST_RECOVERY_CONFIRM"), "", labels, () => Answer(plan.Usage), Hide), token);
    }

    protected override void SetupButtons(Action?[] actions)
    {
        // The width is set before the base class arranges the buttons.
        Rect.Width = Width;
        base.SetupButtons(actions);
    }
}
