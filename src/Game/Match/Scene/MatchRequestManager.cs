using QV.Temporary;
using MatchType = QV.Api.MatchType;

namespace QV.Match;

/// <summary>
/// Sends the cheer's two requests behind the match, one after the other. After a failure nothing more is sent, and the player is
/// told when the result is due. It is released with the match, which ends its waits.
/// </summary>
public sealed class MatchRequestManager : QVSingletonComponent<MatchRequestManager>
{
    const CallOptions Options = CallOptions.NoLoading | CallOptions.OwnErrors;
    Task last = Task.CompletedTask;

    /// <summary>Stays set after a failure, so that no result is sent.</summary>
    public bool IsOnRequest => IsRequestError || !last.IsCompleted;
    public bool IsRequestError { get; private set; }

    static bool IsDoubles => TemporaryVariable.Match.MatchType == MatchType.EVENT_DOUBLES;

    public Task CheerStartRequest(SkipFlags skipFlags) =>
        last = Send(
            last,
            () =>
                IsDoubles
                    ? EventDoublesBattleCheerProxy.Instance.Start((int)skipFlags, Lifetime, Options)
                    : LeagueBattleCheerProxy.Instance.Start((int)skipFlags, Lifetime, Options)
        );

    /// <param name="cheer">None when no song was played.</param>
    public Task CheerEndRequest(CheerData? cheer, SkipFlags skipFlags) =>
        last = Send(
            last,
            () =>
                IsDoubles
                    ? EventDoublesBattleCheerProxy.Instance.Finish(ForDoubles(cheer), (int)skipFlags, Lifetime, Options)
                    : LeagueBattleCheerProxy.Instance.Finish(cheer, (int)skipFlags, Lifetime, Options)
        );

    /// <summary>Both records have the same keys.</summary>
    static EventDoublesCheerData? ForDoubles(CheerData? cheer) =>
        cheer == null ? null : WireJson.Read<EventDoublesCheerData>(WireJson.Write(cheer));

    async Task Send(Task earlier, Func<Task<Answer<ResponseBaseVO>>> call)
    {
        await earlier;
        if (!IsRequestError && await call() is { IsOk: false } answer)
            OnCheerApiError(answer.Refusal).Forget();
    }

    async Task OnCheerApiError(Refusal? refusal)
    {
        IsRequestError = true;
        await Wait.Until(static () => MatchManager.Instance is { IsResultState: true }, Lifetime);
        await TellServerError(refusal);
    }

    /// <summary>Leads to the title, where the match can be resumed.</summary>
    public static async Task TellServerError(Refusal? refusal)
    {
        // A failure without a refusal has a dialog of its own, which may lead away too.
        await Wait.While(static () => DialogManager.Instance.IsShow && !ProxyBase.IsLeaving, App.Current.Quitting.Token);
        await TellServerError(refusal?.Message ?? "サーバーと通信できませんでした");
    }

    public static Task TellServerError(string message) => ProxyBase.GoTitleDialog("サーバーエラー", message);
}
