/*
 * Maps the items to a matrix of lines and slots, places their containers, and passes objects from
 * item to item while scrolling. SetupMatrix must run first, as SetScrollBounds and Reposition need
 * its matrix and counts. ShowLines then compares a new range of lines with the window, hides the
 * lines that left it and shows the range. Hidden items wait in the pool and keep their object
 * until TakeObject gives it to another item.
 */
namespace Tollbeck;

// Where the items stand, and which of them have an object.
public sealed partial class ListItemAdapter
{
    /// <summary>The distance between two pages.</summary>
    float pageSize;

    /// <summary>The distance between two lines.</summary>
    float lineSize;

    /// <summary>The length of the whole list including the last gap, after which an endless list repeats.</summary>
    float scrollSize;

    /// <summary>
    /// An entry is an item's index, or -1 for an empty slot. Take 8 items, 2 lines of 3 slots and 6
    /// items per page: the second page has 2 items, which need 1 line if items fill lines first
    /// (LineCount 3), otherwise 2 (LineCount 4).
    /// </summary>
    void SetupMatrix()
    {
        int lines = LinePerPage;
        int slots = ItemPerLine;
        bool fillsLines = ItemDir != ScrollDir;
        PageCount = (items.Count + ItemPerPage - 1) / ItemPerPage;
        int before = lines * Math.Max(PageCount - 1, 0);
        int onLastPage = items.Count - before * slots;
        LineCount = before + (fillsLines ? (onLastPage + slots - 1) / slots : Math.Min(onLastPage, lines));
        // PageFit keeps the empty lines of the last page too, so that it is as long as the others.
        matrix = new int[Fit == FitType.PageFit ? PageCount * lines : LineCount, slots];
        for (int line = 0; line < MatrixLines; line++)
        for (int slot = 0; slot < slots; slot++)
        {
            int inPage = fillsLines ? line % lines * slots + slot : slot * lines + line % lines;
            int index = line / lines * ItemPerPage + inPage;
            matrix[line, slot] = index < items.Count ? index : -1;
        }
    }

    void SetScrollBounds()
    {
        Vector2 page =
            ItemSize * new Vector2(ItemColumnCount, ItemRowCount) + ItemPadding * new Vector2(ItemColumnCount - 1, ItemRowCount - 1);
        float Along(Vector2 v) => IsVertical ? v.Y : v.X;
        lineSize = Along(ItemSize + ItemPadding);
        pageSize = Along(page) + PagePadding;
        // Each page has one gap less than lines. 3 lines of 100 on 2 pages, with gaps of 10 and 30
        // between pages, give 30 + 300 + 10 = 340. An empty list needs its own case, or the length
        // would be negative.
        float length =
            MatrixLines == 0
                ? 0
                : PagePadding * (PageCount - 1) + Along(ItemSize) * MatrixLines + Along(ItemPadding) * (MatrixLines - PageCount);
        scrollSize = length + PagePadding;
        scroll!.Content.Size =
            (IsVertical ? new Vector2(page.X, length) : new(length, page.Y))
            + new Vector2(Margin.Left + Margin.Right, Margin.Top + Margin.Bottom);
    }

    /// <summary>Places all items, relative to the top left of the content.</summary>
    void Reposition()
    {
        for (int line = 0; line < MatrixLines; line++)
        for (int slot = 0; slot < ItemPerLine; slot++)
        {
            if (matrix[line, slot] is not (>= 0 and var index))
                continue;
            float along = PlaceOfLine(line);
            var item = items[index];
            item.ContainerPosition = IsVertical
                ? new(slot * (ItemSize.X + ItemPadding.X), -along)
                : new(along, -slot * (ItemSize.Y + ItemPadding.Y));
            var rect = item.Container.Rect;
            rect.AnchorMin = new(0, 1);
            rect.AnchorMax = new(0, 1);
            rect.Pivot = new(0, 1);
            rect.SizeDelta = ItemSize;
            rect.AnchoredPosition = item.ContainerPosition;
        }
        // An empty range, so the next ShowLines hides nothing and goes through all its lines, even
        // if they are the same as before.
        window = (0, -1);
    }

    /// <summary>Gives the visible lines their objects.</summary>
    void ShowLines(int first, int last)
    {
        if (window == (first, last))
            return;
        // Hiding comes first, so that the lines shown next can reuse these objects.
        for (int line = window.First; line <= window.Last; line++)
            if (line < first || line > last)
                Hide(line);
        for (int line = first; line <= last; line++)
            Show(line);
        window = (first, last);
    }

    IEnumerable<ItemData> ItemsOf(int line)
    {
        int row = Wrap(line, MatrixLines);
        for (int slot = 0; slot < ItemPerLine; slot++)
            if (matrix[row, slot] is >= 0 and var index)
                yield return items[index];
    }

    void Hide(int line)
    {
        if (!IsProgrammable)
            return;
        foreach (var item in ItemsOf(line))
            if (item.IsShown)
            {
                item.Item!.OnItemHide(item.Index, item.Data, this);
                Rest(item);
            }
    }

    void Rest(ItemData item)
    {
        item.IsUnused = true;
        pool.Enqueue(item);
    }

    void Show(int line)
    {
        float round = scrollSize * MathF.Floor((float)line / MatrixLines);
        foreach (var item in ItemsOf(line))
        {
            // Comes before the check below, because an item that is already shown may have to move
            // to another round.
            if (ListLoop)
                item.Container.Rect.AnchoredPosition = item.ContainerPosition + (IsVertical ? new(0, -round) : new(round, 0));
            if (!IsProgrammable || item.IsShown)
                continue;
            if (item.Item == null)
                TakeObject(item);
            // Its entry may still be in the pool; this flag makes TakeObject skip it.
            item.IsUnused = false;
            TellShow(item);
        }
    }

    /// <summary>Reuses the object that has been hidden the longest, or makes a new one.</summary>
    void TakeObject(ItemData item)
    {
        while (pool.TryDequeue(out var other))
        {
            // The item was shown again in the meantime.
            if (!other.IsUnused)
                continue;
            item.Item = other.Item;
            item.Copy = other.Copy;
            other.Item = null;
            other.Copy = null;
            // The same item can be in the pool twice. Without this, its second entry would hand
            // over an object that is already gone.
            other.IsUnused = false;
            item.Copy!.SetParent(item.Container);
            return;
        }
        item.Copy = ObjectManager.Instantiate(Template, item.Container)!;
        item.Item =
            item.Copy.GetBelow<IListItem>(includeInactive: true)
            ?? throw new InvalidOperationException($"The template '{Template!.Name}' has no {nameof(IListItem)}");
    }

    /// <summary>
    /// The second remainder handles negative values: -1 of 5 gives 4, and 7 gives 2.
    /// </summary>
    static int Wrap(int value, int count) => count < 1 ? 0 : (value % count + count) % count;
}
