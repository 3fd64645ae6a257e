namespace Tollbeck.Sound;

/// <summary>The names of the usual players. Other names also create players.</summary>
public static class SoundType
{
    public const string BGM = "BGM";
    public const string SE = "SE";
    public const string VOICE = "VOICE";
    public const string JINGLE = "JINGLE";
}

/// <summary>A sound in the settings.</summary>
public sealed record SoundData
{
    public enum DataType
    {
        /// <summary>The settings contain the sound.</summary>
        Reference,

        /// <summary>A built-in resource with this file name.</summary>
        Resource,

        /// <summary>A cue of a sheet. These players have no sheets, so it is silent.</summary>
        CueSheet,
    }

    /// <summary>The part of a sound that repeats, in seconds or samples. If the length is 0, it is the whole sound.</summary>
    public sealed record Loop(Loop.LoopType type = Loop.LoopType.Seconds, float start = 0, float end = 0)
    {
        public enum LoopType
        {
            Seconds,
            Sampling,
        }

        /// <summary>The start and end in samples; null for the whole sound.</summary>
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

    /// <summary>The part that repeats; null if the sound does not loop.</summary>
    public Loop? ActiveLoop => isLoop ? loopData : null;
}
