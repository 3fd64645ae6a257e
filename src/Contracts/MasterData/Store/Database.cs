using System.Buffers;
using MessagePack;

namespace QV.MasterData;

/// <summary>
/// Packs the rows of tables into one image: a map from table name to the place of its block, then the blocks.
/// </summary>
public sealed partial class DatabaseBuilder
{
    readonly Dictionary<string, (int Offset, int Length)> header = [];
    readonly ArrayBufferWriter<byte> data = new();

    DatabaseBuilder Append<T>(IEnumerable<T>? rows, Func<IEnumerable<T>, T[]> sort)
        where T : class
    {
        string name = typeof(T).Name;
        if (header.ContainsKey(name))
            throw new InvalidOperationException($"{name} was appended already");
        if (rows == null)
            return this;
        int offset = data.WrittenCount;
        var writer = new MessagePackWriter(data);
        MasterFormatters.Of<T>().WriteAll(ref writer, sort(rows));
        writer.Flush();
        header.Add(name, (offset, data.WrittenCount - offset));
        return this;
    }

    public byte[] Build()
    {
        var head = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(head);
        writer.WriteMapHeader(header.Count);
        foreach (var (name, (offset, length)) in header)
        {
            writer.Write(name);
            writer.WriteArrayHeader(2);
            writer.Write(offset);
            writer.Write(length);
        }
        writer.Flush();
        return [.. head.WrittenSpan, .. data.WrittenSpan];
    }
}

/// <summary>Reads the blocks of an image.</summary>
sealed class DatabaseImage
{
    readonly Dictionary<string, (int Offset, int Length)> header = [];
    readonly ReadOnlyMemory<byte> data;
    readonly TextPool texts = new();

    public DatabaseImage(ReadOnlyMemory<byte> image)
    {
        var reader = new MessagePackReader(image);
        for (int count = reader.ReadMapHeader(); count > 0; count--)
        {
            string name = reader.ReadString() ?? "";
            reader.ReadArrayHeader();
            header[name] = (reader.ReadInt32(), reader.ReadInt32());
        }
        data = image[(int)reader.Consumed..];
    }

    /// <summary>The rows of a table; none when the image does not hold it.</summary>
    public T[] Read<T>()
        where T : class
    {
        if (!header.TryGetValue(typeof(T).Name, out var block))
            return [];
        var reader = new MessagePackReader(data.Slice(block.Offset, block.Length));
        return MasterFormatters.Of<T>().ReadAll(ref reader, texts);
    }
}

/// <summary>All master tables, in memory. A table that the image does not hold is empty.</summary>
public sealed partial class MemoryDatabase
{
    public MemoryDatabase(byte[] databaseBinary) => Fill(new(databaseBinary));
}

/// <summary>
/// The two databases of a run: the common tables, needed from the first moment, and all others. Whoever reads a table
/// need not know where it lives.
/// </summary>
public sealed partial class DatabaseManager
{
    MemoryDatabase? main,
        common;

    public MemoryDatabase Main => main ?? throw new InvalidOperationException("The main master tables are not loaded yet");
    public MemoryDatabase Common => common ?? throw new InvalidOperationException("The common master tables are not loaded yet");
    public bool IsLoaded => main != null;
    public bool IsCommonLoaded => common != null;

    public void Preload(byte[] masterData) => main = new(masterData);

    public void PreloadCommon(byte[] masterData) => common = new(masterData);
}

/// <summary>How a table is loaded: its file name, and what turns the file's rows into a part of the image.</summary>
public sealed class MasterTableEntry
{
    readonly Action<DatabaseBuilder, ReadOnlyMemory<byte>> append;

    MasterTableEntry(string file, Type row, Action<DatabaseBuilder, ReadOnlyMemory<byte>> append) =>
        (File, Row, this.append) = (file, row, append);

    public string File { get; }
    public Type Row { get; }

    /// <summary>Reads a table's JSON text into the image; an unreadable one throws and adds nothing.</summary>
    public void Append(DatabaseBuilder builder, ReadOnlyMemory<byte> json) => append(builder, json);

    internal static MasterTableEntry Of<T>(string file, MasterJson.RowReader<T> read, Action<DatabaseBuilder, List<T>> append) =>
        new(file, typeof(T), (builder, json) => append(builder, MasterJson.Rows(json.Span, read)));
}

public static partial class MasterTables
{
    public static IEnumerable<MasterTableEntry> All => Main.Concat(Common);
}
