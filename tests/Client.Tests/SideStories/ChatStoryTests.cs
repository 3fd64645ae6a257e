/*
 * Follows chat stories from the list of groups into a group's section and back, through StoryMenus
 * for the rows and a Journey for taps and server data. The first journey test shows how stories
 * are released, read and reported, the second how the filter picks and orders the groups. Rows
 * added on the server reach the client when UserGet is awaited, so that call has to come before
 * the check.
 */
using QV;
using QV.LocalServer;
using QV.Proxy;
using QV.Story;
using QV.Utility;

namespace Client.Tests;

public sealed class ChatStoryTests
{
    const string List = SceneConstants.STORY_PASS_CHAT;
    const string Section = SceneConstants.STORY_PASS_CHAT_SECTION;
    /// <summary>
    /// Holds the chosen filter values as numbers parted by commas, in the order of choosing.
    /// </summary>
    const string FilterKey = "StoryPassChatFilterKey0";

    /// <summary>
    /// One digit at the end is taken off, not the whole number: 12 leaves 1. A full-width digit
    /// counts as well, a space before it stays, and a title without one is unchanged.
    /// </summary>
    [Theory]
    [InlineData("道 1", "道 "), InlineData("道１", "道"), InlineData("道12", "道1"), InlineData("道A", "道A"), InlineData("", "")]
    public void A_group_is_named_without_the_last_digit(string title, string name) =>
        Assert.Equal(name, StoryPassChatModel.GroupTitleOf(title));

    [Fact]
    public void A_story_is_released_when_its_group_opens_and_a_locked_one_tells_its_condition()
    {
        using var journey = Journey.Rookie(List);
        var menus = new StoryMenus(journey);
        journey.See(List);
        journey.Shoot("groups");
        // A need of 1.5 counts as 1, which every pair has. The birthday story is not new before the birthday.
        Assert.Equal([1, 2, 3], NewGroups());

        // The refused release still lets the section open, but with every story locked. Leaving
        // and entering again asks for the release once more.
        journey.Break("passchat/story/release=9009*1");
        journey.Tap("Group1");
        journey.CloseError();
        journey.See(Section);
        Assert.All(menus.Episodes, static row => Assert.True(row.IsLock));
        menus.Back(List);
        menus.Tap("Group1", Section);
        journey.Shoot("section");
        // The first story is now open and new. The second stays locked and is not marked as new.
        Assert.Equal([(false, true), (true, false)], menus.Episodes.Select(static row => (row.IsLock, row.IsNew)));
        journey.Tap($"Story{menus.Episodes[1].StoryId}");
        journey.Answer("平均が2.5以上", "Button0");
        journey.Tap($"Story{menus.Episodes[0].StoryId}");
        journey.CloseChat();
        menus.Back(List);
        // Group 1 has lost its mark because its one open story was read.
        Assert.Equal([2, 3], NewGroups());

        foreach (var (group, words) in (ValueTuple<int, string>[])[(4, "誕生日に届きます"), (6, "現在の平均：Lv.1")])
        {
            menus.Tap($"Group{group}", Section);
            journey.Shoot($"group{group}");
            journey.Tap($"Story{menus.Episodes[0].StoryId}");
            journey.Answer(words, "Button0");
            menus.Back(List);
        }

        // The messenger, which opens above the stories, releases some by an average of its own.
        menus.Tap("Group5", Section);
        // Single also proves that one story is locked; its id is needed to release it on the
        // server.
        int locked = menus.Episodes.Single(static row => row.IsLock).StoryId;
        journey.OnServer(visit => visit.Rows<UPasschatStoryVO>().Add(new() { passchat_story_id = locked, is_read = 1 }));
        journey.Await(UserProxy.Instance.UserGet(["u_passchat_story"], default));
        // The section was not left meanwhile, so the open screen itself has to take up the new
        // data.
        Assert.False(menus.Episodes.Single().IsLock);
        menus.Back(List);

        // The birthday's chat begins unread, and the messenger shows a badge until its read is reported.
        const int birthday = 6;
        journey.OnServer(static visit => visit.Rows<UPasschatStoryVO>().Add(new() { passchat_story_id = birthday }));
        journey.Await(UserProxy.Instance.UserGet(["u_passchat_story"], default));
        menus.Tap("Group4", Section);
        journey.Tap($"Story{birthday}");
        journey.CloseChat();
        // The report is sent after the chat closes, so its arrival in the client's data is waited
        // for.
        journey.Until("the report", static () => ProxyBase.Data!.PasschatStory.Values.All(static row => row.IsRead == 1));

        // Evaluated afresh at each use, so it follows the screen that is open then.
        IEnumerable<int> NewGroups() => journey.ChatGroups.Where(static row => row.IsNew).Select(static row => row.Group.GroupId);
    }

    [Fact]
    public void The_filter_lists_the_groups_in_the_order_of_choosing_and_is_kept()
    {
        using var journey = Journey.Veteran(List);
        var menus = new StoryMenus(journey);
        journey.See(List);
        // Value4 is stored as 5 and Value2 as 3. Taken in that order, they list group 3 before
        // group 2.
        journey.Do("tap Filter; tap Value4; tap Value2; shot filter; tap Button0; wait 0.5");
        Assert.Equal("5,3", LocalPrefs.Instance.Get<string>(FilterKey));
        Assert.Equal([3, 2], Groups());
        // Leaving by Button2 keeps the old list, even after Button1 was tapped.
        journey.Do("tap Filter; tap Button1; tap Button2; wait 0.5");
        Assert.Equal([3, 2], Groups());

        // Entries that are no number or no known value are passed over, so just the 8 counts. The
        // way into a section and back makes the list read the key again.
        LocalPrefs.Instance.Set(FilterKey, "x,99,-1,8");
        menus.Tap("Group3", Section);
        menus.Back(List);
        Assert.Equal([5, 6], Groups());
        journey.Do("tap Filter; tap Value0; tap Button0; wait 0.5");
        // The new choice goes behind the 8, and the useless entries are gone from the stored text.
        Assert.Equal("8,1", LocalPrefs.Instance.Get<string>(FilterKey));
        journey.Do("tap Filter; tap All; tap Button0; wait 0.5");
        Assert.Equal([1, 2, 3, 4, 5, 6], Groups());

        IEnumerable<int> Groups() => journey.ChatGroups.Select(static row => row.Group.GroupId);
    }
}
