/*
 * Tests playback twice over: its states and clock as the app sees them, and the samples that a
 * device would receive. The state tests register sheets with App.Audio, play a SoundSource and
 * step frames, reading the Playback it returns. The sound tests hand the app an Ear as its output;
 * they step app.Frame first, so that requests take effect, and then pull samples through the
 * callback the Ear was given. Loads are tasks, often held open by a TaskCompletionSource, so a
 * test decides when a clip or sheet becomes ready.
 */
namespace Engine.Tests;

/// <summary>Sound without a device, played by the app's clock.</summary>
public class AudioStateTests : EngineTest
{
    readonly SoundSource source = new() { CueSheet = "Sheet", CueName = "Tone" };

    /// <summary>
    /// Gives every cue one track whose loader returns a finished task, so the clip itself causes no
    /// waiting.
    /// </summary>
    static CueSheet Sheet(params (string Name, Clip Clip)[] cues) =>
        new(cues.Select(cue => new Cue(cue.Name, [new(() => Task.FromResult(cue.Clip))])));

    /// <summary>
    /// A constant 0.5 makes the playback's level predictable wherever it is read.
    /// </summary>
    static MemoryClip Tone(double seconds) => new([.. Enumerable.Repeat(0.5f, (int)(seconds * Clip.Rate))]);

    [Fact]
    public void A_cue_asked_for_while_its_sheet_loads_waits_and_then_runs_to_its_end()
    {
        var loading = new TaskCompletionSource<CueSheet>();
        App.Audio.Add("Sheet", loading.Task);
        var playback = source.Play();
        Frames(20);
        Assert.Equal((PlayState.Preparing, 0), (playback.State, playback.Milliseconds));

        loading.SetResult(Sheet(("Tone", Tone(1))));
        Frames(2);
        Assert.Equal(["Tone"], App.Audio.Sheet("Sheet")!.Cues.Select(cue => cue.Name));
        Frames(5);
        Assert.Equal(PlayState.Playing, playback.State);
        Assert.InRange(playback.Milliseconds, 499, 601);
        Assert.Equal(0.5f, playback.Level, 3);

        // A pause leaves the state at Playing and only holds the position, so the test compares
        // milliseconds to see it. Two frames pass before the position is noted, which leaves the
        // pause time to take hold.
        playback.IsPaused = true;
        Frames(2);
        double stood = playback.Milliseconds;
        Frames(20);
        Assert.Equal((PlayState.Playing, stood), (playback.State, playback.Milliseconds));

        playback.IsPaused = false;
        Frames(8);
        Assert.Equal(PlayState.Ended, source.State);
    }

    [Theory]
    [InlineData("no sheet"), InlineData("no cue"), InlineData("no sound"), InlineData("no load")]
    public void What_is_missing_ends_in_silence(string missing)
    {
        // Four ways to fail: no sheet is added at all, the sheet has no cues, the cue's loader
        // throws, or the sheet's own task has failed. Each must end the playback without an
        // exception reaching the caller.
        if (missing == "no load")
            App.Audio.Add("Sheet", Task.FromException<CueSheet>(new IOException("gone")));
        else if (missing != "no sheet")
            App.Audio.Add("Sheet", missing == "no cue" ? Sheet() : new([new("Tone", [new(() => throw new IOException("gone"))])]));
        var playback = source.Play();
        Frames(4);
        Assert.Equal(PlayState.Ended, playback.State);
    }

    [Fact]
    public void A_new_play_replaces_the_last_unless_sounds_may_overlap()
    {
        App.Audio.Add("Sheet", Sheet(("Tone", Tone(1))));
        var effects = new SoundSource { CueSheet = "Sheet", Overlaps = true };
        // Without Overlaps the second play stops the first, which reads Stopped and not Ended.
        // With Overlaps both go on until their sheet is removed, and that stops them at once, with
        // no frame in between.
        Playback[] music = [source.Play(), source.Play()];
        Playback[] taps = [effects.Play("Tone"), effects.Play("Tone")];
        Frames(2);
        Assert.Equal([PlayState.Stopped, PlayState.Playing], music.Select(one => one.State));
        Assert.All(taps, one => Assert.Equal(PlayState.Playing, one.State));

        App.Audio.Remove("Sheet");
        Assert.All(taps, one => Assert.Equal(PlayState.Stopped, one.State));
    }

    [Fact]
    public void Marks_are_told_once_when_they_are_passed_and_labels_pick_the_track()
    {
        // One second of lip data, each row holding five vowel weights. Array.Fill puts the same
        // array in every row, so vowel 2 is fully open at whatever moment it is read.
        var lips = new float[Clip.LipRate][];
        Array.Fill(lips, [0, 0, 1, 0, 0]);
        var voice = new MemoryClip(new float[Clip.Rate]) { Lips = lips };
        Cue cue = new(
            "Tone",
            [new(() => Task.FromResult<Clip>(Tone(1)), "mood", "calm"), new(() => Task.FromResult<Clip>(voice), "mood", "glad")]
        )
        {
            // The first mark lies 120 ms in; the second, at 5000 ms, lies beyond the one-second
            // clip and must not be told.
            Events = [new(120, "marker", "beat"), new(5000, "marker", "never")],
        };
        App.Audio.Add("Sheet", new CueSheet([cue]));
        App.Audio.CuePassed += Heard.Add;
        source.SetSelector("mood", "glad");
        int id = source.Play().Id;
        // The track is chosen when play begins. Turning the selector back to calm must not swap
        // the running voice, which the vowel weight read below proves, as only the glad track was
        // given lips.
        source.SetSelector("mood", "calm");
        Frames(2);
        Assert.Empty(Heard);
        Assert.Equal(1, source.Playback!.Vowels[2]);
        Frames(15);
        Assert.Equal([$"120\t0\t{id}\tmarker\tbeat"], Heard);
    }

    /// <summary>
    /// Simulates a device that takes 20 ms blocks, up to 4 ms late, while frames come 60 times a
    /// second. In frame 3, now is 0.05, so lump is 2: samples up to 0.06 s have been asked for, at
    /// some time from 0.04 to 0.044. The heard position must still advance evenly.
    /// </summary>
    [Fact]
    public void The_clock_is_even_though_the_device_asks_in_lumps()
    {
        var clock = new HeardClock();
        var dice = new Random(1);
        double last = 0;
        double latency = 0.04;
        for (int frame = 1; frame < 600; frame++)
        {
            double now = frame / 60.0;
            double lump = Math.Floor(now / 0.02);
            double late = 0.004 * dice.NextDouble();
            clock.Step(now, (long)((lump + 1) * 0.02 * Clip.Rate), Math.Min(now, lump * 0.02 + late), latency);
            double heard = clock.Frame / Clip.Rate;
            double step = heard - last;
            last = heard;
            // The clock gets two simulated seconds to settle. After that a step may differ from
            // 16.7 ms by 1 ms, and the position must lie within 5 ms of now + 0.02 - 0.04: at 2 s,
            // near 1.98 s.
            if (frame < 120)
                continue;
            Assert.InRange(step, 1 / 60.0 - 0.001, 1 / 60.0 + 0.001);
            Assert.InRange(heard, now + 0.02 - latency - 0.005, now + 0.02 - latency + 0.005);
        }
    }
}

/// <summary>The samples that reach the device.</summary>
public sealed class AudioSoundTests : IDisposable
{
    /// <summary>
    /// An output that makes no sound and asks for samples only when a test calls Hear, so audio
    /// time moves under the test's control. Start must have stored the callback before that.
    /// </summary>
    sealed class Ear : IAudioOut
    {
        AudioFill? fill;
        public double Latency => 0;

        public void Start(AudioFill fill) => this.fill = fill;

        /// <summary>
        /// Left and right samples alternate in the buffer, hence two floats a frame; Left keeps the
        /// even places.
        /// </summary>
        public float[] Hear(int frames)
        {
            var sound = new float[2 * frames];
            fill!(sound);
            return sound;
        }

        public float[] Left(int frames) => [.. Hear(frames).Where((_, i) => i % 2 == 0)];

        public void Dispose() { }
    }

    readonly Ear ear = new();
    readonly App app;

    public AudioSoundTests() => app = new(new(new RecordingRenderer(100, 100), new NoInput()) { Sound = ear }) { IsStrict = true };

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Sample i has the value i / 1000, so each value heard tells which sample it came from.
    /// </summary>
    static readonly float[] Stairs = [.. Enumerable.Range(0, 1000).Select(i => i / 1000f)];

    SoundSource Source(Clip clip, string category = "") => Source(Task.FromResult(clip), category);

    /// <summary>
    /// A fresh sheet name for each source keeps several sources in one app from replacing each
    /// other's sheets. The loader returns the given task as it is, so an unfinished one holds the
    /// playback back.
    /// </summary>
    SoundSource Source(Task<Clip> clip, string category = "")
    {
        string name = $"Sheet{app.NextId()}";
        app.Audio.Add(name, new CueSheet([new("Cue", [new(() => clip)]) { Category = category }]));
        return new() { CueSheet = name, CueName = "Cue" };
    }

    [Fact]
    public void The_same_sound_twice_on_one_sample_is_no_louder()
    {
        var rendered = new TaskCompletionSource<Clip>();
        var source = Source(rendered.Task);
        var steps = new SoundSource
        {
            CueSheet = source.CueSheet,
            CueName = source.CueName,
            Overlaps = true,
        };
        // The two plays are asked for in different frames but wait for the same clip, so they
        // begin on the same sample. Added together they would reach 0.5; the peak must stay at
        // 0.25.
        steps.Play();
        app.Frame(0.1);
        steps.Play();
        rendered.SetResult(new MemoryClip([.. Enumerable.Repeat(0.25f, 1000)]));
        app.Frame(0.1);
        app.Frame(0.1);
        Assert.Equal(0.25f, ear.Left(500).Max(), 4);
    }

    [Fact]
    public void A_minimised_window_does_not_play_later_what_it_missed()
    {
        var clip = new MemoryClip([.. Enumerable.Repeat(0.25f, 48000)]);
        var effect = Source(clip);
        var effects = new SoundSource
        {
            CueSheet = effect.CueSheet,
            CueName = effect.CueName,
            Overlaps = true,
        };
        var voice = Source(clip);
        // While paused, the overlapping effect is let go as Ended, and the second voice play
        // replaces the first. One voice remains on return, so the peak is 0.25 and not 0.5 or
        // more.
        app.SetPaused(true);
        effects.Play();
        voice.Play();
        app.Frame(0.1);
        voice.Play();
        app.Frame(0.1);
        Assert.Equal(PlayState.Ended, effects.State);

        app.SetPaused(false);
        app.Frame(0.1);
        Assert.Equal(0.25f, ear.Left(500).Max(), 4);
    }

    [Fact]
    public void A_window_is_minimised_and_returns_without_a_click()
    {
        Source(new MemoryClip([.. Enumerable.Repeat(0.25f, 48000)])).Play();
        app.Frame(0.1);
        var heard = ear.Left(1000).ToList();
        foreach (bool isMinimised in (bool[])[true, false])
        {
            app.SetPaused(isMinimised);
            app.Frame(0.1);
            heard.AddRange(ear.Left(1000));
            Assert.Equal(isMinimised ? 0 : 0.25f, heard[^1], 4);
        }
        // Neighbouring samples may differ by 0.01 at most. A hard cut between 0.25 and silence
        // would be a jump of 0.25, so both ways must fade, and within the 1000 samples pulled each
        // time.
        Assert.All(heard.Zip(heard.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, -0.01f, 0.01f));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Loops_jump_from_the_last_sample_to_the_first(bool isStreamed)
    {
        string file = Path.GetTempFileName();
        FileClip.Write(file, Stairs, Stairs, (100, 300));
        using var streamed = new FileClip(file);
        var source = Source(isStreamed ? streamed : new MemoryClip(Stairs) { Loop = (100, 300) });
        source.Loops = true;
        source.Play();
        app.Frame(0);
        var heard = ear.Left(2000);
        // The loop's end is exclusive: sample 299 is followed by sample 100. For i = 300 the
        // formula gives 100 + 200 % 200 = 100, and for i = 1999 it gives 199.
        for (int i = 0; i < heard.Length; i++)
            Assert.Equal((i < 300 ? i : 100 + (i - 100) % 200) / 1000f, heard[i], 4);
        File.Delete(file);
    }

    [Fact]
    public void Sources_begin_and_pause_on_the_same_sample_even_if_one_is_ready_later()
    {
        var slow = new TaskCompletionSource<Clip>();
        Clip ones = new MemoryClip([.. Enumerable.Repeat(0.25f, 48000)]);
        Clip others = new MemoryClip([.. Enumerable.Repeat(-0.25f, 48000)]);
        SoundSource first = Source(ones);
        SoundSource second = Source(slow.Task);
        SoundSource.PlayTogether(first, second);
        app.Frame(0);
        // The first clip is ready, but it stays silent and Preparing until the second can begin
        // with it.
        Assert.All(ear.Hear(500), x => Assert.Equal(0, x));
        Assert.Equal(PlayState.Preparing, first.State);

        slow.SetResult(others);
        app.Frame(0);
        app.Frame(0);
        Assert.Equal([PlayState.Playing, PlayState.Playing], new[] { first.State, second.State });
        // The two waves are opposite, so any difference in time would be audible.
        Assert.All(ear.Hear(700), x => Assert.Equal(0, x, 5));
        first.Pause(true);
        second.Pause(true);
        app.Frame(0);
        Assert.All(ear.Hear(700), x => Assert.Equal(0, x, 5));
    }

    [Fact]
    public void Attack_and_release_fade_in_and_out()
    {
        var source = Source(new MemoryClip([.. Enumerable.Repeat(0.5f, 48000)]));
        source.Attack = 100;
        source.Release = 50;
        source.Play();
        app.Frame(0);
        var rise = ear.Left(9600);
        // With an attack of 100 the level is halfway at sample 2400. The release of 50 takes half
        // as long, so it is halfway down at sample 1200 and silent by 2500.
        Assert.Equal([0, 0.25f, 0.5f], new[] { rise[0], rise[2400], rise[9599] }.Select(x => MathF.Round(x, 2)));
        source.Stop();
        app.Frame(0);
        var fall = ear.Left(4800);
        Assert.Equal([0.5f, 0.25f, 0], new[] { fall[0], fall[1200], fall[2500] }.Select(x => MathF.Round(x, 2)));
    }

    /// <summary>
    /// The gains multiply: a send of 0.5 into Hall at volume 0.5, passed on to Stage in full, makes
    /// 0.4 * 0.5 * 0.5 = 0.1, with no direct sound added. At 90 degrees the left is silent and the
    /// right rises by the square root of 2, from 0.4 to 0.5657.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0.4f, 0.4f)]
    [InlineData(0.5f, 0, 0, 0.2f, 0.2f)]
    [InlineData(0, 0, 0, 0, 0)]
    [InlineData(1, 90, 0, 0, 0.5657f)]
    [InlineData(1, 0, 0.5f, 0.1f, 0.1f)]
    public void Volumes_pan_and_sends_multiply(float category, float angle, float send, float left, float right)
    {
        var source = Source(new MemoryClip([.. Enumerable.Repeat(0.4f, 4800)]), "Se");
        app.Audio.SetVolume("Se", category);
        source.PanAngle = angle;
        if (send > 0)
        {
            source.SetSend("Hall", send);
            app.Audio.Bus("Hall").Volume = 0.5f;
            app.Audio.SetSend("Hall", "Stage", 1);
        }
        source.Play();
        app.Frame(0);
        var heard = ear.Hear(512);
        Assert.Equal((left, right), (MathF.Round(heard[0], 4), MathF.Round(heard[1], 4)));
    }
}
