namespace QV.Proxy;

/// <summary>The result of collecting presents.</summary>
/// <param name="DiffUPresentData">The presents that have changed.</param>
/// <param name="DiffUCardList">The cards that are new or have changed.</param>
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
    /// Medals that the server granted with the tutorial's list, but that the player still sees in the box. They must not be counted twice.
    /// </summary>
    public int UntakenMedals { get; private set; }

    /// <summary>The presents in the box. In the tutorial, the server grants them with this request.</summary>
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

    /// <summary>Called when the player has collected the tutorial's presents or left the box.</summary>
    public void EndLesson() => UntakenMedals = 0;

    /// <summary>Collects presents. In the tutorial nothing is sent, because the server has already granted them.</summary>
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
