/*
 * Settles the notes that need a single command: taps, flicks and the free note. A subclass only
 * hands its type, side, flick direction and accepted commands to the SingleNotes constructor,
 * which derives the category and the effectors from them. ReceiveCommand then filters by command,
 * grades the distance to the line, and finishes the note unless the grade is None.
 */
namespace QV.DorAzuv;

/// <summary>A note that one tap or flick settles.</summary>
public abstract class SingleNotes : NotesBase
{
    readonly TapCommand[] accepted;

    protected SingleNotes(NotesType type, NoteSpawnPosition side, FlickEffectType? flick, params TapCommand[] accepted)
        : base(type, flick == null ? NotesCategory.TapDown : NotesCategory.Flick, side)
    {
        this.accepted = accepted;
        // Needs the heads that the base class holds; each head gets one effector, a flick one if a
        // direction was given.
        Effectors = Array.ConvertAll<NoteMark, NotesEffectorBase>(
            Heads,
            head => flick is { } way ? new FlickNotesEffector(head, way) : new TapDownNotesEffector(head)
        );
    }

    protected override IReadOnlyList<NotesEffectorBase> Effectors { get; }

    protected virtual bool Accepts(TapCommand command) => accepted.Contains(command);

    protected virtual Judge Grade() => Windows.Grade(DistanceToLine);

    /// <summary>
    /// A refused command or a None grade leaves the note open, so a tap that comes too early can be
    /// followed by another.
    /// </summary>
    public override Judge ReceiveCommand(TapCommand command) =>
        !IsJudged && Accepts(command) && Grade() is not Judge.None and var result
            ? Finish(result, static effector => effector.PlayJudgedEffect)
            : Judge.None;
}

public sealed class LeftTapDownNotes() : SingleNotes(NotesType.LeftTapDown, NoteSpawnPosition.Left, null, TapCommand.LeftTapDown);

public sealed class RightTapDownNotes() : SingleNotes(NotesType.RightTapDown, NoteSpawnPosition.Right, null, TapCommand.RightTapDown);

/// <summary>Two halves that meet on the line; a tap on either side hits it.</summary>
public sealed class DoubleTapDownNotes()
    : SingleNotes(NotesType.DoubleTapDown, NoteSpawnPosition.Double, null, TapCommand.LeftTapDown, TapCommand.RightTapDown);

public sealed class LeftFlickNotes(FlickEffectType way = FlickEffectType.Up)
    : SingleNotes(NotesType.LeftFlick, NoteSpawnPosition.Left, way, TapCommand.LeftFlick);

public sealed class RightFlickNotes(FlickEffectType way = FlickEffectType.Up)
    : SingleNotes(NotesType.RightFlick, NoteSpawnPosition.Right, way, TapCommand.RightFlick);

/// <summary>Takes either side, and is never Bad.</summary>
public sealed class FreeNotes() : SingleNotes(NotesType.Free, NoteSpawnPosition.Left, null, TapCommand.LeftTapDown, TapCommand.RightTapDown)
{
    /// <summary>
    /// Only Bad is raised to Good; None stays None, so the note still cannot be hit from outside
    /// the windows.
    /// </summary>
    protected override Judge Grade() => base.Grade() is var grade && grade == Judge.Bad ? Judge.Good : grade;
}
