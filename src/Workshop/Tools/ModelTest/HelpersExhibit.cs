/*
 * Tries out helper components around one waving character: a follower, springs, a crowd, scrolling
 * and blended images, collider names, a second camera and spawned balls. Arrange loads the body
 * and the ball first, since several Add methods take bones from the one or the model of the other.
 * AddBoard, AddBlend and AddRope also store the parts that Move then animates by the clock, while
 * buttons trigger other changes.
 */
using Art.World3D;
using QV.Cameras;
using QV.Chara;
using QV.Match;

namespace QV.Tools;

/// <summary>The small components that no screen uses.</summary>
sealed class HelpersExhibit : Exhibit
{
    /// <summary>
    /// Set by AddBoard, like the two below by AddBlend and AddRope. Move uses them without a check,
    /// which holds because it runs only after Arrange has finished.
    /// </summary>
    Shaders.UVScroll scroll = null!;
    SpritesMaskBlendController blend = null!;
    SceneObject rope = null!;

    protected override async Task Arrange()
    {
        Watch(new(0, 1.1f, 0), 7, new(0, 6), 28);
        var body = await Person(12, default);
        var ball = await Ball();
        body.Animator.Play("wave");
        body.Object.Add(new MeshDeformation { SkinnedMeshRenderer = body.Object.Get<CharaCosCtrl>()!.CosRender });
        ReloadShader.ReloadAll(body.Object);
        ball.Add(new ObjectFollower { Target = body.BoneOf(Bone.FingersL + Skeleton.Side).Transform });
        AddCrowd();
        AddBoard();
        AddRope(ball.Get<ModelView>()!.Model);
        AddBlend();
        AddCloseUp(body);
        AddColliderMark();
        AddNames();
        AddHat(body, ball.Get<ModelView>()!.Model);

        var coarse = Camera.Object.Add(new ResolutionConverter { ResolutionRate = 0.2f, IsEnabled = false });
        Offer("解像度", () => Toggle(coarse));
        var model = ball.Get<ModelView>()!.Model;
        // The template holds a function, so each call of it builds a new ball with its own body,
        // starting upwards and to the side.
        var loose = new Template("Ball", () => new SceneObject("Ball", new ModelView(model), new BallBody { Velocity = new(0.8f, 6, 0) }));
        // The box is 2 high around -1.12, so its upper face lies at -0.12.
        Object.AddChild(new SceneObject("Floor", new BoxCollider { Center = new(0, -1.12f, 0), Size = new(100, 2, 100) }));
        Object.Add(
            new LoadTemplateController
            {
                LoadButton = Offer("出す"),
                DeleteButton = Offer("消す"),
                Templates = [loose],
            }
        );
    }

    static void Toggle(ResolutionConverter converter)
    {
        converter.IsEnabled = !converter.IsEnabled;
        if (converter.IsEnabled)
            converter.Apply();
    }

    void AddCrowd()
    {
        var count = Label("Count", "", Face.Small);
        View.Stage.AddChild(count.At(Edge.TopLeft, 60, 132, 420, 36));
        var maker = new AudienceMaker
        {
            Audiences = [new("Spectator", static () => new("Spectator", new Spectator { Kind = App.Current.Random.Next(CrowdArt.Kinds) }))],
            DebugLabel = count,
        };
        // The collider is disabled, so it marks out a place without taking part in collisions: x
        // from -5 to -1 and z from -5.5 to -2.5.
        var area = new SceneObject("Area", new BoxCollider { Size = new(4, 0, 3), IsEnabled = false });
        area.Transform.LocalPosition = new(-3, 0, -4);
        Object.AddChild(
            new SceneObject("Crowd", new Crowd(Surface.Paint(CrowdArt.Draw), CrowdArt.Kinds) { Joy = 0.6f }, maker).AddChild(area)
        );
    }

    /// <summary>Shows the shape of a bone's collider, and the marks in the names of changed bones.</summary>
    void AddColliderMark()
    {
        var label = Label("Collider", "", Face.Small);
        View.Stage.AddChild(label.At(Edge.TopLeft, 60, 172, 420, 36));
        var collider = new BoneCollider { DefaultBoneColliderProperty = new() { modifyNameEnabled = true } };
        Object.AddChild(new SceneObject("", collider));
        collider.BoneColliderProperty = collider.DefaultBoneColliderProperty;
        collider.ResetModifyName();
        collider.ChangeDefaultName("Knee");
        // Tapping goes round these three states: a box shape marked as changed, a mark for changed
        // children only, and the default again without marks. The with expression works on a copy
        // of the default set, so the third step can still return to it.
        Action[] edits =
        [
            () =>
            {
                var box = new ColliderBuilderCommon.ReducerProperty(BoneColliderDifinition.ShapeType.Box);
                collider.EdittingBoneColliderProperty = collider.DefaultBoneColliderProperty with { reducerProperty = box };
                collider.BoneColliderProperty = collider.EdittingBoneColliderProperty;
                collider.ChangeModified(true);
            },
            () =>
            {
                collider.ChangeModified(false);
                collider.ChangeModifiedChildren(true);
            },
            () =>
            {
                collider.BoneColliderProperty = collider.DefaultBoneColliderProperty;
                collider.ResetModified();
            },
        ];
        int edit = 0;
        void Show() => label.Text = $"{nameof(BoneCollider)}: {collider.Name} ({collider.ReducerProperty!.shapeType})";
        Show();
        Offer(
            "編集",
            () =>
            {
                edits[edit++ % edits.Length]();
                Show();
            }
        );
    }

    /// <summary>Shows the information in the name of a body, and the names of the parts that belong to it.</summary>
    void AddNames()
    {
        // Split at underscores and counted from 0, this name has 3A, 012 and f at 2, 3 and 4, the
        // numbers given below for SizeCodeP, ShapeCodeP and PositionCodeP. In skin, 01 and 0012
        // stand at 3 and 4, matching SkinColorCodeP and CharaIdP.
        const string body = "qv_cos_3A_012_f";
        const string skin = "qv_skin_3A_01_0012";
        var rules = new CharaCosData
        {
            SkinTexs = [skin],
            SkinNormals = ["qv_bump_3A"],
            MeshPath = "Mesh/",
            CosMeshRule = "cos+2+3",
            NumMeshRule = "num+2+3",
            SkinMeshRule = "skin+2",
            OtherMeshRule = "other+2+4",
            SizeCodeP = 2,
            ShapeCodeP = 3,
            PositionCodeP = 4,
            SkinColorCodeP = 3,
            CosColorCodeP = 3,
            CharaIdP = 4,
        };
        string size = rules.GetSizeCode(body)!;
        string color = "01";
        // This may replace color through ref, so it comes before SetTextureOn, which takes the
        // color and fills block. Reading _MainTex further down throws if that entry is missing.
        rules.CheckSkinColorCode(size, ref color);
        Dictionary<string, string?> block = [];
        rules.SetTextureOn(size, color, block);
        string[] lines =
        [
            $"{body}: {size} {rules.GetShapeCode(body)} {rules.GetPositionCode(body)}",
            rules.GetCosMeshName(body),
            rules.GetNumMeshName(body),
            rules.GetSkinMeshName(body),
            rules.GetOtherMeshName(body),
            $"{block["_MainTex"]}: {rules.GetCharaId(skin)} {CharaCosData.GetCosColorShortCode(rules.GetCosColorCode(skin)!)}",
        ];
        foreach (var (i, line) in lines.Index())
            View.Stage.AddChild(Label("Names", line, Face.Small, align: TextAlign.Right).At(Edge.TopRight, 60, 120 + i * 33, 600, 36));
    }

    /// <summary>Shows a small ball above the head, at an offset from a table.</summary>
    void AddHat(CharaBody body, Model ball)
    {
        var table = new CharaOffsetData([new("hat", CharaOffsetData.CharaSizes.s_3A, CharaOffsetData.Bones.Head_C, new(0, 0.5f, 0))]);
        foreach (var row in table.charaDatas)
        {
            var thing = new SceneObject(row.name, new ModelView(ball));
            thing.Transform.LocalPosition = row.offsetPos;
            thing.Transform.LocalScale = new(0.4f);
            // The enum name of the bone, Head_C here, serves as the name of a transform, which
            // must exist in the body. As its child the ball follows the head, and its offset and
            // scale count in the bone's space.
            CharacterUtilities.GetTransform(body.Transform, $"{row.bone}")!.Object.AddChild(thing);
        }
    }

    void AddBoard()
    {
        var board = new Scenery(Surface.Paint(WallArt.Screen), Scenery.Wall(new(-2.6f, 1.4f, -1), new(-1.2f, 1.4f, -1), 0.8f))
        {
            Material = new(),
        };
        // The scroll takes the material of this board, so the initializer above has to set
        // Material first. The assignment keeps the component for Move while adding it.
        Object.AddChild(new SceneObject("Board", board, scroll = new(board.Material)));
        Tag(nameof(Shaders.UVScroll), new(-1.9f, 1.3f, -1));
    }

    /// <summary>Shows a chain of balls on springs, and a collider that pushes it aside.</summary>
    void AddRope(Model ball)
    {
        var pusher = new SpringCollider { Center = new(1.3f, 1.2f, 0.6f), Radius = 0.25f };
        // The pusher waits at z 0.6, in front of the rope. The Back entry lies at z 0 and y 1.2,
        // about level with the last link, which hangs at 1.9 - 3 * 0.24 = 1.18 before the springs
        // act.
        var arm = new SpringBoneArm { SpringBoneCollider = pusher, ArmDatas = [new(SpringBoneUtil.Direction.Back, new(1.1f, 1.2f, 0))] };
        var manager = new SpringManager();
        var setUp = new springAssing
        {
            manager = manager,
            stiffines = 0.04f,
            radius = Solids.BallRadius,
            colliders = [pusher],
        };
        var link = rope = new SceneObject("Rope", manager, setUp, new SpringBone());
        for (int i = 0; i < 3; i++)
        {
            // The receiver is evaluated before the argument, so the new link is hung on the old
            // one and becomes the parent of the next. The field rope keeps the top of the chain.
            link.AddChild(link = new SceneObject("Link", new ModelView(ball)));
            link.Transform.LocalPosition = new(0, -0.24f, 0);
        }
        Object.AddChild(new SceneObject("Pusher", pusher, arm)).AddChild(rope);
        // The second pass takes in the bones that the first one added.
        setUp.setUpSpringBone();
        setUp.setUpSpringBone();
        Tag($"{nameof(springAssing)} ({setUp.colliderCount})", new(1.3f, 0.9f, 0));
        Offer("押す", () => arm.UpdateDirection(SpringBoneUtil.Direction.Back));
        Offer("引く", arm.ResetCollision);
    }

    void AddBlend()
    {
        var image = Image("Blend", Parts.Dot);
        var pattern = new RawImage();
        image.Object.AddChild(SceneObject.Flat("_BlendTex", pattern).At(Edge.Center, 0, 0, 120, 120));
        var stripes = new Surface(WallArt.Boards(isDusk: false), repeats: true);
        pattern.Texture = stripes.Take();
        pattern.Uv = new(0, 0, 0.05f, 1);
        // No field holds the stripes, so their disposal is tied to the end of the page's Lifetime.
        Lifetime.Register(stripes.Dispose);
        View.Stage.AddChild(image.At(Edge.BottomLeft, 60, 132, 180, 180).With(blend = new() { TargetImage = image }));
    }

    /// <summary>Shows the picture of a second camera in a corner of the window.</summary>
    void AddCloseUp(CharaBody body)
    {
        var camera = new Camera3D
        {
            Order = Camera.Order + 2,
            Viewport = new(0.79f, 0.12f, 0.18f, 0.32f),
            FieldOfView = 20,
            Background = Color.Parse("#FFF3D6"),
        };
        // Measured once, so the second camera keeps its place while the head moves with the
        // animation.
        var face = body.BoneOf(Bone.Head).Transform.Position + Vector3.UnitY * 0.1f;
        Object.AddChild(new SceneObject("CloseUp", camera));
        camera.Transform.Look(face + new Vector3(0.3f, 0, 1.3f), face);
    }

    protected override void Move()
    {
        scroll.ScrollY = MathF.Sin(Clock * 2) * 0.15f;
        // Climbs to 1 in 20 seconds and starts again at 0, so the offset stays below 1 however
        // long the page is open.
        blend.ImageOffset = new(Clock * 0.05f % 1, 0);
        // Set from a fixed middle, so x runs between 1.0 and 1.6. The links are children and get
        // carried along, which gives the springs a motion to answer.
        rope.Transform.LocalPosition = new(1.3f + MathF.Sin(Clock * 3) * 0.3f, 1.9f, 0);
    }
}
