using System.Text.Json;
using System.Text.Json.Serialization;

namespace QV.Utility;

/// <summary>The list of sound files in the downloadable archives. It is a raw file of the catalogue.</summary>
public sealed class SoundArchiveItems
{
    /// <summary>The load path of the list itself.</summary>
    public const string LoadPath = "AudioDataArchive";
    public SoundArchiveItem[] items = [];

    public static SoundArchiveItems Read(ReadOnlySpan<byte> json) =>
        JsonSerializer.Deserialize(json, SoundArchiveJson.Default.SoundArchiveItems) ?? new();

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, SoundArchiveJson.Default.SoundArchiveItems);
}

public sealed class SoundArchiveItem
{
    public string AssetPath = "";

    /// <summary>The archive's load path.</summary>
    public string FileName = "";
    public SoundArchiveFile[] list = [];
}

public sealed class SoundArchiveFile
{
    /// <summary>The name of the sound file with its extension. A folder before it is ignored.</summary>
    public string LoadPath = "";

    /// <summary>The name of the entry in the archive.</summary>
    public string FileName = "";
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SoundArchiveItems))]
sealed partial class SoundArchiveJson : JsonSerializerContext;
