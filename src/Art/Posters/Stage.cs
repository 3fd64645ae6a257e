using Art.People;
using Engine;

namespace Art.Posters;

/// <summary>Places people in pictures.</summary>
public static class Stage
{
    public static readonly FigureMoves Moves = FigureMoves.Read(Art.People.Moves.Text);

    /// <param name="neck">The position of the pit of the neck.</param>
    /// <param name="size">Canvas units for one unit of a figure, whose head is 270 units high.</param>
    /// <param name="mood">The expression; the person's own when empty.</param>
    public static void Stand(
        SKCanvas canvas,
        Person who,
        Clothes clothes,
        SKPoint neck,
        float size,
        string mood = "",
        string? stance = null,
        bool hasHead = true
    )
    {
        float scale = size * canvas.TotalMatrix.ScaleY;
        float floor = (canvas.DeviceClipBounds.Bottom / canvas.TotalMatrix.ScaleY - neck.Y) / size + 20;
        using var whole = PersonPainter.Paint(who, clothes, scale, new(stance) { Floor = floor });
        using var figure = hasHead
            ? whole
            : whole with
            {
                Model = whole.Model with { Layers = [.. whole.Model.Layers.Where(static layer => layer.On != FigurePart.Head)] },
            };
        var pose = new FigurePose();
        Moves.Expression(mood == "" ? who.Mood : mood)?.AddTo(pose);
        whole.Bear(pose);
        canvas.Save();
        canvas.Translate(neck);
        canvas.Scale(size);
        figure.Draw(canvas, pose);
        canvas.Restore();
    }

    public static bool Knows(string expression, string stance) => Moves.Expression(expression) != null && Stance.Has(stance);

    /// <summary>Draws several people side by side, the first of them in front in the middle, so that no face is covered.</summary>
    /// <param name="ids">Their ids, separated by spaces.</param>
    /// <param name="room">The area for their heads and chests; what reaches below is cut off by the picture.</param>
    public static void Group(SKCanvas canvas, string ids, SKRect room)
    {
        var people = ids.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToArray();
        float step = people.Length > 1 ? (room.Width - room.Height * 0.6f) / (people.Length - 1) : 0;
        float size = Math.Min(room.Height * 0.00215f, step > 0 ? step / 190 : float.MaxValue);
        bool isBust = people.Length > 1 && room.Bottom > canvas.LocalClipBounds.Bottom;
        // From the outside to the middle, and every second one a little further back.
        var places = Enumerable.Range(0, people.Length).OrderByDescending(i => Math.Abs(i - (people.Length - 1) / 2f)).ToArray();
        for (int i = 0; i < places.Length; i++)
        {
            int place = places[i];
            float x = people.Length > 1 ? room.Left + room.Height * 0.3f + place * step : room.MidX;
            float far = place % 2 * 0.08f;
            var who = Cast.People[people[^(i + 1)]];
            Stand(
                canvas,
                who,
                Clothes.Uniform,
                new(x, room.Bottom - (140 + far * 400) * size),
                size * (1 - far),
                stance: isBust ? AmongBusts(who) : BesideOthers(who, place == people.Length - 1)
            );
        }
    }

    /// <summary>The stance for a picture that would cut off some gestures, so that only fingertips or a piece of an arm remained.</summary>
    /// <returns>The resting stance, or null for somebody whose own stance fits.</returns>
    public static string? Without(Person who, params ReadOnlySpan<string> gestures) =>
        gestures.Contains(who.Stance.TrimStart('~')) ? who.Rest : null;

    /// <summary>A waving hand would cover the face of the next person to the right.</summary>
    static string? BesideOthers(Person who, bool isRightmost) => who.Stance == "wave" && !isRightmost ? who.Rest : null;

    /// <summary>On the right, whoever stands in front hides most of a hand that is raised towards the middle.</summary>
    static string? BehindOthers(Person who) => who.Stance is "~fist" or "~hint" or "~peace" or "~chest" or "~offer" ? who.Rest : null;

    /// <summary>
    /// In a row of busts, the next person or the edge of the picture hides most of a hand on the right, and an open hand is too low.
    /// </summary>
    static string? AmongBusts(Person who) =>
        who.Stance is "wave" or "fist" or "hint" or "peace" or "chest" or "~chest" or "offer" or "~offer" ? who.Rest : null;

    static readonly (float X, float Y, float Size)[] five =
    [
        (0.175f, 475, 0.57f),
        (0.875f, 465, 0.58f),
        (0.335f, 510, 0.63f),
        (0.7f, 500, 0.64f),
        (0.505f, 505, 0.76f),
    ];

    /// <summary>Draws a team on a transparent background, from back to front.</summary>
    /// <param name="margin">The space kept free at both sides, for elbows.</param>
    public static SKImage Five(int width, int height, int[] people, float grown = 1, float margin = 0)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // The places are those of the title's picture, which is 1,100 wide.
        float room = width - 2 * margin;
        float scale = room / 1100f;
        for (int i = 0; i < people.Length; i++)
        {
            var (x, y, size) = five[i];
            var who = Cast.People[people[i]];
            Stand(
                surface.Canvas,
                who,
                Clothes.Uniform,
                new(margin + x * room, height - (800 - y) * scale * grown),
                size * scale * grown,
                stance: BesideOthers(who, i == 1) ?? (x > 0.6f ? BehindOthers(who) : null)
            );
        }
        return surface.Snapshot();
    }
}
