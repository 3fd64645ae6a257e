/*
 * Opens the result screen without playing a match, taps through its pages and compares what they
 * show with the server's data. Most tests start from a named sample; the one about the story sets
 * up the server itself. The pages come in a fixed order, cards, offer to follow, player, and
 * labels are read from the page that is up, so a check has to stand between the right taps.
 * Leaving shows in TemporaryVariable.Match, whose IsMatchReturn turns true at the exit.
 */
using Performances;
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
    public void Impatient_tapping_through_a_new_rank_class_and_story_ends_with_the_servers_numbers()
    {
        using var journey = Open("AllAtOnce");
        journey.Until("the cards", () => journey.Shows("WIN!"));
        // The standing before the match is taken from the previous data, because the server
        // already holds the new numbers. The expected gains are the differences of the two.
        var before = PlayerStanding.Of(ProxyBase.PrevData!);
        journey.Do("wait Next");
        journey.Shoot("cards");
        // Everything is copied into arrays during the visit. Schools are sorted by id, since they
        // are later compared with the labels by position.
        var (trust, schools, user) = journey.OnServer(static visit =>
            (
                visit.Rows<UDeckVO>()[0].Starters().Select(id => (Card: id, Now: visit.OwnedCard(id).card_reliability)).ToArray(),
                visit
                    .Rows<USchoolVO>()
                    .OrderBy(static row => row.school_id)
                    .Select(static row => (Id: row.school_id, Now: row.story_point))
                    .ToArray(),
                visit.User
            )
        );
        // Returns only active labels, in the order of the tree. Both the cards' page and the
        // player's page use the name Gain, so the same call gives other texts after moving on.
        string[] Labels(string name) =>
            [
                .. journey
                    .App.Scenes.FindAll<Label>()
                    .Where(label => label.Object.Name == name && label.Object.IsActiveInTree)
                    .Select(static label => label.Text),
            ];
        Assert.Equal(trust.Select(card => $"+{card.Now - before.Reliability[card.Card]}"), Labels("Gain"));

        journey.Tap("Next");
        // Taps at a bare point of the screen until the offer's buttons are there. The first check
        // prevents a tap once they are.
        journey.Until("the offer", () => journey.Has("いいえ") || (journey.TryTap("20,360") && journey.Has("いいえ")));
        journey.Do("tap いいえ; tap 閉じる; wait Next");
        journey.Settle();
        journey.Shoot("player");
        // The sample must raise the player by exactly one rank, which the comparison with the
        // server's rank confirms.
        var rank = DatabaseManager.Instance.UserRankMasterTable.FindById(before.Rank + 1)!;
        var league = DatabaseManager.Instance.LeagueClassMasterTable.FindById(user.league_class_id)!;
        Assert.Equal(rank.Id, user.rank);
        Assert.NotEqual(before.LeagueClassId, league.Id);
        // The class is the prize of its battle, which brings no points.
        Assert.Equal(before.LeaguePoint, user.league_point);
        Assert.Equal(
            ($"{user.rank}", $"+{user.rank_exp - before.RankExp}", "+0", league.Name),
            (Labels("Rank")[0], Labels("ExpPoint")[0], Labels("LeaguePoint")[0], Labels("ClassName")[0])
        );
        // The bar shows progress within the rank: from 100 to 300, with 150 points, it stands at
        // 0.25. The league's bar below is measured from zero instead. Both are compared to three
        // decimals.
        Assert.Equal((user.rank_exp - rank.RankExpFrom) / (float)(rank.RankExpTo - rank.RankExpFrom), Share(journey, "ExpBar"), 3);
        Assert.Equal(user.league_point / (float)league.LeaguePointTo, Share(journey, "LeagueBar"), 3);
        // A school without a gain has an empty label, not "+0".
        Assert.Equal(
            schools.Select(school => school.Now == before.SchoolPoints[school.Id] ? "" : $"+{school.Now - before.SchoolPoints[school.Id]}"),
            Labels("Gain")
        );

        journey.Do("tap Next; wait 新しいストーリー; wait 0.5");
        journey.Shoot("stories");
    }

    [Fact]
    public void A_story_that_the_match_opened_is_announced_also_after_a_follow()
    {
        using var journey = Journey.Veteran("ResultParts");
        journey.See("ResultParts");
        int story = journey.OnServer(static visit =>
        {
            // Takes an episode that needs points, removes it from the player and leaves the school
            // one point short: for 50 needed it has 49. Any gain from the match then opens it.
            var episode = visit.Master.StorySchoolMasterTable.Rows.First(static row => row is { SchoolId: 1, ReleasePoint: > 0 });
            visit.Rows<UStorySchoolVO>().Remove(row => row.story_school_id == episode.Id);
            visit.Rows<USchoolVO>().Find(static row => row.school_id == 1)!.story_point = episode.ReleasePoint - 1;
            return episode.Id;
        });
        // The change was made on the server only, so the client's copy is dropped and fetched
        // again before the result opens.
        ProxyBase.ResetUserGetDO();
        journey.Await(UserProxy.Instance.UserGet(default));
        Navigation.Go("MatchResult").Forget();
        journey.Do("tap Next; wait はい");
        journey.Shoot("offer");
        // The notice of missions has to wait; it is expected only at the end, after the story's
        // announcement on the match screen.
        Assert.False(journey.Shows("課題達成"));
        journey.Do("tap はい; wait フォローしました; tap OK; tap 閉じる; tap ItemIcon; wait アイテム詳細; tap 閉じる; tap Next");
        journey.Until("the exit", static () => TemporaryVariable.Match.IsMatchReturn);
        // Checked at the exit, before the match screen has announced the story.
        Assert.Equal([story], TemporaryVariable.Match.SchoolStoryIds);
        journey.See("MatchTop");
        journey.Do("wait 新しいストーリー");
        journey.Shoot("stories");
        journey.Do("tap 閉じる");
        journey.Until("the missions' notice", () => journey.Shows("課題達成"));
    }

    [Fact]
    public void A_refused_follow_is_explained_and_the_pairs_result_goes_on()
    {
        using var journey = Open("TwoOnTwo");
        // Makes the request to follow fail with code 3604; it has to be set before the offer is
        // accepted.
        journey.Break("friend/follow/add=3604");
        journey.Do("wait Next");
        journey.Shoot("cards");
        Assert.True(journey.Shows("120%") && journey.Shows("+12"));
        // The offer to follow waits until the details of a reward are closed.
        journey.Do("tap Next; tap ItemIcon; wait 2; tap 閉じる; tap はい; wait フレンド画面で整理; tap OK; wait Next");
        journey.Shoot("player");
    }

    [Fact]
    public void The_high_touch_waits_for_the_player_and_then_frees_the_mission_notice()
    {
        using var journey = Open("HighTouch");
        journey.Do("tap Next; tap いいえ; tap 閉じる; tap Next; wait Replay; wait 3; tap Replay");
        journey.Shoot("line");
        // Six seconds without a touch must change nothing: the notice is still held.
        journey.Do("tap Message; wait 6");
        Assert.True(UiHooks.Current.IsMissionNoticeHeld);
        // The touch and one tap on the message free the notice, but the screen is left only after
        // the further tap below.
        journey.Do("tap HighTouch; tap Message; wait 0.2");
        Assert.False(UiHooks.Current.IsMissionNoticeHeld || TemporaryVariable.Match.IsMatchReturn);
        journey.Tap("Message");
        journey.Until("the exit", static () => TemporaryVariable.Match.IsMatchReturn);
    }
}
