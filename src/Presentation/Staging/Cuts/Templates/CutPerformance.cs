using Art.Cuts;
using QV.Chara;
using QV.Timeline;

namespace QV.CutScene;

/// <summary>A directed cut as it is played by the bodies in its slots. The clips of its timeline read the action from here.</summary>
public sealed class CutPerformance(Cut cut) : Component
{
    public Cut Cut => cut;

    /// <summary>Set when the cut starts.</summary>
    public CutAction Action { get; private set; } = null!;

    /// <summary>The school's colour of the member in slot 01, slightly lighter so that effects look bright.</summary>
    public Color TeamColor => Color.Mix(BodyIn("01")?.TeamColor ?? Color.White, Color.White, 0.15f);

    /// <summary>
    /// The slots that the cut's directions name: who meets the ball or speaks, and whom the camera, the ball, a look or an effect is aimed
    /// at. The others only fill the pitch.
    /// </summary>
    public IReadOnlyList<string> SlotsInPlay =>
        field ??= [
            .. cut
                .Slots.Where(slot => cut.Moves[slot].Any(static move => move.MeetsBall) || cut.Block.Cues.Any(cue => Names(cue, slot)))
                .Select(static slot => QVTimelineUtil.CHARA_OFFSET_TRANSFORM + slot),
        ];

    static bool Names(CutCue cue, string slot) =>
        (
            cue.Kind switch
            {
                "ball" or "look" or "voice" => cue[0],
                "shot" => $"{cue[0]}+{cue.After("from")}",
                "fx" => cue[1],
                _ => "",
            }
        )
            .Split('+')
            .Any(place => place == slot || place.StartsWith($"{slot}.", StringComparison.Ordinal));

    public CharaBody? BodyIn(string slot) =>
        QVTimelineUtil.FindPath(Object, QVTimelineUtil.CHARA_OFFSET_TRANSFORM + slot)?.GetBelow<CharaBody>(includeInactive: true);

    /// <summary>Whether the last shot follows somebody who is running, or a ball that others run to.</summary>
    public bool EndsWithRunner => Runs(cut.Shots[^1].Subject);

    bool Runs(Place place) =>
        place switch
        {
            Place.Body { Slot: var slot } => Action.Actors[slot].Steps[^1].Travels,
            Place.Middle { Of: var places } => places.Any(Runs),
            Place.Ball => Action.Actors.Values.Any(static actor => actor.Steps[^1].Travels),
            _ => false,
        };

    public void FitToCast() => Action = new(cut, slot => BodyIn(slot)?.Animator.Skeleton.Cm);
}
