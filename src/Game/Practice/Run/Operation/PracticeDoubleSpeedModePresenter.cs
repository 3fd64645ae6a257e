/*
 * Ties a toggle button to the stored double-speed setting: a switch is saved and applied to the
 * time scale, and UpdateViewContents brings the button back in line with the store.
 */
namespace QV.Practice;

/// <summary>The switch of the double speed, which takes effect at once.</summary>
sealed class PracticeDoubleSpeedModePresenter(PracticeToggleBtn view) : Component
{
    protected override void OnCreated() =>
        On(
            view.OnChangeModeBtnEnter,
            static isOn =>
            {
                PracticeDoubleSpeedModeController.SetDoubleSpeedMode(isOn);
                // Must follow the saving, because it reads the stored setting to choose the time
                // scale.
                PracticeDoubleSpeedModeController.ToReflectDoubleSpeed();
            }
        );

    public void UpdateViewContents() => view.SetViewContents(PracticeDoubleSpeedModeController.GetDoubleSpeedModeState());

    public void UpdateOperationState(bool isEnabled) => view.UpdateOperationState(isEnabled);
}
