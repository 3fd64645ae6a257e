/*
 * Plays tweens, sequences, animators and timelines through simulated frames and compares what
 * their callbacks told with an expected order. Callbacks add words to Heard, and reading Told
 * joins these with spaces and empties the list, so each check sees only what came after the one
 * before. Frames without a length lasts 0.1 seconds a frame, so a count of frames stands for a
 * time: 5 frames take a linear motion of one second halfway.
 */
namespace Engine.Tests;

public sealed class MotionTests : EngineTest
{
    /// <summary>
    /// The value goes nowhere: only the length and the moment of completion matter.
    /// </summary>
    Tween Said(string name, float seconds) => Tweens.Value(0, 1, seconds, _ => { }).OnComplete(() => Heard.Add(name));

    /// <summary>
    /// Runs for two seconds: b ends at 0.5, a at 1 with the call right after it, then c at 2 with
    /// the inner call.
    /// </summary>
    Sequence Nested() =>
        Tween
            .Sequence()
            .Append(Said("a", 1))
            .Join(Said("b", 0.5f))
            .Call(() => Heard.Add("call"))
            .Append(Tween.Sequence().Append(Said("c", 1)).Call(() => Heard.Add("inner")));

    [Fact]
    public void Completing_runs_every_callback_and_killing_none()
    {
        var played = Nested().OnComplete(() => Heard.Add("end")).Start();
        // No frame has passed yet, so the callbacks run in the order in which they were added: a
        // before b, although b is shorter.
        played.Complete();
        Assert.Equal("a b call c inner end", Told);
        // A second Complete must tell nothing. Anything it told would stand before the "b" that is
        // checked next.
        played.Complete();
        played = Nested().OnComplete(() => Heard.Add("end")).OnKill(() => Heard.Add("killed")).Start();
        // 0.6 seconds: past the end of b at 0.5, before the end of a at 1.
        Frames(6);
        Assert.Equal("b", Told);
        played.Kill();
        // Three seconds would outlast the whole sequence, so a callback that survived the kill
        // would be heard.
        Frames(30);
        Assert.Equal("killed", Told);
        // The rounded sum of these lengths is less than their sum.
        Tween.Sequence().Gap(0.1f).Gap(0.15f).Append(Said("last", 0.1f)).Start().Complete();
        Assert.Equal("last", Told);
    }

    [Fact]
    public void A_sequence_tells_in_order_of_time()
    {
        Nested().OnComplete(() => Heard.Add("end")).Start();
        Frames(25);
        Assert.Equal("b a call c inner end", Told);
    }

    [Fact]
    public void Completing_an_endless_motion_ends_it()
    {
        var value = 0f;
        // After 1.5 seconds the second pass is halfway back from 10 to 0, hence 5. Complete then
        // goes to the end of that backward pass, which is 0.
        var played = Tweens.Value(0, 10, 1, v => value = v, Ease.Linear).Loop(-1, Repeat.BackAndForth).Start();
        Frames(15);
        Assert.Equal(5, value, 0.01f);
        played.Complete();
        Assert.False(played.IsPlaying);
        Assert.Equal(0, value, 0.01f);
    }

    [Fact]
    public async Task A_motion_ends_with_its_flow_or_its_object()
    {
        using var flow = new CancellationTokenSource();
        var node = SceneObject.Flat("a").Show();
        var waiting = node.MoveTo(new(100, 0), 1, Ease.Linear).Play(flow.Token);
        Frames(5);
        // Five more frames would bring the node to 100. It must stay at 50, and the task must end
        // as cancelled.
        flow.Cancel();
        Frames(5);
        Assert.Equal(50, node.Rect.AnchoredPosition.X, 0.5f);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => waiting);
        using var lateFlow = new CancellationTokenSource();
        // The motion cancels its own token while it completes, and the waiting flow must still see
        // the cancellation, not a success.
        var last = node.MoveTo(new(0, 0), 0.2f).OnComplete(lateFlow.Cancel).Play(lateFlow.Token);
        Frames(5);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => last);
        var second = node.MoveTo(new(0, 0), 1).Start();
        node.Destroy();
        Frames();
        Assert.False(second.IsPlaying);
    }

    [Theory]
    [InlineData(0.5f, 0.06)]
    [InlineData(0.5f, 0.25)]
    [InlineData(0f, 0.1)]
    public void Leaving_a_finished_state_tells_a_time_above_one(float length, double frame)
    {
        float left = 0;
        // The frame of 0.25 divides the length of 0.5 evenly, so the state can end exactly on a
        // frame, and a length of 0 leaves nothing to divide by. The time told must be above one in
        // these cases too.
        var animator = new Animator().Add("In", length, tag: "Finish").Then("Idle").Add("Idle");
        animator.Left += state => left = state.Tag == "Finish" ? state.Time : left;
        new SceneObject("a", animator).Show();
        Frames(12, frame);
        Assert.True(animator.IsPlaying("Idle"));
        Assert.True(left > 1, $"left at {left}");
    }

    [Fact]
    public void Animators_follow_triggers_and_call_events()
    {
        var animator = new Animator()
            .Add("Idle")
            .On("Begin", "Show")
            .Add("Show", 1, loops: true)
            .At(0.5f, () => Heard.Add("half"))
            .When(a => a.GetBool("isOver"), "Idle");
        new SceneObject("a", animator).Show();
        Frames(3);
        animator.SetTrigger("Begin");
        // 2.1 seconds pass the middle of the looping state at 0.5 and 1.5, but not at 2.5, hence
        // two words.
        Frames(21);
        Assert.Equal("half half", Told);
        animator.Set("isOver", true);
        Frames();
        Assert.True(animator.IsPlaying("Idle"));
    }

    [Theory]
    [InlineData(Wrap.None, "play 1+ 1- 2+ 2- stop end")]
    [InlineData(Wrap.Hold, "play 1+ 1- 2+ end")]
    public void Clips_end_before_the_next_begin(Wrap wrap, string told)
    {
        var director = new Director { Wrap = wrap };
        var track = director.Timeline.Add(new("cuts"));
        // The later clip stands on an earlier track: order comes from what happens, not from the list.
        var second = director.Timeline.Add(new("more"));
        // Clip 2 begins at the very second at which clip 1 ends, so "1-" has to be told before
        // "2+" within one moment.
        second.Clips.Add(Clip("2", 1, 1));
        track.Clips.Add(Clip("1", 0, 1));
        director.Started += () => Heard.Add("play");
        director.Stopped += () => Heard.Add("stop");
        director.Finished += () => Heard.Add("end");
        new SceneObject("a", director).Show();
        director.Play();
        Frames(25);
        Assert.Equal(told, Told);

        CallClip Clip(string name, double start, double length) =>
            new()
            {
                Start = start,
                Length = length,
                Started = () => Heard.Add(name + "+"),
                Ended = () => Heard.Add(name + "-"),
            };
    }

    /// <summary>The time is dragged in both directions, and stands still now and then.</summary>
    [Fact]
    public void A_marker_is_told_each_time_that_the_time_passes_it_and_not_by_a_rewind()
    {
        var director = new Director { IsManual = true, Wrap = Wrap.Hold };
        var track = director.Timeline.Add(new("marks"));
        track.Markers.AddRange([new(0, "0"), new(1, "1"), new(2, "2")]);
        director.Marked += marker => Heard.Add(marker.Name);
        new SceneObject("a", director).Show();
        director.Play();
        (double Time, string Passed)[] steps = [(0, "0"), (1.5, "1"), (3, "2"), (1, "1 2"), (1, ""), (0.5, ""), (2, "1 2"), (1.5, "")];
        // The time left behind does not count and the time reached does, in both directions. From
        // 3 to 1 tells both 2 and 1, in the order of the timeline; from 1 to 0.5 tells nothing.
        foreach (var (time, passed) in steps)
        {
            Heard.Clear();
            director.Time = time;
            director.Evaluate();
            Assert.Equal(passed, Told);
        }
        // Going from 1.5 to 0 passes marker 1 without a word; only marker 0 is told, as at a fresh
        // start.
        director.Rewind();
        director.Evaluate();
        Assert.Equal("0", Told);
    }

    [Fact]
    public void An_incremental_motion_goes_on_from_where_each_pass_ended()
    {
        float value = 0;
        var motion = Tweens.Value(0, 1, 0.5f, v => value = v).Loop(3, Repeat.Incremental).Start();
        // 0.7 seconds are one full pass and 0.4 of the second, so the value lies between 1 and 2.
        // After three passes it rests at 3.
        Frames(7);
        Assert.InRange(value, 1.1f, 1.9f);
        Frames(20);
        Assert.Equal((3, true), (value, motion.IsComplete));
    }
}
