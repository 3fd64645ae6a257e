using System.Buffers;
using MessagePack;

namespace QV.MasterData;

/// <summary>
/// Collects the rows of tables for a <see cref="MemoryDatabase"/>, which is opened directly or from an image. An image is a map from table
/// names to the positions of their blocks, followed by the blocks.
/// </summary>
public sealed partial class DatabaseBuilder : IRowSource
{
    readonly OrderedDictionary<string, MasterRows> tables = [];

    DatabaseBuilder Append<T>(IEnumerable<T>? rows, Func<IEnumerable<T>, T[]> sort)
        where T : class
    {
        if (tables.ContainsKey(typeof(T).Name))
            throw new InvalidOperationException($"{typeof(T).Name} was appended already");
        return rows == null ? this : Append(new MasterRows<T>(sort(rows)));
    }

    /// <summary>Adds a table that was read before, for example on another thread.</summary>
    public DatabaseBuilder Append(MasterRows rows)
    {
        if (!tables.TryAdd(rows.Table, rows))
            throw new InvalidOperationException($"{rows.Table} was appended already");
        return this;
    }

    public byte[] Build()
    {
        var data = new ArrayBufferWriter<byte>();
        var body = new MessagePackWriter(data);
        var head = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(head);
        writer.WriteMapHeader(tables.Count);
        foreach (var (name, rows) in tables)
        {
            int offset = data.WrittenCount;
            rows.Write(ref body);
            body.Flush();
            writer.Write(name);
            writer.WriteArrayHeader(2);
            writer.Write(offset);
            writer.Write(data.WrittenCount - offset);
        }
        writer.Flush();
        return [.. head.WrittenSpan, .. data.WrittenSpan];
    }

    /// <summary>Opens the database directly, without an image.</summary>
    public MemoryDatabase Open() => new(this);

    T[] IRowSource.Read<T>() => tables.TryGetValue(typeof(T).Name, out var rows) ? ((MasterRows<T>)rows).Rows : [];
}

/// <summary>The rows of one table, sorted by their key.</summary>
public abstract class MasterRows
{
    internal abstract string Table { get; }

    /// <summary>The rows, if they have this type.</summary>
    public IReadOnlyList<T> As<T>()
        where T : class => ((MasterRows<T>)this).Rows;

    internal abstract void Write(ref MessagePackWriter writer);
}

sealed class MasterRows<T>(T[] rows) : MasterRows
    where T : class
{
    public T[] Rows => rows;
    internal override string Table => typeof(T).Name;

    internal override void Write(ref MessagePackWriter writer) => MasterFormatters.Of<T>().WriteAll(ref writer, rows);
}

interface IRowSource
{
    /// <summary>The sorted rows of a table; empty if the source does not contain it.</summary>
    T[] Read<T>()
        where T : class;
}

/// <summary>Reads the tables of an image.</summary>
sealed class DatabaseImage : IRowSource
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

    public T[] Read<T>()
        where T : class
    {
        if (!header.TryGetValue(typeof(T).Name, out var block))
            return [];
        var reader = new MessagePackReader(data.Slice(block.Offset, block.Length));
        return MasterFormatters.Of<T>().ReadAll(ref reader, texts);
    }
}

/// <summary>All master tables in memory. A table that the source does not contain is empty.</summary>
public sealed partial class MemoryDatabase
{
    public MemoryDatabase(byte[] databaseBinary)
        : this(new DatabaseImage(databaseBinary)) { }

    internal MemoryDatabase(IRowSource source) => Fill(source);
}

/// <summary>
/// The two databases of a run: the common tables, which are needed from the start, and all others. Code that reads a table does not have to
/// know which database contains it.
/// </summary>
public sealed partial class DatabaseManager
{
    MemoryDatabase? main;
    MemoryDatabase? common;

    public MemoryDatabase Main => main ?? throw new InvalidOperationException("The main master tables are not loaded yet");
    public MemoryDatabase Common => common ?? throw new InvalidOperationException("The common master tables are not loaded yet");
    public bool IsLoaded => main != null;
    public bool IsCommonLoaded => common != null;

    public void Preload(byte[] masterData) => Preload(new MemoryDatabase(masterData));

    public void Preload(MemoryDatabase database) => main = database;

    public void PreloadCommon(byte[] masterData) => PreloadCommon(new MemoryDatabase(masterData));

    public void PreloadCommon(MemoryDatabase database) => common = database;
}

/// <summary>How a table is loaded: the name of its file, which is also its key in the catalogue, and the reader for its rows.</summary>
public sealed class MasterTableEntry
{
    readonly Func<ReadOnlyMemory<byte>, bool, MasterRows> read;

    MasterTableEntry(string file, string[] key, Type row, Func<ReadOnlyMemory<byte>, bool, MasterRows> read)
    {
        File = file;
        Key = key;
        Row = row;
        this.read = read;
    }

    public string File { get; }

    /// <summary>The one or two columns that identify a row.</summary>
    public IReadOnlyList<string> Key { get; }
    public Type Row { get; }

    /// <summary>Reads the JSON text of a table; throws if it is damaged. Thread-safe.</summary>
    public MasterRows Read(ReadOnlyMemory<byte> json) => read(json, true);

    /// <summary>The rows in the order of the text, for tools. They cannot be added to a database.</summary>
    public IReadOnlyList<T> ReadInOrder<T>(ReadOnlyMemory<byte> json)
        where T : class => read(json, false).As<T>();

    public void Append(DatabaseBuilder builder, ReadOnlyMemory<byte> json) => builder.Append(Read(json));

    internal static MasterTableEntry Of<T>(string file, string[] key, MasterJson.RowReader<T> read, Func<IEnumerable<T>, T[]> sort)
        where T : class =>
        new(
            file,
            key,
            typeof(T),
            (json, isSorted) =>
            {
                var rows = MasterJson.Rows(json.Span, read);
                return new MasterRows<T>(isSorted ? sort(rows) : [.. rows]);
            }
        );
}

public static partial class MasterTables
{
    public static IEnumerable<MasterTableEntry> All => Main.Concat(Common);
}
