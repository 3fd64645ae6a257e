namespace QV.Proxy;

public sealed partial class UUserDO
{
    public int PromoteReview => VO.is_promote_review;
    public TutorialStep GetTutorialStep => (TutorialStep)VO.tutorial_step;
    public bool IsTutorialCompleted => VO.tutorial_step > (int)Proxy.TutorialStep.Finished;

    /// <summary>The current practice stamina. It recovers with time, up to the limit of the manager's rank.</summary>
    public int NowAp => Recovered(VO.ap, Master.UserRankMasterTable.FindById(VO.rank)?.ApLimit, "RECOVERY_TIME_AP", ApSince);

    /// <summary>The time from which practice stamina recovers. Before its first use that is the last login.</summary>
    public string? ApSince => VO.ap_last_update_at == QVConstants.App.Common.UNIX_EPOCH_TEXT ? VO.last_login_at : VO.ap_last_update_at;

    /// <summary>The current match stamina.</summary>
    public int NowMp => Recovered(VO.mp, Master.NumberSetting("MAX_VALUE_MP"), "RECOVERY_TIME_MP", VO.mp_last_update_at);

    static DatabaseManager Master => DatabaseManager.Instance;

    /// <summary>Returns the stored value if the limit, the interval or the start time is missing.</summary>
    static int Recovered(int stored, int? limit, string intervalKey, string? since) =>
        limit is { } most && Master.NumberSetting(intervalKey) is > 0 and var interval && Period.Read(since) is { } start
            ? Stamina.At(ServerClock.Instance.Now, stored, start, interval, most)
            : stored;
}
