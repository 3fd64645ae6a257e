namespace Performances;

/// <summary>Bends a flat picture into a floor, a ceiling and walls around an inner opening, so that it appears to have depth.</summary>
public sealed class PerspectiveModifierMesh : Component
{
    // csharpier-ignore
    static readonly int[] Triangles =
    [
        1, 0, 5,   5, 0, 4,    1, 15, 3,  3, 15, 14,  3, 14, 2,  14, 12, 2,  2, 12, 0,  13, 0, 12,  9, 8, 1,
        1, 8, 0,   2, 11, 3,   11, 2, 10, 4, 13, 6,   6, 13, 12, 14, 5, 7,   15, 5, 14, 5, 4, 17,   17, 4, 16,
    ];

    public Vector2 OuterSize { get; set; }
    public Vector2 InnerSize { get; set; }

    /// <summary>The heights of the strips above and below the opening.</summary>
    public float TopY { get; set; }
    public float BottomY { get; set; }
    public float InnerOffsetY { get; set; }

    /// <summary>The strips beside the opening and along its bottom.</summary>
    public float InnerSideX { get; set; }
    public float InnerBottomY { get; set; }
    public float InnerTopUV { get; set; }
    public float InnerBottomUV { get; set; }
    public float InnerSideUV { get; set; }
    public float Scale { get; set; } = 1;

    protected override void OnCreated() => UpdateMesh();

    /// <summary>Call this after a change of the measures.</summary>
    public void UpdateMesh()
    {
        var outer = OuterSize / 2;
        var inner = InnerSize / 2;
        float bandBottom = BottomY - outer.Y;
        float bandTop = outer.Y - TopY;
        float middle = InnerOffsetY + (BottomY - TopY) / 2;
        float low = middle - inner.Y;
        float high = middle + inner.Y;
        float side = inner.X + InnerSideX;
        float sideLow = float.Lerp(low, bandBottom, outer.X > inner.X ? Math.Clamp(InnerSideX / (outer.X - inner.X), 0, 1) : 0);
        float innerU = (1 - inner.X / outer.X) / 2;
        Pin Left(float x, float y, float u, float v) => new(new Vector3(-x, y, 0) * Scale, new(u, v));
        static Pin Right(Pin left) => new(left.Place with { X = -left.Place.X }, left.At with { X = 1 - left.At.X });
        static Pin[] Pair(Pin left) => [left, Right(left)];
        Pin sideTop = Left(side, high, InnerSideUV, InnerTopUV);
        Pin sideBottom = Left(side, sideLow, InnerSideUV, InnerBottomUV);
        Object
            .Get<MeshFilter>()
            ?.Mesh = new(
                [
                    .. Pair(Left(outer.X, bandBottom, 0, BottomY / OuterSize.Y)),
                    .. Pair(Left(outer.X, bandTop, 0, 1 - TopY / OuterSize.Y)),
                    .. Pair(Left(inner.X, low, innerU, InnerBottomUV)),
                    .. Pair(Left(inner.X, high, innerU, InnerTopUV)),
                    .. Pair(Left(outer.X, -outer.Y, 0, 0)),
                    .. Pair(Left(outer.X, outer.Y, 0, 1)),
                    sideTop,
                    sideBottom,
                    Right(sideTop),
                    Right(sideBottom),
                    .. Pair(
                        Left(inner.X, low + InnerBottomY, innerU + InnerSideX / OuterSize.X, InnerBottomUV + InnerBottomY / OuterSize.Y)
                    ),
                ],
                Triangles
            );
    }
}

/// <summary>Folds a backdrop into a wall, with a floor and a ceiling that are bent towards the viewer.</summary>
public sealed class PerspectiveModifierMeshBG : Component
{
    static readonly int[] Triangles = [1, 0, 3, 3, 0, 2, 5, 2, 3, 5, 4, 2, 4, 5, 7, 4, 7, 6];

    public float Width { get; set; }
    public float Height { get; set; }

    /// <summary>The distance of the folds from the top and the bottom.</summary>
    public float TopY { get; set; }
    public float BottomY { get; set; }

    /// <summary>The position of the free edges of ceiling and floor.</summary>
    public float TopForward { get; set; }
    public float BottomForward { get; set; }
    public float TopDown { get; set; }
    public float BottomUp { get; set; }
    public float TopYUV { get; set; }
    public float BottomYUV { get; set; }
    public float Scale { get; set; } = 1;

    protected override void OnCreated() => UpdateMesh();

    /// <summary>Call this after a change of the measures.</summary>
    public void UpdateMesh() =>
        Object
            .Get<MeshFilter>()
            ?.Mesh = new(
                [
                    .. Edge(BottomUp - Height / 2, BottomForward, 0),
                    .. Edge(BottomY - Height / 2, 0, BottomYUV),
                    .. Edge(Height / 2 - TopY, 0, TopYUV),
                    .. Edge(Height / 2 - TopDown, TopForward, 1),
                ],
                Triangles
            );

    Pin[] Edge(float y, float z, float v) =>
        [new(new Vector3(-Width / 2, y, z) * Scale, new(0, v)), new(new Vector3(Width / 2, y, z) * Scale, new(1, v))];
}
