namespace QV.UI;

/// <summary>Base of a list's rows.</summary>
public abstract class IInfinityScrollViewCellData;

/// <summary>Shows a row in a cell. It is called again whenever the row may have changed.</summary>
public interface IInfinityScrollViewExecutor
{
    void SetViewCellData(int idx, IInfinityScrollViewCellData data);
}

public interface IInfinityScrollViewer
{
    void SetData<T>(IReadOnlyList<T> cells, bool isResetScrollBar)
        where T : IInfinityScrollViewCellData;

    void Refresh(bool isResetScrollBar);
}

public enum EScrollViewType
{
    Normal = 0,

    /// <summary>The list has no end: after the last row comes the first.</summary>
    InfinityLoop = 1,
    Refresh = 2,
}

/// <summary>
/// Shows a list of any length with a few cells: cells that leave the view at one end are moved to the other and show the next rows. Each
/// line across the scroll direction has the same number of cells.
/// </summary>
public class InfinityScrollView : ScrollView, IInfinityScrollViewer
{
    readonly List<IInfinityScrollViewCellData> rows = [];
    readonly List<SceneObject> cells = [];

    /// <summary>The scroll offset at which cells were moved last.</summary>
    float mark;

    /// <summary>The length of the visible part for which the list was last locked or unlocked.</summary>
    float visible;
    int firstRow;
    int count = 1;

    /// <summary>Makes one cell. The cell or one of its children has the <see cref="IInfinityScrollViewExecutor"/>.</summary>
    public required Template CellModel { get; set; }
    public required Vector2 ItemSize { get; init; }
    public Vector2 Spacing { get; init; }
    public Padding Padding { get; init; }

    /// <summary>Cells per line; 0 uses as many as fit.</summary>
    public int ConstraintCount { get; init; } = 1;

    /// <summary>Sets the size of the content to that of all rows.</summary>
    public bool FitsContent { get; init; } = true;
    public EScrollViewType Type { get; private set; }

    /// <summary>The normalized scroll position after a reset; by default the start of the list.</summary>
    public Vector2 ResetPoint { get; set; } = new(0, 1);

    /// <summary>Shown while there are no rows.</summary>
    public Label? EmptyText { get; init; }

    public IReadOnlyList<IInfinityScrollViewCellData> DataList => rows;
    public int TotalCellCount => rows.Count;

    /// <summary>The scroll offset: 0 at the start of the list, negative further on.</summary>
    public float ContentAnchoredPosition
    {
        get => IsVertical ? -Content.AnchoredPosition.Y : Content.AnchoredPosition.X;
        set =>
            Content.AnchoredPosition = IsVertical
                ? Content.AnchoredPosition with
                {
                    Y = -value,
                }
                : Content.AnchoredPosition with
                {
                    X = value,
                };
    }

    RectTransform Viewport => Content.Object.Parent?.Transform as RectTransform ?? Rect;

    float Along(Vector2 v) => IsVertical ? v.Y : v.X;

    /// <summary>The distance between two lines.</summary>
    float Step => Along(ItemSize) + Along(Spacing);

    public void SetScrollViewType(EScrollViewType type)
    {
        Type = type;
        IsEndless = type == EScrollViewType.InfinityLoop;
    }

    // ---- rows

    public void SetData<T>(IReadOnlyList<T> cells, bool isResetScrollBar)
        where T : IInfinityScrollViewCellData
    {
        rows.Clear();
        rows.AddRange(cells);
        Refresh(isResetScrollBar);
        if (EmptyText is { } text)
            text.Object.IsActive = rows.Count == 0;
    }

    /// <summary>Updates the cells after the rows were changed in place.</summary>
    public void Refresh(bool isResetScrollBar)
    {
        FitCount();
        FitContent();
        if (isResetScrollBar)
            NormalizedPosition = ResetPoint;
        LockIfAllFits();
        PlaceAll();
    }

    void LockIfAllFits()
    {
        visible = Along(Viewport.Size);
        IsLocked = IsFixed || (!IsEndless && Along(Content.Size) <= visible);
        if (!IsLocked)
            return;
        Stop();
        ContentAnchoredPosition = 0;
    }

    /// <summary>Scrolls to the line with this index.</summary>
    public void SetAnchoredPosition(int index)
    {
        Stop();
        ContentAnchoredPosition = -Step * index;
    }

    // ---- cells

    protected override void OnStarted()
    {
        FitCount();
        AddCells();
        Refresh(isResetScrollBar: true);
    }

    protected override void OnDestroyed()
    {
        cells.Clear();
        base.OnDestroyed();
    }

    void FitCount()
    {
        if (ConstraintCount > 0)
        {
            count = ConstraintCount;
            return;
        }
        // Count with the size of the viewport, since the content gets its width from there.
        float room = IsVertical
            ? Viewport.Width - Padding.Left - Padding.Right + Spacing.X
            : Viewport.Height - Padding.Top - Padding.Bottom + Spacing.Y;
        count = Math.Max((int)((room + 0.01f) / (IsVertical ? ItemSize.X + Spacing.X : ItemSize.Y + Spacing.Y)), 1);
    }

    void FitContent()
    {
        if (!FitsContent)
            return;
        int lines = (rows.Count + count - 1) / count;
        int columns = IsVertical ? count : lines;
        int high = IsVertical ? lines : count;
        Content.Size = new(
            ItemSize.X * columns + Spacing.X * (columns - 1) + Padding.Left + Padding.Right,
            ItemSize.Y * high + Spacing.Y * (high - 1) + Padding.Top + Padding.Bottom
        );
    }

    /// <summary>Adds the cells that are missing, for example after the window has grown. Returns whether there were any.</summary>
    bool AddCells()
    {
        int needed = count * ((int)MathF.Ceiling(Along(Viewport.Size) / Along(ItemSize)) + 2);
        if (cells.Count >= needed)
            return false;
        while (cells.Count < needed)
        {
            var cell = CellModel.Make(Content.Object);
            cell.Name = $"{cells.Count}";
            cell.Rect.AnchorMin = new(0, 1);
            cell.Rect.AnchorMax = new(0, 1);
            cell.Rect.Pivot = new(0.5f);
            cell.Rect.Size = ItemSize;
            cells.Add(cell);
        }
        return true;
    }

    void PlaceAll()
    {
        float lead = IsVertical ? Padding.Top : Padding.Left;
        float at = ContentAnchoredPosition;
        int line = at == 0 ? 0 : (int)((Along(Spacing) + Math.Abs(at) - lead) / Step);
        mark = -Step * line;
        firstRow = line * count;
        for (int i = 0; i < cells.Count; i++)
            Assign(firstRow + i, cells[i]);
    }

    /// <summary>The centre of a row's cell, relative to the top left of the content.</summary>
    Vector2 ItemPosition(int row)
    {
        int line = (int)MathF.Floor(row / (float)count);
        int across = row - line * count;
        var cell = IsVertical ? new Vector2(across, line) : new(line, across);
        var at = ItemSize / 2 + (ItemSize + Spacing) * cell + new Vector2(Padding.Left, Padding.Top);
        return at with { Y = -at.Y };
    }

    void Assign(int row, SceneObject cell)
    {
        cell.Rect.AnchoredPosition = ItemPosition(row);
        bool isInside = row >= 0 && row < rows.Count;
        if (!isInside && Type == EScrollViewType.InfinityLoop)
        {
            if (rows.Count == 0)
                return;
            row = (row % rows.Count + rows.Count) % rows.Count;
            isInside = true;
        }
        cell.IsActive = isInside;
        if (isInside)
            cell.GetBelow<IInfinityScrollViewExecutor>(includeInactive: true)?.SetViewCellData(row, rows[row]);
    }

    public override void LateFrame()
    {
        base.LateFrame();
        if (rows.Count == 0)
            return;
        if (AddCells())
            Refresh(isResetScrollBar: false);
        else if (Along(Viewport.Size) != visible)
            LockIfAllFits();
        float length = Along(ItemSize);
        while (ContentAnchoredPosition - mark < -2 * length)
        {
            mark -= Step;
            for (int i = 0; i < count; i++)
            {
                Move(0, cells.Count - 1);
                Assign(firstRow++ + cells.Count, cells[^1]);
            }
        }
        while (ContentAnchoredPosition - mark > 0)
        {
            mark += Step;
            for (int i = 0; i < count; i++)
            {
                Move(cells.Count - 1, 0);
                Assign(--firstRow, cells[0]);
            }
        }
    }

    void Move(int from, int to)
    {
        var cell = cells[from];
        cells.RemoveAt(from);
        cells.Insert(to, cell);
    }
}
