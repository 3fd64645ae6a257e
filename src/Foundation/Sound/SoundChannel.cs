namespace QV.Sound;

/// <summary>One of the game's three kinds of sound, with the player's volume setting.</summary>
/// <param name="Categories">The categories of cues to which the volume applies.</param>
/// <param name="VolumeKey">The preference key of the player's setting.</param>
sealed record SoundChannel(SoundSource Source, string[] Categories, string VolumeKey, float DefaultVolume)
{
    const float SecondsToMilliseconds = 1000;

    /// <summary>How wide the mouth opens for the vowels a, i, u, e and o.</summary>
    static readonly float[] Heights = [1, 0.35f, 0.25f, 0.6f, 0.7f];

    static readonly float[] Silence = new float[Heights.Length];

    CancellationTokenSource? waiting;

    /// <summary>True while a playback waits for its sheet.</summary>
    public bool IsWaiting => waiting != null;

    public float StoredVolume
    {
        get
        {
            if (!LocalPrefs.Instance.TryGet(VolumeKey, out float volume))
                LocalPrefs.Instance.Set(VolumeKey, volume = DefaultVolume);
            return volume;
        }
    }

    public float Volume
    {
        set
        {
            foreach (string category in Categories)
                App.Current.Audio.SetVolume(category, value);
        }
    }

    public float FadeIn
    {
        set => Source.Attack = value * SecondsToMilliseconds;
    }

    public float FadeOut
    {
        set => Source.Release = value * SecondsToMilliseconds;
    }

    public int StartSeconds
    {
        set => Source.StartTime = value * (int)SecondsToMilliseconds;
    }

    /// <summary>True if no sound is being prepared or playing.</summary>
    public bool IsOver => Source.State is not (PlayState.Preparing or PlayState.Playing);

    public IReadOnlyList<float> Vowels => Source.Playback?.Vowels ?? Silence;

    public float MouthHeight
    {
        get
        {
            float height = 0;
            for (int i = 0; i < Heights.Length; i++)
                height += Vowels[i] * Heights[i];
            return Math.Min(height, 1);
        }
    }

    public void Prepare(float volume, int startTime, float fadeIn, float pitch, bool loop)
    {
        Source.Volume = volume;
        StartSeconds = startTime;
        FadeIn = fadeIn;
        Source.Pitch = pitch;
        Source.Loops = loop;
    }

    /// <summary>Sets the next cue. Without a name it is the one with the name of the sheet.</summary>
    public void Choose(string cueSheet, string cueName)
    {
        Source.CueSheet = cueSheet;
        Source.CueName = cueName == "" ? cueSheet : cueName;
    }

    /// <summary>Runs a playback that waits for its sheet. One that still waits is cancelled, because music and voices play one at a time.</summary>
    public async Task WaitAlone(Func<CancellationToken, Task> play, CancellationToken token)
    {
        waiting?.Cancel();
        using var own = CancellationTokenSource.CreateLinkedTokenSource(token);
        waiting = own;
        try
        {
            await play(own.Token);
        }
        catch (OperationCanceledException) when (waiting != own) { }
        finally
        {
            if (waiting == own)
                waiting = null;
        }
    }

    public void Reset()
    {
        Source.ClearSelectors();
        Source.CueSheet = "";
        Source.CueName = "";
    }
}
