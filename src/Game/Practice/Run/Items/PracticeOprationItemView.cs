/*
 * Lays out the item cells in two columns and holds the two short messages that follow a drop.
 * SetViewContents fits the tray to the items of a menu, from which the cells take their contents
 * by index. The tray and the refusal notice each have a canvas group of their own, so locking the
 * tray leaves the notice alone. The presenter calls IsOverTray to tell a drop on the tray from one
 * on a character.
 */
using QV.Practice.Api;

namespace QV.Practice;

/// <summary>The tray of support items, the thanks over a character, and the notice of a refusal.</summary>
public sealed class PracticeOprationItemView : SceneView
{
    const int Columns = 2;
    static readonly Vector2 CellStep = new(111, 135);

    readonly PracticeOprationUseItemDescriptionView useItemDescriptionView = new();
    readonly CanvasGroup canvasGroup = new();
    readonly CanvasGroup restrictView = new() { Alpha = 0, TakesHits = false };
    SceneObject tray = null!;
    Tween? refusal;

    /// <summary>
    /// Slots are numbered from 1, while the list is indexed from 0. The number of cells is fixed,
    /// and spare ones are hidden or left empty.
    /// </summary>
    public IReadOnlyList<PracticeOprationItemCellView> Cells { get; } =
    [.. Enumerable.Range(1, PracticeApiDataManager.SUPPORT_ITEM_MAX).Select(static slot => new PracticeOprationItemCellView(slot))];

    protected override SceneObject Build()
    {
        // The index runs row by row: cell 3 is in column 1 of row 1, at x = 18 + 111 = 129 and y =
        // 33 + 135 = 168.
        tray = Panel(
            "Items",
            [
                Band("Title", Text("PRACTICE_RUN_ITEMS")).At(TopLeft, -9, -24, h: 45),
                .. Cells.Select(
                    static (cell, i) => cell.At(TopLeft, 18 + i % Columns * CellStep.X, 33 + i / Columns * CellStep.Y, 102, 126)
                ),
            ]
        );
        var notice = Group(
            "Refusal",
            Image("Plate", Parts.Glass).At(Fill),
            Line("Words", Text("PRACTICE_RUN_ITEM_REFUSED"), Face.Lead, Tone.Paper, TextAlign.Center).At(Fill, 36)
        );
        return Group(
            "ItemList",
            useItemDescriptionView.At(Center, 0, 0, 228, 72),
            notice.At(Top, 0, 210, 840, 78).With(restrictView),
            tray.At(TopLeft, 36, 222, 27 + Columns * CellStep.X, 1).With(canvasGroup)
        );
    }

    public void SetViewContents(IReadOnlyList<ItemMaster> items, Func<int, int> countOf)
    {
        // Rounds up, so 3 items take (3 + 1) / 2 = 2 rows and the tray becomes 42 + 2 * 135 = 312
        // high. No items give 0 rows, which hides the tray.
        int rows = (items.Count + Columns - 1) / Columns;
        tray.IsActive = rows > 0;
        tray.Rect.Height = 42 + rows * CellStep.Y;
        foreach (var (i, cell) in Cells.Index())
        {
            // Whole rows are switched, so with 3 items the fourth cell stays active and receives a
            // null item with count 0.
            cell.Object.IsActive = i / Columns < rows;
            cell.SetViewContents(items.ElementAtOrDefault(i), i < items.Count ? countOf(items[i].Id) : 0);
        }
    }

    public bool IsOverTray(Vector2 screenPoint) => tray.Rect.Contains(Screen.ToLocal(screenPoint, tray));

    public void UpdateOperationItem(bool isEnabled) => canvasGroup.TakesHits = isEnabled;

    public void StartUseItemEffect(Vector2 position) => useItemDescriptionView.Show(position);

    public void ShowRestrictUseItem()
    {
        // Stops a notice still in progress and returns alpha to 0, so a second refusal fades in
        // from the start.
        HideRestrictUseItem();
        refusal = Tween
            .Sequence()
            .Append(restrictView.FadeTo(1, 0.3f, Ease.Linear))
            .Gap(1)
            .Append(restrictView.FadeTo(0, 2, Ease.Linear))
            .Start();
    }

    public void HideRestrictUseItem()
    {
        // Alpha must be reset by hand, since a killed sequence would leave the notice half faded.
        refusal?.Kill();
        restrictView.Alpha = 0;
    }
}
