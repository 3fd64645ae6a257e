namespace Engine;

/// <summary>Smaller copies of a picture, for use at a distance.</summary>
public static class Mipmaps
{
    const uint Even = 0x00FF00FF;

    /// <summary>Halves a picture by averaging four pixels for each new one. The result may overwrite the source.</summary>
    public static (int Width, int Height) Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> into)
    {
        int halfWidth = Math.Max(width / 2, 1);
        int halfHeight = Math.Max(height / 2, 1);
        int right = width > 1 ? 1 : 0;
        int below = height > 1 ? width : 0;
        for (int y = 0; y < halfHeight; y++)
        {
            var rows = from[(y * 2 * width)..];
            var row = into.Slice(y * halfWidth, halfWidth);
            for (int x = 0; x < row.Length; x++)
                row[x] = Mean(rows[x * 2], rows[x * 2 + right], rows[x * 2 + below], rows[x * 2 + below + right]);
        }
        return (halfWidth, halfHeight);
    }

    /// <summary>Averages four pixels. Two of their four bytes are added at a time, with room for the sums between them.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        uint even = (a & Even) + (b & Even) + (c & Even) + (d & Even) + 0x00020002;
        uint odd = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + 0x00020002;
        return even >> 2 & Even | (odd >> 2 & Even) << 8;
    }
}
