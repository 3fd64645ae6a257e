using Art.Stories;

namespace QV.ADV;

/// <summary>Seats characters of the stage in front of the bench's backdrop. All who sit there fade and are tinted as one.</summary>
public sealed class AdvBenchPresenter(Anim2dCharacterPresenter characters, AdvAnim2DFadeController layers) : Component
{
    const float mobCharaHeight = 170;
    const float ShortestHeight = 140;
    const float TallestHeight = 210;
    const float HighestSeat = -1.9f;
    const float SeatedScale = 3;

    /// <summary>The point of the bench in the middle of the view. The default seat then lies left of the minimap.</summary>
    static readonly Vector2 ViewMiddle = new(3, -2.3f);

    readonly DrawnSprite backdrop = new(BenchArt.Size, BenchArt.Paint);
    readonly CanvasGroup bgCanvasGroup = new() { Alpha = 0 };

    /// <summary>Its colour is the tint, and its alpha that of the characters.</summary>
    AdvRenderTexture BenchImage => layers.GetImage(EAdvAnim2DLayer.BenchCharacter);

    protected override void OnCreated()
    {
        var background = Placement.Group("Backdrop", Image("Picture", backdrop).At(Edge.Center, 0, 0, BenchArt.Size.X, BenchArt.Size.Y));
        layers.BenchRoot.AddChild(background.With(new OutCanvasScaler()).With(bgCanvasGroup));
        background.Place = 0;
        BenchImage.Transform.LocalScale = new(1 / SeatedScale);
        BenchImage.Rect.AnchoredPosition = -ViewMiddle * AdvCamera.CanvasUnits / SeatedScale;
    }

    /// <summary>Seats one more character, the taller the lower, and fades the whole bench in from nothing.</summary>
    public Task OnUpdateBenchOn(string id, float duration, float scaleValue, float posX)
    {
        if (characters.GetA2DModel(id) is not { } core)
            return Task.CompletedTask;
        SetTint(QVConstants.ADV.GetAnim2DLayerColor());
        layers.SetLayer(core, EAdvAnim2DLayer.BenchCharacter);
        layers.SetStartBenchRender();
        float height = DatabaseManager.Instance.CharacterMasterTable.FindById(core.CharaMasterId)?.Height ?? mobCharaHeight;
        core.Position = new(posX, HighestSeat - Math.Clamp((height - ShortestHeight) / (TallestHeight - ShortestHeight), 0, 1));
        core.Transform.LocalScale = new(SeatedScale * scaleValue);
        return Timed.Run(duration, SetAlpha, Lifetime);
    }

    /// <summary>Fades the whole bench out. The character keeps his seat's position and scale, hidden; the others stay seated.</summary>
    public async Task OnUpdateBenchOff(string id, float duration)
    {
        await Timed.Run(duration, t => SetAlpha(1 - t), Lifetime);
        if (characters.GetA2DModel(id) is not { } core)
            return;
        layers.SetLayer(core, EAdvAnim2DLayer.FadeAnim2D);
        layers.SetEndBenchRender();
        SetTint(QVConstants.ADV.GetAnim2DLayerColor());
    }

    public Task OnUpdateAnim2DImgColor(Color color, float duration)
    {
        var start = BenchImage.GetColor();
        return Timed.Run(duration, t => SetTint(Color.Mix(start, color, t)), Lifetime);
    }

    void SetTint(Color tint) => BenchImage.SetColor(tint with { A = BenchImage.GetColor().A });

    void SetAlpha(float alpha)
    {
        bgCanvasGroup.Alpha = alpha;
        BenchImage.SetColor(BenchImage.GetColor() with { A = alpha });
    }

    protected override void OnDestroyed() => backdrop.Dispose();
}
