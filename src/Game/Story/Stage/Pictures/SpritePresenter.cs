/*
 * Draws a picture and moves it to the look its SpriteModel describes. Size, position and colour
 * run through Change, which blends from the present look to the new one, while DisplayAnimation
 * fades the image itself. As a comic icon it is first placed by SetUpdateComicIcon and then driven
 * by the IManpu calls, whose fade acts on the canvas group, apart from the image's own alpha.
 */
namespace QV.ADV;

/// <summary>Shows one picture of the stage.</summary>
public class SpritePresenter : ManpuFollower
{
    const float ManpPosValue = 25;
    readonly CanvasGroup canvasGroup = new();
    float fromAlpha;
    float toAlpha;

    public Image Image { get; } = new() { IsEmptyHidden = true, TakesHits = false };
    public bool IsDisplay { get; private set; } = true;

    protected override void OnAttached() => this.With(Image).With(canvasGroup);

    public virtual async Task UpdateSprite(SpriteModel model)
    {
        await UpdateComicIcon(model);
        Object.IsActive = true;
    }

    /// <summary>Takes on the model's look; a hidden picture stays hidden.</summary>
    public Task UpdateComicIcon(SpriteModel model)
    {
        Image.Sprite = model.Sprite;
        return Change(() => model.Duration, model.Scale ?? 1, model.Position ?? Rect.AnchoredPosition, model.Color);
    }

    /// <summary>Changes the picture that is shown; the scale counts from its own size.</summary>
    public Task UpdateCharacterComicIcon(float duration, float scaleValue, Vector2 movePosition, Color moveColor) =>
        Change(() => duration, scaleValue, movePosition, moveColor);

    Task Change(Func<float> duration, float scale, Vector2 endPosition, Color endColor)
    {
        var size = Rect.Size;
        var position = Rect.AnchoredPosition;
        var color = Image.Color;
        // A sprite of 200 by 100 at scale 1.5 ends at 300 by 150; without a sprite the size stays.
        var endSize = Image.Sprite is { } sprite ? sprite.Size * scale : size;
        return Timed.Run(
            duration,
            t =>
            {
                Rect.Size = Vector2.Lerp(size, endSize, t);
                Rect.AnchoredPosition = Vector2.Lerp(position, endPosition, t);
                Image.Color = Color.Mix(color, endColor, t);
            },
            Lifetime
        );
    }

    public async Task DisplayAnimation(SpriteModel model)
    {
        // The local copy fixes the direction of this fade, even if another call changes IsDisplay
        // while it runs.
        bool shows = IsDisplay = model.IsDisplay;
        await Timed.Run(() => model.Duration, t => SetAlpha(shows ? t : 1 - t), Lifetime);
        // Stores the alpha reached in the model, or the next update would blend back to the old
        // one.
        model.SetColor(model.NonDarkColor with { A = Image.Alpha });
    }

    protected virtual void SetAlpha(float alpha) => Image.Alpha = alpha;

    public virtual void UpdateDarkness(SpriteModel model) => Image.Color = model.Color;

    public virtual void ClearModel(SpriteModel model)
    {
        Image.Sprite = null;
        Rect.AnchoredPosition = model.Position ?? Rect.AnchoredPosition;
    }

    /// <summary>Moves the picture beside a character, whom it follows from now on. It is hidden until it has its new look.</summary>
    public Task SetUpdateComicIcon(SpriteModel model, A2DModelCore character)
    {
        Object.IsActive = false;
        character.SetManpSpriteID(model.ID);
        PlaceBeside(character.Position, model.AddPosition ?? Vector2.Zero);
        // Replaces the position that the script gave, which is only an offset here; otherwise
        // UpdateSprite would move the icon away from its character.
        model.Position = Rect.AnchoredPosition;
        return UpdateSprite(model);
    }

    /// <summary>
    /// An x above 0 and up to 0.1 counts as 0.05, so 0.02 and 0.1 give the same place; 0 and
    /// negative values are used as they are.
    /// </summary>
    protected override float FollowX(float characterX) => base.FollowX(characterX is > 0 and <= 0.1f ? 0.05f : characterX) + ManpPosValue;

    public override void OnSetManpAlpha(float afterAlpha)
    {
        fromAlpha = canvasGroup.Alpha;
        toAlpha = afterAlpha;
    }

    public override void OnUpdateManp(float t)
    {
        base.OnUpdateManp(t);
        OnUpdateAlpha(t);
    }

    public override void OnUpdateAlpha(float t)
    {
        // A hidden picture keeps its group alpha while the character fades.
        if (IsDisplay)
            canvasGroup.Alpha = float.Lerp(fromAlpha, toAlpha, t);
    }
}
