/*
 * Slides the title band in from the left, lets it creep on, and sends it out to the right, about
 * 2.05 seconds in all. Build makes the band once, transparent; Run sets the title and restarts the
 * motion, so it can be used for one song after another. The callback given to Run is called once,
 * when the sequence completes.
 */
namespace Performances;

/// <summary>The band with the song's title, which crosses the screen before the song.</summary>
public sealed class DorAzuvTitlePerformer : SceneView
{
    /// <summary>
    /// Shorter than the 1080 wide band, so the fades, not the distance, make it appear and vanish.
    /// </summary>
    const float Way = 420;
    const float TimeIn = 0.3f;
    const float TimeStay = 1.5f;
    const float TimeOut = 0.25f;
    readonly Label songTitleText = Line("Title", "", Face.Count, Tone.Paper, TextAlign.Center);
    readonly CanvasGroup group = new() { Alpha = 0 };
    SceneObject banner = null!;
    Action? endCallBack;
    Tween? motion;

    protected override SceneObject Build()
    {
        banner = Group(
            "Banner",
            Image("Under", Parts.Plate, Tone.Lemon).At(Center, 18, -15, 1080, 156),
            Image("Band", Parts.Band).At(Center, w: 1080, h: 156),
            Icon("Icon", "music", Tone.Paper, Tone.Lemon).At(Left, 72, 0, 90, 90),
            songTitleText.At(Center, 45, 0, 810, 120),
            Tag("Caption", Text("DORAZUV_TITLE"), Tone.Coral).At(TopLeft, 60, -30, 270, 54)
        );
        return Sized("SongTitle", new(1080, 156), banner.With(group));
    }

    public void Run(string songTitle, Action? onEnd)
    {
        songTitleText.Text = songTitle;
        // Replaces a callback that is still waiting; a run cut short by the next one does not
        // report its end.
        endCallBack = onEnd;
        motion?.Kill();
        banner.Rect.AnchoredPosition = new(-Way, 0);
        motion = Tween
            .Sequence()
            .Append(banner.MoveXTo(0, TimeIn, Ease.OutCubic))
            .Join(group.FadeTo(1, TimeIn))
            .Append(banner.MoveXTo(24, TimeStay, Ease.Linear))
            .Append(banner.MoveXTo(Way, TimeOut, Ease.InCubic))
            .Join(group.FadeTo(0, TimeOut))
            .OnComplete(OnCompletedAnimationAtAnimator)
            .Start();
    }

    public void OnCompletedAnimationAtAnimator()
    {
        var call = endCallBack;
        // Cleared before the call, so that a callback that starts Run again does not lose the new
        // one.
        endCallBack = null;
        call?.Invoke();
    }
}
