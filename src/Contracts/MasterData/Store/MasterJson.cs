/*
 * Reads a table file, a JSON array of objects, row by row with a forward-only reader. Rows checks
 * the array and calls the given row reader for each object. A row reader can find each column with
 * Column and then call the value method for its type, or Skip for an unknown one. These methods
 * expect the reader on the column's name and leave it at the end of the value, ready for the next
 * name.
 */
using System.Globalization;
using System.Text.Json;

namespace QV.MasterData;

/// <summary>Reads the values of table rows. A missing or empty value is 0, false or an empty text; numbers may be written as texts.</summary>
public static class MasterJson
{
    public delegate T RowReader<T>(ref Utf8JsonReader json, TextPool texts);

    /// <summary>Reads all rows of a table file.</summary>
    public static List<T> Rows<T>(ReadOnlySpan<byte> text, RowReader<T> read)
    {
        var json = new Utf8JsonReader(text, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip });
        if (!json.Read() || json.TokenType != JsonTokenType.StartArray)
            throw new JsonException("A table file is an array of rows");
        var rows = new List<T>();
        var texts = new TextPool();
        // The row reader starts on the opening brace and must stop on the row's closing brace;
        // otherwise this loop would take a nested or later token for the next row.
        while (json.Read() && json.TokenType == JsonTokenType.StartObject)
            rows.Add(read(ref json, texts));
        // Reached with another token when an element is not an object, for example null or a
        // number.
        if (json.TokenType != JsonTokenType.EndArray)
            throw new JsonException("A row is no object");
        return rows;
    }

    /// <summary>
    /// The index of the next column, or -1 if it is unknown. The guess is right if the columns are in the order of their declaration.
    /// </summary>
    public static int Column(ref Utf8JsonReader json, byte[][] names, int guess)
    {
        if (guess < names.Length && json.ValueTextEquals(names[guess]))
            return guess;
        for (int i = 0; i < names.Length; i++)
            if (json.ValueTextEquals(names[i]))
                return i;
        return -1;
    }

    /// <summary>
    /// Null stays null here, while an empty text gives "". A number is reformatted, so 1.50 becomes
    /// "1.5".
    /// </summary>
    public static string? Text(ref Utf8JsonReader json, TextPool texts)
    {
        json.Read();
        return json.TokenType switch
        {
            JsonTokenType.String => texts.Read(ref json),
            JsonTokenType.Null => null,
            JsonTokenType.Number => json.GetDouble().ToString(CultureInfo.InvariantCulture),
            _ => throw Wrong(json),
        };
    }

    public static int Int(ref Utf8JsonReader json)
    {
        json.Read();
        return json.TokenType switch
        {
            JsonTokenType.Number => json.TryGetInt32(out int number) ? number : checked((int)json.GetDouble()),
            JsonTokenType.Null => 0,
            JsonTokenType.True => 1,
            JsonTokenType.False => 0,
            JsonTokenType.String => json.GetString() is { Length: > 0 } text ? int.Parse(text, CultureInfo.InvariantCulture) : 0,
            _ => throw Wrong(json),
        };
    }

    /// <summary>
    /// Unlike Int, this rejects true and false with a JsonException.
    /// </summary>
    public static float Float(ref Utf8JsonReader json)
    {
        json.Read();
        return json.TokenType switch
        {
            JsonTokenType.Number => json.GetSingle(),
            JsonTokenType.Null => 0,
            JsonTokenType.String => json.GetString() is { Length: > 0 } text ? float.Parse(text, CultureInfo.InvariantCulture) : 0,
            _ => throw Wrong(json),
        };
    }

    public static bool Bool(ref Utf8JsonReader json)
    {
        json.Read();
        return json.TokenType switch
        {
            JsonTokenType.True => true,
            JsonTokenType.False or JsonTokenType.Null => false,
            JsonTokenType.Number => json.GetDouble() != 0,
            JsonTokenType.String => json.GetString() is "1" or "true" or "True",
            _ => throw Wrong(json),
        };
    }

    public static void Skip(ref Utf8JsonReader json)
    {
        json.Read();
        // Jumps to the end of an object or array, and does nothing for a simple value.
        json.Skip();
    }

    static JsonException Wrong(Utf8JsonReader json) => new($"A column holds a {json.TokenType}");
}
