using QV.Practice.Api;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>Checks the course that is to be started, and starts it.</summary>
static class PracticeCreateCourseModel
{
    static int[] Course => PracticeTmpCourseData.Instance.Apply.GetAll();

    public static bool IsCreatePracticeCourse() => Course.Any(static id => id > 0);

    public static bool IsCostOverAp() => PracticeCampaign.MenusOf(Course).Sum(PracticeCampaign.CostOf) > ProxyBase.User!.NowAp;

    /// <summary>After a refusal it ends when the player has closed the notice.</summary>
    public static async Task<bool> StartPractice(IReadOnlyList<int> bringItemIds, bool isRecommend, CancellationToken token)
    {
        const int set = QVConstants.Practice.USE_INGAME_DECK_NUMBER;
        // The server practises only with a set that it has stored.
        bool hasSet =
            PracticeUserDataDeck.IsNotCreatePracticeDeckOnServer(set)
            || await PracticeApiDataManager.SaveDeck(PracticeUserDataDeck.GetPracticeDeck(set), token);
        return hasSet && await PracticeApiDataManager.PracticeStart(Course, bringItemIds, isRecommend, token);
    }
}
