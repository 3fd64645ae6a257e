/*
 * Packs table rows as MessagePack maps and reads them back. A whole table is an array of such
 * maps, written by WriteAll and read by ReadAll, which passes one TextPool to all its rows so that
 * equal texts can share a string. The row-specific formatters implement Write and Read, and use
 * Key and Column to write and recognise column names. MasterFormatters holds one formatter per row
 * type, and Of looks it up.
 */
using System.Buffers;
using System.Text;
using System.Text.Json;
using MessagePack;
using MessagePack.Formatters;

namespace QV.MasterData;

/// <summary>The packed form of a row: a map of all columns by their JSON names, in the order of their declaration.</summary>
public abstract class MasterFormatter<T> : IMessagePackFormatter<T?>
    where T : class
{
    /// <summary>
    /// Encodes a column name once, as a complete MessagePack string with its header. Column skips
    /// exactly one header byte, which fits names of at most 31 bytes in UTF-8.
    /// </summary>
    protected static byte[] Key(string name)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        writer.WriteString(Encoding.UTF8.GetBytes(name));
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    protected abstract void Write(ref MessagePackWriter writer, T row);
    protected abstract T Read(ref MessagePackReader reader, TextPool texts);

    /// <summary>The index of the next column. The guess is right if the columns are in the order of their declaration.</summary>
    protected static int Column(ref MessagePackReader reader, byte[][] keys, int guess)
    {
        var name = reader.ReadStringSequence() ?? throw new MessagePackSerializationException("A column has no name");
        Span<byte> bytes = stackalloc byte[64];
        // No name this long can match, and the buffer could not hold it. The name is already
        // consumed, so the caller still has to pass over its value.
        if (name.Length > bytes.Length)
            return -1;
        bytes = bytes[..(int)name.Length];
        name.CopyTo(bytes);
        if (guess < keys.Length && bytes.SequenceEqual(keys[guess].AsSpan(1)))
            return guess;
        // Columns in another order are still found, only more slowly.
        for (int i = 0; i < keys.Length; i++)
            if (bytes.SequenceEqual(keys[i].AsSpan(1)))
                return i;
        return -1;
    }

    public void Serialize(ref MessagePackWriter writer, T? value, MessagePackSerializerOptions options)
    {
        if (value == null)
            writer.WriteNil();
        else
            Write(ref writer, value);
    }

    /// <summary>
    /// A single row gets a pool of its own, so it shares no pooled texts with other rows.
    /// </summary>
    public T? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) =>
        reader.TryReadNil() ? null : Read(ref reader, new TextPool());

    internal void WriteAll(ref MessagePackWriter writer, T[] rows)
    {
        writer.WriteArrayHeader(rows.Length);
        foreach (var row in rows)
            Write(ref writer, row);
    }

    internal T[] ReadAll(ref MessagePackReader reader, TextPool texts)
    {
        var rows = new T[reader.ReadArrayHeader()];
        for (int i = 0; i < rows.Length; i++)
            rows[i] = Read(ref reader, texts);
        return rows;
    }
}

/// <summary>
/// Removes most duplicates of equal texts. Each text has one slot by its hash, which a later text takes over. This is simple, and fast from
/// the first row on.
/// </summary>
public sealed class TextPool
{
    /// <summary>
    /// Must be a power of two, because Keep masks the hash with Places - 1 to get a slot.
    /// </summary>
    const int Places = 1024;
    /// <summary>
    /// Limits the encoded bytes, and so also the characters: UTF-8 never decodes to more characters
    /// than it has bytes, so the stack buffers suffice.
    /// </summary>
    const int LongestText = 256;
    readonly string[] texts = new string[Places];

    public string Read(ref MessagePackReader reader)
    {
        if (reader.ReadStringSequence() is not { } bytes)
            return "";
        // Long texts bypass the pool, as do those split over several segments, since FirstSpan
        // would show only their beginning.
        if (bytes.Length > LongestText || !bytes.IsSingleSegment)
            return Encoding.UTF8.GetString(bytes);
        Span<char> letters = stackalloc char[LongestText];
        return Keep(letters[..Encoding.UTF8.GetChars(bytes.FirstSpan, letters)]);
    }

    public string Read(ref Utf8JsonReader json)
    {
        // The length here is that of the raw text with its escapes. CopyString resolves them,
        // which can only shorten it.
        if (json.ValueSpan.Length > LongestText)
            return json.GetString()!;
        Span<char> letters = stackalloc char[LongestText];
        return Keep(letters[..json.CopyString(letters)]);
    }

    string Keep(ReadOnlySpan<char> letters)
    {
        if (letters.IsEmpty)
            return "";
        // The mask gives 0 to 1023 even for a negative hash. As a ref, the assignment below
        // replaces the text in the array itself. An unused slot is null and compares as empty,
        // which the check above has ruled out for the letters.
        ref string place = ref texts[string.GetHashCode(letters) & (Places - 1)];
        return letters.SequenceEqual(place) ? place : place = letters.ToString();
    }
}

static partial class MasterFormatters
{
    static readonly Dictionary<Type, object> All = Make();

    static Dictionary<Type, object> Make()
    {
        var formatters = new Dictionary<Type, object>();
        Fill(formatters);
        return formatters;
    }

    static partial void Fill(Dictionary<Type, object> formatters);

    /// <summary>
    /// Throws KeyNotFoundException for a type that Fill did not register.
    /// </summary>
    public static MasterFormatter<T> Of<T>()
        where T : class => (MasterFormatter<T>)All[typeof(T)];
}
