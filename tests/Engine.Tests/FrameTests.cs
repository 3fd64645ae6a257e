/*
 * Tests the order of work within a frame and the lives of scenes and components. A Witness writes
 * each hook it receives into Heard, so the expected order can be compared as one line of words.
 * Scene loads, first starts and waits are carried out by the frame, so tests ask first and then
 * step Frames. A frame of length 0 runs everything but the fixed step, which leaves "fixed" out of
 * those lines.
 */
using R3;

namespace Engine.Tests;

public sealed class FrameTests : EngineTest
{
    /// <summary>
    /// The name is put before each word, so that hooks of several objects can be told apart in one
    /// list.
    /// </summary>
    sealed class Witness(List<string> heard, string name = "") : Component, IFrame, ILateFrame, IFixedStep
    {
        protected override void OnCreated() => heard.Add(name + "created");

        protected override void OnEnabled() => heard.Add(name + "enabled");

        protected override void OnStarted() => heard.Add(name + "started");

        protected override void OnDisabled() => heard.Add(name + "disabled");

        protected override void OnDestroyed() => heard.Add(name + "destroyed");

        public void Frame() => heard.Add(name + "frame");

        public void LateFrame() => heard.Add(name + "late");

        public void FixedStep() => heard.Add(name + "fixed");
    }

    [Fact]
    public void A_frame_runs_its_steps_in_order()
    {
        new SceneObject("a", new Witness(Heard)).Show();
        Assert.Equal("created enabled", Told);
        // Running the continuation synchronously writes the word inside the step that finishes the
        // wait. On a pool thread it could land anywhere in the list.
        Wait.Frame(default).ContinueWith(_ => Heard.Add("await"), TaskContinuationOptions.ExecuteSynchronously).Forget();
        App.Posts.Post(() => Heard.Add("post"));
        App.Animators.Add(new Step(() => Heard.Add("animator")));
        App.Timelines.Add(new Step(() => Heard.Add("timeline")));
        Tweens.Value(0, 1, 1, _ => Heard.Add("tween")).Start();
        Wait.EndOfFrame(default).ContinueWith(_ => Heard.Add("end"), TaskContinuationOptions.ExecuteSynchronously).Forget();
        // A length of 0.02 is enough for one fixed step.
        Frames(1, 0.02);
        Assert.Equal("started fixed frame await post animator tween timeline late end", Told);
    }

    sealed class Step(Action call) : IStep
    {
        void IStep.Step() => call();
    }

    [Fact]
    public void Scenes_unload_and_load_in_the_order_asked()
    {
        App.Scenes.Register("A", () => new SceneObject("a", new Witness(Heard, "A-")));
        App.Scenes.Register("B", () => new SceneObject("b", new Witness(Heard, "B-")));
        App.Scenes.SceneLoaded += (scene, _) => Heard.Add(scene.Name + "-loaded");
        App.Scenes.Load("A").Forget();
        Frames(1, 0);
        Assert.Equal("A-created A-enabled A-loaded A-started A-frame A-late", Told);
        // Unload and load are asked for together and carried out in one frame. The old scene is
        // destroyed before the new one is created, and the loaded event comes before the first
        // start.
        App.Scenes.Unload("A").Forget();
        App.Scenes.Load("B").Forget();
        Frames(1, 0);
        Assert.Equal("A-disabled A-destroyed B-created B-enabled B-loaded B-started B-frame B-late", Told);
    }

    [Fact]
    public async Task A_scene_that_cannot_be_made_fails_its_load_and_nothing_else()
    {
        App.Scenes.Register("Bad", INode () => throw new InvalidOperationException("no picture"));
        var bad = App.Scenes.Load("Bad");
        var unknown = App.Scenes.Load("Nowhere");
        // Neither call throws: the failure stays in the task it belongs to. An exception from the
        // scene's own factory arrives unchanged, while an unregistered name gives a
        // SceneException.
        Frames();
        await Assert.ThrowsAsync<InvalidOperationException>(() => bad);
        await Assert.ThrowsAsync<SceneException>(() => unknown);
        Assert.Empty(App.Scenes.Loaded);
    }

    [Fact]
    public void What_is_destroyed_counts_as_missing_and_its_flows_end()
    {
        var node = new SceneObject("a", new Witness(Heard)).Show();
        var child = new SceneObject("b");
        node.AddChild(child);
        var witness = node.Get<Witness>()!;
        bool isOver = false;
        // The wait of 100 seconds cannot run out in two frames, so isOver turns true only if
        // destroying the object cancels the token.
        witness.Run(async token =>
        {
            try
            {
                await Wait.Seconds(100, token);
            }
            finally
            {
                isOver = true;
            }
        });
        node.Destroy();
        // The flow ends in the first frame; whoever watches it hears so in the second.
        Frames(2);
        // The variables still hold their objects; Alive turns a destroyed one into null, and the
        // child goes with its parent.
        Assert.Null(witness.Alive());
        Assert.Null(child.Alive());
        Assert.True(isOver);
        Assert.Null(App.Scenes.FindObject("a"));
    }

    [Fact]
    public void Inactive_objects_wake_when_they_first_show()
    {
        // Showing an inactive object does not even create its components. The first activation
        // runs created and enabled inside the setter, whereas started waits for the next frame and
        // comes once, however often the object was switched before.
        var node = new SceneObject("a", new Witness(Heard)) { IsActive = false };
        node.Show();
        Frames();
        Assert.Equal("", Told);
        node.IsActive = true;
        node.IsActive = false;
        node.IsActive = true;
        Assert.Equal("created enabled disabled enabled", Told);
        Frames(1, 0);
        Assert.Equal("started frame late", Told);
    }

    [Fact]
    public void A_fault_stops_neither_its_neighbours_nor_the_frame()
    {
        new SceneObject("a", new Thrower()).Show();
        new SceneObject("b", new Witness(Heard)).Show();
        // The thrower's fault is raised to the caller only after the frame is done, so the
        // neighbour still gets its frame and late hooks. EndsWith passes over the words written
        // before them.
        Assert.Throws<FaultException>(() => Frames(1, 0));
        Assert.EndsWith("frame late", Told);
    }

    sealed class Thrower : Component, IFrame
    {
        public void Frame() => throw new InvalidOperationException("broken");
    }

    /// <summary>
    /// At scale 0 the scaled timer stands still, while the one on App.RealTime still fires.
    /// </summary>
    [Theory]
    [InlineData(0, "real")]
    [InlineData(1, "scaled real")]
    [InlineData(2, "scaled real")]
    public void Timers_follow_the_time_scale_unless_told_otherwise(float scale, string told)
    {
        Time.Scale = scale;
        Observable.Timer(TimeSpan.FromSeconds(0.3)).Subscribe(_ => Heard.Add("scaled"));
        Observable.Timer(TimeSpan.FromSeconds(0.3), App.RealTime).Subscribe(_ => Heard.Add("real"));
        Frames(5);
        // Sorting and reversing puts "scaled" before "real" whichever fired first, so only what
        // fired is tested.
        Assert.Equal(told, string.Join(" ", Heard.Order().Reverse()));
    }

    [Fact]
    public void A_tap_within_one_frame_goes_down_first_and_up_in_the_next()
    {
        // All three events arrive before one frame. Had they been taken together, the press would
        // be over before anyone could see it; so the release waits a frame, and the touch still
        // counts in the frame where it goes up.
        foreach (var kind in (InputKind[])[InputKind.PointerDown, InputKind.PointerUp, InputKind.PointerMove])
            App.Input.Send(new(kind) { Pointer = Input.Mouse });
        for (int frame = 0; frame < 3; frame++)
        {
            Frames();
            Heard.Add($"{(App.Input.PointerWentDown ? "down" : "")}{(App.Input.PointerWentUp ? "up" : "")}{App.Input.Touches.Count}");
        }
        Assert.Equal("down1 up1 0", Told);
    }
}
