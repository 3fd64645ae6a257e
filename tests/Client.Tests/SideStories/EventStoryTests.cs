/*
 * Walks through the stories of events: the list of banners, an event's episodes, its top screen
 * with help and rewards, the logos on home, and the host that shows banners and episodes together.
 * StoryMenus reads the rows and goes back and forth, while the Journey taps, sets points and keys
 * on the server, and moves its clock. Most checks rest on the state that earlier taps left, such
 * as a spent key or a prologue that has been read, so the order within a test counts.
 */
using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Rules;
using QV.Story;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

public sealed class EventStoryTests
{
    const string Top = SceneConstants.STORY_EVENT_TOP;
    const string Section = SceneConstants.STORY_EVENT_SECTION;

    [Fact]
    public void A_new_player_learns_what_opens_each_episode_and_opens_one_with_a_key()
    {
        using var journey = Journey.Rookie(SceneConstants.STORY_EVENT);
        var menus = new StoryMenus(journey);
        journey.See(SceneConstants.STORY_EVENT);
        // Takes the keys away first, so that the reasons shown on the locked episodes do not
        // depend on what a new player is given.
        journey.Own((ItemIds.StoryKey, 0));
        foreach (var banner in menus.Banners)
        {
            menus.Tap($"Banner{banner.Id}", Section);
            journey.Shoot($"locked{banner.Id}");
            // The first episode may be open. Those after it must be locked and say why.
            Assert.All(menus.Episodes.Skip(1), static row => Assert.True(row is { IsLock: true, ReleaseText.Length: > 0 }));
            menus.Back(SceneConstants.STORY_EVENT);
        }
        menus.Tap("Banner1", Section);
        journey.Tap("Story101");
        journey.Answer("ストーリーキーが1個必要", "Button0");

        journey.Own((ItemIds.StoryKey, 1));
        // A key alone does not help here: episode 101 comes first and has not been read.
        journey.Tap("Story102");
        journey.Answer("前の話を読むと", "Button0");
        journey.Break("story/release=9009*1");
        journey.Tap("Story101");
        journey.Answer("1個使って", "Button0");
        journey.Answer("9009", "Button0");
        // A release that the server refuses must leave both the lock and the key as they were.
        Assert.Equal((true, 1), (menus.Episodes[0].IsLock, journey.Held(ItemIds.StoryKey)));
        journey.Tap("Story101");
        journey.Answer("1個使って", "Button0");
        journey.Until("the open episode", () => menus.Episodes[0] is { IsLock: false, IsNew: true });
        Assert.Equal(0, journey.Held(ItemIds.StoryKey));
        menus.Back(SceneConstants.STORY_EVENT);
        // Banner 1 joins the new ones through the episode just opened, and the list shows banner 2
        // before it.
        Assert.Equal([2, 1], menus.Banners.Where(static banner => banner.IsNew).Select(static banner => banner.Id));

        menus.Tap("Banner1", Section);
        menus.Tap("Story101");
        menus.PlayAndSkip();
        journey.Answer("読了報酬", "閉じる");
        menus.DeclineNext(Section);
        // With 101 read, the reason for 102 changes from reading to the key, which has been spent.
        Assert.Contains("1個必要", menus.Episodes[1].ReleaseText);

        // The texts of the other cases: kind, running, points of 200, keys, the episode before is read.
        (EventKind? Kind, bool Runs, int Points, int Keys, bool IsRead, string Text)[] cases =
        [
            (EventKind.Story, true, 150, 1, true, "イベントPt：あと50Ptで解放\nイベント開催中はストーリーキーを使えません"),
            (EventKind.Story, true, 200, 1, false, "前の話を読むと解放されます\nイベント開催中はストーリーキーを使えません"),
            (EventKind.Doubles, false, 0, 1, true, "ストーリーキーで解放できます"),
            (EventKind.Doubles, false, 199, 1, false, "前の話を読むと、ストーリーキーで解放できます"),
            (EventKind.Story, false, 200, 0, false, "前の話を読むと解放されます"),
            (null, false, 0, 1, true, ""),
        ];
        // Each text is asked for an episode that needs 200 points. With 150 points 50 are missing,
        // and a running story event bars the keys. With 200 the points are no longer named, just
        // the episode before. After the end a held key opens the episode, but if the one before is
        // unread that is named first. Without a kind of event there is no text.
        Assert.All(
            cases,
            static c => Assert.Equal(c.Text, new EventEpisodeLock(c.Kind, c.Runs, c.Points, c.Keys).GetNotReleaseDescription(200, c.IsRead))
        );
    }

    [Fact]
    public void The_event_top_offers_its_prologue_then_its_help_and_leads_everywhere_also_after_refusals()
    {
        using var journey = Journey.Rookie(SceneConstants.STORY_EVENT);
        var menus = new StoryMenus(journey);
        journey.See(SceneConstants.STORY_EVENT);
        // The refused call may not keep the player out: once the error is closed, the top has to
        // appear.
        journey.Break("event/story/top=9009*1");
        journey.Do("tap Tab/Head; wait EventLogo2; wait 0.5; shot menu; tap EventLogo2");
        journey.Answer("9009", "Button0");
        journey.See(Top);
        journey.Frames(1);
        journey.Shoot("top");
        journey.Tap("Stories");
        journey.See(Section);
        journey.Tap("Story203");
        journey.Answer("Ptで解放", "Button0");

        menus.Back(Top);
        // Coming back to the top brings up the offer of the prologue, which is accepted and
        // skipped. Its reward and the offered next episode must be dealt with before the help
        // follows.
        journey.Answer("ボイス", "Button0");
        menus.Skip();
        journey.Answer("読了報酬", "閉じる");
        menus.DeclineNext(Top);
        journey.Do("wait 続きが読めます; wait 1; shot help; tap TapPlane; tap Help; wait PictureStory/Ok");
        journey.Do("wait 0.5; shot page; tap PictureStory/Ok");
        // TryReadOn acts at each poll and turns a page while there is one. The help is over when
        // nothing is left to turn and the button behind it can be reached.
        journey.Until("the end of the help", () => !journey.TryReadOn() && journey.Has("Rewards"));

        journey.Tap("1_1000002");
        journey.Answer("アイテム詳細", "Button0");
        menus.Tap("Rewards", SceneConstants.STORY_EVENT_REWARD);
        journey.Do("tap Speaker; shot rewards; tap 1_1000002");
        journey.Answer("アイテム詳細", "Button0");
        menus.Back(Top);
        journey.Do("tap HelpPage; wait 1; shot web; key Escape; wait 0.5");
        foreach (
            var (button, call, scene) in (ValueTuple<string, string, string>[])
                [
                    ("Exchange", "exchange/list", SceneConstants.EXCHANGE_ITEM_LIST),
                    ("League", "league/top", SceneConstants.MATCH_ASSIST_SELECT),
                ]
        )
        {
            QV.Shell.ShellHooks.Instance.ShowsFirstHelp = false;
            // Refused once, the button gives an error and the player stays; the second tap must
            // lead on. The top is entered again for the next button.
            journey.Break($"{call}=403*1");
            journey.Tap(button);
            journey.CloseError();
            menus.Tap(button, scene);
            journey.Enter(Top, new StoryEventTopArgs(2));
        }
        menus.Tap("Practice", SceneConstants.PRACTICE);

        journey.Arrange(static visit => visit.EventRow(2).total_event_pt = 2_999);
        journey.Enter(Top, new StoryEventTopArgs(2));
        menus.Tap("2_20002004", SceneConstants.PLAYER_CARD_DETAILS_OTHER);
        menus.Back(Top);
        // The points set on the server must show with their thousands parted.
        Assert.True(journey.Shows("2,999Pt"));
        menus.Tap("Rewards", SceneConstants.STORY_EVENT_REWARD);
        var rewards = journey.App.Scenes.Find<ListView<EventRewardRow>>()!;
        Assert.All(rewards.Rows, static row => Assert.NotEqual("", row.Name));
        var (index, card) = rewards.Rows.Index().First(static row => row.Item.IsCard);
        // A card further down has no cell to tap until the list is moved to its row.
        rewards.SetAnchoredPosition(index);
        menus.Tap($"2_{card.Id}", SceneConstants.PLAYER_CARD_DETAILS_OTHER);
        menus.Back(SceneConstants.STORY_EVENT_REWARD);
        // Looked up again because the way back may have built a new list. The first reward counts
        // as received.
        Assert.True(journey.App.Scenes.Find<ListView<EventRewardRow>>()!.Rows is [{ IsHave: true }, ..]);

        journey.Arrange(static visit => visit.EventRow(2).total_event_pt = 999_999);
        journey.Enter(Top, new StoryEventTopArgs(2));
        journey.Shoot("complete");
        Assert.True(journey.Shows("報酬コンプリート"));
        // The event has come back: its points begin anew, its episodes stay open.
        journey.Arrange(static visit => visit.EventRow(2).total_event_pt = 0);
        journey.Enter(Top, new StoryEventTopArgs(2));
        // Points and episodes are kept apart: with 0 points the rewards are open again, while the
        // released episodes stay.
        Assert.True(journey.Shows("すべて解放しました！") && !journey.Shows("報酬コンプリート"));
        journey.Do("tap Tab/Head; wait EventLogo3");
        // The wait for EventLogo3 proves that the menu is filled, so the missing logo of the event
        // on show is no matter of timing.
        Assert.False(journey.Has("EventLogo2"));
        journey.Tap("Close");

        // Not awaited, since the error dialog has to be closed before the screen can be looked at.
        Navigation.Go(Top, new StoryEventTopArgs(1)).Forget();
        journey.CloseError();
        journey.Frames(1.5);
        journey.Shoot("closed");
        Assert.True(journey.Shows("イベントは終了しました"));
    }

    [Fact]
    public void The_logos_on_home_lead_to_each_kind_of_event()
    {
        using var journey = Journey.Veteran(SceneConstants.PRESENT_BOX);
        journey.See(SceneConstants.PRESENT_BOX);
        var events = DatabaseManager.Instance.EventMasterTable;
        // The vote has to be running for its logo to lead into it.
        journey.SkipTo(events.FindById(5)!.StartAt);
        // Event 2 comes last on purpose: its top is still open when the logos are asked for below.
        foreach (
            var (id, scene) in (ValueTuple<int, string>[])[(5, SceneConstants.EVENT_VOTE), (3, SceneConstants.EVENT_DOUBLES_TOP), (2, Top)]
        )
        {
            journey.Enter(SceneConstants.HOME);
            journey.PassTitle();
            journey.Shoot("home");
            journey.Tap($"EventLogo{id}");
            journey.See(scene);
            journey.Frames(1);
            // An event's screen may greet with a dialog, which would stand in the way of the next
            // visit to home.
            if (DialogManager.Instance.IsShow)
                journey.Do("key Escape; wait 0.5");
        }

        // A vote keeps its logo after its end, until it closes. The story event has none on its own screen.
        journey.SkipTo(events.FindById(5)!.EndAt, days: 1);
        // One day after the vote's end its logo is still listed, now with the closed picture.
        // Event 2 is missing because its own screen is open.
        Assert.Equal(
            [(3, false), (5, true)],
            QV.StoryEvent.EventLogoObjectPoolController.GetCellDataList(true)
                .Select(static logo => (logo.EventId, logo.StatusImagePath.Contains("close")))
        );
    }

    [Fact]
    public void An_earned_letter_can_be_read_until_its_vote_comes_back()
    {
        const int vote = 5;
        const int letter = 503;
        using var journey = Journey.Rookie(SceneConstants.PRESENT_BOX);
        var menus = new StoryMenus(journey);
        journey.See(SceneConstants.PRESENT_BOX);
        // Three days before its start the vote is not running, so its banner can come from the
        // letter alone.
        journey.SkipTo(DatabaseManager.Instance.EventMasterTable.FindById(vote)!.StartAt, days: -3);
        journey.Enter(SceneConstants.STORY_EVENT);
        Assert.DoesNotContain(menus.Banners, static banner => banner.Id == vote);

        // The row on the server stands for a letter that was earned. Entering the list again
        // brings the banner, marked as new.
        journey.Arrange(static visit => visit.Rows<UStoryEventVO>().Add(new() { story_event_id = letter }));
        journey.Enter(SceneConstants.STORY_EVENT);
        Assert.True(menus.Banners.Single(static banner => banner.Id == vote).IsNew);
        menus.Tap($"Banner{vote}", Section);
        // The section may hold the letter and none of the vote's other episodes.
        Assert.Equal([letter], menus.Episodes.Select(static row => row.StoryId));
        journey.Tap($"Story{letter}");
        journey.CloseChat();
        journey.Answer("読了報酬", "閉じる");
        Assert.True(menus.Episodes is [{ IsNew: false, IsLock: false }]);
    }

    [Fact]
    public void The_host_of_both_lists_switches_between_them()
    {
        using var journey = Journey.Veteran("StoryEventHost");
        var menus = new StoryMenus(journey);
        journey.See("StoryEventHost");
        foreach (int id in (int[])[2, 1])
        {
            journey.Do($"tap Banner{id}; wait Story{id}01; wait 1");
            journey.Shoot($"host{id}");
            // An episode's id is the event's number followed by two digits, so 203 / 100 gives 2.
            // The check fails if rows of the banner shown before remain.
            Assert.All(menus.Episodes, row => Assert.Equal(id, row.StoryId / 100));
            journey.Do("tap Back; wait 1");
        }
    }
}
