namespace QV.LocalServer;

/// <summary>Computer opponents, and managers who lend their captain.</summary>
static class Opponents
{
    /// <summary>The strength of the opponents of each grade, in percent of <see cref="OwnPower"/>.</summary>
    static readonly int[] Strengths = [83, 94, 105];

    /// <summary>The highest strength of the team in a class-up battle, in percent of the player's team.</summary>
    const int ClassUpStrength = 95;

    const int StrongestGrade = 2;

    /// <summary>An opponent is drawn from this many teams whose strength is closest to the wanted one.</summary>
    const int Choice = 5;

    /// <summary>Each manager is drawn from this many whose value is closest to the wanted one.</summary>
    const int ChoiceOfPeople = 3;

    const int Goalkeeper = 4;
    const int BenchPercent = 30;
    const int BoardPercent = 3;
    const int Pair = 2;
    const int PairWithBench = 10;
    const int Strangers = 6;
    const int Helpers = 3;
    const int MostFriends = 6;

    extension(Visit visit)
    {
        /// <summary>
        /// One opponent for each grade, from the teams of all classes. This way, players who have risen quickly still find equal opponents.
        /// </summary>
        public LeagueTargetVO[] FindRivals()
        {
            // Teams without a bench have no assist either. With equal strength, their starters would be better than the player's.
            var teams = visit
                .Master.LeagueNpcMasterTable.Rows.Where(static team => team.IsClassUpOnly == 0 && team.BenchNpcCardId_1 != 0)
                .Where(team => !visit.IsLending(team.Name))
                .Select(team => (Team: team, Shown: visit.ShowTeam(team, 0)))
                .Select(row => (row.Team, Power: row.Shown.power, Face: visit.CharacterOf(row.Shown.captain_card_id)))
                .ToList();
            return [.. Strengths.Select((percent, grade) => Draw(visit.OwnPower(grade) * percent / 100, grade))];

            LeagueTargetVO Draw(int wanted, int grade)
            {
                var suited = teams.OrderBy(team => Math.Abs(team.Power - wanted)).Take(Choice).ToArray();
                var drawn = suited[visit.Random.Next(suited.Length)];
                // A manager has several teams, but is offered only once. The others show another face on their card.
                teams.RemoveAll(other => other.Team.Name == drawn.Team.Name);
                if (teams.Exists(other => other.Face != drawn.Face))
                    teams.RemoveAll(other => other.Face == drawn.Face);
                return visit.ShowTeam(drawn.Team, grade, form: wanted * 100 / drawn.Power);
            }
        }

        /// <summary>Whether the manager of this name offers his captain as an assist. He would lend him against his own team.</summary>
        public bool IsLending(string? manager) => visit.Offers.assists.Any(assist => assist.user_name == manager);

        /// <summary>The teams of the player's class, either for its class-up battle or for its other matches.</summary>
        LeagueNpcMaster[] TeamsOfClass(bool isClassUp)
        {
            var band = visit.Master.LeagueClassMasterTable.FindById(visit.User.league_class_id)!;
            return
            [
                .. visit.Master.LeagueNpcMasterTable.Rows.Where(team =>
                    (team.IsClassUpOnly == 1) == isClassUp
                    && team.LeaguePoint >= band.LeaguePointFrom
                    && team.LeaguePoint <= band.LeaguePointTo
                ),
            ];
        }

        /// <summary>Whether a win against this team leads to the next class.</summary>
        public bool IsClassUpRival(int team) => visit.TeamsOfClass(isClassUp: true).Any(rival => rival.Id == team);

        /// <summary>Lets another team of the class play the class-up battle.</summary>
        public void ChangeClassUpRival()
        {
            var teams = visit.TeamsOfClass(isClassUp: true);
            int now = Array.IndexOf(teams, visit.ClassUpTeam());
            visit.Offers.class_up_team = teams[(now + 1) % teams.Length].Id;
        }

        /// <summary>The team that a refresh has brought in this class, or else the usual one.</summary>
        LeagueNpcMaster ClassUpTeam()
        {
            int usual = visit.Master.LeagueClassMasterTable.FindById(visit.User.league_class_id)!.ClassUpLeagueNpcId;
            int chosen = visit.Offers.class_up_team;
            return visit.Master.LeagueNpcMasterTable.FindById(visit.IsClassUpRival(chosen) ? chosen : usual)!;
        }

        /// <summary>
        /// The team of the class-up battle. Its strength is adjusted to the player's, so that the match is neither too easy nor impossible.
        /// </summary>
        public LeagueTargetVO ClassUpRival()
        {
            var team = visit.ClassUpTeam();
            int own = visit.OwnPower(StrongestGrade);
            int power = visit.ShowTeam(team, 0).power;
            int wanted = Math.Clamp(power, own * Strengths[0] / 100, own * ClassUpStrength / 100);
            int grade = Math.Max(0, Array.FindLastIndex(Strengths, percent => wanted >= own * percent / 100));
            return visit.ShowTeam(team, grade, form: wanted * 100 / power);
        }

        public LeagueTargetVO WeakestRival() =>
            visit.TeamsOfClass(isClassUp: false).Select(team => visit.ShowTeam(team, 0)).MinBy(static team => team.power)!;

        /// <param name="form">The strength of the team today, in percent.</param>
        LeagueTargetVO ShowTeam(LeagueNpcMaster team, int grade, int form = 100) =>
            visit.ShowTeam(
                team.Id,
                team.Name,
                team.DeckName,
                team.Rank,
                grade,
                [
                    team.StartingNpcCardId_1,
                    team.StartingNpcCardId_2,
                    team.StartingNpcCardId_3,
                    team.StartingNpcCardId_4,
                    team.StartingNpcCardId_5,
                ],
                [team.BenchNpcCardId_1, team.BenchNpcCardId_2, team.BenchNpcCardId_3, team.BenchNpcCardId_4, team.BenchNpcCardId_5],
                form
            );

        /// <param name="form">The strength of the pair today, in percent.</param>
        public LeagueTargetVO ShowPair(EventDoublesNpcMaster team, int grade, Manager manager, int form = 100)
        {
            var pair = visit.ShowTeam(
                team.Id,
                manager.Name,
                "",
                manager.Rank,
                grade,
                [team.StartingNpcCardId_1, team.StartingNpcCardId_2],
                [
                    team.BenchNpcCardId_1,
                    team.BenchNpcCardId_2,
                    team.BenchNpcCardId_3,
                    team.BenchNpcCardId_4,
                    team.BenchNpcCardId_5,
                    team.BenchNpcCardId_6,
                    team.BenchNpcCardId_7,
                    team.BenchNpcCardId_8,
                ],
                form
            );
            // A pair goes by the first names of its two players.
            var people = pair.starting_cards.Select(card => visit.Master.CharacterMasterTable.FindById(visit.CharacterOf(card.card_id))!);
            pair.deck_name = string.Join('と', people.Select(static person => person.FirstName));
            return pair;
        }

        /// <summary>The strength of the player's main deck with an assist, for finding an opponent of this grade.</summary>
        public int OwnPower(int grade) => visit.MainDeckPower() + visit.AssistPower(grade);

        /// <summary>
        /// The strength of the best offered assist, and for the weakest opponent that of the weakest one: whichever assist the player
        /// chooses, there is a weaker and a stronger opponent.
        /// </summary>
        public int AssistPower(int grade)
        {
            var powers = visit.Offers.assists.Select(assist => visit.PowerOf(assist.captain_card_info)).DefaultIfEmpty();
            return grade == 0 ? powers.Min() : powers.Max();
        }

        /// <summary>The strength of the player's main deck without an assist. While it lacks a starter, his best deck counts.</summary>
        int MainDeckPower()
        {
            var powers = visit.PowerOfCards();
            bool Counts(UDeckVO deck) => deck.number == visit.User.main_deck_number && !deck.Starters().Contains(0);
            return visit.Look<UDeckVO>().Max(deck => (Counts(deck), Power: PowerOf(deck, powers))).Power;
        }

        /// <summary>The strength of the player's best pair with its bench. Without a pair, it is that of his strongest cards.</summary>
        public int BestPairPower()
        {
            var powers = visit.PowerOfCards();
            int Sum(IEnumerable<int> cards) => cards.Sum(card => powers.GetValueOrDefault(card));
            int[] strongest = [.. powers.Keys.OrderByDescending(card => powers[card]).Take(PairWithBench)];
            return visit
                .Look<UEventDoublesDeckVO>()
                .Where(static deck => deck.starting_card_id_1 != 0 && deck.starting_card_id_2 != 0)
                .Select(static deck => deck.Cards())
                .DefaultIfEmpty(strongest)
                .Max(cards => Sum(cards.Take(Pair)) + Sum(cards.Skip(Pair)) * BenchPercent / 100);
        }

        /// <summary>
        /// The strength that each of the player's cards adds to a team, by card id. It includes the growth of the character.
        /// </summary>
        Dictionary<int, int> PowerOfCards()
        {
            int mental = visit.Master.MentalShare;
            var people = visit.Look<UCharacterVO>().ToDictionary(static row => row.character_id);
            int Power(UCardVO card)
            {
                var growth = people.GetValueOrDefault(visit.CharacterOf(card.card_id)) ?? new();
                return (
                        card.status_offense * (100 + Math.Max(growth.status_offense_up, 0))
                        + card.status_defense * (100 + Math.Max(growth.status_defense_up, 0))
                        + card.status_physical * (100 + Math.Max(growth.status_physical_up, 0))
                        + card.status_mental * (100 + Math.Max(growth.status_mental_up, 0)) * mental / 100
                    ) / 100;
            }
            return visit.Look<UCardVO>().ToDictionary(static card => card.card_id, Power);
        }

        int PowerOf(LeagueCardInfoVO card) =>
            card.status_offense + card.status_defense + card.status_physical + card.status_mental * visit.Master.MentalShare / 100;

        LeagueTargetVO ShowTeam(int id, string name, string deck, int rank, int grade, int[] starters, int[] bench, int form = 100)
        {
            // The goalkeeper comes last; the others keep their order.
            var starting = starters
                .Select(card => visit.ShowNpcCard(card, form))
                .OfType<LeagueCardInfoVO>()
                .OrderBy(card => visit.Master.CardMasterTable.FindById(card.card_id)!.CardAttribute == Goalkeeper)
                .ToArray();
            LeagueCardInfoVO[] reserves = [.. bench.Select(card => visit.ShowNpcCard(card, form)).OfType<LeagueCardInfoVO>()];
            // As in the player's team, the bench counts in part and the assist in full. An opponent's assist is the first card of his
            // bench.
            int Total(Func<LeagueCardInfoVO, int> status) =>
                starting.Concat(reserves.Take(1)).Sum(status) + reserves.Sum(card => status(card) * BenchPercent / 100);
            var target = new LeagueTargetVO
            {
                user_id = id,
                user_name = name,
                user_rank = rank,
                deck_name = deck,
                captain_card_id = starting[0].card_id,
                captain_card_image_type = starting[0].image_type,
                image_type = starting[0].image_type,
                power_offense = Total(static card => card.status_offense),
                power_defense = Total(static card => card.status_defense),
                power_physical = Total(static card => card.status_physical),
                power_mental = Total(static card => card.status_mental),
                target_grade = grade,
                starting_cards = starting,
                bench_cards = reserves,
            };
            target.power =
                target.power_offense + target.power_defense + target.power_physical + target.power_mental * visit.Master.MentalShare / 100;
            return target;
        }

        LeagueCardInfoVO? ShowNpcCard(int id, int form = 100)
        {
            if (
                visit.Master.LeagueNpcCardMasterTable.FindById(id) is not { } npc
                || visit.Master.CardMasterTable.FindById(npc.CardId) is not { } card
            )
                return null;
            var shown = visit.ShowCard(npc.CardId, npc.Level);
            shown.is_awake = shown.image_type = npc.IsAwake;
            // An awakened card also has other panels of its board opened.
            int Raised(int status) => status * (100 + BoardPercent * npc.IsAwake * npc.LimitBreakCount) / 100 * form / 100;
            shown.status_offense = Raised(shown.status_offense);
            shown.status_defense = Raised(shown.status_defense);
            shown.status_physical = Raised(shown.status_physical);
            shown.status_mental = Raised(shown.status_mental);
            shown.limit_break_count = npc.LimitBreakCount;
            shown.event_skill_level = npc.LimitBreakCount + 1;
            shown.captain_skill_id = Stage(npc.CaptainSkillNumber, card.CaptainSkillId_1, card.CaptainSkillId_2, card.CaptainSkillId_3);
            shown.captain_skill_level = npc.CaptainSkillLevel;
            shown.normal_skill_id = Stage(npc.NormalSkillNumber, card.NormalSkillId_1, card.NormalSkillId_2, card.NormalSkillId_3);
            shown.normal_skill_level = npc.NormalSkillLevel;
            return shown;
        }

        /// <summary>
        /// The managers who lend their captain: friends first, then strangers, then computer helpers. Strangers and helpers are about
        /// equally strong, because no opponent could suit a beginner whose assist may be weak or stronger than his whole team.
        /// </summary>
        public AssistResponseVO[] FindAssists()
        {
            // Beginners from an event's ranking lend their captain only to friends.
            var beginners = visit
                .Look<Bond>()
                .Where(static bond => bond.Relation != Relation.None && Managers.CrowdNumber(bond.other) != null)
                .Select(bond => visit.FindManager(bond.other)!);
            var managers = visit.Everybody.Concat(beginners).Where(static manager => manager.Card != 0).ToArray();
            var rivals = visit.Offers.targets.Concat(visit.Offers.doubles_targets).Select(static target => target.user_name).ToHashSet();
            visit.Random.Shuffle(managers);
            var friends = managers
                .Where(manager => visit.RelationTo(manager.Id) != Relation.None)
                // Real players come first, so that computer managers do not take their place in the list.
                .OrderBy(static manager => manager.Player == null)
                .Take(MostFriends);
            AssistResponseVO[] strangers =
            [
                .. visit
                    .DrawNear(
                        managers.Where(manager => visit.RelationTo(manager.Id) == Relation.None && !rivals.Contains(manager.Name)),
                        static manager => manager.Rank,
                        visit.User.rank,
                        Strangers
                    )
                    .Select(visit.AsLender),
            ];
            int usual = (int)strangers.Select(stranger => visit.PowerOf(stranger.captain_card_info)).DefaultIfEmpty().Average();
            int PowerOfHelper(LeagueAssistNpcMaster npc) => visit.PowerOf(visit.ShowNpcCard(npc.CaptainNpcCardId)!);
            var helpers = visit
                .DrawNear(
                    visit.Master.LeagueAssistNpcMasterTable.Rows.Where(npc => !rivals.Contains(npc.Name)),
                    PowerOfHelper,
                    usual,
                    Helpers
                )
                .Select(npc => new AssistResponseVO
                {
                    id = $"npc_{npc.Id}",
                    user_rank = npc.Rank,
                    user_name = npc.Name,
                    title_trophy_id = npc.TitleTrophyId,
                    title_label_id = npc.TitleLabelId,
                    last_login_at = visit.Now.Text(),
                    captain_card_info = visit.ShowNpcCard(npc.CaptainNpcCardId, form: usual * 100 / PowerOfHelper(npc))!,
                });
            return [.. friends.Select(visit.AsLender), .. strangers, .. helpers];
        }

        /// <summary>Draws some of the items whose value is closest to the wanted one.</summary>
        public T[] DrawNear<T>(IEnumerable<T> everybody, Func<T, int> valueOf, int wanted, int number)
        {
            T[] near = [.. everybody.OrderBy(one => Math.Abs(valueOf(one) - wanted)).Take(number * ChoiceOfPeople)];
            visit.Random.Shuffle(near);
            return near[..Math.Min(number, near.Length)];
        }

        public AssistResponseVO AsLender(Manager manager)
        {
            var titles = visit.TitlesOf(manager);
            return new()
            {
                id = $"user_{manager.Id}",
                user_rank = visit.ShownRank(manager),
                user_name = manager.Name,
                title_trophy_id = titles.Trophy,
                title_label_id = titles.Label,
                title_label_number = titles.LabelNumber,
                friend_status = (int)visit.RelationTo(manager.Id),
                last_login_at = visit.LastLogin(manager),
                captain_card_info = visit.CardOf(manager),
            };
        }
    }

    static int PowerOf(UDeckVO deck, Dictionary<int, int> cards)
    {
        int Sum(IEnumerable<int> places) => places.Sum(card => cards.GetValueOrDefault(card));
        return Sum(deck.Starters()) + Sum(deck.Bench()) * BenchPercent / 100;
    }

    static int Stage(int number, params ReadOnlySpan<int> skills) => skills[Math.Clamp(number, 1, skills.Length) - 1];
}
