/*
 * Numbers the kinds of note from 1 to 11, so that 0 names none, and sorts them by gesture and
 * side.
 */
namespace QV.DorAzuv;

public enum NotesType
{
    LeftTapDown = 1,
    LeftFlick,
    LeftTapping,
    RightTapDown,
    RightFlick,
    RightTapping,
    DoubleTapDown,
    DoubleFlick,
    DoubleTapping,
    DoubleRepeatTap,
    Free,
}

public enum NotesCategory
{
    TapDown,

    /// <summary>A hold.</summary>
    Tapping,
    Flick,
    Repeat,
}

public enum NoteSpawnPosition
{
    Left,
    Right,
    Double,
}
