/*
 * Builds the title screen's tree of key visual, download gauge, full-screen tap plane, corner
 * buttons, dialogs and closing notice. Build fixes the layout and the locked first state, and the
 * public methods then switch parts of it for the opening motion, for downloads and for the closing
 * of the game. The controls are public so that the owner of the view can listen to them and unlock
 * them. ResetKeyVisual locks the plane and the buttons, and no method here unlocks them again.
 */
namespace QV.Title;

public sealed class TitleView : SceneView
{
    public readonly TitleKeyVisualPerformer KeyVisual = new();
    public readonly QVButton TouchPlane = Kit.Area("TouchPlane");
    public readonly QVButton MenuButton = Kit.Button("Menu", "メニュー", "settings");
    public readonly QVButton OpeningButton = Kit.Button("Opening", "オープニング", "film");
    public readonly QVButton SupportButton = Kit.Button("Support", "サポート", "help");
    /// <summary>
    /// Alpha only hides the buttons. TakesHits must be off as well, or the invisible buttons would
    /// still catch taps in the corner.
    /// </summary>
    public readonly CanvasGroup Buttons = new() { Alpha = 0, TakesHits = false };
    public readonly CanvasGroup Title = new();
    public readonly CanvasGroup CloseCanvas = new() { Alpha = 0, TakesHits = false };
    public readonly Gauge Progress = Kit.Gauge("Progress");
    public readonly Label ProgressText = Kit.Shout("ProgressText", "", Face.Body);
    readonly Label closeText = Kit.Label("CloseText", "", Face.Body, align: TextAlign.Left, fit: TextFit.Shrink);

    /// <summary>Takes all taps while downloads are being deleted.</summary>
    public SceneObject NonControlField { get; private set; } = null!;
    SceneObject waiting = null!;

    protected override SceneObject Build()
    {
        // One step above the canvas of the dialogs, so that this field also covers a dialog that
        // is open. It stays inactive until it is needed, because it would block the whole screen.
        NonControlField = SceneObject.Flat("NonControlField", new HitArea(), new Canvas { Order = CanvasOrder.SceneDialogs + 1 });
        NonControlField.Rect.Stretch();
        NonControlField.IsActive = false;
        waiting = Group("Waiting", ProgressText.At(BottomLeft, 120, 372, 900, 60), Progress.At(BottomLeft, 120, 330, 570, 36));
        waiting.IsActive = false;
        // Nobody may tap before the title knows who plays.
        TouchPlane.IsInteractable = false;
        // Later children lie above earlier ones. The buttons must therefore come after TouchPlane,
        // which fills the layer and would otherwise take their taps.
        return Group(
            "Title",
            Group(
                    "Layer",
                    KeyVisual.At(Fill),
                    waiting,
                    TouchPlane.At(Fill),
                    Group(
                            "Buttons",
                            SupportButton.At(TopRight, 512, 32, 238, 72),
                            OpeningButton.At(TopRight, 272, 32, 238, 72),
                            MenuButton.At(TopRight, 32, 32, 238, 72)
                        )
                        .With(Buttons)
                )
                .With(Title),
            Group("Dialogs")
                .With(new Canvas { Order = CanvasOrder.SceneDialogs })
                .With(
                    new DialogContainer(
                        new TermsOfService("TermsOfService"),
                        new TermsOfService("TermsOfServiceUpdated"),
                        new TitleChoice("inheritingCommonDialog", DialogSize.Medium),
                        new MenuContentDialog()
                    )
                ),
            // Beside the people, and above the prompt to click.
            Group("Close", Kit.Panel("CloseNotice", closeText.At(Fill, 33, 18)).At(BottomLeft, 96, 321, 675, 183)).With(CloseCanvas),
            NonControlField
        );
    }

    /// <summary>The opening motion starts anew; buttons and taps wait for its end.</summary>
    public void ResetKeyVisual()
    {
        TouchPlane.IsInteractable = false;
        Buttons.Alpha = 0;
        Buttons.TakesHits = false;
        KeyVisual.Begin();
    }

    /// <summary>
    /// The gauge and the prompt to tap replace each other. Repeated calls simply update text and
    /// gauge, and HideProgress brings the prompt back. Neither method touches TouchPlane, whose
    /// taps are governed separately.
    /// </summary>
    public void ShowProgress(string text, float part)
    {
        waiting.IsActive = true;
        KeyVisual.SetTapStartObject(false);
        ProgressText.Text = text;
        Progress.Value = part;
    }

    public void HideProgress()
    {
        waiting.IsActive = false;
        KeyVisual.SetTapStartObject(true);
    }

    public void ShowClosing(string text)
    {
        closeText.Text = text;
        // Only the support button stays.
        MenuButton.Object.IsActive = OpeningButton.Object.IsActive = false;
        // Moves from 512 to 32 from the right edge, the place which the hidden menu button held.
        SupportButton.At(TopRight, 32, 32, 238, 72);
        CloseCanvas.FadeTo(1, 1, Ease.InOutSine).Start();
    }
}
