using QV.Home;

namespace QV.GalleryMusic;

/// <summary>Narrows the songs to those of some characters. The selection is kept between visits.</summary>
public sealed class GalleryMusicFilterDialog() : FrameDialog(nameof(GalleryMusicFilterDialog), DialogSize.Large, buttons: 3)
{
    public CharacterFilterGroup Characters { get; } = new(QVConstants.App.FilterDialog.GALLERY_MUSIC_CHARACTER_DATA_FILTER_KEY);

    protected override IReadOnlyList<INode> Content() => [Characters.At(Center)];

    /// <summary>True when the player has decided on a selection, which is then saved.</summary>
    public async Task<bool> Choose(CancellationToken token)
    {
        string[] labels = [Text("DIALOG_OK"), Text("DIALOG_RESET"), Text("DIALOG_CANCEL")];
        bool isDecided = await AskFor(
            false,
            () => Show(Text("COMMON_FILTER"), "", labels, () => Answer(true), Characters.ResetFilterSetting, Hide),
            token
        );
        if (isDecided)
            Characters.SaveFilterSetting();
        return isDecided;
    }
}
