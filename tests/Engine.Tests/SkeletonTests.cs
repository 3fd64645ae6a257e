/*
 * Checks a skeleton figure that is read from two small JSON texts: its events, the order of its
 * motions, overlays, and the limbs that follow goals. The constructor builds the figure, shows it
 * on a canvas and writes its events and ends into Heard. The tests then play motions, let frames
 * of 0.1 seconds pass, and read either Told or the places of bones.
 */
namespace Engine.Tests;

/// <summary>A small figure with one arm and one leg that can hop, step and reach.</summary>
public sealed class SkeletonTests : EngineTest
{
    /// <summary>
    /// Places are relative to the parent. The hips stand at 140 and two bones of 70 lead down from
    /// them, so the foot is at 0.
    /// </summary>
    const string Rig = """
        {
          "bones": [
            { "name": "root" },
            { "name": "hips", "parent": "root", "y": 140 },
            { "name": "head", "parent": "hips", "y": 90 },
            { "name": "armN", "parent": "hips", "y": 70 },
            { "name": "foreN", "parent": "armN", "y": -50 },
            { "name": "handN", "parent": "foreN", "y": -50 },
            { "name": "thighN", "parent": "hips" },
            { "name": "shinN", "parent": "thighN", "y": -70 },
            { "name": "footN", "parent": "shinN", "y": -70 }
          ],
          "slots": [{ "name": "head", "bone": "head" }, { "name": "eyes", "bone": "head" }, { "name": "item", "bone": "handN", "picture": "none" }],
          "limbs": [
            { "goal": "legN", "bones": ["thighN", "shinN", "footN"], "stands": true },
            { "goal": "reachN", "bones": ["armN", "foreN", "handN"] }
          ],
          "faces": { "normal": "open own own", "glad": "happy own own" }
        }
        """;

    /// <summary>
    /// In a move, the first number of a key is its time and the next two are x and y: the squat
    /// lowers the hips by 60, from 140 to 80.
    /// </summary>
    const string Clips = """
        {
          "idle": { "length": 1, "loop": true, "also": "Idle", "events": "0 breath in, .5 breath out" },
          "hop": { "length": 0.4, "move": { "root": "0 0 0 0, .2 0 80 0, .4 0 40 0" }, "events": ".4 land" },
          "squat": { "length": 1, "loop": true, "move": { "hips": "0 0 -60 0" } },
          "reach": { "length": 1, "loop": true, "move": { "reachN": "0 60 200 0" }, "show": { "item": "0 cup", "face": "0 glad" } },
          "blink": { "length": 0.2, "show": { "lids": "0 shut" } }
        }
        """;

    readonly SkeletonFigure figure;

    public SkeletonTests()
    {
        figure = new(new(SkeletonRig.Read(Rig, Clips), new(), new()));
        // Name and text are joined without a space, since Told puts spaces between entries:
        // "breath in" is heard as "breathin".
        figure.EventReached += (entry, what) => Heard.Add($"{what.Name}{what.Text}");
        figure.Completed += entry => Heard.Add($"end{entry.Track}");
        Canvas(SceneObject.Flat("Figure", figure));
    }

    float Height(string bone) => figure.PlaceOf(bone).Y;

    [Fact]
    public void Every_pass_tells_its_events_and_its_end()
    {
        figure.Play("Common/Idle");
        // 1.2 seconds pass the events at 0 and 0.5, the end at 1, and the first event of the next
        // pass.
        Frames(12);
        Assert.Equal("breathin breathout end0 breathin", Told);
        figure.TimeScale = 0;
        Frames(12);
        Assert.Equal("", Told);
        // Five frames at double speed go from 1.2 to 2.2: the event at 1.5, then the end and the
        // new start at 2.
        figure.TimeScale = 2;
        Frames(5);
        Assert.Equal("breathout end0 breathin", Told);
    }

    [Fact]
    public void A_motion_may_be_started_by_the_end_of_another()
    {
        figure.Play("hop");
        Frames(5);
        Assert.Equal("land end0", Told);

        // Starts a motion from within the end of another on the same track. The new one must not
        // be cleared away together with the old one.
        figure.Completed += entry =>
        {
            if (entry.Clip?.Name == "hop")
                figure.Play("squat");
        };
        figure.Play("hop");
        Frames(6);
        Assert.Equal("squat", figure.Playing()?.Clip?.Name);
    }

    /// <summary>Flows wait for the end of a motion, so an unknown motion must end too.</summary>
    [Fact]
    public void An_unknown_motion_is_over_at_once()
    {
        // Although a loop is asked for, the end must be told, and only once.
        figure.Play("Men001/Nothing", loops: true);
        Frames(3);
        Assert.Equal("end0", Told);
    }

    [Fact]
    public void An_overlay_lies_over_the_motion_and_leaves()
    {
        figure.Play("squat", mix: 0);
        figure.PlayOver("blink", track: 1);
        Frames();
        Assert.Equal(80, Height("hips"), .1f);
        // With the frame before, 0.4 seconds have passed, twice the length of the blink. Only
        // track 1 ends; the squat below loops on.
        Frames(3);
        Assert.Null(figure.Playing(1));
        Assert.Equal("end1", Told);
    }

    [Fact]
    public void Feet_stay_on_the_ground_and_hands_come_to_their_goal()
    {
        figure.Play("idle");
        float ankle = Height("footN");
        figure.Play("squat", mix: .4f);
        // Halfway through the mix of 0.4 seconds the hips are between 140 and 80, and the foot
        // must already hold its place by bending the knee.
        Frames(2);
        Assert.InRange(Height("hips"), 85, 135);
        Assert.Equal(ankle, Height("footN"), .5f);
        Frames(4);
        Assert.Equal(80, Height("hips"), .1f);
        Assert.Equal(ankle, Height("footN"), .5f);

        // The shoulder is at 210 and the arm is 100 long, so the goal at (60, 200), about 61 away,
        // is within reach. Flipping turns only x around.
        figure.Play("reach", mix: 0);
        figure.IsFlipped = true;
        var hand = figure.PlaceOf("handN");
        Assert.Equal((-60, 200), (MathF.Round(hand.X), MathF.Round(hand.Y)));
    }

    [Fact]
    public void A_moving_figure_costs_no_memory()
    {
        figure.Play("reach");
        // Lets whatever is set up only once happen before memory is counted.
        Frames(20);
        // Slow enough that the test's own listeners hear nothing.
        figure.TimeScale = .01f;
        long before = GC.GetAllocatedBytesForCurrentThread();
        // Calls the step directly, so that only the figure's own work is measured and not that of
        // a whole frame.
        for (int i = 0; i < 50; i++)
            ((IStep)figure).Step();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
