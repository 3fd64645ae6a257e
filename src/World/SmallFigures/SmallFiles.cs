/*
 * Lists the files for the small figures: shared pages of items and props, a skeleton, an atlas and
 * three pages for each costume, and bundles for the training places. List groups the costumes by
 * character and hands each to Person, while ListPlaces is a separate entry point. Page and Painted
 * turn a drawn PartPage into an encoded picture and the text of its parts, which go into the same
 * bundle. Drawing code is passed on as delegates.
 */
using System.Text.Json;
using Art.People;
using Art.Small;
using Tarnwick;

namespace QV.World;

/// <summary>The small people in each set of clothes, the things that they hold, and the places where they train.</summary>
static class SmallFiles
{
    /// <summary>Pixels for each unit of a figure: sharp when it is half as high as a screen of 1,080 pixels.</summary>
    public const float Scale = .75f;

    /// <summary>Places fill the screen. They are painted smaller and stretched, which their soft shapes allow.</summary>
    const float PlaceScale = 1.2f;

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        yield return Page("Skeleton/Textures/sd_item.png", static () => SmallPainter.Items(Scale));
        yield return Page("Skeleton/Textures/sd_prop.png", static () => SmallPainter.Props(Scale));
        foreach (var item in SmallPainter.HeldItems.Append("default"))
            yield return WorldFile.Picture(
                $"Skeleton/Textures/Items/item_{item}.png",
                item,
                static name => PictureWriter.Paint(160, 160, canvas => SmallPainter.Item(canvas, name, 80, 80), Scale)
            );
        // Grouping by character lets all costumes of a person share one Lazy face.
        foreach (var person in world.Rows<MasterData.CostumeSdMaster>().GroupBy(static costume => costume.CharacterId))
        {
            // The head is the same in all clothes, so it is drawn once.
            var face = new Lazy<(PictureContent, string)>(() => Painted(new SmallPainter(person.Key).Face(Scale)));
            // SkeletonPath must be a plain number, as int.Parse throws on anything else and so
            // ends the listing.
            foreach (var costume in person)
            foreach (var file in Person(person.Key, int.Parse(costume.SkeletonPath), face))
                yield return file;
        }
    }

    static IEnumerable<WorldFile> Person(int id, int clothes, Lazy<(PictureContent Picture, string Parts)> face)
    {
        // The file name holds team, person and clothes. Person 7 without a team in clothes 2
        // becomes sd_00_0007_02.
        string name = $"sd_{Cast.People[id].Team?.Id ?? 0:D2}_{id:D4}_{clothes:D2}";
        string data = "Skeleton/SkeletonDatas/DivideDatas/" + name;
        string page = "Skeleton/Textures/" + name;
        yield return WorldFile.Text(data + ".json", () => JsonSerializer.Serialize(new SmallPainter(id).Build, JsonSerializerOptions.Web));
        // These are page names without folder or extension. They have to match the files yielded
        // below and the shared sd_item page.
        yield return WorldFile.Text(data + ".atlas.txt", () => $"sd_item\n{name}_face\n{name}_LF\n{name}_RF\n");
        // The face does not go through Page, which would draw it again for each costume. The first
        // use of face.Value draws it, and later ones get the same result.
        yield return WorldFile.Bundle(
            $"{page}_face.png",
            () => new BundleWriter().Picture($"{page}_face.png", face.Value.Picture).Text("parts", face.Value.Parts)
        );
        yield return Page($"{page}_RF.png", () => new SmallPainter(id).Body((Clothes)clothes, Scale));
        yield return Page($"{page}_LF.png", () => new SmallPainter(id).LeftBody((Clothes)clothes, Scale));
    }

    static WorldFile Page(string path, Func<PartPage> draw) =>
        WorldFile.Bundle(
            path,
            () =>
            {
                // Picture and parts come from a single call of draw, so the two describe the same
                // page.
                var (picture, parts) = Painted(draw());
                return new BundleWriter().Picture(path, picture).Text("parts", parts);
            }
        );

    /// <summary>
    /// Call this once for each page: Picture disposes the page's image. That is why the Lazy above
    /// keeps the finished result and not the page.
    /// </summary>
    public static (PictureContent Picture, string Parts) Painted(PartPage page) => (Picture(page.Image, page.Scale), page.Parts);

    /// <summary>
    /// Takes ownership of the image and disposes it after encoding, so callers must not use it
    /// again.
    /// </summary>
    static PictureContent Picture(SKImage image, float scale)
    {
        using (image)
        using (var bitmap = SKBitmap.FromImage(image))
            return PictureWriter.Encode(bitmap, scale);
    }

    public static IEnumerable<WorldFile> ListPlaces(WorldContext world) =>
        PaintedPlace.All().Select(static place => WorldFile.Bundle($"Skeleton/Places/{place.Name}.place", () => Pack(place)));

    static BundleWriter Pack(PaintedPlace place)
    {
        var bundle = new BundleWriter().Text($"Skeleton/Places/{place.Name}.place", place.ToText());
        // The scale is passed twice, first to paint the layer smaller and then to encode the
        // picture with that same scale.
        foreach (var layer in place.Layers)
            bundle.Picture(layer.Name, Picture(place.Paint(layer, PlaceScale), PlaceScale));
        return bundle;
    }
}
