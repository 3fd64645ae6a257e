namespace Performances.Drills;

/// <summary>The field of a drill, and what stands on it. It knows no players.</summary>
public abstract class DrillField : PerformerBase
{
    /// <summary>The drill takes the canvas orders from here to -10, below those of a screen.</summary>
    const int FieldOrder = -20;

    /// <summary>From the goal line to the back of the net, in field units.</summary>
    const float GoalDepth = 1.7f;

    readonly List<Ball.Net> nets = [];

    /// <summary>Where props stand that the players go round on their way to the formation.</summary>
    readonly List<Vector3> obstacles = [];
    DrillKit common = null!;
    DrillKit own = null!;

    protected FieldLayout Layout { get; private protected set; } = null!;
    protected DrillSound Sound { get; } = new();
    public TrainingGround Ground { get; private set; } = null!;
    public CharacterCamera Camera { get; private set; } = null!;
    public PracticeCanvas Canvas { get; private set; } = null!;
    public ClearItems ClearItems { get; private set; } = null!;
    public Ball Ball { get; private set; } = null!;

    /// <summary>Covers the window above the field, for balloons and veils.</summary>
    protected SceneObject Overlay { get; private set; } = null!;

    /// <summary>The pictures of the drill's file, of the common file and of the small figures' props.</summary>
    protected SkeletonSkin Pictures { get; private set; } = null!;

    private protected IReadOnlyList<Vector3> Obstacles => obstacles;
    private protected PracticeResult ResultSigns { get; private set; } = null!;
    private protected PracticeSuccessConfirm SuccessConfirm { get; private set; } = null!;

    /// <summary>The balloons and words over the field.</summary>
    public CanvasGroup Signs { get; } = new();

    /// <summary>Puts up the props. There are no players yet, and a backdrop never gets any.</summary>
    protected virtual void Furnish() { }

    internal void Build(TrainingPlace place, SkeletonPage props, DrillKit commonKit, DrillKit ownKit)
    {
        common = commonKit;
        own = ownKit;
        Pictures = new(props, commonKit.Page, ownKit.Page);
        Object.Add(new Canvas { Order = FieldOrder });
        Object.AddChild((Ground = new(place, FieldOrder)).Open());
        Camera = Object.Add(new CharacterCamera(Ground) { X = Layout.StartPositionX, Zoom = Layout.Zoom });
        Overlay = Placement.Group("Overlay");
        ResultSigns = new(Pictures);
        SuccessConfirm = new();
        Object.AddChild(
            Placement.Group("Over", Overlay, SuccessConfirm, ResultSigns).With(new Canvas { Order = FieldOrder + 3 }).With(Signs)
        );
        Object.AddChild(Placement.Group("PracticeCanvas").With(new Canvas { Order = FieldOrder + 10 }).With(Canvas = new()));
        ClearItems = Object.Add(new ClearItems(Ground));
        ClearItems.SetItems(Background.ClearItemSettings(Layout.Place, Pictures));
        Ball = AddBall();
        Object.Add(Sound);
        Furnish();
    }

    /// <summary>A point on the floor.</summary>
    protected static Vector3 At(float x, float z = 0) => new(x, 0, z);

    /// <summary>A player's looks, and above them what the drill gives him to hold.</summary>
    private protected SkeletonSkin WithItems(SkeletonSkin looks) => new(common.Items, own.Items) { Below = looks };

    /// <summary>One of the <see cref="Pictures"/>; a missing one is logged.</summary>
    protected SkeletonPart? PictureOf(string name)
    {
        var part = Pictures.Find(name);
        if (part == null)
            App.Current.Log.WarnOnce($"The drill {GetType().Name} has no picture '{name}'");
        return part;
    }

    /// <summary>Stands a moving prop or a picture on the field.</summary>
    /// <param name="isFlat">Lies below all feet.</param>
    /// <param name="shadow">Its width, as a share of a figure's shadow.</param>
    protected Prop Put(string name, Vector3 at, bool isFlat = false, float shadow = 0, bool isMirrored = false)
    {
        Graphic graphic = (own.Props.GetValueOrDefault(name) ?? common.Props.GetValueOrDefault(name)) is { } rig
            ? new SkeletonFigure(new(rig, new(), Pictures))
            : new SkeletonPicture(PictureOf(name));
        graphic.Color = Ground.Light;
        graphic.TakesHits = false;
        var standing = Ground.Put(Kit.Make(name, graphic), default, isFlat, hasShadow: shadow > 0);
        standing.Position = at;
        if (shadow > 0)
            obstacles.Add(at);
        // A wide prop would hide whoever ran behind it.
        if (shadow > 1)
            obstacles.Add(at + At(0, 2));
        standing.Shadow?.Transform.LocalScale = new(shadow, Math.Min(shadow, 1), 1);
        graphic.Transform.LocalScale = new(isMirrored ? -1 : 1, 1, 1);
        return new(graphic, standing);
    }

    protected Prop PutCone(Vector3 at) => Put("cone", at, shadow: .4f);

    /// <summary>A wire basket; the result is the aim that lands a ball in it.</summary>
    protected Aim PutBasket(Vector3 at)
    {
        Put("basket", at - At(0, .3f), shadow: .8f);
        return Aim.Sink(at with { Y = 1.1f });
    }

    /// <summary>A goal, seen from the side, whose net stops balls. It is 4 wide in depth and 3.8 high.</summary>
    /// <param name="at">The middle of the goal line.</param>
    protected void PutGoal(Vector3 at, bool opensLeft = true)
    {
        const float half = 2;
        const float height = 3.8f;
        Put("goal.back", at, isMirrored: !opensLeft).Order = -1;
        Put("goal.front", at + At(0, -half), isMirrored: !opensLeft);
        nets.Add(new(at.X + (opensLeft ? GoalDepth : -GoalDepth), at.Z - half, at.Z + half, height));
    }

    /// <summary>One more ball, hidden until it is shot or placed.</summary>
    protected Ball AddBall()
    {
        const float hardHit = 2;
        const float lightHit = .05f;
        const float netHit = 1;
        var ball = Object.Add(new Ball(Ground, PictureOf("item.ball")) { Nets = nets });
        Object.Add(new WindNoiseEffect(ball));
        On(
            ball.OnContactEnterTheFloor(),
            speed =>
                Sound.PlayBallSound(
                    speed > hardHit ? QVConstants.Se.Practice.BALL_HIT_NORMAL
                    : speed > lightHit ? QVConstants.Se.Practice.BALL_HIT_LIGHT
                    : null
                )
        );
        On(ball.OnContactEnterTheGoalNet(), speed => Sound.PlayBallSound(speed > netHit ? QVConstants.Se.Practice.BALL_GOAL : null));
        return ball;
    }

    protected CanvasParticles Emit(ParticleType type, Vector3 point, int side = 1) =>
        ParticleController.CreateParticle(Ground, point, type, side);
}
