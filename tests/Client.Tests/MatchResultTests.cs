using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Temporary;
using QV.UI;

namespace Client.Tests;

/// <summary>The result by itself, after the sample matches.</summary>
public sealed class MatchResultTests
{
    static Journey Open(string sample) => Journey.Veteran("MatchResult", "--args", sample);

    static float Share(Journey journey, string gauge) => journey.App.Scenes.FindAll<Gauge>().First(bar => bar.Object.Name == gauge).Value;

    [Fact]
    public void Impatient_tapping_ends_with_the_servers_numbers()
    {
        using var journey = Open("RankUp");
        journey.Until("the cards", () => journey.Shows("WIN!"));
        var before = ProxyBase.PrevData!.UserData!;
        (int rank, int experience, int points) = (before.Rank, before.RankExp, before.LeaguePoint);
        journey.Until("the offer", () => journey.Has("いいえ") || (journey.TryTap("20,360") && journey.Has("いいえ")));
        journey.Do("tap いいえ; tap 閉じる; wait Next");
        journey.Settle();
        journey.Shoot("player");

        var user = journey.OnServer(static visit => visit.User);
        var reached = DatabaseManager.Instance.UserRankMasterTable.FindById(rank + 1)!;
        Assert.Equal(reached.Id, user.rank);
        string Label(string name) => journey.App.Scenes.FindAll<Label>().First(label => label.Object.Name == name).Text;
        Assert.Equal(
            ($"{user.rank}", $"+{user.rank_exp - experience}", $"+{user.league_point - points}"),
            (Label("Rank"), Label("ExpPoint"), Label("LeaguePoint"))
        );
        Assert.Equal((user.rank_exp - reached.RankExpFrom) / (float)(reached.RankExpTo - reached.RankExpFrom), Share(journey, "ExpBar"), 3);
        Assert.Equal(user.league_point / 99f, Share(journey, "LeagueBar"), 3);
    }

    [Fact]
    public void A_story_that_the_match_opened_is_announced_also_after_a_follow()
    {
        using var journey = Journey.Veteran("ResultParts");
        journey.See("ResultParts");
        int story = journey.OnServer(static visit =>
        {
            var episode = visit.Master.StorySchoolMasterTable.Rows.First(static row => row is { SchoolId: 1, ReleasePoint: > 0 });
            visit.Rows<UStorySchoolVO>().Remove(row => row.story_school_id == episode.Id);
            visit.Rows<USchoolVO>().Find(static row => row.school_id == 1)!.story_point = episode.ReleasePoint - 1;
            return episode.Id;
        });
        ProxyBase.ResetUserGetDO();
        journey.Await(UserProxy.Instance.UserGet(default));
        Navigation.Go("MatchResult").Forget();
        journey.Do("tap Next; wait はい");
        journey.Shoot("offer");
        Assert.False(journey.Shows("課題達成"));
        journey.Do("tap はい; wait フォローしました; tap OK; tap 閉じる; tap ItemIcon; wait アイテム詳細; tap 閉じる; tap Next");
        journey.Until("the exit", static () => TemporaryVariable.Match.IsMatchReturn);
        Assert.Equal([story], TemporaryVariable.Match.SchoolStoryIds);
        journey.Until("the missions' notice", () => journey.Shows("課題達成"));
        journey.See("MatchTop");
        journey.Shoot("stories");
        Assert.True(Tollbeck.DialogManager.Instance.IsShow);
    }

    [Fact]
    public void A_refused_follow_is_explained_and_the_pairs_result_goes_on()
    {
        using var journey = Open("TwoOnTwo");
        journey.Break("friend/follow/add=3604");
        journey.Do("wait Next");
        journey.Shoot("cards");
        Assert.True(journey.Shows("120%") && journey.Shows("+12"));
        journey.Do("tap Next; tap はい; wait フレンド画面で整理; tap OK; wait Next");
        journey.Shoot("player");
    }

    [Fact]
    public void The_high_touch_waits_for_the_player_and_then_frees_the_mission_notice()
    {
        using var journey = Open("HighTouch");
        journey.Do("tap Next; tap いいえ; tap 閉じる; tap Next; wait Replay; wait 3; tap Replay");
        journey.Shoot("line");
        journey.Do("tap Message; wait 6");
        Assert.True(UiHooks.Current.IsMissionNoticeHeld);
        journey.Do("tap HighTouch; tap Message; wait 0.2");
        Assert.False(UiHooks.Current.IsMissionNoticeHeld || TemporaryVariable.Match.IsMatchReturn);
        journey.Tap("Message");
        journey.Until("the exit", static () => TemporaryVariable.Match.IsMatchReturn);
    }
}
