using QV.Sound;
using R3;

namespace QV.UI;

/// <summary>A movie over the whole screen. A tap shows or hides its controls: pause, play, and skip, which asks first.</summary>
public sealed class TitleMovieView : SceneView
{
    /// <summary>How long the controls are shown at the beginning of a player's first movie, in seconds.</summary>
    const double HintSeconds = 5;

    /// <summary>Seconds for which a new movie ignores taps. They are meant for the story that the player has just read.</summary>
    const double Arrival = 1.5;
    readonly MoviePlayer player = new();
    readonly QVButton screen = Area("MovieButton");
    readonly QVButton play = Button("Play", "再生", "play");
    readonly QVButton pause = Button("Pause", "一時停止", "pause");
    readonly QVButton skip = Button("Skip", "スキップ", "skip");
    readonly CanvasGroup fade = new() { Alpha = 0, TakesHits = false };
    readonly Subject<bool> menuShows = new();
    SceneObject controls = null!;
    ISoundPlayer? sound;
    CancellationToken showing;
    double startedAt;

    public MovieState Status => player.State;

    /// <summary>Fires whenever the controls are shown (true) or hidden.</summary>
    public Observable<bool> OnMenuShowObservable => menuShows;

    /// <summary>The opening movie: the first one that is marked for the tutorial; null if there is none.</summary>
    public static string? Opening =>
        DatabaseManager.Instance.MovieMasterTable.Rows.FirstOrDefault(static row => row.IsTutorial == 1)?.FilePath;

    protected override SceneObject Build()
    {
        OnTap(screen, TapScreen);
        OnTap(play, () => SwitchPause(false));
        OnTap(pause, () => SwitchPause(true));
        OnTap(skip, AskToSkip);
        controls = Group(
            "Controls",
            play.At(TopRight, 342, 48, 300, 96),
            pause.At(TopRight, 342, 48, 300, 96),
            skip.At(TopRight, 48, 48, 270, 96)
        );
        controls.IsActive = false;
        return Group("MovieView", player.At(Fill), screen.At(Fill), controls).With(fade);
    }

    /// <summary>Plays a movie over the screen. It fades in, and fades out when the movie has ended, was skipped or has failed.</summary>
    public async Task MoviePlay(string name, ISoundPlayer soundPlayer, CancellationToken token)
    {
        using var life = CancellationTokenSource.CreateLinkedTokenSource(token);
        sound = soundPlayer;
        showing = life.Token;
        fade.TakesHits = true;
        SetPaused(false);
        var end = player.Play(name, sound, token);
        await Wait.Until(() => end.IsCompleted || Status != MovieState.Preparing, token);
        startedAt = Time.RealNow;
        var coming = fade.FadeTo(end.IsCompleted ? 0 : 1, 1).Start();
        try
        {
            await end;
        }
        finally
        {
            // The question may still be open, and the song must not stay paused for the next screen.
            life.Cancel();
            soundPlayer.PauseBgm(false);
        }
        coming.Kill();
        OnActiveMovieButtons(false);
        fade.TakesHits = false;
        await fade.FadeTo(0, 0.25f).Play(token);
    }

    /// <summary>Asks whether to skip the movie. Returns false when no movie is shown.</summary>
    public bool OnBackKey()
    {
        if (!fade.TakesHits)
            return false;
        OnActiveMovieButtons(true);
        skip.Click();
        return true;
    }

    /// <summary>Shows the controls for a while, if this is the player's first movie.</summary>
    public async Task ShowHint(CancellationToken token)
    {
        await Wait.Until(() => Status != MovieState.Preparing, token);
        OnActiveMovieButtons(Status == MovieState.Playing);
        await Wait.Seconds(HintSeconds, token);
        if (!player.IsPaused)
            OnActiveMovieButtons(false);
    }

    void TapScreen()
    {
        if (Time.RealNow - startedAt < Arrival)
            return;
        OnActiveMovieButtons(!controls.IsActive);
        if (controls.IsActive)
            KeyMark.Instance.StartOn(skip.Object);
    }

    void OnActiveMovieButtons(bool isShown)
    {
        controls.IsActive = isShown;
        menuShows.OnNext(isShown);
    }

    /// <summary>One button takes the place of the other, and also the keyboard's mark.</summary>
    void SwitchPause(bool isPaused)
    {
        SetPaused(isPaused);
        KeyMark.Instance.StartOn((isPaused ? play : pause).Object);
    }

    void SetPaused(bool isPaused)
    {
        player.IsPaused = isPaused;
        play.Object.IsActive = isPaused;
        pause.Object.IsActive = !isPaused;
        sound?.PauseBgm(isPaused);
    }

    async Task AskToSkip()
    {
        bool wasPaused = player.IsPaused;
        SetPaused(true);
        if (await Dialogs.Confirm(Text("OP_MOVIE_SKIP_TITLE"), Text("OP_MOVIE_SKIP"), showing, Text("DIALOG_SKIP"), Text("DIALOG_CANCEL")))
            player.Stop();
        else
            SetPaused(wasPaused);
    }

    protected override void OnDestroyed() => menuShows.Dispose();
}
