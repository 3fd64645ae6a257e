namespace QV.World;

/// <summary>Columns of a table that name rows of another. "?" after a column allows 0, for none.</summary>
public sealed record Reference(string Table, string Names, string Target, string TargetColumn = "Id")
{
    public IEnumerable<(string Name, bool IsOptional)> Columns => Names.Split(' ').Select(name => (name.TrimEnd('?'), name.EndsWith('?')));
}

/// <summary>How the master tables hang together. Whoever adds a reference to a table adds it here, and the build checks it.</summary>
static class References
{
    /// <summary>Columns that find one row, beside the keys.</summary>
    public static readonly (string Table, string Column)[] Unique =
    [
        ("CTextMaster", "TextKey"),
        ("CommonSettingMaster", "SettingKey"),
        ("LeagueSettingMaster", "SettingKey"),
    ];

    public static readonly Reference[] All =
    [
        new("CharacterMaster", "SchoolId?", "SchoolMaster"),
        new("CharacterMaster", "DefaultCostume_3dId?", "Costume_3dMaster"),
        new("CharacterMaster", "DefaultSdCostumeId", "CostumeSdMaster"),
        new("CharacterMaster", "DefaultAnim2dCostumeId", "CostumeAnim2dMaster"),
        new("CardMaster", "CharacterId", "CharacterMaster"),
        new("CardMaster", "CaptainSkillId_1 CaptainSkillId_2 CaptainSkillId_3 NormalSkillId_1 NormalSkillId_2 NormalSkillId_3", "CardSkillMaster"),
        new("CardMaster", "StatusRateGroupId", "CardStatusRateMaster", "GroupId"),
        new("CardMaster", "CostumeSdId?", "CostumeSdMaster"),
        new("CardMaster", "CostumeAnim2dId?", "CostumeAnim2dMaster"),
        new("CardMaster", "CostumeRouteMessageId?", "CTextMaster"),
        new("CardSkillMaster", "EffectGroupId", "CardSkillEffectGroupMaster", "GroupId"),
        new("CardSkillMaster", "ConditionGroupId?", "CardSkillConditionMaster", "GroupId"),
        new("CardSkillMaster", "TargetGroupId", "CardSkillTargetMaster", "GroupId"),
        new("CardSkillEffectGroupMaster", "SkillEffectId", "CardSkillEffectMaster", "EffectId"),
        new("CHomeBannerMaster", "TransitionId", "CTransitionMaster"),
        new("TutorialStepMaster", "TransitionId", "CTransitionMaster"),
        new("CTutorialImagesMaster", "Message", "CTextMaster", "TextKey"),
        new("LoginBonusDayMaster", "LoginBonusId", "LoginBonusMaster"),
        new("LoginBonusDayMaster", "RewardGroupId", "LoginBonusDayRewardMaster", "GroupId"),
        new("LoginBonusMonthCharacterMaster", "CharacterId", "CharacterMaster"),
        new("CLoginBonusMessageMaster", "MessageKey", "CTextMaster", "TextKey"),
        new("TitleMaster", "CharacterIds?", "CharacterMaster"),
        new("CTitleNumberMaster", "TitleId", "TitleMaster"),
    ];

    /// <summary>The table in which a kind of reward is found.</summary>
    public static readonly Dictionary<int, string> RewardTables = new()
    {
        [Reward.Item] = "ItemMaster",
        [Reward.Card] = "CardMaster",
        [Reward.Uniform] = "Costume_3dMaster",
        [Reward.PracticeCostume] = "CostumeSdMaster",
        [Reward.HomeCostume] = "CostumeAnim2dMaster",
        [Reward.Menu] = "PracticeMenuMaster",
        [Reward.Title] = "TitleMaster",
    };
}
