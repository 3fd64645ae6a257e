namespace QV.ADV;

/// <summary>A colour effect on a camera of the stage.</summary>
public abstract class ImageEffectBase(Matrix4x4 matrix) : ColorFilter(matrix);

public sealed class SepiaTone() : ImageEffectBase(Sepia);

/// <summary>Maps brightness onto a ramp between two colours; the offset shifts it along the ramp.</summary>
public sealed class Grayscale(Color dark, Color light, float rampOffset) : ImageEffectBase(Ramp(Rgb(dark), Rgb(light), rampOffset))
{
    public Grayscale()
        : this(Color.Black, Color.White, 0) { }

    static Vector3 Rgb(Color color) => new(color.R, color.G, color.B);

    static Matrix4x4 Ramp(Vector3 dark, Vector3 light, float offset) =>
        Toned(light - dark) * Matrix4x4.CreateTranslation(Vector3.Lerp(dark, light, offset));
}

public sealed class NegapojiEffect() : ImageEffectBase(Negative);

public sealed class BlackOut() : ImageEffectBase(Black);
