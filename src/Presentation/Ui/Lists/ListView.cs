using R3;

namespace QV.UI;

/// <summary>A scrolling list or grid of rows of any type. <c>Kit.List</c> makes it.</summary>
public sealed class ListView<TRow> : InfinityScrollView
{
    public sealed class Entry(TRow row) : IInfinityScrollViewCellData
    {
        public TRow Row => row;
    }

    /// <summary>Every cell that was made; late subscribers get the earlier ones too.</summary>
    public ReplaySubject<Cell<TRow>> Cells { get; init; } = null!;

    public IReadOnlyList<TRow> Rows { get; private set; } = [];

    /// <summary>What the list says while it has no rows.</summary>
    public string WhenEmpty
    {
        get => EmptyText!.Text;
        set => EmptyText!.Text = value;
    }

    /// <summary>The rows whose main button is tapped, and those whose main button is held.</summary>
    public Observable<TRow> Tapped => Each<Cell<TRow>>(static cell => cell.MainButton?.Taps);
    public Observable<TRow> Held => Each<Cell<TRow>>(static cell => cell.MainButton?.OnLongPressAsObservable());

    /// <summary>The rows for any other signal of their cells: <c>list.Each&lt;ShopCell&gt;(cell => cell.Details.Taps)</c>.</summary>
    public Observable<TRow> Each<TCell>(Func<TCell, Observable<Unit>?> signal)
        where TCell : Cell<TRow> => Cells.SelectMany(cell => (signal((TCell)cell) ?? Observable.Empty<Unit>()).Select(_ => cell.Row));

    /// <param name="keepsPlace">The list stays scrolled where it is.</param>
    public void Show(IEnumerable<TRow> rows, bool keepsPlace = false)
    {
        Rows = [.. rows];
        SetData([.. Rows.Select(static row => new Entry(row))], isResetScrollBar: !keepsPlace);
    }
}

public static partial class Kit
{
    /// <summary>A list of typed rows; with several columns, a grid. It needs 42 units beside its cells for the bar.</summary>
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
