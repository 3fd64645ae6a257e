/*
 * Follows two vote events, 4 and 5, through the screens and compares what the player sees with
 * what he holds and what the server has stored. The first long test walks event 4 through its
 * times in order, StartAt, EndAt, AggregatedAt and CloseAt, moving the clock with SkipTo while a
 * screen is open. The second spoils single answers with Break and checks that items and points
 * still agree. Steps build on each other, so counts and totals carry over from one vote to the
 * next.
 */
using QV;
using QV.EventVote;
using QV.MasterData;
using QV.Proxy;
using QV.Rules;
using QV.Shell;
using QV.UI;
using QV.Utility;
using Tollbeck;

namespace Client.Tests;

public sealed class VoteTests
{
    /// <summary>
    /// Items of event 4. Flag and Towel are on the first page of the choice, and Drum appears only
    /// after NextPage.
    /// </summary>
    const int Flag = 17000401;
    const int Towel = 17000402;
    const int Drum = 17000405;

    static EventMaster Event(int id) => DatabaseManager.Instance.EventMasterTable.FindById(id)!;

    /// <summary>
    /// The rate is rounded down to a multiple of 25 and ends at 100: 99.9 shows 75, and 180 shows
    /// 100.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(24.9f, 0), InlineData(25, 25), InlineData(99.9f, 75), InlineData(100, 100), InlineData(180, 100)]
    public void Progress_shows_in_whole_quarters(float rate, int shown) => Assert.Equal(shown, EventVoteTarget.ProgressOf(rate));

    [Fact]
    public void A_vote_earns_its_rewards_and_the_open_screen_follows_the_event_to_its_end()
    {
        using var journey = Journey.Veteran(SceneConstants.PRESENT_BOX);
        journey.See(SceneConstants.PRESENT_BOX);
        journey.SkipTo(Event(4).StartAt, days: 7);
        // The numbers matter below: both flags and the drum are spent, and the five towels must
        // outlast the test.
        journey.Own((Flag, 2), (Towel, 5), (Drum, 1));
        journey.Enter(SceneConstants.EVENT_VOTE);
        journey.Shoot("vote");

        // The help has pictures of the event, also after a look at a card.
        var card = new CardDetailsOtherArgs(8023, IsSubScene: true, Type: QVConstants.App.CardDetail.CardDetailOtherType.Exchange);
        Navigation.GoAbove(SceneConstants.PLAYER_CARD_DETAILS_OTHER, card).Forget();
        journey.Do("tap OverlayBack; tap Help");
        journey.ReadHelp("vote");

        journey.Tap("Target2");
        journey.Answer("白樺学院", $"Item{Towel}/More");
        // The towel chosen before is put back, both flags are taken, and the last tap opens the
        // details of the flag.
        foreach (string step in (string[])[$"Item{Towel}/Less", $"Item{Flag}/More", $"Item{Flag}/More", $"Item{Flag}/1_{Flag}"])
            journey.Tap(step);
        journey.Answer("アイテム詳細", "PracticeItemDetailDialog/Button0");
        // Both flags are already chosen, so there is no third to add.
        Assert.False(journey.Has($"Item{Flag}/More"));
        journey.Tap("NextPage");
        journey.Frames(0.5);
        journey.Tap($"Item{Drum}/More");
        journey.Answer("10Pt", "Button0");
        // Two flags and one drum make 32 points. The total starts at 0, as this is the first vote.
        journey.Answer("0 → 32", "Button0");
        journey.Answer("メダル", "Button0");
        journey.Answer("プレゼントBOXに届いています", "Button0");
        // The towel that was put back has cost nothing.
        Assert.Equal((0, 5, 0), (journey.Held(Flag), journey.Held(Towel), journey.Held(Drum)));
        journey.Tap("PersonalRewards");
        journey.Answer("獲得済み", "Button0");

        // The voting ends while items are being chosen.
        journey.Tap("Target1");
        // A towel is chosen but never sent, which is why five are still held at the end.
        journey.Answer("100Pt", $"Item{Towel}/More");
        // The clock passes the end with the dialog open. The dialog has to close by itself, since
        // no step here closes it.
        journey.SkipTo(Event(4).EndAt);
        journey.Until("the counting", () => journey.Shows("ただいま集計中") && !DialogManager.Instance.IsShow);
        journey.Shoot("counting");
        Assert.False(journey.Has("Target1"));

        journey.SkipTo(Event(4).AggregatedAt);
        journey.Until("the results", () => journey.Shows("お礼を読む"));
        journey.Frames(1.5);
        journey.Shoot("results");
        // The trophy is the mark of the leading target, and just one tile may carry it.
        var leader = Assert.Single(
            journey.App.Scenes.FindAll<EventVoteTarget>(),
            static tile => tile.Object.Children.Any(static part => part.Name == "Trophy")
        );
        Assert.Equal(1, leader.TargetId);
        // Each target has reached its goal, and has brought the gift that its tile had promised.
        Assert.All(
            journey.OnServer(static visit => visit.Rows<UPresentVO>().TakeLast(5).ToArray()),
            static gift => Assert.Equal((3000002, 3), (gift.reward_id, gift.reward_num))
        );

        // Who comes only now is not asked to collect items.
        ShellHooks.Instance.ShowsFirstHelp = true;
        journey.Enter(SceneConstants.EVENT_VOTE);
        Assert.False(QVSystemScene.GetInstance()!.IsTutorialRunning);
        // The flag is on only while the screen is entered, so that no first help gets in the way
        // of the taps that follow.
        ShellHooks.Instance.ShowsFirstHelp = false;
        journey.Tap("Target3");
        // The title is read from the table, so the test does not depend on its wording. Single
        // also fails if no story, or more than one, ends with the resource name.
        journey.Until("the letter", () => journey.Shows(DatabaseManager.Instance.StoryEventMasterTable.Rows.Single(IsThirdLetter).Title));
        journey.Frames(3);
        journey.Shoot("letter");

        // The event closes during the letter, and its notice waits for the end of the chat.
        journey.SkipTo(Event(4).CloseAt);
        journey.Frames(2);
        Assert.False(journey.Shows("イベント終了"));
        journey.Press(Key.Escape);
        journey.Answer("イベント終了", "Button0");
        journey.See(SceneConstants.HOME);
        Assert.Equal(5, journey.Held(Towel));

        static bool IsThirdLetter(StoryEventMaster story) => story.AdvResource.EndsWith("chat_event_0403", StringComparison.Ordinal);
    }

    [Fact]
    public void A_refused_or_absent_vote_costs_nothing_and_leads_on()
    {
        using var journey = Journey.Veteran(SceneConstants.PRESENT_BOX);
        journey.See(SceneConstants.PRESENT_BOX);
        journey.SkipTo(Event(5).StartAt);
        // One call is answered with 9009, and the next goes through, so the Enter further down
        // succeeds.
        journey.Break("event/vote/top=9009*1");
        // The transfer is started directly, because this visit must end in a notice and back at
        // the present box, not in the vote.
        new EventVoteTransfer().SceneTransition(0).Forget();
        journey.Answer("応援チャレンジはただいまメンテナンス中", "Button0");
        journey.See(SceneConstants.PRESENT_BOX);

        journey.Enter(SceneConstants.EVENT_VOTE);
        journey.Shoot("characters");
        const int flower = 17000501;
        int flowers = journey.Held(flower);
        // Only one vote is refused, so the first turn of the loop meets the refusal and the second
        // does not.
        journey.Break("event/vote/exec=9009*1");
        foreach (bool isRefused in (bool[])[true, false])
        {
            journey.Tap("Target7");
            journey.Answer("応援アイテム選択", $"Item{flower}/More");
            journey.Tap("Button0");
            // Both turns start from 0, since the refused vote has earned no point.
            journey.Answer("0 → 1", "Button0");
            journey.Answer(isRefused ? "9009" : "応援が届きました", "Button0");
            Assert.Equal(isRefused ? flowers : flowers - 1, journey.Held(flower));
        }

        // The vote counts, though its answer is unreadable.
        journey.Expect("An answer does not read");
        // The server takes this vote and only its answer is spoiled, so the flower is gone and the
        // point is earned, unlike after the refusal above.
        journey.Break("event/vote/exec=garbled*1");
        journey.Tap("Target7");
        journey.Answer("応援アイテム選択", $"Item{flower}/More");
        journey.Tap("Button0");
        journey.Answer("1 → 2", "Button0");
        journey.Answer("読み取れませんでした", "Button0");
        // The screen must come to the new total of 2 by itself after the error; nothing here
        // reopens it.
        journey.Until(
            "the new total",
            () => journey.App.Scenes.FindAll<Label>().Any(static label => label is { Name: "PersonalPoint", Text: "2" })
        );
        Assert.Equal(flowers - 2, journey.Held(flower));

        // Four chairs bring a title among the rewards.
        const int chair = 17000505;
        // The title can only be won by somebody who lacks it, so the player's own row for it is
        // given another number below.
        const int title = 80036;
        journey.Own((chair, 4));
        // He has every title, and the newest row cannot be removed.
        journey.Arrange(static visit => visit.Rows<UTitleVO>().Find(static row => row.title_id == title)!.title_id = 0);
        journey.Tap("Target7");
        journey.Until("the items", () => journey.Shows("応援アイテム選択"));
        journey.Settle();
        journey.Tap("NextPage");
        journey.Frames(0.5);
        for (int i = 0; i < 4; i++)
            journey.Tap($"Item{chair}/More");
        journey.Tap("Button0");
        // The two flowers have left a total of 2, and four chairs at 30 points each bring it to
        // 122.
        journey.Answer("2 → 122", "Button0");
        journey.Answer("開票日の朝", "Button0");
        journey.Answer("応援が届きました", "Button0");
        // The count takes in all rewards of this route since the journey began, not only those of
        // the last vote.
        Assert.Equal(
            2,
            journey.OnServer(static visit => visit.Rows<UPresentVO>().Count(static row => row.route_id == (int)RouteId.EventVoteReward))
        );

        // The last two visits start from the present box again, so that arriving at home shows
        // that the notice has led there.
        journey.Enter(SceneConstants.PRESENT_BOX);
        // The game still sees the earlier vote, and the server answers about the next one.
        ServerClock.Instance.Set(Period.Read(Event(4).StartAt)!.Value.AddDays(1));
        new EventVoteTransfer().SceneTransition(0).Forget();
        journey.Answer("イベント終了", "Button0");
        journey.See(SceneConstants.HOME);

        journey.Enter(SceneConstants.PRESENT_BOX);
        // One vote follows the other, so none is open only for a game that has not yet heard of the next month.
        ServerClock.Instance.Set(Period.Read(Event(5).CloseAt)!.Value.AddSeconds(1));
        new EventVoteTransfer().SceneTransition(0).Forget();
        journey.Answer("イベント終了", "Button0");
        journey.See(SceneConstants.HOME);
    }
}
