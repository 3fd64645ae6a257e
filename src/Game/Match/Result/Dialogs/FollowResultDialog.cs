namespace QV.MatchResult;

/// <summary>Tells how a request to follow ended.</summary>
public sealed class FollowResultDialog : FrameDialog
{
    // The text holds a name that another player wrote.
    FollowResultDialog()
        : base("FollowResultDialog", DialogSize.Small, buttons: 1) => DescriptionText!.HasMarkup = false;

    public static Task Tell(string titleKey, string text, CancellationToken token) =>
        Dialogs.Open(new FollowResultDialog(), dialog => dialog.Ask(Text(titleKey), text, [Text("DIALOG_OK")], token));
}
