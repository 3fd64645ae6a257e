using static QV.QVConstants.App.CardDetail;

namespace QV.PlayerCardDetails;

/// <summary>A card of another player as it is, one of the scout fully grown, or one to exchange for as it would come.</summary>
public sealed class PlayerCardDetailsOtherModel(CardDetailsOtherArgs args) : PlayerCardDetailsModelBase
{
    int CardId => args.Type == CardDetailOtherType.OtherPlayer ? args.CardInfo?.card_id ?? 0 : args.CardId;

    public override CardFigures? Figures =>
        DatabaseManager.Instance.CardMasterTable.FindById(CardId) is not { } row
            ? null
            : args.Type switch
            {
                CardDetailOtherType.OtherPlayer => CardFigures.OfOtherPlayer(row, args.CardInfo!, args.IsEventDoubles),
                CardDetailOtherType.Scout => CardFigures.AtMost(row),
                CardDetailOtherType.Exchange => CardFigures.AtLeast(row, args.IsEventDoubles),
                _ => null,
            };
}
