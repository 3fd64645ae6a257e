/*
 * Loads a movie's script and pictures in one bundle, then draws it frame by frame. Play awaits
 * Load, starts the song and sets State to Playing; from then on Frame moves Time forward and
 * places shots and caption, and Play's wait ends once Time reaches the movie's length. Skip ends
 * that wait early through a linked token. The sprites stay in a dictionary until the component is
 * destroyed.
 */
using QV.AssetBundle;
using QV.Sound;
using Tarnwick;

namespace QV.UI;

public enum MovieState
{
    Preparing,
    Playing,
    Ended,

    /// <summary>It could not be had. Whoever waits for its end goes on.</summary>
    Error,
}

/// <summary>Shows a movie of the game's server over the whole screen: pictures under a moving camera, captions, a song.</summary>
public sealed class MoviePlayer : SceneView, IFrame
{
    const float FadeSeconds = 1;
    readonly Image[] shots = [Kit.Image("ShotA"), Kit.Image("ShotB")];
    readonly Label caption = Kit.Shout("Caption", "", Face.Talk);
    readonly Dictionary<string, Sprite> pictures = [];
    Movie? movie;

    public readonly QVButton Skip = Kit.Button("Skip", "スキップ", "skip");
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
            caption.At(Bottom, 0, 96, 1680, 150),
            Skip.At(TopRight, 48, 48, 270, 96)
        );
    }

    /// <summary>Plays a movie to its end, or until the player has seen enough of it. What fails counts as its end.</summary>
    public async Task<MovieState> Play(string name, ISoundPlayer sound, CancellationToken token)
    {
        // Skip cancels this linked source and leaves the caller's token alone, which lets the
        // catch filters tell the two apart: a skip counts as Ended, while the caller's own cancel
        // leaves Play as an exception.
        using var watching = CancellationTokenSource.CreateLinkedTokenSource(token);
        Skip.Clicked.Add(watching.Cancel);
        try
        {
            movie = await Load(name, watching.Token);
            if (movie.Song != "")
            {
                sound.LoadBgm(movie.Song);
                sound.PlayBgm(movie.Song);
            }
            // Set after loading, since Frame does nothing in other states and the wait below
            // depends on the Time that Frame adds up.
            State = MovieState.Playing;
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
        Skip.Clicked.Clear();
        sound.StopBgm(FadeSeconds);
        return State;
    }

    async Task<Movie> Load(string name, CancellationToken token)
    {
        var request = new WebAccess { Url = $"{ProxyBase.Resource}movie/{name}.usm" };
        var answer = await Transport.Instance.Send(request, null, token);
        if (!answer.IsSuccess || answer.Body is not { } body)
            throw new IOException($"{answer.End} {answer.Status} {answer.ErrorText}");
        // Read touches no fields of the player, so it can run on a worker thread; the dictionary
        // is filled after the await.
        var (script, sprites) = await Task.Run(() => Read(body), token);
        foreach (var (picture, sprite) in sprites)
            pictures[picture] = sprite;
        return script;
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
        Time += Engine.Time.Delta;
        int latest = movie.Shots.Count - 1;
        // Finds the last shot that has begun: with starts at 0, 4 and 9 and Time at 5 it stops at
        // index 1.
        while (latest > 0 && movie.Shots[latest].Start > Time)
            latest--;
        // Shots take turns on the two images: the next one rises over the one that ends.
        var (upper, lower) = (shots[latest % 2], shots[1 - latest % 2]);
        upper.Object.Place = 2;
        upper.Object.IsActive = true;
        Show(upper, movie.Shots[latest], latest == 0 ? Time : Time - movie.Shots[latest].Start);
        // The shot before stays below, fully opaque, for as long as its end overlaps the new one's
        // rise.
        lower.Object.IsActive = latest > 0 && Time < movie.Shots[latest - 1].End;
        if (lower.Object.IsActive)
            Show(lower, movie.Shots[latest - 1], FadeSeconds);
        caption.Text = movie.Captions.FirstOrDefault(c => Time >= c.Start && Time < c.End)?.Text ?? "";
    }

    void Show(Image image, Movie.Shot shot, float since)
    {
        var sprite = pictures[shot.Picture];
        var (middle, zoom) = shot.At(Time);
        var room = Tree.Rect.Area.Size;
        // The larger ratio makes the picture cover the screen: 1000 x 1000 in a room of 1920 x
        // 1080 at zoom 1.5 becomes 2880 x 2880.
        var size = sprite.Size * Math.Max(room.X / sprite.Size.X, room.Y / sprite.Size.Y) * zoom;
        // The camera never looks beyond the picture's end.
        var reach = Vector2.Max((size - room) / 2, Vector2.Zero);
        image.Sprite = sprite;
        image.Rect.Size = size;
        // The middle is a fraction of the picture. At 0.7 across, a width of 2880 in a room of
        // 1920 asks for -576, and the reach of 480 holds it at -480. The -1 turns the downward
        // fraction into an upward position.
        image.Rect.AnchoredPosition = Vector2.Clamp((new Vector2(0.5f) - middle) * size * new Vector2(1, -1), -reach, reach);
        image.Color = Color.White.Fade(Math.Clamp(since / FadeSeconds, 0, 1));
    }

    protected override void OnDestroyed()
    {
        foreach (var sprite in pictures.Values)
            sprite.Dispose();
    }
}
