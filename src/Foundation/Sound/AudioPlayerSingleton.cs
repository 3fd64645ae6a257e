namespace QV.Sound;

/// <summary>A single sound source that any code can use.</summary>
public sealed class AudioPlayerSingleton : SingletonComponent<AudioPlayerSingleton>
{
    readonly SoundSource source = new();

    public bool IsDontDestroyOnLoad { get; init; }

    /// <summary>Null while no scene contains the player.</summary>
    public static SoundSource? SoundSource => Instance?.source;

    public static void SetCueSheet(string cueSheet)
    {
        if (SoundSource is { } source)
            source.CueSheet = cueSheet;
    }

    /// <summary>Returns the id of the playback, or 0 when there is no player.</summary>
    public static int Play(string cueName, bool isLoop)
    {
        if (SoundSource is not { } source)
            return 0;
        source.Loops = isLoop;
        return source.Play(cueName).Id;
    }

    public static int Play(string cueName, string cueSheet, bool isLoop)
    {
        SetCueSheet(cueSheet);
        return Play(cueName, isLoop);
    }

    public static void Stop() => SoundSource?.Stop();

    protected override void OnStarted()
    {
        if (IsDontDestroyOnLoad)
            Object.Keep();
    }

    protected override void OnDestroyed()
    {
        source.Stop();
        base.OnDestroyed();
    }
}
