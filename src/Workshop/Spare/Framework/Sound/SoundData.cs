namespace Tollbeck.Sound;

/// <summary>The names of the usual players. Any other name makes a player too.</summary>
public static class SoundType
{
    public const string BGM = "BGM";
    public const string SE = "SE";
    public const string VOICE = "VOICE";
    public const string JINGLE = "JINGLE";
}

/// <summary>A sound of the setting.</summary>
public sealed record SoundData
{
    public enum DataType
    {
        /// <summary>The setting holds the sound itself.</summary>
        Reference,

        /// <summary>A built-in resource, by its file name.</summary>
        Resource,

        /// <summary>A cue of a sheet. These players have none, so nothing is heard.</summary>
        CueSheet,
    }

    /// <summary>Where a sound begins again, in seconds or in samples. Without a length it is all of it.</summary>
    public sealed record Loop(Loop.LoopType type = Loop.LoopType.Seconds, float start = 0, float end = 0)
    {
        public enum LoopType
        {
            Seconds,
            Sampling,
        }

        /// <summary>Both marks as samples; null for the whole sound.</summary>
        public (long Start, long End)? Marks =>
            end - start < 0.0001f ? null
            : type == LoopType.Sampling ? ((long)start, (long)end)
            : ((long)(start * (double)Clip.Rate), (long)(end * (double)Clip.Rate));
    }

    [DisplayName("種類")]
    public DataType type { get; init; }

    [DisplayName("サウンド"), ShowIfProperty(nameof(type), DataType.Reference)]
    public AudioClip? clip { get; init; }

    [DisplayName("フォルダー"), ShowIfProperty(nameof(type), DataType.CueSheet)]
    public string filePath { get; init; } = "";

    [DisplayName("ファイル名"), ShowNotIfProperty(nameof(type), DataType.Reference)]
    public string fileName { get; init; } = "";

    [DisplayName("キュー名"), ShowIfProperty(nameof(type), DataType.CueSheet)]
    public string cueName { get; init; } = "";

    [DisplayName("ループ設定")]
    public bool isLoop { get; init; }

    [DisplayName("ループ区間"), ShowIfProperty(nameof(isLoop), true)]
    public Loop loopData { get; init; } = new();

    public string SoundName => type == DataType.Reference ? clip?.Name ?? "" : fileName;

    /// <summary>The marks, if the sound goes round at all.</summary>
    public Loop? ActiveLoop => isLoop ? loopData : null;
}
