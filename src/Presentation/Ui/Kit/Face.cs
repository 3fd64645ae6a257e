namespace QV.UI;

/// <summary>How a text looks. Sentences stand upright; names and numbers lean with the shapes of the game.</summary>
public sealed record Face(float Size, FontWeight Weight = FontWeight.Bold, bool Leans = false)
{
    /// <summary>The smallest letters that may be used.</summary>
    public static readonly Face Ruby = new(18);
    public static readonly Face Note = new(21);
    public static readonly Face Small = new(24);
    public static readonly Face Body = new(27);

    /// <summary>What a character says.</summary>
    public static readonly Face Talk = new(33);

    /// <summary>The heading of a paragraph, a name in a list.</summary>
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
