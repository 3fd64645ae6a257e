using QV.Temporary;

namespace QV.MatchBattleConfirm;

public class MatchBattleConfirmPresenter(MatchBattleConfirmView view) : MatchBattleConfirmPresenterBase(view)
{
    MatchBattleConfirmModel model = null!;

    protected override MatchBattleConfirmModelBase? CreateModel()
    {
        var (target, assist, isClassUp, _) = ArgsAs<MatchBattleConfirmArgs>();
        if (DeckUtility.GetDeckInfo(TemporaryVariable.Match.CurrentDeckNo) is not { } deck)
            return Missing("CurrentDeckInfo");
        // The player may have come back to this screen after a change of the deck. The selection tells him that somebody is missing.
        if (!DeckUtility.IsFillStartingMember(deck.Number))
            return null;
        if (assist == null)
            return Missing("Assist");
        if (target == null)
            return Missing("Rival");
        // So may the opponents have been refreshed meanwhile. The selection shows the new ones.
        if (!MatchBattleSelectProxy.Instance.IsOffered(target))
            return null;
        // A match can be played without these two; only their skill panels stay empty.
        if (CardMaster.GetUserCardDO(deck.CaptainCardId) == null)
            Missing("UserCaptainCard");
        if (Array.TrueForAll(target.starting_cards, card => card.card_id != target.captain_card_id))
            Missing("RivalCaptainCard");
        return model = new(target, assist, deck, isClassUp);
    }

    static MatchBattleConfirmModel? Missing(string piece)
    {
        App.Current.Log.Error($"model.{piece} が null");
        return null;
    }

    protected override Task InitializeView() => view.Show(model);
}
