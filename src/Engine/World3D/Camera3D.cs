namespace Engine;

/// <summary>A line from the eye through a point of the picture.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Way);

/// <summary>
/// Shows the world below the canvases, or in a texture that a <see cref="RawImage"/> shows. It looks along its object's
/// z axis.
/// </summary>
public sealed class Camera3D : Component, ILayer
{
    /// <summary>The scale at which a view that is out of focus is drawn; a smaller scale is softer.</summary>
    const float SoftScale = 0.25f;

    readonly List<Visual> seen = [];
    readonly List<Visual> posed = [];
    CameraBuffers buffers = null!;
    (int, int) drawnSize;
    long drawnChange = -1;
    double drawnAt;
    float fieldOfView = 50;
    Light? light;
    Rect viewport = new(0, 0, 1, 1);
    Effects effects = Effects.None;
    Color background = Color.Black;
    uint layers = uint.MaxValue;
    Texture? target;

    public int Order { get; set; } = -100;

    /// <summary>The vertical angle of view in degrees.</summary>
    public float FieldOfView
    {
        get => fieldOfView;
        set => Change(ref fieldOfView, value);
    }
    public float Near { get; init; } = 0.08f;
    public float Far { get; init; } = 160;

    /// <summary>The layers of objects that it shows, one bit each.</summary>
    public uint Layers
    {
        get => layers;
        set => Change(ref layers, value);
    }

    /// <summary>The camera's own light; until it is set, the world's light is used.</summary>
    public Light Light
    {
        get => light ?? App.Current.Drawing.World.Light;
        set => Change(ref light, value);
    }
    public Effects Effects
    {
        get => effects;
        set => Change(ref effects, value);
    }

    /// <summary>The colour where there is no object. Its alpha may be 0.</summary>
    public Color Background
    {
        get => background;
        set => Change(ref background, value);
    }

    /// <summary>The texture to draw into; null for the window.</summary>
    public Texture? Target
    {
        get => target;
        set => Change(ref target, value);
    }

    /// <summary>The part of the window or target that the view fills, as fractions from the bottom left.</summary>
    public Rect Viewport
    {
        get => viewport;
        set
        {
            if (viewport != value)
                Change(ref viewport, value);
        }
    }

    /// <summary>The number of the view's pixels for each pixel of the window, in each direction; fewer are faster.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>
    /// How often a second a software renderer draws the view while objects move; 0 means in each frame. Changes of this camera and those
    /// reported by <see cref="MarkChanged"/> are drawn at once.
    /// </summary>
    public float SoftwareRate { get; set; }

    /// <summary>The width of the dark lines around figures.</summary>
    public float Outline { get; init; } = 1;

    void Change<T>(ref T field, T value)
    {
        field = value;
        MarkChanged();
    }

    /// <summary>Draws the view in this frame regardless of the rate.</summary>
    public void MarkChanged() => drawnChange = -1;

    protected override void OnEnabled()
    {
        drawnChange = -1;
        buffers = CameraBuffers.Take();
        App.Current.Drawing.Add(this);
    }

    protected override void OnDisabled()
    {
        App.Current.Drawing.Remove(this);
        buffers.GiveBack();
    }

    (int Width, int Height) Pixels => target is { } t ? (t.Width, t.Height) : App.Current.Drawing.Size;

    /// <summary>The viewport in pixels.</summary>
    Rect Area
    {
        get
        {
            var size = new Vector2(Pixels.Width, Pixels.Height);
            return Engine.Rect.Between(viewport.Min * size, Vector2.Max(viewport.Max * size, viewport.Min * size + Vector2.One));
        }
    }

    /// <summary>The matrix from the world to the picture, whose y axis points up.</summary>
    Matrix4x4 ToPicture()
    {
        var place = Transform.World;
        var eye = place.Translation;
        return Matrix4x4.CreateLookAt(eye, eye + new Vector3(place.M31, place.M32, place.M33), new(place.M21, place.M22, place.M23))
            * Matrix4x4.CreatePerspectiveFieldOfView(fieldOfView * MathF.PI / 180, Area.Width / Area.Height, Near, Far);
    }

    /// <summary>Converts a point of the world to pixels from the bottom left; null if it lies behind the camera.</summary>
    public Vector2? ToScreen(Vector3 point)
    {
        var at = Vector4.Transform(new Vector4(point, 1), ToPicture());
        if (at.W <= 0)
            return null;
        return Area.Min + (at.AsVector2() / at.W + Vector2.One) / 2 * Area.Size;
    }

    /// <summary>The ray through a point of the picture, given in pixels from the bottom left.</summary>
    public Ray RayAt(Vector2 point)
    {
        Matrix4x4.Invert(ToPicture(), out var back);
        var far = Vector4.Transform(new Vector4((point - Area.Min) / Area.Size * 2 - Vector2.One, 1, 1), back);
        var eye = Transform.Position;
        return new(eye, Vector3.Normalize(new Vector3(far.X, far.Y, far.Z) / far.W - eye));
    }

    /// <summary>The nearest collider under a point of the picture; none outside the viewport.</summary>
    /// <param name="among">A bit for each layer of objects that can be picked.</param>
    public RayHit? Pick(Vector2 point, uint among = uint.MaxValue) =>
        Area.Contains(point) ? Colliders.Current.Cast(RayAt(point), among, Far) : null;

    bool ILayer.Prepare(Drawing drawing)
    {
        var world = drawing.World;
        if (drawnChange == world.Changes && drawnSize == Pixels)
            return false;
        var renderer = drawing.Renderer;
        if (
            drawnChange >= 0
            && drawnSize == Pixels
            && renderer.IsSoftware
            && SoftwareRate > 0
            && Time.RealNow - drawnAt < 0.99 / SoftwareRate
        )
            return false;
        drawnChange = world.Changes;
        drawnSize = Pixels;
        drawnAt = Time.RealNow;
        bool isSoft = world.IsSoft && Target == null;
        float scale = isSoft ? SoftScale : Scale * world.Sharpness;
        var size = Vector2.Max(Area.Size * scale, Vector2.One);
        bool isFiltered = world.Samples > 1 && renderer.IsSoftware;
        var scene = buffers.Scene(renderer, (int)size.X, (int)size.Y, isFiltered ? 0 : world.Samples);
        scene.KeepsDepth = effects.Focus > 0;
        // An outline thinner than a pixel would show gaps, and the smoothing filter makes it thinner still.
        Look(world, (isFiltered ? 1.45f : 1.15f) / scene.Height);
        renderer.Begin(scene, background);
        renderer.DrawAhead(buffers.View);
        AddPosed(world, renderer);
        renderer.Begin(scene, null);
        renderer.Draw(buffers.View);
        buffers.Post.Prepare(
            renderer,
            scene,
            this,
            isSoft ? effects with { Blur = 1, Focus = 0 } : effects,
            isFiltered,
            isScaled: scale != 1
        );
        return true;
    }

    /// <summary>Finds the visible objects, and adds those that need no pose.</summary>
    void Look(World world, float thinnestLine)
    {
        var view = buffers.View;
        // The first row of a render target is the top one, so the picture is drawn upside down.
        view.Begin(
            Transform.World,
            ToPicture() * Matrix4x4.CreateScale(1, -1, 1),
            fieldOfView,
            Light,
            (float)Time.Now,
            Outline,
            thinnestLine
        );
        seen.Clear();
        posed.Clear();
        for (int i = 0; i < world.Visuals.Count; i++)
            if (world.Visuals[i] is var visual && (layers >> visual.Object.Layer & 1) != 0 && visual.Prepare(view))
                (visual is ModelView ? posed : seen).Add(visual);
        foreach (var visual in seen)
            visual.Draw(view);
    }

    void AddPosed(World world, IRenderer renderer)
    {
        var view = buffers.View;
        world.Workers.Run(posed);
        foreach (var visual in posed)
            visual.Draw(view);
        view.Spots.Show(view, renderer);
        view.Ribbons.Show(renderer);
        view.Sparks.Show(view, renderer);
    }

    void ILayer.Draw(Drawing drawing)
    {
        if (target != null)
        {
            drawing.Renderer.Begin(target, Color.Clear);
            target.Version++;
        }
        buffers.Post.Draw(drawing.Renderer);
    }
}
