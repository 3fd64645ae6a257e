using Performances;
using SkiaSharp;

namespace Tarnwick;

/// <summary>
/// Turns the entries of bundles into objects. Projects register readers for their own types before the first load. Readers run on worker
/// threads and must not use anything but the entry.
/// </summary>
public sealed class AssetReaders
{
    readonly Dictionary<Type, Func<Bundle, BundleEntry, object?>> readers = [];
    readonly Dictionary<string, Func<Bundle, string, Template>> templates = [];

    public AssetReaders()
    {
        Register(static (_, entry) => new TextAsset(entry.Name, entry.Content));
        var cards = new CardReader();
        Register<Sprite>(
            (_, entry) =>
                entry.Kind == EntryKind.Picture ? ReadSprite(entry)
                : entry.Kind == EntryKind.Template ? cards.Read(entry)
                : null
        );
        Register((bundle, entry) => entry.Kind == EntryKind.Template ? ReadTemplate(bundle, entry) : null);
        Register(static (bundle, entry) => FigureReader.IsFigure(entry) ? FigureReader.Read(bundle) : null);
        Register(static (bundle, entry) => bundle.Find("parts") is { } parts ? new SkeletonPage(ReadSprite(entry), parts.Text) : null);
        Register(static (bundle, entry) => bundle.Find("clips") is { } clips ? SkeletonRig.Read(entry.Text, clips.Text) : null);
        Register(static (bundle, entry) => Performances.Drills.DrillKit.Read(bundle, entry));
        Register(static (bundle, entry) => entry.Name.EndsWith(".place", StringComparison.Ordinal) ? ReadPlace(bundle, entry) : null);
    }

    public static AssetReaders Instance => App.Current.Single<AssetReaders>();

    /// <param name="read">Also gets the bundle, for objects that consist of several entries.</param>
    public void Register<T>(Func<Bundle, BundleEntry, T?> read)
        where T : class => readers[typeof(T)] = read;

    /// <summary>Registers a kind of template that needs other entries of its bundle, such as models.</summary>
    /// <param name="read">Gets the bundle and the name of the template.</param>
    public void RegisterTemplate(string factory, Func<Bundle, string, Template> read) => templates[factory] = read;

    public object? Read(Bundle bundle, string name, Type type) =>
        bundle.Find(name) is { } entry && readers.TryGetValue(type, out var read) ? read(bundle, entry) : null;

    internal static PictureSprite ReadSprite(BundleEntry entry)
    {
        var picture = PictureContent.Read(entry.Content);
        using var data = SKData.CreateCopy(picture.Image.Span);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException($"'{entry.Name}' is no picture");
        var size = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var bitmap = SKBitmap.Decode(codec, size) ?? throw new InvalidDataException($"'{entry.Name}' is no picture");
        if (picture.Shoulder > 0)
            bitmap = CutCorners(bitmap, picture.Shoulder);
        var (left, bottom, right, top) = picture.Border;
        return new(bitmap, picture.PixelsPerUnit) { Name = entry.Name, Border = new(left, bottom, right, top) };
    }

    static TrainingPlace ReadPlace(Bundle bundle, BundleEntry entry)
    {
        var content = PlaceContent.Read(entry.Text);
        return new(content, [.. content.Layers.Select(layer => ReadSprite(bundle[layer.Name]))]);
    }

    /// <summary>Rounds the corners of an opaque picture like those of a card, with transparent pixels outside.</summary>
    internal static SKBitmap CutCorners(SKBitmap opaque, float shoulder)
    {
        using (opaque)
        {
            var bitmap = new SKBitmap(new SKImageInfo(opaque.Width, opaque.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            // Slightly smaller than the picture, so that a frame of the same size covers the edge.
            float inside = bitmap.Width * 0.014f;
            using var sheet = Art.Interface.Shape.Sheet(new(inside, inside, bitmap.Width - inside, bitmap.Height - inside), shoulder);
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            canvas.ClipPath(sheet, antialias: true);
            canvas.DrawBitmap(opaque, 0, 0, SKSamplingOptions.Default, null);
            return bitmap;
        }
    }

    Template ReadTemplate(Bundle bundle, BundleEntry entry)
    {
        string name = Path.GetFileNameWithoutExtension(entry.Name);
        if (FigureReader.IsFigure(entry))
        {
            var figure = FigureReader.Read(bundle);
            return new(name, () => SceneObject.Flat(name, new Figure(figure)), figure);
        }
        var (factory, data) = TemplateContent.Read(entry.Content);
        return templates.TryGetValue(factory, out var read)
            ? read(bundle, name)
            : new(name, () => TemplateFactories.Instance.Make(factory, data));
    }
}
