/*
 * Builds the layers over a match and passes values and commands on to the views in them.
 * Initialize hands out the sound player and connects the buttons; after that, callers push scores,
 * time and ball position, and listen to the buttons' streams. There are two headers: the normal
 * one, which SetUiActive slides and fades, and the one for the cheer, which is only switched on
 * and off. The cheer's buff drives the two edge effects as a pair, and a special skill runs its
 * cut-in behind a white flash.
 */
using Performances;
using QV.Match.Team;
using QV.Sound;
using QV.Timeline;
using R3;
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>The head-up display of a match. It decides nothing: values are pushed into it, and it reports its buttons.</summary>
public sealed class MatchUI : SceneView
{
    /// <summary>
    /// Far enough to clear the whole header: its lowest piece is the court strip, 45 high at 144,
    /// whose ball of 66 reaches down to about 200.
    /// </summary>
    const float HiddenY = 240;
    const float SlideTime = 0.6f;

    readonly ScoreSideView userScore = new(isUserSide: true);
    readonly ScoreSideView rivalScore = new(isUserSide: false);
    readonly Label halfText = Line("Half", HalfName(true), Leaning(27), Tone.Lemon, TextAlign.Center);
    readonly Label timeText = Line("Time", Minutes(0), Face.Hero, Tone.Paper, TextAlign.Center);
    readonly BallPositionController ballPosition = new();
    readonly SpeedUpButtonController speedUpButton = new("Speed");
    readonly SpecialSkillPerformer skillTriggerView = new();
    readonly TensionEffect[] tensionEffects = [new(isLeft: true), new(isLeft: false)];
    /// <summary>
    /// Sits on the parent of the header, so that the fade and the slide work on different objects
    /// and can run together.
    /// </summary>
    readonly CanvasGroup noScaleGroup = new();
    SceneObject header = null!;
    SceneObject cheerHeader = null!;
    ISoundPlayer? soundPlayer;
    Tween? uiActiveSequence;
    /// <summary>
    /// Follows the last call of SetUiActive at once, while header.IsActive stays true until the
    /// slide out is over.
    /// </summary>
    bool menuButtonVisible = true;

    public QVButton MenuButton { get; } = Button("Menu", Text("MATCH_HUD_MENU"), "menu", Kind.Glass);
    public QVButton SkipButton { get; } = Button("Skip", Text("MATCH_HUD_SKIP"), "skip", Kind.Glass);
    public QVToggle DorAzuvAutoToggle { get; } = new() { Button = Button("CheerAuto", Text("ADV_MENU_AUTO"), "auto", Kind.Glass) };
    public QVButton DorAzuvSkipButton { get; } = Button("CheerSkip", Text("MATCH_HUD_SKIP"), "skip", Kind.Glass);
    public QVButton DorAzuvMenuButton { get; } = Button("CheerMenu", Text("MATCH_HUD_MENU"), "menu", Kind.Glass);
    public SpeedUpButtonController DorAzuvSpeedUpButton { get; } = new("CheerSpeed");
    public MatchTimerPerformer TimerPerformer { get; } = new();
    public DisadvantagePerformer DisadvantagePerformer { get; } = new();
    public CheerResultPerformer CheerResultPerformer { get; } = new();
    public MatchJudgePerformer JudgePerformer { get; } = new();
    public CharacterWordsController CharacterWords { get; } = new();

    /// <summary>
    /// Needs both: the header must not be hidden or on its way out, and the button itself must not
    /// be locked by SetHeaderButtonsInteractable or the like.
    /// </summary>
    public bool MenuButtonUseable => menuButtonVisible && MenuButton.IsInteractable;
    public Observable<Unit> OnClickSkipButtonObservable => SkipButton.Taps;
    public Observable<bool> OnSpeedChangedAsObservable => speedUpButton.OnChangedButtonAsObservable();

    protected override SceneObject Build()
    {
        header = Header().With(new Canvas { Order = MatchLayers.Header });
        cheerHeader = Group(
                "CheerHeader",
                DorAzuvAutoToggle.Button.At(TopRight, 636, 24, 192, 72).With(DorAzuvAutoToggle),
                DorAzuvSpeedUpButton.At(TopRight, 444, 24),
                DorAzuvSkipButton.At(TopRight, 237, 24, 201, 72),
                DorAzuvMenuButton.At(TopRight, 30, 24, 201, 72)
            )
            .With(new Canvas { Order = MatchLayers.CheerHeader });
        // Stays out of sight until SetDorAzuvHeaderButton shows it for a cheer.
        cheerHeader.IsActive = false;
        return Group(
            "MatchUI",
            [
                DisadvantagePerformer,
                .. tensionEffects,
                Group("Hud", header).With(noScaleGroup),
                CharacterWords,
                TimerPerformer,
                cheerHeader,
                CheerResultPerformer,
                skillTriggerView,
                JudgePerformer,
            ]
        );
    }

    SceneObject Header() =>
        Group(
            "Header",
            MenuButton.At(TopLeft, 30, 27, 201, 72),
            Group(
                    "ScoreBoard",
                    userScore.At(Left),
                    rivalScore.At(Right),
                    Group(
                            "Clock",
                            Image("Plate", Parts.Toast).At(Fill),
                            halfText.At(Top, 6, 9, 150, 39),
                            timeText.At(Bottom, -3, 3, 180, 78)
                        )
                        .At(Center, 0, 0, 246, 117)
                )
                .At(Top, 0, 18, 1044, 117),
            ballPosition.At(Top, 0, 144),
            speedUpButton.At(TopRight, 231, 27),
            SkipButton.At(TopRight, 24, 27, 201, 72)
        );

    public void Initialize(ISoundPlayer? soundPlayer)
    {
        this.soundPlayer = soundPlayer;
        // The cast gives the three performers their common base type, since the two point views
        // belong to the score sides and the timer to this display.
        foreach (var performer in (ClipPerformer[])[TimerPerformer, userScore.Point, rivalScore.Point])
            performer.Initialize(soundPlayer);
        Array.ForEach(tensionEffects, effect => effect.Initialize(soundPlayer));
        // In the tutorial the cheer's buttons are locked and the method ends here. The speed
        // buttons are then not initialized, and neither the auto toggle's look nor the speed's
        // picture follows a change by itself.
        if (UserProxy.IsTutorial)
        {
            DorAzuvAutoToggle.Interactable = DorAzuvSkipButton.IsInteractable = DorAzuvMenuButton.IsInteractable = false;
            DorAzuvSpeedUpButton.SetButtonActive(false);
            return;
        }
        speedUpButton.Initialize(false);
        DorAzuvSpeedUpButton.Initialize(false);
        On(DorAzuvAutoToggle.OnToggleValueChange, isOn => DorAzuvAutoToggle.Button.Kind = isOn ? Kind.On : Kind.Glass);
        // Only the normal header's speed button is heard here. UpdateSpeedUp sets the picture on
        // both, so the cheer's button shows the same speed when its header appears.
        On(OnSpeedChangedAsObservable, isFast => UpdateSpeedUp(isFast ? SpeedUpButtonImageType.Speed2x : SpeedUpButtonImageType.Normal));
    }

    public void SetTeams(IMatchTeam user, IMatchTeam rival)
    {
        userScore.Show(user);
        rivalScore.Show(rival);
        JudgePerformer.SetTeams(user, rival);
    }

    /// <summary>
    /// Shows or hides the normal header by one sequence of slide and fade. A call during a running
    /// sequence stops it first; otherwise the completion of an older hiding could switch off a
    /// header that has just been brought back.
    /// </summary>
    public void SetUiActive(bool active, bool isUseAnimation)
    {
        menuButtonVisible = active;
        uiActiveSequence?.Kill();
        // Showing must switch the header on before it moves. Hiding leaves it on here, because it
        // has to stay visible until OnComplete switches it off.
        header.IsActive |= active;
        uiActiveSequence = Tween
            .Sequence()
            .Append(header.MoveYTo(active ? 0 : HiddenY, SlideTime, Ease.InOutSine))
            .Join(noScaleGroup.FadeTo(active ? 1 : 0, SlideTime, Ease.InOutSine))
            .OnComplete(() => header.IsActive = active)
            .Start();
        // Without animation the same sequence is started and taken to its end at once, so both
        // ways share one set of final values.
        if (!isUseAnimation)
            uiActiveSequence.Complete();
    }

    /// <summary>
    /// Locks or frees the buttons without hiding them. MenuButtonUseable changes with it, whatever
    /// SetUiActive has set.
    /// </summary>
    public void SetHeaderButtonsInteractable(bool interactable)
    {
        MenuButton.IsInteractable = SkipButton.IsInteractable = interactable;
        speedUpButton.SetButtonActive(interactable);
    }

    public void DisableTutorialButton() => SetHeaderButtonsInteractable(false);

    /// <summary>
    /// Works through the system scene and touches no button of this display: it sets an empty
    /// action as the tutorial's waiting action. Without a system scene nothing happens.
    /// </summary>
    public static void EnableCheerButton() => QVSystemScene.GetInstance()?.SetWaitTutorialAction(static () => { });

    // ---- values

    public void UpdateGoalCount(int user, int rival)
    {
        userScore.Goals = user;
        rivalScore.Goals = rival;
    }

    public void UpdateMatchProgress(int elapsedTime, bool isFirstHalf)
    {
        halfText.Text = HalfName(isFirstHalf);
        // Two digits at least, so 7 becomes 07, with the unit behind it in smaller letters.
        timeText.Text = $"{elapsedTime:D2}<size=33>{Text("MATCH_TIMER_MINUTES")}</size>";
    }

    /// <param name="position">0 in the middle of the court, and <see cref="BallPositionController.PositionInterval"/> for each zone.</param>
    public void UpdateBallPosition(float position, bool isUserTeam) => ballPosition.Initialize(position, isUserTeam);

    /// <summary>
    /// Changes the pictures alone; the speed of the match is up to whoever listens to
    /// OnSpeedChangedAsObservable.
    /// </summary>
    public void UpdateSpeedUp(SpeedUpButtonImageType type)
    {
        speedUpButton.SetButtonImage(type);
        DorAzuvSpeedUpButton.SetButtonImage(type);
    }

    public Task RunPointAnimation(int point, bool isUserSide) => (isUserSide ? userScore : rivalScore).Point.Run(point);

    // ---- the cheer and what follows from it

    /// <summary>Flashes white and plays the cut-in from behind the flash. Its last picture stays until it is hidden.</summary>
    public async Task StartSpecialSkillTriggerAnimation(BasePlayerData data, CutSceneTransitionController transition)
    {
        // The view gets its data before the flash begins, so that it only has to be run once the
        // screen is covered.
        skillTriggerView.Initialize(data);
        soundPlayer.PlayMatchSe(QVConstants.Se.Match.SE_UI_MATCH_CUTIN_DECIDINGSKILL);
        // Must be taken before Show. If the switch were reported before anyone listened, the wait
        // below would miss it. Lifetime ends the wait when this display goes.
        var covered = transition.OnSwitchingScreenAsObservable().FirstAsync(Lifetime);
        transition.Show(CutSceneTransitionController.TransitionType.WhiteOut);
        await covered;
        await skillTriggerView.Run();
    }

    public void HideSkillTriggerView() => skillTriggerView.Hide();

    /// <param name="state">The level of the buff, from 0 for none to 3. Other values change nothing.</param>
    public void PlayCheerBuffEffect(int state)
    {
        // Level 0 ends the effect and is then caught by the range check below, so nothing is
        // started again.
        if (state == 0)
            EndCheerBuffEffect();
        if (state is < QVConstants.Cheer.CHEER_GAUGE_PHASE1 or > QVConstants.Cheer.CHEER_GAUGE_PHASE3)
            return;
        foreach (var effect in tensionEffects)
        {
            // The tasks are dropped, so the sparks of a higher level start together with the slide
            // and not after it. Each level is complete in itself: a call with the third needs no
            // earlier call with the second.
            effect.Run().Forget();
            if (state == QVConstants.Cheer.CHEER_GAUGE_PHASE2)
                effect.PlaySecondParticle();
            else if (state == QVConstants.Cheer.CHEER_GAUGE_PHASE3)
                effect.PlayThirdParticle();
        }
    }

    public void EndCheerBuffEffect() => Array.ForEach(tensionEffects, static effect => effect.End().Forget());

    /// <summary>
    /// Switches the outer object of each effect, while the effect hides its own inner glow. An
    /// effect that has ended therefore stays hidden when this is switched on again.
    /// </summary>
    public void SetActiveCheerBuffEffect(bool isActive) => Array.ForEach(tensionEffects, effect => effect.Object.IsActive = isActive);

    public void SetDorAzuvHeaderButton(bool isActive) => cheerHeader.IsActive = isActive;

    /// <summary>While the song plays only the auto toggle can be used. The other buttons make room for the gauge.</summary>
    public void ChangeDorAzuvHeaderDuringMode()
    {
        // Locks the three buttons as well as hiding them. This works in one direction: no method
        // of this class undoes it or moves the toggle back.
        DorAzuvSkipButton.IsInteractable = DorAzuvMenuButton.IsInteractable = false;
        DorAzuvSpeedUpButton.SetButtonActive(false);
        DorAzuvSkipButton.Object.IsActive = DorAzuvMenuButton.Object.IsActive = DorAzuvSpeedUpButton.Object.IsActive = false;
        // Moves the toggle from 636 to 30, the place at the right edge that the hidden menu button
        // leaves free.
        DorAzuvAutoToggle.Button.At(TopRight, 30, 24, 192, 72);
    }
}
