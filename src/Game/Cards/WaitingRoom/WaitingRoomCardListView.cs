/*
 * Lays out the waiting room on top of the common card list page: a background picture, a foot with
 * two groups of buttons, and the dialog that confirms a return. The groups share the same place
 * and only one is active at a time, as the presenter tells it through SwitchWaitingRoomObjects.
 */
using QV.CardList;

namespace QV.WaitingRoom;

public sealed class WaitingRoomCardListView() : CardListViewBase(static () => new WaitingRoomCardInfinityCell())
{
    public readonly QVButton SwitchStatusButton = Tile("ChangeView", "swap", Text("CARD_LIST_STATUS_VIEW"));
    public readonly QVButton BackMainCardButton = Tile("BackMainCard", "cards", Text("WAITING_ROOM_RETURN"));
    public readonly QVButton CancelButton = Button("CancelPick", Text("DIALOG_CANCEL"));
    public readonly QVButton SelectMainCardButton = Button("DecidePick", Text("WAITING_ROOM_RETURN"), "check", Kind.Go);
    public readonly SelectingCardShowDialog SelectingDialog = new();

    /// <summary>
    /// Both groups are null until Build has run, so the mode must not be switched before that.
    /// </summary>
    SceneObject browsing = null!;
    SceneObject picking = null!;

    protected override SceneObject Build()
    {
        browsing = Group("Browsing", SwitchStatusButton.At(Left, 0, 0, 246, 126), BackMainCardButton.At(Left, 234, 0, 267, 126));
        picking = Group("Picking", CancelButton.At(Left, 0, 0, 330, 96), SelectMainCardButton.At(Left, 348, 0, 450, 96));
        // The dialog has to be handed to the page here along with the foot, since ListPage adds
        // only the sort and filter dialogs by itself.
        var page = ListPage("WaitingRoom", Foot(browsing, picking), SelectingDialog)
            .OnPicture(Image("Room", AssetDataLoad.GetCardAnim2DBackgroundImagePath("clubroom")));
        // The count and the description stand on the picture without a plate.
        page.AddChild(Image("Veil", null, Tone.Paper.Fade(0.55f)).At(Fill), 1);
        // Below the board on the wall, whose drawing would show through the letters.
        Cards.EmptyText!.Rect.AnchoredPosition -= new Vector2(0, 141);
        return page;
    }

    public void SwitchWaitingRoomObjects(bool isBrowsing)
    {
        browsing.IsActive = isBrowsing;
        picking.IsActive = !isBrowsing;
    }

    /// <summary>
    /// With no stored cards both browsing buttons are off, so picking cannot be started from them.
    /// </summary>
    public void SetWaitingRoomListEmpty(bool isEmpty) => SwitchStatusButton.IsInteractable = BackMainCardButton.IsInteractable = !isEmpty;
}
