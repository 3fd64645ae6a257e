/*
 * Stacks the rows for cheer timing, text speed and image quality. PreferenceSettingsPresenter
 * handles the two choices, while SettingsPresenter handles the cheering button.
 */
namespace QV.Option.Settings;

public sealed class PreferenceSettingsView : SceneView
{
    const string Quality = "SETTING_PREFERENCE_IMAGE_QUALITY";
    public readonly ButtonItem Cheering = new(
        "Cheering",
        "clock",
        "SETTING_PREFERENCE_CHEERING",
        "SETTING_PREFERENCE_CHEERING_TIMING_BUTTON"
    );
    public readonly TextSpeedItem TextSpeed = new();
    /// <summary>
    /// The order matters: the presenter turns the toggle index into Low, High or Native.
    /// </summary>
    public readonly ChoiceItem ImageQuality = new(
        "ImageQuality",
        "eye",
        Quality,
        Quality + "_LOW_TOGGLE",
        Quality + "_MIDDLE_TOGGLE",
        Quality + "_HIGH_TOGGLE"
    );

    protected override SceneObject Build() => Down(15, Cheering, TextSpeed, ImageQuality);
}
