/*
 * Plays an episode's title card over an optional mask. UpdateTitleAnimation sets the texts, fades
 * the mask in, starts the sound, awaits PlayCard and fades the mask out again. The button sets
 * isTapped, which PlayCard clears at its start and polls while the card's motion runs. Each wait
 * is bound to Lifetime.
 */
using QV.Sound;

namespace QV.ADV;

/// <summary>The title card of an episode. A tap ends it at once.</summary>
public sealed class AdvTitlePresenter : SceneView
{
    const int SPLIT_TEXT_NUM = 2;
    const float HoldSeconds = 1.7f;

    readonly CanvasGroup mask = new() { Alpha = 0 };
    readonly QVButton button = Area("Tap");
    readonly Label titleText = Label("Title", "", Face.Count);
    readonly TextPlate chapterText = Band("Chapter");
    readonly SceneObject plate = Group("Plate");
    readonly SceneObject stripe = Group("Stripe");
    readonly SceneObject card = Group("Card");
    bool isTapped;

    /// <summary>
    /// While this is null the card plays without sound.
    /// </summary>
    public ISoundPlayer? SoundPlayer { get; set; }
    public (string Title, string Chapter) Texts => (titleText.Text, chapterText.Text);

    protected override SceneObject Build()
    {
        titleText.Align = TextAlign.Center;
        titleText.Fit = TextFit.Shrink;
        titleText.Wraps = false;
        OnTap(button, () => isTapped = true);
        stripe.AddChild(Image("Colour", Parts.Plate, Tone.Main).At(Fill));
        plate.AddChild(Image("Paper", Parts.Plate).At(Fill)).AddChild(titleText.At(Fill, 108, 36));
        // The button is a child of the card, so it is active only while the card is.
        card.AddChild(stripe.At(Center, 36, -30, 1440, 204))
            .AddChild(plate.At(Center, 0, 0, 1440, 204))
            .AddChild(Group("Heading", chapterText.At(Left, h: 78)).At(Center, 0, 135, 1380, 78))
            .AddChild(button.At(Fill));
        card.IsActive = false;
        return Group("EpisodeTitle", Image("Mask", color: Tone.Ink.Fade(0.6f)).With(mask).At(Fill), card);
    }

    /// <summary>The text holds the title and the chapter line, parted by a comma; without one the former texts stay.</summary>
    public async Task UpdateTitleAnimation(TitleAnimationModel model)
    {
        // "A,B,C" gives the title "A" and the chapter "B"; anything after a second comma is
        // dropped.
        if (model.Text.Split(',') is { Length: >= SPLIT_TEXT_NUM } parts)
        {
            titleText.Text = parts[0];
            chapterText.Text = parts[1];
        }
        if (model.IsMask)
            await Timed.Fade(mask, 0, 1, QVConstants.ADV.TelopMaskDuration, Lifetime);
        // The load is not awaited, so the card does not wait for it.
        SoundPlayer?.LoadSe(QVConstants.Se.Story.SE_UI_ADV_CUESHEET).Forget();
        SoundPlayer?.PlaySe(QVConstants.Se.Story.SE_UI_ADV_CUESHEET, QVConstants.Se.Story.SE_UI_ADV_TITLE_PRODUCTION);
        await PlayCard();
        if (model.IsMask)
            await Timed.Fade(mask, 1, 0, QVConstants.ADV.TelopMaskDuration, Lifetime);
    }

    async Task PlayCard()
    {
        card.IsActive = true;
        // Clears a tap left from an earlier showing, which would end this one at once.
        isTapped = false;
        // The chapter moves by its parent, the Heading group that Build puts around it.
        SceneObject[] pieces = [stripe, plate, chapterText.Object.Parent!];
        var motion = Tween.Sequence();
        // The pieces start to enter at 0, 0.1 and 0.2 seconds.
        foreach (var (i, piece) in pieces.Index())
            motion.Insert(0.1f * i, Enter.In(piece, seconds: 0.36f));
        motion.Gap(HoldSeconds);
        // Read after the hold and before the exits are inserted, because those lengthen the
        // sequence. The exits then start 0, 0.05 and 0.1 seconds after this point.
        float leaves = motion.Length;
        foreach (var (i, piece) in pieces.Index())
            motion.Insert(leaves + 0.05f * i, Enter.Out(piece));
        motion.Start();
        await Wait.Until(() => isTapped || !motion.IsActive, Lifetime);
        // After a tap the motion is still running and has to be stopped before the card is hidden.
        motion.Kill();
        card.IsActive = false;
    }
}
