/*
 * Sorts the blend shapes of a head into common, expression and smiling-lip dictionaries, and
 * writes their weights to the meshes. The constructor calls SetBlendShapeDictionary once Presets
 * and MeshRenderers are set, since both are read there. The rest of the class then works through
 * the dictionaries, usually with BlendShape.Show.
 */
namespace QV.Chara;

/// <summary>The shapes of a head by expression and purpose. Their names tell both.</summary>
public sealed partial class CharaHead
{
    const string MouthGroup = "head_lip_grp1";
    /// <summary>
    /// Must keep the order of ExpressionType, because ExpressionOf casts the index found here to
    /// that enum.
    /// </summary>
    static readonly string[] TypeNames = ["normal", "smile", "happy", "sad", "seriously", "special"];
    static readonly string[] SmilingLipNames = ["happy_a", "happy_i", "happy_o", "happy_cl", "smile_a", "smile_i", "smile_o", "smile_cl"];

    public sealed class BlendShape(FaceShapes meshRenderer, string name, bool isEyeClose)
    {
        public string Name => name;
        public bool IsEyeClose => isEyeClose;
        public int BlendShapeIndex { get; } = meshRenderer.IndexOf(name);
        /// <summary>
        /// Setting this alone does not change the face; Apply, ApplyMaterial or Show has to follow.
        /// </summary>
        public float Weight { get; set; }

        internal bool IsMouth { get; } = name.Contains(MouthGroup);
        /// <summary>
        /// Needs the exact name, such as "head_lip_grp1.face_02_smile" for Smile, while IsMouth
        /// accepts any name with the group in it.
        /// </summary>
        internal bool IsOwnMouth { get; } = name == MouthShapeOf(ExpressionOf(name));
        /// <summary>
        /// For Smile, the name has to contain "02_smile_R" or "02_smile_L".
        /// </summary>
        internal bool IsOwnEye { get; } = CharaUtils.IsUniqueEyeBlinkBlendShape(ExpressionOf(name), name);
        internal bool IsCheek { get; } = name.Contains("cheekweight");

        public void Apply(float rate = 1)
        {
            if (BlendShapeIndex >= 0)
                meshRenderer.Weights[BlendShapeIndex] = Shown(rate) * 100;
        }

        /// <summary>
        /// The blush is a single value of the part, not an indexed weight.
        /// </summary>
        public void ApplyMaterial(float rate = 1) => meshRenderer.CheekWeight = Shown(rate);

        internal void Show(float weight)
        {
            Weight = weight;
            Apply();
        }

        /// <summary>
        /// Limits the result to 0 to 1, and anything up to 0.001 becomes 0. A weight of 0.5 at rate
        /// 1 reaches the mesh as 50, and 1.2 as 100.
        /// </summary>
        float Shown(float rate) => Weight * rate is > 0.001f and var value ? Math.Min(value, 1) : 0;
    }

    public static readonly IReadOnlyList<ExpressionType> ExpressionTypes = CharaUtils.EnumValues<ExpressionType>();

    public Dictionary<FaceBlendShapeType, BlendShape> CommonBlendShapes { get; } = [];

    /// <summary>The shapes of every expression; the list may be empty.</summary>
    public Dictionary<ExpressionType, List<BlendShape>> ExpressionBlendShapes { get; } =
        ExpressionTypes.ToDictionary(static type => type, static _ => new List<BlendShape>());

    /// <summary>The vowels and the closed mouth of a smiling face.</summary>
    public Dictionary<FaceBlendShapeType, BlendShape> BringUpLipBlendShapes { get; } = [];

    internal static string MouthShapeOf(ExpressionType type) => $"{MouthGroup}.face_{CharaUtils.GetExpressionNameByType(type)}";

    /// <summary>
    /// A name that fits no expression gives -1, which Math.Max turns into Normal.
    /// </summary>
    static ExpressionType ExpressionOf(string name) => (ExpressionType)Math.Max(Array.FindIndex(TypeNames, name.Contains), 0);

    /// <summary>
    /// The last letter decides: "smile_cl" ends in l and gives Lip_Cl. An a falls through to the
    /// default.
    /// </summary>
    static FaceBlendShapeType LipOf(string name) =>
        name[^1] switch
        {
            'i' => FaceBlendShapeType.Lip_I,
            'o' => FaceBlendShapeType.Lip_O,
            'l' => FaceBlendShapeType.Lip_Cl,
            _ => FaceBlendShapeType.Lip_A,
        };

    /// <summary>
    /// The text before the first underscore picks the part: "eye_grp1.face_blink_R" belongs to
    /// "qv_eye". A missing part makes the constructor throw.
    /// </summary>
    BlendShape Shape(string name, bool isEyeClose) =>
        new(
            MeshRenderers.FirstOrDefault(part => part.Name == "qv_" + name.Split('_')[0])
                ?? throw new ArgumentException($"The head has no part for the shape '{name}'"),
            name,
            isEyeClose
        );

    void SetBlendShapeDictionary()
    {
        // Types without a name get no entry. With the default names that is Lip_Cl, so its readers
        // must allow for a missing key.
        foreach (var type in CharaUtils.EnumValues<FaceBlendShapeType>())
            if (Presets.GetCommonBlendShapeName(type) is { Length: > 0 } name)
                CommonBlendShapes[type] = Shape(name, false);
        foreach (var blend in Presets.AllBlends)
        {
            var shape = Shape(blend.name, blend.blendType == ExpressionBlendType.EyeClose);
            // Tested first, because these names also contain "smile" or "happy" and would
            // otherwise join the expression's shapes. Smile and happy lips share keys, so the
            // later blend replaces the earlier one.
            if (SmilingLipNames.Any(blend.name.Contains))
                BringUpLipBlendShapes[LipOf(blend.name)] = shape;
            else
                ExpressionBlendShapes[ExpressionOf(blend.name)].Add(shape);
        }
    }

    /// <summary>
    /// Stores a weight for all shapes of the expressions that have a blend with this text in its name. The face does not change yet.
    /// </summary>
    public void SetHeadPresetBlendShape(string blendShapeName, float weight)
    {
        // Searches the presets but not the custom sets. One fitting blend is enough to set the
        // whole expression, and blends of "qv_hair" do not count.
        foreach (var preset in Presets.Presets)
            if (preset.Blends.Exists(blend => blend.name.Contains(blendShapeName) && !blend.name.Contains("qv_hair")))
                ExpressionBlendShapes[preset.Type].ForEach(shape => shape.Weight = weight);
    }
}
