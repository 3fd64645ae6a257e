using static QV.ADV.EAdvAnim2DLayer;

namespace QV.ADV;

/// <summary>Owns the eight layers of the stage and moves characters between them.</summary>
public sealed class AdvAnim2DFadeController : SceneView
{
    /// <summary>The layers from back to front, which is also the numbering of <see cref="QVConstants.ADV.RenderTextureType"/>.</summary>
    public static readonly IReadOnlyList<EAdvAnim2DLayer> DefaultOrder =
    [
        EAdvAnim2DLayer.Anim2D,
        SpeakerAnim2D,
        FadeInAnim2D,
        FadeOutAnim2D,
        FadeAnim2D,
        FadeInSpeakerAnim2D,
        FadeOutSpeakerAnim2D,
        BenchCharacter,
    ];

    /// <summary>Where a character rests after each kind of fade.</summary>
    static readonly Dictionary<EAdvAnim2DLayer, EAdvAnim2DLayer> AfterFade = new()
    {
        [FadeInAnim2D] = EAdvAnim2DLayer.Anim2D,
        [FadeOutAnim2D] = FadeAnim2D,
        [FadeInSpeakerAnim2D] = SpeakerAnim2D,
        [FadeOutSpeakerAnim2D] = FadeAnim2D,
    };

    readonly Dictionary<EAdvAnim2DLayer, AdvRenderTexture> images = DefaultOrder.ToDictionary(
        static layer => layer,
        static layer => Make($"{layer}", new AdvRenderTexture())
    );

    public AdvCameraController Cameras { get; } = new();

    /// <summary>Holds the bench layer's image, and the backdrop that the bench puts behind it.</summary>
    public SceneObject BenchRoot { get; } = Group("Bench");

    /// <summary>The cut-in's panels place these two.</summary>
    public AdvRenderTexture LeftCutInRender { get; } = Make("LeftCutIn", new AdvRenderTexture());
    public AdvRenderTexture RightCutInRender { get; } = Make("RightCutIn", new AdvRenderTexture());

    protected override SceneObject Build()
    {
        foreach (var (layer, image) in images)
        {
            image.SetColor(GetLayerColor(layer));
            Cameras.GetCamera(layer).Target = image;
        }
        SetEndBenchRender();
        BenchRoot.AddChild(images[BenchCharacter]);
        return Group("Anim2D", [.. DefaultOrder.Select(GetPane)]);
    }

    /// <summary>What stands for a layer in the drawing order.</summary>
    public SceneObject GetPane(EAdvAnim2DLayer layer) => layer == BenchCharacter ? BenchRoot : images[layer].Object;

    public AdvRenderTexture GetImage(EAdvAnim2DLayer layer) => images[layer];

    /// <summary>An unknown layer counts as the dimmed one.</summary>
    public void SetLayer(A2DModelCore core, EAdvAnim2DLayer layer)
    {
        core.Anim2DLayer = Enum.IsDefined(layer) ? layer : EAdvAnim2DLayer.Anim2D;
        var camera = Cameras.GetCamera(core.Anim2DLayer);
        core.Object.SetParent(camera.Object);
        camera.Sort();
    }

    /// <summary>Hides a character, and gives the fade-in layer the colour in which he will start.</summary>
    public void SetAnim2DFadeIn(A2DModelCore core, Color startColor)
    {
        SetLayer(core, FadeAnim2D);
        images[FadeInAnim2D].SetColor(startColor);
    }

    public void SetFade(Color startColor, Color endColor, float t, EAdvAnim2DLayer layer)
    {
        if (AfterFade.ContainsKey(layer))
            images[layer].SetImageColor(startColor, endColor, t);
    }

    public void OnCompleteFade(A2DModelCore core)
    {
        foreach (var layer in AfterFade.Keys)
            images[layer].SetColor(GetLayerColor(layer));
        if (!core.IsDestroyed && AfterFade.TryGetValue(core.Anim2DLayer, out var rest))
            SetLayer(core, rest);
    }

    public void SetSpeakerLayerColor() => images[SpeakerAnim2D].SetColor(AdvConfig.GetDefaultSpeakerColor());

    public void SetStartBenchRender() => images[BenchCharacter].SetImage(true);

    public void SetEndBenchRender() => images[BenchCharacter].SetImage(false);

    /// <summary>The speaker layer shows in the left panel and the dimmed layer, undimmed, in the right one.</summary>
    public void SetCutInSpeakerRender() => Direct(LeftCutInRender, RightCutInRender);

    public void SetEndCutInRender() => Direct(images[SpeakerAnim2D], images[EAdvAnim2DLayer.Anim2D]);

    void Direct(AdvRenderTexture speakers, AdvRenderTexture listeners)
    {
        Cameras.GetCamera(SpeakerAnim2D).Target = speakers;
        Cameras.GetCamera(EAdvAnim2DLayer.Anim2D).Target = listeners;
    }

    public static Color GetLayerColor(EAdvAnim2DLayer layer) =>
        layer switch
        {
            FadeAnim2D or FadeOutAnim2D or FadeOutSpeakerAnim2D => AdvConfig.GetDefaultFadeOutColor(),
            SpeakerAnim2D or FadeInSpeakerAnim2D => AdvConfig.GetDefaultSpeakerColor(),
            _ => AdvConfig.GetDefaultAnim2DLayerColor(),
        };
}
