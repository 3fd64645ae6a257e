/*
 * Runs the server in the test process on a temporary folder, harms its files or moves the test
 * clock between calls, and checks by further calls what has survived. AddVeteran fills the
 * database and stops its server, so that a test can change the file while nobody has it open.
 * Start then opens the same folder again, Enter logs in with the old login, and Look reads the
 * numbers to compare. What a start has found lost stands in the server's Loss until ForgetLoss is
 * called. Kill and StepAfterStart do the same for a server that is still running, by starting
 * another one on copies of its files.
 */
using Microsoft.Data.Sqlite;
using QV.Contracts;
using QV.Proxy;

namespace QV.LocalServer.Tests;

/// <summary>A full disk, a damaged file or a clock that jumps does not cost any player his data.</summary>
public sealed class AccidentTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each row of a theory also gets its own
    /// folder and clock.
    /// </summary>
    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);
    readonly TestClock clock = new(new(2026, 4, 15, 12, 0, 0));
    readonly List<string> told = [];

    public void Dispose() => Directory.Delete(folder.Root, recursive: true);

    /// <summary>
    /// Files that belong to the database lie beside it under the same name with an ending, such as
    /// ".copy", ".loss" and ".unreadable1".
    /// </summary>
    string Players => Path.Combine(folder.Server, "players.db");

    /// <summary>
    /// Servers of one test share the clock object, so a time that the test has set also holds for a
    /// server that it starts later.
    /// </summary>
    Task<GameServer> Start(DataFolder? other = null) =>
        GameServer.Start(
            other ?? folder,
            new()
            {
                World = TestWorld.Shared,
                Clock = clock,
                Seed = 1,
                Failed = told.Add,
            }
        );

    /// <summary>
    /// The server is disposed before the login is returned, so the caller may damage or move the
    /// files at once.
    /// </summary>
    async Task<string> AddVeteran()
    {
        await using var server = await Start();
        return await server.AddVeteran();
    }

    /// <summary>
    /// Sets a known login instead of registering. The call of home/top can hand out the login
    /// bonus, so it has to come before any Look whose numbers are compared later.
    /// </summary>
    async Task<TestPlayer> Enter(GameServer server, string login)
    {
        var player = new TestPlayer(server, SharedSecrets.Load(folder)) { Login = login };
        await player.LogIn();
        await player.Do("home/top", new HomeTopRequestVO());
        return player;
    }

    /// <summary>
    /// A present counts as open while its received_at is null or empty. The pair is compared by
    /// value, so one assertion covers both numbers.
    /// </summary>
    static async Task<(int Medals, int Open)> Look(TestPlayer player)
    {
        var data = await player.Get("u_user", "u_present");
        return (data.u_user!.Single().medal_free, data.u_present!.Count(static row => string.IsNullOrEmpty(row.received_at)));
    }

    [Fact]
    public async Task A_call_that_cannot_be_written_leaves_memory_as_the_disk_is()
    {
        string login = await AddVeteran();
        await using (var server = await Start())
        {
            // Entering once before the trigger exists lets this day's login write its rows.
            // Otherwise the later Enter could itself fail on a new present.
            using var player = await Enter(server, login);
        }
        // Stands for a full disk.
        void Run(string text)
        {
            // Without pooling the connection really closes on Dispose and does not keep the file
            // open for the server that starts next.
            using var file = new SqliteConnection($"Data Source={Players};Pooling=false");
            file.Open();
            using var command = file.CreateCommand();
            command.CommandText = text;
            command.ExecuteNonQuery();
        }
        // The trigger is stored in the database and so also meets the server's own connection. It
        // bars only rows named u_present, so a call that changes other rows as well has to be
        // undone as a whole.
        Run("CREATE TRIGGER full BEFORE INSERT ON rows WHEN NEW.name = 'u_present' BEGIN SELECT RAISE(ABORT, 'full'); END");
        (int, int) before;
        await using (var server = await Start())
        {
            using var player = await Enter(server, login);
            before = await Look(player);
            int present = (await player.Do<PresentListResponseVO>("present/list")).action.present_list[0].id;
            Assert.NotEqual(0, await player.Refused("present/receive", new PresentReceiveRequestVO { present_ids = [present] }));
            // Asks the same running server, and so shows that its memory did not keep a part of
            // the refused call. The start after the trigger is dropped shows the same for the
            // disk.
            Assert.Equal(before, await Look(player));
        }
        Run("DROP TRIGGER full");
        await using (var server = await Start())
        {
            using var player = await Enter(server, login);
            Assert.Equal(before, await Look(player));
        }
    }

    [Theory]
    [InlineData("cut"), InlineData("zeros"), InlineData("row"), InlineData("gone"), InlineData("empty")]
    public async Task A_damaged_file_is_set_aside_for_its_copy(string damage)
    {
        string login = await AddVeteran();
        var whole = File.ReadAllBytes(Players);
        switch (damage)
        {
            case "cut":
                File.WriteAllBytes(Players, whole[..(whole.Length / 2)]);
                break;
            case "zeros":
                // The length stays the same, but the header by which SQLite knows its files is
                // gone.
                File.WriteAllBytes(Players, new byte[whole.Length]);
                break;
            case "row":
                // Overwrites the opening quote of the last id, so that {"id":5 would become
                // {?id":5. The file keeps its length and its SQLite header, and only the text of a
                // row is no longer JSON, which merely opening the database does not show.
                whole[whole.AsSpan().LastIndexOf("\"id\":"u8)] = (byte)'?';
                File.WriteAllBytes(Players, whole);
                break;
            case "empty":
                // SQLite takes an empty file for a new database, so opening it raises no error and
                // the loss has to be noticed in another way.
                File.WriteAllBytes(Players, []);
                break;
            default:
                File.Delete(Players);
                break;
        }
        DataLoss? loss;
        await using (var server = await Start())
        {
            loss = server.Loss;
            Assert.NotNull(loss?.CopyFrom);
            using var player = await Enter(server, login);
            // The medals show that the veteran himself came back, and not just some account under
            // his login.
            Assert.True((await Look(player)).Medals > 0);
        }
        await TellAfterwards(loss);
        // A file that was deleted leaves nothing to set aside. In the other four cases the damaged
        // file is kept under a new name.
        Assert.Equal(damage != "gone", File.Exists(Players + ".unreadable1"));
    }

    /// <summary>The game has ended before it could tell the loss: the next start does, and no later one.</summary>
    async Task TellAfterwards(DataLoss? loss)
    {
        await using (var server = await Start())
        {
            // This start finds sound files and still reports the earlier loss, equal by value, so
            // the loss outlives the server that found it.
            Assert.Equal(loss, server.Loss);
            server.ForgetLoss();
        }
        await using (var server = await Start())
            Assert.Null(server.Loss);
    }

    [Fact]
    public async Task A_loss_without_a_copy_is_told_even_if_the_start_that_found_it_was_killed()
    {
        await AddVeteran();
        // With the copy gone and the database zeroed, the start has nothing to restore, and the
        // loss it reports has no CopyFrom.
        File.Delete(Players + ".copy");
        File.WriteAllBytes(Players, new byte[4096]);
        await using (await Start()) { }
        // As it was between the renaming of the damaged file and the making of the new one.
        File.Delete(Players);
        await TellAfterwards(new(null));
    }

    /// <summary>The folder of a game that is killed now, with some of the server's files.</summary>
    DataFolder Kill(params string[] kept)
    {
        var killed = new DataFolder(Path.Combine(folder.Root, "killed"));
        // A test calls Kill several times on the same folder, so the files of the earlier start
        // must go first. The copying below relies on killed.Server making the directory again.
        Directory.Delete(killed.Server, recursive: true);
        // The keys go along, because the player logs in to the second server with the login he got
        // from the first. The root is not emptied between calls, hence the overwriting.
        File.Copy(Path.Combine(folder.Root, "secrets.json"), Path.Combine(killed.Root, "secrets.json"), overwrite: true);
        foreach (string name in kept)
            File.Copy(Path.Combine(folder.Server, name), Path.Combine(killed.Server, name));
        return killed;
    }

    /// <summary>
    /// Returns the tutorial step that the second server knows for the login. A step lower than the
    /// one reached shows how much was lost with the files that were not kept.
    /// </summary>
    async Task<int> StepAfterStart(DataFolder killed, string login, bool hasLoss)
    {
        await using var next = await Start(killed);
        Assert.Equal(hasLoss, next.Loss?.CopyFrom != null);
        using var player = new TestPlayer(next, SharedSecrets.Load(killed)) { Login = login };
        await player.LogIn();
        return (await player.Get("u_user")).u_user!.Single().tutorial_step;
    }

    static Task Reach(TestPlayer player, int step) => player.Do("tutorial/step", new TutorialRequestVO { next_tutorial_step_num = step });

    [Fact]
    public async Task A_first_session_that_is_killed_loses_nothing_with_its_journal_and_little_with_its_file()
    {
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await player.Register();
        // The copy alone already knows the new player, at step 0, so even a kill right after
        // registering does not cost him his account.
        Assert.Equal(0, await StepAfterStart(Kill("players.db.copy"), player.Login, hasLoss: true));
        await Reach(player, 1000);
        Assert.Equal(1000, await StepAfterStart(Kill("players.db", "players.db.copy"), player.Login, hasLoss: false));

        // Ten minutes later the next call renews the copy.
        clock.Now += TimeSpan.FromMinutes(10);
        string copy = Players + ".copy";
        var before = File.ReadAllBytes(copy);
        await player.Do("home/top", new HomeTopRequestVO());
        // The copy is renewed while the call may already have been answered, so the test polls for
        // up to 1000 times 50 ms, about 50 seconds. If nothing changes, the next assertion fails
        // with step 0 instead of 1000.
        for (int i = 0; i < 1000 && before.AsSpan().SequenceEqual(File.ReadAllBytes(copy)); i++)
            await Task.Delay(50);
        Assert.Equal(1000, await StepAfterStart(Kill("players.db.copy"), player.Login, hasLoss: true));

        await Reach(player, 1010);
        // Stopping the server renews the copy without another ten minutes passing, hence 1010
        // below. The await using disposes the server a second time at the end, which it has to
        // bear.
        await server.DisposeAsync();
        Assert.Equal(1010, await StepAfterStart(Kill("players.db.copy"), player.Login, hasLoss: true));
    }

    [Fact]
    public async Task A_file_without_its_players_gives_way_to_the_copy_which_stays()
    {
        string login = await AddVeteran();
        File.Move(Players, Players + ".kept");
        // With both files out of the way the next start makes a new database without players,
        // which is readable and yet wrong.
        File.Move(Players + ".copy", Players + ".hidden");
        await using (await Start()) { }
        // This move does not overwrite, so it would throw if the start without players had made a
        // copy of its own.
        File.Move(Players + ".hidden", Players + ".copy");
        await using var server = await Start();
        Assert.NotNull(server.Loss?.CopyFrom);
        using var player = await Enter(server, login);
    }

    /// <summary>The system refuses to read the file that stands for a failing disk.</summary>
    [Fact]
    public async Task A_disk_that_does_not_read_is_told_and_its_file_stays()
    {
        const string unreadable = "/proc/self/mem";
        // The path exists on Linux only, and reading it from the beginning gives an input error.
        // On other systems the test ends here without checking anything.
        if (!File.Exists(unreadable))
            return;
        string login = await AddVeteran();
        File.Move(Players, Players + ".kept");
        File.CreateSymbolicLink(Players, unreadable);
        await Assert.ThrowsAsync<UnreadableFileException>(() => Start());
        // The link is still in its place, so a failed reading, unlike damaged contents, does not
        // get the file renamed or replaced.
        Assert.Equal(unreadable, new FileInfo(Players).LinkTarget);

        // A failure that ends while the game starts is not even noticed. Nor does it matter whether the note of an earlier loss can be read.
        File.CreateSymbolicLink(Players + ".loss", unreadable);
        // Runs when the starting server waits by its clock. The first reading meets the link, this
        // puts the real file in its place, and a later reading succeeds, so no loss is reported.
        clock.Waiting = () => File.Move(Players + ".kept", Players, overwrite: true);
        await using var server = await Start();
        Assert.Null(server.Loss);
        using var player = await Enter(server, login);
    }

    [Fact]
    public async Task Of_several_starts_at_once_on_a_damaged_file_one_runs()
    {
        await AddVeteran();
        File.WriteAllBytes(Players, new byte[4096]);
        var starts = Enumerable.Range(0, 3).Select(_ => Start()).ToArray();
        // WhenAny waits until all three starts have ended but does not throw their exceptions,
        // which are counted next.
        await Task.WhenAny(Task.WhenAll(starts));
        Assert.Equal(2, starts.Count(static start => start.Exception?.InnerException is DataInUseException));
        // Awaiting the one start that succeeded hands over its server, so that it is disposed
        // before the folder is deleted.
        await using var server = await starts.Single(static start => start.IsCompletedSuccessfully);
    }

    [Fact]
    public void Lost_keys_come_back_from_their_copy()
    {
        // The first loading makes the keys and their copy. Each damage below then meets the file
        // that the round before has restored.
        var secrets = SharedSecrets.Load(folder);
        string file = Path.Combine(folder.Root, "secrets.json");
        foreach (
            var damage in (Action[])
                [() => File.Delete(file), () => File.WriteAllBytes(file, new byte[100]), () => File.WriteAllText(file, "")]
        )
        {
            damage();
            Assert.Equal(secrets, SharedSecrets.Load(folder));
            // The first loading may have answered from the copy alone. The second shows that the
            // keys can still be loaded after the repair.
            Assert.Equal(secrets, SharedSecrets.Load(folder));
            // The restored file must again be readable and writable by its owner only, as it holds
            // keys.
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    [Fact]
    public async Task A_clock_that_is_set_back_stops_nothing_and_a_wrong_year_clears_nothing()
    {
        var start = clock.Now;
        string login = await AddVeteran();
        await using var server = await Start();
        using var player = await Enter(server, login);
        async Task<int[]> Presents() =>
            [.. (await player.Do<PresentListResponseVO>("present/list")).action.present_list.Select(static row => row.id)];
        // These ids and the votes below are noted at the right time and compared after the clock
        // has been a year ahead and come back.
        var presents = await Presents();
        int days = (await player.Get("u_user")).u_user!.Single().continuous_login_day_count;
        await player.Do("league/targets/refresh");
        const int flag = 17000501;
        int target = (await player.Do<EventVoteTopResponseVO>("event/vote/top")).action.vote_targets![0].target_id;
        await player.Do("event/vote/exec", new EventVoteExecRequestVO { target_id = target, items = [new() { item_id = flag, num = 10 }] });
        async Task<int> Votes() => (await player.Do<EventVoteTopResponseVO>("event/vote/top")).action.total_vote_point;
        int votes = await Votes();

        // From noon on the 15th to 19:00 on the 14th, so the calendar day changes backwards too.
        // The count of login days must neither grow nor start again.
        clock.Now = start.AddHours(-17);
        await player.Do("home/top", new HomeTopRequestVO());
        var user = (await player.Get("u_user")).u_user!.Single();
        Assert.Equal(days, user.continuous_login_day_count);
        Assert.True(DateTime.Parse(user.ap_last_update_at!, System.Globalization.CultureInfo.InvariantCulture) <= clock.Now);
        // The last refresh is now dated 16 hours and 54 minutes ahead. A wait counted from that
        // time would refuse the next one.
        clock.Now = clock.Now.AddMinutes(6);
        await player.Do("league/targets/refresh");

        clock.Now = start.AddYears(1);
        await player.LogIn();
        await player.Do("home/top", new HomeTopRequestVO());
        Assert.Equal(0, await Votes());
        int later = (await player.Do<LeagueTopResponseVO>("league/top", new LeagueTopRequestVO())).action.current_league_season_id;
        clock.Now = start.AddDays(1);
        await player.LogIn();
        await player.Do("home/top", new HomeTopRequestVO());
        // Only ids that have disappeared count as a failure. Presents that came in the meantime
        // are allowed.
        Assert.Empty(presents.Except(await Presents()));
        Assert.Equal(votes, await Votes());
        // Its reward is still to be earned.
        await player.Do("league/top", new LeagueTopRequestVO());
        var seasons = (await player.Get("u_league_season")).u_league_season!;
        // Single also demands that the season met in the wrong year has exactly one row. Its flag
        // must not be 1, or the reward would be gone before the season is played.
        Assert.NotEqual(1, seasons.Single(row => row.league_season_id == later).receive_flag);
    }
}
