/*
 * Fills the movie tabs from the master table and the server's time, and leads a tap through an
 * optional download to the theatre. A tap ends in a notice, in nothing for an announced movie, or
 * in Play once the file exists. The field fileToDelete links the download to the clean-up:
 * OfferDownload sets it, and DeleteData removes that file after playing or on leaving.
 */
using QV.AssetBundle;
using QV.Common;

namespace QV.Gallery.Movie;

/// <summary>Lists the movies, downloads one on request and plays it.</summary>
public sealed class GalleryMoviePresenter(GalleryMovieView view) : MenuSceneBase
{
    const int Tries = 3;
    const int MovieFps = 60;
    static readonly int[] TabTypes = [GalleryMovieCellData.Normal, GalleryMovieCellData.Special];

    /// <summary>The file that the player wanted for one viewing only.</summary>
    string? fileToDelete;

    protected override async Task Initialize()
    {
        var thumbnails = TabTypes
            .SelectMany(MoviesOf)
            .Select(static movie => AssetDataLoad.GetGalleryMovieThumbnailImagePath(movie.Master.Id));
        await PreloadAsset([.. thumbnails]);
        ShowTab(keepsPlace: false);
        On(view.Tabs.Chosen, () => ShowTab(keepsPlace: false));
        OnTap(view.Movies.Tapped, OnOpenMovieDialog);
    }

    /// <summary>
    /// While a movie is shown, going back asks to stop it instead of leaving the scene.
    /// </summary>
    protected override Task GoBack() => view.Theatre.IsShown ? view.Theatre.AskToStop() : base.GoBack();

    /// <summary>
    /// Reads the clock and the watched movies anew at each call, so a later ShowTab can change what
    /// is listed, playable or new. Without player data the watched set is empty, and every playable
    /// movie counts as new.
    /// </summary>
    static IEnumerable<GalleryMovieCellData> MoviesOf(int type) =>
        GalleryMovieCellData.List(
            DatabaseManager.Instance.MovieMasterTable.Rows,
            type,
            ProxyBase.Data?.Movie.Values.Select(static movie => movie.MovieId).ToHashSet() ?? [],
            ServerClock.Instance.Now
        );

    void ShowTab(bool keepsPlace) => view.Movies.Show(MoviesOf(TabTypes[view.Tabs.CurrentIndex]), keepsPlace);

    async Task OnOpenMovieDialog(GalleryMovieCellData cell)
    {
        var movie = cell.Master;
        // Neither playable nor announced means that its time is over. An announced movie, with
        // OpensAt set, passes both branches and its tap does nothing.
        if (cell is { IsPublish: false, OpensAt: null })
            await Dialogs.Tell(Text("MOVIE_GALLERY_CLOSE"), Text("MOVIE_GALLERY_MOVIE_END_PUBLIC", movie.Title), Lifetime);
        else if (cell.IsPublish && (File.Exists(MovieFiles.GetMovieFileName(movie.FilePath)) || await OfferDownload(movie)))
            await Play(movie);
    }

    /// <summary>True when the file is there afterwards.</summary>
    async Task<bool> OfferDownload(MovieMaster movie)
    {
        string file = MovieFiles.GetMovieFileName(movie.FilePath);
        var request = MovieFiles.RequestFor(movie.FilePath);
        if (AssetHooks.Instance.IsWorldHere)
            return await Fetch(() => Transport.Instance.Download(request, file, null, Lifetime)) != null;
        // The size is asked first, so that the player can decide on it; an answer without a length
        // shows as 0.
        if (await Fetch(() => Transport.Instance.Measure(request, Lifetime)) is not { } head)
            return false;
        string size = $"{QVConstants.App.Common.GetDownloadSizeMB(head.Length ?? 0):F2}";
        string[] answers = [Text("MOVIE_GALLERY_PLAY_ONCE"), Text("MOVIE_GALLERY_PLAY_KEEP"), Text("DIALOG_CANCEL")];
        int answer = await Dialogs.Ask(movie.Title, Text("MOVIE_GALLERY_DOWNLOAD", size), answers, Lifetime);
        // The numbers are positions in answers: 0 plays once, 1 keeps the file, and anything else
        // ends without a download.
        if (answer is not (0 or 1))
            return false;
        fileToDelete = answer == 0 ? file : null;
        return await Fetch(() => Transport.Instance.Download(request, file, null, Lifetime)) != null;
    }

    /// <summary>Tries a few times behind the waiting sign. None when all have failed; the player has then been told.</summary>
    async Task<WebAnswer?> Fetch(Func<Task<WebAnswer>> send)
    {
        ProxyBase.ShowLoading(true);
        try
        {
            // Stops at the first success, so at most 3 requests are sent. Cancelling throws out of
            // the loop; the finally still hides the sign, and no failure is told.
            for (int i = 0; i < Tries; i++)
                if (await App.Current.Jobs.Track(send()).WaitAsync(Lifetime) is { IsSuccess: true } answer)
                    return answer;
        }
        finally
        {
            ProxyBase.ShowLoading(false);
        }
        await TellFailure();
        return null;
    }

    Task TellFailure() => Dialogs.Tell(Text("MOVIE_GALLERY_ERROR_TITLE"), Text("MOVIE_GALLERY_ERROR"), Lifetime);

    async Task Play(MovieMaster movie)
    {
        GalleryMovieProxy.Instance.GalleryMovieApi(movie.Id, Lifetime).Forget();
        int fps = ScreenController.SetFps(MovieFps);
        MovieState end;
        try
        {
            end = await view.Theatre.MoviePlay(movie.FilePath, SoundPlayer, Lifetime);
        }
        finally
        {
            // Runs also when playing throws or is cancelled, so the earlier frame rate returns and
            // a file for one viewing does not stay.
            ScreenController.SetFps(fps);
            DeleteData();
        }
        StartBgm();
        ShowTab(keepsPlace: true);
        if (end == MovieState.Error)
            await TellFailure();
    }

    void DeleteData()
    {
        // File.Exists is false for null, so a call with nothing marked does no harm.
        if (File.Exists(fileToDelete))
            File.Delete(fileToDelete);
        fileToDelete = null;
    }

    protected override void OnQuit()
    {
        base.OnQuit();
        DeleteData();
    }
}
