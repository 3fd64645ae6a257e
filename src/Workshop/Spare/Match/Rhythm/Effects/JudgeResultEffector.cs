/*
 * Pops up a grade above a judged note, using a pool of popups. PlayEffect takes a free popup or
 * adds one, and the popup's tween deactivates its object at the end, which frees it again. In
 * between, popups move with their notes only when UpdateAllFollowingEffect is called.
 */
namespace QV.DorAzuv;

/// <summary>Shows a small grade over each judged note. A match only shows the large one over the judge line.</summary>
public sealed class JudgeResultEffector : SceneView
{
    /// <summary>
    /// Grows to the highest number of popups shown at once; an inactive object marks a free one.
    /// </summary>
    readonly List<JudgeResultEffect> judgeResultEffectList = [];
    bool isAuto;

    protected override SceneObject Build() => DorAzuvView.Point("JudgePopups");

    public void Initialize(bool isAutoPlay) => isAuto = isAutoPlay;

    /// <summary>
    /// Returns null if the note is gone or the grade is None. In auto play, any other grade is
    /// shown as Good.
    /// </summary>
    public JudgeResultEffect? PlayEffect(Judge result, NotesBase? followNotes)
    {
        if (followNotes.Alive() is not { } note || result == Judge.None)
            return null;
        if (judgeResultEffectList.Find(static popup => !popup.Object.IsActive) is not { } free)
        {
            judgeResultEffectList.Add(free = new());
            Object.AddChild(free.Open());
        }
        free.PlayResult(isAuto ? Judge.Good : result, note);
        return free;
    }

    public void UpdateAllFollowingEffect()
    {
        foreach (var popup in judgeResultEffectList)
            if (popup.Object.IsActive)
                popup.FollowNotes();
    }
}

public sealed class JudgeResultEffect : SceneView
{
    const float OffSetY = 216;
    const float MoveUpDistance = 70;
    const float TimeMoveUp = 0.5f;
    const float TimeShow = 0.7f;
    const float TimeToDelayPlayFadeOut = 0.3f;
    const float TimeFadeOut = 0.3f;
    readonly Image word = Image("Word");
    NotesBase? followTargetNotes;

    protected override SceneObject Build() => DorAzuvView.Point("JudgePopup", word.At(Center, w: 260, h: 54));

    /// <summary>
    /// If neither pattern matches, or the note is gone, the popup keeps its last position.
    /// </summary>
    public void FollowNotes()
    {
        // A note that is back in the pool may start again at the lane's end.
        if (followTargetNotes.Alive() is { IsJudged: true } or { IsTapStart: true })
            Transform.Position = followTargetNotes!.GetHeadPosition() + new Vector3(0, OffSetY, 0);
    }

    public Tween PlayResult(Judge result, NotesBase followNotes, Action? onComplete = null)
    {
        followTargetNotes = followNotes;
        Object.IsActive = true;
        word.Sprite = RhythmParts.Grade(result);
        // A reused popup still has the end state of its last run, faded out and moved up by 70, so
        // both are reset.
        word.Color = Color.White;
        word.Rect.AnchoredPosition = Vector2.Zero;
        FollowNotes();
        // Bad stands still for 0.7 s. Other grades rise for 0.5 s and fade from 0.3 to 0.6 s, so
        // they end after 0.6 s.
        var show =
            result == Judge.Bad
                ? Tween.Sequence().Gap(TimeShow)
                : Tween
                    .Sequence()
                    .Append(word.MoveYTo(MoveUpDistance, TimeMoveUp))
                    .Insert(TimeToDelayPlayFadeOut, word.FadeTo(0, TimeFadeOut));
        return show.OnComplete(() =>
            {
                // Runs while the object is still active, so a PlayEffect call from this callback
                // gets a different popup.
                onComplete?.Invoke();
                Object.IsActive = false;
            })
            .Start();
    }
}
