using Engine;

namespace Art.World3D;

/// <summary>Everything that a court is made of, painted and modelled. It takes a moment: make it in a job.</summary>
public sealed class StadiumParts(Court court)
{
    public Court Court => court;
    public Model Solids { get; } = court.Build();
    public Surface Crowd { get; } = new(CrowdArt.Draw());
    public Seat[] Seats { get; } = Seating.Fill(court);
    public Surface Boards { get; } = new(WallArt.Boards(court.Home, court.Guest, !court.Indoor), repeats: true);
    public Surface Around { get; } = new(court.Indoor ? WallArt.GymWall(court.Home, court.Guest) : SkyArt.Draw(), repeats: true);
    public Surface? Ceiling { get; } = court.Indoor ? new(WallArt.Ceiling(), repeats: true) : null;
}

/// <summary>A court in the world: ground, goals with nets, stands full of people, boards, and what lies around.</summary>
public sealed class Stadium : Component
{
    const int NetCells = 10;
    static readonly Shader Wood = new("floor", Text("floor"), "INDOOR"),
        Grass = new("floor", Text("floor")),
        NetShader = new("net", Text("net"));

    readonly Computed[] nets = [.. new[] { -1, 1 }.Select(static end => Net(end))];

    public Court Court { get; private init; } = null!;
    public Crowd Crowd { get; private init; } = null!;

    static string Text(string name)
    {
        using var stream = typeof(Stadium).Assembly.GetManifestResourceStream($"{name}.glsl")!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    static Computed Net(int end) => new(Phase.Glass, NetShader, NetCells * NetCells * 6, 3) { Values = [new(end, 0, 0, 0), Vector4.Zero] };

    public static Stadium Build(StadiumParts parts)
    {
        var court = parts.Court;
        var stadium = new Stadium
        {
            Court = court,
            Crowd = new(parts.Crowd, CrowdArt.Kinds, parts.Seats) { Tint = court.Indoor ? Color.White : new(0.80f, 0.76f, 0.98f) },
        };
        var floor = new Computed(Phase.Ground, court.Indoor ? Wood : Grass)
        {
            Values = [Shades.Vector(court.Home.Main), Shades.Vector(court.Haze)],
        };
        var root = new SceneObject("Stadium", stadium, floor, new ModelView { Model = parts.Solids, OwnsModels = true }, stadium.Crowd);
        foreach (var net in stadium.nets)
            root.Add(net);
        root.Add(new Scenery(parts.Boards, [.. Ring(Court.HalfWidth + Court.Margin, Court.HalfLength + Court.Margin, 0.92f, 16, 0.375f)]));
        root.Add(new Scenery(parts.Around, [.. court.Indoor ? Ring(Court.HalfWidth + 6.6f, Court.HalfLength + 5, 10, 24, 0.5f) : Sky()]));
        if (parts.Ceiling != null)
            root.Add(new Scenery(parts.Ceiling, Roof(Court.HalfWidth + 6.6f, Court.HalfLength + 5, 10)));
        if (!court.Indoor)
            root.Add(new Lamps(court));
        return stadium;
    }

    /// <summary>The ball lies in a net and has pushed it so far.</summary>
    public void PushNet(Vector3 ball, float push)
    {
        foreach (var net in nets)
            net.Set(1, new(ball, push));
    }

    /// <summary>Four walls; the painting covers <paramref name="wide"/> metres and its middle stands in that of each wall.</summary>
    static IEnumerable<Pin> Ring(float x, float z, float height, float wide, float middle)
    {
        Vector3[] corners = [new(-x, 0, -z), new(x, 0, -z), new(x, 0, z), new(-x, 0, z)];
        for (int i = 0; i < 4; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % 4]);
            float half = (to - from).Length() / wide / 2;
            foreach (var pin in Scenery.Wall(from, to, height, middle - half, middle + half))
                yield return pin;
        }
    }

    static IEnumerable<Pin> Sky()
    {
        const int Sides = 32;
        static Vector3 Foot(int side) => new(-MathF.Sin(MathF.Tau * side / Sides) * 90, -14, -MathF.Cos(MathF.Tau * side / Sides) * 90);
        return Enumerable
            .Range(0, Sides)
            .SelectMany(static i => Scenery.Wall(Foot(i), Foot(i + 1), 74, i / (float)Sides, (i + 1f) / Sides));
    }

    static Pin[] Roof(float x, float z, float y)
    {
        Pin a = new(new(-x, y, -z), new(0, 0)),
            b = new(new(x, y, -z), new(1.2f, 0)),
            c = new(new(x, y, z), new(1.2f, 1)),
            d = new(new(-x, y, z), new(0, 1));
        return [a, b, c, a, c, d];
    }

    /// <summary>The glow of the floodlights.</summary>
    sealed class Lamps(Court court) : Visual
    {
        static readonly Color Bulb = Color.Parse("#FFFFF4"),
            Shine = Color.Parse("#FFE9C0").Fade(0.30f);
        readonly Vector3[] places = [.. court.Lamps];

        protected override void Draw(WorldView view)
        {
            foreach (var lamp in places)
            {
                view.Sparks.Add(SparkShape.Puff, lamp, 0.36f, Bulb);
                view.Sparks.Add(SparkShape.Glow, lamp, 2.6f, Shine);
            }
        }
    }
}

/// <summary>Who sits where: each side's friends in their colours, and some empty seats.</summary>
static class Seating
{
    public static Seat[] Fill(Court court)
    {
        var dice = new Random(11);
        var seats = new List<Seat>();
        foreach (var stand in court.Stands)
            for (int row = stand.Rows - 1; row >= 0; row--)
            {
                float length = (stand.To - stand.From).Length();
                for (float at = 0.5f + row % 2 * 0.3f; at < length - 0.3f; at += 0.62f)
                {
                    if (dice.NextSingle() < 0.08f)
                        continue;
                    var place =
                        stand.From
                        + (stand.To - stand.From) * (at / length)
                        + stand.Back * (row * stand.Run + 0.35f)
                        + Vector3.UnitY * (row * stand.Rise);
                    var side = stand.HomeSide || dice.NextSingle() < 0.08f ? court.Home : court.Guest;
                    uint tint = dice.NextSingle() < 0.72f ? side.Main : side.Second;
                    seats.Add(
                        new(place, Shades.Bytes(tint, 1), new(dice.NextSingle(), dice.NextSingle(), dice.NextSingle(), dice.NextSingle()))
                    );
                }
            }
        return [.. seats];
    }
}
