namespace Engine;

/// <summary>A few rectangles that together cover all that were added. Neighbours are joined.</summary>
public sealed class Areas
{
    const int Most = 4;

    /// <summary>So many pixels may be covered needlessly to save a rectangle.</summary>
    const float Spare = 100 * 100;

    readonly List<Rect> list = [];

    public ReadOnlySpan<Rect> All => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list);
    public bool IsEmpty => list.Count == 0;

    /// <summary>In pixels.</summary>
    public float Size
    {
        get
        {
            float size = 0;
            foreach (var area in list)
                size += SizeOf(area);
            return size;
        }
    }

    static float SizeOf(Rect area) => area.Width * area.Height;

    public void Clear() => list.Clear();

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
            float least = list.Count < Most ? Spare : float.PositiveInfinity;
            for (int i = 0; i < list.Count; i++)
                if (SizeOf(area.Join(list[i])) - SizeOf(area) - SizeOf(list[i]) is var waste && waste < least)
                    (nearest, least) = (i, waste);
            if (nearest < 0)
            {
                list.Add(area);
                return area;
            }
            // The joined rectangle may now reach another one.
            area = area.Join(list[nearest]);
            list.RemoveAt(nearest);
        }
        return area;
    }
}
