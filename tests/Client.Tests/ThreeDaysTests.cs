/*
 * Plays three days of a veteran's visits against a server whose clock the test moves.
 * MoveClockToReset jumps to a point shortly before or after the daily reset, and the next return
 * to home then brings what the new day holds. SeeBonuses taps through the login bonuses and
 * records their order and stamps, and CloseNews clears away what remains until home is free. The
 * steps depend on each other, since what is claimed on one day decides what the next must show.
 */
using QV;
using QV.Home;
using QV.Home.LoginBonus;
using QV.Home.Mission;
using QV.LocalServer;
using QV.Rules;
using QV.UI;

namespace Client.Tests;

/// <summary>The daily visit, three times, with the server's clock moved in between.</summary>
public sealed class ThreeDaysTests : IDisposable
{
    /// <summary>
    /// The test framework creates a new instance of the class for each test, so every test has its
    /// own veteran, and Dispose ends that journey.
    /// </summary>
    readonly Journey kept = Journey.Veteran(SceneConstants.HOME);

    Journey Journey => kept.Entered;

    public void Dispose() => Journey.Dispose();

    /// <summary>
    /// Searched again at each use, because the scenes are left and loaded anew between the days and
    /// a kept reference would belong to an old one.
    /// </summary>
    HomeCarousel Carousel => Journey.App.Scenes.Find<HomeCarousel>()!;
    /// <summary>
    /// Can be read only while the mission screen is open, and so can the row below.
    /// </summary>
    IReadOnlyList<MissionCellData> Missions => Journey.App.Scenes.Find<MissionView>()!.Missions.Rows;
    MissionCellData DailyLogin => Missions.First(static row => row.Master.MissionActionId == (int)MissionAction.Login);

    [Fact]
    public void Bonuses_come_in_their_order_and_daily_missions_begin_anew()
    {
        // The first day: the veteran has had his bonuses. He chooses a second home card, reads the news and claims.
        Journey.Do("wait Home; tap CardSetting; tap OwnedCards/Card#3; tap 設定する");
        Journey.Until("two cards", () => Carousel is { CardAmount: 2, IsLoading: false });
        Journey.Settle();
        Journey.Do("drag 640,360 -300 0");
        // Waits for the position and not for the drag, because the carousel still has to come to
        // rest on the card.
        Journey.Until("the second card", () => Carousel.GetCurrentCard!.Place.Position == 2);
        Journey.Do("tap News; tap Notices/Open; tap PageBack; tap 閉じる; tap Mission; wait Mission; shot daily");
        // Opening the notice must have stored it as read.
        Assert.NotEmpty(NewsListLocalSaver.NewsSaveList);
        Journey.Do("tap Receive; wait プレゼントBOXに届いています; shot claimed; tap 閉じる");
        Assert.Equal(MissionState.AlreadyGet, DailyLogin.State);

        // Ten minutes before the reset it is still that day.
        MoveClockToReset(TimeSpan.FromMinutes(-10));
        Journey.Do("tap Back; wait Home; wait 1; tap Mission; wait Mission");
        Assert.Equal(MissionState.AlreadyGet, DailyLogin.State);
        // Less than ten minutes remain by now, so the hour is 00 and the minutes begin with 0,
        // whatever the exact time is.
        Assert.True(Journey.Shows("残り00:0"));

        // The second day is his birthday.
        MoveClockToReset(TimeSpan.FromMinutes(1));
        // The clock is moved first, so that Now is already the second day. Month and day are
        // written without leading zeros, as in 3/7.
        Journey.OnServer(static visit => visit.User.prof_birthday = $"{visit.Now.Month}/{visit.Now.Day}");
        Journey.Tap("Back");
        SeeBonuses("Beginner 2", "Birthday 1", "Event 2", "Normal 2");
        // The notice of the login mission waits for the messenger's.
        Journey.Do("wait 誕生日のメッセージ; wait 課題達成！");
        Journey.Do("tap Mission; wait Mission");
        // Complete means earned but not yet claimed: yesterday's AlreadyGet has given way to a new
        // mission, and today's login has fulfilled it.
        Assert.Equal(MissionState.Complete, DailyLogin.State);

        // The third day begins while the list is open: yesterday's mission can no longer be claimed.
        MoveClockToReset(TimeSpan.FromMinutes(1));
        Journey.Do("tap Receive; wait 期限切れの課題; shot expired; tap 閉じる; wait 1");
        // The list now shows the new day's mission, still open, since home has not been visited on
        // that day. After the return to home it can be claimed with the others.
        Assert.Equal(MissionState.Challenge, DailyLogin.State);
        Journey.Tap("Back");
        SeeBonuses("Beginner 3", "Event 3", "Normal 3", "Total");
        Journey.Do("tap Mission; wait Mission; tap GetAll; shot all; tap 閉じる; wait 1");
        Assert.Equal(MissionState.AlreadyGet, DailyLogin.State);

        Journey.Enter(SceneConstants.MANAGER_PROFILE);
        Journey.Do("tap LoginBonus; wait ProfileLoginBonus; shot calendar; tap 1_6000001; wait ×1; shot day; tap 閉じる");
        // One stamp for each of the three days.
        Assert.Equal(3, Stamps);
        Journey.Do("wait 1; key Escape; wait ManagerProfile");
    }

    [Fact]
    public void A_day_whose_first_answer_is_lost_still_brings_its_missions()
    {
        Journey.Expect("An answer does not read");
        // Claiming on the first day makes the final check meaningful: Complete can then only come
        // from the mission of the new day.
        Journey.Do("wait Home; wait 1; tap Mission; wait Mission; tap Receive; tap 閉じる; wait 1");
        MoveClockToReset(TimeSpan.FromMinutes(1));
        // Set after the clock and before the return, so it strikes the very answer that opens the
        // new day.
        Journey.Break("home/top=garbled*1");
        Journey.Do("tap Back; wait Home; tap OK; wait 1");
        CloseNews();
        Journey.Do("tap Mission; wait Mission");
        Assert.Equal(MissionState.Complete, DailyLogin.State);
    }

    /// <summary>
    /// Counts over all loaded scenes, so it gives one board's number only while a single board is
    /// open.
    /// </summary>
    int Stamps => Journey.App.Scenes.FindAll<LoginBonusCell>().Count(static cell => cell.IsStamped);

    /// <summary>
    /// The server says how long its day still lasts, and the offset is added. With five hours left,
    /// minus ten minutes moves the clock by 4:50 and stays in the day, while plus one minute moves
    /// it by 5:01 into the next.
    /// </summary>
    void MoveClockToReset(TimeSpan offset) =>
        Journey.PassTime(Journey.OnServer(static visit => GameDay.End(visit.Now) - visit.Now) + offset);

    /// <summary>
    /// Each check taps at most one button away and then counts as not yet. Only a check that finds
    /// nothing to tap, a settled screen and the mission button ends the wait.
    /// </summary>
    void CloseNews() =>
        Journey.Until("home", () => !Journey.TryTap("閉じる") && !Journey.TryTap("Button0") && Journey.IsSettled && Journey.Has("Mission"));

    /// <summary>Taps through home's greeting, and compares each bonus and the number of its stamps.</summary>
    void SeeBonuses(params string[] expected)
    {
        var seen = new List<string>();
        Journey.Until("a bonus", () => !Journey.TryTap("確認しました") && Journey.App.Scenes.Find<LoginBonusPresenterBase>() != null);
        while (Journey.App.Scenes.Find<LoginBonusPresenterBase>() is { } screen)
        {
            // What is left of the type's name is the kind, such as Birthday, as the expected lists
            // spell it.
            string kind = screen.GetType().Name.Replace("LoginBonusPresenter", "");
            Journey.Until("the stamps", () => Stamps > 0);
            // The wait above ends with the first stamp; this time lets the others follow before
            // they are counted.
            Journey.Frames(1.5);
            Journey.Shoot(kind);
            seen.Add($"{kind} {Stamps}");
            Journey.Do("tap TapPlane; wait 今日のプレゼント！; wait 1; shot board; key Escape; wait 1");
            // The additional dialog does not come with every bonus. It is noted as an entry of its
            // own, right behind the bonus it followed.
            if (Journey.Has("OK"))
            {
                seen.Add("Total");
                Journey.Do("shot total; tap OK; tap TapPlane; wait 1");
            }
        }
        CloseNews();
        Assert.Equal(expected, seen);
    }
}
