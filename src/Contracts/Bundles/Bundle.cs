using System.Buffers.Binary;
using System.Text;

namespace Tarnwick;

/// <summary>A named entry of a bundle. Its content points into the bundle's bytes.</summary>
public readonly record struct BundleEntry(string Name, EntryKind Kind, ReadOnlyMemory<byte> Content)
{
    public string Text => Encoding.UTF8.GetString(Content.Span);
}

/// <summary>
/// A file of named entries. Opening it reads only the directory; entries are decoded when they are needed. Layout: "QVB1", the number of
/// entries, for each entry its kind, the lengths of its name and content and the name, then all contents in the same order. Numbers are
/// little-endian.
/// </summary>
public sealed class Bundle
{
    internal const uint Mark = 0x31425651;
    readonly Dictionary<string, BundleEntry> entries;

    Bundle(Dictionary<string, BundleEntry> entries) => this.entries = entries;

    /// <summary>Entries in the order in which they were packed.</summary>
    public IReadOnlyCollection<BundleEntry> Entries => entries.Values;

    public BundleEntry? Find(string name) => entries.TryGetValue(name, out var entry) ? entry : null;

    public BundleEntry this[string name] => Find(name) ?? throw new KeyNotFoundException($"The bundle has no entry '{name}'");

    /// <summary>Throws <see cref="InvalidDataException"/> when the bytes are not a complete bundle.</summary>
    public static Bundle Open(ReadOnlyMemory<byte> bytes)
    {
        var reader = new Reader(bytes);
        if (reader.Number() != Mark)
            throw new InvalidDataException("This is no bundle");
        uint count = reader.Number();
        // Every entry takes some bytes, so a damaged count cannot ask for more room than the file has.
        if (count > bytes.Length / Reader.SmallestEntry)
            throw Reader.Damaged();
        var directory = new (string Name, EntryKind Kind, uint Length)[count];
        foreach (ref var row in directory.AsSpan())
            row = reader.Entry();
        var entries = new Dictionary<string, BundleEntry>((int)count, StringComparer.Ordinal);
        foreach (var (name, kind, length) in directory)
            if (!entries.TryAdd(name, new(name, kind, reader.Take(length))))
                throw new InvalidDataException($"The bundle has two entries '{name}'");
        return new(entries);
    }

    ref struct Reader(ReadOnlyMemory<byte> bytes)
    {
        public const int SmallestEntry = 1 + 2 * sizeof(uint);
        int at;

        public static InvalidDataException Damaged() => new("The bundle is damaged");

        public ReadOnlyMemory<byte> Take(uint length)
        {
            if (length > bytes.Length - at)
                throw Damaged();
            var part = bytes.Slice(at, (int)length);
            at += (int)length;
            return part;
        }

        public uint Number() => BinaryPrimitives.ReadUInt32LittleEndian(Take(sizeof(uint)).Span);

        public (string, EntryKind, uint) Entry()
        {
            var kind = (EntryKind)Take(1).Span[0];
            uint nameLength = Number();
            uint length = Number();
            return (Encoding.UTF8.GetString(Take(nameLength).Span), kind, length);
        }
    }
}
