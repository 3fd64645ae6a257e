using System.Text.Json;

namespace Engine;

/// <summary>
/// A bone. "Legs" and "back" tell how much of its height grows with them, "spreads" moves it with the width of the frame, and "sway" makes
/// it lag behind.
/// </summary>
public sealed record SkeletonBone(
    string Name,
    string? Parent = null,
    float X = 0,
    float Y = 0,
    float Turn = 0,
    float Legs = 0,
    float Back = 0,
    bool Spreads = false,
    float Sway = 0
);

/// <summary>
/// A place for a picture. The outlines of all parts of a group are drawn before their fills, so that no line shows between them.
/// </summary>
public sealed record SkeletonSlot(string Name, string Bone, string? Picture = null, string? Group = null, bool Far = false);

/// <summary>Two bones that bend so that the third reaches a goal. Feet always have one, because they stand on the ground.</summary>
public sealed record SkeletonLimb(string Goal, string[] Bones, bool Stands = false);

/// <summary>
/// The common data of all figures of a kind: bones (y up, facing right), slots in drawing order, faces as "eyes mouth brows", and motions.
/// </summary>
public sealed class SkeletonRig
{
    /// <summary>Names that clips use like slots although they are none: a whole face, and eyelids that close open eyes.</summary>
    internal const string Face = "face";
    internal const string Lids = "lids";

    static readonly JsonSerializerOptions reading = new(JsonSerializerDefaults.Web);
    readonly Dictionary<string, int> bones;
    readonly Dictionary<string, int> slots;
    readonly Dictionary<string, SkeletonClip> clips = [];

    sealed record Source(SkeletonBone[] Bones, SkeletonSlot[] Slots, SkeletonLimb[] Limbs, Dictionary<string, string> Faces);

    SkeletonRig(Source source, Dictionary<string, SkeletonClip.Source> moves)
    {
        Bones = source.Bones;
        Slots = source.Slots;
        Limbs = source.Limbs;
        bones = Bones.Index().ToDictionary(static bone => bone.Item.Name, static bone => bone.Index);
        slots = Slots.Index().ToDictionary(static slot => slot.Item.Name, static slot => slot.Index);
        slots.Add(Face, Slots.Count);
        slots.Add(Lids, Slots.Count + 1);
        Faces = source.Faces.ToDictionary(static face => face.Key, static face => new SkeletonFace(face.Value.Split(' ')));
        Controls = new(this);
        foreach (var (name, move) in moves)
        {
            var clip = clips[name] = Clip(name, move.Whole(moves));
            // A clip's own name goes before another clip's alias.
            foreach (var other in (move.Also ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (!moves.ContainsKey(other))
                    clips.Add(other, clip);
        }
    }

    SkeletonClip Clip(string name, SkeletonClip.Source move)
    {
        try
        {
            return new(name, move, this);
        }
        catch (FormatException fault)
        {
            throw new FormatException($"The clip '{name}' has a mistake: {fault.Message}", fault);
        }
    }

    /// <param name="rig">Bones, slots, limbs and faces.</param>
    /// <param name="clips">Motions by name.</param>
    public static SkeletonRig Read(string rig, string clips) =>
        new(
            JsonSerializer.Deserialize<Source>(rig, reading) ?? throw new JsonException("No rig"),
            JsonSerializer.Deserialize<Dictionary<string, SkeletonClip.Source>>(clips, reading) ?? throw new JsonException("No clips")
        );

    public IReadOnlyList<SkeletonBone> Bones { get; }
    public IReadOnlyList<SkeletonSlot> Slots { get; }
    public IReadOnlyList<SkeletonLimb> Limbs { get; }
    public IReadOnlyDictionary<string, SkeletonFace> Faces { get; }
    internal SkeletonControls Controls { get; }

    public int BoneAt(string name) => bones.GetValueOrDefault(name, -1);

    public int SlotAt(string name) => slots.GetValueOrDefault(name, -1);

    /// <summary>
    /// Finds "Menu/Name" by its full name, then by the name alone, then without its number, because figures without a motion for each
    /// number share one.
    /// </summary>
    public SkeletonClip? Find(string name)
    {
        if (clips.TryGetValue(name, out var clip))
            return clip;
        string last = name[(name.LastIndexOf('/') + 1)..];
        return clips.GetValueOrDefault(last) ?? clips.GetValueOrDefault(last.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9'));
    }
}

/// <summary>Names of the parts that make a face.</summary>
public sealed class SkeletonFace(string[] parts)
{
    public string Eyes { get; } = "eyes." + parts[0];
    public string Mouth { get; } = "mouth." + parts[1];
    public string Brows { get; } = "brows." + parts[2];
}
