/*
 * Turns the ids of rewards, titles, cards, costumes and characters into display names and image
 * paths by looking them up in the master tables. GetPreloadImagePath is the entry for a reward's
 * icon: it branches on the kind of reward and hands cards to GetCardPreloadList and costumes to
 * Costume.GetCostumeName. The uniform pictures take a separate path that starts from character
 * ids. Where a needed row is missing, the image methods give an empty string, an empty list or
 * null, depending on the method.
 */
namespace QV;

/// <summary>
/// The numeric order matters. A RewardType is turned into this enum by subtracting
/// RewardType.Costume3d and casting, so Costume3d itself becomes 0, which is Costume3D. A member
/// inserted or moved here, but not in RewardType, would make rewards look in the wrong costume
/// table.
/// </summary>
public enum CostumeIconType
{
    Costume3D,
    CostumeSd,
    CostumeAnim2D,
}

public static partial class QVConstants
{
    /// <summary>The pictures and names of rewards, and the pictures that a screen loads in advance for them.</summary>
    public static class Images
    {
        /// <summary>
        /// The overloads differ in kind: the one with two numbers builds a code, the others return
        /// an icon path. A 3D costume with an empty ThumbnailPath fails its guard and ends in the
        /// default case, just like an unknown id.
        /// </summary>
        public static class Costume
        {
            /// <summary>
            /// Pads both numbers to at least three digits, so 12 and 5 give "012005". Longer
            /// numbers are not cut, and the code then grows beyond six characters.
            /// </summary>
            public static string GetCostumeName(int charaId, int costumeSerialNumId) => $"{charaId:D3}{costumeSerialNumId:D3}";

            /// <summary>The icon of a costume; empty when there is none.</summary>
            public static string GetCostumeName(int costumeId, CostumeIconType costumeIconType) =>
                costumeIconType switch
                {
                    CostumeIconType.Costume3D when Master.Costume_3dMasterTable.FindById(costumeId) is { ThumbnailPath: not "" } row =>
                        AssetDataLoad.GetCommonCostumeIconImagePath(row.ThumbnailPath),
                    CostumeIconType.CostumeSd when Master.CostumeSdMasterTable.FindById(costumeId) is { } row =>
                        AssetDataLoad.GetCommonCostumeIconImagePath(row.CharacterId, row.CostumeType),
                    CostumeIconType.CostumeAnim2D when Master.CostumeAnim2dMasterTable.FindById(costumeId) is { } row =>
                        AssetDataLoad.GetCommonCostumeIconImagePath(row.CharacterId, row.CostumeType),
                    _ => "",
                };

            /// <summary>The icon of a costume that is given as a reward.</summary>
            public static string GetCostumeName(int costumeId, RewardType rewardType) =>
                GetCostumeName(costumeId, (CostumeIconType)(rewardType - RewardType.Costume3d));
        }

        public static class UserTitle
        {
            /// <summary>The label of a title; for a ranked title, the label of the rank. Null when there is none.</summary>
            public static string? GetUserLabelImageName(int labelId, int labelNumber) =>
                Master.TitleMasterTable.FindById(labelId) is { } title
                    ? GetUserLabelImageName(title, title.IsNumber == 0 ? null : Master.TitleGrade(title, labelNumber))
                    : null;

            /// <summary>
            /// IsNumber decides which row supplies the picture: 0 takes the title's own id, any
            /// other value the id of the number row. A ranked title without a number row therefore
            /// gives null and does not fall back to the title's own picture.
            /// </summary>
            public static string? GetUserLabelImageName(TitleMaster master, CTitleNumberMaster? numberMaster) =>
                (master.IsNumber == 0 ? master.Id : numberMaster?.Id) is { } image ? AssetDataLoad.GetLabelIconPath(image) : null;
        }

        /// <summary>
        /// An item without a name gets a fixed text, and so do the kinds that the switch does not
        /// list. Cards and costumes pass a null name on to the caller, and titles put their name
        /// into a format text.
        /// </summary>
        public static class Reward
        {
            /// <summary>The name of a reward in lists. Rewards without a name get that of their kind.</summary>
            public static string? GetRewardName(int rewardId, RewardType type) =>
                type switch
                {
                    RewardType.Item => Master.RewardName((int)type, rewardId)
                        ?? TextManager.Instance.GetText("MISSION_REWARD_PRACTICE_OPEN"),
                    RewardType.Card or RewardType.Costume3d or RewardType.CostumeSd or RewardType.CostumeAnim2d => Master.RewardName(
                        (int)type,
                        rewardId
                    ),
                    RewardType.UserTitle => TextManager.Instance.GetFormatText(
                        "MISSION_REWARD_DEGREE",
                        Master.RewardName((int)type, rewardId)
                    ),
                    _ => TextManager.Instance.GetText("MISSION_REWARD_PRACTICE_OPEN"),
                };
        }

        /// <summary>
        /// An unknown item, or a costume whose icon path is empty, fails its guard and falls
        /// through to the empty list. Voices, practice menus and titles share the item icon with id
        /// 0, so resId has no effect for them.
        /// </summary>
        public static class PreloadImage
        {
            /// <summary>The pictures that make up a reward's icon.</summary>
            public static IReadOnlyList<string> GetPreloadImagePath(
                RewardType rewardType,
                int resId,
                bool isImageThumb = false,
                bool isAwake = false
            ) =>
                rewardType switch
                {
                    RewardType.Item when Master.ItemMasterTable.FindById(resId) is { } item =>
                    [
                        App.Item.GetItemIconPath(item, isImageThumb),
                    ],
                    RewardType.Card => GetCardPreloadList(resId, isAwake: isAwake),
                    RewardType.Costume3d
                    or RewardType.CostumeSd
                    or RewardType.CostumeAnim2d when Costume.GetCostumeName(resId, rewardType) is { Length: > 0 } icon => [icon],
                    RewardType.CharacterVoice or RewardType.PracticeMenu or RewardType.UserTitle =>
                    [
                        AssetDataLoad.GetItemIconPath(0, isImageThumb),
                    ],
                    _ => [],
                };

            /// <summary>A small card with its frame.</summary>
            /// <param name="isUseUserCard">Uses the picture that the player chose for his own card instead of imageType.</param>
            public static IReadOnlyList<string> GetCardPreloadList(
                int cardId,
                bool isUseUserCard = false,
                int imageType = 0,
                bool isAwake = false
            )
            {
                // The load check comes first so that the card table is not searched before the
                // master data is there.
                if (!Master.IsLoaded || Master.CardMasterTable.FindById(cardId) is not { } card)
                    return [];
                // The player's own choice replaces the imageType argument. If there is no player
                // data or no record of the card, isAwake decides between 1 and 0.
                if (isUseUserCard)
                    imageType = ProxyBase.Data?.CardOf(cardId)?.ImageType ?? (isAwake ? 1 : 0);
                return
                [
                    AssetDataLoad.GetCardSmallFrameImagePath(card.CardAttribute, card.Rarity),
                    AssetDataLoad.GetCardSmallImagePath(card.GetResourceName(imageType)),
                ];
            }

            /// <summary>The pictures of characters in all their uniforms.</summary>
            public static IReadOnlyList<string> GetPreloadUniformImagePath(params IEnumerable<int> characterIds) =>
                [.. characterIds.Select(Master.CharacterMasterTable.FindById).OfType<CharacterMaster>().SelectMany(Uniforms)];

            /// <summary>
            /// Gives four paths for each 3D costume. Both motion variants are listed whatever the
            /// character's position, which only affects the costume template. The head path depends
            /// on the character alone, so a character with two costumes gives eight entries with
            /// the head in them twice. Unknown character ids do not get this far, because OfType
            /// drops the nulls.
            /// </summary>
            static IEnumerable<string> Uniforms(CharacterMaster character) =>
                Master
                    .Costume_3dMasterTable.FindByCharacterId(character.Id)
                    .SelectMany(costume =>
                        new[]
                        {
                            AssetDataLoad.GetCharacterCosTemplatesPath(
                                costume.ShapeCode,
                                character.SizeCode,
                                character.Position == (int)App.Chara.PositionType.Goleiro
                            ),
                            AssetDataLoad.GetCharacterHeadTemplatesPath(character.Id),
                            AssetDataLoad.GetCharacterMotionTemplatesPath(character.Id, costume.Id, isGoleiro: false),
                            AssetDataLoad.GetCharacterMotionTemplatesPath(character.Id, costume.Id, isGoleiro: true),
                        }
                    );
        }
    }
}
