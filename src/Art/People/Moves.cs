namespace Art.People;

/// <summary>Expressions and motions that all drawn people share.</summary>
public static class Moves
{
    public static string Text { get; } = Sources.Text("moves.txt");
}
