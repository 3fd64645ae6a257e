namespace Engine;

/// <summary>A few rectangles that cover all added areas. Those close to each other are joined.</summary>
public sealed class Areas
{
    const int Most = 4;

    /// <summary>Two rectangles are joined when that adds no more than this many pixels.</summary>
    const float Spare = 100 * 100;

    /// <summary>The same for two that overlap. More is allowed here, since their common part would be drawn twice.</summary>
    const float SpareWhereTheyMeet = 150 * 150;

    readonly Rect[] list = new Rect[Most];
    int count;

    public ReadOnlySpan<Rect> All => list.AsSpan(0, count);
    public bool IsEmpty => count == 0;

    /// <summary>The number of covered pixels.</summary>
    public float Size
    {
        get
        {
            float size = 0;
            for (int i = 0; i < count; i++)
                size += SizeOf(list[i]);
            return size;
        }
    }

    static float SizeOf(Rect area) => area.Width * area.Height;

    public void Clear() => count = 0;

    public void Add(Areas others)
    {
        foreach (var area in others.All)
            Add(area);
    }

    /// <returns>The rectangle that now contains the area.</returns>
    public Rect Add(Rect area)
    {
        while (!area.IsEmpty)
        {
            var (nearest, waste) = Nearest(area, 0);
            if (waste >= Spare && count < Most)
            {
                list[count++] = area;
                return area;
            }
            if (waste >= Spare && JoinClosest(waste))
                continue;
            // The joined rectangle may now reach another one.
            area = area.Join(list[nearest]);
            list[nearest] = list[--count];
        }
        return area;
    }

    /// <summary>The rectangle, at or after an index, that adds the fewest uncovered pixels when it is joined with this area.</summary>
    (int Place, float Waste) Nearest(Rect area, int from)
    {
        var nearest = (Place: -1, Waste: float.PositiveInfinity);
        for (int i = from; i < count; i++)
        {
            float waste = SizeOf(area.Join(list[i])) - SizeOf(area) - SizeOf(list[i]);
            if (area.Meets(list[i]))
                waste -= SpareWhereTheyMeet;
            if (waste < nearest.Waste)
                nearest = (i, waste);
        }
        return nearest;
    }

    /// <summary>Joins the two rectangles that add the fewest uncovered pixels, if there are fewer than the given number.</summary>
    bool JoinClosest(float waste)
    {
        int first = -1;
        int second = -1;
        for (int i = 0; i < count; i++)
            if (Nearest(list[i], i + 1) is var other && other.Waste < waste)
            {
                first = i;
                second = other.Place;
                waste = other.Waste;
            }
        if (first < 0)
            return false;
        var joined = list[first].Join(list[second]);
        list[second] = list[--count];
        list[first] = list[--count];
        Add(joined);
        return true;
    }

    /// <summary>Removes overlaps, as far as the rest of each rectangle is again a rectangle.</summary>
    public void RemoveOverlaps()
    {
        for (int i = 0; i < count; i++)
        for (int j = 0; j < count; j++)
            if (i != j)
                list[i] = list[i].Without(list[j]);
    }
}
