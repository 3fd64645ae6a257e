using QV.Sound;

namespace Performances;

/// <summary>A celebration over a result screen. It is hidden until it plays, and stays until the caller ends it.</summary>
public abstract class ResultPerformer(string name, Color light) : SceneView
{
    protected const string Sheet = QVConstants.MatchResult.MATCH_RESULT_SE_CUE_SHEET;
    protected static readonly Color Gold = Color.Parse("#FFD84A");
    const int Order = 70;

    static readonly KeyClip Arrival = new(
        """
        . alpha 0 0 | .2 1
        Rays,Halo scale 0 .2 | .7 1 OutCubic
        """
    );
    static readonly KeyClip Turning = new("Rays turn 0 0 | 40 -360");
    static readonly KeyClip Flash = new("Flash alpha 0 .9 | .5 0 OutQuad");

    static readonly ParticleKind Stars = new(SparkShape.Star, 50, 1.5f, Color.White, Gold)
    {
        Spread = 2800,
        Size = 120,
        LastSize = 20,
        Spin = 0.4f,
    };

    readonly CanvasGroup group = new();
    readonly QVButton close = Area("Close");
    readonly Label prompt = Shout("Prompt", Text("MATCH_RESULT_TAP"), Face.Lead);
    readonly CanvasParticles stars = Make("Stars", new CanvasParticles(Stars) { Drag = 2.6f, IsPlaying = false });
    readonly CanvasParticles confetti = Confetti.Rain();

    protected ISoundPlayer? SoundPlayer { get; private set; }

    protected abstract IReadOnlyList<INode> Scenery();

    /// <summary>The origin of the rays and stars, relative to the middle of the window.</summary>
    protected virtual Vector2 Focus => new(0, 110);

    protected override SceneObject Build()
    {
        var rays = Image("Rays", TrainingLights.Shared.Sunburst, light);
        var halo = Image("Halo", TrainingLights.Shared.Glow, light);
        rays.AddsLight = true;
        halo.AddsLight = true;
        close.IsAutoAnimationScale = false;
        var root = Group(
            name,
            [
                Image("Veil", null, Tone.Ink.Fade(0.94f)).At(Fill),
                rays.At(Center, Focus.X, Focus.Y, 2400, 2400),
                halo.At(Center, Focus.X, Focus.Y, 1300, 1300),
                // The stars are behind the scenery, because they would cover figures for a moment.
                stars.At(Center, Focus.X, Focus.Y, 1, 1),
                .. Scenery(),
                confetti,
                prompt.At(Bottom, 0, 30),
                Image("Flash").At(Fill).With(new CanvasGroup { Alpha = 0 }),
                close.At(Fill),
            ]
        );
        root.IsActive = false;
        return root.With(new Canvas { Order = Order })
            .With(group)
            .With(new NoticeHold())
            .With(new Animator().Add("Turn", Turning, root, loops: true));
    }

    protected void UseSound(ISoundPlayer? player) => (SoundPlayer = player)?.LoadSe(Sheet).Forget();

    /// <summary>Plays the clip. At its event "Burst" the screen flashes, and stars and confetti fly.</summary>
    protected Task Play(KeyClip clip, string cue)
    {
        Object.IsActive = true;
        group.Alpha = 0;
        prompt.Object.IsActive = false;
        stars.IsPlaying = confetti.IsPlaying = false;
        SoundPlayer?.PlaySe(Sheet, cue);
        return Tween.Sequence().Append(Arrival.On(this)).Join(clip.On(this, _ => Burst())).Play(Lifetime);
    }

    void Burst()
    {
        Flash.On(this).Play(Lifetime).Forget();
        stars.Play();
        confetti.Play();
    }

    /// <summary>Shows the prompt and waits for a tap. Taps before that do not count.</summary>
    public Task WaitForTap()
    {
        prompt.Object.IsActive = true;
        return close.Taps.Next(Lifetime);
    }

    public async Task End()
    {
        await group.FadeTo(0, 0.25f).Play(Lifetime);
        Object.IsActive = false;
    }

    /// <summary>Large leaning letters on a band in a colour. Clips find them as "Title", "TitleBand" and "TitleText".</summary>
    protected static SceneObject Headline(string text, Color color, float width)
    {
        var words = Shout("TitleText", text, new Face(126, FontWeight.Black, Leans: true));
        words.LowerColor = Gold;
        words.Align = TextAlign.Center;
        words.Wraps = false;
        words.Fit = TextFit.Shrink;
        var band = Group(
            "TitleBand",
            Image("Under", Parts.Plate, Gold).At(Center, 24, -30, width, 120),
            Image("Band", Parts.Plate, color).At(Center, 0, -12, width, 120)
        );
        var title = Sized("Title", new(width, 180), band, words.At(Fill, 40));
        title.Transform.Turn = 4;
        return title;
    }
}
