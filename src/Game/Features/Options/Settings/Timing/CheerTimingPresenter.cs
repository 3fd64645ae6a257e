/*
 * Runs the timing adjustment from start to saved result. Adjust swaps the music for the metronome
 * and sets the measuring frame rate, then Brief shows the demonstration and Measure repeats rounds
 * until the player accepts a number, which goes into the local preferences. One adjuster serves
 * both stages, and OnCreated has to add it and subscribe to the taps before Adjust is called.
 */
using QV.Common;
using QV.Sound;

namespace QV.Option.Settings;

/// <summary>Leads through the timing adjustment: demonstration, measuring, result.</summary>
sealed class CheerTimingPresenter(CheeringTimingAdjustDialog dialog, AdjustResultDialog result, ISoundPlayer soundPlayer) : Component
{
    /// <summary>Taps are read once a frame, so the frame rate is the resolution of the measurement.</summary>
    const int MeasuringFps = 60;
    CheerTimingAdjuster adjuster = null!;

    protected override void OnCreated()
    {
        adjuster = Object.Add(new CheerTimingAdjuster());
        On(
            dialog.TimingTapAsObservable,
            () =>
            {
                adjuster.Judge();
                PlayTimingButton();
            }
        );
    }

    /// <summary>The metronome replaces the music; the caller starts that again afterwards.</summary>
    public async Task Adjust()
    {
        soundPlayer.StopBgm();
        soundPlayer.LoadBgm(SettingSounds.Metronome);
        int fps = ScreenController.SetFps(MeasuringFps);
        try
        {
            // Measure is awaited before Set runs, so a refused briefing or a cancellation leaves
            // the stored timing untouched.
            if (await Brief())
                LocalPrefs.Instance.Set(QVConstants.Option.Environment.CHEER_TIMING_SAVE_KEY, await Measure());
        }
        finally
        {
            ScreenController.SetFps(fps);
        }
    }

    async Task<bool> Brief()
    {
        // The demonstration ends with the component or with the answer, whichever comes first.
        using var demo = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        adjuster.PlayDemo(PlayTimingButton, demo.Token).Forget();
        bool starts = await dialog.Brief(Lifetime);
        demo.Cancel();
        adjuster.Stop();
        return starts;
    }

    async Task<int> Measure()
    {
        while (true)
        {
            dialog.OnAdjustCheeringTiming(adjuster.Beats.Count);
            int measured = await adjuster.Record(dialog.OnDrawTimingAdjustDiff, Lifetime);
            dialog.Hide();
            // Null from Settle means another round, which waits until the dialog is closed before
            // it opens again.
            if (await result.Settle(measured, Lifetime) is { } applied)
                return applied;
            await Wait.While(() => dialog.IsShow, Lifetime);
        }
    }

    void PlayTimingButton()
    {
        soundPlayer.PlaySe(SettingSounds.TapSheet, SettingSounds.TapCue);
        dialog.ShowPress();
    }
}
