namespace Art.World3D;

/// <summary>The level of detail of a figure.</summary>
/// <param name="Triangles">The number of triangles in relation to a figure at middle distance.</param>
/// <param name="Net">The cell size of the net that is first laid over a shape.</param>
/// <param name="Rings">How many steps a lock of hair has.</param>
public sealed record Detail(string Name, float Triangles, float Net, int Rings)
{
    /// <summary>For a face that fills the picture.</summary>
    public static readonly Detail Close = new("close", 2.6f, 0.72f, 10);

    /// <summary>For a whole figure.</summary>
    public static readonly Detail Near = new("near", 1, 1, 4);

    /// <summary>For a figure on the other side of the pitch.</summary>
    public static readonly Detail Far = new("far", 0.35f, 1, 2);

    /// <summary>Scales the number of a grid's steps, which is given for the closest detail.</summary>
    public int Steps(int count) => this == Close ? count : Math.Max(count * (this == Near ? 3 : 2) / 4, 2);

    /// <param name="isLow">True below the waist, where cameras seldom come close.</param>
    public int Of(int triangles, bool isLow = false) => (int)(triangles * (isLow ? Math.Min(Triangles, 1.5f) : Triangles));

    public float Cell(float width) => width * Net;
}
