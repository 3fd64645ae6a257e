/*
 * Drives the running game through its present box and checks what a player sees there. The tests
 * share one rhythm: arrange trouble or server data through a Journey, tap, then wait for words on
 * the screen with Read, which also answers the dialog, or See, which only waits. The first test
 * starts with a veteran's full box, the second makes calls and a task fail, and the third plays
 * the tutorial until its medals arrive. The steps within a test build on each other, so moving one
 * changes what later ones find.
 */
using QV;
using QV.Home.PresentBox;
using QV.LocalServer;
using QV.Proxy;
using QV.Rules;
using QV.UI;
using QV.Utility;
using Tollbeck;

namespace Client.Tests;

public sealed class PresentBoxTests
{
    const string Close = "閉じる";

    /// <summary>
    /// Requires an open dialog as well as the words, so the same words on the screen behind it do
    /// not count. The dialog is answered before returning, which lets calls in a row walk through a
    /// queue of dialogs.
    /// </summary>
    static void Read(Journey journey, string words, string answer = Close)
    {
        journey.Until(words, () => DialogManager.Instance.IsShow && journey.Shows(words));
        journey.Settle();
        journey.Shoot(words);
        journey.Tap(answer);
        journey.Frames(0.5);
    }

    static void See(Journey journey, string words) => journey.Until(words, () => journey.Shows(words));

    [Fact]
    public void The_box_pages_filters_and_tells_every_outcome_in_order()
    {
        using var journey = Journey.Veteran("PresentBox");
        journey.See("PresentBox");
        journey.Shoot("box");
        // Going back from the first page wraps round to the last, and NextPage then returns to the
        // first.
        journey.Tap("PrevPage");
        See(journey, "11/11");
        journey.Tap("NextPage");

        float top = journey.App.Scenes.Find<PresentBoxView>()!.Presents.Offset.Y;
        journey.Do("drag Presents 0 200; wait 2");
        Assert.NotEqual(top, journey.App.Scenes.Find<PresentBoxView>()!.Presents.Offset.Y);
        journey.Tap("GetAll");
        // The order matters: Read waits for one fragment and closes its dialog before looking for
        // the next.
        string[] outcomes = ["期限が切れて", "期限切れのプレゼント", "持ちきれない", "件のプレゼント", "限界突破", "代わりのプレゼント"];
        foreach (string outcome in outcomes)
            Read(journey, outcome);
        journey.Tap("Get");
        Read(journey, "1件のプレゼント");

        // The server has given the first present, but its answer is unreadable.
        journey.Expect("An answer does not read");
        var presents = journey.App.Scenes.Find<PresentBoxView>()!.Presents;
        int given = presents.Rows[0].PresentId;
        // The server's row is marked as received before the tap, so client and server disagree
        // about it until the box loads its list again.
        journey.OnServer(visit => visit.Rows<UPresentVO>().Find(row => row.id == given)!.received_at = visit.Now.Text());
        journey.Break("present/receive=broken*1");
        journey.Tap("Get");
        Read(journey, "エラー", "Button0");
        journey.Until("the box as it is", () => presents.Rows[0].PresentId != given);

        journey.Tap("受け取り履歴");
        See(journey, "1/2");
        journey.Shoot("history");
        Assert.False(journey.Has("GetAll") || journey.Has("Get"));
        journey.Tap("プレゼント");

        // A cancelled selection is forgotten; a decided one holds.
        foreach (var (answer, pages) in ((string, string)[])[("キャンセル", "1/10"), ("OK", "1/1")])
        {
            journey.Tap("Filter");
            journey.Tap("カード");
            Read(journey, "受け取り期限", answer);
            // Compares whole texts, because "1/1" is also the beginning of the "1/10" that stays
            // after cancelling.
            journey.Until(pages, () => TapTargets.Texts.Contains(pages));
        }
        journey.Shoot("cards");
        // The history ignores the deadlines, but shows and resets them.
        journey.Do("tap Filter; tap 期限あり; tap OK; wait 1; shot limited");
        // Assert.All passes on an empty list, so the rows must be shown to exist first.
        Assert.NotEmpty(presents.Rows);
        Assert.All(presents.Rows, static row => Assert.True(row.IsTimeLimit));
        journey.Do(
            "tap 受け取り履歴; wait 1; tap Filter; wait 1; shot history-filter; tap Button1; tap OK; wait 1; tap プレゼント; wait 1"
        );
        Assert.Contains(presents.Rows, static row => !row.IsTimeLimit);
        journey.Press(Key.Escape);
        journey.See("Home");
    }

    [Fact]
    public void No_refusal_and_no_exception_leaves_the_player_stuck()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        // The condition itself acts: while NotToday is missing, each check reads on or taps a
        // dialog closed, then looks again.
        journey.Until(
            "the news",
            () => journey.Has("NotToday") || ((journey.TryReadOn() || journey.TryTap(Close)) && journey.Has("NotToday"))
        );
        journey.Tap(Close);

        journey.Break("present/list=1000*1");
        journey.Tap("Present");
        Read(journey, "サーバーエラー", "OK");
        journey.See("Home");

        // Unlike a refused list, which leads back to Home, a refused history still leaves the
        // presents usable.
        journey.Break("present/history=1000*1");
        journey.Tap("Present");
        Read(journey, "サーバーエラー", "OK");
        journey.Until("the presents", () => journey.Has("GetAll"));

        journey.Break("present/receive=1000*1");
        journey.Tap("GetAll");
        Read(journey, "サーバーエラー", "OK");

        journey.Expect("on purpose");
        // The task is not awaited, so its exception reaches the game's own handling instead of
        // ending the test.
        FailBehindTheCover().Forget();
        Read(journey, "問題が発生しました");

        journey.Tap("GetAll");
        Read(journey, "件のプレゼント");
        See(journey, "プレゼントはありません");
        journey.Tap("受け取り履歴");
        See(journey, $"{ServerClock.Instance.Now.Year}/");
        journey.Tap("Back");
        journey.See("Home");
    }

    static async Task FailBehindTheCover()
    {
        // Nothing here fades in again, so the later tap on GetAll succeeds only if the game has
        // lifted the cover itself.
        await PracticeSceneFadeManager.Instance.FadeOut();
        throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void The_first_medals_count_once_they_are_taken_out_of_the_box()
    {
        using var journey = TutorialPupil.AfterPrologue();
        var pupil = new TutorialPupil(journey) { IsHurried = true };
        // Looks the view up at each call, since the scene may have changed between two readings.
        long Medals() => journey.App.Scenes.Find<MedalView>()!.Value;
        pupil.PlayUntil(() => journey.Shows("まとめて受け取ってしまいましょう"));
        Assert.Equal(0, Medals());
        pupil.PlayUntil(() => journey.Shows("ホームへ帰りましょう"));
        Assert.Equal(ProxyBase.User!.MedalFree, Medals());
        // Without this, the comparison above would also pass if both numbers were still zero.
        Assert.NotEqual(0, Medals());
    }
}
