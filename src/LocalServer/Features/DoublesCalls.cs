/*
 * Runs the event from its top page to its ranking. ListTargets draws opponents and keeps them in
 * the visit's offers; Start accepts one of those, spends MP and opens a match that holds copies of
 * what the result will need. The cheer calls update that open match, and Finish turns it into
 * points, rating, experience, trust and items, then marks it settled so that it cannot be finished
 * again. A win may also call a star, whose StarVisit row decides which kind of opponent is offered
 * and accepted.
 */
namespace QV.LocalServer;

/// <summary>The two-on-two event.</summary>
static class DoublesCalls
{
    /// <summary>
    /// The rating of a new event row. It has the same unit as the changes in Finish, which the
    /// history divides by 100, so 150,000 there would read as 1500.
    /// </summary>
    public const int FirstRate = 150_000;
    const int Decks = 2;
    const int Starters = 2;
    const int Bench = 8;
    const int MostMp = 3;
    const int Grades = 3;
    /// <summary>
    /// The offset between ordinary and star opponents in NpcType. Types 1 to 3 are the ordinary
    /// grades, and 11 to 13 are the same grades while a star is present.
    /// </summary>
    const int StarGrade = 10;
    const int StarsPerDay = 3;
    const int PointSkillIcon = 10;
    const int TrustForMp = 10;
    const int ItemsForMp = 10;
    const int Page = 100;

    /// <summary>The strength of the opponents of each grade, in percent of the player's strongest pair with an assist.</summary>
    static readonly int[] Strengths = [83, 94, 105];

    /// <summary>An opponent is drawn from this many teams whose strength is closest to the wanted one.</summary>
    const int Choice = 3;

    public static void Register(Rules rules)
    {
        rules.Add<EventDoublesTopRequestVO>("event/doubles/top", Enter);
        rules.Add<EventDoublesDeckEditRequestVO>("event/doubles/deck/edit", SaveDeck);
        rules.Add("event/doubles/battle/target", ListTargets);
        rules.Add<EventDoublesBattleStartRequestVO>("event/doubles/battle/start", Start);
        rules.Add<EventDoublesBattleCheerStartRequestVO>("event/doubles/battle/cheer/start", StartCheer);
        rules.Add<EventDoublesBattleCheerFinishRequestVO>("event/doubles/battle/cheer/finish", FinishCheer);
        rules.Add<EventDoublesMatchResultRequestVO>("event/doubles/battle/finish", Finish);
        rules.Add<EventHistoryRequestVO>("event/doubles/battle/history", ListHistory);
        rules.Add<EventDoublesRankingRequestVO>("event/ranking/list", ListRanking);
    }

    static EventMaster Running(Visit visit) =>
        visit.Running(EventKind.Doubles).FirstOrDefault() ?? throw new Refusal(Code.NotAllowed, "開催していないイベントです");

    /// <summary>
    /// Creates the row on first use, so a player without a match in this event counts with the
    /// starting rate.
    /// </summary>
    static UEventDoublesVO RowOf(Visit visit, EventMaster running) =>
        visit.Rows<UEventDoublesVO>().Find(row => row.event_id == running.Id, () => new() { event_id = running.Id, rate = FirstRate });

    static StarVisit Star(Visit visit) => visit.Rows<StarVisit>().Find(static _ => true, static () => new());

    /// <summary>
    /// Whole seconds, with the fraction cut off: with 0.9 seconds left the star already counts as
    /// gone. A missing or past time also gives 0.
    /// </summary>
    static int StarSeconds(Visit visit) =>
        Period.Read(Star(visit).until) is { } until && until > visit.Now ? (int)(until - visit.Now).TotalSeconds : 0;

    /// <summary>
    /// An ended event is used when no two-on-two event is running. In other cases Running picks the
    /// event, and refuses if there is none.
    /// </summary>
    static EventDoublesTopResponseVO Enter(Visit visit, EventDoublesTopRequestVO request)
    {
        if (request.is_delete_league_cache)
            visit.ForgetMatch();
        visit.StartEvents();
        // The top stays open after the event has ended, to show the results.
        var running =
            visit.Master.EventMasterTable.Rows.FirstOrDefault(shown =>
                (EventKind)shown.EventType == EventKind.Doubles && EventRules.PhaseOf(shown, visit.Now) > EventPhase.Open
            )
                is { } ended
            && !visit.Running(EventKind.Doubles).Any()
                ? ended
                : Running(visit);
        var row = RowOf(visit, running);
        visit.Rows<UEventDoublesVO>().Resend(row);
        visit.OpenPrologue(running.Id);
        visit.Unlock();
        return new()
        {
            action = new() { event_rank = visit.PlaceOf(running, row.point), star_target_remain_time = StarSeconds(visit) },
        };
    }

    static void SaveDeck(Visit visit, EventDoublesDeckEditRequestVO request)
    {
        // The bench may be shorter than eight, but both starter slots must be sent. A starter may
        // be 0 here, since Start refuses decks with an empty starter slot.
        if (request.number is < 1 or > Decks || request.starting_card_ids.Length != Starters || request.bench_card_ids.Length > Bench)
            throw new Refusal(Code.BadRequest, "編成できませんでした");
        string name = PlayerTexts.Check(request.name, DeckCalls.LongestName);
        visit.CheckTeam(request.starting_card_ids, request.bench_card_ids);
        // Fills the bench up to eight, so three cards are followed by five zeros and old cards in
        // those slots are cleared.
        int[] bench = [.. request.bench_card_ids, .. new int[Bench - request.bench_card_ids.Length]];
        var deck = visit.Rows<UEventDoublesDeckVO>().Find(row => row.number == request.number, () => new() { number = request.number });
        deck.name = name;
        deck.starting_card_id_1 = request.starting_card_ids[0];
        deck.starting_card_id_2 = request.starting_card_ids[1];
        deck.bench_card_id_1 = bench[0];
        deck.bench_card_id_2 = bench[1];
        deck.bench_card_id_3 = bench[2];
        deck.bench_card_id_4 = bench[3];
        deck.bench_card_id_5 = bench[4];
        deck.bench_card_id_6 = bench[5];
        deck.bench_card_id_7 = bench[6];
        deck.bench_card_id_8 = bench[7];
    }

    /// <summary>
    /// The starters must stay in front, because Train takes the first two cards as the starters.
    /// </summary>
    public static int[] Cards(this UEventDoublesDeckVO deck) =>
        [
            deck.starting_card_id_1,
            deck.starting_card_id_2,
            deck.bench_card_id_1,
            deck.bench_card_id_2,
            deck.bench_card_id_3,
            deck.bench_card_id_4,
            deck.bench_card_id_5,
            deck.bench_card_id_6,
            deck.bench_card_id_7,
            deck.bench_card_id_8,
        ];

    /// <summary>
    /// The opponents on offer. They stay until a match is over, the star comes or goes, or the player's strength has changed too much.
    /// </summary>
    static EventDoublesBattleTargetResponseVO ListTargets(Visit visit)
    {
        var running = Running(visit);
        var offers = visit.Offers;
        int star = StarSeconds(visit);
        int pair = visit.BestPairPower();
        // One number for the player's strength across the grades: three times the best pair plus
        // the assist power of each grade. It serves to notice a change, not to choose an opponent.
        int power = Enumerable.Range(0, Grades).Sum(grade => pair + visit.AssistPower(grade));
        // The user_id of a target is the id of its team in the master table. An offer lapses when
        // that team belongs to another event, or when its kind no longer fits the star: type 12 is
        // due while a star is present, type 2 while none is.
        bool IsDue(LeagueTargetVO target) =>
            visit.Master.EventDoublesNpcMasterTable.FindById(target.user_id) is { } team
            && team.EventId == running.Id
            && (team.NpcType > StarGrade) == (star > 0);
        if (offers.doubles_targets.Length == 0 || !offers.doubles_targets.All(IsDue) || LeagueCalls.HasChanged(power, offers.doubles_power))
        {
            offers.doubles_targets = [.. FindPairs(visit, running, pair, star > 0 ? StarGrade : 0)];
            offers.doubles_power = power;
        }
        return new()
        {
            action = new() { star_target_remain_time = star, battle_targets = offers.doubles_targets },
        };
    }

    /// <summary>One opponent for each grade.</summary>
    static List<LeagueTargetVO> FindPairs(Visit visit, EventMaster running, int pair, int firstType)
    {
        var teams = visit.Master.EventDoublesNpcMasterTable.FindByEventId(running.Id).ToList();
        var managers = visit.AllManagers.ToArray();
        // Shuffling has to come before the filter below, which keeps the first managers it meets.
        visit.Random.Shuffle(managers);
        // Names that begin alike would look like teams of one manager.
        managers =
        [
            .. managers.Where(manager => !visit.IsLending(manager.Name)).DistinctBy(static manager => manager.Name[0]).Take(Grades),
        ];
        var targets = new List<LeagueTargetVO>();
        for (int grade = 0; grade < Grades; grade++)
        {
            int type = grade + 1 + firstType;
            // With a pair of 10,000 and an assist of 2,000, the grades at 83, 94 and 105 percent
            // want 9,960, 11,280 and 12,600, if the assist is equal for all three.
            int wanted = (pair + visit.AssistPower(grade)) * Strengths[grade] / 100;
            var manager = managers[grade];
            // Teams are compared by the power they show without a form. A grade with no team of
            // its type is skipped, so the list can be shorter than three.
            var suited = teams
                .Where(team => team.NpcType == type)
                .Select(team => (Team: team, Shown: visit.ShowPair(team, grade, manager)))
                .OrderBy(team => Math.Abs(team.Shown.power - wanted))
                .Take(Choice)
                .ToArray();
            if (suited.Length == 0)
                continue;
            // If possible, each opponent shows another face.
            var others = suited.Where(team => targets.All(target => target.captain_card_id != team.Shown.captain_card_id)).ToArray();
            var (rival, shown) = visit.Random.GetItems(others.Length > 0 ? others : suited, 1)[0];
            // Shows the chosen team again with a form that closes the gap to the wanted strength.
            // A team showing 8,000 where 9,960 is wanted gets 124 percent, with the fraction
            // dropped.
            targets.Add(visit.ShowPair(rival, grade, manager, form: wanted * 100 / shown.power));
        }
        return targets;
    }

    static void Start(Visit visit, EventDoublesBattleStartRequestVO request)
    {
        var running = Running(visit);
        var deck =
            visit
                .Rows<UEventDoublesDeckVO>()
                .Find(row => row.number == request.deck_number && row.starting_card_id_1 != 0 && row.starting_card_id_2 != 0)
            ?? throw new Refusal(Code.NotAllowed, "先に二人組を編成してください");
        bool isStar = request.npc_type > StarGrade;
        // Turns the type back into a grade counted from 0, the reverse of the sum in FindPairs.
        // Types 2 and 12 both give grade 1.
        int grade = request.npc_type - 1 - (isStar ? StarGrade : 0);
        var rival =
            visit.Offers.doubles_targets.FirstOrDefault(target => target.target_grade == grade)
            ?? throw new Refusal(Code.NotAllowed, "対戦相手を選び直してください");
        // The grade alone does not tell a star from an ordinary team, so the type is compared as
        // well. A star must also still be present, as the offer may be older than the departure.
        if (
            visit.Master.EventDoublesNpcMasterTable.FindById(rival.user_id)?.NpcType != request.npc_type
            || (isStar && StarSeconds(visit) == 0)
        )
            throw new Refusal(Code.NotAllowed, "スター選手は、もう帰りました");
        if (request.mp_mode is < 1 or > MostMp || !MatchScore.IsPossible(request.user_score, request.target_score))
            throw new Refusal(Code.BadRequest, "試合を始められません");
        var assist = visit.FindOfferedAssist(request.assist_id);
        // Must come before SpendMp, so that the saved state is the one before the match was paid
        // for.
        var before = visit.CopyBefore();
        visit.SpendMp(request.mp_mode);
        // The deck goes through JSON to get an object of its own. Otherwise SaveDeck, which writes
        // into the same row, would change the cards of a match in progress.
        visit.Begin(
            new()
            {
                doubles = new()
                {
                    process_mode = (int)ProcessMode.Started,
                    mp_mode = request.mp_mode,
                    lottery_seed = request.lottery_seed,
                    cheer_info = new(),
                    deck = WireJson.Read<UEventDoublesDeckVO>(WireJson.Write(deck)),
                    assist = assist,
                    target = rival,
                    before_user_data = before,
                    campaign_group_ids = [.. visit.RunningCampaigns().Select(static content => content.GroupId).Distinct()],
                    is_assist_follow = (Relation)assist.friend_status is Relation.Follows or Relation.Both,
                    event_id = running.Id,
                    skip_flags = request.skip_flags,
                },
            }
        );
    }

    /// <summary>
    /// Finds the open two-on-two match for the cheer calls and Finish. A settled match is refused
    /// like a missing one, which keeps rewards from being given twice.
    /// </summary>
    static LeagueResumeEventDoublesMatchInfoVO Playing(Visit visit) =>
        visit.Rows<OpenMatch>().Find(static match => match.doubles != null)?.doubles is { } match
        && match.process_mode != (int)ProcessMode.ResultSettled
            ? match
            : throw new Refusal(Code.NotAllowed, "試合が始まっていません");

    static void StartCheer(Visit visit, EventDoublesBattleCheerStartRequestVO request)
    {
        var match = Playing(visit);
        match.process_mode = (int)ProcessMode.FirstHalfPlayed;
        match.skip_flags = request.skip_flags;
    }

    static void FinishCheer(Visit visit, EventDoublesBattleCheerFinishRequestVO request)
    {
        var match = Playing(visit);
        match.process_mode = (int)ProcessMode.SecondHalfDrawn;
        match.skip_flags = request.skip_flags;
        // Finish later checks the score against the cheer kept here, not against one from its own
        // request.
        match.cheer_info = visit.KeepCheer(request.cheer_info);
    }

    static EventDoublesMatchResultResponseVO Finish(Visit visit, EventDoublesMatchResultRequestVO request)
    {
        var match = Playing(visit);
        var score = MatchScore.Checked(request.user_score, request.target_score, match.cheer_info);
        var team = visit.Master.EventDoublesNpcMasterTable.FindById(match.target.user_id)!;
        var running = visit.Master.EventMasterTable.FindById(match.event_id)!;
        int bonus = match.deck.Cards().Sum(card => PointBonus(visit, running.Id, card));
        // Outcome is the index: 0 for a loss, 1 for a draw, 2 for a win. The division comes last
        // to lose as little as possible: a base of 100 with 3 MP and a bonus of 25 gives 100 * 3 *
        // 125 / 100 = 375.
        int points =
            new[] { team.ScoreBaseLose, team.ScoreBaseDraw, team.ScoreBaseWin }[score.Outcome] * match.mp_mode * (100 + bonus) / 100;
        // A win adds and a loss subtracts, while a draw leaves the rating alone. The numbers here
        // apply when the master data has no setting.
        int rate =
            score.IsWon ? visit.Master.EventSetting("doubles_rating_win", 1200)
            : score.Outcome == 0 ? -visit.Master.EventSetting("doubles_rating_lose", 800)
            : 0;
        Rank(visit, running, points, rate, score.IsWon);
        // The order matters, because TryCallStar draws and changes the star's row. It runs only
        // after a win with no star present, so a staying star is neither extended nor counted
        // again.
        bool isStarComing = StarSeconds(visit) == 0 && score.IsWon && TryCallStar(visit);
        Train(visit, match);
        var items = GiveItems(visit, match, running.ItemId);
        visit.Count(MissionAction.Doubles);
        visit.Count(MissionAction.DoublesWin, score.IsWon ? 1 : 0);
        visit.Count(MissionAction.DoublesCheer, score.Cheer.is_cheering_max ? 1 : 0);
        visit.Count(MissionAction.DoublesStar, score.IsWon && team.NpcType > StarGrade ? 1 : 0);
        visit.Unlock();
        // The change of rating is stored in shown units, so 1200 becomes 12.
        visit.Remember(
            new()
            {
                doubles = new()
                {
                    user_id = (int)visit.Player,
                    event_id = running.Id,
                    event_npc_id = team.Id,
                    point = points,
                    rate = rate / 100f,
                    battle_start_at = visit.Rows<OpenMatch>()[0].started_at,
                    user_score = score.Own,
                    target_score = score.Theirs,
                    battle_target = match.target,
                },
            }
        );
        var answer = new EventDoublesMatchResultVO
        {
            is_star_appearance = isStarComing,
            subscription_effect_rate = visit.FactorOfPass,
            event_point_up_skill_effect_rate = bonus / 100f,
            reward_items = items,
            campaign_group_ids = match.campaign_group_ids,
            assist = DescribeAssist(visit, match.assist),
        };
        // Settling comes after the rewards, and from here on Playing refuses the match. The answer
        // is stored with it, so the open match still carries its result.
        match.process_mode = (int)ProcessMode.ResultSettled;
        match.result_response = new() { action = answer };
        return new() { action = answer };
    }

    static void Rank(Visit visit, EventMaster running, int points, int rate, bool isWon)
    {
        var row = RowOf(visit, running);
        row.point += points;
        // The rating stops at 0: a loss of 800 from 500 leaves 0, not -300.
        row.rate = Math.Max(0, row.rate + rate);
        row.win_count += isWon ? 1 : 0;
        row.last_battle_at = visit.Now.Text();
        // Passes the points before and after this match. Going from 900 to 1,275 hands over that
        // pair, so the new points must already be added.
        visit.SendEventRewards(running.Id, row.point - points, row.point);
    }

    /// <summary>Gives experience to the manager, and trust to the starters.</summary>
    static void Train(Visit visit, LeagueResumeEventDoublesMatchInfoVO match)
    {
        int experience = visit.Master.LeagueClassMasterTable.FindById(visit.User.league_class_id)?.RankExpBase ?? 0;
        visit.GainRankExperience(visit.RaiseWithPass(experience * match.mp_mode, CampaignType.RANK_EXP_UP));
        // Uses the deck copied at the start, so later edits do not move the trust to other cards.
        // A card the player no longer owns is passed over.
        foreach (int card in match.deck.Cards().Take(Starters))
            if (visit.Rows<UCardVO>().Find(owned => owned.card_id == card) is { } owned)
                visit.GainTrust(owned, visit.RaiseWithPass(TrustForMp * match.mp_mode, CampaignType.RELIABILITY_UP));
    }

    /// <summary>Gives items of the event, and friend points for the assist. The result lists only the items.</summary>
    static EventDoublesMatchResultItemVO[] GiveItems(Visit visit, LeagueResumeEventDoublesMatchInfoVO match, int eventItem)
    {
        // An event without an item gives an empty list. Otherwise the base is 10 for each MP, so
        // 30 for 3 MP before the pass raises it, and the number shown is the number delivered.
        EventDoublesMatchResultItemVO[] items =
            eventItem == 0
                ? []
                :
                [
                    new()
                    {
                        item_id = eventItem,
                        num = visit.RaiseByPass(ItemsForMp * match.mp_mode),
                        bonus_type = (int)MatchGains.Bonus.Event,
                    },
                ];
        visit.Deliver(items.Select(static item => new Reward(RewardType.Item, item.item_id, item.num)), RouteId.EventDoublesBattleResult);
        visit.Deliver([new(RewardType.Item, ItemIds.FriendPoints, visit.FriendPointsFor(match.assist))], RouteId.EventDoublesBattleResult);
        return items;
    }

    static EventDoublesMatchResultAssistVO DescribeAssist(Visit visit, AssistResponseVO assist) =>
        new()
        {
            friend_status = assist.friend_status,
            id = assist.id ?? "",
            user_rank = assist.user_rank,
            user_name = assist.user_name,
            message = visit.MessageOf(assist),
            title_trophy_id = assist.title_trophy_id,
            title_label_id = assist.title_label_id,
            last_login_at = assist.last_login_at,
            is_npc = assist.id?.StartsWith("npc", StringComparison.Ordinal) == true,
            captain_card_info = assist.captain_card_info,
        };

    /// <summary>The percentage that a card's event skill adds to the event points. Skills that raise a status add nothing.</summary>
    public static int PointBonus(Visit visit, int eventId, int card) =>
        visit.Master.EventSkill(eventId, card) is { IconType: PointSkillIcon } skill
        && visit.Look<UCardVO>().Find(row => row.card_id == card) is { } owned
            ? visit.Master.EventSkillEffect(skill, owned.limit_break_count)?.EffectValue ?? 0
            : 0;

    public static TimeSpan StarStays(Visit visit) => TimeSpan.FromSeconds(visit.Master.EventSetting("doubles_star_seconds", 1800));

    /// <summary>Draws whether a star player appears. He stays for a limited time.</summary>
    static bool TryCallStar(Visit visit)
    {
        var star = Star(visit);
        // Taking the stay from the end time gives the arrival. With 1,800 seconds and an end at
        // 00:10, the star came at 23:40, so if days change at midnight the count starts again.
        var stay = StarStays(visit);
        // The limit is counted by the day on which a star came, and the last one may have come yesterday.
        if (Period.Read(star.until) is not { } until || !Times.IsSameDay((until - stay).Text(), visit.Now))
            star.today = 0;
        // The limit is tested first, so after the third star of a day no draw is made.
        if (star.today >= StarsPerDay || !Lottery.Hits(visit.Master.EventSetting("doubles_star_rate", 25), visit.Random))
            return false;
        star.today++;
        star.until = (visit.Now + stay).Text();
        return true;
    }

    /// <summary>The matches since the event last began. Earlier runs of the event had the same id.</summary>
    static EventHistoryResponseVO ListHistory(Visit visit, EventHistoryRequestVO request)
    {
        // Without a Run row the bound is 0 and no match is cut off by its id. Matches of other
        // kinds have no doubles data, and OfType drops them.
        int before = visit.Look<Run>().Find(run => run.name == $"event{request.event_id}")?.match_before ?? 0;
        return new()
        {
            action = new()
            {
                battle_history =
                [
                    .. visit
                        .Look<PlayedMatch>()
                        .Where(match => match.id > before)
                        .Reverse()
                        .Select(static match => match.doubles)
                        .OfType<EventHistoryDataVO>()
                        .Where(match => match.event_id == request.event_id),
                ],
            },
        };
    }

    static EventDoublesRankingResponseVO ListRanking(Visit visit, EventDoublesRankingRequestVO request)
    {
        var shown = visit.Master.EventMasterTable.FindById(request.event_id) is { EventType: (int)EventKind.Doubles } found
            ? found
            : throw new Refusal(Code.BadRequest, "ランキングが見つかりません");
        // RowOf creates a missing row, so a player who has not played still has points to be
        // placed by.
        var own = RowOf(visit, shown);
        int place = visit.PlaceOf(shown, own.point);
        // A page around the player is found from the row index: index 250 gives 250 / 100 * 100 +
        // 1 = 201. If rows 199 to 203 share place 199, the loop moves on to row 204.
        var ranking = visit.Ranking(shown, own);
        // Pages count rows, not places, because several players can share a place.
        int start = request.is_display_around
            ? ranking.FindIndex(row => row.user_id == visit.Player) / Page * Page + 1
            : Math.Max(1, request.start);
        // The client identifies a page by its first place, so a page around the player must start at a row whose place equals its number.
        while (request.is_display_around && ranking[start - 1].rank != start)
            start++;
        // A page holds at most 100 rows. A request from 101 to 500 ends at 200, and one whose end
        // lies before its start gives an empty list.
        int end = request.is_display_around ? start + Page - 1 : Math.Min(request.end, start + Page - 1);
        return new()
        {
            action = new()
            {
                ranking_data = [.. ranking.Take(end).Skip(start - 1)],
                self_data = new() { rank = place, point = own.point },
                ranking_record_num = ranking.Count,
            },
        };
    }
}

/// <summary>The time until which the star of the two-on-two event stays, and the number of stars today.</summary>
sealed class StarVisit : UserBaseVO
{
    public string until = "";
    /// <summary>
    /// Belongs to the day on which the last star came. It is not cleared at the change of day but
    /// at the next draw in TryCallStar.
    /// </summary>
    public int today;
}
