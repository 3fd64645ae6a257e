/*
 * Lists one square jacket for each distinct icon path among the songs and chooses its picture from
 * the song's target and its number of notes.
 */
using Art.Backgrounds;
using QV.MasterData;
using Tarnwick;

namespace QV.World;

/// <summary>
/// The jackets of the songs. A character's own song shows him, the other songs of cheers show the five singers, and the rest a musical
/// note.
/// </summary>
static class JacketPictures
{
    const int Side = 420;

    /// <summary>
    /// Where songs share an icon path, the first row decides the picture. The target is tested
    /// before the notes, so a character's song shows him even if it is also a cheer.
    /// </summary>
    public static IEnumerable<WorldFile> List(WorldContext world) =>
        world
            .Rows<MusicMaster>()
            .DistinctBy(static song => song.IconPath)
            .Select(static song =>
                WorldFile.Picture(
                    $"Image/Option/soundSetting/{song.IconPath}.png",
                    (song.TargetId, IsCheer: song.NotesNum > 0),
                    static jacket =>
                        jacket.TargetId != 0 ? new Portrait(jacket.TargetId, Side, Side).Paint()
                        : jacket.IsCheer ? Choir()
                        : new Emblem(Side, "music", 0, Form.Sail).Paint()
                )
            );

    static PictureContent Choir() =>
        Canvas.Paint(
            Side,
            Side,
            1,
            static (pen, area) =>
            {
                using var frame = Shape.Round(area, 24);
                // Asks for a group four fifths as high as the jacket: 420 * 4 / 5 = 336.
                using var five = Stage.Five(Side, Side * 4 / 5, [13, 19, 7, 24, 3], 1.1f, 0);
                pen.Inside(
                    frame,
                    () =>
                    {
                        pen.SchoolGround(area, Hour.Day);
                        // Subtracting the image's height rests its lower edge on the bottom of the
                        // jacket.
                        pen.Canvas.DrawImage(five, 0, Side - five.Height, SKSamplingOptions.Default);
                    }
                );
            }
        );
}
