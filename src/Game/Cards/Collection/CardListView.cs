namespace QV.CardList;

public sealed class CardListView() : CardListViewBase(static () => new CardListInfinityCell(), enableOrganizing: true)
{
    public readonly QVButton ChangeViewButton = Tile("ChangeView", "swap", Text("CARD_LIST_STATUS_VIEW")),
        SelectWaitingRoomButton = Tile("SelectWaitingRoom", "download", Text("CARD_LIST_TO_WAITING")),
        DeckButton = Tile("ToDeck", "deck", Text("CARD_LIST_WAY_DECK")),
        WaitingRoomButton = Tile("ToWaitingRoom", "bottle", Text("CARD_LIST_WAY_WAITING_ROOM")),
        AlbumButton = Tile("ToAlbum", "story", Text("CARD_LIST_WAY_ALBUM")),
        CancelButton = Button("CancelPick", Text("DIALOG_CANCEL")),
        DecideButton = Button("DecidePick", Text("CARD_LIST_TO_WAITING"), "check", Kind.Go);
    public readonly SelectingCardNameListDialog NamesDialog = new();

    SceneObject browsing = null!,
        picking = null!,
        ways = null!;

    protected override SceneObject Build()
    {
        ways = Group(
            "CardWays",
            DeckButton.At(Left, 0, 0, 246, 126),
            WaitingRoomButton.At(Left, 234, 0, 246, 126),
            AlbumButton.At(Left, 468, 0, 246, 126)
        );
        browsing = Group(
            "Browsing",
            ChangeViewButton.At(Left, 0, 0, 246, 126),
            SelectWaitingRoomButton.At(Left, 234, 0, 267, 126),
            ways.At(Left, 534, 0, 714, 126)
        );
        picking = Group("Picking", CancelButton.At(Left, 0, 0, 330, 96), DecideButton.At(Left, 348, 0, 450, 96));
        picking.IsActive = false;
        return ListPage("CardList", Foot(browsing, picking), NamesDialog);
    }

    /// <summary>A list that only asks for a card offers neither the waiting room nor other screens.</summary>
    public void SetWaitingButton(bool isShown) => SelectWaitingRoomButton.Object.IsActive = ways.IsActive = isShown;

    public void SwitchSelectWaitingRoomCard(bool isPicking) => (browsing.IsActive, picking.IsActive) = (!isPicking, isPicking);

    public void SelectCard(IReadOnlyList<int> selectingCards) => DecideButton.IsInteractable = selectingCards.Count > 0;
}
