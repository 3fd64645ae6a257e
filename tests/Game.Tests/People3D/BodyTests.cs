/*
 * Builds characters from the packed world and checks their bones, costumes, hand targets and
 * colliders. Person runs the whole generation and returns the CharaBody, whose bones the tests
 * read in world space through At. Most effects are applied while frames run, so a test sets
 * something up, lets Frames pass and then measures. Reaching prepares the scene for the hand
 * tests: a body, a target near its left shoulder and a playing timeline.
 */
using Art.World3D;
using QV;
using QV.Chara;
using QV.MasterData;
using QV.Timeline.Circle;
using Tarnwick;

namespace Game.Tests.People3D;

public sealed class BodyTests : CharacterTest
{
    static Vector3 At(CharaBody body, Bone bone) => body.BoneOf(bone).Transform.Position;

    /// <summary>
    /// Each costume row is tested twice, without and with the keeper flag. Has looks only in the
    /// catalogue, so no model is built here.
    /// </summary>
    [Fact]
    public void Every_costume_of_the_tables_has_its_files() =>
        Assert.All(
            DatabaseManager.Instance.Costume_3dMasterTable.Rows.SelectMany(
                static _ => (bool[])[false, true],
                static (costume, isKeeper) => (costume, isKeeper)
            ),
            static one =>
            {
                var wearer = DatabaseManager.Instance.CharacterMasterTable.FindById(one.costume.CharacterId)!;
                Assert.True(
                    PackedModels.Has(AssetDataLoad.GetCharacterCosTemplatesPath(one.costume.ShapeCode, wearer.SizeCode, one.isKeeper))
                );
                Assert.True(PackedModels.Has(AssetDataLoad.GetCharacterMotionTemplatesPath(wearer.Id, one.costume.Id, one.isKeeper)));
            }
        );

    /// <summary>Cuts use only the solver, so the bones must be where it places them: the hips scaled once, the head on the neck.</summary>
    [Theory]
    [InlineData(2, 10201, 0.9f), InlineData(5, 10501, 1.06f)]
    public void A_posed_body_of_any_size_stands_as_the_motion_says(int character, int costume, float scale)
    {
        var body = Person(character, costume);
        // The body is moved and turned so that bones left in local space would miss the solver's
        // world positions.
        body.Transform.LocalPosition = new(3, 0, -2);
        body.Transform.LocalAngles = new(0, 70, 0);
        body.Animator.Show("shoot", 0.3f);
        body.Bind();
        Frames(3);

        // A second solver gets the same pose and world placement and knows the size only from the
        // player's height. A scale applied twice, or not at all, would exceed the tolerance of
        // 0.001.
        var solver = new PersonRig(new(Players.All[character].Cm));
        solver.Apply(body.Animator.Motion.Pose, body.Transform.World);
        Assert.All(
            [Bone.ToeL, Bone.FingersL + Skeleton.Side, Bone.Head],
            bone => Assert.True(Vector3.Distance(solver.At(bone), At(body, bone)) < 0.001f, $"{bone}")
        );
        Assert.True(Vector3.Distance(body.Head!.Joints[^1].Position, solver.At(Bone.Head)) < 0.001f);
        Assert.Equal(scale, body.HeightAjustScale);
    }

    [Fact]
    public void Forced_height_comes_with_the_late_frame_and_goes_at_once()
    {
        var body = Person(2, 10201);
        body.AdjustHeight(true);
        // The scale changes from the body's own 0.9 to 0.97 at once, but the root is lifted only
        // during the next frame. Switching it off sets the root back without waiting for one.
        Assert.Equal((0, 0.97f), (At(body, Bone.Root).Y, body.HeightAjustScale));
        Frames();
        Assert.Equal(0.1f, At(body, Bone.Root).Y);
        body.AdjustHeight(false);
        Assert.Equal(0, At(body, Bone.Root).Y);
    }

    [Fact]
    public void What_is_missing_is_told()
    {
        // The failures differ in weight: an unknown costume gives no character, missing costume
        // data gives a character without them, and an unknown motion counts as done at once. Each
        // logs one line, and Assert.Collection checks their number and order. A missing head
        // template is not survived and throws.
        Assert.Null(RunUntil(Generate(1, 99999)));

        Loader.Lost = "CosData";
        var plain = Person();
        Assert.Null(plain.Object.Get<CharaCosCtrl>()!.CostumeData);

        plain.Animator.Play("moonwalk");
        Assert.True(plain.Animator.Motion.IsDone);
        Assert.Collection(
            Logged,
            static line => Assert.Contains("99999", line),
            static line => Assert.Contains("CostumeData_0001_10101_f", line),
            static line => Assert.Contains("moonwalk", line)
        );

        Loader.Lost = "Templates/Character/Head";
        Assert.Throws<NullAssetException>(() => RunUntil(Generate(1, 0)));
    }

    [Fact]
    public void Only_the_captain_wears_the_mark_and_the_two_kits_differ()
    {
        // The same character is made twice: once as captain in one kit, once as an ordinary player
        // in the other.
        CharaCosCtrl home = Person(1, 10101, isCaptain: true).Object.Get<CharaCosCtrl>()!;
        CharaCosCtrl away = Person(1, 10102).Object.Get<CharaCosCtrl>()!;
        Assert.Equal((true, false), (home.OtherRender.IsRunning, away.OtherRender.IsRunning));
        Assert.NotEqual(home.CosRender.Model.Vertices[0].Lit, away.CosRender.Model.Vertices[0].Lit);
    }

    [Fact]
    public void Spring_values_stop_at_an_unknown_bone_and_come_back()
    {
        var body = Person();
        var costume = body.Object.Get<CharaCosCtrl>()!;
        (float, float) Sleeves() =>
            (
                body.BoneOf(Bone.SleeveL).Get<SpringBone>()!.Elasticity,
                body.BoneOf(Bone.SleeveL + Skeleton.Side).Get<SpringBone>()!.Elasticity
            );
        var usual = Sleeves();
        // Entries are applied in order, so the second value for the left sleeve wins with 1.
        // "Cape" names no bone and ends the list there, which is why the right sleeve behind it
        // keeps its usual value.
        costume.SetSpringBoneParam([
            new("Cloth_UpperArm_L_00", 0.9f),
            new("Cloth_UpperArm_L_00", 1),
            new("Cape", 1),
            new("Cloth_UpperArm_R_00", 1),
        ]);
        Assert.Equal((1, usual.Item2), Sleeves());
        costume.ResetSpringBoneParam();
        Assert.Equal(usual, Sleeves());
    }

    (CharaBody Body, SceneObject Target, Director Director) Reaching(Vector3 fromShoulder, float blendIn)
    {
        var body = Person();
        body.Transform.LocalAngles = new(0, 40, 0);
        body.Animator.Show("idle", 0);
        var target = new SceneObject("Target").Show();
        // The offset is added in world space, so the body's turn of 40 degrees does not turn the
        // target with it.
        target.Transform.Position = At(body, Bone.UpperArmL) + fromShoulder;
        var director = new SceneObject("Cut").Show().Add(new Director());
        var track = director.Timeline.Add(new Track("hands"));
        track.Add(
            new CircleClipAsset
            {
                OffsetChara = body.Object.Parent,
                IkDatas = [new(IkTypes.LeftHand, blendIn)],
                HandLAttachTarget = target,
            },
            0,
            1
        );
        // This clip outlasts the hand clip, which ends at 1, so the director still has something
        // to play while the hand is let go.
        track.Add(new CallClip(), 0, 5);
        director.Play();
        return (body, target, director);
    }

    [Theory]
    [InlineData(0.2f, 0.1f, 0.2f, 0.4f), InlineData(0.1f, -0.1f, 0.3f, 0), InlineData(1, 1, 1, 0.4f)]
    public void A_hand_reaches_its_target_or_points_at_it_and_lets_go_with_the_clip(float x, float y, float z, float blendIn)
    {
        var way = new Vector3(x, y, z);
        var (body, _, _) = Reaching(way, blendIn);
        Vector3 hanging = At(body, Bone.HandL);
        Vector3 shoulder = At(body, Bone.UpperArmL);
        // The reach is upper arm plus forearm, measured before a frame has run. An offset of (0.2,
        // 0.1, 0.2) is 0.3 long; (1, 1, 1) is 1.73 long, and whatever exceeds the reach is cut to
        // it along the same direction.
        float arm = Vector3.Distance(shoulder, At(body, Bone.ForeArmL)) + Vector3.Distance(At(body, Bone.ForeArmL), hanging);

        // Without a blend the hand must arrive within a single frame.
        Frames(blendIn > 0 ? 5 : 1);
        Assert.True(Vector3.Distance(At(body, Bone.HandL), shoulder + Vector3.Normalize(way) * Math.Min(way.Length(), arm)) < 0.005f);
        // The bones are turned, not just moved: each still lies along its parent.
        Assert.True(Vector3.Distance(body.BoneOf(Bone.HandL).Transform.LocalPosition, body.Animator.Skeleton.Offset(Bone.HandL)) < 0.002f);

        Frames(12);
        Assert.True(Vector3.Distance(At(body, Bone.HandL), hanging) < 0.001f);
    }

    [Fact]
    public void A_target_that_comes_during_a_release_is_reached()
    {
        var (body, target, _) = Reaching(new(0.2f, 0.1f, 0.2f), 0.1f);
        Frames(3);
        var hand = body.BoneOf(Bone.HandL).Get<GenericIK>()!;
        hand.SetBlendSpeed(0.1f, 2);
        // PendingKill starts the release, and the target set right after it must call that off;
        // otherwise the hand would go on leaving.
        hand.PendingKill();
        hand.SetIKTarget(target.Transform);
        Frames(3);
        Assert.True(Vector3.Distance(At(body, Bone.HandL), target.Transform.Position) < 0.005f);
    }

    [Fact]
    public void Bone_colliders_are_off_until_they_are_asked_for()
    {
        var body = Person();
        body.Animator.Show("idle", 0);
        var container = body.Object.Get<BoneColliderContainer>()!;
        // Casts a ray towards negative Z from 5 units in front of the bone and gives the name of
        // the collider it meets, or null.
        string? Hit(Bone bone) => Colliders.Current.Cast(new(At(body, bone) + Vector3.UnitZ * 5, -Vector3.UnitZ))?.Collider.Name;
        Assert.Null(Hit(Bone.Head));
        container.SetColliderEnabled(["Head_C"], true);
        Assert.Equal(("Head_C", null), (Hit(Bone.Head), Hit(Bone.Hips)));
    }

    [Fact]
    public void A_collider_marks_its_name_unless_that_was_changed_by_hand()
    {
        var collider = new SceneObject("").Add(new BoneCollider { BoneColliderProperty = new() { modifyNameEnabled = true } });
        collider.ChangeDefaultName("Knee");
        collider.ChangeModified(true);
        Assert.Equal("Knee*", collider.Name);
        // The star marks a modified collider only while the name is the one the collider wrote.
        // After a rename by hand, the reset must leave the name alone.
        collider.Object.Name = "Mine";
        collider.ResetModified();
        Assert.Equal("Mine", collider.Name);
    }

    [Fact]
    public void Costume_names_follow_their_rule() => Assert.Equal("x1_c_a", CharaCosData.NameByRule(" a_b_c", "x1+2+0 "));
}
