/*
 * Plays through home as a player does, from choosing and dressing cards to greetings, news and
 * banners, and compares the screen with what HomePlace, HomeProxy and other client state hold.
 * xUnit creates the class anew for each test, so each has its own veteran's Journey, which the
 * constructor brings to home and Dispose ends. Steps on home itself mostly go through Do, which
 * waits for the carousel to rest. ComeHomeAgain leaves and returns, to show what lasts beyond one
 * visit.
 */
using QV;
using QV.Home;
using QV.Home.Setting;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Rules;
using QV.Temporary;
using QV.UI;
using QV.Utility;

namespace Client.Tests;

public sealed class HomeCardTests : IDisposable
{
    readonly Journey kept = Journey.Veteran(SceneConstants.HOME);

    Journey Journey => kept.Entered;

    public HomeCardTests() => Journey.See(SceneConstants.HOME);

    /// <summary>
    /// Looked up at each use, because the tests leave home and return, and a carousel kept from an
    /// earlier visit could be stale.
    /// </summary>
    HomeCarousel Carousel => Journey.App.Scenes.Find<HomeCarousel>()!;
    HomeCharacterCard Current => Carousel.GetCurrentCard!;

    public void Dispose() => Journey.Dispose();

    /// <summary>
    /// The frames run before the check, so that a turn which has yet to begin is not taken for
    /// rest. The steps must end at home, where a carousel can be found; those ending elsewhere,
    /// such as in the costume change, use Journey.Do.
    /// </summary>
    void Do(string steps)
    {
        Journey.Do(steps);
        Journey.Frames(0.7);
        Journey.Until("a resting carousel", () => !Carousel.IsLoading && Journey.IsSettled);
    }

    /// <summary>
    /// Goes by way of the present box, since home must be left before a new visit can begin. The
    /// pattern also waits while no presenter is found yet.
    /// </summary>
    void ComeHomeAgain()
    {
        Journey.Do("tap Present; wait PresentBox; key Escape");
        Journey.Until("home", () => Journey.App.Scenes.Find<HomePresenter>() is { IsInitialized: true });
    }

    [Fact]
    public void Cards_are_chosen_swiped_flipped_and_dressed()
    {
        int first = Current.Place.Card.Id;
        Journey.Break("home/card/edit=9001*1");
        Do("shot picture; tap CardSetting; tap Sort; tap SortRarity; shot sort; tap OK; tap Ascending");
        Do("tap Filter; tap SchoolFilterGroup/Value2; shot filter; tap OK");
        var rows = Journey.App.Scenes.Find<HomeSettingView>()!.Cards.Rows;
        Assert.All(rows, static row => Assert.Equal(3, row.SchoolId));
        // Rarity falls, but among cards of equal rarity SortId still rises: the direction applies
        // to the first key only.
        Assert.Equal(rows.OrderByDescending(static row => row.Rarity).ThenBy(static row => row.Card.SortId), rows);

        // The sixth card finds no slot; the cards behind a removed one move up.
        foreach (int cell in Enumerable.Range(1, 5))
            Journey.Tap($"OwnedCards/Card#{cell}");
        // The first 設定する meets the break set at the start. Escape clears the way, and the second
        // one has to save the same choice.
        Do("shot chosen; tap Slot2; tap 設定する; wait 0.5; key Escape; wait 0.5; tap 設定する");
        // The slots held first and rows[0] to rows[3]; rows[4] found no room. Emptying Slot2
        // removes rows[0], the next three move up, and the last slot is left with 0.
        Assert.Equal([first, rows[1].Card.Id, rows[2].Card.Id, rows[3].Card.Id, 0], HomePlace.CardIds);

        Do("drag 640,360 -300 0");
        Assert.Equal(rows[1].Card.Id, Current.Place.Card.Id);
        Assert.True(Journey.Shows(Current.CharacterName));
        Do("shot swiped; tap Change");
        // From the second position one step back leads to the first, and the next goes round to
        // the fourth, because the fifth slot is empty.
        Do("tap Prev");
        Do("tap Prev");
        Assert.Equal((4, true), (Current.Place.Position, Current.IsAnim2D));

        Journey.Break("home/costume/edit=9001*1");
        Do("tap 640,300; shot figure; tap Costume; wait CharacterAnim2DCostume; tap Pick#2; wait 1; shot costume; key Escape; wait Home");
        // Home opens at its first position.
        Do("tap Prev");
        // Leaving by Escape without Done drops the picked costume.
        Assert.Equal(1, Current.Figure.Anim2dCostumeId);
        // The first Done meets the break; the second has to save.
        Journey.Do("tap Costume; wait CharacterAnim2DCostume; tap Pick#2; tap Done; wait 0.5; key Escape; wait 0.5; tap Done");
        Do("wait 1; key Escape; wait Home");
        Do("tap Prev");
        // HomePlace.All yields four places where CardIds has five entries: the empty slot is not
        // among them. Only the fourth has changed its costume.
        Assert.Equal([1, 1, 1, Current.Figure.Anim2dCostumeId], HomePlace.All.Select(static place => place.CostumeType));
        // Needed beside the line above, which would also hold if the figure still wore costume 1.
        Assert.NotEqual(1, Current.Figure.Anim2dCostumeId);

        ComeHomeAgain();
        // The change from picture to figure outlasts the visit.
        Assert.Equal((4, true), (Carousel.CardAmount, Current.IsAnim2D));

        // The dressed character moves up to the third position, and keeps his costume.
        int dressed = HomeProxy.CostumeIds[3];
        Do("tap CardSetting; tap Slot1; tap 設定する");
        // The range 2..4 takes indexes 2 and 3, the third and fourth positions. The costume has
        // moved from index 3 to index 2 and left 0 behind.
        Assert.Equal([dressed, 0], HomeProxy.CostumeIds[2..4]);
    }

    /// <summary>
    /// Compares each greeting only with the one before it, so a line may return after another has
    /// been spoken.
    /// </summary>
    [Fact]
    public void Each_visit_begins_with_another_line()
    {
        for (int visit = 0; visit < 6; visit++)
        {
            int before = TemporaryVariable.Home.SpokenLineId;
            ComeHomeAgain();
            Journey.Until("a greeting", () => TemporaryVariable.Home.SpokenLineId != before);
        }
    }

    [Fact]
    public void The_figure_stands_higher_while_the_window_is_nearly_as_high_as_wide()
    {
        Do("tap Change");
        // Resizing needs the recording renderer; with any other the test ends here without
        // checking heights.
        if (Journey.App.Drawing.Renderer is not RecordingRenderer renderer)
            return;
        List<float> heights = [];
        // The first width comes again at the end to show that the height is worked out afresh and
        // does not add up over several resizes.
        foreach (int width in (int[])[1280, 960, 1280])
        {
            LayoutCheck.Resize(Journey.App, renderer, (width, 720));
            heights.Add(Current.Figure.Object.Parent!.Rect.AnchoredPosition.Y);
        }
        Assert.True(heights[1] > heights[0]);
        Assert.Equal(heights[0], heights[2]);
    }

    [Fact]
    public void Home_opens_without_a_card_and_warns_of_takeovers_once()
    {
        // The key remembers that the warning was shown, so it is removed to make the warning due.
        LocalPrefs.Instance.Remove(QVConstants.Home.IsTakeOverWarningKey);
        Journey.OnServer(static visit => visit.User.total_login_day_count = 3);
        // An edit without cards empties every slot, which the carousel must survive when it is
        // swiped and tapped below.
        Journey.Await(HomeProxy.Instance.SaveHomeCardEdit(new(), default));
        ComeHomeAgain();
        Journey.Do($"wait {TextManager.Instance.GetText("TRANSFER_BAN_WARNING_TITLE")}; shot takeover; tap Button0");
        Do("wait 0.5; shot empty; drag 640,360 -300 0; tap 640,300");
        Assert.Equal(0, Carousel.CardAmount);

        // No step answers the warning on this second return, because it must not come again.
        ComeHomeAgain();
        // Nobody can cancel what the server is already saving.
        Journey.Break("home/card/edit=late/1*1");
        Journey.Do("tap CardSetting; tap OwnedCards/Card; tap 設定する");
        Journey.Strike(Engine.Key.Escape);
        Do("wait 0.5");
        // The card is there, so Escape did not undo the save in progress.
        Assert.Equal(1, Carousel.CardAmount);
    }

    [Fact]
    public void A_review_is_asked_for_when_all_beginner_sheets_are_cleared()
    {
        var tables = DatabaseManager.Instance;
        var flag = tables.CommonSettingMasterTable.Rows.First(static row => row.SettingKey == "STORE_REVIEW_FLAG_ANDROID");
        // Set by reflection on the client's loaded table. The flag alone is not enough, as the
        // next check shows: the sheets must be cleared too.
        typeof(CommonSettingMaster).GetProperty(nameof(flag.SettingValue))!.SetValue(flag, "1");
        Assert.False(HomeModel.IsCheckShowStoreReviewDialog);

        int[] sheets = [.. tables.MissionSheetMasterTable.Rows.Select(static sheet => sheet.Id)];
        foreach (int id in sheets)
            Journey.OnServer(visit =>
                visit.Rows<UMissionSheetVO>().Find(row => row.sheet_id == id, () => new() { sheet_id = id }).clear_num = 9
            );
        // OnServer changed only the server's rows; the client has to fetch the user before home
        // can see them.
        Journey.Await(UserProxy.Instance.UserGet(default));
        ComeHomeAgain();
        Journey.Until("the recorded prompt", static () => ProxyBase.User!.PromoteReview > 0);
        // Once the prompt is recorded, it is no longer due.
        Assert.False(HomeModel.IsCheckShowStoreReviewDialog);
    }

    [Fact]
    public void News_is_marked_as_read_and_comes_by_itself_on_a_new_day()
    {
        Do("tap News; shot news; tap Notices/Open; shot page; tap PageBack; tap 不具合情報; shot bugs; tap 閉じる");
        var news = new NewsModel(Journey.Await(NewsProxy.Instance.GetNewsData(default)).Demand());
        // Opening one notice marks that one alone as read, not the whole list.
        Assert.Equal([news.ListOf(NewsTab.NewInfo).First().id], NewsListLocalSaver.NewsSaveList.Select(static seen => seen.newsId));

        Journey.Break("news/list=9001*1");
        Do("tap News; wait 0.5; key Escape; wait 0.5; tap News; tap Pickup; wait PageBack; wait 1; key Escape; tap 不具合情報; tap 閉じる");

        Journey.PassTime(TimeSpan.FromDays(1));
        // Added after the day has passed, since the limit is reckoned from the server's present
        // time. Two days ahead is near enough for the warning that follows the news.
        Journey.OnServer(static visit =>
            visit.AddPresent(new(RewardType.Item, ItemIds.FreeMedals, 1), RouteId.Compensation).receive_limit_at = visit
                .Now.AddDays(2)
                .Text()
        );
        ComeHomeAgain();
        // The login bonuses come first.
        Journey.Until("the news", () => !Journey.TryTap("TapPlane") && Journey.Has("NotToday"));
        Journey.Do("tap NotToday; tap 閉じる; wait プレゼントの期限; shot warning; tap Button0");
        // NotToday has switched off the news that opens by itself.
        Assert.False(NewsForceOpenSetting.IsForceOpen);
    }

    [Fact]
    public void Every_banner_leads_to_its_screen_or_says_that_it_is_closed()
    {
        var tables = DatabaseManager.Instance;
        // The index found here also turns the carousel to its banner, so both must list the
        // banners in the same order.
        foreach (var (index, banner) in tables.HomeBanners(ServerClock.Instance.Now).Index())
        {
            string target = tables.CTransitionMasterTable.FindById(banner.TransitionId)!.Scene;
            Journey.App.Scenes.Find<HomeBannerViewHelper>()!.Object.GetBelow<BannerViewRect>()!.NextBanner(index);
            Journey.Do("wait 0.7; tap Banner");
            // News and help open over home and are only closed. A target that is a scene needs the
            // way back, and one without a scene must show the notice.
            if (target == "news")
                Do("wait PageBack; tap 閉じる");
            else if (target == "help")
                Do("wait ヘルプ; wait 1; shot help; tap Close");
            else if (Journey.App.Scenes.Has(target))
                Do($"wait {target}; key Escape; wait Home");
            else
                Journey.Until("the notice", () => Journey.Shows("まだ開いていません"));
        }
    }
}
