using static QV.DorAzuv.TapCommand;

namespace QV.DorAzuv;

/// <summary>Plays for the player: it sends the commands that he would, when a note is within the Perfect window.</summary>
public sealed class DorAzuvAutoPlayer(JudgeArea judgeArea)
{
    const int RepeatBehaviourCallTime = 2;
    static readonly Dictionary<NotesType, Behaviour> Behaviours = new()
    {
        [NotesType.LeftTapDown] = new([LeftTapDown]),
        [NotesType.LeftFlick] = new([LeftFlick]),
        [NotesType.LeftTapping] = new([LeftTapDown], [LeftTapping], [LeftTapUp]),
        [NotesType.RightTapDown] = new([RightTapDown]),
        [NotesType.RightFlick] = new([RightFlick]),
        [NotesType.RightTapping] = new([RightTapDown], [RightTapping], [RightTapUp]),
        [NotesType.DoubleTapDown] = new([LeftTapDown, RightTapDown]),
        [NotesType.DoubleFlick] = new([LeftFlick, RightFlick]),
        [NotesType.DoubleTapping] = new([LeftTapDown, RightTapDown], [LeftTapping, RightTapping], [LeftTapUp, RightTapUp]),
        [NotesType.Free] = new([LeftTapDown]),
    };
    int repeatCalls;

    sealed record Behaviour(TapCommand[] AtHead, TapCommand[]? WhileHeld = null, TapCommand[]? AtTail = null);

    public void RestartAutoMode() => repeatCalls = 0;

    public void AutoJudgeNotes(NotesBase note)
    {
        if (note.Type == NotesType.DoubleRepeatTap)
        {
            if (note.IsTapStart && repeatCalls++ % (RepeatBehaviourCallTime + 1) == 0)
                judgeArea.ReceiveCommand(LeftTapDown);
            return;
        }
        var behaviour = Behaviours[note.Type];
        float perfect = note.Windows.PerfectTimePercentInTimeline;
        // A slow frame may step over the tail's window, so a release is also sent late.
        var commands = note.IsTapStart
            ? note.TailPercent >= NotesBase.TIME_PERCENT_JUDGE_AREA - perfect
                ? behaviour.AtTail
                : behaviour.WhileHeld
            : note.DistanceToLine <= perfect
                ? behaviour.AtHead
                : null;
        foreach (var command in commands ?? [])
            judgeArea.ReceiveCommand(command);
    }
}
