namespace QV.Option.Settings;

/// <summary>Plays the metronome: as a demonstration, or to measure how late the player taps to it.</summary>
public sealed class CheerTimingAdjuster : Component
{
    const float StartDelay = 0.5f;
    readonly SoundSource soundSource = new() { CueSheet = SettingSounds.Metronome, CueName = SettingSounds.Metronome };
    long? tappedAt;

    public IReadOnlyList<CheerTimingData> Beats { get; } = CheerTimingData.OfMetronome();
    public long MusicTime => (long)soundSource.Milliseconds;
    public bool IsPlaying => soundSource.State == PlayState.Playing;

    /// <summary>The player has tapped; the first tap for a beat counts.</summary>
    public void Judge() => tappedAt ??= IsPlaying ? MusicTime : null;

    public void Stop() => soundSource.Stop();

    /// <summary>Begins at the first beat, and presses on each.</summary>
    public async Task PlayDemo(Action press, CancellationToken token)
    {
        if (Beats.Count == 0)
            return;
        await Play(Beats[0].AdjustJudgeTime, token);
        foreach (var beat in Beats)
        {
            await WaitFor(() => MusicTime >= beat.AdjustJudgeTime, token);
            press();
        }
    }

    /// <summary>Ends with the music, and gives the mean offset.</summary>
    /// <param name="show">Told each beat's index and offset; no offset when the beat got no tap.</param>
    public async Task<int> Record(Action<int, int?> show, CancellationToken token)
    {
        await Play(0, token);
        List<int?> offsets = [];
        foreach (var (index, beat) in Beats.Index())
        {
            await WaitFor(() => MusicTime >= beat.AdjustStartTime, token);
            tappedAt = null;
            await WaitFor(() => tappedAt != null || MusicTime > beat.AdjustEndTime, token);
            offsets.Add(tappedAt is { } time ? beat.OffsetOf(time) : null);
            show(index, offsets[^1]);
        }
        await Wait.While(() => IsPlaying, token);
        return CheerTimingData.Mean(offsets);
    }

    async Task Play(long from, CancellationToken token)
    {
        await Wait.RealSeconds(StartDelay, token);
        soundSource.StartTime = (int)from;
        soundSource.Play();
        await Wait.While(() => soundSource.State == PlayState.Preparing, token);
    }

    /// <summary>The end of the music ends every wait.</summary>
    Task WaitFor(Func<bool> condition, CancellationToken token) => Wait.Until(() => !IsPlaying || condition(), token);

    protected override void OnDestroyed() => Stop();
}
