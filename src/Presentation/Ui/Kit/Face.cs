namespace QV.UI;

/// <summary>How a text looks. Sentences stand upright; names and numbers lean with the shapes of the game.</summary>
public sealed record Face(float Size, FontWeight Weight = FontWeight.Bold, bool Leans = false)
{
    /// <summary>The smallest letters that may be used.</summary>
    public static readonly Face Ruby = new(18),
        Note = new(21),
        Small = new(24),
        Body = new(27),
        /// <summary>What a character says.</summary>
        Talk = new(33),
        /// <summary>The heading of a paragraph, a name in a list.</summary>
        Lead = new(30, FontWeight.ExtraBold);
    public static readonly Face Tag = new(24, FontWeight.Black, Leans: true),
        Number = new(33, FontWeight.Black, Leans: true),
        Title = new(42, FontWeight.Black, Leans: true),
        Head = new(51, FontWeight.Black, Leans: true),
        Hero = new(60, FontWeight.Black, Leans: true),
        Count = new(78, FontWeight.Black, Leans: true),
        Score = new(99, FontWeight.Black, Leans: true);

    public void Dress(Label label) => (label.Size, label.Weight, label.Leans) = (Size, Weight, Leans);
}
