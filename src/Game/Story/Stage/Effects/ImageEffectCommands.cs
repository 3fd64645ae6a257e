/*
 * Finds a camera by name and an effect by label, then adds the effect or removes it, depending on
 * which of the two subclasses runs. These commands give a camera at most one effect of a kind,
 * though different kinds may be combined. The work is done at once, so the returned task is
 * already complete.
 */
namespace QV.ADV;

/// <summary>Puts a colour effect on a camera or takes it off. An unknown camera or effect changes nothing.</summary>
/// <param name="cameras">The whole stage, and the views of its single layers.</param>
public abstract class ImageEffectBaseCommand(string keyword, IReadOnlyList<SceneObject> cameras, bool inverse) : ScriptCommand(keyword)
{
    static ImageEffectBase? Make(string label) =>
        label switch
        {
            "Sepia" => new SepiaTone(),
            "GrayScale" => new Grayscale(),
            "Negapoji" => new NegapojiEffect(),
            "BlackOut" => new BlackOut(),
            _ => null,
        };

    public override Task Execute(CommandData data, CancellationToken lifetime)
    {
        string name = data.HasName() ? data.GetName() : "";
        if (name == QVConstants.ADV.CHECK_MAIN_CAMERA_COMMAND)
            name = QVConstants.ADV.ADV_MAIN_CAMERA;
        if (cameras.FirstOrDefault(each => each.Name == name) is { } camera && data.HasLabel() && Make(data.GetLabel()) is { } effect)
        {
            // Compares exact types; the effect just made serves only as a pattern when one is to
            // be removed or is already there.
            var present = camera.Components.FirstOrDefault(component => component.GetType() == effect.GetType());
            if (inverse)
                present?.Destroy();
            else if (present == null)
                camera.Add(effect);
        }
        return Task.CompletedTask;
    }
}

public sealed class ImageEffectCommand(IReadOnlyList<SceneObject> cameras) : ImageEffectBaseCommand("imageEffect", cameras, inverse: false);

public sealed class ImageEffectOffCommand(IReadOnlyList<SceneObject> cameras)
    : ImageEffectBaseCommand("imageEffectOff", cameras, inverse: true);
