namespace QV.MasterData;

/// <summary>Members of the card rows that depend on the player's own cards.</summary>
public static class CardMembers
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    extension(CardMaster)
    {
        /// <summary>The player's card of this kind.</summary>
        public static UCardDO? GetUserCardDO(int cardId) => ProxyBase.Data?.CardOf(cardId);

        public static bool IsPossessCard(int cardId) => CardMaster.GetUserCardDO(cardId) != null;

        public static int GetCardRarity(int cardId) => Tables.CardMasterTable.FindById(cardId)?.Rarity ?? 0;

        public static CardLevelMaster? GetCardLevelMaster(long experience) => Tables.CardLevel(experience);

        /// <summary>The level for the card's experience. It may be higher than the level in the player's data.</summary>
        public static int GetEnhanceCardLevel(int cardId) =>
            CardMaster.GetUserCardDO(cardId) is { } card ? Tables.CardLevel(card.CardExp)?.Id ?? 0 : 0;

        public static int GetMaxCardLimitBreak(int rarity) => Tables.MostLimitBreaks(rarity);

        public static int GetMaxCardLevel(int rarity, int limitBreakCount) => Tables.HighestCardLevel(rarity, limitBreakCount);

        /// <summary>0 for a card that the player does not have.</summary>
        public static int GetMaxCardLevel(int cardId) =>
            CardMaster.GetUserCardDO(cardId) is { MstCard: { } row } card ? Tables.HighestCardLevel(row.Rarity, card.LimitBreakCount) : 0;

        public static bool IsMaxCardLimitLevel(int cardId, long experience) =>
            Tables.CardLevel(experience) is { } level && level.Id >= CardMaster.GetMaxCardLevel(cardId);

        public static int NextNeedExp(int cardId) =>
            CardMaster.GetUserCardDO(cardId) is { MstCard: { } row } card
                ? Tables.ExperienceToNextLevel(row.Rarity, card.LimitBreakCount, card.CardLevel, card.CardExp)
                : 0;

        /// <summary>In whole percent.</summary>
        public static double GetTrust(int cardId) =>
            CardMaster.GetUserCardDO(cardId) is { MstCard: { } row } card ? CardRules.Trust(card.CardReliability, row.ReliabilityMax) : 0;

        public static bool IsSpecialSkill(int eventId, int cardId) =>
            Tables.EventEffectiveCardMasterTable.FindByEventId(eventId).Any(row => row.CardId == cardId);

        public static CardSkillMaster? GetSpecialSkillMaster(int eventId, int cardId) => Tables.EventSkill(eventId, cardId);

        public static string GetSpecialSkillImage(int eventId, int cardId) =>
            Tables.EventSkill(eventId, cardId) is { } skill ? AssetDataLoad.GetSkillIconPath(skill.IconType) : "";

        public static CardSkillEffectMaster? GetCardSkillEffectMaster(int effectGroup) => Tables.FirstSkillEffect(effectGroup);
    }

    /// <summary>The pictures of a card. If the player does not own it, the awakened one is used, unless the member's name says otherwise.</summary>
    extension(CardMaster card)
    {
        public string GetCardNameSmall(UCardDO? owned) => AssetDataLoad.GetCardSmallImagePath(card.GetResourceName(owned?.ImageType ?? 1));

        public string GetCardNotAwakeNameSmall(UCardDO? owned) =>
            AssetDataLoad.GetCardSmallImagePath(card.GetResourceName(owned?.ImageType ?? 0));

        public string GetCardNameLarge(UCardDO? owned) => AssetDataLoad.GetCardLargeImagePath(card.GetResourceName(owned?.ImageType ?? 1));

        public string GetCardNameLargeSmall(UCardDO? owned) =>
            AssetDataLoad.GetCardLargeImagePath(card.GetResourceName(owned?.ImageType ?? 1), true);

        public string GetNotAwakeCardNameLargeSmall() => AssetDataLoad.GetCardLargeImagePath(card.GetResourceName(0), true);

        public string GetCardNameStillA(UCardDO? owned) =>
            AssetDataLoad.GetCardStillAImagePath(card.GetResourceName(owned?.ImageType ?? 1));

        /// <summary>The picture for the card's awakening state, whichever picture the player has chosen.</summary>
        public string GetCardNameStillAParamIsAwake(UCardDO? owned) =>
            AssetDataLoad.GetCardStillAImagePath(card.GetResourceName(owned?.IsAwake ?? 1));

        public string GetNotAwakeCardNameStillA() => AssetDataLoad.GetCardStillAImagePath(card.GetResourceName(0));

        public string GetCardNameStillB(UCardDO? owned) =>
            AssetDataLoad.GetCardStillBImagePath(card.GetResourceName(owned?.ImageType ?? 1));

        public string GetNotAwakeCardNameStillB() => AssetDataLoad.GetCardStillBImagePath(card.GetResourceName(0));
    }
}
