using QV;
using QV.Home;
using QV.Home.LoginBonus;
using QV.Home.Mission;
using QV.Home.Setting;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Rules;
using QV.UI;
using QV.Utility;

namespace Client.Tests;

/// <summary>The daily visit, three times, with the server's clock moved in between.</summary>
public sealed class ThreeDaysTests : IDisposable
{
    readonly Journey journey = Journey.Veteran(SceneConstants.HOME);

    public void Dispose() => journey.Dispose();

    HomeCarousel Carousel => journey.App.Scenes.Find<HomeCarousel>()!;
    IReadOnlyList<MissionCellData> Missions => journey.App.Scenes.Find<MissionView>()!.Missions.Rows;
    MissionCellData DailyLogin => Missions.First(static row => row.Master.MissionActionId == (int)MissionAction.Login);

    [Fact]
    public void Bonuses_come_in_their_order_and_daily_missions_begin_anew()
    {
        // The first day: the veteran has had his bonuses. He chooses a second home card, reads the news and claims.
        journey.Do("wait Home; tap CardSetting; tap OwnedCards/Card#3; tap 設定する");
        journey.Until("two cards", () => Carousel is { CardAmount: 2, IsLoading: false });
        journey.Settle();
        journey.Do("drag 640,360 -300 0");
        journey.Until("the second card", () => Carousel.GetCurrentCard!.Place.Position == 2);
        journey.Do("tap News; tap Notices/Open; tap PageBack; tap 閉じる; tap Mission; wait Mission; shot daily");
        Assert.NotEmpty(NewsListLocalSaver.NewsSaveList);
        journey.Do("tap Receive; wait 報酬はプレゼントBOX; shot claimed; tap 閉じる");
        Assert.Equal(MissionState.AlreadyGet, DailyLogin.State);

        // Ten minutes before the reset it is still that day.
        MoveClockToReset(TimeSpan.FromMinutes(-10));
        journey.Do("tap Back; wait Home; wait 1; tap Mission; wait Mission");
        Assert.Equal(MissionState.AlreadyGet, DailyLogin.State);
        Assert.True(journey.Shows("残り00:0"));

        // The second day is his birthday.
        MoveClockToReset(TimeSpan.FromMinutes(1));
        journey.OnServer(static visit => visit.User.prof_birthday = $"{visit.Now.Month}/{visit.Now.Day}");
        journey.Tap("Back");
        SeeBonuses("Beginner 2", "Birthday 1", "Event 2", "Normal 2");
        // The notice of the login mission waits for the messenger's.
        journey.Do("wait 誕生日のメッセージ; wait 課題達成！");
        journey.Do("tap Mission; wait Mission");
        Assert.Equal(MissionState.Complete, DailyLogin.State);

        // The third day begins while the list is open: yesterday's mission can no longer be claimed.
        MoveClockToReset(TimeSpan.FromMinutes(1));
        journey.Do("tap Receive; wait 期限切れの課題; shot expired; tap 閉じる; wait 1");
        Assert.Equal(MissionState.Challenge, DailyLogin.State);
        journey.Tap("Back");
        SeeBonuses("Beginner 3", "Event 3", "Normal 3", "Total");
        journey.Do("tap Mission; wait Mission; tap GetAll; shot all; tap 閉じる; wait 1");
        Assert.Equal(MissionState.AlreadyGet, DailyLogin.State);

        journey.Enter(SceneConstants.MANAGER_PROFILE);
        journey.Do("tap LoginBonus; wait ProfileLoginBonus; shot calendar; tap 1_6000001; wait ×1; shot day; tap 閉じる");
        Assert.Equal(3, Stamps);
        journey.Do("wait 1; key Escape; wait ManagerProfile");
    }

    int Stamps => journey.App.Scenes.FindAll<LoginBonusCell>().Count(static cell => cell.IsStamped);

    void MoveClockToReset(TimeSpan offset) =>
        journey.PassTime(journey.OnServer(static visit => GameDay.End(visit.Now) - visit.Now) + offset);

    /// <summary>Taps through home's greeting, and compares each bonus and the number of its stamps.</summary>
    void SeeBonuses(params string[] expected)
    {
        var seen = new List<string>();
        journey.Until("a bonus", () => !journey.TryTap("確認しました") && journey.App.Scenes.Find<LoginBonusPresenterBase>() != null);
        while (journey.App.Scenes.Find<LoginBonusPresenterBase>() is { } screen)
        {
            string kind = screen.GetType().Name.Replace("LoginBonusPresenter", "");
            journey.Until("the stamps", () => Stamps > 0);
            journey.Frames(1.5);
            journey.Shoot(kind);
            seen.Add($"{kind} {Stamps}");
            journey.Do("tap TapPlane; wait 今日のプレゼント！; wait 1; shot board; key Escape; wait 1");
            if (journey.Has("OK"))
            {
                seen.Add("Total");
                journey.Do("shot total; tap OK; tap TapPlane; wait 1");
            }
        }
        journey.Until("home", () => !journey.TryTap("閉じる") && !journey.TryTap("Button0") && journey.IsSettled && journey.Has("Mission"));
        // The beginner's and the event's bonus end with the sample world's month, which the moved clock may have left.
        bool isInMonth = DatabaseManager.Instance.LoginBonusMasterTable.Rows.All(static row =>
            PlayerRules.IsRunning(row, ServerClock.Instance.Last)
        );
        Assert.Equal(expected.Where(bonus => isInMonth || bonus.Split(' ')[0] is not ("Beginner" or "Event")), seen);
    }
}
