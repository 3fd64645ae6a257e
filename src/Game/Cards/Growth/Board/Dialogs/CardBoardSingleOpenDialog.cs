using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard.Dialogs;

/// <summary>Asks whether to release a single panel that changes no skill.</summary>
public sealed class CardBoardSingleOpenDialog() : CardBoardOpenDialogBase(nameof(CardBoardSingleOpenDialog), DialogSize.Medium)
{
    protected override string TitleKey => "CARD_BOARD_DIALOG_RELEASE_CHECK2";

    protected override CardBoardEffectViewBase ViewFor(EffectViewType type) =>
        type == EffectViewType.StatusUp ? new CardBoardEffectStatusUpView() : new CardBoardEffectTextView();

    /// <summary>Of several effects of one type only the first is shown.</summary>
    protected override IReadOnlyList<PanelEffectData> ShownEffects(IReadOnlyList<PanelEffectData> effects) =>
        effects.DistinctBy(static effect => effect.EffectType).Count() == 1 ? [effects[0]] : effects;
}
