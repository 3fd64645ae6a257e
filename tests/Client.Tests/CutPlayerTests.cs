/*
 * Plays cut scenes in a rehearsal scene and compares markers, cast, cameras and stadium with the
 * cut texts that Library holds. The constructor subscribes the lists voices and cues to the
 * player, and PlayThrough clears them, plays a chain to its end and leaves them for the
 * assertions. Nothing moves unless the test runs frames: Await does so until a load ends,
 * PlayThrough until the completion call, and journey.Frames for a given time. Tests that need
 * exact moments pause the player and set the director's time themselves.
 */
using System.Reflection;
using Art.Cuts;
using Art.World3D;
using QV;
using QV.Chara;
using QV.CustomMarker;
using QV.CutScene;
using QV.MasterData;
using QV.Sound;
using QV.Timeline;
using QV.Tools;
using QV.World;
using R3;

namespace Client.Tests;

public sealed class CutPlayerTests : IDisposable
{
    /// <summary>
    /// Static, so the texts are read and parsed once, although xUnit makes a new instance of the
    /// class for each test case.
    /// </summary>
    static readonly CutLibrary Library = new(Directory.GetFiles(Path.Combine(Content.Delivered, "cuts"), "*.txt").Select(File.ReadAllText));
    readonly Journey journey = Journey.Veteran(SceneConstants.CUT_SCENE_PLAY_TEST_SCENE);
    readonly DebugCutScenePlayer rehearsal;
    readonly List<string> voices = [];
    readonly List<string> cues = [];

    public CutPlayerTests()
    {
        journey.See(SceneConstants.CUT_SCENE_PLAY_TEST_SCENE);
        rehearsal = journey.App.Scenes.Find<DebugCutScenePlayer>()!;
        // Player goes through the rehearsal field, so this subscription must come after the field
        // is set.
        Player.OnMatchVoiceMarker.Subscribe(marker => voices.Add($"{marker.PlayType}"));
        rehearsal.Cued += cues.Add;
    }

    /// <summary>
    /// Starts work of the test inside a frame. Otherwise the test runner would wait for its end, even if it comes after the last frame.
    /// </summary>
    DebugCutScenePlayer Rehearsal
    {
        get
        {
            journey.App.Enter();
            return rehearsal;
        }
    }

    /// <summary>
    /// Player and Director go through Rehearsal, so reading either of them enters the app too. Use
    /// them rather than the field when starting work.
    /// </summary>
    CutScenePlayer Player => Rehearsal.Player;
    Director Director => Player.GetDirector();

    public void Dispose() => journey.Dispose();

    void Await(Task work)
    {
        // The work may need further frames to finish, so blocking on it would hang; frames run
        // until it has ended, whether well or badly.
        if (!work.IsCompleted)
            journey.Until("the end of a load", () => work.IsCompleted);
        // Rethrows a failure of the work as it is, without an AggregateException around it.
        work.GetAwaiter().GetResult();
    }

    /// <summary>
    /// Returns once the chain has reported its end, and proves that it does so exactly once. The
    /// task of Play ends when playback has begun, so onStart runs before the first frame of the
    /// loop.
    /// </summary>
    void PlayThrough(string chain, double frame = 0.1, Action? onStart = null)
    {
        int completions = 0;
        voices.Clear();
        cues.Clear();
        Await(Rehearsal.Play(chain, () => completions++));
        onStart?.Invoke();
        // A chain that hangs fails after 1000 frames, which is 100 seconds at the default frame of
        // 0.1.
        for (int i = 0; completions == 0; i++, journey.App.Frame(frame))
            Assert.True(i < 1000, $"{chain} does not end");
        // One more short frame gives a second, wrong completion call the chance to show.
        journey.Frames(0.01);
        Assert.Equal(1, completions);
    }

    /// <summary>
    /// Collects one word of each cue of a kind, cut by cut in chain order. The result is what a
    /// full playback should send: word 1 for voices, word 0 for ui cues.
    /// </summary>
    static string Written(string chain, string kind, int word) =>
        string.Join(' ', chain.Split(' ').SelectMany(id => Library.CutOf(id).All(kind)).Select(cue => cue[word]));

    [Fact]
    public void Every_cut_ends_with_each_marker_once_and_in_order()
    {
        string[] chains = [.. DebugCutScenePlayer.Repertoire().Select(static entry => entry.assetName)];
        // Library and repertoire must cover the same cuts. Ids that begin with a digit lose what
        // follows the first underscore, so variants count once: 313_2 would become 313. Other ids,
        // such as qv_skill_0016, are compared whole.
        Assert.Equal(
            Library.Cuts.Select(static cut => char.IsDigit(cut.Id[0]) ? cut.Id.Split('_')[0] : cut.Id).Distinct().Order(),
            chains.SelectMany(static chain => chain.Split(' ')).Distinct().Order()
        );
        // The coarse frames step over the times of markers, so a marker between two frames must
        // still be sent, and once only.
        foreach (var (speed, frame) in ((float, double)[])[(1, 0.11), (1.5f, 0.25)])
        foreach (string chain in chains)
        {
            Time.Scale = speed;
            PlayThrough(chain, frame);
            // The chain stands on both sides so that a failure names it.
            Assert.Equal($"{chain}: {Written(chain, "voice", 1)}", $"{chain}: {string.Join(' ', voices)}");
            Assert.Equal($"{chain}: {Written(chain, "ui", 0)}", $"{chain}: {string.Join(' ', cues)}");
        }
        Await(Rehearsal.SetCast([2, 5], [22, 24]));
        foreach (string chain in chains)
        {
            // Jumping to the last frame must still send the voices in full, while for the ui cues
            // it is enough that none comes twice.
            PlayThrough(chain, onStart: Player.SetLastFrame);
            Assert.Equal($"{chain}: {Written(chain, "voice", 1)}", $"{chain}: {string.Join(' ', voices)}");
            Assert.Distinct(cues);
            Player.Stop();
            // Cuts may hide parts of the stadium; Stop has to bring them back for whatever is
            // shown next.
            Assert.All(Player.GeneratorManager.StadiumObject!.Children, static part => Assert.True(part.IsActive));
        }
    }

    [Fact]
    public void A_keeper_in_a_side_of_two_throws_to_his_partner_in_a_texture()
    {
        Await(Rehearsal.SetCast([2, 5], [22, 24]));
        var source = new CutScenePlayer.DirectCutSceneDataSource(
            DebugCutScenePlayer.Chain("3001"),
            new() { ActionMembers = [.. Rehearsal.Own] },
            Player.GeneratorManager
        );
        var texture = journey.App.Drawing.Renderer.CreateTarget(64, 36);
        Await(Player.Play(source, new CutScenePlayer.PlayOption(0, 1), null, cameraDepth: 18, renderTexture: texture));
        var members = Player.CurrentCutMotionController!.CutPlayMemberDic;
        // Character 5 gets the first place although he is second in the cast, and character 2
        // becomes the partner.
        Assert.Equal((5, 2), (members["offset_chara01"].CharacterId, members["offset_chara02"].CharacterId));
        Assert.Equal((18, texture), (Player.GetCurrentCutCamera()!.Order, Player.GetCurrentCutCamera()!.Target));
        // The camera must let go of the texture, or it would go on drawing into it instead of the
        // screen.
        Player.ReleaseRenderTexture();
        Assert.Null(Player.GetCurrentCutCamera()!.Target);
    }

    /// <summary>
    /// Partners lists who stands where, by the last two characters of the slot name: 02=3 means
    /// that character 3 is in offset_chara02. Goals gives the active state of the goal objects in
    /// child order.
    /// </summary>
    [Theory]
    [InlineData("5401 5402", "02=3 31=24", "False True")]
    [InlineData("4101 4102", "02=3 31=24", "False True")]
    [InlineData("4105 4303", "02=3 12=24", "False False")]
    [InlineData("6911 6901", "21=3 31=24", "True True")]
    public void With_two_a_side_a_goal_is_guarded_or_hidden(string chain, string partners, string goals)
    {
        Await(Rehearsal.SetCast([2, 3], [22, 24]));
        Await(Rehearsal.Play(chain));
        Player.Pause();
        string Shown() =>
            string.Join(' ', Player.GeneratorManager.StadiumObject!.Find("goal")!.Children.Select(static goal => goal.IsActive));
        // Time 0 lies in the first cut of the chain and the end in the last one, so both cuts must
        // agree on cast and goals.
        foreach (double time in (double[])[0, Director.Timeline.Length])
        {
            Director.Time = time;
            Director.Evaluate();
            var cast = Player
                .CurrentCutMotionController!.CutPlayMemberDic.Where(static slot => slot.Value.CharacterId is 3 or 24)
                .Select(static slot => $"{slot.Key[^2..]}={slot.Value.CharacterId}")
                .Order();
            Assert.Equal((partners, goals), (string.Join(' ', cast), Shown()));
        }
        Player.Stop();
        // The goal that was hidden for the cut is visible again after Stop.
        Assert.Equal("True True", Shown());
    }

    [Fact]
    public void A_voice_moves_the_lips_of_its_speaker_leaves_them_at_rest_and_repeats_no_line()
    {
        MatchVoiceMarker? reached = null;
        Player.OnMatchVoiceMarker.Subscribe(marker => reached = marker);
        Await(Rehearsal.Play("6102"));
        journey.Until("a voice", () => reached != null);
        var face = reached!.PlayVoiceCharaHead!.Object.Get<FaceView>()!;
        HashSet<Mouth> mouths = [];
        var voice = RIVudadAroduvo.Instance!.GetVoiceSource;
        journey.Until("its start", () => voice.State == PlayState.Playing);
        // In a fast match, the next marker comes before the line has ended.
        var line = voice.Playback;
        // The scale is raised just for this call, since Speak treats a fast match differently; the
        // frames that follow run at normal speed.
        Time.Scale = 1.5f;
        Player.Voices.Speak(reached);
        Time.Scale = 1;
        // Small frames sample the mouth often enough to catch its changes; the set keeps each
        // shape once.
        for (; Player.SoundPlayer!.IsVoicePlaying; journey.App.Frame(1 / 60.0))
            mouths.Add(face.Shown.Mouth);
        // The line that was already playing has neither been cut off nor replaced by the repeated
        // marker.
        Assert.Same(line, voice.Playback);
        Assert.True(mouths.Count >= 3, string.Join(' ', mouths));
        journey.Frames(1);
        Assert.DoesNotContain(face.Shown.Mouth, (Mouth[])[Mouth.A, Mouth.I, Mouth.U, Mouth.E, Mouth.O]);

        // An answer waits for the last moments of the line before it.
        Player.Voices.Speak(reached);
        line = voice.Playback!;
        // The same call that was dropped in the middle of a line is kept when less than 500 ms are
        // left, and the answer starts after the line.
        journey.Until("its last moments", () => line.MillisecondsLeft is > 0 and < 500);
        Time.Scale = 1.5f;
        Player.Voices.Speak(reached);
        Time.Scale = 1;
        journey.Until("the answer", () => voice.Playback != line);
        // The old line has run to its end and was not stopped for the answer.
        Assert.Equal(PlayState.Ended, line.State);

        // The captain calls his team together, gets an answer, and has his own intro.
        List<bool> spoken = [];
        Player.OnMatchVoiceMarker.Subscribe(marker => spoken.Add(marker.IsVoicePlay));
        var call = VoiceDataReader.FindByCharacterId(1).First();
        // Returns the first member and the same line whatever the marker, so the result does not
        // hang on the player's own choice.
        Player.Voices.Choose = (_, cast) => new(cast.Values.First(), call);
        PlayThrough("202 1");
        // The two cuts send three markers in all, and only the first of them has IsVoicePlay set.
        Assert.Equal([true, false, false], spoken);
    }

    [Theory]
    [InlineData("4105"), InlineData("5403"), InlineData("qv_skill_0016")]
    public void A_shot_has_its_focus_from_its_first_frame(string id)
    {
        Await(Rehearsal.Play(id));
        Player.Pause();
        foreach (var shot in Cut.Parse(Library.Pack(Library[id])).Shots)
        {
            // The sum of many frames is rounded differently than the time in the text.
            Director.Time = Math.Round(shot.Begin, 6);
            Director.Evaluate();
            // The begin stands in both tuples so that a failure tells which shot is wrong; the
            // real check is that focus is above zero exactly for soft shots.
            Assert.Equal((shot.Begin, shot.IsSoft), (shot.Begin, Player.GetCurrentCutCamera()!.Effects.Focus > 0));
        }
    }

    /// <summary>A scorer cheers on under the final whistle; a dribbler must not run into the wall.</summary>
    [Theory]
    [InlineData("6102", false, 5, 0), InlineData("6102", true, 5, 5), InlineData("5408", true, 20, 1.1)]
    public void People_go_on_while_a_cut_is_held(string id, bool goesOn, double seconds, double beyond)
    {
        Player.GoesOnWhenHeld = goesOn;
        PlayThrough(id);
        // Takes the director of the cut motion, not that of the player, because it is the one
        // whose time can pass the end.
        var cut = Player.CurrentCutMotionController!.Director;
        journey.Frames(seconds);
        Assert.Equal(beyond, cut.Time - cut.Timeline.Length, 0.15);
    }

    [Fact]
    public void An_animated_camera_and_ball_are_fitted_to_the_main_character_once()
    {
        SceneObject camera = new("qv_camera", new Camera3D());
        SceneObject ball = new("qv_ball_translate");
        var director = new Director();
        // The clip sets camera and ball to a height of 2 in each frame it runs, so a fitted height
        // of 1.8 must come from the player's adjustment.
        director
            .Timeline.Add(new("keys"))
            .Append(new CallClip { Frame = _ => camera.Transform.LocalPosition = ball.Transform.LocalPosition = new(0, 2, 0) }, 9);
        var cut = new SceneObject("Animated", director)
            .AddChild(new SceneObject("qv_camera_ctrl").AddChild(camera))
            .AddChild(ball)
            .AddChild(new SceneObject("offset_chara01"))
            .Add(new CutMotionController());
        Director.Object.AddChild(cut);
        // Registered under the asset name that the source asks for, so the player finds this
        // handmade cut in its cache.
        Player.CutCache.AddCutMotionController("animated", cut);
        Await(Rehearsal.SetCast([2], []));
        var source = new CutScenePlayer.DirectCutSceneDataSource(
            new SimpleCutSceneInfo("animated", CutMotionType.Motion),
            new() { ActionMembers = [.. Rehearsal.Own] },
            Player.GeneratorManager
        );
        // The unadjusted play comes second, which also shows that the first one left no fitting
        // behind.
        foreach (var (isAdjusted, height) in ((bool, float)[])[(true, 1.8f), (false, 2)])
        {
            Await(Player.Play(source, Wrap.Hold, null, isAdjusted));
            journey.Frames(0.2);
            // While paused, an adjustment repeated in each frame would start from the fitted
            // height and move it further; the value has to stay.
            Player.Pause();
            journey.Frames(0.2);
            Assert.Equal((height, height), (camera.Transform.LocalPosition.Y, ball.Transform.LocalPosition.Y));
        }
    }

    /// <summary>A scene whose voices are loaded only when the test says so.</summary>
    sealed class LateScene : Component, IPlayingScene
    {
        /// <summary>
        /// Stands in front of a real sound player: LoadAsyncVoice returns the task that the test
        /// controls, and other calls are passed on by reflection. DispatchProxy creates the object
        /// itself, so Player and Load are filled in afterwards.
        /// </summary>
        public class Sound : DispatchProxy
        {
            public ISoundPlayer Player = null!;
            public Task Load = Task.CompletedTask;

            protected override object? Invoke(MethodInfo? method, object?[]? args) =>
                method!.Name == nameof(ISoundPlayer.LoadAsyncVoice) ? Load : method.Invoke(Player, args);
        }

        public ISoundPlayer SoundPlayer { get; } = DispatchProxy.Create<ISoundPlayer, Sound>();
    }

    [Theory]
    [InlineData(1 / 60.0, false), InlineData(0.7, false), InlineData(1 / 60.0, true)]
    public void A_transition_hides_the_cut_before_until_the_next_one_is_in_the_picture(double frame, bool isLoadFailing)
    {
        Await(Rehearsal.Play("6102"));
        var before = Player.CurrentCutMotionController;
        var scene = rehearsal.Object.Add(new LateScene());
        var load = new TaskCompletionSource();
        // The proxy is both an ISoundPlayer and a Sound; the cast through object reaches its
        // fields. Player must be set before the scene is handed to the cut player.
        var sound = (LateScene.Sound)(object)scene.SoundPlayer;
        sound.Player = rehearsal.SoundPlayer;
        sound.Load = load.Task;
        Player.PlayingScene = scene;
        var play = Change();
        // The cover has 20 frames to close. From then on it must stay shut, since the voices have
        // not been loaded.
        for (int i = 0; i < 100; i++, journey.App.Frame(frame))
            Assert.True(i < 20 || IsCovered());
        if (isLoadFailing)
            load.SetException(new IOException("The voices are gone"));
        else
            load.SetResult();
        // After the load has ended, one frame is enough to finish Play, yet the cover must still
        // be closed in that frame.
        journey.App.Frame(frame);
        Assert.Equal((true, true), (IsCovered(), play.IsCompleted));
        // A failed load does not throw out of Play; the cut from before stays the current one.
        Assert.Equal(isLoadFailing, Player.CurrentCutMotionController == before);
        journey.Until("an open screen", () => !Covers().Any());

        // Waits for the closed cover before the next chain starts, so the change of cuts happens
        // out of sight.
        async Task Change()
        {
            Player.TransitionController.Show(CutSceneTransitionController.TransitionType.Advantageous);
            await Player.TransitionController.WhenCovered(default);
            await Rehearsal.Play("5401 5402");
        }

        // Searched anew on each call, because the covers are gone from the tree once the screen is
        // open.
        IEnumerable<SceneObject> Covers() => Player.TransitionController.Object.Tree().Where(static part => part.Name == "Cover");
        // A band counts as closed when its horizontal position is exactly 0.
        bool IsCovered() =>
            Covers()
                .Any(static cover => cover.Children.Any(static band => band is { Name: "Lead" or "Field", Rect.AnchoredPosition.X: 0 }));
    }

    [Fact]
    public void In_the_huddle_the_captain_has_the_place_that_the_camera_looks_at()
    {
        Await(Rehearsal.SetCast([1, 2, 3], []));
        // The first SetCast supplies members to copy; the copies make character 3 the captain, and
        // the cast is set again with them.
        DebugCutScenePlayer.Member[] own =
        [
            .. rehearsal
                .Own.Cast<DebugCutScenePlayer.Member>()
                .Select(static member => member with { IsCaptain = member.CharacterId == 3 }),
        ];
        Await(Rehearsal.SetCast(own, []));
        int First() => Player.CurrentCutMotionController!.CutPlayMemberDic["offset_chara01"].CharacterId;
        Await(Rehearsal.Play("314 1"));
        Assert.Equal(3, First());
        // The cut that follows is the main character's own.
        journey.Frames(4);
        Assert.Equal(1, First());
    }

    [Fact]
    public void Players_warm_up_in_jackets_and_play_in_shirts()
    {
        Await(Rehearsal.Play("101 202"));
        // One entry for each figure in the current cut, true if it has a jacket renderer.
        bool[] Jackets() =>
            [.. Player.CurrentCutMotionController!.Object.GetAllBelow<CharaCosCtrl>().Select(static worn => worn.JacketRender != null)];
        Assert.Equal([true, true, true, true, true], Jackets());
        // Long enough to pass from cut 101 into 202.
        journey.Frames(3.5);
        Assert.Equal([false, false, false, false, false], Jackets());
    }

    [Theory]
    [InlineData(1), InlineData(2)]
    public void Each_league_has_its_own_way_onto_the_court(int league)
    {
        // The stadium must be set before Play, which picks the league's own variant of cut 313.
        Await(Rehearsal.SetStadium(league));
        Await(Rehearsal.SetCast([1, 2], []));
        Await(Rehearsal.Play("313"));
        Assert.Equal(Library.CutOf("313", league).Name, Player.CurrentCutMotionController!.Object.Get<CutPerformance>()!.Cut.Block.Name);
    }

    [Fact]
    public void The_sides_change_ends_at_half_time()
    {
        var stadium = Player.GeneratorManager.StadiumObject!.Transform;
        // The button turns the stadium round: a point at depth 15 lands at -15, and a second tap
        // brings it back.
        journey.Do("tap SecondHalf; wait 0.5");
        Assert.Equal(-15, stadium.ToWorld(new(0, 0, 15)).Z, 0.001f);
        journey.Do("tap SecondHalf; wait 0.5");
        Assert.Equal(15, stadium.ToWorld(new(0, 0, 15)).Z, 0.001f);
    }

    [Fact]
    public void A_missing_cut_costume_or_member_is_logged_and_the_chain_goes_on()
    {
        // Parts of the messages expected from the missing cuts, costume, character and card. They
        // are announced before the first load, and the last assertion finds each of them among the
        // faults.
        string[] told = ["cut '4999'", "qv_skill_0099", "costume 123", "Character 999", "Card 999"];
        Array.ForEach(told, journey.Expect);
        Await(
            Rehearsal.SetCast([new DebugCutScenePlayer.Member(1, false, 123, 1), new DebugCutScenePlayer.Member(999, false, 10101, 1)], [])
        );
        PlayThrough("4101 4999 qv_skill_0099 4102");
        Assert.Equal(Written("4101 4102", "voice", 1), string.Join(' ', voices));
        // The unknown character 999 is left out, while character 1 plays on despite his unknown
        // costume.
        Assert.Equal([1], Player.CurrentCutMotionController!.CutPlayMemberDic.Values.Select(static member => member.CharacterId));
        // Even a chain without a single playable cut must report its end, which PlayThrough
        // checks.
        PlayThrough("4999");
        Assert.All(told, words => Assert.Contains(journey.Faults, fault => fault.Contains(words)));
    }

    [Fact]
    public void Plays_pause_loop_stop_and_follow_each_other()
    {
        var data = new CutSceneData { ActionMembers = [.. Rehearsal.Own], BlockMembers = [.. Rehearsal.Rivals] };
        var info = DebugCutScenePlayer.Chain("8111 8111");
        // Makes the second clip the opponent's, so the main place goes to character 21 there and
        // to 1 in the first clip.
        info.CutMotionList[1] = new() { TechniqueCutId = 8111, IsOpponent = true };
        var source = new CutScenePlayer.DirectCutSceneDataSource(info, data, Player.GeneratorManager);
        int Main() => Player.CurrentCutMotionController!.CutPlayMemberDic["offset_chara01"].CharacterId;

        // One cached cut motion serves both clips, each with a cast of its own.
        Await(Player.Play(source, Wrap.Loop, () => cues.Add("looped")));
        Assert.Equal(1, Main());
        // The times fit a chain of about 3 seconds: 2 lies in the second clip, and 1.5 more after
        // the pause gives 3.5, which has wrapped round into the first.
        journey.Frames(2);
        Assert.Equal(21, Main());
        Player.Pause();
        double paused = Director.Time;
        journey.Frames(5);
        Assert.Equal(paused, Director.Time);
        Player.Resume();
        journey.Frames(1.5);
        Assert.Equal(1, Main());
        Player.Stop();
        journey.Frames(4);
        Assert.False(Player.GetCurrentCutCamera()!.IsRunning);

        Await(
            Player.Play(
                source,
                new CutScenePlayer.PlayOption(0.5f, 0.8f),
                () => Player.Play(source, Wrap.Hold, () => cues.Add("second")).Forget()
            )
        );
        // Half of about 3 seconds is 1.5. The end at 0.8 is 2.4, reached within the next second;
        // the callback then starts a second play, which gets the other 3 seconds.
        Assert.Equal(1.5, Director.Time, 1);
        journey.Frames(1 + 3);
        // "looped" is missing, so neither wrapping round nor Stop calls the completion of a
        // looping play.
        Assert.Equal(["second"], cues);
        Assert.True(Player.GetCurrentCutCamera()!.IsRunning);

        // The characters outlive a cut motion that is destroyed while it shows them.
        Player.CutCache.ReleaseInstance();
        // Without the cache, a cut motion is destroyed when the next chain replaces it, so one
        // child is left under the director.
        Player.isCache = false;
        PlayThrough("4101 4102");
        PlayThrough("8111");
        Assert.Single(Director.Object.Children);
        Assert.All(Rehearsal.Own, member => Assert.NotNull(Player.GeneratorManager.GetCharaInstance(member)));

        Player.ShowSpecialSkillNameTextAsync("一つ目", 1).Forget();
        // Cancelling the first name must not take away the second, which is shown right after it.
        Player.CancellSpecialSkillNameText();
        Player.ShowSpecialSkillNameTextAsync("二つ目", 1).Forget();
        journey.Frames(1.5);
        Assert.True(journey.Shows("二つ目"));
    }
}
