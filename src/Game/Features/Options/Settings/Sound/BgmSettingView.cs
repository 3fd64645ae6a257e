/*
 * Shows the chosen home music in a panel at the left and the songs on offer at the right.
 * BgmSettingPresenter calls Show after each change to the model, and SetScrollPosition when the
 * list opens.
 */
namespace QV.Option.Settings;

/// <summary>The chosen home music beside the list of all that can be chosen.</summary>
public sealed class BgmSettingView : SceneView
{
    public readonly ListView<BgmSettingCellData> Songs = List(
        "Songs",
        static () => new BgmSettingInfinityCell(),
        new(1236, 126),
        whenEmpty: Text("GALLERY_MUSIC_NONE")
    );
    readonly Label settingBgmName = Line("Name", "", Face.Title, align: TextAlign.Center);

    /// <summary>
    /// Makes a new image on each call, so every place that shows it gets its own; the picture is
    /// the same for all songs.
    /// </summary>
    public static Image Thumbnail() =>
        Image("Thumbnail", AssetDataLoad.GetGallerySoundThumbnailImagePath(QVConstants.Option.Settings.BGM_COMMON));

    protected override SceneObject Build() =>
        Group(
            "MusicList",
            Panel(
                    "Chosen",
                    Band("Heading", Text("SETTING_BGM_SETTING")).At(TopLeft, -6, 24, h: 54),
                    Thumbnail().At(Center, 0, 24, 288, 288),
                    settingBgmName.At(Center, 0, -180, 420, 66)
                )
                .At(Left, 6, w: 480),
            Songs.At(Right, w: 1290)
        );

    public void Show(BgmSettingModel model)
    {
        settingBgmName.Text = model.NowBgmName;
        // Keeps the place, so the list does not jump when the player listens to a song or chooses
        // one.
        Songs.Show(model.Rows, keepsPlace: true);
    }

    /// <summary>1 is the top of the list, 0 its end.</summary>
    public void SetScrollPosition(float position)
    {
        // Set before the refresh that resets the scroll bar to it. With five songs and the second
        // one chosen, the model gives 1 - 1/4 = 0.75.
        Songs.ResetPoint = new(0, position);
        Songs.Refresh(isResetScrollBar: true);
    }
}
