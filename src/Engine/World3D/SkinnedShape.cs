/*
 * Skins a model on the CPU and keeps the result in a mesh for drawing. Bend blends the joint
 * matrices into an array of positions and normals, and Take uploads that array beside a second
 * stream of colours and texture coordinates, which is written only when the mesh is created. Two
 * flags let repeated calls reuse the work until MarkStale clears them. For a new pose call
 * MarkStale, Bend, then Take: a Take before Bend uploads the old pose and marks it as written.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The vertices of a model in the pose of one view.</summary>
sealed class SkinnedShape(Model model)
{
    [StructLayout(LayoutKind.Sequential)]
    record struct Moved(Vector3 Place, uint Normal);

    [StructLayout(LayoutKind.Sequential)]
    record struct Painted(uint Lit, uint Shade, ushort U, ushort V);

    /// <summary>
    /// The strides and offsets must match the two structs: 12 bytes for Painted, 16 for Moved.
    /// </summary>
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
    bool isBent;
    bool isWritten;

    public Model Model => model;

    public void MarkStale()
    {
        isBent = false;
        isWritten = false;
    }

    /// <param name="bones">Four columns for each joint: the three axes and the offset.</param>
    /// <param name="material">May displace regions of the model before the bones move it.</param>
    public void Bend(ReadOnlySpan<Vector4> bones, Material? material)
    {
        if (isBent)
            return;
        // One slot for each possible displacement, so ReadBulges cannot overrun it; the slice then
        // keeps the filled ones.
        Span<(Vector4 Region, Vector3 Offset)> bulges = stackalloc (Vector4, Vector3)[ShaderHashes.Displacements.Length];
        bulges = bulges[..ReadBulges(material, bulges)];
        var rest = model.Vertices;
        for (int i = 0; i < rest.Length; i++)
        {
            ref var vertex = ref rest[i];
            uint bone = vertex.Bones;
            uint weight = vertex.Weights;
            int b = (int)(bone & 255) * 4;
            float share = (weight & 255) / 255f;
            Vector4 x = bones[b] * share;
            Vector4 y = bones[b + 1] * share;
            Vector4 z = bones[b + 2] * share;
            Vector4 shift = bones[b + 3] * share;
            // Weights and joint numbers shift together, one byte per joint, until no weight is
            // left above. Weights 0x7F80 give shares of 128/255 and 127/255.
            while ((weight >>= 8) != 0)
            {
                b = (int)((bone >>= 8) & 255) * 4;
                share = (weight & 255) / 255f;
                x += bones[b] * share;
                y += bones[b + 1] * share;
                z += bones[b + 2] * share;
                shift += bones[b + 3] * share;
            }
            var place = vertex.Place;
            foreach (var (region, offset) in bulges)
                place += offset * MathF.Max(0, 1 - Vector3.DistanceSquared(vertex.Place, region.AsVector3()) / (region.W * region.W));
            var at = x * place.X + y * place.Y + z * place.Z + shift;
            var n = x * (sbyte)vertex.Normal + y * (sbyte)(vertex.Normal >> 8) + z * (sbyte)(vertex.Normal >> 16);
            // Rescales to length 127 to fit signed bytes; the floor avoids division by zero.
            n *= 127 / MathF.Sqrt(MathF.Max(Vector4.Dot(n, n), 1e-9f));
            moved[i] = new(at.AsVector3(), (byte)(int)n.X | (uint)(byte)(int)n.Y << 8 | (uint)(byte)(int)n.Z << 16);
        }
        isBent = true;
    }

    static int ReadBulges(Material? material, Span<(Vector4, Vector3)> bulges)
    {
        int count = 0;
        // Requiring W above 0 keeps Bend from dividing by zero.
        if (material != null)
            foreach (var (region, offset) in ShaderHashes.Displacements)
                if (material[region].W > 0 && material[offset].AsVector3() != Vector3.Zero)
                    bulges[count++] = (material[region], material[offset].AsVector3());
        return count;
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
