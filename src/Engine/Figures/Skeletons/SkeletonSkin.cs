using System.Globalization;

namespace Engine;

/// <summary>A picture that is attached to a joint. Lengths are in the figure's units.</summary>
/// <param name="Area">Its place on the page, from the page's top left.</param>
/// <param name="Joint">The joint, from the picture's top left.</param>
public sealed record SkeletonPart(Sprite Page, Rect Area, Vector2 Joint)
{
    /// <summary>The outline, which is drawn below the whole limb so that no line crosses its joints.</summary>
    public SkeletonPart? Outline { get; internal set; }

    /// <summary>Replaces the part on a figure that faces left, so that letters are not mirrored.</summary>
    public SkeletonPart? Left { get; internal set; }

    /// <summary>Uses a whole picture as a part, with its pivot as the joint.</summary>
    public static SkeletonPart Of(Sprite picture) => new(picture, new(0, 0, picture.Size.X, picture.Size.Y), picture.Pivot * picture.Size);
}

/// <summary>A picture with many parts, and their table: a line for each with its name, place, size and joint.</summary>
public sealed record SkeletonPage(Sprite Sprite, string Table) : IDisposable
{
    public void Dispose() => Sprite.Dispose();
}

/// <summary>
/// The parts of a figure by name, from any number of pages; later pages override earlier ones. "name_" is the outline of a part, and
/// "name~" its version for figures that face left.
/// </summary>
public sealed class SkeletonSkin
{
    readonly Dictionary<string, SkeletonPart> parts = [];

    public SkeletonSkin(params IEnumerable<SkeletonPage> pages)
    {
        foreach (var page in pages)
        foreach (var line in page.Table.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            Add(page.Sprite, line.Split(' '));
        foreach (var (name, part) in parts)
        {
            part.Outline = Find(name + "_");
            part.Left = Find(name + "~");
        }
    }

    /// <summary>The skin that provides the parts missing in this one.</summary>
    public SkeletonSkin? Below { get; init; }

    public SkeletonPart? Find(string name) => parts.GetValueOrDefault(name) ?? Below?.Find(name);

    void Add(Sprite page, string[] words)
    {
        if (words.Length != 7)
            throw new FormatException($"A part needs a name and six numbers, not '{string.Join(' ', words)}'");
        float Number(int at) => float.Parse(words[at], CultureInfo.InvariantCulture);
        parts[words[0]] = new(page, new(Number(1), Number(2), Number(3), Number(4)), new(Number(5), Number(6)));
    }
}
