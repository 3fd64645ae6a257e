/*
 * Builds the table that leads from a call's path to the code that carries it out. Each group of
 * calls registers its rules in one shared collection, and the call handler looks them up there.
 * The overloads of Add wrap typed methods into the one shape that the table holds.
 */
namespace QV.LocalServer;

/// <summary>Handles a call. Null stands for an answer without content.</summary>
delegate ResponseBaseVO? Rule(Visit visit, object request);

/// <summary>The rules of all calls.</summary>
static class RuleBook
{
    /// <summary>
    /// Built once, on first use. A path registered twice makes Add throw, so the table is not built
    /// at all.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Rule> All = Make();

    static Dictionary<string, Rule> Make()
    {
        var rules = new Rules();
        AccountCalls.Register(rules);
        CommunityCalls.Register(rules);
        EnergyCalls.Register(rules);
        TakeOverCalls.Register(rules);
        TutorialCalls.Register(rules);
        HomeCalls.Register(rules);
        PresentCalls.Register(rules);
        MissionCalls.Register(rules);
        DeckCalls.Register(rules);
        CardCalls.Register(rules);
        CardBoardCalls.Register(rules);
        GrowthBoardCalls.Register(rules);
        CharacterCalls.Register(rules);
        ScoutCalls.Register(rules);
        ShopCalls.Register(rules);
        ExchangeCalls.Register(rules);
        PracticeCalls.Register(rules);
        FriendCalls.Register(rules);
        ProfileCalls.Register(rules);
        MessengerCalls.Register(rules);
        StoryCalls.Register(rules);
        LeagueCalls.Register(rules);
        DoublesCalls.Register(rules);
        VoteCalls.Register(rules);
        DeveloperCalls.Register(rules);
        return rules.All;
    }
}

sealed class Rules
{
    public Dictionary<string, Rule> All { get; } = [];

    /// <summary>
    /// The cast needs the request type declared for the call to be TRequest or derived from it;
    /// otherwise the call ends as a server fault.
    /// </summary>
    public void Add<TRequest>(string path, Func<Visit, TRequest, ResponseBaseVO?> rule)
        where TRequest : RequestBaseVO => All.Add(path, (visit, request) => rule(visit, (TRequest)request));

    public void Add<TRequest>(string path, Action<Visit, TRequest> rule)
        where TRequest : RequestBaseVO =>
        All.Add(
            path,
            (visit, request) =>
            {
                // The null that follows makes the call handler create the empty answer.
                rule(visit, (TRequest)request);
                return null;
            }
        );

    public void Add(string path, Action<Visit> rule) => Add<RequestBaseVO>(path, (visit, _) => rule(visit));

    public void Add(string path, Func<Visit, ResponseBaseVO?> rule) => Add<RequestBaseVO>(path, (visit, _) => rule(visit));
}
