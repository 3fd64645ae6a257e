/*
 * Offers two buttons in the body of the dialog, for cancelling the match and for the full screen,
 * and one in the frame for closing. Taps on the first two reach the caller as streams, while
 * closing calls the action given to Show.
 */
using R3;

namespace QV.Match;

/// <summary>A menu for matches with only two ways to leave, without score and history.</summary>
public sealed class MatchMenuDialog() : FrameDialog("MatchMenuDialog", buttons: 1)
{
    readonly QVButton cancelMatchButton = Button("CancelMatch", icon: "flag");
    readonly QVButton fullScreenButton = Button("FullScreen", icon: "eye");

    public Observable<Unit> OnCancelMatchAsObservable() => cancelMatchButton.Taps;

    public Observable<Unit> OnFullScreenAsObservable() => fullScreenButton.Taps;

    protected override IReadOnlyList<INode> Content() =>
        [cancelMatchButton.At(Left, 0, 0, 330, 96), fullScreenButton.At(Right, 0, 0, 330, 96)];

    public void Show(string title, string closeLabel, Action onClose, string cancelLabel, string fullScreenLabel)
    {
        cancelMatchButton.Text = cancelLabel;
        fullScreenButton.Text = fullScreenLabel;
        // The one label matches the single frame button requested in the constructor.
        Show(title, "", [closeLabel], onClose);
    }

    public void SetActive(bool isActive) => Conceal(!isActive);
}
