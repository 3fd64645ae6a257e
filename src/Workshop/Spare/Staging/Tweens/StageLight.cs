namespace Performances;

/// <summary>The light of a camera, with separate values for colour and strength, so that each can be animated.</summary>
public sealed class StageLight(Camera3D camera) : Component
{
    Color color = new(camera.Light.SunTint.X, camera.Light.SunTint.Y, camera.Light.SunTint.Z, 1);
    float intensity = 1;

    public Color Color
    {
        get => color;
        set => Shine(value, intensity);
    }

    public float Intensity
    {
        get => intensity;
        set => Shine(color, value);
    }

    void Shine(Color tint, float strength)
    {
        color = tint;
        intensity = strength;
        camera.Light = camera.Light with { SunTint = new Vector3(tint.R, tint.G, tint.B) * strength };
    }
}
