using QV.Shell;

namespace QV.Loading;

/// <summary>
/// Plays the opening movie while the game downloads what the first hour needs. A player who skips it sees the loading screen. Home opens
/// when the movie and the downloads have ended.
/// </summary>
public sealed class TutorialOpeningMovie(LoadingView view, TitleMovieView movie) : LongLoading(view)
{
    const string Song = "Bgm_TitleTop";

    /// <summary>The movie starts this many seconds before the downloads, so that it runs smoothly.</summary>
    const double HeadStart = 3;
    bool isDownloaded;

    protected override async Task StartAsync(LongLoadingArgs args)
    {
        var show = Show(Lifetime);
        await Wait.Seconds(HeadStart, Lifetime);
        await base.StartAsync(args);
        isDownloaded = true;
        await show;
        MyAttribution.Instance.AttributionSendTutorial();
    }

    async Task Show(CancellationToken token)
    {
        // Without a movie, only the loading screen is shown.
        if (TitleMovieView.Opening is { } name)
        {
            Run(movie.ShowHint);
            await movie.MoviePlay(name, SoundPlayer, token);
        }
        // Home opens at once: the song would begin again for a second only.
        if (isDownloaded)
            return;
        await SoundPlayer.LoadAsyncBgm(Song);
        token.ThrowIfCancellationRequested();
        SoundPlayer.PlayBgm(Song);
        SoundPlayer.SetLoopBgm(true);
    }

    protected override bool EnableIngameAndroidBackKey() => movie.OnBackKey();
}
