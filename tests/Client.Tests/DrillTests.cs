/*
 * Drives single drills by hand to test what comes before, during and after a run: wiping litter
 * and picking a player, the game clock, and the flight of the ball. Open brings up a drill that
 * waits for Run, and Point feeds it mouse events. Progress comes only from the frames that the
 * journey plays, so each step must let some pass before its effect is checked.
 */
using System.Numerics;
using Performances;
using Performances.Drills;
using QV.Tools;
using R3;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Client.Tests;

/// <summary>The flow and the tools that all drills share.</summary>
public sealed class DrillTests
{
    /// <summary>
    /// Without auto play, the drill stays in its preparation until the test calls Run. The 0.6 s
    /// pass before anything is touched.
    /// </summary>
    static PracticeBase Open(Journey journey, string drill, int count = 3)
    {
        journey.See(ScenePracticePresenter.Preview);
        var practice = journey.Await(
            journey.App.Scenes.Find<ScenePracticePresenter>()!.GoForwardAsync(new(drill, count, IsAutoPlay: false))
        );
        journey.Frames(0.6);
        return practice;
    }

    /// <summary>
    /// Lets a moment pass after each event, so that the drill meets the positions one by one and
    /// not just the last.
    /// </summary>
    static void Point(Journey journey, InputKind kind, Vector2 at)
    {
        journey.App.Input.Send(new(kind) { Pointer = Input.Mouse, Position = at });
        journey.Frames(0.05);
    }

    [Fact]
    public void Litter_is_wiped_and_players_are_picked_until_the_drill_runs()
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        var drill = Open(journey, "Dash");
        List<int> wiped = [];
        using var watch = drill.OnClearItemAsObservable.Subscribe(wiped.Add);
        var items = drill.ClearItems.ClearItemArray;
        Vector2 Item(int i) => Screen.FromWorld(items[i].Transform.Position, items[i].Object);
        var third = drill.Camera.ToScreen(drill.Players[2].Position + Vector3.UnitY * 2);

        // Moving without a pressed button neither wipes nor picks; the id 0 means that nobody is
        // picked.
        Point(journey, InputKind.PointerMove, Item(0));
        Assert.Equal((0, 0), (wiped.Count, drill.GetRayCastCharacterId()));
        items[2].IsTutorialBlock = true;
        Point(journey, InputKind.PointerDown, Item(0));
        // The press has already wiped item 0. The path then wipes 1, passes 0 again without
        // counting it twice, skips the blocked 2 and wipes 3, which gives 0, 1, 3.
        foreach (int i in (int[])[1, 0, 2, 3])
            Point(journey, InputKind.PointerMove, Item(i));
        Point(journey, InputKind.PointerUp, third);
        Assert.Equal([0, 1, 3], wiped);
        Assert.Equal(drill.Players[2].CharaId, drill.GetRayCastCharacterId());

        drill.Run(StartType.Right, ResultType.Success);
        // The picked player moves to the front of the cast while the others keep their order, and
        // the pick is cleared.
        Assert.Equal([drill.Players[2], drill.Players[0], drill.Players[1]], drill.Cast);
        Assert.Equal(0, drill.GetRayCastCharacterId());
        // Even with cleaning allowed again, a running drill must ignore the press on item 4.
        drill.ClearItems.SetUpdateCanClean(true);
        Point(journey, InputKind.PointerDown, Item(4));
        Assert.Equal(3, wiped.Count);
    }

    [Fact]
    public void A_drill_stands_still_with_the_clock_and_does_nothing_once_it_is_removed()
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        var drill = Open(journey, "Catch");
        int ends = 0;
        using var watch = drill.OnCompletedAsObservable.Subscribe(_ => ends++);
        drill.Run(StartType.Center, ResultType.Fail);
        journey.Frames(4);
        Assert.True(drill.Ball.IsShown);
        var ball = drill.Ball.Position;
        Time.Scale = 0;
        // Plays frames for longer than the time limit while the clock stands, so neither the limit
        // nor the ball may advance.
        journey.Frames(PracticeBase.TimeLimit + 1);
        Assert.Equal((0, ball), (ends, drill.Ball.Position));
        // The clock now runs at double speed, so the limit would be passed easily if the removed
        // drill were still counting.
        Time.Scale = 2;
        drill.Object.Destroy();
        journey.Frames(PracticeBase.TimeLimit);
        Assert.Equal(0, ends);
    }

    [Fact]
    public void A_ball_arrives_on_time_and_then_stays_in_the_net()
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        var ball = Open(journey, "Catch").Ball;
        List<string> hits = [];
        using var floor = ball.OnContactEnterTheFloor().Subscribe(_ => hits.Add("floor"));
        using var net = ball.OnContactEnterTheGoalNet().Subscribe(_ => hits.Add("net"));
        var aim = new Vector3(8.5f, 2, 0);
        var arrival = ball.ShootTime(aim - Vector3.UnitX * 4, aim, 1);
        // Covering 4 units in 1 s needs a sideways speed of 4. Start and aim are equally high, so
        // the upward speed is half of gravity times the time: 9.81 / 2 = 4.905.
        Assert.True(Vector3.Distance(new(4, 4.905f, 0), ball.Velocity) < .001f);
        double start = Time.Now;
        journey.Await(arrival);
        // Arrival falls on a frame, so the time may be off by a little.
        Assert.InRange(Time.Now - start, .99, 1.05);
        Assert.True(Vector3.Distance(aim, ball.Position) < .01f);
        journey.Frames(5);
        // Distinct drops repeated bounces and keeps the order of the first contacts: the net, then
        // the floor.
        Assert.Equal(["net", "floor"], hits.Distinct());
        Assert.InRange(ball.Position.X, 8, 9.6f);
        // At rest, the centre lies one radius above the floor.
        Assert.Equal(Ball.Radius, ball.Position.Y);
    }
}
