namespace Engine;

/// <summary>
/// The targets and meshes that a camera draws with. They are slow to make, so a camera that is switched on right after another
/// was switched off, as at a change of cut, takes them over.
/// </summary>
sealed class CameraBuffers
{
    sealed class Spare
    {
        public CameraBuffers? Buffers;
    }

    Texture? scene;
    int sceneSamples;

    public WorldView View { get; } = new();
    public PostEffects Post { get; } = new();

    public static CameraBuffers Take()
    {
        var spare = App.Current.Single<Spare>();
        var buffers = spare.Buffers ?? new();
        spare.Buffers = null;
        return buffers;
    }

    /// <summary>Offers the buffers to the next camera. They are released if none takes them before posted work runs next.</summary>
    public void GiveBack()
    {
        var spare = App.Current.Single<Spare>();
        spare.Buffers?.Release();
        spare.Buffers = this;
        App.Current.Posts.Post(() =>
        {
            if (spare.Buffers == this)
                Take().Release();
        });
    }

    public Texture Scene(IRenderer renderer, int width, int height, int samples)
    {
        if (scene is { } old && (old.Width, old.Height, sceneSamples) == (width, height, samples))
            return old;
        if (scene != null)
            renderer.Release(scene);
        sceneSamples = samples;
        return scene = renderer.CreateTarget(width, height, hasDepth: true, samples);
    }

    void Release()
    {
        var renderer = App.Current.Drawing.Renderer;
        if (scene != null)
            renderer.Release(scene);
        Post.Release(renderer);
        View.Sparks.Release(renderer);
        View.Spots.Release(renderer);
        View.Ribbons.Release(renderer);
    }
}
