using System.IO.Compression;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A vertex of 36 bytes. Lit and Shade are its two colours; Lit's alpha is the gloss, and Shade's is the outline's width or the slot of a
/// picture.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct ModelVertex
{
    public Vector3 Place;
    public uint Normal;
    public uint Lit;
    public uint Shade;
    public uint Bones;
    public uint Weights;
    public ushort U;
    public ushort V;
}

/// <summary>
/// A 3D model: its vertices, the solid triangles followed by the pictures on them, the joints at rest, and a sheet of pictures. Several
/// views may share one.
/// </summary>
public sealed class Model : IDisposable
{
    const uint Mark = 0x314C444D;

    public required ModelVertex[] Vertices { get; init; }
    public required ushort[] Corners { get; init; }

    /// <summary>How many of the corners belong to solid triangles.</summary>
    public required int Solid { get; init; }
    public Vector3[] Joints { get; init; } = [];
    public Surface? Sheet { get; init; }

    /// <summary>A ball around all corners at rest.</summary>
    public (Vector3 Middle, float Radius) Bounds => bounds ??= Measure();
    (Vector3, float)? bounds;

    /// <summary>Whether any solid triangle has an outline.</summary>
    public bool HasOutline => hasOutline ??= Corners.Take(Solid).Any(corner => Vertices[corner].Shade >> 24 > 0);
    bool? hasOutline;

    (Vector3, float) Measure()
    {
        Vector3 low = new(float.MaxValue);
        Vector3 high = new(float.MinValue);
        foreach (var vertex in Vertices)
        {
            low = Vector3.Min(low, vertex.Place);
            high = Vector3.Max(high, vertex.Place);
        }
        return ((low + high) / 2, (high - low).Length() / 2);
    }

    /// <summary>The file has the same layout as the memory, so that loading only copies. The picture sheet follows as PNG.</summary>
    public byte[] Save(ReadOnlySpan<byte> sheet)
    {
        using var file = new MemoryStream();
        file.Write(
            MemoryMarshal.AsBytes((ReadOnlySpan<int>)[(int)Mark, Joints.Length, Vertices.Length, Corners.Length, Solid, sheet.Length])
        );
        file.Write(MemoryMarshal.AsBytes<Vector3>(Joints));
        file.Write(MemoryMarshal.AsBytes<ModelVertex>(Vertices));
        file.Write(MemoryMarshal.AsBytes<ushort>(Corners));
        file.Write(sheet);
        return file.ToArray();
    }

    /// <summary>Reads a saved model. Decoding its pictures takes some milliseconds: do it in a job.</summary>
    public static Model Load(ReadOnlySpan<byte> file)
    {
        if (file.Length < 24 || MemoryMarshal.Cast<byte, int>(file[..24]) is not [(int)Mark, >= 0, >= 0, >= 0, >= 0, >= 0] counts)
            throw new InvalidDataException("This is no model");
        var rest = file[24..];
        var model = new Model
        {
            Joints = Take<Vector3>(ref rest, counts[1]),
            Vertices = Take<ModelVertex>(ref rest, counts[2]),
            Corners = Take<ushort>(ref rest, counts[3]),
            Solid = counts[4],
            Sheet = counts[5] > 0 ? ReadSheet(Take<byte>(ref rest, counts[5])) : null,
        };
        // Corners are handed to the graphics device, which does not check them.
        if (model.Solid > model.Corners.Length || Array.Exists(model.Corners, corner => corner >= model.Vertices.Length))
            throw new InvalidDataException("The model is damaged");
        return model;
    }

    /// <summary>Saves a model without pictures in half the size. It loads more slowly, so it is for models that are seldom shown.</summary>
    public byte[] SavePacked()
    {
        using var file = new MemoryStream();
        using (var packed = new DeflateStream(file, CompressionLevel.SmallestSize))
            packed.Write(Save([]));
        return file.ToArray();
    }

    public static Model LoadPacked(ReadOnlyMemory<byte> file)
    {
        using var packed = new DeflateStream(new MemoryStream(file.ToArray()), CompressionMode.Decompress);
        using var plain = new MemoryStream(file.Length * 3);
        packed.CopyTo(plain);
        return Load(plain.GetBuffer().AsSpan(0, (int)plain.Length));
    }

    static Surface ReadSheet(byte[] picture)
    {
        var size = SKBitmap.DecodeBounds(picture);
        var kind = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        return new(
            size.IsEmpty || SKBitmap.Decode(picture, kind) is not { } sheet
                ? throw new InvalidDataException("The model's pictures are damaged")
                : sheet
        );
    }

    static T[] Take<T>(ref ReadOnlySpan<byte> file, int count)
        where T : unmanaged
    {
        long size = (long)Marshal.SizeOf<T>() * count;
        if (size > file.Length)
            throw new InvalidDataException("The model is cut short");
        var part = MemoryMarshal.Cast<byte, T>(file[..(int)size]).ToArray();
        file = file[(int)size..];
        return part;
    }

    public void Dispose() => Sheet?.Dispose();
}
