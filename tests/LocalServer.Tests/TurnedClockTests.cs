/*
 * Checks that a wrong clock, set ahead or back, neither costs the player anything nor pays him
 * twice. Each test starts with a veteran account and moves the TestClock by offsets from one fixed
 * start, visiting the usual pages at each stop so that the server can react to the date. OnServer
 * reaches into the running server to prepare rows or read them, because some of the values are not
 * reached through calls here. The outcome is compared as a snapshot, as a count of successful
 * claims or as a set of rewards.
 */
using QV.Contracts;
using QV.Proxy;
using QV.Rules;

namespace QV.LocalServer.Tests;

public sealed class TurnedClockTests : IDisposable
{
    const int StoryEvent = 2;
    const int Doubles = 3;
    const int Vote = 4;
    const int EventBonus = 5;
    const int Steps = 302;
    /// <summary>
    /// Ten days and a bonus at day 3 are set by hand below, well away from 0 and 1, so that a count
    /// that was started anew can be told from one that was kept.
    /// </summary>
    const int DaysInRow = 10;
    const int BonusDay = 3;

    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);
    readonly TestClock clock = new(new(2026, 4, 10, 12, 0, 0));

    public void Dispose() => Directory.Delete(folder.Root, recursive: true);

    Task<GameServer> Start() => clock.Serve(folder);

    /// <param name="wrong">By how many days the clock is wrong at each visit.</param>
    /// <param name="later">How many real days have passed when the clock is right again.</param>
    /// <param name="daysInRow">How many more days in a row the player then has. A wrong day replaces a real one.</param>
    [Theory]
    [InlineData("1", 0, 0)]
    [InlineData("61", 0, 0)]
    [InlineData("365", 1, 1)]
    [InlineData("365 366 367", 3, 3)]
    [InlineData("30 61 400", 4, 4)]
    [InlineData("-1500", 0, 0)]
    [InlineData("-1500 -1501", 1, 1)]
    [InlineData("-1500 -1499 -1498", 3, 3)]
    [InlineData("40 -40", 0, 0)]
    [InlineData("40 -40 0 40 -40", 1, 1)]
    [InlineData("30 61 92 122", 0, 0)]
    public async Task A_clock_that_was_wrong_takes_nothing(string wrong, int later, int daysInRow)
    {
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder)) { Login = await server.AddVeteran() };
        var start = clock.Now;
        // Comes before the preparation, which looks up the scout step and the login bonus and
        // relies on finding their rows.
        await Visit();
        await OnServer(
            server,
            visit =>
            {
                var diary = visit.Rows<Diary>()[0];
                // Builds ten days in a row that end with the last recorded one: if that is 100,
                // the list becomes 91 to 100. The counter set next has to agree with it.
                diary.login_days = [.. Enumerable.Range(diary.login_days[^1] + 1 - DaysInRow, DaysInRow)];
                visit.User.continuous_login_day_count = DaysInRow;
                visit.EventRow(StoryEvent).total_event_pt = 700;
                // The second function makes the row if the veteran has none for this event yet.
                // The lookups further down have no such fallback.
                var doubles = visit
                    .Rows<UEventDoublesVO>()
                    .Find(static row => row.event_id == Doubles, static () => new() { event_id = Doubles });
                doubles.point = 900;
                visit.Remember(
                    new()
                    {
                        doubles = new() { event_id = Doubles, battle_start_at = visit.Now.Text() },
                    }
                );
                visit
                    .Rows<Ballot>()
                    .Add(
                        new()
                        {
                            event_id = Vote,
                            target_id = 1,
                            points = 40,
                        }
                    );
                visit.Rows<UGashaStepVO>().Find(static row => row.gasha_id == Steps)!.step_count = 2;
                visit.Rows<ULoginBonusVO>().Find(static row => row.login_bonus_id == EventBonus)!.current_day = BonusDay;
                visit.Count(MissionAction.Cheer, 2);
                return true;
            }
        );
        // Taken after the preparation and before the clock goes wrong, so it holds what must not
        // be lost.
        var before = await Have();

        foreach (string days in wrong.Split(' '))
        {
            // Offsets count from the start and do not add up: after "30 61" the clock is 61 days
            // ahead, not 91.
            clock.Now = start.AddDays(int.Parse(days));
            await Visit();
        }
        clock.Now = start.AddDays(later);
        await Visit();

        var after = await Have();
        // For "365 366 367" with 3 days passed, the row of days has to be 10 + 3 = 13. Presents
        // and cheers are evened out here because they may differ, and they are checked on their
        // own below.
        Assert.Equal(before with { DaysInRow = DaysInRow + daysInRow }, after with { Presents = before.Presents, Cheers = before.Cheers });
        Assert.True(after.Presents >= before.Presents);
        // Cheers belong to a daily mission. They must still be there if it is the same day again,
        // and be gone once a real day has passed.
        Assert.Equal(later == 0 ? before.Cheers : 0, after.Cheers);
        // Two days on is a new day in every case, so the event bonus must come again, and it must
        // go on from day 3 instead of starting over.
        clock.Now = clock.Now.AddDays(2);
        await player.LogIn();
        var bonuses = (await player.Do<HomeTopResponseVO>("home/top", new HomeTopRequestVO())).action.login_bonus!;
        Assert.True(bonuses.Single(static row => row.login_bonus_id == EventBonus).current_day > BonusDay);

        // Opens the pages on which dates matter, so that the server meets the wrong clock in each
        // of them.
        async Task Visit()
        {
            await player.LogIn();
            await player.Do("home/top", new HomeTopRequestVO());
            await player.Do<ScoutListResponseVO>("gasha/list");
            await player.Do<LeagueTopResponseVO>("league/top", new LeagueTopRequestVO());
        }

        // The matches are counted through the player's own history call, the rest is read inside
        // the server. The lookups with "!" need the rows that the preparation made sure of.
        async Task<Belongings> Have()
        {
            int matches = (
                await player.Do<EventHistoryResponseVO>("event/doubles/battle/history", new EventHistoryRequestVO { event_id = Doubles })
            )
                .action
                .battle_history
                .Length;
            return await OnServer(
                server,
                visit => new Belongings(
                    visit.User.continuous_login_day_count,
                    visit.EventRow(StoryEvent).total_event_pt,
                    visit.Rows<UEventDoublesVO>().Find(static row => row.event_id == Doubles)!.point,
                    matches,
                    visit.Rows<Ballot>().Where(static row => row.event_id == Vote).Sum(static row => row.points),
                    visit.Rows<UGashaStepVO>().Find(static row => row.gasha_id == Steps)!.step_count,
                    visit.OpenPresents().Count(),
                    visit
                        .Rows<UMissionVO>()
                        .Where(static row => row is { mission_type: MissionRules.Daily, mission_action_id: (int)MissionAction.Cheer })
                        .Sum(static row => row.mission_count)
                )
            );
        }
    }

    [Fact]
    public async Task A_clock_that_goes_to_and_fro_brings_each_day_once()
    {
        const int DailyLogin = 200011;
        var dailyScout = new ScoutExecRequestVO
        {
            gasha_id = 101,
            gasha_condition_id = 10101,
            gasha_exec_count = 1,
        };
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder)) { Login = await server.AddVeteran() };
        var start = clock.Now;
        int claimed = 0;
        int drawn = 0;
        // Holds each different pair of login days and medals. If going back to a day already
        // visited raised either, there would be more than two pairs.
        var had = new HashSet<(int Days, int Medals)>();
        for (int change = 0; change < 15; change++)
        {
            // Alternates between the start and the day after it: eight visits to the first and
            // seven to the second.
            clock.Now = start.AddDays(change % 2);
            await player.LogIn();
            await player.Do("home/top", new HomeTopRequestVO());
            // Refused returns the code whatever it is, and 0 means that the call succeeded. So
            // this counts the claims that went through, without failing on the others.
            if (await player.Refused("mission/receive", new MissionRequestVO { mission_ids = [DailyLogin] }) == 0)
                claimed++;
            await player.Do<ScoutListResponseVO>("gasha/list");
            if (await player.Refused("gasha/exec", dailyScout) == 0)
                drawn++;
            var user = (await player.Get("u_user")).u_user!.Single();
            had.Add((user.total_login_day_count, user.medal_free));
        }
        // Two days give two claims, two draws and two states, however often the clock returns to
        // them.
        Assert.Equal((2, 2, 2), (claimed, drawn, had.Count));
    }

    /// <summary>
    /// Runs act inside the server as the account added last, which is the veteran in these tests.
    /// Enter has to come first, since act works on that player's rows.
    /// </summary>
    static Task<T> OnServer<T>(GameServer server, Func<Visit, T> act) =>
        server.Calls.Do(visit =>
        {
            visit.Enter(visit.Shared<Account>()[^1]);
            return act(visit);
        });

    /// <param name="months">The months in which the player visits and plays, by the clock. After a "+" his results are better.</param>
    /// <param name="paid">How many seasons and rankings give a reward.</param>
    [Theory]
    [InlineData("0 1 2", 2)]
    [InlineData("0 1 0 1", 1)]
    [InlineData("0 1 0+ 1", 2)]
    [InlineData("0 1 2 0 1 2 3", 3)]
    [InlineData("0 12 0 1 2", 2)]
    public async Task A_season_and_a_ranking_pay_once_and_again_only_for_a_better_result(string months, int paid)
    {
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder)) { Login = await server.AddVeteran() };
        // Months count from here and do not add up, so "12" is April of the next year.
        var start = clock.Now;
        // Each reward of a season or a ranking has medals in it.
        var medals = new HashSet<(int Route, int Present)>();
        // A month is paid for when a later one is visited, so "0 1 2" pays for 0 and 1. In "0 1 0
        // 1" the second round pays nothing new, but "0 1 0+ 1" pays for month 0 again because its
        // result was better.
        foreach (string month in months.Split(' '))
        {
            clock.Now = start.AddMonths(int.Parse(month.TrimEnd('+')));
            await player.LogIn();
            await player.Do("home/top", new HomeTopRequestVO());
            await player.Do<LeagueTopResponseVO>("league/top", new LeagueTopRequestVO());
            await player.Do<EventDoublesTopResponseVO>("event/doubles/top", new EventDoublesTopRequestVO());
            await OnServer(
                server,
                visit =>
                {
                    // Stands for a match played, so that the season has something to pay for. The
                    // league and event pages above are opened first because the rows used here
                    // must exist.
                    visit.SeasonRow(visit.CurrentSeason!).challenge_count++;
                    var doubles = visit.Rows<UEventDoublesVO>().Find(static row => row.event_id == Doubles)!;
                    doubles.point = Math.Max(doubles.point, 1);
                    if (month.EndsWith('+'))
                    {
                        visit.User.league_class_id++;
                        doubles.point += 1_000_000;
                    }
                    // Gathered at each stop and keyed by present id: a reward seen again counts
                    // once, and one that has since left the table still counts.
                    medals.UnionWith(
                        visit
                            .Rows<UPresentVO>()
                            .Where(static present => present.reward_id == ItemIds.FreeMedals)
                            .Select(static present => (present.route_id, present.id))
                    );
                    return true;
                }
            );
        }
        int Rewards(RouteId route) => medals.Count(reward => reward.Route == (int)route);
        Assert.Equal((paid, paid), (Rewards(RouteId.LeagueSeason), Rewards(RouteId.EventRankingReward)));
    }

    /// <summary>
    /// Being a record, it compares by value, so one assertion covers all the fields, and "with" can
    /// set aside those that may differ.
    /// </summary>
    sealed record Belongings(
        int DaysInRow,
        int StoryPoints,
        int DoublesPoints,
        int DoublesMatches,
        int Votes,
        int ScoutStep,
        int Presents,
        int Cheers
    );
}
