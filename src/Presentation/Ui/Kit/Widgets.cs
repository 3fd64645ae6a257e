/*
 * Builds ready-made interface widgets from images, labels and groups: things to switch and set,
 * text plates and badges, and backgrounds for panels and rows. A typical factory makes the visible
 * pieces, hands them to a behaviour component through its initialiser, and then hangs both on one
 * root object. Sized makes roots with a natural size, TextPlate makes plates whose width follows
 * their text, and Ground makes groups with a background. Starting states go in through SetSilently
 * or Count while the widget is being built. Some factories return the behaviour, others the scene
 * object, so callers reach the object of a behaviour through its Object property.
 */
namespace QV.UI;

public static partial class Kit
{
    // ---- things to switch and to set

    /// <summary>A switch; natural size 114 x 54.</summary>
    public static Toggle Switch(string name, bool isOn = false, string on = "ON", string off = "OFF")
    {
        var plate = Image("Plate", Parts.Plate);
        // The root made by Sized has a graphic that takes no hits, so the plate, which fills the
        // whole widget, has to catch the pointer.
        plate.TakesHits = true;
        // The label starts empty because the toggle receives it together with both words, on first
        // and off second.
        var text = Label("Text", "", new Face(20, FontWeight.Black, Leans: true), Tone.Paper);
        text.Align = TextAlign.Center;
        text.Wraps = false;
        var ball = Image("Ball", Parts.Ball);
        ball.Object.Rect.Size = new(40);
        var toggle = new SwitchToggle
        {
            Plate = plate,
            Text = text,
            Ball = ball,
            Words = (on, off),
        };
        Sized(name, new(114, 54), plate.At(Edge.Fill), text, ball).Add(toggle);
        toggle.SetSilently(isOn);
        return toggle;
    }

    /// <summary>One of several choices. Pass the same group to all of them.</summary>
    public static Toggle Choice(string name, string text, ToggleGroup? group = null, string icon = "", bool isOn = false)
    {
        var body = MakeBody(name, text, icon);
        var toggle = new ChoiceToggle { Body = body, Group = group };
        // The group is already assigned by the initialiser here, and the state is set before the
        // toggle joins the body's object.
        toggle.SetSilently(isOn);
        return body.Object.Add(toggle);
    }

    /// <summary>A tab of a <see cref="TabBase"/>.</summary>
    public static Toggle Tab(string name, string text, ToggleGroup? group = null, bool isOn = false)
    {
        var plate = Image("Plate", Parts.Plate);
        plate.TakesHits = true;
        var label = Label("Text", text, new Face(25, FontWeight.ExtraBold, Leans: true));
        label.Align = TextAlign.Center;
        label.Wraps = false;
        label.Fit = TextFit.Shrink;
        var toggle = new SwitchTabView
        {
            Plate = plate,
            Text = label,
            Ball = Image("Ball", Parts.Dot, Tone.Lemon),
            Group = group,
        };
        toggle.SetSilently(isOn);
        // The root takes its size from the toggle's own PreferredSize, so unlike in Switch the
        // toggle must exist, with its plate and label, before the root is made.
        Sized(name, toggle.PreferredSize, plate.At(Edge.Fill), label, toggle.Ball).Add(toggle);
        return toggle;
    }

    /// <summary>A bar of tabs of one width; the first is chosen.</summary>
    public static TabBase Tabs(string name, params ReadOnlySpan<string> texts) => Tabs(name, new TabBase(), texts);

    /// <summary>
    /// The caller supplies the bar, which may be a subclass, because the tabs need its Group and
    /// First while they are being built.
    /// </summary>
    public static T Tabs<T>(string name, T bar, params ReadOnlySpan<string> texts)
        where T : TabBase
    {
        var row = Placement.Group(name);
        // The tab at index bar.First starts switched on: with First at 0 and three texts, Tab0 is
        // on and Tab1 and Tab2 are off. Without texts the row stays empty.
        for (int i = 0; i < texts.Length; i++)
            row.AddChild(Tab($"Tab{i}", texts[i], bar.Group, isOn: i == bar.First));
        // The bar joins the row last, when all its tabs are already children.
        return row.Add(bar);
    }

    /// <summary>A slider; natural height 60.</summary>
    public static Slider Slider(string name, float value = 0, float min = 0, float max = 1, bool isWhole = false)
    {
        // The colour is copied when the slider is built. It follows a change of school because the
        // setter of Skin.School replaces the exact main colour on existing graphics.
        var trail = Image("Trail", Parts.GaugeBed, Tone.Main);
        var fill = Placement.Group("Fill", trail);
        // The trail fills its group, so changing the group's anchors is enough to lengthen or
        // shorten the coloured part.
        trail.At(Edge.Fill);
        var ball = Image("Ball", Parts.Ball);
        ball.Object.Rect.Size = new(52);
        var slider = new Slider
        {
            Fill = fill.Rect,
            Handle = ball.Object.Rect,
            IsWhole = isWhole,
            Min = min,
            Max = max,
        };
        // The range and IsWhole are set by the initialiser before the value, and the value must be
        // in place before Part is read for the fill below.
        slider.SetSilently(value);
        var bed = Image("Bed", Parts.GaugeBed, Tone.Ink.Fade(0.18f));
        // The hit area covers the full 360 x 60, so the slider can be grabbed above and below its
        // bed, which is only 15 high.
        Sized(name, new(360, 60), Make("Area", new HitArea()).At(Edge.Fill), bed.At(Edge.Left, h: 15), fill, ball).Add(slider);
        fill.Rect.AnchorMin = new(0, 0.5f);
        // The fill runs from the left edge to the fraction Part of the width. With Part at 0.25, a
        // slider 360 wide has a fill of 90, and it keeps that share when the slider is resized.
        fill.Rect.AnchorMax = new(slider.Part, 0.5f);
        // Zero width adds nothing to the distance between the anchors, and 15 matches the height
        // of the bed.
        fill.Rect.SizeDelta = new(0, 15);
        return slider;
    }

    /// <summary>A text field; natural size 600 x 72.</summary>
    public static InputField Input(string name, string hint = "", int maxLength = int.MaxValue, bool hasLines = false)
    {
        var plate = Image("Plate", Parts.Panel(18, 0), Tone.Mist);
        plate.TakesHits = true;
        var text = Label("Text");
        var shown = Label("Hint", hint, null, Tone.Muted.Fade(0.8f));
        // Text and hint share alignment and wrapping, so the hint stands where the typed text will
        // begin.
        text.Align = shown.Align = hasLines ? TextAlign.TopLeft : TextAlign.Left;
        text.Wraps = shown.Wraps = hasLines;
        // A field with lines lets long text run past its area, where the mask cuts it; a field
        // with one line shrinks the text instead.
        text.Fit = hasLines ? TextFit.Overflow : TextFit.Shrink;
        var caret = Image("Caret", null, Tone.Main);
        caret.Object.Rect.Size = new(3, 36);
        var selection = Image("Selection", null, Tone.Main.Fade(0.25f));
        var field = new InputField
        {
            Label = text,
            Hint = shown,
            Caret = caret,
            Selection = selection,
            MaxLength = maxLength,
            HasLines = hasLines,
        };
        // Selection, text and caret sit together in a masked window, so what leaves it is cut off.
        // Its margins equal those of the hint, which keeps the two aligned.
        var window = Placement.Group("Window", selection, text.At(Edge.Fill), caret).At(Edge.Fill, 24, 9);
        window.Add(new RectMask());
        Sized(name, new(600, 72), plate.At(Edge.Fill), shown.At(Edge.Fill, 24, 9), window).Add(field);
        return field;
    }

    /// <summary>A group with a natural size of its own, for widgets that consist of several parts.</summary>
    public static SceneObject Sized(string name, Vector2 size, params ReadOnlySpan<INode> pieces)
    {
        var root = Placement.Group(name, pieces);
        root.Add(new Size(size) { TakesHits = false });
        // Both anchors lie at the centre of the parent, so the size set below is the real size and
        // does not stretch with the parent.
        root.Rect.AnchorMin = new(0.5f);
        root.Rect.AnchorMax = new(0.5f);
        root.Rect.Size = size;
        return root;
    }

    /// <summary>Draws nothing; gives a widget its natural size.</summary>
    sealed class Size(Vector2 natural) : Graphic
    {
        /// <summary>
        /// The size is the fixed one given to Sized; it does not follow the pieces.
        /// </summary>
        public override Vector2 PreferredSize => natural;

        protected override void Paint(Painter painter) { }
    }

    // ---- marks

    /// <summary>A leaning name band in the school's colours.</summary>
    public static TextPlate Band(string name, string text = "", float indent = 0)
    {
        // At the natural height of 60 the letters are 31 high (60 * 0.52, rounded) and the margin
        // is 75, so a label 100 wide without indent gives a band 175 wide.
        var band = TextPlate(name, text, Parts.Band, Tone.Paper, new(0.52f, 1.25f, indent));
        var echo = Image("Echo", Parts.Echo(2), Tone.Main);
        band.Object.AddChild(echo);
        var rect = echo.Object.Rect;
        // Both anchors lie on the right edge and the pivot on the echo's left side, so the echo
        // begins where the plate ends and moves along as the text changes the width. Its 30 units
        // are not part of the plate's PreferredSize.
        rect.AnchorMin = new(1, 0);
        rect.AnchorMax = new(1, 1);
        rect.Pivot = new(0, 0.5f);
        rect.SizeDelta = new(30, 0);
        rect.AnchoredPosition = Vector2.Zero;
        return band;
    }

    /// <summary>The tag for things that the player has not seen yet.</summary>
    public static TextPlate New(string name = "New", string text = "NEW") =>
        TextPlate(name, text, Parts.Tag, Tone.Paper, new(0.62f, 0.95f, Height: 36));

    /// <summary>The red badge for news; hidden until its count is set.</summary>
    public static BadgeView Badge(string name, int count = 0)
    {
        var label = Label("Count", "", new Face(24, FontWeight.Black), Tone.Paper);
        label.Align = TextAlign.Center;
        label.Wraps = false;
        var badge = Make(
            name,
            new BadgeView
            {
                Label = label,
                Sprite = Parts.Badge,
                TakesHits = false,
            }
        );
        // The Label property only hands over the reference; this places the label in the tree.
        badge.Object.AddChild(label);
        badge.Count = count;
        return badge;
    }

    /// <summary>An amount that the player has, on a plate with an icon.</summary>
    public static Counter Counter(string name, string icon) => new(name, icon);

    /// <summary>A small coloured tag, for example for a position.</summary>
    public static TextPlate Tag(string name, string text, Color color)
    {
        var tag = TextPlate(name, text, Parts.PlainTag, Tone.Paper, new(0.62f, 0.8f, Height: 36));
        // This tints the plate itself; the letters keep the paper colour passed above.
        tag.Color = color;
        return tag;
    }

    /// <summary>
    /// Letters and Room are fractions of the plate's height, while Indent and Height are lengths.
    /// </summary>
    sealed record PlateForm(float Letters, float Room, float Indent = 0, float Height = 60);

    static TextPlate TextPlate(string name, string text, Sprite sprite, Color color, PlateForm form)
    {
        // The 30 is only a starting value: TextPlate sets the letter size from its height whenever
        // it measures its width.
        var label = Label("Text", text, new Face(30, FontWeight.Black, Leans: true), color);
        label.Align = TextAlign.Center;
        label.Wraps = false;
        label.Fit = TextFit.Shrink;
        var plate = Make(
            name,
            new TextPlate
            {
                Label = label,
                Letters = form.Letters,
                Room = form.Room,
                Indent = form.Indent,
                NaturalHeight = form.Height,
                Sprite = sprite,
                TakesHits = false,
            }
        );
        // TextPlate measures and arranges its label but does not attach it, so it has to be added
        // here.
        plate.Object.AddChild(label);
        return plate;
    }

    /// <summary>
    /// Colours left out are passed on as null, so the choice of a default lies with Gauge.
    /// </summary>
    public static Gauge Gauge(string name, bool hasBall = true, Color? color = null, Color? bed = null) => new(name, hasBall, color, bed);

    // ---- grounds

    /// <summary>An upright panel with its content.</summary>
    public static SceneObject Panel(string name, params ReadOnlySpan<INode> children) => Ground(name, Parts.Panel(), Tone.Paper, children);

    /// <summary>A darker area inside a panel.</summary>
    public static SceneObject Well(string name, params ReadOnlySpan<INode> children) =>
        Ground(name, Parts.Panel(21, 0), Tone.Mist, children);

    /// <summary>A group with a background.</summary>
    public static SceneObject Ground(string name, Sprite? sprite, Color color, params ReadOnlySpan<INode> children)
    {
        var group = Placement.Group(name, children);
        // The background is a component of the group and not a child, so it leaves the indices of
        // the children unchanged.
        group.Add(new Image { Sprite = sprite, Color = color });
        return group;
    }

    /// <summary>A row of a list, with a coloured leaning end.</summary>
    public static SceneObject Row(string name, Color color, params ReadOnlySpan<INode> children)
    {
        var row = Ground(name, Parts.Panel(24, 1), Tone.Paper, children);
        // Index 0 puts the end before the content, so the first child passed by the caller becomes
        // child 1.
        row.AddChild(Image("End", Parts.RowEnd, color).At(Edge.Left, w: 60), 0);
        return row;
    }
}
