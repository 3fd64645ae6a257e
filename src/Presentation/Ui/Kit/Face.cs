namespace QV.UI;

/// <summary>The style of a text. Sentences are upright; names and numbers lean like the shapes of the interface.</summary>
public sealed record Face(float Size, FontWeight Weight = FontWeight.Bold, bool Leans = false)
{
    /// <summary>The smallest text size that is allowed.</summary>
    public static readonly Face Ruby = new(18);
    public static readonly Face Note = new(21);
    public static readonly Face Small = new(24);
    public static readonly Face Body = new(27);

    /// <summary>For spoken lines.</summary>
    public static readonly Face Talk = new(33);

    /// <summary>For the heading of a paragraph and for names in a list.</summary>
    public static readonly Face Lead = new(30, FontWeight.ExtraBold);
    public static readonly Face Tag = new(24, FontWeight.Black, Leans: true);
    public static readonly Face Number = new(33, FontWeight.Black, Leans: true);
    public static readonly Face Title = new(42, FontWeight.Black, Leans: true);
    public static readonly Face Head = new(51, FontWeight.Black, Leans: true);
    public static readonly Face Hero = new(60, FontWeight.Black, Leans: true);
    public static readonly Face Count = new(78, FontWeight.Black, Leans: true);
    public static readonly Face Score = new(99, FontWeight.Black, Leans: true);

    public void Dress(Label label)
    {
        label.Size = Size;
        label.Weight = Weight;
        label.Leans = Leans;
    }
}
