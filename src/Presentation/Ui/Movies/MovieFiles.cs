namespace QV.UI;

/// <summary>Downloads each movie once and keeps it in the data folder.</summary>
public static class MovieFiles
{
    /// <summary>The file for a movie. Names come from the server's tables, and must not lead out of the folder.</summary>
    public static string GetMovieFileName(string name) =>
        Path.Combine(GameFiles.Folder.Temporary, "movies", Uri.EscapeDataString(name) + ".usm");

    public static WebAccess RequestFor(string name) => new() { Url = $"{ProxyBase.Resource}movie/{name}.usm" };

    /// <summary>Downloads the movies that are missing. Stops at the first failure; finished files stay.</summary>
    public static async Task DownloadMovies(IEnumerable<string?> movies, CancellationToken token)
    {
        foreach (string? name in movies)
        {
            if (string.IsNullOrEmpty(name) || GetMovieFileName(name) is var file && File.Exists(file))
                continue;
            var answer = await App.Current.Jobs.Track(Transport.Instance.Send(RequestFor(name), null, token));
            if (!answer.IsSuccess || answer.Body is not { } body)
                throw new IOException($"{answer.End} {answer.Status} {answer.ErrorText}");
            string target = GetMovieFileName(name);
            await App.Current.Jobs.Run(() => Store(target, body), token);
        }
    }

    /// <summary>Stores a file so that it is complete or missing, even after a crash.</summary>
    static string Store(string file, byte[] body)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string part = $"{file}.{Guid.NewGuid():N}.part";
        File.WriteAllBytes(part, body);
        File.Move(part, file, overwrite: true);
        return file;
    }
}
