using System.Globalization;
using System.Text;

namespace Art.Small;

/// <summary>One picture with many parts, and a table with the place, size and joint of each, in units.</summary>
public sealed record PartPage(SKImage Image, float Scale, string Parts) : IDisposable
{
    /// <summary>The space between parts, without which smoothing would mix them.</summary>
    const int Gap = 3;

    sealed record Cut(string Name, SKImage Image, SKRectI Box);

    /// <summary>Draws each part around its joint, cuts it out and packs the cuts in rows, tall ones first.</summary>
    /// <param name="scale">Pixels for a unit.</param>
    /// <param name="reach">The largest distance of any part from its joint, in units.</param>
    internal static PartPage Build(IEnumerable<(string Name, Action<SKCanvas> Draw)> parts, float scale, int width, int reach = 290)
    {
        var cuts = Draw(parts, scale, (int)(reach * scale)).OrderByDescending(static cut => cut.Box.Height).ToArray();
        int x = Gap;
        int y = Gap;
        int row = 0;
        var places = new SKPointI[cuts.Length];
        var lines = new StringBuilder();
        foreach (var (i, (name, _, box)) in cuts.Index())
        {
            if (x + box.Width + Gap > width)
            {
                x = Gap;
                y += row + Gap;
                row = 0;
            }
            places[i] = new(x, y);
            float[] numbers = [x, y, box.Width, box.Height, -box.Left, -box.Top];
            lines.Append(name);
            foreach (float number in numbers)
                lines.Append(' ').Append((number / scale).ToString("0.##", CultureInfo.InvariantCulture));
            lines.Append('\n');
            row = Math.Max(row, box.Height);
            x += box.Width + Gap;
        }
        using var page = SKSurface.Create(new SKImageInfo(width, y + row + Gap, SKColorType.Rgba8888, SKAlphaType.Premul));
        foreach (var (i, cut) in cuts.Index())
        {
            page.Canvas.DrawImage(cut.Image, places[i].X, places[i].Y, SKSamplingOptions.Default);
            cut.Image.Dispose();
        }
        return new(page.Snapshot(), scale, lines.ToString());
    }

    /// <summary>Draws the parts. Their boxes are relative to the joint.</summary>
    static List<Cut> Draw(IEnumerable<(string Name, Action<SKCanvas> Draw)> parts, float scale, int reach)
    {
        using var scratch = SKSurface.Create(new SKImageInfo(reach * 2, reach * 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        var cuts = new List<Cut>();
        foreach (var (name, draw) in parts)
        {
            scratch.Canvas.Clear();
            scratch.Canvas.At(reach, reach, scale, draw);
            using var pixels = scratch.PeekPixels();
            var box = Bounds(pixels);
            if (!box.IsEmpty)
                cuts.Add(new(name, scratch.Snapshot(box), new(box.Left - reach, box.Top - reach, box.Right - reach, box.Bottom - reach)));
        }
        return cuts;
    }

    static SKRectI Bounds(SKPixmap pixels)
    {
        var all = pixels.GetPixelSpan<uint>();
        int left = int.MaxValue;
        int right = 0;
        int top = int.MaxValue;
        int bottom = 0;
        for (int y = 0; y < pixels.Height; y++)
        {
            var line = all.Slice(y * pixels.Width, pixels.Width);
            int first = line.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, line.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return bottom == 0 ? SKRectI.Empty : new(left, top, right, bottom);
    }

    public void Dispose() => Image.Dispose();
}
