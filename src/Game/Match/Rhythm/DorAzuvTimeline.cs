/*
 * Drives the lane from the music's time. Initialize sorts the chart into a queue; then each call
 * of SetInTimelineNotesPosition moves the live notes, gives finished ones back to the generator
 * and spawns those that are due. A position is a share of the lane computed afresh from the time,
 * so uneven frames add up no error. JudgeArea and the automatic player work on the same live
 * notes, and the score goes to the shared DorAzuvPlayer.
 */
namespace QV.DorAzuv;

/// <summary>Turns the music's time into notes on the lane: spawns and moves them, and books those that pass unhit.</summary>
public sealed class DorAzuvTimeline
{
    readonly DorAzuvPlayer player;
    readonly ShowJudgeResultController results;
    readonly NotesGenerator generator;
    readonly DorAzuvAutoPlayer autoPlayer;
    /// <summary>
    /// Kept in order of start time, because spawning looks only at the head.
    /// </summary>
    readonly Queue<NotesInTimelineData> gameNotesDataList = [];

    // Notes spawn in the order of their start times, so the one furthest along the lane always comes first.
    readonly List<NotesBase> notesUsingList = [];

    public DorAzuvTimeline(DorAzuvPlayer player, DorAzuvView view)
    {
        this.player = player;
        results = view.Results;
        generator = new(view);
        // The judge area comes before the automatic player, which sends its commands there.
        JudgeArea = new(this, player, view);
        autoPlayer = new(JudgeArea);
    }

    public JudgeArea JudgeArea { get; }
    /// <summary>
    /// Handed to each note as it spawns, so a new value reaches only later notes.
    /// </summary>
    public JudgeWindows Windows { get; set; }
    public bool IsAuto { get; set; }

    /// <summary>Spawns the kinds that the chart names. In a match every note is a tap on either side.</summary>
    public bool UsesChartKinds { get; set; }

    /// <summary>Milliseconds that a note takes for the whole lane.</summary>
    public float TimeFromStartpointToEndPoint { get; private set; }
    /// <summary>
    /// A note is due halfway along: with 4400 ms for the lane it spawns 2200 ms before its start
    /// time.
    /// </summary>
    public float TimeFromStartpointToJudgeArea => TimeFromStartpointToEndPoint / 2;
    public bool IsFinished => gameNotesDataList.Count == 0 && notesUsingList.Count == 0;

    /// <summary>The kind that a chart's note id stands for, or none.</summary>
    public static NotesType? TestTranslateType(int id) =>
        id switch
        {
            1 => NotesType.LeftTapDown,
            2 or 3 => NotesType.LeftFlick,
            4 => NotesType.LeftTapping,
            5 => NotesType.RightTapDown,
            6 or 7 => NotesType.RightFlick,
            8 => NotesType.RightTapping,
            9 => NotesType.DoubleTapDown,
            10 or 11 => NotesType.DoubleFlick,
            12 => NotesType.DoubleTapping,
            13 => NotesType.DoubleRepeatTap,
            14 => NotesType.Free,
            _ => null,
        };

    public void Initialize(DorAzuvDataFromJson chart, float timeFromStartpointToEndpoint, long adjustTime)
    {
        InitializeNotesData(chart, adjustTime);
        GivebackAllNotesToNotesGenerator();
        autoPlayer.RestartAutoMode();
        TimeFromStartpointToEndPoint = timeFromStartpointToEndpoint;
    }

    /// <summary>
    /// Chart times are in thousandths of a millisecond: a start of 12,500,000 with an adjustment of
    /// 20 is queued at 12,520 ms. An id without a kind gives null and is left out.
    /// </summary>
    void InitializeNotesData(DorAzuvDataFromJson chart, long adjustTime)
    {
        gameNotesDataList.Clear();
        foreach (var note in chart.dataList.OrderBy(static note => note.startTime))
            if ((UsesChartKinds ? TestTranslateType(note.NotesTypeInGame) : NotesType.DoubleTapDown) is { } type)
                gameNotesDataList.Enqueue(new(type, note.startTime / 1000f + adjustTime, note.duration / 1000f));
    }

    public void GivebackAllNotesToNotesGenerator()
    {
        notesUsingList.ForEach(generator.ReceiveGivebackNote);
        notesUsingList.Clear();
    }

    /// <summary>
    /// Evaluated lazily over the live list, so the list must not change while a caller enumerates
    /// it.
    /// </summary>
    public IEnumerable<NotesBase> GetNoteNoJudge() => notesUsingList.Where(static note => !note.IsJudged);

    public NotesBase? GetHeadNoJudgeNotes() => GetNoteNoJudge().FirstOrDefault();

    /// <summary>The step of one frame, at this time of the music in milliseconds.</summary>
    public void SetInTimelineNotesPosition(float currentTime)
    {
        // The share is 0 half a lane time before the start and 0.5 at the start itself. The list
        // must not change during this loop, so Step only calls GiveBack, and the removal follows
        // below.
        foreach (var note in notesUsingList)
            if (!note.IsStopFlowInTimeline)
                Step(note, (TimeFromStartpointToJudgeArea + currentTime - note.TimeInTimeline) / TimeFromStartpointToEndPoint);
        // Runs backwards so that a removal doesn't shift notes that are still to be checked.
        for (int i = notesUsingList.Count - 1; i >= 0; i--)
            if (notesUsingList[i].IsGiveBackToGenerator)
            {
                generator.ReceiveGivebackNote(notesUsingList[i]);
                notesUsingList.RemoveAt(i);
            }
        // Several notes may be due in one frame. One that spawns late isn't out of place for long,
        // since the next step takes its position from the time: at 10,364 ms a note for 12,520
        // stands at 0.01 of a 4400 ms lane.
        while (gameNotesDataList.TryPeek(out var next) && next.StartTime <= currentTime + TimeFromStartpointToJudgeArea)
            Spawn(gameNotesDataList.Dequeue());
    }

    void Step(NotesBase note, float percent)
    {
        // Comes before the move, so it judges by the position of the last step.
        if (IsAuto && !note.IsJudged)
            autoPlayer.AutoJudgeNotes(note);
        note.UpdateParameter(percent);
        note.CheckIsJudgedInTimeline(percent);
        // A long frame can carry a note across the whole window. It is set back onto the line and
        // judged again there, so automatic play doesn't lose it.
        if (IsAuto && note.HasPassedUnhit)
        {
            note.UpdateParameter(NotesBase.TIME_PERCENT_JUDGE_AREA);
            note.ResetJudge();
            autoPlayer.AutoJudgeNotes(note);
        }
        // Repeat notes are polled at every step. CalcResultGauge ignores None, so steps without a
        // result don't touch the score.
        if (note is DoubleRepeatTapNotes repeat)
        {
            var result = repeat.GetAutoResultAndSetJudged();
            player.CalcResultGauge(result, 1);
            results.Show(result);
            if (repeat.IsTapStart)
                JudgeArea.SetTargetContinueNotes(repeat);
        }
        if (!note.HasPassedUnhit)
            return;
        // The player sees Bad, but the note is booked as a miss.
        player.ResetComboCounter();
        results.Show(Judge.Bad);
        note.GiveBack();
    }

    void Spawn(NotesInTimelineData entry)
    {
        var note = generator.RentOneNotes(entry.Type);
        // The duration becomes a share of the lane, as positions are: 1100 ms of 4400 is 0.25.
        note.Initialize(entry.StartTime, Windows, entry.Duration / TimeFromStartpointToEndPoint);
        notesUsingList.Add(note);
    }
}
