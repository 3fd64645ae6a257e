/*
 * Moves a clock that otherwise stands still and checks what the server makes of the new time: when
 * days and months begin, when birthday bonuses come, which offers start anew and what each login
 * day brings. The usual path is to set the clock, enter home through EnterHome and compare the
 * bonus rows of that visit. Where the starting time matters, the clock is set before the server
 * starts and the player is created. One test also acts inside the server through Calls.Do, to gain
 * event points without playing a match.
 */
using QV.Contracts;
using QV.Proxy;

namespace QV.LocalServer.Tests;

public sealed class TimeTests : IDisposable
{
    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);
    /// <summary>
    /// One hour before the day changes at five. Adding 59 minutes gives 04:59, still the old day,
    /// and two more give 05:01, the new one.
    /// </summary>
    readonly TestClock clock = new(new(2026, 4, 29, 4, 0, 0));

    public void Dispose() => Directory.Delete(folder.Root, recursive: true);

    Task<GameServer> Start() => clock.Serve(folder);

    /// <summary>
    /// Entering home uses up what it returns: a second visit on the same day gets an empty array.
    /// Call it once for each day that is to be checked.
    /// </summary>
    async Task<ULoginBonusVO[]> EnterHome(TestPlayer player) =>
        (await player.Do<HomeTopResponseVO>("home/top", new HomeTopRequestVO())).action.login_bonus!;

    static (int Birthday, int Event) DaysOf(ULoginBonusVO[] bonuses)
    {
        // A bonus without a row counts as 0, so 0 means that this visit did not bring it, not that
        // the player has had no days of it.
        int Day(int bonus) => Array.Find(bonuses, row => row.login_bonus_id == bonus)?.current_day ?? 0;
        return (Day(4), Day(5));
    }

    [Fact]
    public async Task Days_begin_at_five_and_events_with_the_month()
    {
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await player.Register();
        await player.Do("tutorial/skip");
        await player.Do(
            "profile/edit",
            new ProfileEditRequestVO
            {
                name = "千波",
                month = 4,
                day = 29,
            }
        );
        Assert.Equal((1, 1), DaysOf(await EnterHome(player)));
        // Taken from the envelope of the home answer, so it must be read before the next call
        // replaces that. The id is kept to find the same row after the day has changed.
        var daily = player.Envelope.user.u_mission!.Single(row => row is { mission_type: 2, mission_action_id: 1 });
        await player.Do("mission/receive", new MissionRequestVO { mission_ids = [200011] });
        clock.Now = clock.Now.AddMinutes(59);
        Assert.Empty(await EnterHome(player));
        clock.Now = clock.Now.AddMinutes(2);
        // It is still his birthday, whose bonus he has had.
        Assert.Equal((0, 2), DaysOf(await EnterHome(player)));
        // The new day uses the same row again: the count stands at 1 for the new login, and the
        // rank is back at 0 although the mission was claimed the day before.
        Assert.Equal(
            (1, 0),
            (await player.Get("u_mission"))
                .u_mission!.Where(row => row.id == daily.id)
                .Select(row => (row.mission_count, row.mission_rank))
                .Single()
        );

        // Both pages are opened in April so that the change of month has something to settle: a
        // season with the tutorial's match in it, and an event without any match.
        await player.Do<LeagueTopResponseVO>("league/top", new LeagueTopRequestVO());
        await player.Do<EventDoublesTopResponseVO>("event/doubles/top", new EventDoublesTopRequestVO());
        string version = (await player.Do<VersionCheckResponseVO>("version/check")).action!.master_version;
        // From here on the player names the version of the tables he has. April's is still
        // accepted at 04:59 on 1 May, and at 05:00 it is refused with 9021 until he asks for the
        // version again.
        player.MasterVersion = version;
        // The month's last night still belongs to it.
        clock.Now = new(2026, 5, 1, 4, 59, 0);
        await EnterHome(player);
        clock.Now = clock.Now.AddMinutes(1);
        Assert.Equal(9021, await player.Refused("home/top"));
        player.MasterVersion = (await player.Do<VersionCheckResponseVO>("version/check")).action!.master_version;
        // The event bonus had reached at least day 2 in April and begins again at 1 in May.
        Assert.Equal((0, 1), DaysOf(await EnterHome(player)));
        // He has only looked at the two-on-two event.
        Assert.DoesNotContain(await Presents(), present => present.route_id == (int)RouteId.EventRankingReward);
        // league/top comes first because it names the season that is now running. That season must
        // have one row, untouched by April's match.
        int season = (await player.Do<LeagueTopResponseVO>("league/top", new LeagueTopRequestVO())).action.current_league_season_id;
        Assert.Equal(
            0,
            (await player.Get("u_league_season")).u_league_season!.Single(row => row.league_season_id == season).challenge_count
        );
        // The season with the tutorial's match was paid for.
        Assert.Contains(await Presents(), present => present.route_id == (int)RouteId.LeagueSeason);

        async Task<PresentVO[]> Presents() => (await player.Do<PresentListResponseVO>("present/list")).action.present_list;
    }

    /// <summary>The first date is the player's first day. Each further date states whether the bonus comes on that day.</summary>
    [Theory]
    [InlineData(2, 29, "2027-02-27", "2027-03-02 yes, 2027-03-03 no, 2028-02-28 no, 2028-03-01 yes, 2029-02-28 yes")]
    [InlineData(12, 31, "2026-12-30", "2027-01-02 yes, 2027-12-30 no, 2027-12-31 yes, 2028-01-01 no")]
    [InlineData(4, 9, "2026-04-10", "2026-04-11 no, 2027-04-08 no, 2029-04-08 yes, 2029-04-09 yes")]
    [InlineData(4, 10, "2026-04-10", "2026-04-11 yes, 2026-04-12 no")]
    public async Task A_missed_birthday_brings_its_bonus_with_the_next_visit(int month, int day, string first, string later)
    {
        // Set before the server starts, so that the account is created on the first date.
        clock.Now = At(first);
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await player.Register();
        await player.Do("tutorial/skip");
        var birthday = new ProfileEditRequestVO
        {
            name = "千波",
            month = month,
            day = day,
        };
        // Whoever sets his birthday on that very day has been home before.
        if ((clock.Now.Month, clock.Now.Day) == (month, day))
            await EnterHome(player);
        await player.Do("profile/edit", birthday);
        // Nothing is due on the first date. For the birthday on 10 April this holds because he has
        // already been home that day, and the bonus follows on the 11th.
        Assert.Equal(0, DaysOf(await EnterHome(player)).Birthday);
        // Each part is a date and "yes" or "no". For 9 April, with a first day on the 10th,
        // 2026-04-11 brings nothing because the birthday was before his time. 2029-04-08 brings a
        // missed one, and the day after brings that year's own. For 29 February, the 28th counts
        // in 2029 but not in the leap year 2028.
        foreach (string visit in later.Split(", "))
        {
            clock.Now = At(visit.Split(' ')[0]);
            await player.LogIn();
            // The visit stands on both sides so that a failure shows which date it was.
            Assert.Equal((visit, visit.EndsWith("yes") ? 1 : 0), (visit, DaysOf(await EnterHome(player)).Birthday));
        }

        // Noon is well away from the change of day at five, and the invariant culture reads the
        // dates alike on each machine.
        static DateTime At(string day) => DateTime.Parse(day + " 12:00", System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>Monthly offers end with the month's last night, and come back unused.</summary>
    [Fact]
    public async Task Offers_of_a_month_begin_anew_with_the_next()
    {
        const int EventBonus = 5;
        const int Steps = 302;
        const int SecondStep = 30202;
        const int Items = 505;
        const int Card = 601;
        clock.Now = new(2026, 4, 30, 12, 0, 0);
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder)) { Login = await server.AddVeteran() };
        await player.LogIn();

        // Enters home first, so a Look also takes the day's bonus. The step scout must offer
        // exactly one condition, which is the step the player has reached.
        async Task<(int Bonus, int Step, int Items, int Card)> Look()
        {
            var bonuses = await EnterHome(player);
            var scouts = (await player.Do<ScoutListResponseVO>("gasha/list")).action.result;
            var lines = (await player.Do<ExchangeListResponseVO>("exchange/list")).action.items.ToDictionary(line => line.id);
            return (
                bonuses.SingleOrDefault(row => row.login_bonus_id == EventBonus)?.current_day ?? 0,
                scouts.Single(scout => scout.gasha_id == Steps).condition.Single().gasha_condition_id,
                lines[Items].user_buy_count,
                lines[Card].user_buy_count
            );
        }

        // What a match or a course with three people of the event brings.
        Task<int> GainEventPoints() =>
            server.Calls.Do(visit =>
            {
                // The veteran is the first account on this server. He has to be entered before his
                // rows can be read or changed.
                visit.Enter(visit.Shared<Account>()[0]);
                visit.GainStoryEventPoints(90, 1, [1, 2, 3]);
                return visit.Rows<UEventVO>().Single().total_event_pt;
            });

        // Takes the bonus of 30 April, which is why the Look at 04:00 on 1 May, still the same
        // day, finds 0 for it.
        await Look();
        Assert.Equal(117, await GainEventPoints());
        // Drawing at the first step, 30201, moves the scout on to the second, 30202.
        await player.Do<ScoutExecResponseVO>(
            "gasha/exec",
            new ScoutExecRequestVO
            {
                gasha_id = Steps,
                gasha_condition_id = SecondStep - 1,
                gasha_exec_count = 5,
            }
        );
        foreach (int line in (int[])[Items, Card])
            await player.Do<ExchangeItemResponseVO>("exchange/item", new ExchangeItemRequestVO { exchange_item_id = line, num = 1 });
        // The card had two copies before.
        clock.Now = new(2026, 5, 1, 4, 0, 0);
        Assert.Equal((0, SecondStep, 1, 3), await Look());
        clock.Now = new(2026, 5, 1, 6, 0, 0);
        // It can be resumed from the title, before the player is home.
        Assert.Equal(117, await GainEventPoints());
        // After five o'clock the bonus is at day 1, the scout at its first step and the item line
        // at 0. The card line stays at 3, since it does not start anew with the month.
        Assert.Equal((1, SecondStep - 1, 0, 3), await Look());
        // The same gain gave 117 again and not 234, so April's points were dropped. Entering home
        // afterwards must not clear the points already gained in May.
        Assert.Equal(117, (await player.Get("u_event")).u_event!.Single().total_event_pt);
    }

    [Fact]
    public async Task Each_login_day_brings_another_follower_and_from_the_eighth_on_the_season_ticket()
    {
        const int SeasonTicket = 7;
        clock.Now = new(2026, 4, 10, 12, 0, 0);
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await player.Register();
        await player.Do("tutorial/skip");
        var days = new List<int>();
        var removed = new List<int>();
        // The clock moves on after each round, so it already stands on the tenth day when the loop
        // ends. The last checks use that as a fresh morning.
        for (; days.Count < 9; clock.Now = clock.Now.AddDays(1))
        {
            days.Add((await EnterHome(player)).SingleOrDefault(row => row.login_bonus_id == SeasonTicket)?.current_day ?? 0);
            var followers = (await player.Do<FriendFollowerListResponseVO>("friend/follower/list")).action.result.follower_user_list;
            removed.Add(Assert.Single(followers).user_id);
            // Without the removal the next day's list would hold two followers and Assert.Single
            // would fail. It also lets the distinct ids prove that nobody comes back.
            await player.Do("friend/follower/remove", new FollowerRequestVO { follower_user_id = removed[^1] });
        }
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 1, 2], days);
        Assert.Distinct(removed);
        // Whoever takes no followers gets none, neither in the morning nor for following somebody.
        await player.Do("profile/edit", new ProfileEditRequestVO { name = "ひとり", is_show_friend_request = 0 });
        await EnterHome(player);
        await player.Do("friend/follow/add", new FollowRequestVO { follow_user_id = 1002 });
        Assert.Equal(0, (await player.Do<FriendFollowerListResponseVO>("friend/follower/list")).action.result.follower_num);
    }
}
