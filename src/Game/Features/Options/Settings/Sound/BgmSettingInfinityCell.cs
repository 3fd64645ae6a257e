/*
 * Draws one song of the home music list, with a button to listen and one to choose it. Its look
 * comes wholly from the row data, which BgmSettingModel builds anew for each showing.
 * BgmSettingPresenter answers the taps and shows the list again, so the cell keeps no state of its
 * own.
 */
namespace QV.Option.Settings;

sealed class BgmSettingInfinityCell : Cell<BgmSettingCellData>
{
    readonly Label type = Line("Type", "", Face.Small, Tone.Muted);
    readonly Label name = Line("Name", "", Face.Number);
    readonly QVButton set = Button("Set", Text("SETTING_BGM_SET"));
    readonly TextPlate chosen = Tag("Chosen", Text("SETTING_BGM_SETTING"), Tone.Main);
    readonly TextPlate playing = Tag("Playing", Text("GALLERY_MUSIC_PLAYING"), Tone.Coral);

    public QVButton Play { get; } = Round("Listen", "play");
    public override QVButton MainButton => set;

    protected override SceneObject Build() =>
        Kit.Row(
            "Song",
            Tone.Main,
            BgmSettingView.Thumbnail().At(Left, 72, 0, 96, 96),
            type.At(TopLeft, 192, 18, 300, 36),
            name.At(TopLeft, 192, 54, 480, 54),
            playing.At(Right, 399, 0, h: 39),
            Play.At(Right, 300, 0, 78, 78),
            chosen.At(Right, 72, 0, h: 48),
            set.At(Right, 24, 0, 246, 78)
        );

    protected override void Show(BgmSettingCellData row)
    {
        type.Text = row.BgmTypeText;
        name.Text = row.Music.Name;
        // The tag and the button share the right end of the row, so exactly one of them is shown.
        chosen.Object.IsActive = row.IsSetting;
        set.Object.IsActive = !row.IsSetting;
        playing.Object.IsActive = row.IsPlaying;
        // The song that plays cannot be started again from its own row.
        Play.IsInteractable = !row.IsPlaying;
    }
}
