using Engine;

namespace Art.World3D;

/// <summary>
/// A court in the world: ground, goals with nets, stands, boards and surroundings, each an object of its own. The paintings are made in
/// jobs. The game adds the crowd and the movie on the screen.
/// </summary>
public sealed class Stadium : Component, IBusy
{
    const int NetCells = 10;
    const int FloorCells = 12;
    static readonly Shader Wood = new("floor", Text("floor"), "INDOOR");
    static readonly Shader Grass = new("floor", Text("floor"));
    static readonly Shader NetShader = new("net", Text("net"));

    /// <summary>The names of the objects below a stadium. Hiding them all leaves an empty world.</summary>
    public static readonly IReadOnlyList<string> PartNames = ["ground", "goal", "stands", "audience", "boards", "surroundings", "screen"];

    readonly Computed[] nets = [Net(-1), Net(1)];
    readonly SceneObject[] goals;
    readonly List<Task> paintings = [];

    public Stadium(Court court)
    {
        Court = court;
        var haze = Shades.Vector(court.CrowdHaze);
        Crowd = new(Paint(CrowdArt.Draw, repeats: false), CrowdArt.Kinds)
        {
            Haze = new(haze.X, haze.Y, haze.Z, court.Indoor ? 0.3f : 0.42f),
            Joy = 0.2f,
        };
        Screen = new(Paint(WallArt.Screen, repeats: false), Scenery.Wall(court.Screen.Left, court.Screen.Right, court.Screen.Height));
        var floor = new Computed(Phase.Ground, court.Indoor ? Wood : Grass, FloorCells * FloorCells * 6)
        {
            Values = [Shades.Vector(Court.LeagueBlue), Shades.Vector(court.Haze)],
        };
        var boards = new Scenery(
            Paint(() => WallArt.Boards(!court.Indoor)),
            [.. Ring(Court.HalfWidth + Court.Margin, Court.HalfLength + Court.Margin, 0.92f)]
        );
        goals =
        [
            .. nets.Select(static (net, i) => new SceneObject("end", new ModelView(Court.BuildGoal(i * 2 - 1)) { OwnsModels = true }, net)),
        ];
        new SceneObject(court.Name, this)
            .AddChild(new SceneObject("ground", floor))
            .AddChild(new SceneObject("goal").AddChild(goals[0]).AddChild(goals[1]))
            .AddChild(new SceneObject("stands", new ModelView(court.BuildStands()) { OwnsModels = true }))
            .AddChild(new SceneObject("audience", Crowd))
            .AddChild(new SceneObject("boards", boards))
            .AddChild(new SceneObject("surroundings", court.Indoor ? Hall() : Bay()))
            .AddChild(new SceneObject("screen", Screen));
    }

    public Court Court { get; }
    public Crowd Crowd { get; }
    public Scenery Screen { get; }

    /// <summary>Ends when all paintings are finished.</summary>
    public Task Painted => Task.WhenAll(paintings);
    bool IBusy.IsBusy => !Painted.IsCompleted;

    /// <param name="side">The goal's side: -1 or 1 along the world's z axis. The stadium may be rotated.</param>
    public void ShowGoal(int side, bool isShown) => goals[Transform.ToLocal(new(0, 0, side)).Z < 0 ? 0 : 1].IsActive = isShown;

    /// <summary>Shows a ball that lies in a net and pushes it out.</summary>
    public void PushNet(Vector3 ball, float push)
    {
        foreach (var net in nets)
            net.Set(1, new(Transform.ToLocal(ball), push));
    }

    Surface Paint(Func<SKBitmap> paint, bool repeats = true)
    {
        var surface = Surface.Paint(paint, repeats);
        paintings.Add(surface.Painted);
        return surface;
    }

    Component[] Hall() =>
        [
            new Scenery(Paint(WallArt.GymWall), [.. Ring(Court.HalfWidth + 6.6f, Court.HalfLength + 5, 10, seam: -0.25f)]),
            new Scenery(Paint(WallArt.Ceiling), Roof(Court.HalfWidth + 6.6f, Court.HalfLength + 5, 10)),
        ];

    Component[] Bay() => [new Scenery(Paint(SkyArt.Draw), [.. Sky()]), new Lamps(Court)];

    static string Text(string name)
    {
        using var stream = typeof(Stadium).Assembly.GetManifestResourceStream($"{name}.glsl")!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    static Computed Net(int end) => new(Phase.Glass, NetShader, NetCells * NetCells * 6, 3) { Values = [new(end, 0, 0, 0), Vector4.Zero] };

    /// <summary>Four walls of whole panels, a little longer or shorter than painted, so that no corner cuts a name or a window.</summary>
    /// <param name="seam">Where a panel of the painting begins, as a fraction of a panel.</param>
    static IEnumerable<Pin> Ring(float x, float z, float height, float seam = 0)
    {
        Vector3[] corners = [new(-x, 0, -z), new(x, 0, -z), new(x, 0, z), new(-x, 0, z)];
        float start = seam;
        for (int i = 0; i < 4; i++)
        {
            var from = corners[i];
            var to = corners[(i + 1) % 4];
            float end = start + MathF.Round((to - from).Length() / WallArt.PanelWidth);
            foreach (var pin in Scenery.Wall(from, to, height, start / WallArt.Panels, end / WallArt.Panels))
                yield return pin;
            start = end;
        }
    }

    /// <summary>A drum with the painting on it, closed at the top in the colour of the painting's upper edge.</summary>
    static IEnumerable<Pin> Sky()
    {
        const int Sides = 32;
        const float Height = 74;
        static Vector3 Foot(int side) => new(-MathF.Sin(MathF.Tau * side / Sides) * 90, -14, -MathF.Cos(MathF.Tau * side / Sides) * 90);
        static Pin Lid(Vector3 place) => new(place with { Y = Height - 14 }, new(0, 0.002f));
        return Enumerable
            .Range(0, Sides)
            .SelectMany(
                static IEnumerable<Pin> (int i) =>
                    [
                        .. Scenery.Wall(Foot(i), Foot(i + 1), Height, i / (float)Sides, (i + 1f) / Sides),
                        Lid(Foot(i)),
                        Lid(Foot(i + 1)),
                        Lid(Vector3.Zero),
                    ]
            );
    }

    static Pin[] Roof(float x, float z, float y)
    {
        Pin a = new(new(-x, y, -z), new(0, 0));
        Pin b = new(new(x, y, -z), new(1.2f, 0));
        Pin c = new(new(x, y, z), new(1.2f, 1));
        Pin d = new(new(-x, y, z), new(0, 1));
        return [a, b, c, a, c, d];
    }

    /// <summary>The glow of the floodlights.</summary>
    sealed class Lamps(Court court) : Visual
    {
        static readonly Color Bulb = Color.Parse("#FFFFF4");
        static readonly Color Shine = Color.Parse("#FFE9C0").Fade(0.30f);
        readonly Vector3[] places = [.. court.Lamps];

        protected override void Draw(WorldView view)
        {
            foreach (var place in places)
            {
                var lamp = Transform.ToWorld(place);
                view.Sparks.Add(SparkShape.Puff, lamp, 0.36f, Bulb);
                view.Sparks.Add(SparkShape.Glow, lamp, 2.6f, Shine);
            }
        }
    }
}
