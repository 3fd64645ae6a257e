/*
 * Tests the canvas from layout to picture: anchored rectangles, taps and toggles, what is redrawn
 * and when, rich text and line breaks. Most tests build objects, put them on a canvas with the
 * inherited helper and step frames, then read either the hooks collected in Heard or the counters
 * and the area kept by the drawing and the renderer. Reading Told empties that list, so each check
 * sees only what came after the one before.
 */
using R3;

namespace Engine.Tests;

public sealed class CanvasTests : EngineTest
{
    [Fact]
    public void Rectangles_follow_their_anchors()
    {
        var inner = SceneObject.Flat("inner");
        var outer = SceneObject.Flat("outer");
        outer.AddChild(inner);
        Canvas(outer);
        outer.Rect.SizeDelta = new(400, 200);
        inner.Rect.AnchorMin = new(0, 0);
        inner.Rect.AnchorMax = new(1, 0);
        // The insets run left, bottom, right, top, measured inward from the anchors. The width is
        // 400 - 10 - 30 = 360. Both vertical anchors lie on the bottom edge at -100, so the edges
        // fall at -80 and -40: height 40, centre -60.
        inner.Rect.Insets = (10, 20, 30, -60);
        Assert.Equal(new(360, 40), inner.Rect.Size);
        Assert.Equal(new(-10, -60, 0), inner.Transform.Position);
        // A depth scale of 0 cannot be inverted, yet ToLocal must still give 10 / 2 = 5 and a
        // depth of 0.
        outer.Transform.LocalScale = new(2, 2, 0);
        Assert.Equal(new(-20, -120, 0), inner.Transform.Position);
        Assert.Equal(new Vector3(5, 0, 0), outer.Transform.ToLocal(new(10, 0, 0)));
    }

    [Fact]
    public void The_topmost_object_gets_the_tap_also_when_turned()
    {
        Button low = Button("low");
        Button high = Button("high");
        Canvas(low, high);
        // Turned by 45 degrees, the 100 by 20 bar covers one diagonal. Both taps lie about 42 from
        // its centre: one along the bar, within its half length of 50, the other across it, far
        // outside its half width of 10, where the lower button gets it.
        high.Transform.Turn = 45;
        high.Rect.Size = new(100, 20);
        Tap(960 + 30, 540 + 30);
        Assert.Equal("high", Told);
        Tap(960 + 30, 540 - 30);
        Assert.Equal("low", Told);
        // A button that may not be used still covers what lies beneath, so the tap reaches
        // neither.
        high.Object.Add(new CanvasGroup { IsInteractable = false });
        Tap(960 + 30, 540 + 30);
        Assert.Equal("", Told);
    }

    Button Button(string name)
    {
        var button = new Button();
        button.Clicked.Add(() => Heard.Add(name));
        SceneObject.Flat(name, new Image(), button);
        return button;
    }

    [Fact]
    public void Toggles_of_a_group_tell_off_before_on()
    {
        var group = new ToggleGroup();
        var toggles = "abc".Select(name => Toggle(name.ToString(), group)).ToArray();
        Canvas(toggles);
        // Set silently, the first toggle tells nothing itself, but it does tell its "a-" when the
        // second takes over.
        toggles[0].SetSilently(true);
        toggles[1].IsOn = true;
        Assert.Equal("a- b+", Told);
        toggles[1].Tap();
        Assert.Equal("", Told);
        Assert.True(toggles[1].IsOn);
        // An inactive toggle no longer counts in its group, so turning on the third brings no
        // "b-".
        toggles[1].Object.IsActive = false;
        toggles[2].IsOn = true;
        Assert.Equal("c+", Told);
        // Values tells the present state on subscribing; Changes, used by the helper below, tells
        // only what changes later.
        toggles[2].Values.Subscribe(on => Heard.Add($"now {on}"));
        Assert.Equal("now True", Told);
    }

    Toggle Toggle(string name, ToggleGroup group)
    {
        var toggle = new Toggle { Group = group };
        toggle.Changes.Subscribe(on => Heard.Add(name + (on ? "+" : "-")));
        SceneObject.Flat(name, new Image(), toggle);
        return toggle;
    }

    [Fact]
    public void A_canvas_that_stands_still_is_not_drawn_again()
    {
        var image = new Image();
        SceneObject.Flat("image", image);
        Canvas(image);
        Frames(3);
        long drawn = App.Drawing.Drawn;
        Frames(3);
        Assert.Equal(drawn, App.Drawing.Drawn);
        image.Color = Color.Black;
        Frames();
        Assert.Equal(drawn + 1, App.Drawing.Drawn);
    }

    [Fact]
    public void What_changes_too_little_to_be_seen_waits_a_few_frames()
    {
        var image = new Image();
        SceneObject.Flat("image", image);
        Canvas(image);
        Frames(3);
        long drawn = App.Drawing.Drawn;
        // A change of 0.005 in one colour channel is put off, not dropped: three frames pass
        // without drawing, and within three more it is drawn once.
        image.Color = new(0.995f, 1, 1);
        Frames(3);
        Assert.Equal(drawn, App.Drawing.Drawn);
        Frames(3);
        Assert.Equal(drawn + 1, App.Drawing.Drawn);
    }

    [Fact]
    public void The_window_is_drawn_anew_only_where_it_looks_different()
    {
        Image[] images = [new(), new(), new()];
        var canvas = Canvas(images.Select(static image => SceneObject.Flat("image", image)).ToArray());
        foreach (var (i, image) in images.Index())
        {
            image.Rect.Size = new(40, 20);
            image.Rect.AnchoredPosition = new(i * 100, 0);
        }
        Frames(3);
        images[2].Color = Color.Black;
        Frames();

        images[1].Color = Color.Black;
        // The middle image is centred at 1060, 540 in the window, so its 40 by 20 area begins at
        // 1040, 530.
        Assert.Equal(new Rect(1040, 530, 40, 20), Drawn());
        // A move must redraw the old and the new place together. Up by 30 on the canvas is up in
        // the window too, where y grows downward: the area runs from 500 to the old lower edge at
        // 550.
        images[1].Rect.AnchoredPosition = new(100, 30);
        Assert.Equal(new Rect(1040, 500, 40, 50), Drawn());
        images[0].Object.IsActive = false;
        Assert.Equal(new Rect(940, 530, 40, 20), Drawn());
        long drawn = App.Drawing.Drawn;
        // Marking the canvas changed when it looks the same must not cause a drawing.
        canvas.Get<Canvas>()!.MarkChanged();
        Frames();
        Assert.Equal(drawn, App.Drawing.Drawn);

        Rect? Drawn()
        {
            Frames();
            return Renderer.Area;
        }
    }

    [Fact]
    public void Several_effects_around_the_children_of_an_object_enclose_each_other()
    {
        List<string> steps = [];
        var node = SceneObject.Flat("node", new Around("a", steps));
        node.Add(new Around("b", steps));
        Canvas(node);
        Frames();
        // The effect added first is the outermost: it begins first and ends last.
        Assert.Equal(["a", "b", "/b", "/a"], steps);
    }

    sealed class Around(string name, List<string> steps) : Component, IAroundChildren
    {
        public void BeforeChildren(Painter painter) => steps.Add(name);

        public void AfterChildren(Painter painter) => steps.Add($"/{name}");

        public bool LetsThrough(Vector2 local) => true;
    }

    [Fact]
    public void A_picture_that_a_resize_has_overtaken_is_not_drawn_unless_the_resizing_goes_on()
    {
        var image = new Image();
        Canvas(SceneObject.Flat("image", image));
        Frames(3);
        Renderer.HasLostWindow = true;
        var before = (Renderer.Draws, Renderer.Presented);

        image.Color = Color.Black;
        Frames();
        // Drawing without presenting would leave the driver with a buffer of the old size.
        Assert.Equal(before, (Renderer.Draws, Renderer.Presented));
        Renderer.HasLostWindow = false;
        Frames();
        Assert.Equal(before.Presented + 1, Renderer.Presented);

        Renderer.HasLostWindow = true;
        image.Color = Color.White;
        Frames(10);
        // One picture was presented since the counters were read, so this allows one to three more
        // in ten frames. A window that keeps resizing is drawn seldom, but not left without a
        // picture.
        Assert.InRange(Renderer.Presented, before.Presented + 2, before.Presented + 4);
    }

    /// <summary>
    /// Known tags vanish, even when left unclosed, while a lone &lt; and unknown tags stay as text.
    /// Inside noparse, tags stay too.
    /// </summary>
    [Theory]
    [InlineData("<b>太</b>い <i>字", "太い 字")]
    [InlineData("1 < 2 <unknown> 3", "1 < 2 <unknown> 3")]
    [InlineData("<noparse><b></noparse><size=150%>大</size>", "<b>大")]
    [InlineData("<color=#DE2448>赤</color><br><nobr><space=-1.5em>x", "赤\nx")]
    public void Tags_are_read_or_stay(string text, string plain) => Assert.Equal(plain, RichText.Plain(text));

    /// <summary>
    /// A full-width character is about 100 wide here. In the last row seven would fit into 740, but
    /// the full stop may not begin a line, so the seventh character moves down with it.
    /// </summary>
    [Theory]
    [InlineData("今日は「いい風」です。Goal kick!", 540, "今日は|「いい風」|です。Goal|kick!")]
    [InlineData("今日からよろしくお願いします！", 1240, "今日からよろしく|お願いします！")]
    [InlineData("通信状態のよい環境で、もう一度お試しください。", 2040, "通信状態のよい環境で、もう一度|お試しください。")]
    [InlineData("届いたものを全部受け取りました", 1040, "届いたものを|全部受け取りました")]
    [InlineData("あああああああ。", 740, "ああああああ|あ。")]
    public void Lines_break_between_phrases_where_they_can(string text, float width, string expected)
    {
        var label = new Label { Size = 100, Text = text };
        SceneObject.Flat("label", label).Rect.SizeDelta = new(width, 1000);
        Canvas(label);
        // A line is a range of the layout's items, so its text is put together from their codes.
        // Trim drops the space left at a break, as between "Goal" and "kick!".
        var lines = label.Layout.Lines.Select(line =>
            string.Concat(label.Layout.Items.Skip(line.First).Take(line.Count).Select(i => (char)i.Item.Code)).Trim()
        );
        Assert.Equal(expected, string.Join('|', lines));
    }
}
