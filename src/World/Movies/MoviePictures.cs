using Art.Backgrounds;
using QV.MasterData;
using Tarnwick;

namespace QV.World;

/// <summary>The movies with the pictures that their shots name, and their thumbnails.</summary>
static class MoviePictures
{
    /// <summary>The movie on the screens of the stadiums, which load it as a raw file with this name.</summary>
    const string Stadium = "five_flags";

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        HashSet<string> shown = [];
        foreach (var movie in world.Rows<MovieMaster>())
        {
            string text = File.ReadAllText(Path.Combine(world.ContentFolder, "movies", movie.FilePath + ".txt"));
            yield return WorldFile.Movie(movie.FilePath, () => Pack(text)) with
            {
                Recipe = text,
            };
            if (movie.FilePath == Stadium)
                yield return WorldFile.Raw(Stadium + "_encrypted", () => Pack(text)) with
                {
                    Recipe = text,
                };
            yield return WorldFile.Picture(
                $"Image/Gallery/MovieThumbnail/movie_{movie.Id:D3}.png",
                Thumbnail(text, shown),
                static name => Paint(name, 0.25f)
            );
        }
    }

    /// <summary>The first picture of a movie that no thumbnail shows yet: some movies begin with the same one.</summary>
    static string Thumbnail(string text, HashSet<string> shown)
    {
        var pictures = Movie.Read(text).Shots.Select(static shot => shot.Picture).ToArray();
        return Array.Find(pictures, shown.Add) ?? pictures[0];
    }

    static byte[] Pack(string text)
    {
        var bundle = new BundleWriter().Text(Movie.Script, text);
        foreach (var name in Movie.Read(text).Shots.Select(static shot => shot.Picture).Distinct())
            bundle.Picture(name, Paint(name, 1));
        return bundle.ToBytes();
    }

    /// <summary>Paints a background of the stories, or for "school_" and a school's number its team in front of its ground.</summary>
    static PictureContent Paint(string name, float scale)
    {
        var size = new SKSizeI((int)(BackgroundPictures.Size.Width * scale), (int)(BackgroundPictures.Size.Height * scale));
        using var picture = name.StartsWith("school_", StringComparison.Ordinal)
            ? TeamPicture.Paint(Canvas.School(int.Parse(name["school_".Length..])), size)
            : Background.Paint(name, size);
        return PictureWriter.EncodePainting(picture, scale);
    }
}
