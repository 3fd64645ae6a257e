namespace Performances;

/// <summary>Keeps an object at its spot of the ground and in the right drawing order.</summary>
public sealed class Standing(TrainingGround ground) : Component
{
    Vector2 spot;
    float height;
    int order;

    public TrainingGround Ground => ground;
    public bool IsFlat { get; init; }
    public required SceneObject Thing { get; init; }
    public SceneObject? Shadow { get; internal set; }

    public Vector2 Spot
    {
        get => spot;
        set
        {
            spot = value;
            Rect.AnchoredPosition = ground.PositionOf(value);
            Rect.LocalScale = new(ground.SizeAt(value.Y) * ground.Scale);
            Sort();
        }
    }

    /// <summary>The position in field units. Its y lifts the object; the shadow stays on the floor.</summary>
    public Vector3 Position
    {
        get => ground.PointOf(spot) with { Y = height };
        set
        {
            if (value.Y != height)
                Thing.Rect.AnchoredPosition = Thing.Rect.AnchoredPosition with { Y = value.Y * TrainingGround.UnitHeight };
            height = value.Y;
            Spot = ground.SpotOf(value);
        }
    }

    /// <summary>Things of a higher order are drawn over those of a lower one, whatever their depth.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            Sort();
        }
    }

    (int, float) Rank => (IsFlat ? int.MinValue : order, spot.Y);

    /// <summary>The point of the field where an offset in the object's own units appears.</summary>
    public Vector3 PointAt(float x, float y) =>
        Position + new Vector3(x * ground.SizeAt(spot.Y) / TrainingGround.UnitWidth, y / TrainingGround.UnitHeight, 0);

    /// <summary>Moves the object to its place among its siblings, which are sorted already.</summary>
    void Sort()
    {
        var siblings = Object.Parent!.Children;
        int at = Object.Place;
        int to = at;
        while (to > 0 && siblings[to - 1].Get<Standing>()!.Rank.CompareTo(Rank) > 0)
            to--;
        while (to < siblings.Count - 1 && siblings[to + 1].Get<Standing>()!.Rank.CompareTo(Rank) < 0)
            to++;
        if (to != at)
            Object.Place = to;
    }
}
