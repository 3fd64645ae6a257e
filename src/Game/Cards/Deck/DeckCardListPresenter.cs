/*
 * Lets the player put a card into one slot of a deck and goes back to the deck screen once the
 * choice is stored. Initialize checks the arguments, builds the model and hands it with the view
 * to the inherited list set-up. A tap on a card then asks the model for a new line-up, and Replace
 * either saves it at once or has the player compare the two cards first. Both ways of saving end
 * in IsSaved, whose answer decides whether the screen closes. The tap handlers read args and
 * model, so they rely on Initialize having passed its checks.
 */
using QV.CardList;
using static QV.CardDeck.CardDeckMessage;

namespace QV.CardDeck.CardList;

/// <summary>Fills one slot of a deck. The two-on-two event derives from it with a model of its own.</summary>
public class DeckCardListPresenter(DeckCardListView view) : CardListPresenterBase
{
    DeckCardListArgs args = new();
    DeckCardListModel model = null!;

    /// <summary>The screen whose slot is being filled.</summary>
    protected virtual string DeckScene => SceneConstants.CARD_DECK;

    protected virtual DeckCardListModel CreateModel(DeckCardListArgs slot) => new(slot);

    protected override async Task Initialize()
    {
        args = ArgsAs<DeckCardListArgs>();
        if (
            args
            is not {
                DeckNo: >= DECK_PAGE_MIN_PAGE and <= DECK_PAGE_MAX_PAGE,
                SlotId: >= 0,
                MemberType: not CardListState.SelectMemberTypeState.None
            }
        )
        {
            await GoBack();
            return;
        }
        model = CreateModel(args);
        // Slots count from zero, so with five starters slot 4 passes and slot 5 goes back. The
        // test has to wait for the model, which knows the bench and the starters.
        if (args.SlotId >= (model.IsBenchSlot ? model.Members.Bench : model.Members.Starters).Count)
        {
            await GoBack();
            return;
        }
        view.SetFormationButton(model.IsBenchSlot);
        view.SetDescriptionText(
            model.IsBenchSlot ? Text("CARD_LIST_SELECT_BENCH", model.Members.Bench.Count) : Text("CARD_LIST_SELECT_STARTER")
        );
        await Initialize(view, model);
        // Saves the members as the model holds them, with no card tapped.
        OnTap(view.FormationButton, () => Save(model.Members));
        OnTap(
            view.SwitchInfoButton,
            () =>
            {
                model.SwitchCardStatusView();
                view.SwitchInfoButton.Kind = model.IsStatusView ? Kind.On : Kind.Plain;
            }
        );
    }

    protected override async Task OnClickCardImage(int cardId)
    {
        // An error takes precedence over a line-up. When the model returns neither, the tap has no
        // effect.
        var choice = model.SelectCard(cardId);
        if (choice.Error is { } error)
            await Dialogs.Tell(Text(CARD_DECK_WARNING_DIALOG_TITLE), error, Lifetime, Text(CARD_DECK_OK_BUTTON));
        else if (choice.ToSave is { } members)
            await Replace(cardId, members);
    }

    /// <summary>A card that takes another one's slot is compared with it first.</summary>
    async Task Replace(int cardId, DeckMembers members)
    {
        // There is nothing to compare when the tapped card is the selected one already, or when
        // the player has no card under the selected id.
        if (cardId == model.SelectedCardId || CardMaster.GetUserCardDO(model.SelectedCardId) is not { } before)
        {
            await Save(members);
            return;
        }
        var after = CardMaster.GetUserCardDO(cardId)!;
        // The dialog receives the saving as a callback, so the screen closes only when Confirm
        // ends with true.
        if (await view.ComparisonDialog.Confirm(before, after, model.GetCardImageSprite, () => IsSaved(members), Lifetime))
            await GoBack();
    }

    async Task Save(DeckMembers members)
    {
        if (await IsSaved(members))
            await GoBack();
    }

    async Task<bool> IsSaved(DeckMembers members)
    {
        // Any failure but an unreadable answer gives false and leaves the list open for another
        // choice.
        var answer = await model.UpdateDeckMembers(members, Lifetime);
        // After an unreadable answer the deck screen shows what the server has saved.
        return answer.IsOk || (answer.Failure == Failure.Unreadable && !ProxyBase.IsLeaving);
    }

    protected override Task OnLongPressCardImage(int cardId) =>
        Go(SceneConstants.PLAYER_CARD_DETAILS, new CardDetailsArgs(cardId, ArrowCardIds: model.GetUserCardIds()));

    protected override async Task GoBack()
    {
        if (SceneTransitioner.Instance.PrevSceneName == DeckScene)
            await base.GoBack();
        else
        {
            // The deck screen takes this one's place on the way back.
            await Go(DeckScene, new CardDeckArgs(args.DeckNo), SceneTransitioner.Instance.PrevSceneName);
        }
    }
}
