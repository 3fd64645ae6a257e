using System.Text.Json;
using System.Text.Json.Serialization;

namespace QV.Utility;

/// <summary>Which downloaded archive holds which sound file. It travels as a raw file of the catalogue.</summary>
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
    /// <summary>The sound file's name, with its extension; a path before it does not count.</summary>
    public string LoadPath = "";

    /// <summary>The entry inside the archive.</summary>
    public string FileName = "";
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SoundArchiveItems))]
sealed partial class SoundArchiveJson : JsonSerializerContext;
