/*
 * Paints one person, poses the figure at steps of 0.005 seconds through each motion read from the
 * motion text, and counts the arm meshes that can be seen at each step.
 */
using Art.People;

namespace Game.Tests.Assets;

public sealed class PaintedFigureTests
{
    /// <summary>Motions exchange drawn arms, so a mistake in their keys would show a third arm or none.</summary>
    [Fact]
    public void Every_motion_shows_two_arms_all_the_time()
    {
        using var figure = PersonPainter.Paint(Cast.People[1], Clothes.Uniform, 0.1f);
        var body = new FigureBody(figure.Model);
        var pose = new FigurePose();
        foreach (var motion in FigureMoves.Read(Moves.Text).Motions)
            for (float time = 0; time <= motion.Seconds; time += 0.005f)
            {
                // One pose serves the whole loop, so the last step's motion has to be cleared
                // before the next is added.
                pose.Rest();
                motion.AddTo(pose, time);
                body.Bend(pose);
                int arms = body
                    .Meshes.ToArray()
                    .Count(static mesh => mesh.Alpha > 0 && mesh.Layer.Name.StartsWith("Arm", StringComparison.Ordinal));
                Assert.True(arms == 2, $"{motion.Name} shows {arms} arms after {time} s");
            }
    }
}
