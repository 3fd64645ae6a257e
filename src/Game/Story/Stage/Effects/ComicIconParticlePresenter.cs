/*
 * Hangs each new icon under its own object, registers it with the graphics by name and lets it
 * grow to its scale. The script's id leads to the icon only through the placed dictionary, which
 * OnEnd uses to take it off again.
 */
namespace QV.ADV;

/// <summary>Puts moving comic icons beside characters.</summary>
public sealed class ComicIconParticlePresenter(Anim2dCharacterPresenter characters, GraphicObjectPresenter graphics) : SceneView
{
    readonly Dictionary<string, ComicIconParticleExecutor> placed = [];

    protected override SceneObject Build() => Group("ComicIcons");

    public Task OnUpdate(ComicIconParticleModel model)
    {
        if (characters.GetA2DModel(model.Anim2DCharacterID) is not { } character || StageResources.Particles(model.Path) is not { } effect)
            return Task.CompletedTask;
        // The name is the icon's key, and the same icon may stand beside several characters.
        effect.Object.Name += $" {effect.Object.Id}";
        var icon = effect.Object.Add(new ComicIconParticleExecutor(effect));
        Object.AddChild(icon);
        placed.TryAdd(model.ID, icon);
        graphics.SetComicIconParticle(icon.Name, icon);
        icon.Initialize(character, model.AddPosition);
        // Inversion turns the usual side round: the path with default inversion is mirrored when
        // the command does not invert, and shown plain when it does.
        bool isMirrored = model.Inversion != (model.Path == QVConstants.ADV.ComicIconParticleDefaultInversionName);
        var begin = new Vector2(isMirrored ? -1 : 1, 1);
        // Copied, because the next command overwrites the model while this icon may still be
        // growing.
        float growth = model.Scale;
        return Timed.Run(() => model.Duration, t => icon.Transform.LocalScale = new(begin * float.Lerp(1, growth, t), 1), Lifetime);
    }

    public void OnEnd(string id)
    {
        if (!placed.Remove(id, out var icon))
            return;
        graphics.RemoveComicIconPresenter(icon.Name);
        icon.Object.Destroy();
    }
}
