namespace QV.Loading;

/// <summary>The opening movie, while the game fetches what the first hour needs. Whoever skips it sees the loading screen.</summary>
public sealed class TutorialOpeningMovie(LoadingView view, MoviePlayer movie) : LongLoading(view)
{
    const string Song = "Bgm_TitleTop";

    /// <summary>The way leads on when both the download and the movie have ended.</summary>
    protected override async Task Accompany()
    {
        // Without a movie the loading screen is all there is.
        if (DatabaseManager.Instance.MovieMasterTable.Rows.FirstOrDefault(static row => row.IsTutorial == 1) is { } row)
            await Show(row.FilePath);
        await SoundPlayer.LoadAsyncBgm(Song);
        SoundPlayer.PlayBgm(Song);
        SoundPlayer.SetLoopBgm(true);
    }

    /// <summary>Lies over the loading screen as soon as it runs, and no longer than that.</summary>
    async Task Show(string name)
    {
        var screen = movie.Object.Add(new CanvasGroup { Alpha = 0, TakesHits = false });
        var end = movie.Play(name, SoundPlayer, Lifetime);
        await Wait.Until(() => end.IsCompleted || movie.State != MovieState.Preparing, Lifetime);
        if (!end.IsCompleted)
        {
            screen.TakesHits = true;
            await screen.FadeTo(1, 0.5f).Play(Lifetime);
        }
        await end;
        screen.TakesHits = false;
        await screen.FadeTo(0, 0.25f).Play(Lifetime);
    }
}
