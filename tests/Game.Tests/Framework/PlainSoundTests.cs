/*
 * Tests the sound players on silent clips, with a SoundManager put into a scene before each test.
 * Tests start sounds through SEPlayer or BGMPlayer, run frames so that time passes, and then read
 * the play list of a sound type or the returned SoundObject. They cover the limit of sounds per
 * type, reuse of ended sounds, loops, and the fade from one piece of music to the next.
 */
using Tollbeck;
using Tollbeck.Sound;

namespace Game.Tests.Framework;

public sealed class PlainSoundTests : GameTest
{
    static AudioClip Sound(string name, double seconds = 10) => new(name, () => Task.FromResult(Clip.Silence(seconds)));

    static SoundPlayer Player(string type) => SoundManager.Instance!.GetPlayer(type);

    static string Playing(string type) => string.Join(" ", Player(type).PlayList.Select(static sound => sound.ClipName));

    public PlainSoundTests() => new SceneObject("Sounds", new SoundManager()).Show();

    [Fact]
    public void The_oldest_sound_gives_way()
    {
        // Both entries name the same type. The first one counts: with a limit of 2, starting c
        // pushes out a and leaves "b c".
        new SoundSetting { groups = [new(SoundType.SE) { soundLimit = 2 }, new(SoundType.SE) { soundLimit = 9 }] }.Enable();
        foreach (string name in (string[])["a", "b", "c"])
            SEPlayer.Play(Sound(name));
        Assert.Equal("b c", Playing(SoundType.SE));
        // A limit below zero is kept as 0, and 0 sets no limit, so d joins b and c.
        Player(SoundType.SE).SoundLimit = -5;
        SEPlayer.Play(Sound("d"));
        Assert.Equal(("b c d", 0), (Playing(SoundType.SE), Player(SoundType.SE).SoundLimit));
        // A lower limit works at once on sounds that already play, without waiting for the next
        // Play.
        Player(SoundType.SE).SoundLimit = 1;
        Assert.Equal("d", Playing(SoundType.SE));
    }

    [Fact]
    public void A_sound_without_a_setting_is_loaded_by_its_name_whoever_waits_for_it()
    {
        UResources.Register("whistle", static () => Sound("whistle"));
        SEPlayer.Play("whistle");
        SEPlayer.Play("nothing");
        Assert.Equal("whistle", Playing(SoundType.SE));
    }

    [Fact]
    public void A_sound_that_ends_is_used_again()
    {
        var first = SEPlayer.Play(Sound("short", 0.2))!;
        Frames(30);
        Assert.Equal((false, ""), (first.IsValid, Playing(SoundType.SE)));
        // The ended object is handed out again, so an old reference may later stand for another
        // sound.
        Assert.Same(first, SEPlayer.Play(Sound("next")));
    }

    [Theory]
    [InlineData(SoundData.Loop.LoopType.Seconds, 0.5f, 1f)]
    [InlineData(SoundData.Loop.LoopType.Sampling, 24000.7f, 48000.9f)]
    public void A_loop_goes_round_between_its_marks(SoundData.Loop.LoopType type, float start, float end)
    {
        // Both rows mark the same stretch if a second has 48000 samples: 24000 / 48000 is 500 ms
        // and 48000 / 48000 is 1000 ms.
        var sound = BGMPlayer.Play(Sound("song"), loopData: new(type, start, end))!;
        for (int i = 0; i < 300; i++)
        {
            Frames(1);
            Assert.InRange(sound.Milliseconds, 0, 1000);
        }
        Assert.True(sound.IsPlaying && sound.Milliseconds >= 500);
    }

    [Fact]
    public void The_same_music_plays_on_and_the_other_fades()
    {
        SoundObject a = BGMPlayer.Play(Sound("a"), loop: true)!;
        SoundObject b = BGMPlayer.Play(Sound("b"), loop: true)!;
        var told = new List<string>();
        a.FadeFinished += _ => told.Add("faded");
        a.Stopped += _ => told.Add("stopped");
        Frames(4);
        // Sound makes a new clip for each call, so the music is recognised without being the same
        // clip object.
        Assert.Same(b, BGMPlayer.Play(Sound("b"), loop: true));
        Assert.InRange(a.Volume, 0.1f, 0.9f);
        // The scale stays 0 to the end of the test. The fade still finishes after Resume, so it is
        // Pause that holds it, not the stopped game time.
        Time.Scale = 0;
        a.Pause();
        Frames(60);
        Assert.Empty(told);
        a.Resume();
        Frames(60);
        Assert.Equal(["faded", "stopped"], told);
        // Music that was on its way out comes back.
        BGMPlayer.StopCurrentBGM();
        Frames(3);
        Assert.Same(b, BGMPlayer.Play(Sound("b"), loop: true));
        Frames(60);
        Assert.Equal((true, 1f), (b.IsPlaying, b.Volume));
    }
}
