namespace QV.LocalServer;

/// <summary>The steps of the tutorial and their rewards.</summary>
static class TutorialCalls
{
    static readonly Reward[] Presents =
    [
        new(RewardType.Item, ItemIds.FreeMedals, 300),
        new(RewardType.Item, 8000001, 10),
        new(RewardType.Item, 6000001, 3),
        new(RewardType.Item, 7000001, 3),
        new(RewardType.Item, 9000001, 1),
    ];

    public static void Register(Rules rules)
    {
        rules.Add<TutorialRequestVO>("tutorial/step", Reach);
        rules.Add("tutorial/skip", static visit => Advance(visit, TutorialStep.End));
        rules.Add(
            "tutorial/league/targets",
            static visit => new MatchBattleSelectResponseVO { action = new() { battle_targets = [Rival(visit)] } }
        );
        rules.Add<MatchBattleStartRequestVO>("tutorial/league/start", Start);
    }

    /// <summary>
    /// Starts the tutorial's match. It is not stored as an open match; only the chosen assist is moved to the front, where <see
    /// cref="SettleMatch"/> takes it.
    /// </summary>
    static MatchBattleStartResponseVO Start(Visit visit, MatchBattleStartRequestVO request)
    {
        visit.Offers.assists = [.. visit.Offers.assists.OrderByDescending(assist => assist.id == request.assist_id)];
        return new() { action = Rival(visit) };
    }

    static LeagueTargetVO Rival(Visit visit) =>
        visit.User.tutorial_step < (int)TutorialStep.Finished
            ? visit.WeakestRival()
            : throw new Refusal(Code.NotAllowed, "チュートリアルは終わりました");

    static ResponseBaseVO? Reach(Visit visit, TutorialRequestVO request)
    {
        var step = (TutorialStep)request.next_tutorial_step_num;
        if (request.next_tutorial_step_num is < 0 or > (int)TutorialStep.End)
            throw new Refusal(Code.BadRequest, "");
        var (presents, match) = Advance(visit, step);
        return step switch
        {
            TutorialStep.PresentsReceived => new TutorialPresentResponseVO
            {
                action = new()
                {
                    result = new() { received_presents = [.. presents.Select(PresentCalls.Show)], failed_presents = [] },
                },
            },
            TutorialStep.MatchEnded => new TutorialMatchResultResponseVO
            {
                action = new() { result = match ?? new() { reward_items = [] } },
            },
            _ => null,
        };
    }

    /// <summary>The presents that the tutorial still has for the player. The first list call gives them, but their badge comes before.</summary>
    public static IEnumerable<Reward> PresentsAhead(Visit visit) =>
        visit.User.tutorial_step < (int)TutorialStep.PresentsReceived
            ? Presents.Where(present => visit.Master.ItemMasterTable.FindById(present.Id) != null)
            : [];

    /// <summary>Gives everything between the old step and the new one. A lower step changes nothing.</summary>
    static (List<UPresentVO> Presents, MatchResultVO? Match) Advance(Visit visit, TutorialStep step)
    {
        var before = (TutorialStep)visit.User.tutorial_step;
        bool Passes(TutorialStep mark) => before < mark && mark <= step;
        var presents = new List<UPresentVO>();
        if (Passes(TutorialStep.PresentsReceived))
            foreach (var present in PresentsAhead(visit))
            {
                presents.Add(visit.AddPresent(present, RouteId.Tutorial));
                visit.Open(presents[^1]);
            }
        visit.Count(MissionAction.Present, presents.Count);
        var match = Passes(TutorialStep.MatchEnded) ? SettleMatch(visit) : null;
        if (step > before)
            visit.User.tutorial_step = (int)step;
        return (presents, match);
    }

    /// <summary>The tutorial's match is always won, and its cheer always succeeds.</summary>
    static MatchResultVO? SettleMatch(Visit visit)
    {
        if (
            visit.Rows<UDeckVO>().Find(deck => deck.number == visit.User.main_deck_number) is not { } deck
            || (visit.Offers.assists.FirstOrDefault() ?? visit.FindAssists().FirstOrDefault()) is not { } assist
        )
            return null;
        var rival = visit.WeakestRival();
        var score = new MatchScore(2, 1, new());
        visit.Remember(new() { league = LeagueCalls.Describe(rival, score, visit.Now) });
        visit.Count(MissionAction.Cheer);
        return visit.Settle(deck, rival, assist, score);
    }

    /// <summary>Creates an account that has skipped the tutorial, and returns its login.</summary>
    public static string AddRookie(Visit visit)
    {
        string login = AccountCalls.OpenAccount(visit);
        Advance(visit, TutorialStep.End);
        return login;
    }
}
