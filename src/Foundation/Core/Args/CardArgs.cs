using static QV.CardListState;
using static QV.QVConstants.App.CardDetail;

namespace QV;

/// <summary>The screen that a tap in the card list opens.</summary>
public enum TRANSITION_TYPE
{
    NONE,
    CARD_DETAIL,
    CARD_ENHANCE,
    CARD_BOARD,
}

public sealed record CardListArgs(TRANSITION_TYPE Purpose = TRANSITION_TYPE.CARD_DETAIL) : SceneArgs;

public enum EAlbumType
{
    /// <summary>The cards of one character.</summary>
    Profile,
    Gallery,
}

public sealed record CardAlbumArgs(int CharacterId = 1, EAlbumType Type = EAlbumType.Gallery) : SceneArgs;

/// <param name="Number">0 opens the main deck.</param>
public sealed record CardDeckArgs(int Number = 0) : SceneArgs;

/// <param name="SlotId">The slot's index within its group, from 0.</param>
/// <param name="CardId">The card that is in the slot now, or 0.</param>
public sealed record DeckCardListArgs(
    int DeckNo = 0,
    int SlotId = 0,
    int CardId = 0,
    SelectMemberTypeState MemberType = SelectMemberTypeState.None
) : SceneArgs;

/// <param name="IsFade">If false, the screen is an overlay that closes without a transition.</param>
/// <param name="ArrowCardIds">The cards that the arrows step through; zeros are skipped.</param>
/// <param name="IsEventDoubles">The details include the card's skill for the two-on-two event.</param>
public sealed record CardDetailsArgs(
    int CardId = 0,
    bool IsFade = true,
    bool IsSubScene = false,
    IReadOnlyList<int>? ArrowCardIds = null,
    bool IsEventDoubles = false
) : SceneArgs;

/// <param name="CardInfo">The card, if it belongs to another player.</param>
/// <param name="IsEventDoubles">As in <see cref="CardDetailsArgs"/>.</param>
/// <param name="LeadsOnlyBack">Hides the menu, because the screen before asks something that has to be answered.</param>
public sealed record CardDetailsOtherArgs(
    int CardId = 0,
    bool IsFade = true,
    bool IsSubScene = false,
    CardDetailOtherType Type = 0,
    LeagueCardInfoVO? CardInfo = null,
    bool IsEventDoubles = false,
    bool LeadsOnlyBack = false
) : SceneArgs;

/// <summary>For the scenes "CardEnhance" and "CardBoard".</summary>
public sealed record CardGrowthArgs(int CardId = 0) : SceneArgs;

/// <param name="Rarity">0 for any.</param>
public sealed record StoryCardSectionArgs(int SchoolId = 0, int CharacterId = 0, int Rarity = 0, int CardId = 0) : SceneArgs;
