/*
 * Lists one picture for each value of ComicIcon and puts the value's number into the file name, so
 * renumbering the enum moves the pictures to other files.
 */
using Art.Stories;

namespace QV.World;

/// <summary>The comic icons that scripts show beside heads.</summary>
static class ComicIconPictures
{
    public static IEnumerable<WorldFile> List(WorldContext world) =>
        Enum.GetValues<ComicIcon>()
            .Select(static icon =>
                WorldFile.Picture(
                    $"Image/ADV/Manpu/adv_manpu_{(int)icon:D2}.png",
                    icon,
                    static sign =>
                        PictureWriter.Paint(ComicIcons.Size, ComicIcons.Size, canvas => ComicIcons.Paint(canvas, sign), scale: 1.5f)
                )
            );
}
