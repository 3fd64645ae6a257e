/*
 * Checks how a head combines expressions, timeline weights, lip movement and blinks into the face
 * that is shown. The constructor builds a person and takes its CharaHead, FaceView and BlinkCtrl,
 * which belong to the same head object. Tests set values on the head or the blink control, let
 * frames pass and read the result from face.Shown.
 */
using Art.World3D;
using QV.Chara;
using QV.CutScene;
using Eye = Art.World3D.Eye;

namespace Game.Tests.People3D;

public sealed class HeadTests : CharacterTest
{
    readonly CharaHead head;
    readonly FaceView face;
    readonly BlinkCtrl blink;

    public HeadTests()
    {
        head = Person().Head!;
        face = head.Object.Get<FaceView>()!;
        blink = head.Object.Get<BlinkCtrl>()!;
        // Random blinking would make the eyes depend on chance, so tests that need it start it
        // themselves with fixed times.
        blink.StopRandom();
    }

    /// <summary>The left eye in each of some frames: o is open, - closed.</summary>
    string Eyes(int frames, Action? eachFrame = null) =>
        string.Concat(
            Enumerable
                .Range(0, frames)
                .Select(_ =>
                {
                    // The action runs before the frame, so its effect is part of the picture
                    // recorded for that frame.
                    eachFrame?.Invoke();
                    Frames(1, 0.125);
                    return face.Shown.Left == Eye.Closed ? '-' : 'o';
                })
        );

    [Fact]
    public void Every_named_face_shows_its_own_pictures() =>
        Assert.All(
            Faces.All,
            look =>
            {
                head.SetTimelineFaceWeight(Faces.Of(look.Name));
                Frames();
                // The face "shut" is checked for closed eyes instead of the picture its entry
                // names.
                Assert.Equal(
                    (look.Name == "shut" ? Eye.Closed : look.Eye, look.Brow, look.Mouth),
                    (face.Shown.Right, face.Shown.Brow, face.Shown.Mouth)
                );
            }
        );

    /// <summary>
    /// Weights of 0.4 and 0.3 are too small and leave Sad in place. With 0.6 and 0.8 the larger one
    /// decides and gives Happy. A smile of exactly 0.5 is already enough to replace Sad, here with
    /// Normal.
    /// </summary>
    [Theory]
    [InlineData(0.4f, 0.3f, ExpressionType.Sad), InlineData(0.6f, 0.8f, ExpressionType.Happy), InlineData(0.5f, 0, ExpressionType.Normal)]
    public void A_timeline_changes_the_expression_only_above_a_half(float smile, float happy, ExpressionType expected)
    {
        head.SetTimelineFaceWeight(new FaceExpressionSettingData(Sad: 1));
        head.SetTimelineFaceWeight(new FaceExpressionSettingData(smile, happy));
        Assert.Equal(expected, head.Expression);
    }

    [Theory]
    [InlineData("calm", Mouth.A, Mouth.Calm), InlineData("smile", Mouth.Laugh, Mouth.Smile), InlineData("grit", Mouth.A, Mouth.Grit)]
    public void Vowels_take_the_mouth_and_give_it_back(string name, Mouth speaking, Mouth after)
    {
        head.SetTimelineFaceWeight(Faces.Of(name));
        // The first amount, 0.9, is the strongest and opens the mouth as A, but on a smiling face
        // the same amounts show a laugh.
        head.SetLipMorphAmount([0.9f, 0.2f, 0, 0.3f, 0.1f]);
        Frames();
        Assert.Equal(speaking, face.Shown.Mouth);
        head.ResetLipAmount();
        head.SetTimelineFaceWeight(Faces.Of(name));
        Frames();
        Assert.Equal(after, face.Shown.Mouth);
    }

    [Fact]
    public void A_face_of_the_tables_holds_against_the_timeline_and_calms_down_by_itself()
    {
        const int Laugh = 4;
        head.SetCharaHeadExpressionByMasterId(Laugh);
        Frames(5);
        // While the face from the tables is held, neither the timeline's sad face nor a faint lip
        // amount of 0.1 may change it.
        head.SetTimelineFaceWeight(Faces.Of("sad"));
        head.SetLipMorphAmount([0, 0, 0, 0, 0.1f]);
        Frames();
        Assert.Equal((Eye.Joy, Mouth.Smile, 1), (face.Shown.Left, face.Shown.Mouth, face.HeadShapes.CheekWeight));

        Frames(20);
        Assert.Equal(Eye.Open, face.Shown.Left);
        // The reset ends the hold and clears the cheeks, so the sad face can now take effect.
        head.ResetExpressionWeight();
        head.SetTimelineFaceWeight(Faces.Of("sad"));
        Frames();
        Assert.Equal((Brow.Sad, 0), (face.Shown.Brow, face.HeadShapes.CheekWeight));
    }

    [Fact]
    public void An_expression_with_its_own_eyes_does_not_blink()
    {
        var presets = new ExpressionPresets();
        // The added blend closes the eyes itself. A blink on top would close them twice, so its
        // weight must stay 0 until the expression is reset.
        presets.GetPreset(ExpressionType.Happy)!.Blends.Add(new("eye_grp1.face_03_happy_R", 1, ExpressionBlendType.EyeClose));
        var eyes = new FaceShapes("qv_eye", ["eye_grp1.face_blink_L"]);
        var own = new CharaHead(presets, eyes, new("qv_head", []));
        own.SetExpressionBlendShapeWeight(ExpressionType.Happy, 1);
        own.SetEyeClosure(100, 100);
        Assert.Equal(0, eyes.Weights[0]);
        own.ResetExpressionWeight();
        own.SetEyeClosure(100, 100);
        Assert.Equal(100, eyes.Weights[0]);
    }

    [Fact]
    public void Blinks_come_by_their_interval_also_under_a_face_clip_and_a_stop_lets_the_last_one_end()
    {
        // A blink lasts 0.25 seconds and the interval has equal bounds, so nothing is random. With
        // frames of 0.125 the eyes close at 0.25, open at 0.5 and close again at 0.875, since the
        // interval of 0.625 runs from start to start. These eighths are exact in binary, so no
        // rounding shifts a frame.
        blink.Init(0.25f, 0.625f, 0.625f);
        blink.StartRandom(0.25f);
        Assert.Equal("o--ooo-", Eyes(7, () => head.SetTimelineFaceWeight(Faces.Of("smile"))));
        blink.StopRandom();
        // The blink begun at 0.875 still has one closed frame to go, and no other follows it.
        Assert.Equal("-ooooooo", Eyes(8));
    }

    [Fact]
    public void A_blink_neither_opens_shut_eyes_nor_outlasts_its_object()
    {
        // Blinks follow each other closely here, so the six frames include ends of blinks, where
        // the eyes could wrongly open.
        blink.Init(0.125f, 0.25f, 0.25f);
        blink.StartRandom(0);
        head.SetTimelineFaceWeight(Faces.Of("shut"));
        Assert.Equal("------", Eyes(6));

        blink.OneBlink();
        // The object is switched off in the middle of a blink; the closure must return to zero
        // although the blink cannot run to its end.
        head.Object.IsActive = false;
        Assert.Equal((0, 0), head.EyeClosure);
    }
}
