/*
 * Shows the same numbered people in three scrolling lists: one that stops at lines, one that stops
 * at pages and one that loops. Each list has its own ListItemAdapter, which List attaches to a
 * scroll area and Pager connects to buttons and a position label. ShowPeople hands the numbers to
 * all three adapters, at the start and after each change of count. The buttons for sorting and
 * changing an entry act on the first list only.
 */
using static Tollbeck.ListItemAdapter;

namespace QV.Tools;

/// <summary>Lists that stop at lines or pages, and an endless one.</summary>
sealed class PagedLists : SceneView
{
    readonly QVButton sort = Button("Sort", "ならべかえ", "sort");
    readonly QVButton more = Button("More", "10人ふやす", "plus");
    readonly QVButton fewer = Button("Fewer", "10人へらす", "minus");
    readonly QVButton change = Button("Change", "先頭をかえる", "edit");
    /// <summary>
    /// The cells fill the area of 732 by 528 given in Build: 2 * 360 + 12 = 732 and 5 * 96 + 4 * 12
    /// = 528. Change the sizes, the counts and the area together.
    /// </summary>
    readonly ListItemAdapter lines = new()
    {
        Template = Cells(new(360, 96)),
        Fit = FitType.LineFit,
        ScrollStopMomentum = 60,
        ItemSize = new(360, 96),
        ItemPadding = new(12),
        PagePadding = 12,
        ItemRowCount = 5,
        ItemColumnCount = 2,
    };
    /// <summary>
    /// A page is 3 cells wide and 2 high: 3 * 220 + 2 * 12 = 684 and 2 * 96 + 12 = 204, the area
    /// given in Build.
    /// </summary>
    readonly ListItemAdapter pages = new()
    {
        Template = Cells(new(220, 96)),
        Fit = FitType.PageFit,
        ScrollStopMomentum = 60,
        ScrollDir = Direction.Horizontal,
        ItemSize = new(220, 96),
        ItemPadding = new(12),
        PagePadding = 12,
        ItemRowCount = 2,
        ItemColumnCount = 3,
    };
    /// <summary>
    /// Shows a single row of three cells in an area of 684 by 96.
    /// </summary>
    readonly ListItemAdapter ring = new()
    {
        Template = Cells(new(220, 96)),
        ListLoop = true,
        Fit = FitType.LineFit,
        ScrollStopMomentum = 60,
        ScrollDir = Direction.Horizontal,
        ItemDir = Direction.Vertical,
        ItemSize = new(220, 96),
        ItemPadding = new(12),
        PagePadding = 12,
        ItemColumnCount = 3,
    };
    int count = 25;

    /// <summary>
    /// The size must equal the adapter's ItemSize, which is set separately beside each call.
    /// </summary>
    static Template Cells(Vector2 size) => new("Cell", () => new Cell().Open().At(Edge.TopLeft, w: size.X, h: size.Y));

    protected override SceneObject Build() =>
        Group(
            "PagedLists",
            Panel(
                    "Lines",
                    Band("Name", "行で止まる").At(TopLeft, -18, -27, h: 60),
                    List(lines, false).At(TopLeft, 48, 66, 732, 528),
                    Pager(lines, [PagerType.PrevLine, PagerType.NextLine], "{2}行目 / {3}行　{5}人").At(TopLeft, 48, 615, 732, 78),
                    Grid(2, new(357, 66), 15, sort, change, more, fewer).At(TopLeft, 48, 711, 732, 150)
                )
                .At(TopLeft, 0, 0, 828, 885),
            Panel(
                    "Pages",
                    Band("Name", "ページで止まる").At(TopLeft, -18, -27, h: 60),
                    List(pages, true).At(Top, 0, 66, 684, 204),
                    Pager(pages, [PagerType.FirstPage, PagerType.PrevPage, PagerType.NextPage, PagerType.LastPage], "{0}/{1}", true)
                        .At(Top, 0, 288, 852, 132)
                )
                .At(TopRight, 0, 0, 924, 444),
            Panel(
                    "Ring",
                    Band("Name", "終わりなし").At(TopLeft, -18, -27, h: 60),
                    List(ring, true).At(Top, 0, 78, 684, 96),
                    Pager(ring, [PagerType.PrevLine, PagerType.PrevPage, PagerType.NextPage, PagerType.NextLine], "{4}人目")
                        .At(Top, 0, 204, 852, 78)
                )
                .At(TopRight, 0, 489, 924, 396)
        );

    static SceneObject List(ListItemAdapter adapter, bool isHorizontal)
    {
        var list = Scroll("List", Group("Content"), isHorizontal, hasBar: false);
        return list.With(adapter).With(new ListItemScrollSound { SoundName = PlainSounds.Tick }).Object;
    }

    /// <summary>
    /// Expects the ways in their order from left to right, with those that go back in the first
    /// half. The format becomes the text of the position label, which is then handed to
    /// ListItemPager.
    /// </summary>
    static SceneObject Pager(ListItemAdapter adapter, PagerType[] ways, string format, bool hasMarkers = false)
    {
        var position = Label("Position", format, Face.Number);
        position.Align = TextAlign.Center;
        QVButton[] buttons =
        [
            .. ways.Select(static way =>
                Round($"{way}", way is PagerType.PrevLine or PagerType.PrevPage or PagerType.FirstPage ? "left" : "right")
            ),
        ];
        var markers = Across(9);
        var row = Group("Pager", position.At(Top, 0, 12, 360, 54), markers.At(Bottom, 0, 0, 600, 36));
        // The first half is placed from the left edge and the rest from the right, 93 apart (78
        // wide and a gap of 15). With four buttons the offsets are 0 and 93 from the left, then 93
        // and 0 from the right, so the outermost ones touch the edges.
        for (int i = 0; i < buttons.Length; i++)
        {
            bool isLeft = i < buttons.Length / 2;
            row.AddChild(buttons[i].At(isLeft ? TopLeft : TopRight, (isLeft ? i : buttons.Length - 1 - i) * 93, 0, 78, 78));
        }
        return row.With(
            new ListItemPager
            {
                Adapter = adapter,
                PagerButtons = [.. ways.Select((way, i) => new PagerButton(way, buttons[i]))],
                PageLabels = [position],
                MarkerGrid = hasMarkers ? markers : null,
                PageMarkerTemplate = new("Marker", static () => new Marker().Open().At(Edge.Center, w: 24, h: 24)),
            }
        );
    }

    protected override void OnStarted()
    {
        PlainSounds.Provide(Object);
        ShowPeople();
        // Comparing b with a puts the highest number first. The order lasts until ShowPeople fills
        // the list again.
        OnTap(sort, () => lines.Sort<int>(static (a, b) => b.CompareTo(a)));
        // Assigning through the indexer replaces the entry: 1 becomes 1001, and 2001 with the next
        // tap.
        OnTap(change, () => lines[0] = lines.GetItem<int>(0) + 1000);
        OnTap(more, () => Count(10));
        OnTap(fewer, () => Count(-10));
    }

    /// <summary>
    /// Stops at zero: from 25, three taps on fewer give 15, 5 and 0, and a tap on more then gives
    /// 10, not 5.
    /// </summary>
    void Count(int change)
    {
        count = Math.Max(count + change, 0);
        ShowPeople();
    }

    void ShowPeople()
    {
        int[] people = [.. Enumerable.Range(1, count)];
        lines.Create(people);
        pages.Create(people);
        // The ring gets at most seven people, so it stays the same while count is above that and
        // shrinks with it below.
        ring.Create(people.Take(7).ToArray());
    }

    /// <summary>
    /// Shows the entry itself, not its index, so a cell keeps its number when the list is sorted.
    /// </summary>
    sealed class Cell : SceneView, IListItem
    {
        readonly Label number = Label("Number", "", Face.Number);

        protected override SceneObject Build() => Well("Cell", number.At(Left, 48, 0, 160, 60)).With(new ObjectPool());

        public void OnItemShow(int index, object? data, ListItemAdapter adapter) => number.Text = $"{data}";

        public void OnItemHide(int index, object? data, ListItemAdapter adapter) { }

        public void OnItemRelease(int index, object? data, ListItemAdapter adapter) { }
    }

    sealed class Marker : SceneView, IListItemPageMarker
    {
        readonly Image dot = Image("Dot", Parts.Dot, Tone.Off);

        protected override SceneObject Build() => Group("Marker", dot.At(Fill));

        /// <summary>
        /// Nothing to do, because the dot is made in the colour for off.
        /// </summary>
        public void OnCreateMarker(int pageIndex, ListItemAdapter adapter) { }

        public void OnEnableMarker(int pageIndex, ListItemAdapter adapter) => dot.Color = Tone.Main;

        public void OnDisableMarker(int pageIndex, ListItemAdapter adapter) => dot.Color = Tone.Off;
    }
}
