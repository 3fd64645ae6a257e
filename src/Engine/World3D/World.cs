namespace Engine;

/// <summary>All objects that cameras can show. It counts changes, so that an unchanged view is not drawn again.</summary>
public sealed class World : IDisposable
{
    readonly List<Visual> visuals = [];
    float sharpness = 1;

    /// <summary>A factor for the resolution of all views; less is faster.</summary>
    public float Sharpness
    {
        get => sharpness;
        set
        {
            if (sharpness == value)
                return;
            sharpness = value;
            MarkChanged();
        }
    }

    /// <summary>
    /// True if the views in the window are out of focus, as behind panels with text. They are drawn small, which is fast.
    /// </summary>
    public bool IsSoft
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    /// <summary>
    /// The samples for each pixel of all views. 0 leaves jagged edges and is fastest. Several samples double the work of a software
    /// renderer, which smooths the edges with a filter instead.
    /// </summary>
    public int Samples
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    } = 4;

    /// <summary>The light of the current place, for cameras without their own.</summary>
    public Light Light
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    } = Light.Studio;

    public IReadOnlyList<Visual> Visuals => visuals;
    public long Changes { get; private set; }
    internal VisualWorkers Workers { get; } = new();

    public void MarkChanged() => Changes++;

    internal void Add(Visual visual)
    {
        visuals.Add(visual);
        MarkChanged();
    }

    internal void Remove(Visual visual)
    {
        visuals.Remove(visual);
        MarkChanged();
    }

    public void Dispose() => visuals.Clear();
}

/// <summary>A visible 3D object. Cameras that show its object's layer draw it.</summary>
public abstract class Visual : Component
{
    protected static World World => App.Current.Drawing.World;

    /// <summary>The values of this visual alone; null for most.</summary>
    public Material? Material { get; set; }

    protected override void OnEnabled() => World.Add(this);

    protected override void OnDisabled() => World.Remove(this);

    /// <summary>Called for each view that may show it; false when nothing of it is in the picture.</summary>
    protected internal virtual bool Prepare(WorldView view) => true;

    /// <summary>Work that uses only the object itself. It runs on worker threads, for several objects at the same time.</summary>
    protected internal virtual void Bend() { }

    protected internal abstract void Draw(WorldView view);

    protected void Change<T>(ref T field, T value)
    {
        field = value;
        World.MarkChanged();
    }
}
