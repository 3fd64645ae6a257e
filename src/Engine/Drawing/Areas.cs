namespace Engine;

/// <summary>A few rectangles that together cover all that were added. Neighbours are joined.</summary>
public sealed class Areas
{
    const int Most = 4;

    /// <summary>So many pixels may be covered needlessly to save a rectangle.</summary>
    const float Spare = 100 * 100;

    /// <summary>And so many more where two meet: what they share is drawn twice, and the second has to wait for the first.</summary>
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
            int nearest = -1;
            float least = count < Most ? Spare : float.PositiveInfinity;
            for (int i = 0; i < count; i++)
            {
                float waste = SizeOf(area.Join(list[i])) - SizeOf(area) - SizeOf(list[i]);
                if (area.Meets(list[i]))
                    waste -= SpareWhereTheyMeet;
                if (waste < least)
                    (nearest, least) = (i, waste);
            }
            if (nearest < 0)
            {
                list[count++] = area;
                return area;
            }
            // The joined rectangle may now reach another one.
            area = area.Join(list[nearest]);
            list[nearest] = list[--count];
        }
        return area;
    }
}
