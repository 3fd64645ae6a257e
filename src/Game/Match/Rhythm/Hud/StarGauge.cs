/*
 * Shows the cheer gauge with its three stars and two pictures, and reports the levels that it
 * reaches. A new value widens the mask over the fill; when that move ends, ChangeTensionTexture
 * recolours the stars, picks the fill's sprite and sends a level that has not been told before.
 * Empty and PlayStarGaugeFillAmount both kill the running move first, so an outdated value cannot
 * arrive late.
 */
using R3;

namespace QV.DorAzuv;

/// <summary>The cheer gauge, from the cheered player's picture past two stars to his special technique.</summary>
public sealed class StarGauge : SceneView
{
    const float Width = 600;
    const float Height = 48;
    const float MoveDuration = 0.15f;
    static readonly float[] Thresholds = [0.33f, 0.66f, 1];
    public readonly TensionGaugePerformer Performer = new();
    readonly Image fill = Image("Fill", RhythmParts.GaugeFill(isFull: false));
    readonly Image[] stars = [.. Thresholds.Select(static _ => Image("Star", RhythmParts.Star))];
    readonly ImageLoader charaIconLoader = Picture("Character");
    readonly ImageLoader skillIconLoader = Picture("Skill");
    readonly SceneObject portrait = Group("Portrait", Image("Rim", Parts.Panel(12, 1)).At(Fill));
    /// <summary>
    /// The fill keeps its full width and the mask uncovers it, so the gradient is not squeezed when
    /// the gauge is low.
    /// </summary>
    readonly SceneObject mask = Group("Mask").With(new RectMask());
    readonly Subject<int> reached = new();
    readonly HashSet<int> signalled = [];
    Tween? move;

    /// <summary>Each level is told at most once; a jump over a level skips it.</summary>
    public Observable<int> Reached => reached;

    protected override SceneObject Build()
    {
        var bar = Sized(
            "Bar",
            new(Width, Height),
            Image("Bed", Parts.GaugeBed, Tone.Paper.Fade(0.22f)).At(Fill),
            mask.AddChild(fill.At(Left, w: Width, h: Height)).At(Left, w: Width, h: Height),
            Performer
        );
        for (int i = 0; i < stars.Length; i++)
        {
            float size = i == stars.Length - 1 ? 96 : 66;
            // The offset is counted from the bar's centre: with a width of 600 the stars stand at
            // -102, 96 and 300, the last on the bar's right end.
            bar.AddChild(stars[i].At(Center, Width * (Thresholds[i] - 0.5f), 2, size, size));
        }
        var caption = Label("Caption", Text("DORAZUV_GAUGE"), Face.Tag, Tone.Lemon);
        Empty();
        return Sized(
            "StarGauge",
            new(900, 150),
            Image("Plate", Parts.Glass).At(Top, 0, 24, 900, 114),
            caption.At(TopLeft, 156, 30, 400, 33),
            bar.At(TopLeft, 144, 72),
            portrait.AddChild(charaIconLoader.At(Fill, 6, 6)).At(TopLeft, -12, 12, 138, 138),
            skillIconLoader.At(TopRight, 12, 33, 96, 96)
        );
    }

    public Task LoadIcons(string? characterPath, string? skillPath) =>
        Task.WhenAll(Load(charaIconLoader, characterPath, portrait), Load(skillIconLoader, skillPath, skillIconLoader.Object));

    /// <summary>
    /// The condition also sets the visibility: a null path hides the object and counts as loaded at
    /// once.
    /// </summary>
    static Task Load(ImageLoader loader, string? path, SceneObject shown) =>
        (shown.IsActive = path != null) ? loader.LoadImage(path) : Task.CompletedTask;

    public void Empty()
    {
        move?.Kill();
        mask.Rect.Width = 0;
        ChangeTensionTexture(0);
    }

    public void PlayStarGaugeFillAmount(float value)
    {
        move?.Kill();
        value = Math.Min(value, 1);
        // The level is judged when the mask arrives. If 0.7 replaces 0.4 during the 0.15 s, the
        // first completion is dropped and level 2 comes without level 1.
        move = mask.SizeTo(new(Width * value, Height), MoveDuration).OnComplete(() => ChangeTensionTexture(value)).Start();
    }

    void ChangeTensionTexture(float value)
    {
        // Counts the thresholds reached: 0.2 gives 0, 0.7 gives 2, and 1 gives 3.
        int level = Thresholds.Count(threshold => value >= threshold);
        fill.Sprite = RhythmParts.GaugeFill(isFull: value >= 1);
        for (int i = 0; i < stars.Length; i++)
            stars[i].Color = i < level ? Tone.Lemon : Tone.Muted;
        // Add returns false for a level already told, so its star does not swell again and no
        // signal is sent. The colours above are set in either case.
        if (level == 0 || !signalled.Add(level))
            return;
        var star = stars[level - 1];
        Tween.Sequence().Append(star.ScaleTo(1.8f, 0.12f)).Append(star.ScaleTo(1, 0.35f, Ease.OutBack)).Start();
        // The sparks start with the first level and cover the first third of the bar, 198 wide.
        if (level == 1)
            Performer.PlayParticle(Width * Thresholds[0], Height);
        reached.OnNext(level);
    }
}
