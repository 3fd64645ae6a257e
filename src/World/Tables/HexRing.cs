namespace QV.World;

/// <summary>Cells of a board of hexagons whose odd columns sit half a row higher.</summary>
static class HexRing
{
    /// <summary>A step along each of the six sides: columns, and rows on a slanted axis where every column is alike.</summary>
    static readonly (int X, int Slant)[] Sides = [(1, 0), (1, -1), (0, -1), (-1, 0), (-1, 1), (0, 1)];

    /// <summary>The cells at a distance, in their order around the centre.</summary>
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
