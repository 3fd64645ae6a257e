using R3;

namespace QV.DorAzuv;

/// <summary>Plays a song and tells its time in milliseconds, as it is heard from the main source.</summary>
public abstract class MusicClock
{
    ReactiveProperty<float> timeCurrent = new();
    float totalMusicTime;

    protected SoundSource Main { get; } = new();

    /// <summary>The main source first.</summary>
    protected abstract IEnumerable<SoundSource> SourcesInUse { get; }

    /// <summary>The time that was read last. Each set-up replaces it.</summary>
    public ReadOnlyReactiveProperty<float> TimeCurrent => timeCurrent;
    public float CurrentTime => GetCurrentTimeSynced();
    public float PlayProcessPercent => totalMusicTime > 0 ? Math.Min(timeCurrent.Value / totalMusicTime, 1) : 1;
    public bool IsPlaying { get; private set; }
    public bool IsPlayEnd => Main.State == PlayState.Ended;

    /// <summary>The song was started and has ended, broken off or lost its sheet.</summary>
    public bool IsOver => IsPlaying && Main.Playback is { IsOver: true };

    public PlayState GetStatus() => Main.State;

    public string GetCueName() => Main.CueName;

    public float GetCurrentTimeSynced() => timeCurrent.Value = (float)Math.Floor(Main.Milliseconds);

    protected void ResetClock(float totalTime)
    {
        totalMusicTime = totalTime;
        timeCurrent = new();
    }

    /// <summary>Makes the sounds of the loaded sheets ahead, so that <see cref="Play"/> is heard at once. A fault shows when they play.</summary>
    public async Task Prepare()
    {
        Task made = Task.WhenAll(
            SourcesInUse
                .SelectMany(static source => App.Current.Audio.Sheet(source.CueSheet)?.Find(source.CueName)?.Tracks ?? [])
                .Select(static track => track.Make())
        );
        await made.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
    }

    public void Play()
    {
        SoundSource.PlayTogether(SourcesInUse);
        IsPlaying = true;
    }

    public void Stop()
    {
        foreach (var source in AllSources)
            source.Stop();
        IsPlaying = false;
    }

    public void Pause(bool isPaused)
    {
        foreach (var source in AllSources)
            source.Pause(isPaused);
    }

    protected virtual IEnumerable<SoundSource> AllSources => SourcesInUse;
}
