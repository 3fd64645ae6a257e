namespace QV.UI;

/// <summary>Movies are downloaded once and kept in the data folder.</summary>
public static class MovieFiles
{
    /// <summary>Names come from the server's tables, and must not lead out of the folder.</summary>
    public static string GetMovieFileName(string name) =>
        Path.Combine(GameFiles.Folder.Temporary, "movies", Uri.EscapeDataString(name) + ".usm");

    public static WebAccess RequestFor(string name) => new() { Url = $"{ProxyBase.Resource}movie/{name}.usm" };

    /// <summary>Fetches those that are not stored yet. A failure ends it; files that have come stay.</summary>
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

    /// <summary>A file that is there is whole, also after a crash.</summary>
    static string Store(string file, byte[] body)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string part = $"{file}.{Guid.NewGuid():N}.part";
        File.WriteAllBytes(part, body);
        File.Move(part, file, overwrite: true);
        return file;
    }
}
