/*
 * Covers the tools for stories, chats and animated figures, along with the folder from which
 * scripts are read. The folder tests call ScriptFolder directly, while the others open a tool's
 * scene in a Journey, tap through it and look at the view or at StoryDataController. That
 * controller carries the choices made in the editor into the playing scene, so its flags are
 * checked on both sides of the way back.
 */
using QV;
using QV.ADV;
using QV.DebugPassChat;
using QV.Story;
using QV.Tools;

namespace Client.Tests;

public sealed class StoryToolTests
{
    /// <summary>
    /// Read answers null for whatever lies outside: a path that enters Manuscripts and climbs out
    /// again, one that starts by climbing, and an absolute one.
    /// </summary>
    [Theory]
    [InlineData("Manuscripts/Prologue/prologue_01.txt", true)]
    [InlineData("Manuscripts/../../school.tsv", false), InlineData("../scripts2/a.txt", false), InlineData("/etc/hostname", false)]
    public void Scripts_are_read_from_their_folder_only(string path, bool isThere) =>
        Assert.Equal(isThere, ScriptFolder.Read(path) != null);

    [Fact]
    public void Every_command_test_has_its_script() =>
        Assert.All(AdvConfirm.Tests, static test => Assert.NotNull(ScriptFolder.Read($"Manuscripts/Test/commandTest/{test.Script}.txt")));

    [Fact]
    public void A_script_from_the_folder_plays_with_its_log_and_leads_back()
    {
        using var journey = Journey.Veteran(SceneConstants.ADVEDITOR_SCENE);
        journey.Do("tap Tab10; wait 0.2");
        Assert.True(journey.Shows("台本はありません"));
        journey.Do("tap Tab5; tap Scenario#2; tap LocalAnim2D; tap AdvScene; wait DebugLogView; tap Screen");
        var state = StoryDataController.Instance;
        // The pattern also fails if there is no controller.
        Assert.True(state is { IsLocalRead: true, IsLocalAnim2D: true, LocalSchoolId: 0 });

        journey.Expect("a fault <b>");
        App.Current.Log.Error("a fault <b>");
        journey.Do("tap DebugLogView; wait 0.3; shot log");
        // The newest entry is the last one, which is the fault logged just above.
        var line = App.Current.Scenes.Find<AdvDebugLogView>()!.LogTexts[^1].LogText;
        // A line starts with a colour tag and a time such as [12:34:56:789]. The pattern ends
        // before the <b> of the message, so it leaves open how markup within a message is written.
        Assert.Matches(@"^<color=#\w+>\[\d\d:\d\d:\d\d:\d{3}\] a fault ", line);

        journey.Do("tap DebugLogView; tap Transition; wait Tab0");
        // The same controller lives on after the way back, so the local flags must be cleared, or
        // the packed script chosen next would count as local too.
        Assert.True(state is { IsLocalRead: false, IsLocalAnim2D: false });
        Assert.True(journey.Shows("Manuscripts/Card/card_200030021"));
        // The packed script of a school's episode has its voices.
        journey.Do("tap Tab0; tap Scenario#1; tap Local; tap AdvScene; wait DebugLogView");
        Assert.True(state is { IsLocalRead: false, IsVoiced: true, VoicesOfSelection: not "" });
    }

    [Fact]
    public void The_samples_lead_to_the_larger_tools_and_back()
    {
        using var journey = Journey.Veteran(nameof(Anim2DSampleTransition));
        journey.Do(
            "tap Transition; wait Hold; wait 1; shot stage; key Escape; wait ModelViewer; tap ModelViewer; wait EnLarge; tap EnLarge"
        );
        journey.Do("wait 1; key Escape; wait Transition");
    }

    [Fact]
    public void A_chat_script_is_found_by_its_name_and_opened()
    {
        using var journey = Journey.Veteran(SceneConstants.PASS_CHAT_STORY_EDITOR_SCENE);
        journey.See(SceneConstants.PASS_CHAT_STORY_EDITOR_SCENE);
        var view = App.Current.Scenes.Find<PassChatStoryEditorView>()!;
        // Counted before any search, since the last case expects an empty search to bring every
        // row back.
        int all = view.Files.Rows.Count;
        foreach (var (words, count) in new[] { ("_05", 1), ("_02", 1), ("STORY", 0), ("", all) })
        {
            view.SearchInput.Text = words;
            journey.Do("tap Search");
            Assert.Equal(count, view.Files.Rows.Count);
        }
        // The fourth row exists only because the loop ended with the empty search; after "_02"
        // there would be a single one.
        journey.Do("tap Chat#3; tap ReadOn; tap Back; wait Search");
    }

    [Fact]
    public void A_figure_that_does_not_exist_is_told_and_the_one_before_stays()
    {
        Assert.Equal(383, Anim2DTestScene.Choices.Length);
        Assert.Equal(("anim2d_0001_001", "anim2d_0035_001"), (Anim2DTestScene.Choices[0].Name, Anim2DTestScene.Choices[^1].Name));
        using var journey = Journey.Veteran(SceneConstants.ANIM2DTEST_SCENE);
        journey.Do("tap SelectMode; tap Select#5");
        Assert.True(journey.Shows("読み込み失敗"));
        // Remembered after the failed choice, so that the next one can be told by a different
        // object.
        var shown = App.Current.Scenes.Find<A2DModelCore>();
        journey.Do("tap Button0; tap Select#2");
        journey.Until("the other figure", () => App.Current.Scenes.Find<A2DModelCore>() != shown);
        journey.Do("tap SelectMode; tap Text#20; wait 0.5; shot face");
    }
}
