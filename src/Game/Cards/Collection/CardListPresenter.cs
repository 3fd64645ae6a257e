/*
 * Runs the player's card list, both for browsing and for picking cards for the waiting room. The
 * mode is kept in the model: SetMode changes it there and ShowMode then brings buttons,
 * description and title in line. A tap on a card either picks it or opens the scene that the
 * purpose of the list leads to. Confirmed picks are sent to the server, after which the model
 * drops the stored cards.
 */
namespace QV.CardList;

public sealed class CardListPresenter(CardListView view) : CardListPresenterBase
{
    CardListModel model = null!;

    bool IsPicking => model.IsMatchViewType(CardListViewType.SelectWaitingRoom);

    protected override async Task Initialize()
    {
        QVConstants.App.CardAlbum.SetCardAlbumNewBadge();
        model = new(ArgsAs<CardListArgs>().Purpose);
        view.SetWaitingButton(model.TransitionType == TRANSITION_TYPE.CARD_DETAIL);
        await Initialize(view, model);
        // Called without SetMode, because a new model already starts in the Normal view and its
        // list has just been built.
        ShowMode();
        SystemScene.SetSelectSceneName(model.GetBackBtnLabel());

        OnTap(
            view.ChangeViewButton,
            () => SetMode(model.IsMatchViewType(CardListViewType.Normal) ? CardListViewType.Status : CardListViewType.Normal)
        );
        OnTap(view.SelectWaitingRoomButton, () => SetMode(CardListViewType.SelectWaitingRoom));
        OnTap(view.CancelButton, () => SetMode(CardListViewType.Normal));
        OnTap(view.DecideButton, MoveToWaitingRoom);
    }

    protected override void ShowFirstHelp()
    {
        if (model.TransitionType == TRANSITION_TYPE.CARD_DETAIL)
            base.ShowFirstHelp();
    }

    protected override async Task GoBack()
    {
        // Back leaves the picking mode first, which drops the picks; a second one leaves the
        // scene.
        if (IsPicking)
            SetMode(CardListViewType.Normal);
        else
            await base.GoBack();
    }

    void SetMode(CardListViewType type)
    {
        // True only when picking starts or ends, not between Normal and Status. That is when the
        // footer swaps its buttons under the pointer. The test must come before ChangeViewType,
        // since IsPicking reads the model.
        if (IsPicking != (type == CardListViewType.SelectWaitingRoom))
            App.Current.Input.Pointers.IgnoreRepeat();
        model.ChangeViewType(type);
        ShowMode();
    }

    void ShowMode()
    {
        view.SwitchSelectWaitingRoomCard(IsPicking);
        view.SelectCard(model.GetSelectCardIds());
        view.ChangeViewButton.Kind = model.IsMatchViewType(CardListViewType.Status) ? Kind.On : Kind.Plain;
        view.SetDescriptionText(Text(IsPicking ? "CARD_LIST_DIALOG_TO_WAITING_SELECT" : "CARD_LIST_SHOW_DETAIL"));
        if (IsPicking)
            SystemScene.SetLabel("控え選択");
        else
            SetLabelOf(model.GetBackBtnLabel());
    }

    protected override async Task OnClickCardImage(int cardId)
    {
        if (IsPicking && !model.CanStore(cardId))
        {
            Toasts.Show(Text("CARD_LIST_IN_DECK_REFUSED"), "info");
            return;
        }
        if (IsPicking)
        {
            // The model toggles the card first; the view then gets the new list, on which the
            // decide button depends.
            model.SelectCard(cardId);
            view.SelectCard(model.GetSelectCardIds());
            return;
        }
        QVConstants.App.CardAlbum.SetCardListDetailId(cardId);
        await Go(model.GetTransitionTypeScene(), model.GetTransitionTypeObject(cardId));
    }

    /// <summary>Any answer of the server ends the picking.</summary>
    async Task MoveToWaitingRoom()
    {
        if (!await view.NamesDialog.Confirm(model.GetSelectCardNames(), Lifetime))
            return;
        // The model hands out its own list, which taps and mode changes alter, so a copy keeps the
        // request and the count in the message the same across the await.
        int[] cards = [.. model.GetSelectCardIds()];
        if (await WaitRoomProxy.Instance.MoveToWaitRoom(cards, Lifetime) is { IsOk: true })
            Toasts.Show(Text("CARD_LIST_TO_WAITING_DONE", cards.Length), "check");
        // The cards are also stored when only the answer could not be read.
        model.SendCardListToWaitingRoom();
        SetMode(CardListViewType.Normal);
    }
}
