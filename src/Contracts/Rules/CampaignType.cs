namespace QV.Rules;

/// <summary>What a campaign changes. The tables name it by its number.</summary>
public enum CampaignType
{
    STORY_POINT_UP = 1,
    PRACTICE_POINT_UP,
    RELIABILITY_UP,
    COMBINATION_UP,
    PRACTICE_ITEM_UP,
    LEAGUE_ITEM_UP,
    PRACTICE_SUCCESS_UP,
    REDUCE_AP,
    CARD_ENHANCE_UP,
    RANK_EXP_UP,
}
