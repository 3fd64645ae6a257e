namespace Engine;

/// <summary>Shows a camera's view in a picture on the canvas, rendered at the size at which it is shown.</summary>
public sealed class WorldPicture : Component, ILateFrame
{
    public required Camera3D Camera { get; init; }
    public required RawImage Image { get; init; }

    public void LateFrame()
    {
        if (Image.Object.Canvas is not { } canvas)
            return;
        var size = Image.Rect.Area.Size * canvas.Scale;
        int width = Math.Max((int)MathF.Round(size.X), 1);
        int height = Math.Max((int)MathF.Round(size.Y), 1);
        if (Camera.Target is { } old && (old.Width, old.Height) == (width, height))
            return;
        Release();
        Image.Texture = Camera.Target = App.Current.Drawing.Renderer.CreateTarget(width, height);
    }

    void Release()
    {
        if (Camera.Target is { } old)
            App.Current.Drawing.Renderer.Release(old);
    }

    protected override void OnDestroyed()
    {
        Release();
        Camera.Target = Image.Texture = null;
    }
}
