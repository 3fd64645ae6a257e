/*
 * Plays practice drills in the preview scene and watches them frame by frame for fail animations,
 * the height of the feet, music and voices. Each test hands Play a callback that gathers what it
 * sees in local variables. Play starts the drill, calls the callback before each frame of 1/60
 * second until the drill completes or its time limit passes, and returns the drill. The assertions
 * then judge what was gathered.
 */
using Performances;
using Performances.Drills;
using QV.Sound;
using QV.Tools;
using R3;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Client.Tests;

public sealed class SpotDrillTests
{
    [Fact]
    public void A_failure_is_the_main_players_alone_unless_the_others_are_his_audience()
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        (string Drill, string[] FailMotions)[] cases =
        [
            ("JumpSquat", ["JumpsquatFail", "", ""]),
            ("AfternoonTea", ["AfternoonteaFail", "", ""]),
            ("BallPolish", ["BallpolishFail", "", ""]),
            ("Analysis", ["AnalysisMultiFail01", "AnalysisMultiFail02", "AnalysisMultiFail03"]),
            ("Karaoke", ["", "KaraokeaudienceFailLoop", "KaraokeaudienceFailLoop"]),
        ];
        foreach (var (name, expected) in cases)
        {
            // Holds the first fail clip of each player. TryAdd ignores later ones, so a clip that
            // follows within the same failure does not replace it.
            Dictionary<Player, string> first = [];
            var drill = Play(
                journey,
                new(name, 3, StartType.Right, ResultType.Fail),
                drill =>
                {
                    foreach (var player in drill.Players)
                        if (player.GetSkeletonAnimation().Playing()?.Clip?.Name is { } clip && clip.Contains("Fail"))
                            first.TryAdd(player, clip);
                }
            );
            // Cast gives the order of the expected names, and a player without a fail clip counts
            // as an empty string. For JumpSquat the first of the cast has JumpsquatFail and the
            // other two have nothing.
            Assert.Equal(expected, drill.Cast.Select(player => first.GetValueOrDefault(player, "")));
        }
    }

    [Fact]
    public void The_long_rope_passes_only_under_feet_that_are_in_the_air()
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        List<float> heights = [];
        bool wasInFront = false;
        Play(
            journey,
            new("LongRope", 1),
            drill =>
            {
                // Takes the first line that has points at all, and follows its point 16, so the
                // line needs at least 17 points.
                var middle = drill.Object.GetAllBelow<FieldLine>().First(static line => line.Points.Count > 0).Points[16];
                // Only the change from in front to behind counts as a pass. If the point lies 0.2
                // before the player in one frame and 0.1 behind him in the next, one height is
                // noted; on the way back nothing is.
                bool isInFront = middle.Z < drill.Main.Position.Z;
                if (wasInFront && !isInFront)
                    heights.Add(drill.Main.PointOf("root").Y);
                wasInFront = isInFront;
            }
        );
        // The count comes first, because Assert.All would also accept an empty list.
        Assert.Equal(6, heights.Count);
        Assert.All(heights, static height => Assert.True(height > .5f, $"His feet are at {height}"));
    }

    [Theory]
    [InlineData(1), InlineData(2)]
    public void A_drills_own_tune_is_never_heard_with_the_courses_music_nor_with_the_results(int speed)
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        Time.Scale = speed;
        foreach (var (name, tune) in ((string, string)[])[("Dancing", "Dance"), ("Karaoke", "Karaoke"), ("WhackAMole", "Whac-A-Mole")])
        {
            bool hasTune = false;
            bool clash = false;
            // The course's music is started again for each drill, so that it is playing when the
            // drill begins and a clash could be heard.
            journey.Await(RIVudadAroduvo.Instance!.LoadBgm("Bgm_Practice"));
            journey.Await(RIVudadAroduvo.Instance.PlayBgm("Bgm_Practice"));
            Play(
                journey,
                new(name, 1),
                drill =>
                {
                    // A lazy query: each Contains below runs it again, but within the same frame,
                    // so both judge the same moment.
                    var heard = App
                        .Current.Audio.Playing.Where(static one => one.State == PlayState.Playing)
                        .Select(static one => one.CueSheet);
                    bool isTune = heard.Contains($"Me_Practice_{tune}");
                    hasTune |= isTune;
                    clash |= isTune && heard.Contains("Bgm_Practice");
                }
            );
            // The name is in both tuples only so that a failure tells which drill it was.
            Assert.Equal((name, true, false), (name, hasTune, clash));
            Assert.DoesNotContain(App.Current.Audio.Playing, one => one.CueSheet == $"Me_Practice_{tune}" && !one.IsOver);
        }
    }

    [Fact]
    public void No_player_cuts_off_anothers_cry()
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        // The highest number of voices open in any one frame. If each cry ended the one before it,
        // this would stay at 1.
        int most = 0;
        Play(
            journey,
            new("JumpSquat", 3),
            // A cry that is still being made counts too: how long that takes depends on the machine.
            _ => most = Math.Max(most, App.Current.Audio.Playing.Count(static one => !one.IsOver && one.CueSheet.StartsWith("Voice_")))
        );
        Assert.True(most > 1);
    }

    static PracticeBase Play(Journey journey, PracticePreviewArgs args, Action<PracticeBase> eachFrame)
    {
        journey.See(ScenePracticePresenter.Preview);
        var drill = journey.Await(journey.App.Scenes.Find<ScenePracticePresenter>()!.GoForwardAsync(args));
        bool isOver = false;
        // Disposed on return, so the subscription does not outlive this drill when a test plays
        // several in one journey.
        using var watch = drill.OnCompletedAsObservable.Subscribe(_ => isOver = true);
        journey.App.Drawing.IsHidden = true;
        // The frame is the loop's step, so the callback sees the drill's state before the first
        // frame, and is not called after the frame that completes it.
        for (double limit = Time.Now + PracticeBase.TimeLimit; !isOver && Time.Now < limit; journey.App.Frame(1 / 60.0))
            eachFrame(drill);
        return drill;
    }
}
