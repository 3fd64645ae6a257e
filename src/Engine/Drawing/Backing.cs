namespace Engine;

/// <summary>
/// A picture of the lowest layers while these do not change but something above them moves, so that they are not drawn in every frame. Each
/// part of it is painted when it is first needed, so hardly any frame draws more than it would without the picture.
/// </summary>
sealed class Backing
{
    /// <summary>The frames for which the same layers must not change before they are painted.</summary>
    const int Patience = 1;

    /// <summary>The number of tiles in each direction.</summary>
    const int Tiles = 8;

    /// <summary>A layer that changes at least once in this number of frames counts as moving.</summary>
    const int SlowestMove = 8;
    readonly List<ILayer> held = [];
    Texture? target;

    /// <summary>The scrolling canvas for which the picture was painted in advance.</summary>
    ILayer? awaited;

    /// <summary>A bit for each painted tile, row by row.</summary>
    ulong painted;
    int standing;
    int lastLowest;
    int frames;
    (int Earlier, int Now) lowest = (int.MaxValue, int.MaxValue);

    public Texture? Target => target;

    /// <summary>Called in frames without any change. Uses the time to paint a part of the picture that is needed when a list scrolls.</summary>
    public void Rest(Drawing drawing, List<ILayer> layers)
    {
        Lowest(int.MaxValue);
        int count = layers.FindIndex(static layer => layer is Canvas { Scrolls: true });
        if (count <= 0)
            return;
        if (layers[count] != awaited)
        {
            awaited = layers[count];
            Hold(drawing, layers, count);
        }
        if (held.Count != count || painted == ulong.MaxValue)
            return;
        int row = BitOperations.TrailingZeroCount(~painted) / Tiles;
        Fill(drawing, new(0, (row + 0.5f) * target!.Height / Tiles, target.Width, 1));
        drawing.Renderer.Flush();
    }

    void Hold(Drawing drawing, List<ILayer> layers, int count)
    {
        held.Clear();
        for (int i = 0; i < count; i++)
            held.Add(layers[i]);
        drawing.Fit(ref target);
        painted = 0;
    }

    /// <summary>Returns how many of the lowest layers the picture replaces in this frame.</summary>
    public int Take(Drawing drawing, List<ILayer> layers, int still)
    {
        if (held.Count > still || !Same(layers))
            held.Clear();
        int count = Lowest(still);
        standing = count == lastLowest ? standing + 1 : 0;
        lastLowest = count;
        if (standing < Patience || AreEmpty(layers, held.Count, count))
            return held.Count;
        Hold(drawing, layers, count);
        return count;
    }

    /// <summary>Paints the missing tiles of an area.</summary>
    public void Fill(Drawing drawing, Rect area)
    {
        int width = target!.Width;
        int height = target.Height;
        int left = Tiles;
        int right = 0;
        int top = Tiles;
        int bottom = 0;
        for (int row = (int)area.Y * Tiles / height; row < Tiles && row * height < area.Top * Tiles; row++)
        for (int column = (int)area.X * Tiles / width; column < Tiles && column * width < area.Right * Tiles; column++)
            if ((painted >> row * Tiles + column & 1) == 0)
            {
                left = Math.Min(left, column);
                right = Math.Max(right, column + 1);
                top = Math.Min(top, row);
                bottom = Math.Max(bottom, row + 1);
            }
        if (left >= right)
            return;
        for (int row = top; row < bottom; row++)
        for (int column = left; column < right; column++)
            painted |= 1UL << row * Tiles + column;
        var from = new Vector2(left * width / Tiles, top * height / Tiles);
        // Tiles that are no whole pixels reach into the next ones.
        var to = new Vector2((right * width + Tiles - 1) / Tiles, (bottom * height + Tiles - 1) / Tiles);
        drawing.Renderer.Begin(target, drawing.Background, Rect.Between(from, to));
        foreach (var layer in held)
            layer.Draw(drawing);
    }

    /// <summary>
    /// The number of layers that have not changed for some frames. Slow movements change a layer only in some frames, so a single frame is
    /// not enough.
    /// </summary>
    int Lowest(int still)
    {
        if (++frames % SlowestMove == 0)
            lowest = (lowest.Now, int.MaxValue);
        lowest.Now = Math.Min(lowest.Now, still);
        return Math.Min(lowest.Earlier, lowest.Now);
    }

    /// <summary>True if the layers are empty. A picture of them would cost a copy of the whole window instead of a clear.</summary>
    static bool AreEmpty(List<ILayer> layers, int first, int end)
    {
        for (int i = first; i < end; i++)
            if (layers[i] is not Canvas { IsEmpty: true })
                return false;
        return true;
    }

    bool Same(List<ILayer> layers)
    {
        for (int i = 0; i < held.Count; i++)
            if (held[i] != layers[i])
                return false;
        return true;
    }
}
