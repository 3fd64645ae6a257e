using Performances;
using QV.Practice.Api;

namespace QV.Practice;

/// <summary>Where the course stands. Every answer is read from the server's rows, so a course can be resumed at any step.</summary>
public static class PracticeMainSequenceModel
{
    public enum MainSequenceState
    {
        NotReachPracticeMenu,
        ReachingPracticeMenu,
        ReachedAllPracticeMenu,
    }

    public static List<UPracticeMenuDO> Course => PracticeUserDataPracticeMenu.GetCourceMenu(PracticeUserDataPractice.GetPractice());

    static List<int> Joined => PracticeTmpIngameDeck.Instance.GetJoinCharaIdList();

    public static MainSequenceState GetMainSequenceState() =>
        PracticeUserDataPractice.GetPractice().PracticeStatus == (int)PracticeStatus.Reached || PracticeLostResult.Instance.Data != null
            ? MainSequenceState.ReachedAllPracticeMenu
        : GetReachingPracticeMenu() != null ? MainSequenceState.ReachingPracticeMenu
        : MainSequenceState.NotReachPracticeMenu;

    public static UPracticeMenuDO? GetReachingPracticeMenu() =>
        Course.Find(static menu => menu.PracticeMenuStatus == (int)PracticeStatus.Reaching);

    public static UPracticeMenuDO? GetLastReachedPracticeMenu() =>
        Course.FindLast(static menu => menu.PracticeMenuStatus == (int)PracticeStatus.Reached);

    public static PracticeMenuMaster MasterOf(UPracticeMenuDO menu) =>
        DatabaseManager.Instance.PracticeMenuMasterTable.FindById(menu.PracticeMenuId)
        ?? throw new InvalidDataException($"There is no practice menu {menu.PracticeMenuId}");

    public static Task<bool> StartPracticeMenu(CancellationToken token) => PracticeApiDataManager.PracticeMenuStart(Joined, token);

    /// <summary>Null when the request failed.</summary>
    public static async Task<PracticeMenuResultData?> EndPracticeMenu(PracticeMenuEndData data, CancellationToken token) =>
        await PracticeApiDataManager.PracticeMenuEnd(data.IsClearItem, data.ItemHistory.History, Joined, token) is { } answer
            ? CreateMenuResult(answer, data.MenuId)
            : null;

    static PracticeMenuResultData CreateMenuResult(PracticeMenuEndVO menuResult, int menuId) =>
        new(
            menuId,
            ResultOf(menuResult.score_status),
            [.. menuResult.reward_data.Select(static drop => new PracticeMenuRewardDropItemData(drop.item_id, drop.item_num))]
        );

    /// <summary>A score status outside the four results counts as the nearest of them.</summary>
    public static PracticeMenuResult ResultOf(int status) =>
        (PracticeMenuResult)Math.Clamp(status, (int)PracticeMenuResult.Fail, (int)PracticeMenuResult.SuperSuccess);

    public static Task LoadUseInGameSkeleton() =>
        PracticeSkeletonDataManager.Instance.GetSkeletonDataList(PracticeTmpIngameDeck.Instance.GetUseDeckCharaList());
}

/// <summary>Tells the title whether there is a course to go on with. It asks before the master tables are there.</summary>
public static class PracticeResumeMainSequence
{
    public static bool IsSuspendedPractice => ProxyBase.Data?.Practice.Values.LastOrDefault()?.PracticeStatus > (int)PracticeStatus.NotSet;

    /// <summary>True also when only the results are left to be seen.</summary>
    public static bool CanResume => IsSuspendedPractice || PracticeLostResult.Instance.Data != null;
}

/// <summary>What the player did before a menu began.</summary>
public sealed record PracticeMenuEndData(int MenuId, StartType StartType, bool IsClearItem, PracticeOprationUseItemHistory ItemHistory);

/// <summary>What the server decided for a menu.</summary>
public sealed record PracticeMenuResultData(
    int MenuId,
    PracticeMenuResult ResultType,
    IReadOnlyList<PracticeMenuRewardDropItemData> DropItemList
);

public sealed record PracticeMenuRewardDropItemData(int Id, int Num);
