/*
 * Lends notes by type and takes them back for reuse. RentOneNotes takes an idle note from the
 * queue of its type or has CreateNotes build one, and ReceiveGivebackNote hides a note and queues
 * it again. Handlers are attached once, at creation, and stay on the note through all its later
 * uses.
 */
using Performances;

namespace QV.DorAzuv;

/// <summary>The pool of notes. A new note is wired to its sounds and to the icons of its sides.</summary>
public sealed class NotesGenerator(DorAzuvView view)
{
    /// <summary>
    /// Each enum value gets its queue up front, so renting and giving back need no check for a
    /// missing key.
    /// </summary>
    readonly Dictionary<NotesType, Queue<NotesBase>> notesPooling = Enum.GetValues<NotesType>()
        .ToDictionary(static type => type, static _ => new Queue<NotesBase>());

    /// <summary>The note lies below all others, since it comes after them.</summary>
    public NotesBase RentOneNotes(NotesType type)
    {
        // An idle note is still inactive and keeps the state of its last use until the caller runs
        // its Initialize.
        var note = notesPooling[type].TryDequeue(out var idle) ? idle : CreateNotes(type);
        note.Object.Place = 0;
        return note;
    }

    public void ReceiveGivebackNote(NotesBase note)
    {
        if (note.IsDestroyed)
            return;
        note.Object.IsActive = false;
        // A note may be given back only once per rental, or the queue would hand the same object
        // out twice.
        notesPooling[note.Type].Enqueue(note);
    }

    NotesBase CreateNotes(NotesType type)
    {
        NotesBase note = type switch
        {
            NotesType.LeftTapDown => new LeftTapDownNotes(),
            NotesType.LeftFlick => new LeftFlickNotes(),
            NotesType.LeftTapping => new LeftTappingNotes(),
            NotesType.RightTapDown => new RightTapDownNotes(),
            NotesType.RightFlick => new RightFlickNotes(),
            NotesType.RightTapping => new RightTappingNotes(),
            NotesType.DoubleTapDown => new DoubleTapDownNotes(),
            NotesType.DoubleFlick => new DoubleFlickNotes(),
            NotesType.DoubleTapping => new DoubleTappingNotes(),
            NotesType.DoubleRepeatTap => new DoubleRepeatTapNotes(),
            _ => new FreeNotes(),
        };
        view.NotesParent.AddChild(note.Open());
        Wire(note);
        return note;
    }

    void Wire(NotesBase note)
    {
        var sounds = view.Sounds;
        // A double note takes the left zone here, so both icons flick at the left button's angle.
        var zone = note.SpawnPosition == NoteSpawnPosition.Right ? view.RightZoneButton : view.LeftZoneButton;
        TapZoneIcon[] icons = note switch
        {
            FreeNotes => [],
            { SpawnPosition: NoteSpawnPosition.Left } => [view.LeftIcon],
            { SpawnPosition: NoteSpawnPosition.Right } => [view.RightIcon],
            _ => [view.LeftIcon, view.RightIcon],
        };
        // Repeat notes match no case and get no handlers.
        switch (note.Category)
        {
            case NotesCategory.TapDown:
                note.OnIsJudged += Answer(sounds.SeTapDownNotesIsJudged, static icon => icon.Tap());
                break;
            case NotesCategory.Flick:
                // The angle is read when the note is judged, not when it is wired, so it belongs
                // to the flick just made.
                note.OnIsJudged += Answer(sounds.SeFlickNotesIsJudged, icon => icon.Flick(zone.FlickAngle));
                break;
            case NotesCategory.Tapping:
                note.OnTapStart += Answer(sounds.SeTappingNotesTapStart, static icon => icon.Down());
                note.OnIsJudged += Answer(sounds.SeTappingNotesIsJudged, static icon => icon.Up());
                break;
        }

        // A note that passes unhit reports None: the sound methods ignore it themselves, and the
        // test below keeps the icons still. A Bad does move them.
        Action<Judge> Answer(Action<Judge> sound, Action<TapZoneIcon> motion) =>
            result =>
            {
                sound(result);
                if (result != Judge.None)
                    Array.ForEach(icons, motion);
            };
    }
}
