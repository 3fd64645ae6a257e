/*
 * Turns a figure's layer into a textured triangle grid and deforms it for a pose. The constructor
 * works out what stays fixed: rest points, their depths, triangles and row opacities. Bend then
 * rewrites Places and Alpha in place, and for a layer with a window Texels too, so it must run
 * before these are read for a new pose.
 */
namespace Engine;

/// <summary>One layer of an animated figure, with the current positions of its grid points.</summary>
public sealed class FigureMesh
{
    readonly float scale;
    readonly Vector2 corner;
    readonly Vector2 page;
    readonly Vector2[] rest;
    readonly float[] depth;

    internal FigureMesh(FigureLayer layer, float scale)
    {
        Layer = layer;
        this.scale = scale;
        corner = new(layer.Box[0], layer.Box[1]);
        page = new(layer.Page[0], layer.Page[1]);
        var even = Even(layer);
        var drawn = layer.Drawn == null ? even : Points(layer.Drawn);
        rest = layer.Rest == null ? even : Points(layer.Rest);
        // Taken from the rest points once, so shifting a point later does not change its depth.
        depth = [.. rest.Select(point => FigureRig.DepthAt(point, layer))];
        Places = [.. rest];
        Texels = [.. drawn.Select(Texel)];
        Strengths = layer.Window is { } window ? [.. Enumerable.Range(0, rest.Length).Select(i => window[i / (layer.Columns + 1)])] : null;
        // Three indices make a triangle, so i / 3 is its number: a Blank of [1] drops indices 3 to
        // 5. Without a Blank all stay.
        Indices = [.. Triangles(layer.Columns, layer.Rows).Where((_, i) => layer.Blank?.Contains(i / 3) != true)];
    }

    public FigureLayer Layer { get; }

    /// <summary>The positions in the figure, with y pointing down.</summary>
    public Vector2[] Places { get; }

    /// <summary>The positions on the page, in pixels.</summary>
    public Vector2[] Texels { get; }

    /// <summary>The opacity of each point; null if it is the same for all.</summary>
    public float[]? Strengths { get; }
    public int[] Indices { get; }

    /// <summary>True if nothing moves the layer and its picture fills its box.</summary>
    public bool IsAtRest => Layer is { Drawn: null, Rest: null } && Places.AsSpan().SequenceEqual(rest);

    /// <summary>The opacity of the whole layer.</summary>
    public float Alpha { get; private set; }

    /// <summary>
    /// With scale 2, corner (10, 20) and page (100, 0), the point (13, 20) maps to (106, 0).
    /// </summary>
    Vector2 Texel(Vector2 point) => page + (point - corner) * scale;

    static Vector2[] Even(FigureLayer layer)
    {
        int across = layer.Columns + 1;
        var points = new Vector2[across * (layer.Rows + 1)];
        float width = (layer.Box[2] - layer.Box[0]) / layer.Columns;
        float height = (layer.Box[3] - layer.Box[1]) / layer.Rows;
        for (int i = 0; i < points.Length; i++)
            points[i] = new(layer.Box[0] + i % across * width, layer.Box[1] + i / across * height);
        return points;
    }

    static Vector2[] Points(float[] numbers) => [.. numbers.Chunk(2).Select(static pair => new Vector2(pair[0], pair[1]))];

    /// <summary>
    /// The last point of a row starts no cell and is skipped. For two columns and one row, point 0
    /// gives 0, 1, 3 and 1, 4, 3. Blank relies on this order.
    /// </summary>
    static int[] Triangles(int columns, int rows)
    {
        int across = columns + 1;
        var indices = new List<int>(columns * rows * 6);
        for (int i = 0; i < across * rows; i++)
            if (i % across < columns)
                indices.AddRange([i, i + 1, i + across, i + 1, i + across + 1, i + across]);
        return [.. indices];
    }

    internal void Bend(FigurePose pose, FigureRig rig)
    {
        // A layer that is not seen keeps its earlier places, so check Alpha before using them.
        Alpha = Seen(pose);
        if (Alpha <= 0)
            return;
        // Starting from rest keeps the shifts of successive frames from adding up.
        rest.CopyTo(Places, 0);
        foreach (var shift in Layer.Shifts)
        {
            float weight = Weight(shift, pose);
            if (weight == 0)
                continue;
            for (int i = 0; i < Places.Length; i++)
                Places[i] += new Vector2(shift.By[i * 2], shift.By[i * 2 + 1]) * weight;
        }
        // Must come after the shifts and before the rig: the window's shifts uncover other parts
        // of the picture, while the rig's movement carries the picture along.
        if (Layer.Window != null)
            Slide(pose);
        for (int i = 0; i < Places.Length; i++)
            Places[i] = rig.Move(Places[i], depth[i], Layer);
    }

    void Slide(FigurePose pose)
    {
        var away = Vector2.Zero;
        foreach (var slide in Layer.Slides)
            away += new Vector2(slide.By[0], slide.By[1]) * Weight(slide, pose);
        // Subtracting moves the picture forwards: with away (3, 0), the point at x 10 shows what
        // lies at 7.
        for (int i = 0; i < Places.Length; i++)
            Texels[i] = Texel(Places[i] - away);
    }

    /// <summary>
    /// A second parameter scales the first: 0.5 and 0.4 give 0.2.
    /// </summary>
    static float Weight(FigureShift shift, FigurePose pose) => pose[shift.Parameter] * (shift.Times is { } times ? pose[times] : 1);

    float Seen(FigurePose pose)
    {
        // From is included and To is not, so of two spans that meet at a value only the upper one
        // shows there.
        if (Layer.Show is { } show && (pose[show.Parameter] < show.From || pose[show.Parameter] >= show.To))
            return 0;
        return Layer.Fade is { } fade ? Math.Clamp(pose[fade], 0, 1) : 1;
    }
}
