using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarnwick;

/// <summary>The list of all downloadable files in one version of the content.</summary>
public sealed class Catalog
{
    public string? Version;
    public CatalogItem[] Items = [];
    public long TotalSize;

    /// <summary>Throws <see cref="JsonException"/> when the text is not a catalogue.</summary>
    public static Catalog Read(ReadOnlySpan<byte> json)
    {
        var catalog = JsonSerializer.Deserialize(json, CatalogJson.Default.Catalog) ?? throw new JsonException("The catalog is empty");
        catalog.Items ??= [];
        foreach (var item in catalog.Items)
            if (item == null)
                throw new JsonException("The catalog has an empty item");
            else
                item.Dependencies ??= [];
        return catalog;
    }

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, CatalogJson.Default.Catalog);
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(Catalog))]
sealed partial class CatalogJson : JsonSerializerContext;
