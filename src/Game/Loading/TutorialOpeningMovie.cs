using QV.UI;

namespace QV.Loading;

/// <summary>The opening movie, while the game fetches what the first hour needs. Whoever skips it sees the loading screen.</summary>
public sealed class TutorialOpeningMovie(LoadingView view, MoviePlayer movie) : LongLoading(view)
{
    const string Song = "Bgm_TitleTop";

    /// <summary>The way leads on when both the download and the movie have ended.</summary>
    protected override async Task Accompany()
    {
        View.All.Alpha = 0;
        SoundPlayer.StopBgm(0.25f);
        // Without a movie the loading screen is all there is.
        if (DatabaseManager.Instance.MovieMasterTable.Rows.FirstOrDefault(static row => row.IsTutorial == 1) is { } row)
            await movie.Play(row.FilePath, SoundPlayer, Lifetime);
        movie.Object.IsActive = false;
        await SoundPlayer.LoadAsyncBgm(Song);
        SoundPlayer.PlayBgm(Song);
        SoundPlayer.SetLoopBgm(true);
        await View.All.FadeTo(1, 0.25f).Play(Lifetime);
    }
}
