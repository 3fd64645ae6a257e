namespace QV.ADV;

/// <summary>Keeps a particle icon beside its character. It fades with him only when he leaves.</summary>
public sealed class ComicIconParticleExecutor(CanvasParticles particles) : ManpuFollower
{
    public void Initialize(A2DModelCore character, Vector2 offset)
    {
        character.SetManpSpriteID(Name);
        PlaceBeside(character.Position, offset);
    }

    public override void OnSetManpAlpha(float afterAlpha) { }

    public override void OnUpdateAlpha(float t) => particles.Alpha = float.Lerp(particles.Alpha, 0, t);
}
