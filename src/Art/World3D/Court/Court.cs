/*
 * Describes the two places to play as shared, immutable records and builds the solid models for
 * them. Indoor selects the place of the screen, the stands, the colours and the lamps. BuildStands
 * turns Screen and Stands into boxes and pipes, while BuildGoal is static because both courts use
 * the same goal. Stadium reads the same values to place the picture, the boards and the glow of
 * the lamps, so a change here moves them together.
 */
using Engine;

namespace Art.World3D;

/// <summary>A place to play: its light, its floor, its paintings and its stands. The pitch is 16 m wide (X) and 30 m long (Z).</summary>
public sealed record Court(string Name, bool Indoor, Light Light, uint Haze, uint CrowdHaze)
{
    /// <summary>
    /// Half sizes, because the origin is the middle of the pitch: the sides lie at x = -8 and 8,
    /// the goal lines at z = -15 and 15.
    /// </summary>
    public const float HalfWidth = 8;
    public const float HalfLength = 15;
    public const float GoalHalf = 1.5f;
    public const float GoalHeight = 2.05f;
    public const float GoalDepth = 1.0f;
    /// <summary>
    /// The distance from the lines to the boards, which Stadium therefore sets up at x = ±9.7 and z
    /// = ±16.7.
    /// </summary>
    public const float Margin = 1.7f;

    /// <summary>Rows of seats: the front line, the number of rows, and the height and depth of each.</summary>
    public readonly record struct Stand(Vector3 From, Vector3 To, Vector3 Back, int Rows, float Rise, float Run);

    public const uint LeagueBlue = 0x3F7FD0;

    public static readonly Court Gym = new(
        "gym",
        true,
        new(new(0.35f, 0.9f, 0.42f), new(1.02f, 1.0f, 0.97f), new(0.98f, 0.94f, 0.98f), new(0.30f, 0.31f, 0.34f))
        {
            ShadowTint = new(0.36f, 0.20f, 0.18f),
        },
        0xF6E8CF,
        0xC9AE92
    );

    public static readonly Court Stadium = new(
        "stadium",
        false,
        new(new(-0.42f, 0.62f, 0.62f), new(1.05f, 1.02f, 0.99f), new(0.93f, 0.89f, 1.04f), new(0.62f, 0.46f, 0.30f))
        {
            ShadowTint = new(0.07f, 0.10f, 0.26f),
        },
        0x3B3A78,
        0x514E8C
    );

    /// <summary>The big screen behind the goal at -Z: its lower corners as seen from the pitch, and its height.</summary>
    public (Vector3 Left, Vector3 Right, float Height) Screen =>
        Indoor ? (new(-3.6f, 3.6f, -19.6f), new(3.6f, 3.6f, -19.6f), 4.05f) : (new(-5.6f, 5.4f, -25.4f), new(5.6f, 5.4f, -25.4f), 6.3f);

    public IEnumerable<Stand> Stands
    {
        get
        {
            float x = HalfWidth + (Indoor ? 4.1f : 4.0f);
            float z = HalfLength + (Indoor ? 2.2f : 4.0f);
            float y = Indoor ? 3.05f : 1.1f;
            int rows = Indoor ? 3 : 8;
            foreach (int side in (int[])[-1, 1])
                yield return new(new(x * side, y, -z), new(x * side, y, z), new(side, 0, 0), rows, Indoor ? 0.42f : 0.46f, 0.78f);
            // Outdoors a third stand fills the end at -Z, and +Z stays open towards the sunset.
            // Its six rows end at z = -24.68 with the last step at y = 3.4, in front of the screen
            // and below its lower edge at 5.4.
            if (!Indoor)
                yield return new(new(-x + 1, y, -z - 1), new(x - 1, y, -z - 1), new(0, 0, -1), 6, 0.46f, 0.78f);
        }
    }

    /// <param name="end">-1 or 1 along z.</param>
    public static Model BuildGoal(int end)
    {
        var m = new ModelMaker();
        Goal(m, end);
        return m.Finish();
    }

    /// <summary>Builds the solid objects around the pitch: stands, rails, lamps, the frame of the screen.</summary>
    public Model BuildStands()
    {
        var m = new ModelMaker();
        var frame = Paint.Cloth(0x2B3158) with { Line = 0 };
        // The frame shows 0.2 m around the picture, and its front lies 0.05 m behind it. Without
        // that gap both would share a plane and flicker.
        m.Box(Screen.Left - new Vector3(0.2f, 0.2f, 0.35f), Screen.Right + new Vector3(0.2f, Screen.Height + 0.2f, -0.05f), frame);
        if (!Indoor)
            foreach (var corner in (Vector3[])[Screen.Left, Screen.Right])
                m.Pipe(new(corner.X * 0.7f, 0, corner.Z - 0.3f), new(corner.X * 0.7f, corner.Y, corner.Z - 0.3f), 0.2f, frame, 6);
        // Both tones are nearly alike: the light follows the camera, and the stands must not flicker from shot to shot.
        Paint step = Indoor ? new(0xD8BF9E, 0xD6BD9E, Line: 0) : new(0x41447C, 0x45487C, Line: 0);
        Paint edge = Indoor ? new(0xC9AB88, 0xC7A988, Line: 0) : new(0x4B4F88, 0x505388, Line: 0);
        foreach (var s in Stands)
            for (int i = 0; i < s.Rows; i++)
            {
                // Two opposite corners of the step's top: a at the front of one end, b at the back
                // of the other, both at the row's height.
                var a = s.From + s.Back * (i * s.Run) + Vector3.UnitY * (i * s.Rise);
                var b = s.To + s.Back * ((i + 1) * s.Run) + Vector3.UnitY * (i * s.Rise);
                // Min and Max order the corners, as Back points to -X or -Z for some stands. The
                // depth of 0.5 exceeds the largest rise, 0.46, so each step reaches below the top
                // of the one before and no slit opens between them.
                m.Box(Vector3.Min(a, b) - Vector3.UnitY * 0.5f, Vector3.Max(a, b), i % 2 == 0 ? step : edge);
            }
        var rail = Paint.Cloth(Indoor ? 0x9DB9D6u : 0x8489BEu) with { Line = 0 };
        foreach (var s in Stands)
        {
            var up = Vector3.UnitY * (Indoor ? 0.95f : 0.75f);
            var front = -s.Back * 0.06f;
            m.Pipe(s.From + up + front, s.To + up + front, 0.03f, rail, 5);
            // Thirteen posts make twelve gaps, with one post at each end of the rail.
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
        // Multiplying by end mirrors the goal, so the net's frame always extends away from the
        // pitch: z = 15 to 16, or -15 to -16.
        float z = HalfLength * end;
        float back = z + GoalDepth * end;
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
        // The bar runs 0.045 past the centres of the posts, the size given to their pipes, so that
        // the upper corners close.
        m.Pipe(new(-GoalHalf - 0.045f, GoalHeight, z), new(GoalHalf + 0.045f, GoalHeight, z), 0.045f, white);
        m.Pipe(new(-GoalHalf, 0.02f, back), new(GoalHalf, 0.02f, back), 0.022f, grey, 5);
    }

    static void Pylon(ModelMaker m, Vector3 foot)
    {
        var steel = Paint.Cloth(0x62669F) with { Line = 0 };
        var top = foot + new Vector3(0, 13, 0);
        m.Pipe(foot, top, 0.22f, steel, 6);
        m.Box(top - new Vector3(1.7f, 0, 0.15f), top + new Vector3(1.7f, 2.2f, 0.15f), steel);
    }

    /// <summary>The positions of the lamps.</summary>
    public IEnumerable<Vector3> Lamps
    {
        get
        {
            if (Indoor)
                yield break;
            // Two rows of four lamps for each pylon, since i % 4 gives the column and i / 4 the
            // row. The numbers follow the box in Pylon: heights 13.55 and 14.6 lie within its 13
            // to 15.2, and z = 16.75 is 0.1 m in front of its face at 16.85. Move both together.
            foreach (int x in (int[])[-1, 1])
            foreach (int z in (int[])[-1, 1])
                for (int i = 0; i < 8; i++)
                    yield return new(x * 20 - 1.25f + i % 4 * 0.83f, 13.55f + i / 4 * 1.05f, z * (17 - 0.25f));
        }
    }
}
