using Performances.DataAssets;

namespace Performances;

/// <summary>A set of sweeping beams from one point. Each has a white core and a halo whose colour runs through a tween asset.</summary>
public class LaserRoot : Graphic, ILateFrame
{
    float[]? lengths;

    public TweenColorAsset TweenAsset { get; set; } = new(Color.White, Color.White, 1);
    public int Beams { get; init; } = 1;

    /// <summary>Degrees clockwise from straight up: the middle of the set, the angle between two beams, and how far it swings.</summary>
    public float Heading { get; init; }
    public float Spread { get; init; }
    public float Swing { get; init; }

    /// <summary>Swings a second; a negative rate mirrors the motion.</summary>
    public float Rate { get; init; } = 0.4f;
    public float Length { get; init; } = 1500;

    /// <summary>The halo's width at the source and at the end.</summary>
    public Vector2 Widths { get; init; } = new(18, 46);
    public float Strength { get; init; } = 1;
    public bool HasCore { get; init; } = true;

    /// <summary>How far below the source the floor lies. Beams end there.</summary>
    public float Ground { get; init; } = float.PositiveInfinity;
    public override bool TakesHits { get; set; }

    protected float Age { get; private set; }
    protected float Middle => Heading + Swing * MathF.Sin(Age * Rate * MathF.Tau);

    protected override void OnEnabled()
    {
        Age = 0;
        lengths = null;
    }

    public void LateFrame()
    {
        Age += Time.Delta;
        MarkRedraw();
    }

    protected Color ColorOuter => TweenAsset.Lerp(TweenAsset.Start, TweenAsset.End, Age / TweenAsset.Duration);

    protected static Vector2 Way(float degrees) =>
        new(MathF.Sin(float.DegreesToRadians(degrees)), MathF.Cos(float.DegreesToRadians(degrees)));

    protected override void Paint(Painter painter)
    {
        lengths ??= [.. Enumerable.Repeat(Length, Beams)];
        float open = Math.Min(Age * 5, 1) * (0.8f + 0.2f * MathF.Cos(Age * 5));
        for (int i = 0; i < Beams; i++)
        {
            var way = Way(Middle + (i - (Beams - 1) / 2f) * Spread * open);
            bool hits = way.Y < 0 && Ground / -way.Y <= Length;
            if (hits)
                lengths[i] = Math.Min(lengths[i], Ground / -way.Y);
            var end = way * lengths[i];
            PaintBeam(painter, end);
            if (hits)
                painter.Draw(
                    TrainingLights.Shared.Glow.Take(painter.Scale),
                    new(end.X - Widths.Y, end.Y - Widths.Y / 5, Widths.Y * 2, Widths.Y * 0.4f),
                    ColorOuter.Fade(0.7f),
                    addsLight: true
                );
        }
        painter.Draw(TrainingLights.Shared.Glow.Take(painter.Scale), new(-70, -70, 140, 140), ColorOuter, addsLight: true);
    }

    protected void PaintBeam(Painter painter, Vector2 end)
    {
        painter.Beam(Vector2.Zero, end, Widths, Quads.Light(ColorOuter, Strength), 0);
        if (HasCore)
            painter.Beam(Vector2.Zero, end, new(7, 9), Quads.Light(Color.White), 0);
    }
}

/// <summary>A sheet of light that opens like a fan between two edge beams.</summary>
public sealed class LaserFace : LaserRoot
{
    const int Blades = 24;
    const float OpeningSeconds = 0.45f;

    /// <summary>The angle of the open fan.</summary>
    public float Degree { get; init; } = 120;

    protected override void Paint(Painter painter)
    {
        float open = 1 - MathF.Pow(1 - Math.Clamp(Age / OpeningSeconds, 0.01f, 1), 3);
        float degree = Degree * open;
        float radius = Length * open;
        float first = Middle - degree / 2;
        for (int i = 0; i < Blades; i++)
        {
            uint color = Quads.Light(ColorOuter, Strength * (0.6f + 0.4f * MathF.Sin(i * 2.4f + Age * 9)));
            painter.Quad(
                default,
                default,
                Way(first + degree * i / Blades) * radius,
                Way(first + degree * (i + 1) / Blades) * radius,
                color,
                0
            );
        }
        PaintBeam(painter, Way(first) * radius);
        PaintBeam(painter, Way(first + degree) * radius);
    }
}
