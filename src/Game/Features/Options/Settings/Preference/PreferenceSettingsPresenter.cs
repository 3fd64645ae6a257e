/*
 * Fills the preference tab when it is created, then stores each choice as soon as it is tapped.
 * Start-up, taps and the reset share SetTextSpeed; taps and the reset share SetImageQuality. Both
 * write the value before they mark its toggle, and since SetTabView is silent, marking does not
 * set off another change.
 */
using QV.Common;
using static QV.Common.GameConfig;
using static QV.QVConstants.Option.Environment;

namespace QV.Option.Settings;

/// <summary>Text speed and image quality. The reset leaves the cheer timing alone, since it belongs to the device.</summary>
sealed class PreferenceSettingsPresenter(PreferenceSettingsView view) : Component
{
    /// <summary>
    /// The position is the toggle's index, so the order must match the labels in
    /// PreferenceSettingsView: a tap on index 1 applies High.
    /// </summary>
    static readonly EScreenSizeSetting[] IMAGE_QUALITY = [EScreenSizeSetting.Low, EScreenSizeSetting.High, EScreenSizeSetting.Native];

    protected override void OnCreated()
    {
        // With nothing stored, this also writes the default to the preferences.
        SetTextSpeed(LocalPrefs.Instance.TryGet(TextIntervalKey, out int stored) ? stored : (int)ETextInterval.DEFAULT);
        view.ImageQuality.Toggles.SetTabView(Array.IndexOf(IMAGE_QUALITY, ScreenController.CurrentScreenSizeSetting()));
        On(view.ImageQuality.Toggles.Chosen, index => SetImageQuality(IMAGE_QUALITY[index]));
        On(
            view.TextSpeed.Toggles.Chosen,
            index =>
            {
                SetTextSpeed(index);
                view.TextSpeed.OnAnimationText(GetTextInterval((ETextInterval)index));
            }
        );
    }

    public void InitializeSetting()
    {
        SetTextSpeed((int)ETextInterval.DEFAULT);
        // Otherwise the sample would go on typing at the speed chosen before the reset.
        view.TextSpeed.OnStopAnimation();
        SetImageQuality(DEFAULT_SCREESIZE_SETTING);
    }

    void SetTextSpeed(int speed)
    {
        LocalPrefs.Instance.Set(TextIntervalKey, speed);
        view.TextSpeed.Toggles.SetTabView(speed);
    }

    void SetImageQuality(EScreenSizeSetting setting)
    {
        ScreenController.ApplyScreenSizeSetting(setting, updatePlayerPrefs: true);
        view.ImageQuality.Toggles.SetTabView(Array.IndexOf(IMAGE_QUALITY, setting));
    }
}
