namespace QV.Card;

/// <summary>A round mark on a card that has an event skill. Its position counts from the middle of the card.</summary>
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

    public void SetPosition(float posX, float posY) => Rect.AnchoredPosition = new(posX, posY);

    public void SetIconSize(float size) => Rect.Size = new(size);

    protected void Place(Vector2 position, float size) => (Rect.AnchoredPosition, Rect.Size) = (position, new(size));
}
