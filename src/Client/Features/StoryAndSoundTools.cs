/*
 * Lists the developers' scenes for story scripts, pass chats, 2D characters, voices and cheering
 * songs. Scenes are put together in three ways: a Row names a view type and its presenter, a
 * SceneRow builds its scene in a lambda, for instance from a tool's static View method, and
 * AdvConfirm shows a view without a presenter. Every row is marked ForDevelopers with a short
 * Japanese description. Connect also registers a factory for the debug log view, which makes and
 * opens a new one at each call.
 */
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
    /// <summary>
    /// Connect is set through a with expression, since Apart is a method call and an object
    /// initializer can only follow new. Rows named with nameof, such as AdvConfirm, change their
    /// scene name when the class is renamed, and the scene given on the command line must then
    /// change too.
    /// </summary>
    static Feature StoryAndSoundTools =>
        Apart(
            Row<AdvEditorSceneView>(SceneConstants.ADVEDITOR_SCENE, static view => new AdvEditorScene(view))
                .ForDevelopers("台本を手元のファイルから再生"),
            new SceneRow(
                SceneConstants.ADVTEST_SCENE,
                static _ => SceneObject.Flat("ADVTestScene", new Canvas(), new StagePlayground())
            ).ForDevelopers("舞台の命令をひととおり"),
            new SceneRow(nameof(AdvConfirm), static _ => Scene(new AdvConfirmView())).ForDevelopers("命令ごとの短い台本を再生"),
            Row<AdvMinimapEditorView>(SceneConstants.ADV_MINIMAP_EDITOR, static view => new AdvMinimapEditor(view))
                .ForDevelopers("ミニマップの人とボールを動かして保存"),
            Row<StoryPartsTestView>(nameof(StoryPartsTest), static view => new StoryPartsTest(view))
                .ForDevelopers("どの話も使わないストーリーの部品"),
            Row<PassChatStoryEditorView>(SceneConstants.PASS_CHAT_STORY_EDITOR_SCENE, static view => new PassChatStoryEditorScene(view))
                .ForDevelopers("チャットの台本を手元のファイルから再生"),
            Row<PassChatAdvConnectView>(SceneConstants.PASS_CHAT_ADV_CONNECT_SAMPLE, static view => new PassChatAdvConnectScene(view))
                .ForDevelopers("写真・返信・おしらせのあるチャット"),
            Row<Anim2DTestSceneView>(SceneConstants.ANIM2DTEST_SCENE, static view => new Anim2DTestScene(view))
                .ForDevelopers("2Dの全員の表情としぐさ"),
            Row<Anim2DSampleViewerView>(SceneConstants.ANIM2DSAMPLE_MODEL_VIEWER, static view => new Anim2DSampleViewerSwitcher(view))
                .ForDevelopers("2Dのしぐさを止めて見る・負荷を測る"),
            Row<Anim2DSampleTransition>(nameof(Anim2DSampleTransition), static view => new Anim2DSampleTransitionPresenter(view))
                .ForDevelopers("2Dの透明度・口の動き・色の変化"),
            Row<DebugSoundPlayerView>(SceneConstants.DEBUG_SOUND_PLAYER, static view => new DebugSoundPlayer(view))
                .ForDevelopers("ボイスの表を聞く"),
            Row<VoiceMixTestView>(SceneConstants.AUDIO_TEST_SCENE, static view => new VoiceMixTest(view))
                .ForDevelopers("応援歌を10人まで重ねて聞く"),
            new SceneRow(
                SceneConstants.DOR_AZUV_SING_MIX_TOOL_SCENE,
                static _ => Scene(DorAzuvSingMixToolScene.View(), static view => new DorAzuvSingMixToolScene(view))
            ).ForDevelopers("応援歌の伴奏と歌声のミックス"),
            new SceneRow(
                SceneConstants.DOR_AZUV_HCACHECK_SCENE,
                static _ => Scene(DorAzuvCodecCheckScene.View(), static view => new DorAzuvCodecCheckScene(view))
            ).ForDevelopers("応援歌のソロとガヤの聞きくらべ"),
            Row<DorAzuvTutorialMovieView>(nameof(DorAzuvTutorialMovie), static view => new DorAzuvTutorialMovie(view))
                .ForDevelopers("リズムゲームだけを録画する")
        ) with
        {
            Connect = static _ =>
                TemplateFactories.Instance.Register(AdvDebugLogView.TemplatePath, static _ => new AdvDebugLogView().Open()),
        };
}
