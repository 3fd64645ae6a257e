using static QV.QVConstants.App.Se;

namespace QV.UI;

/// <summary>
/// Makers of everything that screens are built from. Each makes a named object and returns the component that the screen
/// works with; <c>At</c> then says where it goes.
/// </summary>
public static partial class Kit
{
    /// <summary>Adds a component to a new object with this name.</summary>
    public static T Make<T>(string name, T component)
        where T : Component
    {
        SceneObject.Flat(name, component);
        return component;
    }

    // ---- texts and pictures

    public static string Text(string key) => TextManager.Instance.GetText(key);

    /// <summary>The text for a key, with its numbered placeholders filled in.</summary>
    public static string Text(string key, params object?[] args) => TextManager.Instance.GetFormatText(key, args);

    public static Label Label(
        string name,
        string text = "",
        Face? face = null,
        Color? color = null,
        TextAlign? align = null,
        TextFit fit = TextFit.Overflow
    )
    {
        var label = Make(
            name,
            new Label
            {
                Text = text,
                Color = color ?? Tone.Ink,
                Fit = fit,
            }
        );
        label.Align = align ?? label.Align;
        (face ?? Face.Body).Dress(label);
        return label;
    }

    /// <summary>A label of one line. Its text shrinks when it is too long.</summary>
    public static Label Line(string name, string text = "", Face? face = null, Color? color = null, TextAlign? align = null)
    {
        var label = Label(name, text, face, color, align ?? TextAlign.Left, TextFit.Shrink);
        label.Wraps = false;
        return label;
    }

    /// <summary>A line for text that a player wrote. It is shown without markup and shrinks when it is too long.</summary>
    public static Label Written(string name, Face? face = null, Color? color = null, TextAlign? align = null, bool wraps = false)
    {
        var label = Line(name, "", face, color, align);
        label.HasMarkup = false;
        label.Wraps = wraps;
        return label;
    }

    /// <summary>The small heading above a value.</summary>
    public static Label Caption(string textKey, Color? color = null, TextAlign? align = null) =>
        Line("Title", Text(textKey), Face.Note, color ?? Tone.Muted, align);

    /// <summary>A white text with a dark outline, for use over pictures.</summary>
    public static Label Shout(string name, string text = "", Face? face = null, Color? color = null)
    {
        var label = Label(name, text, face ?? Face.Title, color ?? Tone.Paper);
        label.Outline = MathF.Max(label.Size * 0.1f, 3);
        label.OutlineColor = Tone.Ink;
        return label;
    }

    public static Image Image(string name, Sprite? sprite = null, Color? color = null) =>
        Make(
            name,
            new Image
            {
                Sprite = sprite,
                Color = color ?? Color.White,
                TakesHits = false,
            }
        );

    /// <summary>A picture from the asset bundles, loaded when it is first shown. Its size has to be set.</summary>
    public static Image Image(string name, string path) => Picture(name, path).Image!;

    /// <summary>A picture that changes; the returned loader shows another one.</summary>
    public static ImageLoader Picture(string name, string path = "")
    {
        var image = Image(name);
        image.IsEmptyHidden = true;
        return image.Object.Add(new ImageLoader { Image = image, FirstPath = path });
    }

    /// <summary>An icon by its name; the accent is the colour of the ball in it.</summary>
    public static MarkImage Icon(string name, string icon, Color? color = null, Color? accent = null) =>
        Make(
            name,
            new MarkImage
            {
                Mark = icon == "" ? null : Parts.Icon(icon),
                Color = color ?? Tone.Ink,
                Accent = accent ?? Tone.Main,
            }
        );

    // ---- buttons

    public static QVButton Button(string name, string text = "", string icon = "", Kind kind = Kind.Plain, float textSize = 0) =>
        MakeButton(name, text, icon, kind, isRound: false, textSize);

    /// <summary>A ball with an icon: close, plus, arrows.</summary>
    public static QVButton Round(string name, string icon, Kind kind = Kind.Plain) => MakeButton(name, "", icon, kind, isRound: true, 0);

    /// <summary>A round button that changes a number, a page or a scale by one step. Every click counts, however quick.</summary>
    public static QVButton Stepper(string name, string icon)
    {
        var button = Round(name, icon);
        button.CountsEveryClick = true;
        return button;
    }

    /// <summary>A high button with its icon above the text, as in menus.</summary>
    public static QVButton Tile(string name, string icon, string text, Kind kind = Kind.Plain)
    {
        var body = MakeBody(name, text, icon, kind, textSize: 27, isTile: true);
        return body.Object.Add(new QVButton { Body = body, IsScaleForcePivotCenter = false });
    }

    static QVButton MakeButton(string name, string text, string icon, Kind kind, bool isRound, float textSize)
    {
        var body = MakeBody(name, text, icon, kind, isRound, textSize);
        return body.Object.Add(new QVButton { Body = body, IsScaleForcePivotCenter = false });
    }

    static ButtonBody MakeBody(
        string name,
        string text,
        string icon,
        Kind kind = Kind.Plain,
        bool isRound = false,
        float textSize = 0,
        bool isTile = false
    )
    {
        var label = Label("Text", text, new Face(33, FontWeight.ExtraBold, Leans: true));
        label.Fit = TextFit.Shrink;
        label.Wraps = false;
        label.Align = TextAlign.Center;
        var mark = Icon("Icon", icon);
        var top = Image("Face").At(Edge.Fill);
        top.Object.AddChild(mark);
        top.Object.AddChild(label);
        var body = new ButtonBody
        {
            Top = top,
            Text = label,
            Icon = mark,
            IsRound = isRound,
            IsTile = isTile,
            TextSize = textSize,
            Kind = kind,
        };
        SceneObject.Flat(name, body).AddChild(top);
        return body;
    }

    /// <summary>A picture that can be tapped; without a picture, an invisible area.</summary>
    public static QVButton Area(string name, Sprite? sprite = null)
    {
        var button = sprite == null ? new QVButton { ButtonSeType = SystemSeType.None, CountsEveryClick = true } : new();
        SceneObject.Flat(name, sprite == null ? new HitArea() : new Image { Sprite = sprite }, button);
        return button;
    }
}
