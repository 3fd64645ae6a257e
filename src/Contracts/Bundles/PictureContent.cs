using System.Runtime.InteropServices;

namespace Tarnwick;

/// <summary>
/// A picture (PNG, WebP or JPEG) and how a sprite shows it: its pixels per canvas unit, and the ends that keep their
/// size when it is stretched.
/// </summary>
public sealed record PictureContent(ReadOnlyMemory<byte> Image)
{
    const int Numbers = 5;

    public float PixelsPerUnit { get; init; } = 1;
    public (float Left, float Bottom, float Right, float Top) Border { get; init; }

    public byte[] ToBytes()
    {
        ReadOnlySpan<float> measures = [PixelsPerUnit, Border.Left, Border.Bottom, Border.Right, Border.Top];
        return [.. MemoryMarshal.AsBytes(measures), .. Image.Span];
    }

    public static PictureContent Read(ReadOnlyMemory<byte> content)
    {
        const int size = Numbers * sizeof(float);
        if (content.Length < size)
            throw new InvalidDataException("The picture is torn");
        Span<float> measures = stackalloc float[Numbers];
        content.Span[..size].CopyTo(MemoryMarshal.AsBytes(measures));
        return new(content[size..]) { PixelsPerUnit = measures[0], Border = (measures[1], measures[2], measures[3], measures[4]) };
    }
}
