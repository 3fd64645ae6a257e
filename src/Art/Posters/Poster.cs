using Art.Interface;
using Art.Signs;

namespace Art.Posters;

/// <summary>
/// Posters of all sizes in one style: the bay at a time of day, the path of a ball in a school's colours, a name and an icon.
/// </summary>
/// <param name="Icon">An icon's name; the mascot when empty.</param>
/// <param name="Seed">Varies the clouds.</param>
/// <param name="People">The people shown instead of the icon, as ids separated by spaces.</param>
public sealed record Poster(
    int Width,
    int Height,
    string Title,
    string Line,
    int School,
    string Icon = "",
    int Seed = 1,
    string People = ""
)
{
    static readonly Daylight[] days = [Daylight.Morning, Daylight.Dusk, Daylight.Night, Daylight.Mist];

    public void Paint(Pen pen, SKRect r)
    {
        var day = days[Seed % days.Length];
        pen.Bay(r, day, 0.68f, 0.78f, Seed);
        Path(pen, r);
        if (People != "")
        {
            int count = People.Split(' ').Length;
            float wide = Math.Min(r.Height * (0.5f + count * 0.42f), r.Width * 0.62f);
            // Somebody alone may wave, and the hand needs room.
            float margin = r.Height * (count == 1 ? 0.14f : 0.06f);
            var room = SKRect.Create(r.Right - wide - margin, r.Height * 0.04f, wide, r.Height);
            Stage.Group(pen.Canvas, People, room);
            Words(pen, SKRect.Create(r.Width * 0.05f, 0, room.Left - r.Width * 0.05f - r.Height * 0.12f, r.Height));
            return;
        }
        float sign = Math.Min(r.Height * 0.78f, r.Width * 0.32f);
        float x = r.Right - sign * 0.62f - r.Width * 0.02f;
        Sign(pen, x, r.MidY - r.Height * 0.02f, sign);
        Words(pen, SKRect.Create(r.Width * 0.05f, 0, x - sign * 0.6f - r.Width * 0.07f, r.Height));
    }

    /// <summary>Draws five bands that rise from the left under the icon. The school's own is the widest.</summary>
    void Path(Pen pen, SKRect r)
    {
        float rise = Math.Min(r.Width * 0.16f, r.Height * 0.45f);
        float low = r.Height * 0.98f;
        float thin = r.Height * 0.035f;
        for (int i = 0; i < Look.Schools.Count; i++)
        {
            float y = low - i * thin * 1.15f;
            pen.Fill(Shape.Lines(true, [0, y, r.Right, y - rise, r.Right, y - rise + thin, 0, y + thin]), Look.Schools[i].Main);
        }
        float foot = low + thin;
        pen.Fill(
            Shape.Lines(true, [0, foot, r.Right, foot - rise, r.Right, r.Bottom, 0, r.Bottom]),
            new([pen.Theme.Main, pen.Theme.Deep], Across: true)
        );
    }

    void Sign(Pen pen, float x, float y, float size)
    {
        if (Icon == "")
        {
            pen.Kamomaru(x, y, size, 10);
            return;
        }
        using var disc = Shape.Circle(x, y, size * 0.46f);
        using var rim = Shape.Circle(x, y, size * 0.5f);
        pen.Glow(rim, Look.Colors.Ink.Fade(0.3f), size * 0.06f, size * 0.04f);
        pen.Fill(rim, Look.Colors.Paper);
        pen.Fill(disc, (pen.Theme.Main, pen.Theme.Deep));
        pen.Icon(Icon, x, y, size * 0.58f, Look.Colors.Paper, Look.Colors.Lemon);
    }

    void Words(Pen pen, SKRect room)
    {
        var lines = Lettering.Break(Title, room.Width > room.Height * 3.2f ? 1 : 2);
        float size = Math.Min(room.Height * (lines.Length == 1 ? 0.3f : 0.23f), room.Width * 0.2f);
        float y = room.Height * (Line == "" ? 0.47f : 0.4f) - (lines.Length - 1) * size * 0.6f;
        var letters = Letters.Shout(size, Look.Colors.Paper);
        foreach (var line in lines)
        {
            pen.Fit(line, room.Left, y, room.Width, letters.Edged(Look.Colors.Ink, size * 0.11f));
            y += size * 1.22f;
        }
        float small = Math.Max(size * 0.46f, 22);
        foreach (var line in Line == "" ? [] : Lettering.Break(Line, Line.Length * small > room.Width ? 2 : 1))
        {
            pen.Fit(
                line,
                room.Left,
                y - size * 0.1f,
                room.Width,
                Letters.Say(small, Look.Colors.Ink, Engine.FontWeight.Black).Edged(Look.Colors.Paper, small * 0.13f)
            );
            y += small * 1.2f;
        }
    }
}
