/*
 * Builds a small faulty screen for each expected message and runs LayoutCheck on it. The
 * dictionary's key is both the name of the test case and the text that the single reported line
 * must contain.
 */
using QV.UI;

namespace Client.Tests;

public sealed class LayoutCheckTests
{
    /// <summary>
    /// Buy at the side fits only into the wide 20:9 window, and the pair from top and bottom comes
    /// apart only in the tall 4:3 one, so these keys also check the listed shapes.
    /// </summary>
    static readonly Dictionary<string, Func<INode[]>> Screens = new()
    {
        ["Words \"とても長くて入らない文です\" takes"] = static () =>
            [Kit.Label("Words", "とても長くて入らない文です").At(Edge.Center, 0, 0, 120, 40)],
        ["Words \"あと{0}日\" is a key or an unfilled text"] = static () => [Kit.Label("Words", "あと{0}日").At(Edge.Center)],
        ["Face still shows the placeholder"] = static () => [Kit.Image("Face", Placeholders.For("item")).At(Edge.Center, 0, 0, 90, 90)],
        ["Buy lies outside the window (16:9, 4:3)"] = static () => [Button("Buy").At(Edge.Center, 980, 0, 300, 90)],
        ["Buy overlaps the button Screen/Sell (16:9, 20:9)"] = static () =>
            [Button("Buy").At(Edge.Top, 0, 480, 300, 90), Button("Sell").At(Edge.Bottom, 0, 480, 300, 90)],
    };

    public static TheoryData<string> Faults => [.. Screens.Keys];

    static QVButton Button(string name) => Kit.Button(name, name);

    [Theory, MemberData(nameof(Faults))]
    public void A_fault_is_told_with_its_widget_and_the_shapes_in_which_it_shows(string fault)
    {
        using var app = new App(new(new RecordingRenderer(), new NoInput())) { IsStrict = true };
        var canvas = SceneObject.Flat("Canvas", new Canvas());
        canvas.AddChild(Placement.Group("Screen", Screens[fault]()));
        canvas.Show();
        app.Frame(0);
        // Single also makes sure that the screen has no second fault.
        Assert.Contains(fault, Assert.Single(LayoutCheck.Run(app)));
    }
}
