/*
 * Tests moving between scenes with SceneTransitioner and covering the screen with
 * PracticeSceneFadeManager. The constructor registers small scenes, loads Start and then adds
 * System, so each test begins with these two. Go and Back ask for a move and run two frames for it
 * to finish; the tests then read the loaded scene names in order, or the page number that a scene
 * received as its argument. The fade test drives its manager directly, with a Curtain that takes
 * half a second each way.
 */
using QV;
using QV.UI;
using Tollbeck;

namespace Game.Tests.Framework;

public sealed class SceneTests : GameTest
{
    sealed class Root : SceneBase
    {
        public int Page => ArgsAs<PageArgs>().Page;
    }

    sealed record PageArgs(int Page = 0) : SceneArgs;

    static SceneTransitioner Way => SceneTransitioner.Instance;

    public SceneTests()
    {
        // Names must be registered before a load asks for them. "Nowhere" is left out on purpose,
        // for the test of a failed load.
        foreach (var name in new[] { "System", "Start", "Home", "A", "B", "C", "Overlay" })
            App.Scenes.Register(name, () => SceneObject.Flat("Root", new Root()));
        App.Scenes.Load("Start", LoadMode.Single).Forget();
        Frames();
        Way.FirstLoad("System").Forget();
        Frames(2);
    }

    void Go(string name, string? back = null, int page = 0)
    {
        // A PageArgs goes along even when the caller names no page; Page is then 0.
        Way.NextScene(name, new PageArgs(page), backScene: back).Forget();
        Frames(2);
    }

    void Back(string to = "")
    {
        Way.PrevScene(to).Forget();
        Frames(2);
    }

    Root Find(string scene) => (Root)App.Scenes.Find(scene)!.RootObjects[0].Get<SceneBase>()!;

    string Loaded => string.Join(" ", App.Scenes.Loaded.Select(scene => scene.Name));

    [Fact]
    public void The_system_scene_stays_below_every_screen()
    {
        Assert.Equal(("Start System", "Start"), (Loaded, App.Scenes.Active.Name));
        Go("A");
        Assert.Equal(("System A", "A"), (Loaded, App.Scenes.Active.Name));
    }

    [Fact]
    public void A_scene_that_the_way_has_overtaken_goes()
    {
        // No frame runs between the two requests, so B is asked for while A is still on its way. A
        // must not stay loaded beside B.
        Way.NextScene("A").Forget();
        Go("B");
        Assert.Equal("System B", Loaded);
    }

    [Fact]
    public void A_scene_keeps_its_arguments_for_its_whole_life_and_for_each_way_back()
    {
        // The way holds A twice, with pages 1 and 3. Each visit keeps its own arguments, so the
        // last step back must find 1 and not a later value.
        Go("A", page: 1);
        Go("B", page: 2);
        Go("A", page: 3);
        Way.AddSubScene("Overlay", deactivate: false, new PageArgs(4)).Forget();
        Frames(2);
        Assert.Equal((3, 4), (Find("A").Page, Find("Overlay").Page));
        Way.RemoveSubSceneAll();
        // Changes what the current visit of A remembers: 3 becomes 5, and the return from C reads
        // 5. The first visit keeps its 1.
        Navigation.KeepArgs(Find("A"), new PageArgs(5));
        Go("C");
        Back();
        Assert.Equal(("System A", true, 5), (Loaded, Way.IsPrevScene, Find("A").Page));
        Back();
        Back();
        Assert.Equal(1, Find("A").Page);
    }

    [Fact]
    public void A_jump_back_brings_the_arguments_that_the_left_scene_names_or_else_its_own()
    {
        Go("A", page: 1);
        Go("B", page: 2);
        Go("C", page: 3);
        // A is reached with page 3, which belongs to the scene being left, C, and not with the 1
        // it was first opened with.
        Back("A");
        Assert.Equal(3, Find("A").Page);
        Go("B", page: 4);
        // Arguments given to the jump win over those of the left scene: 5 is read, not the 4 of B.
        Way.JumpBack("A", new PageArgs(5)).Forget();
        Frames(2);
        Assert.Equal(5, Find("A").Page);
    }

    [Fact]
    public void A_scene_can_be_left_out_of_the_way_back()
    {
        Go("A");
        Go("B");
        // While B is shown, PrevSceneName is A. C therefore gets A as its way back, and one step
        // back skips B.
        Go("C", back: Way.PrevSceneName);
        Back();
        Assert.Equal("System A", Loaded);
    }

    [Fact]
    public void Back_at_the_end_of_the_way_leads_home_once()
    {
        Way.DefaultSceneName = "Home";
        Way.ResetSceneChain();
        Go("A");
        // There are more steps back below than moves forward, so the last ones run past the end of
        // the way. They must lead to Home and leave no load hanging.
        Way.ReplaceScene("B").Forget();
        Frames(2);
        Back();
        Back();
        Back();
        Assert.Contains("Home", Loaded);
        Assert.False(Way.IsLoading);
    }

    [Fact]
    public void A_jump_to_a_scene_never_visited_changes_nothing()
    {
        Go("A");
        Go("B");
        // C is registered but was not visited. The refused jump must also leave the way whole,
        // which the jump to A then shows.
        Back("C");
        Assert.Equal("System B", Loaded);
        Back("A");
        Assert.Equal("System A", Loaded);
    }

    [Fact]
    public void Overlays_come_once_and_lie_on_top()
    {
        Go("A");
        Way.AddSubScene("Overlay", deactivate: true).Forget();
        // Asked for again before the first request has finished, the overlay still loads once, and
        // the first request's deactivate holds: the root object of A is switched off until the
        // overlay goes.
        Way.AddSubScene("Overlay").Forget();
        Frames(2);
        Assert.Equal(("System A Overlay", "A"), (Loaded, App.Scenes.Active.Name));
        Assert.False(App.Scenes.Active.RootObjects[0].IsActive);
        Way.RemoveSubScene("Overlay").Forget();
        Frames(2);
        Assert.Equal("System A", Loaded);
        Assert.True(App.Scenes.Active.RootObjects[0].IsActive);
    }

    [Fact]
    public void A_scene_that_does_not_exist_leaves_the_way_open()
    {
        Go("A");
        var failed = new List<string>();
        Way.LoadFailed += (name, _) => failed.Add(name);
        // The task is kept rather than forgotten, because the error must show in it as well as
        // through LoadFailed.
        var load = Way.NextScene("Nowhere");
        Frames(2);
        Assert.True(load.IsFaulted);
        Assert.Equal(["Nowhere"], failed);
        Back();
        Assert.Equal("System A", Loaded);
    }

    sealed class Curtain : ISceneCover
    {
        public readonly List<string> Told = [];

        public async Task Cover(TransitionType type)
        {
            await Wait.Seconds(0.5, default);
            // Noted after the wait, so the list gives the order in which the steps ended, not the
            // order in which they began.
            Told.Add($"covered {type}");
        }

        public async Task Uncover()
        {
            await Wait.Seconds(0.5, default);
            Told.Add("open");
        }
    }

    [Fact]
    public void The_screen_is_covered_once_and_always_ends_open()
    {
        var fade = PracticeSceneFadeManager.Instance;
        // With no cover set there is nothing to wait for, and the task is complete at once.
        Assert.True(fade.FadeOut().IsCompleted);
        var curtain = new Curtain();
        fade.Cover = curtain;
        fade.TransitionType = TransitionType.BACK;
        var cover = fade.FadeOut();
        // A second call during the covering returns a completed task and does not start Cover
        // again; the list at the end has a single "covered".
        Assert.True(fade.FadeOut().IsCompleted);
        Assert.False(cover.IsCompleted);
        // Asked for while the covering still runs, the opening waits its turn. After 8 frames only
        // the first half second is over, and after 10 more the second one too.
        var open = fade.FadeIn();
        Frames(8);
        Assert.True(cover.IsCompleted && fade.IsFading);
        Frames(10);
        Assert.True(open.IsCompleted && !fade.IsFading);
        Assert.Equal(["covered BACK", "open"], curtain.Told);
        Assert.Equal(TransitionType.IN, fade.TransitionType);
        Assert.True(fade.FadeIn().IsCompleted);
    }
}
