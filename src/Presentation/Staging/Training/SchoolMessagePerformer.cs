/*
 * Builds a layered full-screen message and drives it with an animator through Wait, Open, Ready,
 * Run, Idle, End and Finish. A subclass supplies the clips and calls Prepare, which sets colours
 * and text and starts the opening. After that, Run plays the main clip and End the closing one, in
 * this order. Both return tasks that watch the tag of the current state, so the tags "Idle" and
 * "Finish" must stay in step with Build.
 */
namespace Performances;

/// <summary>
/// Shows a message over the whole screen in a school's colours. The trigger "Run" starts it and leads to its idle state, "End" closes it.
/// </summary>
public abstract class SchoolMessagePerformer(string name) : SceneView
{
    protected static readonly Color Gold = Color.Parse("#FFD84A");

    /// <summary>
    /// Loops from Run onwards, while the two kinds below are single bursts started by events of the
    /// main clip.
    /// </summary>
    static readonly ParticleKind Rising = new(SparkShape.Star, 40, 2.2f, Color.White, Gold)
    {
        Loops = true,
        Room = new(2300, 1300, 0),
        Speed = new(30, 170, 0),
        Size = 50,
        LastSize = 16,
        Spin = 0.2f,
    };
    static readonly ParticleKind Rings = new(SparkShape.Ring, 3, 0.8f, Color.White, Gold)
    {
        Duration = 0.36f,
        Size = 300,
        LastSize = 3000,
    };
    static readonly ParticleKind Twinkles = new(SparkShape.Star, 70, 1.7f, Color.White, Gold)
    {
        Spread = 3400,
        Size = 130,
        LastSize = 20,
        Spin = 0.4f,
    };

    /// <summary>
    /// One full turn in 40 seconds. Start and end are the same angle, so the loop shows no jump.
    /// </summary>
    static readonly KeyClip Turning = new(
        """
        Rays turn 0 0 | 40 -360
        """
    );
    /// <summary>
    /// The flash is at its brightest at 0.25 seconds, just when the stage is switched off, and so
    /// covers the cut. The names refer to objects made in Build and have to match them.
    /// </summary>
    static readonly KeyClip Close = new(
        """
        Flash alpha 0 0 | .25 1 InQuad | .65 0 OutQuad
        Stage active 0 1 | .25 0 Step
        """
    );

    readonly Image background = Image("Background");
    readonly Image rays = Image("Rays", TrainingLights.Shared.Sunburst);
    readonly Image halo = Image("Halo", TrainingLights.Shared.Glow);
    readonly Image plate = Image("MessageEdge", Parts.Plate);
    readonly Image logo = Image("Logo", Parts.Pennant(1));
    readonly Label schoolText = Line("SchoolText", "", new Face(300, FontWeight.Black, Leans: true), align: TextAlign.Center);
    readonly Label textMessage = Label("Message", "", new Face(42, FontWeight.ExtraBold), align: TextAlign.Left, fit: TextFit.Shrink);
    readonly CanvasParticles starParticle = Make("Stars", new CanvasParticles(Rising) { AddsLight = true, IsPlaying = false });
    readonly CanvasParticles circleParticle = Make(
        "Rings",
        new CanvasParticles(Rings)
        {
            AddsLight = true,
            IsUpright = true,
            IsPlaying = false,
        }
    );
    readonly CanvasParticles twinkleParticle = Make("Twinkles", new CanvasParticles(Twinkles) { Drag = 2.6f, IsPlaying = false });

    protected Animator Animator { get; } = new();
    protected SchoolName School { get; private set; }

    /// <summary>The clip of the start. It has to set every part that <see cref="Main"/> shows later.</summary>
    protected abstract KeyClip Opening { get; }
    /// <summary>
    /// Its events go to OnEvent, and those named there start the bursts. When the clip ends, the
    /// idle state follows.
    /// </summary>
    protected abstract KeyClip Main { get; }

    /// <summary>The objects between the coloured background and the message.</summary>
    protected virtual IReadOnlyList<INode> Scenery() => [];

    protected override SceneObject Build()
    {
        background.TakesHits = true;
        rays.AddsLight = true;
        halo.AddsLight = true;
        var message = Group(
            "MessagePlate",
            plate.At(Center, -14, -12, 1320, 168),
            Image("Sheet", Parts.Plate).At(Fill),
            logo.At(Left, 66, 0, 124, 112),
            textMessage.At(Left, 228, 0, 1020, 138)
        );
        // The order is that of the layers from back to front, with the subclass's scenery above
        // the halo and below the particles.
        var stage = Group(
            "Stage",
            [
                background.At(Fill),
                schoolText.At(Center, 0, 0, 1900, 420),
                rays.At(Center, 0, 0, 3000, 3000),
                halo.At(Center, 0, 0, 1900, 1900),
                .. Scenery(),
                starParticle.At(Center, 0, 0, 1, 1),
                circleParticle.At(Center, 0, 0, 1, 1),
                twinkleParticle.At(Center, 0, 0, 1, 1),
                message.At(Bottom, 0, 96, 1320, 168),
            ]
        );
        // The flash lies beside the stage, not in it, so that it can still fade after the closing
        // clip has switched the stage off.
        var root = Group(name, stage, Image("Flash").At(Fill).With(new CanvasGroup { Alpha = 0 }));
        // The stage starts invisible and nothing in this class raises its alpha, so a subclass's
        // clip has to.
        stage.Add(new CanvasGroup { Alpha = 0 });
        // Each trigger has an effect in one state only: "isInitialize" in Wait, "Run" in Ready and
        // "End" in Idle. No transition made here leaves Finish, so the sequence plays once.
        Animator.Add("Wait").On("isInitialize", "Open");
        Animator.Add("Open", Opening, root).Then("Ready").Add("Ready").On("Run", "Run");
        Animator.Add("Run", Main, root, OnEvent).Then("Idle");
        Animator.Add("Idle", tag: "Idle").On("End", "End");
        Animator.Add("End", Close, root).Then("Finish").Add("Finish", tag: "Finish");
        // The rays have an animator of their own, so they keep turning whatever state the message
        // is in.
        return root.With(Animator).With(new Animator().Add("Turn", Turning, root, loops: true));
    }

    public virtual void SetSchool(SchoolName schoolName)
    {
        Open();
        var colors = (School = schoolName).Colors();
        background.Color = Color.Mix(colors.Deep.ToColor(), Tone.Ink, 0.6f);
        rays.Color = colors.Main.ToColor();
        halo.Color = colors.Main.ToColor();
        plate.Color = colors.Main.ToColor();
        schoolText.Text = colors.Name;
        schoolText.Color = Color.White.Fade(0.08f);
        logo.Sprite = Parts.Pennant(colors.Id);
    }

    protected void Prepare(SchoolName schoolName, string message)
    {
        SetSchool(schoolName);
        textMessage.Text = message;
        // The parent is the whole message plate, so an empty message also hides the sheet and the
        // logo.
        textMessage.Object.Parent!.IsActive = message != "";
        // The trigger comes last, so the opening starts with colours and text in place.
        Animator.SetTrigger("isInitialize");
    }

    /// <summary>Ends when the idle state is reached.</summary>
    public virtual Task Run()
    {
        Animator.SetTrigger("Run");
        starParticle.Play();
        return Wait.Until(() => Animator.Current.Tag == "Idle", Lifetime);
    }

    /// <summary>
    /// Call it once the task of Run has ended, as only the idle state leads to the closing clip.
    /// </summary>
    public Task End()
    {
        Animator.SetTrigger("End");
        return Wait.Until(() => Animator.Current.Tag == "Finish", Lifetime);
    }

    /// <summary>
    /// Receives the events of the main clip and ignores unknown names. An override that does not
    /// call this one loses both bursts.
    /// </summary>
    protected virtual void OnEvent(string name)
    {
        if (name == "OnCircleParticle")
            circleParticle.Play();
        else if (name == "OnTwinkleParticle")
            twinkleParticle.Play();
    }
}
