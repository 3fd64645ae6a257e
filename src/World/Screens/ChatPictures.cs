namespace QV.World;

/// <summary>The backgrounds of the messenger: speech bubbles in the sky.</summary>
static class ChatPictures
{
    const float OpeningScale = 0.5f;

    /// <summary>The middle and the width of each bubble.</summary>
    static readonly (float X, float Y, float Width)[] bubbles =
    [
        (70, 330, 190),
        (330, 1000, 210),
        (620, 250, 150),
        (655, 640, 120),
        (45, 820, 130),
        (610, 930, 170),
        (900, 130, 220),
        (1010, 760, 260),
        (1300, 420, 200),
        (1560, 900, 240),
        (1700, 210, 260),
        (1880, 600, 160),
    ];

    public static IEnumerable<WorldFile> List()
    {
        yield return WorldFile.Picture("Image/Passchat/passchat_bgside.png", 0, static _ => Canvas.Paint(1920, 1080, 1, Sky));
        yield return WorldFile.Picture("Image/Passchat/passchat_upbasevertical.png", 0, static _ => Canvas.Paint(1080, 234, 1, Head));
        // This picture is only shown while the window opens, so half the resolution is enough.
        yield return WorldFile.Picture(
            "Image/Passchat/passchat_loginbgside.png",
            0,
            static _ => Canvas.Paint(1920, 1080, 1, Opening, OpeningScale)
        );
    }

    static void Sky(Pen pen, SKRect r)
    {
        pen.Ground(r);
        foreach (var (x, y, width) in bubbles)
            Bubble(pen, x, y, width, Canvas.Paper.Fade(0.5f));
    }

    /// <summary>The upper part of the upright window. It is transparent, so that no edge shows against the sky behind it.</summary>
    static void Head(Pen pen, SKRect r)
    {
        for (int i = 0; i < 5; i++)
            Bubble(pen, 150 + i * 190, 60 + i * 67 % 130, 110 + i * 37 % 70, Canvas.Paper.Fade(0.4f));
    }

    static void Opening(Pen pen, SKRect r)
    {
        Sky(pen, r);
        Bubble(pen, r.MidX, r.MidY, 760, Canvas.Paper, hasDots: false);
        pen.Kamomaru(r.MidX, r.MidY, 330, 0, wink: true);
    }

    static void Bubble(Pen pen, float x, float y, float width, SKColor color, bool hasDots = true)
    {
        float height = width * 0.62f;
        float dot = width * 0.05f;
        var box = SKRect.Create(x - width / 2, y - height / 2, width, height);
        using var sheet = Shape.Sheet(box, height * 0.4f);
        using var tail = Shape.Lines(
            true,
            [
                box.Left + width * 0.2f,
                box.Bottom - height * 0.1f,
                box.Left + width * 0.1f,
                box.Bottom + height * 0.24f,
                box.Left + width * 0.42f,
                box.Bottom - 1,
            ]
        );
        using var whole = sheet.Op(tail, SKPathOp.Union);
        pen.Fill(whole, color);
        if (!hasDots)
            return;
        for (int i = -1; i <= 1; i++)
            pen.Fill(Shape.Circle(x + i * width * 0.2f, y, dot), pen.Theme.Second.Fade(0.45f));
    }
}
