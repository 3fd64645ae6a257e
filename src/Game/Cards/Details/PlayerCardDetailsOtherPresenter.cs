using QV.Temporary;
using static QV.QVConstants.App.CardDetail;

namespace QV.PlayerCardDetails;

/// <summary>The details of a card that is not the player's: another player's, one of the scout, or one to exchange for.</summary>
public sealed class PlayerCardDetailsOtherPresenter : PlayerCardDetailsPresenterBase
{
    readonly PlayerCardDetailsOtherView view;
    CardDetailsOtherArgs args = new();

    public PlayerCardDetailsOtherPresenter(PlayerCardDetailsOtherView view)
        : base(view) => this.view = view;

    protected override async Task Initialize()
    {
        args = ArgsAs<CardDetailsOtherArgs>();
        if (args.CardId != 0)
            LocalPrefs.Instance.Set(DETAIL_CARD_OTHER_ID, args.CardId, autoSave: false);
        if (SetType() is { } card)
        {
            await view.Show(card);
            OnTap(view.CardImage.Button, () => OpenViewer(card.Card.Id, card.ImageType));
        }
        Arrive(args.IsFade, args.IsSubScene);
    }

    /// <summary>Fills the skills, and gives the figures; none when the arguments name no card.</summary>
    CardFigures? SetType()
    {
        int cardId = args.Type == CardDetailOtherType.OtherPlayer ? args.CardInfo?.card_id ?? 0 : args.CardId;
        if (DatabaseManager.Instance.CardMasterTable.FindById(cardId) is not { } row)
            return null;
        switch (args.Type)
        {
            case CardDetailOtherType.OtherPlayer:
                view.InitializeOtherPlayerCardView(args.CardInfo!);
                return CardFigures.OfOtherPlayer(row, args.CardInfo!);
            case CardDetailOtherType.Scout:
                view.InitializeScoutCardView(cardId);
                return CardFigures.AtMost(row);
            case CardDetailOtherType.Exchange:
                view.InitializeExchangeCardView(cardId);
                return CardFigures.AtLeast(row);
            default:
                return null;
        }
    }

    protected override void HandBack()
    {
        if (args.BackScene == SceneConstants.SCOUT_RESULT)
            TemporaryVariable.Scout.ScoutExecApiData = args.BackOption as ScoutExecApiData;
    }
}
