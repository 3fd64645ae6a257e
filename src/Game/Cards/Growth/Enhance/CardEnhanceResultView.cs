/*
 * Lays out the result panel: a headline above a table with a before and an after column, and a
 * button to close it. CardEnhanceResultPresenter fills the two columns and calls
 * PlaySuccessTextAnimation, which dresses the headline for the result and starts the Stamp clip.
 * The clip's event then calls Celebrate, which sets off the particles.
 */
using static QV.CardEnhance.CardEnhanceParameterTextArea;
using static QV.CardEnhance.CardEnhanceResultPresenter;

namespace QV.CardEnhance;

/// <summary>How well the enhancement went, and the statuses before and after it.</summary>
public sealed class CardEnhanceResultView : UIComponentBase
{
    /// <summary>
    /// Each entry becomes part of a text key in Row, such as CARD_ENHANCE_RESULT_DEFFENSE_TEXT, so
    /// the spelling must match the text table. The order must match InOrder, which fills the
    /// columns beside the captions.
    /// </summary>
    static readonly string[] Captions = ["OFFENSE", "DEFFENSE", "PHYSICAL", "MENTAL"];

    /// <summary>
    /// The tracks find their targets by name, so SuccessText and SuccessBand must stay equal to the
    /// names given to the label and the image below. The text shrinks from 2.6 to 0.92 at .22,
    /// overshoots to 1.06 and settles at 1; the Land event shares the moment .22, so the particles
    /// burst as the text hits.
    /// </summary>
    static readonly KeyClip Stamp = new(
        """
        SuccessText scale 0 2.6 | .22 .92 InCubic | .34 1.06 OutCubic | .46 1
        SuccessText alpha 0 0 | .12 1
        SuccessBand scaleX 0 0 | .18 0 | .4 1 OutCubic
        event .22 Land
        """
    );

    static readonly ParticleKind Stars = new(
        SparkShape.Star,
        26,
        1.1f,
        Color.Parse("#FFD21E"),
        Color.Parse("#FF9F1C"),
        Color.Parse("#3CC8F0")
    )
    {
        Room = new(300, 20, 0),
        Spread = 1300,
        Size = 84,
        Spin = 0.5f,
    };
    static readonly ParticleKind Confetti = new(
        SparkShape.Paper,
        90,
        2.4f,
        Color.Parse("#FFD21E"),
        Color.Parse("#FF5A7A"),
        Color.Parse("#3CC8F0"),
        Color.Parse("#5AD68C")
    )
    {
        Speed = new(0, 700, 0),
        Spread = 1900,
        Pull = new(0, -320, 0),
        Size = 26,
        Spin = 1.2f,
    };

    public readonly QVButton DoneButton = Button("Done", Text("CARD_ENHANCE_RESULT_DONE_BTN_TEXT"), "check", Kind.Go);
    public readonly CardEnhanceParameterTextArea Before = new("Before");
    public readonly CardEnhanceParameterTextArea After = new("After");

    readonly Label successText = Shout("SuccessText", "", Face.Count);
    readonly Image band = Image("SuccessBand", Parts.Plate);
    /// <summary>
    /// Created idle, so that nothing bursts before Celebrate calls Play.
    /// </summary>
    readonly CanvasParticles stars = Make("Stars", new CanvasParticles(Stars) { Drag = 3, IsPlaying = false });
    readonly CanvasParticles confetti = Make("Confetti", new CanvasParticles(Confetti) { Drag = 2.5f, IsPlaying = false });

    protected override SceneObject Build()
    {
        successText.Align = TextAlign.Center;
        successText.Wraps = false;
        // The columns cover 450 to 690 and 840 to 1080, which leaves the gap in which Row places
        // its arrow.
        var table = Group("Statuses", [.. Captions.Select(Row), Before.At(Left, 450, 0, 240), After.At(Left, 840, 0, 240)]);
        var headline = Group(
            "Headline",
            band.At(Center, 0, 0, 780, 96),
            stars.At(Center, 0, 0, 1, 1),
            successText.At(Center, 0, 0, 760, 120),
            confetti.At(Center, 0, 0, 1, 1)
        );
        return Group(
            "Result",
            CardEnhanceView.Stage(
                "ResultStage",
                Panel("ResultPanel", table.At(Bottom, 0, 24, 1164, 4 * RowHeight), headline.At(Top, 0, 18, 800, 120))
                    .At(BottomRight, 0, 0, 1260, 468)
            ),
            Foot(DoneButton.At(Right, 24, 0, 480, 114))
        );

        // Each well is 6 lower than RowHeight and starts 3 further down, so its middle stays level
        // with the number beside it: row 1 spans 75 to 141 and the number's row 72 to 144, both
        // centred on 108.
        static SceneObject Row(string caption, int i) =>
            Well(
                    "Row",
                    Line("Caption", Text($"CARD_ENHANCE_RESULT_{caption}_TEXT"), Face.Lead).At(Left, 90, 0, 300, 48),
                    Line("Arrow", Text("CARD_ENHANCE_ARROW_TEXT"), Face.Number, Tone.Muted, TextAlign.Center).At(Left, 720, 0, 90, 48)
                )
                .At(Top, 0, i * RowHeight + 3, h: RowHeight - 6);
    }

    public void PlaySuccessTextAnimation(EResultStatus resultType)
    {
        // A value other than the two better results gets the plain success look.
        var (key, letters, plate) = resultType switch
        {
            EResultStatus.SuperSuccess => ("CARD_ENHANCE_RESULT_SUPER_SUCCESS", Tone.Lemon, Tone.Coral),
            EResultStatus.BigSuccess => ("CARD_ENHANCE_RESULT_BIG_SUCCESS", Tone.Paper, Tone.Lemon),
            _ => ("CARD_ENHANCE_RESULT_SUCCESS", Tone.Paper, Tone.Main),
        };
        successText.Text = Text(key);
        successText.Color = letters;
        band.Color = plate;
        // Stops particles left from an earlier run, since the new burst has to wait for the clip's
        // event.
        stars.IsPlaying = confetti.IsPlaying = false;
        // The clip is not awaited: the method returns while the headline is still moving.
        Stamp.On(this, _ => Celebrate(resultType)).Play(Showtime).Forget();
    }

    void Celebrate(EResultStatus resultType)
    {
        stars.Play();
        if (resultType != EResultStatus.Success)
            confetti.Play();
    }
}
