using QV.Anim2D;
using static QV.QVConstants.App.Chara;

namespace QV.Chara;

public sealed class CharacterProfileView : SceneView
{
    public readonly QVButton Album = Way(ProfileButtonType.Album, "cards");
    public readonly QVButton Cross = Way(ProfileButtonType.Cross, "story");
    public readonly QVButton Uniform = Way(ProfileButtonType.Uniform, "team");
    public readonly QVButton Voice = Way(ProfileButtonType.Voice, "sound");
    public readonly QVButton Techniques = Way(ProfileButtonType.Tech, "shoe");
    public readonly QVButton Board = Way(ProfileButtonType.Board, "practice");
    public readonly QVButton Costume = Button("Costume", Text(CHARA_DETAIL_BUTTON_KEY[(int)ProfileButtonType.Anim2d]), "swap");
    public readonly Anim2DCharacterController Figure = new() { LooksAtPointer = true };
    public readonly CharacterProfileInfo Info = new();
    public readonly SchoolBackdrop Backdrop = new();

    static QVButton Way(ProfileButtonType type, string icon) => Tile($"{type}", icon, Text(CHARA_DETAIL_BUTTON_KEY[(int)type]));

    protected override SceneObject Build()
    {
        QVButton[] ways = [Album, Cross, Voice, Techniques, Uniform, Board];
        var front = Group(
            "Front",
            Costume.At(BottomLeft, 0, 0, 300, 84),
            Foot(Across(-15, [.. ways.Select(way => way.WithSize(way == Cross ? 270 : 213, 126))]))
        );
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
