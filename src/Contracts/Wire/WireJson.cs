/*
 * Turns records into JSON text and back with one shared set of serializer options, which forgives
 * nulls and loosely typed values when reading. Null is handled in two ways. A wrapped setter skips
 * it for reference-type members, while OrZero reads it as 0 or false for int, long, float and
 * bool, which replaces any other initial value. Write and Read only pass these options on to the
 * serializer.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace QV.Proxy;

/// <summary>
/// Converts records to JSON and back. The public fields are written in order; missing and null values do not change a field's initial
/// value.
/// </summary>
public static class WireJson
{
    public static readonly JsonSerializerOptions Options = Make();

    static JsonSerializerOptions Make()
    {
        // NumberHandling serves number types without a converter below, such as double; OrZero
        // parses quoted numbers itself. The encoder leaves non-ASCII letters and characters such
        // as < and & unescaped.
        var options = new JsonSerializerOptions
        {
            IncludeFields = true,
            Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            NumberHandling = JsonNumberHandling.AllowReadingFromString,
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepStartValues } },
        };
        options.Converters.Add(new OrZero<int>());
        options.Converters.Add(new OrZero<long>());
        options.Converters.Add(new OrZero<float>());
        options.Converters.Add(new OrZero<bool>());
        // From here on, a change to the shared options throws instead of affecting other callers.
        options.MakeReadOnly();
        return options;
    }

    /// <summary>Ignores null for texts and records, so that they keep their initial values.</summary>
    static void KeepStartValues(JsonTypeInfo type)
    {
        // The pattern captures the old setter before it is replaced, so the new one calls that and
        // not itself. Members without a setter are skipped.
        foreach (var field in type.Properties)
            if (!field.PropertyType.IsValueType && field.Set is { } set)
                field.Set = (record, value) =>
                {
                    if (value != null)
                        set(record, value);
                };
    }

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    public static string Write(object record, Type type) => JsonSerializer.Serialize(record, type, Options);

    /// <summary>
    /// The JSON text "null" is valid but yields no record, so it throws like malformed text.
    /// </summary>
    public static T Read<T>(string json)
        where T : class => JsonSerializer.Deserialize<T>(json, Options) ?? throw new JsonException("The text is null");

    /// <summary>Reads null as 0 or false. Booleans may also be written as 1 and 0.</summary>
    sealed class OrZero<T> : JsonConverter<T>
        where T : struct
    {
        public override bool HandleNull => true;

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // Each arm must box exactly a T, because the cast below unboxes it. For an int, true
            // becomes 1.
            object value = reader.TokenType switch
            {
                JsonTokenType.Null => default(T),
                JsonTokenType.True or JsonTokenType.False when typeof(T) != typeof(bool) => Convert.ChangeType(
                    reader.GetBoolean(),
                    typeof(T)
                ),
                JsonTokenType.True or JsonTokenType.False => reader.GetBoolean(),
                _ => Number(ref reader),
            };
            return (T)value;
        }

        static object Number(ref Utf8JsonReader reader)
        {
            // An empty string counts as 0 or false; other text is parsed independently of the
            // system's language.
            if (reader.TokenType == JsonTokenType.String)
                return reader.GetString() is { Length: > 0 } text
                    ? Convert.ChangeType(text, typeof(T), System.Globalization.CultureInfo.InvariantCulture)
                    : default(T);
            // 1 and 2 give true, 0 and -1 give false.
            if (typeof(T) == typeof(bool))
                return reader.GetDouble() > 0;
            if (typeof(T) == typeof(int))
                return reader.GetInt32();
            // Without the cast to object, the long would be converted to float, and unboxing it as
            // long would fail.
            return typeof(T) == typeof(long) ? (object)reader.GetInt64() : reader.GetSingle();
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            // Booleans are written as true or false, even if they were read as 1 or 0.
            switch (value)
            {
                case int number:
                    writer.WriteNumberValue(number);
                    break;
                case long number:
                    writer.WriteNumberValue(number);
                    break;
                case float number:
                    writer.WriteNumberValue(number);
                    break;
                case bool flag:
                    writer.WriteBooleanValue(flag);
                    break;
            }
        }
    }
}
