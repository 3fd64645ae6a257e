/*
 * Slides a tilted band with a name on it into view after a delay, and hides it again later. Build
 * makes the objects once and leaves them inactive; Show then fills in the name, switches them on
 * and plays the entrance. Only the latest Show counts, because each call first cancels the wait of
 * the one before.
 */
namespace QV.CutScene;

/// <summary>The name of a special technique, on a band across the lower part of the screen.</summary>
sealed class SkillCaption : SceneView
{
    /// <summary>
    /// The first word of a row must match the name of an object made in Build. Numbers are pairs of
    /// time and value: the name's alpha goes from 0 at .1 to 1 at .2.
    /// </summary>
    static readonly KeyClip Entrance = new(
        """
        Band x 0 2100 | .22 0 OutCubic
        Stripe x .05 -2800 | .3 0 OutCubic
        Name x .1 500 | .34 0 OutBack | 3 -30
        Name alpha .1 0 | .2 1
        """
    );

    readonly Label title = Shout("Name", "", new(72, FontWeight.Black, Leans: true), Tone.Paper);
    readonly Animator animator = new();
    SceneObject caption = null!;
    CancellationTokenSource? waiting;

    protected override SceneObject Build()
    {
        caption = Group(
            "Caption",
            Image("Band", color: Tone.Ink.Fade(0.82f)).At(Center, 0, 0, 4000, 108),
            Image("Stripe", color: Tone.Main).At(Center, 0, -63, 4000, 9),
            title.At(Center, 0, 0, 1700, 102)
        );
        title.Align = TextAlign.Center;
        caption.At(Bottom, 0, 42, 1920, 108).With(animator.Add("In", Entrance, caption)).IsActive = false;
        caption.Transform.Turn = 2;
        return Group("SkillName", caption).With(new Canvas { Order = 490, TakesHits = false });
    }

    public async Task Show(string name, float delaySeconds)
    {
        Cancel();
        using var own = waiting = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        try
        {
            await Wait.Seconds(delaySeconds, own.Token);
            title.Text = name;
            caption.IsActive = true;
            animator.Play("In");
            await Wait.Seconds(delaySeconds, own.Token);
            Hide();
        }
        finally
        {
            // A newer Show may already have stored its own source here, and that one must stay
            // cancellable.
            if (waiting == own)
                waiting = null;
        }
    }

    public void Hide() => caption.IsActive = false;

    public void Cancel() => waiting?.Cancel();
}
