/*
 * Puts the four tab contents on top of each other in one group, under the tab bar and above a foot
 * with the reset button. SettingsPresenter calls SetSettingsContentsActive with a tab index, which
 * leaves one content active. The three dialogs belong to the page, not to a tab, and are handed to
 * the presenters that open them.
 */
namespace QV.Option.Settings;

public sealed class SettingsView : SceneView
{
    public readonly TabBase Tabs = Kit.Tabs(
        "Tabs",
        new TabBase { SoundsAlways = true },
        Text("SETTING_TAB_SOUND"),
        Text("SETTING_TAB_PREFERENCE"),
        Text("SETTING_TAB_NOTIFICATION"),
        Text("SETTING_TAB_OTHER")
    );
    public readonly QVButton Reset = Button("Reset", Text("SETTING_RESET_BUTTON"), "refresh");
    public readonly SoundSettingView Sound = new();
    public readonly PreferenceSettingsView Preference = new();
    public readonly NotificationSettingView Notification = new();
    public readonly OtherSettingView Other = new();
    public readonly BgmSettingConfirmDialog BgmDialog = new();
    public readonly CheeringTimingAdjustDialog TimingDialog = new();
    public readonly AdjustResultDialog ResultDialog = new();
    SceneObject contents = null!;

    protected override SceneObject Build()
    {
        // The children must stand in the order of the tab labels, since SetSettingsContentsActive
        // matches them by index: 1 is the preference tab in both.
        contents = Group("Contents", Sound.At(Fill), Preference.At(Fill), Notification.At(Fill), Other.At(Fill));
        return Page(
                "Settings",
                new MenuHeader(),
                Tabs.At(TopLeft, 6, 6, 1080, 66),
                contents.At(Fill).Below(96),
                Foot(Reset.At(Left, 6, 0, 420, 96).With(new LastChoice())),
                BgmDialog,
                TimingDialog,
                ResultDialog
            )
            .OnPicture(Image("Room", AssetDataLoad.GetCardAnim2DBackgroundImagePath("clubroom")));
    }

    /// <summary>
    /// Needs Build to have run, as it fills contents. An index outside the tabs would leave all of
    /// them hidden.
    /// </summary>
    public void SetSettingsContentsActive(int index, bool isInitialButtonDisp)
    {
        foreach (var (i, content) in contents.Children.Index())
            content.IsActive = i == index;
        Reset.Object.IsActive = isInitialButtonDisp;
    }
}
