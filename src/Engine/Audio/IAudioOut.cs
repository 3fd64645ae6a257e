namespace Engine;

/// <summary>Fills a buffer with the next samples: stereo, 48,000 frames a second.</summary>
public delegate void AudioFill(Span<float> frames);

/// <summary>The output of the mixed sound. It requests samples on a thread of its own.</summary>
public interface IAudioOut : IDisposable
{
    void Start(AudioFill fill);

    /// <summary>The seconds between the request for a sample and its being heard.</summary>
    double Latency { get; }
}
