using QV.Sound;
using Tarnwick;

namespace QV.UI;

public enum MovieState
{
    Preparing,
    Playing,
    Ended,

    /// <summary>The movie could not be loaded. Code that waits for its end continues.</summary>
    Error,
}

/// <summary>Plays a movie from the game's server in its whole area: pictures with camera movements, captions and a song.</summary>
public sealed class MoviePlayer : SceneView, IFrame
{
    const float FadeSeconds = 1;
    const float BandSeconds = 0.25f;
    readonly Image[] shots = [Kit.Image("ShotA"), Kit.Image("ShotB")];
    readonly Label caption = Kit.Label("Caption", "", Face.Title, Tone.Paper);
    readonly CanvasGroup band = new() { Alpha = 0 };
    readonly Dictionary<string, Sprite> pictures = [];
    Movie? movie;
    ISoundPlayer? sound;
    CancellationTokenSource? playing;

    /// <summary>Pauses the picture. The caller has to pause the song.</summary>
    public bool IsPaused { get; set; }
    public MovieState State { get; private set; }
    public float Time { get; private set; }

    protected override SceneObject Build()
    {
        caption.Align = TextAlign.Center;
        foreach (var shot in shots)
            shot.Object.IsActive = false;
        return Group(
            "Movie",
            Kit.Image("Night", color: Color.Black).At(Fill),
            shots[0].At(Center),
            shots[1].At(Center),
            Group("Band", Kit.Image("Shade", color: Tone.Ink.Fade(0.8f)).At(Fill), caption.At(Fill)).At(Bottom, h: 132).With(band)
        );
    }

    /// <summary>Plays a movie to its end, or until the player skips it. A movie that fails has ended.</summary>
    /// <param name="sound">Null plays the movie without sound.</param>
    public async Task<MovieState> Play(string name, ISoundPlayer? sound, CancellationToken token)
    {
        using var watching = CancellationTokenSource.CreateLinkedTokenSource(token);
        playing = watching;
        this.sound = sound;
        Time = 0;
        State = MovieState.Preparing;
        Clear();
        try
        {
            movie = await Load(name, watching.Token);
            if (movie.Song != "" && sound != null)
            {
                sound.LoadBgm(movie.Song);
                sound.PlayBgm(movie.Song);
            }
            State = MovieState.Playing;
            // The next screen begins its own music at once, so the song has faded when the movie ends.
            await Wait.Until(() => Time >= movie.Length - FadeSeconds, watching.Token);
            sound?.FadeOutBgm(FadeSeconds);
            await Wait.Until(() => Time >= movie.Length, watching.Token);
            State = MovieState.Ended;
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            State = MovieState.Ended;
        }
        catch (Exception fault) when (!token.IsCancellationRequested)
        {
            App.Current.Log.Error($"The movie '{name}' does not play: {fault.Message}");
            State = MovieState.Error;
        }
        finally
        {
            playing = null;
            this.sound = null;
            sound?.FadeOutBgm(FadeSeconds);
        }
        return State;
    }

    public void Stop() => playing?.Cancel();

    async Task<Movie> Load(string name, CancellationToken token)
    {
        await MovieFiles.DownloadMovies([name], token);
        string file = MovieFiles.GetMovieFileName(name);
        var (script, sprites) = await App.Current.Jobs.Run(() => ReadFile(file), token);
        foreach (var (picture, sprite) in sprites)
            pictures[picture] = sprite;
        return script;
    }

    /// <summary>Reads a movie. A damaged file is deleted, so that the next attempt downloads it again.</summary>
    static (Movie, List<(string, Sprite)>) ReadFile(string file)
    {
        try
        {
            return Read(File.ReadAllBytes(file));
        }
        catch
        {
            File.Delete(file);
            throw;
        }
    }

    static (Movie, List<(string, Sprite)>) Read(byte[] body)
    {
        var bundle = Bundle.Open(body);
        var movie = Movie.Read(bundle[Movie.Script].Text);
        var names = movie.Shots.Select(static shot => shot.Picture).Distinct();
        return (movie, [.. names.Select(name => (name, (Sprite)AssetReaders.Instance.Read(bundle, name, typeof(Sprite))!))]);
    }

    void IFrame.Frame()
    {
        if (State != MovieState.Playing || movie == null)
            return;
        // The song is still being made when the movie begins, and may come after the player has paused.
        if (IsPaused)
            sound?.PauseBgm(true);
        // The song is paused while the window is minimised, so the pictures wait too.
        Time += IsPaused || App.Current.Audio.IsPaused ? 0 : Engine.Time.Delta;
        int latest = movie.Shots.Count - 1;
        while (latest > 0 && movie.Shots[latest].Start > Time)
            latest--;
        // The shots use the two images alternately: the next one fades in over the one that ends.
        var upper = shots[latest % 2];
        var lower = shots[1 - latest % 2];
        upper.Object.Place = 2;
        upper.Object.IsActive = true;
        Show(upper, movie.Shots[latest], latest == 0 ? Time : Time - movie.Shots[latest].Start);
        lower.Object.IsActive = latest > 0 && Time < movie.Shots[latest - 1].End;
        if (lower.Object.IsActive)
            Show(lower, movie.Shots[latest - 1], FadeSeconds);
        var said = movie.Captions.FirstOrDefault(c => Time >= c.Start && Time < c.End);
        caption.Text = said?.Text ?? "";
        band.Alpha = said == null ? 0 : Math.Min(1, Math.Min(Time - said.Start, said.End - Time) / BandSeconds);
    }

    void Show(Image image, Movie.Shot shot, float since)
    {
        var sprite = pictures[shot.Picture];
        var (middle, zoom) = shot.At(Time);
        var room = Tree.Rect.Area.Size;
        var size = sprite.Size * Math.Max(room.X / sprite.Size.X, room.Y / sprite.Size.Y) * zoom;
        // The camera must not show anything beyond the edge of the picture.
        var reach = Vector2.Max((size - room) / 2, Vector2.Zero);
        image.Sprite = sprite;
        image.Rect.Size = size;
        image.Rect.AnchoredPosition = Vector2.Clamp((new Vector2(0.5f) - middle) * size * new Vector2(1, -1), -reach, reach);
        image.Color = Color.White.Fade(Math.Clamp(since / FadeSeconds, 0, 1));
    }

    /// <summary>Removes the last movie from the screen and from memory.</summary>
    void Clear()
    {
        foreach (var shot in shots)
        {
            shot.Object.IsActive = false;
            shot.Sprite = null;
        }
        band.Alpha = 0;
        DisposePictures();
    }

    protected override void OnDestroyed() => DisposePictures();

    void DisposePictures()
    {
        foreach (var sprite in pictures.Values)
            sprite.Dispose();
        pictures.Clear();
    }
}
