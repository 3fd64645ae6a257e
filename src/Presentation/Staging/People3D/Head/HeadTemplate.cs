/*
 * Assembles the objects and components of a head in a fixed order. Joints come first, since the
 * hair looks up its parents and the collider its chest among them. The model view then gets the
 * same bones array, and FaceView and CharaHead share two sets of shapes, through which the weights
 * reach the pictures.
 */
using Art.World3D;

namespace QV.Chara;

/// <summary>Builds the template of a head: joints that follow the body, hair on springs, and a face that blinks.</summary>
static class HeadTemplate
{
    public static SceneObject Make(Skeleton skeleton, Model near, Model far, Lazy<Model> close)
    {
        var root = new SceneObject("Head");
        var bones = new Transform?[Skeleton.Count];
        // Records the new joint in bones, where later joints find their parent and the view its
        // bones.
        SceneObject Add(Bone bone, SceneObject parent, Vector3 place)
        {
            var joint = new SceneObject("head_" + Skeleton.NameOf(bone));
            parent.AddChild(joint);
            (bones[(int)bone] = joint.Transform).LocalPosition = place;
            return joint;
        }
        // These joints all hang directly from the root, at the skeleton's own places; only hair is
        // placed by its offset from a parent bone.
        Transform[] joints = [.. BodyTemplate.SharedJoints.Select(bone => Add(bone, root, skeleton[bone]).Transform)];
        var back = bones[(int)Bone.Chest]!.Object.Add(new SpringCollider { Center = new(0, 0.1f, 0), Radius = 0.13f });
        // The parent must have been added before, so the order of the calls below matters when one
        // hair bone hangs from another.
        SpringBone Hair(Bone bone, Vector3 reach, float elasticity, float limit) =>
            Add(bone, bones[Skeleton.Parent[(int)bone]]!.Object, skeleton.Offset(bone))
                .Add(
                    new SpringBone
                    {
                        Reach = reach,
                        Elasticity = elasticity,
                        Limit = limit,
                        Colliders = [back],
                    }
                );
        var hair = new SpringManager
        {
            Bones =
            [
                Hair(Bone.HairFront, new(0, -0.08f, 0.06f), 0.35f, 9),
                Hair(Bone.HairBack, new(0, -0.13f, -0.04f), 0.2f, 20),
                Hair(Bone.HairTail, new(0, -0.18f, -0.03f), 0.07f, 45),
            ],
        };

        var view = root.Add(new ModelView(near) { Bones = bones, Anchor = (int)Bone.Head });
        view.SetModels(near, far, close);
        // Made before CharaHead, which needs its shapes, but added to the root only later, so that
        // its late frame comes after the blink.
        var face = new FaceView(view);
        root.Add(new CharaHead(FaceView.Presets, face.EyeShapes, face.HeadShapes) { Joints = joints, JiggleManager = hair });
        // Late frames run in this order: a blink wins over the timeline, and the pictures show both.
        root.Add(new BlinkCtrl { BlinksWhileShown = true });
        root.Add(face);
        root.Add(hair);
        return root;
    }
}
