/*
 * Lays out the card list with two groups of footer buttons, one for browsing and one for picking,
 * and shows one group at a time. It holds no mode of its own: CardListPresenter attaches the taps
 * and calls the methods below whenever the mode or the picks change.
 */
namespace QV.CardList;

public sealed class CardListView() : CardListViewBase(static () => new CardListInfinityCell(), enableOrganizing: true)
{
    public readonly QVButton ChangeViewButton = Tile("ChangeView", "swap", Text("CARD_LIST_STATUS_VIEW"));
    public readonly QVButton SelectWaitingRoomButton = Tile("SelectWaitingRoom", "download", Text("CARD_LIST_TO_WAITING"));
    public readonly QVButton CancelButton = Button("CancelPick", Text("DIALOG_CANCEL"));
    public readonly QVButton DecideButton = Button("DecidePick", Text("CARD_LIST_TO_WAITING"), "check", Kind.Go);
    public readonly SelectingCardNameListDialog NamesDialog = new();

    /// <summary>
    /// Both groups are null until Build has run, so SwitchSelectWaitingRoomCard must not be called
    /// earlier.
    /// </summary>
    SceneObject browsing = null!;
    SceneObject picking = null!;

    protected override SceneObject Build()
    {
        browsing = Group("Browsing", ChangeViewButton.At(Left, 0, 0, 246, 126), SelectWaitingRoomButton.At(Left, 234, 0, 267, 126));
        picking = Group("Picking", CancelButton.At(Left, 0, 0, 330, 96), DecideButton.At(Left, 348, 0, 450, 96));
        picking.IsActive = false;
        return ListPage("CardList", Foot(browsing, picking), NamesDialog);
    }

    /// <summary>A list that only asks for a card does not offer the waiting room.</summary>
    public void SetWaitingButton(bool isShown) => SelectWaitingRoomButton.Object.IsActive = isShown;

    public void SwitchSelectWaitingRoomCard(bool isPicking)
    {
        browsing.IsActive = !isPicking;
        picking.IsActive = isPicking;
    }

    /// <summary>
    /// An empty selection disables the button, so the confirmation is not opened with no names to
    /// show.
    /// </summary>
    public void SelectCard(IReadOnlyList<int> selectingCards) => DecideButton.IsInteractable = selectingCards.Count > 0;
}
