/*
 * Offers four text speeds and previews the chosen one with a looping tween that moves the sample's
 * MaxVisible. The presenter starts the preview on a tap and stops it on a reset; destroying the
 * row ends it too.
 */
namespace QV.Option.Settings;

/// <summary>The text speeds, above a line that types itself at the chosen one.</summary>
public sealed class TextSpeedItem()
    : ChoiceItem("TextSpeed", "story", Key, Choice("SLOW"), Choice("STANDARD"), Choice("FAST"), Choice("LUMP"))
{
    const string Key = "SETTING_PREFERENCE_TEXT_SPEED";
    const float LeadSeconds = 0.1f;
    readonly Label sample = Line("Sample", Text(Key + "_SAMPLE"), Face.Talk);
    Tween? sequence;

    protected override float Height => 252;

    static string Choice(string speed) => $"{Key}_{speed}_TOGGLE";

    protected override INode[] Controls() =>
        [Toggles.At(TopRight, 42, 30, 948, 81), Well("Window", sample.At(Fill, 36, 12)).At(BottomRight, 48, 27, 918, 90)];

    /// <param name="duration">Seconds for each character.</param>
    public void OnAnimationText(float duration)
    {
        // Two live loops would both write MaxVisible and make the sample flicker.
        sequence?.Kill();
        int length = sample.Text.Length;
        // With 10 characters at 0.05 seconds, typing ends after 0.1 + 0.5 seconds; the wait time
        // then holds the full line before the loop restarts. At 0.375 seconds, 0.275 / 0.05
        // truncates to 5 characters. A duration of 0 shows the whole line after the lead.
        float pass = LeadSeconds + length * duration + QVConstants.Option.Environment.TextIntervalAnimationWaitTime;
        void ShowAt(float seconds) =>
            sample.MaxVisible =
                seconds < LeadSeconds ? 0
                : duration > 0 ? (int)((seconds - LeadSeconds) / duration)
                : length;
        ShowAt(0);
        sequence = Tweens.Value(0, pass, pass, ShowAt, Ease.Linear).Loop().Start();
    }

    public void OnStopAnimation()
    {
        sequence?.Kill();
        sample.MaxVisible = sample.Text.Length;
    }

    protected override void OnDestroyed() => sequence?.Kill();
}
