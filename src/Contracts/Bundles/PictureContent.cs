using System.Runtime.InteropServices;

namespace Tarnwick;

/// <summary>
/// A picture (PNG, WebP or JPEG) and its sprite: the pixels per canvas unit, and the borders that keep their size when it is stretched.
/// </summary>
public sealed record PictureContent(ReadOnlyMemory<byte> Image)
{
    const int Numbers = 6;

    public float PixelsPerUnit { get; init; } = 1;
    public (float Left, float Bottom, float Right, float Top) Border { get; init; }

    /// <summary>
    /// If above 0, the picture gets the corners of a card when it is read: two round ones with this radius in pixels. The file then needs
    /// no transparency, which makes it ten times smaller.
    /// </summary>
    public float Shoulder { get; init; }

    public byte[] ToBytes()
    {
        ReadOnlySpan<float> measures = [PixelsPerUnit, Border.Left, Border.Bottom, Border.Right, Border.Top, Shoulder];
        return [.. MemoryMarshal.AsBytes(measures), .. Image.Span];
    }

    public static PictureContent Read(ReadOnlyMemory<byte> content)
    {
        const int size = Numbers * sizeof(float);
        if (content.Length < size)
            throw new InvalidDataException("The picture is damaged");
        Span<float> measures = stackalloc float[Numbers];
        content.Span[..size].CopyTo(MemoryMarshal.AsBytes(measures));
        return new(content[size..])
        {
            PixelsPerUnit = measures[0],
            Border = (measures[1], measures[2], measures[3], measures[4]),
            Shoulder = measures[5],
        };
    }
}
