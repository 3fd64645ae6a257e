namespace QV.UI;

/// <summary>One cell of a <see cref="ListView{TRow}"/>. Cells are reused while the list scrolls: <see cref="Show"/> sets everything.</summary>
public abstract class Cell<TRow> : UIComponentBase, IInfinityScrollViewExecutor
{
    public TRow Row { get; private set; } = default!;
    public int Index { get; private set; }

    /// <summary>The button whose taps the list reports as <see cref="ListView{TRow}.Tapped"/>.</summary>
    public virtual QVButton? MainButton => null;

    protected abstract void Show(TRow row);

    public void SetViewCellData(int idx, IInfinityScrollViewCellData data)
    {
        Index = idx;
        Row = ((ListView<TRow>.Entry)data).Row;
        Show(Row);
    }
}
