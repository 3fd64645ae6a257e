namespace Engine;

/// <summary>Everything that cameras can see. It counts its changes, so that a still view is not drawn again.</summary>
public sealed class World : IDisposable
{
    readonly List<Visual> visuals = [];
    float sharpness = 1;

    /// <summary>How many pixels all views have for each one of their own choice: fewer are faster.</summary>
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

    /// <summary>The views in the window are out of focus, as behind panels to be read. They are drawn small, which is fast.</summary>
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
    /// Samples for each pixel of all views; 0 leaves steps at the edges and is fastest. Several samples double the work of a
    /// software renderer, so there a filter smooths the edges instead.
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

    /// <summary>The light of the place that is shown, for cameras that have none of their own.</summary>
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
    internal SideWork Work { get; } = new();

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

/// <summary>Something that stands in the world. It is seen by cameras that show its object's layer.</summary>
public abstract class Visual : Component
{
    protected static World World => App.Current.Drawing.World;

    /// <summary>Values of this visual alone; most have none.</summary>
    public Material? Material { get; set; }

    protected override void OnEnabled() => World.Add(this);

    protected override void OnDisabled() => World.Remove(this);

    /// <summary>Called for each view that may show it; false when nothing of it is in the picture.</summary>
    protected internal virtual bool Prepare(WorldView view) => true;

    /// <summary>Work that needs nothing but the object itself. It is done beside the frame thread, for several at a time.</summary>
    protected internal virtual void Bend() { }

    protected internal abstract void Draw(WorldView view);

    protected void Change<T>(ref T field, T value)
    {
        field = value;
        World.MarkChanged();
    }
}
