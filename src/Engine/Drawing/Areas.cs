namespace Engine;

/// <summary>A few rectangles that together cover all that were added. Neighbours are joined.</summary>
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

    /// <summary>In pixels.</summary>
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

    /// <returns>The rectangle in which the area now lies.</returns>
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

    /// <summary>The rectangle, from a place in the list on, that covers least needlessly when it is joined with this one.</summary>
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

    /// <summary>Makes room: joins the two rectangles that waste least, if that is less than this.</summary>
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

    /// <summary>Takes from each rectangle what another one covers too, where a rectangle remains.</summary>
    public void Part()
    {
        for (int i = 0; i < count; i++)
        for (int j = 0; j < count; j++)
            if (i != j)
                list[i] = list[i].Without(list[j]);
    }
}
