/*
 * Runs short story scripts and checks what the score board, the bench, the minimap and the cuts
 * leave on the screen, and that missing data, a pause, a skip or leaving does not hold up the
 * story. The constructor brings a journey to the home scene, from which the reader opens scripts.
 * Run plays a script to its end and demands that it has no faults. Open together with ReadUntil
 * stops in the middle, for tests that act while an overlay is showing.
 */
using System.Numerics;
using System.Text;
using QV;
using QV.ADV;
using QV.Story;
using QV.UI;
using Tarnwick;

namespace Client.Tests;

public sealed class OverlayTests : IDisposable
{
    const string Map = "minimapName=nagihama_silence";

    readonly Journey kept = Journey.Veteran(SceneConstants.HOME);
    readonly StoryReader reader;

    Journey Journey => kept.Entered;

    public OverlayTests()
    {
        reader = new(Journey);
        Journey.See(SceneConstants.HOME);
        Journey.Settle();
    }

    /// <summary>
    /// Looked up on each use, so that it belongs to the script opened last. Outside the story scene
    /// there is none, whatever the ! says.
    /// </summary>
    AdvSceneView View => Journey.App.Scenes.Find<AdvSceneView>()!;
    AdvOverlays Overlays => View.Overlays;

    /// <summary>
    /// Can still be null while the character is not on the stage, which is why the test that leaves
    /// early asks with ?.
    /// </summary>
    A2DModelCore Person(string id) => View.Stage.Characters.GetA2DModel(id)!;

    /// <summary>The script waits at a first line, so that a test sees all of the commands.</summary>
    AdvController Open(string commands) =>
        reader.Open(new TextAsset("sample", Encoding.UTF8.GetBytes($"[import path=house][wear uniform][light][narr]はじめ\n{commands}")));

    /// <summary>
    /// Touches the text before each check, which carries the script past lines that wait for the
    /// reader. Even a condition that is true from the start gets one touch.
    /// </summary>
    void ReadUntil(string what, Func<bool> isSeen) =>
        Journey.Until(
            what,
            () =>
            {
                View.TextAreas.Touch();
                return isSeen();
            }
        );

    /// <summary>Runs the commands to their end, and leaves the scene as they left it.</summary>
    void Run(string commands, int answer = 1)
    {
        var controller = Open(commands);
        // Belongs between opening and reading: the script must reach its end in this mode for the
        // scene to stay as the asserts need it.
        StoryDataController.Instance.TransitionDebugScene();
        reader.ReadToEnd(answer);
        Assert.Empty(controller.Script!.Faults.All);
    }

    /// <summary>
    /// In the cases, 123 is expected to read 12, and a second scoreBoardOn for one school empties
    /// the other side to no title and 0. An animation from 1,1 to 1,-1 leaves 5 and 5 alone: the
    /// left scores do not differ, and the negative right one is not shown.
    /// </summary>
    [Fact]
    public void The_score_board_changes_the_sides_whose_score_differs()
    {
        (string Commands, string Shown)[] cases =
        [
            ("[scoreBoardOn schoolId=2,4 score=123,0]", "白樺学院 12 星見芸術 0"),
            ("[scoreBoardOn schoolId=1,9 score=12,3][scoreBoardOn schoolId=1 score=7]", "凪浜高校 7  0"),
            ("[scoreBoardOn score=10,9][scoreBoardAnimation beforeScore=10,9 score=20,10]", " 20  10"),
            ("[scoreBoardOn score=5,5][scoreBoardAnimation beforeScore=1,1 score=1,-1]", " 5  5"),
            ("[scoreBoardOff][scoreBoardOn score=1,2 isWait=NoWait][scoreBoardOff][scoreBoardOn score=3,4][scoreBoardOff]", " 3  4"),
        ];
        foreach (var (commands, shown) in cases)
        {
            Run(commands);
            var board = Overlays.ScoreBoard.ScoreBoard;
            // Without a school the title is empty but its space remains, so scores of 20 and 10
            // read as " 20  10".
            Assert.Equal(shown, $"{Read(board.LeftSide)} {Read(board.RightSide)}");
        }

        // Digits are pictures, so each is read from the last character of its picture's name
        // before the extension.
        static string Read(AdvScoreBoardSide side) =>
            $"{side.Title} {string.Concat(side.Digits.Select(digit => Path.GetFileNameWithoutExtension(digit!.Name)[^1]))}";
    }

    [Fact]
    public void The_bench_seats_by_height_and_fades_and_tints_all_as_one()
    {
        var grey = QVConstants.ADV.GetAnim2DLayerColor();
        // The id nobody matches no character. Run would fail if that counted as a fault of the
        // script.
        Run("[otoya in 3][riku in 1][benchOn id=riku][benchColor speaker=1][benchOn id=otoya position=0.5,9 scale=0.5][benchOn id=nobody]");
        // Only the first number of position=0.5,9 takes effect. The height is the bench's own
        // -2.4, not 9.
        Assert.True(Vector2.Distance(new(0.5f, -2.4f), Person("otoya").Position) < 0.001f);
        Assert.Equal((1.5f, -1.1f), (Person("otoya").Transform.LocalScale.X, MathF.Round(Person("riku").Position.X, 3)));
        Assert.Equal(grey, Tint());

        // The colour belongs to the image of the whole layer. So benchOff for riku alone takes its
        // alpha to 0, while riku moves to the fading layer and gaku stays on the bench layer.
        Run("[riku seat 1][gaku seat 2][benchColor speaker=1 duration=1][benchOff id=riku duration=1]");
        Assert.Equal(grey with { A = 0 }, Tint());
        Assert.Equal(
            (EAdvAnim2DLayer.FadeAnim2D, EAdvAnim2DLayer.BenchCharacter),
            (Person("riku").Anim2DLayer, Person("gaku").Anim2DLayer)
        );

        Engine.Color Tint() => View.Stage.Layers.GetImage(EAdvAnim2DLayer.BenchCharacter).GetColor();
    }

    [Fact]
    public void The_minimap_reaches_its_end_state_without_a_duration_and_gives_the_character_his_place_back()
    {
        // The map is switched on inside a subroutine that is called only after sota has entered.
        // The unknown name だれか must not disturb the other arrows, and after arrowOff for 陸 only
        // that of 湊 is left. 航 is named twice but selected once, in place of 岳.
        Run(
            $"[subroutineStart label=open][minimapOn id=sota {Map}][subroutineEnd][sota in 4][subroutine label=open]"
                + "[arrowOn name=湊,だれか,陸][arrowOff name=陸][minimapChara name=岳][minimapChara name=航,航]"
        );
        var map = Overlays.MiniMap.Minimap!;
        // The map has moved sota to -1.05. His own place for position 4 is 0.75, as the check
        // after minimapOff shows.
        Assert.Equal((true, 1, -1.05f), (Overlays.MiniMap.IsShown, map.GetAlpha(), MathF.Round(Person("sota").Position.X, 3)));
        Assert.Equal("7(湊)", Assert.Single(map.MinimapCharaActors, actor => actor.GetArrowAlpha() > 0).NameText);
        Assert.Equal("11(航)", Assert.Single(map.MinimapCharaActors, actor => actor.IsSelected).NameText);

        // Data with a single player: the actors that were filled before must become inactive
        // instead of keeping their old players.
        map.SetMinimapData(new("short", null, [map.MinimapCharaActors[3].ActorData!], new(null, default)));
        Assert.Single(map.MinimapCharaActors, actor => actor.Object.IsActive);

        Run($"[sota in 4][minimapOn id=sota {Map} duration=1][minimapChara name=航][minimapOff duration=1]");
        Assert.Equal((false, 0.75f), (Overlays.MiniMap.IsShown, MathF.Round(Person("sota").Position.X, 3)));
        Assert.DoesNotContain(Overlays.MiniMap.Minimap!.MinimapCharaActors, actor => actor.IsSelected);
    }

    [Fact]
    public void Missing_data_shows_nothing_and_the_story_goes_on()
    {
        // Announced before the scripts run, because the warnings are logged while they do.
        foreach (string warning in (string[])["nowhere", "is left out", "qv_adv_00009", "qv_ball_07", "without its main character"])
            Journey.Expect(warning);
        string[] cases =
        [
            "[sota in 3][minimapOff][arrowOn name=湊][minimapChara name=湊][minimapBenchOff][benchOff id=nobody]",
            $"[minimapOn id=nobody {Map}][minimapOff]",
            "[sota in 3][minimapOn id=sota][minimapOn id=sota minimapName=nowhere][minimapBenchOn id=sota minimapName=nowhere]",
            "[playCut][playCut mainCharaId=999][playCut cutMotionId=9 mainCharaId=1][playCut cutMotionId=9 isCommonCut=false]",
            "[playCut cutMotionId=4105 mainCharaId=1 ballId=7][playCut cutMotionId=4105]",
        ];
        foreach (string commands in cases)
        {
            // Run also asserts that the script has no faults, so missing data may lead to a
            // warning but not to a script fault.
            Run(commands);
            Assert.False(Overlays.MiniMap.IsShown);
        }
        // Empty text, a JSON null, an object without fields and a null among the players are all
        // answered with null, not with an exception.
        Assert.All(
            ["", "null", "{}", """{"name":"a","players":[null],"ballX":0,"ballY":0}"""],
            text => Assert.Null(MinimapContent.Read(text))
        );
    }

    [Fact]
    public void Each_command_plays_its_own_cut_after_a_failed_one_and_a_branch_that_was_not_taken()
    {
        Journey.Expect("is left out");
        // The cut with motion 2 is the third playCut of the script but the first that really
        // plays: the one before the choice fails, and case 1 is not taken. Finding a command's cut
        // by counting those already played would give the wrong one.
        Open(
            "[playCut mainCharaId=999][selection 1=左 2=右][case 1][playCut cutMotionId=4105 mainCharaId=1][case 2]"
                + "[playCut cutMotionId=2 isCommonCut=false mainCharaId=5 friendCharaId=3 isGoleiro=true captainCharaId=20001003][join 2][narr]おわり"
        );
        ReadUntil("the choice", () => View.Selection.IsInSelection);
        Journey.Do("wait 0.5; tap 右");
        Journey.Until("the cut", () => Overlays.PlayCut.Playing != null);
        Assert.Equal(60, Journey.App.FrameRate);
        var cut = Overlays.PlayCut.Playing!;
        Assert.Equal("qv_adv_00002", cut.Info.CutMotionList[0].AssetFileName);
        // Character 5 is the goalkeeper through isGoleiro, and captainCharaId=20001003 makes
        // character 3 the captain.
        Assert.Equal(
            [(5, true, false), (3, false, true)],
            cut.Data.ActionMembers.Select(one => (one.CharacterId, one.IsGoleiro, one.IsCaptain))
        );
        // After the paused stretch it must be the very same cut object, neither ended nor followed
        // by another.
        Journey.App.SetPaused(true);
        Journey.Frames(30);
        Assert.Same(cut, Overlays.PlayCut.Playing);
        Journey.App.SetPaused(false);
        Journey.Do("wait おわり");
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_stadium_stays_only_behind_a_held_frame(bool isHeld)
    {
        // endTime=0.2 cuts the motion short, and continuePlayCut alone decides whether its last
        // frame stays. The stadium must be active exactly when it does.
        Run($"[playCut cutMotionId=4105 mainCharaId=1 endTime=0.2 continuePlayCut={(isHeld ? 1 : 0)}]");
        Journey.Frames(1);
        Assert.Equal(isHeld, Overlays.PlayCut.Player!.GeneratorManager.StadiumObject!.IsActive);
    }

    /// <summary>
    /// Each case is left twice, once by the menu's skip and once by going home directly. The
    /// scripts cannot finish early by themselves: they have durations of 99, several cuts in a row,
    /// or a goto that loops for ever. The last case is left at the first check, without waiting for
    /// a cut to appear.
    /// </summary>
    [Fact]
    public void Skipping_or_leaving_in_the_middle_of_an_overlay_leads_out()
    {
        const string cut = "[playCut cutMotionId=2 isCommonCut=false mainCharaId=2 friendCharaId=1]";
        (string Commands, Func<bool> IsUnderWay)[] cases =
        [
            ("[riku in 3][benchOn id=riku duration=99]", () => Person("riku")?.Anim2DLayer == EAdvAnim2DLayer.BenchCharacter),
            ($"[riku in 3][minimapOn id=riku {Map} duration=99 isWait=NoWait][minimapChara name=陸]", () => Overlays.MiniMap.IsShown),
            (
                "[gotoLabel label=again][scoreBoardOn][scoreBoardAnimation score=1,1][scoreBoardOff][goto label=again]",
                () => Overlays.ScoreBoard.ScoreBoard.IsShown
            ),
            (cut + cut, () => Overlays.PlayCut.Playing != null),
            (cut + cut + cut + cut, () => true),
        ];
        // Taken before any cut has played, because a cut changes the frame rate and each way out
        // must restore it.
        int rate = Journey.App.FrameRate;
        foreach (var (commands, isUnderWay) in cases)
        foreach (bool skips in (bool[])[false, true])
        {
            Open(commands);
            ReadUntil(commands, isUnderWay);
            if (skips)
                Journey.Do("tap OpenMenu; tap Skip; wait 0.5; tap Button0");
            else
                Navigation.Go(SceneConstants.HOME).Forget();
            // The button またあとで may come up on the way. A check that taps it counts as not yet
            // home, so the wait goes on until there is nothing to tap and the story scene is gone.
            Journey.Until("home", () => !Journey.TryTap("またあとで") && Journey.App.Scenes.Find(SceneConstants.ADVSCENE) == null);
            Journey.See(SceneConstants.HOME);
            Assert.Null(Journey.App.Scenes.Find<QV.CutScene.CutScenePlayer>());
            Assert.Equal(rate, Journey.App.FrameRate);
        }
    }

    public void Dispose() => Journey.Dispose();
}
