/*
 * Holds the left and right samples in the arrays it is given, without copying them, so changes
 * made here also reach the caller's arrays.
 */
using System.Runtime.InteropServices;

namespace Art.Sound;

/// <summary>Two channels of equal length.</summary>
public sealed class Stereo(float[] left, float[] right)
{
    public readonly float[] Left = left;
    public readonly float[] Right = right;

    public Stereo(int length)
        : this(new float[length], new float[length]) { }

    public int Length => Left.Length;

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    public void Add(Stereo other, float gain)
    {
        Add(other.Left, Left, gain);
        Add(other.Right, Right, gain);
    }

    static void Add(float[] from, float[] to, float gain)
    {
        // The cast covers whole vectors only. With 8 floats per vector, 20 samples make two
        // vectors, and the last loop adds the other 4.
        Span<Vector<float>> source = MemoryMarshal.Cast<float, Vector<float>>(from.AsSpan());
        Span<Vector<float>> target = MemoryMarshal.Cast<float, Vector<float>>(to.AsSpan());
        for (int i = 0; i < target.Length; i++)
            target[i] += source[i] * gain;
        for (int t = target.Length * Vector<float>.Count; t < to.Length; t++)
            to[t] += from[t] * gain;
    }

    /// <summary>Processes left and right in parallel.</summary>
    public void Each(Action<float[]> change) => Parallel.Invoke(() => change(Left), () => change(Right));
}
