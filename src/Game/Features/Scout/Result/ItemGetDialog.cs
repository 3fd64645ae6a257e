/*
 * Shows the items of a draw as a scrolling grid of icons in a dialog with one close button.
 * Content lays out the fixed parts once, and Tell refills them for each draw before it opens the
 * dialog and waits for the answer.
 */
using QV.Common.ItemIcon;

namespace QV.Scout;

/// <summary>All items of a draw, one icon for each time that it gave one.</summary>
public sealed class ItemGetDialog() : FrameDialog(nameof(ItemGetDialog), DialogSize.Medium, buttons: 1)
{
    const int Columns = 7;
    const float Gap = 15;
    static readonly Vector2 IconSize = new(120, 150);

    readonly Label about = Line("About", "", Face.Talk, align: TextAlign.Center);
    readonly ScrollView scroll = Scroll("Items", Grid(Columns, IconSize, Gap));

    protected override float? ContentHeight => scroll.Content.Height + 78;

    protected override IReadOnlyList<INode> Content()
    {
        scroll.At(Fill);
        // The scroll bar stands beside the content, so that the icons are in its middle.
        scroll.Rect.Insets = (0, 0, -42, 72);
        return [about.At(Top, 0, 0, 990, 54), scroll];
    }

    public Task Tell(IReadOnlyList<(ItemMaster Item, int Count)> items, bool isRedraw, CancellationToken token)
    {
        string key = isRedraw ? "SCOUT_REDRAW_ITEM_GET_DIALOG" : "SCOUT_ITEM_GET_DIALOG";
        about.Text = Text($"{key}_DESCRIPTION");
        var grid = scroll.Content.Object;
        // Icons from an earlier call go first, since the same dialog serves one draw after
        // another.
        grid.DestroyChildObject();
        // Fewer than seven items narrow the grid: 3 items give 3 columns.
        grid.Get<GridLayout>()!.Columns = Math.Min(items.Count, Columns);
        foreach (var (item, count) in items)
        {
            var icon = new ItemIconView();
            grid.AddChild(icon.Open());
            icon.InitializeView(item, count);
            OnTap(icon.IconButtonOnClickAsObservable(), _ => ScoutUtility.ShowItemDetail(item));
        }
        // The division rounds up: 8 items make (8 + 6) / 7 = 2 rows, 330 high. ContentHeight adds
        // 78 to this, so the size must be set before Ask opens the dialog.
        scroll.Content.Size = new(972, (items.Count + Columns - 1) / Columns * (IconSize.Y + Gap));
        scroll.Offset = Vector2.Zero;
        return Ask(Text($"{key}_TITLE"), "", [Text("DIALOG_CLOSE")], token);
    }
}
