/*
 * Builds the shape names from which CharaHead makes its dictionaries. Each expression gets a
 * preset with one eye and one head blend, and the common names are looked up by the number of
 * their FaceBlendShapeType. CharaHead reads AllBlends in its constructor, so custom sets must be
 * filled before the head is made to have an effect on it.
 */
namespace QV.Chara;

/// <summary>
/// The numbers serve as indexes into the name arrays, and CharaHead counts its blends from Smile. A
/// new or moved value needs the same change there.
/// </summary>
public enum ExpressionType
{
    Normal,
    Smile,
    Happy,
    Sad,
    Seriously,
    Special,
}

/// <summary>
/// The order matches CommonNames. CharaHead.Bind also loops from Lip_A to Lip_O, so these three
/// must stay together.
/// </summary>
public enum FaceBlendShapeType
{
    Blink_Eye_R,
    Blink_Eye_L,
    Blink_Head_R,
    Blink_Head_L,
    Look_Right,
    Look_Left,
    Look_Up,
    Look_Down,
    Lip_A,
    Lip_I,
    Lip_O,
    Lip_Cl,
}

public enum ExpressionBlendType
{
    None,
    /// <summary>
    /// Marks a blend whose weight CharaHead also stores as eye closure by the expression, which
    /// then reduces the common blink.
    /// </summary>
    EyeClose,
}

/// <summary>Names the shapes of a head: those of each expression, and the common ones for blinking, looking and speaking.</summary>
public sealed class ExpressionPresets
{
    public sealed record Blend(string name, float weight = 1, ExpressionBlendType blendType = ExpressionBlendType.None);

    public sealed class Preset(ExpressionType type, params Blend[] blends)
    {
        /// <summary>
        /// A custom set starts without blends and has the type Normal, so IsCustom tells it from
        /// the real Normal preset.
        /// </summary>
        public Preset(string customName)
            : this(ExpressionType.Normal) => CustomName = customName;

        public ExpressionType Type => type;
        public string? CustomName { get; }
        public bool IsCustom => CustomName != null;
        public List<Blend> Blends { get; } = [.. blends];

        /// <summary>How far the preset closes the eyes.</summary>
        public float GetWeight() =>
            Blends
                .Where(static blend => blend.blendType == ExpressionBlendType.EyeClose)
                .Select(static blend => blend.weight)
                .Append(0)
                .Max();
    }

    /// <summary>
    /// There are eleven names for twelve types; Lip_Cl, the last, has none.
    /// </summary>
    static readonly string[] CommonNames =
    [
        "eye_grp1.face_blink_R",
        "eye_grp1.face_blink_L",
        "head_grp1.face_blink_R",
        "head_grp1.face_blink_L",
        "eye_grp1.face_look_right",
        "eye_grp1.face_look_left",
        "eye_grp1.face_look_up",
        "eye_grp1.face_look_down",
        "head_grp1.face_lip_a",
        "head_grp1.face_lip_i",
        "head_grp1.face_lip_o",
    ];

    readonly List<Preset> customSets = [];

    /// <summary>
    /// Smile, for example, gets "eye_grp1.face_02_01_smile" and "head_grp1.face_02_01_smile". The
    /// names are not null because all six types have an expression name.
    /// </summary>
    public List<Preset> Presets { get; } =
    [
        .. CharaUtils
            .EnumValues<ExpressionType>()
            .Select(static type => new Preset(
                type,
                new Blend(CharaUtils.GetBlendShapeName(type, "eye_grp1.")!),
                new Blend(CharaUtils.GetBlendShapeName(type, "head_grp1.")!)
            )),
    ];

    /// <summary>The common names, in the order of <see cref="FaceBlendShapeType"/>.</summary>
    public IReadOnlyList<string> BlendShapeNames { get; init; } = CommonNames;

    /// <summary>The blends of all presets, then those of the custom sets.</summary>
    public IEnumerable<Blend> AllBlends => Presets.Concat(customSets).SelectMany(static preset => preset.Blends);

    public Preset? GetPreset(ExpressionType type) => Presets.Find(preset => preset.Type == type);

    /// <summary>
    /// Gives null for a type beyond the end of the list, which CharaHead takes as no shape.
    /// </summary>
    public string? GetCommonBlendShapeName(FaceBlendShapeType type) => BlendShapeNames.ElementAtOrDefault((int)type);

    public void AddCustomSet() => customSets.Add(new("noname"));

    /// <summary>
    /// Removes the newest set, and does nothing when there is none.
    /// </summary>
    public void DeleteCustomSet()
    {
        if (customSets.Count > 0)
            customSets.RemoveAt(customSets.Count - 1);
    }

    /// <summary>
    /// This is the live list, so sets added or deleted later show up in it.
    /// </summary>
    public IReadOnlyList<Preset> GetCustomSetList() => customSets;
}
