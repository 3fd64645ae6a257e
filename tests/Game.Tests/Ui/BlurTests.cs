/*
 * Checks that a blur at full strength spares the drawing of what lies behind it. A label sits
 * below and the blur fills a canvas with a higher order above it.
 */
using QV.UI;

namespace Game.Tests.Ui;

public sealed class BlurTests : UiTest
{
    [Fact]
    public void What_moves_behind_a_finished_blur_is_not_drawn_until_the_blur_goes()
    {
        var counter = Show(Kit.Label("Counter", "0"));
        var blur = new UIBlur();
        var above = SceneObject.Flat("Above", new Canvas { Order = 1 });
        above.AddChild(SceneObject.Flat("Blur", blur).At(Edge.Fill));
        above.Show();
        // The first frame lets the new strength settle, so its own redraw isn't counted. Then the
        // label changes, and a growing draw count shows that the change was drawn.
        bool IsDrawnWith(float strength)
        {
            blur.Strength = strength;
            Frames();
            long drawn = App.Drawing.Drawn;
            counter.Text += "0";
            Frames();
            return App.Drawing.Drawn > drawn;
        }
        Assert.Equal([true, false, true], [IsDrawnWith(0.5f), IsDrawnWith(1), IsDrawnWith(0)]);
    }
}
