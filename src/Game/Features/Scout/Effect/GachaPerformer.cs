/*
 * Runs a draw as one chain of async methods: Play starts PlayCards, which plays the opening and
 * then, for each card, PlayBuildUp and one of the two ways to show it. CutTo keeps a single shot
 * active, and Tapped turns a button into a task. Linked cancellation tokens end the waiting at
 * three levels: the whole staging, the build-up of a card and its reveal. They do not stop a clip,
 * which runs on until its shot is switched off. The sound player and the mute flag are shared
 * fields, read at the moment a sound is due.
 */
using QV.Sound;
using R3;

namespace Performances;

/// <summary>
/// Stages the cards of a draw one by one: the arena from outside (first card only), the players' corridor, the laser show
/// and the card. A tap jumps from corridor or show to the card, and from the card to the next one.
/// </summary>
public sealed class GachaPerformer : SceneView
{
    public static readonly IReadOnlyList<string> Pictures = [GachaOpening.Backdrop, GachaLaserStage.Backdrop];

    const string Sheet = QVConstants.Se.Gasha.SE_UI_GASHA_SHEET;
    const string Music = "Bgm_Gacha";
    /// <summary>
    /// StepOpens counts from the start of the corridor, StepCloses and StepUpWait from the start of
    /// the laser show. StepCloses must not be less than StepUpWait, as the difference (0.8 s) is
    /// waited for.
    /// </summary>
    const float StepOpens = 0.4f;
    const float StepCloses = 2.8f;
    const float StepUpWait = 2;
    /// <summary>
    /// The time in which the glare covers a build-up that was cut short, before the static card
    /// shows.
    /// </summary>
    const float SkipCardWait = 1;
    const float NextOpens = 0.5f;
    const float GlareFades = 0.3f;

    readonly GachaOpening opening = new();
    readonly GachaCorridor corridor = new();
    readonly GachaLaserStage lasers = new();
    readonly GachaComment comment = new();
    readonly GachaCrest crest = new();
    readonly GachaCard card = new();
    readonly GachaBlackImage black = new();
    readonly Image glare = Image("Glare");
    readonly QVButton buttonTapScreen = Area("TapScreen");
    readonly QVButton buttonStep = Area("Step");
    readonly QVButton buttonNext = Area("Next");
    readonly QVButton buttonSkip = Button("Skip", Text("DIALOG_SKIP"), "skip");
    ISoundPlayer? soundPlayer;
    TaskCompletionSource? lasersAsked;

    /// <summary>True while a shot that was cut short goes on without its sounds.</summary>
    bool isCutShort;

    /// <summary>
    /// A new shot has to be listed here: Build takes its children and wires their sounds from this
    /// list, and CutTo switches off only what is in it.
    /// </summary>
    GachaShot[] Shots => [opening, corridor, lasers, comment, crest, card];

    /// <summary>Takes the place of chance, for the developers' scene.</summary>
    public GachaHints? FixedHints { get; set; }

    protected override SceneObject Build()
    {
        // These areas fill the window and would catch taps, so they stay inactive until Tapped
        // shows them.
        foreach (var button in new[] { buttonTapScreen, buttonStep, buttonNext })
        {
            button.At(Fill).IsAutoAnimationScale = false;
            button.Object.IsActive = false;
        }
        foreach (var shot in Shots)
            shot.Cue = PlayCue;
        buttonSkip.Object.IsActive = false;
        buttonNext.Object.AddChild(Icon("Arrow", "right", Tone.Paper).At(BottomRight, 18, 18, 48, 48));
        return Group(
            nameof(GachaPerformer),
            [.. Shots, glare.At(Fill), black, buttonTapScreen, buttonStep, buttonNext, buttonSkip.At(TopRight, 36, 30, 210, 72)]
        );
    }

    /// <summary>Ends when the last card is dismissed or the player skips.</summary>
    public async Task Play(IReadOnlyList<GachaPlayInfo> playInfoList, ISoundPlayer? sound)
    {
        soundPlayer = sound;
        // Has to be reset, because a skip during ShowStaticCard leaves it true.
        isCutShort = false;
        glare.Alpha = 0;
        using var skip = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        var staging = PlayCards(playInfoList, skip.Token);
        staging.Forget();
        // WhenAny does not rethrow, so this wait ends however the staging ends. Cancelling
        // afterwards releases whichever side is still waiting and hides its button.
        await Task.WhenAny(staging, Tapped(buttonSkip, skip.Token));
        Lifetime.ThrowIfCancellationRequested();
        skip.Cancel();
        // The clips go on until the curtain has closed, without their sounds and the card's voice.
        soundPlayer = null;
        sound?.FadeOutSe();
    }

    /// <summary>Ends the walk through the corridor: the laser show of the current card starts at once.</summary>
    public void PlayMainCheck() => lasersAsked?.TrySetResult();

    async Task PlayCards(IReadOnlyList<GachaPlayInfo> cards, CancellationToken token)
    {
        // With no cards Play ends at once, without the opening.
        if (cards.Count == 0)
            return;
        await PlayOpening(cards[0], token);
        foreach (var info in cards)
        {
            bool isSkip = await PlayBuildUp(
                info,
                FixedHints ?? GachaHints.Choose(info.Rarity, static () => App.Current.Random.Next(100)),
                token
            );
            using var shown = CancellationTokenSource.CreateLinkedTokenSource(token);
            // A tap spares the player the reveal only below rarity 4. From 4 on, the crest and the
            // animated card play even after a cut.
            await (isSkip && info.Rarity < 4 ? ShowStaticCard(info, token) : ShowAnimatedCard(info, shown.Token));
            await Wait.Seconds(NextOpens, token);
            await Tapped(buttonNext, token);
            // The reveal may still be waited for when the next card is asked for; this ends that
            // wait.
            shown.Cancel();
            soundPlayer?.StopVoice();
        }
    }

    async Task PlayOpening(GachaPlayInfo first, CancellationToken token)
    {
        // The first cue follows at once and needs its sheet, so the loading is awaited.
        if (soundPlayer != null)
            await soundPlayer.LoadSe(Sheet).WaitAsync(token);
        soundPlayer?.LoadBgm(Music);
        PlayCue(QVConstants.Se.Gasha.SE_GASHA_CHEERS_BEFORE_TAP);
        opening.SetBanner(first.BannerTexture);
        black.FadeAway();
        await CutTo(opening).Play("camera_enter", token);
        await opening.Play("tap_screen_enter", token);
        await Tapped(buttonTapScreen, token);
        soundPlayer?.StopSe();
        PlayCue(QVConstants.Se.Gasha.SE_GASHA_CHEERS_AFTER_TAP);
        soundPlayer?.PlayBgm(Music, Music);
        await opening.Play("tap_screen_exit", token);
    }

    /// <summary>True when the player has cut it short.</summary>
    async Task<bool> PlayBuildUp(GachaPlayInfo info, GachaHints hints, CancellationToken token)
    {
        using var cut = CancellationTokenSource.CreateLinkedTokenSource(token);
        var show = PlayCorridorAndLasers(info, hints, cut.Token);
        await Wait.Seconds(StepOpens, token);
        var step = Tapped(buttonStep, cut.Token);
        // The outer await yields the task that ended first, the inner one passes on its failure or
        // cancellation. If the show has ended by the time of the check, it counts as not cut
        // short, even if a tap came too.
        await await Task.WhenAny(show, step);
        bool isSkip = !show.IsCompleted;
        cut.Cancel();
        if (isSkip)
            soundPlayer?.StopSe();
        return isSkip;
    }

    async Task PlayCorridorAndLasers(GachaPlayInfo info, GachaHints hints, CancellationToken token)
    {
        corridor.Prepare(info, hints.Prediction);
        lasersAsked = new(TaskCreationOptions.RunContinuationsAsynchronously);
        await await Task.WhenAny(CutTo(corridor).Play("corridor_walk", token), lasersAsked.Task);
        lasers.Prepare(hints.LaserPerform);
        var show = CutTo(lasers).Play("main_enter", token);
        await Wait.Seconds(StepUpWait, token);
        lasers.StepUp();
        await Wait.Seconds(StepCloses - StepUpWait, token);
        // Near its end the show can no longer be cut: the tap task stays pending until PlayBuildUp
        // cancels it.
        buttonStep.Object.IsActive = false;
        await show;
    }

    async Task ShowAnimatedCard(GachaPlayInfo info, CancellationToken token)
    {
        bool hasComment = !string.IsNullOrEmpty(info.CharaComment);
        if (hasComment)
        {
            comment.Prepare(info);
            await CutTo(comment).Play("Run", token);
        }
        if (info.Rarity >= 4)
            await CutTo(crest).Play("Run", token);
        // The callback reads the field when the voice is due, so it stays silent once Play has
        // cleared the player.
        card.Prepare(info, () => soundPlayer?.PlayVoiceByCharacterVoiceMaster(info.Voice));
        var reveal = CutTo(card).Play("card", token);
        // After a comment the reveal has to finish before Next opens. Without one this returns at
        // once, and Next opens 0.5 s into the reveal.
        if (hasComment)
            await reveal;
    }

    async Task ShowStaticCard(GachaPlayInfo info, CancellationToken token)
    {
        // Corridor or show end in light, so that the tap is answered at once.
        isCutShort = true;
        await glare.FadeTo(1, SkipCardWait).Play(token);
        isCutShort = false;
        card.Prepare(info, static () => { });
        CutTo(card).Play("static", token).Forget();
        glare.FadeTo(0, GlareFades).Start();
    }

    GachaShot CutTo(GachaShot next)
    {
        foreach (var shot in Shots)
            shot.Object.IsActive = shot == next;
        return next;
    }

    /// <summary>Shows a button until it is tapped.</summary>
    static async Task Tapped(QVButton button, CancellationToken token)
    {
        var tap = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        using var listening = button.Taps.Subscribe(_ => tap.TrySetResult());
        // Covers the cancelled wait, where WaitAsync throws and the Hide at the end is not
        // reached.
        using var hiding = token.Register(Hide);
        button.Object.IsActive = true;
        await tap.Task.WaitAsync(token);
        Hide();

        void Hide() => button.Alive()?.Object.IsActive = false;
    }

    void PlayCue(string cue)
    {
        if (!isCutShort)
            soundPlayer?.PlaySe(Sheet, cue);
    }
}

/// <summary>Hides the staging until it starts.</summary>
public sealed class GachaBlackImage : SceneView
{
    const float Interval = 0.1f;
    const float Seconds = 0.6f;

    readonly Image cover = Image("Black", null, Color.Black);

    protected override SceneObject Build() => cover.At(Fill).Object;

    /// <summary>
    /// The cover is opaque from the start, so the scene stays hidden while the sounds load. It is
    /// gone 0.7 s after this call.
    /// </summary>
    public void FadeAway() => cover.FadeTo(0, Seconds).Delay(Interval).Start();
}
