namespace QV.DorAzuv;

public interface INotes
{
    /// <summary>Grades a command; <see cref="Judge.None"/> when it is not for this note, or comes at the wrong time.</summary>
    Judge ReceiveCommand(TapCommand command);
}

/// <summary>A note on the lane. It stops on the judge line and fades there while it can still be hit.</summary>
public abstract class NotesBase : SceneView, INotes
{
    public const float TIME_PERCENT_JUDGE_AREA = 0.5f;
    const float TimelineGiveBackPercent = 0.67f;

    protected NotesBase(NotesType type, NotesCategory category, NoteSpawnPosition spawnPosition)
    {
        Type = type;
        Category = category;
        SpawnPosition = spawnPosition;
        Heads = MakeMarks();
    }

    public event Action<Judge>? OnTapStart;
    public event Action<Judge>? OnIsJudged;
    public event Action<Judge>? OnTapEnd;

    public NotesType Type { get; }
    public NotesCategory Category { get; }
    public NoteSpawnPosition SpawnPosition { get; }
    public JudgeWindows Windows { get; private set; }
    public bool HasLength => Category is NotesCategory.Tapping or NotesCategory.Repeat;

    /// <summary>The time of the music at which it is on the judge line, in milliseconds.</summary>
    public float TimeInTimeline { get; private set; }

    /// <summary>Its place on the lane at the last step.</summary>
    public float Percent { get; private set; }
    public float TailPercent => Percent - Length;
    public float DistanceToLine => Math.Abs(Percent - TIME_PERCENT_JUDGE_AREA);
    public Judge JudgeResult { get; protected set; }
    public bool IsJudged { get; private set; }
    public bool HasPassedUnhit => IsJudged && JudgeResult == Judge.None;

    /// <summary>Its hold or repeat has begun.</summary>
    public bool IsTapStart { get; protected set; }

    /// <summary>The timeline no longer moves it, since its effect plays.</summary>
    public bool IsStopFlowInTimeline { get; private set; }
    public bool IsGiveBackToGenerator { get; private set; }

    /// <summary>In parts of the lane.</summary>
    protected float Length { get; private set; }

    /// <summary>One for each side that it comes from, the left first.</summary>
    protected NoteMark[] Heads { get; }
    protected abstract IReadOnlyList<NotesEffectorBase> Effectors { get; }

    public abstract Judge ReceiveCommand(TapCommand command);

    public Vector3 GetHeadPosition() => Heads[^1].Transform.Position;

    public virtual Vector3 GetTailPosition() => GetHeadPosition();

    protected NoteMark[] MakeMarks()
    {
        var sprite = RhythmParts.Note(Type, Category, isHalf: SpawnPosition == NoteSpawnPosition.Double);
        return SpawnPosition switch
        {
            NoteSpawnPosition.Left => [new(sprite, -1)],
            NoteSpawnPosition.Right => [new(sprite, 1)],
            _ => [new(sprite, -1), new(sprite, 1)],
        };
    }

    protected override SceneObject Build()
    {
        var note = DorAzuvView.Point($"{Type}", Heads);
        foreach (var effector in Effectors)
            note.Add(effector);
        return note;
    }

    /// <summary>Puts it at the start of the lane.</summary>
    /// <param name="length">Of a hold or repeat, in parts of the lane.</param>
    public virtual void Initialize(float timeInTimeline, JudgeWindows windows, float length)
    {
        TimeInTimeline = timeInTimeline;
        Windows = windows;
        Length = HasLength ? length : 0;
        JudgeResult = Judge.None;
        IsJudged = IsTapStart = IsStopFlowInTimeline = IsGiveBackToGenerator = false;
        foreach (var effector in Effectors)
            effector.Initialize();
        UpdateParameter(0);
        Object.IsActive = true;
    }

    public virtual void UpdateParameter(float percent)
    {
        Percent = percent;
        foreach (var head in Heads)
        {
            head.MoveTo(percent);
            if (!IsJudged && !IsTapStart)
                head.Picture.Alpha = AlphaAt(percent);
        }
    }

    protected float AlphaAt(float percent) => Math.Clamp(1 - (percent - TIME_PERCENT_JUDGE_AREA) / Windows.MissTimePercentInTimeline, 0, 1);

    protected bool IsPastMissWindow(float percent) => percent > TIME_PERCENT_JUDGE_AREA + Windows.MissTimePercentInTimeline;

    public virtual void CheckIsJudgedInTimeline(float percent)
    {
        if (!IsJudged && IsPastMissWindow(percent))
            SetJudged(Judge.None);
    }

    /// <summary>Marks it for the pool once it is far past the line, judged or not.</summary>
    public virtual void CheckIsGiveBackToGeneratorInTimeline(float percent) =>
        IsGiveBackToGenerator |= percent - Length > TimelineGiveBackPercent;

    public void ResetJudge() => IsJudged = false;

    public void GiveBack() => IsGiveBackToGenerator = true;

    /// <summary>Ends it without a grade, because a later note was hit.</summary>
    public void ForceJudgeEnd()
    {
        IsGiveBackToGenerator = IsStopFlowInTimeline = true;
        SetJudged(JudgeResult);
    }

    /// <summary>Ends it with a grade. It goes back to the pool when the last effect has ended.</summary>
    protected Judge Finish(Judge result, Func<NotesEffectorBase, Action<Action?>> effect)
    {
        IsStopFlowInTimeline = true;
        PlayAndGiveBack(effect);
        SetJudged(result);
        return result;
    }

    protected void PlayAndGiveBack(Func<NotesEffectorBase, Action<Action?>> effect)
    {
        foreach (var effector in Effectors)
            effect(effector)(effector == Effectors[^1] ? GiveBack : null);
    }

    protected void SetJudged(Judge result)
    {
        IsJudged = true;
        JudgeResult = result;
        OnIsJudged?.Invoke(result);
    }

    protected void TellTapStart(Judge result) => OnTapStart?.Invoke(result);

    protected void TellTapEnd(Judge result) => OnTapEnd?.Invoke(result);
}
