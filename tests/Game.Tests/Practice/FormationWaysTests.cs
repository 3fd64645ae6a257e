/*
 * Checks planned runs on the floor: their ends stay put, runners who cross keep apart, and a run
 * bends only where something stands near it. Plan takes the straight runs and the obstacles, and
 * At gives a place for a part from 0 to 1.
 */
using Performances.Drills;

namespace Game.Tests;

public sealed class FormationWaysTests
{
    static FormationWay Run(float from, float to, float toZ = -1) => new(new(from, 0, -1), new(to, 0, toZ), 1);

    [Theory]
    [InlineData(3.1f, -3.4f, -6.2f), InlineData(-7.8f, -3, -5.4f), InlineData(3.8f, 0, -3.8f)]
    public void Runners_who_change_places_show_their_faces(float left, float middle, float right)
    {
        FormationWay[] runs = [Run(-3.8f, left), Run(0, middle), Run(3.8f, right)];
        var ways = FormationWays.Plan(runs, []);
        Assert.All(ways, way => Assert.True(Vector3.Distance(way.At(0), way.From) + Vector3.Distance(way.At(1), way.To) < .001f));
        for (float part = 0; part <= 1; part += .02f)
            foreach (var (one, other) in new[] { (0, 1), (0, 2), (1, 2) })
            {
                var gap = ways[one].At(part) - ways[other].At(part);
                Assert.True(MathF.Abs(gap.X) > 1.3f || MathF.Abs(gap.Z) > 3.5f, $"{one} and {other} meet at {part}");
            }
    }

    [Fact]
    public void A_run_bends_only_for_something_in_its_way()
    {
        FormationWay[] runs = [Run(-4, 4)];
        // The run follows z = -1 from x = -4 to 4. One obstacle is 5 away in depth, the other 1.2
        // beyond the end, so the way stays straight.
        Assert.Equal(0, FormationWays.Plan(runs, [new(0, 0, 4), new(5.2f, 0, -1)])[0].Bow);
        // This obstacle is 1 from the line, and the middle must move away from it by more than 1.
        Assert.True(FormationWays.Plan(runs, [new(0, 0, 0)])[0].At(.5f).Z < -2);
    }
}
