/*
 * Asks the player to confirm a change of home music, with the current song at the left, the new
 * one at the right and an arrow between them. Confirm fills in both names and waits for the
 * answer; the dialog stores nothing, so BgmSettingPresenter changes the music after a true result.
 */
namespace QV.Option.Settings;

/// <summary>Shows the home music before and after a change.</summary>
public sealed class BgmSettingConfirmDialog() : FrameDialog(nameof(BgmSettingConfirmDialog), DialogSize.Medium)
{
    readonly Label beforeBgmName = Line("Name", "", Face.Number, Tone.Muted, TextAlign.Center);
    readonly Label afterBgmName = Line("Name", "", Face.Number, align: TextAlign.Center);

    protected override float? ContentHeight => 384;

    protected override IReadOnlyList<INode> Content() =>
        [
            Line("Ask", Text("SETTING_BGM_SETTING_CONFIRM_DIALOG_DESCRIPTION"), Face.Talk, align: TextAlign.Center).At(Top, 0, 18, 960, 60),
            Song("Before", beforeBgmName).At(Bottom, -255, 12, 402, 270),
            Icon("Arrow", "right", Tone.Main).At(Bottom, 0, 117, 60, 60),
            Song("After", afterBgmName).At(Bottom, 255, 12, 402, 270),
        ];

    /// <summary>
    /// Both sides show the same common thumbnail, so the name is what tells the songs apart.
    /// </summary>
    static SceneObject Song(string name, Label title) =>
        Well(name, BgmSettingView.Thumbnail().At(Top, 0, 21, 162, 162), title.At(Bottom, 0, 18, 366, 54));

    public async Task<bool> Confirm(string beforeName, string afterName, CancellationToken token)
    {
        beforeBgmName.Text = beforeName;
        afterBgmName.Text = afterName;
        // The answer is the button's index: 0 is OK, and any other result counts as a refusal.
        return await Ask(Text("SETTING_BGM_SETTING_CONFIRM_DIALOG_TITLE"), "", [Text("DIALOG_OK"), Text("DIALOG_CANCEL")], token) == 0;
    }
}
