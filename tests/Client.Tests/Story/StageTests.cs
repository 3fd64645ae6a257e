/*
 * Runs bracketed commands on the stage of the story test scene and checks where characters,
 * layers, pictures, fades and sounds end up. Run hands a script to the playground's Continue,
 * which works on the stage as the previous script left it, so the order of steps within a test
 * matters. Finish drives the app until the script's task ends. xUnit creates the class anew for
 * each test, so each begins with a fresh journey, in which characters a and b already stand at
 * -0.75 and 0.75.
 */
using System.Numerics;
using QV;
using QV.ADV;
using QV.Sound;
using QV.Story;
using QV.Tools;
using Scenario.Scripts;
using static QV.ADV.EAdvAnim2DLayer;

namespace Client.Tests;

public sealed class StageTests : IDisposable
{
    readonly Journey game = new(SceneConstants.ADVTEST_SCENE);
    readonly StagePlayground playground;

    public StageTests()
    {
        // The scene must be reached before the next line, since Find gives the playground only
        // once it is there.
        game.See(SceneConstants.ADVTEST_SCENE);
        playground = game.App.Scenes.Find<StagePlayground>()!;
    }

    AdvStage Stage => playground.Stage;

    A2DModelCore Person(string id) => Stage.Characters.GetA2DModel(id)!;

    /// <summary>
    /// Steps the app until the script is done. GetResult then throws whatever the script threw, so
    /// a failed script fails the test.
    /// </summary>
    void Finish(Task script)
    {
        game.Until("the end of the script", () => script.IsCompleted || Hurry());
        script.GetAwaiter().GetResult();

        // Is called only while the script is unfinished, and returns false so that Until goes on.
        // Its use is the side effect: when the app has settled and only time is missing, it lets
        // some pass at once.
        bool Hurry()
        {
            if (game.App.IsSettled)
                game.Frames(0.1);
            return false;
        }
    }

    void Run(string script) => Finish(playground.Continue(script));

    [Fact]
    public void The_samples_use_every_command_without_a_fault()
    {
        // Uses Play with the opening in front instead of Continue, so that no sample depends on
        // the one before it.
        foreach (var (_, script) in StageSamples.All)
            Finish(playground.Play(StageSamples.Opening + script));
        Assert.Empty(game.Faults);
        string all = string.Concat(StageSamples.All.Select(static sample => sample.Script));
        // The keyword must be followed by a space or a closing bracket, so [shakeStop] does not
        // count as a use of shake. The opening is not part of this text, so a command that occurs
        // only there is reported.
        Assert.All(playground.Registry.Commands.Keys, keyword => Assert.Matches($@"\[{keyword}[ \]]", all));
    }

    [Fact]
    public void Commands_end_when_what_they_name_is_missing()
    {
        Array.ForEach(["none", "anim2d_0000", "sample:"], game.Expect);
        // Nearly everything here names something that does not exist, with a duration of 999. A
        // command that waited for its missing target would hold up the script that long.
        Run(
            "[anim2dCharacter id=x characterId=nobody][anim2dFadeIn id=x duration=999][anim2dZoomIn id=x duration=999]"
                + "[anim2dZoomOut duration=999][cutInOn leftCharaId=a rightCharaId=x duration=999][cutInOff duration=999]"
                + "[maskFadeOut path=../none duration=999][crossFade id=ground crossID=x alpha=1 duration=999][2dShow id=x duration=999]"
                + "[2dParticle id=x path=none duration=999][ComicIconParticle anim2DCharaID=x duration=999][2dShake id=x][shakeStop]"
                + "[anim2dUpdate id=a animation=none position=1,1 duration=999][imageEffect name=none label=Sepia][2d id=x layer=l path=../none]"
        );
        Assert.Empty(playground.Faults.All);
        // Still only a and b: x was never created. The update with the missing animation has not
        // moved a to 1 either, and the cut-in has closed.
        Assert.Equal((2, -0.75f, false), (Stage.Characters.All.Count, Person("a").Position.X, Stage.CutIn.IsShown));

        // Faulty commands wait for a finger on the screen.
        game.App.Input.Send(new(InputKind.PointerDown) { Pointer = Input.Mouse });
        // Of these five commands the first four are faulty. The last is valid and removes b, which
        // leaves a as the one character.
        Run("[fade duration=1][2dScale id=y][anim2dUpdate][anim2dMobCharacter id=m characterId=Minato][anim2dUnLoad id=b]");
        Assert.Equal((4, 1), (playground.Faults.All.Count, Stage.Characters.All.Count));
    }

    /// <summary>
    /// The arrays give a, b and c in this order, and each step continues from the one before. In
    /// the second step c becomes the speaker while still faded out: a loses the speaker's layer at
    /// once, but c stays on FadeAnim2D and reaches SpeakerAnim2D only with its fade-in in the
    /// third.
    /// </summary>
    [Fact]
    public void Layers_and_order_follow_speakers_fades_and_replacements()
    {
        (string Script, EAdvAnim2DLayer[] Layers, int[] Orders)[] steps =
        [
            ("[anim2dCharacter id=c characterId=gaku anim2dLayer=1]", [SpeakerAnim2D, Anim2D, FadeAnim2D], [2, 1, 2]),
            ("[anim2dSpeaker id=c]", [Anim2D, Anim2D, FadeAnim2D], [2, 1, 2]),
            ("[anim2dUpdate id=a speaker=true][anim2dFadeIn id=c duration=0.2]", [Anim2D, Anim2D, SpeakerAnim2D], [2, 1, 2]),
            ("[anim2dSpeaker id=c]", [Anim2D, Anim2D, SpeakerAnim2D], [2, 1, 3]),
            ("[anim2dOrder id=c order=0]", [Anim2D, Anim2D, SpeakerAnim2D], [2, 2, 3]),
            ("[anim2dCharacter id=a characterId=sota anim2dLayer=1][anim2dSpeaker id=c]", [Anim2D, Anim2D, SpeakerAnim2D], [2, 1, 3]),
            ("[anim2dFadeOut id=c duration=0.2][anim2dSpeaker all=true]", [SpeakerAnim2D, SpeakerAnim2D, FadeAnim2D], [2, 1, 3]),
            ("[anim2dSpeaker][anim2dMask id=c]", [Anim2D, Anim2D, SpeakerAnim2D], [2, 1, 3]),
        ];
        foreach (var (script, layers, orders) in steps)
        {
            Run(script);
            A2DModelCore[] people = [Person("a"), Person("b"), Person("c")];
            Assert.Equal(layers, people.Select(static person => person.Anim2DLayer));
            Assert.Equal(orders, people.Select(static person => person.SortingOrder));
        }
        // Who does not speak is darkened: a ends at 0.6, the speaker c at full brightness.
        Assert.Equal((0.6f, 1f), (Person("a").A2DDeformModel.Color.R, Person("c").A2DDeformModel.Color.R));
        // The sorting order must also show in the place among the objects: a has 2 and b has 1, so
        // a comes later.
        Assert.True(Person("a").Object.Place > Person("b").Object.Place);

        Run("[renderOrder id=1,9,0 order=6,0,5]");
        Assert.Equal((0, 6), (Stage.Layers.GetImage(Anim2D).Object.Place, Stage.Layers.GetImage(SpeakerAnim2D).Object.Place));
    }

    [Fact]
    public void A_restarted_or_stopped_shake_leaves_its_object_in_place()
    {
        // Must run before the table below is built, because the table looks up the picture s at
        // once.
        Run("[2d id=s layer=l path=Image/Passchat/stamp_001 position=10,20]");
        (RectTransform Target, string Shake, string Stop)[] shakes =
        [
            (Stage.ShakeTarget.Rect, "shake width=10", "shakeStop"),
            (Stage.Graphics.GetSpritePresenter("s")!.Rect, "2dShake id=s duration=0.5 loop=true", "2dShakeStop id=s"),
            (Person("a").Rect, "anim2dShake id=s charaID=a width=0.1 shakeType=1", "anim2dShakeStop id=s"),
        ];
        foreach (var (target, shake, stop) in shakes)
        {
            // The place before any shake, to which each stop has to return the target.
            var rest = target.AnchoredPosition;
            // The second shake starts while the first has the target out of place. If it took that
            // spot for the resting place, the stop would leave the target there.
            Run($"[{shake}][wait time=0.2][{shake}][wait time=0.2]");
            // Proves that the target really moves, since one that never shook would pass the other
            // checks too. It waits because a shake can cross the resting place in any single
            // frame.
            game.Until("the shake", () => target.AnchoredPosition != rest);
            Run($"[{stop}][wait time=0.1]");
            Assert.Equal(rest, target.AnchoredPosition);
            // The stop arrives within the delay of 0.3, and the wait of 0.6 reaches beyond it. A
            // start that was only postponed would show in the next check.
            Run($"[{shake} delay=0.3][{stop}][wait time=0.6]");
            Assert.Equal(rest, target.AnchoredPosition);
        }
    }

    [Fact]
    public void A_cut_in_gives_everybody_back_as_he_was_and_always_closes()
    {
        game.Expect("no motion 'none'");
        // Mirrors and enlarges a first, so that a cut-in has to restore these values and cannot
        // pass by setting defaults. Mirroring shows as a negative X scale, hence -1.2 below.
        Run("[anim2dUpdate id=a inversion=true scale=1.2]");
        foreach (
            string cutIn in (string[])
                [
                    "[cutInOn leftCharaId=a rightCharaId=b leftAnimation=none duration=0.2][cutInOff duration=0.2]",
                    "[cutInLinkOn id=b][cutInLinkSecondOn id=a][cutInLinkSecondOn id=a viewType=2][cutInLinkOff]",
                    "[cutInOn leftCharaId=a rightCharaId=b][anim2dUnLoad id=b][cutInOff]",
                ]
        )
        {
            // The three scripts cover an animation that is missing, the same character entering
            // the second place twice, and a character unloaded while the cut-in shows him.
            Run(cutIn);
            Assert.Equal((new Vector2(-0.75f, 0), new Vector3(-1.2f, 1.2f, 1.2f)), (Person("a").Position, Person("a").Rect.LocalScale));
            Assert.False(Stage.CutIn.IsShown);
            // During a cut-in the layer's camera may draw elsewhere. Afterwards it must draw into
            // its own layer's image again, or the characters would not appear in their place.
            Assert.Same(Stage.Layers.GetImage(Anim2D), Stage.Layers.Cameras.GetCamera(Anim2D).Target);
        }
    }

    [Fact]
    public void Fades_zooms_and_icons_end_at_their_values()
    {
        var ground = Stage.Graphics.GetSpritePresenter("ground")!;
        // The crossfade names ground as both the old and the new picture, and must leave it fully
        // visible although alpha=0 is given.
        Run("[fade color=#FF000080 alpha=1 duration=0.2][transFadeIn type=Up duration=0.2][crossFade id=ground crossID=ground alpha=0]");
        // alpha=1 means the whole cover, not an opaque one: the colour keeps its own alpha of 80
        // hexadecimal, about one half.
        Assert.Equal(
            (Color.Parse("#FF000080"), -Vector2.UnitX, 1f),
            (Stage.Fades.Cover, Stage.Fades.Transition.Cover.Offset, ground.Image.Alpha)
        );

        Run("[anim2dPosition id=a position=0.25,0][anim2dZoomIn id=a scale=1 duration=0.2]");
        // The camera takes the X of a, 0.25, and halves its size from 2 to 1. The ground is moved
        // against it, to the left and down, and the zoom out must undo both.
        Assert.Equal((new Vector2(0.25f, 0.3f), 1f), (Stage.Layers.Cameras.Position, Stage.Layers.Cameras.Size));
        Assert.Equal(new(-200, -300), ground.Rect.AnchoredPosition);
        Run("[anim2dZoomOut]");
        Assert.Equal((2f, Vector2.Zero, 1f), (Stage.Layers.Cameras.Size, ground.Rect.AnchoredPosition, ground.Rect.LocalScale.X));

        // The icon is made while a stands at 0.25, and a then moves by 0.75 to 1. At 437.5 pixels
        // for each unit that is 328.125, so the icon goes from 168.75 to 496.875.
        Run(
            "[2dComicIcon id=i layer=l path=Image/ADV/Manpu/adv_manpu_01 anim2DCharaID=a position=100,300][anim2dPosition id=a position=1,0]"
                + "[ComicIconParticle path=Particle/ADV/manpu_06_note anim2DCharaID=a position=0,9][ComicIconParticle anim2DCharaID=b]"
                + "[anim2dPosition id=b position=2,0 duration=0.2]"
        );
        // An icon moves as far as its character does.
        Assert.Equal(new(168.75f + 0.75f * 437.5f, 300), Stage.Graphics.GetSpritePresenter("i")!.Rect.AnchoredPosition);
        // The particle of a is made after his move and stays at 175. That of b goes along from
        // 0.75 to 2, which is 1.25 units: 131.25 + 546.875 = 678.125.
        Assert.Equal(
            [175, 131.25f + 1.25f * 437.5f],
            Stage.Object.GetAllBelow<ComicIconParticleExecutor>().Select(static icon => icon.Rect.AnchoredPosition.X)
        );
    }

    [Fact]
    public void A_hidden_character_picture_takes_its_face_along()
    {
        Run("[2dCharacter id=c path=Image/Passchat/stamp_003][2dFace id=c path=Image/Passchat/stamp_004][2dHide id=c]");
        // ToList keeps these very objects, so the check after 2dShow looks at the same images that
        // were hidden.
        var images = Stage.Pictures.GetSpriteModel("c")!.Presenter!.Object.GetAllBelow<Image>().ToList();
        Assert.All(images, static image => Assert.Equal(0, image.Alpha));
        Run("[2dShow id=c]");
        Assert.All(images, static image => Assert.Equal(1, image.Alpha));
    }

    /// <summary>
    /// a stands at -0.75, so b is to his right at 0 and to his left at -1.5, and the side decides
    /// which parameter may rise. A neighbour who has faded out no longer counts, and mirroring a
    /// swaps the sides.
    /// </summary>
    [Theory]
    [InlineData("[anim2dPosition id=b position=0,0]", FigureParameter.Chest)]
    [InlineData("[anim2dPosition id=b position=0,0][anim2dFadeOut id=b]", FigureParameter.Nape)]
    [InlineData("[anim2dPosition id=b position=-1.5,0]", FigureParameter.Nape)]
    [InlineData("[anim2dPosition id=b position=-1.5,0][anim2dUpdate id=a inversion=true]", FigureParameter.Chest)]
    public void No_arm_is_raised_before_a_neighbour(string setting, FigureParameter arm)
    {
        Run(setting + "[anim2dAnimation id=a animation=laugh][wait time=0.6]");
        // Looks at both parameters, so it fails if the wrong one rises, if both do, or if neither
        // does.
        Assert.Equal(
            [arm],
            new[] { FigureParameter.Nape, FigureParameter.Chest }.Where(each => Person("a").A2DDeformModel.Pose[each] > 0.5f)
        );
    }

    [Fact]
    public void A_tap_ends_titles_and_captions_and_leaving_ends_any_wait()
    {
        // Started without Finish, because the script can go on only after the taps below.
        var script = playground.Continue("[titleAnimation text=題,第1話,余り][endAnimation duration=0]");
        game.Tap("Tap");
        game.Frames(15);
        // The title takes two texts and drops the third. After the long wait the script is still
        // not complete, even with duration=0, so the end caption too is waiting for a tap.
        Assert.Equal((("題", "第1話"), "おしまい", false), (Stage.Title.Texts, Stage.Caption.Telop.Text, script.IsCompleted));
        game.Tap("Tap");
        Finish(script);

        script = playground.Continue(
            "[fade alpha=1 duration=999 isWait=NoWait][anim2dPosition id=a position=1,0 duration=999 isWait=NoWait][wordTelop]"
        );
        // Destroys the stage while a fade and a move run on unawaited and wordTelop waits for its
        // tap. The script must then end within a moment and leave no fault behind.
        Stage.Object.Destroy();
        game.Frames(0.1);
        Assert.True(script.IsCompleted);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void A_voice_moves_its_speaker_and_holds_auto_mode_whatever_starts_beside_it()
    {
        var state = StoryDataController.Instance;
        var sound = RIVudadAroduvo.Instance!;
        // The mode and episode are selected before the cue sheet is asked for and before a voice
        // plays.
        state.Select(StoryManager.Mode.School, 10001);
        string sheet = state.GetSchoolCueSheet(10001);
        // The whistle starts just before the voice and is not waited for, so both sound together.
        // The voice must still be the one that moves the mouth and holds back the next message.
        string voice = $"[SE cueSheet=Se_Whistle_Outdoor pitch=600 isWait=NoWait][Voice id=a value=1 cueSheet={sheet} cueName={sheet}_001]";
        state.IsAdvVoicePlay = true;
        playground.Messages!.IsAutoPlaying = true;
        var script = playground.Continue(voice);
        game.Until("an open mouth", () => Person("a").A2DDeformModel.Pose[FigureParameter.MouthA] > 0.1f);
        // Only the speaker's mouth moves, and the script does not end while he is speaking.
        Assert.Equal((0, false), (Person("b").A2DDeformModel.Pose[FigureParameter.MouthA], script.IsCompleted));
        Assert.Equal($"{sheet}_001", ScenarioLogger.AudioCueName);
        Finish(script);
        Assert.True(sound.IsVoicePlayEnd && playground.Messages.IsEndVoice);
        Assert.True(playground.Messages.IsAutoNextMessage);
        // Playing a line again from the log must hold back auto mode just as the script's own
        // voice did.
        Stage.Sound.OnLogDialogPlayVoice(sheet, $"{sheet}_001", isLipsync: true);
        Assert.False(playground.Messages.IsAutoNextMessage);

        state.IsAdvVoicePlay = false;
        // With voices switched off the same script still runs to its end, and no voice is playing
        // after it.
        Run(voice + "[wait time=0.1]");
        Assert.False(sound.IsVoicePlaying);
    }

    public void Dispose() => game.Dispose();
}
