/*
 * Shows one balloon per character before a drill and the word, colour and jingle of its outcome
 * afterwards. InitializeResult builds the balloons, and the later calls reach them by their place
 * in that array until DisableMotivation fades them out. Result then picks a row of the table and
 * drives the hidden label through a single tween sequence, from fade in to fade out.
 */
using QV.Sound;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Performances.Drills;

/// <summary>The motivation balloons before a drill, and the word and jingle of its result.</summary>
public sealed class PracticeResult(SkeletonSkin pictures) : SceneView
{
    /// <summary>Seconds that a formation without a ball waits for the balloons to go.</summary>
    public const float IconFadeTime = .8f;
    const string Jingle = "Me_PracticeResult";

    /// <summary>
    /// Indexed by the numeric value of ResultType, so the rows must keep the order of that enum.
    /// </summary>
    static readonly (string Text, string Color, string Jingle)[] looks =
    [
        ("PRACTICE_DRILL_FAIL", "#B4C4F0", "failure"),
        ("PRACTICE_DRILL_SUCCESS", "#FFFFFF", "success"),
        ("PRACTICE_DRILL_GREAT_SUCCESS", "#FFE14D", "greatSuccess"),
        ("PRACTICE_DRILL_SUPER_GREAT_SUCCESS", "#FF9CC8", "greatSuccess"),
    ];

    readonly SceneObject iconParent = Group("Balloons");
    readonly Label text = Shout("ResultText", "", Face.Score with { Size = 132 });
    /// <summary>
    /// Starts at 0, so the word stays unseen until Result fades it in.
    /// </summary>
    readonly CanvasGroup textGroup = new() { Alpha = 0 };
    /// <summary>
    /// Index equals the player's slot. It stays empty when no motivations were given, and then the
    /// balloon calls do nothing.
    /// </summary>
    BalloonIconPerformer[] icons = [];

    protected override SceneObject Build()
    {
        text.Align = TextAlign.Center;
        text.Wraps = false;
        text.At(Top, 0, 210, 1400, 190).With(textGroup).Rect.Pivot = new(.5f);
        return Group("Result", iconParent, text);
    }

    /// <summary>
    /// Zip stops at the shorter list, so a player without a motivation gets no balloon.
    /// </summary>
    public void InitializeResult(IReadOnlyList<ResultType> motivationTypes, IEnumerable<Player> players) =>
        icons = [
            .. players.Zip(
                motivationTypes,
                (player, motivation) =>
                {
                    var icon = new BalloonIconPerformer(pictures);
                    iconParent.AddChild(icon.Open());
                    // All balloons stand to the right of the heads.
                    bool facesRight = player.NowSkinDirection == SkinDirection.RR;
                    icon.EnableMotivation(motivation, facesRight ? player.GetBalloonPosition() : player.GetBalloonPositionBack());
                    return icon;
                }
            ),
        ];

    public void ChangeMotivation(IReadOnlyList<ResultType> motivationResultTypes)
    {
        foreach (var (icon, motivation) in icons.Zip(motivationResultTypes))
            icon.ChangeMotivation(motivation);
    }

    public void PlayIconParticle(int i) => icons.ElementAtOrDefault(i)?.PlayIconParticle();

    public void PlayIconParticle() => icons.Foreach(static icon => icon.PlayIconParticle());

    public void DisableMotivation() => icons.Foreach(static icon => icon.StopFade(IconFadeTime));

    public void Result(ResultType resultType, ISoundPlayer soundPlayer)
    {
        var look = looks[(int)resultType];
        soundPlayer.LoadSe(Jingle).Forget();
        soundPlayer.PlaySe(Jingle, Jingle, new Dictionary<string, string> { ["me_practiceResult"] = look.Jingle });
        text.Text = Text(look.Text);
        text.Color = Color.Parse(look.Color);
        var show = Tween.Sequence().Append(textGroup.FadeTo(1, .15f));
        if (resultType == ResultType.Fail)
        {
            // Lifted by 140 first, so that the relative move of -140 lands the word exactly where
            // Build placed it; the tilt follows the landing.
            text.Rect.AnchoredPosition += new Vector2(0, 140);
            show.Join(text.MoveBy(new(0, -140), .6f, Ease.OutBounce)).Append(text.TurnTo(-6, .25f, Ease.OutBack));
        }
        else
        {
            // Starts at a fifth of its size and grows to 1; only a plain success avoids the
            // elastic overshoot.
            text.Transform.LocalScale = new(.2f, .2f, 1);
            show.Join(text.ScaleTo(1, .7f, resultType == ResultType.Success ? Ease.OutBack : Ease.OutElastic));
            ParticleController.CreateParticle(text.Object, ParticleType.GlitterEffect).Transform.LocalScale = new(1.3f);
        }
        show.Gap(1.4f).Append(textGroup.FadeTo(0, .3f)).Start();
    }
}
