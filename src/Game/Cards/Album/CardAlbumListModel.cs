/*
 * Supplies the album with a row for each open card of the master table, limited to one character
 * unless the type is the gallery. Cards without a user record become placeholders at level -1, and
 * the sign of the level then decides the owned count, the mask and the new badge. CreateShowList
 * loads the viewed ids before it calls the base, because CreateListCellData looks them up.
 */
using QV.Card;
using static QV.QVConstants.App.CardAlbum;

namespace QV.CardList;

/// <summary>Every released card, or those of one character. A card that the player does not own stands in with a level below 0.</summary>
public sealed class CardAlbumListModel(int characterId, EAlbumType albumType) : CardListModelBase
{
    HashSet<int> viewed = [];

    public int Count => UCardList.Count;

    public int OwnedCount => UCardList.Count(static card => card.CardLevel >= 0);

    protected override IEnumerable<UCardDO> CreateUCardList() =>
        DatabaseManager
            .Instance.CardMasterTable.Rows.Where(card =>
                (albumType == EAlbumType.Gallery || card.CharacterId == characterId) && TimeUtility.IsOpen(card.OpenAt)
            )
            .Select(static card =>
                CardMaster.GetUserCardDO(card.Id)
                ?? new UCardDO(
                    new()
                    {
                        card_id = card.Id,
                        image_type = 1,
                        card_level = -1,
                    }
                )
            );

    protected override IEnumerable<InfinityCardListViewCellData> CreateShowList()
    {
        IdPrefs.Begin(NEW_BADGE_VIEW_CARD_IDS, []);
        // When Read gives null nothing counts as viewed, so each owned card gets the badge.
        viewed = [.. IdPrefs.Read(NEW_BADGE_VIEW_CARD_IDS) ?? []];
        return base.CreateShowList();
    }

    protected override InfinityCardListViewCellData CreateListCellData(UCardDO card) =>
        new CardImageLargeCellData(card, isMask: card.CardLevel < 0) { IsNew = card.CardLevel >= 0 && !viewed.Contains(card.CardId) };

    protected override string? PicturePath(UCardDO card) => card.MstCard?.GetNotAwakeCardNameLargeSmall();
}
