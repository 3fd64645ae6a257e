/*
 * Tries dialogs that are looked up by name in the dialog manager. One button fills the common
 * dialog with texts, and the other lets PointChargeTest put a scrolling list into the "TestDialog"
 * that this page creates. The name given to that dialog and the name used in the lookup have to
 * match, or the tap does nothing.
 */
using QV.Tools;

namespace QV.SandBox;

/// <summary>The common dialog, opened by its name, and the recovery list in a dialog.</summary>
public sealed class DialogTest : SceneView
{
    readonly QVButton show = Button("ShowDialog", "共通ダイアログ");
    readonly QVButton charge = Button("ShowPointCharge", "AP・MP回復");
    readonly PointChargeTest pointCharge = new();

    protected override SceneObject Build()
    {
        OnTap(show, ShowDialog);
        OnTap(charge, pointCharge.ShowDialog);
        return ToolKit
            .ToolPage(
                "DialogTest",
                "名前で呼び出すダイアログと、中身を入れたダイアログ",
                Across(36, show.WithSize(420, 108), charge.WithSize(420, 108)).At(Center, 0, 0, 1200, 120),
                new FrameDialog("TestDialog", DialogSize.Large)
            )
            .With(pointCharge);
    }

    static void ShowDialog()
    {
        // A missing dialog ends the tap quietly, without an error.
        if (DialogManager.Instance.GetDialog("CommonDialogIncluded") is not { } dialog)
            return;
        dialog.DescriptionText?.Align = TextAlign.Center;
        dialog.Show("テスト！", "テスト!\r\nテスト!!!", ["YES", "NO"], dialog.Hide, dialog.Hide);
    }
}

/// <summary>Shows every item of the item table as a row of the recovery list.</summary>
public sealed class PointChargeTest : Component
{
    /// <summary>
    /// Builds the list anew at each opening and hangs it into the dialog's content area. The
    /// pattern demands both a dialog of that name and a content area, and otherwise nothing is
    /// built.
    /// </summary>
    public void ShowDialog()
    {
        if (DialogManager.Instance.GetDialog("TestDialog") is not { ContentBase: { } contents } dialog)
            return;
        var rows = Placement
            .Group("Rows")
            .With(
                new RowLayout
                {
                    IsVertical = true,
                    Spacing = 15,
                    Align = new(0, 0),
                    Padding = new(6, 12, 6, 6),
                }
            );
        var list = Scroll("List", rows).At(Edge.Center, w: 876);
        var helper = new ScrollViewHelper { Scroll = list };
        SetItems(helper);
        contents.AddChild(list.Object.With(helper));
        // Both buttons end here. The list is destroyed with the closing, because the dialog stays
        // for the next opening, which adds a list of its own.
        void Close() => dialog.HideAndDestroyContent(list.Object).Forget();
        dialog.Show("AP・MP回復", "", [Text("DIALOG_YES"), Text("DIALOG_NO")], Close, Close);
    }

    /// <summary>
    /// Gives the helper one template per item, each with a function that makes the row's view when
    /// it is called. All items are passed as usable with an amount of 1, and a tap shows the item's
    /// name without using anything up.
    /// </summary>
    static void SetItems(ScrollViewHelper view) =>
        view.AddItems(
            DatabaseManager.Instance.ItemMasterTable.Rows.Select(static item => new Template(
                $"Item{item.Id}",
                () =>
                    new PointChargeItemView(
                        new(item, 1, IsMedal: false, IsUsable: true, ""),
                        static row =>
                        {
                            Toasts.Show(row.Item.Name);
                            return Task.CompletedTask;
                        }
                    ).Open()
            ))
        );
}

/// <summary>The dialog that a row of the scroll test opens.</summary>
public sealed class YesDialog() : FrameDialog(nameof(YesDialog), DialogSize.Small, buttons: 1);
