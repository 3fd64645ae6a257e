/*
 * Keeps each particle effect under its script id, from OnCreate until OnEnd destroys it. OnCreate
 * hangs it in one of three parents by its order number, and UpdateEffect then starts it and blends
 * position, scale, rotation and colour to the model's values.
 */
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
        // Inserting after all siblings of the same or a lower order keeps them sorted, and equals
        // in order of creation: with orders 0, 0 and 3 present, a 1 goes to index 2.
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
        var position = rect.AnchoredPosition;
        var scale = rect.LocalScale;
        var rotation = rect.LocalRotation;
        var color = effect.Color;
        var endPosition = model.Position ?? position;
        var endColor = model.Color ?? color;
        // Scale and inversion apply to the present scale: at (2, 2), a factor of 1.5 with
        // inversion ends at (-3, 3), and a second inversion would turn it back.
        var endScale = scale * (model.Scale ?? 1) * new Vector3(model.Inversion ? -1 : 1, 1, 1);
        var endRotation = model.Angle is { } angle ? Angles.ToRotation(new(0, 0, angle)) : rotation;
        if (!effect.IsPlaying)
            effect.Play();
        await Timed.Run(
            () => model.Duration,
            t =>
            {
                rect.AnchoredPosition = Vector2.Lerp(position, endPosition, t);
                rect.LocalScale = Vector3.Lerp(scale, endScale, t);
                rect.LocalRotation = Quaternion.Lerp(rotation, endRotation, t);
                effect.Color = Color.Mix(color, endColor, t);
            },
            Lifetime
        );
        // Children take the final scale in one step once the movement is over.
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
