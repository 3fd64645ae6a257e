/*
 * Runs the waiting room in two modes, browsing and picking, whose state lies in the model. Button
 * taps and card taps change the model, which publishes new rows; each publication redraws the list
 * and calls ShowState, so handlers need not update the buttons themselves. Picking ends through
 * the cancel button, the back action or a confirmed return.
 */
using QV.CardList;

namespace QV.WaitingRoom;

public sealed class WaitingRoomCardListPresenter(WaitingRoomCardListView view) : CardListPresenterBase
{
    readonly WaitingRoomCardListModel model = new();

    protected override async Task Initialize()
    {
        view.SetWaitingRoomListEmpty(model.GetWaitingRoomCardNum() == 0);
        await Initialize(view, model);
        // The first rows were published before the subscription below exists, so the state has to
        // be shown once by hand.
        ShowState();
        On(model.OnChangedShowListAsObservable(), ShowState);
        OnTap(view.SwitchStatusButton, model.SwitchStatusView);
        OnTap(view.BackMainCardButton, SwitchMode);
        OnTap(view.CancelButton, SwitchMode);
        OnTap(view.SelectMainCardButton, PushSelectMainCard);
    }

    /// <summary>
    /// While picking, going back only returns to browsing; the scene is left from there.
    /// </summary>
    protected override async Task GoBack()
    {
        if (model.IsWaitingRoom)
            await base.GoBack();
        else
            SwitchMode();
    }

    void SwitchMode()
    {
        App.Current.Input.Pointers.IgnoreRepeat();
        model.SwitchWaitingRoomStatus();
    }

    void ShowState()
    {
        view.SwitchWaitingRoomObjects(model.IsWaitingRoom);
        view.SwitchStatusButton.Kind = model.IsStatusView ? Kind.On : Kind.Plain;
        view.SelectMainCardButton.IsInteractable = model.GetSelectingCardIds().Count > 0;
        view.SetDescriptionText(
            !model.IsWaitingRoom ? Text("WAITING_ROOM_SELECT_RETURN_CARD", WaitingRoomCardListModel.SELECT_MAX_NUM)
            : model.GetWaitingRoomCardNum() == 0 ? Text("WAITING_ROOM_HOW_TO_FILL")
            : Text("CARD_LIST_SHOW_DETAIL")
        );
        if (model.IsWaitingRoom)
            SetLabelOf(SceneConstants.WAITING_ROOM);
        else
            SystemScene.SetLabel("カード選択");
    }

    protected override async Task OnClickCardImage(int cardId)
    {
        // No card is picked while browsing, so the ids passed along match the rows on screen in
        // content and order.
        if (model.IsWaitingRoom)
            await Go(SceneConstants.PLAYER_CARD_DETAILS, new CardDetailsArgs(cardId, ArrowCardIds: model.GetShowCardList()));
        else
            model.SelectCard(cardId);
    }

    /// <summary>Any answer of the server ends the picking.</summary>
    async Task PushSelectMainCard()
    {
        // The model hands out its live list, which SwitchMode clears; the copy keeps the same ids
        // through both waits.
        int[] cards = [.. model.GetSelectingCardIds()];
        if (!await view.SelectingDialog.Confirm(cards, Lifetime))
            return;
        if (await WaitRoomProxy.Instance.RemoveFromWaitRoom(cards, Lifetime) is { IsOk: true })
            Toasts.Show(Text("WAITING_ROOM_RETURN_DONE", cards.Length), "check");
        // The cards are also back when only the answer could not be read.
        model.BackMainList();
        // BackMainList publishes nothing. This call filters the list again and makes the rows, so
        // it must come after the removal or the returned cards would still show.
        SwitchMode();
    }
}
