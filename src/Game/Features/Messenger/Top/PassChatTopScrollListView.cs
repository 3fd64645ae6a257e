/*
 * Shows a tab's conversations as a scrolling stack of reusable cells and reports taps through
 * Opened and Released. SetCellList fills the cells, then the current orientation is applied to
 * them and they are stacked. LateFrame repeats the stacking, so the rows below follow while a
 * cell's height is animated.
 */
using R3;

namespace QV.PassChat;

/// <summary>The conversations of a tab. Cells differ in height, so the list stacks them itself.</summary>
public sealed class PassChatTopScrollListView : SceneView, IScreenDirectionChange, ILateFrame
{
    const float Spacing = 12;
    const float BarRoom = 54;
    const float PortraitScale = 1.36f;

    readonly ScrollView scrollRect = Scroll("Conversations", Group("Content"));
    readonly List<PassTopCell> cellList = [];
    readonly Subject<PassTopCellData> opened = new();
    readonly Subject<PassTopCellData> released = new();
    bool isPortrait;

    public Observable<PassTopCellData> Opened => opened;
    public Observable<PassTopCellData> Released => released;

    protected override SceneObject Build() => Group("TopList", scrollRect.At(Top, 0, 0, 100, 100));

    public void SetCellList(IReadOnlyList<PassTopCellData> rows)
    {
        // Cells are only added, and surplus ones are hidden below. The tap handlers read cell.Row
        // at the time of the tap, so a reused cell reports its present row.
        while (cellList.Count < rows.Count)
        {
            var cell = new PassTopCell();
            scrollRect.Content.Object.AddChild(cell.Open());
            OnTap(cell.CellButton, () => opened.OnNext(cell.Row));
            OnTap(cell.StoryReleaseButton, () => released.OnNext(cell.Row));
            cellList.Add(cell);
        }
        for (int i = 0; i < cellList.Count; i++)
        {
            cellList[i].Object.IsActive = i < rows.Count;
            if (i < rows.Count)
                cellList[i].SetViewCellData(rows[i]);
        }
        // Needed after every fill, because SetViewCellData collapses the cell without resizing it.
        LayOutCells();
    }

    public void ScrollToTop() => scrollRect.NormalizedPosition = new(0, 1);

    public void SetLandscape() => Turn(toPortrait: false);

    public void SetPortrait() => Turn(toPortrait: true);

    void Turn(bool toPortrait)
    {
        isPortrait = toPortrait;
        LayOutCells();
        ScrollToTop();
    }

    void LayOutCells()
    {
        foreach (var cell in cellList)
            if (isPortrait)
                cell.SetPortrait();
            else
                cell.SetLandscape();
        LateFrame();
    }

    public void LateFrame()
    {
        var (width, scale) = isPortrait
            ? (PassTopCell.ORIGINAL_SIZE_X_PORTRAIT, PortraitScale)
            : (PassTopCell.ORIGINAL_SIZE_X_LANDSCAPE, 1);
        scrollRect.Rect.LocalScale = new(scale, scale, 1);
        // The height is divided by the scale so that the enlarged view still fills this rectangle:
        // a height of 1360 upright gives 1000, drawn at 1.36.
        scrollRect.Rect.Size = new(width + BarRoom, Rect.Height / scale);
        float top = Spacing;
        foreach (var cell in cellList)
            if (cell.Object.IsActive)
            {
                // Anchored Y grows upwards, hence the minus. Two collapsed cells of 197.85 lie at
                // -12 and -221.85, and the content becomes 431.7 high.
                cell.Rect.AnchoredPosition = new(6, -top);
                top += cell.Rect.Height + Spacing;
            }
        scrollRect.Content.Height = top;
    }
}
