/*
 * Plays practice courses from their start to the results, by hand, in auto mode, across restarts
 * and with failing requests. Tests steer a Journey by command lines, look into the running scene
 * through Drill and TapTargets, and read the server's rows through Statuses and Standing. Several
 * tests write to those rows first, to order litter, rewards or a finished course; where the client
 * already has its copy, Journey.Restart and Resume bring the new state in. Auto mode, double speed
 * and Time.Scale are static and shared by the whole program, so a test that changes them affects
 * all that follows in it.
 */
using System.Numerics;
using Performances;
using Performances.Drills;
using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.Practice;
using QV.Proxy;
using QV.Sound;
using QV.Tools;
using QV.UI;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Client.Tests;

public sealed class PracticeRunTests
{
    /// <summary>
    /// Finds the drill that is open now. A new menu can bring a new one, so the result should not
    /// be kept from one menu to the next.
    /// </summary>
    internal static PracticeBase Drill => App.Current.Scenes.Find<PracticeBase>()!;

    /// <summary>
    /// The pause before the picture lets movements finish. Callers give a longer one where a panel
    /// takes more time to open.
    /// </summary>
    internal static void Look(Journey journey, string station, double after = 0.4)
    {
        journey.Frames(after);
        journey.Shoot(station);
    }

    /// <summary>Drags a control onto the character at this place of the row.</summary>
    internal static void DragTo(Journey journey, string control, int slot)
    {
        journey.Until(control, () => journey.Has(control));
        // Drag wants a distance, so the control's own point is taken from the character's. The
        // point aimed at is 1.6 above his position, in his body and not at his feet.
        var way = Drill.Camera.ToScreen(Drill.Players[slot].Position + new Vector3(0, 1.6f, 0)) - TapTargets.Find(control)!.Value;
        journey.Drag(control, way.X, way.Y);
    }

    /// <summary>Taps through the results up to the summary's last tap, with a picture of each thing that shows.</summary>
    /// <returns>The buttons that were tapped.</returns>
    internal static List<string> ReadResults(Journey journey)
    {
        // A dialog that comes twice is entered twice, so callers can count how often one has
        // shown.
        var tapped = new List<string>();
        // Which of these show depends on the course, and they may come in any order. When several
        // are there at once, the first in this list is tapped.
        string[] stops =
        [
            "CooperationUp/Next",
            "StoryUnlockDialog/閉じる",
            "TeamResult/Next",
            "ManagerRankUp/Close",
            "EventResultPointsDialog/閉じる",
            "PictureStory/Ok",
        ];
        // Ends only at the summary with no other stop on show. Its button is left untapped, so the
        // caller can still check the numbers and has to tap Next himself.
        for (int step = 0; ; step++)
        {
            journey.Until("a result", () => journey.Has("Summary/Next") || stops.Any(journey.Has));
            Look(journey, $"result {step}", after: 1.6);
            if (Array.Find(stops, journey.Has) is { } stop)
            {
                journey.Tap(stop);
                tapped.Add(stop);
            }
            else if (journey.Has("Summary/Next"))
                return tapped;
        }
    }

    /// <summary>
    /// Leads from the title back into the running course, past whatever notices and questions come
    /// up on the way.
    /// </summary>
    static void Resume(Journey journey) =>
        journey.Until(
            "the resumed run",
            () =>
            {
                // The chain stops at the first button found, so one round taps one thing at most.
                // The outcome is dropped, because only the presence of the menu scene ends the
                // wait.
                _ = journey.TryTap("再開する") || journey.TryTap("閉じる") || journey.TryTap("TouchPlane");
                return App.Current.Scenes.Find(SceneConstants.PRACTICE_MENU_SEQUENCE) != null;
            }
        );

    /// <summary>
    /// Sorted by number, since the order of the stored rows is not relied on. As the tests show, 0
    /// is a place without a menu, 1 waits, 2 is under way and 3 is done.
    /// </summary>
    static int[] Statuses(Journey journey) =>
        journey.OnServer(static visit =>
            visit.Rows<UPracticeMenuVO>().OrderBy(static row => row.number).Select(static row => row.practice_menu_status).Take(5).ToArray()
        );

    /// <summary>
    /// Taken before and after a course, so that the gain is the difference and does not depend on
    /// what the veteran owns at the start. School and points belong to number 1.
    /// </summary>
    static (int Exp, int School, int Points, int Item) Standing(Journey journey) =>
        journey.OnServer(static visit =>
            (
                visit.User.rank_exp,
                visit.Rows<USchoolVO>().Find(static row => row.school_id == 1)!.story_point,
                visit.Rows<UCharacterVO>().Find(static row => row.character_id == 1)!.practice_pt,
                (int)visit.Held(3000002)
            )
        );

    [Fact]
    public void A_course_of_five_is_played_by_hand_and_in_auto_mode_across_a_restart()
    {
        using var journey = Journey.Veteran("Practice");
        journey.See("Practice");
        var before = Standing(journey);
        // The 30 and the 5 are added up when the course starts, which gives the 35 checked further
        // down.
        journey.OnServer(static visit =>
        {
            var character = visit.OwnedCharacter(1);
            character.practice_motivation_num = 30;
            character.practice_motivation_num_up = 5;
            return true;
        });
        journey.Do("tap StartPractice; tap CreateMenu; tap Menu#1; tap Menu#2; tap Menu#3; tap Menu#4; tap Menu#5; tap 決定");
        journey.Do("tap 3000002; tap 3000003; tap StartCourse; wait Overview");
        // The first menu is under way, so litter can only be ordered for the second.
        journey.OnServer(static visit =>
        {
            var second = visit.Rows<UPracticeMenuVO>().Find(static row => row.number == 2)!;
            // The chained assignment sets both values to 2 and also supplies the result that
            // OnServer has to return.
            return second.clean_status = second.clean_reward_status = 2;
        });
        Look(journey, "overview");
        Assert.Equal(35, journey.OnServer(static visit => visit.OwnedCharacter(1).practice_motivation_num));
        // The overview may have closed by itself while the station was checked.
        journey.TryTap("Overview");
        journey.Do("wait Item1; wait 0.5");
        DragTo(journey, "Item1", 0);
        Look(journey, "item");
        Assert.True(journey.Shows("ありがとう！"));
        // The thanks on the screen must go with a voice line of the right kind, whichever of the
        // character's lines was picked.
        string spoken = RIVudadAroduvo.Instance!.GetVoiceSource.CueName;
        Assert.Contains(
            DatabaseManager.Instance.CharacterVoiceMasterTable.Rows,
            line => line.CueName == spoken && line.PlayType == "PracticeUseItem"
        );
        // This drag ends on nobody, so it must not start the drill: the starter is still needed
        // for the next one.
        journey.Do("drag Starter 0 -60; wait 0.5");
        DragTo(journey, "Starter", 2);
        journey.Frames(2.5);
        // Coming back to the window does not resume the run. Time stands still until the player
        // taps Resume himself.
        journey.App.SetPaused(true);
        journey.App.SetPaused(false);
        Look(journey, "paused");
        Assert.Equal(0, Time.Scale);
        journey.Tap("Resume");
        journey.Do("wait Drops");
        Assert.Contains(PracticeOperationSceneModel.ItemIconPaths(), static path => path.Contains("04100001", StringComparison.Ordinal));
        Look(journey, "drops", after: 0.9);
        journey.Do("tap Drops; tap Overview; wait Starter; wait 0.5");
        // The first menu is done, the second is under way and three are waiting.
        Assert.Equal([3, 2, 1, 1, 1], Statuses(journey));
        Assert.Equal(before.Item - 1, Standing(journey).Item);

        // The restart falls into the second menu, so its litter and its place in the course must
        // come back from the server.
        journey.Restart();
        Resume(journey);
        journey.Do("tap Overview; wait Starter; wait 0.5; tap ClearItem; wait 1; tap ClearItem; wait 1; tap ClearItem; wait 1");
        journey.Do("tap ChangeJoined; tap SetSlot2; tap DecideJoined; wait Starter");
        Assert.Equal(2, Drill.Players.Count);
        // Three pieces have been cleared, and the change of members must neither bring them back
        // nor remove the one that is left.
        Assert.Single(Drill.ClearItems.ClearItemArray, static piece => piece.Object.IsActive);
        journey.Tap("ClearItem");
        Look(journey, "cleaned");
        // The words of a result would come again when the menu ends.
        Assert.DoesNotContain("PracticeResult", RIVudadAroduvo.Instance!.GetVoiceSource.CueName);
        journey.Do("tap DoubleSpeed; tap Auto");
        journey.Until("the drill", static () => Drill.IsShowResultAnimation);
        Assert.Equal(2, Time.Scale);
        // Auto mode plays menus 3 to 5 without a touch. TryTap is used because an overview may
        // have closed by itself before the tap.
        for (int menu = 3; menu <= 5; menu++)
        {
            journey.Do("wait Overview");
            Look(journey, $"overview {menu}");
            journey.TryTap("Overview");
            journey.Frames(0.5);
        }
        ReadResults(journey);
        var after = Standing(journey);
        // Double speed applies to the drills and must be over by the time the results show.
        Assert.Equal(1, Time.Scale);
        Assert.True(after.Exp > before.Exp && after.Points > before.Points);
        Assert.True(journey.Shows($"{after.Exp - before.Exp:n0}") && journey.Shows($"+ {after.School - before.School:n0}"));
        // The cells are searched with the inactive ones, since the page with the characters need
        // not be the one on show.
        var points = App
            .Current.Scenes.FindAll<PracticeResultCharaInforCell>(includeInactive: true)
            .First()
            .Object.GetAllBelow<Label>(true);
        Assert.Contains($"{after.Points:n0}", points.Select(static label => label.Text));
        journey.Do("hold RewardList/1_4100001; wait 所持数; tap 閉じる; wait 0.5; tap Next; wait StartPractice");
    }

    [Fact]
    public void A_flick_starts_with_the_character_on_whom_it_ends()
    {
        using var journey = Journey.Veteran("PracticeRunTest");
        // The window is minimised before a course in auto mode opens: it waits for the player.
        PracticeAutoModeController.SetAutoMode(true);
        journey.Tap("StartCourse");
        // Auto mode would go on by itself from here, so the Resume button proves that the course
        // has stopped for the absent player.
        journey.App.SetPaused(true);
        journey.Do("wait Resume");
        journey.App.SetPaused(false);
        PracticeAutoModeController.SetAutoMode(false);
        journey.Do("tap Resume; wait Overview");
        // The second click of a double click is not for the character behind the overview.
        var behind = Drill.PlayerPoints.First();
        // The first click closes the overview. The second comes 0.2 later at the same point, where
        // it would open the choice of members if it reached the character.
        for (int click = 0; click < 2; click++)
        {
            journey.Send(InputKind.PointerDown, behind);
            journey.Send(InputKind.PointerUp, behind);
            journey.Frames(0.2);
        }
        journey.Frames(0.5);
        Assert.False(journey.Has("DecideJoined"));
        journey.Do("wait Item1; wait 0.5");
        var item = TapTargets.Find("Item1")!.Value;
        journey.Send(InputKind.PointerDown, item);
        Look(journey, "tooltip", after: 0.7);
        // Whoever stands behind the tray gets nothing by a mere press.
        var covered = Drill.Players[0];
        var spot = covered.Position;
        // The screen distance that one step to the right and up in the scene makes. Dividing a
        // screen distance by it gives the way to move in the scene.
        var unit = Drill.Camera.ToScreen(new(1, 1, 0)) - Drill.Camera.ToScreen(default);
        covered.Position += new Vector3((item - Drill.PlayerPoints.First()) / unit, 0);
        // Makes sure that the character really stands under the pointer; otherwise the missing
        // thanks below would prove nothing.
        Assert.True(covered.IsUnder(item));
        journey.Send(InputKind.PointerUp, item);
        journey.Frames(0.5);
        Assert.False(journey.Shows("ありがとう！"));
        covered.Position = spot;
        // From the starter, the left player now lies at the angle of the right one.
        var left = Drill.Players[0];
        left.Position = left.Position with { X = Drill.Players[2].Position.X + 3 };
        DragTo(journey, "Starter", 0);
        journey.Until("the drill", static () => Drill.IsShowResultAnimation);
        // The drill is led by the one at whom the drag ended, though the other stands in the same
        // direction and nearer.
        Assert.Same(left, Drill.Cast[0]);

        // A press while the cover still opens closes the overview right after.
        journey.Tap("Drops");
        // Waits for the moment when the cover has begun to open but is not yet gone, so that the
        // press falls in between.
        journey.Until("the next menu", static () => !PracticeSceneFadeManager.Instance.Uncovering.IsCompleted);
        journey.Send(InputKind.PointerDown, Sight.Window.Center);
        journey.Send(InputKind.PointerUp, Sight.Window.Center);
        journey.Until("the open screen", static () => PracticeSceneFadeManager.Instance.Uncovering.IsCompleted);
        journey.Frames(0.3);
        Assert.False(journey.Has("Overview"));

        // A lone character trains with a double, on whom a flick can end too.
        journey.Do("tap ChangeJoined; tap SetSlot1; tap SetSlot2; tap DecideJoined; wait Starter; wait 0.5");
        // With two of three taken out, place 1 can only be the double.
        DragTo(journey, "Starter", 1);
        journey.Until("the drill with a double", static () => Drill.IsShowResultAnimation);
    }

    [Fact]
    public void A_character_says_one_line_at_a_time()
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        journey.See(ScenePracticePresenter.Preview);
        var preview = journey.App.Scenes.Find<ScenePracticePresenter>()!;
        // Prepares a drill with three characters in the preview, which needs no course and no
        // server rows.
        var drill = journey.Await(preview.GoForwardAsync(new("PracticeJumpSquat", 3, StartType.Center, ResultType.Success)));
        var line = new PracticeStartVoiceDataReader(drill.Main.CharaId).GetValue("Whistle")!;
        // The drill waits until the line is made: how long that takes depends on the machine.
        Time.Scale = 0;
        RIVudadAroduvo.Instance!.LoadVoice(line.FileName).Forget();
        journey.Await(RIVudadAroduvo.Instance.PlayVoice(line.FileName, line.CueName, "", ""));
        journey.Until("the line", static () => RIVudadAroduvo.Instance.GetVoiceSource.State == PlayState.Playing);
        Time.Scale = 1;
        // Gathers the last four characters of the voice sheets heard so far, which tell the
        // speakers apart.
        var heard = new HashSet<string>();
        while (!drill.IsShowResultAnimation)
        {
            journey.Frames(0.1);
            // Only voices that still sound count. Other noises of the drill are left out by the
            // beginning of their sheet's name.
            string[] cries =
            [
                .. drill
                    .Object.GetAllBelow<SoundSource>(true)
                    .Where(static source =>
                        source.Playback is { IsOver: false } && source.CueSheet.StartsWith("Voice_", StringComparison.Ordinal)
                    )
                    .Select(static source => source.CueSheet[^4..]),
            ];
            // While the separate line plays, its speaker must not call from the drill as well; the
            // others may.
            if (RIVudadAroduvo.Instance.IsVoicePlaying)
                Assert.DoesNotContain(line.FileName[^4..], cries);
            heard.UnionWith(cries);
        }
        // The main character calls as soon as he has said his line.
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void A_rich_course_shows_the_pass_its_stories_and_all_rewards()
    {
        using var journey = Journey.Veteran("PracticeRunTest");
        journey.Do("tap StartCourse; wait Overview");
        int points = Standing(journey).Points;
        // Writes a finished course into the server's rows and returns what the pass should add to
        // the points of character 1.
        int bonus = journey.OnServer(static visit =>
        {
            var tables = visit.Master;
            var practice = visit.Rows<UPracticeVO>()[0];
            practice.practice_status = (int)PracticeStatus.Reached;
            practice.category_bonus_id = 0;
            // Rows without a menu are passed over. The others get a result that grows with their
            // number, so the menus do not all end alike.
            foreach (var menu in visit.Rows<UPracticeMenuVO>().Where(static row => row.practice_menu_id > 0))
            {
                menu.practice_menu_status = (int)PracticeStatus.Reached;
                menu.result_status = menu.number + 1;
            }
            var gains = visit.Rows<HeldGains>().Find(static _ => true, static () => new());
            gains.practice_pts[1] = 1000;
            // Integer division picks the ids from 4000000 to 4999999. Fourteen kinds are more than
            // the list shows at once, which the scroll buttons below need.
            foreach (var item in tables.ItemMasterTable.Rows.Where(static row => row.Id / 1_000_000 == 4).Take(14))
                gains.items[item.Id] = 2;
            // There is room for one of the two.
            visit.Rows<UItemVO>().Find(static row => row.item_id == 4100001)!.num = visit.Item(4100001).NumMax - 1;
            // A pair starts anew and an event story is missing, so that the end of the course releases stories of both kinds.
            int pair = PracticeCourse
                .PairsOf(visit, [1, 2, 3, 4, 5])
                .First(pair => tables.StoryCombinationMasterTable.Rows.Any(story => story.CombinationId == pair.Id))
                .Id;
            // Enough points for the pair to release a story, once its progress and its stories
            // have been removed below.
            gains.pair_pts[pair] = 100_000;
            visit.Rows<UCharacterCombinationVO>().Remove(row => row.combination_id == pair);
            visit
                .Rows<UStoryCombinationVO>()
                .Remove(row => tables.StoryCombinationMasterTable.FindById(row.story_combination_id)!.CombinationId == pair);
            visit.Rows<UStoryEventVO>().Remove(static _ => true);
            // The gain is 1000, so a rate in ten-thousandths gives 1000 * rate / 10000, which is
            // rate / 10: a rate of 500 would give 50.
            return tables.SubscriptionMasterTable.FindById(practice.subscription_id)!.EffectRate / 10;
        });
        journey.Restart();
        Resume(journey);
        Assert.Equal(2, ReadResults(journey).Count(static stop => stop.StartsWith("StoryUnlockDialog", StringComparison.Ordinal)));
        journey.Frames(4);
        MessengerTests.OpenAndClose(journey);
        Assert.Equal(points + bonus, Standing(journey).Points);
        // Two of the item were won and one fitted under the limit, so the other must wait among
        // the presents.
        Assert.Equal(
            (4100001, 1),
            journey.OnServer(static visit =>
            {
                var present = visit.Rows<UPresentVO>().Find(static row => row.route_id == (int)RouteId.PracticeResult)!;
                return (present.reward_id, present.reward_num);
            })
        );
        Assert.True(journey.Shows("船長の定期券"));
        Assert.False(journey.Has("ScrollLeft"));
        // Two taps reach the end of the list. There only the way back is offered, as at its start
        // only the way on was.
        journey.Do("tap ScrollRight; wait 0.5; tap ScrollRight; wait ScrollLeft");
        Look(journey, "last rewards");
        Assert.False(journey.Has("ScrollRight"));
    }

    [Theory]
    [InlineData("garbled", "返事を読み取れませんでした"), InlineData("lost", "タイトルに戻ります")]
    public void Results_whose_answer_does_not_arrive_are_shown_after_the_notice(string fault, string notice)
    {
        using var journey = Journey.Veteran("PracticeRunTest");
        journey.Do("tap StartCourse; wait Overview");
        // Ends the course on the server with 20 points held, and keeps the earlier total for the
        // comparison at the end.
        int exp = journey.OnServer(static visit =>
        {
            visit.Rows<UPracticeVO>()[0].practice_status = (int)PracticeStatus.Reached;
            visit.Rows<UPracticeMenuVO>()[0].practice_menu_status = (int)PracticeStatus.Reached;
            visit.Rows<HeldGains>().Find(static _ => true, static () => new()).rank_exp = 20;
            return visit.User.rank_exp;
        });
        journey.Restart();
        // Only the first answer fails, so a later request can still bring the results.
        journey.Break($"practice/end={fault}*1");
        journey.Expect("An answer does not read");
        Resume(journey);
        journey.Answer(notice, "Button0");
        if (fault == "lost")
        {
            journey.Do("wait TouchPlane");
            // Another login before the player goes on does not lose them.
            Navigation.Go(SceneConstants.TITLE).Forget();
            journey.Do("wait 1; wait TouchPlane");
            Resume(journey);
        }
        ReadResults(journey);
        // The gain is read from the server, and the screen must show the same number although the
        // first answer never arrived.
        int gain = Standing(journey).Exp - exp;
        Assert.True(gain > 0 && journey.Shows($"{gain:n0}"));
        journey.Do("tap Next; wait StartPractice");
    }

    [Fact]
    public void Each_refused_request_leads_to_the_title_from_where_the_course_goes_on()
    {
        using var journey = Journey.Veteran("PracticeRunTest");
        journey.See("PracticeRunTest");
        PracticeAutoModeController.SetAutoMode(true);
        journey.Do("write SpeedText 8; tap Apply");
        // Both speed settings are raised on purpose, to see that the way to the title puts the
        // time back to 1.
        PracticeDoubleSpeedModeController.SetDoubleSpeedMode(true);
        int exp = Standing(journey).Exp;
        (string Call, int[] Statuses)[] refusals =
        [
            ("practice/menu/start", [1, 1, 1, 0, 0]),
            ("practice/menu/end", [2, 1, 1, 0, 0]),
            ("practice/end", [3, 3, 3, 0, 0]),
        ];
        // The order of the refusals follows the course: each round resumes where the last one
        // broke off and gets as far as the next request.
        foreach (var (call, statuses) in refusals)
        {
            journey.Break($"{call}=9001*1");
            // Only the first round finds the button that starts the course. The later ones come
            // from the title and have to resume.
            if (!journey.TryTap("StartCourse"))
                Resume(journey);
            // Overviews are tapped away while waiting. A round that taps one counts as not
            // finished, so the refusal is looked for in the next.
            journey.Until("the refusal", () => !journey.TryTap("Overview") && journey.Has("OK"));
            journey.Do("tap OK; wait Title");
            Assert.Equal(statuses, Statuses(journey));
            // The total must not move in any round, not even when all three menus are done and
            // only the end of the course is refused.
            Assert.Equal((exp, 1), (Standing(journey).Exp, Time.Scale));
        }
        journey.Break("practice/menu/reset=9001*1");
        // The closing false keeps the taps from ending the wait. They only clear the way, and the
        // button that gives up the course is what counts.
        journey.Until(
            "the question",
            () => journey.Has("練習をやめる") || (!journey.TryTap("閉じる") && !journey.TryTap("TouchPlane") && false)
        );
        journey.Do("tap 練習をやめる; tap OK; wait Title");
        // Without its row, the first school story is released once more by the end of the course.
        journey.OnServer(static visit =>
        {
            int first = visit.Master.StorySchoolMasterTable.Rows[0].Id;
            visit.Rows<UStorySchoolVO>().Remove(row => row.story_school_id == first);
            return first;
        });
        journey.Restart();
        Resume(journey);
        // Results are passed one tap at a time until Read can be tapped. That tap is part of the
        // condition, so the story is already opening afterwards.
        journey.Until(
            "the new story",
            () => !journey.TryTap("Next") && !journey.TryTap("EventResultPointsDialog/閉じる") && journey.TryTap("Read")
        );
        journey.Until("the story", () => !journey.TryTap("Button0") && journey.App.Scenes.Find(SceneConstants.ADVSCENE) != null);
        Look(journey, "story", after: 4);
        journey.Do("tap メニュー; tap スキップ; tap Button0");
        journey.Do("wait 読了報酬; tap 閉じる");
        journey.Until("the results", () => !journey.TryTap("またあとで") && journey.Has("Read"));
        ReadResults(journey);
        // The whole gain must still be shown after the detour through the story and the earlier
        // refusals.
        Assert.True(journey.Shows($"{Standing(journey).Exp - exp:n0}"));
        journey.Do("tap Next; wait StartPractice");
    }
}
