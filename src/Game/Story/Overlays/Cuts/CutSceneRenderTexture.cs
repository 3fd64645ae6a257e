namespace QV.ADV;

/// <summary>The one texture into which all cuts of a story are drawn. It has the window's shape and pixels.</summary>
public sealed class CutSceneRenderTexture : Component
{
    Texture? renderTexture;

    /// <summary>It needs no depth buffer: a camera has its own, and copies the finished picture here.</summary>
    public void Init() => renderTexture ??= App.Current.Drawing.Renderer.CreateTarget(Screen.Width, Screen.Height);

    public Texture? GetRenderTexture() => renderTexture;

    protected override void OnDestroyed()
    {
        if (renderTexture != null)
            App.Current.Drawing.Renderer.Release(renderTexture);
        renderTexture = null;
    }
}
