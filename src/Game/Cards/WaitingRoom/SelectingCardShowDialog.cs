/*
 * Asks the player to confirm the return of the given cards, shown as small icons in rows of five.
 * Each call of Confirm replaces the icons and resizes the grid, from which ContentHeight follows.
 */
using QV.Card;

namespace QV.WaitingRoom;

/// <summary>Shows the cards that are about to leave the waiting room.</summary>
public sealed class SelectingCardShowDialog() : FrameDialog(nameof(SelectingCardShowDialog), DialogSize.Medium)
{
    readonly Label question = Line("Question", "", Face.Talk, align: TextAlign.Center);
    readonly SceneObject cards = Grid(5, CardImageSmallController.SizeFor(132), 12);

    /// <summary>
    /// The grid begins at 84, so 102 leaves 18 below it.
    /// </summary>
    protected override float? ContentHeight => cards.Rect.Height + 102;

    protected override IReadOnlyList<INode> Content() => [question.At(Top, 0, 12, h: 54), cards.At(Top, 0, 84)];

    public async Task<bool> Confirm(IReadOnlyList<int> cardIds, CancellationToken token)
    {
        // The array keeps one set of icons; a lazy query would make new ones for the loop below.
        var icons = cardIds.Select(static _ => new CardImageSmallController()).ToArray();
        cards.ReplaceChildren(icons);
        // Three cards need 3 * 144 - 12 = 420 in width. Two rows need 2 * 189 + 12 = 390 in
        // height, enough for the ten cards that can be picked.
        cards.At(Top, 0, 84, Math.Min(icons.Length, 5) * 144 - 12, icons.Length > 5 ? 390 : 189);
        foreach (var (icon, cardId) in icons.Zip(cardIds))
        {
            icon.Init(cardId);
            icon.Button.SetButtonEnable(false);
        }
        question.Text = Text("WAITING_ROOM_RETURN_CONFIRM", cardIds.Count);
        // Only the first answer, yes, gives true.
        return await Ask(Text("WAITING_ROOM_RETURN"), "", [Text("DIALOG_YES"), Text("DIALOG_NO")], token) == 0;
    }
}
