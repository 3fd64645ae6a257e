/*
 * Shows the chosen home music's name beside the button that opens the list. SoundSettingPresenter
 * sets the name at creation, after a reset and when the list closes, so a choice made in the list
 * appears here on return.
 */
namespace QV.Option.Settings;

/// <summary>The row that names the home music and leads to its list.</summary>
public sealed class BgmSettingItem() : SettingDialogItemBase("HomeMusic", "home", "SETTING_SOUND_HOME_BGM")
{
    readonly Label name = Line("Name", "", Face.Number);

    public QVButton Change { get; } = Button("ChangeMusic", Text("SETTING_BGM_CHANGE"));

    protected override INode[] Controls() =>
        [
            Well("Chosen", BgmSettingView.Thumbnail().At(Left, 12, 0, 90, 90), name.At(Left, 120, 0, 432, 54)).At(Right, 396, 0, 570, 108),
            Change.At(Right, 42, 0, 330, 87),
        ];

    public void UpdateBgm(string text) => name.Text = text;
}
