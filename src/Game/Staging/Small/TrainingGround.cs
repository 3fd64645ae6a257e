namespace Performances;

/// <summary>
/// Shows a place and whoever stands in it. Things stand on spots of the place's picture, counted from its top left; they
/// look smaller far away, hide behind what is nearer, and throw a shadow.
/// </summary>
public sealed class TrainingGround(TrainingPlace place, int order = 0) : SceneView
{
    /// <summary>Canvas units for a unit of the picture, which fills the screen.</summary>
    public float Scale { get; } = 1920 / place.Content.Width;
    readonly SceneObject things = Group("Things");
    readonly List<(SceneObject Object, float Depth)> layers = [];

    public TrainingPlace Place => place;

    /// <summary>The light that falls on everything here.</summary>
    public Color Light { get; } = Color.Parse(place.Content.Light);

    protected override SceneObject Build()
    {
        SceneObject back = Group("Back"),
            front = Group("Front");
        foreach (var (layer, picture) in place.Content.Layers.Zip(place.Layers))
        {
            var image = new Image { Sprite = picture, TakesHits = false };
            var node = SceneObject.Flat(layer.Name, image).At(Center, 0, 0, picture.Size.X * Scale, picture.Size.Y * Scale);
            (layer.Depth > 1 ? front : back).AddChild(node);
            layers.Add((node, layer.Depth));
        }
        // What moves is painted without what stands still.
        things.Add(new Canvas { Order = order + 1 });
        front.Add(new Canvas { Order = order + 2, TakesHits = false });
        return Group("Ground", back, things, front);
    }

    /// <summary>Moves the view sideways, in units of the picture: near things move more.</summary>
    public void Look(float x)
    {
        foreach (var (node, depth) in layers)
            node.Rect.AnchoredPosition = new(-x * depth * Scale, 0);
        things.Rect.AnchoredPosition = new(-x * Scale, 0);
    }

    /// <param name="isFlat">Lies below all feet and throws no shadow.</param>
    public Standing Put(INode thing, Vector2 spot, bool isFlat = false)
    {
        var standing = new Standing(this) { IsFlat = isFlat };
        var stand = SceneObject.Flat(thing.Object.Name + "Stand", standing);
        if (!isFlat)
            stand.AddChild(Shadow.Make(place.Content));
        stand.AddChild(thing);
        things.AddChild(stand);
        standing.Spot = spot;
        return standing;
    }

    internal Vector2 PositionOf(Vector2 spot) => new Vector2(spot.X - place.Content.Width / 2, place.Content.Height / 2 - spot.Y) * Scale;

    /// <summary>How large a figure looks here, in the picture's units for one of its own.</summary>
    public float SizeAt(float y)
    {
        var floor = place.Content;
        return floor.FarSize + (floor.NearSize - floor.FarSize) * (y - floor.Far) / (floor.Near - floor.Far);
    }
}

/// <summary>Keeps a thing on its spot of the ground.</summary>
public sealed class Standing(TrainingGround ground) : Component
{
    Vector2 spot;

    public TrainingGround Ground => ground;
    public bool IsFlat { get; init; }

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

    float Depth => IsFlat ? float.MinValue : spot.Y;

    /// <summary>Only neighbours can have changed sides since the last step.</summary>
    void Sort()
    {
        var siblings = Object.Parent!.Children;
        int at = Object.Place,
            to = at;
        while (to > 0 && siblings[to - 1].Get<Standing>()!.Depth > Depth)
            to--;
        while (to < siblings.Count - 1 && siblings[to + 1].Get<Standing>()!.Depth < Depth)
            to++;
        if (to != at)
            Object.Place = to;
    }
}
