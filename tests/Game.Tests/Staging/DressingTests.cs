/*
 * Checks two small effects on scene objects: LookAt turning about chosen axes, and the fading
 * copies that SpriteRendererAfterImage leaves behind a moving image.
 */
using Performances;

namespace Game.Tests.Staging;

public sealed class DressingTests : GameTest
{
    [Fact]
    public void Looking_about_the_upright_axis_alone_ignores_the_height_of_the_target()
    {
        new SceneObject("Hub", new ManagedUpdateManager()).Show();
        var target = new SceneObject("Target").Show();
        // The target lies 5 above the watcher. If the height counted, the forward axis would tilt
        // upwards and miss the x axis.
        target.Transform.Position = new(2, 5, 0);
        var watcher = new SceneObject("Watcher", new LookAt(target.Transform) { Axes = new(false, true, false) }).Show();
        Frames();
        Assert.True(Vector3.Distance(Vector3.UnitX, watcher.Transform.ToWorld(Vector3.UnitZ)) < 0.001f);
    }

    [Fact]
    public void Each_after_image_trails_further_and_is_fainter()
    {
        static Image Make() => SceneObject.Flat("Dot").Add(new Image());
        var dot = Make().With(new SpriteRendererAfterImage(Make) { Count = 3, Inter = 1 }).Show();
        for (int x = 1; x <= 5; x++)
        {
            dot.Transform.Position = new(x * 10, 0, 0);
            // A little more than one fixed step, so that rounding cannot make a frame miss its
            // step. Over five frames the surplus is 5 percent of a step, too little for an extra
            // one.
            Frames(1, Clock.FixedStep * 1.01);
        }
        // The dot ends at 50, so the copies stand where it was one and two steps before.
        Assert.Equal(
            [(40, 0.75f), (30, 0.5f)],
            dot.Object.Children.Select(static copy => (copy.Transform.Position.X, copy.Get<Image>()!.Alpha))
        );
    }
}
