/*
 * Runs a league match from the choice of an opponent to its history. Visit.Offers keeps the
 * opponents and assists on offer, so that a match can only start with something the player was
 * shown. Start copies deck, opponent and assist into an OpenMatch, the two cheer calls move its
 * process_mode on, and Finish settles it with the stored teams. Playing guards these later calls
 * and refuses them without a running match. Resume returns the open match, with its result if it
 * has one, so that a client can pick it up again.
 */
namespace QV.LocalServer;

/// <summary>League matches, from the choice of an opponent to the result.</summary>
static class LeagueCalls
{
    /// <summary>
    /// The change of a team's strength, in percent, after which it gets new opponents. The offered assists are included.
    /// </summary>
    const int LargestGrowth = 3;

    /// <summary>The number of ranks after which the offered assists are replaced, because they no longer suit the player.</summary>
    const int RanksWithAssists = 5;

    public static void Register(Rules rules)
    {
        rules.Add<LeagueTopRequestVO>("league/top", Enter);
        rules.Add("league/targets", ListTargets);
        rules.Add("league/targets/refresh", RefreshTargets);
        rules.Add("league/assists", static visit => new MatchAssistSelectResponseVO { action = new() { assists = Assists(visit) } });
        rules.Add("league/assists/refresh", RefreshAssists);
        rules.Add<MatchBattleStartRequestVO>("league/battle/start", Start);
        rules.Add<LeagueBattleCheerStartRequestVO>("league/battle/cheer/start", StartCheer);
        rules.Add<LeagueBattleCheerFinishRequestVO>("league/battle/cheer/finish", FinishCheer);
        rules.Add<MatchResultRequestVO>("league/battle/finish", Finish);
        rules.Add<MatchHistoryRequestVO>("league/battle/history", ListHistory);
        rules.Add("league/resume/check", Resume);
    }

    static LeagueTopResponseVO Enter(Visit visit, LeagueTopRequestVO request)
    {
        if (request.is_delete_league_cache)
            visit.ForgetMatch();
        // Past seasons are settled first, because that can change what the answer below reads.
        visit.SettleSeasons();
        return new()
        {
            action = new()
            {
                present_count = visit.OpenPresents().Count(),
                current_league_season_id = visit.CurrentSeason?.Id ?? 0,
                is_enabled_target_refresh = MayRefreshTargets(visit),
            },
        };
    }

    /// <summary>The opponents on offer. They are replaced when the player's strength has changed too much.</summary>
    static MatchBattleSelectResponseVO ListTargets(Visit visit)
    {
        var offers = visit.Offers;
        // Clearing the list is enough: Targets sees that it is empty, finds new opponents and
        // stores the new strength.
        if (HasChanged(OwnPower(visit), offers.targets_power))
            offers.targets = [];
        return new() { action = new() { battle_targets = Targets(visit) } };
    }

    /// <summary>Whether a team needs other opponents than those that were chosen for this earlier strength.</summary>
    public static bool HasChanged(int power, int before) => Math.Abs(power - before) * 100 > before * LargestGrowth;

    /// <summary>
    /// Adds up the strength of the three parts with the indexes 0, 1 and 2.
    /// </summary>
    static int OwnPower(Visit visit) => Enumerable.Range(0, 3).Sum(visit.OwnPower);

    static bool IsClassUp(Visit visit) => visit.Master.IsClassUpBattle(visit.User.league_class_id, visit.User.league_point);

    /// <summary>The opponents that were offered before. They are replaced in a new class, and when a class-up battle becomes due.</summary>
    static LeagueTargetVO[] Targets(Visit visit)
    {
        var offers = visit.Offers;
        bool isClassUp = IsClassUp(visit);
        if (offers.targets.Length == 0 || offers.targets_class != visit.User.league_class_id || offers.is_class_up != isClassUp)
        {
            // A class-up battle has a single opponent. The class, strength and class-up state are
            // stored with the choice, because the next calls compare against them.
            offers.targets = isClassUp ? [visit.ClassUpRival()] : visit.FindRivals();
            offers.targets_class = visit.User.league_class_id;
            offers.targets_power = OwnPower(visit);
            offers.is_class_up = isClassUp;
        }
        return offers.targets;
    }

    /// <summary>The interval starts with the last refresh. A finished match ends it early.</summary>
    static bool MayRefreshTargets(Visit visit) =>
        !(Period.Read(visit.Offers.targets_at)?.AddMinutes(visit.Master.LeagueSetting("refresh_battle_targets_interval", 5)) > visit.Now);

    static MatchBattleSelectResponseVO RefreshTargets(Visit visit)
    {
        if (!MayRefreshTargets(visit))
            throw new Refusal(Code.NotAllowed, "対戦相手は、まだ変えられません");
        // The rival is changed before Targets asks for him again, since Targets itself only
        // fetches the current one.
        if (IsClassUp(visit))
            visit.ChangeClassUpRival();
        visit.Offers.targets = [];
        visit.Offers.targets_at = visit.Now.Text();
        return new() { action = new() { battle_targets = Targets(visit) } };
    }

    /// <summary>
    /// Keeps the offered assists for a while but brings their data up to date, and stores the
    /// result. A set drawn at rank 20 is replaced from rank 25 on.
    /// </summary>
    static AssistResponseVO[] Assists(Visit visit)
    {
        var offers = visit.Offers;
        bool areNew = offers.assists.Length == 0 || visit.User.rank >= offers.assists_rank + RanksWithAssists;
        return areNew ? ReplaceAssists(visit) : offers.assists = [.. offers.assists.Select(visit.Renewed)];
    }

    static AssistResponseVO[] ReplaceAssists(Visit visit)
    {
        var offers = visit.Offers;
        // The old set must be saved before it is overwritten. FindOfferedAssist still accepts it,
        // so a client that shows the previous list can start its match.
        offers.earlier_assists = offers.assists;
        offers.assists_rank = visit.User.rank;
        return offers.assists = visit.FindAssists();
    }

    static MatchAssistSelectResponseVO RefreshAssists(Visit visit)
    {
        var offers = visit.Offers;
        // A refresh by hand has to wait for the interval, which is in seconds. The replacement
        // after a rise in rank does not pass through here and does not move assists_at.
        if (Period.Read(offers.assists_at)?.AddSeconds(visit.Master.LeagueSetting("refresh_assists_interval", 60)) > visit.Now)
            throw new Refusal(Code.NotAllowed, "アシストは、まだ変えられません");
        offers.assists_at = visit.Now.Text();
        return new() { action = new() { assists = ReplaceAssists(visit) } };
    }

    /// <summary>
    /// Deck, opponent, assist and scores are checked before MP are spent, so a refused start costs
    /// nothing. The client names the opponent only by grade, and the data come from the stored
    /// offer.
    /// </summary>
    static MatchBattleStartResponseVO Start(Visit visit, MatchBattleStartRequestVO request)
    {
        var deck = FullDeck(visit, request.deck_number);
        var rival =
            Targets(visit).FirstOrDefault(target => target.target_grade == request.target_grade)
            ?? throw new Refusal(Code.NotAllowed, "対戦相手を選び直してください");
        var assist = visit.FindOfferedAssist(request.assist_id);
        if (request.consume_mp_mode != 1 || !MatchScore.IsPossible(request.user_score, request.target_score))
            throw new Refusal(Code.BadRequest, "試合を始められません");
        // The copy is taken before SpendMp, so it shows the player as he was before the match had
        // cost anything.
        var before = visit.CopyBefore();
        visit.SpendMp(1);
        // The match keeps its own deck, opponent and assist. Finish works from these, and not from
        // what the player has or is offered by then.
        visit.Begin(
            new()
            {
                league = new()
                {
                    process_mode = (int)ProcessMode.Started,
                    mp_mode = request.consume_mp_mode,
                    lottery_seed = request.lottery_seed,
                    second_half_lottery_seed = request.second_half_lottery_seed,
                    deck = deck,
                    assist = assist,
                    target = rival,
                    cheer_info = new(),
                    before_user_data = before,
                    campaign_group_ids = [.. visit.RunningCampaigns().Select(static content => content.GroupId).Distinct()],
                    skip_flags = request.skip_flags,
                },
            }
        );
        return new() { action = rival };
    }

    /// <summary>
    /// Writing the deck to JSON and reading it back gives a separate copy, so later edits of the
    /// deck do not reach a running match. A missing deck and an empty starting place are refused
    /// alike.
    /// </summary>
    public static UDeckVO FullDeck(Visit visit, int number) =>
        visit.Rows<UDeckVO>().Find(row => row.number == number) is { } deck && deck.Starters().All(static card => card != 0)
            ? WireJson.Read<UDeckVO>(WireJson.Write(deck))
            : throw new Refusal(Code.NotAllowed, "スタメンが5人そろっていません");

    /// <summary>
    /// A settled match stays in its row for Resume but no longer counts as running. A second Finish
    /// is therefore refused and cannot pay the rewards twice.
    /// </summary>
    static LeagueResumeMatchInfoVO Playing(Visit visit) =>
        visit.Rows<OpenMatch>().Find(static match => match.league != null)?.league is { } match
        && match.process_mode != (int)ProcessMode.ResultSettled
            ? match
            : throw new Refusal(Code.NotAllowed, "試合が始まっていません");

    static void StartCheer(Visit visit, LeagueBattleCheerStartRequestVO request)
    {
        var match = Playing(visit);
        // The stage is stored on the server, so that Resume can tell the client how far the match
        // had come.
        match.process_mode = (int)ProcessMode.FirstHalfPlayed;
        match.skip_flags = request.skip_flags;
    }

    static void FinishCheer(Visit visit, LeagueBattleCheerFinishRequestVO request)
    {
        var match = Playing(visit);
        match.process_mode = (int)ProcessMode.SecondHalfDrawn;
        match.skip_flags = request.skip_flags;
        // What is stored is the result of KeepCheer, not the request's own data. Finish later
        // checks the score against this record.
        match.cheer_info = visit.KeepCheer(request.cheer_info);
        match.cheer_card_id = match.cheer_info.card_id;
    }

    /// <summary>
    /// Only the scores and skip flags come from the client here. Checked tests the scores together
    /// with the stored cheer, and Settle then works out the result from the stored teams.
    /// </summary>
    static MatchResultResponseVO Finish(Visit visit, MatchResultRequestVO request)
    {
        var match = Playing(visit);
        var score = MatchScore.Checked(request.user_score, request.target_score, match.cheer_info);
        var result = visit.Settle(match.deck, match.target, match.assist, score);
        // From this point Playing refuses the match, so the mode is set only after Settle has
        // returned.
        match.process_mode = (int)ProcessMode.ResultSettled;
        match.skip_flags = request.skip_flags;
        // The whole answer is kept, so a client that lost it can get it again through Resume.
        match.result_response = new() { action = result };
        visit.Remember(new() { league = Describe(match.target, score, visit.Now) });
        return new() { action = result };
    }

    /// <summary>
    /// Makes a history entry that stands on its own, with the rival's data copied in, so that it
    /// can be shown when the offers have long been replaced.
    /// </summary>
    public static BattleHistoryListVO Describe(LeagueTargetVO rival, MatchScore score, DateTime now) =>
        new()
        {
            user_name = rival.user_name,
            user_rank = rival.user_rank,
            captain_card_id = rival.captain_card_id,
            power = rival.power,
            power_offense = rival.power_offense,
            power_defense = rival.power_defense,
            power_physical = rival.power_physical,
            power_mental = rival.power_mental,
            user_score = score.Own,
            target_score = score.Theirs,
            target_grade = rival.target_grade,
            battle_date = now.Text(),
            starting_cards = rival.starting_cards,
            bench_card_ids = [.. rival.bench_cards.Select(static card => card.card_id)],
        };

    /// <summary>
    /// The rows are reversed, so the last one stored comes first, and matches of other kinds are
    /// dropped before paging. The start counts from 1: start 11 with length 10 skips 10 and returns
    /// the entries 11 to 20. A start of 0 or less works like 1, and a negative length gives an
    /// empty list.
    /// </summary>
    static MatchHistoryResponseVO ListHistory(Visit visit, MatchHistoryRequestVO request) =>
        new()
        {
            action = new()
            {
                total_win_count = visit.User.league_win_count,
                battle_history_list =
                [
                    .. visit
                        .Look<PlayedMatch>()
                        .Reverse()
                        .Select(static match => match.league)
                        .OfType<BattleHistoryListVO>()
                        .Skip(Math.Max(0, request.start - 1))
                        .Take(Math.Max(0, request.length)),
                ],
            },
        };

    static LeagueResumeCheckResponseVO Resume(Visit visit)
    {
        // Takes the open match of either kind, or null. A player without one still gets an answer,
        // with empty records in place of the match data.
        var open = visit.Rows<OpenMatch>().Find(static _ => true);
        // The player may have followed the assist's manager on the result that is shown again.
        int Status(string id, int kept) => LenderOf(id) is { } lender ? (int)visit.RelationTo(lender) : kept;
        // Only the friend status is renewed in the stored result; the rest is shown again as it
        // was. Computer helpers have no lender id and keep their status.
        if (open?.league?.result_response?.action?.assist is { } assist)
            assist.friend_status = Status(assist.id, assist.friend_status);
        if (open?.doubles?.result_response?.action?.assist is { } helper)
            helper.friend_status = Status(helper.id, helper.friend_status);
        // The fresh record also receives the doubles values below, so it is needed even if no
        // league match is open.
        var league = open?.league ?? new() { cheer_info = new() };
        // Clients read the skipped scenes and the star's appearance only from this record.
        if (open?.doubles is { } doubles)
        {
            league.skip_flags = doubles.skip_flags;
            league.isStarAppearance = doubles.result_response?.action?.is_star_appearance ?? false;
        }
        return new()
        {
            action = new() { match_info = league, event_doubles_match_info = open?.doubles ?? new() { cheer_info = new() } },
        };
    }

    /// <summary>The id of the player who lends the assist, or null for a computer manager.</summary>
    static int? LenderOf(string? assist) =>
        assist?.Split('_') is ["user", var number] && int.TryParse(number, out int lender) ? lender : null;

    extension(Visit visit)
    {
        /// <summary>The chosen assist with the manager's current data. The card stays as it was offered.</summary>
        public AssistResponseVO FindOfferedAssist(string id)
        {
            // The current set is searched first, so if an assist is in both sets, its newer entry
            // is used. An id from neither set is refused.
            var chosen =
                visit.Offers.assists.Concat(visit.Offers.earlier_assists).FirstOrDefault(assist => assist.id == id)
                ?? throw new Refusal(Code.NotAllowed, "アシストを選び直してください");
            var lender = visit.Renewed(chosen);
            // Renewed can bring the manager's present card, so the offered one is put back. The
            // match is then played with the card that the player chose.
            lender.captain_card_info = chosen.captain_card_info;
            return lender;
        }

        /// <summary>
        /// Updates an offered assist: its manager may have trained or been followed since. Computer helpers count as logged in now.
        /// </summary>
        AssistResponseVO Renewed(AssistResponseVO assist)
        {
            // For a real manager a new record is built. If he is not found or has no card any
            // more, the offered record is returned unchanged, so the list keeps its length.
            if (LenderOf(assist.id) is { } lender)
                return visit.FindManager(lender) is { Card: not 0 } manager ? visit.AsLender(manager) : assist;
            assist.last_login_at = visit.Now.Text();
            return assist;
        }
    }
}
