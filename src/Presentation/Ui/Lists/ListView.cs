using R3;

namespace QV.UI;

/// <summary>A scrolling list or grid of rows of any type. <c>Kit.List</c> makes it.</summary>
public sealed class ListView<TRow> : InfinityScrollView
{
    public sealed class Entry(TRow row) : IInfinityScrollViewCellData
    {
        public TRow Row => row;
    }

    /// <summary>All cells; late subscribers also get the earlier ones.</summary>
    public ReplaySubject<Cell<TRow>> Cells { get; init; } = null!;

    public IReadOnlyList<TRow> Rows { get; private set; } = [];

    /// <summary>The text that is shown when there are no rows.</summary>
    public string WhenEmpty
    {
        get => EmptyText!.Text;
        set => EmptyText!.Text = value;
    }

    /// <summary>Fires the row whose main button is tapped; <see cref="Held"/> the one whose main button is pressed for a while.</summary>
    public Observable<TRow> Tapped => Each<Cell<TRow>>(static cell => cell.MainButton?.Taps);
    public Observable<TRow> Held => Each<Cell<TRow>>(static cell => cell.MainButton?.OnLongPressAsObservable());

    /// <summary>Fires the rows for any other event of their cells: <c>list.Each&lt;ShopCell&gt;(cell => cell.Details.Taps)</c>.</summary>
    public Observable<TRow> Each<TCell>(Func<TCell, Observable<Unit>?> signal)
        where TCell : Cell<TRow> => Cells.SelectMany(cell => (signal((TCell)cell) ?? Observable.Empty<Unit>()).Select(_ => cell.Row));

    /// <param name="keepsPlace">Keeps the scroll position.</param>
    public void Show(IEnumerable<TRow> rows, bool keepsPlace = false)
    {
        Rows = [.. rows];
        SetData([.. Rows.Select(static row => new Entry(row))], isResetScrollBar: !keepsPlace);
    }
}

public static partial class Kit
{
    /// <summary>A list of typed rows, or a grid if it has several columns. It needs 42 units beside its cells for the scroll bar.</summary>
    /// <param name="columns">Cells in a line; 0 takes as many as fit.</param>
    public static ListView<TRow> List<TRow>(
        string name,
        Func<Cell<TRow>> cell,
        Vector2 cellSize,
        int columns = 1,
        float spacing = 12,
        string whenEmpty = "",
        bool isHorizontal = false
    )
    {
        var cells = new ReplaySubject<Cell<TRow>>();
        SceneObject MakeCell()
        {
            var made = cell();
            made.Open();
            cells.OnNext(made);
            return made.Object;
        }
        var empty = Label("Empty", whenEmpty, Face.Talk, Tone.Muted, TextAlign.Center);
        empty.Object.IsActive = false;
        var list = new ListView<TRow>
        {
            Content = Placement.Group("Content").Rect,
            CellModel = new("Cell", MakeCell),
            Cells = cells,
            ItemSize = cellSize,
            ConstraintCount = columns,
            Spacing = new(spacing),
            // The padding keeps the shadows of the cells inside the mask.
            Padding = new(6, 12, 6, 6),
            EmptyText = empty,
            IsHorizontal = isHorizontal,
            IsVertical = !isHorizontal,
        };
        Scroll(name, list).Object.AddChild(empty.At(Edge.Fill));
        return list;
    }
}
