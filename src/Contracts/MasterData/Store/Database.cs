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
        where T : class => rows == null ? CheckNew(typeof(T).Name) : Append(MasterBlock.Of(sort(rows)));

    /// <summary>Takes in a table that was packed before, maybe on another thread.</summary>
    public DatabaseBuilder Append(MasterBlock block)
    {
        CheckNew(block.Table);
        header.Add(block.Table, (data.WrittenCount, block.Data.Length));
        data.Write(block.Data.Span);
        return this;
    }

    DatabaseBuilder CheckNew(string table) =>
        header.ContainsKey(table) ? throw new InvalidOperationException($"{table} was appended already") : this;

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

/// <summary>The packed rows of one table, sorted by their key.</summary>
public sealed record MasterBlock(string Table, ReadOnlyMemory<byte> Data)
{
    internal static MasterBlock Of<T>(T[] sorted)
        where T : class
    {
        var data = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(data);
        MasterFormatters.Of<T>().WriteAll(ref writer, sorted);
        writer.Flush();
        return new(typeof(T).Name, data.WrittenMemory);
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

/// <summary>How a table is loaded: its file name, which is its key in the catalogue too, and how its rows are read.</summary>
public sealed class MasterTableEntry
{
    readonly Func<ReadOnlyMemory<byte>, MasterBlock> pack;

    MasterTableEntry(string file, Type row, Func<ReadOnlyMemory<byte>, MasterBlock> pack) => (File, Row, this.pack) = (file, row, pack);

    public string File { get; }
    public Type Row { get; }

    /// <summary>Reads and packs a table's JSON text; an unreadable one throws. Any thread may call it.</summary>
    public MasterBlock Pack(ReadOnlyMemory<byte> json) => pack(json);

    public void Append(DatabaseBuilder builder, ReadOnlyMemory<byte> json) => builder.Append(Pack(json));

    internal static MasterTableEntry Of<T>(string file, MasterJson.RowReader<T> read, Func<IEnumerable<T>, T[]> sort)
        where T : class => new(file, typeof(T), json => MasterBlock.Of(sort(MasterJson.Rows(json.Span, read))));
}

public static partial class MasterTables
{
    public static IEnumerable<MasterTableEntry> All => Main.Concat(Common);
}
