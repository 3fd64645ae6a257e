using System.Buffers;
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using QV.Contracts;

namespace QV.Utility;

/// <summary>A value of a store. A value from the file is only parsed when it is first read.</summary>
/// <param name="type">The name of the value's .NET type.</param>
sealed class PrefsItem(string key, string type, ReadOnlyMemory<byte> json)
{
    static readonly SearchValues<byte> Escaped = SearchValues.Create([
        .. "\"\\"u8,
        .. Enumerable.Range(0, ' ').Select(static code => (byte)code),
    ]);
    string? value;

    public PrefsItem(string key, string type, string value)
        : this(key, type, default(ReadOnlyMemory<byte>)) => this.value = value;

    /// <summary>Writes the JSON text itself, because the JSON writer would leave very large buffers in the shared pool.</summary>
    public static PrefsItem OfUtf8(string key, ReadOnlySpan<byte> text)
    {
        var quoted = new ArrayBufferWriter<byte>(text.Length + 2);
        quoted.Write("\""u8);
        for (int at; (at = text.IndexOfAny(Escaped)) >= 0; text = text[(at + 1)..])
        {
            quoted.Write(text[..at]);
            quoted.Write(text[at] < ' ' ? Encoding.ASCII.GetBytes($"\\u{text[at]:X4}") : (ReadOnlySpan<byte>)[(byte)'\\', text[at]]);
        }
        quoted.Write(text);
        quoted.Write("\""u8);
        return new(key, typeof(string).FullName!, quoted.WrittenSpan.ToArray());
    }

    public string Key => key;
    public string Type => type;

    /// <summary>The size of the value in the file in bytes; 0 for a value that was set in this run.</summary>
    public int Size => json.Length;
    public string Value => value ??= Open().GetString() ?? "";

    /// <summary>Passes the value as UTF-8 to a function, which must not keep the memory. Thread-safe.</summary>
    public T Read<T>(Func<ReadOnlyMemory<byte>, T> read)
    {
        if (json.IsEmpty)
            return read(Encoding.UTF8.GetBytes(Value));
        var text = ArrayPool<byte>.Shared.Rent(json.Length);
        try
        {
            return read(text.AsMemory(0, Open().CopyString(text)));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(text);
        }
    }

    public void WriteTo(Utf8JsonWriter writer)
    {
        if (json.IsEmpty)
            writer.WriteStringValue(value);
        else
            writer.WriteRawValue(json.Span, skipInputValidation: true);
    }

    Utf8JsonReader Open()
    {
        var reader = new Utf8JsonReader(json.Span);
        reader.Read();
        return reader;
    }
}

/// <summary>
/// The file format of a store: JSON of the form {"items":[{"key","type","value"}]}, enciphered and in base64. It is processed as bytes
/// without strings, because one store contains all master tables and is read at every start.
/// </summary>
sealed class PrefsFile(SharedSecrets secrets)
{
    /// <summary>A multiple of both the group size of base64 and the block size of the cipher.</summary>
    const int PartSize = 64 * 1024;

    readonly byte[] key = Encoding.UTF8.GetBytes(secrets.StoreKey);
    readonly byte[] vector = Encoding.UTF8.GetBytes(secrets.StoreVector);

    /// <summary>Throws if the file is damaged.</summary>
    public List<PrefsItem> Read(Stream file)
    {
        var plain = Decipher(file);
        var json = new Utf8JsonReader(plain.Span);
        var items = new List<PrefsItem>();
        while (json.Read() && json.TokenType != JsonTokenType.StartArray) { }
        while (json.Read() && json.TokenType == JsonTokenType.StartObject)
            items.Add(ReadItem(ref json, plain));
        return json.TokenType == JsonTokenType.EndArray ? items : throw new JsonException("The file has no list of items");
    }

    /// <summary>Works in small parts, because the first use of new memory takes longer than the cipher.</summary>
    ReadOnlyMemory<byte> Decipher(Stream file)
    {
        using var aes = Aes.Create();
        using var decryptor = aes.CreateDecryptor(key, vector);
        var plain = GC.AllocateUninitializedArray<byte>((int)file.Length);
        var part = new byte[PartSize];
        for (int done = 0; ; )
        {
            int count = file.ReadAtLeast(part, part.Length, throwOnEndOfStream: false);
            if (Base64.DecodeFromUtf8InPlace(part.AsSpan(0, count).TrimEnd("\r\n "u8), out int length) != OperationStatus.Done)
                throw new FormatException("The file is not base64");
            if (count == part.Length)
                done += decryptor.TransformBlock(part, 0, length, plain, done);
            else
            {
                var last = decryptor.TransformFinalBlock(part, 0, length);
                last.CopyTo(plain, done);
                return plain.AsMemory(0, done + last.Length);
            }
        }
    }

    static PrefsItem ReadItem(ref Utf8JsonReader json, ReadOnlyMemory<byte> plain)
    {
        string key = "";
        string type = "";
        ReadOnlyMemory<byte> value = "\"\""u8.ToArray();
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            bool isKey = json.ValueTextEquals("key"u8);
            bool isType = json.ValueTextEquals("type"u8);
            json.Read();
            if (isKey)
                key = json.GetString() ?? "";
            else if (isType)
                type = json.GetString() ?? "";
            else if (json.TokenType == JsonTokenType.String)
                value = plain[(int)json.TokenStartIndex..(int)json.BytesConsumed];
        }
        return new(key, type, value);
    }

    public byte[] Write(IEnumerable<PrefsItem> items)
    {
        var text = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(text, new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, SkipValidation = true }))
        {
            json.WriteStartObject();
            json.WriteStartArray("items"u8);
            foreach (var item in items)
            {
                json.WriteStartObject();
                json.WriteString("key"u8, item.Key);
                json.WriteString("type"u8, item.Type);
                json.WritePropertyName("value"u8);
                item.WriteTo(json);
                json.WriteEndObject();
            }
            json.WriteEndArray();
            json.WriteEndObject();
        }
        using var aes = Aes.Create();
        aes.Key = key;
        var cipher = aes.EncryptCbc(text.WrittenSpan, vector);
        var file = new byte[Base64.GetMaxEncodedToUtf8Length(cipher.Length) + 1];
        Base64.EncodeToUtf8(cipher, file, out _, out int length);
        file[length] = (byte)'\n';
        return file;
    }
}
