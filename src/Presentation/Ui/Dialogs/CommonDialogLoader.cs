namespace QV.UI;

/// <summary>
/// Makes the dialogs that every screen may open by name. They exist as long as the game. Those for errors lie above the cover between
/// scenes, so that they are always visible.
/// </summary>
public static class CommonDialogLoader
{
    static readonly (string Canvas, int Order, Func<DialogBase[]> Make)[] Canvases =
    [
        (
            "CommonDialogCanvas",
            CanvasOrder.CommonDialogs,
            static () =>
                [
                    // This one comes first, because it opens others above itself.
                    new SupportDialog(),
                    new ShopHaveMedalDialog(),
                    Common(QVConstants.App.CommonDialog.DIALOG, DialogSize.Medium),
                    Common("CommonDialogIncluded_S", DialogSize.Small),
                    Common(QVConstants.App.CommonDialog.DIALOG_M, DialogSize.Medium),
                    Common(QVConstants.App.CommonDialog.DIALOG_SECOND, DialogSize.Medium),
                    new ApMpItemViewDialog(),
                    new PracticeItemDetailDialog(),
                    new WebViewDialog(),
                    new PlumeryWebViewDialog(),
                    new UserTitleDetailDialog(),
                    new TutorialUserNameDialog(),
                ]
        ),
        (
            "CommonErrorDialogCanvas",
            CanvasOrder.Errors,
            static () => [Common("ErrorDialog", DialogSize.Small), Common("ErrorDialog2", DialogSize.Small), new MaintenanceDialog()]
        ),
    ];

    static FrameDialog Common(string name, DialogSize size) => new(name, size, buttons: 3);

    /// <summary>Called once, when the game starts.</summary>
    public static void Initialize()
    {
        DialogManager.Instance.MakeBackground ??= MakeVeil;
        DialogBase.ButtonSound ??= UiHooks.Click;
        foreach (var (canvas, order, make) in Canvases)
        {
            var root = SceneObject.Flat(canvas, new Canvas { Order = order });
            root.Add(new DialogContainer(make()));
            root.Keep();
        }
    }

    /// <summary>The background of a dialog: the blurred screen. It takes the taps beside the dialog.</summary>
    public static SceneObject MakeVeil() => SceneObject.Flat("Veil", new UIBlur(), new Opener());

    sealed class Opener : Component
    {
        /// <summary>Takes a new picture each time, because the blur drops its own while the dialog is hidden.</summary>
        protected override void OnEnabled() => Object.Get<UIBlur>()!.Strength = 1;
    }
}
