namespace QV.ADV;

/// <summary>The cameras of all layers, which move and zoom as one.</summary>
public sealed class AdvCameraController
{
    readonly AdvCamera[] cameras = [.. Enum.GetValues<EAdvAnim2DLayer>().Select(static layer => Make($"{layer}Camera", new AdvCamera()))];

    public Vector2 Position => cameras[0].Position;
    public float Size => cameras[0].Size;

    public AdvCamera GetCamera(EAdvAnim2DLayer layer) => cameras[(int)layer];

    public void Look(Vector2 position, float size)
    {
        foreach (var camera in cameras)
            camera.Look(position, size);
    }
}
