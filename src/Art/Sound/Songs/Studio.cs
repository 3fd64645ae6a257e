using System.Buffers;

namespace Art.Sound;

/// <summary>A finished recording. The loop runs from LoopStart to LoopEnd, which is exclusive.</summary>
public sealed record Recording(Song Song, Stereo Sound, int LoopStart, int LoopEnd, List<Part> Parts);

/// <summary>Plays the notes of a song, balances the parts, adds reverb and echo, and masters the result.</summary>
public sealed class Studio(Song song, Patterns patterns)
{
    /// <summary>
    /// The loop does not jump back to its first bar but to some seconds after it. The last notes of the loop have faded by then, so the
    /// samples before and after the jump are identical.
    /// </summary>
    const double Overlap = 4;

    /// <summary>Samples kept after the loop's end, which lossy codecs need to encode it correctly.</summary>
    const int Spare = 4096;

    /// <summary>Samples in which the last notes of a song without a loop fade. A match waits for the end of its cheer song.</summary>
    const int Fading = 3 * Wave.Rate / 5;

    const int Stretch = 8 * Wave.Rate;
    const int LongestNote = 7 * Wave.Rate;
    const float Lufs = -16;

    public static Recording Record(Song song, Patterns patterns) => new Studio(song, patterns).Record();

    /// <summary>The loop and the length of a song in frames.</summary>
    public static (int LoopStart, int LoopEnd, int Length) Measure(Song song)
    {
        bool loops = song.Loop is not null;
        int Frame(double beat) => (int)Math.Round((beat + ExtraBeats(song)) * song.SamplesPerBeat);
        return (Frame(song.LoopBeat), Frame(song.Beats), Frame(song.Beats) + (loops ? Spare : Fading));
    }

    static double ExtraBeats(Song song) => song.Loop is null ? 0 : Math.Ceiling(Overlap * song.Tempo / 60 / song.Meter) * song.Meter;

    Recording Record()
    {
        var (loopStart, loopEnd, length) = Measure(song);
        var parts = Arranger.Arrange(song, patterns, ExtraBeats(song) + song.Meter);

        Stereo mix = new(length);
        Stereo room = new(length);
        Stereo echo = new(length);
        Stereo take = new(length);
        foreach (var part in parts)
        {
            var player = Bands.Players[part.Instrument];
            take.Clear();
            Play(part, player, take);
            take.Each(channel => Colour(channel, player));
            // Drums keep their own balance; the others are set to their loudness in the mix.
            float gain = Wave.Gain(player.Level - (part.IsDrums ? 0 : Loudness.Whole(take)));
            mix.Add(take, gain);
            room.Add(take, gain * player.Room);
            if (player.Echo > 0)
                echo.Add(take, gain * player.Echo);
        }
        Repeat(echo, Sample(0.75), 0.34f);
        mix.Add(echo, 1);
        room.Add(echo, 0.3f);
        // Low notes would turn the reverb to mud.
        room.Each(channel => Cut(channel, 260));
        new Room(float.Parse(song.Head["room"])).Add(room, mix);
        Master.Finish(mix, Lufs);
        return new(song, mix, song.Loop is null ? -1 : loopStart, loopEnd, parts);
    }

    int Sample(double beat) => (int)Math.Round(beat * song.SamplesPerBeat);

    /// <summary>
    /// Plays stretches of the song in parallel: first the even ones, then the odd ones, so that neighbours never write to the same samples
    /// at the same time.
    /// </summary>
    void Play(Part part, Player player, Stereo take)
    {
        var notes = part.Notes.ToLookup(note => Sample(note.Beat) / Stretch);
        int count = take.Length / Stretch + 1;
        for (int odd = 0; odd < 2; odd++)
            Parallel.For(
                0,
                (count + 1 - odd) / 2,
                i =>
                {
                    var buffer = ArrayPool<float>.Shared.Rent(LongestNote);
                    foreach (var note in notes[2 * i + odd])
                        if (part.IsDrums)
                            Hit(note, buffer, take);
                        else
                            Play(note, player, buffer, take);
                    ArrayPool<float>.Shared.Return(buffer);
                }
            );
    }

    /// <summary>Plays a note slightly off the beat and with varying force, as people do. The variation repeats with the loop.</summary>
    void Play(Note note, Player player, float[] buffer, Stereo take)
    {
        uint seed = note.Seed;
        int start = Math.Max(0, Sample(note.Beat) + (int)(0.004f * Wave.Noise(ref seed) * Wave.Rate));
        int length = Sample(note.Length);
        float force = Math.Clamp(note.Force * (1 + 0.08f * Wave.Noise(ref seed)), 0, 1);
        Span<float> sound = buffer.AsSpan(0, Math.Min(LongestNote, length + (int)(player.Tail * Wave.Rate)));
        for (int i = 0; i < player.Takes; i++)
        {
            sound.Clear();
            player.Play(new Tone(note.Pitch + player.Shift, length, force, Wave.Seed((int)seed, i)), sound);
            Place(sound, take, start, player.Takes == 1 ? player.Pan : i * 1.8f - 0.9f, 1);
        }
    }

    void Hit(Note note, float[] buffer, Stereo take)
    {
        var drum = patterns.Drums[(int)note.Pitch];
        uint seed = note.Seed;
        float force = Math.Clamp(note.Force * (1 + 0.08f * Wave.Noise(ref seed)), 0, 1);
        Span<float> sound = buffer.AsSpan(0, (int)(drum.Seconds * Wave.Rate));
        sound.Clear();
        foreach (var layer in drum.Layers)
            layer.Add(sound, seed = Wave.Seed((int)seed), force * force);
        Place(sound, take, Sample(note.Beat), drum.Place, 1);
    }

    public static void Place(ReadOnlySpan<float> sound, Stereo into, int start, float pan, float gain)
    {
        float angle = (pan + 1) * MathF.PI / 4;
        float left = gain * MathF.Cos(angle);
        float right = gain * MathF.Sin(angle);
        int end = Math.Min(sound.Length, into.Length - start);
        for (int t = 0; t < end; t++)
        {
            into.Left[start + t] += sound[t] * left;
            into.Right[start + t] += sound[t] * right;
        }
    }

    /// <summary>
    /// Adds the resonances of a guitar's body or an amplifier, and removes everything below the instrument's lowest note.
    /// </summary>
    static void Colour(float[] channel, Player player)
    {
        Cut(channel, player.LowCut);
        foreach (var (hertz, gain) in player.Body ?? [])
        {
            var body = Filter.At(hertz, 1.2f);
            foreach (ref float x in channel.AsSpan())
                x = body.Peak(x, gain);
        }
    }

    static void Cut(float[] channel, float hertz)
    {
        var cut = Filter.At(hertz);
        foreach (ref float x in channel.AsSpan())
            x = cut.High(x);
    }

    /// <summary>Adds an echo that changes sides with each repetition.</summary>
    static void Repeat(Stereo echo, int delay, float again)
    {
        for (int t = echo.Length - 1; t >= 0; t--)
            (echo.Left[t], echo.Right[t]) = t < delay ? (0, 0) : (echo.Left[t - delay], echo.Right[t - delay]);
        for (int t = delay; t < echo.Length; t++)
        {
            echo.Left[t] += again * echo.Right[t - delay];
            echo.Right[t] += again * echo.Left[t - delay];
        }
    }
}
