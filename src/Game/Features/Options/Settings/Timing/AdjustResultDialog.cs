/*
 * Lets the player correct a measured cheer timing on a slider of whole units before it is applied.
 * Settle puts the measured value on the slider, waits for a button and reads the slider again, so
 * a correction made meanwhile counts. The number above the slider follows its value.
 */
using static QV.QVConstants.Option.Environment;

namespace QV.Option.Settings;

/// <summary>The measured timing, which the player may correct before he applies it.</summary>
public sealed class AdjustResultDialog() : FrameDialog(nameof(AdjustResultDialog), DialogSize.Medium)
{
    readonly Slider slider = Slider("Timing", 0, MIN_ADJUST_UNIT_VALUE, MAX_ADJUST_UNIT_VALUE, isWhole: true);
    readonly Label sliderValueText = Line("Value", "", Face.Count, Tone.Deep, TextAlign.Center);
    readonly QVButton backDefault = Button("BackDefault", Text("SETTING_ADJUST_DIALOG_DEFAULT_BUTTON"), "refresh");

    protected override float? ContentHeight => 432;

    protected override IReadOnlyList<INode> Content()
    {
        On(slider.Values, value => sliderValueText.Text = $"{(int)value}");
        // Moves the slider to 0 and leaves the dialog open; the player still has to apply it.
        OnTap(backDefault, () => slider.Value = 0);
        return
        [
            Label("Body", Text("SETTING_ADJUST_DIALOG_BODY"), Face.Talk, align: TextAlign.Center).At(Top, 0, 12, 1000, 108),
            sliderValueText.At(Top, 0, 132, 300, 105),
            Line("Early", Text("SETTING_ADJUST_DIALOG_EARLY"), Face.Lead, Tone.Muted, TextAlign.Right).At(Top, -435, 243, 120, 60),
            slider.At(Top, 0, 243, 660, 60),
            Line("Late", Text("SETTING_ADJUST_DIALOG_LATE"), Face.Lead, Tone.Muted).At(Top, 435, 243, 120, 60),
            backDefault.At(Bottom, 0, 18, 360, 78),
        ];
    }

    /// <summary>The value to apply; none when the player wants to measure again.</summary>
    public async Task<int?> Settle(int measured, CancellationToken token)
    {
        slider.Value = measured;
        string[] labels = [Text("SETTING_ADJUST_DIALOG_APPLY_BUTTON"), Text("SETTING_ADJUST_DIALOG_READJUST_BUTTON")];
        // Measured 3 and moved to 5, applying gives 5. Any other answer gives null, which differs
        // from 0, a valid timing.
        return await Ask(Text("SETTING_ADJUST_DIALOG_TITLE"), "", labels, token) == 0 ? (int)slider.Value : null;
    }
}
