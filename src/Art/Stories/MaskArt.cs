/*
 * Holds painters for fade masks by name; each makes its gradient anew and hands it to Fill, which
 * covers the canvas and disposes it.
 */
namespace Art.Stories;

/// <summary>The grey pictures of mask fades; dark parts are covered first.</summary>
public static class MaskArt
{
    public static readonly Vector2 Size = new(480, 270);

    /// <summary>
    /// The gradients fit Size: the iris radius of 276 just passes the corners, 275.4 away, and the
    /// slant turns white at the far corner.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<SKCanvas>> All = new Dictionary<string, Action<SKCanvas>>
    {
        ["iris"] = static canvas =>
            Fill(canvas, SKShader.CreateRadialGradient(new(240, 135), 276, [SKColors.White, SKColors.Black], SKShaderTileMode.Clamp)),
        ["slant"] = static canvas => Fill(canvas, Ramp(new(514, 103), SKShaderTileMode.Clamp)),
        ["blinds"] = static canvas => Fill(canvas, Ramp(new(25, 5), SKShaderTileMode.Mirror)),
    };

    static SKShader Ramp(SKPoint end, SKShaderTileMode mode) =>
        SKShader.CreateLinearGradient(default, end, [SKColors.Black, SKColors.White], mode);

    static void Fill(SKCanvas canvas, SKShader shader)
    {
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
        shader.Dispose();
    }
}
