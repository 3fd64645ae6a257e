namespace QV.ADV;

/// <summary>
/// All that a story shows behind its message window, and the title and captions above it. People never stand still, so the
/// stage has a canvas of its own.
/// </summary>
public sealed partial class AdvStage : SceneView
{
    const int StageOrder = 1;
    const int TelopOrder = 60;

    readonly SceneObject mainCamera = Group(QVConstants.ADV.ADV_MAIN_CAMERA).With(new Canvas { Order = StageOrder });
    readonly AdvEffectPresenter effects = new();
    readonly FadeImagePresenter fadeImage = new();
    readonly ComicIconParticlePresenter comicIcons;

    public AdvStage()
    {
        Characters = new(Layers, Graphics);
        Fades = new(Graphics);
        CutIn = new(Characters, Layers);
        comicIcons = new(Characters, Graphics);
        Zoom = new(Graphics, Characters, Layers.Cameras);
        Pictures = new(Graphics, Characters);
        Particles = new(effects);
    }

    public GraphicObjectPresenter Graphics { get; } = new();
    public GraphicObjectModel Pictures { get; }
    public AdvEffectModel Particles { get; }
    public AdvAnim2DFadeController Layers { get; } = new();
    public Anim2dCharacterPresenter Characters { get; }
    public AdvZoomController Zoom { get; }
    public FadePresenter Fades { get; }
    public CutInPresenter CutIn { get; }
    public AdvTitlePresenter Title { get; } = new();
    public CaptionPresenter Caption { get; } = new();

    /// <summary>Everything below the fades; it moves when the stage shakes.</summary>
    public SceneObject ShakeTarget { get; } = Group(ShakeModel.DefaultTargetId);

    /// <summary>For what lies over the stage and under its fades.</summary>
    public SceneObject OverlayRoot { get; } = Group("OverlayRoot");

    /// <summary>Leaves undrawn what lies behind an opaque area, such as the message window.</summary>
    public void SkipBehind(Func<Rect?> area) => mainCamera.Add(new Occlusion(area));

    /// <summary>Hides pictures, people and effects while an episode is loaded; the fades stay.</summary>
    public void OnActiveUiCanvas(bool isActive) => ShakeTarget.IsActive = isActive;

    /// <summary>Switches the stage's cameras off for good; windows and telops stay.</summary>
    public void OnCameraViewer() => mainCamera.IsActive = false;

    protected override SceneObject Build()
    {
        SceneObject[] backToFront =
        [
            Graphics.BackgroundRoot,
            Graphics.EffectBackgroundRoot,
            effects.BackgroundParent,
            Layers.Open(),
            effects.Anim2DParent,
            Graphics.GraphicsRoot,
            comicIcons.Open(),
            Graphics.EffectGraphicsRoot,
            effects.GraphicsParent,
            CutIn.Open(),
        ];
        foreach (var part in backToFront)
            ShakeTarget.AddChild(part);
        // Scripts shake single parts by these tags.
        foreach (var part in backToFront.Append(ShakeTarget))
            part.Tag = part.Name;
        mainCamera.AddChild(ShakeTarget).AddChild(OverlayRoot).AddChild(fadeImage.Open()).AddChild(Fades.Open());
        return Group("Stage", mainCamera, Group("Telops", Title, Caption).With(new Canvas { Order = TelopOrder }))
            .With(Characters)
            .With(effects)
            .With(Zoom);
    }
}
