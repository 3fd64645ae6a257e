/*
 * Plays a fixed sequence of five scenes: title, three cards with their lines, and logo. Initialize
 * hands over the sprites and effects, Run chains the scenes into one tween, and Kill destroys the
 * object. One white image on top serves as the veil; each scene starts and ends with it opaque, so
 * pictures are exchanged unseen. Pictures of later scenes stay inactive until their own scene
 * starts.
 */
namespace QV.Match;

/// <summary>The opening of the two-on-two event: title, three cards and the logo, each from behind a white veil.</summary>
public sealed class Start2on2Performer : SceneView
{
    /// <summary>
    /// Card and lines start on opposite sides and drift to the centre, the card from 55 and the
    /// lines from 20, which gives an impression of depth.
    /// </summary>
    const float StartValueLine = 20;
    const float StartValueCard = 55;

    readonly Image white = Image("White");
    readonly Image bg = Image("Background");
    readonly Image bgBlur = Image("LastBackground");
    readonly Image title = Image("Title");
    readonly Image logo = Image("Logo");
    readonly Image[] cards = [Image("Card0"), Image("Card1"), Image("Card2")];
    readonly Image[] lines = [Image("Lines0"), Image("Lines1"), Image("Lines2")];
    readonly SceneObject effectRoot = Group("Effects");

    protected override SceneObject Build()
    {
        // The veil takes hits even while it is transparent, so touches do not reach what lies
        // below during the opening.
        title.KeepsRatio = logo.KeepsRatio = white.TakesHits = true;
        foreach (var image in (Image[])[title, logo, .. cards, .. lines])
            image.IsEmptyHidden = true;
        // The order of the children is the order of drawing. Each card follows its own lines and
        // covers the earlier pairs, the second background covers the cards for the logo scene, and
        // the veil has to stay last to hide everything, effects included.
        return Group(
                "Start2on2Performer",
                [
                    bg.At(Fill),
                    title.At(Center, 0, 0, 1200, 600),
                    .. lines.Zip(cards).SelectMany(static pair => new[] { pair.First.At(Fill, -60, -34), pair.Second.At(Fill, -60, -34) }),
                    bgBlur.At(Fill),
                    logo.At(Center, 0, 0, 1200, 600),
                    effectRoot,
                    white.At(Fill),
                ]
            )
            .With(new Canvas { Order = CanvasOrder.Panels });
    }

    /// <param name="cardSprites">Three, as there are three <paramref name="lineSprites"/>.</param>
    public void Initialize(
        Sprite? bgSprite,
        Sprite? titleSprite,
        Sprite? logoSprite,
        IReadOnlyList<Sprite?> cardSprites,
        IReadOnlyList<Sprite?> lineSprites,
        IEnumerable<Template> effects
    )
    {
        bg.Sprite = bgSprite;
        bgBlur.Sprite = bgSprite;
        title.Sprite = titleSprite;
        logo.Sprite = logoSprite;
        // Runs over the three image slots, so a list with fewer than three entries throws, while a
        // null entry leaves its picture hidden.
        for (int i = 0; i < cards.Length; i++)
        {
            cards[i].Sprite = cardSprites[i];
            lines[i].Sprite = lineSprites[i];
        }
        foreach (var effect in effects)
            effect.Make(effectRoot);
    }

    /// <summary>Ends on a white screen. Cancelled by <see cref="Kill"/>.</summary>
    public Task Run(float delay)
    {
        // Opaque from the start, so the delay is spent on a white screen and the first scene can
        // lift the veil.
        white.Alpha = 1;
        Show(bg, 1);
        Show(title, 1.2f);
        foreach (var image in (Image[])[bgBlur, logo, .. cards, .. lines])
            image.Object.IsActive = false;
        // After the delay the scenes take 3 s, three times 4 s and 3 s, 18 s in all.
        var opening = Tween.Sequence().Gap(delay).Append(Unveiled(3, bg.ScaleTo(1.2f, 3, Ease.OutExpo), title.ScaleTo(1, 3, Ease.OutExpo)));
        // The direction alternates 1, -1, 1: the first card starts at -55 and its lines at 20, the
        // second card at 55 and its lines at -20.
        for (int i = 0; i < cards.Length; i++)
            opening.Append(CardAndLine(cards[i], lines[i], i % 2 == 0 ? 1 : -1));
        return opening.Append(Logo()).Play(Lifetime);
    }

    public void Kill() => Object.Destroy();

    /// <summary>
    /// The card shrinks from 1.2 to 1 in 0.2 s and then drifts for 3.8 s, filling the 4 s of the
    /// scene. Start values are set in OnStart, when the previous scene has ended in white, so the
    /// change is not seen.
    /// </summary>
    Tween CardAndLine(Image card, Image line, int direction) =>
        Unveiled(4, card.ScaleTo(1, 0.2f, Ease.OutExpo), card.MoveTo(default, 3.8f).Delay(0.2f), line.MoveTo(default, 4))
            .OnStart(() =>
            {
                Show(card.Shifted(-StartValueCard * direction, 0), 1.2f);
                Show(line.Shifted(StartValueLine * direction, 0), 1);
            });

    Tween Logo() =>
        Unveiled(
                3,
                bgBlur.ScaleTo(1.2f, 3, Ease.OutExpo),
                logo.FadeTo(1, 0.5f, Ease.OutExpo).Delay(0.5f),
                logo.ScaleTo(1, 1, Ease.OutBounce)
            )
            .OnStart(() =>
            {
                Show(bgBlur, 1);
                Show(logo, 1.5f);
                // The logo's fade waits 0.5 s, so without this it would stand there at full
                // strength as the veil lifts.
                logo.Alpha = 0;
            });

    /// <summary>Motions during which the veil lifts in the first second and falls in the last.</summary>
    Sequence Unveiled(float seconds, params ReadOnlySpan<Tween> motions)
    {
        // Motions are joined to this first fade and so begin with it. The closing fade is inserted
        // one second before the end, at 3 for a scene of 4 s; a scene shorter than 2 s would make
        // both fades overlap on the same alpha.
        var scene = Tween.Sequence().Append(white.FadeTo(0, 1, Ease.OutExpo));
        foreach (var motion in motions)
            scene.Join(motion);
        return scene.Insert(seconds - 1, white.FadeTo(1, 1, Ease.InExpo));
    }

    static void Show(Image image, float scale)
    {
        image.Object.IsActive = true;
        image.Transform.LocalScale = new(scale, scale, 1);
    }
}
