namespace QV.Card;

/// <summary>A round mark on a card that has an event skill. Its position is relative to the middle of the card.</summary>
public abstract class EventCardMark(string name, Color color) : UIComponentBase
{
    const float NaturalSize = 30;

    protected MarkImage Sign { get; } = Icon("Sign", "star", Tone.Paper, Tone.Lemon);

    protected override SceneObject Build()
    {
        var mark = Group(name, Image("Rim", Parts.Dot).At(Fill, -9, -9), Image("Disc", Parts.Dot, color).At(Fill, -6, -6), Sign.At(Fill));
        mark.IsActive = false;
        return mark.At(Center, 0, 0, NaturalSize, NaturalSize);
    }

    public void SetPosition(float posX, float posY)
    {
        Rect.AnchorMin = new(0.5f);
        Rect.AnchorMax = new(0.5f);
        Rect.AnchoredPosition = new(posX, posY);
    }

    public void SetIconSize(float size) => Rect.Size = new(size);

    /// <summary>Keeps the mark at a point of the card, given as fractions of the card's size, until it gets a position.</summary>
    public SceneObject Following(Vector2 point)
    {
        RectTransform.AnchorMin = point;
        Rect.AnchorMax = point;
        return Object;
    }

    protected void Place(Vector2 position, float size)
    {
        SetPosition(position.X, position.Y);
        SetIconSize(size);
    }
}
