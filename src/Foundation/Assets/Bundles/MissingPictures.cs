/*
 * Gives callers a drawn picture in place of one that could not be loaded, so that the gap shows on
 * screen. StandIn logs the path, then asks the single instance for a sprite, which is made once
 * per path and kept. The sprites belong to this object and are disposed with it.
 */
using SkiaSharp;

namespace Tarnwick;

/// <summary>Provides visible placeholders for missing pictures. Each is logged once; a missing picture is never an exception.</summary>
public sealed class MissingPictures : IDisposable
{
    static readonly Vector2 size = new(160, 160);
    static readonly SKColor ground = SKColor.Parse("#FFD6F2");
    static readonly SKColor ink = SKColor.Parse("#B0007C");
    readonly Dictionary<string, Sprite> sprites = [];

    public static MissingPictures Instance => App.Current.Single<MissingPictures>();

    Sprite For(string loadPath)
    {
        // Callers with the same path share one sprite, so none of them may dispose it.
        if (sprites.TryGetValue(loadPath, out var sprite))
            return sprite;
        return sprites[loadPath] = new DrawnSprite(size, canvas => Paint(canvas, loadPath)) { Name = loadPath };
    }

    /// <summary>The placeholder if <typeparamref name="T"/> is a picture, else null. Logs the missing asset in both cases.</summary>
    public static T? StandIn<T>(string loadPath)
        where T : class
    {
        App.Current.Log.WarnOnce($"No {typeof(T).Name} '{loadPath}'");
        // The type must be exactly Sprite; a derived type such as PictureSprite gets null.
        return typeof(T) == typeof(Sprite) ? (T)(object)Instance.For(loadPath) : null;
    }

    static void Paint(SKCanvas canvas, string loadPath)
    {
        var frame = SKRect.Create(size.X, size.Y);
        // Leaves 2 units at each side, so the outline, 1.5 to either side of the edge, is not
        // clipped.
        frame.Inflate(-2, -2);
        using var brush = new SKPaint { IsAntialias = true, Color = ground };
        canvas.DrawRect(frame, brush);
        brush.Color = ink;
        brush.Style = SKPaintStyle.Stroke;
        brush.StrokeWidth = 3;
        canvas.DrawRect(frame, brush);
        canvas.DrawLine(frame.Left, frame.Top, frame.Right, frame.Bottom, brush);
        canvas.DrawLine(frame.Right, frame.Top, frame.Left, frame.Bottom, brush);
        brush.Style = SKPaintStyle.Fill;
        // Without a slash, LastIndexOf gives -1 and the whole path is kept.
        string name = loadPath[(loadPath.LastIndexOf('/') + 1)..];
        const int line = 15;
        using var font = new SKFont(App.Current.Drawing.Fonts.First(FontWeight.Bold).Typeface, 16);
        float y = 28;
        // A name of 40 characters gives rows of 15, 15 and 10, at heights 28, 46 and 64.
        foreach (var part in name.Chunk(line))
        {
            canvas.DrawText(new string(part), 10, y, SKTextAlign.Left, font, brush);
            y += 18;
        }
    }

    public void Dispose()
    {
        foreach (var sprite in sprites.Values)
            sprite.Dispose();
    }
}
