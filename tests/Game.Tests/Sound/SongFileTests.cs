/*
 * Takes a short score through SoundStudio twice, as two runs of the game that share one data
 * folder. Between the runs the rendered file is overwritten with zeros and old files are laid
 * beside it, so the second run has to render again and clear up.
 */
using Art.Sound;
using QV.Contracts;
using QV.Sound;

namespace Game.Tests.Sound;

/// <summary>Songs are rendered once if there is a sound device, and then played from their file.</summary>
public sealed class SongFileTests : GameTest
{
    const string Score = "name 波\ntempo 120\nkey D\nloop A\nform A\nband keys=piano\nroom 1\n\n[A]\nchords | D |\nkeys 1---\n";
    readonly DataFolder folder = DataFolder.At(Directory.CreateTempSubdirectory("song-test").FullName);

    /// <summary>
    /// It never asks for samples; that a device exists is enough to have the song rendered.
    /// </summary>
    sealed class Speaker : IAudioOut
    {
        public double Latency => 0;

        public void Start(AudioFill fill) { }

        public void Dispose() { }
    }

    /// <summary>Each time in a new run of the game.</summary>
    void Play()
    {
        StartApp(new Speaker());
        App.SetSingle(folder);
        App.SetSingle(SharedSecrets.Draw());
        var clip = new SoundStudio(new SoundLibrary()).Make("song", Song.Read("song", Score.Split('\n')), Score);
        RunUntil(() => clip.IsCompleted);
        // The clip is closed at once, so that the test can overwrite and delete the file behind
        // it.
        using var file = Assert.IsType<FileClip>(clip.GetAwaiter().GetResult());
    }

    [Fact]
    public void A_song_of_zeros_is_rendered_anew_and_what_nobody_plays_goes()
    {
        Play();
        string songs = Path.Combine(folder.World, "songs");
        string song = Directory.GetFiles(songs).Single();
        var whole = File.ReadAllBytes(song);
        // The length stays the same, so only the content can give the damaged file away.
        File.WriteAllBytes(song, new byte[whole.Length]);
        // One leftover belongs to another song, the other has this song's name with a suffix. Both
        // hold good data and are dated 15 days back, so it is not their content that condemns
        // them.
        foreach (string left in (string[])["song-0123456789ABCDEF.sound", Path.GetFileName(song) + ".4711"])
        {
            File.WriteAllBytes(Path.Combine(songs, left), whole);
            File.SetLastWriteTimeUtc(Path.Combine(songs, left), DateTime.UtcNow.AddDays(-15));
        }
        Play();
        Assert.Equal([song], Directory.GetFiles(songs));
        Assert.Equal(whole, File.ReadAllBytes(song));
    }

    public override void Dispose()
    {
        // The game ends before its folder is deleted.
        base.Dispose();
        Directory.Delete(folder.Root, recursive: true);
    }
}
