/*
 * Builds one banner as a single large button, with the portrait, the texts and the marks as its
 * children. All but the portrait is settled in Build from the record. The portrait comes later
 * through LoadPortrait, so a list can show its banners first and wait for the pictures together.
 */
using Art.Interface;

namespace QV.Chara;

/// <param name="PracticePoints">None hides the plate.</param>
/// <param name="IsSetting">He is the current choice of the screen that asks.</param>
public sealed record CharacterBanner(CharacterMaster Character, int? PracticePoints, bool IsNew, bool IsSetting);

/// <summary>The banner of one character in the list.</summary>
public sealed class CharacterListPlayerView(CharacterBanner banner) : SceneView
{
    public readonly QVButton Choose = Area($"Character{banner.Character.Id}", Parts.Panel(24, 2));
    readonly ImageLoader portrait = Picture("Portrait");

    public int CharacterId => banner.Character.Id;

    protected override SceneObject Build()
    {
        var character = banner.Character;
        // A position that is not in the table leaves only the uniform number on the tag, in the
        // muted colour.
        var position = Look.Positions.FirstOrDefault(position => position.Id == character.Position);
        var newIcon = New();
        var setting = Tag("Setting", Text("CHARACTER_LIST_SETTING"), Tone.Good);
        // Null points format to an empty text, so the plate can be built in either case and is
        // switched off below.
        var points = Well(
            "Points",
            Line("Caption", Text("CHARACTER_BOARD_RELEASE_POINT"), Face.Note, Tone.Muted).At(Left, 18, 0, 110, 36),
            Line("Value", $"{banner.PracticePoints:N0}", Face.Number, Tone.Deep, TextAlign.Right).At(Right, 18, 0, 150, 45)
        );
        newIcon.Object.IsActive = banner.IsNew;
        setting.Object.IsActive = banner.IsSetting;
        // Has to be set before the name is placed, which reads it: the name sits at 462 above the
        // plate, and at 492 when there is none.
        points.IsActive = banner.PracticePoints != null;
        Choose.Object.AddChild(
            Group(
                "Face",
                portrait.At(Top, 0, 12, 306, 442),
                Tag("Position", $"{position?.Code} {character.UniformNumber}", position?.Color.ToColor() ?? Tone.Muted)
                    .At(TopLeft, 18, 408),
                Line("Name", character.FullName, Face.Title, align: TextAlign.Center).At(Top, 0, points.IsActive ? 462 : 492, 300, 60),
                points.At(Bottom, 0, 15, 300, 54),
                newIcon.At(TopRight, 0, 0),
                setting.At(TopLeft, 0, 0, h: 45)
            )
        );
        return Group("Banner", Choose.At(Center, 0, 0, 330, 600));
    }

    /// <summary>Ends when the picture shows or cannot be had.</summary>
    public Task LoadPortrait() => portrait.LoadImage(AssetDataLoad.GetCharacterListImagePath(CharacterId));

    /// <summary>
    /// Nobody waits for the entrance; it is bound to the banner's lifetime, as banners are replaced
    /// when the tab changes.
    /// </summary>
    public void OnPlayAnimation(float delay) => Enter.Up(Choose.Object, delay).Play(Lifetime).Forget();
}
