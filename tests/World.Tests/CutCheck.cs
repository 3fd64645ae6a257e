using System.Numerics;
using Art.Cuts;
using Art.World3D;
using Engine;

namespace World.Tests;

/// <summary>
/// Finds faults of a cut that single pictures do not show, such as a kick beside the ball, a camera inside a body, or a jump.
/// </summary>
sealed class CutCheck(CutAction action, bool isSecondCamera)
{
    const float Tick = 1 / 30f;
    const float LongestCut = 0.5f;

    /// <summary>How long the words of a line stay on the screen, without the last moments in which they fade.</summary>
    const float WordsSeconds = 1.75f;

    /// <summary>How long the shout of a goal covers the picture.</summary>
    const float ShoutSeconds = 2;

    /// <summary>From this distance on, a shot shows more than the one player whom it follows.</summary>
    const float CloseUp = 4.5f;

    /// <summary>Nobody who is seen may stand for longer, or only the camera moves.</summary>
    const float LongestStand = 1.1f;

    /// <summary>The metres that a hand or the head covers in <see cref="LongestStand"/> while somebody only breathes.</summary>
    const float Breath = 0.2f;
    static readonly Bone[] Torso =
    [
        Bone.Hips,
        Bone.Chest,
        Bone.Neck,
        Bone.Head,
        Bone.ThighL,
        Bone.ShinL,
        Bone.FootL,
        Bone.ThighL + Skeleton.Side,
        Bone.ShinL + Skeleton.Side,
        Bone.FootL + Skeleton.Side,
    ];
    readonly Cut cut = action.Cut;

    public IEnumerable<string> Faults =>
        Steps()
            .Concat(Moments())
            .Concat(Stands())
            .DistinctBy(static fault => fault.What)
            .Select(fault => $"{cut.Block.Id}: {fault.What} at {fault.Time:0.00}");

    IEnumerable<(float Time, string What)> Steps()
    {
        var block = cut.Block;
        foreach (var (slot, actor) in action.Actors)
        foreach (
            var move in actor
                .Steps.Select(static step => step.Move)
                .Where(move => move.MeetsBall && move.Time >= block.Start && move.Time < block.End)
        )
            if (cut.Flights.Any(flight => flight.Time == move.Time && flight.Place == new Place.Body(slot, BodyPart.Waist)))
                if (Gap(actor.Posed(move.Time), action.Ball(move.Time)) > 0.3f)
                    yield return (move.Time, $"{slot} misses the ball");
        // Sparks between two players belong to hands that clap or shoulders that meet.
        foreach (var cue in block.All("fx").Where(cue => cue[0] == "hit" && cue.Time >= block.Start && cue.Time < block.End))
            if (Place.Parse(cue[1]) is Place.Middle { Of: [Place.Body one, Place.Body other] })
                if (Vector3.Distance(action.Find(one, cue.Time), action.Find(other, cue.Time)) > 0.6f)
                    yield return (cue.Time, $"{one.Slot} and {other.Slot} do not touch");
        foreach (var cue in block.Cues.Where(static cue => cue.Kind is "shot" or "sound" or "voice" or "ui" or "skill"))
            if (cue.Time < block.Start || cue.Time >= block.End)
                yield return (cue.Time, $"{cue.Kind} {cue[0]} lies outside the cut");
        foreach (var goal in block.All("ui").Where(cue => cue[0] == "Goal" && action.ShowsBall(cue.Time)))
            if (action.Ball(goal.Time) is not { X: > -Court.GoalHalf and < Court.GoalHalf, Y: < Court.GoalHeight, Z: > Court.HalfLength })
                yield return (goal.Time, "the ball is not in the goal");
        // As soon as the next play begins, the keeper may call where he throws the ball.
        foreach (var save in block.All("voice").Where(static cue => cue[1] == "MatchSave"))
            if (cut.Clock.Length - cut.Clock.ShownAt(save.Time) < 1.5f)
                yield return (save.Time, $"{save[0]} has no time to finish his line");
    }

    IEnumerable<(float Time, string What)> Moments()
    {
        Dictionary<(Shot Shot, string Slot), float> cutHeads = [];
        for (float shown = 0; shown < cut.Clock.Length; shown += Tick)
        {
            float time = cut.Clock.ActionAt(shown);
            var shot = cut.ShotAt(shown);
            var view = action.CameraAt(shown, isSecondCamera);
            // After a change of the camera, everything may be at another place.
            bool isInShot = time > shot.Time + Tick;
            if (isInShot && action.ShowsBall(time) && cut.Flights[action.FlightAt(time)] is { Holds: true } held && time > held.Time + Tick)
                if (Vector3.Distance(action.Ball(time), action.Ball(time - Tick)) > 18 * Tick)
                    yield return (time, "the ball jumps");
            // When the ball passes close to a camera that follows it, the whole picture turns within a frame or two.
            if (shown > shot.Begin + Tick && Turn(view, action.CameraAt(shown - Tick, isSecondCamera)) > 30)
                yield return (time, "the camera whips round");
            if (SpeakerAt(shown) is { } speaker && shot.Subject is Place.Body { Slot: var seen } && seen != speaker)
                if (shot.Distance.At(0) is > 0 and < CloseUp)
                    yield return (time, $"{seen} is seen close while {speaker} speaks");
            if (cut.Slots.Length > 1 && SpeakerAt(cut, shown, seconds: 0.5f) is { } talker)
                if (!IsInPicture(view, action.Actors[talker].Part(BodyPart.Head, time)))
                    yield return (time, $"{talker} speaks outside the picture");
            if (SpeakerAt(shown) is { } voice && action.Actors.ContainsKey(voice) && Rival(view, voice, time) is { } rival)
                yield return (time, $"{rival} takes the picture of {voice}, who speaks");
            if (!IsOn("back", time))
                foreach (var court in (Court[])[Court.Gym, Court.Stadium])
                    if (IsBuiltOver(court, view.Eye))
                        yield return (time, $"the camera is in the walls or the crowd of the {court.Name}");
            foreach (var (slot, actor) in ActorsAt(time))
            {
                var waist = actor.Part(BodyPart.Waist, time);
                if (action.ShowsBall(time) && IsInside(actor, action.Ball(time), time))
                    yield return (time, $"the ball is in {slot}");
                if (Gap(actor.Posed(time), view.Eye) < 0.3f)
                    yield return (time, $"the camera is in {slot}");
                if (isInShot && Vector3.Distance(waist, actor.Part(BodyPart.Waist, time - Tick)) > 13 * Tick)
                    yield return (time, $"{slot} jumps");
                if (Hides(view, waist) && !Names(shot.Subject, slot))
                    yield return (time, $"{slot} hides the subject");
                // People may leave the picture.
                if (IsCut(view, actor.Part(BodyPart.Head, time)))
                    if ((cutHeads[(shot, slot)] = cutHeads.GetValueOrDefault((shot, slot)) + Tick) > LongestCut)
                        yield return (time, $"the edge cuts the head of {slot}");
            }
        }
    }

    /// <summary>Finds where for a while nobody moves whom the picture shows, nor the ball, nor the background.</summary>
    IEnumerable<(float Time, string What)> Stands()
    {
        const float Step = 0.1f;
        Queue<Dictionary<(string Slot, BodyPart Part), float>> recent = [];
        for (float shown = Step; shown < cut.Clock.Length; shown += Step)
        {
            float time = cut.Clock.ActionAt(shown);
            float before = cut.Clock.ActionAt(shown - Step);
            var view = action.CameraAt(shown, isSecondCamera);
            var seen = ActorsAt(time).ToDictionary(static actor => actor.Key, actor => Share(view, actor.Value.Posed(time)));
            float largest = seen.Values.DefaultIfEmpty().Max();
            Dictionary<(string Slot, BodyPart Part), float> ways = [];
            foreach (string slot in seen.Keys.Where(slot => seen[slot] > 0.01f && seen[slot] > largest / 2))
            {
                foreach (var part in (BodyPart[])[BodyPart.Head, BodyPart.Left, BodyPart.Right, BodyPart.Foot])
                    ways[(slot, part)] = Vector3.Distance(action.Actors[slot].Part(part, time), action.Actors[slot].Part(part, before));
                if (cut.Looks[slot].Any(look => look.Time > before && look.Time <= time))
                    ways[(slot, BodyPart.Head)] = Breath;
            }
            if (action.ShowsBall(time) && IsInPicture(view, action.Ball(time)))
                ways[("b", default)] = Vector3.Distance(action.Ball(time), action.Ball(before));
            recent.Enqueue(ways);
            var last = action.CameraAt(shown - Step, isSecondCamera);
            bool isCovered = cut
                .Block.All("ui")
                .Any(cue => cue[0] == "Goal" && shown - cut.Clock.ShownAt(cue.Time) is > 0 and < ShoutSeconds);
            if (largest == 0 || isCovered || IsOn("back", time) || (view.Eye, view.FieldOfView) == (last.Eye, last.FieldOfView))
                recent.Clear();
            if (recent.Count * Step < LongestStand)
                continue;
            if (
                recent
                    .SelectMany(static way => way)
                    .GroupBy(static way => way.Key)
                    .All(static way => way.Sum(static one => one.Value) < Breath)
            )
                yield return (time, $"{seen.MaxBy(static one => one.Value).Key} only stands");
            recent.Dequeue();
        }
    }

    IEnumerable<KeyValuePair<string, Actor>> ActorsAt(float time) =>
        cut.Block.All("only").LastOrDefault(cue => IsOn(cue, time)) is { } only
            ? action.Actors.Where(actor => only.Has(actor.Key))
            : action.Actors;

    bool IsOn(string kind, float time) => cut.Block.All(kind).Any(cue => IsOn(cue, time));

    static bool IsOn(CutCue cue, float time) => cue.Time <= time && time <= cue.Time + cue.Number(0);

    /// <summary>True in the middle of the trunk, the head or a thigh, as when the ball flies through a player to his foot.</summary>
    static bool IsInside(Actor actor, Vector3 ball, float time)
    {
        const float Near = 0.12f;
        const float NearThigh = 0.1f;
        var head = actor.Part(BodyPart.Head, time);
        var body = actor.Posed(time);
        return Vector3.Distance(ball, body.At(Bone.Spine)) < Near
            || Vector3.Distance(ball, head) < Near
            || ((int[])[0, Skeleton.Side]).Any(side =>
                Vector3.Distance(ball, (body.At(Bone.ThighL + side) + body.At(Bone.ShinL + side)) / 2) < NearThigh
            );
    }

    /// <summary>Who hides the speaker's head, or fills the picture in his place.</summary>
    string? Rival(CameraKey view, string speaker, float time)
    {
        const float Large = 0.12f;
        var head = action.Actors[speaker].Part(BodyPart.Head, time);
        float share = Share(view, action.Actors[speaker].Posed(time));
        return ActorsAt(time)
            .Where(actor => actor.Key != speaker)
            .Where(actor =>
                Covers(view.Eye, actor.Value.Posed(time), head)
                || share < Large && Share(view, actor.Value.Posed(time)) > Math.Max(0.1f, share * 2)
            )
            .Select(static actor => actor.Key)
            .FirstOrDefault();
    }

    static bool Covers(Vector3 eye, PersonRig body, Vector3 point)
    {
        const float Thickness = 0.15f;
        var way = Vector3.Normalize(point - eye);
        return Torso.Any(bone =>
            Vector3.Dot(body.At(bone) - eye, way) is var along
            && along > 0
            && along < Vector3.Distance(point, eye) - 2 * Thickness
            && Vector3.Distance(eye + way * along, body.At(bone)) < Thickness
        );
    }

    /// <summary>The part of the picture that a body takes, without its arms: a rectangle from head to foot.</summary>
    static float Share(CameraKey view, PersonRig body)
    {
        const float HalfWidth = 0.2f;
        var low = new Vector2(float.MaxValue);
        var high = new Vector2(float.MinValue);
        var toView = Matrix4x4.CreateLookAt(view.Eye, view.Target, Vector3.UnitY);
        foreach (var bone in Torso)
        {
            var local = Vector3.Transform(body.At(bone), toView);
            float half = -local.Z * MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2));
            if (half < 0.05f)
                continue;
            var at = new Vector2(local.X * 9 / 16, local.Y) / half;
            var margin = new Vector2(HalfWidth * 9 / 16, HalfWidth / 2) / half;
            low = Vector2.Min(low, at - margin);
            high = Vector2.Max(high, at + margin);
        }
        var size =
            Vector2.Max(Vector2.Clamp(high, -Vector2.One, Vector2.One) - Vector2.Clamp(low, -Vector2.One, Vector2.One), Vector2.Zero) / 2;
        return size.X * size.Y;
    }

    /// <summary>Whose words are on the screen, also if he said them at the end of the cut before.</summary>
    string? SpeakerAt(float shown) =>
        SpeakerAt(cut, shown, WordsSeconds)
        ?? (cut.Before is { } before ? SpeakerAt(before, before.Clock.Length + shown, WordsSeconds) : null);

    /// <summary>Who began to speak in the last seconds.</summary>
    static string? SpeakerAt(Cut cut, float shown, float seconds) =>
        cut
            .Block.All("voice")
            .Where(cue => shown - cut.Clock.ShownAt(cue.Time) is var passed and > 0 && passed < seconds && char.IsDigit(cue[0][0]))
            .Select(static cue => cue[0])
            .LastOrDefault();

    static bool IsBuiltOver(Court court, Vector3 point)
    {
        const float Spectator = 1.2f;
        if (court.Indoor && (Math.Abs(point.X) > Court.HalfWidth + 6.4f || Math.Abs(point.Z) > Court.HalfLength + 4.8f || point.Y > 9.8f))
            return true;
        return court.Stands.Any(stand =>
        {
            float row = MathF.Floor(Vector3.Dot(point - stand.From, stand.Back) / stand.Run);
            float along = Vector3.Dot(point - stand.From, Vector3.Normalize(stand.To - stand.From));
            float floor = stand.From.Y + row * stand.Rise;
            return row >= 0
                && row < stand.Rows
                && along > 0
                && along < Vector3.Distance(stand.From, stand.To)
                && point.Y > floor - 0.5f
                && point.Y < floor + Spectator;
        });
    }

    /// <summary>The angle between two lines of sight in degrees.</summary>
    static float Turn(CameraKey one, CameraKey other) =>
        float.RadiansToDegrees(
            MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(one.Target - one.Eye), Vector3.Normalize(other.Target - other.Eye)), -1, 1))
        );

    static bool Names(Place place, string slot) =>
        place is Place.Middle middle ? middle.Of.Any(one => Names(one, slot)) : (place as Place.Body)?.Slot == slot;

    /// <summary>True if the point is in the middle of the picture and much nearer than the subject.</summary>
    static bool Hides(CameraKey view, Vector3 point)
    {
        var local = Vector3.Transform(point, Matrix4x4.CreateLookAt(view.Eye, view.Target, Vector3.UnitY));
        float across = Math.Abs(local.X / local.Z) / MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2)) * 9 / 16;
        return local.Z < 0 && -local.Z < Math.Min(Vector3.Distance(view.Eye, view.Target) * 0.7f, 2.5f) && across < 0.4f;
    }

    static bool IsInPicture(CameraKey view, Vector3 point)
    {
        var local = Vector3.Transform(point, Matrix4x4.CreateLookAt(view.Eye, view.Target, Vector3.UnitY));
        float half = -local.Z * MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2));
        return half > 0 && Math.Abs(local.X) < half * 16 / 9 && Math.Abs(local.Y) < half;
    }

    /// <summary>True if a large head lies across the edge of the picture.</summary>
    static bool IsCut(CameraKey view, Vector3 head)
    {
        const float Radius = 0.125f;
        var local = Vector3.Transform(
            head,
            Matrix4x4.CreateLookAt(view.Eye, view.Target, Vector3.UnitY) * Matrix4x4.CreateRotationZ(float.DegreesToRadians(view.Roll))
        );
        float half = -local.Z * MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2));
        float beyond = Math.Max(Math.Abs(local.X) - half * 16 / 9, Math.Abs(local.Y) - half);
        return half > 0 && Radius / half > 0.06f && beyond is > -0.6f * Radius and < Radius;
    }

    static float Gap(PersonRig body, Vector3 point) =>
        Enumerable
            .Range(1, Skeleton.Count - 1)
            .Where(static bone => !Skeleton.IsHair((Bone)bone) && (Bone)bone is not (Bone.SleeveL or Bone.SleeveL + Skeleton.Side))
            .Min(bone => Vector3.Distance(body.At((Bone)bone), point));
}
