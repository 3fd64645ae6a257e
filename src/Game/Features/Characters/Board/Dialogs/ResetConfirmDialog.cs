/*
 * Checks whether a board can be reset, then shows the points returned, the balance and the items
 * left, and asks for consent. Confirm only answers yes or no; the presenter sends the request.
 * IsReleaseBoard needs no dialog: it looks for a completed row for each lower board number, so
 * board 1, with none before it, is always playable.
 */
using QV.Common.ItemIcon;

namespace QV.Chara.Board.Dialog;

/// <summary>Shows what a reset returns and costs, or why there can be none.</summary>
public sealed class ResetConfirmDialog() : FrameDialog("ResetConfirm", DialogSize.Medium, 2, Kind.Danger)
{
    const string Key = "CHARACTER_BOARD_DIALOG_";
    const string TitleKey = Key + "PRACTICE_POINT_RESET";
    readonly BoardAmountRow refund = new(Text("CHARACTER_BOARD_REFUND"));
    readonly BoardAmountRow points = new(Text("CHARACTER_BOARD_PRACTICE_POINT"));
    readonly BoardAmountRow items = new(Text(Key + "RESET_HAVE_TEXT"));
    readonly ItemIconView icon = new();
    readonly Label itemName = Line("ItemName", "", Face.Note, align: TextAlign.Center);

    protected override float? ContentHeight => 351;

    /// <summary>A board can be played when all of the character's earlier boards are complete.</summary>
    public static bool IsReleaseBoard(int characterId, int boardNumber) =>
        Enumerable
            .Range(1, Math.Max(boardNumber - 1, 0))
            .All(number =>
                ProxyBase.Data!.CharacterBoard.Values.Any(row =>
                    (row.CharacterId, row.BoardNumber, row.VO.is_complete) == (characterId, number, 1)
                )
            );

    /// <summary>
    /// The rows stand 120 to the right, and so are not set by Placed: 720 wide, they reach from
    /// -240 to 480 and leave the left side to the item's icon and name.
    /// </summary>
    protected override IReadOnlyList<INode> Content() =>
        [
            Line("Explanation", Text(Key + "CONFIRM_DESCRIPTION"), align: TextAlign.Center).At(Top, 0, 0, 960, 42),
            refund.At(Top, 120, 57, 720, 66),
            points.At(Top, 120, 132, 720, 66),
            items.At(Top, 120, 207, 720, 66),
            icon.At(Top, -369, 69, 156, 156),
            itemName.At(Top, -369, 234, 234, 36),
            Line("Question", Text(Key + "CAN_RESET_TEXT"), Face.Lead, align: TextAlign.Center).At(Top, 0, 294, 960, 48),
        ];

    public async Task<bool> Confirm(CharacterBoardModel board, int consumeItemId, CancellationToken token)
    {
        int owned = ProxyBase.Data!.ItemCount(consumeItemId);
        // The refund is the sum of the costs of the released panels; the start panel is not among
        // them.
        int returned = board.Released.Sum(static panel => panel.Cost);
        if (!board.Released.Any() || owned <= 0)
        {
            // With neither a released panel nor an item, the missing panel is the reason given.
            // The player then sees a plain notice, and the result is false without a question.
            string reason = Key + (board.Released.Any() ? "RESET_ITEM" : "RESET_PANEL");
            await Dialogs.Tell(Text(reason + "_TITLE"), Text(reason + "_DESCRIPTION"), token, Text(TitleKey + "_OK"));
            return false;
        }
        refund.Show("", $"{returned:#,0}");
        // An amount of more than eight characters, separators included, is replaced by a text:
        // 999,999 has seven and is shown, 1,000,000 has nine and is not. Each column has its own
        // text.
        points.Show(
            BoardAmountRow.Points(board.PracticePoint, Key + "RESET_PRACTICE_PT_PLUS_BEFORE"),
            BoardAmountRow.Points(
                QVConstants.Practice.GetMaxPracticePoint(board.PracticePoint + returned),
                Key + "RESET_PRACTICE_PT_PLUS_AFTER"
            )
        );
        // A reset uses up one item; the check above guarantees at least one, so the second amount
        // is not negative.
        items.Show($"{owned:#,0}", $"{owned - 1:#,0}");
        icon.InitializeView(consumeItemId);
        icon.ShowTextView(false);
        icon.SetIconButtonActive(false);
        // Read only after InitializeView has been given the item.
        itemName.Text = icon.ItemMaster?.Name ?? "";
        // If all released panels cost 0 there is nothing to return, and OK stays disabled.
        Buttons[0].IsInteractable = returned > 0;
        return await Ask(Text(TitleKey), "", [Text(TitleKey + "_OK"), Text(TitleKey + "_CANCEL")], token) == 0;
    }
}
