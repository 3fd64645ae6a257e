/*
 * Describes as data how the master tables depend on each other, so that ids can be checked without
 * code for each table. A Reference keeps its columns and target as compact text and splits them up
 * on request. The lists in References hold these descriptions, the columns that must be unique
 * besides the keys, and the table behind each kind of reward. That last one is needed where a row
 * stores a reward's type beside its id, because the target table then changes from row to row and
 * no fixed Reference can name it.
 */
namespace QV.World;

/// <summary>
/// Columns of a table whose values are ids in another table, or values of the column that the target names. A "?" after a column allows 0
/// or an empty text.
/// </summary>
sealed record Reference(string Table, string Names, string Target)
{
    /// <summary>
    /// Splits Names at single spaces and turns a trailing "?" into the flag, so "PracticeMenuId_1
    /// PracticeMenuId_2?" gives (PracticeMenuId_1, false) and (PracticeMenuId_2, true). Two spaces
    /// in a row would produce a column with an empty name. All columns of one Reference share the
    /// target, while each has its own flag. The target is split at the dot:
    /// "CardPanelMaster.PanelGroupId" gives that table and column, and plain "CardMaster" means its
    /// Id. The split is repeated at each enumeration, since nothing is stored.
    /// </summary>
    public IEnumerable<(string Name, bool IsOptional)> Columns => Names.Split(' ').Select(name => (name.TrimEnd('?'), name.EndsWith('?')));
    public string TargetTable => Target.Split('.')[0];
    public string TargetColumn => Target.Contains('.') ? Target.Split('.')[1] : "Id";
}

/// <summary>The references between master tables, which the build checks. Add each new reference here.</summary>
static class References
{
    /// <summary>Columns besides the keys whose values must be unique.</summary>
    public static readonly (string Table, string Column)[] Unique =
    [
        ("CTextMaster", "TextKey"),
        ("CommonSettingMaster", "SettingKey"),
        ("LeagueSettingMaster", "SettingKey"),
    ];

    /// <summary>
    /// Tables and columns are plain text here, so the compiler does not notice when one is renamed.
    /// Targets ending in GroupId name a group of rows, not a single row. Add "?" only where the
    /// builders really write 0 or an empty text: UserRankMaster.RewardGroupId is 0 for rank 1,
    /// GashaBonusGroupId is 0 for a draw without a gift, and PickupCardIds is empty for a scout
    /// without pick-ups. Some columns hold several ids in one text, as PickupCardIds does with
    /// commas. Pairs that point at each other, such as GashaMaster and GashaConditionMaster, demand
    /// that every scout has a draw and every draw a scout.
    /// </summary>
    public static readonly Reference[] All =
    [
        new("CharacterMaster", "SchoolId?", "SchoolMaster"),
        new("CharacterMaster", "DefaultCostume_3dId?", "Costume_3dMaster"),
        new("CharacterMaster", "DefaultSdCostumeId", "CostumeSdMaster"),
        new("CharacterMaster", "DefaultAnim2dCostumeId", "CostumeAnim2dMaster"),
        new("CharacterMaster", "BoardGroupId?", "CharacterBoardMaster.GroupId"),
        new("CharacterMaster", "DefaultTechniqueSignatureId?", "TechniqueSpecialMaster"),
        new("Costume_3dMaster", "CharacterId", "CharacterMaster"),
        new("CostumeSdMaster", "CharacterId", "CharacterMaster"),
        new("CostumeAnim2dMaster", "CharacterId", "CharacterMaster"),
        new("CharacterBoardMaster", "PanelGroupId", "CharacterPanelMaster.GroupId"),
        new("CharacterBoardMaster", "RewardGroupId", "CharacterBoardRewardMaster.GroupId"),
        new("CharacterPanelMaster", "PanelEffectId?", "CharacterPanelEffectMaster"),
        new("CharacterCombinationMaster", "CharacterId_1 CharacterId_2", "CharacterMaster"),
        new("CharacterVoiceMaster", "CharacterId", "CharacterMaster"),
        new("CardMaster", "CharacterId", "CharacterMaster"),
        new(
            "CardMaster",
            "CaptainSkillId_1 CaptainSkillId_2 CaptainSkillId_3 NormalSkillId_1 NormalSkillId_2 NormalSkillId_3",
            "CardSkillMaster"
        ),
        new("CardMaster", "CardPanelGroupId", "CardPanelMaster.PanelGroupId"),
        new("CardMaster", "StatusRateGroupId", "CardStatusRateMaster.GroupId"),
        new("CardMaster", "CostumeSdId?", "CostumeSdMaster"),
        new("CardMaster", "CostumeAnim2dId?", "CostumeAnim2dMaster"),
        new("CardMaster", "CostumeRouteMessageId?", "CTextMaster"),
        new("CardSkillMaster", "EffectGroupId", "CardSkillEffectGroupMaster.GroupId"),
        new("CardSkillMaster", "ConditionGroupId?", "CardSkillConditionMaster.GroupId"),
        new("CardSkillMaster", "TargetGroupId", "CardSkillTargetMaster.GroupId"),
        new("CardSkillEffectGroupMaster", "SkillEffectId", "CardSkillEffectMaster.EffectId"),
        new("CardPanelMaster", "BeforePanelId?", "CardPanelMaster"),
        new("CardPanelMaster", "EffectGroupId?", "CardPanelEffectMaster.GroupId"),
        new("CardPanelMaster", "ConsumeGroupId?", "CardPanelConsumeItemMaster.GroupId"),
        new("CardPanelConsumeItemMaster", "ItemId", "ItemMaster"),
        new("ItemMaster", "EventId?", "EventMaster"),
        new("GashaMaster", "ConditionGroupId", "GashaConditionMaster.GroupId"),
        new("GashaMaster", "DescriptionCardIds? PickupCardIds?", "CardMaster"),
        new("GashaConditionMaster", "GroupId", "GashaMaster"),
        new("GashaConditionMaster", "ConsumeId", "ItemMaster"),
        new("GashaConditionMaster", "GashaBonusGroupId?", "GashaBonusMaster.GroupId"),
        new("GashaBonusMaster", "ItemId", "ItemMaster"),
        new("GashaRarityLotteryMaster", "CardLotteryGroupId", "GashaCardLotteryMaster.GroupId"),
        new("GashaCardLotteryMaster", "CardId", "CardMaster"),
        new("ShopMedalMaster", "ShopItemGroupId", "ShopItemRewardMaster.GroupId"),
        new("ExchangeMaster", "ResourceId", "ItemMaster"),
        new("ExchangeItemMaster", "ExchangeId", "ExchangeMaster"),
        new("ExchangeItemMaster", "ExchangeRewardGroupId", "ExchangeRewardMaster.GroupId"),
        new("CampaignMaster", "ContentsGroupId", "CampaignContentsMaster.GroupId"),
        new("SubscriptionMaster", "LoginBonusId", "LoginBonusMaster"),
        new("SubscriptionMaster", "ExchangePtId", "ItemMaster"),
        new("CHomeBannerMaster", "TransitionId", "CTransitionMaster"),
        new("TutorialStepMaster", "TransitionId", "CTransitionMaster"),
        new("CTutorialImagesMaster", "Message?", "CTextMaster.TextKey"),
        new("LoginBonusDayMaster", "LoginBonusId", "LoginBonusMaster"),
        new("LoginBonusDayMaster", "RewardGroupId", "LoginBonusDayRewardMaster.GroupId"),
        new("LoginBonusMonthCharacterMaster", "CharacterId", "CharacterMaster"),
        new("CLoginBonusMessageMaster", "Id", "LoginBonusMaster"),
        new("CLoginBonusMessageMaster", "MessageKey", "CTextMaster.TextKey"),
        new("TitleMaster", "CharacterIds?", "CharacterMaster"),
        new("CTitleNumberMaster", "TitleId", "TitleMaster"),
        new("UserRankMaster", "RewardGroupId?", "UserRankRewardMaster.GroupId"),
        new("MissionActionMaster", "TransitionId", "CTransitionMaster"),
        new("CMissionMatchTopMaster", "ActionId", "MissionActionMaster"),
        new("MissionMaster", "MissionActionId", "MissionActionMaster"),
        new("MissionMaster", "MissionPeriodId", "MissionPeriodMaster"),
        new("MissionMaster", "MissionSheetId?", "MissionSheetMaster"),
        new("MissionMaster", "CharacterIds?", "CharacterMaster"),
        new("MissionMaster", "MissionRewardGroupId", "MissionRewardMaster.GroupId"),
        new("MissionSheetMaster", "MissionRewardGroupId", "MissionRewardMaster.GroupId"),
        new("MissionPeriodMaster", "ViewCharacterId", "CharacterMaster"),
        new("PracticeMenuMaster", "RewardLotteryGroupId_1", "PracticeMenuRewardLotteryMaster.GroupId"),
        new("PracticeMenuMaster", "CleanRewardGroupId", "PracticeMenuRewardMaster.GroupId"),
        new("PracticeMenuRewardLotteryMaster", "RewardGroupId", "PracticeMenuRewardMaster.GroupId"),
        new(
            "PracticeCourseRecommendMaster",
            "PracticeMenuId_1 PracticeMenuId_2? PracticeMenuId_3? PracticeMenuId_4? PracticeMenuId_5?",
            "PracticeMenuMaster"
        ),
        new("CHighlightMaster", "TechniqueCutGroupId", "CHighlightCutgroupMaster.TechniqueCutGroupId"),
        new("CHighlightCutgroupMaster", "TechniqueCutId", "TechniqueCutMaster"),
        new("CCheerHighlightMaster", "HighlightCutgroupId", "CHighlightCutgroupMaster.TechniqueCutGroupId"),
        new("CJoyCutMaster", "CutId", "TechniqueCutMaster"),
        new("CLeagueBeforematchIntroMaster", "IntroGroupId", "CLeagueBeforematchIntroGroupMaster.IntroGroupId"),
        new("CLeagueBeforematchIntroGroupMaster", "IntroCutGroupId", "CLeagueBeforematchIntroCutGroupMaster.IntroCutGroupId"),
        new("CLeagueBeforematchIntroCutGroupMaster", "CutId?", "TechniqueCutMaster"),
        new("TechniqueSpecialMaster", "CharacterId", "CharacterMaster"),
        new("TechniqueSpecialMaster", "AfterHighlightId", "CHighlightMaster"),
        new("MusicMaster", "TargetId?", "CharacterMaster"),
        new("CMatchMusicLotteryMaster", "MusicId", "MusicMaster"),
        new("CMatchCharacterMusicMaster", "MusicId", "MusicMaster"),
        new("IdMusicnameMaster", "MusicId", "MusicMaster"),
        new("LeagueClassMaster", "NextLeagueClassId?", "LeagueClassMaster"),
        new("LeagueClassMaster", "ClassUpRewardGroupId?", "LeagueRewardMaster.GroupId"),
        new("LeagueClassMaster", "ClassUpLeagueNpcId", "LeagueNpcMaster"),
        new("LeagueSeasonMaster", "LeagueSeasonRewardGroupId", "LeagueSeasonRewardMaster.GroupId"),
        new("LeagueSeasonRewardMaster", "LeagueClassId", "LeagueClassMaster"),
        new("LeagueSeasonRewardMaster", "RewardGroupId", "LeagueRewardMaster.GroupId"),
        new("LeagueNpcCardMaster", "CardId", "CardMaster"),
        new("LeagueAssistNpcMaster", "TitleTrophyId TitleLabelId", "TitleMaster"),
        new("LeagueResultItemLotteryMaster", "RewardId", "ItemMaster"),
        new("EventMaster", "Id", "StoryEventMaster.EventId"),
        new("EventMaster", "ViewCharacterIds", "CharacterMaster"),
        new("EventMaster", "ItemId?", "ItemMaster"),
        new("EventMaster", "ExchangeId?", "ExchangeMaster"),
        new("EventPointRewardMaster", "RewardGroupId", "EventRewardMaster.GroupId"),
        new("EventRankingRewardMaster", "RewardGroupId", "EventRewardMaster.GroupId"),
        new("EventVotePersonalRewardMaster", "RewardGroupId", "EventRewardMaster.GroupId"),
        new("EventEffectiveCardMaster", "CardId", "CardMaster"),
        new("EventEffectiveCardMaster", "EventSkillId", "CardSkillMaster"),
        new("EventVoteMaster", "StoryEventId", "StoryEventMaster"),
        new("EventActionBonusMaster", "EventId", "EventMaster"),
        new("EventStoryKeyMaster", "EventId", "EventMaster"),
        new("EventStoryKeyMaster", "ItemId", "ItemMaster"),
        new("EventStoryKeyMaster", "ShopMedalId", "ShopMedalMaster"),
        new("StoryOtherMaster", "NextStoryId?", "StoryOtherMaster"),
        new("StorySchoolMaster", "NextStoryId?", "StorySchoolMaster"),
        new("StoryEventMaster", "NextStoryId?", "StoryEventMaster"),
        new("StoryCardMaster", "NextStoryId?", "StoryCardMaster"),
        new("StoryCombinationMaster", "NextStoryId?", "StoryCombinationMaster"),
        new("StoryCombinationMaster", "CombinationId", "CharacterCombinationMaster"),
        new("StorySchoolMaster", "SchoolId", "SchoolMaster"),
        new("PasschatMessageMaster", "CharacterId", "CharacterMaster"),
        new("PasschatMessageMaster", "StampId?", "PasschatStampMaster"),
        new("PasschatStoryMaster", "CharacterIds", "CharacterMaster"),
        new("PasschatTeamMaster", "CharacterIds?", "CharacterMaster"),
        new("PasschatTriggerMaster", "MessageGroupId", "PasschatMessageMaster.GroupId"),
        new("PasschatTimerMaster", "MessageGroupId", "PasschatMessageMaster.GroupId"),
    ];

    /// <summary>The table that contains the rewards of a kind.</summary>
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
