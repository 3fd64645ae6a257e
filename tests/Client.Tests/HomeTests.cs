using QV;
using QV.LocalServer;
using QV.Proxy;
using Tollbeck;

namespace Client.Tests;

/// <summary>Home is the start and the end of every path, so nothing there may leave the player in front of a locked screen.</summary>
public sealed class HomeTests
{
    // Practice is left out: its guide holds a new player until the course has started.
    static readonly string[] OnHome =
    [
        "Voice",
        "Profile",
        "TrophyButton",
        "Banner",
        "Movie",
        "BuyMedals",
        "News",
        "Mission",
        "Present",
        "PassChat",
        "Card",
        "Shop",
    ];
    static readonly string[] InMenu = ["Match", "Story", "CharacterTop", "Scout", "Option"];

    [Fact]
    public void Every_button_of_home_and_menu_leads_on_and_back()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        Greet(journey);
        journey.Shoot("home");
        foreach (string way in OnHome)
            Visit(journey, way);
        foreach (string way in InMenu)
        {
            if (!journey.Has(way))
                journey.Tap("Head");
            journey.Frames(0.5);
            Visit(journey, way);
        }
        if (journey.Has("閉じる"))
            journey.Tap("閉じる");
        SeeWholePicture(journey);
        AskToQuit(journey);
    }

    [Fact]
    public void Login_rewards_are_the_players_at_once_and_those_he_cannot_hold_wait_in_the_present_box()
    {
        using var journey = new Journey("Home");
        SeeBoard();
        journey.Shoot("board");
        Assert.True(journey.Shows("受け取りました"));
        Assert.DoesNotContain((int)RouteId.LoginBonus, journey.OnServer(static visit => visit.OpenPresents().Select(row => row.route_id)));
        // Who follows the guide to the missions gets the news after the way back.
        journey.Until("the guide", () => journey.Shows("「課題」へどうぞ") || (journey.TryTap("TapPlane") && false));
        journey.Do("wait 0.5; key Enter; wait 0.2");
        Assert.False(DialogManager.Instance.IsShow);
        journey.Do("wait Mission; tap Back; wait Home; wait 閉じる");
        Greet(journey);

        journey.OnServer(static visit =>
        {
            foreach (var item in visit.Master.ItemMasterTable.Rows.Where(item => visit.Held(item.Id) < item.NumMax))
                visit.Keep(item.Id, item.NumMax, RouteId.Silent);
            return true;
        });
        journey.PassTime(TimeSpan.FromDays(1));
        journey.Do("tap Mission; wait Mission; tap Back; wait Home");
        SeeBoard();
        journey.Shoot("full");
        Assert.True(journey.Shows("プレゼントBOX"));
        // A tap ends the board, and home goes on with the news of the day.
        journey.Until("the news", () => journey.Has("閉じる") || (journey.TryTap("TapPlane") && false));
        Assert.False(HomeProxy.Instance.HasLoginBonus);
        Greet(journey);
        journey.Do("tap Present; wait PresentBox; wait 1");
        Assert.True(journey.Shows("ログインボーナス"));

        // The next day he has room again. What still lies in the box from the day before is no part of today's rewards.
        journey.OnServer(static visit =>
        {
            foreach (var item in visit.Master.ItemMasterTable.Rows)
                visit.Pay(item.Id, visit.Held(item.Id));
            return true;
        });
        journey.PassTime(TimeSpan.FromDays(1));
        journey.Do("tap Back; wait Home; tap 確認しました");
        SeeBoard();
        Assert.True(journey.Shows("受け取りました"));

        void SeeBoard() => journey.Until("the board", () => journey.Shows("今日のプレゼント！") || (journey.TryTap("TapPlane") && false));
    }

    /// <summary>Passes the secretary's explanation and the login bonuses.</summary>
    static void Greet(Journey journey)
    {
        string[] ways = ["TapPlane", "PictureStory/Ok", "閉じる"];
        for (int calm = 0; calm < 3; calm++)
        {
            if (ways.Any(journey.TryTap))
                calm = 0;
            journey.Pause(1);
        }
        journey.Until("a free screen", () => journey.Has("News"));
    }

    static void CloseAll(Journey journey)
    {
        string[] ways = ["TapPlane", "PictureStory/Next", "PictureStory/Ok", "閉じる", "Close", "キャンセル"];
        while (ways.Any(journey.Has))
        {
            _ = ways.Any(journey.TryTap);
            journey.Frames(1);
        }
    }

    static void Visit(Journey journey, string way)
    {
        journey.Tap(way);
        journey.Frames(1.5);
        journey.Until($"the end of the way to {way}", () => !PracticeSceneFadeManager.Instance.IsFading && journey.IsSettled);
        // A screen's help or question comes when it is uncovered.
        journey.Pause(1);
        journey.Shoot(way);
        CloseAll(journey);
        if (way == "PassChat")
            journey.Tap("Back");
        if (QVSystemScene.GetCurrentScene()?.Name == "Home")
            return;
        // Some screens, such as the beginner's missions, have no menu.
        journey.Do(
            journey.Has("Home") ? "tap Home"
            : journey.Has("Head") ? "tap Head; tap Home"
            : "tap Back"
        );
        journey.See("Home");
        journey.Frames(1);
        CloseAll(journey);
    }

    static void SeeWholePicture(Journey journey)
    {
        journey.Tap("FullScreen");
        journey.Frames(1);
        journey.Shoot("full");
        Assert.False(journey.Has("News"));
        journey.Tap("NormalScreen");
        journey.Frames(1);
        Assert.True(journey.Has("News"));
    }

    static void AskToQuit(Journey journey)
    {
        journey.Press(Key.Escape);
        journey.Frames(1);
        journey.Shoot("quit");
        journey.Tap("いいえ");
        journey.Frames(1);
        Assert.True(journey.Has("News"));
    }
}
