namespace Performances;

/// <summary>
/// Shows a place and the characters in it. Objects have spots in the picture of the place, counted from its top left. Those further away
/// are smaller and lie behind the nearer ones; each has a shadow. A spot can also be given in field units: x to the right from the middle,
/// y up, z away from the viewer. A figure is 3.6 field units high, the picture 20.8 wide.
/// </summary>
public sealed class TrainingGround(TrainingPlace place, int order = 0) : SceneView
{
    /// <summary>The units of the picture for one field unit of width.</summary>
    public const float UnitWidth = 64;

    /// <summary>The units of a figure for one field unit of height.</summary>
    public const float UnitHeight = 125;

    /// <summary>The canvas units for one unit of the picture, which fills the screen.</summary>
    public float Scale { get; } = 1920 / place.Content.Width;
    const float Overlap = 2;

    /// <summary>Layers from this depth on are fixed to the upper edge of the window.</summary>
    const float HangingDepth = 1.2f;
    readonly SceneObject things = Group("Things");
    readonly List<SceneObject> edges = [];
    readonly List<(SceneObject Object, float Depth)> layers = [];

    public TrainingPlace Place => place;

    /// <summary>The z of the near and of the far edge of the floor.</summary>
    public (float Near, float Far) DepthRange { get; init; } = (-5, 5);

    /// <summary>The colour of the light on everything in this place.</summary>
    public Color Light { get; } = Color.Parse(place.Content.Light);

    protected override SceneObject Build()
    {
        SceneObject back = Group("Back");
        SceneObject front = Group("Front");
        foreach (var (layer, picture) in place.Content.Layers.Zip(place.Layers))
        {
            var image = new Image { Sprite = picture, TakesHits = false };
            var node = SceneObject.Flat(layer.Name, image).At(Center, 0, 0, picture.Size.X * Scale, picture.Size.Y * Scale);
            // Mirrored copies continue the picture on both sides, for wide windows and camera pans.
            foreach (int side in (int[])[-1, 1])
            {
                var copy = SceneObject.Flat("Mirrored", new Image { Sprite = picture, TakesHits = false });
                node.AddChild(
                    copy.At(Center, side * (picture.Size.X * Scale - Overlap), 0, picture.Size.X * Scale, picture.Size.Y * Scale)
                );
                copy.Transform.LocalScale = new(-1, 1, 1);
                if (layer.Depth < HangingDepth)
                    Continue(copy, picture);
            }
            if (layer.Depth < HangingDepth)
                Continue(node, picture);
            (layer.Depth > 1 ? front : back).AddChild(node);
            layers.Add((node, layer.Depth));
        }
        // Moving things have a canvas of their own, so that the ground is not painted anew with them.
        things.Add(new Canvas { Order = order + 1 });
        front.Add(new Canvas { Order = order + 2, TakesHits = false });
        return Group("Ground", back, things, front);
    }

    /// <summary>Extends a layer above and below its picture.</summary>
    void Continue(SceneObject layer, Sprite picture)
    {
        const float inset = 0.003f;
        var size = picture.Size * Scale;
        foreach (int side in (int[])[-1, 1])
        {
            var edge = SceneObject.Flat(
                "Edge",
                new Image { Sprite = new EdgeSprite(picture, side > 0 ? inset : 1 - inset), TakesHits = false }
            );
            layer.AddChild(edge.At(Center, 0, side * (size.Y - Overlap), size.X, size.Y));
            edge.IsActive = false;
            edges.Add(edge);
        }
    }

    /// <summary>Whether sky and floor are extended beyond the picture, for a window that shows more than that.</summary>
    public bool GoesOn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            edges.ForEach(edge => edge.IsActive = value);
        }
    }

    /// <summary>The height of the window's upper edge above that of the picture, in canvas units.</summary>
    public float WindowTop { get; set; }

    /// <summary>Scrolls the view sideways, in units of the picture. Near layers move more.</summary>
    public void Look(float x)
    {
        foreach (var (node, depth) in layers)
            node.Rect.AnchoredPosition = new(-x * depth * Scale, depth < HangingDepth ? 0 : WindowTop);
        things.Rect.AnchoredPosition = new(-x * Scale, 0);
    }

    /// <param name="isFlat">The object lies under all feet and has no shadow.</param>
    public Standing Put(INode thing, Vector2 spot, bool isFlat = false, bool hasShadow = true)
    {
        var standing = new Standing(this) { IsFlat = isFlat, Thing = thing.Object };
        var stand = SceneObject.Flat(thing.Object.Name + "Stand", standing);
        if (!isFlat && hasShadow)
            stand.AddChild(standing.Shadow = Shadow.Make(place.Content));
        stand.AddChild(thing);
        things.AddChild(stand);
        standing.Spot = spot;
        return standing;
    }

    /// <summary>The spot of the picture for a point of the field.</summary>
    public Vector2 SpotOf(Vector3 position) =>
        new(
            place.Content.Width / 2 + position.X * UnitWidth,
            float.Lerp(place.Content.Near, place.Content.Far, (position.Z - DepthRange.Near) / (DepthRange.Far - DepthRange.Near))
        );

    /// <summary>The point of the field for a spot on the floor.</summary>
    public Vector3 PointOf(Vector2 spot) =>
        new(
            (spot.X - place.Content.Width / 2) / UnitWidth,
            0,
            float.Lerp(DepthRange.Near, DepthRange.Far, (place.Content.Near - spot.Y) / (place.Content.Near - place.Content.Far))
        );

    /// <summary>The position of a point of the field, in the world coordinates of the canvas.</summary>
    public Vector3 ToCanvas(Vector3 position)
    {
        var spot = SpotOf(position);
        var lifted = spot with { Y = spot.Y - position.Y * UnitHeight * SizeAt(spot.Y) };
        return things.Transform.ToWorld(new(PositionOf(lifted), 0));
    }

    internal Vector2 PositionOf(Vector2 spot) => new Vector2(spot.X - place.Content.Width / 2, place.Content.Height / 2 - spot.Y) * Scale;

    /// <summary>The scale of a figure at this height of the picture.</summary>
    public float SizeAt(float y)
    {
        var floor = place.Content;
        return floor.FarSize + (floor.NearSize - floor.FarSize) * (y - floor.Far) / (floor.Near - floor.Far);
    }
}
