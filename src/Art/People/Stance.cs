using Engine;

namespace Art.People;

/// <summary>The position of an arm in the drawing order.</summary>
enum ArmLayer
{
    Behind,
    Front,

    /// <summary>In front of the face.</summary>
    Top,
}

/// <summary>One drawn arm. Its points are those of the right-hand arm in the upright drawing.</summary>
/// <param name="HandTurn">Degrees by which the hand bends at the wrist.</param>
/// <param name="Near">How much the hand is enlarged because it reaches towards the viewer.</param>
/// <param name="Swings">True if the arm hangs freely, so that motions may swing it.</param>
/// <param name="Rests">True if the hand lies on the body and casts a shadow there.</param>
/// <param name="Holds">True if the hand lies on the other arm, and has to let go when that one makes a gesture.</param>
sealed record ArmPose(
    SKPoint Elbow,
    SKPoint Wrist,
    string Hand,
    float HandTurn,
    float Near,
    ArmLayer Layer,
    bool Swings,
    bool Rests,
    bool Holds
)
{
    public static readonly Dictionary<string, ArmPose> All = Sources.Sections("stances")["arms"].ToDictionary(static row => row[0], Read);

    static ArmPose Read(string[] row)
    {
        var joints = Curve.Points(row[1]);
        string[] hand = row[2].Split(' ');
        string[] layer = row[3].Split(' ');
        return new(
            joints[0].P,
            joints[1].P,
            hand[0],
            SectionText.Number(hand[1]),
            SectionText.Number(hand[2]),
            Enum.Parse<ArmLayer>(layer[0], ignoreCase: true),
            layer is [_, "swings"],
            layer is [_, "rests"],
            layer is [_, "holds"]
        );
    }
}

/// <summary>An object in the hands, at a point of the upright drawing.</summary>
/// <param name="Lean">Degrees by which it leans to the right.</param>
/// <param name="IsBehind">True if it is drawn behind the person.</param>
sealed record Thing(string Name, SKPoint At, float Size, float Lean, bool IsBehind);

/// <summary>The stance of a body, by which the upright drawing is deformed.</summary>
/// <param name="Shoulders">The slope of the shoulders; <paramref name="Hips"/> is that of the hips.</param>
/// <param name="Shift">How far the hips are moved sideways.</param>
/// <param name="Turn">The trunk turns to the right, from -1 to 1.</param>
/// <param name="Look">Degrees by which the head turns; <paramref name="Tilt"/> tilts it.</param>
/// <param name="Legs">How far thigh and shin lean to the right, first of the left leg.</param>
sealed record Stance(
    float Shoulders,
    float Hips,
    float Shift,
    float Turn,
    float Look,
    float Tilt,
    float[] Legs,
    ArmPose Left,
    ArmPose Right,
    Thing? Holds
)
{
    static readonly Dictionary<string, Stance> All = Sources.Sections("stances")["stances"].ToDictionary(static row => row[0], Read);

    public static IEnumerable<string> Names => All.Keys;

    /// <summary>True if the left arm is drawn first instead of last.</summary>
    public bool IsMirrored { get; private init; }

    static Stance Read(string[] row)
    {
        float[] trunk = Sources.Numbers(row[1]);
        float[] head = Sources.Numbers(row[2]);
        var arms = row[4].Split(' ');
        var thing = row.ElementAtOrDefault(5)?.Split(' ');
        return new(
            trunk[0],
            trunk[1],
            trunk[2],
            trunk[3],
            head[0],
            head[1],
            Sources.Numbers(row[3]),
            ArmPose.All[arms[0]],
            ArmPose.All[arms[1]],
            thing == null
                ? null
                : new(
                    thing[0],
                    Curve.Points(thing[1])[0].P,
                    SectionText.Number(thing[2]),
                    SectionText.Number(thing[3]),
                    thing is [.., "behind"]
                )
        );
    }

    public static bool Has(string name) => All.ContainsKey(name.TrimStart('~'));

    /// <summary>A stance by name; '~' before it gives its mirror image.</summary>
    public static Stance Of(string name)
    {
        if (name[0] != '~')
            return All[name];
        var s = All[name[1..]];
        return new(
            -s.Shoulders,
            -s.Hips,
            -s.Shift,
            -s.Turn,
            -s.Look,
            -s.Tilt,
            [-s.Legs[2], -s.Legs[3], -s.Legs[0], -s.Legs[1]],
            s.Right,
            s.Left,
            s.Holds is { } thing ? thing with { At = new(-thing.At.X, thing.At.Y), Lean = -thing.Lean } : null
        )
        {
            IsMirrored = true,
        };
    }
}
