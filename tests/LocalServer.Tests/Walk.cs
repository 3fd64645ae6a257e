/*
 * Plays a single account against the server, from the version check before registration to the
 * move to another device. Go awaits the steps in a fixed order, and each builds on what the
 * earlier ones left on the server, in the player and in the clock. The steps send their calls
 * through player and check the answer, the user rows in its Envelope, or a fresh read by User and
 * Held. Refuses covers the wishes that the server must turn down, and master supplies ids and
 * limits for the expected values.
 */
using QV.MasterData;
using QV.Proxy;

namespace QV.LocalServer.Tests;

/// <summary>Plays the whole game as one player, call by call.</summary>
sealed partial class Walk(GameServer server, TestPlayer player, TestClock clock)
{
    /// <summary>
    /// Built for the time at which the walk is created. ComeHome moves the clock later, but this
    /// field keeps the same database.
    /// </summary>
    readonly MemoryDatabase master = TestWorld.Shared.Database(clock.Now);

    /// <summary>
    /// A failed assertion throws, so the steps after it do not run. Moving a step can break others:
    /// ClaimMissions, for example, needs progress that earlier steps have made.
    /// </summary>
    public async Task Go()
    {
        await Start();
        await PlayTutorial();
        await ComeHome();
        await DrawCards();
        await BuildTeam();
        await TrainCards();
        await Shop();
        await Practise();
        await ReadStories();
        await PlayLeague();
        await MeetPeople();
        await PlayDoubles();
        await Vote();
        await ClaimMissions();
        await GrowBoards();
        await MoveToAnotherDevice();
    }

    async Task<UUserVO> User() => (await player.Get("u_user")).u_user!.Single();

    /// <summary>
    /// A missing row counts as 0, while two rows for the same item would throw.
    /// </summary>
    async Task<int> Held(int item) => (await player.Get("u_item")).u_item!.SingleOrDefault(row => row.item_id == item)?.num ?? 0;

    /// <summary>
    /// Without a code, any answer but 0 passes. With code 1400, an answer of 1400 passes and 1401
    /// fails.
    /// </summary>
    async Task Refuses(string path, RequestBaseVO wish, int? code = null)
    {
        int answer = await player.Refused(path, wish);
        Assert.True(answer != 0 && (code == null || code == answer), $"{path} answers {answer}, not {code}");
    }

    /// <summary>Opens everything in the present box.</summary>
    async Task<UserGetVO> OpenPresents()
    {
        var presents = (await player.Do<PresentListResponseVO>("present/list")).action.present_list;
        return await player.Do(
            "present/receive",
            new PresentReceiveRequestVO { present_ids = [.. presents.Select(present => present.id)] }
        );
    }

    async Task Start()
    {
        var version = (await player.Do<VersionCheckResponseVO>("version/check")).action!;
        Assert.Equal(server.Address, version.api);
        await player.Do("maintenance");
        // Must come before Register, because 1606 is the answer to a player who has no account
        // yet.
        Assert.Equal(1606, await player.Refused("home/top"));
        await player.Register();
        await Refuses("user/register", new RegisterRequestVO { nonce = "used", signature = "" });
        await player.Do("user/update", new UserUpdateRequestVO { android_aaid = "device" });
        await player.Do<PlumeryCheckResponseVO>("plumery/check");
        await player.Do("maintenance");
        Assert.NotEqual(0, player.Envelope.user_info.user_id);
        await Consent();
        // These calls set the versions and the review flag that are expected to be 1 below; the
        // device id comes from user/update above.
        foreach (string path in (string[])["agreement/terms", "agreement/policy", "agreement/global/consent", "user/promotion/review/on"])
            await player.Do(path);
        var user = await User();
        Assert.Equal(
            (1, 1, 1, 1, "device"),
            (user.terms_version, user.policy_version, user.global_consent_version, user.is_promote_review, user.android_aaid)
        );
    }

    async Task Consent()
    {
        // The page is opened by a plain HttpClient, as a browser would do it, and the game then
        // asks for the outcome through plumery/receiver.
        string page = (await player.Do<PlumeryContentResponseVO>("plumery/content")).action!.url!;
        using var browser = new HttpClient();
        Assert.Contains("webview_plumery_receiver=", await browser.GetStringAsync(page + "/true"));
        Assert.DoesNotContain("webview_plumery_receiver=", await browser.GetStringAsync(page + "/false"));
        // Expected to be true although the page was last opened with /false.
        Assert.True((await player.Do<PlumeryReceiverResponseVO>("plumery/receiver")).action!.is_idfa_permission);
        // The leading slash replaces the whole path of the page and keeps its host and port. A
        // body that is not a form must give 400.
        using var noForm = await browser.PostAsync(new Uri(new(page), "/web/signin/x"), new StringContent("{}"));
        Assert.Equal(System.Net.HttpStatusCode.BadRequest, noForm.StatusCode);
    }

    async Task PlayTutorial()
    {
        await player.Do("tutorial/step", Step(1000));
        // Step 1000 only announces the presents. Step 1100 hands out exactly that many and brings
        // the count to 0, and repeating it gives nothing.
        int announced = player.Envelope.present_count;
        var presents = (await player.Do<TutorialPresentResponseVO>("tutorial/step", Step(1100))).action.result.received_presents;
        Assert.Equal((presents.Length, 0), (announced, player.Envelope.present_count));
        Assert.NotEmpty(presents);
        Assert.NotEmpty(player.Envelope.user.u_item!);
        Assert.Empty((await player.Do<TutorialPresentResponseVO>("tutorial/step", Step(1100))).action.result.received_presents);
        var rival = (await player.Do<MatchBattleSelectResponseVO>("tutorial/league/targets")).action.battle_targets.Single();
        Assert.Equal(
            rival.user_id,
            (await player.Do<MatchBattleStartResponseVO>("tutorial/league/start", new MatchBattleStartRequestVO())).action.user_id
        );
        var result = (await player.Do<TutorialMatchResultResponseVO>("tutorial/step", Step(3000))).action.result;
        Assert.NotNull(result.assist);
        Assert.True(player.Envelope.user.u_user!.Single().rank_exp > 0);
        await Refuses("tutorial/step", Step(-1));

        // The first scout can be repeated, and costs nothing.
        var scout = (await player.Do<ScoutListResponseVO>("gasha/list")).action.result.Single();
        var wish = new ScoutRetryRequestVO { gasha_id = scout.gasha_id, gasha_condition_id = scout.condition.Single().gasha_condition_id };
        // There is nothing to decide on before the first draw.
        await Refuses("gasha/retry/decide", wish);
        await player.Do<ScoutExecResponseVO>("gasha/retry/exec", wish);
        // Only the last draw counts: the draws themselves bring no card rows, and decide then
        // grants the same rewards in the same order as this one.
        var last = (await player.Do<ScoutExecResponseVO>("gasha/retry/exec", wish)).action.result;
        Assert.Null(player.Envelope.user.u_card);
        var kept = (await player.Do<ScoutExecResponseVO>("gasha/retry/decide", wish)).action.result;
        Assert.Equal(last.Select(card => card.reward_id), kept.Select(card => card.reward_id));
        Assert.NotEmpty(player.Envelope.user.u_card!);
        await player.Do("tutorial/skip");
        Assert.Equal(10000, (await User()).tutorial_step);
        // Once the tutorial is skipped, its calls are closed.
        await Refuses("tutorial/league/targets", new RequestBaseVO());

        static TutorialRequestVO Step(int step) => new() { next_tutorial_step_num = step };
    }

    async Task ComeHome()
    {
        // Read before home/top, because that call itself pays out the login bonus.
        int medals = (await User()).medal_paid;
        var bonuses = (await player.Do<HomeTopResponseVO>("home/top", new HomeTopRequestVO())).action.login_bonus!;
        Assert.All(bonuses, bonus => Assert.Equal(1, bonus.current_day));
        // The answer brings what the bonuses have given.
        Assert.True(player.Envelope.user.u_user!.Single().medal_paid > medals);
        Assert.Empty((await player.Do<HomeTopResponseVO>("home/top", new HomeTopRequestVO())).action.login_bonus!);
        int waiting = player.Envelope.present_count;
        Assert.True(waiting > 0);
        await OpenPresents();
        Assert.Equal(0, player.Envelope.present_count);
        var history = (await player.Do<PresentHistoryResponseVO>("present/history")).action!.present_history!;
        // The history may also hold presents opened earlier, so it can be longer than what was
        // waiting.
        Assert.True(history.Length >= waiting);
        await Refuses("present/receive", new PresentReceiveRequestVO { present_ids = [history[0].id] });

        // The bonus comes once a day, so only a new day brings the second one. The clock stays
        // ahead for the later steps.
        clock.Now = clock.Now.AddDays(1);
        bonuses = (await player.Do<HomeTopResponseVO>("home/top", new HomeTopRequestVO())).action.login_bonus!;
        Assert.All(bonuses, bonus => Assert.Equal(2, bonus.current_day));
        await OpenPresents();

        var cards = (await player.Get("u_card")).u_card!;
        // Uses the second card, so the player must own at least two by now.
        Assert.Equal(
            cards[1].card_id,
            (await player.Do("home/card/edit", new HomeCardEditRequestVO { card_id_1 = cards[1].card_id })).u_home_card!.Single().card_id_1
        );
        await Refuses(
            "home/card/edit",
            new HomeCardEditRequestVO
            {
                card_id_1 = master.CardMasterTable.Rows.First(card => cards.All(owned => owned.card_id != card.Id)).Id,
            }
        );
        int costume = (await player.Get("u_costume_anim2d")).u_costume_anim2d![0].costume_id;
        Assert.Equal(
            costume,
            (await player.Do("home/costume/edit", new HomeCostumeEditRequestVO { costume_anim2d_id_1 = costume }))
                .u_home_card!.Single()
                .costume_anim2d_id_1
        );
        await Refuses("home/costume/edit", new HomeCostumeEditRequestVO { costume_anim2d_id_1 = 1 });
        await player.Do<NewsResponseVO>("news/list");
        await player.Do("log/gallery", new LogGalleryRequestVO { gallery_type = 2, gallery_id = 1 });
        int movie = master.MovieMasterTable.Rows[0].Id;
        Assert.Equal(movie, (await player.Do("movie/start", new GalleryMovieRequestVO { movie_id = movie })).u_movie!.Single().movie_id);
        await Refuses("movie/start", new GalleryMovieRequestVO { movie_id = -5 });
        var title = (await player.Get("u_title")).u_title![0];
        // The type is looked up to fit the owned title. The refusal below keeps this type and
        // changes only the id.
        int type = master.TitleMasterTable.FindById(title.title_id)!.TitleType;
        await player.Do("user/title/edit", new UserTitleRequestVO { title_type = type, title_id = title.title_id });
        await Refuses("user/title/edit", new UserTitleRequestVO { title_type = type, title_id = 80036 });
    }
}
