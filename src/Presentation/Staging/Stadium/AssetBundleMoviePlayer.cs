/*
 * Shows still pictures from a bundle on a stadium's screen as a looping movie, panning and zooming
 * over each. LoadStadiumMovie finds the file, has Read decode it in a job, and swaps the result
 * into the fields afterwards. Frame then picks the shot for the current time and writes its
 * picture and visible window to the screen. Until a load has succeeded, movie is null and Frame
 * does nothing.
 */
using QV.AssetBundle;
using SkiaSharp;
using Tarnwick;

namespace QV.Match;

/// <summary>Plays a movie on a stadium's screen in a loop, without sound or captions.</summary>
public sealed class AssetBundleMoviePlayer : Component, IFrame
{
    Dictionary<string, Surface> pictures = [];
    Movie? movie;
    float time;

    public required string ClipName { get; init; }
    public required Scenery Screen { get; init; }
    public bool IsPlaying => movie != null && IsRunning;

    /// <summary>If the movie cannot be loaded, a warning is logged and the screen keeps the league's name.</summary>
    public async Task LoadStadiumMovie()
    {
        try
        {
            string name = ClipName + "_encrypted";
            var file =
                await AssetManager.Instance.LoadRawAssetImmediatelyAsync(name, false, Lifetime)
                ?? throw new FileNotFoundException($"No file '{name}'");
            var (script, read) = await App.Current.Jobs.Run(() => Read(file.AbsolutePath), Lifetime);
            // The old pictures go only once the new ones are decoded, so a failed load leaves an
            // earlier movie running.
            Release();
            movie = script;
            pictures = read;
            time = 0;
            Frame();
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.Error($"The stadium's movie '{ClipName}' does not play: {fault.Message}");
        }
    }

    static (Movie, Dictionary<string, Surface>) Read(string path)
    {
        var bundle = Bundle.Open(File.ReadAllBytes(path));
        var movie = Movie.Read(bundle[Movie.Script].Text);
        // Several shots may share a picture. Without Distinct, ToDictionary would throw on the
        // repeated name.
        return (
            movie,
            movie.Shots.Select(static shot => shot.Picture).Distinct().ToDictionary(static name => name, name => ReadPicture(bundle[name]))
        );
    }

    static Surface ReadPicture(BundleEntry entry)
    {
        using var full =
            SKBitmap.Decode(PictureContent.Read(entry.Content).Image.Span)
            ?? throw new InvalidDataException($"'{entry.Name}' is no picture");
        return new(
            full.Resize(new SKImageInfo(512, 288, SKColorType.Rgba8888, SKAlphaType.Premul), new SKSamplingOptions(SKFilterMode.Linear))
        );
    }

    public void Frame()
    {
        if (movie == null)
            return;
        time = (time + Time.Delta) % movie.Length;
        int latest = movie.Shots.Count - 1;
        // The search runs backwards and needs shots in ascending order of Start. With starts 0, 4
        // and 9, time 5 gives index 1.
        while (latest > 0 && movie.Shots[latest].Start > time)
            latest--;
        var (middle, zoom) = movie.Shots[latest].At(time);
        // Zoom 2 shows half the width and height. A zoom below 1 counts as 1, so the window never
        // exceeds the picture.
        var size = new Vector2(1 / Math.Max(zoom, 1));
        Screen.Surface = pictures[movie.Shots[latest].Picture];
        var material = Screen.Material ??= new();
        // The clamp keeps the window inside the picture: with size 0.5, a middle of 0.9 would give
        // 0.65 and becomes 0.5.
        material.MainTextureOffset = Vector2.Clamp(middle - size / 2, Vector2.Zero, Vector2.One - size);
        material.MainTextureScale = size;
    }

    void Release()
    {
        Screen.Surface?.Dispose();
        foreach (var picture in pictures.Values)
            picture.Dispose();
    }

    protected override void OnDestroyed() => Release();
}
