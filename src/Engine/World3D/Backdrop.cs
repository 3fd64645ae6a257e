namespace Engine;

public enum BackdropPattern
{
    Rays,
    Streaks,
    Stars,
    Water,
    Grid,
    Spot,
}

/// <summary>A moving pattern in two colours behind everything else. Patterns with a floor have their middle below the object.</summary>
public sealed class Backdrop(BackdropPattern pattern) : Visual
{
    static readonly Shader Patterns = new("backdrop");
    Color dark;
    Color light;
    float age;

    public void Show(Color darkColor, Color lightColor, float seconds)
    {
        dark = darkColor;
        light = lightColor;
        Change(ref age, seconds);
    }

    protected internal override void Draw(WorldView view) =>
        view.Add(
            Phase.Scenery,
            Patterns,
            null,
            null,
            0,
            4,
            1,
            [
                new(view.Spread, view.Aspect, age, (int)pattern),
                new(dark.R, dark.G, dark.B, 1),
                new(light.R, light.G, light.B, 1),
                new(Transform.Position, 0),
            ]
        );
}
