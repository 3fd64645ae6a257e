using Art.Interface;

namespace QV.Tutorial;

/// <summary>
/// The shape of the tutorial's frame around an object: that of the button, card or panel, or a rectangle with two round corners. A hole
/// in the dark cover has the same shape.
/// </summary>
sealed class ShutterForm
{
    const int RoundSteps = 12;

    /// <summary>How far the sharp corners of the hole reach beyond the frame, whose corners are slightly rounded.</summary>
    const float Tip = 5;

    /// <summary>The frame fills the margin, and reaches below the edge of the object so that nothing dark shows between them.</summary>
    const float LineWidth = TouchShutter.Margin + 2;

    public static readonly ShutterForm Box = new(
        "focus",
        static r => Shape.Round(r, 3),
        static r => [r.Min, new(r.X, r.Top), r.Max, new(r.Right, r.Y)]
    );

    /// <summary>For other objects. The corners are as round as the margin allows without covering a corner of the object.</summary>
    static readonly ShutterForm Plain = Standing(30);
    static readonly ShutterForm Leaning = new("leaning focus", static r => Shape.Sail(r), LeaningOutline);
    static readonly ShutterForm Round = new("round focus", static r => Shape.Round(r, r.Width / 2), RoundOutline);

    static readonly ShutterForm Hexagon = new(
        "hexagon focus",
        static r => Shape.Corners([.. HexagonOutline(new(r.Left, r.Top, r.Width, r.Height)).Select(static p => (p.X, p.Y, 14f))]),
        HexagonOutline
    );

    readonly Func<Rect, IEnumerable<Vector2>> outline;

    ShutterForm(string name, Func<SkiaSharp.SKRect, SkiaSharp.SKPath> shape, Func<Rect, IEnumerable<Vector2>> outline)
    {
        this.outline = outline;
        FrameName = name;
        FrameShape = shape;
    }

    string FrameName { get; }
    Func<SkiaSharp.SKRect, SkiaSharp.SKPath> FrameShape { get; }

    public Sprite Frame => Parts.Whole(FrameName, (pen, r) => pen.Line(FrameShape(r.Grow(-LineWidth / 2)), Look.Colors.Lemon, LineWidth));

    /// <summary>The frame of the keyboard's mark, which has to be visible on any background.</summary>
    public Sprite Mark =>
        Parts.Whole(
            $"{FrameName} mark",
            (pen, r) =>
            {
                pen.Line(FrameShape(r.Grow(-7)), Look.Colors.Ink, 15);
                pen.Line(FrameShape(r.Grow(-7)), Look.Colors.Lemon, 6);
            }
        );

    /// <summary>The object whose shape is shown for a target: the hexagon around its clickable area, or the target itself.</summary>
    public static SceneObject WholeOf(SceneObject target) =>
        target.Parent is { } parent && parent.Get<IHexagon>() != null ? parent : target;

    public static ShutterForm Of(SceneObject target) => HasPlate(target) ? Leaning : FormOf(target);

    /// <summary>The panels of a board are areas with a leaning plate on them. A lower plate is only the heading of a card.</summary>
    static bool HasPlate(SceneObject target) =>
        target.Children.Any(part => part.Get<Image>()?.Sprite == Parts.Plate && part.Rect.Size.Y > target.Rect.Size.Y / 2);

    static ShutterForm FormOf(SceneObject target) =>
        target.Get<QVButton>()?.Body switch
        {
            null when target.Get<IRound>() != null => Round,
            null when target.Get<IHexagon>() != null => Hexagon,
            null when Ground(target) is { } ground => ground.IsLeaning ? Leaning : Standing(ground.Shoulder + TouchShutter.Margin),
            null => Plain,
            { IsRound: true } => Round,
            _ => Leaning,
        };

    /// <summary>The plate or panel of an object: the object itself, a part of the same size, or what lies below an invisible button.</summary>
    static SkinSprite? Ground(SceneObject target) => GroundWithin(target) ?? First(Below(target));

    /// <summary>The objects of the same size that an invisible button covers.</summary>
    public static IEnumerable<SceneObject> Below(SceneObject target) =>
        target.Parent?.Children.Where(part => part != target && IsOverlaid(part, target)) ?? [];

    /// <summary>Whether an object has an edge that a frame can follow. A figure or a group of things is bright enough without one.</summary>
    public static bool HasEdge(SceneObject target) =>
        target.Get<RoundArea>()?.Figure == null && (Of(WholeOf(target)) != Plain || GroundBehind(target) != null);

    /// <summary>The panel on which an object without a ground of its own lies. Its dark texts would not be readable without it.</summary>
    public static SceneObject? GroundBehind(SceneObject target)
    {
        if (target.Get<QVButton>() != null || GroundWithin(target) != null || HasRowsWithGround(target))
            return null;
        var front = target;
        for (var above = target.Parent; above != null && above.Get<Canvas>() == null; above = above.Parent)
        {
            foreach (var part in above.Children.TakeWhile(part => part != front).Reverse().Append(above))
                if (part.IsActiveInTree && part.Get<Image>()?.Sprite is SkinSprite { Shoulder: > 0 } && Holds(part, target))
                    return part;
            front = above;
        }
        return null;
    }

    static bool HasRowsWithGround(SceneObject target) =>
        target.Get<ScrollView>()?.Content.Object.Children.Any(static row => row.IsActiveInTree && GroundWithin(row) != null) == true;

    static bool Holds(SceneObject ground, SceneObject target)
    {
        var middle = ground.Transform.ToLocal(target.Transform.ToWorld(new(target.Rect.Area.Center, 0)));
        return ground.Rect.Contains(new(middle.X, middle.Y)) && ground.Rect.Size.Y >= target.Rect.Size.Y;
    }

    static SkinSprite? GroundWithin(SceneObject target) =>
        target.Get<Image>()?.Sprite is SkinSprite sprite && (sprite.IsLeaning || sprite.Shoulder > 0)
            ? sprite
            : First(target.Children.Where(part => IsAsLarge(part, target)));

    static SkinSprite? First(IEnumerable<SceneObject> parts) => parts.Select(GroundWithin).FirstOrDefault(static found => found != null);

    static bool IsOverlaid(SceneObject ground, SceneObject cover) =>
        IsAsLarge(ground, cover) && Vector2.Distance(ground.Rect.AnchoredPosition, cover.Rect.AnchoredPosition) < 1;

    public static bool IsAsLarge(SceneObject part, SceneObject whole) => Vector2.Distance(part.Rect.Size, whole.Rect.Size) < 1;

    /// <summary>The corners of the hole in this area, in order.</summary>
    public Vector2[] Outline(Rect area) => [.. outline(area)];

    /// <summary>Forms with the same frame are equal, so that the cover is not drawn again for them.</summary>
    public override bool Equals(object? other) => other is ShutterForm form && form.FrameName == FrameName;

    public override int GetHashCode() => FrameName.GetHashCode(StringComparison.Ordinal);

    static ShutterForm Standing(float shoulder) =>
        new($"standing focus {shoulder}", r => Shape.Sheet(r, shoulder), r => StandingOutline(r, shoulder));

    /// <summary>The shape of cards: like that of buttons, but with upright sides.</summary>
    static IEnumerable<Vector2> StandingOutline(Rect r, float shoulder)
    {
        var room = new Vector2(shoulder, -shoulder);
        var upper = Arc(new Vector2(r.X, r.Top) + room, shoulder, MathF.PI, MathF.PI / 2, RoundSteps);
        var lower = Arc(new Vector2(r.Right, r.Y) - room, shoulder, 0, -MathF.PI / 2, RoundSteps);
        var along = new Vector2(Tip, 0);
        var up = new Vector2(0, Tip);
        return [r.Min + along, r.Min + up, .. upper, r.Max - along, r.Max - up, .. lower];
    }

    /// <summary>The shape of buttons: sharp at the upper right and the lower left, round at the other two.</summary>
    static IEnumerable<Vector2> LeaningOutline(Rect r)
    {
        float lean = r.Height * Look.Lean;
        float radius = r.Height * 0.3f;
        float slant = MathF.Atan(Look.Lean);
        // The distance along the upper edge from the corner to the beginning of its rounding.
        float way = radius / MathF.Tan((MathF.PI / 2 + slant) / 2);
        var shoulder = new Vector2(r.X + lean + way, r.Top - radius);
        var upper = Arc(shoulder, radius, MathF.PI - slant, MathF.PI / 2, RoundSteps);
        var lower = Arc(r.Min + r.Max - shoulder, radius, -slant, -MathF.PI / 2, RoundSteps);
        var along = new Vector2(Tip, 0);
        var up = new Vector2(Tip * Look.Lean, Tip);
        return [r.Min + along, r.Min + up, .. upper, r.Max - along, r.Max - up, .. lower];
    }

    /// <summary>A circle, or upright sides between two half circles.</summary>
    static IEnumerable<Vector2> RoundOutline(Rect r)
    {
        float radius = r.Width / 2;
        var up = new Vector2(0, r.Height / 2 - radius);
        return
        [
            .. Arc(r.Center + up, radius, 0, MathF.PI, RoundSteps * 2),
            .. Arc(r.Center - up, radius, MathF.PI, MathF.Tau, RoundSteps * 2),
        ];
    }

    static IEnumerable<Vector2> HexagonOutline(Rect r)
    {
        var tip = new Vector2(r.Width / 4, 0);
        return
        [
            new(r.X, r.Center.Y),
            new Vector2(r.X, r.Top) + tip,
            r.Max - tip,
            new(r.Right, r.Center.Y),
            new Vector2(r.Right, r.Y) - tip,
            r.Min + tip,
        ];
    }

    static IEnumerable<Vector2> Arc(Vector2 center, float radius, float from, float to, int steps) =>
        Enumerable.Range(0, steps + 1).Select(i => center + radius * Unit(from + (to - from) * i / steps));

    static Vector2 Unit(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}
