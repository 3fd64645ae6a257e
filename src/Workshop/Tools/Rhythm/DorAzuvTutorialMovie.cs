/*
 * Runs the rhythm game in its own loaded scene for one fixed song, with effect sounds at volume
 * zero. Initialize hides the prompt, loads and configures the game, waits for the band sheet and
 * only then fills the manager field. Frame does nothing until that field is set, then starts the
 * song from the space key. OnDestroyed resets the effect volume and unloads the scene, so that
 * neither outlives this tool.
 */
using QV.Sound;

namespace QV.DorAzuv;

public sealed class DorAzuvTutorialMovieView : SceneView
{
    public readonly Label TapToSpaceStart = Shout("TapToSpaceStart", "スペースキーではじめる", Face.Head);

    protected override SceneObject Build()
    {
        TapToSpaceStart.Align = TextAlign.Center;
        return Group("DorAzuvTutorialMovie", Image("Ground", Parts.Ground).At(Fill), TapToSpaceStart.At(Fill));
    }
}

/// <summary>Plays only the rhythm game, to record a film of it. The space key starts it, and taps are silent.</summary>
public sealed class DorAzuvTutorialMovie(DorAzuvTutorialMovieView view) : QVSceneBase
{
    const int Song = 50001;
    const float MatchSpeed = 4400;
    DorAzuvManager? manager;

    protected override async Task Initialize()
    {
        view.TapToSpaceStart.Object.IsActive = false;
        var scene = await App.Current.Scenes.Load(SceneConstants.DOR_AZUV_CONNECT_SCENE);
        var game = scene.RootObjects[0].Get<DorAzuvManager>()!;
        if (DatabaseManager.Instance.MusicMasterTable.FindById(Song) is not { } song)
            throw new InvalidOperationException($"There is no song {Song}");
        game.LoadMusicData(song);
        game.UsesSingleSource = true;
        game.TimeStartpointToEndpoint = MatchSpeed;
        await SoundPlayer.LoadAsyncBgm(DorAzuvMixPlayer.BandSheetOf(song)).WaitAsync(Lifetime);
        SoundPlayer.SetVolumeSe(0);
        view.TapToSpaceStart.Object.IsActive = true;
        // Set after the sheet has loaded, because Frame takes a non-null manager as leave to start
        // the song.
        manager = game;
        await PracticeSceneFadeManager.Instance.FadeIn();
    }

    public override void Frame()
    {
        base.Frame();
        if (manager.Alive() is not { } game || !App.Current.Input.IsHeld(Key.Space))
            return;
        view.TapToSpaceStart.Object.IsActive = false;
        // Null means that no match is attached; RhythmTest passes itself here instead.
        game.ReInitialize(SoundPlayer, null);
        game.SetAutoMode(false);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        RIVudadAroduvo.Instance?.ReSetVolumeSe();
        App.Current.Scenes.Unload(SceneConstants.DOR_AZUV_CONNECT_SCENE).Forget();
    }
}
