/*
 * Plays a drill once to a failure and once to a success within one journey, and counts how often
 * the ball touches the goal net: never after the failure, exactly once after the success. Each
 * pass opens its own drill and counter.
 */
using Performances;
using QV.Tools;
using R3;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Client.Tests;

public sealed class DrillOutcomeTests
{
    [Theory]
    [InlineData("BodyFeint", 1), InlineData("BodyFeint", 2), InlineData("Zigzag", 1), InlineData("HeadingShootRe", 2)]
    [InlineData("PenaltyKick", 2)]
    public void The_main_players_ball_hits_the_net_only_on_success(string name, int count)
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        journey.See(ScenePracticePresenter.Preview);
        foreach (var result in new[] { ResultType.Fail, ResultType.Success })
        {
            var preview = journey.App.Scenes.Find<ScenePracticePresenter>()!;
            var drill = journey.Await(preview.GoForwardAsync(new PracticePreviewArgs(name, count, StartType.Left, result)));
            int goals = 0;
            using var watch = drill.Ball.OnContactEnterTheGoalNet().Subscribe(_ => goals++);
            journey.App.Drawing.IsHidden = true;
            // Runs the full 15 s of game time in steps of 0.05 s, about 300 frames, instead of
            // stopping at the first contact, so that a second one would also be counted.
            for (double limit = Time.Now + 15; Time.Now < limit; )
                journey.App.Frame(1 / 20.0);
            Assert.Equal(result == ResultType.Success ? 1 : 0, goals);
        }
    }
}
