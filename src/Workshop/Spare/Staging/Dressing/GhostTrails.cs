namespace GhostEffect;

/// <summary>When a new copy is made: in every frame, after a distance in the world or on the screen, or after a time.</summary>
public enum IntervalType
{
    Update,
    WorldPos,
    ViewPos,
    Time,
}

public enum GhostType
{
    /// <summary>One colour for the whole copy.</summary>
    Color,

    /// <summary>The model's own colours, tinted.</summary>
    Copy,
}

public enum BlendMode
{
    Normal,
    Additive,
}

/// <summary>Leaves fading copies behind a moving model.</summary>
public sealed class GhostTrails : Visual, ILateFrame
{
    const float ShortestLife = 0.001f;

    sealed class Ghost(FrozenShape[] shapes)
    {
        public FrozenShape[] Shapes => shapes;
        public float Age { get; set; } = float.PositiveInfinity;
    }

    ModelView[] models = [];
    Ghost[] ghosts = [];
    FrozenShape[] masks = [];
    Camera3D? camera;
    int ghostIndex;
    long startedAt;
    double timeLastAdd;
    Vector3 lastPosition;
    (Vector3 Min, Vector3 Max) lastCorners;

    /// <summary>By default the component's own object.</summary>
    public SceneObject? Target { get; init; }

    /// <summary>By default all models below the own object, or the first one below <see cref="Target"/>.</summary>
    public ModelView[] SubTargetList { get; init; } = [];
    public int StartFrame { get; init; }
    public IntervalType IntervalType { get; init; } = IntervalType.Time;
    public float Distance { get; init; }
    public int Pixel { get; init; }
    public float Seconds { get; init; }
    public Camera3D? AimCamera { get; init; }
    public float LifeTime { get; init; } = 0.5f;
    public int MaxGhostPerFrame { get; init; } = 5;

    /// <summary>Draws the copies behind the model, so that they never cover it.</summary>
    public bool DrawInBack { get; init; }

    /// <summary>Draws the newest copy first.</summary>
    public bool DepthDw { get; init; } = true;
    public GhostType GhostType { get; init; }

    /// <summary>Copies with a lower alpha are not drawn.</summary>
    public float CutOff { get; init; }
    public BlendMode BlendMode { get; init; }
    public Color StartColor { get; init; } = Color.White;

    /// <summary>The colour by the copy's age from 0 to 1. By default the start colour fades out.</summary>
    public Func<float, Color>? ColorOverLife { get; init; }

    float Life => Math.Max(LifeTime, ShortestLife);
    Vector3 Place => (Target ?? Object).Transform.Position;

    protected override void OnStarted()
    {
        models =
            SubTargetList.Length > 0 ? SubTargetList
            : Target == null ? [.. Object.GetAllBelow<ModelView>()]
            : [.. Target.GetAllBelow<ModelView>().Take(1)];
        if (models.Length == 0)
            App.Current.Log.Error("have no render to make");
        if (IntervalType == IntervalType.ViewPos && (camera = AimCamera ?? App.Current.Scenes.Find<Camera3D>()) == null)
            App.Current.Log.Error("there is no Camera in scene");
        ghosts =
        [
            .. Enumerable
                .Range(0, Math.Max(MaxGhostPerFrame, 1))
                .Select(_ => new Ghost([.. models.Select(static model => new FrozenShape(model))])),
        ];
        masks = DrawInBack ? [.. models.Select(static model => new FrozenShape(model))] : [];
        startedAt = Time.Frame;
        lastPosition = Place;
        lastCorners = Corners();
    }

    public void LateFrame()
    {
        if (models.Length == 0 || Time.Frame - startedAt < StartFrame)
            return;
        foreach (var ghost in ghosts)
            ghost.Age += Time.Delta;
        foreach (var mask in masks)
            mask.Freeze();
        World.MarkChanged();
        if (!IsDue())
            return;
        timeLastAdd = Time.Now;
        lastPosition = Place;
        lastCorners = Corners();
        ghosts[ghostIndex].Age = 0;
        foreach (var shape in ghosts[ghostIndex].Shapes)
            shape.Freeze();
        ghostIndex = (ghostIndex + 1) % ghosts.Length;
    }

    bool IsDue() =>
        IntervalType switch
        {
            IntervalType.WorldPos => Vector3.Distance(Place, lastPosition) >= Distance,
            IntervalType.ViewPos => Corners() is var now
                && Math.Max(Shift(now.Min, lastCorners.Min), Shift(now.Max, lastCorners.Max)) >= Pixel,
            IntervalType.Time => Time.Now - timeLastAdd >= Seconds,
            _ => true,
        };

    /// <summary>The bounding box of the models in their rest pose, in the world.</summary>
    (Vector3 Min, Vector3 Max) Corners()
    {
        Vector3 min = new(float.MaxValue);
        Vector3 max = new(float.MinValue);
        foreach (var model in models)
        {
            var middle = model.Transform.ToWorld(model.Model.Bounds.Middle);
            var reach = new Vector3(model.Model.Bounds.Radius);
            min = Vector3.Min(min, middle - reach);
            max = Vector3.Max(max, middle + reach);
        }
        return (min, max);
    }

    float Shift(Vector3 from, Vector3 to) =>
        camera?.ToScreen(from) - camera?.ToScreen(to) is { } way ? MathF.Ceiling(Math.Max(Math.Abs(way.X), Math.Abs(way.Y))) : 0;

    protected override void Draw(WorldView view)
    {
        bool isCopy = GhostType == GhostType.Copy;
        bool isAnyDrawn = false;
        for (int i = 0; i < ghosts.Length; i++)
        {
            var ghost = ghosts[(ghostIndex + (DepthDw ? ghosts.Length - 1 - i : i)) % ghosts.Length];
            float part = ghost.Age / Life;
            if (part > 1)
                continue;
            var tint = ((ColorOverLife?.Invoke(part) ?? StartColor with { A = 1 - part }) * StartColor).Fade(1 - part);
            if (isCopy && tint.A < CutOff)
                continue;
            foreach (var shape in ghost.Shapes)
                shape.Draw(view, tint, isCopy, BlendMode == BlendMode.Additive, DrawInBack);
            isAnyDrawn = true;
        }
        if (isAnyDrawn)
            foreach (var mask in masks)
                mask.DrawMask(view);
    }

    protected override void OnDestroyed()
    {
        foreach (var shape in ghosts.SelectMany(static ghost => ghost.Shapes).Concat(masks))
            shape.Dispose();
    }
}
