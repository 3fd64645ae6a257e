/*
 * Collects named entries in call order and lays them out in one pass: a header, one directory row
 * per entry, then the contents. The typed helpers go through Add, which refuses a repeated name.
 * ToBytes leaves the collected entries as they are, so more can be added and the bundle written
 * again.
 */
using System.Text;

namespace Tarnwick;

/// <summary>Packs entries into the format that <see cref="Bundle.Open"/> reads. The same entries always give the same bytes.</summary>
public sealed class BundleWriter
{
    readonly List<BundleEntry> entries = [];
    readonly HashSet<string> names = new(StringComparer.Ordinal);

    public BundleWriter Add(string name, EntryKind kind, ReadOnlyMemory<byte> content)
    {
        if (!names.Add(name))
            throw new ArgumentException($"The bundle has an entry '{name}' already", nameof(name));
        // Holds a view of the caller's memory, so a change to it before ToBytes ends up in the
        // bundle.
        entries.Add(new(name, kind, content));
        return this;
    }

    public BundleWriter Picture(string name, PictureContent picture) => Add(name, EntryKind.Picture, picture.ToBytes());

    public BundleWriter Text(string name, string text) => Add(name, EntryKind.Text, Encoding.UTF8.GetBytes(text));

    public BundleWriter Data(string name, ReadOnlyMemory<byte> bytes) => Add(name, EntryKind.Data, bytes);

    public BundleWriter Template(string name, string factory, string data = "") =>
        Add(name, EntryKind.Template, new TemplateContent(factory, data).ToBytes());

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Bundle.Mark);
        writer.Write((uint)entries.Count);
        foreach (var (name, kind, content) in entries)
        {
            // The directory stores the length in bytes, not in characters: "é" counts as 2.
            var nameBytes = Encoding.UTF8.GetBytes(name);
            writer.Write((byte)kind);
            writer.Write((uint)nameBytes.Length);
            writer.Write((uint)content.Length);
            writer.Write(nameBytes);
        }
        // Must keep the directory's order, because Bundle.Open locates each content only by taking
        // the lengths one after another.
        foreach (var entry in entries)
            writer.Write(entry.Content.Span);
        return stream.ToArray();
    }
}
