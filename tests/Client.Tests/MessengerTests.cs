/*
 * Plays the messenger and the scripted chats in a running game and checks what they leave on the
 * screen, in the client's cache and in the local server's rows. A test starts a Journey on one
 * screen, steers it with command strings for Do and reads the window through the helpers at the
 * top. Receive brings in messages and asks for the notice, and OpenAndClose compares a screen
 * before and after both kinds of chat. Play starts a script, whose task is awaited only after the
 * test has closed its window. App.Current and other singletons are shared, so the order of waits,
 * taps and checks matters.
 */
using QV;
using QV.Home.Mission;
using QV.LocalServer;
using QV.MasterData;
using QV.PassChat;
using QV.Proxy;
using QV.Story;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

public sealed class MessengerTests
{
    /// <summary>
    /// Looked up anew at each use, and it must be in the loaded scenes: the null is suppressed, so
    /// a missing window fails at the first member read.
    /// </summary>
    static PassChatView Window => App.Current.Scenes.Find<PassChatView>()!;
    static QVSystemScene Shell => QVSystemScene.GetInstance()!;
    static bool IsOpen => Shell.PassChatButton!.IsActivePassChat;

    const int PracticeTeam = 1;
    const int SecondSchool = 12;

    /// <summary>
    /// Reads the server's row and not the client's cache, so a check on it proves what was stored.
    /// First throws if the player has no such room.
    /// </summary>
    static UPasschatVO RoomOf(Journey journey, int team) =>
        journey.OnServer(visit => visit.Rows<UPasschatVO>().First(room => room.passchat_type == 1 && room.location_id == team));

    /// <summary>Presses of the back key count once a second.</summary>
    static void Escape(Journey journey) => journey.Do("wait 1.1; key Escape; wait 0.6");

    /// <summary>
    /// One long journey whose steps build on each other: what is read, protected or left open in
    /// one part is the starting point of the next.
    /// </summary>
    [Fact]
    public void New_messages_arrive_bring_points_and_can_be_protected()
    {
        using var journey = Journey.Veteran("Home");
        journey.Do("tap PassChat; wait Upright");
        journey.Shoot("teams");
        // Taken before a room is opened, as the figure from which the later count is reckoned.
        int unread = QVConstants.PassChat.GetUnreadPassChatMessageCount();
        foreach (var team in Window.Object.GetAllBelow<PassTopCell>().Select(static cell => cell.Row))
            Assert.All(
                PassChatModelBase.GetUnreadMessageCellDataList(QVConstants.PassChat.PassChatType.Team, team.LocationId) ?? [],
                message => Assert.Contains(message.CharaId, team.MemberCharaIdList)
            );

        journey.Do("tap Open#3; wait StoryPoints");
        // The badge falls by 3 at once, while the list still holds 3 messages; the other 3 come in
        // during the next 3.6 seconds and make 6.
        Assert.Equal((3, unread - 3), (Window.MessageListView.Count, QVConstants.PassChat.GetUnreadPassChatMessageCount()));
        journey.Frames(3.6);
        Assert.Equal(6, Window.MessageListView.Count);
        Assert.True(journey.Shows("ここから新着"));
        journey.Shoot("arrived");
        // The condition acts as it polls: it taps the points button whenever it can, and holds
        // only when there was nothing to tap and no such button is left in the scenes.
        journey.Until("all points", () => !journey.TryTap("StoryPoints") && App.Current.Scenes.Find<PassChatGetStoryPointButton>() == null);

        // A player who reads on with Enter changes nothing when all has been read.
        journey.Do("key Enter; wait 0.5; key Enter; wait 0.5");
        journey.Do("tap Protect#1; tap Upright; wait Upright; wait 1");
        journey.Shoot("upright");
        Escape(journey);
        // This form of Single counts the mark alone and ignores the other characters: one
        // protected message has to leave exactly one # in the row.
        Assert.Single(RoomOf(journey, SecondSchool).read_message_ids!, '#');

        // The guide is no player, but her messages count in the badge and have to be readable.
        journey.Do("tap Upright; tap Tab1");
        journey.Shoot("characters");
        Assert.Contains(Window.Object.GetAllBelow<PassTopCell>(), static cell => cell.Row is { LocationId: 30, BadgeAmount: > 0 });
        Escape(journey);
        Assert.False(IsOpen);
        journey.Do("tap PassChat; wait Upright");
        // The window opens again on the tab where it was closed. That is why the later steps tap
        // Tab0 before they open a team.
        Assert.Equal(1, Window.TabBar.CurrentIndex);
        Escape(journey);

        // The screen below shows what the messages have brought.
        const string read = "wait 1; tap Tab/Head; wait 1; tap HomeFooter/PassChat; tap Tab0; wait 0.5; tap Open#1; wait StoryPoints";
        journey.Await(Navigation.Go(SceneConstants.STORY_SCHOOL_SECTION, new StorySchoolArgs(1, 1, 1)));
        journey.Do($"wait 2,400; {read}");
        // Two presses are needed from here on when a room is open: the first leaves the room, the
        // second closes the messenger.
        Escape(journey);
        Escape(journey);
        // The screen was at 2,400 before the reading, so the 3 points have to reach it without
        // another navigation.
        Assert.True(journey.Shows("2,403"));
        journey.Await(Navigation.Go(SceneConstants.MISSION));
        // Everything opened so far has been read, so new messages have to come in before there are
        // points to earn again.
        App.Current.Scenes.Find<PassChatHeaderSingleton>()!.GetNewsPassChatFromApiData([2]);
        journey.Do($"wait いつでも; tap いつでも; {read}");
        // Looked up while the messenger still covers the missions, so the new count has to reach
        // the list behind the window.
        var mission = journey.App.Scenes.Find<MissionView>()!.Missions.Rows.First(static row => row.Master.Name.StartsWith("メッセージ"));
        Assert.Equal(9, mission.ArchiveAmount);
        Escape(journey);
        Escape(journey);
        // Home and others tell of messages late. Who has read them meanwhile needs no notice.
        UiHooks.Current.NotifyIfHasMessage();
        journey.Frames(0.5);
        Assert.False(journey.Has("ChatNotice"));
        journey.Await(Navigation.Go(SceneConstants.STORY, new StoryTopArgs(3)));
        journey.Do($"wait Rewards; {read}");
        Escape(journey);
        Escape(journey);
        Assert.True(journey.Shows("197<size=24> Pt</size>"));
        // The beginner's sheet has no menu, but a notice opens the messenger there too.
        journey.OnServer(visit => visit.ProgressOf(visit.Master.MissionMasterTable.FindById(101081)!).mission_count = 0);
        // The row was changed on the server only. The client has to fetch its data before the
        // sheet can show the mission as open again.
        journey.Await(UserProxy.Instance.UserGet(default));
        journey.Await(Navigation.Go(SceneConstants.BEGINNER_MISSION));
        journey.Do("wait メッセージを読む; wait 1");
        Receive(2);
        journey.Do("tap ChatNotice; wait Upright; tap Tab0; wait 0.5; tap Open#2; wait StoryPoints");
        Escape(journey);
        Escape(journey);
        // The cell at index 7 has to be ready for its reward after the reading, again without a
        // new visit to the screen.
        var square = journey.App.Scenes.Find<BeginnerMissionView>()!.MissionCells[7];
        Assert.True(square.CanPickedUpButton.Object.IsActive);
        // Presents that come, or go, show on the way to the matches too.
        journey.Await(Navigation.Go(SceneConstants.MATCH_TOP));
        journey.Do("wait 99+");
        journey.OnServer(static visit =>
        {
            visit.Rows<UPresentVO>().Remove(static _ => true);
            return true;
        });
        // No navigation follows, so the badge has to lose its 99+ through the fetched data alone.
        journey.Await(UserProxy.Instance.UserGet(default));
        Assert.False(journey.Shows("99+"));
    }

    /// <summary>
    /// Four server calls are refused once each, and the steps are then repeated. This shows both
    /// that a refusal changes nothing and that the same window can go on afterwards.
    /// </summary>
    [Fact]
    public void Each_refusal_leaves_the_window_usable()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        journey.OnServer(static visit =>
        {
            var levels = visit.Rows<UCharacterCombinationVO>();
            // The second argument of Find supplies a row for a pair that has none yet, so the
            // level can be set for the whole master table.
            foreach (var pair in visit.Master.CharacterCombinationMasterTable.Rows)
                levels.Find(row => row.combination_id == pair.Id, () => new() { combination_id = pair.Id }).combination_lv = 2;
            var stories = visit.Rows<UPasschatStoryVO>();
            var unread = stories.Add(new() { passchat_story_id = 6, is_read = 0 });
            // Leaves the one unread story as the player's only one, which the Single below relies
            // on.
            stories.Remove(row => row != unread);
            return unread;
        });
        // The answer is merged into the cache, which still has all the stories of the veteran.
        ((System.Collections.IDictionary)ProxyBase.Data!.PasschatStory).Clear();
        journey.Await(UserProxy.Instance.UserGet(["u_character_combination", "u_passchat_story"], default));
        // The part after the equals sign is the refusal and *1 limits it to one call, so the next
        // call of the same name goes through.
        foreach (string call in (string[])["message/read", "message/protect", "story/read", "story/release"])
            journey.Break($"passchat/{call}=1234*1");

        journey.Do("tap PassChat; tap Open#1; tap Button0; tap Protect#1");
        // The read was refused, so there must be no points to collect.
        Assert.False(journey.Has("StoryPoints"));
        journey.Do("tap Back; tap Button0; wait Tab2");
        Assert.DoesNotContain('#', RoomOf(journey, PracticeTeam).read_message_ids!);

        journey.Do("tap Tab2; tap Open#1; tap Button0; tap ReadOn; tap Back; wait Tab2");
        journey.Shoot("groups");
        journey.Do("tap Open#1; tap ReadOn; tap Back; tap Release#1; tap はい; wait 1; tap Button0; wait Tab2");
        // Proves two things: the repeated read was accepted, and the refused release added no
        // second story, for which Single would throw.
        Assert.Equal(1, ProxyBase.Data!.PasschatStory.Values.Single().IsRead);

        journey.Do("tap Release#1; tap はい; tap Open#2; tap ReadOn; tap ReadOn; tap Messages; wait 0.5");
        // Also the starting figure for the drag below, which must not add a fourth message.
        Assert.Equal(3, Window.MessageListView.Count);
        journey.Shoot("group story");
        // Who drags the list wants to read again.
        journey.Do("drag Messages 0 -150; wait 0.5");
        Assert.Equal(3, Window.MessageListView.Count);
    }

    /// <summary>
    /// Scripts come from three master tables and are played one after another in the same window,
    /// followed by one that does not exist.
    /// </summary>
    [Fact]
    public void Every_script_plays_to_its_end_and_an_unreadable_one_is_not_shown()
    {
        using var journey = Journey.Veteran("PresentBox");
        journey.See("PresentBox");
        // The titles of the combination stories are format strings, so two names and a number are
        // filled in before they are passed on.
        var tables = DatabaseManager.Instance;
        (string Title, string Script)[] chats =
        [
            .. tables.PasschatStoryMasterTable.Rows.Select(static row => (row.Title, row.AdvResource)),
            .. tables.StoryEventMasterTable.Rows.Where(static row => row.IsPasschat > 0).Select(static row => (row.Title, row.AdvResource)),
            .. tables
                .StoryCombinationMasterTable.Rows.Where(static row => row.IsPasschat)
                .Select(static row => (string.Format(null, row.Title, "湊", "陸", 2), row.AdvResource)),
        ];
        // A script file added without a row in one of the tables, or a row without its file, makes
        // the two counts differ.
        Assert.Equal(Directory.GetFiles(Path.Combine(Checkout.Root, "content/stories/scripts/PassChat")).Length, chats.Length);
        var kinds = new HashSet<string>();
        foreach (var (title, script) in chats)
        {
            // Not awaited here: the task runs as long as the chat is open, and the loop itself has
            // to read on and close it.
            var visit = Play(title, script);
            journey.Do("wait ReadOn");
            // A line without a speaker has to say so through IsNoUseCharInfo; otherwise an id of 0
            // or less counts as a broken script.
            Assert.All(
                PassChatTextConverter.Instance.GetPassChatDataList(),
                static line => Assert.True(line.IsNoUseCharInfo || line.CharaId > 0)
            );
            // Calls the controller instead of tapping, with 0.05 seconds for a message, which
            // keeps a run through so many scripts short.
            while (Window.AdvController.HasMore)
            {
                Window.AdvController.ClickButtonPlayNextMessage();
                journey.Frames(0.05);
            }
            Assert.Equal(PassChatTextConverter.Instance.GetPassChatDataList().Count, Window.MessageListView.Count);
            // The kind is the part after the first underscore, so a_b_c gives b. Add is true only
            // for a new kind, which limits the pictures to one for each. A name without an
            // underscore would throw.
            if (kinds.Add(script.Split('_')[1]))
                journey.Do($"wait 0.5; shot {script.Split('_')[1]}");
            journey.Tap("Back");
            // The chat has to be over before the next one starts, as they share the window and the
            // converter.
            journey.Await(visit);
        }

        var missing = Play("", "ADV/PassChat/nothing");
        journey.Tap("閉じる");
        // A script that can't be read ends the task as canceled, not as finished, after the player
        // has closed the message.
        journey.Until("the refusal", () => missing.IsCanceled);
        Assert.Empty(PassChatTextConverter.Instance.GetPassChatDataList());
        Assert.False(PassChatTextConverter.Instance.IsStartPassChat);
    }

    /// <summary>The screens that call for the notice, and those that open scripted chats. The practice result is in its own journey.</summary>
    [Theory]
    [InlineData("Home"), InlineData("ScoutResult"), InlineData("CardBoard"), InlineData("CardEnhance")]
    [InlineData("ManagerProfile"), InlineData("EventVote"), InlineData("StoryPassChatSection"), InlineData("StoryEventSection")]
    [InlineData("StoryCrossSection"), InlineData("PresentBox", "tap 絞り込み"), InlineData("ADVScene")]
    [InlineData("ScoutEffect", "tap TapScreen; tap Step; wait Next"), InlineData("PracticeRunTest", "tap StartCourse")]
    public void The_window_leaves_each_screen_as_it_was(string scene, string steps = "wait 0")
    {
        using var journey = Journey.Veteran(scene);
        journey.See(scene);
        // Gives the screen time to settle. A button that came in later would differ from the state
        // that OpenAndClose notes first.
        journey.Do($"{steps}; wait 8");
        OpenAndClose(journey);
    }

    [Fact]
    public void Notices_wait_for_the_high_touch_whose_last_line_waits_for_a_chat()
    {
        using var journey = Journey.Veteran("MatchResult", "--args", "HighTouch");
        journey.Do("tap Next; tap いいえ; tap 閉じる; tap Next; wait Replay");
        // News during the high touch must be kept back, not lost: the notice is expected only
        // after Message and HighTouch have been tapped.
        Receive(2);
        journey.Frames(5);
        Assert.False(journey.Has("ChatNotice"));
        journey.Do("tap Message; tap HighTouch; wait ChatNotice; shot notice; tap ChatNotice; wait Upright; tap Open#1; wait 3; shot chat");
        // Who reads his messages needs no notice: it comes when he closes the window.
        Receive(3);
        journey.Frames(1);
        Assert.False(journey.Has("ChatNotice"));
        Escape(journey);
        Escape(journey);
        // The notice for character 3 was held while the window was open and has to appear now
        // without another call.
        Assert.True(!IsOpen && journey.Shows("凪 蒼太【新着メッセージ】"));
        journey.Do("shot closed; wait 5");
        OpenAndClose(journey);
        journey.Do("tap Message");
        journey.Until("the exit", static () => QV.Temporary.TemporaryVariable.Match.IsMatchReturn);
        // A loading screen would take the window away from the reader.
        journey.Until("the loading screen", () => journey.App.Scenes.Find(SceneConstants.TIPS_LOADING) != null);
        // These messages arrive behind the loading screen. Nothing calls for the notice again, so
        // its appearance at MatchTop proves that the request was kept.
        Receive(2);
        journey.Frames(3);
        Assert.False(journey.Has("ChatNotice"));
        journey.See("MatchTop");
        journey.Do("wait ChatNotice");
    }

    /// <summary>
    /// The messages have to be in before the notice is asked for, because a request without unread
    /// messages shows nothing. Needs the header to be loaded.
    /// </summary>
    static void Receive(int character)
    {
        App.Current.Scenes.Find<PassChatHeaderSingleton>()!.GetNewsPassChatFromApiData([character]);
        UiHooks.Current.NotifyIfHasMessage();
    }

    /// <summary>Opens the messenger from its notice, and then a scripted chat, over any screen.</summary>
    internal static void OpenAndClose(Journey journey)
    {
        // Noted before the messages arrive, since the notice is itself a button and would be part
        // of the state.
        string before = State();
        Receive(2);
        journey.Do("wait 浜辺 陸【新着メッセージ】; tap ChatNotice; wait Upright");
        // The flag belongs to scripted chats; the messenger must not set it.
        Assert.False(UiHooks.Current.IsPassChatPlaying);
        Escape(journey);
        Assert.False(IsOpen);
        Assert.Equal(before, State());

        // Any script will do here, so the first row is taken. The task is awaited after Escape has
        // closed the chat.
        var chat = Play("", DatabaseManager.Instance.PasschatStoryMasterTable.Rows[0].AdvResource);
        journey.Do("wait ReadOn; wait 0.5");
        Escape(journey);
        journey.Await(chat);
        Assert.Equal(before, State());

        // Puts the screen, its bars, an open dialog and the button names into one text. A button
        // that is lost, added or moved in the order therefore fails the comparison.
        static string State() =>
            $"{Shell.Current} {Shell.GetSlideMenuVisible} {Shell.GetBackButtonVisible} {Shell.GetFooterVisible} {DialogManager.Instance.IsShow} "
            + string.Join(',', TapTargets.Buttons.Select(static button => button.Name));
    }

    /// <summary>
    /// The default token can't be canceled, so a chat started here ends through the window or
    /// through a script that can't be read.
    /// </summary>
    static Task Play(string title, string script) => ChatEpisode.Instance.Play(title, script, default);

    [Fact]
    public void The_birthday_notice_leads_to_the_chat_stories()
    {
        using var journey = Journey.Veteran("PresentBox");
        journey.See("PresentBox");
        Receive(-1);
        journey.Do("wait 0.5");
        // A counter, not a flag: what is added has to be taken off again, and the notice waits
        // while it is above zero.
        UiHooks.Current.Celebrations++;
        journey.Frames(5);
        Assert.False(journey.Has("ChatNotice"));
        // Set before the celebration ends, so there is no moment at which neither of the two holds
        // the notice back.
        UiHooks.Current.IsMissionNoticeShown = true;
        UiHooks.Current.Celebrations--;
        journey.Frames(1);
        Assert.False(journey.Has("ChatNotice"));
        UiHooks.Current.IsMissionNoticeShown = false;
        journey.Do("wait 0.5; tap ChatNotice");
        journey.See(SceneConstants.STORY_PASS_CHAT);
        Assert.False(IsOpen || UiHooks.Current.IsPassChatPlaying);

        // The locker room shows its bars when all have run in, which happens while the window opens.
        Receive(2);
        journey.Await(Navigation.Go(SceneConstants.PRACTICE));
        journey.Do("tap ChatNotice; wait Upright");
        Escape(journey);
        Assert.True(!IsOpen && Shell.GetBackButtonVisible);

        // The window would open below a question.
        Receive(2);
        journey.Do("wait ChatNotice");
        // Not awaited, because the dialog stays until it is tapped below. The notice that is
        // already there has to give way and then come back.
        Dialogs.Tell("", "", default).Forget();
        journey.Frames(2);
        Assert.False(journey.Has("ChatNotice"));
        journey.Do("tap 閉じる; wait ChatNotice");
    }

    [Fact]
    public void A_picture_grows_and_many_members_drop_down()
    {
        using var journey = Journey.Veteran(SceneConstants.PASS_CHAT_ADV_CONNECT_SAMPLE);
        journey.Do(
            "tap Script; tap ReadOn; tap ReadOn; tap ReadOn; tap AllMembers; wait 0.6; shot members; tap Enlarge; wait 0.6; shot large"
        );
        // Has to close the enlarged picture only. Enlarge is still there afterwards, so the chat
        // below stayed open.
        Escape(journey);
        Assert.True(journey.Has("Enlarge"));
        journey.Do(
            "tap Back; tap Replies; wait 2; shot replies; tap Back; tap PictureNotice; wait 0.5; shot notice; tap Messenger; wait Upright"
        );
        // Leaves while the messenger is open: the change of screen has to close it and give home
        // its button back.
        journey.Await(Navigation.Go("Home"));
        journey.See("Home");
        Assert.True(!IsOpen && journey.Has("PassChat"));
    }
}
