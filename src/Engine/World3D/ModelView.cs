using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Shows a model where its object stands. With a rig it moves: bones are applied on the processor, once for body and
/// outline, which is far faster than in the shader where no graphics chip helps.
/// </summary>
public sealed class ModelView : Visual, IStep
{
    const float FarShare = 0.3f;
    static readonly Shader Toon = new("toon"),
        Line = new("toon", "", "LINE"),
        Picture = new("toon", "", "PICTURE");

    Shape? near,
        far,
        shown;
    Matrix4x4 place;
    float elapsed;
    bool isPosed;

    public required Model Model { get; init; }

    /// <summary>A lighter model for when the figure is small in the picture.</summary>
    public Model? FarModel { get; init; }

    /// <summary>The models go with this view. Left out, whoever made them releases them.</summary>
    public bool OwnsModels { get; init; }
    public Rig? Rig { get; init; }

    /// <summary>The motion of a model that has a rig.</summary>
    public MotionPlayer Motion => motion ??= new(Rig?.Channels ?? 0);
    MotionPlayer? motion;

    /// <summary>Which part of the sheet each picture of the model shows: place and size in parts of the sheet.</summary>
    public Vector4[] Cells { get; } = new Vector4[8];

    /// <summary>The size of the soft spot below; figures with a rig cast their own.</summary>
    public float Shadow { get; init; }

    public void SetCell(int slot, Vector4 cell)
    {
        if (Cells[slot] != cell)
            Change(ref Cells[slot], cell);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Rig != null)
            App.Current.Animators.Add(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        App.Current.Animators.Remove(this);
    }

    void IStep.Step()
    {
        if (Motion.Clip == null || Time.Delta == 0)
            return;
        Motion.Step(Time.Delta);
        elapsed += Time.Delta;
        isPosed = false;
        World.MarkChanged();
    }

    /// <summary>Where a bone is now, for what is held by it.</summary>
    public Vector3 WhereIs(int bone)
    {
        Settle();
        return Rig!.At(bone);
    }

    /// <summary>Brings the bones up to date with motion and place.</summary>
    void Settle()
    {
        if (isPosed && place == Transform.World)
            return;
        place = Transform.World;
        Rig?.Apply(Motion.Pose, place, elapsed);
        (elapsed, isPosed) = (0, true);
        near?.IsBent = false;
        far?.IsBent = false;
    }

    protected internal override bool Prepare(WorldView view)
    {
        var world = Transform.World;
        var (middle, radius) = Model.Bounds;
        middle = Vector3.Transform(middle, world);
        // A figure that dives leaves the room that it takes at rest.
        if (!view.Sees(middle, Rig == null ? radius * Transform.LocalScale.X : radius * 2.2f))
            return false;
        Settle();
        shown = FarModel != null && view.ShareOf(middle, radius * 2) < FarShare ? far ??= new(FarModel) : near ??= new(Model);
        return true;
    }

    protected internal override void Bend()
    {
        if (shown!.IsBent)
            return;
        if (Rig != null)
            shown.Bend(Rig.Columns);
        else
            shown.Bend([place.X, place.Y, place.Z, place.W]);
    }

    protected internal override void Draw(WorldView view)
    {
        var mesh = shown!.Take(App.Current.Drawing.Renderer);
        var model = shown.Model;
        view.Add(Phase.Solid, Toon, mesh, null, 0, model.Solid);
        view.Add(Phase.Outline, Line, mesh, null, 0, model.Solid);
        if (model.Corners.Length > model.Solid)
            view.Add(Phase.Decal, Picture, mesh, Model.Sheet?.Take(), model.Solid, model.Corners.Length - model.Solid, 1, Cells);
        if (Shadow > 0)
            view.Spots.Add(place.Translation - Vector3.UnitY * Shadow, Shadow * 1.4f, 0.55f, 3);
        Rig?.CastShadow(view.Spots);
    }

    protected override void OnDestroyed()
    {
        near?.Release();
        far?.Release();
        if (!OwnsModels)
            return;
        Model.Dispose();
        FarModel?.Dispose();
    }

    [StructLayout(LayoutKind.Sequential)]
    record struct Moved(Vector3 Place, uint Normal);

    [StructLayout(LayoutKind.Sequential)]
    record struct Painted(uint Lit, uint Shade, ushort U, ushort V);

    /// <summary>One model's corners, as this view bends them.</summary>
    sealed class Shape(Model model)
    {
        static readonly VertexLayout Layout = new(
            12,
            16,
            new(0, 3, NumberKind.Float, 0, true),
            new(1, 4, NumberKind.SignedPart, 12, true),
            new(2, 4, NumberKind.Part, 0),
            new(3, 4, NumberKind.Part, 4),
            new(4, 2, NumberKind.FinePart, 8)
        );
        readonly Moved[] moved = new Moved[model.Vertices.Length];
        Mesh? mesh;
        bool isWritten;

        public Model Model => model;
        public bool IsBent
        {
            get => isBent;
            set => (isBent, isWritten) = (value, isWritten && value);
        }
        bool isBent;

        public void Bend(ReadOnlySpan<Vector4> bones)
        {
            var rest = model.Vertices;
            for (int i = 0; i < rest.Length; i++)
            {
                ref var vertex = ref rest[i];
                uint bone = vertex.Bones,
                    weight = vertex.Weights;
                int b = (int)(bone & 255) * 4;
                float share = (weight & 255) / 255f;
                Vector4 x = bones[b] * share,
                    y = bones[b + 1] * share,
                    z = bones[b + 2] * share,
                    shift = bones[b + 3] * share;
                while ((weight >>= 8) != 0)
                {
                    b = (int)((bone >>= 8) & 255) * 4;
                    share = (weight & 255) / 255f;
                    x += bones[b] * share;
                    y += bones[b + 1] * share;
                    z += bones[b + 2] * share;
                    shift += bones[b + 3] * share;
                }
                var at = x * vertex.Place.X + y * vertex.Place.Y + z * vertex.Place.Z + shift;
                var n = x * (sbyte)vertex.Normal + y * (sbyte)(vertex.Normal >> 8) + z * (sbyte)(vertex.Normal >> 16);
                n *= 127 / MathF.Sqrt(MathF.Max(Vector4.Dot(n, n), 1e-9f));
                moved[i] = new(at.AsVector3(), (byte)(int)n.X | (uint)(byte)(int)n.Y << 8 | (uint)(byte)(int)n.Z << 16);
            }
            isBent = true;
        }

        public Mesh Take(IRenderer renderer)
        {
            mesh ??= renderer.CreateMesh(
                Layout,
                MemoryMarshal.AsBytes<Painted>(Array.ConvertAll(model.Vertices, static v => new Painted(v.Lit, v.Shade, v.U, v.V))),
                model.Corners
            );
            if (!isWritten)
                renderer.Write(mesh, MemoryMarshal.AsBytes<Moved>(moved));
            isWritten = true;
            return mesh;
        }

        public void Release()
        {
            if (mesh != null && App.IsRunning)
                App.Current.Drawing.Renderer.Release(mesh);
        }
    }
}
