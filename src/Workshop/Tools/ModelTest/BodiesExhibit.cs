/*
 * Stages three characters that each exercise a different part of the body code. Arrange loads them
 * with the ball, starts a looping timeline for the reaching hand and adds the buttons. From then
 * on Move drives the ball, the eyes and the runner from the clock, and repeats the third
 * character's motion. The hand is not moved here directly: it follows a grip attached to the ball.
 * Tap only changes tints.
 */
using Art.World3D;
using QV.Chara;
using QV.Shaders;
using QV.Timeline.Circle;

namespace QV.Tools;

/// <summary>Shows a hand that follows a ball, hair and sleeves of a running character, and all motions. A tap tints a character.</summary>
sealed class BodiesExhibit : Exhibit
{
    const int RunnerId = 16;
    static readonly string[] MotionNames = [.. Motions.All.Keys];
    static readonly ParticleKind Glitter = new(SparkShape.Paper, 24, 0.7f, Color.Parse("#FFD23F"), Color.Parse("#F25C54"))
    {
        Loops = true,
        Spread = 0.5f,
        Size = 0.02f,
    };
    /// <summary>
    /// The three properties below read this by position, so the order of the Person calls in
    /// Arrange decides who plays which role.
    /// </summary>
    CharaBody[] bodies = [];
    readonly Trail palm = new(Color.Parse("#FFD23F"), 0.02f);
    SceneObject ball = null!;
    bool isBare;
    bool isHeadLoose;
    /// <summary>
    /// If the name were missing, the index -1 would wrap to the last motion in the first Step.
    /// </summary>
    int motion = Array.IndexOf(MotionNames, "fist_pump");

    CharaBody Reacher => bodies[0];
    CharaBody Runner => bodies[1];
    CharaBody Mover => bodies[2];

    protected override async Task Arrange()
    {
        Watch(new(0, 0.98f, 0), 5.6f, new(0, 5), 26);
        bodies = await Task.WhenAll(
            Person(3, new(-1.5f, 0, 0), 15, isCaptain: true),
            Person(RunnerId, default),
            Person(1, new(1.4f, 0, 0), -20, kit: 2)
        );
        ball = await Ball();
        // Tap finds a character through the colliders, so they are switched on for all three.
        foreach (var body in bodies)
            body.Object.Get<BoneColliderContainer>()!.SetColliderEnabled(true);
        Reacher.Head!.SetTimelineFaceWeight(Faces.Of("smile"));
        Runner.Head!.SetTimelineFaceWeight(Faces.Of("firm"));
        Mover.Head!.SetTimelineFaceWeight(Faces.Of("grin"));
        Runner.Animator.Play("run");
        // Needs the ball and the bodies, so it comes after both are loaded.
        Reach();
        var name = Label("Motion", "", Face.Body, align: TextAlign.Center);
        View.Stage.AddChild(name.At(Edge.BottomRight, 30, 36, 360, 48));
        // Adding the length keeps the index from going negative: with 10 motions, a step of -1
        // from 0 gives 9.
        void Step(int by) => Mover.Animator.Play(name.Text = MotionNames[motion = (motion + by + MotionNames.Length) % MotionNames.Length]);
        Step(0);
        Offer("前のしぐさ", () => Step(-1));
        Offer("次のしぐさ", () => Step(1));
        var shirt = Runner.Object.Get<VTFController>()!;
        Offer("向かい風", shirt.StartSimulation);
        Offer("風を止める", shirt.ResetSimulation);
        Offer("耳飾り", ToggleEarring);
        Offer("頭をはなす", ToggleHead);
        Object.AddChild(new SceneObject("Palm", palm));
    }

    void ToggleEarring()
    {
        isBare = !isBare;
        if (isBare)
            Runner.AccessoryCtrl!.CleanAttached();
        else
            Runner.AccessoryCtrl!.MakeAttachObj(RunnerId);
    }

    /// <summary>Removes the head's joints, so that it no longer follows the body, and restores them.</summary>
    void ToggleHead()
    {
        // The flag flips first and then names the state to establish, so each tap undoes the one
        // before.
        isHeadLoose = !isHeadLoose;
        if (isHeadLoose)
            Runner.ClearJoints();
        else
            foreach (var joint in BodyTemplate.SharedJoints)
                Runner.AddJoint(Runner.BoneOf(joint).Transform);
    }

    /// <summary>Draws a line in the direction of the palm of the reaching hand.</summary>
    void ShowPalm()
    {
        // Without the hand bone the line keeps its last position.
        if (Reacher.Object.Get<BoneColliderContainer>()!.FindBone(BoneColliderDifinition.Hand_L) is not { } hand)
            return;
        var way = BoneColliderDifinition.ConvertDirection(BoneColliderDifinition.IKConvertDirection(hand.Object.Name), hand);
        palm.Line = [hand.Position, hand.Position + way * 0.3f];
    }

    /// <summary>Repeats the three clips that affect a body.</summary>
    void Reach()
    {
        // As a child of the ball, the grip moves with it, and the hand's attach target needs no
        // update of its own.
        var grip = new SceneObject("Grip");
        grip.Transform.LocalPosition = new(-0.12f, -0.06f, -0.1f);
        ball.AddChild(grip);
        // Each clip has a start and a length: the hand holds on from 0 to 6, the glitter runs from
        // 2 to 5 and the blinking from 5 to 7. All of it then repeats.
        var director = Object.Add(new Director { Wrap = Wrap.Loop });
        var hands = director.Timeline.Add(new CircleControlTrack("bonecollider_01"));
        hands.Add(
            new CircleClipAsset
            {
                OffsetChara = Reacher.Object,
                IkDatas = [new(IkTypes.LeftHand, 0.2f)],
                HandLAttachTarget = grip,
            },
            0,
            6
        );
        var glitter = new Template("Glitter", static () => new SceneObject("Glitter", new Particles(Glitter)));
        var others = director.Timeline.Add(new Track("others"));
        others.Add(
            new CharaBoneAsset
            {
                OffsetChara = Reacher.Object,
                EffectTemplate = glitter,
                AimBones = CharaBoneAsset.CharaBones.Hand_L,
            },
            2,
            3
        );
        others.Add(
            new BlinkClipAsset
            {
                OffsetChara = Reacher.Object,
                IsRandom = true,
                InervalRange = new(0.3f, 1),
            },
            5,
            2
        );
        director.Play();
    }

    protected override void Move()
    {
        // The same cosine moves the ball and the eyes, so the gaze rises and falls with it. The
        // ball's height runs from 1.22 to 1.62.
        var (sin, cos) = MathF.SinCos(Clock * 1.6f);
        ball.Transform.LocalPosition = new(-1.02f + sin * 0.14f, 1.42f + cos * 0.2f, 0.3f);
        Reacher.Head!.SetEyeLookDirection(new(-0.9f, cos * 0.7f - 0.3f));
        ShowPalm();
        (sin, cos) = MathF.SinCos(Clock * 2.2f);
        // Runs an ellipse that passes through the runner's starting place: at clock 0 the position
        // is (0, 0, 0), and the far end is at z = -2.8.
        Runner.Transform.LocalPosition = new(sin * 0.6f, 0, cos * 1.4f - 1.4f);
        // Turns the runner along the path by using the derivative of the position. At clock 0 that
        // is 0.6 in x and 0 in z, which gives 90 degrees.
        Runner.Transform.LocalAngles = new(0, float.RadiansToDegrees(MathF.Atan2(cos * 0.6f, -sin * 1.4f)), 0);
        // Starts a finished motion again, so that one that does not loop keeps being shown.
        if (Mover.Animator.Motion.IsDone)
            Mover.Animator.Play(MotionNames[motion], 0.4f);
    }

    public override void Tap(Vector2 point)
    {
        // The collider may sit on a bone, so the body is searched for above it. A tap that meets
        // no body gives null, which turns everyone white again.
        var picked = Camera.Pick(point)?.Collider.Object.GetAbove<CharaBody>();
        foreach (var body in bodies)
            body.Tint = picked == null || body == picked ? Color.White : new(0.45f, 0.47f, 0.62f);
    }
}
