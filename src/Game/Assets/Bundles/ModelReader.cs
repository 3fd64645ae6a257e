using System.Globalization;
using Art.World3D;

namespace Tarnwick;

/// <summary>Things of the 3D world travel as a template entry with their models beside it.</summary>
static class ModelReader
{
    /// <summary>The kinds of things, by the factory that their template names.</summary>
    static readonly Dictionary<string, Func<Bundle, string, Template>> Kinds = new()
    {
        ["Model"] = static (bundle, name) => ReadThing(bundle, name),
        ["Player"] = static (bundle, name) => ReadPlayer(bundle, name),
    };

    /// <summary>Nothing when the template is of another kind.</summary>
    public static Template? Read(Bundle bundle, string factory, string name) =>
        Kinds.TryGetValue(factory, out var read) ? read(bundle, name) : null;

    static Template ReadThing(Bundle bundle, string name)
    {
        var model = Load(bundle, "near");
        return new(name, () => new SceneObject(name, new ModelView { Model = model, Shadow = model.Bounds.Radius * 0.57f }), model);
    }

    static Template ReadPlayer(Bundle bundle, string name)
    {
        if (
            !int.TryParse(bundle.Find("player")?.Text, NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            || !Players.All.TryGetValue(id, out var player)
        )
            throw new InvalidDataException($"'{name}' shows nobody who plays");
        var parts = FigureParts.Of(player, Load(bundle, "near"), Load(bundle, "far"));
        return new(name, () => PlayerFigure.Create(parts).Object, parts);
    }

    static Model Load(Bundle bundle, string entry) =>
        Model.Load((bundle.Find(entry) ?? throw new InvalidDataException($"The model '{entry}' is missing")).Content.Span);
}
