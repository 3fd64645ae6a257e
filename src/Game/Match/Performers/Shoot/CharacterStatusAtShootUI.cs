/*
 * Shows one member's panel in the comparison of a shot. SetDatas fills the labels and leaves the
 * panel active but transparent, Run slides it in and counts the cheer bonus into the value,
 * SetEvaluation stamps the result over it, and Reset hides it again. Run relies on the status,
 * count and link flag stored by SetDatas, so SetDatas has to come first. ShootUIPerformer owns the
 * panels and drives these calls.
 */
using QV.Card;
using QV.Match;
using static QV.Match.HudKit;

namespace Performances;

/// <summary>One member in the comparison of a shot: his picture, his value and what the cheer adds.</summary>
/// <param name="place">Counted from the middle of the screen.</param>
public sealed class CharacterStatusAtShootUI(bool isUserSide, int place) : SceneView
{
    const float Width = 414;
    /// <summary>
    /// Not multiplied by Outwards, so the caption slides in from the same direction on both sides.
    /// </summary>
    const float CaptionOffset = -90;
    const float LinkCaptionX = 105;

    /// <summary>The heights of the words over the value.</summary>
    const float AboveValue = 99;
    const float AboveCaption = 153;

    /// <summary>The large tilted word of the result needs more room below.</summary>
    const float RankRise = 15;
    /// <summary>
    /// Indexed by rank: 0, 1, 2. SetEvaluation caps higher ranks at the last entry but does not
    /// guard against negative ones, which ShootUIPerformer.SetEvaluation turns away beforehand.
    /// </summary>
    static readonly (string Word, string Color)[] Ranks = [("MISS", "#9FB4D8"), ("GOOD!", "#FFE14A"), ("PERFECT!", "#FF9FCF")];

    readonly CanvasGroup rootGroup = new();
    readonly ImageLoader characterImage = Picture("Picture");
    readonly Label targetText = Line("Target", "", Face.Tag, Tone.Paper, TextAlign.Center);
    readonly Label pointText = Line("Point", "", Face.Hero, Tone.Paper, TextAlign.Center);
    readonly Label addCheerPointText = Headline("Cheer", "", 42, Tone.Lemon);
    readonly Label shootText = Headline("Shoot", "", 45, Color.White, Tone.Lemon);
    readonly Label rankText = Headline("Rank", "", 69, Color.White);
    ShootUIPerformer.CharacterStatus? characterStatus;
    int characterCount;
    bool isLink;
    Tween? entry;
    Tween? evaluation;

    public bool IsActive => Object.IsActive;
    public bool IsOffence { get; private set; }

    /// <summary>
    /// The user's side lies left of the middle (-1), the rival's right (1). The picture is placed
    /// at Outwards * 132 and the text at the opposite sign, so for the user the picture sits at
    /// -132 and the text at 63, nearer the middle.
    /// </summary>
    int Outwards => isUserSide ? -1 : 1;
    float TextX => -Outwards * 63;

    /// <summary>The longer caption of a linked shot keeps clear of the picture.</summary>
    float CaptionX => isLink ? -Outwards * LinkCaptionX : TextX;

    protected override SceneObject Build() =>
        Sized(
                "Status",
                new(Width, 132),
                Image("Plate", SideLook.Of(isUserSide).Plate).At(Fill),
                Image("Rim", CardLook.Shadow).At(Center, Outwards * 132, 27, 138, 192),
                characterImage.At(Center, Outwards * 132, 27, 126, 180),
                targetText.At(Center, TextX, 39, 228, 36),
                pointText.At(Center, TextX, -18, 228, 84),
                shootText.Shifted(TextX, AboveValue),
                addCheerPointText.Shifted(TextX, AboveCaption),
                rankText.Turned(6)
            )
            .With(rootGroup);

    public void SetDatas(ShootUIPerformer.CharacterStatus status, bool isOffence, bool isShootTextVisible, bool isLinkShoot, int count)
    {
        characterStatus = status;
        IsOffence = isOffence;
        characterCount = count;
        isLink = isLinkShoot;
        Object.IsActive = true;
        // Stays transparent until Run fades it in, so the filled panel does not appear at its old
        // place.
        rootGroup.Alpha = 0;
        targetText.Text = Text(isOffence ? "CARD_PARAMETER_OFFENSE" : "CARD_PARAMETER_DEFENSE");
        pointText.Text = $"{status.Point:#,0}";
        pointText.Color = Tone.Paper;
        addCheerPointText.Text = $"+{status.AddCheerPoint:#,0}";
        addCheerPointText.Object.IsActive = status.AddCheerPoint > 0;
        // Without the shot caption the bonus moves down into the caption's place, from 153 to 99,
        // so that no gap is left above the value.
        addCheerPointText.Shifted(TextX, isShootTextVisible ? AboveCaption : AboveValue);
        shootText.Text = Text(isLinkShoot ? "MATCH_SHOOT_LINK" : "MATCH_SHOOT");
        shootText.Object.IsActive = isShootTextVisible;
        rankText.Object.IsActive = false;
        characterImage.LoadImage(status.CardPath).Forget();
    }

    public void Run()
    {
        // A lone member stands at 330. With two, place 0 stands at 288 and place 1 at 288 + 414 +
        // 12 = 714, negated on the user's side. The slide begins 600 further out, so the user's
        // second panel travels from -1314 to -714.
        float x = Outwards * (characterCount == 1 ? 330 : 288 + place * (Width + 12));
        this.Shifted(x + Outwards * 600, 0);
        var caption = GroupOf(shootText.Shifted(CaptionX + CaptionOffset, AboveValue));
        var bonus = GroupOf(addCheerPointText);
        caption.Alpha = 0;
        bonus.Alpha = 0;
        // An entry that was killed midway may have left the bonus enlarged, so its scale is set
        // back before the new one is built.
        bonus.Transform.LocalScale = Vector3.One;
        var sequence = Tween
            .Sequence()
            .Append(rootGroup.FadeTo(1, 0.3f))
            .Join(this.MoveXTo(x, 0.3f, Ease.OutCubic))
            .Append(shootText.MoveXTo(CaptionX, 0.2f))
            .Join(caption.FadeTo(1, 0.2f));
        // The bonus joins the caption at 0.3 s, has doubled by 0.3 + 0.16 = 0.46 s, and the
        // inserted tween shrinks it from there until 0.7 s. The callback uses the captured status,
        // so a Reset that clears the field cannot make it read null.
        if (characterStatus is { AddCheerPoint: > 0 } status)
            sequence
                .Join(bonus.FadeTo(1, 0.16f))
                .Join(bonus.ScaleTo(2, 0.16f, Ease.OutCubic))
                .Insert(0.46f, bonus.ScaleTo(1, 0.24f, Ease.InCubic))
                .Call(() =>
                {
                    pointText.Text = $"{status.Point + status.AddCheerPoint:#,0}";
                    pointText.Color = Tone.Lemon;
                });
        // Two entries would fight over position and alpha, so the earlier one is stopped before
        // the new one starts.
        entry?.Kill();
        entry = sequence.Start();
    }

    public void SetEvaluation(int rank)
    {
        var (word, color) = Ranks[Math.Min(rank, Ranks.Length - 1)];
        rankText.Text = word;
        rankText.LowerColor = Color.Parse(color);
        rankText.Object.IsActive = true;
        addCheerPointText.Object.IsActive = false;
        // The result takes the place of the bonus hidden above: 15 + 153 = 168 over a visible shot
        // caption, otherwise 15 + 99 = 114.
        rankText.Shifted(TextX, RankRise + (shootText.Object.IsActive ? AboveCaption : AboveValue));
        GroupOf(rankText).Alpha = 0;
        rankText.Transform.LocalScale = new(1.5f, 1.5f, 1);
        evaluation?.Kill();
        evaluation = Tween.Sequence().Append(rankText.ScaleTo(1, 0.3f)).Join(GroupOf(rankText).FadeTo(1, 0.1f)).Start();
    }

    /// <summary>
    /// Deactivating the object also turns IsActive false, which is how ShootUIPerformer leaves
    /// unused panels out of Run and SetEvaluation.
    /// </summary>
    public void Reset()
    {
        entry?.Kill();
        characterStatus = null;
        Object.IsActive = false;
    }

    /// <summary>
    /// Reuses a group that is already attached, so repeated runs do not pile up components on the
    /// same label.
    /// </summary>
    static CanvasGroup GroupOf(Label label) => label.Object.Get<CanvasGroup>() ?? label.Object.Add(new CanvasGroup());
}
