namespace QV;

/// <summary>Chooses the object to which the keyboard's mark goes next. It only compares places and kinds, and changes nothing.</summary>
static class KeyChoice
{
    /// <summary>
    /// Where the mark begins: nearest to its last place, or else on the screen's yellow button, or on the first of the objects in the
    /// middle.
    /// </summary>
    /// <param name="last">The last place of the mark on this screen or dialog, if there was one.</param>
    /// <param name="isInDialog">In a dialog, the player has to choose something before its yellow button does anything.</param>
    public static KeySpot? First(List<KeySpot> spots, Vector2? last, Vector2 middle, bool isInDialog)
    {
        if (last is { } place)
            return spots.MinBy(spot => (RankOf(spot, place), Vector2.Distance(spot.Box.Center, place)));
        var next =
            (isInDialog ? spots.Find(static spot => spot.IsFirstChoice) : null)
            ?? NextStep(spots)
            ?? spots.Find(static spot => spot.IsNextStep)
            ?? spots.Find(static spot => spot.IsFirstChoice);
        if (next != null)
            return next;
        var nearest = spots.MinBy(spot => (RankOf(spot, null), spot.LeadsNowhere, Vector2.Distance(spot.Box.Center, middle)));
        return nearest == null ? null : FirstBeside(nearest, spots.FindAll(spot => RankOf(spot, null) == RankOf(nearest, null)));
    }

    /// <summary>Enter pressed once too often must not quit the game or delete anything.</summary>
    static int RankOf(KeySpot spot, Vector2? last) =>
        spot.IsDangerous || spot.IsLastChoice ? 3
        // The place of the mark itself may be in a bar. What stood near a bar and has gone must not lead there.
        : last is { } place && spot.Box.Contains(place) ? 0
        : spot.LeadsBack ? 2
        : spot.IsInBars || spot.IsInHeader ? 1
        : 0;

    /// <summary>
    /// The chosen one of the objects in the same list, or of those that are as large, or else the first of them. In a list it is the first
    /// completely visible one, because later ones may still be locked.
    /// </summary>
    static KeySpot FirstBeside(KeySpot nearest, List<KeySpot> spots)
    {
        float top = nearest.List is { } list ? list.Top + 2 : float.PositiveInfinity;
        var row = spots.FindAll(spot => nearest.List == null ? spot.IsAsLargeAs(nearest) : spot.List == nearest.List);
        return row.FindAll(static spot => spot.IsChosen) is [var chosen]
            ? chosen
            : row.MinBy(spot => (spot.Box.Top > top, -(int)spot.Box.Top, spot.Box.X))!;
    }

    /// <summary>
    /// The largest yellow button, because a sheet's own counts more than those of its rows. Null if several are that large.
    /// </summary>
    public static KeySpot? NextStep(List<KeySpot> spots)
    {
        var steps = spots.FindAll(static spot => spot.IsNextStep).ToLookup(static spot => (int)spot.Box.Width);
        return steps.Count > 0 && steps.MaxBy(static same => same.Key)!.ToArray() is [var largest] ? largest : null;
    }

    /// <summary>The nearest object in a direction, for the arrow keys. What is seldom meant comes last.</summary>
    public static KeySpot? Next(KeySpot from, Vector2 way, List<KeySpot> spots)
    {
        var next = Ahead(spots.FindAll(static spot => !spot.IsLastChoice)) ?? Ahead(spots);
        return next != null && way.Y != 0 ? YellowBeside(next, from.Box, spots) : next;

        KeySpot? Ahead(List<KeySpot> among) =>
            Nearest(from.Box, way, [.. among.Select(static spot => spot.Box)]) is >= 0 and var found ? among[found]
            : way.X != 0 ? BesideList(from, way, among) ?? BesideLoose(from, way, among)
            : null;
    }

    /// <summary>The index of the nearest box in a direction, or -1. Distance to the side counts more than distance ahead.</summary>
    public static int Nearest(Rect from, Vector2 way, IReadOnlyList<Rect> boxes)
    {
        const float aside = 3;
        const float slant = 0.1f;
        int nearest = -1;
        float least = float.PositiveInfinity;
        for (int i = 0; i < boxes.Count; i++)
        {
            var off = boxes[i].Center - from.Center;
            var gap = Vector2.Max(Vector2.Max(boxes[i].Min - from.Max, from.Min - boxes[i].Max), Vector2.Zero);
            float ahead = Math.Abs(Vector2.Dot(gap, way));
            float beside = gap.X + gap.Y - ahead;
            // An object beside this one that overlaps with it in this direction is reached with the other two arrow keys.
            if (Vector2.Dot(off, way) < 1 || (ahead == 0 && beside > 0))
                continue;
            // A small button on a row is reached from the row with the keys to the side, so that the other two lead from row to row.
            if (way.Y != 0 && from.Contains(boxes[i].Center) && Math.Abs(off.X) > from.Width / 4)
                continue;
            // At the end of a row the mark stays where it is, instead of jumping to a button at the other edge of the window.
            if (way.X != 0 && (beside > ahead || (from.Height > 0 && beside > from.Height / 4)))
                continue;
            float far = ahead + aside * beside + slant * (Math.Abs(off.X) + Math.Abs(off.Y));
            if (far >= least)
                continue;
            least = far;
            nearest = i;
        }
        return nearest;
    }

    /// <summary>The object that lies beside the list around another one, nearest to that one. Its row may have nothing beside it.</summary>
    static KeySpot? BesideList(KeySpot from, Vector2 way, List<KeySpot> spots) =>
        from.List is not { } list
            ? null
            : spots
                .Where(spot =>
                    (way.X < 0 ? spot.Box.Right <= list.X : spot.Box.X >= list.Right) && spot.Box.Y < list.Top && spot.Box.Top > list.Y
                )
                .MinBy(spot => Vector2.Distance(spot.Box.Center, from.Box.Center));

    /// <summary>The nearest loose object to the side of another one. They lie in no rows, so they need not be level.</summary>
    static KeySpot? BesideLoose(KeySpot from, Vector2 way, List<KeySpot> spots) =>
        !from.IsLoose
            ? null
            : spots
                .Where(spot => spot.IsLoose && Vector2.Dot(spot.Box.Center - from.Box.Center, way) >= 1)
                .MinBy(spot => Vector2.Distance(spot.Box.Center, from.Box.Center));

    /// <summary>
    /// Returns the yellow button that is level with the given object and lies above or below the row, or else the given object.
    /// </summary>
    static KeySpot YellowBeside(KeySpot next, Rect row, List<KeySpot> spots) =>
        spots.Find(spot =>
            spot.IsNextStep
            && spot.Box.X >= row.X
            && spot.Box.Right <= row.Right
            && Math.Abs(spot.Box.Center.Y - next.Box.Center.Y) < 2
            && !spot.Box.Meets(next.Box)
        ) ?? next;

    /// <summary>The next object in reading order, for Tab; after the last comes the first.</summary>
    public static KeySpot Step(SceneObject from, int by, List<KeySpot> spots)
    {
        const float line = 40;
        var order = spots.OrderBy(static spot => -(int)(spot.Box.Center.Y / line)).ThenBy(static spot => spot.Box.X).ToList();
        return order[(order.FindIndex(spot => spot.Node == from) + by + order.Count) % order.Count];
    }

    /// <summary>The object in the last row in a direction that is most nearly level with a place, for Home and End.</summary>
    public static KeySpot? Outermost(Vector2 from, Vector2 way, List<KeySpot> spots)
    {
        if (spots.Count == 0)
            return null;
        var across = new Vector2(way.Y, way.X);
        float Far(KeySpot spot) => Math.Max(Vector2.Dot(spot.Box.Min, way), Vector2.Dot(spot.Box.Max, way));
        float Near(KeySpot spot) => Math.Min(Vector2.Dot(spot.Box.Min, way), Vector2.Dot(spot.Box.Max, way));
        float row = Near(spots.MaxBy(Far)!);
        return spots.Where(spot => Far(spot) > row).MinBy(spot => Math.Abs(Vector2.Dot(spot.Box.Center - from, across)));
    }
}
