/*
 * Turns tap commands into grades. ReceiveCommand offers a command first to the held note in
 * targetContinueNotes, then to the nearest other unjudged note, and JudgeNotes passes a grade on
 * to the gauge, the display and the Judged event. A grade from that nearest note starts a lock-out
 * in noInputCounter, which drops commands until NoInputCounterDown has brought it to zero. The two
 * Check methods need regular calls too, since they let go of a finished hold and keep the repeat
 * banner current.
 */
namespace QV.DorAzuv;

/// <summary>Decides which note a command is for, lets the note grade it, and books and shows the grade.</summary>
public sealed class JudgeArea(DorAzuvTimeline timeline, DorAzuvPlayer player, DorAzuvView view)
{
    public const int NoInputFrameDefault = 5;
    const int FrameRate = 60;
    NotesBase? targetContinueNotes;
    /// <summary>
    /// Counted in sixtieths of a second, not in drawn frames: a frame of 0.05 s takes off 3, so the
    /// default of 5 lasts about 83 ms.
    /// </summary>
    int noInputCounterFrame = NoInputFrameDefault;
    int noInputCounter;

    /// <summary>A note has graded a command.</summary>
    public event Action<Judge, NotesBase>? Judged;

    public Vector3 Position => view.JudgeLine.Transform.Position;

    /// <param name="noInputFrames">The frames without input after a hit.</param>
    public void Initialize(int noInputFrames)
    {
        targetContinueNotes = null;
        noInputCounter = 0;
        noInputCounterFrame = noInputFrames;
    }

    public void SetTargetContinueNotes(NotesBase target) => targetContinueNotes = target;

    /// <summary>
    /// Expects a distance without sign, because Grade compares upper bounds only and would put a
    /// negative value in the best window.
    /// </summary>
    public bool IsInJudgedRange(float timePercentDiff) => timeline.Windows.Grade(timePercentDiff) != Judge.None;

    /// <summary>A slow frame counts as several, or the lock-out would swallow the next note.</summary>
    public void NoInputCounterDown() =>
        noInputCounter = Math.Max(noInputCounter - Math.Max((int)MathF.Round(Time.RealDelta * FrameRate), 1), 0);

    public void ReceiveCommand(TapCommand command)
    {
        if (noInputCounter > 0)
            return;
        var target = targetContinueNotes;
        if (target != null)
            JudgeNotes(target, command);
        if (Nearest(except: target) is { } note)
        {
            if (target == null)
                CloseEarlierThan(note);
            var result = JudgeNotes(note, command);
            if (target == null && note is { HasLength: true, IsJudged: false })
                targetContinueNotes = note;
            if (result != Judge.None)
            {
                noInputCounter = noInputCounterFrame;
                return;
            }
        }
        PlayTapSe(command);
    }

    /// <summary>
    /// MinBy gives null when no note is left, and the first of several at equal distance, so the
    /// timeline's order breaks ties.
    /// </summary>
    NotesBase? Nearest(NotesBase? except) =>
        timeline.GetNoteNoJudge().Where(note => note != except).MinBy(static note => note.DistanceToLine);

    /// <summary>However many notes were skipped, they count as one Miss.</summary>
    void CloseEarlierThan(NotesBase first)
    {
        bool isAnyClosed = false;
        foreach (var note in timeline.GetNoteNoJudge().Where(note => note.TimeInTimeline < first.TimeInTimeline))
        {
            note.ForceJudgeEnd();
            isAnyClosed = true;
        }
        if (isAnyClosed)
            player.ResetComboCounter();
    }

    /// <summary>
    /// Checks no lock-out and closes no earlier notes; ReceiveCommand does both around it.
    /// </summary>
    public Judge JudgeNotes(NotesBase note, TapCommand command)
    {
        var result = note.ReceiveCommand(command);
        if (result == Judge.None)
            return result;
        if (timeline.IsAuto)
            result = Judge.Good;
        // A Bad before the hold has begun is booked with 2 instead of 1, to cover the tail as
        // well.
        bool losesTail = result == Judge.Bad && note is { HasLength: true, IsTapStart: false };
        player.CalcResultGauge(result, losesTail ? 2 : 1);
        view.Results.Show(result);
        Judged?.Invoke(result, note);
        return result;
    }

    void PlayTapSe(TapCommand command)
    {
        if (command is TapCommand.LeftTapDown or TapCommand.RightTapDown)
            view.Sounds.PlayEmptyTap();
    }

    /// <summary>
    /// Has to run before a finished note is rented again, since Initialize clears both flags and
    /// the reused note would still be taken for the held one.
    /// </summary>
    public void CheckContinueNotesNull()
    {
        if (targetContinueNotes is { IsJudged: true } or { IsGiveBackToGenerator: true })
            targetContinueNotes = null;
    }

    /// <summary>
    /// The banner shows only while the held note is a repeat that has begun; 2 of its 8 taps fill
    /// it to 0.25.
    /// </summary>
    public void CheckRepeatNotesNull()
    {
        if (targetContinueNotes is DoubleRepeatTapNotes { IsTapStart: true } repeat)
        {
            view.RepeatBanner.Object.IsActive = true;
            view.RepeatBanner.SetStarFillPercent(repeat.GetTapDownPercent());
        }
        else
            view.RepeatBanner.Object.IsActive = false;
    }
}
