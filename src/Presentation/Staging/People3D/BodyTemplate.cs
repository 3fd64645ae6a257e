/*
 * Assembles a body around one new BodyAnimator, whose bones the model views, springs, arm solvers
 * and colliders share. Make creates the components first, then hangs the figure and the bone tree
 * below the root, adds shadows, solvers and colliders to single bones, and finally starts the idle
 * motion. The views share the model passed in, while the objects are new with each call.
 */
using Art.World3D;
using QV.Shaders;

namespace QV.Chara;

/// <summary>Builds the template of a body: bones, models, springs for the sleeves, reaching arms and colliders.</summary>
public static class BodyTemplate
{
    /// <summary>The bones that the head copies, in the order of its own joints.</summary>
    public static readonly Bone[] SharedJoints = [Bone.Chest, Bone.Neck, Bone.Head];

    /// <summary>
    /// Added to a left bone, 0 keeps the left one and Skeleton.Side leads to its right counterpart.
    /// </summary>
    static readonly int[] Sides = [0, Skeleton.Side];

    /// <summary>Each capsule runs from one bone to another.</summary>
    static readonly (Bone From, Bone To, float Radius)[] Trunk =
    [
        (Bone.Hips, Bone.Spine, 0.15f),
        (Bone.Chest, Bone.Neck, 0.14f),
        (Bone.Head, Bone.Head, 0.16f),
    ];
    /// <summary>
    /// Left bones only; Make adds the offset of each side to both ends.
    /// </summary>
    static readonly (Bone From, Bone To, float Radius)[] Limbs =
    [
        (Bone.UpperArmL, Bone.ForeArmL, 0.06f),
        (Bone.ForeArmL, Bone.HandL, 0.05f),
        (Bone.ThighL, Bone.ShinL, 0.09f),
        (Bone.ShinL, Bone.FootL, 0.06f),
    ];

    /// <param name="wearsJacket">The jacket replaces the shirt, so there are no short sleeves that need springs.</param>
    public static SceneObject Make(Skeleton skeleton, Model plain, bool wearsJacket = false)
    {
        var animator = new BodyAnimator(skeleton);
        var clothes = new ModelView(plain) { Bones = animator.Bones, Anchor = (int)Bone.Hips };
        // Starts disabled, since it holds the same model as the clothes and would draw it twice.
        ModelView Over() =>
            new(plain)
            {
                Bones = animator.Bones,
                Anchor = (int)Bone.Chest,
                IsEnabled = false,
            };
        var mark = Over();
        var jacket = wearsJacket ? Over() : null;
        var accessories = new CharaAccessoryCtrl([.. Earrings(animator[Bone.Head])]);
        var body = new CharaBody(animator) { AccessoryCtrl = accessories };
        // The order must match the head's joints: CharaBody copies them by index, and copies
        // nothing if the counts differ.
        foreach (var joint in SharedJoints)
            body.AddJoint(animator[joint].Transform);
        var root = new SceneObject(
            "Body",
            animator,
            body,
            accessories,
            new CharaCosCtrl
            {
                CosRender = clothes,
                OtherRender = mark,
                JacketRender = jacket,
            },
            new BoneColliderContainer(),
            new SpringManager { Bones = wearsJacket ? [] : [.. Sides.Select(side => Sleeve(animator, side))] },
            new VTFController { Renderer = clothes }
        );
        var figure = new SceneObject("qv_ch_grp", clothes, mark);
        if (jacket != null)
            figure.Add(jacket);
        root.AddChild(figure.AddChild(new SceneObject("Joints").AddChild(animator.Root)));
        animator[Bone.Hips].Add(new SpotShadow(0.48f, 0.42f, 2.6f));
        foreach (var (from, to, radius) in Trunk)
            AddCollider(animator, from, to, radius);
        foreach (int side in Sides)
        {
            animator[Bone.FootL + side].Add(new SpotShadow(0.19f, 0.5f, 0.5f) { Offset = new(0, -0.08f, 0.06f) });
            // The solver starts disabled. Each time it raises Solved, the animator updates the arm
            // on that side; only the right side's offset is above 0.
            animator[Bone.HandL + side].Add(new GenericIK { IsEnabled = false }).Solved += () => animator.FollowArm(isRight: side > 0);
            foreach (var (from, to, radius) in Limbs)
                AddCollider(animator, from + side, to + side, radius);
        }
        animator.Play("idle");
        return root;
    }

    /// <summary>
    /// The sideways reach is mirrored: 0.09 on the left, -0.09 on the right.
    /// </summary>
    static SpringBone Sleeve(BodyAnimator animator, int side) =>
        animator[Bone.SleeveL + side]
            .Add(
                new SpringBone
                {
                    Reach = new(side == 0 ? 0.09f : -0.09f, -0.09f, 0),
                    Elasticity = 0.3f,
                    Limit = 7,
                }
            );

    static void AddCollider(BodyAnimator animator, Bone from, Bone to, float radius)
    {
        // A capsule from a bone to itself, as for the head, would have no length, so it extends
        // 0.12 upwards. Otherwise its end is the skeleton's offset between the two bones, whatever
        // the current pose.
        var end = from == to ? new(0, 0.12f, 0) : animator.Skeleton[to] - animator.Skeleton[from];
        animator[from]
            .Add(
                new CapsuleCollider
                {
                    End = end,
                    Radius = radius,
                    IsEnabled = false,
                }
            );
        animator[from].Add(new BoneCollider());
    }

    static IEnumerable<CharaAccessoryCtrl.Accessory> Earrings(SceneObject head) =>
        Players
            .All.Values.Where(static player => player.HasEarring)
            .Select(player => new CharaAccessoryCtrl.Accessory(new("earring", () => Earring(player)), head, player.Id));

    static SceneObject Earring(Player player)
    {
        var skeleton = new Skeleton(player.Cm);
        var earring = new SceneObject("earring", new ModelView(Solids.Earring()) { OwnsModels = true });
        // Measured with the player's own height, not the body's skeleton. Subtracting the head
        // bone's place makes the position local to the head, below which Attach puts the earring.
        earring.Transform.LocalPosition = skeleton.OnHead(Skull.Place(-89, 36, -12)) - skeleton[Bone.Head];
        return earring;
    }
}
