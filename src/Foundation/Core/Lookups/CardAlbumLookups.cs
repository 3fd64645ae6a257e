namespace QV;

public static partial class QVConstants
{
    public static partial class App
    {
        /// <summary>Remembers which cards the player has looked at.</summary>
        public static class CardAlbum
        {
            /// <summary>The preference key for cards that were seen in the list.</summary>
            public const string NEW_BADGE_CARD_LIST_IDS = "NewBadgeCardListIds";

            /// <summary>The preference key for cards whose large picture was opened.</summary>
            public const string NEW_BADGE_VIEW_CARD_IDS = "NewBadgeViewCardIds";

            internal static IEnumerable<int> OwnedCards => ProxyBase.Data?.Card.Values.Select(static card => card.CardId) ?? [];

            /// <summary>Marks the cards of a new player as seen.</summary>
            public static void SetCardAlbumNewBadge()
            {
                if (ProxyBase.Data != null)
                    IdPrefs.Begin(NEW_BADGE_CARD_LIST_IDS, OwnedCards);
            }

            public static bool IsNewBadge() => IdPrefs.Read(NEW_BADGE_CARD_LIST_IDS) is { } seen && OwnedCards.Except(seen).Any();

            public static void SetCardListDetailId(int cardId)
            {
                if (IdPrefs.Add(NEW_BADGE_CARD_LIST_IDS, cardId))
                    ProxyBase.RefreshCharacterTopBadge();
            }

            public static IReadOnlyList<int> GetNewBadgeCardIdList() => IdPrefs.Read(NEW_BADGE_CARD_LIST_IDS) ?? [];
        }
    }
}
