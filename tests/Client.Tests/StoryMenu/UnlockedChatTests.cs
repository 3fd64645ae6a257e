/*
 * Checks the dialog for unlocked stories: a chat episode started from it plays in the messenger
 * and rewards the first reading, and a closed story is listed after the one to read first. The
 * first test arranges the player's rows on the server, opens the dialog itself and drives it by
 * taps; the second only asks StoryUnlockElementData, once the tables and the player are loaded.
 */
using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Story;
using QV.UI;
using Listed = QV.UI.StoryUnlockElementData.StoryType;

namespace Client.Tests;

public sealed class UnlockedChatTests
{
    [Theory]
    [InlineData(StoryType.Event, Listed.EVENT), InlineData(StoryType.Cross, Listed.COMBINATION)]
    public void The_unlock_dialog_plays_a_chat_episode_in_the_messenger_and_rewards_the_first_reading(StoryType kind, Listed listed)
    {
        using var journey = Journey.Veteran(SceneConstants.STORY);
        var menus = new StoryMenus(journey);
        int id = 0;
        menus.Change(visit =>
        {
            var shelf = Stories.Shelves[kind];
            id =
                kind == StoryType.Event
                    ? visit.Master.StoryEventMasterTable.Rows.First(row => row.IsPasschat > 0 && !shelf.IsRead(visit, row.Id)).Id
                    : visit.Master.StoryCombinationMasterTable.Rows.Last(static row => row.IsPasschat).Id;
            // Adds records only for those of the two episodes that are not open yet.
            foreach (int closed in ((int[])[id - 1, id]).Except(shelf.Open(visit)))
                shelf.Add(visit, closed);
            shelf.Read(visit, id - 1);
        });
        // Not awaited here, because the dialog is closed only by the last tap below.
        var shown = Dialogs.Open(new StoryUnlockDialog(), dialog => dialog.ShowDialog(listed, [id], default));

        journey.Do("tap StoryUnlockDialog/Read; tap ReadOn; tap Back; wait AdvEndSubscriptionDialog/閉じる; wait 1");
        journey.Shoot($"chat-reward-{kind}");
        Assert.True(StoryDataController.Instance.IsReadStory((StoryManager.Mode)kind, id));
        journey.Do("tap 閉じる; tap StoryUnlockDialog/Read; tap ReadOn; tap Back; tap StoryUnlockDialog/閉じる");
        journey.Await(shown);
    }

    [Fact]
    public void A_story_that_is_still_closed_stands_behind_the_episode_to_read_first()
    {
        using var journey = new Journey("Home");
        journey.Until("the player", static () => DatabaseManager.Instance.IsLoaded && ProxyBase.Data != null);
        int[] chain = [.. DatabaseManager.Instance.StoryEventMasterTable.Rows.Take(3).Select(static story => story.Id)];
        // Of a chain of three, the third brings the first along and leaves out the second.
        Assert.Equal([chain[0], chain[2]], StoryUnlockElementData.WithWayThere(Listed.EVENT, chain[2]).Select(static row => row.StoryId));
        Assert.Equal([chain[0]], StoryUnlockElementData.WithWayThere(Listed.EVENT, chain[0]).Select(static row => row.StoryId));
    }
}
