namespace Art.World3D;

/// <summary>How finely a figure is modelled.</summary>
/// <param name="Triangles">Their number against that of a figure at middle distance.</param>
/// <param name="Net">The width of the net that is first laid over a shape.</param>
/// <param name="Rings">How many steps a lock of hair has.</param>
public sealed record Detail(string Name, float Triangles, float Net, int Rings)
{
    /// <summary>For a face that fills the picture.</summary>
    public static readonly Detail Close = new("close", 2.6f, 0.72f, 10);

    /// <summary>For a whole figure.</summary>
    public static readonly Detail Near = new("near", 1, 1, 4);

    /// <summary>For a figure on the other side of the pitch.</summary>
    public static readonly Detail Far = new("far", 0.35f, 1, 2);

    /// <summary>Steps of a grid that has so many from near.</summary>
    public int Steps(int count) => this == Close ? count : Math.Max(count * (this == Near ? 3 : 2) / 4, 2);

    /// <param name="isLow">Below the waist, where cameras seldom come near.</param>
    public int Of(int triangles, bool isLow = false) => (int)(triangles * (isLow ? Math.Min(Triangles, 1.5f) : Triangles));

    public float Cell(float width) => width * Net;
}
