using Engine;

namespace Art.World3D;

/// <summary>A place to play: its light, its floor, its paintings and its stands. The pitch is 16 m wide (X) and 30 m long (Z).</summary>
public sealed record Court(string Name, bool Indoor, Club Home, Club Guest, Light Light, uint Haze)
{
    public const float HalfWidth = 8,
        HalfLength = 15,
        GoalHalf = 1.5f,
        GoalHeight = 2.05f,
        GoalDepth = 1.0f,
        Margin = 1.7f;

    /// <summary>Rows of seats: a line at the front, how many rows, and their rise and run.</summary>
    public readonly record struct Stand(Vector3 From, Vector3 To, Vector3 Back, int Rows, float Rise, float Run, bool HomeSide);

    public static Court Gym(Club home, Club guest) =>
        new(
            "gym",
            true,
            home,
            guest,
            new(new(0.35f, 0.9f, 0.42f), new(1.0f, 0.985f, 0.95f), new(0.98f, 0.93f, 0.96f), new(0.26f, 0.27f, 0.30f))
            {
                ShadowTint = new(0.36f, 0.20f, 0.18f),
            },
            0xF6E8CF
        );

    public static Court Stadium(Club home, Club guest) =>
        new(
            "stadium",
            false,
            home,
            guest,
            new(new(-0.42f, 0.62f, 0.62f), new(1.02f, 0.97f, 0.94f), new(0.80f, 0.75f, 1.0f), new(0.62f, 0.44f, 0.30f))
            {
                ShadowTint = new(0.07f, 0.10f, 0.26f),
            },
            0x3B3A78
        );

    public IEnumerable<Stand> Stands
    {
        get
        {
            float x = HalfWidth + (Indoor ? 4.1f : 4.0f),
                z = HalfLength + (Indoor ? 2.2f : 4.0f),
                y = Indoor ? 3.05f : 1.1f;
            int rows = Indoor ? 3 : 8;
            foreach (int side in (int[])[-1, 1])
                yield return new(new(x * side, y, -z), new(x * side, y, z), new(side, 0, 0), rows, Indoor ? 0.42f : 0.46f, 0.78f, side < 0);
            if (!Indoor)
                yield return new(new(-x + 1, y, -z - 1), new(x - 1, y, -z - 1), new(0, 0, -1), 6, 0.46f, 0.78f, true);
        }
    }

    /// <summary>Everything solid that stands around: goals, stands, rails, lamps.</summary>
    public Model Build()
    {
        var m = new ModelMaker();
        foreach (int end in (int[])[-1, 1])
            Goal(m, end);
        var step = Paint.Cloth(Indoor ? 0xE9DFD0u : 0x59618Fu) with { Line = 0 };
        var edge = Paint.Cloth(Indoor ? 0xC9A27Cu : 0x7680B5u) with { Line = 0 };
        foreach (var s in Stands)
            for (int i = 0; i < s.Rows; i++)
            {
                var a = s.From + s.Back * (i * s.Run) + Vector3.UnitY * (i * s.Rise);
                var b = s.To + s.Back * ((i + 1) * s.Run) + Vector3.UnitY * (i * s.Rise);
                m.Box(Vector3.Min(a, b) - Vector3.UnitY * 0.5f, Vector3.Max(a, b), i % 2 == 0 ? step : edge);
            }
        var rail = Paint.Cloth(Indoor ? 0x6FA8DCu : 0xC8CCF0u);
        foreach (var s in Stands)
        {
            var up = Vector3.UnitY * (Indoor ? 0.95f : 0.75f);
            var front = -s.Back * 0.06f;
            m.Pipe(s.From + up + front, s.To + up + front, 0.03f, rail, 5);
            for (int i = 0; i <= 12; i++)
            {
                var p = Vector3.Lerp(s.From, s.To, i / 12f) + front;
                m.Pipe(p, p + up, 0.02f, rail, 4);
            }
        }
        if (!Indoor)
            foreach (int x in (int[])[-1, 1])
            foreach (int z in (int[])[-1, 1])
                Pylon(m, new(x * 20, 0, z * 17));
        return m.Finish();
    }

    static void Goal(ModelMaker m, int end)
    {
        float z = HalfLength * end,
            back = z + GoalDepth * end;
        var white = new Paint(0xFFFFFF, 0xBFC6E4);
        var grey = Paint.Cloth(0xC4CADB);
        foreach (int side in (int[])[-1, 1])
        {
            float x = GoalHalf * side;
            m.Pipe(new(x, 0, z), new(x, GoalHeight, z), 0.045f, white);
            m.Pipe(new(x, GoalHeight, z), new(x, GoalHeight, z + 0.35f * end), 0.022f, grey, 5);
            m.Pipe(new(x, GoalHeight, z + 0.35f * end), new(x, 0, back), 0.022f, grey, 5);
            m.Pipe(new(x, 0.02f, z), new(x, 0.02f, back), 0.022f, grey, 5);
        }
        m.Pipe(new(-GoalHalf - 0.045f, GoalHeight, z), new(GoalHalf + 0.045f, GoalHeight, z), 0.045f, white);
        m.Pipe(new(-GoalHalf, 0.02f, back), new(GoalHalf, 0.02f, back), 0.022f, grey, 5);
    }

    static void Pylon(ModelMaker m, Vector3 foot)
    {
        var steel = Paint.Cloth(0x8A92C4);
        var top = foot + new Vector3(0, 13, 0);
        m.Pipe(foot, top, 0.22f, steel, 6);
        m.Box(top - new Vector3(1.7f, 0, 0.15f), top + new Vector3(1.7f, 2.2f, 0.15f), steel);
    }

    /// <summary>Places of the lamps' glow.</summary>
    public IEnumerable<Vector3> Lamps
    {
        get
        {
            if (Indoor)
                yield break;
            foreach (int x in (int[])[-1, 1])
            foreach (int z in (int[])[-1, 1])
                for (int i = 0; i < 8; i++)
                    yield return new(x * 20 - 1.25f + i % 4 * 0.83f, 13.55f + i / 4 * 1.05f, z * (17 - 0.25f));
        }
    }
}
