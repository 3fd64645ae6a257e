using Art.Cuts;
using Art.World3D;
using QV.Chara;
using QV.CustomMarker;
using QV.Timeline;

namespace QV.CutScene;

/// <summary>Builds the objects and the timeline of a cut motion from a directed cut. This file has camera, ball and people.</summary>
public sealed partial class CutTemplate
{
    public const string CrowdEvent = "crowd";

    /// <summary>Seconds by which a state begins before the cut and ends after it, so that the first and last frame have it too.</summary>
    const float Overhang = 1;
    const float GlanceSeconds = 0.2f;

    readonly Cut cut;
    readonly CutClock clock;
    readonly CutPerformance performance;
    readonly Director director;
    readonly SceneObject root;
    readonly Camera3D camera = new();

    CutTemplate(Cut cut)
    {
        this.cut = cut;
        clock = cut.Clock;
        performance = new(cut);
        director = new() { Timeline = new() { FixedLength = clock.Length } };
        root = new(
            "Cut",
            director,
            performance,
            new MatchVoiceMarkerReceiver(),
            new CharacterHeightAdjustReceiver(),
            new GoalObjectMarkerReceiver(),
            new GoleiroCutSceneMarkerReceiver()
        );
    }

    CutAction Action => performance.Action;
    float Shown => (float)director.Time;
    float Now => clock.ActionAt(Shown);

    /// <summary>
    /// Adds the tracks in the order of their evaluation: the camera before the heads that turn to it, and the bodies before the focus that
    /// follows them.
    /// </summary>
    public static SceneObject Make(Cut cut)
    {
        var template = new CutTemplate(cut);
        template.Throughout(template.AddTrack("cast"), new CallClip { Started = template.performance.FitToCast });
        template.AddCamera();
        template.AddBall();
        template.AddPeople();
        template.AddEffects();
        template.AddStage();
        template.AddCues();
        if (cut.Block.All("bind") is [var bind, ..])
            template.root.Add<Component>(bind.Has("captain-first") ? new CaptainBindInterruptor() : new PositionDataBindInterruptor());
        return template.root;
    }

    Track AddTrack(string name) => director.Timeline.Add(new Track(name));

    SceneObject AddObject(string name, params ReadOnlySpan<Component> components)
    {
        var part = new SceneObject(name, components);
        root.AddChild(part);
        return part;
    }

    void Throughout(Track track, TimelineClip clip) => track.Add(clip, 0, clock.Length);

    /// <summary>Adds a clip for each entry of a row of states. A state lasts until the next entry.</summary>
    /// <param name="first">The words of the state before the first entry.</param>
    /// <param name="blend">Seconds by which the clips overlap.</param>
    void AddStates(Track track, CutCue[] row, string first, Func<string, TimelineClip> make, float blend = 0)
    {
        (float Begin, string Word)[] states =
        [
            (-Overhang, first),
            .. row.Select(cue => (cue.Time <= 0 ? -Overhang : clock.ShownAt(cue.Time), cue[0])),
        ];
        foreach (var (i, (begin, word)) in states.Index())
            if ((i + 1 < states.Length ? states[i + 1].Begin : clock.Length + Overhang) is var end && end > begin && end + blend > 0)
                track.Add(make(word), begin, (double)end - begin + blend);
    }

    void AddCamera()
    {
        AddObject("qv_camera_ctrl").AddChild(new SceneObject("qv_camera", camera, new PostProcessController(camera)));
        foreach (bool isSecond in (bool[])[false, true])
        {
            var track = AddTrack(isSecond ? "camera2" : "camera1");
            track.IsMuted = isSecond;
            Throughout(track, new CallClip { Frame = _ => Aim(Action.CameraAt(Shown, isSecond)) });
        }

        void Aim(CameraKey key)
        {
            camera.Transform.Look(key.Eye, key.Target, key.Roll);
            camera.FieldOfView = key.FieldOfView;
        }
    }

    void AddBall()
    {
        var offset = new SceneObject(QVConstants.Match.InGame.BALL_BINDING_KEY);
        var ball = AddObject("qv_ball_translate").AddChild(offset).Transform;
        Stadium? stadium = null;
        Throughout(
            AddTrack("ball"),
            new CallClip
            {
                Started = () => stadium = root.GetAbove<CutScenePlayer>()?.GeneratorManager.Stadium,
                Frame = _ =>
                {
                    var place = Action.Ball(Now);
                    offset.IsActive = Action.ShowsBall(Now);
                    ball.LocalPosition = place;
                    ball.LocalRotation = Quaternion.CreateFromYawPitchRoll(0.4f, place.Z * 5, -place.X * 5);
                    stadium.Alive()?.PushNet(place, CutAction.NetBulge(place));
                },
                Ended = () => stadium.Alive()?.PushNet(default, 0),
            }
        );
    }

    void AddPeople()
    {
        // On each side the slots are in descending order, so that a member who is listed twice is placed in the lower one.
        foreach (string slot in cut.Slots.OrderBy(static slot => slot[0]).ThenByDescending(static slot => slot[1]))
        {
            var offset = AddObject(QVTimelineUtil.CHARA_OFFSET_TRANSFORM + slot).Transform;
            var motion = AddTrack("chara" + slot);
            Throughout(motion, new CallClip { Frame = _ => Pose(slot, offset, motion.Bound<BodyAnimator>()) });
            AddStates(
                AddTrack("expression_" + slot),
                cut.Block.All("face", slot),
                "calm",
                static face => new FaceExpressionControlAsset(Faces.Of(face))
            );
            // The head does most of the looking. The eyes go further only for the ball; other targets are at their own height.
            var eyes = director.Timeline.Add(new EyeLookControlTrack("eyelook_" + slot));
            AddStates(
                eyes,
                cut.Block.All("look", slot),
                "",
                static place => new EyeLookControlAsset(place == "b" ? place : ""),
                GlanceSeconds
            );
        }
        var activation = AddTrack("only");
        foreach (var (cue, begin, length) in Spans("only"))
        foreach (string slot in cut.Slots.Where(slot => !cue.Has(slot)))
            activation.Add(new ObjectActiveAsset(root, QVTimelineUtil.CHARA_OFFSET_TRANSFORM + slot, active: false), begin, length);
    }

    void Pose(string slot, Transform offset, BodyAnimator? animator)
    {
        if (animator == null)
            return;
        var posture = Action.PostureOf(slot, Now, camera.Transform.Position);
        offset.LocalPosition = posture.Place;
        offset.LocalRotation = Bearings.Rotation(posture.Turn);
        animator.Show(posture.Pose);
    }

    /// <summary>
    /// The entries of a row whose first word is a duration, with their times on the timeline. An entry ends at the latest when the next one
    /// begins.
    /// </summary>
    IEnumerable<(CutCue Cue, double Begin, double Length)> Spans(string kind)
    {
        var row = cut.Block.All(kind);
        foreach (var (i, cue) in row.Index())
        {
            double begin = clock.ShownAt(cue.Time);
            double next = i + 1 < row.Length ? clock.ShownAt(row[i + 1].Time) : double.MaxValue;
            yield return (cue, begin, Math.Min(clock.Lasts(cue.Time, cue.Number(0)), next - begin));
        }
    }
}
