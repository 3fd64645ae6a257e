/*
 * Places the figure at the left, the data sheet at the right and a row of tiles at the foot, all
 * in front of the school backdrop. The presenter fills the parts and gives the buttons their
 * targets.
 */
using QV.Anim2D;
using static QV.QVConstants.App.Chara;

namespace QV.Chara;

public sealed class CharacterProfileView : SceneView
{
    public readonly QVButton Album = TileOf(ProfileButtonType.Album, "cards");
    public readonly QVButton Cross = TileOf(ProfileButtonType.Cross, "story");
    public readonly QVButton Uniform = TileOf(ProfileButtonType.Uniform, "team");
    public readonly QVButton Voice = TileOf(ProfileButtonType.Voice, "sound");
    public readonly QVButton Techniques = TileOf(ProfileButtonType.Tech, "shoe");
    public readonly QVButton Board = TileOf(ProfileButtonType.Board, "practice");
    public readonly QVButton Costume = Button("Costume", Text(CHARA_DETAIL_BUTTON_KEY[(int)ProfileButtonType.Anim2d]), "swap");
    public readonly Anim2DCharacterController Figure = new() { LooksAtPointer = true };
    public readonly CharacterProfileInfo Info = new();
    public readonly SchoolBackdrop Backdrop = new();

    /// <summary>
    /// The enum value is the index into the caption keys, so both must keep the same order.
    /// </summary>
    static QVButton TileOf(ProfileButtonType type, string icon) => Tile($"{type}", icon, Text(CHARA_DETAIL_BUTTON_KEY[(int)type]));

    protected override SceneObject Build()
    {
        // This order, not that of the fields, is the order on screen. The costume button is placed
        // apart from the row.
        QVButton[] tiles = [Album, Cross, Voice, Techniques, Uniform, Board];
        var front = Group(
            "Front",
            Costume.At(BottomLeft, 0, 0, 300, 84),
            Foot(Across(-15, [.. tiles.Select(tile => tile.WithSize(tile == Cross ? 270 : 213, 126))]))
        );
        // The front group gets a canvas one above the figures, so that the figure cannot cover the
        // buttons.
        return Backdrop.Behind(
            Page(
                "CharacterProfile",
                Figure.StandAt(15),
                Info.At(Right, 0, 0, 1140, 756),
                front.With(new Canvas { Order = CanvasOrder.Figures + 1 })
            )
        );
    }
}
