/*
 * Runs whole servers over a temporary data folder and talks to them as a client would, to check
 * what survives a restart, registration, profile edits, friendships, oversized requests and calls
 * that fail. Server and client take their secrets from that same folder, which is what lets them
 * understand each other. A TestPlayer registers or logs in first; after that Do fails the test on
 * a non-zero code, while Refused returns the code for comparison. One test skips the server and
 * reads a row straight from the player database.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using QV.Contracts;
using QV.Proxy;

namespace QV.LocalServer.Tests;

public sealed class StartTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each gets its own folder. That matters because
    /// a second server on a folder in use is turned away.
    /// </summary>
    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);

    /// <summary>
    /// Runs after the test method has ended, when its server, player and database locals have been
    /// disposed of. Only then are their files no longer held open, and the folder can go with all
    /// that is in it.
    /// </summary>
    public void Dispose() => Directory.Delete(folder.Root, recursive: true);

    Task<GameServer> Start() => GameServer.Start(folder, new() { World = TestWorld.Shared });

    [Fact]
    public async Task What_was_answered_survives_the_server()
    {
        // Loaded before any server has run here and used with both servers below, so the second
        // login also shows that the secrets outlast a restart.
        var secrets = SharedSecrets.Load(folder);
        // Declared outside the block because the second player does not register: it comes back
        // with nothing but this login.
        string login;
        await using (var server = await Start())
        {
            using var player = new TestPlayer(server, secrets);
            await player.Register();
            login = player.Login;
            var changed = await player.Do("tutorial/step", new TutorialRequestVO { next_tutorial_step_num = 1000 });
            Assert.Equal(1000, changed.u_user!.Single().tutorial_step);
            // Null means that the answer does not bring this table, not that the player has no
            // schools: the last check of this test finds five.
            Assert.Null(changed.u_school);
            // The folder belongs to the running server. Its disposal at the end of this block has
            // to release it, or the second start below would throw as well.
            await Assert.ThrowsAsync<DataInUseException>(Start);
        }
        await using (var server = await Start())
        {
            using var player = new TestPlayer(server, secrets) { Login = login };
            // Must be asked before LogIn, since it checks that knowing the login is not enough
            // without a session: 1606. An unknown uuid gets a different code, 9033.
            Assert.Equal(1606, await player.Refused("user/get"));
            Assert.Equal(9033, await player.Refused("user/auth", new LoginRequestVO { uuid = "nobody" }));
            await player.LogIn();
            Assert.Equal(1000, (await player.Get("u_user")).u_user!.Single().tutorial_step);
            Assert.Equal(5, (await player.Get("u_school")).u_school!.Length);
        }
    }

    [Fact]
    public void A_column_that_was_added_later_counts_from_0_in_older_rows()
    {
        const int player = 7;
        using var file = new PlayerDatabase(Path.Combine(folder.Root, "players.db"));
        // The row is written as raw JSON with two fields, just as it would look if the other
        // columns had not existed yet.
        file.Write([new(player, "u_user", player, """{"id":7,"name":"湊"}""")]);
        var user = new Rows<UUserVO>(file, player)[0];
        // Both columns are absent from the stored text, so they have to read as 0 for the
        // increment to give 1. The name shows that the fields which are there still come through.
        user.takeover_count++;
        user.manager_id++;
        Assert.Equal(("湊", 1, 1), (user.name, user.takeover_count, user.manager_id));
    }

    [Fact]
    public async Task A_registration_needs_a_fresh_number_and_the_shared_secret()
    {
        await using var server = await Start();
        // The other secrets stay right, so the refusal is due to the registration secret and not
        // to a body that the server cannot read.
        using var stranger = new TestPlayer(server, SharedSecrets.Load(folder) with { RegistrationSecret = "guessed" });
        Assert.Equal(403, (await stranger.Register()).common.code);
    }

    [Fact]
    public async Task A_new_manager_begins_with_a_team_and_a_favourite_and_gets_nobody_by_editing_his_profile()
    {
        const int otherCaptain = 13;
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await player.Register();
        // Read before the edit, which overwrites it; the end of the test needs it to show that the
        // first favourite is a character the player owns.
        int first = (await player.Get("u_user")).u_user!.Single().favorite_character_id;
        Assert.Equal(
            403,
            await player.Refused("profile/edit", new ProfileEditRequestVO { name = "はまかぜ", favorite_character_id = 999 })
        );
        await player.Do("profile/edit", new ProfileEditRequestVO { name = "はまかぜ", favorite_character_id = otherCaptain });
        var data = await player.Get("u_deck", "u_card", "u_user", "u_character");
        var deck = data.u_deck!.Single();
        int[] team =
        [
            deck.starting_card_id_1,
            deck.starting_card_id_2,
            deck.starting_card_id_3,
            deck.starting_card_id_4,
            deck.starting_card_id_5,
        ];
        // Both sides are sorted because the order of the places does not matter. Equality still
        // demands exactly five cards, each in one place of the team, with none left over.
        Assert.Equal(data.u_card!.Select(static row => row.card_id).Order(), team.Order());
        Assert.Equal(otherCaptain, data.u_user!.Single().favorite_character_id);
        Assert.Contains(data.u_character!, row => row.character_id == first);
        // The edit changed the favourite's id and nothing more: naming a character in the profile
        // does not add it to the player's characters.
        Assert.DoesNotContain(data.u_character!, static row => row.character_id == otherCaptain);
    }

    [Fact]
    public async Task Players_of_one_server_can_become_friends()
    {
        await using var server = await Start();
        var secrets = SharedSecrets.Load(folder);
        using var one = new TestPlayer(server, secrets);
        using var two = new TestPlayer(server, secrets);
        foreach (var (player, name) in new[] { (one, "湊の友"), (two, "灯の友") })
        {
            await player.Register();
            await player.Do("tutorial/skip");
            // Later checks rest on these flags. The hidden rank comes back as 0 in the profile,
            // the ranking and the assists, while the manager id is shown as it is.
            await player.Do(
                "profile/edit",
                new ProfileEditRequestVO
                {
                    name = name,
                    month = 3,
                    day = 9,
                    is_show_rank = 0,
                    is_show_manager_id = 1,
                    is_show_birthday = 0,
                    is_show_last_login_at = 0,
                    is_show_friend_request = 1,
                    is_show_profile_card = 0,
                }
            );
        }
        var user = (await two.Get("u_user")).u_user!.Single();
        var suggested = await one.Do<FriendRecommendResponseVO>("friend/recommend");
        // Only the first place is checked, so the list may go on with others.
        Assert.Equal(user.id, suggested.action.result.recommend_list[0].user_id);
        var found = await one.Do<FriendSearchResponseVO>("friend/search", new FriendSearchRequestVO { manager_id = $"{user.manager_id}" });
        Assert.Equal((user.id, "灯の友"), (found.action.result.user_data.user_id, found.action.result.user_data.name));
        Assert.Equal(
            1,
            (await one.Do("friend/follow/add", new FollowRequestVO { follow_user_id = user.id })).c_friend!.Single().friend_status
        );

        // Called for its envelope. Envelope is replaced by each answer, so the badge has to be
        // read before this player's next call.
        await two.Do("friend/top");
        Assert.True(two.Envelope.is_friend_badge);
        var follower = (await two.Do<FriendFollowerListResponseVO>("friend/follower/list")).action.result.follower_user_list.Single();
        // The number depends on who looks: after a one-sided follow the follower sees 1 and the
        // one followed sees 2. Once the second player follows back, it is 3.
        Assert.Equal(("湊の友", 2), (follower.name, follower.friend_type));
        // Nobody can be made to follow.
        Assert.Equal(403, await one.Refused("friend/follower/add", new FollowerRequestVO { follower_user_id = user.id }));
        await two.Do("friend/follow/add", new FollowRequestVO { follow_user_id = follower.user_id });

        var profile = (await one.Do<FriendProfileResponseVO>("friend/profile", new FriendProfileRequestVO { friend_user_id = user.id }))
            .action
            .result
            .user_profile;
        Assert.Equal((3, user.manager_id, "", ""), (profile.friend_type, profile.manager_id, profile.birthday, profile.last_login_at));
        Assert.Equal(0, profile.rank);
        var around = new EventDoublesRankingRequestVO { event_id = 3, is_display_around = true };
        var ranking = (await two.Do<EventDoublesRankingResponseVO>("event/ranking/list", around)).action.ranking_data;
        Assert.Equal(0, ranking.Single(row => row.user_id == user.id).user.rank);
        Assert.Contains(
            (await one.Do<MatchAssistSelectResponseVO>("league/assists")).action.assists,
            assist => assist is { user_name: "灯の友", friend_status: 3, user_rank: 0 }
        );
        // A player who has begun anew leaves the lists, and takes no place in them any more.
        await server.KeepAccount(two.Login);
        await server.KeepAccount(null);
        var left = (await one.Do<FriendFollowListResponseVO>("friend/follow/list")).action.result;
        Assert.Equal((0, 0, 0), (left.follow_user_list.Length, left.follow_num, left.follower_num));
        // The second player has to be able to ask again for the last check. Removing him as a
        // follower must also end the follow on his own side, so his follow_num drops to 0.
        await server.KeepAccount(two.Login);
        await one.Do("friend/follower/remove", new FollowerRequestVO { follower_user_id = user.id });
        Assert.Equal(0, (await two.Do<FriendFollowListResponseVO>("friend/follow/list")).action.result.follow_num);
    }

    [Fact]
    public async Task A_small_request_that_unpacks_to_a_huge_one_is_refused_without_being_unpacked()
    {
        var secrets = SharedSecrets.Load(folder);
        using var packed = new MemoryStream();
        // The gzip stream writes its last bytes when it is closed, so this block must end before
        // packed is read. leaveOpen keeps the memory stream open meanwhile.
        using (var zip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true))
        {
            // One MiB of spaces, written 250 times after "{}". Blanks after a value are valid
            // JSON, so nothing but the size can be the reason for the refusal, and they pack down
            // to a small body.
            var blanks = Encoding.ASCII.GetBytes(new string(' ', 1 << 20));
            zip.Write("{}"u8);
            for (int megabytes = 0; megabytes < 250; megabytes++)
                zip.Write(blanks);
        }
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(secrets.BodyKey);
        // The body is the IV followed by the ciphertext, in Base64. The IV is made when first read
        // and then stays the same, so both uses here agree.
        string body = Convert.ToBase64String([.. aes.IV, .. aes.EncryptCbc(packed.ToArray(), aes.IV)]);

        await using var server = await Start();
        using var http = new HttpClient();
        using var answer = await http.PostAsync($"{server.Address}/version/check", new StringContent(body));
        var cipher = new BodyCipher(secrets.BodyKey);
        // Even this refusal comes as an ordinary encrypted answer, with the code inside, so it has
        // to be decrypted before it can be read.
        Assert.Equal(400, WireJson.Read<ResponseBaseVO>(cipher.Decrypt(await answer.Content.ReadAsStringAsync())).common.code);
        // The counter covers the current thread alone, which is why the body is decrypted once
        // more here, with no await between the two readings. Unpacking may cost at most eight
        // times the largest allowed request.
        long before = GC.GetAllocatedBytesForCurrentThread();
        cipher.Decrypt(body, BodyCipher.LargestRequest);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 8 * BodyCipher.LargestRequest);
    }

    [Fact]
    public async Task Calls_fail_as_told()
    {
        await using var server = await Start();
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await player.Register();
        // A null among the table names must lead to code 400, not to a broken connection.
        Assert.Equal(400, await player.Refused("user/get", new UserGetRequestVO { data = [null!] }));
        // This server was not started for developers.
        foreach (var call in Call.All.Where(static call => call.IsForDevelopers))
            Assert.Equal(404, await player.Refused(call.Path, (RequestBaseVO)Activator.CreateInstance(call.Request)!));
        // With times: 1 the first skip is refused and the second goes through. In between,
        // tutorial_step is still 0, so a refused call has changed nothing.
        server.Faults.Refuse("tutorial/skip", 9007, "お休み中", serviceStatus: 1, times: 1);
        Assert.Equal(9007, await player.Refused("tutorial/skip"));
        Assert.Equal((1, "お休み中"), (player.Envelope.service_status, player.Envelope.error_message));
        Assert.Equal(0, (await player.Get("u_user")).u_user!.Single().tutorial_step);
        await player.Do("tutorial/skip");

        server.Faults.Set("maintenance", new(FaultKind.Silent));
        // Deliberately not awaited, as no answer will come. The next call must be answered all the
        // same, so one silent call does not hold up others.
        var unanswered = player.Ask<ResponseBaseVO>("maintenance");
        await player.Do("tutorial/skip");
        Assert.False(unanswered.IsCompleted);
        // Stopping the server has to break the open call, otherwise the last line would wait for
        // it. The await using disposes of the server again at the end, so a second disposal must
        // do no harm.
        await server.DisposeAsync();
        await Assert.ThrowsAsync<HttpRequestException>(() => unanswered);
    }
}
