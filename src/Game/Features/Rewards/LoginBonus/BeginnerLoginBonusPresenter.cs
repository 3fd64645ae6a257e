/*
 * Presents the seven-day beginner bonus. SetShowData writes the texts and puts the scenery into
 * its starting state, with logo, days and message invisible, and StartShow animates from there to
 * the finished screen and waits for a tap. The two must run in that order, since StartShow sets no
 * starting values for what it fades and scales.
 */
namespace QV.Home.LoginBonus;

/// <summary>The first week's bonus: the background slides in, the logo appears, the days unfold.</summary>
public sealed class BeginnerLoginBonusPresenter() : LoginBonusPresenterBase(new(7, 7, new(216, 264)))
{
    const float SlideSeconds = 2.4f;
    static readonly Vector2 SlideStart = new(-90, 0);
    readonly Label termText = Line("Term", "", Face.Small, Tone.Lemon, TextAlign.Center);
    readonly Label hitText = Label("Message", "", Face.Talk, Tone.Paper, TextAlign.Center, TextFit.Shrink);
    readonly CanvasGroup logoGroup = new();
    readonly CanvasGroup textGroup = new();

    protected override INode[] Scenery()
    {
        var glitter = new CanvasParticles(
            new(SparkShape.Star, 36, 5, Color.White, Tone.Lemon)
            {
                Loops = true,
                Room = new(1920, 1200, 0),
                Speed = new(12, 48, 0),
                Size = 42,
                Spin = 0.1f,
            }
        );
        return [Make("Glitter", glitter).At(Center, 0, 0, 1, 1).With(new BoxParticleSizeAdjuster(glitter, new(1920, 1080)))];
    }

    protected override INode[] Content() =>
        [
            Logo().At(Top, 0, 72, 1008, 288).With(logoGroup),
            Days.At(Center, 0, -24, 1644, 324),
            Caption("Texts", hitText.At(Top, 0, 15, 900, 108), termText.At(Bottom, 0, 15, 900, 39))
                .At(Bottom, 0, 120, 1080, 186)
                .With(textGroup),
        ];

    public override Task SetShowData(LoginBonusMaster bonus, int currentDay)
    {
        // A date that cannot be read gives an empty text.
        static string Date(string at) => Period.Read(at) == null ? "" : DateTimeUtility.TimeStringParseToFormatSlash(at) ?? "";
        // A bonus that runs on for years ends with its own days.
        bool isLimited = Period.Read(bonus.EndAt) is { } end && end < ServerClock.Instance.Now.AddYears(1);
        // An end 3 months away shows the term; one 3 years away, or one that cannot be read, shows
        // the text for no limit.
        termText.Text = isLimited ? Text("COMMON_TERM", $"{Date(bonus.StartAt)}~{Date(bonus.EndAt)}") : Text("LOGIN_BONUS_NO_LIMIT");
        hitText.Text = MessageOf(bonus);
        // The larger picture leaves no gap at the edge while it slides.
        Background.Rect.AnchoredPosition = SlideStart;
        // On a picture 1920 wide, scaling about the centre adds 96 on each side, just more than
        // the offset of 90.
        Background.Transform.LocalScale = new(1.1f, 1.1f, 1);
        logoGroup.Alpha = Days.Visibility.Alpha = textGroup.Alpha = 0;
        // A height of zero lets the days unfold vertically later.
        Days.Transform.LocalScale = new(1, 0, 1);
        Prompt.SetIsVisible(false, isUsingFadeAnimation: false);
        return base.SetShowData(bonus, currentDay);
    }

    public override async Task StartShow(int currentDay)
    {
        // The slide is not awaited. It takes 2.4 seconds, while the sequence beside it lasts 1.1:
        // 0.8 for the logo, then 0.3 in which the days unfold and fade in together.
        Background.MoveTo(-SlideStart, SlideSeconds, Ease.OutCubic).Start();
        await PlayOrSkip(
            Tween
                .Sequence()
                .Append(logoGroup.FadeTo(1, 0.8f))
                .Append(Days.ScaleTo(Vector3.One, 0.3f, Ease.OutBack))
                .Join(Days.Visibility.FadeTo(1, 0.3f))
                .Start()
        );
        // Stamping waits for the sequence, so that the stamp does not land on days still folded or
        // invisible.
        Days.SetCellListStamp(currentDay);
        textGroup.FadeTo(1, 0.5f).Start();
        Prompt.SetIsVisible(true, isUsingFadeAnimation: true);
        await WaitForTap();
    }
}
