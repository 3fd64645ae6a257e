using QV.Common.ResIcon;

namespace QV.UI;

/// <summary>Shows the rewards that the player has received and a sentence below them. <see cref="Dialogs.Received"/> opens it.</summary>
public sealed class ReceivedDialog() : FrameDialog(nameof(ReceivedDialog), DialogSize.Medium, buttons: 1)
{
    readonly RewardStrip strip = new(hasNames: true);
    readonly Label message = Label("Message", "", Face.Talk, align: TextAlign.Center, fit: TextFit.Shrink);

    protected override IReadOnlyList<INode> Content() =>
        [Well("Rewards", strip.At(Fill, 18, 12)).At(Top, 0, 12, h: 312), message.At(Bottom, h: 138)];

    public Task Tell(string title, string text, IReadOnlyList<ResIconData> rewards, CancellationToken token)
    {
        strip.Show(rewards);
        message.Text = text;
        return Ask(title, "", [Text("DIALOG_CLOSE")], token);
    }
}
