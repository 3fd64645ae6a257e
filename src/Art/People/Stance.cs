using Engine;

namespace Art.People;

/// <summary>One arm: directions of its bones in degrees (0 = down, + = away from the body), foreshortening, and the hand.</summary>
sealed record ArmPose(float Upper, float Fore, string Hand, float HandTurn, float UpperLength, float ForeLength, bool Behind)
{
    public static ArmPose Read(string cell)
    {
        var v = cell.Split(' ');
        return new(
            SectionText.Number(v[0]),
            SectionText.Number(v[1]),
            v[2],
            SectionText.Number(v[3]),
            SectionText.Number(v[4]),
            SectionText.Number(v[5]),
            v[6] == "behind"
        );
    }
}

/// <summary>How a body stands. The upright drawing is bent by these.</summary>
sealed record Stance(
    float Shoulders,
    float Hips,
    float Shift,
    float Turn,
    float Look,
    float Tilt,
    ArmPose Left,
    ArmPose Right,
    string Holds,
    SKPoint At,
    float Size
)
{
    static readonly Dictionary<string, Stance> All = Sources
        .Sections("stances")["stances"]
        .ToDictionary(
            r => r[0],
            r =>
            {
                var v = Sources.Numbers(r, 1, 0);
                var thing = r.Length > 4 ? r[4].Split(' ', ',') : ["", "0", "0", "0"];
                return new Stance(
                    v[0],
                    v[1],
                    v[2],
                    v[3],
                    v[4],
                    v[5],
                    ArmPose.Read(r[2]),
                    ArmPose.Read(r[3]),
                    thing[0],
                    new(SectionText.Number(thing[1]), SectionText.Number(thing[2])),
                    SectionText.Number(thing[3])
                );
            }
        );

    public static bool Has(string name) => All.ContainsKey(name.TrimStart('~'));

    /// <summary>A stance by name; '~' before it gives its mirror image.</summary>
    public static Stance Of(string name)
    {
        if (name[0] != '~')
            return All[name];
        var s = All[name[1..]];
        return new(-s.Shoulders, -s.Hips, -s.Shift, -s.Turn, -s.Look, -s.Tilt, s.Right, s.Left, s.Holds, new(-s.At.X, s.At.Y), s.Size);
    }
}
