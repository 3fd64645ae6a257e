/*
 * Lists one PNG for each named story background, painted at 1920 x 1080 by a callback that
 * receives the name and releases the picture once it is encoded.
 */
using Art.Backgrounds;

namespace QV.World;

/// <summary>The backgrounds of stories.</summary>
static class BackgroundPictures
{
    public static readonly SKSizeI Size = new(1920, 1080);

    public static IEnumerable<WorldFile> List(WorldContext _) =>
        Background.Names.Select(static name =>
            WorldFile.Picture(
                $"Image/ADV/Background/{name}.png",
                name,
                static place =>
                {
                    using var picture = Background.Paint(place, Size);
                    return PictureWriter.EncodePainting(picture);
                }
            )
        );
}
