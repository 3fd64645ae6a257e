namespace QV.DorAzuv;

/// <summary>Waits on the line for a number of taps, and reports its own result to the timeline.</summary>
public sealed class DoubleRepeatTapNotes : NotesBase
{
    const int SuccessTapDownAmount = 8;
    int tapDownCounter;
    bool isReady;

    public DoubleRepeatTapNotes()
        : base(NotesType.DoubleRepeatTap, NotesCategory.Repeat, NoteSpawnPosition.Double) =>
        Effectors = Array.ConvertAll(Heads, static head => new RepeatNotesEffector(head));

    protected override IReadOnlyList<NotesEffectorBase> Effectors { get; }

    public float GetTapDownPercent() => Math.Min((float)tapDownCounter / SuccessTapDownAmount, 1);

    public override void Initialize(float timeInTimeline, JudgeWindows windows, float length)
    {
        tapDownCounter = 0;
        isReady = false;
        base.Initialize(timeInTimeline, windows, length);
    }

    public override void UpdateParameter(float percent)
    {
        IsTapStart |= percent >= TIME_PERCENT_JUDGE_AREA;
        base.UpdateParameter(percent);
    }

    /// <summary>Taps are only counted: they book nothing and start no lock-out.</summary>
    public override Judge ReceiveCommand(TapCommand command)
    {
        if (IsTapStart && !IsJudged && command is TapCommand.LeftTapDown or TapCommand.RightTapDown)
        {
            isReady |= ++tapDownCounter >= SuccessTapDownAmount;
            foreach (var effector in Effectors)
                effector.PlayJudgedEffect(null);
        }
        return Judge.None;
    }

    /// <summary>It never passes unjudged: when its length has run out, it reports what it has.</summary>
    public override void CheckIsJudgedInTimeline(float percent) => CheckIsGiveBackToGeneratorInTimeline(percent);

    public override void CheckIsGiveBackToGeneratorInTimeline(float percent) => isReady |= percent - Length > TIME_PERCENT_JUDGE_AREA;

    public Judge GetAutoResult() =>
        !isReady ? Judge.None
        : tapDownCounter >= SuccessTapDownAmount ? Judge.Perfect
        : Judge.Bad;

    public Judge GetAutoResultAndSetJudged()
    {
        if (!isReady || IsJudged)
            return Judge.None;
        GiveBack();
        SetJudged(GetAutoResult());
        return JudgeResult;
    }
}
