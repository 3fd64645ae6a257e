namespace QV.Practice;

/// <summary>All that the results of a course show. Ranks and levels carry their progress as the fraction.</summary>
/// <param name="IsOpenedSubscription">The pass raised this course's points.</param>
public sealed record PracticeResultData(
    PracticeResultUserInformationDialogData UserInfoDialogData,
    IReadOnlyList<PracticeResultCharaInforCellData> TeamInfoDataList,
    IReadOnlyList<string> CategoryBonusDescriptionList,
    IReadOnlyList<EventReward> EventRewardList,
    bool IsOpenedGetItemUpCampaign,
    bool IsOpenedSubscription
)
{
    public required IReadOnlyList<int> ReleaseStoryList { get; init; }
    public required IReadOnlyList<int> ReleaseEventStoryList { get; init; }
    public required IReadOnlyList<int> ReleaseCombinationStoryList { get; init; }

    /// <summary>The pair whose level rose most, the first of equals; null when none rose.</summary>
    public static PracticeResultCooperationUpData? GetCooperationPair(IEnumerable<PracticeResultCharaInforCellData> team) =>
        (
            from member in team
            from pair in member.CoopCellDataList
            where (int)pair.NextLevel > (int)pair.PrevLevel
            select new PracticeResultCooperationUpData(member.CharaId, pair.CharaId, (int)pair.PrevLevel, (int)pair.NextLevel)
        ).MaxBy(static pair => pair.NextLevel - pair.PrevLevel);
}

/// <param name="RankRestPoint">What is missing to the next rank; none in the highest.</param>
public sealed record PracticeResultUserInformationDialogData(
    float PrevRank,
    float NextRank,
    int PlayerRankUpGetPoint,
    int? RankRestPoint,
    IReadOnlyList<PracticeMenuResultElement> PracticeMenuResultList,
    IReadOnlyList<PracticeResultSchoolPointData> PracticeResultSchoolPointList,
    IReadOnlyList<PracticeResultRewardItemData> PracticeResultRewardItemList
);

public sealed record PracticeMenuResultElement(PracticeMenuMaster MenuMaster, PracticeMenuResult Result);

/// <param name="PrevRank">The school's released stories.</param>
/// <param name="RestPoint">What is missing to its next story; 0 when all are released.</param>
public sealed record PracticeResultSchoolPointData(int School, float PrevRank, float NextRank, int RestPoint, int GetPoint);

public sealed record PracticeResultRewardItemData(int ItemId, int Amount);

public sealed record PracticeResultCooperationUpData(int FirstId, int SecondId, int PrevLevel, int NextLevel);
