/*
 * Runs the hold notes, which take two commands: a press that grades the head and a release that
 * grades the tail. Subclasses translate commands through IsPressedBy, and ReceiveCommand combines
 * the answer with IsTapStart to choose Press, Release or nothing. UpdateParameter moves the tail
 * and its line along with the head, while CheckIsJudgedInTimeline watches for a head that was
 * missed or a tail that was held too long. Initialize has to run before each use, as it clears the
 * state of the last one.
 */
namespace QV.DorAzuv;

/// <summary>A hold: its head is graded at the press, its tail at the release.</summary>
public abstract class TappingNotes : NotesBase
{
    readonly NoteMark[] tails;
    readonly TappingNotesEffector[] effectors;
    /// <summary>
    /// Set when the tail has passed its miss window while still held; it keeps the miss effect from
    /// being started again.
    /// </summary>
    bool isOverheld;

    protected TappingNotes(NotesType type, NoteSpawnPosition side)
        : base(type, NotesCategory.Tapping, side)
    {
        tails = MakeMarks();
        // Pairs heads and tails by position. UpdateParameter uses one index for heads, tails and
        // effectors, so the three must keep the same order and length.
        effectors = [.. Heads.Zip(tails, static (head, tail) => new TappingNotesEffector(head, tail))];
    }

    protected override IReadOnlyList<NotesEffectorBase> Effectors => effectors;

    /// <summary>True when the command presses the note, false when it lets go, and none for any other.</summary>
    protected abstract bool? IsPressedBy(TapCommand command);

    public override Vector3 GetTailPosition() => tails[^1].Transform.Position;

    protected override SceneObject Build()
    {
        var note = base.Build();
        foreach (var part in tails.Select(static tail => tail.Open()).Concat(effectors.Select(static effector => effector.Line.Object)))
            note.AddChild(part, 0);
        return note;
    }

    public override void Initialize(float timeInTimeline, JudgeWindows windows, float length)
    {
        isOverheld = false;
        base.Initialize(timeInTimeline, windows, length);
    }

    public override void UpdateParameter(float percent)
    {
        base.UpdateParameter(percent);
        bool isTailOnLine = TailPercent >= TIME_PERCENT_JUDGE_AREA;
        for (int i = 0; i < tails.Length; i++)
        {
            tails[i].MoveTo(TailPercent);
            // Once the note is judged or overheld, its alpha is left alone, so that this update
            // does not overwrite a fade under way.
            if (!IsJudged && !isOverheld)
                tails[i].Picture.Alpha = AlphaAt(TailPercent);
            // Comes after the tail has moved, so that the line reaches to its new place.
            effectors[i].StretchLine();
            Heads[i].Object.IsActive = effectors[i].Line.Object.IsActive = !isTailOnLine;
        }
    }

    public override Judge ReceiveCommand(TapCommand command)
    {
        if (IsJudged)
            return Judge.None;
        bool? isPressed = IsPressedBy(command);
        // A second press during the hold, or a release before any press, falls through to None and
        // changes nothing.
        return (IsTapStart, isPressed) switch
        {
            (false, true) => Press(),
            (true, false) => Release(),
            _ => Judge.None,
        };
    }

    Judge Press()
    {
        var result = Windows.Grade(DistanceToLine);
        if (result == Judge.None)
            return result;
        // A Bad head ends the whole hold at once: IsTapStart stays false and no release is graded.
        if (result == Judge.Bad)
            return Finish(result, static effector => effector.PlayMissEffect);
        // From here on ReceiveCommand waits for the release, and the timeline check looks at the
        // tail instead of the head.
        IsTapStart = true;
        foreach (var effector in effectors)
            effector.PlayJudgedEffect(null);
        TellTapStart(result);
        return result;
    }

    Judge Release()
    {
        // The tail lies Length behind the head, so with a Length of 0.5 a release at distance 0.45
        // is graded as 0.05 off.
        var result = Windows.Grade(Math.Abs(DistanceToLine - Length));
        // Letting go far too early grades as None, but it still has to end the hold, so everything
        // below Good becomes Bad.
        result = result is Judge.Perfect or Judge.Good
            ? Finish(result, static effector => effector.PlaySuccessEffect)
            : Finish(Judge.Bad, static effector => effector.PlayMissEffect);
        TellTapEnd(result);
        return result;
    }

    /// <summary>A hold that is never released fades, and nothing is booked for its tail.</summary>
    public override void CheckIsJudgedInTimeline(float percent)
    {
        // Without a press the head is checked as for any note; after it, percent is moved back by
        // Length so that the tail is measured.
        if (!IsTapStart)
            base.CheckIsJudgedInTimeline(percent);
        else if (!IsJudged && !isOverheld && IsPastMissWindow(percent - Length))
        {
            isOverheld = true;
            PlayAndGiveBack(static effector => effector.PlayMissEffect);
        }
    }
}

public sealed class LeftTappingNotes() : TappingNotes(NotesType.LeftTapping, NoteSpawnPosition.Left)
{
    protected override bool? IsPressedBy(TapCommand command) =>
        command is TapCommand.LeftTapDown or TapCommand.LeftTapUp ? command == TapCommand.LeftTapDown : null;
}

public sealed class RightTappingNotes() : TappingNotes(NotesType.RightTapping, NoteSpawnPosition.Right)
{
    protected override bool? IsPressedBy(TapCommand command) =>
        command is TapCommand.RightTapDown or TapCommand.RightTapUp ? command == TapCommand.RightTapDown : null;
}

/// <summary>Begins when both sides are down and ends when either is up.</summary>
public sealed class DoubleTappingNotes() : TappingNotes(NotesType.DoubleTapping, NoteSpawnPosition.Double)
{
    bool isLeftDown;
    bool isRightDown;

    public override void Initialize(float timeInTimeline, JudgeWindows windows, float length)
    {
        isLeftDown = isRightDown = false;
        base.Initialize(timeInTimeline, windows, length);
    }

    /// <summary>
    /// Remembers both sides, as one command tells of only one. Left down gives false, right down
    /// then gives true and presses, and either side going up gives false and releases. Commands of
    /// other kinds return the state as it stands.
    /// </summary>
    protected override bool? IsPressedBy(TapCommand command)
    {
        if (command is TapCommand.LeftTapDown or TapCommand.LeftTapUp)
            isLeftDown = command == TapCommand.LeftTapDown;
        if (command is TapCommand.RightTapDown or TapCommand.RightTapUp)
            isRightDown = command == TapCommand.RightTapDown;
        return isLeftDown && isRightDown;
    }
}
