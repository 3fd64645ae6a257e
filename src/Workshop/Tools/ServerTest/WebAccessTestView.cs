/*
 * Lays out the test page: a grid for the test buttons with a status line below it, and a panel
 * with the address, the JSON body, the cache toggle and the response. The grid starts empty, and
 * the scene fills it through Add and connects each button that it gets back.
 */
using QV.Social;

namespace QV.SandBox;

/// <summary>A button for each test, and a field for a request written by hand.</summary>
public sealed class WebAccessTestView : SceneView
{
    /// <summary>
    /// Three columns of 330 with two gaps of 12 make 1014, the width that Build gives the grid. Its
    /// height of 660 holds seven rows (7 × 84 + 6 × 12), so up to 21 buttons fit.
    /// </summary>
    readonly SceneObject operations = Grid(3, new(330, 84), 12);

    public readonly InputField Url = Input("Url", "https://");
    public readonly InputField Json = Input("Json", "{}", hasLines: true);
    public readonly QVButton Send = Button("AccessTest", "送る", "up", Kind.Go);
    public readonly Toggle UseCache = Choice("UseCache", "答えを覚える");
    public readonly Label ResponseBody = Label("ResponseBody", "", Face.Note, align: TextAlign.TopLeft, fit: TextFit.Shrink);
    public readonly Label Said = Line("Said", "", Face.Lead, Tone.Deep);
    public readonly NameEditDialog NameInputDialog = new() { Question = ("NAME_INPUT_TITLE", "NAME_INPUT_DESCRIPTION") };

    protected override SceneObject Build() =>
        Page(
            "WebAccessTest",
            Well("Operations", operations.At(Top, 0, 24, 1014, 660), Said.At(BottomLeft, 27, 18, 1000, 48)).At(TopLeft, 0, 0, 1062, 756),
            Panel(
                    "Request",
                    Url.At(Top, 0, 24, 660, 72),
                    Json.At(Top, 0, 108, 660, 228),
                    Send.At(TopLeft, 27, 348, 321, 84),
                    UseCache.At(TopRight, 27, 348, 321, 84),
                    Well("Response", ResponseBody.At(Fill, 18, 12)).At(Bottom, 0, 24, 660, 288)
                )
                .At(TopRight, 0, 0, 714, 756),
            NameInputDialog
        );

    /// <summary>
    /// Returns the button without any action. The caller must connect it.
    /// </summary>
    public QVButton Add(string name, string text)
    {
        var button = Button(name, text, textSize: 24);
        operations.AddChild(button);
        return button;
    }
}
