namespace QV;

/// <summary>Finds the objects that the keyboard can mark, and the next one in a direction.</summary>
static class KeySpots
{
    /// <summary>The objects that a click in their middle would press. Those that fill the screen need no mark: Enter taps them.</summary>
    public static List<SceneObject> All() => [.. App.Current.Scenes.All().Where(IsOpen)];

    /// <summary>Those that the arrow keys and Tab can mark.</summary>
    public static List<SceneObject> Choices() => All().FindAll(static node => node.Get<IKeyed>() == null);

    static bool IsOpen(SceneObject node) =>
        Takes(node)
        && node.Get<QVButton>() is not { IsUsed: false }
        && Reach.PointOf(node) is { } at
        && TakerAt(at) == node
        && !Reach.IsPlane(node);

    static bool Takes(SceneObject node) => node.Components.Any(static part => part is Selectable or IMarkable && part.IsRunning);

    static SceneObject? TakerAt(Vector2 point)
    {
        var hit = Screen.ObjectAt(point);
        while (hit != null && !Takes(hit))
            hit = hit.Parent;
        return hit;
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

    /// <summary>The index of the box in the last row in a direction that is most nearly level with a place, or -1.</summary>
    public static int Outermost(Rect from, Vector2 way, IReadOnlyList<Rect> boxes)
    {
        if (boxes.Count == 0)
            return -1;
        var across = new Vector2(way.Y, way.X);
        float Far(Rect box) => Math.Max(Vector2.Dot(box.Min, way), Vector2.Dot(box.Max, way));
        float Near(Rect box) => Math.Min(Vector2.Dot(box.Min, way), Vector2.Dot(box.Max, way));
        float row = Near(boxes.MaxBy(Far));
        return Enumerable
            .Range(0, boxes.Count)
            .Where(i => Far(boxes[i]) > row)
            .MinBy(i => Math.Abs(Vector2.Dot(boxes[i].Center - from.Center, across)));
    }

    /// <summary>The list that holds an object. Pages have buttons to turn them, and a list without end has no last row.</summary>
    public static ScrollView? ListOf(SceneObject? node)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<ScrollView>() is { IsEndless: false } list and not SwipeController)
                return list;
        return null;
    }

    /// <summary>The list around an object that can still scroll in this direction. Pages have buttons to turn them.</summary>
    public static ScrollView? ListAround(SceneObject? node, Vector2 way)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<ScrollView>() is { } list and not SwipeController && list.HasMore(way))
                return list;
        return null;
    }

    /// <summary>The object that lies beside the list around another one, nearest to that one. Its row may have nothing beside it.</summary>
    public static SceneObject? BesideList(SceneObject? node, Vector2 way, List<SceneObject> spots)
    {
        if (node?.Parent?.GetAbove<ScrollView>() is not { } around || around is SwipeController)
            return null;
        var list = Reach.BoxOf(around.Object);
        var from = Reach.BoxOf(node).Center;
        return spots
            .Where(spot =>
                Reach.BoxOf(spot) is var box
                && (way.X < 0 ? box.Right <= list.X : box.X >= list.Right)
                && box.Y < list.Top
                && box.Top > list.Y
            )
            .MinBy(spot => Vector2.Distance(Reach.BoxOf(spot).Center, from));
    }

    /// <summary>Scrolls the list around an object until the whole object is visible.</summary>
    public static void ShowWhole(SceneObject node)
    {
        const float margin = 18;
        if (node.Parent?.GetAbove<ScrollView>() is not { } list || list is SwipeController || list.Object.Canvas is not { } canvas)
            return;
        var window = Reach.BoxOf(list.Object);
        var box = Reach.BoxOf(node);
        float room = margin * canvas.Scale;
        if (box.Height + 2 * room < window.Height)
            list.ScrollBy(new(0, Over(window.Y - box.Y, room) - Over(box.Top - window.Top, room)));
        if (box.Width + 2 * room < window.Width)
            list.ScrollBy(new(Over(box.Right - window.Right, room) - Over(window.X - box.X, room), 0));

        float Over(float pixels, float more) => Math.Max(pixels + more, 0) / canvas.Scale;
    }
}
