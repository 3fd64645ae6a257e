/*
 * Collects the rows of one master table and turns them into JSON. Reflection over the entry's row
 * type gives the columns once, each with its wire name, and the reading, writing and lookups all
 * work from that list. Rows come in through Add as finished objects or through AddPlain, which
 * builds them from a sheet. Json writes what has been added so far, in the order of adding, and
 * the source kept beside a row lets a failure point at its line.
 */
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using QV.MasterData;

namespace QV.World;

/// <summary>The rows of a master table while the world is built, each with the source line that it comes from.</summary>
public sealed class Table(MasterTableEntry entry)
{
    static readonly JsonWriterOptions Form = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly (string Wire, PropertyInfo Property)[] columns =
    [
        .. entry.Row.GetProperties(BindingFlags.Public | BindingFlags.Instance).Where(p => p.CanWrite).Select(p => (WireName(p.Name), p)),
    ];
    readonly List<(object Row, Line? Source)> rows = [];

    public MasterTableEntry Entry => entry;
    public string Name => entry.Row.Name;
    public IReadOnlyList<(object Row, Line? Source)> Rows => rows;

    public void Add(object row, Line? source) => rows.Add((row, source));

    public bool Has(string column) => columns.Any(c => c.Property.Name == column);

    /// <summary>
    /// The default tuple has a null Property, so an unknown name ends in the exception. Names are
    /// those of the properties, CardId and not card_id.
    /// </summary>
    public PropertyInfo Column(string name) =>
        columns.FirstOrDefault(c => c.Property.Name == name).Property ?? throw new ArgumentException($"{Name} has no column {name}");

    /// <summary>Adds rows that are written out in the content. Missing columns are empty, and a missing id is counted up.</summary>
    public void AddPlain(Sheet sheet)
    {
        // Without this check the filter below would silently drop a misspelt column. It runs
        // before any row is added.
        foreach (var name in sheet.Columns)
            if (columns.All(c => c.Wire != name))
                throw new ContentException(sheet.File, 1, $"{Name} has no column '{name}'");
        var given = columns.Where(c => sheet.Columns.Contains(c.Wire)).ToArray();
        // Null if the sheet gives the ids itself or the table has no id column; then nothing is
        // numbered.
        var id = columns.FirstOrDefault(c => c.Wire == "id" && !sheet.Columns.Contains("id")).Property;
        foreach (var line in sheet.Lines)
        {
            var row = Activator.CreateInstance(entry.Row)!;
            foreach (var (wire, property) in given)
                property.SetValue(row, Value(line, wire, property.PropertyType));
            // The row is not in the list yet, so the first one gets 1, and one that follows three
            // others gets 4.
            id?.SetValue(row, rows.Count + 1);
            Add(row, line);
        }
    }

    static object Value(Line line, string column, Type type)
    {
        if (type == typeof(int))
            return line.Int(column);
        if (type == typeof(bool))
            return line.Int(column) != 0;
        if (type == typeof(float))
            return float.TryParse(line[column], CultureInfo.InvariantCulture, out float number)
                ? number
                : throw line.Wrong($"'{line[column]}' in {column} is no number");
        // Other types are taken for strings. The wire name alone tells a date: valid_from or
        // open_at goes through Date.
        return column.EndsWith("_at", StringComparison.Ordinal) || column.StartsWith("valid_", StringComparison.Ordinal)
            ? line.Date(column)
            : line.Text(column);
    }

    /// <summary>The table as JSON: an array of rows, with the columns in their declared order.</summary>
    public byte[] Json()
    {
        using var stream = new MemoryStream();
        // The writer buffers its output, so it has to be disposed before ToArray, or the end of
        // the JSON would be missing.
        using (var json = new Utf8JsonWriter(stream, Form))
        {
            json.WriteStartArray();
            foreach (var (row, source) in rows)
            {
                json.WriteStartObject();
                foreach (var (wire, property) in columns)
                    Write(json, wire, property.GetValue(row), source);
                json.WriteEndObject();
            }
            json.WriteEndArray();
        }
        return stream.ToArray();
    }

    void Write(Utf8JsonWriter json, string wire, object? value, Line? source)
    {
        switch (value)
        {
            case int number:
                json.WriteNumber(wire, number);
                break;
            case float number:
                json.WriteNumber(wire, number);
                break;
            case bool flag:
                json.WriteBoolean(wire, flag);
                break;
            case string text when text.Contains(":,"):
                // The client's reader replaces ":," everywhere, also inside texts.
                throw Wrong(source, $"{wire} of {Name} holds ':,'");
            // Strings and null end up here, and null is written as a JSON null. Another type fails
            // at the cast.
            default:
                json.WriteString(wire, (string?)value);
                break;
        }
    }

    public ContentException Wrong(Line? source, string reason) => source?.Wrong(reason) ?? new(Name, 0, reason);

    /// <summary>Converts "CardId" to "card_id".</summary>
    static string WireName(string name)
    {
        var wire = new StringBuilder();
        foreach (char letter in name)
            (char.IsUpper(letter) && wire.Length > 0 ? wire.Append('_') : wire).Append(char.ToLowerInvariant(letter));
        return wire.ToString();
    }
}
