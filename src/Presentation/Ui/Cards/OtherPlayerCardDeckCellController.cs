/*
 * Fills one deck slot with a card picture, which also carries the event and captain marks, and a
 * goalkeeper mark of the slot's own. Callers run one of the two Initialize overloads for each
 * card. Both end in ShowRoles, which sets both role marks either way, so a reused slot drops the
 * roles of its previous card.
 */
using QV.Card;
using R3;

namespace QV.CardDeck;

/// <summary>One slot of another player's deck, of any size.</summary>
public sealed class OtherPlayerCardDeckCellController(string name = "Slot") : UIComponentBase
{
    readonly CardImageSmallController cardImage = new(name);
    readonly SceneObject goleiroIcon = CardDeckCellController.GoalkeeperMark();

    public Observable<Unit> OnClickCardObservable() => cardImage.OnClickAsObservable();

    public Observable<Unit> OnLongPressCardObservable() => cardImage.OnButtonLongPressAsObservable();

    /// <summary>
    /// The negative offsets let the goalkeeper mark stick out 9 units beyond the picture's top
    /// right corner.
    /// </summary>
    protected override SceneObject Build() =>
        Sized(
            $"{name}Cell",
            CardImageSmallController.SizeFor(CardImageSmallController.MAIN_VIEW_SIZE),
            cardImage.At(Fill),
            goleiroIcon.At(TopRight, -9, -9, 48, 48)
        );

    public void Initialize(int cardId, int level, int imageType, bool isCaptain, bool isGoalkeeper)
    {
        cardImage.InitWithLevel(cardId, level, imageType);
        cardImage.SetStoryEventIcon(cardId);
        ShowRoles(isCaptain, isGoalkeeper);
    }

    /// <summary>
    /// Takes pictures that the caller already has, and sets the event mark through the picture's
    /// call for other players, unlike the overload with an image type.
    /// </summary>
    public void Initialize(Sprite? frameSprite, Sprite? iconSprite, int cardId, int level, bool isCaptain, bool isGoalkeeper)
    {
        cardImage.InitWithLevelSetSprite(cardId, level, frameSprite, iconSprite);
        SetEventSkillIcon(cardId);
        ShowRoles(isCaptain, isGoalkeeper);
    }

    public void SetEventSkillIcon(int cardId) => cardImage.SetOtherPlayerStoryEventIcon(cardId);

    void ShowRoles(bool isCaptain, bool isGoalkeeper)
    {
        cardImage.ShowCaptainMark(isCaptain);
        goleiroIcon.IsActive = isGoalkeeper;
    }
}
