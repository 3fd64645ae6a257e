/*
 * Checks who may get at an account: by name and password on the sign-in page, by a login unknown
 * to this server, or from a web page of another site. SignIn asks a call for the page's address,
 * posts the form as a browser would and returns the code from the redirect, or an empty text if
 * there was none. KeepAccount and ReopenAccount work together: the first names the player to whom
 * the second may then tie an unknown login.
 */
using System.Net;
using QV.Contracts;
using QV.Proxy;

namespace QV.LocalServer.Tests;

public sealed class SignInTests : IDisposable
{
    const string Name = "minato";
    const string Password = "0079";

    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);
    readonly TestClock clock = new(new(2026, 4, 10, 12, 0, 0));
    /// <summary>
    /// Redirects are not followed, because SignIn reads the code from the Location header.
    /// </summary>
    readonly HttpClient browser = new(new HttpClientHandler { AllowAutoRedirect = false });

    public void Dispose()
    {
        browser.Dispose();
        Directory.Delete(folder.Root, recursive: true);
    }

    Task<GameServer> Start() => GameServer.Start(folder, new() { World = TestWorld.Shared, Clock = clock });

    [Fact]
    public async Task A_password_cannot_be_guessed_and_its_owner_is_not_kept_out()
    {
        await using var server = await Start();
        using var owner = new TestPlayer(server, SharedSecrets.Load(folder));
        using var newDevice = new TestPlayer(server, SharedSecrets.Load(folder));
        await owner.Register();
        string code = await SignIn(owner, "register", Name, Password);
        await owner.Do<TakeOverResponseVO>("takeover/register/exec", new TakeOverRequestVO { code = code });

        // The guesses run from "0000" to "0079", so the last one is the right password and is
        // refused all the same. Each comes from a new player, so the limit cannot hang on the
        // device alone.
        for (int guess = 0; guess < 80; guess++)
        {
            using var stranger = new TestPlayer(server, SharedSecrets.Load(folder));
            Assert.Equal("", await SignIn(stranger, "transfer", Name, $"{guess:0000}"));
            clock.Now = clock.Now.AddSeconds(10);
        }

        // The owner's own device still gets in, although strangers have just used up the guesses
        // for his name.
        Assert.NotEqual("", await SignIn(owner, "register", Name, Password));
        await SignIn(newDevice, "transfer", Name, "9999");
        // A clock that is set back does not lengthen the wait.
        clock.Now = clock.Now.AddHours(-10);
        Assert.Equal("", await SignIn(newDevice, "transfer", Name, Password));
        // The clock is now still nine hours before the wrong guess, yet an hour that has passed
        // since it was set back ends the wait.
        clock.Now = clock.Now.AddHours(1);
        Assert.NotEqual("", await SignIn(newDevice, "transfer", Name, Password));
    }

    /// <summary>Fills in the sign-in page and returns the code that it leads to. It is empty if the page stays.</summary>
    async Task<string> SignIn(TestPlayer player, string way, string name, string password)
    {
        string page = (await player.Do<TakeOverResponseVO>($"takeover/{way}/login")).action.url!;
        using var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["name"] = name, ["password"] = password });
        using var answer = await browser.PostAsync(page, form);
        // Cuts off the six characters of "?code=", so that "?code=abc" gives "abc".
        return answer.Headers.Location?.Query["?code=".Length..] ?? "";
    }

    [Fact]
    public async Task Only_the_own_player_is_opened_to_an_unknown_login_and_only_until_he_has_left()
    {
        const string unknown = "from another server";
        await using var server = await Start();
        using var own = new TestPlayer(server, SharedSecrets.Load(folder));
        using var other = new TestPlayer(server, SharedSecrets.Load(folder));
        // Whoever began on another server begins here too, and keeps his login for there.
        Assert.Equal("began elsewhere", await server.ReopenAccount("began elsewhere"));
        await own.Register();
        int id = (await own.Get("u_user")).u_user!.Single().id;
        await other.Register();
        // Two players exist by now and none has been kept, so the server cannot tell whose login
        // this is.
        Assert.Null(await server.ReopenAccount(unknown));
        await server.KeepAccount(own.Login);
        // A login that already has a player here is not tied again, whether it is the kept
        // player's or, as below, another's.
        Assert.Null(await server.ReopenAccount(own.Login));
        Assert.Null(await server.ReopenAccount(other.Login));

        // The login stays, because the other server needs it again.
        Assert.Equal(unknown, await server.ReopenAccount(unknown));
        own.Login = unknown;
        await own.LogIn();
        // The foreign login leads to the same player id, and not to a new account.
        Assert.Equal(id, (await own.Get("u_user")).u_user!.Single().id);
        await own.Ask<ResponseBaseVO>("tutorial/skip");
        Assert.Contains(id, await Met(other));

        // Null takes the kept player away. He then disappears from what others are recommended,
        // and an unknown login finds nobody to open.
        await server.KeepAccount(null);
        Assert.DoesNotContain(id, await Met(other));
        Assert.Null(await server.ReopenAccount("deleted"));
        Assert.Null(await server.ReopenAccount(null));

        static async Task<IEnumerable<int>> Met(TestPlayer player) =>
            (await player.Ask<FriendRecommendResponseVO>("friend/recommend")).action.result.recommend_list.Select(static one =>
                one.user_id
            );
    }

    [Fact]
    public async Task A_foreign_web_page_cannot_send_calls()
    {
        await using var server = await Start();
        // An origin is scheme, host and port without a path. The case with port 1 shows that the
        // same machine alone is not enough.
        string own = new Uri(server.Address).GetLeftPart(UriPartial.Authority);
        foreach (
            var (origin, status) in new[]
            {
                ("https://example.org", 403),
                ("http://127.0.0.1:1", 403),
                ("null", 403),
                (own, 200),
                ("", 200),
            }
        )
        {
            // An empty origin stands for a request without the header, as programs other than
            // browsers send it.
            using var request = new HttpRequestMessage(HttpMethod.Post, server.Address + "/user/nonce");
            if (origin != "")
                request.Headers.Add("Origin", origin);
            using var answer = await browser.SendAsync(request);
            // The origin stands on both sides only so that a failure names its case.
            Assert.Equal((origin, (HttpStatusCode)status), (origin, answer.StatusCode));
        }
    }
}
