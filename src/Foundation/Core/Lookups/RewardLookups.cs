/*
 * Looks up texts, characters, reward names, item icons and songs in the master tables. The Master
 * shorthand declared here also serves the other parts of QVConstants. Songs are filtered in two
 * steps, first by their period and then by type, and GetCheerMusic supplies the song gallery with
 * its list.
 */
namespace QV;

public static partial class QVConstants
{
    static DatabaseManager Master => DatabaseManager.Instance;

    public static class MasterDataGetter
    {
        public static CTextMaster? GetCTextMasterByTextKey(string key) => Master.CTextMasterTable.FindByTextKey(key);

        public static CharacterMaster? GetCharacterMasterByCardId(int cardId) =>
            Master.CardMasterTable.FindById(cardId) is { } card ? Master.CharacterMasterTable.FindById(card.CharacterId) : null;
    }

    public static partial class App
    {
        public static partial class Reward
        {
            /// <summary>Null for an unknown reward; empty for kinds without names.</summary>
            public static string? GetName(RewardType rewardType, int rewardId) => Master.RewardName((int)rewardType, rewardId);
        }

        public static partial class Item
        {
            /// <summary>All medals share one picture. Items that are never listed have a blank one.</summary>
            public static string GetItemIconPath(ItemMaster? itemMaster, bool isImageThumb)
            {
                if (itemMaster == null)
                    return AssetDataLoad.GetItemIconPath(0);
                // Medals are grouped by tens and share the icon whose id ends in 1: medal 57 gives
                // 57 / 10 * 10 + 1 = 51. A type number that ItemKind does not define gets the
                // blank icon 0.
                int icon = (ItemKind)itemMaster.Type switch
                {
                    ItemKind.Medal => itemMaster.Id / 10 * 10 + 1,
                    ItemKind.None or ItemKind.ProfileBackground or ItemKind.Event => 0,
                    var kind => Enum.IsDefined(kind) ? itemMaster.Id : 0,
                };
                return AssetDataLoad.GetItemIconPath(icon, isImageThumb);
            }
        }

        public static partial class Music
        {
            /// <summary>The songs that are available now.</summary>
            public static IEnumerable<MusicMaster> ValidMusics =>
                Master.MusicMasterTable.Rows.Where(static song => TimeUtility.IsWithIn(song.OpenAt, song.CloseAt));

            /// <summary>
            /// The list is fixed at the time of the call and does not follow songs that open or
            /// close later. Without types it is empty.
            /// </summary>
            public static IReadOnlyList<MusicMaster> GetMusic(params Type[] types) =>
                [.. ValidMusics.Where(song => types.Contains((Type)song.MusicType))];

            public static IReadOnlyList<MusicMaster> GetCheerMusic() => GetMusic(Type.CharacterCheering, Type.CommonCheering);
        }
    }
}
