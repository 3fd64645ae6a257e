namespace QV.UI;

/// <summary>A plate that is as wide as its text, for name bands, tags and badges. The text size follows the height.</summary>
public sealed class TextPlate : Image, ILayout
{
    bool followsText;

    public required Label Label { get; init; }
    public float NaturalHeight { get; init; } = 60;

    /// <summary>The text size and the margin beside the text, as fractions of the height.</summary>
    public float Letters { get; init; } = 0.52f;
    public float Room { get; init; } = 1.25f;

    /// <summary>Free space at the left for a button or an icon.</summary>
    public float Indent { get; init; }

    public string Text
    {
        get => Label.Text;
        set => Label.Text = value;
    }

    public override Vector2 PreferredSize => new(WidthFor(NaturalHeight), NaturalHeight);

    float WidthFor(float height)
    {
        Label.Size = MathF.Round(height * Letters);
        return Math.Max(MathF.Ceiling(Indent + Label.PreferredWidth + height * Room), height);
    }

    protected override void HangAt(Vector2 edge) => followsText = true;

    public void Arrange()
    {
        float height = Rect.Height;
        float width = WidthFor(height);
        if (followsText)
            Rect.Width = width;
        Label.Rect.Size = new(Rect.Width - Indent - height * Room * 0.6f, height);
        Label.Rect.AnchoredPosition = new(Indent / 2, 0);
    }
}
