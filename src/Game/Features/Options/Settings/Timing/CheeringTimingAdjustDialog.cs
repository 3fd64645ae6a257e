/*
 * Shows the tap button in two modes of one dialog. Brief opens it for the demonstration and waits
 * on the briefing source, which the start button completes with true and Close with false.
 * OnAdjustCheeringTiming then switches it to measuring and lays out a place for each beat, which
 * OnDrawTimingAdjustDiff fills by index. Presses leave through TimingTapAsObservable, while
 * ShowPress only draws one, so the demonstration can move the ball without reporting a tap.
 */
using Performances;
using QV.DorAzuv;
using R3;

namespace QV.Option.Settings;

/// <summary>The button to tap to the metronome. It presses itself during the briefing; while measuring, each beat gets a result.</summary>
public sealed class CheeringTimingAdjustDialog() : FrameDialog(nameof(CheeringTimingAdjustDialog), DialogSize.Large)
{
    const float PressSeconds = 0.2f;
    readonly Label bodyText = Label("Body", "", Face.Talk, align: TextAlign.Center, fit: TextFit.Shrink);
    readonly Image ball = Image("Ball", Parts.Ball);
    readonly PressButton timingTapButton = new()
    {
        ButtonSeType = QVConstants.App.Se.SystemSeType.None,
        CountsEveryClick = true,
        IsAutoAnimationScale = false,
    };
    readonly TimingTapEffectPerformer effect = new();
    readonly SceneObject beats = Across(12);
    readonly TextPlate demoMark = Tag("Demo", Text("SETTING_TIMING_ADJUST_DIALOG_DEMO"), Tone.Coral);
    Label[] timingDiffTexts = [];
    /// <summary>
    /// Holds the answer to the current briefing. The first result wins, since later TrySetResult
    /// calls change nothing.
    /// </summary>
    TaskCompletionSource<bool> briefing = new();
    Tween? press;

    /// <summary>
    /// Reports the press, which is what the rhythm game judges. The release comes later by however long the player holds. That game's keys
    /// press it too, so that it measures what he plays with.
    /// </summary>
    sealed class PressButton : QVButton, IFrame, IKeyed
    {
        static readonly Key[] keys = [.. TapZoneButton.AllTapKeys, Key.Enter, Key.Space];
        public readonly Subject<Unit> Presses = new();

        public override void PointerDown(PointerEvent e)
        {
            base.PointerDown(e);
            if (CanReact)
                Presses.OnNext(Unit.Default);
        }

        public void Frame()
        {
            // Any stops at the first key whose Take returns true, so two keys in the same frame
            // give one press here.
            if (CanReact && Reach.PointOf(Object) != null && keys.Any(App.Current.Input.Take))
                Presses.OnNext(Unit.Default);
        }
    }

    public Observable<Unit> TimingTapAsObservable => timingTapButton.Presses;

    protected override IReadOnlyList<INode> Content() =>
        [
            bodyText.At(Top, 0, 12, 1380, 108),
            Ground(
                    "Stage",
                    Parts.Panel(30, 0),
                    Tone.Deep,
                    demoMark.At(Top, 0, 48, h: 54),
                    beats.At(Top, 0, 36, h: 78),
                    Image("Ring", Parts.Ring, Tone.Lemon).At(Center, 0, -54, 258, 258),
                    effect.At(Center, 0, -54),
                    Group("TimingTap", ball.At(Center, 0, 0, 210, 210))
                        .At(Center, 0, -54, 330, 300)
                        .With(new HitArea())
                        .With(timingTapButton)
                )
                .At(Fill)
                .Below(138, 6),
        ];

    /// <summary>True when the player starts measuring; the dialog then stays open.</summary>
    public async Task<bool> Brief(CancellationToken token)
    {
        // A dialog still closing from an earlier showing must be gone first, or its Close could
        // answer the new briefing with false.
        await Wait.While(() => IsShow, token);
        // A completed source cannot be used again, so each briefing gets its own. Its
        // continuations run asynchronously, so the waiting code does not run inside the button's
        // callback or Close.
        briefing = new(TaskCreationOptions.RunContinuationsAsynchronously);
        Open("SETTING_TIMING_ADJUST_DIALOG_DESCRIPTION", isMeasuring: false);
        return await briefing.Task.WaitAsync(token);
    }

    /// <summary>Opens the dialog if need be, with an empty place for each beat.</summary>
    public void OnAdjustCheeringTiming(int beatCount)
    {
        // The labels are made anew for each round, which clears the former results. With a
        // beatCount of 3 the valid indexes are 0 to 2, so this has to run before results are
        // drawn.
        timingDiffTexts = [.. Enumerable.Range(0, beatCount).Select(static _ => Line("Offset", "", Face.Number, align: TextAlign.Center))];
        beats.ReplaceChildren([
            End("SETTING_TIMING_ADJUST_DIALOG_START"),
            .. timingDiffTexts.Select(static text => Well("Beat", text.At(Fill, 6, 6)).WithSize(108, 78)),
            End("SETTING_TIMING_ADJUST_DIALOG_END"),
        ]);
        Open("SETTING_TIMING_ADJUST_DIALOG_DESCRIPTION_2", isMeasuring: true);

        static Label End(string key) => Line("End", Text(key), Face.Number, Tone.Lemon, TextAlign.Center).WithSize(150, 78);
    }

    void Open(string bodyKey, bool isMeasuring)
    {
        string[] labels = [Text("SETTING_TIMING_ADJUST_DIALOG_ADJUST_BUTTON"), Text("DIALOG_CANCEL")];
        Show(Text("SETTING_TIMING_ADJUST_DIALOG_TITLE"), "", labels, () => briefing.TrySetResult(true), Hide);
        bodyText.Text = Text(bodyKey);
        beats.IsActive = isMeasuring;
        // The tap button and the dialog's own buttons are enabled in opposite modes: taps count
        // only while measuring, and start and cancel work only during the briefing.
        timingTapButton.IsInteractable = isMeasuring;
        demoMark.Object.IsActive = !isMeasuring;
        foreach (var button in Buttons)
            button.IsInteractable = !isMeasuring;
    }

    protected override void Close()
    {
        base.Close();
        // Releases a Brief that is still waiting. After a start the result is already true, so
        // hiding the dialog after a measurement does not alter it.
        briefing.TrySetResult(false);
    }

    /// <summary>
    /// Only null gives the dash; an offset of 0 is a result and shows as "0".
    /// </summary>
    public void OnDrawTimingAdjustDiff(int index, int? offset) => timingDiffTexts[index].Text = offset is { } units ? $"{units}" : "ー";

    public void ShowPress()
    {
        effect.Run();
        // A quick second tap can come within the 0.2 seconds of the last one. The old tween has to
        // stop, or both would write the ball's scale.
        press?.Kill();
        ball.Rect.LocalScale = new(0.8f, 0.8f, 1);
        press = ball.ScaleTo(1, PressSeconds, Ease.OutBack).RealTime().Start();
    }
}
