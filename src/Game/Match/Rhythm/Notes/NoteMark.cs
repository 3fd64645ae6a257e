namespace QV.DorAzuv;

/// <summary>One picture of a note: a head, a tail, or one half of either. The lane moves the mark, effects move its picture.</summary>
public sealed class NoteMark(Sprite sprite, int side) : SceneView
{
    public readonly Image Picture = Image("Picture", sprite);

    /// <summary>-1 comes from the left, 1 from the right.</summary>
    public int Side => side;
    public Vector2 Place => Rect.AnchoredPosition;

    protected override SceneObject Build() => DorAzuvView.Point("Mark", Picture.At(Center));

    /// <summary>A mark never passes the judge line. Pictures are painted for the left side and mirrored for the right.</summary>
    public void MoveTo(float percent)
    {
        percent = Math.Clamp(percent, 0, NotesBase.TIME_PERCENT_JUDGE_AREA);
        float scale = Lane.ScaleAt(percent);
        Rect.AnchoredPosition = Lane.PlaceAt(percent, side);
        Transform.LocalScale = new(-side * scale, scale, 1);
    }

    public void Reset()
    {
        Object.IsActive = true;
        Picture.Color = Color.White;
        Picture.Transform.LocalScale = Vector3.One;
        Picture.Rect.AnchoredPosition = Vector2.Zero;
    }
}
