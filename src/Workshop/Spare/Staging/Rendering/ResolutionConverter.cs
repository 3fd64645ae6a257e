namespace QV.Cameras;

/// <summary>
/// Draws a camera's picture at a fraction of the window's resolution. A layer above the camera copies it to the window without smoothing.
/// </summary>
public sealed class ResolutionConverter : Component
{
    SceneObject? subCamera;

    public float ResolutionRate { get; set; } = 1;

    /// <summary>Sets itself up when it is created.</summary>
    public bool Debug { get; init; }

    /// <summary>By default the camera on the same object.</summary>
    public Camera3D? TargetCamera { get; set; }
    public Texture? RenderTexture { get; private set; }

    static IRenderer Renderer => App.Current.Drawing.Renderer;

    public static Texture CreateRenderTexture(float rate)
    {
        var (width, height) = App.Current.Drawing.Size;
        var texture = Renderer.CreateTarget(Math.Max((int)(width * rate), 1), Math.Max((int)(height * rate), 1));
        texture.HasSquarePixels = true;
        return texture;
    }

    public static SceneObject CreateCamera(Camera3D parentCamera)
    {
        var camera = new SceneObject("SubCamera", new Blit(parentCamera));
        parentCamera.Object.AddChild(camera);
        return camera;
    }

    public void Apply() => Apply(CreateRenderTexture(ResolutionRate));

    /// <param name="render">Disposed with this component.</param>
    public void Apply(Texture render)
    {
        if (RenderTexture is { } old && old != render)
            Renderer.Release(old);
        RenderTexture = render;
        subCamera?.Destroy();
        if ((TargetCamera ??= Object.Get<Camera3D>()) is not { } camera)
            return;
        camera.Target = render;
        subCamera = CreateCamera(camera);
    }

    protected override void OnCreated()
    {
        if (Debug)
            Apply();
    }

    protected override void OnDisabled()
    {
        if (subCamera == null)
            return;
        subCamera.Destroy();
        subCamera = null;
        TargetCamera!.Target = null;
    }

    protected override void OnDestroyed()
    {
        OnDisabled();
        if (RenderTexture != null)
            Renderer.Release(RenderTexture);
    }

    sealed class Blit(Camera3D source) : Component, ILayer
    {
        readonly DrawList picture = new();

        public int Order => source.Order + 1;
        public Texture? Target => null;

        protected override void OnEnabled() => App.Current.Drawing.Add(this);

        protected override void OnDisabled() => App.Current.Drawing.Remove(this);

        // The camera below reports when its picture has changed.
        public bool Prepare(Drawing drawing) => false;

        public void Draw(Drawing drawing)
        {
            if (source.Target is not { } small)
                return;
            picture.Cover(small, drawing.Size);
            drawing.Renderer.Draw(picture);
        }
    }
}
