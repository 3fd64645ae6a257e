using Art.Interface;
using SkiaSharp;

namespace QV.UI;

/// <summary>
/// The painted parts of the interface. Each is one sprite for the whole run. It is painted in the colours of the player's school, in the
/// window's resolution, once for each height or size in use.
/// </summary>
public static class Parts
{
    /// <summary>The space around a part for its shadow and rim.</summary>
    const float SmallRoom = 24;
    const float LargeRoom = 60;

    sealed class Cache : Dictionary<string, Sprite>;

    static Sprite Take(string name, Func<School, Sprite> make, float shoulder = 0, bool isLeaning = false)
    {
        var cache = App.Current.Single<Cache>();
        if (!cache.TryGetValue(name, out var sprite))
            cache[name] = sprite = new SkinSprite(make)
            {
                Name = name,
                Shoulder = shoulder,
                IsLeaning = isLeaning,
            };
        return sprite;
    }

    static Border Around(float room) => new(room, room, room, room);

    static Action<SKCanvas> With(School school, Vector2 size, Action<Pen, SKRect> paint) =>
        canvas => paint(new(canvas, school), SKRect.Create(size.X, size.Y));

    /// <summary>A leaning part. It is painted for each height and only stretched in width.</summary>
    /// <param name="turn">The width of the shadow beside the corners, which must not be stretched.</param>
    public static Sprite Leaning(string name, Action<Pen, SKRect> paint, float turn = 18) =>
        Take(
            name,
            school => new PartSprite(
                size =>
                {
                    float end = MathF.Ceiling(size.Y * 0.5f) + turn;
                    var own = new Vector2(end * 2 + 12, size.Y);
                    return new DrawnSprite(own, With(school, own, paint))
                    {
                        Name = name,
                        Border = new(end, 0, end, 0),
                        Bleed = Around(SmallRoom),
                    };
                },
                stretches: true
            ),
            isLeaning: true
        );

    /// <summary>An upright part in one colour. Only its corners keep their shape when it is stretched.</summary>
    public static Sprite Standing(string name, float shoulder, int shadow, Action<Pen, SKRect> paint) =>
        Take(
            name,
            school =>
            {
                // The shadow turns the corner too.
                float end = shoulder + (shadow > 0 ? 3 * Look.Shadows[shadow - 1].Blur : 0);
                var own = new Vector2(end * 2 + 12);
                var sprite = new DrawnSprite(own, With(school, own, paint))
                {
                    Name = name,
                    Border = Around(end),
                    Bleed = Around(shadow > 1 ? LargeRoom : SmallRoom),
                };
                return new PartSprite(_ => sprite, stretches: true);
            },
            shoulder
        );

    /// <summary>A part that is painted for every size in use. Animate its scale, not its size.</summary>
    /// <param name="room">The space around it for a shadow that grows with the part, as a fraction of its height.</param>
    public static Sprite Whole(string name, Action<Pen, SKRect> paint, Vector2 natural = default, float room = 0) =>
        Take(
            name,
            school => new PartSprite(
                size => new DrawnSprite(size, With(school, size, paint))
                {
                    Name = name,
                    Bleed = Around(Math.Max(SmallRoom, size.Y * room)),
                },
                stretches: false
            )
            {
                Natural = natural,
            }
        );

    // ---- the parts that most screens use

    public static Sprite ButtonFace(Kind kind) => Leaning($"face {kind}", (pen, r) => pen.ButtonFace(r, kind), 4);

    public static Sprite ButtonSole(Kind kind) => Leaning($"sole {kind}", (pen, r) => pen.ButtonSole(r, kind));

    public static Sprite RoundButton(Kind kind) => Whole($"round {kind}", (pen, r) => pen.RoundButton(r, kind));

    /// <summary>An upright panel in white; tint it for other colours.</summary>
    public static Sprite Panel(float shoulder = 32, int shadow = 2) =>
        Standing($"panel {shoulder} {shadow}", shoulder, shadow, (pen, r) => pen.Panel(r, Look.Colors.Paper, shoulder, shadow));

    /// <summary>A leaning plate in the school's colours, for name bands and chosen tabs.</summary>
    public static Sprite Band => Leaning("band", (pen, r) => pen.Plate(r, (pen.Theme.Main, pen.Theme.Deep), 1));

    /// <summary>A leaning plate in white without a shadow, to be tinted.</summary>
    public static Sprite Plate => Leaning("plate", (pen, r) => pen.Plate(r, Look.Colors.Paper), 3);

    /// <summary>A dark, partly transparent leaning plate.</summary>
    public static Sprite Glass => Leaning("glass", (pen, r) => pen.Plate(r, Look.Colors.Ink.Fade(0.82f)), 3);

    /// <summary>The white stripes behind the left edge of a moving part. They end at that edge.</summary>
    public static Sprite Echo(int count) =>
        Whole(
            $"echo {count}",
            (pen, r) =>
            {
                using var slivers = Shape.Echo(SKRect.Create(r.Right, r.Top, 0, r.Height), count, r.Height * 0.14f, r.Height * 0.1f);
                pen.Fill(slivers, Look.Colors.Paper);
            }
        );

    public static Sprite GaugeBed => Leaning("gauge bed", (pen, r) => pen.GaugeBed(r, Look.Colors.Paper), 3);

    /// <summary>The trail of a full gauge. Lower values show only a part of it.</summary>
    public static Sprite GaugeTrail =>
        Whole("gauge trail", (pen, r) => pen.GaugeTrail(r, new([pen.Theme.Second, pen.Theme.Main], Across: true)));

    public static Sprite GaugeFill => Whole("gauge fill", (pen, r) => pen.GaugeTrail(r, Look.Colors.Paper));

    /// <summary>The plates of a dialog: the sheet, and a second one behind it in the school's colour.</summary>
    public static Sprite Dialog => Standing("dialog", 48, 3, (pen, r) => pen.DialogPlates(r, pen.Theme.Main, Look.Colors.Paper));

    /// <summary>The plates of a dialog in yellow, for the menu.</summary>
    public static Sprite LemonDialog =>
        Standing("lemon dialog", 48, 3, (pen, r) => pen.DialogPlates(r, Look.Colors.LemonEdge, Look.Colors.Lemon));

    /// <summary>The pale lines in the upper right of large panels.</summary>
    public static Sprite Wake =>
        Whole(
            "wake",
            (pen, r) =>
            {
                using var sheet = Shape.Sheet(r, 0);
                pen.Inside(sheet, () => pen.Wake(r, Look.Colors.Mist));
            }
        );

    public static Sprite Toast => Leaning("toast", (pen, r) => pen.Plate(r, Look.Colors.Ink.Fade(0.94f), 2));

    public static Sprite Tag => Leaning("tag", (pen, r) => pen.Tag(r, Look.Colors.Coral), 3);

    /// <summary>A small leaning tag in white without a rim, to be tinted.</summary>
    public static Sprite PlainTag => Leaning("plain tag", (pen, r) => pen.Tag(r, Look.Colors.Paper, 0), 3);

    public static Sprite Badge => Leaning("badge", (pen, r) => pen.Badge(r), 0);

    public static Sprite Ball => Whole("ball", (pen, r) => pen.Ball(r.MidX, r.MidY, r.Height / 2), new(48), 0.5f);

    public static Sprite Dot => Whole("dot", (pen, r) => pen.Fill(Shape.Circle(r.MidX, r.MidY, r.Height / 2), Look.Colors.Paper));

    /// <summary>A thin circle in white.</summary>
    public static Sprite Ring => Whole("ring", (pen, r) => pen.Line(Shape.Circle(r.MidX, r.MidY, r.Height / 2 - 3), Look.Colors.Paper, 6));

    /// <summary>A thin rounded bar in white.</summary>
    public static Sprite Bar => Standing("bar", 4, 0, (pen, r) => pen.Fill(Shape.Round(r, 4), Look.Colors.Paper));

    /// <summary>The leaning left end of a list row, in white.</summary>
    public static Sprite RowEnd =>
        Whole(
            "row end",
            (pen, r) =>
            {
                float lean = r.Height * Look.Lean;
                using var end = Shape.Corners(
                    (r.Left, r.Top, 24),
                    (r.Left + 14 + lean, r.Top, 0),
                    (r.Left + 14, r.Bottom, 0),
                    (r.Left, r.Bottom, 6)
                );
                pen.Fill(end, Look.Colors.Paper);
            }
        );

    public static Sprite Rarity(int rarity)
    {
        var look = Look.Rarities[rarity - 1];
        return Whole($"rarity {rarity}", (pen, r) => pen.RarityTag(r, look), new(Marks.RarityWidth(42, look), 42));
    }

    public static Sprite Pennant(int school) =>
        Whole($"pennant {school}", (pen, r) => pen.Pennant(r, Look.Schools[school - 1]), new(93, 84));

    public static Sprite ItemFrame(int rarity) =>
        Whole($"item {rarity}", (pen, r) => pen.ItemFrame(r, Look.Rarities[rarity - 1]), new(120, 150));

    /// <summary>The frame of an item without its plate.</summary>
    public static Sprite ItemSquare(int rarity) =>
        Whole(
            $"item square {rarity}",
            (pen, r) =>
            {
                var look = Look.Rarities[rarity - 1];
                var square = SKRect.Create(r.Left, r.Top, r.Width, r.Width);
                pen.Panel(square, new Coat(look.Foil, Across: true), r.Width * 0.2f, 1);
                pen.Panel(square.Grow(-6), Look.Colors.Paper.Fade(0.72f), r.Width * 0.16f, 0);
            },
            new(120, 150)
        );

    /// <summary>A thin leaning line in white, for example between the parts of a gauge.</summary>
    public static Sprite Sliver =>
        Whole(
            "sliver",
            (pen, r) =>
            {
                float lean = r.Height * Look.Lean;
                using var line = Shape.Lines(true, [r.Left + lean, r.Top, r.Right, r.Top, r.Right - lean, r.Bottom, r.Left, r.Bottom]);
                pen.Fill(line, Look.Colors.Paper);
            }
        );

    public static Sprite CardFrame(int rarity) => Whole($"card {rarity}", (pen, r) => pen.CardFrame(r, Look.Rarities[rarity - 1]));

    /// <summary>The bright background of menu screens.</summary>
    public static Sprite Ground => Whole("ground", (pen, r) => pen.Ground(r));

    public static Sprite Mascot(bool winks = false) =>
        Whole($"mascot {winks}", (pen, r) => pen.Kamomaru(r.MidX, r.MidY, r.Height * 0.8f, 0, winks), new(240));

    /// <summary>An icon by its name. An unknown name is logged once and shows a ball.</summary>
    public static Mark Icon(string name)
    {
        var marks = App.Current.Single<Dictionary<string, Mark>>();
        if (marks.TryGetValue(name, out var mark))
            return mark;
        if (!Art.Interface.Icon.All.TryGetValue(name, out var icon))
        {
            App.Current.Log.WarnOnce($"There is no icon '{name}' in icons.txt");
            icon = Art.Interface.Icon.All["ball"];
        }
        return marks[name] = new(icon.Main, icon.Ball, Art.Interface.Icon.Grid);
    }
}
