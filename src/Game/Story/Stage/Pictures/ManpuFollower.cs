namespace QV.ADV;

/// <summary>What picture icons and particle icons share: they follow only the character's x, at an offset.</summary>
public abstract class ManpuFollower : Component, IManpu
{
    Vector2 fromPosition;
    Vector2 toPosition;
    Vector2 fromScale;
    Vector2 toScale;

    /// <summary>How far the icon stands to the right of the character's middle, in canvas units.</summary>
    float distance;

    /// <summary>Where the icon is first placed for a character at this x, before the offset that the script gives.</summary>
    protected virtual float FollowX(float characterX) => characterX * QVConstants.ADV.ComicIconRtPosX;

    protected void PlaceBeside(Vector2 character, Vector2 offset)
    {
        Rect.AnchoredPosition = fromPosition = toPosition = offset + new Vector2(FollowX(character.X), character.Y);
        distance = toPosition.X - character.X * AdvCamera.CanvasUnits;
    }

    public void OnSetManpPositions(Vector2 beforePosition, Vector2 afterPosition)
    {
        float y = Rect.AnchoredPosition.Y;
        Rect.AnchoredPosition = fromPosition = toPosition with { Y = y };
        toPosition = new(afterPosition.X * AdvCamera.CanvasUnits + distance, y);
    }

    public void OnSetManpScales(float scaleValue)
    {
        fromScale = Transform.LocalScale.AsVector2();
        toScale = new(scaleValue);
    }

    public void OnSetManpNptScalesValue() => fromScale = toScale = Transform.LocalScale.AsVector2();

    public virtual void OnUpdateManp(float t)
    {
        Transform.LocalScale = new(Vector2.Lerp(fromScale, toScale, t), 1);
        Rect.AnchoredPosition = Vector2.Lerp(fromPosition, toPosition, t);
    }

    public void OnSetManp()
    {
        OnUpdateManp(1);
        // The next change may name no position, and must not play this move again.
        fromPosition = toPosition;
    }

    public abstract void OnSetManpAlpha(float afterAlpha);

    public abstract void OnUpdateAlpha(float t);
}
