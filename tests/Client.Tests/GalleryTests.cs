/*
 * Drives the gallery's movie, album and music screens with scripted input, and checks by which
 * dates a movie is listed, playable, announced or closed. The first three tests each open a
 * Journey of their own, send it steps as text, and then look behind the screen at files on disk,
 * the player's data and the sounds being played. Break has to come before the steps it is meant to
 * disturb. The last test needs no journey: it hands one row and a fixed time to
 * GalleryMovieCellData.List.
 */
using QV;
using QV.AssetBundle;
using QV.Gallery.Movie;
using QV.GalleryMusic;
using QV.MasterData;
using QV.Proxy;
using QV.Sound;
using QV.UI;

namespace Client.Tests;

public sealed class GalleryTests
{
    /// <summary>
    /// Past and Future lie four days before and after 5 May 2030, the time that the test of the
    /// periods passes as now.
    /// </summary>
    const string Past = "2030-05-01 00:00:00";
    const string Future = "2030-05-09 00:00:00";
    /// <summary>
    /// The text a row holds for a limit that is not set. With both show limits unset a movie is
    /// still listed.
    /// </summary>
    const string Unset = "NULL";

    /// <summary>
    /// Plays the same movie three times: first without keeping its file, then keeping it and
    /// running to the end, and last with the file already there, so that the steps no longer pass
    /// the choice of saving.
    /// </summary>
    [Fact]
    public void A_movie_is_kept_or_deleted_as_the_player_chose()
    {
        using var journey = Journey.Veteran("GalleryTop");
        // The size of a download is asked about only when the server is on another machine.
        AssetHooks.Instance.IsWorldHere = false;
        journey.Do("wait GalleryTop; shot gallery; tap Movies; wait GalleryMovie; shot movies");
        string file = MovieFiles.GetMovieFileName("five_flags");
        // Looked up before any movie runs, hence includeInactive. The same object then tells
        // through IsShown whether a movie is on.
        var theatre = journey.App.Scenes.Find<GalleryMovieScreen>(includeInactive: true)!;
        journey.Do("tap 五つの旗; shot movie-download; tap 保存せずに再生; wait MovieButton; wait 3; tap MovieButton");
        // The second half of a double click does not press the button that has just appeared.
        var pause = TapTargets.Find("Pause")!.Value;
        journey.Send(InputKind.PointerDown, pause);
        journey.Send(InputKind.PointerUp, pause);
        Assert.False(journey.App.Scenes.Find<MoviePlayer>()!.IsPaused);
        journey.Do("tap Pause; wait 0.2; shot playing");
        // The file exists during play even though the player chose not to save it; it goes when he
        // leaves.
        Assert.True(File.Exists(file));
        // Enter shows the controls again, and then goes on with the movie.
        journey.Do("wait 3; key Enter; wait 0.5; key Enter; wait 0.2");
        Assert.False(journey.App.Scenes.Find<MoviePlayer>()!.IsPaused);
        // Answering no must let the movie go on, so that the second Escape can ask again. Only yes
        // closes the theatre.
        journey.Do("key Escape; tap いいえ; wait 0.5; key Escape; tap はい; wait 1");
        Assert.False(theatre.IsShown || File.Exists(file));
        // The player's data keeps its row for the movie although the file has been deleted.
        Assert.Contains(ProxyBase.Data!.Movie.Values, static movie => movie.MovieId == 3);

        journey.Do("tap 五つの旗; tap 保存して再生; wait MovieButton; key Escape; wait 2");
        // Reads as "if it is the movie's song, it is paused": while the question is open, other
        // sounds may go on.
        Assert.All(journey.App.Audio.Playing, static sound => Assert.True(sound.IsPaused || sound.CueSheet != "Bgm_Victory"));
        journey.Do("tap いいえ; wait 1");
        journey.App.SetPaused(true);
        // The pause has to outlast the movie, since only then does a theatre that is still shown
        // prove that it stood still.
        journey.Frames(120);
        Assert.True(theatre.IsShown, "The movie went on while the window was minimised");
        journey.App.SetPaused(false);
        journey.Until("the song's end", () => journey.App.Audio.Playing.All(static sound => sound.CueSheet != "Bgm_Victory"));
        Assert.True(theatre.IsShown, "The movie's song runs into the music that follows");
        journey.Until("the movie's end", () => !theatre.IsShown);
        journey.Until("the music", () => journey.App.Audio.Playing.Any(static sound => sound.CueSheet == "Bgm_Home"));
        journey.Break("movie/start=3501*1");
        journey.Do("tap 五つの旗; tap OK; wait 0.5; key Escape; tap はい; wait 1; tap スペシャル; shot special");

        journey.Break("resource=500*3");
        journey.Do(
            "tap Watch; wait 再生エラー; shot movie-error; tap 閉じる; tap Watch; tap キャンセル; wait 0.5; key Escape; wait GalleryTop"
        );
    }

    [Fact]
    public void The_albums_lead_back_and_a_movie_that_cannot_be_had_says_why()
    {
        using var journey = Journey.Veteran("GalleryTop");
        // The size of a download is asked about only when the server is on another machine.
        AssetHooks.Instance.IsWorldHere = false;
        journey.Do("wait GalleryTop; tap Photos; wait PhotoAlbum; wait 1; key Escape; wait GalleryTop");
        journey.Do("tap Cards; wait CardAlbumList; wait 1; key Escape; wait GalleryTop; tap Movies; wait GalleryMovie");
        string file = MovieFiles.GetMovieFileName("festival");

        // The download fails; then the file cannot be written.
        journey.Do("tap 夕凪まつりの夜; wait 保存して再生");
        journey.Break("resource=500*3");
        journey.Do("tap 保存して再生; wait 再生エラー; tap 閉じる");
        Assert.False(File.Exists(file));
        // A directory in the file's place makes writing impossible while the download itself can
        // succeed.
        Directory.CreateDirectory(file);
        journey.Do("tap 夕凪まつりの夜; tap 保存して再生; wait 再生エラー; tap 閉じる");
        // A failed attempt must also clear away its partial download.
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(file)!, "*.part"));
        Assert.DoesNotContain(ProxyBase.Data!.Movie.Values, static movie => movie.MovieId == 2);

        Directory.Delete(file);
        journey.Do("tap 夕凪まつりの夜; wait 保存して再生");
        // With 3 in this place the same tap ended in the error above; with 2 the movie has to
        // play.
        journey.Break("resource=500*2");
        journey.Do("tap 保存して再生; wait MovieButton; wait 1; key Escape; tap はい; wait 1");

        var list = journey.App.Scenes.Find<GalleryMovieView>()!.Movies;
        var closed = list.Rows[0] with { IsPublish = false, IsNew = false };
        // The first copy has no opening date and is closed, the second has one and is announced.
        // Only the tap on the first is expected to bring the notice.
        list.Show([closed, closed with { OpensAt = new(2030, 5, 9) }]);
        journey.Do("shot closed; tap Watch#2; wait 1; tap Watch; wait の公開は終了しました; shot closed-notice; tap 閉じる");
    }

    [Fact]
    public void One_song_plays_at_a_time_and_the_filter_narrows_the_list()
    {
        using var journey = Journey.Veteran("GalleryMusic");
        AssetHooks.Instance.IsWorldHere = false;
        journey.See("GalleryMusic");
        var jukebox = journey.App.Scenes.Find<GalleryJukebox>()!;
        var sound = RIVudadAroduvo.Instance!;
        // Compares song and state as one pair, so the right state of the wrong song does not end
        // the wait.
        void Reach(int song, MusicState state) => journey.Until($"{song} {state}", () => (jukebox.MusicId, jukebox.State) == (song, state));
        // The song must be absent before it is tapped, or the download question, which the steps
        // first cancel and then accept, would not come.
        journey.Await(QV.AssetBundle.AssetManager.Instance.RemoveAssets(["Bgm_Cheer_Chara0007.acb"]));
        journey.Do("tap Filter; tap OK; tap Jacket#3; shot song-download; tap キャンセル; tap Jacket#3; tap OK");
        Reach(40007, MusicState.Play);

        journey.Tap("Jacket");
        Reach(50001, MusicState.Play);
        // This song needs a sheet for each character in the list. D4 pads the id to four digits,
        // so 7 gives Chara0007.
        Assert.All(MusicData.SongPeopleCharacterList, id => Assert.True(sound.IsLoadedBgm($"Bgm_Support_PlayForWin_Chara{id:D4}")));
        journey.Do("wait 1; shot songs; tap Jacket");
        Reach(50001, MusicState.Stop);

        journey.Break("log/gallery=3501*1");
        journey.Do("tap Jacket#2; tap OK");
        Reach(40003, MusicState.Play);
        Assert.False(sound.IsLoadedBgm("Bgm_Support_PlayForWin_Inst"));
        journey.Do("tap Info#2; shot credits; tap 閉じる; tap Filter; tap 凪 蒼太; shot song-filter; tap OK; wait 30");
        Assert.False(journey.Shows("環湾エール"));
        Reach(40003, MusicState.Stop);
        // The filter has taken out a song, so 40003, reached through the second jacket before, now
        // answers to the first.
        journey.Tap("Jacket");
        Reach(40003, MusicState.Play);
        Assert.False(QVConstants.Gallery.Music.GetGalleryIsNew());

        journey.Do("tap Tab/Head; wait 0.5; tap EventLogo5; wait EventVote");
        // Song 40003 was playing when the gallery was left, so the home music has to take over
        // from it.
        journey.Until("the music", () => sound.IsPlayingBgm("Bgm_Home", "Bgm_Home"));
    }

    /// <summary>
    /// The show limits decide whether a movie is listed, then the play limits what it offers.
    /// Without play limits it is playable, and a play opening still to come makes it announced. The
    /// closed cases have a play closing without an opening: that counts as closed whether the
    /// closing is past, unreadable like "soon", or still ahead.
    /// </summary>
    [Theory]
    [InlineData(Future, Unset, Unset, Unset, "unlisted"), InlineData(Unset, Past, Unset, Unset, "unlisted")]
    [InlineData(Past, Future, Unset, Unset, "playable"), InlineData(Unset, Unset, Past, Future, "playable")]
    [InlineData(Unset, Unset, Future, Unset, "announced"), InlineData(Unset, Unset, Future, Future, "announced")]
    [
        InlineData(Unset, Unset, Unset, Past, "closed"),
        InlineData(Unset, Unset, Unset, "soon", "closed"),
        InlineData(Unset, Future, Unset, Future, "closed")
    ]
    public void The_periods_decide_what_a_movie_offers(string showOpen, string showClose, string playOpen, string playClose, string state)
    {
        var row = new MovieMaster
        {
            MovieType = 1,
            ShowOpenAt = showOpen,
            ShowCloseAt = showClose,
            PlayOpenAt = playOpen,
            PlayCloseAt = playClose,
        };
        // The list leaves out a movie outside its show period, so SingleOrDefault gives null for
        // "unlisted".
        var cell = GalleryMovieCellData.List([row], 1, new HashSet<int>(), new(2030, 5, 5)).SingleOrDefault();
        // The order of the arms matters: IsPublish is asked first, so a playable movie counts as
        // such whatever its OpensAt holds.
        Assert.Equal(
            state,
            cell switch
            {
                null => "unlisted",
                { IsPublish: true } => "playable",
                { OpensAt: not null } => "announced",
                _ => "closed",
            }
        );
    }
}
