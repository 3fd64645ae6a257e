namespace QV.ADV;

/// <summary>The one texture into which all cuts of a story are drawn.</summary>
public sealed class CutSceneRenderTexture : Component
{
    const int RENDER_TEXTURE_WIDTH = 1334,
        RENDER_TEXTURE_HEIGHT = 750;

    Texture? renderTexture;

    /// <summary>It needs no depth buffer: a camera has its own, and copies the finished picture here.</summary>
    public void Init() => renderTexture ??= App.Current.Drawing.Renderer.CreateTarget(RENDER_TEXTURE_WIDTH, RENDER_TEXTURE_HEIGHT);

    public Texture? GetRenderTexture() => renderTexture;

    protected override void OnDestroyed()
    {
        if (renderTexture != null)
            App.Current.Drawing.Renderer.Release(renderTexture);
        renderTexture = null;
    }
}
