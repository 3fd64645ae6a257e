using Engine;

namespace Art.People;

/// <summary>A row of locks: one for every tip, their roots spread along a curve.</summary>
sealed record HairRow(string Layer, string Roots, string Tips, float[] Width, float[] Bend, float[] Curl, int Order, float Dye)
{
    public static readonly Dictionary<string, HairRow[]> Styles = Read();

    static Dictionary<string, HairRow[]> Read() =>
        Sources
            .Sections("hair")
            .ToDictionary(
                s => s.Key,
                s =>
                    s.Value.Select(r => new HairRow(
                            r[0],
                            r[1],
                            r.ElementAtOrDefault(2) ?? "",
                            Sources.Numbers(r, 3, 40),
                            Sources.Numbers(r, 4, 0),
                            Sources.Numbers(r, 5, 0),
                            (int)Sources.Numbers(r, 6, 1)[0],
                            Sources.Numbers(r, 7, 0)[0]
                        ))
                        .ToArray()
            );

    static float Along(float[] v, float t)
    {
        float x = t * (v.Length - 1);
        int i = Math.Min((int)x, v.Length - 2);
        return v.Length == 1 ? v[0] : v[i] + (v[i + 1] - v[i]) * (x - i);
    }

    public IEnumerable<Strand> Locks() => Layer[0] == '=' ? Locks(1).Concat(Locks(-1)) : Locks(1);

    IEnumerable<Strand> Locks(int side)
    {
        using var roots = Curve.Line(Roots, p => new(p.X * side, p.Y));
        using var m = new SKPathMeasure(roots, false, 2);
        var tips = Curve.Points(Tips);
        var all = tips.Select(
                (tip, i) =>
                {
                    float t = tips.Length == 1 ? 0.5f : i / (tips.Length - 1f);
                    m.GetPosition(m.Length * t, out var root);
                    return new Strand(
                        root,
                        new(tip.P.X * side, tip.P.Y),
                        Along(Width, t),
                        Along(Bend, t) * side,
                        Along(Curl, t) * side,
                        Dye,
                        Layer.EndsWith("sweep")
                    );
                }
            )
            .ToList();
        return Order == 0 ? all.OrderByDescending(l => Math.Abs(all.IndexOf(l) - (all.Count - 1) / 2f)).ToList() : all;
    }
}
