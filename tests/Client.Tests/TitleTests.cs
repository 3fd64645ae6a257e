/*
 * Covers what can happen between the start of the program and home: the title's menu, news, terms,
 * downloads, account takeover and deletion, and the offer to resume a match or a practice. Most
 * tests drive a Journey by taps on visible texts and inject server faults, and some change the
 * server's state, the stored settings or the client's data directly to reach a rare situation.
 * Returning to the title makes the client log in again, so such changes are made before that step.
 * Scenes that must or must not appear are recorded through SceneLoaded.
 */
using QV;
using QV.AssetBundle;
using QV.Contracts;
using QV.EventDoublesCardDeck;
using QV.Loading;
using QV.LocalServer;
using QV.Option.Settings;
using QV.Practice;
using QV.Proxy;
using QV.Temporary;
using QV.Title;
using QV.UI;
using QV.Utility;
using Tollbeck;

namespace Client.Tests;

public sealed class TitleTests
{
    /// <summary>
    /// A long walk through the title's menu, in which each entry has to lead back to where it was
    /// opened. Its last part is the opening movie, with a failed download, the pause and the skip.
    /// </summary>
    [Fact]
    public void What_the_title_offers_leads_back_to_it()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        // Home can be seen before the player's data have arrived, and the title is to be reached
        // with a known player.
        journey.Until("the player", static () => ProxyBase.User != null);
        SceneTransitioner.Instance.NextScene(SceneConstants.TITLE).Forget();
        journey.Tap("サポート");
        Assert.Contains("/contact?link=", journey.Browsed);
        // Only the recording renderer can be given another size, so a run with a real one leaves
        // this part out. The former size is put back, because the rest of the test relies on it.
        if (journey.App.Drawing.Renderer is RecordingRenderer renderer)
        {
            var own = renderer.Size;
            LayoutCheck.Resize(journey.App, renderer, (2560, 1080));
            var picture = journey.App.Scenes.Find<TitleView>()!.KeyVisual.Tree.Find("Picture")!;
            // In a window of 2560 by 1080, wider than 2:1, the key visual must still reach from
            // edge to edge.
            Assert.True(Sight.BoxOf(picture).Width >= Screen.Width);
            LayoutCheck.Resize(journey.App, renderer, own);
        }
        journey.Tap("メニュー");
        journey.Frames(1);
        journey.Shoot("menu");
        journey.Do("key Escape; wait 1");
        Assert.False(DialogManager.Instance.IsShow);
        journey.Tap("メニュー");
        journey.Tap("お知らせ");
        journey.Until("the news", () => journey.Has("閉じる"));
        journey.Frames(1);
        journey.Shoot("news");
        // The menu stays open below what it leads to.
        journey.Do("tap 閉じる; wait 1; tap サポート");
        journey.Frames(1);
        journey.Shoot("pages");
        journey.Tap("所持メダル");
        journey.Frames(1);
        journey.Shoot("medals");
        journey.Tap("閉じる");
        journey.Tap("利用規約");
        journey.Frames(2);
        journey.Shoot("terms");
        journey.Tap("Close");
        journey.Do("wait 1; tap Close; wait 1");
        journey.Tap("データ消去");
        journey.Frames(1);
        journey.Shoot("delete");
        journey.Do("tap キャンセル; wait 1; tap 閉じる; wait 1");
        // One lost download: the movie first gives a message, and the same entry must work when it
        // is tapped again.
        journey.Break("resource=dropped*1");
        journey.Expect("does not play");
        journey.Do("tap オープニング; wait ムービーを読み込めませんでした; tap Button0");
        journey.Tap("オープニング");
        // While the movie is coming up the title no longer takes a tap to start, and Escape must
        // not open a dialog over it.
        Assert.False(journey.Has("TouchPlane"));
        journey.Do("key Escape; wait 0.3");
        Assert.False(DialogManager.Instance.IsShow);
        journey.Until("the movie", () => journey.App.Scenes.Find<MoviePlayer>() is { State: MovieState.Playing });
        journey.Frames(9);
        journey.Shoot("opening");
        journey.Do("tap MovieButton; tap Pause; tap Skip; tap キャンセル");
        var movie = journey.App.Scenes.Find<MoviePlayer>()!;
        // Pause, then Skip, then the refusal of the question: the movie has to remain paused, so
        // its time is the same after a second.
        float stoppedAt = movie.Time;
        journey.Frames(1);
        Assert.Equal(stoppedAt, movie.Time);
        // With the keyboard, Enter shows the buttons and then takes the marked one, which skips.
        journey.Do("tap Play; tap MovieButton; wait 0.5; key Enter; wait 0.5; key Enter; wait 1; key Enter");
        journey.Until("the title", () => journey.Has("メニュー"));
        journey.Shoot("title");
    }

    [Fact]
    public void The_title_opens_unread_news_by_itself_if_a_notice_is_important()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        // Wraps the world that the server already uses. It has to happen before the return to the
        // title, which asks for the news.
        journey.OnServer(static visit =>
            visit.Server.Options = visit.Server.Options with { World = new UrgentWorld(visit.Server.Options.World) }
        );
        Navigation.Go(SceneConstants.TITLE).Forget();
        journey.Until("the news", () => journey.Has("NotToday"));
        var notices = journey.Await(NewsProxy.Instance.GetNewsData(default)).Demand().news!;
        // Confirms the precondition that exactly one notice is important, and then stores all of
        // them as read.
        Assert.Single(notices, static notice => notice.is_attention);
        Array.ForEach([.. notices], NewsListLocalSaver.SaveOne);

        // What has been read does not come again.
        journey.Tap("閉じる");
        Navigation.Go(SceneConstants.TITLE).Forget();
        // The start button alone does not prove that no news will follow, so another second passes
        // before the check.
        journey.Do("wait 1; wait TouchPlane; wait 1");
        Assert.False(DialogManager.Instance.IsShow);
    }

    /// <summary>The world of the other journeys, with the first notice marked as important.</summary>
    sealed class UrgentWorld(IWorld world) : IWorld
    {
        /// <summary>
        /// Everything but the notices is handed through from the wrapped world.
        /// </summary>
        public IReadOnlyDictionary<string, byte[]> Tables(DateTime month) => world.Tables(month);

        /// <summary>
        /// Sets the mark on the first notice and clears it on all others, so there is exactly one,
        /// whatever the wrapped world had marked.
        /// </summary>
        public IReadOnlyList<Notice> Notices(DateTime month) =>
            [.. world.Notices(month).Select(static (notice, i) => notice with { IsImportant = i == 0 })];

        public string Files => world.Files;
        public string ResourceVersion => world.ResourceVersion;
    }

    [Fact]
    public void Ten_rounds_from_title_to_home_leave_nothing_behind()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        long settled = 0;
        long last = 0;
        for (int round = 1; round <= 10; round++)
        {
            SceneTransitioner.Instance.NextScene(SceneConstants.TITLE).Forget();
            journey.Tap("TouchPlane");
            journey.See("Home");
            journey.Frames(1);
            // A forced full collection leaves only what is still referenced, so growth means that
            // something of an earlier round is held.
            last = GC.GetTotalMemory(forceFullCollection: true);
            // Caches fill in the first rounds.
            if (round == 3)
                settled = last;
        }
        // Allows three percent of growth over seven rounds: with 200 MB after the third, the tenth
        // must stay below 206 MB. The shift by 20 bits turns bytes into megabytes for the message.
        Assert.True(last < settled * 1.03, $"{settled >> 20} MB after three rounds, {last >> 20} MB after ten");
    }

    [Fact]
    public void A_takeover_can_be_cancelled_and_a_wrong_password_keeps_the_id()
    {
        using var journey = new Journey("Title");
        journey.Do("wait TouchPlane; tap サポート");
        // Fetches the support page at the address that the game would have opened in a browser.
        // Before there is an account, the page must not show an id.
        using var browser = new HttpClient();
        Assert.DoesNotContain("ID：", journey.Await(Task.Run(() => browser.GetStringAsync(new Uri(journey.Browsed)))));
        journey.Do("tap TouchPlane; tap 同意する; tap 引き継ぐ; shot accounts; tap キャンセル; tap 引き継ぐ; tap FerrowynId; tap はい");
        // The angle brackets in the name prove that it comes back into the field unchanged and is
        // not taken for markup.
        journey.Do("write name <kaze>; key Tab; write password wrong; tap Submit; wait IDかパスワードが違います。; shot sign-in");
        var fields = journey.App.Scenes.FindAll<InputField>().ToArray();
        // After the refusal the name is kept, while the password is emptied and has the focus, so
        // the player can type at once.
        Assert.Equal([("<kaze>", false), ("", true)], fields.Select(static field => (field.Text, field.IsFocused)));
    }

    [Fact]
    public void The_start_button_comes_when_the_world_is_built()
    {
        using var journey = new Journey("Title");
        journey.Until("the sky", () => journey.App.Scenes.Find<TitleKeyVisualPerformer>() != null);
        Assert.False(journey.Shows("ひとつの湾"), "the name shows before its motion");
        // The test decides when the world counts as built. Until the result is set, the title must
        // show that it is building and offer no start.
        var world = new TaskCompletionSource();
        QV.AssetBundle.AssetHooks.Instance.WorldReady = world.Task;
        journey.Do("wait 環湾の町をつくっています…; wait 2; shot building");
        Assert.False(journey.Has("TouchPlane") || journey.Shows("クリックしてはじめる"));
        world.SetResult();
        journey.Until("the start", () => journey.Has("TouchPlane") && journey.Shows("クリックしてはじめる"));
    }

    /// <summary>
    /// The first request for the news gets an unreadable answer. The client must survive that, and
    /// Escape before its texts are loaded, without a dialog left over.
    /// </summary>
    [Fact]
    public void Who_has_lost_his_account_agrees_and_starts_anew()
    {
        using var journey = new Journey("Title", "news/list=broken*1");
        journey.Expect("does not read");
        // Before the texts are there, nobody can be asked whether he wants to quit.
        journey.Until("the scene", () => journey.App.Scenes.Find(SceneConstants.TITLE) != null);
        journey.Strike(Engine.Key.Escape);
        // Without an account there are no data to ask for after the unreadable answer.
        journey.Do("wait 読み取れませんでした; tap OK; wait 1");
        Assert.False(DialogManager.Instance.IsShow);
        journey.Do("wait TouchPlane");
        // The setting says that the terms were once accepted, yet there is no account. The
        // agreement has to be asked for again, followed by the choice of how to begin.
        LocalPrefs.Instance.Set("TERMS_FIRST", true);
        Navigation.Go(SceneConstants.TITLE).Forget();
        journey.Do("wait 1; wait Title; tap TouchPlane; tap 同意する; wait ゲームの始め方; wait 1; key Escape; wait 1");
        // Escape decides nothing: the next tap asks again, but not for the agreement.
        journey.Do("tap TouchPlane; tap はじめから; wait ADVScene");
    }

    [Fact]
    public void An_account_outlives_its_lost_login_but_not_its_deletion()
    {
        using var journey = new Journey("Title");
        journey.Do("wait TouchPlane; tap TouchPlane; tap 同意する; tap はじめから; wait ADVScene");
        int player = ProxyBase.User!.Id;

        // Removes the player's folder between the two runs. The login must still find the same
        // account.
        journey.Restart(static folder => Directory.Delete(folder.Player, recursive: true));
        journey.Do("wait Title; wait TouchPlane");
        Assert.Equal(player, ProxyBase.User?.Id);

        // Who is not let in has no data here, and needs the support most.
        ProxyBase.ResetUserGetDO();
        journey.Do("tap メニュー; tap サポート; tap お問い合わせ; tap はい; wait 0.5");
        Assert.Contains("/contact?link=", journey.Browsed);

        journey.Expect("localPrefs.txt is damaged");
        journey.Expect("playerPrefs.txt is damaged");
        journey.Expect("DB.txt is damaged");
        // With both copies of this file gone, the three stores named above can no longer be read
        // and are reported as damaged, but the player is still recognised.
        journey.Restart(static folder =>
        {
            File.Delete(Path.Combine(folder.Root, "secrets.json"));
            File.Delete(Path.Combine(folder.Root, "secrets.json.copy"));
        });
        journey.Do("wait Title; wait TouchPlane");
        Assert.Equal(player, ProxyBase.User?.Id);

        // Any school but the first would do; it makes visible that the deletion sets the look back
        // to the first one.
        Skin.Current.School = Art.Interface.Look.Schools[^1];
        journey.Do("tap メニュー; tap データ消去; tap Button0; wait 1; wait Title; wait TouchPlane");
        Assert.Equal(Art.Interface.Look.Schools[0], Skin.Current.School);
        Assert.Null(LocalPrefs.Instance.AccountId);
        journey.Do("tap サポート; wait 0.5");
        using var browser = new HttpClient();
        Assert.DoesNotContain("ID：", journey.Await(Task.Run(() => browser.GetStringAsync(new Uri(journey.Browsed)))));
        // The same loss as at the beginning, but after a deletion: this time no account may come
        // back.
        journey.Restart(static folder => Directory.Delete(folder.Player, recursive: true));
        journey.Do("wait Title; wait TouchPlane");
        Assert.Null(LocalPrefs.Instance.AccountId);
    }

    [Fact]
    public void Deleted_downloads_are_fetched_again_on_the_way_home_and_a_few_without_a_question()
    {
        using var journey = Journey.Veteran("Title");
        journey.Do("tap TouchPlane; tap はい; wait Home");
        // Nothing is missing after the first way home. The sizes further down are measured against
        // this state.
        Assert.Equal(0, LongLoading.GetDownloadSize());
        Navigation.Go(SceneConstants.TITLE).Forget();
        journey.Do("wait 1; wait Title; tap メニュー; tap キャッシュ削除; tap はい; wait データを削除しました; tap Button0; wait 1");
        Assert.True(LongLoading.GetDownloadSize() > 0);
        // Declining the download in the menu must leave the files missing, so that the way home
        // asks and fetches them itself.
        journey.Do("tap 一括ダウンロード; tap いいえ; wait 1; tap 閉じる; wait 1; tap TouchPlane; tap はい; wait Home");

        // Listens from here on, so the loading scene of the way home before is not in the list.
        List<string> opened = [];
        journey.App.Scenes.SceneLoaded += (scene, _) => opened.Add(scene.Name);
        journey.Await(AssetManager.Instance.RemoveAssets([AssetDataLoad.GetBeginnerMissionBackgroundImagePath(3)]));
        // Checks the precondition: something is missing, but less than the size from which the
        // player is asked. No question is answered below, so a dialog would stop the test.
        Assert.InRange(LongLoading.GetDownloadSize(), 1, QVConstants.App.Common.DOWNLOAD_CONFIRM_SIZE - 1);
        Navigation.Go(SceneConstants.TITLE).Forget();
        journey.Do("wait 1; wait Title; tap TouchPlane; wait Home");
        Assert.Equal(0, LongLoading.GetDownloadSize());
        Assert.DoesNotContain(SceneConstants.LONG_LOADING, opened);
    }

    [Fact]
    public void A_closing_service_says_so_once_the_title_stands_still()
    {
        using var journey = new Journey("Title", "maintenance=9007/1");
        // Catches the title while its opening motion still runs; the notice must not be there yet,
        // and once it is, the motion must have ended.
        journey.Until("the title", () => journey.App.Scenes.Find<TitleKeyVisualPerformer>() is { IsIdle: false });
        Assert.False(journey.Shows("Code 9007"));
        journey.Until("the notice", () => journey.Shows("Code 9007"));
        Assert.True(journey.App.Scenes.Find<TitleKeyVisualPerformer>()!.IsIdle);
        journey.Do("wait 1.5; shot closing; tap サポート");
        Assert.False(journey.Has("メニュー"));
    }

    [Fact]
    public void A_practice_that_was_broken_off_is_offered_and_can_be_given_up()
    {
        using var journey = Journey.Veteran("Title");
        journey.Do("wait TouchPlane");
        // Puts an unfinished practice straight into the client's data, after the login that would
        // otherwise have filled them.
        ProxyBase.Data!.Practice.Values.First().VO.practice_status = (int)PracticeStatus.Reaching;
        // Escape only closes the offer, and the next tap brings it again. Giving up has to be
        // chosen and confirmed.
        journey.Do("tap TouchPlane; shot resume; key Escape; wait 1; tap TouchPlane; tap 練習をやめる; tap はい; wait Home");

        // Nor does the guide of a first practice outlast the title.
        PracticeTutorialController.Instance.RunPracticeResultTutorial();
        Navigation.Go(SceneConstants.TITLE).Forget();
        // Either the start button or a dialog's closing button shows that the title is up, since
        // news may open by themselves.
        journey.Until("the title", () => journey.Has("TouchPlane") || journey.Has("閉じる"));
        Assert.False(PracticeTutorialController.Instance.IsTutorial);
    }

    [Fact]
    public void A_linked_account_is_taken_over_at_the_first_start_and_from_the_menu()
    {
        // Shared by the three sign-ins of this test: the linking and the two takeovers.
        const string signIn = "write name kaze; write password minato; tap Submit";
        using var journey = Journey.Veteran("Title");
        journey.Do("wait TouchPlane");
        // Not awaited, because the linking opens a page that the following steps must fill in.
        // Awaiting it here would wait for input that never comes.
        var linking = Link();
        journey.Do(signIn);
        journey.Until("the link", () => linking.IsCompletedSuccessfully);
        // Volume and selected course are changed as traces of the old player, and both must be
        // gone after the deletion and the takeover.
        SoundSettingModel.SetVolume(SoundVolumeSettingType.Bgm, 1);
        SoundSettingModel.SaveVolumeSetting(SoundVolumeSettingType.Bgm, 1);
        PracticeTmpCourseData.Instance.Select.SetAll([1]);
        journey.Do("tap メニュー; tap データ引き継ぎ; wait すでに連携済み; tap OK; wait 1; tap データ消去; tap Button0");

        journey.Do($"tap TouchPlane; tap 同意する; tap 引き継ぐ; tap FerrowynId; tap はい; {signIn}");
        Assert.Equal(SoundSettingModel.DefaultOf(SoundVolumeSettingType.Bgm), journey.App.Audio.VolumeOf("Bgm"));
        journey.Do("wait データを引き継ぎました; shot taken-over; tap OK; tap TouchPlane; tap はい; wait Home");
        Assert.Equal("はまかぜ", ProxyBase.User!.Name);
        Assert.DoesNotContain(1, PracticeTmpCourseData.Instance.Select.GetAll());

        // The same while the device is logged in with a new account, whose first practice was guided.
        QV.Title.TitleAccount.ForgetPlayer().Forget();
        journey.Do("wait Title; tap TouchPlane; tap 同意する; tap はじめから; wait ADVScene");
        // These lines leave a trace of the new account in each place that is checked at the end:
        // the guided practice, the album's badge, the last story, the main deck and the course
        // selection.
        PracticeTutorialController.Instance.CompletePracticeTutorial();
        QVConstants.App.CardAlbum.SetCardAlbumNewBadge();
        LocalPrefs.Instance.Set(QVConstants.Story.PREV_STORY_ID, 10001);
        DoublesDeck.MainNumber = 2;
        // As after a start of the program in which nobody has practised yet.
        PracticeTmpCourseData.Instance.Select.SetAll([1]);
        PracticeTmpCourseData.OnDestroy();
        Navigation.Go(SceneConstants.TITLE).Forget();
        journey.Do(
            $"wait Title; tap メニュー; tap データ引き継ぎ; tap FerrowynId; tap はい; {signIn}; wait データを引き継ぎました; tap OK"
        );
        // The title is loaded anew after the message, so the old player's name has to be waited
        // for before the traces are checked.
        journey.Until("the old account", static () => ProxyBase.User?.Name == "はまかぜ");
        Assert.False(LocalPrefs.Instance.IsExist("TUTORIAL_COMP_PRACTICE"));
        Assert.False(LocalPrefs.Instance.IsExist(QVConstants.Story.PREV_STORY_ID));
        Assert.Equal(1, DoublesDeck.MainNumber);
        Assert.False(UiHooks.Current.IsPassChatPlaying || QVConstants.App.CardAlbum.IsNewBadge());
        Assert.DoesNotContain(1, PracticeTmpCourseData.Instance.Select.GetAll());

        static async Task Link()
        {
            // Asks for the page to sign in at, shows it until it arrives at an address whose query
            // begins with a code, and hands that whole address to the second request, which
            // completes the link.
            var page = (await TakeOverProxy.Instance.RegisterLoginRequest(default)).Demand();
            var end = await WebViewUtility.Dialog.Browse(page.url!, "Link", default, static at => at.Query.StartsWith("?code="));
            (await TakeOverProxy.Instance.RegisterExecRequest(end!.AbsoluteUri, default)).Demand();
        }
    }

    [Fact]
    public void A_settled_match_is_resumed_at_its_result_and_after_the_first_match_no_loading_comes()
    {
        using var journey = Journey.Veteran("Title");
        List<string> opened = [];
        journey.App.Scenes.SceneLoaded += (scene, _) => opened.Add(scene.Name);
        journey.Do("wait TouchPlane");
        // Gives the server a match with a settled result and a player who has just finished the
        // first match of the tutorial. The client learns of both only with its next login.
        journey.OnServer(static visit =>
        {
            BreakOffMatch(visit);
            return visit.User.tutorial_step = (int)TutorialStep.MatchEnded;
        });
        Navigation.Go(SceneConstants.TITLE).Forget();
        // The old data stay in use until the new login has answered, and only the new ones say
        // that the player is in the tutorial.
        journey.Until("the new login", static () => UserProxy.IsTutorial);

        journey.Do("tap TouchPlane; wait 途中の試合; shot resume; tap 再開する; tap はい");
        journey.Until("the tips", () => opened.Contains(SceneConstants.TIPS_LOADING));
        Assert.DoesNotContain(SceneConstants.LONG_LOADING, opened);
        // The match is handed on as a league match with its data to resume, marked as skipped,
        // because its result already stands.
        Assert.True(TemporaryVariable.Match is { LeagueMatchResumeDo: not null, IsMatchSkip: true, MatchType: QV.Api.MatchType.LEAGUE });
    }

    /// <summary>
    /// Stores a match that ended on the server but was never shown to its end. The return value
    /// carries no information; it lets the method be passed to OnServer, which expects a result.
    /// </summary>
    static bool BreakOffMatch(Visit visit)
    {
        var match = new LeagueResumeMatchInfoVO
        {
            process_mode = (int)ProcessMode.ResultSettled,
            deck = LeagueCalls.FullDeck(visit, 1),
            target = visit.FindRivals()[0],
            cheer_info = new(),
            before_user_data = visit.CopyBefore(),
        };
        visit.Begin(new() { league = match });
        return true;
    }

    [Fact]
    public void Renewed_terms_keep_match_and_menu_and_a_server_that_closes_during_a_tap_says_so()
    {
        using var journey = Journey.Veteran("Title");
        journey.Do("wait TouchPlane");
        journey.OnServer(BreakOffMatch);
        // This code makes the terms appear again after the tap. Once they are accepted, the match
        // must still be offered, and closing that offer must leave the menu usable.
        journey.Break("user/auth=9015*1");
        Navigation.Go(SceneConstants.TITLE).Forget();
        journey.Do(
            "wait 1; wait Title; tap TouchPlane; tap 同意する; wait 途中の試合; key Escape; wait 1; tap メニュー; wait データ引き継ぎ"
        );

        // A second copy of the account id that was lost comes back with the login.
        PlayerPrefsUtility.Instance.DeleteKey("UUID");
        // The fault strikes the request that the tap on the title sends, not the login before it,
        // so the notice has to come out of the tap itself.
        journey.Break("plumery/check=9007*1");
        Navigation.Go(SceneConstants.TITLE).Forget();
        journey.Do("wait 1; wait Title; tap TouchPlane; wait Maintenance");
        Assert.NotNull(LocalPrefs.Instance.GetUuidFromPlayerPrefs());
    }

    /// <summary>
    /// An address counts as outside news by its host. The first address carries the news host's
    /// name only in its path below the game's own server, so it is opened inside the game and no
    /// browser starts. The second really points to that host, and it alone goes to the browser with
    /// the support id added as uid.
    /// </summary>
    [Fact]
    public void Only_the_outside_news_host_gets_the_support_id()
    {
        using var journey = Journey.Veteran("Title");
        journey.Do("wait TouchPlane");
        WebViewUtility.Dialog.Page.BrisbelUrl = "news.example.com";
        WebViewUtility.ShowWebView($"{ProxyBase.Resource}news.example.com/today", "NEWS_APP_NEWS", default).Forget();
        journey.Do("wait ページを開けませんでした; tap Close");
        Assert.Equal("", journey.Browsed);

        WebViewUtility.ShowWebView("https://news.example.com/today", "NEWS_APP_NEWS", default).Forget();
        journey.Until("the browser", () => journey.Browsed != "");
        Assert.Equal($"https://news.example.com/today?uid={LoginProxy.Instance.SupportId}", journey.Browsed);
    }
}
