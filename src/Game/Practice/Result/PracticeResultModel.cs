/*
 * Builds the PracticeResultData of a finished course by comparing the two snapshots that ProxyBase
 * holds. CreatePracticeResult passes them, or the current deck, to one helper for each part: rank,
 * menus, school points, rewards and the characters with their pairs. Ranks and school stories come
 * out as a whole number plus a fraction of the way to the next. Both snapshots and their UserData
 * must be present.
 */
using Performances;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>Works out a course's gains: the difference that the answer to its end has made to the player's data.</summary>
public static class PracticeResultModel
{
    /// <summary>
    /// Keeps the fraction below 1, so that a full band does not read as the next rank.
    /// </summary>
    const float MostRankProgress = 0.9999f;

    static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>To be called before any other answer arrives.</summary>
    public static PracticeResultData CreatePracticeResult(IReadOnlyList<EventReward> eventRewards)
    {
        UserGetDO now = ProxyBase.Data!;
        UserGetDO before = ProxyBase.PrevData!;
        var practice = PracticeUserDataPractice.GetPractice();
        var deck = PracticeTmpIngameDeck.Instance.GetUseDeckCharaList();
        // The lazy helpers are spread into lists here, so they are evaluated while both snapshots
        // are still the right ones.
        return new(
            new(
                RankOf(before),
                RankOf(now),
                now.UserData!.RankExp - before.UserData!.RankExp,
                RankExpInfo.Between(Tables, PlayerStanding.Of(before), PlayerStanding.Of(now)).RemainPoint,
                [.. MoldingMenuResultList()],
                [.. Tables.SchoolMasterTable.Rows.Select(static school => MoldingSchoolPoint(school.Id))],
                [.. MoldingRewardItemList(before, now).Where(static reward => Tables.ItemMasterTable.FindById(reward.ItemId) != null)]
            ),
            [.. MoldingTeamInfoDataList(deck)],
            PracticeMenuBonus.GetCategoryBornusDescriptionByMaster(
                Tables.PracticeCategoryBonusMasterTable.FindById(practice.CategoryBonusId)
            ),
            eventRewards,
            IsOpenedGetItemUpCampaign(practice.CampaignGroupIds ?? ""),
            Tables.SubscriptionMasterTable.FindById(practice.SubscriptionId) != null
        )
        {
            ReleaseStoryList = QVConstants.Story.School.GetReleaseStoryIdList(),
            ReleaseEventStoryList = QVConstants.Story.Event.GetReleaseStoryIdList(),
            ReleaseCombinationStoryList = PracticeResultDataLoader.GetReleaseCombinationStoryIdList(),
        };
    }

    /// <summary>
    /// Each snapshot is measured against the band of its own rank, so a rank-up changes the whole
    /// number as well as the fraction.
    /// </summary>
    static float RankOf(UserGetDO data) =>
        GetNextPlayerRankRate(data.UserData!.Rank, data.UserData.RankExp, Tables.UserRankMasterTable.FindById(data.UserData.Rank));

    /// <summary>
    /// Both ends of the band are inclusive, hence the added 1. Rank 5 with a band from 100 to 199
    /// and 150 points gives 50 / 100, so 5.5. Without a band row the bare rank is returned.
    /// </summary>
    static float GetNextPlayerRankRate(int rank, int exp, UserRankMaster? band) =>
        band == null ? rank : rank + Math.Clamp((exp - band.RankExpFrom) / (band.RankExpTo + 1f - band.RankExpFrom), 0, MostRankProgress);

    /// <summary>
    /// Keeps the order of the course and leaves out menus whose status is 0 or that have no master
    /// row.
    /// </summary>
    static IEnumerable<PracticeMenuResultElement> MoldingMenuResultList() =>
        from menu in PracticeMainSequenceModel.Course
        let master = Tables.PracticeMenuMasterTable.FindById(menu.PracticeMenuId)
        where menu.ResultStatus != 0 && master != null
        select new PracticeMenuResultElement(master, PracticeMainSequenceModel.ResultOf(menu.ResultStatus));

    static PracticeResultSchoolPointData MoldingSchoolPoint(int school)
    {
        // A school without a row counts as 0 points, and negative points are raised to 0.
        int Points(bool isPrevious) => Math.Max(PracticeUserDataShool.GetTableBySchoolId(school, isPrevious)?.StoryPoint ?? 0, 0);
        int[] releasePoints =
        [
            .. from story in Tables.StorySchoolMasterTable.Rows where story.SchoolId == school select story.ReleasePoint,
        ];
        var (rate, rest) = GetStoryPtData(Points(false), releasePoints);
        return new(school, GetStoryPtData(Points(true), releasePoints).Rate, rate, rest, Points(false) - Points(true));
    }

    /// <summary>The released stories with the progress to the next, and the points that are missing to it.</summary>
    public static (float Rate, int RestPoint) GetStoryPtData(int pt, int[] releasePoints)
    {
        // The first threshold above pt belongs to the next story, so the array must be ascending;
        // a threshold reached exactly counts as released. With 100, 300, 600 and 150 points next
        // is 1, the rate 1 + 50 / 200 = 1.25 and the rest 150.
        int next = Array.FindIndex(releasePoints, point => point > pt);
        // Reached when all the stories are released, and also when the school has none.
        if (next < 0)
            return (releasePoints.Length + QVConstants.Practice.MAX_GAUGE_VALUE, 0);
        // For the first story the index is -1, which gives 0: 40 points towards 100 make a rate of
        // 0.4 and a rest of 60.
        int from = releasePoints.ElementAtOrDefault(next - 1);
        int to = releasePoints[next];
        return (next + (pt - from) / (float)(to - from), to - pt);
    }

    /// <summary>What did not fit among the items has come as a present.</summary>
    static IEnumerable<PracticeResultRewardItemData> MoldingRewardItemList(UserGetDO before, UserGetDO now)
    {
        // Rows are matched by key, and a row that is new counts with its whole amount. Items that
        // were used up or unchanged drop out.
        var items = now
            .Item.Select(row => new PracticeResultRewardItemData(
                row.Value.ItemId,
                row.Value.Num - (before.Item.TryGetValue(row.Key, out var old) ? old.Num : 0)
            ))
            .Where(static gain => gain.Amount > 0)
            .DistinctBy(static gain => gain.ItemId);
        // A present counts when its key is new since the previous snapshot and it came by the
        // practice result route.
        var presents =
            from row in now.Present
            where row.Value.RouteId == QVConstants.App.RewardRoute.ROUTE_PRACTICE_RESULT_ID && !before.Present.ContainsKey(row.Key)
            select new PracticeResultRewardItemData(row.Value.RewardId, row.Value.RewardNum);
        // Merges both sources by item: 3 among the items and 2 as a present become one entry of 5.
        return items
            .Concat(presents)
            .GroupBy(
                static gain => gain.ItemId,
                static (id, gains) => new PracticeResultRewardItemData(id, gains.Sum(static gain => gain.Amount))
            );
    }

    /// <summary>
    /// A deck character without a row in the previous data is left out, as there is nothing to
    /// measure the gain against.
    /// </summary>
    static IEnumerable<PracticeResultCharaInforCellData> MoldingTeamInfoDataList(List<int> deck) =>
        from id in deck
        let before = PracticeUserDataChara.GetCharaByCharaId(id, prevDataFLg: true)
        where before != null
        let gain = PracticeUserDataChara.GetCharaByCharaId(id)!.PracticePt - before.PracticePt
        select new PracticeResultCharaInforCellData(id, before.PracticePt, gain, [.. MoldingCoopData(id, deck)]);

    static IEnumerable<PracticeResultCharaInforCoopCellData> MoldingCoopData(int charaId, List<int> deck)
    {
        // Each member is checked against the rest of the deck; a pair without a row of its own or
        // a master row yields nothing.
        foreach (int partner in deck)
            if (
                partner != charaId
                && PracticeUserDataCharaCombo.GetTableByCharaIdPair(charaId, partner) is { } now
                && Tables.CharacterCombinationMasterTable.FindById(now.CombinationId) is { } master
            )
            {
                var before = PracticeUserDataCharaCombo.GetTableByComboId(now.CombinationId, prevDataFLg: true);
                // The new level includes the progress from its experience, while the previous one
                // is passed as stored. GetCooperationPair therefore casts both to int: from 3 to
                // 3.6 is no rise.
                float level = PracticeCharacterInfoListModel.GetCombinationLv(Tables, master, now.CombinationLv, now.CombinationExp);
                yield return new(partner, before.CombinationLv, level, now.CombinationExp - before.CombinationExp);
            }
    }

    /// <summary>
    /// Goes by the campaign groups stored with the course, not by the present time; one matching
    /// row of the item type is enough.
    /// </summary>
    static bool IsOpenedGetItemUpCampaign(string groupIds)
    {
        var groups = IdList.Read(groupIds);
        return Tables.CampaignContentsMasterTable.Rows.Any(row =>
            groups.Contains(row.GroupId) && row.EffectType == (int)CampaignType.PRACTICE_ITEM_UP
        );
    }
}
