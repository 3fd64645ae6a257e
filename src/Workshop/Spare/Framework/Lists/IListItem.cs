namespace Tollbeck;

/// <summary>
/// An item of a <see cref="ListItemAdapter"/>. Between being hidden and shown again it may have moved to another place
/// of the list.
/// </summary>
public interface IListItem
{
    /// <summary>The item comes into view, or its data changed.</summary>
    void OnItemShow(int index, object? data, ListItemAdapter adapter);
    void OnItemHide(int index, object? data, ListItemAdapter adapter);

    /// <summary>The list lets go of the item for good.</summary>
    void OnItemRelease(int index, object? data, ListItemAdapter adapter);
}

/// <summary>An item of a list whose data are all of one type.</summary>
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
