/*
 * Adds a slider and its percentage to a settings row. The volume type names the row and its texts:
 * Voice gives SETTING_SOUND_VOICE, whatever the device's language, as the upper-casing is
 * invariant.
 */
using R3;

namespace QV.Option.Settings;

public sealed class VolumeChangeItem(SoundVolumeSettingType type, string icon)
    : SettingDialogItemBase($"{type}", icon, $"SETTING_SOUND_{type}".ToUpperInvariant())
{
    readonly Label percent = Line("Percent", "", Face.Title, align: TextAlign.Right);

    public SoundVolumeSettingType Type => type;
    public Slider VolumeSlider { get; } = Slider("Volume");

    /// <summary>The player has let go of the slider.</summary>
    public Observable<Unit> OnEndDrag => Observable.FromEvent(VolumeSlider.Released.Add, VolumeSlider.Released.Remove);

    protected override INode[] Controls()
    {
        // Shows 0 to 1 as a rounded percentage, so 0.256 reads 26.
        On(VolumeSlider.Values, value => percent.Text = $"{value * 100:0}");
        return [VolumeSlider.At(Right, 195, 0, 750, 60), percent.At(Right, 48, 0, 105, 60)];
    }
}
