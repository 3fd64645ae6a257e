using QV;
using QV.DorAzuv;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    // The rhythm game is loaded beside the match; only its test scene can be opened alone.
    static Feature Rhythm =>
        Apart(
            new SceneRow(
                SceneConstants.DOR_AZUV_TEST_SCENE,
                static _ => Scene(new RhythmTestView(), static view => new RhythmTest(view))
            ).ForDevelopers("応援リズムの全曲と判定")
        ) with
        {
            Connect = static app => app.Scenes.Register(SceneConstants.DOR_AZUV_CONNECT_SCENE, DorAzuvManager.Create),
        };
}
