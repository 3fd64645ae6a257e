using QV.MasterData;

namespace QV.World;

/// <summary>The league: its classes, opponents, rewards, drops and seasons.</summary>
static class LeagueTables
{
    const int SeasonRewards = 1;
    const int RivalsInClass = 9;
    const int Lenders = 500_000;

    public static void Build(Content content, TableSet tables)
    {
        var classes = content["league/classes"];
        var rivals = content["league/rivals"];
        var teams = new RivalTeams(tables);
        for (int i = 0; i < classes.Count; i++)
        {
            AddClass(classes[i], i, classes.Count > i + 1 ? classes[i + 1] : null, tables);
            AddRivals(classes[i], i, classes.Count, rivals, teams, tables);
        }
        foreach (var line in rivals)
            AddLender(line, rivals.Count, teams, tables);
        AddSeasons(content.Month, tables);
        AddDrops(content, tables);
    }

    static void AddClass(Line line, int place, Line? next, TableSet tables)
    {
        int id = line.Int("id");
        int from = line.Int("from");
        if (line.Int("next") != (next?.Int("id") ?? 0))
            throw line.Wrong($"the class after {id} is {next?.Int("id") ?? 0}, not {line.Int("next")}");
        if (next != null && next.Int("from") <= from)
            throw next.Wrong($"a class must begin above the {from} points of the one before");
        tables.Add(
            line,
            new LeagueClassMaster
            {
                Id = id,
                Type = line.Int("type"),
                DisplayId = line.Int("display"),
                Name = line["name"],
                NextLeagueClassId = line.Int("next"),
                ClassUpRewardGroupId = line["up"].Length == 0 ? 0 : id * 10 + 1,
                ClassUpLeagueNpcId = id * 100,
                LeaguePointFrom = from,
                LeaguePointTo = next != null ? next.Int("from") - 1 : from + line.Int("quota"),
                // The points for a win. A beginner needs three or four wins for the next class.
                MatchTargetLeaguePoint = 30 + 10 * place,
                MeetQuotaLeaguePoint = line.Int("quota"),
                RankExpBase = 30 + 2 * place,
            }
        );
        if (line["up"].Length > 0)
            tables.AddRewards<LeagueRewardMaster>(line, id * 10 + 1, line.Rewards("up"));
        tables.AddRewards<LeagueRewardMaster>(line, id * 10 + 2, line.Rewards("season"));
        tables.Add(
            line,
            new LeagueSeasonRewardMaster
            {
                Id = id,
                GroupId = SeasonRewards,
                LeagueClassId = id,
                RewardGroupId = id * 10 + 2,
            }
        );
    }

    /// <summary>
    /// The three grades of opponents in a class: by how many classes they are ahead in strength, and how many places of their bench are
    /// filled. An opponent with a bench has an assist too. The strength of the team of the class-up battle lies between its class and the
    /// next.
    /// </summary>
    static readonly (float Ahead, int Bench)[] Grades = [(-2.5f, 0), (-1, 1), (.5f, 4)];

    /// <summary>
    /// The strength of the first opponents, as a share of the highest. From there it grows like that of players: fast at first.
    /// </summary>
    const float HeadStart = .12f;
    const float Slowing = .75f;

    /// <summary>
    /// Adds the opponents of a class. Their points are spread over the whole class. The first and the last are for the class-up battle.
    /// </summary>
    static void AddRivals(Line line, int place, int classes, IReadOnlyList<Line> rivals, RivalTeams teams, TableSet tables)
    {
        int id = line.Int("id");
        var band = tables.Rows<LeagueClassMaster>().Last();
        AddTeam(0, line["manager"], line["team"]);
        for (int n = 1; n <= RivalsInClass; n++)
        {
            var rival = rivals[(id * 7 + n) % rivals.Count];
            AddTeam(n, rival["manager"], rival["team"]);
        }
        // A multiple of three, so that it comes from a single school: in a class-up battle everybody wears the uniform of his school.
        AddTeam(RivalsInClass + 3, line["manager_2"], line["team_2"]);

        void AddTeam(int number, string manager, string team)
        {
            bool isClassUp = number is 0 or > RivalsInClass;
            var (ahead, bench) = isClassUp ? (.5f, Grades[1].Bench) : Grades[(number - 1) * Grades.Length / RivalsInClass];
            float way = isClassUp ? 1 : number / (RivalsInClass + 1f);
            float power = HeadStart + (1 - HeadStart) * MathF.Pow(Math.Clamp((place + ahead) / classes, 0, 1), Slowing);
            // Benches have more players in higher classes, like the player's own. Every third team comes from a single school.
            var squad = teams.Squad(id * 100 + number, power, number % 3 == 0 ? 1 + (id + number) % 5 : 0, bench + place / 2);
            tables.Add(
                line,
                new LeagueNpcMaster
                {
                    Id = id * 100 + number,
                    Name = manager,
                    IsClassUpOnly = isClassUp ? 1 : 0,
                    DeckName = team,
                    Rank = 1 + (int)((place + way) / classes * 90),
                    LeaguePoint = band.LeaguePointFrom + (int)(way * (band.LeaguePointTo - band.LeaguePointFrom)),
                    StartingNpcCardId_1 = squad[0],
                    StartingNpcCardId_2 = squad[1],
                    StartingNpcCardId_3 = squad[2],
                    StartingNpcCardId_4 = squad[3],
                    StartingNpcCardId_5 = squad[4],
                    BenchNpcCardId_1 = squad[5],
                    BenchNpcCardId_2 = squad[6],
                    BenchNpcCardId_3 = squad[7],
                    BenchNpcCardId_4 = squad[8],
                    BenchNpcCardId_5 = squad[9],
                }
            );
        }
    }

    static void AddLender(Line line, int count, RivalTeams teams, TableSet tables)
    {
        int id = line.Int("id");
        float strength = .15f + .6f * id / count;
        tables.Add(
            line,
            new LeagueAssistNpcMaster
            {
                Id = id,
                Name = line["manager"],
                Message = line["message"],
                Rank = 5 + (int)(strength * 60),
                TitleTrophyId = 8001,
                TitleLabelId = 80000 + id,
                CaptainNpcCardId = teams.Captain(Lenders + id, strength),
            }
        );
    }

    /// <summary>Each month is a season. Clients also need the seasons before and after the current one.</summary>
    static void AddSeasons(Month month, TableSet tables)
    {
        for (int i = -1; i <= 1; i++)
        {
            var start = month.Start.AddMonths(i);
            tables.Add(
                null,
                new LeagueSeasonMaster
                {
                    Id = start.Year * 100 + start.Month,
                    SeasonStartAt = Month.Write(start.AddHours(5)),
                    SeasonEndAt = Month.Write(start.AddMonths(1).AddHours(5).AddSeconds(-1)),
                    LeagueSeasonRewardGroupId = SeasonRewards,
                }
            );
        }
    }

    static void AddDrops(Content content, TableSet tables)
    {
        foreach (var line in content["league/drops"])
        {
            int result = line.Int("result");
            int group = (line["kind"] == "board" ? 10 : 20) + result;
            foreach (var (item, weight) in line.Pairs("items"))
                tables.Add(
                    line,
                    new LeagueResultItemLotteryMaster
                    {
                        Id = tables.Next<LeagueResultItemLotteryMaster>(),
                        GroupId = group,
                        RewardId = item,
                        RewardNum = line.Int("number"),
                        LotteryWeight = line.ToInt(weight, "items"),
                    }
                );
            if (line["kind"] == "board")
                tables.Add(
                    line,
                    new LeagueResultCharacterBoardItemRewardMaster
                    {
                        Id = result + 1,
                        BattleResultType = result,
                        LotteryGroupId = group,
                    }
                );
            else
                tables.Add(
                    line,
                    new LeagueResultSupportItemRewardMaster
                    {
                        Id = result + 1,
                        BattleResultType = result,
                        LotteryGroupId = group,
                    }
                );
        }
    }
}
