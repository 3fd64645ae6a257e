/*
 * Draws one half of the board: icon, background and title of a school, and a panel with up to two
 * digits. SetSchoolData and SetScore look up preloaded sprites by path, and PlayScoreCountUpMotion
 * animates whatever digits were set before it. Both halves share this code and are mirrored by
 * isLeft.
 */
namespace QV.ADV;

/// <summary>One school of the score board. A path that is not among the pictures leaves its image as it was.</summary>
public sealed class AdvScoreBoardSide(IReadOnlyDictionary<string, Sprite?> pictures, bool isLeft) : SceneView
{
    static readonly ParticleKind Stars = new(SparkShape.Star, 26, 1.2f, Tone.Lemon, Tone.Paper)
    {
        Room = new(90, 90, 0),
        Spread = 1000,
        Size = 110,
        LastSize = 30,
        Spin = 0.5f,
    };

    readonly Image schoolIcon = Slot("SchoolIcon");
    readonly Image background = Slot("Background");
    /// <summary>
    /// Holds the first digit, also when it is the only one; the field below holds the second.
    /// </summary>
    readonly Image twoDigitScore = Slot("FirstDigit");
    readonly Image score = Slot("SecondDigit");
    readonly Label titleText = Shout("Title", "", Face.Hero);
    readonly CanvasParticles addScoreEffect = Make("AddScoreEffect", new CanvasParticles(Stars) { Drag = 3, IsPlaying = false });
    readonly SceneObject scoreGroup = Group("Score");

    public string Title => titleText.Text;
    public IEnumerable<Sprite?> Digits => score.Object.IsActive ? [twoDigitScore.Sprite, score.Sprite] : [twoDigitScore.Sprite];

    static Image Slot(string name) => Make(name, new Image { IsEmptyHidden = true, TakesHits = false });

    protected override SceneObject Build()
    {
        // Mirrors the layout: the icon's x is -132 + 9 = -123 on the left and 132 + 9 = 141 on the
        // right, while the panel goes to 198 and -198, towards the middle of the board.
        float inwards = isLeft ? 1 : -1;
        titleText.Align = TextAlign.Center;
        titleText.Fit = TextFit.Shrink;
        titleText.Wraps = false;
        score.Object.IsActive = false;
        scoreGroup.AddChild(twoDigitScore.At(Center, 0, 0, 144, 192)).AddChild(score.At(Center, 51, 0, 144, 192));
        return Group(
            isLeft ? "Left" : "Right",
            background.At(Fill),
            schoolIcon.At(Center, -132 * inwards + 9, 42, 156, 156),
            titleText.At(Center, -132 * inwards - 15, -78, 372, 78),
            Group("Panel", Image("Plate", Parts.Plate).At(Fill), addScoreEffect.At(Center, 0, 0, 1, 1), scoreGroup)
                .At(Center, 198 * inwards, 0, 282, 204)
        );
    }

    public void SetSchoolData(string title, string icon, string bgPath)
    {
        titleText.Text = title;
        // The background changes only when the icon's path is known, so an unknown school keeps
        // both former images.
        if (Put(schoolIcon, icon))
            Put(background, bgPath);
    }

    /// <summary>Shows the first two digits.</summary>
    public void SetScore(string[] digitPaths)
    {
        // Needs at least one path. An unknown first digit leaves the whole score as it was.
        if (!Put(twoDigitScore, digitPaths[0]))
            return;
        // For 7 the second digit is hidden, for 12 it is shown. If its picture is unknown, it
        // stays as visible as it was.
        if (digitPaths.Length == 1 || Put(score, digitPaths[1]))
            score.Object.IsActive = digitPaths.Length > 1;
        // The second digit stands at x 51, so the first moves to -51 and the pair is centred; a
        // single digit stands at zero.
        twoDigitScore.Rect.AnchoredPosition = score.Object.IsActive ? -score.Rect.AnchoredPosition : Vector2.Zero;
    }

    /// <summary>Ends after a second, while the effect still fades.</summary>
    public Task PlayScoreCountUpMotion()
    {
        scoreGroup.Transform.LocalScale = new(2);
        addScoreEffect.Play();
        return Tween.Sequence().Append(scoreGroup.ScaleTo(1, 0.5f, Ease.OutBack)).Gap(0.5f).Play(Lifetime);
    }

    /// <summary>
    /// A path whose picture failed to load still counts as known: the image gets a null sprite and
    /// the result is true.
    /// </summary>
    bool Put(Image image, string path)
    {
        if (!pictures.TryGetValue(path, out var sprite))
            return false;
        image.Sprite = sprite;
        return true;
    }
}
