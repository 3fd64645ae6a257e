namespace QV.LocalServer;

/// <summary>Teams to play against, and managers who lend their captain.</summary>
static class Opponents
{
    const int Grades = 3,
        Goalkeeper = 4,
        Strangers = 6,
        MostFriends = 6;

    extension(Visit visit)
    {
        /// <summary>One rival for each grade: somewhat weaker than the player's points say, equal, and stronger.</summary>
        public LeagueTargetVO[] FindRivals()
        {
            var teams = visit
                .Master.LeagueNpcMasterTable.Rows.Where(static team => team.IsClassUpOnly == 0)
                .OrderBy(static team => team.LeaguePoint)
                .ToList();
            int place = Math.Clamp(
                teams.FindLastIndex(team => team.LeaguePoint <= visit.User.league_point),
                0,
                Math.Max(0, teams.Count - 1)
            );
            int first = Math.Clamp(place - 2, 0, Math.Max(0, teams.Count - 2 * Grades));
            return
            [
                .. Enumerable
                    .Range(0, Grades)
                    .Select(grade => visit.ShowTeam(teams[Math.Min(first + 2 * grade + visit.Random.Next(2), teams.Count - 1)], grade)),
            ];
        }

        /// <summary>The team that guards the way to the next class.</summary>
        public LeagueTargetVO ClassUpRival() =>
            visit.ShowTeam(
                visit.Master.LeagueNpcMasterTable.FindById(
                    visit.Master.LeagueClassMasterTable.FindById(visit.User.league_class_id)!.ClassUpLeagueNpcId
                )!,
                Grades - 1
            );

        public LeagueTargetVO WeakestRival() =>
            visit.ShowTeam(
                visit
                    .Master.LeagueNpcMasterTable.Rows.Where(static team => team.IsClassUpOnly == 0)
                    .MinBy(static team => team.LeaguePoint)!,
                0
            );

        LeagueTargetVO ShowTeam(LeagueNpcMaster team, int grade) =>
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
                [team.BenchNpcCardId_1, team.BenchNpcCardId_2, team.BenchNpcCardId_3, team.BenchNpcCardId_4, team.BenchNpcCardId_5]
            );

        public LeagueTargetVO ShowPair(EventDoublesNpcMaster team, int grade, Manager manager) =>
            visit.ShowTeam(
                team.Id,
                manager.Name,
                manager.Name + "の二人組",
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
                ]
            );

        LeagueTargetVO ShowTeam(int id, string name, string deck, int rank, int grade, int[] starters, int[] bench)
        {
            // The goalkeeper stands last; everybody else keeps his place.
            var starting = starters
                .Select(visit.ShowNpcCard)
                .OfType<LeagueCardInfoVO>()
                .OrderBy(card => visit.Master.CardMasterTable.FindById(card.card_id)!.CardAttribute == Goalkeeper)
                .ToArray();
            int mental = visit.Master.LeagueSetting("power_mental_base", 60);
            var target = new LeagueTargetVO
            {
                user_id = id,
                user_name = name,
                user_rank = rank,
                deck_name = deck,
                captain_card_id = starting[0].card_id,
                captain_card_image_type = starting[0].image_type,
                image_type = starting[0].image_type,
                power_offense = starting.Sum(static card => card.status_offense),
                power_defense = starting.Sum(static card => card.status_defense),
                power_physical = starting.Sum(static card => card.status_physical),
                power_mental = starting.Sum(card => (int)Math.Ceiling(card.status_mental * mental / 100.0)),
                target_grade = grade,
                starting_cards = starting,
                bench_cards = [.. bench.Select(visit.ShowNpcCard).OfType<LeagueCardInfoVO>()],
            };
            target.power = target.power_offense + target.power_defense + target.power_physical + target.power_mental;
            return target;
        }

        LeagueCardInfoVO? ShowNpcCard(int id)
        {
            if (
                visit.Master.LeagueNpcCardMasterTable.FindById(id) is not { } npc
                || visit.Master.CardMasterTable.FindById(npc.CardId) is not { } card
            )
                return null;
            var shown = visit.ShowCard(npc.CardId, npc.Level);
            shown.is_awake = shown.image_type = npc.IsAwake;
            shown.limit_break_count = npc.LimitBreakCount;
            shown.captain_skill_id = Stage(npc.CaptainSkillNumber, card.CaptainSkillId_1, card.CaptainSkillId_2, card.CaptainSkillId_3);
            shown.captain_skill_level = npc.CaptainSkillLevel;
            shown.normal_skill_id = Stage(npc.NormalSkillNumber, card.NormalSkillId_1, card.NormalSkillId_2, card.NormalSkillId_3);
            shown.normal_skill_level = npc.NormalSkillLevel;
            return shown;
        }

        /// <summary>Friends first, then strangers, then those who always help.</summary>
        public AssistResponseVO[] FindAssists()
        {
            var managers = visit.Everybody.Where(static manager => manager.Card != 0).ToArray();
            visit.Random.Shuffle(managers);
            var friends = managers.Where(manager => visit.RelationTo(manager.Id) != Relation.None).Take(MostFriends);
            var strangers = managers
                .Where(manager => visit.RelationTo(manager.Id) == Relation.None)
                .OrderBy(manager => Math.Abs(manager.Rank - visit.User.rank))
                .Take(Strangers);
            var helpers = visit.Master.LeagueAssistNpcMasterTable.Rows.Select(npc => new AssistResponseVO
            {
                id = $"npc_{npc.Id}",
                user_rank = npc.Rank,
                user_name = npc.Name,
                title_trophy_id = npc.TitleTrophyId,
                title_label_id = npc.TitleLabelId,
                last_login_at = visit.Now.Text(),
                captain_card_info = visit.ShowNpcCard(npc.CaptainNpcCardId)!,
            });
            return
            [
                .. friends
                    .Concat(strangers)
                    .Select(manager => new AssistResponseVO
                    {
                        id = $"user_{manager.Id}",
                        user_rank = manager.Rank,
                        user_name = manager.Name,
                        title_trophy_id = manager.Player?.trophy_title_id ?? 0,
                        title_label_id = manager.Player?.label_title_id ?? 0,
                        title_label_number = manager.Player?.label_title_number ?? 0,
                        last_login_at = visit.LastLogin(manager),
                        captain_card_info = visit.CardOf(manager),
                    }),
                .. helpers.Where(static helper => helper.captain_card_info != null),
            ];
        }
    }

    static int Stage(int number, params ReadOnlySpan<int> skills) => skills[Math.Clamp(number, 1, skills.Length) - 1];
}
