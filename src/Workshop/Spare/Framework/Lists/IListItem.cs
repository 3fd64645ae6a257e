namespace Tollbeck;

/// <summary>An item of a <see cref="ListItemAdapter"/>. The object may be reused for another item of the list after it was hidden.</summary>
public interface IListItem
{
    /// <summary>Called when the item becomes visible or its data change.</summary>
    void OnItemShow(int index, object? data, ListItemAdapter adapter);
    void OnItemHide(int index, object? data, ListItemAdapter adapter);

    /// <summary>Called when the list no longer uses the item.</summary>
    void OnItemRelease(int index, object? data, ListItemAdapter adapter);
}

/// <summary>Base of items whose data all have the same type.</summary>
public abstract class ListItemGeneric<T> : Component, IListItem
{
    ListItemAdapter? adapter;

    public int Index { get; private set; } = -1;

    public T? ItemData
    {
        get => adapter == null ? default : adapter.GetItem<T>(Index);
        set => adapter?[Index] = value;
    }

    void IListItem.OnItemShow(int index, object? data, ListItemAdapter adapter) => OnItemShow(Take(index, adapter), (T?)data);

    void IListItem.OnItemHide(int index, object? data, ListItemAdapter adapter) => OnItemHide(Take(index, adapter), (T?)data);

    void IListItem.OnItemRelease(int index, object? data, ListItemAdapter adapter) => OnItemRelease(Take(index, adapter), (T?)data);

    int Take(int index, ListItemAdapter list)
    {
        Index = index;
        adapter = list;
        return index;
    }

    protected abstract void OnItemShow(int index, T? data);

    protected virtual void OnItemHide(int index, T? data) { }

    protected virtual void OnItemRelease(int index, T? data) { }
}
