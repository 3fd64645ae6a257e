/*
 * Mixes dozens of synthesised voices into two crowd sounds: Murmur, an eight-second loop of
 * chatter, and Cheer, a burst of shouts with clapping. Both give Talk a callback that mixes one
 * finished voice into their buffer; Talk renders the voices in parallel, then calls it for one
 * voice after another. Hall then dulls the mix and adds echo, and the last step sets the loudness.
 */
namespace Art.Sound;

/// <summary>The sound of a crowd, made from many synthesised voices like those that speak the lines of the game.</summary>
public static class Crowd
{
    static readonly string[] Chatter =
    [
        "きょ'うの しあい、 どうな'るかな?",
        "つぎ、 あのひ'とだよ。",
        "なぎはま、 はや'いね。",
        "そ'うそう、 あのし'ゅーと。",
        "おべんと'う たべる?",
        "みえない、 みえない。",
        "もう はじまる?",
        "がんば'れって いおう。",
        "あ、 きた きた。",
    ];

    static readonly string[] Shouts = ["わああ'ああ!", "いけええ'え!", "やったああ'あ!", "おおおお'お!", "きまったああ'!", "いいぞお'お!"];

    /// <summary>A loop: sounds that have not ended at its end continue at its start.</summary>
    public static Stereo Murmur(IReadOnlyList<Person> people)
    {
        const int length = 8 * Wave.Rate;
        // Two rounds of the loop, of which the second is kept. A voice that starts at 7 s and
        // lasts 2 s also sounds from 8 to 9 s, which becomes the first second of the loop, while
        // its copy at 15 s fills the end.
        var twice = new Stereo(2 * length);
        Talk(
            people,
            Chatter,
            "plain",
            64,
            length,
            2.5f,
            (at, sound, pan, gain) =>
            {
                Studio.Place(sound, twice, at, pan, gain);
                Studio.Place(sound, twice, at + length, pan, gain);
            }
        );
        // The echo comes before the cut, so that the echo of the first round also runs into the
        // start of the second.
        var hall = Hall(twice, 2600);
        var loop = new Stereo(length);
        Array.Copy(hall.Left, length, loop.Left, 0, length);
        Array.Copy(hall.Right, length, loop.Right, 0, length);
        // Effect.Finish would trim and fade the end, which would break the seam, so the level is
        // set here directly.
        Master.Limit(loop, Wave.Gain(Effect.Lufs - Loudness.Loudest(loop, 2)), Wave.Gain(Master.Ceiling));
        return loop;
    }

    /// <summary>
    /// The callback squares the relative start: 0.75 s of 1.5 s moves to 0.375 s. The shouts
    /// therefore crowd together at the beginning and thin out later.
    /// </summary>
    public static Stereo Cheer(IReadOnlyList<Person> people, Patch hands)
    {
        var sound = new Stereo(5 * Wave.Rate);
        Talk(
            people,
            Shouts,
            "shout",
            90,
            (int)(1.5f * Wave.Rate),
            1.6f,
            (at, voice, pan, gain) => Studio.Place(voice, sound, (int)(at * (at / (1.5f * Wave.Rate))), pan, gain)
        );
        var clap = new float[Wave.Rate / 8];
        uint seed = 77;
        for (int i = 0; i < 260; i++)
        {
            // With noise from -1 to 1, claps fall between 0.3 and 3.9 s, and their gain sinks from
            // about 0.46 to 0.04. Dividing by 4.2 keeps it above zero.
            float when = 0.3f + 3.6f * MathF.Abs(Wave.Noise(ref seed));
            Array.Clear(clap);
            hands.Layers[i % 2].Add(clap, seed, 1, 1 + 0.3f * Wave.Noise(ref seed));
            Studio.Place(clap, sound, (int)(when * Wave.Rate), Wave.Noise(ref seed), 0.5f * (1 - when / 4.2f));
        }
        // Room is 0 because Hall has already added the echo.
        return Effect.Finish(Hall(sound, 5200), 0);
    }

    /// <summary>Adds many voices, each at its own time, position and distance.</summary>
    static void Talk(
        IReadOnlyList<Person> people,
        string[] lines,
        string manner,
        int count,
        int length,
        float slow,
        Action<int, float[], float, float> place
    )
    {
        // Each parallel pass writes its own slot, so no lock is needed. Mixing waits for the plain
        // loop below, since the callbacks add to shared buffers.
        var voices = new (int At, float[] Sound, float Pan, float Gain)[count];
        Parallel.For(
            0,
            count,
            i =>
            {
                // Seeded from the index, not from a shared generator, so the draws don't depend on
                // which thread runs first.
                uint seed = Wave.Seed(i, count);
                var one = people[i % people.Count];
                // Works on a copy. People are reused in turn, so pitch and size vary to keep
                // repeats from sounding alike. The list must not be empty.
                one = one with
                {
                    Id = i + 1000,
                    Pitch = one.Pitch * (1 + 0.12f * Wave.Noise(ref seed)),
                    Size = Math.Min(1.25f, one.Size) * (1 + 0.06f * Wave.Noise(ref seed)),
                    Speed = manner == "shout" ? one.Speed / slow : one.Speed,
                };
                var sound = Speech.Say(one, lines[i % lines.Length], manner).Sound;
                // Dividing by the root mean square evens out the voices, so that near, from 0.4 to
                // 1, decides how loud each is.
                float loud = MathF.Sqrt(sound.Sum(x => x * x) / sound.Length);
                float near = 0.4f + 0.6f * MathF.Abs(Wave.Noise(ref seed));
                voices[i] = ((int)(MathF.Abs(Wave.Noise(ref seed)) * (length - 1)), sound, Wave.Noise(ref seed), 0.05f * near / loud);
            }
        );
        foreach (var (at, sound, pan, gain) in voices)
            place(at, sound, pan, gain);
    }

    /// <summary>Removes treble, as distance does, and adds the echo of the hall.</summary>
    static Stereo Hall(Stereo sound, float treble)
    {
        // Filters in place, so the caller's sound is changed. Filters carry state from sample to
        // sample, hence a new pair for each channel.
        foreach (var channel in (float[][])[sound.Left, sound.Right])
        {
            var far = Filter.At(treble);
            var rumble = Filter.At(150);
            foreach (ref float x in channel.AsSpan())
                x = rumble.High(far.Low(x));
        }
        var hall = new Stereo(sound.Length);
        Array.Copy(sound.Left, hall.Left, sound.Length);
        Array.Copy(sound.Right, hall.Right, sound.Length);
        new Room(1.8f, 3800, 0.03f).Add(sound, hall);
        return hall;
    }
}
