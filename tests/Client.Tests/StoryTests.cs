/*
 * Plays stories in a running client and checks what the player sees and what is kept afterwards. A
 * test starts a Journey, which taps, strikes keys, injects server faults and waits for texts or
 * scenes, then opens a story by id, by script text or through the current selection. Script builds
 * small scripts in memory, AtHome gives the usual starting point of a veteran on the home scene,
 * and State reads the story controller that the client itself uses. Faults have to be set, and the
 * complaints they cause announced with Expect, before the step that provokes them.
 */
using System.Text;
using QV;
using QV.ADV;
using QV.AssetBundle;
using QV.Proxy;
using QV.Sound;
using QV.Story;
using QV.UI;
using QV.Utility;
using Scenario.Scripts;
using Tarnwick;
using Mode = QV.Story.StoryManager.Mode;

namespace Client.Tests;

public sealed class StoryTests
{
    /// <summary>The veteran has read the first ten school episodes; this is the first that he has not.</summary>
    const int Unread = 20005;
    /// <summary>
    /// The scene in which stories are played; finding it among the loaded scenes, or no longer
    /// finding it, tells whether a story is still open.
    /// </summary>
    const string Scene = SceneConstants.ADVSCENE;

    /// <summary>
    /// Looked up at every use and not kept in a field, so a test cannot hold on to the controller
    /// of an earlier run.
    /// </summary>
    static StoryDataController State => StoryDataController.Instance;

    /// <summary>
    /// Starts a veteran and returns only when home is seen and has settled, so the first step of a
    /// test does not meet the greeting. The caller owns the journey and has to dispose of it.
    /// </summary>
    static Journey AtHome()
    {
        var journey = Journey.Veteran(SceneConstants.HOME);
        journey.See(SceneConstants.HOME);
        journey.Settle();
        return journey;
    }

    /// <summary>
    /// Makes an asset missing, so that the client must download it again. The removal is started
    /// once and then polled through the journey, because the test must let the client go on while
    /// it waits.
    /// </summary>
    static void Remove(Journey journey, string asset)
    {
        var removal = AssetManager.Instance.RemoveAssets([asset]);
        journey.Until($"{asset} removed", () => removal.IsCompleted);
    }

    /// <summary>
    /// The name given here returns in two places: faults of such a script begin with "sample:", and
    /// a script that imports the path "sample" thereby names itself.
    /// </summary>
    static TextAsset Script(string text) => new("sample", Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Each case pairs a selection, which is a script or an episode id, with whether it is refused.
    /// A refused one shows a message that has to be closed, the others are read to their end
    /// despite the damage, and both kinds must lead back home before the next case begins.
    /// </summary>
    [Fact]
    public void A_damaged_script_leads_back_and_only_one_that_cannot_be_played_is_told()
    {
        (object Selection, bool IsRefused)[] cases =
        [
            (Script("[import path=house][narr]途中で[wait ti"), true),
            (Script("[define][loop][loop][defineEnd][loop]"), true),
            (Script("[import path=sample]本文"), true),
            (Script("[import path=../../secrets]本文"), true),
            (Script("[2dBackground id=a path=Image/../../../etc/passwd]"), true),
            (Script("\n"), true),
            (999, true),
            (Script("[import path=house][noSuchCommand][narr]本文"), false),
            (Script("[wait time=abc][wait time=Infinity][fade color=red][goto label=nowhere][selection]"), false),
            (Script("[import path=house][selection 1=左 2=右][case 1][narr]ここで切れた"), false),
            (Script("[subroutineStart label=a][subroutine label=a][subroutineEnd][subroutine label=a]"), false),
        ];
        using var journey = AtHome();
        journey.Expect("sample");
        journey.Expect("no such script");
        journey.Expect("No TextAsset ''");
        var reader = new StoryReader(journey);
        foreach (var (selection, isRefused) in cases)
        {
            // A refused selection has no script, so there is nothing to read. Answer 2 matters for
            // the script whose selection offers 1 and 2 but which breaks off inside case 1: the
            // reader takes the choice that has no case.
            if (reader.Open(selection).Script != null)
                reader.ReadToEnd(answer: 2);
            // The cast gives null for the number 999, so the label of the wait is then empty; only
            // the wording of a failure depends on it.
            if (isRefused)
            {
                journey.Until($"the message about {(selection as TextAsset)?.Text}", () => journey.Shows("読み込めませんでした"));
                journey.Frames(0.5);
                journey.Shoot("damaged");
                // Closing the message is what leads back; without this tap the check for home
                // below would wait in vain.
                journey.Tap("Button0");
            }
            journey.See(SceneConstants.HOME);
        }
        Assert.Contains(journey.Faults, fault => fault.Contains("sample:1: [wait time=abc]"));
    }

    /// <summary>
    /// One script with five narrated lines and a selection is read on by a different input at each
    /// step. Between them the log, the hiding of the text and the menu are opened and closed, and
    /// the line must be the same afterwards.
    /// </summary>
    [Fact]
    public void A_story_is_read_with_keys_and_mouse()
    {
        using var journey = AtHome();
        new StoryReader(journey).Open(
            Script(
                "[import path=house]\n[wordTelop text=三日後 duration=9]\n[narr]一番\n[narr]二番\n[narr]三番\n[narr]四番\n[narr]五番\n[selection 1=左 2=右]"
            )
        );
        journey.Do("wait 三日後; wait 1");
        ReadOn("一番", () => journey.Strike(Engine.Key.Space));
        ReadOn("二番", () => journey.Strike(Engine.Key.Enter));
        ReadOn("三番", () => journey.Strike(Engine.Key.Space));
        ReadOn("四番", () => journey.Strike(Engine.Key.Right));
        // A turn of the wheel by 1 opens the log, which the wait for its closing button proves.
        Turn(1);
        // Enter closes the log, and reads no further below it.
        journey.Do("wait 閉じる; wait 1; key Enter; wait 1; key MouseRight; wait 0.5; key None; wait 0.5");
        // The right mouse button hides the text and a second press brings it back. That the fourth
        // line is still the one shown also proves that Enter went to the log and not to the story.
        Assert.False(journey.Shows("四番"));
        journey.Do("key MouseRight; wait 0.5");
        Assert.True(journey.Shows("四番"));
        ReadOn("五番", () => Turn(-1));
        // The first Escape opens the menu, recognised by Skip, and the second closes it,
        // recognised by the button that opens it.
        journey.Do("key Escape; wait Skip; wait 1; key Escape; wait OpenMenu; wait 1");
        ReadOn("左", () => Turn(-1));
        // As at the end of a story, the curtain closes.
        PracticeSceneFadeManager.Instance.FadeOut().Forget();
        // The same turn that opened the log before must do nothing behind the closed curtain. The
        // turn after the fade-in is the counterpart: it opens the log again, so the curtain was
        // the reason and not the wheel.
        Turn(1);
        journey.Frames(1);
        Assert.False(State.IsAdvLog);
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        journey.Settle();
        Turn(1);
        journey.Do("wait 閉じる");

        // A positive value opens the log and a negative one reads on.
        void Turn(float by) => journey.App.Input.Send(new(InputKind.Wheel) { Pointer = Input.Mouse, Wheel = new(0, by) });

        // The first touch may only complete the line.
        void ReadOn(string line, Action touch)
        {
            // Touches at most twice and stops as soon as the line is there, so a touch that
            // already led on is not followed by one that would skip the line. The frame time after
            // a touch lets its effect appear before the next check.
            for (int i = 0; i < 2 && !journey.Shows(line); i++)
            {
                touch();
                journey.Frames(1);
            }
            Assert.True(journey.Shows(line), line);
        }
    }

    /// <summary>
    /// The number after the star limits how often a fault strikes. With 1, the first report of the
    /// end fails, either with an error code or with an unreadable answer, and the second one gets
    /// through.
    /// </summary>
    [Theory]
    [InlineData("story/end=9001*1"), InlineData("story/end=broken*1")]
    public void The_end_survives_a_failed_report_and_then_gives_rewards_and_the_next_episode(string fault)
    {
        using var journey = AtHome();
        var reader = new StoryReader(journey);
        journey.Break(fault);
        journey.Expect("An answer does not read");
        reader.Open(Unread);
        reader.ReadToEnd();
        journey.Until("the complaint", () => journey.Shows("サーバーエラー"));
        journey.Do("wait 0.5; shot failed; key Escape; wait 1; tap またあとで; wait Home");
        // A report that failed must not count as read, and the stored school must still be there,
        // since the player is to find the same episode again.
        Assert.False(State.IsReadStory(Mode.School, Unread));
        Assert.Equal(2, LocalPrefs.Instance.Get<int>("RouteStorySchoolId"));

        // The fault is used up by now, so reading the same episode once more brings the rewards
        // and then the offer of the next one.
        reader.Open(Unread);
        reader.ReadToEnd();
        journey.Do("wait 読了報酬; shot rewards; tap 閉じる; wait 次の話へ; shot next; tap 読む");
        Assert.True(State.IsReadStory(Mode.School, Unread));
        // The next episode is recognised by its number in the script's path, 20006 after 20005.
        // The scene or its script may not be there yet during the wait, and the comparison with
        // true treats that as not yet.
        journey.Until("the next episode", () => journey.App.Scenes.Find<AdvController>()?.Script?.Path.Contains($"{Unread + 1}") == true);

        // The last episode of a school leads back to where the first was opened, not to the scene between them.
        journey.Do("tap OpenMenu; tap Skip; wait あらすじ; shot synopsis; tap Button0; wait 読了報酬; wait 0.5; tap 閉じる; wait Home");
        Assert.True(State.IsReadStory(Mode.School, Unread + 1));
    }

    /// <summary>
    /// The first row fails one download and expects the story to begin after all. The second row
    /// has no limit, so trying again cannot help, and the player is asked and led to the title.
    /// </summary>
    [Theory]
    [InlineData("resource=500*1", "wait 朝六時"), InlineData("resource=500", "wait はい; wait 1; tap はい; wait Title")]
    public void A_failed_download_is_tried_again_or_leads_out(string fault, string outcome)
    {
        using var journey = AtHome();
        // The script has to be missing, or opening the episode would ask for no download and the
        // fault would never strike.
        Remove(journey, "ADV/Manuscripts/School/school_10001_txt");
        journey.Break(fault);
        journey.Expect("ダウンロード");
        Navigation.Go(Scene, new AdvArgs(10001)).Forget();
        journey.Do(outcome);
    }

    /// <summary>
    /// ResultTransition plays a story above the scene that is open and calls one function at its
    /// start and one at its end. The test follows two episodes in a row and then a session that
    /// breaks off in between.
    /// </summary>
    [Fact]
    public void A_story_above_a_result_screen_goes_through_its_next_episode_and_hands_back()
    {
        using var journey = AtHome();
        // Both callbacks write here, so one comparison proves their order and their number. The
        // second text reads the page's state at the moment of the call, which shows that the page
        // is visible again before the caller gets control back.
        List<string> calls = [];
        // An id without a story is answered with false, and the callbacks may be null.
        Assert.False(State.ResultTransition(404, null, null));
        var page = SceneObject.Flat("Page");
        State.ResultTransition(10001, () => calls.Add("start"), () => calls.Add($"back, page shown: {page.IsActive}"));
        State.HideDuringStory(page, CancellationToken.None).Forget();
        // Both were read before: no rewards.
        journey.Do("wait ADVScene; tap OpenMenu; tap Skip; wait 0.5; tap Button0; wait 1; tap 読む; wait 消えた足跡");
        Assert.False(page.IsActive);
        journey.Do("tap OpenMenu; tap Skip; wait 0.5; tap Button0; wait 1; tap またあとで");
        // Two entries mean start and end. Reading a second episode must not call either of them
        // again.
        journey.Until("the way back", () => calls.Count == 2);
        Assert.Equal(["start", "back, page shown: True"], calls);
        // Home was never left: the story scene is gone and home is still loaded below it.
        Assert.Null(journey.App.Scenes.Find(Scene));
        Assert.NotNull(journey.App.Scenes.Find(SceneConstants.HOME));

        // A session that ends during such a story leaves no trace in the next one.
        journey.Break("story/end=9007*1");
        // Code 9007 on the report of the end leads through the maintenance notice to the title, so
        // the story above home never reaches its regular end.
        State.ResultTransition(Unread, null, null);
        journey.Do("wait ADVScene; tap OpenMenu; tap Skip; wait 0.5; tap Button0; wait Maintenance; tap Back; wait Title");
        journey.PassTitle();
        journey.See(SceneConstants.HOME);
        journey.Settle();
        // This story is opened in the ordinary way, so it has to end at home and not try to hand
        // back to the caller of the broken-off one.
        Navigation.Go(Scene, new AdvArgs(10001)).Forget();
        journey.Do("wait ADVScene; tap OpenMenu; tap Skip; wait 0.5; tap Button0; wait 1; tap またあとで; wait Home");
    }

    /// <summary>
    /// The script has four lines and a selection before the second. The steps build on each other:
    /// the log is counted first, then the text is hidden and brought back, and at last auto mode is
    /// switched on and off by what happens around it.
    /// </summary>
    [Fact]
    public void Taps_hiding_the_backlog_and_auto_mode_steer_the_reading()
    {
        using var journey = AtHome();
        Navigation
            .Go(
                Scene,
                new AdvArgs(
                    Script(
                        "[import path=house][riku off]一行め、ゆっくり出てくる長い長い長い長い長いせりふ,読点つき\n[selection 1=左 2=右][narr]二行め\n[narr]三行め\n[narr]四行め\n[waitInput]"
                    )
                )
            )
            .Forget();
        journey.Do("wait 一行め; tap Screen; wait 0.6");
        // The tap came while the long first line was still appearing; however it is completed, the
        // line may stand in the log once only.
        Assert.Single(ScenarioLogger.GetLogs());

        journey.Do("tap OpenMenu; tap Log; wait 1; shot log; tap 閉じる; wait 1; tap Hide; wait 0.5; shot hidden");
        Assert.False(journey.Shows("一行め"));
        // The log can be opened while the text is hidden, and closing it does not bring the text
        // back. That takes a tap on the screen.
        journey.Do("tap Log; wait 1; tap 閉じる; wait 1");
        Assert.False(journey.Shows("一行め"));
        journey.Do("tap Screen; wait 0.6");
        Assert.True(journey.Shows("一行め"));
        // A choice can still be tapped after hiding. From the second line on auto mode reads, so
        // the third line appears without a tap.
        journey.Do("tap Screen; wait 左; tap Hide; tap 左; wait 二行め; tap Auto; wait 三行め");
        Assert.True(LocalPrefs.Instance.Get<bool>("advAutoKey"));

        // A dialog that comes up during auto mode switches it off, and the stored setting with it.
        Dialogs.Tell("", "割りこみ", CancellationToken.None).Forget();
        journey.Frames(5);
        Assert.False(LocalPrefs.Instance.Get<bool>("advAutoKey"));
        // Three lines were read by now: one spoken, with the speaker's full name, and two
        // narrated, whose name is empty.
        Assert.Equal(["浜辺 陸", "", ""], ScenarioLogger.GetLogs().Select(line => line.Name));

        journey.Do("tap 閉じる; wait 1; tap Auto");
        Assert.True(LocalPrefs.Instance.Get<bool>("advAutoKey"));
        // A minimised window only holds it, and the line is still there for who comes back.
        journey.App.SetPaused(true);
        journey.Frames(3);
        journey.App.SetPaused(false);
        journey.Frames(1);
        Assert.True(LocalPrefs.Instance.Get<bool>("advAutoKey") && journey.Shows("四行め"));
        // Leaving for another scene ends auto mode too, unlike the pause before.
        journey.App.Scenes.Find<QV.Home.ButtonLoadPassChat>()!.OnActionClick();
        journey.Do("wait Upright");
        Assert.False(LocalPrefs.Instance.Get<bool>("advAutoKey"));
    }

    [Fact]
    public void Auto_mode_leaves_time_to_read_the_narration_of_a_voiced_story()
    {
        using var journey = AtHome();
        // Both settings have to be stored before the scene opens. Auto mode is thus on from the
        // first line, and the test sends no tap until it skips.
        LocalPrefs.Instance.Set(QVConstants.Option.Environment.TextIntervalKey, (int)QVConstants.Option.Environment.ETextInterval.MOMENT);
        LocalPrefs.Instance.Set(QVConstants.ADV.ADV_AUTO_KEY, true);
        // The arguments passed to the scene name no episode, so it takes the selection and the
        // choice of voice from the controller; both must be set before the scene is opened.
        State.Select(Mode.School, 10001);
        State.IsAdvVoicePlay = true;
        // The window is minimised while the story loads.
        journey.App.SetPaused(true);
        Navigation.Go(Scene, new AdvArgs(IsDownloadTold: true)).Forget();
        journey.Do("wait 朝六時; wait 30");
        journey.App.SetPaused(false);
        // The thirty seconds in the minimised window must not count as reading time. If they did,
        // the narration would be gone at once, but it has to stand for these three seconds as well
        // and only then give way.
        journey.Do("wait 3");
        Assert.True(journey.Shows("朝六時"));
        journey.Do("wait おはようございます");

        // A skip also ends the voice.
        journey.Do("tap Skip; wait 0.5; tap Button0; wait 続けて次の話; wait 0.5");
        Assert.False(RIVudadAroduvo.Instance!.IsVoicePlaying);
    }

    [Fact]
    public void The_voice_question_depends_on_the_story_and_decides_how_it_is_read()
    {
        using var journey = AtHome();
        // The voices of 10001 must be missing, so that the question can state a size in KB for
        // them.
        Remove(journey, "Voice_Adv_School_10001");
        // Only a server elsewhere makes the player weigh a download.
        AssetHooks.Instance.IsWorldHere = false;
        (Mode Mode, int Id, string Steps, bool HasVoice)[] cases =
        [
            (Mode.School, 10001, "wait KB; tap ボイスあり", true),
            (Mode.School, 10002, "wait この話にボイスはありません; tap ボイスなし", false),
            (Mode.Player, 200030011, "tap OK", true),
            (Mode.Cross, 300701, "tap VoiceOff; tap OK", false),
        ];
        // Each case selects an episode, answers the question that its mode shows and compares the
        // voice setting with the answer. Going back home afterwards gives the next case the same
        // starting point.
        foreach (var (mode, id, steps, hasVoice) in cases)
        {
            State.Select(mode, id);
            StoryManager.Instance.DoADV(CancellationToken.None).Forget();
            journey.Do($"shot voice; {steps}; wait ADVScene; wait 1");
            Assert.Equal((id, hasVoice), (State.EpisodeID, State.IsAdvVoicePlay));
            Navigation.GoBack().Forget();
            journey.See(SceneConstants.HOME);
        }

        // Whoever reads on from an episode without voices hears the next one.
        State.Select(Mode.School, 10005);
        StoryManager.Instance.DoADV(CancellationToken.None).Forget();
        journey.Do(
            "tap ボイスなし; wait ADVScene; tap OpenMenu; tap Skip; wait 0.5; tap Button0; wait 1; tap 読む; wait 凪いだ夜に; wait 1"
        );
        // The answer "without voice" belonged to 10005, so it must not be carried over to 10006.
        Assert.Equal((10006, true), (State.EpisodeID, State.IsAdvVoicePlay));

        // The voices are kept for one run only.
        Assert.True(AssetManager.Instance.HasDownloaded("Voice_Adv_School_10001", withArchive: true));
        journey.Restart();
        journey.PassTitle();
        Assert.False(AssetManager.Instance.HasDownloaded("Voice_Adv_School_10001", withArchive: true));
    }

    [Fact]
    public void In_the_tutorial_an_introduction_leads_to_the_schools_and_the_last_episode_home()
    {
        // A plain journey, not a veteran's, because the player has to be still in the tutorial.
        using var journey = new Journey(SceneConstants.SCHOOL_SELECT);
        journey.See(SceneConstants.SCHOOL_SELECT);
        var reader = new StoryReader(journey);
        reader.Open(1000002);
        reader.ReadToEnd();
        journey.See(SceneConstants.SCHOOL_SELECT);
        // The mark carries the id of the introduction, so it belongs to this school's introduction
        // alone.
        Assert.True(LocalPrefs.Instance.Get<bool>("SCHOOL_INTRODUCTION_PLAYED_1000002"));

        journey.Break("tutorial/step=9001*1");
        reader.Open(1000007);
        reader.ReadToEnd();
        // The condition also acts: at each check it taps away a message if there is one. It holds
        // only when there was nothing to tap and the story scene is gone.
        journey.Until("the end of the prologue", () => !journey.TryTap("Button0") && journey.App.Scenes.Find(Scene) == null);
        // The first report of the step failed with a code, and the player must still arrive at
        // step 1000 or beyond.
        Assert.True(ProxyBase.User!.TutorialStep >= 1000);
    }

    /// <summary>
    /// A scene name alone only leads there, and the server's step stays below 1000. The row that
    /// also gives step=1000 must have reported it.
    /// </summary>
    [Theory]
    [InlineData("scene=SchoolSelect", SceneConstants.SCHOOL_SELECT, false)]
    [InlineData("scene=Home isForce=true step=1000", SceneConstants.HOME, true)]
    public void A_script_in_the_tutorial_can_name_its_next_scene_and_step(string parameters, string scene, bool isReported)
    {
        using var journey = new Journey(SceneConstants.SCHOOL_SELECT);
        journey.See(SceneConstants.SCHOOL_SELECT);
        // The last command would hold the story open, so the scene can only be left through
        // nextScene.
        new StoryReader(journey).Open(Script($"[wait time=3][nextScene {parameters}][waitInput]"));
        journey.Until("the way out", () => journey.App.Scenes.Find(Scene) == null);
        journey.See(scene);
        Assert.Equal(isReported, ProxyBase.User!.TutorialStep >= 1000);
    }

    /// <summary>
    /// For a player beyond the tutorial nextScene is passed over, even with isForce=true, and the
    /// narration after it is reached.
    /// </summary>
    [Fact]
    public void After_the_tutorial_a_script_cannot_change_the_scene()
    {
        using var journey = AtHome();
        Navigation.Go(Scene, new AdvArgs(Script("[import path=house][nextScene scene=SchoolSelect isForce=true][narr]つづき"))).Forget();
        journey.Do("wait つづき");
    }

    [Fact]
    public void Badges_and_chains_follow_what_was_read()
    {
        using var journey = AtHome();
        // The answer is true for 20005 although that episode is unread, and false for 20006: it
        // reaches as far as the first unread episode. IsReadStory, in contrast, is false for 20005
        // until its end has been reported.
        Assert.Equal([true, true, false], new[] { 10001, Unread, Unread + 1 }.Select(State.IsReadSchoolStory));
        // For school 2 the badge depends on the first argument, false at 0 and true at 9999.
        // School 1 has none even at 9999.
        Assert.False(State.GetSchoolTopTabNewBadge(9999, schoolId: 1));
        Assert.False(State.GetSchoolTopTabNewBadge(0, schoolId: 2));
        Assert.True(State.GetSchoolTopTabNewBadge(9999, schoolId: 2));
        Assert.False(State.IsReadStory(Mode.None, 10001));

        // A cross story keeps the caller's order of the two, but its synopsis names them as their pair does.
        State.Select(Mode.Cross, 300701, 7, 3);
        Assert.StartsWith("樺山", State.StoryInfo!.Title);
        Assert.StartsWith("凪", State.GetSummaryStoryData()!.Title);
    }
}
