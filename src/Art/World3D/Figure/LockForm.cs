namespace Art.World3D;

/// <summary>The colours of a lock's parts.</summary>
enum LockInk
{
    Plain,
    Shaded,
    Line,
}

/// <summary>
/// One corner of the cross-section: its position across the lock near the end (from -1 to 1), its height, and its position at the root.
/// Lines and shaded sides have no width there, so that the crown stays plain.
/// </summary>
readonly record struct LockCorner(float X, float Y, LockInk Ink, float Root)
{
    public float At(float t) => Root + (X - Root) * Clay.Smooth((t - 0.2f) / 0.4f);
}

/// <summary>
/// The cross-section of all locks in one level of detail. In the closer ones it has dark edges like the locks of a drawing.
/// </summary>
sealed record LockForm(LockCorner[] Corners)
{
    static LockCorner Plain(float x, float y) => new(x, y, LockInk.Plain, x);

    static readonly LockCorner[] Front =
    [
        new(-1, 0, LockInk.Line, -1),
        new(-0.9f, 0.2f, LockInk.Line, -1),
        new(-0.9f, 0.2f, LockInk.Plain, -1),
        Plain(-0.15f, 0.95f),
        new(0.5f, 0.78f, LockInk.Plain, 1),
        new(0.5f, 0.78f, LockInk.Shaded, 1),
        new(0.88f, 0.24f, LockInk.Shaded, 1),
        new(0.88f, 0.24f, LockInk.Line, 1),
        new(1, 0, LockInk.Line, 1),
    ];

    /// <summary>The forms without and with a visible inner side.</summary>
    static readonly LockForm Covered = new([.. Front, new(0, -0.5f, LockInk.Line, 0)]);
    static readonly LockForm Open = new([
        .. Front,
        new(1, 0, LockInk.Shaded, 1),
        new(0, -0.5f, LockInk.Shaded, 0),
        new(-1, 0, LockInk.Shaded, -1),
    ]);
    static readonly LockForm Near = FromNear(LockInk.Line);
    static readonly LockForm Spike = FromNear(LockInk.Shaded);
    static readonly LockForm Far = new([Plain(-1, 0), Plain(0, 0.9f), Plain(1, 0)]) { IsPointed = true };

    /// <summary>
    /// The closest form. Its colours blend into each other, which needs few corners. The edge has the colour of the inner side.
    /// </summary>
    static LockForm FromNear(LockInk edge) =>
        new([new(-1, 0, edge, -1), new(-0.75f, 0.5f, LockInk.Plain, -1), new(0.6f, 0.7f, LockInk.Plain, 1), new(1, 0, edge, 1)])
        {
            IsPointed = true,
        };

    public static LockForm Of(Detail detail, Lock one) =>
        detail == Detail.Far ? Far
        : detail == Detail.Near
            ? one.IsSpike ? Spike
                : Near
        : one.ShowsInside ? Open
        : Covered;

    /// <summary>True if it begins and ends in a single corner. From afar it cannot be seen that not all colours reach the tip.</summary>
    bool IsPointed { get; init; }

    /// <summary>The cross-section at one ring.</summary>
    public LockCorner[] At(int ring, int rings) => IsPointed && (ring == 0 || ring == rings) ? [Corners[1]] : Corners;

    public void Stitch(ModelMaker m, int first, int rings)
    {
        int sides = Corners.Length;
        int Place(int ring, int corner) =>
            !IsPointed ? ring * sides + corner
            : ring == 0 ? 0
            : 1 + (ring - 1) * sides + (ring == rings ? 0 : corner);
        void Face(int a, int b, int c) => m.Corners.AddRange([(ushort)(first + a), (ushort)(first + b), (ushort)(first + c)]);
        for (int side = 0; side < sides; side++)
        {
            int next = (side + 1) % sides;
            // Where the ink changes, two corners share a place.
            if (Corners[side].X == Corners[next].X)
                continue;
            for (int ring = 0; ring < rings; ring++)
            {
                int a = Place(ring, side);
                int b = Place(ring, next);
                int c = Place(ring + 1, side);
                if (a != b)
                    Face(b, a, c);
                // The tip has no width.
                if (ring < rings - 1)
                    Face(Place(ring + 1, next), b, c);
            }
        }
    }
}
