namespace Engine;

/// <summary>Asks for the next piece of sound: two channels side by side, 48,000 times a second.</summary>
public delegate void AudioFill(Span<float> frames);

/// <summary>Where the mixed sound is heard. It calls for more from a thread of its own.</summary>
public interface IAudioOut : IDisposable
{
    void Start(AudioFill fill);

    /// <summary>Seconds between asking for a sound and hearing it.</summary>
    double Latency { get; }
}
