/*
 * Checks timed effects on scene objects: alpha and colour tweens, groups of tweens, rotations and
 * delayed switching, along with random draws, story points and state changes. The tween tests
 * build an object, start a play without awaiting it, move time on with Frames and then look at the
 * target. Their waits fit a default frame of a tenth of a second, so Frames(10) is about one
 * second. The canvas group and the list of passes are shared between a test and the Part helper,
 * and xUnit makes a new instance for each case, so both start fresh.
 */
using Performances;
using Performances.DataAssets;
using Performances.TweenComponent;
using QV.Utility;

namespace Game.Tests.Staging;

public sealed class StagingTests : GameTest
{
    readonly CanvasGroup group = new();
    readonly List<int> passes = [];

    /// <summary>
    /// An asset that is passed in replaces from, to and seconds, which is why some callers give
    /// zeros for them. The set callback runs before Show, so delays and offsets are in place when
    /// the object first becomes active. An alpha that should count as the original must be set on
    /// the group before this call.
    /// </summary>
    TweenCanvasGroupAlpha Part(
        float from,
        float to,
        float seconds,
        Action<TweenCanvasGroupAlpha>? set = null,
        TweenFloatAsset? asset = null
    )
    {
        var part = new TweenCanvasGroupAlpha
        {
            TweenAsset = asset ?? new(from, to, seconds),
            TweenName = "in",
            OnStepComplete = passes.Add,
        };
        set?.Invoke(part);
        SceneObject.Flat("Part", group, part).Show();
        return part;
    }

    /// <summary>
    /// The wait is Delay + DelayChange - StartOffset, and a negative rest becomes time already
    /// played. Second row: 1 + 0 - 0.4 leaves 0.6 to wait, so after 0.25 the alpha is still 0.
    /// Third row: 1 + 0.5 - 2 = -0.5, so the one-second tween starts half done and shows 0.5 + 0.25
    /// = 0.75.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0.25f)]
    [InlineData(1, 0, 0.4f, 0f)] // waits 0.6 of its delay
    [InlineData(1, 0.5f, 2, 0.75f)] // the delay is over, the rest is a head start
    public void A_head_start_is_taken_from_the_delay_first(float delay, float change, float offset, float shown)
    {
        var part = Part(
            0,
            1,
            1,
            p =>
            {
                p.Delay = delay;
                p.DelayChange = change;
                p.StartOffset = offset;
            }
        );
        part.Play(default).Forget();
        Frames(1, 0.25);
        Assert.Equal(shown, group.Alpha, 0.001f);
    }

    /// <summary>
    /// Three passes of 0.5 seconds take 1.5 of the 2 seconds that run. Back and forth means 0 to 1,
    /// 1 to 0, 0 to 1, so an odd count ends at 1. Switching the object off and on then restores the
    /// 0.7 that was set before it was first shown.
    /// </summary>
    [Fact]
    public void Passes_are_counted_and_the_target_gets_its_value_back_when_shown_again()
    {
        group.Alpha = 0.7f;
        var part = Part(0, 0, 0, asset: new(0, 1, 0.5f) { LoopCount = 3, LoopType = Repeat.BackAndForth });
        var play = part.Play(default);
        Frames(20);
        Assert.True(play.IsCompletedSuccessfully);
        Assert.Equal([1, 2, 3], passes);
        Assert.Equal(1, group.Alpha);
        part.Object.IsActive = false;
        part.Object.IsActive = true;
        Assert.Equal(0.7f, group.Alpha);
    }

    /// <summary>
    /// The original is the 0.2 present when the part is shown, not the 1 written afterwards, so one
    /// pass ends at 0.2 + 0.5 = 0.7. Writing 0 after the end shows whether the value is held: after
    /// one pass 0.7 comes back on the next frame, after two the 0 stays.
    /// </summary>
    [Theory]
    [InlineData(1, 0.7f), InlineData(2, 0)] // the second pass leads back, so there is no end to hold
    public void Values_count_from_the_original_and_the_end_is_held(int loops, float held)
    {
        SceneObject.Flat("Hub", new ManagedUpdateManager()).Show();
        group.Alpha = 0.2f;
        var asset = new TweenFloatAsset(0, 0.5f, 0.5f) { ValueMode = ValueMode.RelativeOriginal, KeepEnd = true };
        var part = Part(0, 0, 0, asset: asset with { LoopCount = loops, LoopType = Repeat.BackAndForth });
        group.Alpha = 1;
        part.Play(default).Forget();
        Frames(12);
        group.Alpha = 0;
        Frames();
        Assert.Equal(held, group.Alpha, 0.001f);
    }

    /// <summary>
    /// Two parts answer to "in", with 0.5 and 1 second. After 0.8 seconds the longer one still
    /// runs, after 1.3 both are over. The nine-second part is named "out" and must not hold the
    /// group up. A name that no part has gives a task that is already complete.
    /// </summary>
    [Fact]
    public void A_group_ends_with_its_last_part_and_an_empty_one_at_once()
    {
        var root = new TweenRoot(Part(0, 1, 0.5f), Part2(1), Part2(9, "out"));
        var play = root.Play("in", default);
        Frames(8);
        Assert.False(play.IsCompleted);
        Frames(5);
        Assert.True(play.IsCompletedSuccessfully);
        Assert.True(root.Play("nothing", default).IsCompletedSuccessfully);
    }

    /// <summary>
    /// Uses a canvas group of its own, so that its motion doesn't mix with the shared group.
    /// </summary>
    static TweenCanvasGroupAlpha Part2(float seconds, string name = "in")
    {
        var part = new TweenCanvasGroupAlpha { TweenAsset = new(0, 1, seconds), TweenName = name };
        SceneObject.Flat("Part", new CanvasGroup(), part).Show();
        return part;
    }

    /// <summary>
    /// The abort falls into the 0.5 second delay, after 0.2 seconds, and must cancel the pending
    /// task. Each later play needs its full 0.5 of delay and 0.5 of motion, which fits into the 1.5
    /// seconds given.
    /// </summary>
    [Fact]
    public void A_stopped_part_can_be_played_again()
    {
        var part = Part(0, 1, 0.5f, p => p.Delay = 0.5f);
        var first = part.Play(default);
        Frames(2);
        part.Abort();
        Frames(5);
        Assert.True(first.IsCanceled);
        var second = part.Play(default);
        Frames(15);
        Assert.True(second.IsCompletedSuccessfully);
        // So can one whose play was cancelled from outside.
        using var visit = new CancellationTokenSource();
        part.Play(visit.Token).Forget();
        visit.Cancel();
        Frames(2);
        var last = part.Play(default);
        Frames(15);
        Assert.True(last.IsCompletedSuccessfully);
    }

    /// <summary>
    /// The part is disabled 0.2 seconds into its delay of 0.5. The play must still finish and bring
    /// the alpha to 1, so a caller that awaits it isn't left hanging.
    /// </summary>
    [Fact]
    public void A_part_that_is_switched_off_while_it_waits_moves_all_the_same()
    {
        var part = Part(0, 1, 0.5f, p => p.Delay = 0.5f);
        var play = part.Play(default);
        Frames(2);
        part.IsEnabled = false;
        Frames(15);
        Assert.True(play.IsCompletedSuccessfully);
        Assert.Equal(1, group.Alpha);
    }

    /// <summary>
    /// Derives from PerformerBase to reach its rotation methods. Any axis other than x and y turns
    /// about z.
    /// </summary>
    sealed class Turner : PerformerBase
    {
        public static Tween Turn(SceneObject target, char axis, float to) =>
            axis switch
            {
                'x' => GoLocalRotateX(target, new(to, 0.5f)),
                'y' => GoLocalRotateY(target, new(to, 0.5f)),
                _ => GoLocalRotateZ(target, new(to, 0.5f)),
            };
    }

    /// <summary>
    /// The two angles that aren't turned are expected as they were when the tween was made, 20 and
    /// 30 for the x row, not as they were at Start.
    /// </summary>
    [Theory]
    [InlineData('x', 170, 170, 20, 30), InlineData('y', 90, 10, 90, 30), InlineData('z', 90, 10, 20, 90)]
    public void A_turn_about_one_axis_keeps_the_other_angles(char axis, float to, float x, float y, float z)
    {
        var node = SceneObject.Flat("Turned").Show();
        node.Transform.LocalAngles = new(10, 20, 30);
        var turn = Turner.Turn(node, axis, to);
        // What happens to it before the motion begins is turned back.
        node.Transform.LocalAngles = new(10, 50, 0);
        turn.Start();
        Frames(10);
        // Rotations are compared instead of angles, because one rotation can be written with
        // different Euler angles. The absolute value is needed since a quaternion and its negative
        // are the same rotation; 1 means they agree.
        var aim = SceneObject.Flat("Aim").Transform;
        aim.LocalAngles = new(x, y, z);
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(aim.LocalRotation, node.Transform.LocalRotation)), 0.0001f);
    }

    /// <summary>
    /// Showing the owner switches the target off at once. The owner goes off after 0.3 of the 0.5
    /// seconds, which must drop the wait: a second later neither the target nor OnDone has acted.
    /// Switching it on again starts a new wait that runs to its end.
    /// </summary>
    [Fact]
    public void A_target_is_switched_a_while_after_its_object()
    {
        bool done = false;
        var target = SceneObject.Flat("Target").Show();
        var owner = SceneObject
            .Flat(
                "Owner",
                new SetActiveOnSetActiveAfterDelay(target)
                {
                    Delay = 0.5f,
                    WhenEnabled = true,
                    OnDone = () => done = true,
                }
            )
            .Show();
        Assert.False(target.IsActive);
        Frames(3);
        owner.IsActive = false;
        Frames(10);
        Assert.False(target.IsActive || done);
        owner.IsActive = true;
        Frames(10);
        Assert.True(target.IsActive && done);
    }

    /// <summary>
    /// The fixed numbers catch a changed generator, which comparing two draws of the same run would
    /// not. Asking for more elements than there are gives them all in their order, and an empty
    /// array gives the default value, 0.
    /// </summary>
    [Fact]
    public void The_same_seed_draws_the_same_for_ever()
    {
        // Matches are played again from their seeds, also by later versions of the game.
        var dice = new Random(0);
        Assert.Equal([1559595546, 1755192844, 1649316166], [dice.Next(), dice.Next(), dice.Next()]);
        int[] list = [.. Enumerable.Range(0, 14)];
        Assert.Equal(list.GetRandom(4, new(7)), list.GetRandom(4, new(7)));
        Assert.Equal(4, list.GetRandom(4).Distinct().Count());
        Assert.Equal([1, 2, 3], new[] { 1, 2, 3 }.GetRandom(4));
        Assert.Equal(0, Array.Empty<int>().RandomElementAt());
    }

    /// <summary>
    /// The asset goes from black to clear, but its mode names the alpha channel alone. The image
    /// must therefore stay white and end with alpha 0; black would show that the other channels
    /// were written too.
    /// </summary>
    [Fact]
    public void A_motion_writes_only_its_channels()
    {
        var image = new Image { Color = Color.White };
        var part = new TweenGraphicColor { TweenAsset = new(Color.Black, Color.Clear, 1) { Mode = Channels.A } };
        SceneObject.Flat("Part", image, part).Show();
        part.Play(default).Forget();
        Frames(12);
        Assert.Equal(Color.White with { A = 0 }, image.Color);
    }

    /// <summary>
    /// Destroys the canvas while the performer is running. There is nothing to assert: the test
    /// passes if the frames that follow throw no exception.
    /// </summary>
    [Fact]
    public void The_player_may_leave_while_he_collects_story_points()
    {
        var points = new StoryPointPerformer();
        var canvas = SceneObject.Flat("Canvas", new Canvas()).AddChild(points.Open());
        canvas.Show();
        Frames();
        points.Initilaize([("", "+1")]);
        points.Run(null);
        canvas.Destroy();
        Frames(12);
    }

    /// <summary>
    /// The second A in a row is no new entry, so "AABA" gives "aba" and not "aaba".
    /// </summary>
    [Fact]
    public void A_state_acts_each_time_it_is_entered()
    {
        var states = new R3.Subject<char>();
        string log = "";
        states.Go('A', () => log += "a").Go('B', () => log += "b");
        foreach (char state in "AABA")
            states.OnNext(state);
        Assert.Equal("aba", log);
    }
}
