/*
 * Draws one character as a card that can be tapped, with a masked portrait above the name and a
 * different ground colour for the favourite.
 */
namespace QV.Social;

/// <summary>A character's banner; the favourite's carries a marker.</summary>
public sealed class FavoriteSettingPlayerView(CharacterMaster character, bool isFavorite) : SceneView
{
    /// <summary>
    /// Twelve units narrower than a cell: with the row's offset of 6, neighbours stand 12 apart and
    /// the ends keep 6.
    /// </summary>
    public static readonly Vector2 Size = new(FavoriteSettingScrollContent.CellWidth - 12, 594);

    readonly ImageLoader picture = Picture("Player", AssetDataLoad.GetCharacterListImagePath(character.Id));

    public int CharacterId => character.Id;
    public QVButton Button { get; } = new() { IsScaleForcePivotCenter = false };

    protected override SceneObject Build()
    {
        var marker = New("Setting", Text("FAVORITE_SETTING_CURRENT")).At(Top, 0, -9, h: 45);
        // The marker is built for every character and merely hidden on those that are not the
        // favourite.
        marker.Object.IsActive = isFavorite;
        var banner = Ground(
            $"Character{character.Id}",
            Parts.Panel(24, 1),
            isFavorite ? Tone.Lemon : Tone.Paper,
            Group("Window", picture.At(Center, 0, 0, 351, 507)).At(Top, 0, 9, Size.X - 18, 507).With(new RectMask()),
            Line("Name", character.FullName, Face.Number, align: TextAlign.Center).At(Bottom, 0, 12, Size.X - 30, 54),
            marker
        );
        return Group("Banner", banner.With(Button));
    }
}
