/*
 * Plays thousands of simulated matches without drawing them and reports goals, draws and wins,
 * then the time of a whole match. AskServer first starts a temporary server and collects Offers: a
 * player's data with the opponents and assists the server gives. A Season holds the offers of one
 * kind of player and plays matches with them, and its Sum turns 10,000 results into one figure.
 * The server and the simulation use the same tables, so that the cards in the offers can be found
 * in the matches.
 */
using QV.Contracts;
using QV.LocalServer;
using QV.MasterData;
using QV.Match;
using QV.Match.Lottery;
using QV.Match.Team;
using QV.Proxy;
using QV.World;
using MatchType = QV.Api.MatchType;

namespace Client;

/// <summary>Measures the speed of match simulations, and the balance of the results for new players and for one who has everything.</summary>
static class SimulationBench
{
    const int Matches = 10_000;
    /// <summary>
    /// With 40 players of each kind, a sum of 10,000 matches gives each player 250.
    /// </summary>
    const int Players = 40;

    /// <summary>The grades of opponents that the server offers.</summary>
    const int Grades = 3;

    /// <summary>The opponents and assists that the server offers a new player.</summary>
    sealed record Offer(UserGetDO User, LeagueTargetVO[] Rivals, LeagueTargetVO[] Pairs, LeagueCardInfoVO[] Assists);

    /// <summary>
    /// Gives the server the built tables and nothing else. The month is ignored, so each month has
    /// the same tables and no notices.
    /// </summary>
    sealed class TablesOnly(MasterWorld world) : IWorld
    {
        public IReadOnlyDictionary<string, byte[]> Tables(DateTime month) => world.Files;

        public IReadOnlyList<Notice> Notices(DateTime month) => [];

        public string Files => "";
        public string ResourceVersion => "";
    }

    /// <summary>Simulates matches of some players against the opponents that the server offers them.</summary>
    sealed class Season(MemoryDatabase tables, IReadOnlyList<Offer> offers)
    {
        /// <param name="rivalOf">Chooses the opponent; null gives one as strong as the player.</param>
        public LotteryResultData Play(int number, MatchType type, Func<Offer, LeagueTargetVO?> rivalOf, bool isCheered = false)
        {
            // The players take turns: with 40 offers, match 41 belongs to the player at index 1.
            // The same number always picks the same player.
            var offer = offers[number % offers.Count];
            var context = new MatchContext(tables, type);
            // The user's team has to be complete first, with its strongest assist, because the
            // rival is set up against it and Mirror copies its members and totals.
            var user = TeamOf(context, offer.User);
            user.SetAssistCardInfo(offer.Assists.MaxBy(static assist => assist.Power));
            EnemyTeamBase rival = context.IsDoubles ? new EventDoublesMatchEnemyTeam() : new MatchEnemyTeam();
            rival.Initialize(context, rivalOf(offer) ?? Mirror(user), user, isClassUpBattle: false);
            // These two numbers are what differs between the matches of one player against the
            // same rival, for example 7 and 8 in match 7.
            var match = new MatchSimulation(context, user, rival, number, number + 1);
            match.Play();
            // The highlights are collected from the plays, so this must follow Play. They belong
            // to the work that the time of a whole match covers.
            match.CutSceneDataManager.CollectRawHalfHighlight(match.Plays);
            if (isCheered)
                match.Redraw(new(true, user.StartingMembers[0].CharacterId, 1), isActivateSpecialSkill: true);
            // Read at the very end, so that a cheered match reports the last result after the
            // redraw.
            return match.LotteryManager.LastLotteryResultData!;
        }

        /// <summary>The results of many matches in one line.</summary>
        public Figure Sum(string name, MatchType type, Func<Offer, LeagueTargetVO?> rivalOf, bool isCheered = false)
        {
            // The list is needed because the results are counted and averaged several times.
            // Without it, each pass would play all 10,000 matches again.
            var ends = Enumerable.Range(0, Matches).Select(number => Play(number, type, rivalOf, isCheered)).ToList();
            double Percent(Func<LotteryResultData, bool> holds) => 100.0 * ends.Count(holds) / Matches;
            string score = $"{ends.Average(static end => end.UserGoalCount):0.0}:{ends.Average(static end => end.RivalGoalCount):0.0}";
            double drawn = Percent(static end => end.GetBattleResult() == BattleResult.DRAW);
            double goalless = Percent(static end => end.UserGoalCount + end.RivalGoalCount == 0);
            // Only the wins are the measured value: 4,200 of 10,000 give 42. The losses are what
            // wins and draws leave of 100.
            return new(
                $"{name}: {score}, {drawn:0}% drawn, {goalless:0}% 0:0",
                Percent(static end => end.GetBattleResult() == BattleResult.WIN),
                "% won",
                0
            );
        }

        /// <summary>
        /// The grade is an index from 0 into the rivals, and the name shows it from 1. Each offer
        /// must therefore hold at least three rivals.
        /// </summary>
        public IEnumerable<Figure> League(string name, string ending, bool isCheered) =>
            Enumerable
                .Range(0, Grades)
                .Select(grade => Sum($"{name}, grade {grade + 1}, {ending}", MatchType.LEAGUE, offer => offer.Rivals[grade], isCheered));

        /// <summary>
        /// The same three grades for pairs, which take their opponents from Pairs instead of Rivals
        /// and are always cheered.
        /// </summary>
        public IEnumerable<Figure> Doubles(string name) =>
            Enumerable
                .Range(0, Grades)
                .Select(grade =>
                    Sum($"{name}, grade {grade + 1}, cheered", MatchType.EVENT_DOUBLES, offer => offer.Pairs[grade], isCheered: true)
                );
    }

    public static IEnumerable<Figure> Run()
    {
        var world = MasterWorld.Build(Content.Delivered, TimeProvider.System.GetLocalNow().Date);
        // The iterator cannot await, so it blocks here until all offers are collected. The
        // temporary server is gone again before the first match is played.
        var (newPlayers, veterans) = Task.Run(() => AskServer(new TablesOnly(world))).GetAwaiter().GetResult();
        var tables = world.Database();
        using var app = new App(new(new RecordingRenderer(16, 9), new NoInput()));
        // Both preloads come before the first match and take the same tables as the match
        // contexts.
        DatabaseManager.Instance.Preload(tables);
        DatabaseManager.Instance.PreloadCommon(tables);
        var beginner = new Season(tables, newPlayers);
        var veteran = new Season(tables, veterans);
        int played = 0;
        yield return beginner.Sum("equal teams", MatchType.LEAGUE, static _ => null);
        yield return beginner.Sum("equal, cheered", MatchType.LEAGUE, static _ => null, isCheered: true);
        foreach (var figure in beginner.League("new player", "cheered", isCheered: true))
            yield return figure;
        foreach (var figure in beginner.League("new player", "left to itself", isCheered: false))
            yield return figure;
        yield return beginner.Sum("equal pairs", MatchType.EVENT_DOUBLES, static _ => null);
        foreach (var figure in beginner.Doubles("new pair"))
            yield return figure;
        foreach (var figure in veteran.League("best team", "cheered", isCheered: true))
            yield return figure;
        foreach (var figure in veteran.Doubles("best pair"))
            yield return figure;
        // The counter goes on from run to run, so the 500 runs are different matches and pass
        // through the 40 players twelve and a half times. The opponent is the one of the middle
        // grade.
        yield return new(
            "a whole match, with teams and highlights",
            Bench.Median(500, () => beginner.Play(played++, MatchType.LEAGUE, static offer => offer.Rivals[1])),
            "ms",
            2
        );
    }

    /// <summary>
    /// A league team plays with the user's first deck. A pair is put together from all cards
    /// instead, so the deck is not used for it. A user without a deck fails here in both cases.
    /// </summary>
    static UserTeamBase TeamOf(MatchContext context, UserGetDO user)
    {
        var deck = user.Deck.Values.First();
        if (!context.IsDoubles)
        {
            var team = new MatchUserTeam();
            team.Initialize(context, user, deck);
            return team;
        }
        // The strongest two characters play, and the strongest others sit on the bench.
        var cards = user
            .Card.Values.OrderByDescending(static card =>
                card.TotalStatusOffense + card.TotalStatusDefense + card.TotalStatusPhysical + card.TotalStatusMental
            )
            .DistinctBy(card => context.Tables.CardMasterTable.FindById(card.CardId)!.CharacterId)
            .Select(static card => card.CardId)
            .Concat(new int[10])
            .ToArray();
        // The cards were sorted before the characters were made distinct, so each character is
        // present with the strongest card only. The ten zeros fill up a short collection: with six
        // characters, places 6 to 9 are 0, and so are the last four seats on the bench.
        var pair = new EventDoublesMatchUserTeam();
        pair.Initialize(
            context,
            user,
            new(
                new()
                {
                    starting_card_id_1 = cards[0],
                    starting_card_id_2 = cards[1],
                    bench_card_id_1 = cards[2],
                    bench_card_id_2 = cards[3],
                    bench_card_id_3 = cards[4],
                    bench_card_id_4 = cards[5],
                    bench_card_id_5 = cards[6],
                    bench_card_id_6 = cards[7],
                    bench_card_id_7 = cards[8],
                    bench_card_id_8 = cards[9],
                }
            )
        );
        return pair;
    }

    /// <summary>An opponent with the cards and the power of the user.</summary>
    static LeagueTargetVO Mirror(IMatchTeam user) =>
        new()
        {
            captain_card_id = user.StartingMembers[0].CardId,
            power = user.TeamTotalParam,
            power_offense = user.TeamTotalOffense,
            power_defense = user.TeamTotalDefense,
            power_physical = user.TeamTotalPhysical,
            power_mental = user.TeamTotalMental,
            starting_cards =
            [
                .. user.StartingMembers.Select(static member => new LeagueCardInfoVO
                {
                    card_id = member.CardId,
                    captain_skill_id = member.CaptainSkillId,
                    captain_skill_level = member.CaptainSkillLevel,
                    normal_skill_id = member.NormalSkillId,
                    normal_skill_level = member.NormalSkillLevel,
                    status_offense = member.Offense,
                    status_defense = member.Defense,
                    status_physical = member.Physical,
                    status_mental = member.Mental,
                }),
            ],
        };

    /// <summary>
    /// Each pass registers a new player and asks once for that player and once for the veteran, so
    /// both lists end with 40 entries. The veteran is a single account asked 40 times, while each
    /// beginner is an account of its own.
    /// </summary>
    static async Task<(List<Offer> Beginners, List<Offer> Veteran)> AskServer(IWorld world)
    {
        // The server works in a new temporary folder, so the player's own data is not touched.
        var folder = new DataFolder(Directory.CreateTempSubdirectory("simulation").FullName);
        try
        {
            // The server is disposed when the try block is left, before the finally block deletes
            // the folder it works in.
            await using var server = await GameServer.Start(folder, new() { World = world, Seed = 1 });
            List<Offer> beginners = [];
            List<Offer> veteran = [];
            // The veteran's login is made on the server first, and LogIn must succeed before the
            // loop asks for anything.
            using var grown = new Caller(server, SharedSecrets.Load(folder)) { Login = await server.AddVeteran() };
            await grown.LogIn();
            while (beginners.Count < Players)
            {
                using var caller = new Caller(server, SharedSecrets.Load(folder));
                await caller.Register();
                beginners.Add(await Ask(caller));
                veteran.Add(await Ask(grown));
            }
            return (beginners, veteran);
        }
        finally
        {
            Directory.Delete(folder.Root, recursive: true);
        }

        static async Task<Offer> Ask(Caller caller)
        {
            // Only cards, decks and characters are requested, which become the user's data that
            // TeamOf builds a team from.
            var user = await caller.Ask<UserGetResponseVO>("user/get", new UserGetRequestVO { data = ["u_card", "u_deck", "u_character"] });
            // The rivals suit the player with his best assist, so the assists are chosen first, as in the game.
            var assists = await caller.Ask<MatchAssistSelectResponseVO>("league/assists");
            var rivals = await caller.Ask<MatchBattleSelectResponseVO>("league/targets");
            var pairs = await caller.Ask<EventDoublesBattleTargetResponseVO>("event/doubles/battle/target");
            return new(
                new(user.action),
                rivals.action.battle_targets,
                pairs.action.battle_targets,
                [.. assists.action.assists.Select(static assist => assist.captain_card_info)]
            );
        }
    }
}
