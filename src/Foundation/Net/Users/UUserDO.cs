namespace QV.Proxy;

public sealed partial class UUserDO
{
    public int PromoteReview => VO.is_promote_review;
    public TutorialStep GetTutorialStep => (TutorialStep)VO.tutorial_step;
    public bool IsTutorialCompleted => VO.tutorial_step > (int)Proxy.TutorialStep.Finished;

    /// <summary>Practice stamina now: it comes back by the clock, up to what the manager's rank allows.</summary>
    public int NowAp => Recovered(VO.ap, Master.UserRankMasterTable.FindById(VO.rank)?.ApLimit, "RECOVERY_TIME_AP", ApSince);

    /// <summary>From when practice stamina comes back. Before its first use that is the last login.</summary>
    public string? ApSince => VO.ap_last_update_at == QVConstants.App.Common.UNIX_EPOCH_TEXT ? VO.last_login_at : VO.ap_last_update_at;

    /// <summary>Match stamina now.</summary>
    public int NowMp => Recovered(VO.mp, Master.NumberSetting("MAX_VALUE_MP"), "RECOVERY_TIME_MP", VO.mp_last_update_at);

    static DatabaseManager Master => DatabaseManager.Instance;

    /// <summary>Without a limit, an interval or a time to count from, the stored value stands.</summary>
    static int Recovered(int stored, int? limit, string intervalKey, string? since) =>
        limit is { } most && Master.NumberSetting(intervalKey) is > 0 and var interval && Period.Read(since) is { } start
            ? Stamina.At(ServerClock.Instance.Now, stored, start, interval, most)
            : stored;
}
