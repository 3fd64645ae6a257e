namespace QV.MasterData;

/// <summary>Members of other rows that need further tables or the player's data.</summary>
public static class RowMembers
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    extension(CardSkillMaster skill)
    {
        /// <param name="effectValueColorCode">The colour of the numbers.</param>
        public string GetDescription(int skillLv, string? effectValueColorCode = null) =>
            Tables.SkillDescription(skill, skillLv, effectValueColorCode);
    }

    extension(ItemMaster item)
    {
        /// <summary>The number that the player has. Tickets are stored in batches, medals and friend points as balances.</summary>
        public int GetUserItemNum()
        {
            if (ProxyBase.Data is not { } data)
                return 0;
            var tickets = data.GashaTicket.Values.Where(ticket => ticket.ItemId == item.Id).ToArray();
            if (tickets.Length > 0)
                return tickets.Sum(ticket => ticket.Num);
            var user = data.UserData;
            return item.Id switch
            {
                ItemIds.Medals => (user?.MedalFree + user?.MedalPaid) ?? 0,
                ItemIds.FreeMedals => user?.MedalFree ?? 0,
                ItemIds.PaidMedals => user?.MedalPaid ?? 0,
                ItemIds.FriendPoints => user?.FriendPoint ?? 0,
                _ => data.ItemCount(item.Id),
            };
        }
    }

    extension(ExchangeRewardMaster reward)
    {
        public string? Name => Tables.RewardName(reward.RewardType, reward.RewardId);
    }

    extension(TitleMaster title)
    {
        public CTitleNumberMaster? GetTitleNumberMaster(int number) => Tables.TitleGrade(title, number);

        /// <summary>The number that the title shows; usually empty.</summary>
        public string NumberText(int number) => title.GetTitleNumberMaster(number) is { IsDisplayNumber: not 0 } ? $"{number}" : "";
    }

    extension(UCharacterDO character)
    {
        /// <summary>The type of the costume that the character wears at home; null if the tables lack it.</summary>
        public int? HomeCostumeType => Tables.CostumeAnim2dMasterTable.FindById(character.Anim2dCostumeId)?.CostumeType;
    }

    extension(MissionMaster mission)
    {
        public IReadOnlyList<MissionRewardMaster> GetMissionRewardMasterList() => Tables.MissionRewards(mission.MissionRewardGroupId);
    }

    extension(CharacterMaster)
    {
        /// <summary>True if the player has learned this technique.</summary>
        public static bool IsUseSpecialTechnique(TechniqueSpecialMaster? technique) =>
            technique != null && ProxyBase.Data?.TechniqueSpecial.Values.Count(row => row.TechniqueSpecialId == technique.Id) == 1;
    }
}
