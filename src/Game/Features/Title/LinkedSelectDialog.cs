namespace QV.Title;

/// <summary>The kinds of account with which a game can be taken over. There is one: the publisher's id.</summary>
public sealed class LinkedSelectDialog() : FrameDialog(nameof(LinkedSelectDialog), DialogSize.Medium, buttons: 1)
{
    readonly QVButton ferrowynIdButton = Button("FerrowynId", Text("DIALOG_TAKEOVER_FRW_ID_BUTTON"), "swap", Kind.Go);

    protected override float? ContentHeight => 270;

    protected override IReadOnlyList<INode> Content()
    {
        OnTap(ferrowynIdButton, () => Answer(true));
        return
        [
            Line("Ask", Text("DIALOG_TAKEOVER_DESCRIPTION"), Face.Talk, align: TextAlign.Center).At(Top, 0, 30, 960, 60),
            ferrowynIdButton.At(Bottom, 0, 24, 750, 108),
        ];
    }

    /// <summary>False when the player cancels.</summary>
    public Task<bool> Choose(CancellationToken token) =>
        AskFor(false, () => Show(Text("DIALOG_TAKEOVER_TITLE"), "", [Text("DIALOG_CANCEL")], () => Answer(false)), token);
}
