/*
 * Takes a veteran player through the event stories and then the chat stories, from the story top
 * into each banner or group, through its episodes and back out. The read marks are set on the
 * server before the first list opens, because the later checks of new marks and badges depend on
 * them. Ids go into started as episodes are opened, and that list is compared with the master
 * tables after each half. In a sweep nearly all event episodes are read to the end; otherwise most
 * are only opened and left.
 */
using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Story;
using Tollbeck;

namespace Client.Tests;

public sealed class SideStoryWalkTests
{
    [Fact]
    public void Every_event_and_chat_episode_is_reached_from_the_story_top_and_its_list_is_there_again_afterwards()
    {
        using var journey = Journey.Veteran(SceneConstants.STORY);
        var menus = new StoryMenus(journey);
        journey.See(SceneConstants.STORY);
        var tables = DatabaseManager.Instance;
        const int letter = 503;
        // Event 5 heads the banners expected below, so the journey skips to its start before the
        // event list is opened.
        journey.SkipTo(tables.EventMasterTable.FindById(5)!.StartAt);
        int[] schoolLetters = [.. tables.StoryEventMasterTable.Rows.Where(static row => row.EventId == 4).Select(static row => row.Id)];
        menus.Change(visit =>
        {
            // Marks stories as read except, among the event stories, the letter and those of event
            // 4. That leaves the letter as the one unread event story the walk meets outside a
            // sweep.
            foreach (var (type, shelf) in Stories.Shelves)
            foreach (int id in shelf.Open(visit))
                if (type != StoryType.Event || (id != letter && !schoolLetters.Contains(id)))
                    shelf.Read(visit, id);
            if (StoryMenus.IsSweep)
                StoryMenus.Forget(visit);
        });
        List<int> started = [];

        menus.Open((int)StoryManager.State.Event, SceneConstants.STORY_EVENT);
        journey.Shoot("events");
        // Outside a sweep only banner 5 is new, because of the unread letter; in a sweep the marks
        // were forgotten, so all four are. The order counts too, and event 4 must not be listed.
        Assert.Equal(
            new[] { 5, 3, 2, 1 }.Select(static id => (id, id == 5 || StoryMenus.IsSweep)),
            menus.Banners.Select(static banner => (banner.Id, banner.IsNew))
        );
        foreach (var banner in menus.Banners)
        {
            menus.Tap($"Banner{banner.Id}", SceneConstants.STORY_EVENT_SECTION);
            journey.Shoot($"episodes{banner.Id}");
            foreach (var (index, row) in menus.Episodes.Index())
            {
                // The position stops at 1: rows 0, 1 and 4 give 0, 1 and 1.
                menus.EpisodeList.SetAnchoredPosition(Math.Min(index, 1));
                // The refusal has to be in place before the tap. It counts for one request, so the
                // second reading in ReportAfterARefusal gets through.
                if (row.StoryId == letter)
                    journey.Break("story/end=9009*1");
                journey.Tap($"Story{row.StoryId}");
                // The letter is left out here even in a sweep, so its refusal is tried in both
                // modes.
                if (StoryMenus.IsSweep && row.StoryId != letter)
                {
                    menus.ReadToEnd(row.IsPassChat, SceneConstants.STORY_EVENT_SECTION);
                    Assert.False(menus.Episodes[index].IsNew);
                    started.Add(row.StoryId);
                    continue;
                }
                // A chat must be closed before the next step. Of the other episodes, the one at
                // index 1 is played and skipped, and the rest are left at the question about
                // voices.
                if (row.IsPassChat)
                    journey.CloseChat();
                if (row.StoryId == letter)
                    ReportAfterARefusal();
                else if (!row.IsPassChat && index == 1)
                {
                    menus.PlayAndSkip();
                    menus.DeclineNext(SceneConstants.STORY_EVENT_SECTION);
                    Assert.Equal(row.StoryId, menus.Episodes[index].StoryId);
                }
                else if (!row.IsPassChat)
                {
                    journey.Until("the question about voices", () => DialogManager.Instance.IsShow);
                    Assert.Equal(row.StoryId, StoryDataController.Instance.EpisodeID);
                    journey.Settle();
                    menus.Back(SceneConstants.STORY_EVENT_SECTION);
                }
                started.Add(row.StoryId);
            }
            menus.Back(SceneConstants.STORY_EVENT);
        }
        // The letters of the schools' vote are read on its own screen, so they leave no mark here.
        Assert.Equal(tables.StoryEventMasterTable.Rows.Select(static row => row.Id).Except(schoolLetters), started.Order());
        menus.Back(SceneConstants.STORY);
        // Outside a sweep the story badge must be off, although the chat groups checked below are
        // still new.
        Assert.Equal(
            (false, StoryMenus.IsSweep),
            (StoryDataController.Instance.IsEventStoryTopTabNewBadge(), StoryProxy.Instance.IsStoryBadge)
        );

        started.Clear();
        menus.Open((int)StoryManager.State.PassChat, SceneConstants.STORY_PASS_CHAT);
        Assert.All(journey.ChatGroups, static group => Assert.True(group.IsNew));
        foreach (var group in journey.ChatGroups)
        {
            menus.Tap($"Group{group.Group.GroupId}", SceneConstants.STORY_PASS_CHAT_SECTION);
            foreach (var row in menus.Episodes)
            {
                journey.Tap($"Story{row.StoryId}");
                journey.CloseChat();
                started.Add(row.StoryId);
            }
            Assert.DoesNotContain(menus.Episodes, static row => row.IsNew);
            menus.Back(SceneConstants.STORY_PASS_CHAT);
        }
        // Unlike the events, these ids are not sorted first, so the groups and their rows must
        // follow the order of the table.
        Assert.Equal(tables.PasschatStoryMasterTable.Rows.Select(static row => row.Id), started);
        Assert.DoesNotContain(journey.ChatGroups, static group => group.IsNew);

        // Runs when the letter's chat is already closed and its end has been refused. The letter
        // must still be new then; after a second reading the reward dialog appears and the mark
        // goes.
        void ReportAfterARefusal()
        {
            journey.CloseError();
            Assert.True(menus.Episodes.Single(static row => row.StoryId == letter).IsNew);
            journey.Tap($"Story{letter}");
            journey.CloseChat();
            journey.Answer("読了報酬", "閉じる");
            Assert.False(menus.Episodes.Single(static row => row.StoryId == letter).IsNew);
        }
    }
}
