namespace Engine;

/// <summary>
/// One of the pictures on a model. Cells are position and size as fractions of the model's sheet. The inlay is multiplied by the picture
/// and can be moved inside it, as an iris moves in an eye.
/// </summary>
/// <param name="Before">The cell that the picture fades from.</param>
/// <param name="BeforeShare">How much of that cell is still visible.</param>
public readonly record struct Decal(
    Vector4 Cell,
    float Opacity = 1,
    Vector4 Inlay = default,
    Vector2 InlayShift = default,
    Vector4 Before = default,
    float BeforeShare = 0
);

/// <summary>
/// Shows a model at the position of its object, or of its bones. Vertices are moved by the processor, once for body and outline, because
/// that is far faster than a shader where there is no graphics chip.
/// </summary>
public sealed class ModelView : Visual
{
    const float FarShare = 0.36f;
    const float CloseShare = 1.3f;
    const int DecalSlots = 7;
    const int ValuesPerDecal = 4;
    static readonly Shader Toon = new("toon");
    static readonly Shader Line = new("toon", "", "LINE");
    static readonly Shader Picture = new("toon", "", "PICTURE");

    /// <summary>The values for the shaders: the tint, then the decals.</summary>
    readonly Vector4[] values = new Vector4[1 + DecalSlots * ValuesPerDecal];
    Vector4[] columns = [];
    SkinnedShape? near;
    SkinnedShape? far;
    SkinnedShape? close;
    SkinnedShape? shown;
    long materialVersion;

    public ModelView(Model model)
    {
        Model = model;
        Tint = Color.White;
    }

    public Model Model { get; private set; }

    /// <summary>A simpler model for figures that are small in the picture.</summary>
    public Model? FarModel { get; private set; }

    /// <summary>A more detailed model for figures that do not fit into the picture. It is loaded when it is first shown.</summary>
    public Lazy<Model>? CloseModel { get; private set; }

    /// <summary>The height by which the model is chosen. Parts of one figure have the same, so that they change together.</summary>
    public float FigureHeight { get; init; } = 2;

    /// <summary>True if the models are released with this view.</summary>
    public bool OwnsModels { get; init; }

    /// <summary>The transforms of the model's joints; those that no vertex uses may be null.</summary>
    public Transform?[] Bones { get; set; } = [];

    /// <summary>The joint that the model always stays close to.</summary>
    public int Anchor { get; init; }

    /// <summary>The size of the soft shadow on the ground.</summary>
    public float Shadow { get; init; }

    /// <summary>Multiplies all colours of this view.</summary>
    public Color Tint
    {
        get => new(values[0].X, values[0].Y, values[0].Z);
        set => Set(0, new(value.R, value.G, value.B, 1));
    }

    public void SetModels(Model model, Model? farModel = null, Lazy<Model>? closeModel = null)
    {
        ReleaseShapes();
        Model = model;
        FarModel = farModel;
        CloseModel = closeModel;
        World.MarkChanged();
    }

    public void SetDecal(int slot, Decal decal)
    {
        int first = 1 + slot * ValuesPerDecal;
        Set(first, decal.Cell);
        Set(first + 1, decal.Inlay);
        Set(first + 2, new(decal.InlayShift, decal.Opacity, decal.BeforeShare));
        Set(first + 3, decal.Before);
    }

    void Set(int index, Vector4 value)
    {
        if (values[index] != value)
            Change(ref values[index], value);
    }

    /// <summary>From the model at rest to the world, for the corners of one joint.</summary>
    Matrix4x4 MatrixOf(int joint)
    {
        if (joint >= Bones.Length || joint >= Model.Joints.Length || Bones[joint] is not { } bone)
            return Transform.World;
        var matrix = bone.World;
        matrix.Translation = Vector3.Transform(-Model.Joints[joint], matrix);
        return matrix;
    }

    protected internal override bool Prepare(WorldView view)
    {
        var anchor = MatrixOf(Anchor);
        var middle = Vector3.Transform(Model.Bounds.Middle, anchor);
        float scale = anchor.X.Length();
        // Raised arms reach beyond the room that a figure takes at rest.
        if (!view.Sees(middle, Model.Bounds.Radius * scale * (Bones.Length > 0 ? 1.5f : 1)))
            return false;
        ReadBones();
        float share = view.ShareOf(Transform.Position, FigureHeight * scale);
        shown =
            share < FarShare && FarModel != null ? far ??= new(FarModel)
            : share > CloseShare && CloseModel != null ? close ??= new(CloseModel.Value)
            : near ??= new(Model);
        return true;
    }

    /// <summary>Four columns for each joint, in the current pose.</summary>
    internal ReadOnlySpan<Vector4> Pose()
    {
        ReadBones();
        return columns;
    }

    void ReadBones()
    {
        int count = Math.Max(Model.Joints.Length, 1);
        if (columns.Length != count * 4)
            columns = new Vector4[count * 4];
        bool hasMoved = materialVersion != (Material?.Version ?? 0);
        materialVersion = Material?.Version ?? 0;
        for (int joint = 0; joint < count; joint++)
        {
            var matrix = MatrixOf(joint);
            ReadOnlySpan<Vector4> now = [matrix.X, matrix.Y, matrix.Z, matrix.W];
            var kept = columns.AsSpan(joint * 4, 4);
            hasMoved |= !now.SequenceEqual(kept);
            now.CopyTo(kept);
        }
        if (!hasMoved)
            return;
        near?.MarkStale();
        far?.MarkStale();
        close?.MarkStale();
    }

    protected internal override void Bend() => shown!.Bend(columns, Material);

    protected internal override void Draw(WorldView view)
    {
        var mesh = shown!.Take(App.Current.Drawing.Renderer);
        var model = shown.Model;
        view.Add(Phase.Solid, Material?.Shader ?? Toon, mesh, null, 0, model.Solid, 1, values.AsSpan(0, 1));
        if (model.HasOutline)
            view.Add(Phase.Outline, Line, mesh, null, 0, model.Solid, 1, values.AsSpan(0, 1));
        if (model.Corners.Length > model.Solid && Model.Sheet?.Take() is { } sheet)
            view.Add(Phase.Decal, Picture, mesh, sheet, model.Solid, model.Corners.Length - model.Solid, 1, values);
        if (Shadow > 0)
            view.Spots.Add(Transform.Position - Vector3.UnitY * Shadow, Shadow * 1.4f, 0.55f, 3);
    }

    void ReleaseShapes()
    {
        near?.Release();
        far?.Release();
        close?.Release();
        near = null;
        far = null;
        close = null;
    }

    protected override void OnDestroyed()
    {
        ReleaseShapes();
        if (!OwnsModels)
            return;
        Model.Dispose();
        FarModel?.Dispose();
        if (CloseModel is { IsValueCreated: true })
            CloseModel.Value.Dispose();
    }
}
