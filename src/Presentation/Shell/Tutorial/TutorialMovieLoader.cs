namespace QV.Tutorial;

/// <summary>Downloads the movie of a page and shows it over the page's picture.</summary>
sealed class TutorialMovieLoader(string fileName, SceneObject screen)
{
    public async Task InstallData(CancellationToken token)
    {
        try
        {
            await MovieFiles.DownloadMovies([fileName], token);
        }
        catch (IOException fault)
        {
            // The page asks once more when it is opened, and keeps its picture if there is no movie then either.
            App.Current.Log.Info($"The movie '{fileName}' did not come: {fault.Message}");
        }
    }

    public async Task PlayMovie()
    {
        var player = new MoviePlayer();
        screen.AddChild(player.Open());
        if (await player.Play(fileName, null, player.Lifetime) == MovieState.Error)
            player.Object.Destroy();
    }

    public void StopMovie() => screen.DestroyChildObject();
}
