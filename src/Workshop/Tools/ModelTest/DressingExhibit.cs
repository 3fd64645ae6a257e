/*
 * Lays out samples of small visual components in the world and on the stage, many of them sharing
 * one checkered texture. Arrange builds them in groups, mainly through Put, which also adds a name
 * tag, while Swing notes the parts that should move. Once loading is over, Move rocks those parts
 * from side to side and switches the sparks off and on, so that trails and followers have motion
 * to react to.
 */
using GhostEffect;
using Performances;
using SkiaSharp;

namespace QV.Tools;

/// <summary>The small visual components that no screen uses: trails, followers, arrangers and meshes.</summary>
sealed class DressingExhibit : Exhibit
{
    readonly Surface checks = new(PaintChecks());
    /// <summary>
    /// Home is the local position at the time of the Swing call, so a part must be placed before it
    /// is added here.
    /// </summary>
    readonly List<(Transform Part, Vector3 Home)> swinging = [];
    SceneObject sparks = null!;

    protected override async Task Arrange()
    {
        Watch(new(0, 3.3f, 0), 19, new(0, 4), 28);
        AddMeshes();
        AddArrangers();
        AddCanvasParts();
        var runner = await Person(3, new(-5, 0.4f, 0));
        runner.Object.Add(
            new GhostTrails
            {
                Seconds = 0.1f,
                StartColor = Tone.Main,
                DrawInBack = true,
            }
        );
        Swing(runner.Transform);
        Tag(nameof(GhostTrails), new(-5, 0.1f, 0));
        var ball = await Ball();
        var shadow = Put(nameof(HitGround), -1.5f, 0.4f, new BoxCollider { Size = new(3, 0.01f, 3) });
        var marker = new SceneObject("Marker", Quad(0.3f));
        Object.AddChild(marker);
        // The ball goes 1.4 above the collider before Swing notes its position. Swinging 0.9 to
        // each side keeps it over the box, which reaches 1.5 from its middle.
        ball.Transform.Position = shadow.Transform.Position + Vector3.UnitY * 1.4f;
        ball.Add(new HitGround(-Vector3.UnitY, marker) { HitObjScale = marker.Transform });
        Swing(ball.Transform);
        Put(nameof(LookAt), 1.5f, 0.4f, Quad(1), new LookAt(Camera.Transform) { Axes = new(false, true, false) });
        sparks = Put(
            nameof(PlayParticleOnEnable),
            5,
            0.4f,
            new Particles(new(SparkShape.Star, 30, 1.5f, Tone.Lemon) { Spread = 1.5f, Size = 0.3f }),
            new PlayParticleOnEnable()
        );
        Object.AddChild(new SceneObject("Corner", Quad(0.3f), new LinkToCameraViewport(Camera, new(0.95f, 0.1f, 10))));
    }

    void AddMeshes()
    {
        var frame = new PerspectiveModifierMesh
        {
            OuterSize = new(2, 1.6f),
            InnerSize = new(0.8f, 0.6f),
            TopY = 0.15f,
            BottomY = 0.15f,
            InnerSideX = 0.15f,
            InnerBottomY = 0.1f,
            InnerTopUV = 0.7f,
            InnerBottomUV = 0.3f,
            InnerSideUV = 0.2f,
        };
        var folded = new PerspectiveModifierMeshBG
        {
            Width = 2,
            Height = 1.6f,
            TopY = 0.4f,
            BottomY = 0.4f,
            TopForward = 1,
            BottomForward = 1,
            TopYUV = 0.75f,
            BottomYUV = 0.25f,
        };
        // Put has already fixed the tag by the first height, so lifting the mesh by 0.7 leaves the
        // name where it was.
        Put("Perspective", -6, 5, new MeshFilter(checks), frame).Transform.Position += Vector3.UnitY * 0.7f;
        Put("PerspectiveBG", -3, 5, new MeshFilter(checks), folded).Transform.Position += Vector3.UnitY * 0.7f;
        Put(nameof(CircleMesh), 0, 5, new MeshFilter(checks), new CircleMesh(1.3f, 12, 100)).Get<CircleMesh>()!.Create();
        Swing(Put(nameof(PombokunMesh), 3, 5, Quad(1), new PombokunMesh(-8, 0.05f)).Transform);
        var tail = new MeshRendererAfterImage(() => new SceneObject("Copy").Add(Quad(0.6f)), MeshFilter.ColorProperty);
        Swing(Put("AfterImage", 6, 5, Quad(0.6f), tail).Transform);
    }

    void AddArrangers()
    {
        var fan = Put(nameof(EulerAngleRoot), -6, 3, new EulerAngleRoot(new(0, 0, 40)));
        for (int i = 0; i < 3; i++)
            fan.AddChild(new SceneObject("Blade", Quad(0.7f)));
        var pair = Put(nameof(SymmetryRoot), -3, 3, new SymmetryRoot(SymmetryRoot.Mode.X));
        Swing(pair.AddChild(new SceneObject("Wing", Quad(0.5f))).AddChild(new SceneObject("Other", Quad(0.5f))).Children[0].Transform);
        var line = new SceneObject("Line", new Trail(Tone.Coral, 0.15f), new LineRendererRoot()).AddChild(new SceneObject("End"));
        line.Transform.LocalPosition = new(0, 3, 0);
        line.Children[0].Transform.LocalPosition = new(0, 4, 0);
        Swing(line.Children[0].Transform);
        Object.AddChild(line);
        Tag(nameof(LineRendererRoot), new(0, 2.7f, 0));
        var moving = Put(nameof(LockWorldTransform), 3, 3, Quad(0.3f));
        // AddChild returns the parent, so it is the parent that swings, while the child has a
        // fixed Pos to hold against that motion.
        Swing(moving.AddChild(new SceneObject("Locked", Quad(0.6f), new LockWorldTransform { Pos = new(3, 3.4f, 0) })).Transform);
        var belt = new SceneObject("Belt", Quad(6), new InfiniteScroll { ScrollSpeed = 0.01f });
        belt.Transform.LocalScale = new(0.06f);
        Put(nameof(InfiniteScroll), 6, 3).AddChild(belt);
    }

    void AddCanvasParts()
    {
        static Image Dot() => Image("Dot", Parts.Ball).At(Edge.Center);
        static CanvasGroup Dots() => Dot().Object.Add(new CanvasGroup());
        var strip = Placement.Group("Strip").At(Edge.Bottom, 0, 30, h: 60).With(new AutoRectSizeByScreenAspect());
        View.Stage.AddChild(strip);
        // Raised by 300 before each use, so the two dots start at -300 and 0, and the 240 they
        // travel keeps their paths apart.
        float x = -600;
        foreach (
            var dot in (SceneObject[])
                [Dot().With(new SpriteRendererAfterImage(Dot)).Object, Dots().With(new CanvasGroupAfterImage(Dots)).Object]
        )
        {
            strip.AddChild(dot.At(Edge.Center, x += 300));
            dot.MoveBy(new(240, 0), 0.6f, Ease.InOutSine).Loop(-1, Repeat.BackAndForth).Start();
        }
    }

    /// <summary>
    /// The name serves both the object and its tag, which sits 0.3 below the part and keeps that
    /// place even when the part moves.
    /// </summary>
    SceneObject Put(string name, float x, float y, params ReadOnlySpan<Component> components)
    {
        var part = new SceneObject(name, components);
        part.Transform.LocalPosition = new(x, y, 0);
        Object.AddChild(part);
        Tag(name, new(x, y - 0.3f, 0));
        return part;
    }

    void Swing(Transform part) => swinging.Add((part, part.LocalPosition));

    /// <summary>
    /// The origin is the middle of the bottom edge, so a quad stands on its position: size 0.7
    /// spans x from -0.35 to 0.35 and y from 0 to 0.7. The two triangles share corners 1 and 2 and
    /// wind the same way.
    /// </summary>
    MeshFilter Quad(float size) =>
        new(checks)
        {
            Mesh = new(
                [
                    .. ((Vector2[])[new(0, 0), new(1, 0), new(0, 1), new(1, 1)]).Select(at => new Pin(
                        new Vector3(at.X - 0.5f, at.Y, 0) * size,
                        at
                    )),
                ],
                [0, 1, 2, 2, 1, 3]
            ),
        };

    /// <summary>
    /// Whole-number division gives the cell of a pixel, and an even sum of column and row is lemon:
    /// pixel (16, 0) has 1 and is aqua, (16, 16) has 2 and is lemon.
    /// </summary>
    static SKBitmap PaintChecks()
    {
        const int size = 128;
        const int cell = 16;
        var bitmap = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (int y = 0; y < size; y++)
        for (int x = 0; x < size; x++)
            bitmap.SetPixel(x, y, (x / cell + y / cell) % 2 == 0 ? Art.Interface.Look.Colors.Lemon : Art.Interface.Look.Colors.AquaDeep);
        return bitmap;
    }

    protected override void Move()
    {
        // Each frame starts from the noted rest position rather than the current one, so the
        // offsets can't add up.
        foreach (var (part, rest) in swinging)
            part.LocalPosition = rest + Vector3.UnitX * MathF.Sin(Clock * 3) * 0.9f;
        // Off for the last 0.2 seconds of every 2, so that PlayParticleOnEnable gets a new
        // activation each round.
        sparks.IsActive = Clock % 2 < 1.8f;
    }

    /// <summary>
    /// The parts share this surface, so it has to last as long as the page.
    /// </summary>
    protected override void OnDestroyed() => checks.Dispose();
}
