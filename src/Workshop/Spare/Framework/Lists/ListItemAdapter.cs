using System.Collections;

namespace Tollbeck;

/// <summary>
/// Adds pages to a scroll view. Items are arranged in lines across the scroll direction. Only the visible lines and their neighbours have
/// objects, which are reused for the next lines. The list can be endless, and stops at a line or page. Without a template, the children of
/// the content are the items.
/// </summary>
public sealed partial class ListItemAdapter : Component, ILateFrame, IWheel, IEnumerable<object?>
{
    public enum Direction
    {
        Horizontal,
        Vertical,
    }

    public enum FitType
    {
        None,
        LineFit,
        PageFit,
    }

    /// <summary>An item of the list.</summary>
    sealed class ItemData
    {
        public int Index;
        public object? Data;
        public IListItem? Item;

        /// <summary>The object that was made from the template.</summary>
        public SceneObject? Copy;
        public required SceneObject Container;
        public Vector2 ContainerPosition;

        /// <summary>True if its object is hidden and can be reused.</summary>
        public bool IsUnused;
        public bool IsShown => Item != null && !IsUnused;
    }

    readonly List<ItemData> items = [];

    /// <summary>The items with a hidden object, the longest hidden first.</summary>
    readonly Queue<ItemData> pool = [];

    /// <summary>The index of the item in each cell, by line and column; -1 for an empty cell.</summary>
    int[,] matrix = new int[0, 0];
    (int First, int Last) window = (0, -1);
    ScrollView? scroll;

    /// <summary>Makes the object of an item. It or one of its children has to be an <see cref="IListItem"/>.</summary>
    public Template? Template { get; init; }

    [DisplayName("ループ")]
    public bool ListLoop { get; init; }

    [DisplayName("スクロール方向")]
    public Direction ScrollDir { get; init; } = Direction.Vertical;

    [DisplayName("止まる位置")]
    public FitType Fit { get; init; }

    /// <summary>The fraction of a line or page that a drag must exceed to reach the next one.</summary>
    [DisplayName("次へ進む割合"), ShowNotIfProperty(nameof(Fit), FitType.None)]
    public float ScrollFitFactor { get; init; } = 0.3f;

    /// <summary>The speed below which the list moves to a line and stops; 0 disables this.</summary>
    [DisplayName("止まる速さ"), ShowNotIfProperty(nameof(Fit), FitType.None)]
    public float ScrollStopMomentum { get; init; } = 0.01f;

    [DisplayName("項目の大きさ")]
    public Vector2 ItemSize { get; init; } = new(100);

    [DisplayName("項目の間")]
    public Vector2 ItemPadding { get; init; }

    /// <summary>The direction in which items fill a page.</summary>
    [DisplayName("並べる方向")]
    public Direction ItemDir { get; init; } = Direction.Horizontal;

    [DisplayName("ページの行数")]
    public int ItemRowCount { get; init; } = 1;

    [DisplayName("ページの列数")]
    public int ItemColumnCount { get; init; } = 1;

    /// <summary>The gap after the last line of a page, instead of the usual one.</summary>
    [DisplayName("ページの間")]
    public float PagePadding { get; init; }
    public Padding Margin { get; init; }

    public event Action? Created;
    public event Action? IndexChanged;
    public event Action? PageChanged;

    public int Index { get; private set; }
    public int LineIndex { get; private set; }
    public int PageIndex { get; private set; }
    public int ItemCount => items.Count;
    public int LineCount { get; private set; }
    public int PageCount { get; private set; }
    public int ItemPerPage => ItemRowCount * ItemColumnCount;
    public int LinePerPage => IsVertical ? ItemRowCount : ItemColumnCount;
    public int ItemPerLine => IsVertical ? ItemColumnCount : ItemRowCount;
    public bool CanMove => ItemPerPage < ItemCount;
    public bool IsProgrammable { get; private set; }
    bool IsVertical => ScrollDir == Direction.Vertical;

    /// <summary>The number of lines, including the empty ones at the end of the last page.</summary>
    int MatrixLines => matrix.GetLength(0);

    // ---- data

    public object? this[int index]
    {
        get => items[index].Data;
        set
        {
            items[index].Data = value;
            if (items[index].IsShown)
                TellShow(items[index]);
        }
    }

    public T? First<T>() => GetItem<T>(Index);

    public T? GetItem<T>(int index) => (T?)items[index].Data;

    public IListItem? GetBehaviour(int index) => items[index].Item;

    public SceneObject? GetObject(int index) => IsProgrammable ? items[index].Copy : items[index].Container;

    public IEnumerable<IListItem> Behaviours => items.Select(static item => item.Item).OfType<IListItem>();
    public IEnumerable<SceneObject> Objects => Enumerable.Range(0, items.Count).Select(GetObject).OfType<SceneObject>();

    public IEnumerator<object?> GetEnumerator() => items.Select(static item => item.Data).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Shows the elements, one item for each.</summary>
    public void Create<T>(IReadOnlyList<T> elements)
    {
        if (Template == null)
            return;
        Initialize();
        if (!IsProgrammable)
        {
            Clear();
            Content.DestroyChildObject();
        }
        IsProgrammable = true;
        foreach (var surplus in items.Skip(elements.Count))
            Remove(surplus);
        items.RemoveRange(Math.Min(elements.Count, items.Count), Math.Max(items.Count - elements.Count, 0));
        while (items.Count < elements.Count)
            items.Add(new() { Container = ObjectManager.Create("", scroll!.Content.Object) });
        Number(i => elements[i]);
        SetupMatrix();
        SetScrollBounds();
        Reposition();
        Scroll(0);
        Step();
        Created?.Invoke();
    }

    public void Sort<T>(Comparison<T?> comparison)
    {
        if (!IsProgrammable || items.Count == 0)
            return;
        items.Sort((a, b) => comparison((T?)a.Data, (T?)b.Data));
        Number(i => items[i].Data);
        SetupMatrix();
        Reposition();
        Step();
    }

    /// <summary>Hides all objects until their lines are shown again.</summary>
    void Number(Func<int, object?> dataOf)
    {
        pool.Clear();
        for (int i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (item.IsShown)
                item.Item!.OnItemHide(item.Index, item.Data, this);
            item.Index = i;
            item.Data = dataOf(i);
            item.Container.Name = $"{i}";
            if (IsProgrammable && item.Item != null)
                Rest(item);
        }
    }

    /// <summary>Updates all visible items.</summary>
    public void Refresh()
    {
        foreach (var item in items)
            if (item.IsShown)
                TellShow(item);
    }

    public void Clear()
    {
        foreach (var item in items)
            Remove(item);
        items.Clear();
        pool.Clear();
        SetupMatrix();
        Index = 0;
        LineIndex = 0;
        PageIndex = 0;
        Scroll(0);
    }

    void Remove(ItemData item)
    {
        if (item.IsShown)
            item.Item!.OnItemRelease(item.Index, item.Data, this);
        ObjectManager.Destroy(item.Copy);
        ObjectManager.Destroy(item.Container);
    }

    void TellShow(ItemData item) => item.Item!.OnItemShow(item.Index, item.Data, this);

    // ---- life

    void Initialize()
    {
        if (scroll != null)
            return;
        scroll = Object.Get<ScrollView>() ?? throw new InvalidOperationException($"'{Name}' is no scroll view");
        scroll.IsEndless = ListLoop;
        if (IsVertical)
            scroll.IsVertical = true;
        else
            scroll.IsHorizontal = true;
    }

    protected override void OnStarted()
    {
        if (scroll != null)
            return;
        Initialize();
        foreach (var child in scroll!.Content.Object.Children)
            items.Add(new() { Container = child, Item = child.Get<IListItem>() });
        Number(static _ => null);
        SetupMatrix();
        if (items.Count == 0)
            return;
        SetScrollBounds();
        Reposition();
        Scroll(Index);
        Step();
        Created?.Invoke();
    }

    protected override void OnEnabled() => Scroll(Index);

    protected override void OnDestroyed()
    {
        foreach (var item in items)
            if (IsProgrammable && item.IsShown)
                item.Item!.OnItemRelease(item.Index, item.Data, this);
        items.Clear();
        Created = null;
        IndexChanged = null;
        PageChanged = null;
    }
}
