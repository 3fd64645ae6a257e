namespace QV.Card;

/// <summary>A scene that works on one card, and hands it back to the card's details.</summary>
public abstract class CardGrowthSceneBase : MenuSceneBase
{
    protected int CardId { get; set; }

    protected override Task GoBack()
    {
        if (SceneTransitioner.Instance.PrevSceneName == SceneConstants.PLAYER_CARD_DETAILS)
            Args = new CardDetailsArgs(CardId).Pack();
        return base.GoBack();
    }
}
