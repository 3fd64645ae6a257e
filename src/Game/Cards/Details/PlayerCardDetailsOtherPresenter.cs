/*
 * Shows a card from the arguments instead of from the player's own cards. Initialize has the model
 * work out the figures, lets ShowSkills prepare the view for the kind of card, and then shows the
 * figures. Arrive comes last, also when there are no figures, so the player can still go back from
 * a page without a card.
 */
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
        // An id of 0 is not remembered, so the one stored before stays.
        if (args.CardId != 0)
            LocalPrefs.Instance.Set(DETAIL_CARD_OTHER_ID, args.CardId, autoSave: false);
        if (new PlayerCardDetailsOtherModel(args).Figures is { } figures)
        {
            view.EventSkill.IsEventDoubles = args.IsEventDoubles;
            ShowSkills(figures.Card.Id);
            await view.Show(figures);
            OnTap(view.CardImage.Button, () => OpenViewer(figures));
        }
        if (UserProxy.IsTutorial || args.LeadsOnlyBack)
            QVSystemScene.GetInstance()!.SetVisible(menu: false, back: true);
        Arrive(args.IsFade, args.IsSubScene);
    }

    void ShowSkills(int cardId)
    {
        // The cases must agree with those in the model, which picks the figures by the same type.
        if (args.Type == CardDetailOtherType.OtherPlayer)
            view.InitializeOtherPlayerCardView(args.CardInfo!);
        else if (args.Type == CardDetailOtherType.Scout)
            view.InitializeScoutCardView(cardId);
        else
            view.InitializeExchangeCardView(cardId);
    }
}
