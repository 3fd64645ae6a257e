using QV.Home;

namespace QV.GalleryMusic;

/// <summary>Narrows the songs to those of some characters. The selection is kept between visits.</summary>
public sealed class GalleryMusicFilterDialog() : FilterGroupDialog(nameof(GalleryMusicFilterDialog), DialogSize.Large)
{
    public CharacterFilterGroup Characters { get; } = new(QVConstants.App.FilterDialog.GALLERY_MUSIC_CHARACTER_DATA_FILTER_KEY);

    protected override IReadOnlyList<BaseFilterGroup> Groups => [Characters];

    protected override IReadOnlyList<INode> Content() => [Characters.At(Center)];
}
