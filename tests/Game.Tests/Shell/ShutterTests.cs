/*
 * Puts three buttons in a row under a darkened TouchShutter and looks at what it lets through. The
 * constructor builds and darkens the screen for each test; a test then sets holes, copies or a
 * target, and Reachable asks the screen which object lies at each of the three places.
 */
using Game.Tests.Ui;
using QV.Tutorial;
using QV.UI;

namespace Game.Tests.Shell;

public sealed class ShutterTests : UiTest
{
    /// <summary>
    /// Screen points, while the buttons are placed from the centre: 360 - 960 puts the first one
    /// 600 to the left of it.
    /// </summary>
    static readonly Vector2[] Places = [new(360, 540), new(960, 540), new(1560, 540)];
    readonly TouchShutter shutter;
    readonly SceneObject[] buttons;

    public ShutterTests()
    {
        shutter = new();
        buttons = [.. Places.Select(static place => Kit.Area("Button").At(Edge.Center, place.X - 960, 0, 200, 200).Object)];
        Show(Placement.Group("Screen", [.. buttons, shutter]));
        shutter.Darken();
    }

    bool[] Reachable()
    {
        // Frames have to run first, so that the last change to the shutter counts in the hit test.
        Frames();
        return [.. Places.Select((place, i) => Screen.ObjectAt(place) == buttons[i])];
    }

    [Fact]
    public void Each_hole_is_cut_alone_and_moves_by_its_offset()
    {
        shutter.SetUnmasks([buttons[0], buttons[2]], isTouchable: true, isFocused: true);
        Assert.Equal([true, false, true], Reachable());
        // Offsets go with the holes by position. The first hole moves from 360 to 960 and so
        // uncovers the middle button; the second has no offset in the list and stays at 1560.
        shutter.SetUnmaskOffsets([new(600, 0)]);
        Assert.Equal([false, true, true], Reachable());
    }

    [Fact]
    public void What_the_player_sees_of_a_target_is_shown_above_the_dark()
    {
        var figure = Kit.Image("Figure", Parts.Dot).Object;
        var area = Placement.Group("Area").With(new RoundArea { Figure = figure });
        var button = Kit.Area("Invisible");
        var card = Kit.Sized("Card", new(300, 200), Kit.Image("Sheet", Parts.Panel()).At(Edge.Fill), button.At(Edge.Fill));
        var words = Kit.Line("Words", "", Face.Body).Object;
        var panel = Kit.Panel("Panel", Placement.Group("Texts", words).At(Edge.Fill)).At(Edge.Center, 0, 0, 300, 200);
        Show(Placement.Group("Others", figure, area, card, panel));
        // An area is shown by the figure it names, an invisible button by the card around it, and
        // a group of texts by itself together with its panel.
        foreach (
            var (target, seen) in ((SceneObject, Replica.Part)[])
                [(area, new(figure)), (button.Object, new(card)), (words.Parent!, new(words.Parent!, panel))]
        )
        {
            shutter.SetTarget(target, Vector2.Zero, 0, isFocused: true);
            Frames();
            Assert.Equal([seen], shutter.Object.GetBelow<Replica>()!.Parts);
        }
    }

    [Fact]
    public void Highlights_take_no_touches_and_an_unfocused_shutter_blocks_none()
    {
        shutter.SetCopyTarget(buttons[0]);
        shutter.SetUnmasks([buttons[1]], isTouchable: false, isFocused: true);
        Assert.Equal([false, false, false], Reachable());
        shutter.SetTarget(null, Vector2.Zero, 0, isFocused: false);
        Assert.Equal([true, true, true], Reachable());
    }
}
