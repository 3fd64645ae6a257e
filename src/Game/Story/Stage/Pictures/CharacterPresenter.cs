/*
 * Keeps a face and an emoticon in step with the base picture by extending the overrides of
 * SpritePresenter, so that tint, alpha and clearing reach them too.
 */
namespace QV.ADV;

/// <summary>A still picture of a character, with an exchangeable face and an emoticon over it.</summary>
public sealed class CharacterPresenter : SpritePresenter
{
    readonly Image face = Kit.Image("Face");
    readonly Image emoticon = Kit.Image("Emoticon");

    protected override void OnAttached()
    {
        base.OnAttached();
        face.IsEmptyHidden = emoticon.IsEmptyHidden = true;
        Object.AddChild(face).AddChild(emoticon);
    }

    public override Task UpdateSprite(SpriteModel model)
    {
        face.Color = model.Color;
        return base.UpdateSprite(model);
    }

    protected override void SetAlpha(float alpha)
    {
        base.SetAlpha(alpha);
        face.Alpha = emoticon.Alpha = alpha;
    }

    /// <summary>
    /// Only the face takes the tint here; the emoticon keeps its own colour.
    /// </summary>
    public override void UpdateDarkness(SpriteModel model)
    {
        face.Color = model.Color;
        base.UpdateDarkness(model);
    }

    public override void ClearModel(SpriteModel model)
    {
        face.Sprite = emoticon.Sprite = null;
        base.ClearModel(model);
    }

    public void UpdateFace(Sprite? sprite)
    {
        face.Sprite = sprite;
        // The size is copied at this moment, so the face covers the picture as it is now.
        face.Rect.Size = Rect.Size;
    }

    public void UpdateEmoticon(Sprite? sprite, Vector2 position)
    {
        emoticon.Sprite = sprite;
        emoticon.Rect.AnchoredPosition = position;
        // Has to follow the sprite's assignment, since the native size comes from the sprite.
        emoticon.SetNativeSize();
    }
}
