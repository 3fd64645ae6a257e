/*
 * Plays songs in the rhythm game with simulated keys, on game time that the tests advance by hand
 * through App.Frame. A song is tapped in the test scene, WaitForGame steps until the game is
 * initialized, and Strike queues a key that needs a later frame to be read. One test plays whole
 * charts and pauses on the way; the others cover a song without chart data and a match whose sound
 * comes late. Game time comes from the frame lengths, while loading is limited by a stopwatch in
 * real time.
 */
using System.Diagnostics;
using QV;
using QV.DorAzuv;

namespace Client.Tests;

public sealed class RhythmJourney
{
    static readonly TimeSpan LongestLoad = TimeSpan.FromMinutes(2);

    /// <summary>The common song has a source for each singer; a player's own song is one recording. The timing setting moves every note.</summary>
    [Theory]
    [InlineData(50001, 30, 6, 0), InlineData(40013, 60, 1, 30), InlineData(40019, 60, 1, -20)]
    public void Perfect_input_gives_a_full_combo_also_across_a_pause(int song, int frameRate, int sources, int timing)
    {
        using var journey = Journey.Veteran(SceneConstants.DOR_AZUV_TEST_SCENE);
        var app = App.Current;
        QV.Utility.LocalPrefs.Instance.Set(QVConstants.Option.Environment.CHEER_TIMING_SAVE_KEY, timing);
        journey.Tap($"Song{song}");
        var game = WaitForGame(app);
        int ends = 0;
        game.OnPlayEnd += () => ends++;
        var chart = DorAzuvDataFromJson.Parse(TextResource.Load($"DorAzuv/Yubifu/Yubifu_{song}")!.Text)!;
        // Times are compared in milliseconds: startTime is divided by 1000, a step of the timing
        // setting counts 10, and 500 / frameRate is half a frame. At 60 frames a second with a
        // timing of 30, a startTime of 2,000,000 is awaited until 2000 + 300 - 8.3 = 2291.7.
        foreach (var (i, note) in chart.dataList.Index())
        {
            // A key is read in the frame after it was struck.
            while (game.MixMusicPlayer.CurrentTime < note.startTime / 1000f + timing * 10 - 500f / frameRate)
                app.Frame(1.0 / frameRate);
            if (i == 10)
                Strike(app, Key.Down);
            // The pause lies between the wait and the strike, so this note is hit in time only if
            // the music stands still until Resume.
            if (i == 20)
                Pause(app, game, sources);
            Strike(app, i % 2 == 0 ? Key.F : Key.J);
            // If the next note is already due, its wait adds no frame, so this one keeps the two
            // strikes in separate frames.
            app.Frame(1.0 / frameRate);
        }
        // Seven seconds of game time let the song run out, so that a second OnPlayEnd would be
        // counted too.
        for (int frame = 0; frame < 70; frame++)
            app.Frame(0.1);
        Assert.Null(KeyMark.Instance.Target?.Get<TapZoneButton>());
        Assert.Equal((chart.dataList.Length, chart.dataList.Length, 1), (game.NotesPerfectValue, game.NotesComboValue, ends));
    }

    [Fact]
    public void A_song_without_a_chart_ends_the_run()
    {
        using var journey = Journey.Veteran(SceneConstants.DOR_AZUV_TEST_SCENE);
        journey.Expect("no chart");
        journey.Tap("Song40003");
        var game = WaitForGame(App.Current);
        game.LoadMusicData(null);
        game.ReInitialize(App.Current.Scenes.Find<QV.Tools.RhythmTest>()!.SoundPlayer, null);
        // Nothing here quits the song, so its button can only come back if the run ended by
        // itself.
        journey.Do("wait Song40003");
    }

    [Fact]
    public void A_sign_shows_until_a_slow_song_is_heard()
    {
        using var journey = Journey.Veteran(SceneConstants.DOR_AZUV_TEST_SCENE);
        var app = App.Current;
        journey.Tap("Song40003");
        var game = WaitForGame(app);
        var match = new SlowMatch();
        game.ReInitialize(app.Scenes.Find<QV.Tools.RhythmTest>()!.SoundPlayer, match);
        for (int frame = 0; frame < 80; frame++)
            app.Frame(0.1);
        var sign = app.Scenes.Find<SongWaitSign>()!;
        Assert.Equal((true, false), (sign.IsRunning, game.MixMusicPlayer.IsPlaying));
        match.IsDorAzuvSoundLoaded = true;
        WaitForGame(app);
        for (int frame = 0; frame < 10; frame++)
            app.Frame(0.02);
        Assert.Equal((false, PlayState.Playing), (sign.IsRunning, game.MixMusicPlayer.GetStatus()));
    }

    sealed class SlowMatch : IDorAzuvMatch
    {
        public QV.Match.BasePlayerData? CheerCharacter => null;
        public bool IsDorAzuvSoundLoaded { get; set; }

        public float GetCheerUpValue() => 0;

        public float GetCheerInitGaugeUpValue() => 0;

        public void PlayCheerBuffEffect(int level) { }
    }

    static void Pause(App app, DorAzuvManager game, int sources)
    {
        Assert.Equal(sources, app.Audio.Playing.Count(static sound => sound.CueSheet.StartsWith("Bgm_", StringComparison.Ordinal)));
        game.Pause();
        app.Frame(0);
        // The strike and two seconds of frames must change neither the music's position nor the
        // number of notes.
        var before = (game.MixMusicPlayer.CurrentTime, game.NotesInfo.Length);
        Strike(app, Key.F);
        for (int frame = 0; frame < 20; frame++)
            app.Frame(0.1);
        Assert.Equal(before, (game.MixMusicPlayer.CurrentTime, game.NotesInfo.Length));
        game.Resume();
        app.Frame(0);
    }

    static void Strike(App app, Key key)
    {
        app.Input.Send(new(InputKind.KeyDown) { Key = key });
        app.Input.Send(new(InputKind.KeyUp) { Key = key });
    }

    static DorAzuvManager WaitForGame(App app)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < LongestLoad; )
        {
            if (app.Scenes.Find<DorAzuvManager>() is { IsInitialized: true } game)
                return game;
            // While jobs are pending the frame has no length, so loading uses up no game time.
            app.Frame(app.Jobs.Count > 0 ? 0 : 0.02);
            app.Posts.WaitForPost(TimeSpan.FromMilliseconds(2));
        }
        throw new TimeoutException("The rhythm game does not start");
    }
}
