/*
 * Plays the completion show from start to end through Perform, which awaits its stages in a fixed
 * order. Preload creates the figure that the later stages move, RunIn brings it to the middle, and
 * Begin plays sounds, confetti and the opening clip. After a tap, End clears the notice and lets
 * the figure run out. The group's alpha starts at 0, so nothing shows until RunIn fades it in.
 */
using QV.Common;
using QV.Sound;
using R3;

namespace Performances;

/// <summary>The show for a completed growth board: the small figure runs in, cheers under the notice, and runs out after a tap.</summary>
public sealed class CharacterBoardComplete : SceneView
{
    public const string CUE_SHEET_NAME_TRAINING_BOARD = "Se_UI_TrainingBoard";
    public const string CUE_NAME_TRAINING_BOARD_PANEL_COMPLETE = "Se_UI_TrainingBoard_PanelComplete";
    const float MOVE_DURATION = 1;
    const float OffScreen = 1500;
    const float Floor = -400;
    static readonly Color Gold = Color.Parse("#FFD84A");

    /// <summary>
    /// A line names objects from Build, a property, and then keys of time, value and easing.
    /// Renaming an object there means renaming it here too. The last key, at 0.7 seconds, sets the
    /// clip's length.
    /// </summary>
    static readonly KeyClip Opening = new(
        """
        Notice alpha 0 0 | .15 1
        Glory alpha 0 0 | .3 1
        Rays,Halo scale 0 .2 | .7 1 OutCubic
        Bands x 0 -2200 | .35 0 OutCubic
        Headline scale 0 3 | .3 .94 InCubic | .45 1 OutBack
        """
    );
    /// <summary>
    /// The bands came in from -2200 and leave towards 2200, so they cross the screen in one
    /// direction.
    /// </summary>
    static readonly KeyClip Closing = new(
        """
        Notice alpha 0 1 | .3 0
        Glory alpha 0 1 | .3 0
        Bands x 0 0 | .3 2200 InCubic
        """
    );
    /// <summary>
    /// One full turn takes 40 seconds and ends at the angle it began with, so the loop has no
    /// visible seam.
    /// </summary>
    static readonly KeyClip Turning = new("Rays turn 0 0 | 40 -360");

    readonly CanvasGroup group = new() { Alpha = 0 };
    readonly SkeletonCharaCreator creator = new();
    readonly QVButton close = Area("CloseShow");
    readonly Label noticeText = Line("NoticeText", "", Face.Title, Tone.Ink, TextAlign.Center);
    readonly Label prompt = Shout("Prompt", Text("MATCH_RESULT_TAP"), Face.Lead);
    readonly CanvasParticles confetti = Confetti.Rain();
    IDisposable? posing;
    Character figure = null!;

    protected override SceneObject Build()
    {
        var rays = Image("Rays", TrainingLights.Shared.Sunburst, Gold);
        var halo = Image("Halo", TrainingLights.Shared.Glow, Gold);
        rays.AddsLight = true;
        halo.AddsLight = true;
        close.IsAutoAnimationScale = false;
        prompt.Object.IsActive = false;
        var headline = Shout("Headline", "COMPLETE!", new Face(144, FontWeight.Black, Leans: true));
        headline.LowerColor = Gold;
        headline.Align = TextAlign.Center;
        headline.Wraps = false;
        var bands = Group(
            "Bands",
            Image("Band", Parts.Plate, Tone.Main).At(Center, 0, 360, 1260, 150),
            Ground("Line", Parts.Plate, Tone.Paper, noticeText.At(Fill, 60, 6)).At(Center, 30, 228, 1080, 84)
        );
        // The order of the children sets what covers what: the figure's runway lies in front of
        // the rays and behind the notice, and the tap area lies over everything.
        var root = Group(
            "CharacterBoardComplete",
            Image("Veil", null, Tone.Ink.Fade(0.88f)).At(Fill),
            Group("Glory", rays.At(Center, 0, -120, 2400, 2400), halo.At(Center, 0, -120, 1300, 1300)).With(new CanvasGroup { Alpha = 0 }),
            Group("Runway").With(creator),
            Group("Notice", bands, headline.At(Center, 0, 372, 1200, 200)).With(new CanvasGroup { Alpha = 0 }),
            confetti,
            prompt.At(Bottom, 0, 30),
            close.At(Fill)
        );
        return root.With(new Canvas { Order = CanvasOrder.Panels })
            .With(group)
            .With(new Animator().Add("Turn", Turning, root, loops: true));
    }

    /// <summary>Plays the whole show, which takes every tap meanwhile, and destroys it.</summary>
    /// <param name="charaDetailId">School, skeleton number and costume: "01_0023_02".</param>
    public async Task Perform(int characterId, string charaDetailId, string notice, ISoundPlayer sound)
    {
        // SetFps hands back the rate that was set before. The finally block restores it and
        // destroys the view even when a stage throws or is cancelled.
        int frameRate = ScreenController.SetFps((int)ScreenController.InGameFps);
        try
        {
            // Loading the sounds is not awaited, so it runs alongside the figure's creation.
            sound.LoadSe(CUE_SHEET_NAME_TRAINING_BOARD).Forget();
            await Preload(charaDetailId);
            await RunIn();
            await Begin(characterId, notice, sound);
            prompt.Object.IsActive = true;
            // The wait begins only after the opening clip, so a tap or a Skip during the entrance
            // does not end the show.
            await close.Taps.Next(Lifetime);
            await End();
        }
        finally
        {
            ScreenController.SetFps(frameRate);
            Object.Destroy();
        }
    }

    async Task Preload(string charaDetailId)
    {
        // The figure starts 1500 left of the middle. CreateCharacterAsync fills in
        // place.Character, which is therefore read only after the await.
        var place = new UiCharacterPresenter.CharacterSettings("Figure", new(-OffScreen, Floor), 1.15f, SkinDirection.RR);
        await creator.CreateCharacterAsync(charaDetailId, place);
        figure = place.Character!;
    }

    async Task RunIn()
    {
        // The fade is not awaited, so the figure is already running while the view appears.
        group.FadeTo(1, 0.25f).Play(Lifetime).Forget();
        await RunTo(0);
        figure.IdleAnimation(loop: false);
        // The idle clip plays through once before the cheer replaces it.
        await figure.OnSkeletonComplete(0).Next(Lifetime);
        figure.PoseAnimation(PoseType.GreatSuccess, loop: false);
        posing = figure.OnSkeletonComplete(0).Take(1).Subscribe(_ => figure.IdleAnimation(loop: true));
    }

    Task Begin(int characterId, string notice, ISoundPlayer sound)
    {
        noticeText.Text = notice;
        sound.PlaySe(CUE_SHEET_NAME_TRAINING_BOARD, CUE_NAME_TRAINING_BOARD_PANEL_COMPLETE);
        sound.PlayVoiceByCharacterVoiceMaster(new CharacterBoardVoiceDataReader(characterId).GetCompleteVoice());
        confetti.Play();
        // Perform awaits this clip, which keeps the prompt hidden until the notice stands still.
        return Opening.On(this).Play(Lifetime);
    }

    /// <summary>Acts like the player's tap.</summary>
    public void Skip() => close.Click();

    async Task End()
    {
        prompt.Object.IsActive = false;
        // If the tap comes before the cheer is over, this subscription is still waiting and would
        // put the idle loop in place of the run.
        posing?.Dispose();
        await Closing.On(this).Play(Lifetime);
        // The fade waits 0.7 seconds and lasts 0.3, so it ends together with the run of one
        // second.
        await Task.WhenAll(RunTo(OffScreen), group.FadeTo(0, 0.3f).Delay(MOVE_DURATION - 0.3f).Play(Lifetime));
    }

    Task RunTo(float x)
    {
        // The run loops on after the figure arrives, so RunIn sets the next animation itself.
        figure.SetAnimation(MenuName.Common, nameof(AnimationName.Run), loop: true);
        return figure.MoveXTo(x, MOVE_DURATION, Ease.Linear).Play(Lifetime);
    }
}
