namespace QV.ADV;

/// <summary>Places particle effects behind the characters, among them or in front, and moves them.</summary>
public sealed class AdvEffectPresenter : Component
{
    readonly Dictionary<string, CanvasParticles> effects = [];

    public SceneObject BackgroundParent { get; } = Placement.Group("BackgroundParticles");
    public SceneObject Anim2DParent { get; } = Placement.Group("CharacterParticles");
    public SceneObject GraphicsParent { get; } = Placement.Group("FrontParticles");

    /// <summary>An id that is taken keeps its effect, which then gets the update.</summary>
    public void OnCreate(string id, string path, int orderIndex)
    {
        if (effects.ContainsKey(id) || StageResources.Particles(path) is not { } effect)
            return;
        effects[id] = effect;
        effect.Object.Layer = orderIndex;
        var parent = GetParticleParent(orderIndex);
        parent.AddChild(effect, parent.Children.Count(other => other.Layer <= orderIndex));
    }

    SceneObject GetParticleParent(int orderIndex) =>
        orderIndex switch
        {
            2 => Anim2DParent,
            4 => GraphicsParent,
            _ => BackgroundParent,
        };

    public async Task UpdateEffect(AdvEffectModel model)
    {
        if (!effects.TryGetValue(model.Id, out var effect))
            return;
        var rect = effect.Rect;
        var (position, scale, rotation, color) = (rect.AnchoredPosition, rect.LocalScale, rect.LocalRotation, effect.Color);
        var (endPosition, endColor) = (model.Position ?? position, model.Color ?? color);
        var endScale = scale * (model.Scale ?? 1) * new Vector3(model.Inversion ? -1 : 1, 1, 1);
        var endRotation = model.Angle is { } angle ? Angles.ToRotation(new(0, 0, angle)) : rotation;
        if (!effect.IsPlaying)
            effect.Play();
        await Timed.Run(
            () => model.Duration,
            t =>
            {
                (rect.AnchoredPosition, rect.LocalScale) = (Vector2.Lerp(position, endPosition, t), Vector3.Lerp(scale, endScale, t));
                (rect.LocalRotation, effect.Color) = (Quaternion.Lerp(rotation, endRotation, t), Color.Mix(color, endColor, t));
            },
            Lifetime
        );
        if (model.IsChild)
            foreach (var child in effect.Object.Children)
                child.Transform.LocalScale = endScale;
    }

    public void OnEnd(string id)
    {
        if (effects.Remove(id, out var effect))
            effect.Object.Destroy();
    }
}
