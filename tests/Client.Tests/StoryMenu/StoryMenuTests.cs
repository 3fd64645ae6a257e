/*
 * Plays through the story menus as a player would, and checks what the screen shows against what
 * the game's state and the server hold afterwards. StoryMenus does the taps and waits; its Change
 * alters the player's rows on the server and has the client fetch them, and it needs the story top
 * to be open. The tests cover locked and opened episodes, the photo album, the server's answer for
 * a card episode without a record, and chat episodes. Journey.Break makes a named request fail, so
 * that the state after a refusal can be checked too.
 */
using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Story;
using QV.UI;
using QV.Utility;
using Mode = QV.Story.StoryManager.Mode;

namespace Client.Tests;

public sealed class StoryMenuTests
{
    const string Top = SceneConstants.STORY;
    const string Chapters = SceneConstants.STORY_SCHOOL;
    const string Sections = SceneConstants.STORY_SCHOOL_SECTION;
    const string Pair = SceneConstants.STORY_CROSS_SECTION;
    const string Album = SceneConstants.PHOTO_ALBUM;

    static StoryDataController State => StoryDataController.Instance;

    [Fact]
    public void A_new_player_sees_what_opens_each_episode_and_reads_those_that_his_points_open()
    {
        using var journey = Journey.New(Top);
        var menus = new StoryMenus(journey);
        menus.Change(static visit => visit.User.tutorial_step = (int)TutorialStep.End);
        Navigation.Go(Top).Forget();
        journey.ReadWholeHelp(Top);
        // Whoever scrolls the tabs does not open the one under the finger.
        journey.Drag("Tab3", 0, 60);
        Assert.Equal(0, State.SelectCharaId);
        menus.Tap("Continue");
        journey.Do("wait 最後に読んだストーリーがありません; shot story-nothing-read");
        // The place is looked up while the dialog is open, because the pointer events below must
        // hit it after the button has gone.
        var answer = TapTargets.Find("Button0")!.Value;
        journey.Do("tap Button0; wait 0.1");
        // The second half of a double click does not open the page below the dialog.
        journey.Send(InputKind.PointerDown, answer);
        journey.Send(InputKind.PointerUp, answer);

        menus.Open(6, SceneConstants.STORY_CARD);
        menus.Tap("Banner1", SceneConstants.STORY_CARD_SECTION);
        Assert.Contains(menus.Episodes, static row => row.IsLock && row.ReleaseText == "このカードを手に入れると解放されます");
        Assert.DoesNotContain(menus.Episodes, static row => row.IsLock && row.ReleaseText == "");
        journey.Shoot("story-cards-locked");
        menus.Back(SceneConstants.STORY_CARD);
        menus.Back(Top);
        menus.Open(7, Pair);
        menus.ChoosePair(1, 2);
        // The text for Section 1 names level 2, that for Section 2 level 3.
        Assert.All(menus.Episodes, static row => Assert.True(row.IsLock && row.ReleaseText == $"連携Lv.{row.Section + 1}で解放"));
        menus.Back(Top);

        // The schools that he has not visited in the prologue wait here, in any order.
        menus.Open(10, SceneConstants.STORY_OTHER);
        menus.Tap("Banner1", SceneConstants.STORY_OTHER_SECTION);
        menus.Tap("Story1000005");
        menus.PlayAndSkip();
        journey.Do("tap 閉じる; tap またあとで");
        menus.Back(SceneConstants.STORY_OTHER);
        menus.Back(Top);
        Assert.True(State.IsReadStory(Mode.Prologue, 1000005));

        menus.Open(1, Chapters);
        Assert.Equal([false, true, true], menus.Banners.Select(static chapter => chapter.IsMask));
        journey.Shoot("story-chapters-locked");
        Assert.False(journey.Has("Banner2"));
        menus.Tap("Banner1", Sections);
        menus.Tap("Story10002");
        journey.Do("wait ストーリーPt：あと400Ptで解放; shot story-reason");
        menus.Tap("閉じる");
        menus.Back(Chapters);
        menus.Back(Top);

        menus.Change(static visit =>
        {
            // 410 points pass the 400 that Story10002 asked for above, so that only the unread
            // episode before it still holds it back.
            visit.GainSchoolPoints(1, 410);
            visit.Unlock();
        });
        var points = new SchoolPointRewards(1);
        // With 410 points, 190 missing puts the next reward at 600, and 10 of 200 puts the start
        // of this step at 400.
        Assert.Equal((190, 10f / 200), (points.Missing, points.Progress));
        menus.Tap("Rewards");
        journey.Do("wait あと190Pt; shot story-rewards");
        menus.Tap("RewardSignal");
        menus.Tap("Rewards");
        journey.Do("wait あと190Pt; key Escape");
        menus.Open(1, Chapters);
        menus.Tap("Banner1", Sections);
        Assert.Equal("前の話を読むと解放されます", menus.Episodes[1].ReleaseText);
        int medals = Medals();
        menus.Tap("Story10001");
        menus.PlayAndSkip();
        journey.Do("wait 閉じる; tap 閉じる; wait またあとで; tap Button0");
        // Who closes the game from now on continues with this episode.
        journey.Until("the next episode", static () => LocalPrefs.Instance.Get<int>(QVConstants.Story.PREV_STORY_ID) == 10002);
        // Button0 has already accepted the next episode, so there is no question about voices to
        // answer and Skip is enough.
        menus.Skip();
        menus.Tap("閉じる", Sections);
        Assert.Equal([(false, false), (false, false), (true, true)], menus.Episodes.Select(static row => (row.IsLock, row.IsNew)));
        // Two first readings, 10001 and 10002, lie between the counts.
        Assert.Equal(medals + 40, Medals());

        menus.Back(Chapters);
        menus.Back(Top);
        menus.Tap("Continue");
        menus.PlayAndSkip();
        journey.See(Top);
        Assert.Equal((Mode.School, 10002), (State.ReadStoryMode, State.EpisodeID));

        // Asks the server, so the count does not depend on what the client has fetched.
        int Medals() => journey.OnServer(static visit => visit.User.medal_free);
    }

    [Fact]
    public void A_photo_is_marked_as_seen_once_and_leads_to_its_episode_and_back()
    {
        using var journey = Journey.Veteran(Top);
        var menus = new StoryMenus(journey);
        journey.See(Top);
        journey.Do("wait 1.5; drag 800,300 -300 0; wait 0.5");
        menus.Tap("Album", Album);
        Assert.False(journey.Has("Photo20006") || journey.Has("ShowPhoto"));
        menus.Tap("Photo20003");
        journey.Shoot("album");

        // Refuses the request behind the first ShowPhoto; the second tap gets through. The photo
        // must keep its badge after the refusal.
        journey.Break("story/photo/read=2203*1");
        journey.Do("tap ShowPhoto; wait ユーザーのストーリーフォトデータが存在しない; shot album-refused; tap 閉じる; wait ClosePhoto");
        menus.Back(Album);
        Assert.Contains(20003, State.GetAlbumTabNewBadgeIds());
        // Only the log request fails here: after OK the photo is shown and counts as seen all the
        // same.
        journey.Break("log/gallery=9001*1");
        journey.Do("wait 1; tap ShowPhoto; tap OK; wait ClosePhoto; shot album-photo");
        menus.Tap("ClosePhoto");
        Assert.DoesNotContain(20003, State.GetAlbumTabNewBadgeIds());

        journey.Do("tap ReadStory; wait 二分だけ遅い時計」を読みますか; shot album-read");
        menus.Tap("Button0");
        menus.PlayAndSkip();
        menus.Tap("またあとで", Album);
        Assert.True(journey.Has("Photo20003"));
        menus.Tap("Tab3");
        menus.Back(Top);
        // The tab chosen in the album has become the page of the story top.
        Assert.Equal(3, State.SelectCharaId);
    }

    [Fact]
    public void An_owned_cards_episode_without_a_record_can_be_read_unless_it_needs_the_awakening()
    {
        using var journey = Journey.Veteran(Top);
        journey.See(Top);
        var stories = DatabaseManager.Instance.StoryCardMasterTable.Rows;
        int[] episodes = [stories.First(static row => row.IsAwake < 1).Id, stories.First(static row => row.IsAwake >= 1).Id];
        // Without these records the server must decide by the card: the episode with IsAwake below
        // 1 is accepted, the other refused.
        new StoryMenus(journey).Change(visit => visit.Rows<UStoryCardVO>().Remove(row => episodes.Contains(row.story_card_id)));
        Assert.Equal([true, false], episodes.Select(IsAccepted));

        // Reports the episode as read straight to the server, without playing it.
        bool IsAccepted(int episode) =>
            journey.Await(StoryProxy.Instance.StoryEndRequest(StoryType.Card, episode, default, CallOptions.OwnErrors)).IsOk;
    }

    [Fact]
    public void A_chat_episode_counts_as_read_only_when_it_was_played_and_reported()
    {
        using var journey = Journey.Veteran(Top);
        var menus = new StoryMenus(journey);
        var chat = (First: 0, Second: 0, Id: 0);
        menus.Change(visit =>
        {
            var story = visit.Master.StoryCombinationMasterTable.Rows.Last(static row => row.IsPasschat);
            var pair = visit.Master.CharacterCombinationMasterTable.FindById(story.CombinationId)!;
            // Reads the episode before the chat, so that the chat can be tapped.
            Stories.Shelves[StoryType.Cross].Read(visit, story.Id - 1);
            // First holds CharacterId_2, so the pair is entered from its second character and must
            // still be found. Change waits for the server, so chat is filled before it is used
            // below.
            chat = (pair.CharacterId_2, pair.CharacterId_1, story.Id);
        });
        Navigation.Go(SceneConstants.STORY_CROSS_SECOND_CHARA, new StoryCrossArgs(1, chat.First)).Forget();
        journey.Do($"wait Banner{chat.Second}; wait 1; shot story-partners");
        menus.Tap($"Banner{chat.Second}", Pair);
        var messenger = ChatEpisode.Instance.Play;
        // Hands the messenger another script path for one tap. Play belongs to a shared instance,
        // so the saved delegate is put back before the real readings.
        ChatEpisode.Instance.Play = (title, _, token) => messenger(title, "ADV/PassChat/nothing", token);
        menus.Tap($"Story{chat.Id}");
        menus.Tap("閉じる");
        ChatEpisode.Instance.Play = messenger;
        // The first report to the server fails, so the episode stays new although it was played;
        // the second one gets through.
        journey.Break("story/end=9001*1");
        ReadChat();
        menus.Tap("OK");
        Assert.True(menus.Episodes[^1].IsNew);

        ReadChat();
        menus.Tap("閉じる");
        Assert.False(menus.Episodes[^1].IsNew);
        ReadChat();
        // A repeated reading brings no dialog to close, so the list is back at once.
        Assert.True(!journey.Has("閉じる") && journey.Has("Head") && journey.Has("Back"));
        journey.Shoot("story-pair");
        menus.Back(Top);
        Assert.Equal(6, State.SelectCharaId);

        void ReadChat()
        {
            journey.Do($"tap Story{chat.Id}; tap ReadOn");
            menus.Tap("Back");
        }
    }
}
