using static Art.Interface.Look;

namespace Art.Interface;

public enum Kind
{
    /// <summary>The default.</summary>
    Plain,

    /// <summary>The main action; at most one on a screen.</summary>
    Go,

    /// <summary>Selected or switched on.</summary>
    On,

    /// <summary>On top of pictures: match, story, title.</summary>
    Glass,

    /// <summary>Actions that cannot be undone.</summary>
    Danger,

    /// <summary>Disabled.</summary>
    Off,
}

/// <summary>The colours of a kind of button. Text and ball are the colours of its label and icon.</summary>
public sealed record ButtonLook(Coat Face, SKColor Sole, SKColor Text, SKColor Ball, SKColor Rim)
{
    public static ButtonLook Of(Kind kind, School theme) =>
        kind switch
        {
            Kind.Go => new((Colors.LemonPale, Colors.Lemon), Colors.LemonEdge, Colors.Ink, theme.Main, Colors.Paper.Fade(0.9f)),
            Kind.On => new((theme.Main, theme.Deep), Colors.Ink, Colors.Paper, Colors.Lemon, Colors.Paper.Fade(0.5f)),
            Kind.Glass => new(Colors.Ink.Fade(0.82f), SKColors.Transparent, Colors.Paper, Colors.Lemon, Colors.Paper.Fade(0.35f)),
            Kind.Danger => new(
                (SKColor.Parse("#E93A5B"), Colors.Coral),
                SKColor.Parse("#9C0F2E"),
                Colors.Paper,
                Colors.Lemon,
                Colors.Paper.Fade(0.4f)
            ),
            Kind.Off => new(Colors.Off, SKColors.Transparent, Colors.OffText, Colors.OffText, Colors.Paper.Fade(0.6f)),
            _ => new((Colors.Paper, SKColor.Parse("#F1F6FC")), theme.Main, Colors.Ink, theme.Main, Colors.Line),
        };
}

public static class Buttons
{
    /// <summary>The height of the base under a button, which is also how far it can be pressed down.</summary>
    public static float Sole(float height) => MathF.Round(height * 0.08f);

    /// <summary>Draws the part that stays when the button is pressed: the base and its shadow.</summary>
    public static void ButtonSole(this Pen pen, SKRect r, Kind kind)
    {
        var color = ButtonLook.Of(kind, pen.Theme).Sole;
        if (color.Alpha == 0)
            return;
        // The face slides along the lean when it is pressed, and then hides the sole.
        float sole = Sole(r.Height);
        using var foot = Shape.Sail(r.Move(-sole * Lean, sole));
        pen.Shadow(foot);
        pen.Fill(foot, color);
    }

    public static void ButtonFace(this Pen pen, SKRect r, Kind kind)
    {
        var look = ButtonLook.Of(kind, pen.Theme);
        using var face = Shape.Sail(r);
        pen.Fill(face, look.Face);
        pen.Inside(face, () => pen.Line(face, look.Rim, 4));
    }

    /// <summary>Draws a round button for close, plus and arrows. Its icon is drawn separately.</summary>
    public static void RoundButton(this Pen pen, SKRect r, Kind kind)
    {
        var back = kind switch
        {
            Kind.Go => Colors.Lemon,
            Kind.Plain => Colors.Paper,
            Kind.On => pen.Theme.Main,
            Kind.Danger => Colors.Coral,
            Kind.Off => Colors.Off,
            _ => Colors.Ink,
        };
        float radius = r.Height / 2;
        using var rim = Shape.Circle(r.MidX, r.MidY, radius);
        using var ball = Shape.Circle(r.MidX, r.MidY, radius * 0.91f);
        pen.Shadow(ball);
        pen.Fill(rim, Colors.Paper);
        pen.Fill(ball, back);
    }
}
