/*
 * Turns the rows of several story tables into picture files, with scenes described in one content
 * table. List finds the line for a picture by the file name, checks it and wraps the scene in a
 * WorldFile; painting waits until the content is asked for. A missing or wrong line therefore
 * fails while the files are listed. Photos take a path of their own, because the full picture and
 * its thumbnail share one painting.
 */
using Art.Backgrounds;
using Art.People;
using QV.MasterData;
using Tarnwick;

namespace QV.World;

/// <summary>The pages of the story top, the banners of chapters and the album's photos, from content/stories/pictures.tsv.</summary>
static class StoryScenePictures
{
    static readonly SKSizeI Page = new(1278, 720);
    static readonly SKSizeI Banner = new(438, 624);
    static readonly SKSizeI Photo = new(1600, 900);
    static readonly SKSizeI Thumbnail = new(544, 306);

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        // Names must be unique, because ToDictionary throws on a repeated key.
        var lines = world.Lines("stories/pictures").ToDictionary(static line => line["name"]);
        StoryScene Scene(string name, SKSizeI size)
        {
            var line =
                lines.GetValueOrDefault(name)
                ?? throw new ContentException("stories/pictures.tsv", 1, $"there is no line '{name}', which a story needs");
            // The check comes before the scene is built, while the line is still at hand to be
            // named in the error.
            Check(line);
            return new(size, line.Int("school"), line["place"], line["clothes"], line["people"], line["title"], line["says"]);
        }
        // The last part of the path is the name of the line, so the extension is added only later,
        // in File.
        WorldFile Picture(string path, SKSizeI size) => File(path, Scene(Path.GetFileName(path), size));

        foreach (var menu in world.Rows<StoryMenuMaster>())
            yield return Picture($"Image/Story/Top/story_top_{menu.Id:D4}", Page);
        foreach (var top in world.Rows<CStoryEventTopMaster>())
        {
            string title = world.Rows<EventMaster>().First(row => row.Id == top.EnvetId).Title;
            // Event pages share the scene of one line and differ only in the words, which are the
            // event's title.
            yield return File($"Image/Story/Top/{top.Path}", Scene("story_top_0009", Page) with { Says = title });
        }
        // A chapter has many episodes but one banner. School 1, part 2, chapter 3 asks for the
        // line school_10203.
        foreach (var story in world.Rows<StorySchoolMaster>().DistinctBy(static story => (story.SchoolId, story.Part, story.Chapter)))
            yield return Picture($"Image/Story/Banner/School/school_{story.SchoolId}{story.Part:D2}{story.Chapter:D2}", Banner);
        foreach (int category in world.Rows<StoryOtherMaster>().Select(static story => story.StoryOtherType).Distinct())
            yield return Picture($"Image/Story/Banner/Other/story_etc_{category:D4}", Banner);
        foreach (var photo in world.Rows<StorySchoolPhotoMaster>())
        {
            // The thumbnail is a reduced copy, so that the scene is painted only once.
            var scene = Scene(Path.GetFileName(photo.PhotoResource), Photo);
            // Whichever file is asked for first paints the scene. Neither disposes the image,
            // since the other may still need it.
            var painting = new Lazy<SKImage>(scene.Paint);
            yield return WorldFile.Picture(photo.PhotoResource + ".png", scene, _ => PictureWriter.EncodePainting(painting.Value));
            // The number is the text between the first and second underscore of the whole path, so
            // the folders in it must not contain one.
            yield return WorldFile.Picture(
                $"Image/Gallery/PhotoThumbnail/photo_{photo.PhotoResource.Split('_')[1]}.png",
                scene,
                _ => Shrunk(painting.Value)
            );
        }
    }

    static void Check(Line line)
    {
        if (!Background.Names.Contains(line["place"]))
            throw line.Wrong($"there is no place '{line["place"]}'");
        if (!Enum.TryParse<Clothes>(line["clothes"], ignoreCase: true, out _))
            throw line.Wrong($"there are no clothes '{line["clothes"]}'");
        // Each entry must be exactly three words with single spaces between them, since StoryScene
        // later reads them by position. The tests run from left to right, so the id is a number
        // before it is looked up.
        foreach (string person in line["people"].Split(';', StringSplitOptions.TrimEntries))
            if (
                person.Split(' ') is not [var id, var expression, var stance]
                || !int.TryParse(id, out int who)
                || !Cast.People.ContainsKey(who)
                || !Stage.Knows(expression, stance)
            )
                throw line.Wrong($"'{person}' in people is not the id of a person, an expression and a stance");
    }

    static WorldFile File(string path, StoryScene scene) =>
        WorldFile.Picture(
            path + ".png",
            scene,
            static recipe =>
            {
                // Only this callback uses the image, so it is disposed as soon as it is encoded.
                using var painting = recipe.Paint();
                return PictureWriter.EncodePainting(painting);
            }
        );

    /// <summary>
    /// The photo shrinks to about a third, where linear sampling alone would skip pixels; the
    /// mipmaps average them first.
    /// </summary>
    static PictureContent Shrunk(SKImage painting) =>
        PictureWriter.Paint(
            Thumbnail.Width,
            Thumbnail.Height,
            canvas => canvas.DrawImage(painting, SKRect.Create(Thumbnail), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))
        );
}
