/*
 * Maps rewards, cards and characters to the names and asset paths that screens show or load ahead.
 * GetPreloadImagePath is the entry for reward icons: it chooses by reward type and leaves cards to
 * GetCardPreloadList and costumes to Costume.GetCostumeName. The methods keep no state and load no
 * pictures; they look rows up in the master tables and build paths from them. Where a row is
 * missing, the path methods answer with an empty text or an empty list.
 */
namespace QV;

public static partial class QVConstants
{
    /// <summary>The pictures that stand for rewards, and what a screen loads ahead for them.</summary>
    public static class Images
    {
        /// <summary>
        /// A 3D costume brings its own thumbnail path, whereas the other two kinds build theirs
        /// from character and costume type. When a row is missing or its thumbnail path is empty,
        /// the guard fails and the switch falls through to the empty text, which callers must test
        /// for before loading.
        /// </summary>
        public static class Costume
        {
            /// <summary>The icon of a costume; an empty text when there is none.</summary>
            public static string GetCostumeName(int costumeId, RewardType costumeType) =>
                costumeType switch
                {
                    RewardType.Costume3d when Master.Costume_3dMasterTable.FindById(costumeId) is { ThumbnailPath: not "" } row =>
                        AssetDataLoad.GetCommonCostumeIconImagePath(row.ThumbnailPath),
                    RewardType.CostumeSd when Master.CostumeSdMasterTable.FindById(costumeId) is { } row =>
                        AssetDataLoad.GetCommonCostumeIconImagePath(row.CharacterId, row.CostumeType),
                    RewardType.CostumeAnim2d when Master.CostumeAnim2dMasterTable.FindById(costumeId) is { } row =>
                        AssetDataLoad.GetCommonCostumeIconImagePath(row.CharacterId, row.CostumeType),
                    _ => "",
                };
        }

        /// <summary>
        /// Only items, cards and costumes are looked up by id; the other types get a fixed text and
        /// ignore it. An item without a name falls back to such a text too, but a card or costume
        /// without one gives null, which the caller has to handle.
        /// </summary>
        public static class Reward
        {
            /// <summary>How lists of rewards name one. What has no name of its own is named by its kind.</summary>
            public static string? GetRewardName(int rewardId, RewardType type) =>
                type switch
                {
                    RewardType.Item => Master.RewardName((int)type, rewardId)
                        ?? TextManager.Instance.GetText("MISSION_REWARD_PRACTICE_OPEN"),
                    RewardType.Card or RewardType.Costume3d or RewardType.CostumeSd or RewardType.CostumeAnim2d => Master.RewardName(
                        (int)type,
                        rewardId
                    ),
                    RewardType.UserTitle => TextManager.Instance.GetText("MISSION_REWARD_DEGREE"),
                    _ => TextManager.Instance.GetText("MISSION_REWARD_PRACTICE_OPEN"),
                };
        }

        /// <summary>
        /// The flag isAwake changes card pictures only, and isImageThumb only the item icons, among
        /// them the icon with id 0 that voices, practice menus and titles share. A costume without
        /// an icon fails its guard and ends in the empty list. GetCardPreloadList checks that the
        /// master data is loaded before it searches, so cards can be asked for earlier than that.
        /// For uniforms, OfType drops the nulls of unknown character ids.
        /// </summary>
        public static class PreloadImage
        {
            /// <summary>What the icon of a reward is made of.</summary>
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
                    RewardType.Card => GetCardPreloadList(resId, isAwake),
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
            public static IReadOnlyList<string> GetCardPreloadList(int cardId, bool isAwake = false) =>
                Master.IsLoaded && Master.CardMasterTable.FindById(cardId) is { } card
                    ?
                    [
                        AssetDataLoad.GetCardSmallFrameImagePath(card.CardAttribute, card.Rarity),
                        AssetDataLoad.GetCardSmallImagePath(card.GetResourceName(isAwake ? 1 : 0)),
                    ]
                    : [];

            /// <summary>The figures of characters in all their uniforms.</summary>
            public static IReadOnlyList<string> GetPreloadUniformImagePath(params IEnumerable<int> characterIds) =>
                [.. characterIds.Select(Master.CharacterMasterTable.FindById).OfType<CharacterMaster>().SelectMany(Uniforms)];

            /// <summary>
            /// Gives four paths for each costume, so three costumes make twelve. The head depends
            /// on the character alone, so its path comes once per costume, and nothing here removes
            /// the repeats. The clothes follow the character's own position, but the motions are
            /// listed both for goalkeepers and for field players. A character without costumes adds
            /// nothing, not even the head.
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
