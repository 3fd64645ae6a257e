using System.Globalization;
using Art.Cuts;
using Art.World3D;
using QV.Chara;
using QV.Costume;
using QV.CutScene;

namespace Tarnwick;

/// <summary>Reads the entries of 3D objects. An entry holds an object's data; its models are further entries of the same bundle.</summary>
public static class ModelReader
{
    /// <summary>Call it before the first model is loaded.</summary>
    public static void Register(AssetReaders readers)
    {
        readers.Register(ReadCostume);
        readers.RegisterTemplate("Model", ReadThing);
        readers.RegisterTemplate("Head", ReadHead);
        readers.RegisterTemplate("Body", static (bundle, name) => ReadBody(bundle, name, wearsJacket: false));
        readers.RegisterTemplate("JacketBody", static (bundle, name) => ReadBody(bundle, name, wearsJacket: true));
        readers.RegisterTemplate("Cut", ReadCut);
    }

    /// <summary>Null when the bundle holds no costume. The entry's own text is the colour of the character's school.</summary>
    static CharacterCostumeData? ReadCostume(Bundle bundle, BundleEntry entry)
    {
        if (bundle.Find("captain") == null)
            return null;
        Model near = Load(bundle, "near");
        Model far = Load(bundle, "far");
        var close = LoadLater(bundle, "close");
        var jacketClose = LoadLater(bundle, "jacketclose");
        int[] shirt = [.. (bundle.Find("shirt")?.Text ?? "0 0 0").Split(' ').Select(int.Parse)];
        var jacket = new Jacket(
            WithSheet(Load(bundle, "jacket"), near.Sheet),
            new(() => WithSheet(jacketClose.Value, near.Sheet)),
            Without(near, shirt[0]),
            Without(far, shirt[1]),
            new(() => Without(close.Value, shirt[2]))
        );
        return new(SkeletonOf(bundle), near, far, close, Load(bundle, "captain"), jacket, Color.Parse(entry.Text));
    }

    static Model WithSheet(Model model, Surface? sheet) =>
        new()
        {
            Vertices = model.Vertices,
            Corners = model.Corners,
            Solid = model.Solid,
            Joints = model.Joints,
            Sheet = sheet,
        };

    /// <summary>A copy of a model without its first vertices and without textures. All other data is shared.</summary>
    static Model Without(Model model, int corners) =>
        new()
        {
            Vertices = model.Vertices,
            Corners = model.Corners[corners..model.Solid],
            Solid = model.Solid - corners,
            Joints = model.Joints,
        };

    static Template ReadThing(Bundle bundle, string name)
    {
        var model = Load(bundle, "near");
        return new(name, () => new SceneObject(name, new ModelView(model) { Shadow = model.Bounds.Radius * 0.57f }), model);
    }

    static Template ReadHead(Bundle bundle, string name)
    {
        var skeleton = SkeletonOf(bundle);
        var near = Load(bundle, "near");
        var far = Load(bundle, "far");
        var close = LoadLater(bundle, "close");
        return new(name, () => HeadTemplate.Make(skeleton, near, far, close), near);
    }

    static Template ReadBody(Bundle bundle, string name, bool wearsJacket)
    {
        var skeleton = SkeletonOf(bundle);
        var plain = Load(bundle, "near");
        return new(name, () => BodyTemplate.Make(skeleton, plain, wearsJacket), plain);
    }

    static Template ReadCut(Bundle bundle, string name)
    {
        var cut = Cut.Parse(bundle.Find("rows")?.Text ?? "");
        return new(name, () => CutTemplate.Make(cut));
    }

    static Skeleton SkeletonOf(Bundle bundle) =>
        float.TryParse(bundle.Find("cm")?.Text, CultureInfo.InvariantCulture, out float cm) && cm is > 50 and < 300
            ? new(cm)
            : throw new InvalidDataException("The figure has no height");

    static Model Load(Bundle bundle, string entry) => Model.Load(Find(bundle, entry).Span);

    /// <summary>Reads the model at its first use, because most figures of a match are never seen close.</summary>
    static Lazy<Model> LoadLater(Bundle bundle, string entry)
    {
        var file = Find(bundle, entry);
        return new(() => Model.LoadPacked(file));
    }

    static ReadOnlyMemory<byte> Find(Bundle bundle, string entry) =>
        (bundle.Find(entry) ?? throw new InvalidDataException($"The model '{entry}' is missing")).Content;
}
