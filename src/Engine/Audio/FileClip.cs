/*
 * Streams 16-bit stereo from disk through one buffer of 16,384 frames, so the length of a sound
 * does not affect memory use. Write produces the layout that the constructor checks: 8 bytes of
 * signature, loop start and end as little-endian 64-bit integers, then samples. Read refills the
 * buffer on the caller's thread whenever the wanted frame lies outside it. Buffer and position are
 * shared without a lock, so an instance serves one reader at a time.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// A long sound that is read from its file while it plays. The file has a signature, the loop, and then 16-bit samples, left and right
/// alternating.
/// </summary>
public sealed class FileClip : Clip, IDisposable
{
    const int Head = 24;
    const int FrameSize = 4;
    const int Block = 1 << 14;
    static ReadOnlySpan<byte> Mark => "sound 1\n"u8;

    readonly SafeFileHandle file;
    readonly short[] block = new short[2 * Block];
    /// <summary>
    /// Frame number of the first frame in the buffer; -1 until something has been read.
    /// </summary>
    long blockAt = -1;

    public FileClip(string path)
    {
        file = File.OpenHandle(path);
        Span<byte> head = stackalloc byte[Head];
        if (RandomAccess.Read(file, head, 0) < Head || !head.StartsWith(Mark))
        {
            // A constructor that throws leaves the caller no object to dispose, so the handle is
            // closed here.
            file.Dispose();
            throw new InvalidDataException($"'{path}' is no sound file");
        }
        Length = (RandomAccess.GetLength(file) - Head) / FrameSize;
        var loop = (Start: BinaryPrimitives.ReadInt64LittleEndian(head[8..]), End: BinaryPrimitives.ReadInt64LittleEndian(head[16..]));
        // A loop outside the sound becomes the empty one, and HasLoop is then false.
        Loop = loop.Start >= 0 && loop.End <= Length ? loop : default;
    }

    public override void Read(long at, Span<float> frames)
    {
        for (int done = 0; done < frames.Length; )
        {
            long wanted = at + done / 2;
            if (blockAt < 0 || wanted < blockAt || wanted >= blockAt + Block)
            {
                blockAt = wanted;
                if (RandomAccess.Read(file, MemoryMarshal.AsBytes(block.AsSpan()), Head + wanted * FrameSize) == 0)
                    throw new EndOfStreamException("A sound file became shorter while it played");
            }
            int from = (int)(wanted - blockAt) * 2;
            // Stops at the buffer's end: 10 frames from 16380, with the buffer at 0, give 8
            // samples now and 12 after a refill at 16384.
            int count = Math.Min(frames.Length - done, block.Length - from);
            for (int i = 0; i < count; i++)
                frames[done + i] = block[from + i] * (1 / 32768f);
            done += count;
        }
    }

    /// <summary>
    /// The left channel sets the length; the right one needs at least as many samples.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<float> left, ReadOnlySpan<float> right, (long Start, long End) loop)
    {
        using var output = File.Create(path);
        Span<byte> head = stackalloc byte[Head];
        Mark.CopyTo(head);
        BinaryPrimitives.WriteInt64LittleEndian(head[8..], loop.Start);
        BinaryPrimitives.WriteInt64LittleEndian(head[16..], loop.End);
        output.Write(head);
        var samples = new short[2 * Block];
        for (int at = 0; at < left.Length; at += Block)
        {
            int count = Math.Min(Block, left.Length - at);
            for (int i = 0; i < count; i++)
            {
                samples[2 * i] = Sample(left[at + i]);
                samples[2 * i + 1] = Sample(right[at + i]);
            }
            output.Write(MemoryMarshal.AsBytes(samples.AsSpan(0, 2 * count)));
        }
        // The caller renames the file next: after a power failure the renamed file must not be full of zeros.
        output.Flush(flushToDisk: true);
    }

    /// <summary>
    /// Clamping makes samples beyond full scale clip instead of wrapping round: 1.5 becomes 32767.
    /// </summary>
    static short Sample(float x) => (short)Math.Clamp(MathF.Round(x * 32767), short.MinValue, short.MaxValue);

    public void Dispose() => file.Dispose();
}
