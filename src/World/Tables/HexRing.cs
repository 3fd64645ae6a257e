namespace QV.World;

/// <summary>Cells on a board of hexagons. Every second column is shifted up by half a row.</summary>
static class HexRing
{
    /// <summary>The steps to the six neighbours. Rows are counted along a slanted axis, on which all columns are alike.</summary>
    static readonly (int X, int Slant)[] Sides = [(1, 0), (1, -1), (0, -1), (-1, 0), (-1, 1), (0, 1)];

    /// <summary>The cells at a distance from a centre, in their order around it.</summary>
    public static (int X, int Y)[] Around(int x, int y, int distance)
    {
        var cells = new List<(int, int)>();
        int column = x - distance;
        int slant = y - x / 2 + distance;
        foreach (var side in Sides)
            for (int step = 0; step < distance; step++)
            {
                cells.Add((column, slant + column / 2));
                column += side.X;
                slant += side.Slant;
            }
        return [.. cells];
    }
}
