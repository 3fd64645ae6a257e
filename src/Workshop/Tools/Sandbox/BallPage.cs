/*
 * Builds a small 3D world beside the flat page and shows it through a camera in a picture. A tap
 * goes from Aim, as a share of the picture, to Kick, which finds the point under it and throws the
 * ball there. Contacts come back through Tell, which keeps a short list on the page. The world is
 * added to the scene as an object of its own, so the page has to destroy it.
 */
using Art.World3D;

namespace QV.Tools;

/// <summary>A ball that is kicked to the tapped point of the pitch, the goal or a post, and reports what it hits.</summary>
sealed class BallPage : SceneView
{
    const int MostLines = 5;
    /// <summary>
    /// Raised by the ball's radius, so that the ball rests on the floor at height 0 and not halfway
    /// in it.
    /// </summary>
    static readonly Vector3 Spot = new(0, Solids.BallRadius, 8);

    readonly RawImage picture = new();
    readonly Label contacts = Shout("Contacts", "", Face.Small);
    readonly Camera3D camera = new() { FieldOfView = 42 };
    readonly BallBody ball = new() { Radius = Solids.BallRadius };
    readonly Queue<string> lines = [];
    SceneObject? world;

    protected override SceneObject Build()
    {
        var frame = SceneObject.Flat("Picture", picture, new WorldPicture { Camera = camera, Image = picture }, new Aim(Kick));
        contacts.Align = TextAlign.Left;
        return Group(
            "Ball",
            frame.At(TopLeft, 60, 150, 1800, 870),
            contacts.At(TopLeft, 96, 180, 700, 210),
            Shout("Hint", "タップしたところへ蹴ります", Face.Small).At(Bottom, 0, 84, 700, 42)
        );
    }

    protected override void OnStarted()
    {
        const float Line = Court.HalfLength;
        const float Side = Court.GoalHalf;
        const float Bar = Court.GoalHeight;
        const float Edge = Court.HalfWidth + Court.Margin;
        const float End = Line + Court.Margin;
        // Boxes are given by their middle and full size. The floor, at height -1 and 2 thick,
        // therefore has its top at 0, and the net, centred at half the bar's height, reaches from
        // the floor to the bar.
        world = new SceneObject("BallWorld")
            .AddChild(new Stadium(Court.Gym))
            .AddChild(new SceneObject("Camera", camera))
            .AddChild(new SceneObject("Ball", new ModelView(Solids.Ball()) { OwnsModels = true, Shadow = Solids.BallRadius }, ball))
            .AddChild(Box("ゆか", new(0, -1, 0), new(80, 2, 80)))
            .AddChild(Box("ネット", new(0, Bar / 2, Line + 0.9f), new(Side * 2, Bar, 0.1f)))
            .AddChild(Box("かんばん", new(0, 0.46f, End + 0.1f), new(Edge * 2, 0.92f, 0.2f)))
            .AddChild(Box("かべ", new(0, 5, Line + 5.5f), new(30, 10, 1)))
            .AddChild(Pole("ポスト", new(-Side, 0, Line), new(-Side, Bar, Line)))
            .AddChild(Pole("ポスト", new(Side, 0, Line), new(Side, Bar, Line)))
            .AddChild(Pole("バー", new(-Side, Bar, Line), new(Side, Bar, Line)));
        camera.Light = Court.Gym.Light;
        camera.Transform.Look(new(1.6f, 1.7f, 4.4f), new(0, 1, Line));
        ball.Transform.Position = Spot + Vector3.UnitY;
        ball.Hit += Tell;
        // Added once the camera is aimed, the ball is placed and Tell is attached, so the first
        // contact is already reported.
        Object.Scene!.Add(world);
    }

    /// <summary>
    /// The world is null if the page goes before it has started.
    /// </summary>
    protected override void OnDestroyed() => world?.Destroy();

    static SceneObject Box(string name, Vector3 middle, Vector3 size) => new(name, new BoxCollider { Center = middle, Size = size });

    /// <summary>
    /// The capsule runs from Center to End, so Center is one end of the pole here and not its
    /// middle.
    /// </summary>
    static SceneObject Pole(string name, Vector3 from, Vector3 to) =>
        new(
            name,
            new CapsuleCollider
            {
                Center = from,
                End = to,
                Radius = 0.045f,
            }
        );

    /// <param name="share">The point in the picture, from 0 to 1 in both directions.</param>
    void Kick(Vector2 share)
    {
        // Pick wants pixels of the camera's target: a share of (0.5, 0.25) on 1800 by 870 becomes
        // (900, 217.5). Without a target, or with nothing under the point, no kick follows.
        if (camera.Target is { } target && camera.Pick(share * new Vector2(target.Width, target.Height)) is { } hit)
            ball.Throw(Spot, hit.Point + hit.Normal * ball.Radius, 0.6f);
    }

    void Tell(Contact contact)
    {
        // Matches the name given to the net's box in OnStarted, so the two must change together.
        // The ball keeps a fifth of its velocity: 20 m/s becomes 4.
        if (contact.Other.Name == "ネット")
            ball.Velocity *= 0.2f;
        lines.Enqueue($"{contact.Other.Name}　{contact.Speed:0.0} m/s");
        // The sixth line pushes out the oldest one.
        if (lines.Count > MostLines)
            lines.Dequeue();
        contacts.Text = string.Join('\n', lines);
    }

    sealed class Aim(Action<Vector2> tapped) : Component, IPointerDown
    {
        /// <summary>
        /// Position less the corner, divided by the size, gives the share: 450 across a width of
        /// 1800 is 0.25.
        /// </summary>
        public void PointerDown(PointerEvent e) => tapped((e.In(this) - Rect.Area.Min) / Rect.Area.Size);
    }
}
