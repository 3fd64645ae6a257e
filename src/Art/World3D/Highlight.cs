/*
 * Plays an endless loop of staged football moments, each described as data: a way for the camera,
 * a function that gives the ball's place at a time, and a list of roles for the players. Create
 * makes the stadium and the figures in jobs, assembles the scene and starts the first cut. After
 * that Frame advances the time, and Move sets figures, ball, net and camera for it. When a cut has
 * run out, Frame calls Start for the next one, which resets what must not carry over from the
 * last.
 */
using Engine;

namespace Art.World3D;

/// <summary>Who stands where in a cut and what he does; turn 0 looks along z. Loops that travel carry him along.</summary>
public sealed record Role(int Who, string Motion, float At, float X, float Z, float Turn, Expression Face);

/// <summary>One cut of a highlight: a way for the camera, a way for the ball, and everybody's part.</summary>
public sealed record Cut(CameraMove Camera, Func<float, Vector3> Ball, params Role[] Roles)
{
    /// <summary>
    /// Counted in the cut's own time, before Speed is applied, which is why Frame compares it with
    /// the scaled time.
    /// </summary>
    public float Length => Camera.Length;

    /// <summary>How fast its time goes: a shot wants to be seen.</summary>
    public float Speed { get; init; } = 1;
    public float Joy { get; init; }
    public bool HasConfetti { get; init; }
    /// <summary>
    /// The strength of the rush lines. Above 0 it also makes Start time a puff of dust to StrikeAt,
    /// so it belongs to a cut whose ball follows Shot.
    /// </summary>
    public float Rush { get; init; }
    public Effects Effects { get; init; } = Effects.None;
}

/// <summary>A short moment of a match that plays over and over: an attack, a shot, a celebration.</summary>
public sealed class Highlight : Component, IFrame
{
    /// <summary>
    /// Keyed by player id. A role whose Who is not in Cast finds no figure here, and Start throws.
    /// </summary>
    readonly Dictionary<int, PlayerFigure> people = [];
    readonly Particles confetti = new(
        new(SparkShape.Paper, 260, 4.2f, [.. new[] { "#1E6FD9", "#FFFFFF", "#FFD23F", "#7FD4FF", "#FF7FA8" }.Select(Color.Parse)])
        {
            Duration = 1.6f,
            Room = new(9, 1.5f, 6),
            Speed = new(0, -0.9f, 0),
            Spread = 0.35f,
            Size = 0.045f,
            Spin = 0.8f,
        }
    );
    readonly Particles dust = new(
        new(SparkShape.Puff, 14, 0.55f, Color.Parse("#D8F0C8").Fade(0.5f))
        {
            Spread = 0.7f,
            Speed = new(0, 0.5f, 0),
            Size = 0.03f,
            LastSize = 0.10f,
        }
    );
    readonly Trail trail = new(Color.Parse("#2F8BFF"), 0.10f, 0.3f);
    readonly RushLines rush = new() { Strength = 0 };
    readonly SceneObject ball;
    readonly Stadium stadium;
    /// <summary>
    /// No cut is chosen until Start has run; Frame would index Cuts with -1 before that.
    /// </summary>
    int current = -1;
    /// <summary>
    /// Seconds since the start of the cut in its own time: at Speed 0.5 it grows by half a second
    /// for each second that passes.
    /// </summary>
    float time;

    Highlight(StadiumParts parts, IEnumerable<FigureParts> cast)
    {
        stadium = Stadium.Build(parts);
        ball = new(
            "Ball",
            new ModelView
            {
                Model = Solids.Ball(),
                OwnsModels = true,
                Shadow = Solids.BallRadius,
            },
            trail
        );
        foreach (var one in cast)
            people[one.Player.Id] = PlayerFigure.Create(one, owns: true);
    }

    public Camera3D Camera { get; } = new();

    /// <summary>Somebody else moves the camera.</summary>
    public bool IsCameraFree { get; set; }

    /// <summary>The people who are on the pitch or beside it.</summary>
    public static readonly int[] Cast = [1, 2, 3, 4, 5, 21, 22, 23, 24, 25, 12, 19];

    /// <summary>Makes everything beside the frame thread, then puts it together.</summary>
    public static async Task<Highlight> Create(CancellationToken token)
    {
        // The stadium job is started before the figures are awaited, so that both are made side by
        // side. Only the assembly below needs all the results.
        var jobs = App.Current.Jobs;
        var maker = new FigureMaker();
        var court = jobs.Run(static () => new StadiumParts(Court.Stadium(Players.Clubs[1], Players.Clubs[5])), token);
        var cast = await Task.WhenAll(Cast.Select(id => jobs.Run(() => maker.Make(Players.All[id]), token)));
        var highlight = new Highlight(await court, cast);
        var root = new SceneObject("Highlight", highlight, highlight.rush);
        var confetti = new SceneObject("Confetti", highlight.confetti);
        // Above the place where the players of the celebration stand, z 1.6 to 4.7.
        confetti.Transform.LocalPosition = new(0, 4.2f, 2.6f);
        root.AddChild(highlight.stadium).AddChild(highlight.ball).AddChild(confetti);
        root.AddChild(new SceneObject("Dust", highlight.dust)).AddChild(new SceneObject("Camera", highlight.Camera));
        foreach (var figure in highlight.people.Values)
            root.AddChild(figure);
        highlight.Camera.Light = highlight.stadium.Court.Light;
        highlight.Start(0);
        return highlight;
    }

    /// <summary>
    /// In seconds as the viewer counts them: a cut of 1.25 seconds at speed 0.5 takes 2.5.
    /// </summary>
    public float Length => Cuts.Sum(static cut => cut.Length / cut.Speed);

    /// <summary>Shows a moment at once, counted from the first cut.</summary>
    public void Start(int cut, float at = 0)
    {
        (current, time) = (cut, 0);
        // Figures without a role in this cut are switched off, because all cuts share the same set
        // of people.
        var now = Cuts[cut];
        foreach (var (id, figure) in people)
            figure.Object.IsActive = Array.Exists(now.Roles, role => role.Who == id);
        foreach (var role in now.Roles)
        {
            var figure = people[role.Who];
            // No fade, since a cut must not blend from the pose of the last one. At shifts the
            // phase, so that players with the same motion do not move in step.
            figure.Play(role.Motion, 0, role.At);
            figure.Motion.Speed = now.Speed;
            figure.Face = role.Face;
        }
        // The ball jumps to another place between cuts; without this the trail would connect the
        // two.
        trail.Clear();
        rush.Strength = now.Rush;
        stadium.Crowd.Joy = now.Joy;
        Camera.Effects = now.Effects;
        // The confetti starts with an age of 1.4, so it is already in the air when the cut begins.
        // An age of 100 puts a burst long past its end.
        confetti.Age = now.HasConfetti ? 1.4f : 100;
        // A negative age holds the dust back until the ball is struck. It counts unscaled seconds,
        // hence the division: 0.275 / 0.5 gives a wait of 0.55.
        dust.Age = now.Rush > 0 ? -StrikeAt / now.Speed : 100;
        foreach (var role in now.Roles)
            people[role.Who].Motion.Step(at);
        // Last, because it adds to the time that was set to 0 above and places everything for the
        // cut that is now current.
        Move(at);
    }

    public void Frame()
    {
        // The time is scaled here, while the figures get the same factor through Motion.Speed in
        // Start. Both must agree, or feet would slide over the ground.
        Move(Time.Delta * Cuts[current].Speed);
        if (time >= Cuts[current].Length)
            Start((current + 1) % Cuts.Length);
    }

    void Move(float seconds)
    {
        time += seconds;
        var cut = Cuts[current];
        foreach (var role in cut.Roles)
        {
            // The direction comes out as (sin Turn, cos Turn): 0 walks along z, 90 along x, 180
            // back along z. The way is worked out from the whole time, not added up by frame, so
            // it does not drift. A motion name missing from Motions.All throws here.
            var way =
                Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(-role.Turn * MathF.PI / 180))
                * Motions.All[role.Motion].Travel
                * time;
            people[role.Who].Stand(role.X + way.X, role.Z + way.Y, role.Turn);
        }
        var place = cut.Ball(time);
        ball.Transform.LocalPosition = place;
        // The pitch follows the distance along z, so the ball rolls faster when it moves faster
        // and stops when it rests.
        ball.Transform.LocalRotation = Quaternion.CreateFromYawPitchRoll(0.4f, place.Z * 4, 0.3f);
        // The dust stays where the ball lay at time 0, which for a shot is the spot it is struck
        // from.
        dust.Transform.LocalPosition = cut.Ball(0);
        // The net gives way once the ball is 0.3 behind the end line. The push grows with the
        // depth and stops at 0.6 * 0.6 = 0.36.
        float deep = Math.Clamp(place.Z - Court.HalfLength - 0.3f, 0, 0.6f);
        stadium.PushNet(place, deep * 0.6f);
        if (!IsCameraFree)
            cut.Camera.Show(Camera, time);
    }

    // ---- what happens

    const float StrikeAt = 0.275f;
    static readonly Vector3 Foot = new(0.80f, Solids.BallRadius, 8.60f),
        Corner = new(-1.15f, 1.55f, 15.75f);

    /// <summary>
    /// A steady 2.5 metres a second with a surge every 0.7 seconds, like touches of the foot. The
    /// surge changes the speed by at most 0.22 * Tau / 0.7 = 1.97, so the ball slows to about 0.5
    /// but never rolls back.
    /// </summary>
    static Vector3 Dribbled(float time) => new(0.5f, Solids.BallRadius, 1.9f + 2.5f * time + 0.22f * MathF.Sin(time * MathF.Tau / 0.7f));

    static Vector3 Shot(float time)
    {
        // The ball lies still until 0.275, flies until 0.695 and falls after that. Halfway, at
        // 0.485, it is at z 12.175 and 0.25 above the straight line, the top of its arc.
        float way = Math.Clamp((time - StrikeAt) / 0.42f, 0, 1),
            rest = Math.Max(time - StrikeAt - 0.42f, 0);
        var at = Vector3.Lerp(Foot, Corner, way) + Vector3.UnitY * (MathF.Sin(way * MathF.PI) * 0.25f);
        // The net takes the ball, then it falls.
        return at with { Y = Math.Max(at.Y - 4.9f * rest * rest, Solids.BallRadius) };
    }

    /// <summary>
    /// Played in this order and then from the start again; Start takes an index into this list. The
    /// numbers of a role are its phase, x, z and turn in degrees.
    /// </summary>
    static readonly Cut[] Cuts =
    [
        new(
            new(
                new(0, new(10.5f, 5.4f, -9), new(0, 0.8f, 3.5f), 46),
                new(2.2f, new(7.2f, 2.6f, 0.5f), new(0, 1, 6.5f), 44),
                new(3.6f, new(3.4f, 1.2f, 5.4f), new(0.2f, 1, 11), 46)
            ),
            Dribbled,
            new(1, "dribble", 0, 0.4f, 1.1f, 0, Expression.Firm),
            new(2, "run", 0.1f, -3.6f, 0.2f, 6, Expression.Shout),
            new(4, "run", 0.3f, 4.1f, -1.6f, -4, Expression.Firm),
            new(3, "run", 0.5f, -1.2f, -6.5f, 0, Expression.Calm),
            new(5, "idle", 0, 0, -14.2f, 0, Expression.Firm),
            new(22, "run", 0.2f, -2.6f, 1.0f, 8, Expression.Fight),
            new(24, "run", 0.4f, 2.4f, 1.4f, -4, Expression.Fight),
            new(21, "run", 0, 5.0f, 1.2f, -8, Expression.Firm),
            new(25, "idle", 0.7f, -4.6f, 10.4f, 160, Expression.Firm),
            new(23, "idle", 0.3f, 0.3f, 14.3f, 180, Expression.Firm),
            new(12, "idle", 0.9f, -8.9f, 6.5f, 100, Expression.Shout),
            new(19, "idle", 1.4f, -8.9f, 8.2f, 80, Expression.Smile)
        ),
        new(
            new(
                new(0, new(0.1f, 0.42f, 5.1f), new(-0.05f, 1.24f, 12), 50, -3),
                new(0.95f, new(-0.25f, 0.50f, 6.1f), new(-0.45f, 1.34f, 13), 44, -5),
                new(1.25f, new(-0.28f, 0.52f, 6.3f), new(-0.5f, 1.3f, 13), 43, -5)
            ),
            Shot,
            new(1, "shoot", 0.10f, 1.10f, 8.0f, -14, Expression.Fight),
            new(23, "save", 0.02f, 0.45f, 14.5f, 180, Expression.Shout),
            new(24, "slide", 0.05f, 2.9f, 11.0f, 205, Expression.Fight),
            new(22, "run", 0.28f, -3.3f, 14.2f, 165, Expression.Shout),
            new(2, "run", 0.10f, -4.9f, 11.6f, 20, Expression.Shout),
            new(25, "run", 0.3f, 4.8f, 13.2f, 240, Expression.Shout)
        )
        {
            // Slows figures, ball and camera together: the flight of 0.42 seconds is seen for
            // 0.84.
            Speed = 0.5f,
            Rush = 1,
            Joy = 0.35f,
        },
        new(
            new(new(0, new(0.9f, 0.60f, 8.4f), new(0, 1.30f, 3.2f), 42, 4), new(4.2f, new(-0.5f, 0.80f, 7.7f), new(0, 1.42f, 3.2f), 37, 1)),
            static _ => new(1.7f, Solids.BallRadius, 5.9f),
            new(1, "cheer", 0.30f, 0.05f, 4.7f, 4, Expression.Joy),
            new(2, "cheer", 0.72f, -1.25f, 4.1f, 30, Expression.Joy),
            new(3, "high five", 0, 1.35f, 4.0f, -40, Expression.Smile),
            new(4, "cheer", 0.47f, -2.35f, 3.0f, 24, Expression.Joy),
            new(5, "cheer", 0.10f, 2.72f, 1.6f, -30, Expression.Joy),
            new(22, "idle", 0, -5.2f, -2, 160, Expression.Calm),
            new(24, "idle", 0.8f, 4.4f, -4, 200, Expression.Calm)
        )
        {
            Joy = 1,
            HasConfetti = true,
            Effects = new()
            {
                Bloom = 0.25f,
                Focus = 4,
                FocusDepth = 9,
            },
        },
    ];
}
