using static QV.DorAzuv.TapCommand;

namespace QV.DorAzuv;

/// <summary>Plays for the player: it sends the commands that he would, when a note is within the Perfect window.</summary>
public sealed class DorAzuvAutoPlayer
{
    const int RepeatBehaviourCallTime = 2;
    readonly Dictionary<NotesType, AutoBaseBehaviour> notesAutoBehaviourDic;

    public DorAzuvAutoPlayer(JudgeArea judgeArea) =>
        notesAutoBehaviourDic = new()
        {
            [NotesType.LeftTapDown] = new(judgeArea, [LeftTapDown]),
            [NotesType.LeftFlick] = new(judgeArea, [LeftFlick]),
            [NotesType.LeftTapping] = new(judgeArea, [LeftTapDown], [LeftTapping], [LeftTapUp]),
            [NotesType.RightTapDown] = new(judgeArea, [RightTapDown]),
            [NotesType.RightFlick] = new(judgeArea, [RightFlick]),
            [NotesType.RightTapping] = new(judgeArea, [RightTapDown], [RightTapping], [RightTapUp]),
            [NotesType.DoubleTapDown] = new(judgeArea, [LeftTapDown, RightTapDown]),
            [NotesType.DoubleFlick] = new(judgeArea, [LeftFlick, RightFlick]),
            [NotesType.DoubleTapping] = new(judgeArea, [LeftTapDown, RightTapDown], [LeftTapping, RightTapping], [LeftTapUp, RightTapUp]),
            [NotesType.DoubleRepeatTap] = new DoubleRepeatTapAutoBehaviour(judgeArea, RepeatBehaviourCallTime),
            [NotesType.Free] = new(judgeArea, [LeftTapDown]),
        };

    public void RestartAutoMode()
    {
        foreach (var behaviour in notesAutoBehaviourDic.Values)
            behaviour.Initialize();
    }

    public void AutoJudgeNotes(NotesBase note) => notesAutoBehaviourDic[note.Type].AutoAction(note);
}

/// <summary>What automatic play sends for one kind of note: at its head, and for a note that is held also until its tail.</summary>
class AutoBaseBehaviour(JudgeArea judgeArea, TapCommand[] atHead, TapCommand[]? whileHeld = null, TapCommand[]? atTail = null)
{
    public virtual void Initialize() { }

    public virtual void AutoAction(NotesBase note)
    {
        float perfect = note.Windows.PerfectTimePercentInTimeline;
        // A slow frame may step over the tail's window, so a release is also sent late.
        if (note.IsTapStart)
            Send(note.TailPercent >= NotesBase.TIME_PERCENT_JUDGE_AREA - perfect ? atTail : whileHeld);
        else if (note.DistanceToLine <= perfect)
            Send(atHead);
    }

    protected void Send(TapCommand[]? commands)
    {
        foreach (var command in commands ?? [])
            judgeArea.ReceiveCommand(command);
    }
}

/// <summary>Taps again and again, with a pause of a few calls after each tap.</summary>
sealed class DoubleRepeatTapAutoBehaviour(JudgeArea judgeArea, int wait) : AutoBaseBehaviour(judgeArea, [LeftTapDown])
{
    int calls;

    public override void Initialize() => calls = 0;

    public override void AutoAction(NotesBase note)
    {
        if (note.IsTapStart && calls++ % (wait + 1) == 0)
            Send([LeftTapDown]);
    }
}
