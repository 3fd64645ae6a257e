/*
 * Draws the frames into a grid, row by row from the top left, stamps each with its time in seconds
 * and hands the finished picture to the host to be saved.
 */
using Engine.Desktop;
using SkiaSharp;

namespace Client;

/// <summary>Writes frames side by side into one picture, with their times.</summary>
static class FrameSheet
{
    public static void Write(IReadOnlyList<(double Time, SKImage Image)> frames, int columns, SKSizeI size, string file)
    {
        // The row count is rounded up: 7 frames in 3 columns give (7 + 2) / 3 = 3 rows. Columns
        // must be at least 1, since it divides.
        using var sheet = SKSurface.Create(new SKImageInfo(columns * size.Width, (frames.Count + columns - 1) / columns * size.Height));
        using var font = new SKFont(App.Current.Drawing.Fonts.First(FontWeight.Bold).Typeface, Math.Max(size.Width / 29, 14));
        using var paper = new SKPaint { Color = SKColors.White };
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        sheet.Canvas.Clear(SKColors.Black);
        foreach (var (i, (time, image)) in frames.Index())
        {
            // Frame 4 of 3 columns lands in column 1, row 1, both counted from 0. The 2 missing
            // pixels leave a black line between cells.
            var cell = SKRect.Create(i % columns * size.Width, i / columns * size.Height, size.Width - 2, size.Height - 2);
            // The top of the window shows only the sky, so cut it off.
            var seen = new SKRect(0, Math.Max(image.Height - image.Width * size.Height / size.Width, 0), image.Width, image.Height);
            sheet.Canvas.DrawImage(image, seen, cell, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            // The white box goes over the image and under the text, so the time stays readable on
            // any frame.
            sheet.Canvas.DrawRect(cell.Left, cell.Top, font.Size * 3, font.Size * 1.2f, paper);
            sheet.Canvas.DrawText($"{time:0.00}", cell.Left + 4, cell.Top + font.Size * 0.95f, SKTextAlign.Left, font, ink);
        }
        using var picture = sheet.Snapshot();
        Host.Save(picture, file);
    }
}
