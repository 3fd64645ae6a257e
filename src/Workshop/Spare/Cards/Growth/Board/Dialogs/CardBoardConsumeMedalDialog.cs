namespace QV.Card.CardBoard.Dialogs;

/// <summary>Shows how many medals are needed to replace missing items.</summary>
public sealed class CardBoardConsumeMedalDialog() : FrameDialog(nameof(CardBoardConsumeMedalDialog), DialogSize.Medium)
{
    readonly Label titleDescription = Label("TitleDescription", "", Face.Talk, align: TextAlign.Center, fit: TextFit.Shrink);
    readonly Counter consumeMedalNum = Counter("Medals", "medal");

    protected override float? ContentHeight => 204;

    protected override IReadOnlyList<INode> Content() => [titleDescription.At(Top, 0, 0, 990, 114), consumeMedalNum.At(Bottom, 0, 18)];

    /// <param name="panelCount">The number of panels that are opened together.</param>
    /// <param name="medalPanels">The panels for which the player has too few items.</param>
    public async Task<bool> Confirm(int panelCount, IEnumerable<CardBoardPanelData> medalPanels, CancellationToken token)
    {
        consumeMedalNum.Value = medalPanels.Sum(static panel => panel.ReleaseMedal);
        titleDescription.Text = Text("CARD_BOARD_DIALOG_LACK_ITEM_DESCRIPTION", consumeMedalNum.Value, panelCount);
        return await Ask(Text("CARD_BOARD_ERR_DIALOG_TITLE_LACK_ITEM"), "", [Text("DIALOG_YES"), Text("DIALOG_NO")], token) == 0;
    }
}
