/*
 * Converts a store's items to the bytes of its file and back. Write builds the JSON, enciphers it
 * with AES-CBC and encodes it in base64 with a line end; Read undoes these steps in reverse. Both
 * use the same key and vector, so a change to one method must be matched in the other.
 */
using System.Buffers;
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using QV.Contracts;

namespace QV.Utility;

/// <param name="Type">Of the value, as the program names it.</param>
sealed record PrefsItem(string Key, string Type, string Value);

/// <summary>
/// The form of a store's file: enciphered JSON, {"items":[{"key","type","value"}]}, in base64. It works on bytes
/// throughout, since one of the stores holds all master tables and is read at every start.
/// </summary>
sealed class PrefsFile(SharedSecrets secrets)
{
    /// <summary>
    /// AES needs 16, 24 or 32 bytes of key and 16 of vector, counted in UTF-8 bytes, not letters.
    /// </summary>
    readonly byte[] key = Encoding.UTF8.GetBytes(secrets.StoreKey),
        vector = Encoding.UTF8.GetBytes(secrets.StoreVector);

    /// <summary>A file that does not read throws.</summary>
    public List<PrefsItem> Read(byte[] file)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        var text = file.AsSpan().TrimEnd("\r\n "u8);
        // Decodes over the caller's array, which no longer holds the file afterwards.
        if (Base64.DecodeFromUtf8InPlace(text, out int length) != OperationStatus.Done)
            throw new FormatException("The file is not base64");
        var json = new Utf8JsonReader(aes.DecryptCbc(text[..length], vector));
        var items = new List<PrefsItem>();
        while (json.Read() && json.TokenType != JsonTokenType.StartArray) { }
        // ReadItem stops on an item's closing brace, so the next Read reaches either another item
        // or the end of the list.
        while (json.Read() && json.TokenType == JsonTokenType.StartObject)
            items.Add(ReadItem(ref json));
        return json.TokenType == JsonTokenType.EndArray ? items : throw new JsonException("The file has no list of items");
    }

    /// <summary>
    /// The reader is a struct: without ref the caller's position would not advance.
    /// </summary>
    static PrefsItem ReadItem(ref Utf8JsonReader json)
    {
        string key = "",
            type = "",
            value = "";
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            // Picks the variable to fill, so the properties may come in any order.
            ref string field = ref json.ValueTextEquals("key"u8) ? ref key : ref json.ValueTextEquals("type"u8) ? ref type : ref value;
            json.Read();
            field = json.GetString() ?? "";
        }
        return new(key, type, value);
    }

    public byte[] Write(IEnumerable<PrefsItem> items)
    {
        var text = new ArrayBufferWriter<byte>();
        // The block must close before WrittenSpan is read, since disposing the writer flushes its
        // last bytes into the buffer.
        using (var json = new Utf8JsonWriter(text, new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, SkipValidation = true }))
        {
            json.WriteStartObject();
            json.WriteStartArray("items"u8);
            foreach (var item in items)
            {
                json.WriteStartObject();
                json.WriteString("key"u8, item.Key);
                json.WriteString("type"u8, item.Type);
                json.WriteString("value"u8, item.Value);
                json.WriteEndObject();
            }
            json.WriteEndArray();
            json.WriteEndObject();
        }
        using var aes = Aes.Create();
        aes.Key = key;
        var cipher = aes.EncryptCbc(text.WrittenSpan, vector);
        // One byte more for the line end. 32 cipher bytes give 44 letters, so the array has 45
        // bytes and is filled exactly.
        var file = new byte[Base64.GetMaxEncodedToUtf8Length(cipher.Length) + 1];
        Base64.EncodeToUtf8(cipher, file, out _, out int length);
        file[length] = (byte)'\n';
        return file;
    }
}
