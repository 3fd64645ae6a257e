using System.Globalization;

namespace QV.Proxy;

public sealed partial class UUserDO
{
    /// <summary>Stands for "never" where the server has to tell a date.</summary>
    const string UnsetTime = "1970-01-01 09:00:00";

    public int PromoteReview => VO.is_promote_review;
    public TutorialStep GetTutorialStep => (TutorialStep)VO.tutorial_step;
    public bool IsTutorialCompleted => VO.tutorial_step > (int)Proxy.TutorialStep.Finished;

    /// <summary>Practice stamina now: it comes back by the clock, up to what the manager's rank allows.</summary>
    public int NowAp =>
        Recovered(
            VO.ap,
            Master.UserRankMasterTable.FindById(VO.rank)?.ApLimit,
            "RECOVERY_TIME_AP",
            VO.ap_last_update_at == UnsetTime ? VO.last_login_at : VO.ap_last_update_at
        );

    /// <summary>Match stamina now.</summary>
    public int NowMp => Recovered(VO.mp, Master.NumberSetting("MAX_VALUE_MP"), "RECOVERY_TIME_MP", VO.mp_last_update_at);

    static DatabaseManager Master => DatabaseManager.Instance;

    /// <summary>Without a limit, an interval or a time to count from, the stored value stands.</summary>
    static int Recovered(int stored, int? limit, string intervalKey, string? since)
    {
        if (
            limit is not { } most
            || stored >= most
            || Master.NumberSetting(intervalKey) is not { } interval
            || interval <= 0
            || !DateTime.TryParse(since, CultureInfo.InvariantCulture, out var start)
        )
            return stored;
        float seconds = (float)(ServerClock.Instance.Now - start).TotalSeconds;
        return (int)Math.Clamp(stored + Math.Truncate(seconds / interval), stored, most);
    }
}
