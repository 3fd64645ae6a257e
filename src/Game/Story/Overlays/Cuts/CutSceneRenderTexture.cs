namespace QV.ADV;

/// <summary>The one texture into which all cuts of a story are drawn. It has the window's shape and pixels.</summary>
public sealed class CutSceneRenderTexture : Component
{
    Texture? renderTexture;

    /// <summary>
    /// Makes the texture, and makes it anew when the window has changed its size. It needs no depth buffer: a camera has its own,
    /// and copies the finished picture here.
    /// </summary>
    public void Init()
    {
        if (renderTexture is { } present && (present.Width, present.Height) == (Screen.Width, Screen.Height))
            return;
        Release();
        renderTexture = App.Current.Drawing.Renderer.CreateTarget(Screen.Width, Screen.Height);
    }

    public Texture? GetRenderTexture() => renderTexture;

    protected override void OnDestroyed() => Release();

    void Release()
    {
        if (renderTexture != null)
            App.Current.Drawing.Renderer.Release(renderTexture);
        renderTexture = null;
    }
}
