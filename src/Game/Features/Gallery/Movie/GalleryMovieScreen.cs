using QV.Sound;

namespace QV.Gallery.Movie;

/// <summary>A movie over the whole window. A tap shows its controls for a few seconds.</summary>
public sealed class GalleryMovieScreen : SceneView
{
    const float DisplayTime = 3;
    readonly MoviePlayer player = new();
    readonly QVButton screen = Area("MovieButton");
    readonly QVButton play = Round("Play", "play", Kind.Go);
    readonly QVButton pause = Round("Pause", "pause");
    readonly QVButton stop = Button("Stop", Text("MOVIE_GALLERY_STOP_BUTTON"), "close");
    SceneObject controls = null!;
    ISoundPlayer? sound;
    CancellationToken showing;
    Tween? timer;

    public bool IsShown => Object.IsActive;

    protected override SceneObject Build()
    {
        OnTap(screen, TapScreen);
        OnTap(play, () => SwitchPause(false));
        OnTap(pause, () => SwitchPause(true));
        OnTap(stop, AskToStop);
        controls = Group("Controls", play.At(Center, 0, 0, 168, 168), pause.At(Center, 0, 0, 168, 168), stop.At(TopRight, 48, 48, 270, 96));
        return Group("Theatre", player.At(Fill), screen.At(Fill), controls).With(new Canvas { Order = CanvasOrder.SceneDialogs });
    }

    /// <summary>Ends with the movie, or when the player stops it. The movie's song replaces the music.</summary>
    public async Task<MovieState> MoviePlay(string name, ISoundPlayer soundPlayer, CancellationToken token)
    {
        using var life = CancellationTokenSource.CreateLinkedTokenSource(token);
        sound = soundPlayer;
        showing = life.Token;
        Object.IsActive = true;
        soundPlayer.FadeOutBgm();
        SetPaused(false);
        ShowControls(false);
        var end = await player.Play(name, soundPlayer, token);
        life.Cancel();
        SetPaused(false);
        Object.IsActive = false;
        return end;
    }

    public async Task AskToStop()
    {
        bool wasPaused = player.IsPaused;
        SetPaused(true);
        if (await Dialogs.Confirm(Text("MOVIE_GALLERY_STOP_TITLE"), Text("MOVIE_GALLERY_STOP"), showing))
            player.Stop();
        else
            SetPaused(wasPaused);
    }

    void TapScreen()
    {
        ShowControls(!controls.IsActive);
        // The pause button appears below the mouse, and is not meant by the second click of a double click.
        App.Current.Input.Pointers.IgnoreRepeat();
        if (controls.IsActive)
            MarkPause();
    }

    void SwitchPause(bool isPaused)
    {
        SetPaused(isPaused);
        MarkPause();
    }

    /// <summary>One button takes the place of the other, and also the keyboard's mark.</summary>
    void MarkPause() => KeyMark.Instance.StartOn((player.IsPaused ? play : pause).Object);

    void ShowControls(bool isShown)
    {
        controls.IsActive = isShown;
        timer?.Kill();
        if (isShown)
            timer = Tween.Sequence().Gap(DisplayTime).Call(() => controls.IsActive = false).Start();
    }

    void SetPaused(bool isPaused)
    {
        player.IsPaused = isPaused;
        play.Object.IsActive = isPaused;
        pause.Object.IsActive = !isPaused;
        sound?.PauseBgm(isPaused);
    }

    protected override void OnDestroyed() => timer?.Kill();
}
