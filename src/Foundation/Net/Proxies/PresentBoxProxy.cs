namespace QV.Proxy;

/// <summary>What receiving presents brought, and what stays in the box.</summary>
/// <param name="DiffUPresentData">Presents that changed.</param>
/// <param name="DiffUCardList">Cards that are new or grew.</param>
public sealed record PresentReceiveDO(
    IReadOnlyList<PresentReceiveFailVO> PresentReceiveFailList,
    IReadOnlyList<UPresentVO> DiffUPresentData,
    IReadOnlyList<UCardVO> DiffUCardList
)
{
    internal PresentReceiveDO(PresentReceiveFailVO[]? failed, UserGetVO changed)
        : this(failed ?? [], changed.u_present ?? [], changed.u_card ?? []) { }
}

public sealed class PresentBoxProxy : ProxyBase<PresentBoxProxy>
{
    PresentReceiveDO? tutorialPresents;

    /// <summary>
    /// Medals that the tutorial's list has given already, and that the player still sees in the box. They are not to be counted twice.
    /// </summary>
    public int UntakenMedals { get; private set; }

    /// <summary>The presents that wait. In the tutorial asking for them is what gives them.</summary>
    public async Task<Answer<PresentVO[]>> GetPresentList(bool isTutorial, CancellationToken token, CallOptions options = 0)
    {
        if (!isTutorial)
            return await Post("present/list", new(), static (PresentListResponseVO vo) => vo.action.present_list, token, options);
        var step = await TutorialProxy.Instance.TutorialStep<TutorialPresentResponseVO>((int)TutorialStep.PresentsReceived, token, options);
        return step.As(vo =>
        {
            tutorialPresents = new(vo.action.result.failed_presents, vo.common.user);
            UntakenMedals = vo.action.result.received_presents.Where(IsMedals).Sum(static present => present.reward_num);
            return vo.action.result.received_presents;
        });
    }

    static bool IsMedals(PresentVO present) =>
        present is { reward_type: (int)RewardType.Item, reward_id: ItemIds.Medals or ItemIds.FreeMedals or ItemIds.PaidMedals };

    /// <summary>The player has taken the tutorial's presents, or has left the box.</summary>
    public void EndLesson() => UntakenMedals = 0;

    /// <summary>Takes presents. In the tutorial they were given with the list: nothing is sent.</summary>
    public async Task<Answer<PresentReceiveDO>> ReceivePresent(
        bool isTutorial,
        int[] presents,
        CancellationToken token,
        CallOptions options = 0
    ) =>
        isTutorial && tutorialPresents != null
            ? new(tutorialPresents)
            : await Post(
                "present/receive",
                new PresentReceiveRequestVO { present_ids = presents },
                static (PresentReceiveResponseVO vo) => new PresentReceiveDO(vo.action.failed_presents, vo.common.user),
                token,
                options
            );

    public Task<Answer<PresentVO[]>> GetHistory(CancellationToken token, CallOptions options = 0) =>
        Post("present/history", new(), static (PresentHistoryResponseVO vo) => vo.action?.present_history ?? [], token, options);
}
