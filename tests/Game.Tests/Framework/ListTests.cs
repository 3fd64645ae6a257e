/*
 * Checks the recycling list ListItemAdapter with its pager, and the object pool. Window puts a
 * list and its scroll view on one object of a given size, and Create then fills it with numbered
 * texts. The cells note what they are told to show, and Shown reads the list's state back from
 * them. Scrolling is spread over frames, so the tests run some before they check the place.
 */
using Tollbeck;
using static Tollbeck.ListItemAdapter;

namespace Game.Tests.Framework;

public sealed class ListTests : GameTest
{
    /// <summary>
    /// Remembers the text it shows and empties it when hidden, which is how Shown tells cells in
    /// sight from spare ones.
    /// </summary>
    sealed class Cell : ListItemGeneric<string>
    {
        public string Text = "";
        public bool IsReleased;

        protected override void OnItemShow(int index, string? data) => Text = data ?? "";

        protected override void OnItemHide(int index, string? data) => Text = "";

        protected override void OnItemRelease(int index, string? data) => IsReleased = true;
    }

    /// <summary>
    /// Holds every cell the template has made, including destroyed ones, so an unchanged count
    /// proves that cells were reused.
    /// </summary>
    readonly List<Cell> made = [];

    Template Cells() =>
        new(
            "Cell",
            () =>
            {
                made.Add(new());
                return SceneObject.Flat("Cell", made[^1]);
            }
        );

    static string[] Names(int count) => [.. Enumerable.Range(0, count).Select(static i => $"{i}")];

    /// <summary>A list whose window shows one page.</summary>
    static ScrollView Window(ListItemAdapter list, Vector2 size)
    {
        var content = SceneObject.Flat("Content");
        var view = new ScrollView
        {
            Content = content.Rect,
            IsHorizontal = list.ScrollDir == Direction.Horizontal,
            IsVertical = list.ScrollDir == Direction.Vertical,
        };
        var root = SceneObject.Flat("List", view, list);
        root.AddChild(content);
        // The size matters when the list gives no ItemSize: 300 high with three rows makes items
        // of 100.
        root.Rect.SizeDelta = size;
        root.Show();
        return view;
    }

    /// <summary>What the items in sight say.</summary>
    string Shown =>
        string.Join(
            " ",
            made.Where(static cell => cell is { IsDestroyed: false, Text: not "" }).Select(static cell => int.Parse(cell.Text)).Order()
        );

    /// <summary>
    /// A page holds 3 rows of 2, so seven items need 2 pages and 4 lines. Horizontal order fills a
    /// row first and puts the second item at 100 0; vertical order fills a column first and puts it
    /// at 0 -100. The seventh item opens the next page at 0 -300 in both.
    /// </summary>
    [Theory]
    [InlineData(Direction.Horizontal, "0 0|100 0|0 -100|100 -100|0 -200|100 -200|0 -300")]
    [InlineData(Direction.Vertical, "0 0|0 -100|0 -200|100 0|100 -100|100 -200|0 -300")]
    public void Items_fill_their_pages_in_either_direction(Direction order, string places)
    {
        var list = new ListItemAdapter
        {
            Template = Cells(),
            ItemRowCount = 3,
            ItemColumnCount = 2,
            ItemDir = order,
        };
        var view = Window(list, new(200, 300));
        list.Create(Names(7));
        Assert.Equal((2, 4), (list.PageCount, list.LineCount));
        Assert.Equal(
            places,
            string.Join(
                "|",
                view.Content.Object.Children.Select(static c => $"{(int)c.Rect.AnchoredPosition.X} {(int)c.Rect.AnchoredPosition.Y}")
            )
        );
    }

    [Fact]
    public void A_long_list_lives_on_few_objects()
    {
        var list = new ListItemAdapter { Template = Cells(), ItemRowCount = 5 };
        Window(list, new(100, 500));
        list.Create(Names(100));
        list.Scroll(50);
        Frames(1);
        int count = made.Count;
        // Five items fit, 50 to 54, and one more line is kept ready on either side.
        Assert.Equal("49 50 51 52 53 54 55", Shown);
        for (int line = 51; line < 90; line++)
        {
            list.Scroll(line);
            Frames(1);
        }
        // Moving on 39 lines makes no new cells: those that leave the window are used again.
        Assert.Equal((count, 89), (made.Count, list.Index));
        // Item 89 is in sight, so its cell changes at once. Item 3 has no cell now, and its new
        // value turns up only after the sort.
        list[89] = "1000";
        list[3] = "2000";
        Assert.EndsWith(" 1000", Shown);
        list.Sort<string>(static (a, b) => int.Parse(b!).CompareTo(int.Parse(a!)));
        list.Scroll(0);
        Frames(1);
        // The list now runs downwards from 2000, but Shown puts its numbers in rising order. At
        // the top there is no line before the window, so six cells are filled instead of seven.
        Assert.Equal("96 97 98 99 1000 2000", Shown);
        list.Create(Names(2));
        Assert.Equal("0 1", Shown);
        list.Clear();
        Assert.Equal((0, 0), (list.ItemCount, list.LineCount));
        Assert.All(made, static cell => Assert.True(cell.IsDestroyed));
    }

    [Theory]
    [InlineData(20, 0), InlineData(40, 1), InlineData(60, 1), InlineData(120, 1), InlineData(-40, 0)]
    public void A_drag_ends_at_a_line(float way, int line)
    {
        var list = new ListItemAdapter
        {
            Template = Cells(),
            ItemRowCount = 3,
            Fit = FitType.LineFit,
        };
        var view = Window(list, new(100, 300));
        list.Create(Names(10));
        view.DragStart(new());
        // The frame lets the list notice the drag before the offset changes under it.
        Frames(1);
        view.Offset = new(0, way);
        view.DragEnd(new());
        Frames(240);
        Assert.Equal((line, line * 100f), (list.LineIndex, list.ScrollValue));
    }

    [Fact]
    public void The_wheel_goes_on_by_lines()
    {
        var list = new ListItemAdapter
        {
            Template = Cells(),
            ItemRowCount = 3,
            ItemSize = new(100, 400),
            Fit = FitType.LineFit,
        };
        var view = Window(list, new(100, 300)).With(new HitArea());
        // The canvas and the hit area let the wheel event at 5 5 reach the list.
        SceneObject.Flat("Canvas", new Canvas()).Show().AddChild(view.At(Edge.Fill));
        list.Create(Names(10));
        Frames(1);
        // The second turn comes while the list is still moving. It has to count from the line
        // aimed at, so that two lines of 400 end at 800.
        for (int i = 0; i < 2; i++)
        {
            App.Input.Send(new(InputKind.Wheel) { Position = new(5, 5), Wheel = new(0, -1) });
            Frames(1);
        }
        Frames(60);
        Assert.Equal(800f, list.ScrollValue);
    }

    [Fact]
    public void A_list_without_end_takes_the_short_way_round()
    {
        var list = new ListItemAdapter
        {
            Template = Cells(),
            ListLoop = true,
            ScrollDir = Direction.Horizontal,
            ItemDir = Direction.Vertical,
            ItemColumnCount = 3,
        };
        Window(list, new(300, 100));
        list.Create(Names(10));
        list.SmoothScrollByLine(9);
        Frames(120);
        // From 0 to 9 is one step back in a ring of ten, so the list stands at -100 and not at
        // 900.
        Assert.Equal((9, -100f), (list.LineIndex, list.ScrollValue));
        // Two quick steps add up, across the seam.
        list.MoveScrollByLine(1);
        list.MoveScrollByLine(1);
        Frames(120);
        Assert.Equal((1, 100f), (list.LineIndex, list.ScrollValue));
        Assert.Equal("0 1 2 3 4", Shown);
    }

    [Fact]
    public void Without_a_template_the_objects_in_the_content_are_the_items()
    {
        var list = new ListItemAdapter { ItemRowCount = 2 };
        var content = SceneObject.Flat("Content");
        foreach (string name in Names(3))
            content.AddChild(SceneObject.Flat(name));
        var root = SceneObject.Flat("List", new ScrollView { Content = content.Rect }, list);
        root.AddChild(content);
        root.Rect.SizeDelta = new(100, 200);
        root.Show();
        Frames(1);
        // Item 1 is already in the window of two rows, so nothing moves. Item 2 then needs a
        // scroll of one row, 100, to come into sight.
        list.LookScroll(1, smooth: false);
        Assert.Equal((3, 2, 0f), (list.ItemCount, list.PageCount, list.ScrollValue));
        list.LookScroll(2, smooth: false);
        Assert.Equal((100f, "2"), (list.ScrollValue, list.GetObject(2)!.Name));
    }

    [Fact]
    public void A_pager_shows_the_place_and_the_ways_that_are_open()
    {
        var list = new ListItemAdapter
        {
            Template = Cells(),
            ItemRowCount = 3,
            Fit = FitType.PageFit,
        };
        Window(list, new(100, 300));
        // The label's own text serves as the format: page, number of pages and, as {4}, here the
        // number of the first item on the page. Page 3 starts with item 7.
        var label = new Label { Text = "{0}/{1} {4}" };
        Button back = new();
        Button next = new();
        foreach (var button in (Button[])[back, next])
            SceneObject.Flat("Button", button).Show();
        var grid = SceneObject.Flat("Markers").Show();
        SceneObject
            .Flat(
                "Pager",
                label,
                new ListItemPager
                {
                    Adapter = list,
                    PageLabels = [label],
                    PagerButtons = [new(PagerType.PrevPage, back), new(PagerType.NextPage, next)],
                    MarkerGrid = grid,
                    PageMarkerTemplate = new("Marker", static () => SceneObject.Flat("Marker")),
                }
            )
            .Show();
        list.Create(Names(7));
        // No frame has run since Create, so the pager has to follow the list at once. Three pages
        // make three markers, and there is no way back from the first.
        Assert.Equal(("1/3 1", 3, false, true), (label.Text, grid.Children.Count, back.IsInteractable, next.IsInteractable));
        next.Click();
        Frames(10);
        next.Click();
        Frames(120);
        Assert.Equal(("3/3 7", true, false), (label.Text, back.IsInteractable, next.IsInteractable));
    }

    [Fact]
    public void The_button_for_the_next_line_is_disabled_at_the_last_one()
    {
        var list = new ListItemAdapter
        {
            Template = Cells(),
            ItemRowCount = 3,
            Fit = FitType.LineFit,
        };
        Window(list, new(100, 300));
        Button next = new();
        SceneObject.Flat("Button", next).Show();
        SceneObject.Flat("Pager", new ListItemPager { Adapter = list, PagerButtons = [new(PagerType.NextLine, next)] }).Show();
        list.Create(Names(9));
        list.Scroll(5);
        Frames(2);
        Assert.True(next.IsInteractable);
        next.Click();
        Frames(60, seconds: 1.0 / 60);
        Assert.False(next.IsInteractable);
    }

    [Fact]
    public void Pooled_copies_come_back_in_order_and_as_they_were()
    {
        var template = new Template("Star", static () => new SceneObject("Star", new ObjectPool()));
        var parent = new SceneObject("Parent") { Layer = 5 }.Show();
        SceneObject first = ObjectManager.Instantiate(template)!;
        SceneObject second = ObjectManager.Instantiate(template)!;
        first.Transform.LocalScale = new(3);
        // Destroy through the manager only puts a pooled copy aside, inactive under the pool's
        // object. The copy put back first is handed out first.
        ObjectManager.Destroy(first);
        ObjectManager.Destroy(second);
        Assert.Equal(("ObjectPool", false), (first.Parent!.Name, first.IsActive));
        Assert.Same(first, ObjectManager.Instantiate(template, parent, new(1, 2, 3)));
        // The scale of 3 set before must be gone, and the layer comes from the new parent.
        Assert.Equal(
            ("Star", true, 5, Vector3.One, new Vector3(1, 2, 3)),
            (first.Name, first.IsActiveInTree, first.Layer, first.Transform.LocalScale, first.Transform.LocalPosition)
        );
        // Destroyed directly while it waits in the pool, the copy is lost, and the pool must pass
        // over it and make a new one.
        second.Destroy();
        Assert.NotSame(second, ObjectManager.Instantiate(template));
    }
}
