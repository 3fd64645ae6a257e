/*
 * Plays the preparation of a practice course through the client's screens and compares the outcome
 * with the server's rows. A test opens a Journey, sends it command lines of taps, waits and drags,
 * and then reads the server through Set and Record, or the scene through Room and Present.
 * Journey.Break makes a coming request fail, by a refusal code or by an unreadable answer, to show
 * which side has kept what. The steps of a test build on one another: sets stored or menus chosen
 * early are needed further down, so their order matters.
 */
using Performances;
using QV;
using QV.LocalServer;
using QV.Practice;
using QV.Practice.Api;
using QV.Practice.UserData;
using QV.Proxy;
using QV.Rules;
using QV.Sound;

namespace Client.Tests;

public sealed class PracticePreparationTests
{
    /// <summary>
    /// Looked up at each use, because the scene is left and opened again within a test and a kept
    /// reference could be to the old one. It needs an open locker room.
    /// </summary>
    static LockerRoom Room => App.Current.Scenes.Find<LockerRoom>()!;
    static int[] Present => [.. Room.Characters.Select(static character => character.CharaId)];

    /// <summary>
    /// Reads the server's row, not the client's copy. A number without a row gives an empty set, so
    /// a deleted set can be compared without a special case.
    /// </summary>
    static UPracticeDeckDO Set(Journey journey, int number) =>
        journey.OnServer(visit => new UPracticeDeckDO(visit.Rows<UPracticeDeckVO>().Find(row => row.number == number) ?? new()));

    /// <summary>
    /// The first practice row must exist already; here it tells whether a course runs and which
    /// items it took.
    /// </summary>
    static UPracticeVO Record(Journey journey) => journey.OnServer(static visit => visit.Rows<UPracticeVO>()[0]);

    static void Look(Journey journey, string station)
    {
        journey.Settle(0.6);
        journey.Shoot(station);
    }

    /// <summary>
    /// The wait comes first because the characters can only be tapped usefully once the top menu is
    /// back. Index 2 is the third character, and his tap brings up the buttons of which one is then
    /// tapped.
    /// </summary>
    static void TapCharacter(Journey journey, string button)
    {
        journey.Until("the top menu", () => journey.Has("StartPractice"));
        journey.Tap(Room.Characters[2].GetId());
        Look(journey, "buttons");
        journey.Tap(button);
    }

    [Fact]
    public void Sets_are_composed_stored_and_loaded_and_a_refusal_changes_nothing()
    {
        using var journey = Journey.Veteran("Practice");
        journey.Do("wait StartPractice");
        var figure = Room.Characters[0];
        // Y grows downwards on the screen, so a drag by -60 must make it smaller. The margin of 20
        // leaves room for a figure that does not follow the pointer exactly.
        var before = Room.ScreenPointOf(figure, 0);
        journey.Drag(figure.GetId(), 60, -60);
        Assert.True(Room.ScreenPointOf(figure, 0).Y < before.Y - 20);
        // A drag must not count as a tap, which would have opened the character's buttons.
        Assert.False(journey.Has("SelectSet"));

        TapCharacter(journey, "SelectSet");
        journey.Do("tap ClearSet; tap DecideSet; wait メンバー不足");
        Look(journey, "no members");
        // Six characters are tapped for five places. Once one member is taken out the count is
        // 4/5, so the sixth tap has added nobody.
        journey.Do(
            "tap Question/閉じる; tap ShiraishiToru; tap ShiomiMinato; tap OshioGaku; tap KabayamaRei; tap NagiSota; tap HamabeRiku"
        );
        journey.Do("tap Member#3; wait 4/5");
        Look(journey, "members");

        // The dialog closes while a character is dragged, so it never hears the release.
        journey.Do("tap JoinedPlayers; wait SetSlot4; wait 0.5");
        // The place is noted before the press, since the target is gone once Escape has closed the
        // dialog, and the release still needs a point.
        var slot = TapTargets.Find("SetSlot4")!.Value;
        journey.Send(InputKind.PointerDown, slot);
        journey.Send(InputKind.PointerMove, slot + new System.Numerics.Vector2(-200, 100));
        journey.Do("key Escape; wait 1");
        journey.Send(InputKind.PointerUp, slot);
        journey.Do("tap JoinedPlayers; wait SetSlot4");
        var heads = App.Current.Scenes.FindAll<PracticeOprationTouchEvent>().Select(static grip => grip.Object.Parent!.Children[2].Rect);
        // A head that had kept the offset of the broken drag would give a second position here.
        Assert.Single(heads.Select(static head => head.AnchoredPosition).Distinct());

        // Joined 1, 2, 3: the first leaves by a tap, the fourth is dropped in place of the second, and he is swapped to the back.
        journey.Do("tap JoinPosition1; drag SetSlot4 -470 220; tap SetSlot1; drag SetSlot4 120 220; drag SetSlot2 0 -90");
        Look(journey, "joined");
        journey.Do("tap DecideJoined; tap StoredSets; tap SaveSet#2; tap 保存する; wait 1/5; tap SaveSet#3; tap 保存する; wait 2/5");
        // The 0 is the place left empty by the fourth member. The join numbers count places from
        // 1, so 1, 3 and 4 mean characters 6, 7 and 3.
        Assert.Equal([6, 1, 7, 3, 0], Set(journey, 3).CharacterIds);
        Assert.Equal([1, 3, 4], Set(journey, 3).JoinNumbers);

        // A quick click on a button ends the name, and counts all the same.
        journey.Do("tap EditName#1; wait 0.5");
        // The text goes in without a closing Enter, so that only the click on another button can
        // end the edit.
        App.Current.Input.Send(new(InputKind.Text) { Text = "朝練" });
        var save = TapTargets.Find("SaveSet#3")!.Value;
        journey.Send(InputKind.PointerDown, save);
        journey.Send(InputKind.PointerUp, save);
        // The question about saving proves that the click reached its button as well as ending the
        // name. Escape declines it, so nothing more is stored.
        journey.Do("wait 保存する; key Escape; wait 1");
        Assert.Equal("セット1朝練", Set(journey, 2).Name);
        // The refusal holds for one request. The new name must then vanish from the list, because
        // the server has not taken it.
        journey.Break("practice/deck/edit=9011*1");
        journey.Do("tap EditName#1; write SetName だめ; wait 名前を変更できません; tap ErrorDialog/閉じる; wait 1");
        Assert.False(journey.Shows("だめ"));
        Look(journey, "stored sets");
        // The current set is cleared before the stored one is loaded; otherwise the 4/5 awaited
        // below could come from the members that were there before.
        journey.Do(
            "tap DeleteSet#2; tap 削除する; wait 1/5; wait 1; key Escape; tap ClearSet; tap StoredSets; tap LoadSet; tap Question/呼び出す"
        );
        Assert.Equal(new int[5], Set(journey, 4).CharacterIds);

        // After this refusal the dialog stays open with the loaded set, while row 1 on the server
        // still begins with another character than 6.
        journey.Break("practice/deck/edit=9001*1");
        journey.Do("wait 4/5; tap DecideSet; tap OK; wait DecideSet");
        Assert.NotEqual(6, Set(journey, 1).CharacterId1);
        // The server has saved the set, and has nothing new to tell the second time.
        journey.Expect("does not read");
        journey.Break("practice/deck/edit=garbled*1");
        journey.Do("tap DecideSet; wait サーバーエラー; tap OK; wait 1; tap DecideSet; wait 1; wait StartPractice");
        Assert.Equal([6, 1, 7, 3], Present);
        Assert.Equal([1, 3, 4], Set(journey, 1).JoinNumbers);

        TapCharacter(journey, "CharaInfo");
        Look(journey, "information");
        journey.Do("tap CloseInfo; tap Campaign");
        Look(journey, "campaigns");
        journey.Do("tap 閉じる; tap FullScreen; wait 1");
        // Full screen hides its own button and Back, so the only way out is EndFullScreen followed
        // by the confirmation.
        Assert.False(journey.Has("Back") || journey.Has("FullScreen"));
        journey.Do("tap EndFullScreen; tap 表示を戻す; wait StartPractice; wait Back");

        // Nobody calls out from behind the messenger.
        journey.Do("tap Head; tap PassChat; wait Upright");
        // The 32 steps of 0.5 make 16 in all, long enough to notice a character who calls out at
        // intervals, not just at the start.
        for (int half = 0; half < 32; half++)
        {
            journey.Frames(0.5);
            Assert.False(RIVudadAroduvo.Instance!.IsVoicePlaying);
        }
    }

    [Fact]
    public void A_course_of_five_starts_with_its_items_after_a_warning_and_a_refusal()
    {
        using var journey = Journey.Veteran("Practice");
        // Going back and in again checks that the course menu can be opened a second time in the
        // same visit.
        journey.Do("tap StartPractice; wait CreateMenu; tap Back; tap StartPractice; wait CreateMenu");
        Look(journey, "course menu");
        journey.Do("tap RecommendMenu; tap DecideCourse; wait 練習が未設定です; tap Question/閉じる; tap Course#2");
        Look(journey, "recommended");
        journey.Do("tap キャンセル; tap CreateMenu; tap MenuInfo");
        Look(journey, "menu details");
        journey.Do(
            "hold Rewards/1_4100001; wait 所持数; tap PracticeItemDetailDialog/閉じる; wait 0.5; tap 閉じる; tap 絞り込み; tap ディフェンス"
        );
        Look(journey, "filter");
        // Two menus are tapped under the filter and Place1 takes one back. The one that is left
        // and the four tapped next fill the five places.
        journey.Do("tap OK; tap スライディング; tap クリアヘッド; tap 絞り込み; tap すべて; tap OK; tap Place1");
        journey.Do("tap Menu#1; tap Menu#2; tap Menu#3; tap Menu#4");
        // With five menus chosen no further one is on offer.
        Assert.False(journey.Has("Menu"));
        Look(journey, "menus");

        int[] course = [7202, 7101, 7102, 7103, 7104];
        // The cost is worked out by the game's own rules, so the limit tested below stays exact
        // when the master data changes.
        int cost = PracticeCampaign.MenusOf(course).Sum(PracticeCampaign.CostOf);
        void SetAp(int ap)
        {
            ProxyBase.User!.VO.ap = ap;
            // The time is set along with the points, so that no points regained since an older
            // time are added to the chosen number.
            ProxyBase.User.VO.ap_last_update_at = ProxyBase.NowServerTime.Text();
        }
        // One point too few brings the warning, and exactly the cost is enough: both sides of the
        // limit are tried.
        SetAp(cost - 1);
        journey.Do("tap 決定; wait APが足りません; tap 回復する; wait AP回復; wait 1; key Escape; wait Place1");
        SetAp(cost);
        // Three support items are chosen and the second place is tapped again, which takes its
        // item back.
        journey.Do("tap 決定; tap 3000002; tap 3000001; tap 3000003; tap BringIn2/1_3000001");
        Look(journey, "support items");
        journey.Break("practice/start=9001*1");
        journey.Do("tap キャンセル; tap 決定; tap StartCourse; tap OK; wait Home");
        // Status 0 shows that the refused start has left no course behind on the server.
        Assert.Equal(0, Record(journey).practice_status);

        // The answer is lost, but the server has begun the course.
        journey.Expect("does not read");
        journey.Break("practice/start=garbled*1");
        // No menu is tapped this time: the five chosen before the refusal are still in place, as
        // the comparison with the course below confirms.
        journey.Do("tap Head; tap Practice; tap StartPractice; tap CreateMenu; tap 決定; tap 3000002; tap 3000003; tap StartCourse");
        journey.Do("wait サーバーエラー; tap OK; wait Overview");
        var record = Record(journey);
        Assert.Equal([3000002, 3000003, 0], [record.support_item_id_1, record.support_item_id_2, record.support_item_id_3]);
        Assert.Equal(course, PracticeUserDataPracticeMenu.GetCourceMenu(new(record)).Select(static menu => menu.PracticeMenuId));
        journey.See(SceneConstants.PRACTICE_MENU_SEQUENCE);
    }

    [Fact]
    public void A_costume_is_worn_only_when_the_server_has_saved_it()
    {
        using var journey = Journey.Veteran("Practice");
        TapCharacter(journey, "ChangeCostume");
        journey.Do("wait PracticeChangeCostume; tap Costume#3; wait 0.3");
        journey.Shoot("costume");
        // A notice that leads elsewhere asks, too.
        QVSystemScene.GetInstance()!.MayLeave().Forget();
        // Answering no keeps the player on the screen with his choice. Costume#3 stays chosen for
        // the third character while the next one gets Costume#2.
        journey.Do("wait 着替えの確認; tap いいえ; wait 1; tap Back; wait 着替えの確認; tap いいえ; tap NextChara; wait 1; tap Costume#2");
        journey.Break("practice/costume/edit=9001*1");
        // Back asks again after the refusal, so the costumes still count as unsaved.
        journey.Do("tap Apply; tap OK; wait Apply; tap Back; tap いいえ");
        journey.Expect("does not read");
        journey.Break("practice/costume/edit=garbled*1");
        journey.Do("tap Apply; wait サーバーエラー; tap OK; wait Apply; tap Apply; wait Practice; wait StartPractice");
        // Places three and four have changed, so one Apply saves the choices for both characters.
        Assert.Equal(["01", "01", "03", "02", "01"], Room.Characters.Select(static character => character.GetId()[^2..]));
    }

    [Fact]
    public void The_guide_leads_a_new_player_of_another_school_to_the_start()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        // Character 1 is turned into 25 on the server before the room opens, so the guide has to
        // do without the one it otherwise starts with.
        journey.OnServer(static visit => visit.Rows<UCharacterVO>().Find(static row => row.character_id == 1)!.character_id = 25);
        journey.Await(QV.UI.Navigation.Go("Practice"));
        journey.Do("wait ここで待っています");
        string[] steps =
        [
            "01_0001_01",
            "SelectSet",
            "ShiomiMinato",
            "OshioGaku",
            "ShiraishiToru",
            "DecideSet",
            "StartPractice",
            "RecommendMenu",
            "DecideCourse",
            "3000001",
            "StartCourse",
        ];
        foreach (string step in steps)
        {
            // TryReadOn comes first and goes through the guide's words. While it still finds
            // something to read the condition is false, so the step is only tapped once the words
            // are over.
            journey.Until(step, () => !journey.TryReadOn() && journey.Has(step));
            Look(journey, $"guide {step}");
            journey.Tap(step);
        }
        journey.Until("the start", static () => PracticeUserDataPractice.GetPractice().PracticeStatus != 0);
        Assert.False(QVSystemScene.GetInstance()!.IsTutorialRunning);
        Assert.Equal([1, 2, 3, 4, 6], Set(journey, 1).CharacterIds);
        Assert.Equal(PracticeRules.TutorialItem, Record(journey).support_item_id_1);
    }

    [Fact]
    public void A_first_practice_is_guided_anew_unless_it_was_given_up_after_a_menu()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        var guide = PracticeTutorialController.Instance;
        // Begins the guide to the menus and closes it at once, which leaves the state of a player
        // who gave up before his first menu ended.
        guide.SetupPracticeMenuTutorial(PracticeUserDataPracticeMenu.GetPracticeMenuData(1)!);
        guide.RunPracticeMenuTutorial();
        PracticeTutorialController.CloseTutorial();

        // The guide cannot begin with a set that its character does not lead.
        var set = PracticeUserDataDeck.CreateEmptyCharaSet(1);
        set.CharacterIds = [2, 3, 4, 5, 6];
        Assert.True(journey.Await(PracticeApiDataManager.SaveDeck(set, default, noLoading: true)));
        journey.Break("practice/deck/edit=9001*1");
        journey.Await(QV.UI.Navigation.Go("Practice"));
        journey.Do("tap OK; wait Home");
        journey.Await(QV.UI.Navigation.Go("Practice"));
        journey.Do("wait ここで待っています");
        // The set saved above had no character 1. The second visit puts him back in front and
        // fills the row with 1 to 5.
        Assert.Equal([1, 2, 3, 4, 5], Set(journey, 1).CharacterIds);
        journey.Await(QV.UI.Navigation.GoBack());
        journey.See("Home");
        Assert.False(guide.IsResultTutorialPlay);

        // With this flag set the room opens without the guide, though no course has been played to
        // its end.
        PracticeTutorialController.SetUseSupportItemFlag();
        journey.Await(QV.UI.Navigation.Go("Practice"));
        // Two rounds show that the buttons work again after they have been used and closed, and
        // not just once.
        for (int tap = 0; tap < 2; tap++)
        {
            TapCharacter(journey, "CharaInfo");
            journey.Do("tap CloseInfo; wait 0.6");
        }
        journey.Do("tap StartPractice; tap RecommendMenu; tap Course#2; tap DecideCourse; tap StartCourse");
        journey.Do("tap Overview; wait Starter; wait 1");
        Assert.False(guide.IsTutorial || QVSystemScene.GetInstance()!.IsTutorialRunning);
    }

    [Fact]
    public void Whoever_leaves_the_guide_has_a_free_room_and_is_not_guided_again()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        journey.Await(QV.UI.Navigation.Go("Practice"));
        journey.Do("wait ここで待っています; tap 01_0001_01; tap SelectSet; wait DecideSet; wait 1; tap LeaveGuide; wait 1");
        Assert.True(Room.IsFreeAction && Room.IsUpdateDragDetect && Room.IsDragDetectByCharaId(2));
        // The guided character can be taken out like the other four.
        Assert.True(journey.Has("Member#5"));
        journey.Do("key Escape; wait StartPractice; wait 1");
        // He can also leave it when everybody has run out, and they stay outside.
        journey.Do("tap StartPractice; wait CreateMenu");
        PracticeTutorialController.SetFree(Room, true);
        journey.Frames(15);
        // A point at height 4 above the character's feet lies at or beyond the upper edge when its
        // Y is not above 0, so nobody is in sight.
        Assert.DoesNotContain(Room.Characters, static character => Room.ScreenPointOf(character, 4).Y > 0);
        journey.Do("key Escape; wait StartPractice; wait 1; key Escape; wait Home");
        journey.Await(QV.UI.Navigation.Go("Practice"));
        journey.Do("wait StartPractice; wait 1");
        Assert.False(PracticeTutorialController.Instance.IsTutorial || QVSystemScene.GetInstance()!.IsTutorialRunning);
    }

    [Fact]
    public void The_guide_ends_with_its_last_words_and_keeps_the_set()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        // Must run before the room opens, which then shows the closing words and holds the
        // characters until the tap on TapPlane.
        PracticeTutorialController.Instance.RunPracticeResultTutorial();
        journey.Await(QV.UI.Navigation.Go("Practice"));
        journey.Do("wait 好きな五人");
        Assert.False(Room.IsFreeAction);
        journey.Do("tap TapPlane; wait StartPractice");
        Assert.True(Room.IsFreeAction && Room.IsDragDetectByCharaId(2));
        Assert.False(PracticeTutorialController.Instance.IsTutorial || PracticeTutorialController.Instance.IsResultTutorialPlay);
    }
}
