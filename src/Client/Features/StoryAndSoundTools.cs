using QV;
using QV.ADV;
using QV.DebugPassChat;
using QV.DebugSoundPlayer;
using QV.DorAzuv;
using QV.Tools;
using Tarnwick;

namespace Client;

static partial class Scenes
{
    static Feature StoryAndSoundTools =>
        Apart(
            Row<AdvEditorSceneView>(SceneConstants.ADVEDITOR_SCENE, static view => new AdvEditorScene(view)),
            new SceneRow(SceneConstants.ADVTEST_SCENE, static _ => SceneObject.Flat("ADVTestScene", new Canvas(), new StagePlayground())),
            Row<StoryPartsTestView>(nameof(StoryPartsTest), static _ => new StoryPartsTest()),
            Row<PassChatStoryEditorView>(SceneConstants.PASS_CHAT_STORY_EDITOR_SCENE, static view => new PassChatStoryEditorScene(view)),
            Row<PassChatAdvConnectView>(SceneConstants.PASS_CHAT_ADV_CONNECT_SAMPLE, static view => new PassChatAdvConnectScene(view)),
            Row<Anim2DTestSceneView>(SceneConstants.ANIM2DTEST_SCENE, static view => new Anim2DTestScene(view)),
            Row<Anim2DSampleViewerView>(SceneConstants.ANIM2DSAMPLE_MODEL_VIEWER, static view => new Anim2DSampleViewerSwitcher(view)),
            Row<Anim2DSamplesView>(nameof(Anim2DSamples), static view => new Anim2DSamples(view)),
            Row<DebugSoundPlayerView>(SceneConstants.DEBUG_SOUND_PLAYER, static view => new DebugSoundPlayer(view)),
            Row<VoiceMixTestView>(SceneConstants.AUDIO_TEST_SCENE, static view => new VoiceMixTest(view)),
            new SceneRow(
                SceneConstants.DOR_AZUV_SING_MIX_TOOL_SCENE,
                static _ => Scene(DorAzuvSingMixToolScene.View(), static view => new DorAzuvSingMixToolScene(view))
            ),
            new SceneRow(
                SceneConstants.DOR_AZUV_HCACHECK_SCENE,
                static _ => Scene(DorAzuvCodecCheckScene.View(), static view => new DorAzuvCodecCheckScene(view))
            ),
            Row<DorAzuvTutorialMovieView>(nameof(DorAzuvTutorialMovie), static view => new DorAzuvTutorialMovie(view))
        ) with
        {
            Connect = static _ =>
                TemplateFactories.Instance.Register(AdvDebugLogView.TemplatePath, static _ => new AdvDebugLogView().Open()),
        };
}
