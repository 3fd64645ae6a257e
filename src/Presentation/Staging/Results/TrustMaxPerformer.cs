/*
 * Supplies the picture, heart, headline and speech panel that the base class sets between its
 * stars and confetti, and the clip that moves them. Initialize fills in picture, sound and line
 * and has to come before Run, which shows the root and starts clip and cue. The nodes are built
 * once and refilled for each card.
 */
using QV.Sound;

namespace Performances;

/// <summary>
/// Celebrates a card whose reliability has reached its maximum, and shows the card's whole picture. It can play again for the next card.
/// </summary>
public sealed class TrustMaxPerformer() : ResultPerformer("TrustMax", Color.Parse("#FF5A8C"))
{
    const string Cue = "Se_UI_MatchResult_Reliability_Max";
    const float PictureHeight = 720;

    /// <summary>
    /// The tracks find their targets by the node names given in Scenery and Headline, so both sides
    /// must be renamed together. Burst fires at .55, just as the picture reaches its full size.
    /// </summary>
    static readonly KeyClip Opening = new(
        """
        Still scale 0 .4 | .55 1 OutBack
        Still turn 0 -16 | .55 -2 OutCubic
        Heart scale 0 0 | .5 0 | .75 1.25 OutCubic | .9 1 | 1 1.15 | 1.15 1
        event .55 Burst
        TitleBand x 0 -2100 | .45 -2100 | .75 0 OutCubic
        TitleText scale 0 3 | .55 3 | .8 .94 InCubic | .95 1 OutBack
        TitleText alpha 0 0 | .55 0 | .65 1
        """
    );

    readonly Image mainImage = Image("MainImage");
    readonly Label words = Label("Words", "", Face.Talk, align: TextAlign.Center, fit: TextFit.Shrink);

    protected override IReadOnlyList<INode> Scenery()
    {
        mainImage.IsEmptyHidden = true;
        var pink = Color.Parse("#FF5A8C");
        return
        [
            Group("Still", Image("Frame", Parts.Panel(18, 2)).At(Fill, -15, -15), mainImage.At(Fill))
                .At(Center, 0, 110, 1280, PictureHeight),
            Group("Heart", Image("Disc", Parts.Dot).At(Fill), Icon("Mark", "heart", pink, pink).At(Fill, 33, 33))
                .At(Center, 660, 410, 190, 190),
            Headline(Text("MATCH_RESULT_TRUST_MAX"), pink, 900).At(Center, -430, -270),
            Panel("Speech", words.At(Fill, 30, 12)).At(Center, 480, -340, 760, 150),
        ];
    }

    /// <param name="line">What the character says about it.</param>
    public void Initialize(Sprite? sprite, ISoundPlayer? soundPlayer, string line = "")
    {
        UseSound(soundPlayer);
        mainImage.Sprite = sprite;
        words.Text = line;
        words.Object.Parent!.IsActive = line != "";
        // The height stays 720 and the width follows the picture: 1600 x 800 gives 720 * 1600 /
        // 800 = 1440. The frame fills the same parent and widens with it.
        if (sprite != null)
            mainImage.Object.Parent!.Rect.Width = PictureHeight * sprite.Size.X / sprite.Size.Y;
    }

    public Task Run() => Play(Opening, Cue);
}
