/*
 * Lays out the start, campaign and full-screen buttons, each in a CanvasGroup of its own, and
 * animates them. The groups start transparent and without touches, so nothing shows until
 * PlayTopMenuInAnim runs. The in and out animations first go through Begin, which stops the
 * running motion and sets the start pose; PlayFullScreenInAnim brings back one button alone. All
 * three keep their tween in motion, so that the next can stop or finish it.
 */
namespace QV.Practice;

/// <summary>The buttons over the locker room: start, full screen, and the running campaigns.</summary>
public sealed class PracticeTopMenu : BaseUIPanelPresenter
{
    public readonly QVButton PracticeStartBtn = Button("StartPractice", Text("PRACTICE_TOP_START"), "whistle", Kind.Go, textSize: 51);
    public readonly QVButton FullScreenBtn = Button("FullScreen", Text("PRACTICE_TOP_FULL_SCREEN"), "eye");
    public readonly QVButton CampaignBtn = Button("Campaign", Text("PRACTICE_CAMPAIGN_TITLE"), "star", Kind.On);
    readonly ImageLoader eventBadgeImg = Picture("EventBadge");
    readonly CanvasGroup startGroup = new() { Alpha = 0, TakesHits = false };
    readonly CanvasGroup campaignGroup = new() { Alpha = 0, TakesHits = false };
    readonly CanvasGroup fullScreenGroup = new() { Alpha = 0, TakesHits = false };
    Tween? motion;

    protected override SceneObject Build()
    {
        var start = Group("Start", PracticeStartBtn.At(Center, 0, 0, 480, 126), eventBadgeImg.At(TopLeft, -48, -30, 108, 108));
        // The centred pivot makes Stretch scale the button about its middle.
        start.At(Bottom, 0, 105, 480, 126).Rect.Pivot = new(0.5f);
        return Group(
            "TopMenu",
            start.With(startGroup),
            CampaignBtn.At(TopLeft, 42, 150, 348, 84).With(campaignGroup),
            FullScreenBtn.At(TopRight, 42, 150, 252, 84).With(fullScreenGroup)
        );
    }

    /// <summary>The badge shows when its picture is there.</summary>
    public void SetEventBadgeImage(int eventId) => eventBadgeImg.LoadImage(AssetDataLoad.GetEventBadgeTrainingImagePath(eventId)).Forget();

    public void PlayTopMenuInAnim()
    {
        // Touches are on from the start of the motion. The button drops from y 64 to -11 at 0.17
        // seconds and settles at 0 at 0.25, while its width goes from 0.95 over 1.1 to 1.
        Begin(y: 64, scaleX: 0.95f, takesTouches: true);
        // Undoes the caption that PlayFullScreenInAnim has set.
        FullScreenBtn.Text = Text("PRACTICE_TOP_FULL_SCREEN");
        // The full-screen group is not reset, because it may already be visible when the full
        // screen ends; it fades on from its present alpha.
        startGroup.Alpha = 0;
        campaignGroup.Alpha = 0;
        motion = Tween
            .Sequence()
            .Insert(0, PracticeStartBtn.MoveYTo(-11, 0.17f))
            .Insert(0.17f, PracticeStartBtn.MoveYTo(0, 0.08f))
            .Insert(0, Stretch(Vector3.UnitX, 1.1f, 0.17f))
            .Insert(0.17f, Stretch(Vector3.UnitX, 1, 0.08f))
            .Insert(0, Fade(1))
            .Start();
    }

    public void PlayTopMenuOutAnim()
    {
        // The height is left at 1.1 when this ends; the next Begin sets it back to 1.
        Begin(y: 0, scaleX: 1, takesTouches: false);
        motion = Tween
            .Sequence()
            .Insert(0.07f, PracticeStartBtn.MoveYTo(64, 0.18f))
            .Insert(0, Stretch(Vector3.UnitX, 1.1f, 0.07f))
            .Insert(0.07f, Stretch(Vector3.UnitX, 1, 0.18f))
            .Insert(0, Stretch(Vector3.UnitY, 1.1f, 0.25f))
            .Insert(0, Fade(0))
            .Start();
    }

    /// <summary>Brings back only the button that ends the full screen.</summary>
    public void PlayFullScreenInAnim()
    {
        // Completed rather than killed, so that an unfinished out animation jumps to its end and
        // the start and campaign buttons are gone.
        motion?.Complete();
        FullScreenBtn.Text = Text("PRACTICE_TOP_FULL_SCREEN_END");
        fullScreenGroup.TakesHits = true;
        motion = fullScreenGroup.FadeTo(1, 0.17f).Start();
    }

    void Begin(float y, float scaleX, bool takesTouches)
    {
        motion?.Kill();
        PracticeStartBtn.Rect.AnchoredPosition = new(0, y);
        startGroup.Rect.LocalScale = new(scaleX, 1, 1);
        startGroup.TakesHits = campaignGroup.TakesHits = fullScreenGroup.TakesHits = takesTouches;
    }

    /// <summary>Scales the start button along one axis and leaves the other to its own tween.</summary>
    Tween Stretch(Vector3 axis, float to, float seconds)
    {
        // The setter adds just the difference along the axis. With a scale of (1.05, 1.04, 1), the
        // X axis and a new value of 1.1, it adds 0.05 to x and leaves y at 1.04, so the X and Y
        // tweens of PlayTopMenuOutAnim can overlap.
        var rect = startGroup.Rect;
        float Read() => Vector3.Dot(rect.LocalScale, axis);
        return Tweens.To(Read, scale => rect.LocalScale += axis * (scale - Read()), to, seconds, owner: this);
    }

    /// <summary>
    /// The three fades start together; the start button takes 0.25 seconds and the others 0.17.
    /// </summary>
    Sequence Fade(float to) =>
        Tween.Sequence().Append(startGroup.FadeTo(to, 0.25f)).Join(campaignGroup.FadeTo(to, 0.17f)).Join(fullScreenGroup.FadeTo(to, 0.17f));
}
