/*
 * Lays out a settings tab of one row, whose button SettingsPresenter wires to the full data
 * download.
 */
namespace QV.Option.Settings;

public sealed class OtherSettingView : SceneView
{
    public readonly ButtonItem DownloadAll = new(
        "DownloadAll",
        "download",
        "SETTING_OTHER_DOWNLOAD_ALL",
        "SETTING_OTHER_DOWNLOAD_ALL_BUTTON"
    );

    protected override SceneObject Build() => Down(15, DownloadAll);
}
