/*
 * Builds the rhythm game's head-up display and moves it through a run: parts go to their hidden
 * places, the start animation brings them in, the music bar advances, and HideUIs takes them out.
 * Arrange must come before Build and Follow before OnCreated, because those use the placed parts
 * and the player. AnimationInitialize must come before the start animation, which moves the parts
 * to their resting places but relies on it for nearly all starting ones. Score changes reach the
 * gauge and the combo through the subscriptions made in OnCreated.
 */
using Performances;
using R3;

namespace QV.DorAzuv;

/// <summary>Brings the rhythm game's parts in and out, and lets gauge and combo follow the score.</summary>
public sealed class OtoUIEffectController(DorAzuvView view) : SceneView
{
    const float HeaderHiddenY = 200;
    const float MusicBarY = 42;
    const float ZoneHiddenX = 360;
    const float TimeShowHeader = 1;
    const float TimeShowButtons = 0.5f;
    const float TimeShowTimeline = 0.6f;
    const float TimeFadeJudgeArea = 0.3f;
    const float TimeShowJudgeArea = 0.15f;
    const float TitleTime = 0.7f;
    const float TimeDelayShowMusicProcessBar = 0.4f;
    const float TimeShowMusicProcessBar = 0.5f;
    const float TimeHide = 0.3f;
    public readonly ShowComboController Combo = new();
    readonly StarGauge gauge = new();
    readonly MusicProcessGaugeController musicBar = new();
    readonly DorAzuvTitlePerformer title = new();
    readonly SongWaitSign waitSign = new();
    readonly CanvasGroup hint = new();
    readonly CanvasGroup footerGroup = new();
    readonly CanvasGroup zonesGroup = new();
    readonly CanvasGroup gaugeGroup = new();
    SceneObject lane = null!;
    SceneObject zones = null!;
    SceneObject footer = null!;
    DorAzuvPlayer player = null!;
    Tween? hiding;

    /// <summary>The gauge has reached a third (1), two thirds (2) or its end (3).</summary>
    public Observable<int> OnCheerBuffAsObservable => gauge.Reached;

    /// <summary>Takes the parts that the view has placed; the footer holds the lane.</summary>
    public void Arrange(SceneObject lanePart, SceneObject zonesPart, SceneObject footerPart)
    {
        lane = lanePart;
        zones = zonesPart;
        footer = footerPart;
    }

    public void Follow(DorAzuvPlayer scores) => player = scores;

    protected override SceneObject Build()
    {
        var words = Line("Words", Text("DORAZUV_HINT"), Face.Lead, Tone.Paper, TextAlign.Center);
        var plate = Group("Hint", Image("Plate", Parts.Glass).At(Fill), words.At(Fill, 36)).With(hint);
        waitSign.Open().IsActive = false;
        // These canvas groups let one alpha fade a whole branch. The lane, the music bar and the
        // hint lie under the footer, so they fade with it.
        return Group(
            "Hud",
            footer.AddChild(musicBar.At(Bottom)).AddChild(plate.At(Bottom, 0, 402, 990, 66)).With(footerGroup),
            zones.With(zonesGroup),
            gauge.At(Top).With(gaugeGroup),
            title.At(Center, 0, 90),
            waitSign.At(Center, 0, 90)
        );
    }

    protected override void OnCreated()
    {
        // Skip(1) drops the first value, so the gauge does not move until a later one arrives. The
        // value serves as a signal; the fill itself is read from the player.
        On(player.ResultGauge.Skip(1), () => gauge.PlayStarGaugeFillAmount(player.GetRateGaugePercent(false)));
        On(player.ComboCounter, Combo.Show);
    }

    /// <summary>A picture without a path is left out.</summary>
    public Task LoadIcons(string? characterPath, string? skillPath) => gauge.LoadIcons(characterPath, skillPath);

    /// <summary>Moves all parts to where the start animation begins.</summary>
    public void AnimationInitialize()
    {
        // Killing a hiding that still runs calls Lift, which brings the footer back up. The lines
        // below do not set the footer's position, and a hiding left running would work against the
        // alphas they set.
        hiding?.Kill();
        gauge.Rect.AnchoredPosition = new(0, HeaderHiddenY);
        // The bar waits below the edge by its own height plus the 42 that it will later stand
        // above it: being 42 high, it starts at -84.
        musicBar.Rect.AnchoredPosition = new(0, -MusicBarY - musicBar.Rect.Height);
        musicBar.SetProcess(0);
        view.LeftZoneButton.Rect.AnchoredPosition = new(-ZoneHiddenX, 0);
        view.RightZoneButton.Rect.AnchoredPosition = new(ZoneHiddenX, 0);
        lane.Rect.Width = 0;
        view.JudgeLine.Alpha = 0;
        hint.Alpha = 0;
        footerGroup.Alpha = 0;
        zonesGroup.Alpha = 1;
        gaugeGroup.Alpha = 1;
    }

    /// <summary>The start animation, which the caller plays.</summary>
    public Tween PlayDorAzuvStartAnimation(string musicTitle)
    {
        var line = view.JudgeLine;
        // The line is enlarged as soon as the animation is built, before the caller plays it.
        line.Transform.LocalScale = new(1.2f);
        // The gap is 0.6 * 0.9 = 0.54 s, so the line begins to appear when the lane has nearly
        // finished its 0.6 s of growth. It shrinks from 1.2 to 1, then pulses to 1.1 and back.
        var lineIn = Tween
            .Sequence()
            .Gap(TimeShowTimeline * 0.9f)
            .Append(line.FadeTo(0.75f, TimeFadeJudgeArea))
            .Join(line.ScaleTo(1, TimeShowJudgeArea))
            .Append(line.ScaleTo(1.1f, TimeShowJudgeArea))
            .Append(line.ScaleTo(1, TimeShowJudgeArea));
        // The title is started by the lane's completion and in turn starts the hint, so both run
        // on their own and not as steps of this sequence.
        return Tween
            .Sequence()
            .Append(gauge.MoveYTo(0, TimeShowHeader))
            .Append(footerGroup.FadeTo(1, TimeShowButtons))
            .Append(
                lane.SizeTo(new(Lane.HalfWidth * 2, Lane.Height), TimeShowTimeline, Ease.OutCubic)
                    .OnComplete(() => title.Run(musicTitle, () => hint.FadeTo(1, TimeFadeJudgeArea).Start()))
            )
            .Join(lineIn)
            .Gap(TitleTime)
            .Append(musicBar.MoveYTo(MusicBarY, TimeShowMusicProcessBar).Delay(TimeDelayShowMusicProcessBar))
            .Append(view.LeftZoneButton.MoveXTo(0, TimeShowButtons).OnComplete(view.LeftIcon.Begin))
            .Join(view.RightZoneButton.MoveXTo(0, TimeShowButtons).OnComplete(view.RightIcon.Begin));
    }

    public void ShowSongWait(bool isWaiting) => waitSign.Object.IsActive = isWaiting;

    /// <summary>Empties the gauge for a new run.</summary>
    public void ParameterInitialize() => gauge.Empty();

    /// <summary>Shows how much of the song has been played. The hint fades before the first notes arrive.</summary>
    public void SetMusicBarProgress(float progressPercent)
    {
        const float hintEnd = 0.055f;
        const float hintFade = 0.01f;
        musicBar.SetProcess(progressPercent);
        // The clamp gives 1 up to 0.045, 0.5 at 0.05 and 0 from 0.055 on. Taking the smaller of
        // this and the present alpha lets the hint fade here but not reappear.
        hint.Alpha = Math.Min(hint.Alpha, Math.Clamp((hintEnd - progressPercent) / hintFade, 0, 1));
    }

    public void HideUIs()
    {
        const float gaugeStays = 1.2f;
        const float sinkTime = 0.4f;
        gauge.Performer.StopParticle();
        view.LeftIcon.End();
        view.RightIcon.End();
        // The gauge outlasts the rest: its fade is inserted at 0.3 + 1.2 = 1.5 s, and then it is
        // moved back to its hidden place. Lift is tied to both completion and kill, so the footer
        // returns to its place whichever way the hiding ends.
        hiding = Tween
            .Sequence()
            .Append(footerGroup.FadeTo(0, TimeHide))
            .Join(zonesGroup.FadeTo(0, TimeHide))
            .Join(footer.MoveYTo(-Lane.Height, sinkTime, Ease.InSine))
            .Insert(TimeHide + gaugeStays, gaugeGroup.FadeTo(0, TimeHide))
            .Call(() => gauge.Rect.AnchoredPosition = new(0, HeaderHiddenY))
            .OnComplete(Lift)
            .OnKill(Lift)
            .Start();

        void Lift() => footer.Rect.AnchoredPosition = Vector2.Zero;
    }
}
