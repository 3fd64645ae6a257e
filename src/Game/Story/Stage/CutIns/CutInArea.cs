using Art.Stories;

namespace QV.ADV;

/// <summary>One leaning half of a cut-in: a tinted background, and the image of its character.</summary>
public sealed class CutInArea(AdvRenderTexture character, bool isLeft) : SceneView
{
    const float Lean = 216;
    const float Gap = 9;

    /// <summary>Brings a character who rests at (0, -2) on the left, or (0.2, -2) on the right, to the middle of his half.</summary>
    static readonly Vector2 LeftView = new(-470, 705);
    static readonly Vector2 RightView = new(400, 705);

    readonly UIParallelogram background = Make("Background", new UIParallelogram { Width = Lean, TakesHits = false });
    readonly CanvasGroup bgCanvasGroup = new() { Alpha = 0 };
    readonly DrawnSprite rays = new(new(CutInArt.Size), CutInArt.Rays);

    protected override SceneObject Build()
    {
        background.Sprite = rays;
        var half = background.With(bgCanvasGroup).Rect;
        half.AnchorMin = new(isLeft ? 0 : 0.5f, 0);
        half.AnchorMax = new(isLeft ? 0.5f : 1, 1);
        half.Insets = isLeft ? (-Gap, -Gap, Lean / 2 + Gap, -Gap) : (Lean / 2 + Gap, -Gap, -Gap, -Gap);
        character.Rect.AnchoredPosition = isLeft ? LeftView : RightView;
        SetAlpha(0);
        return Group(isLeft ? "Left" : "Right", background, character);
    }

    public void SetAlpha(float alpha)
    {
        bgCanvasGroup.Alpha = alpha;
        character.SetColor(Color.White.Fade(alpha));
    }

    /// <summary>Fades the half in while its background brightens from black to a colour.</summary>
    public void Reveal(Color color, float t)
    {
        SetAlpha(t);
        background.Color = Color.Mix(Color.Black, color, t);
    }

    /// <summary>Without a picture the former one stays.</summary>
    public void SetBackgroundSprite(Sprite? sprite) => background.Sprite = sprite ?? background.Sprite;

    protected override void OnDestroyed() => rays.Dispose();
}
