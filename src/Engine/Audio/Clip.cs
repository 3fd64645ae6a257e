namespace Engine;

/// <summary>Recorded sound in stereo, with 48,000 frames a second. A frame is a left and a right sample.</summary>
public abstract class Clip
{
    public const int Rate = 48000;

    /// <summary>The number of entries for each second in <see cref="Lips"/>.</summary>
    public const int LipRate = 60;

    public long Length { get; protected init; }

    /// <summary>The part of the sound that is repeated; empty if none is.</summary>
    public (long Start, long End) Loop { get; init; }
    public bool HasLoop => Loop.End > Loop.Start;

    /// <summary>How far the mouth forms each vowel (a, i, u, e, o), noted along a voice.</summary>
    public float[][]? Lips { get; init; }

    /// <summary>Copies frames, beginning with the given one. Callers do not read past the end.</summary>
    public abstract void Read(long at, Span<float> frames);

    public static Clip Silence(double seconds, (long, long) loop = default) => new Silent(seconds) { Loop = loop };

    sealed class Silent : Clip
    {
        public Silent(double seconds) => Length = (long)(seconds * Rate);

        public override void Read(long at, Span<float> frames) => frames.Clear();
    }
}

/// <summary>A short sound that is kept in memory. A voice may have one channel only.</summary>
public sealed class MemoryClip : Clip
{
    readonly float[] left;
    readonly float[] right;

    public MemoryClip(float[] left, float[]? right = null)
    {
        this.left = left;
        this.right = right ?? left;
        Length = left.Length;
    }

    public override void Read(long at, Span<float> frames)
    {
        var l = left.AsSpan((int)at, frames.Length / 2);
        var r = right.AsSpan((int)at, l.Length);
        for (int i = 0; i < l.Length; i++)
        {
            frames[2 * i] = l[i];
            frames[2 * i + 1] = r[i];
        }
    }
}
