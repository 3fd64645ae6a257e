namespace Performances;

/// <summary>
/// The floor of the locker room. Its points count across (X) and in depth (Y, growing away from the viewer); spots are those of
/// the room's picture.
/// </summary>
static class LockerFloor
{
    /// <summary>Where a carried character may be put down.</summary>
    public static readonly Rect DragArea = new(-8.5f, -25, 17, 36);

    /// <summary>Where the others wander.</summary>
    public static readonly Rect RandomMoveArea = new(-6.5f, -20, 13, 30);

    /// <summary>The perspective of the picture: the drag area reaches from the lockers to the lower edge of the screen.</summary>
    const float Middle = 667;
    const float Horizon = 210;
    const float EyeDistance = 63;
    const float Focal = 19240;
    const float Spread = 0.138f;
    const float SlotDistance = 3.2f;
    const float SlotDepth = -10;

    /// <summary>About the width of a figure in the picture.</summary>
    const float StopGap = 110;
    const int MostDraws = 24;

    public static Vector2 SpotOf(Vector2 point)
    {
        float below = Focal / (point.Y + EyeDistance);
        return new(Middle + point.X * below * Spread, Horizon + below);
    }

    /// <summary>Spots at the horizon and above count as far away.</summary>
    public static Vector2 PointOf(Vector2 spot)
    {
        float below = Math.Max(spot.Y - Horizon, 60);
        return new((spot.X - Middle) / (below * Spread), Focal / below - EyeDistance);
    }

    /// <summary>Where one of so many characters stands in line.</summary>
    public static Vector2 Slot(int index, int count) => new((index - (count - 1) / 2f) * SlotDistance, SlotDepth);

    /// <summary>A step that ends beside the others' stops, so that nobody hides another; the best of some draws where there is little room.</summary>
    public static Vector2 FreeXZ(Vector2 from, IReadOnlyList<Vector2> others, Random dice)
    {
        float GapAfter(Vector2 way) =>
            others.Select(other => Math.Abs(SpotOf(from + way).X - SpotOf(other).X)).DefaultIfEmpty(StopGap).Min();
        var best = RandomXZ(from, dice);
        for (int draw = 1; draw < MostDraws && GapAfter(best) < StopGap; draw++)
        {
            var way = RandomXZ(from, dice);
            if (GapAfter(way) > GapAfter(best))
                best = way;
        }
        return best;
    }

    /// <summary>The next step of a wanderer: on an ellipse around him, turned back at the edges of the area, and never beyond them.</summary>
    public static Vector2 RandomXZ(Vector2 from, Random dice)
    {
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        Vector2 way = new(4 * cos, 16 * sin);
        Vector2 to = from + way;
        var area = RandomMoveArea;
        if (to.X < area.X || to.X > area.Right)
            way.X = -way.X;
        if (to.Y < area.Y || to.Y > area.Top)
            way.Y = -way.Y;
        return Vector2.Clamp(from + way, area.Min, area.Max) - from;
    }
}
