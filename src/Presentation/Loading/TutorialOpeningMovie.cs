using QV.Shell;

namespace QV.Loading;

/// <summary>
/// The opening movie, while the game fetches what the first hour needs. Whoever skips it sees the loading screen. Home
/// follows when both have ended.
/// </summary>
public sealed class TutorialOpeningMovie(LoadingView view, TitleMovieView movie) : LongLoading(view)
{
    const string Song = "Bgm_TitleTop";

    /// <summary>Seconds for which the movie has the network and the processor to itself.</summary>
    const double HeadStart = 3;

    protected override async Task StartAsync(LongLoadingArgs args)
    {
        var show = Show(Lifetime);
        await Wait.Seconds(HeadStart, Lifetime);
        await base.StartAsync(args);
        await show;
        MyAttribution.Instance.AttributionSendTutorial();
    }

    async Task Show(CancellationToken token)
    {
        // Without a movie the loading screen is all there is.
        if (TitleMovieView.Opening is { } name)
        {
            Run(movie.ShowHint);
            await movie.MoviePlay(name, SoundPlayer, token);
        }
        await SoundPlayer.LoadAsyncBgm(Song);
        token.ThrowIfCancellationRequested();
        SoundPlayer.PlayBgm(Song);
        SoundPlayer.SetLoopBgm(true);
    }

    protected override bool EnableIngameAndroidBackKey() => movie.OnBackKey();
}
