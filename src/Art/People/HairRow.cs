using Engine;

namespace Art.People;

/// <summary>A row of hair.txt: locks whose roots are spread between two points, or one shape.</summary>
sealed class HairRow(string[] cells)
{
    public static readonly Dictionary<string, HairRow[]> Styles = Sources
        .Sections("hair")
        .ToDictionary(static style => style.Key, static style => style.Value.Select(static row => new HairRow(row)).ToArray());

    public string Layer { get; } = cells[0].TrimStart('=');
    public string Points => cells[1];

    /// <summary>False if the points are the outline of a shape.</summary>
    public bool HasLocks => cells.Length > 2;

    float Option(string name, float otherwise) =>
        cells.ElementAtOrDefault(3)?.Split(' ') is { } words && Array.IndexOf(words, name) is >= 0 and var at
            ? SectionText.Number(words[at + 1])
            : otherwise;

    public IEnumerable<Strand> Locks() => cells[0][0] == '=' ? Locks(1).Concat(Locks(-1)) : Locks(1);

    IEnumerable<Strand> Locks(int side)
    {
        var roots = Curve.Points(Points);
        var tips = cells[2].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float arch = Option("arch", 1);
        for (int i = 0; i < tips.Length; i++)
        {
            var v = Sources.Numbers(tips[i].Replace(',', ' '));
            // The mirrored half differs a little, or the hair would look stamped.
            float off = side < 0 ? MathF.Sin(v[0] + v[1] * 1.7f) : 0;
            SKPoint root =
                roots[0].P.Towards(roots[^1].P, tips.Length == 1 ? 0 : i / (tips.Length - 1f)) - new SKPoint(0, arch == 1 ? 12 : 0);
            SKPoint tip = new(v[0] + 2 * off, v[1] + 8 * off);
            SKPoint way = tip - root;
            // A lock first follows the round of the skull, and ends in the direction given.
            var arrives = tip - Curve.Heading(v[2]).Times(Math.Min(way.Length * 0.4f, Math.Abs(v[2]) > 25 ? 52 : 150));
            if (Layer == "bang" && Math.Abs(v[2]) <= 25)
                arrives.X += Math.Clamp(way.X * 0.22f, -9, 9);
            var leaves = root + way.Times(0.3f).Towards(new(Math.Clamp(way.X * 0.8f, -112, 112), Math.Min(way.Y * 0.03f, 6)), arch);
            yield return new Strand(root, leaves, arrives, tip, v[3])
            {
                Hugs = arch == 1 && Layer != "tail",
                Dye = Option("dye", 0),
                Wave = Option("wave", 0) * side,
                Blunt = Option("blunt", 0),
            }.Moved(p => new(p.X * side, p.Y));
        }
    }
}
