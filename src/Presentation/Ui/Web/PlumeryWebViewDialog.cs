/*
 * Extends the web dialog with a caution line, whose text is looked up at each Show, and a back
 * button that follows the page's history.
 */
namespace QV.UI;

/// <summary>The pages of the fan community, with a warning and a button for the previous page.</summary>
public sealed class PlumeryWebViewDialog() : WebViewDialog(nameof(PlumeryWebViewDialog)), IFrame
{
    readonly Label caution = Line("Caution", "", Face.Body, Tone.Muted);
    readonly QVButton back = Button("PageBack", "前のページ", "back");

    protected override SceneObject Build()
    {
        var frame = base.Build();
        frame.AddChild(back.At(BottomLeft, 60, 45, 300, 78));
        frame.AddChild(caution.At(BottomLeft, 396, 57, 780, 54));
        CloseButton.At(BottomRight, 60, 45, 300, 78);
        OnTap(back, Page.GoBack);
        return frame;
    }

    public override void Show(params Action?[] actions)
    {
        caution.Text = Text("PLUMERY_WEBVIEW_CAUTION_TEXT");
        base.Show(actions);
    }

    /// <summary>
    /// Asked again in each frame, so the button locks itself once the player is back on the first
    /// page.
    /// </summary>
    public void Frame() => back.IsInteractable = Page.CanGoBack;
}
