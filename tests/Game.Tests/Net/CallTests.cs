/*
 * Drives calls through the proxies and AccessManager against a scripted server and checks what the
 * caller, the player and the stored settings get. A test usually opens a scene, queues answers
 * with Server.On, and runs a call to its end with RunUntil. Frames then gives the notice and the
 * scene change time to happen, and Shown, Tap and CurrentScene look at them or act on them.
 * Answers to one path are used in the order they were queued. Scenes, settings and the request
 * state are shared singletons, so the order of steps within a test matters.
 */
using QV;
using QV.MasterData;
using QV.Proxy;
using QV.Utility;
using Tollbeck;

namespace Game.Tests.Net;

/// <summary>The steps of a call, which always ends.</summary>
public sealed class CallTests : NetTest
{
    const string Path = "maintenance";

    static Task<Answer<ResponseBaseVO>> Call(CallOptions options = 0, CancellationToken token = default) =>
        MaintenanceProxy.Instance.CheckMaintenance(token, options);

    /// <summary>
    /// With three dollar signs only triple braces are filled in, so the JSON keeps its own. The
    /// extra text lands inside the outer object and must start with a comma.
    /// </summary>
    static string Error(int code, string more = "") => $$$"""{"common":{"code":{{{code}}},"error_message":"told"{{{more}}}}}""";

    /// <summary>
    /// The notice is written as title, a bar, then the button labels; null means that the player is
    /// led on without one. The flag is a setting that must be stored along the way.
    /// </summary>
    [Theory]
    [InlineData(5, "サーバーエラー|OK", "Home", null)]
    [InlineData(1606, "サーバーエラー|OK", "Home", null)]
    [InlineData(8001, "サーバーエラー|タイトルへ戻る", "Title", null)]
    [InlineData(2109, "サーバーエラー|タイトルへ戻る", "Title", null)]
    [InlineData(9007, null, "Maintenance", null)]
    [InlineData(9008, null, "TemporaryMaintenance", null)]
    [InlineData(9013, "アップデートのお知らせ|はい,いいえ", "Title", "DO_UPDATE_APP")]
    [InlineData(9014, "ご利用停止のお知らせ|タイトルへ戻る", "Title", "USER_BAN")]
    [InlineData(9015, "利用規約の改定|タイトルへ戻る", "Title", "DO_UPDATE_TERMS")]
    [InlineData(9016, "プライバシーポリシーの改定|タイトルへ戻る", "Title", "DO_UPDATE_POLICY")]
    [InlineData(9017, "日付が変わりました|タイトルへ戻る", "Title", null)]
    [InlineData(9019, "サーバーエラー|消去する,終了する", "Title", null)]
    [InlineData(9021, "データ更新|タイトルへ戻る", "Title", null)]
    [InlineData(9022, "データ更新|タイトルへ戻る", "Title", null)]
    [InlineData(9033, "データが見つかりません|消去する,終了する", "Title", null)]
    [InlineData(9037, "同意内容の更新|タイトルへ戻る", "Title", "DO_GLOBAL_CONSENT")]
    public void Every_code_tells_the_player_and_leads_on(int code, string? notice, string scene, string? flag)
    {
        Open("Home");
        // One stored setting makes the check below meaningful: the settings are empty afterwards
        // only if they were wiped.
        LocalPrefs.Instance.Set("FIRST_DOWNLOADED", true);
        Server.On(Path, Error(code));
        var answer = RunUntil(Call());
        Assert.Equal(Failure.Refused, answer.Failure);
        Assert.True(MaintenanceProxy.Instance.IsError);
        Frames(10);
        Assert.Equal(notice, Shown);
        // Checked before the tap: the flag is already stored while the notice is still open.
        if (flag != null)
            Assert.True(LocalPrefs.Instance.Get<bool>(flag));
        if (notice != null)
            Tap();
        Frames(10);
        Assert.Null(Shown);
        Assert.Equal(scene, CurrentScene);
        // Only the two notices that offer to erase the data end with empty settings.
        Assert.Equal(code is 9019 or 9033, LocalPrefs.Instance.Empty);
        // Going back to the title asks for the master data again; staying or going to maintenance
        // does not.
        Assert.Equal(scene == "Title", ProxyBase.RequireMasterReload);
    }

    /// <summary>
    /// With OwnErrors the caller gets codes 5 and 9007 and no notice appears. 9021 stays with the
    /// common handling: the player sees it and the caller's answer has no refusal.
    /// </summary>
    [Theory]
    [InlineData(5, 5L, false)]
    [InlineData(9007, 9007L, false)]
    [InlineData(9021, null, true)]
    public void Callers_hear_the_refusals_that_are_theirs(int code, long? heard, bool isShown)
    {
        Open("Home");
        Server.On(Path, Error(code, ""","service_status":3"""));
        var answer = RunUntil(Call(CallOptions.OwnErrors));
        Frames(10);
        Assert.Equal(heard, answer.Refusal?.Code);
        Assert.Equal(isShown, Shown != null);
    }

    [Fact]
    public void The_title_is_left_alone_with_notices_that_it_shows_itself()
    {
        Open("Title");
        // The second answer has code 0 in its common part and the real code and message at the top
        // level, which must be found there.
        Server.On(Path, Error(9014)).On(Path, """{"common":{"code":0},"code":2109,"error_message":"from below"}""");
        RunUntil(Call());
        Frames(5);
        // On the title scene the ban opens no notice, but its flag is stored all the same. Code
        // 2109 further down is still shown.
        Assert.Null(Shown);
        Assert.True(LocalPrefs.Instance.Get<bool>("USER_BAN"));
        RunUntil(Call());
        Frames(5);
        Assert.Equal("サーバーエラー|タイトルへ戻る", Shown);
        Assert.Equal("from below", ShownText);
    }

    [Fact]
    public void An_old_token_is_renewed_unseen_and_only_once()
    {
        Open("Home");
        // The renewal needs a stored account to log in with.
        LocalPrefs.Instance.SetAccountId("account");
        const string login = """{"common":{},"action":{"support_id":5}}""";
        Server.On("user/auth", login, "Bearer first").On("user/auth", login, "Bearer second");
        RunUntil(LoginProxy.Instance.Login("account", default));
        // The first call uses up the first two answers, a refusal and, after the new login, a
        // success. The third is for the call at the end.
        Server.On(Path, Error(1606)).On(Path, Success).On(Path, Error(1606));
        // Two calls that fail together share one login.
        Server.On("tutorial/skip", Error(1606)).On("tutorial/skip", Success);
        // Started before the other call is run, so both are under way when their tokens are
        // refused.
        var other = TutorialProxy.Instance.TutorialAllSkip(default);
        Assert.True(RunUntil(Call()).IsOk);
        Assert.True(RunUntil(other).IsOk);
        Assert.Null(Shown);
        // One login was made by the test itself, so both refused calls together caused just one
        // more.
        Assert.Equal(2, Server.Heard.Count(static h => h.Path == "user/auth"));
        // The same call went out twice, first with the old token and then with the new one.
        Assert.Equal(["first", "second"], Server.Heard.Where(static h => h.Path == Path).Select(static h => h.Token));

        // Refused again after a renewal, the call gives up: one more login, then the notice, and
        // no endless loop.
        Assert.False(RunUntil(Call()).IsOk);
        Frames(5);
        Assert.NotNull(Shown);
        Assert.Equal(3, Server.Heard.Count(static h => h.Path == "user/auth"));
    }

    [Fact]
    public void Every_wait_ends()
    {
        Open("Home");
        Server.Silent(Path);
        // Left without an answer, so it is still open when the same call is made again. The second
        // ends at once as a duplicate and leaves the first running.
        var first = Call();
        Assert.Equal(Failure.Duplicate, RunUntil(Call()).Failure);
        Assert.True(AccessManager.Instance.IsRequesting);
        // Enough frames for the silent request to run into its time limit.
        Frames(400);
        Assert.Equal(Failure.Offline, RunUntil(first).Failure);
        Assert.False(AccessManager.Instance.IsRequesting);
        Assert.Equal("通信エラー", Shown?.Split('|')[0]);

        var dropped = Call();
        AccessManager.Instance.AllCancelRequest();
        // Dropping all requests ends a call with an ordinary answer, whereas cancelling the
        // caller's own token, as below, throws. Both must leave no request open.
        Assert.Equal(Failure.Cancelled, RunUntil(dropped).Failure);

        using var scene = new CancellationTokenSource();
        var left = Call(token: scene.Token);
        scene.Cancel();
        Assert.ThrowsAny<OperationCanceledException>(() => RunUntil(left));
        Assert.False(AccessManager.Instance.IsRequesting);
    }

    [Fact]
    public void Kept_answers_come_without_the_server()
    {
        // Puts a new byte on the server and then asks for the same address, so the byte returned
        // tells whether the server or the kept answer was used.
        byte Ask(byte now)
        {
            Server.Files["news"] = [now];
            var request = new WebAccess { Url = "https://game.test/api/news" };
            return RunUntil(AccessManager.Instance.SendRequest(request, static web => web, default)).Body![0];
        }
        AccessManager.Instance.UseCache = true;
        // The server already holds 2 at the second request, but the kept 1 comes back. Once the
        // cache is off, the 3 is read.
        Assert.Equal((1, 1), (Ask(1), Ask(2)));
        AccessManager.Instance.UseCache = false;
        Assert.Equal(3, Ask(3));
    }

    [Fact]
    public void A_lost_connection_is_told_once_until_there_is_a_network()
    {
        Open("Home");
        HasNetwork = false;
        Assert.Equal(Failure.Offline, RunUntil(Call()).Failure);
        Assert.Equal(Failure.Offline, RunUntil(TutorialProxy.Instance.TutorialAllSkip(default)).Failure);
        // Without a network the calls fail before anything is sent.
        Assert.Empty(Server.Heard);
        Frames(5);
        // While the network is missing, a tap does not get rid of the notice. Once it is back, a
        // single tap clears the screen, so the two failed calls had opened only one notice.
        Tap();
        Assert.NotNull(Shown);
        HasNetwork = true;
        Tap();
        Frames(10);
        Assert.Null(Shown);
        Assert.Equal("Title", CurrentScene);
    }

    [Fact]
    public void A_notice_that_somebody_closes_does_not_silence_the_next()
    {
        Open("Home");
        HasNetwork = false;
        // The second round is the real test: HideAll closes the first notice without a tap, and
        // the next failure must still open a new one.
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal(Failure.Offline, RunUntil(Call()).Failure);
            Frames(5);
            Assert.NotNull(Shown);
            DialogManager.Instance.HideAll();
            Frames(5);
            Assert.Null(Shown);
        }
    }

    [Fact]
    public void No_answer_breaks_the_client()
    {
        Open("Home");
        // Besides a good answer these hold numbers out of range, values of the wrong type, deep
        // nesting, and texts that are no object or empty.
        string[] seeds =
        [
            Success,
            """{"common":{"code":99999999999999999999,"user":{"u_card":[{"id":1e400}]}}}""",
            """{"common":{"user":{"u_card":{}},"mission_ids":"x","server_time":7},"code":"zwei"}""",
            """{"common":null}""",
            """{"common":{"user":null,"user_info":null,"user_x":[[[[[[]]]]]]}}""",
            "[]",
            "null",
            "",
        ];
        Server.On("user/get", """{"common":{},"action":{}}""");
        // The seed is fixed, so a body that fails comes up again in the next run.
        var random = new Random(5);
        var cipher = new QV.Contracts.BodyCipher(GameFiles.Secrets.BodyKey);
        for (int i = 0; i < 1000; i++)
        {
            string json = seeds[random.Next(seeds.Length)];
            string body = random.Next(2) == 0 ? cipher.Encrypt(json) : json;
            // The upper bound of Next is exclusive; the + 1 lets the cut also fall behind the last
            // character.
            int cut = random.Next(body.Length + 1);
            // A quarter each: cut short, one character replaced, encoded bytes that use only the
            // cut as a length, or unchanged. With the cut at the end, Math.Min keeps the slice
            // within the text and the character is appended: "null" cut at 4 becomes "null" plus
            // one.
            body = random.Next(4) switch
            {
                0 => body[..cut],
                1 => body[..cut] + (char)random.Next(32, 127) + body[Math.Min(body.Length, cut + 1)..],
                2 => Convert.ToBase64String([.. new byte[16], .. RandomBytes(random, cut)]),
                _ => body,
            };
            Server.OnRaw(Path, body);
            var answer = RunUntil(Call());
            // Damage may lead to these outcomes only. An exception would come out of RunUntil, and
            // a call left open would make the next one a duplicate.
            Assert.True(answer.IsOk || answer.Failure is Failure.Unreadable or Failure.Refused);
        }
    }

    static byte[] RandomBytes(Random random, int count)
    {
        var bytes = new byte[count];
        random.NextBytes(bytes);
        return bytes;
    }

    /// <summary>
    /// A far address is raised to https and a missing final slash is added. The whole host name
    /// counts: "localhost.far.test" only begins like the local machine and is raised too.
    /// </summary>
    [Theory]
    [InlineData("http://far.test/api/", "https://far.test/api/")]
    [InlineData("http://127.0.0.1:8080/api", "http://127.0.0.1:8080/api/")]
    [InlineData("http://localhost.far.test/", "https://localhost.far.test/")]
    public void Plain_http_is_for_this_machine_only(string told, string used)
    {
        Server.On(
            "version/check",
            $$$"""{"common":{},"action":{"api":"{{{told}}}","resource":"","master":"{{{told}}}","master_version":"12"}}"""
        );
        Assert.True(RunUntil(LoginProxy.Instance.VersionCheck("1.0.0", default)).IsOk);
        Assert.Equal((used, used + "12/"), (ProxyBase.Api, ProxyBase.Master));
    }

    [Fact]
    public void A_closed_feature_leads_back_to_the_scene_before()
    {
        DatabaseManager.Instance.PreloadCommon(new DatabaseBuilder().Open());
        var dialog = new QV.UI.MaintenanceDialog();
        SceneObject.Flat("More", new DialogContainer(dialog)).Keep();
        // Home is opened before Maintenance so that there is an earlier scene to go back to.
        Open("Home");
        Open("Maintenance");
        Server.On("exchange/list", """{"common":{"code":9009}}""");
        var list = QV.QVConstants.App.Exchange.OnApiCallExchangeListRequest(default);
        RunUntil(() => dialog.IsShow);
        Frames(10);
        // The call stays open as long as the dialog does. Only after the tap has led back to Home
        // does the caller get its answer, with the refusal code 9009.
        Assert.False(list.IsCompleted);
        Tap();
        Assert.Equal("Home", CurrentScene);
        Assert.Equal(9009, RunUntil(list).Refusal!.Code);
    }
}
