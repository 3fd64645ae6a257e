namespace Performances;

/// <summary>A place for small figures, with the pictures of its layers from back to front.</summary>
public sealed record TrainingPlace(PlaceContent Content, IReadOnlyList<Sprite> Layers) : IDisposable
{
    public void Dispose()
    {
        foreach (var layer in Layers)
            layer.Dispose();
    }
}
