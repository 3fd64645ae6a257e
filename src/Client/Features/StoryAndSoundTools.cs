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
            Row<AdvEditorSceneView>(SceneConstants.ADVEDITOR_SCENE, static view => new AdvEditorScene(view))
                .ForDevelopers("台本ファイルを開いてストーリーを再生"),
            new SceneRow(
                SceneConstants.ADVTEST_SCENE,
                static _ => SceneObject.Flat("ADVTestScene", new Canvas(), new StagePlayground())
            ).ForDevelopers("立ち絵・背景・画面効果"),
            Row<StoryPartsTestView>(nameof(StoryPartsTest), static _ => new StoryPartsTest()).ForDevelopers("ストーリー画面の部品"),
            Row<PassChatStoryEditorView>(SceneConstants.PASS_CHAT_STORY_EDITOR_SCENE, static view => new PassChatStoryEditorScene(view))
                .ForDevelopers("チャット台本を開いて再生"),
            Row<PassChatAdvConnectView>(SceneConstants.PASS_CHAT_ADV_CONNECT_SAMPLE, static view => new PassChatAdvConnectScene(view))
                .ForDevelopers("チャットの部品と台本"),
            Row<Anim2DTestSceneView>(SceneConstants.ANIM2DTEST_SCENE, static view => new Anim2DTestScene(view))
                .ForDevelopers("立ち絵の動きと表情"),
            Row<Anim2DSampleViewerView>(SceneConstants.ANIM2DSAMPLE_MODEL_VIEWER, static view => new Anim2DSampleViewerSwitcher(view))
                .ForDevelopers("立ち絵の見本を切りかえる"),
            Row<Anim2DSamplesView>(nameof(Anim2DSamples), static view => new Anim2DSamples(view)).ForDevelopers("立ち絵を使う小さな見本"),
            Row<DebugSoundPlayerView>(SceneConstants.DEBUG_SOUND_PLAYER, static view => new DebugSoundPlayer(view))
                .ForDevelopers("音とボイスを選んで再生"),
            Row<VoiceMixTestView>(SceneConstants.AUDIO_TEST_SCENE, static view => new VoiceMixTest(view))
                .ForDevelopers("ボイスの重ね合わせ"),
            new SceneRow(
                SceneConstants.DOR_AZUV_SING_MIX_TOOL_SCENE,
                static _ => Scene(DorAzuvSingMixToolScene.View(), static view => new DorAzuvSingMixToolScene(view))
            ).ForDevelopers("応援歌の歌声の配分"),
            new SceneRow(
                SceneConstants.DOR_AZUV_HCACHECK_SCENE,
                static _ => Scene(DorAzuvCodecCheckScene.View(), static view => new DorAzuvCodecCheckScene(view))
            ).ForDevelopers("一人ずつの歌声を聞きくらべる"),
            Row<DorAzuvTutorialMovieView>(nameof(DorAzuvTutorialMovie), static view => new DorAzuvTutorialMovie(view))
                .ForDevelopers("リズムゲームだけを録画する")
        ) with
        {
            Connect = static _ =>
                TemplateFactories.Instance.Register(AdvDebugLogView.TemplatePath, static _ => new AdvDebugLogView().Open()),
        };
}
