/*
 * Turns the shape weights of the eyes and the head into flat pictures on a ModelView. Each late
 * frame finds the closest FaceLook for the eye shapes, which gives eyes and brows, and a silent
 * mouth gets its own search with the head shapes. Blinks and speech then override the result, and
 * Show passes one decal per slot to the view. The pictures array remembers what each slot showed,
 * so that a change can fade. Weights must be written before LateFrame to show in the same frame.
 */
using Art.World3D;

namespace QV.Chara;

/// <summary>Shows a face by pictures, which it chooses from the shape weights of its <see cref="CharaHead"/>.</summary>
public sealed class FaceView : Component, ILateFrame
{
    /// <summary>
    /// Below this weight of the widest speech shape the mouth counts as silent, and the expression
    /// chooses its picture.
    /// </summary>
    const float Spoken = 0.15f;
    const float FadeSeconds = 0.14f;
    const float QuickSeconds = 0.05f;

    static readonly Vector4[] Lids = [FaceArt.Cell(Eye.Half), FaceArt.Cell(Eye.Closed), FaceArt.Cell(Eye.Joy)];

    /// <summary>The largest movement of the iris, as a fraction of the eye's picture.</summary>
    static readonly Vector2 GazeReach = new(0.15f, 0.085f);

    /// <summary>The shapes of this game's heads: the common ones, a mouth for each expression, a blush, and a smiling mouth for speech.</summary>
    public static readonly ExpressionPresets Presets = MakePresets();
    /// <summary>
    /// The order must be that of ExpressionType from Smile on, because Faces.Nearest compares entry
    /// i with Smile + i. Names skips the first enum value for this reason.
    /// </summary>
    static readonly string[] Eyes = Names(static type => CharaUtils.GetBlendShapeName(type, "eye_grp1.")!);
    static readonly string[] Mouths = Names(CharaHead.MouthShapeOf);

    const string Cheek = "head_grp1.face_02_smile_cheekweight";
    const string HappyCheek = "head_grp1.face_03_happy_cheekweight";
    const string SmilingA = "head_grp1.face_smile_a";
    const string SmilingI = "head_grp1.face_smile_i";
    const string SmilingO = "head_grp1.face_smile_o";
    const string SmilingClosed = "head_grp1.face_smile_cl";

    readonly ModelView view;

    /// <summary>For each slot: the current picture, the previous one that is fading out, and its remaining share.</summary>
    readonly (Vector4 Now, Vector4 Before, float Share)[] pictures = new (Vector4, Vector4, float)[(int)Slot.Mouth + 1];

    public FaceView(ModelView view)
    {
        this.view = view;
        view.SetDecal((int)Slot.Skin, new(FaceArt.Skin));
        // Fills every slot at once, so the view has a whole face before the first frame.
        LateFrame();
    }

    public FaceShapes EyeShapes { get; } = Shapes("eye");
    public FaceShapes HeadShapes { get; } = Shapes("head");

    /// <summary>The pictures that are shown now.</summary>
    public (Eye Right, Eye Left, Brow Brow, Mouth Mouth) Shown { get; private set; }

    static string[] Names(Func<ExpressionType, string> name) => [.. CharaUtils.EnumValues<ExpressionType>().Skip(1).Select(name)];

    /// <summary>
    /// The prefix decides which set owns a shape: "head_grp1.face_smile_a" belongs to the "head"
    /// set. Presets must already hold the added mouth and cheek blends, or their weights would have
    /// no place.
    /// </summary>
    static FaceShapes Shapes(string part) =>
        new(
            "qv_" + part,
            Presets
                .BlendShapeNames.Concat(Presets.AllBlends.Select(static blend => blend.name))
                .Where(name => name.StartsWith(part + "_", StringComparison.Ordinal))
        );

    static ExpressionPresets MakePresets()
    {
        var presets = new ExpressionPresets();
        foreach (var preset in presets.Presets)
            preset.Blends.Add(new(CharaHead.MouthShapeOf(preset.Type)));
        presets
            .GetPreset(ExpressionType.Smile)!
            .Blends.AddRange(new(Cheek), new(SmilingA), new(SmilingI), new(SmilingO), new(SmilingClosed));
        presets.GetPreset(ExpressionType.Happy)!.Blends.Add(new(HappyCheek));
        return presets;
    }

    public void LateFrame()
    {
        var look = LookOf(EyeShapes, Eyes);
        // A winking look closes only the left eye: its closure becomes 1, which EyeOf turns into
        // the joyful eye, while the right one still follows its own blink.
        Shown = (
            EyeOf(look, Common(FaceBlendShapeType.Blink_Eye_R)),
            EyeOf(look, MathF.Max(Common(FaceBlendShapeType.Blink_Eye_L), look.Winks ? 1 : 0)),
            look.Brow,
            MouthOf(look)
        );
        // The pictures' x runs outwards from the nose, their y down.
        var gaze =
            GazeReach
            * new Vector2(
                Common(FaceBlendShapeType.Look_Right) - Common(FaceBlendShapeType.Look_Left),
                Common(FaceBlendShapeType.Look_Down) - Common(FaceBlendShapeType.Look_Up)
            );
        Show(Slot.EyeL, new(FaceArt.Cell(Shown.Left), 1, FaceArt.Iris(false), gaze with { X = -gaze.X }));
        Show(Slot.EyeR, new(FaceArt.Cell(Shown.Right), 1, FaceArt.Iris(true), gaze));
        Show(Slot.BrowL, new(FaceArt.Cell(Shown.Brow)));
        Show(Slot.BrowR, new(FaceArt.Cell(Shown.Brow)));
        Show(Slot.Mouth, new(FaceArt.Cell(Shown.Mouth)));
        // CheekWeight is already a fraction, but the shapes are in percent. The stronger source
        // wins, and the strength passed on runs from 0.1 without a blush to 0.55 for a full one.
        float blush = MathF.Max(HeadShapes.CheekWeight, (HeadShapes[Cheek] + HeadShapes[HappyCheek]) / 100);
        view.SetDecal((int)Slot.Blush, new(FaceArt.Blush, 0.1f + 0.45f * MathF.Min(blush, 1)));
    }

    /// <summary>Changes a picture with a fade, or at once when the face has just come into view.</summary>
    void Show(Slot slot, Decal decal)
    {
        // A ref, because the array holds value tuples and a copy would lose the changes. When a
        // picture changes in the middle of a fade, the one with the larger share becomes the
        // fading one: at share 0.7 that is still Before, at 0.3 it is Now.
        ref var picture = ref pictures[(int)slot];
        if (picture.Now != decal.Cell)
            picture = (decal.Cell, picture.Share > 0.5f ? picture.Before : picture.Now, picture.Now == default ? 0 : 1);
        // Lids and lips fade faster, because a half transparent eyelid looks wrong.
        bool isQuick = slot == Slot.Mouth || Lids.Contains(picture.Now) || Lids.Contains(picture.Before);
        if (picture.Share > 0)
            picture.Share = Math.Max(picture.Share - Time.Delta / (isQuick ? QuickSeconds : FadeSeconds), 0);
        view.SetDecal((int)slot, decal with { Before = picture.Before, BeforeShare = picture.Share });
    }

    /// <summary>
    /// An empty Now makes the next Show start with share 0, so the face does not fade in from a
    /// picture it had before it was disabled.
    /// </summary>
    protected override void OnEnabled() => Array.Clear(pictures);

    /// <summary>
    /// Gives a fraction from the percent weight. The enum value is also the index into
    /// BlendShapeNames, and values before Lip_A are looked up in the eye shapes, so the two orders
    /// must stay in step.
    /// </summary>
    float Common(FaceBlendShapeType type) =>
        (type < FaceBlendShapeType.Lip_A ? EyeShapes : HeadShapes)[Presets.BlendShapeNames[(int)type]] / 100;

    static FaceLook LookOf(FaceShapes shapes, string[] names)
    {
        Span<float> weights = stackalloc float[names.Length];
        for (int i = 0; i < names.Length; i++)
            weights[i] = shapes[names[i]] / 100;
        return Faces.Nearest(weights);
    }

    /// <summary>
    /// A joyful look ignores the closure. Otherwise 0.5 gives the half closed eye and 0.8 the
    /// closed one, or the joyful one in a wink; up to 0.3 the look keeps its own eye.
    /// </summary>
    static Eye EyeOf(FaceLook look, float closure) =>
        look.Eye == Eye.Joy || (closure > 0.7f && look.Winks) ? Eye.Joy
        : closure > 0.7f ? Eye.Closed
        : closure > 0.3f ? Eye.Half
        : look.Eye;

    Mouth MouthOf(FaceLook look)
    {
        float smilingA = HeadShapes[SmilingA] / 100;
        float a = Common(FaceBlendShapeType.Lip_A) + smilingA;
        float i = Common(FaceBlendShapeType.Lip_I) + HeadShapes[SmilingI] / 100;
        float o = Common(FaceBlendShapeType.Lip_O) + HeadShapes[SmilingO] / 100;
        float widest = MathF.Max(a, MathF.Max(i, o));
        if (widest < Spoken)
            return HeadShapes[SmilingClosed] > 50 ? Mouth.Smile : LookOf(HeadShapes, Mouths).Mouth;
        if (widest == a)
            return a < 0.5f ? Mouth.E
                : smilingA > 0 || look.Mouth == Mouth.Laugh ? Mouth.Laugh
                : Mouth.A;
        return widest == i ? Mouth.I
            : o < 0.5f ? Mouth.U
            : Mouth.O;
    }
}
