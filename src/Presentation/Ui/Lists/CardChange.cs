using R3;

namespace QV.UI;

/// <summary>
/// Shows one of its object's children at a time, and moves to the next or previous one; after the last comes the first. Buttons, swipes and
/// timers of the screen call it.
/// </summary>
public sealed class CardChange : Component
{
    readonly Subject<int> changes = new();
    bool isTweening;

    /// <summary>The start of the next child's motion. The previous one comes from the opposite side.</summary>
    public Vector2 StartPosition { get; init; } = new(240, 0);
    public float Duration { get; init; } = 1;

    /// <summary>Keeps the neighbours visible and fades nothing, as on the screen for choosing a school.</summary>
    public bool IsSchoolSelect { get; init; }

    /// <summary>While it returns true, the child cannot be changed.</summary>
    public Func<bool> IsLocked { get; set; } = static () => false;

    public int CurrentIndex { get; private set; }
    public int ChildCount => Object.Children.Count;
    public int PrevIndex => From(-1);
    public int NextIndex => From(1);
    public int PrevPrevIndex => From(-2);
    public int NextNextIndex => From(2);

    /// <summary>Fires the new index at the beginning of each change.</summary>
    public Observable<int> OnUpdateCardIndexChangeAsObservable => changes;

    int From(int steps) => ChildCount == 0 ? 0 : (CurrentIndex + steps + 2 * ChildCount) % ChildCount;

    public SceneObject? GetCurrent => CurrentIndex < ChildCount ? Object.Children[CurrentIndex] : null;

    /// <summary>Ends with the motion. Returns false at once if the child cannot be changed now.</summary>
    public Task<bool> Next() => Change(NextIndex, NextNextIndex, StartPosition, Duration);

    public Task<bool> Prev() => Change(PrevIndex, PrevPrevIndex, -StartPosition, Duration);

    /// <summary>Changes without motion. Returns false if the child cannot be changed now.</summary>
    public bool ImmediatelyNext()
    {
        if (!CanTurnTo(NextIndex))
            return false;
        SetCurrentIndex(NextIndex);
        changes.OnNext(CurrentIndex);
        return true;
    }

    /// <summary>Moves to a child in the shorter direction.</summary>
    public async Task TurnTo(int index)
    {
        int ahead = ChildCount == 0 ? 0 : (index - CurrentIndex + ChildCount) % ChildCount;
        while (index != CurrentIndex && await (ahead <= ChildCount / 2 ? Next() : Prev())) { }
    }

    /// <summary>Shows a child without motion.</summary>
    public void SetCurrentIndex(int index)
    {
        CurrentIndex = Math.Clamp(index, 0, Math.Max(ChildCount - 1, 0));
        for (int i = 0; i < ChildCount; i++)
            Object.Children[i].IsActive = i == CurrentIndex;
        if (GetCurrent is not { } current)
            return;
        Put(current, Vector2.Zero);
        GroupOf(current).Alpha = 1;
        if (!IsSchoolSelect || ChildCount < 3)
            return;
        Put(Object.Children[NextIndex], StartPosition);
        Put(Object.Children[PrevIndex], -StartPosition);
    }

    protected override void OnStarted() => SetCurrentIndex(CurrentIndex);

    bool CanTurnTo(int index) => !isTweening && index != CurrentIndex && index < ChildCount && !IsLocked();

    async Task<bool> Change(int index, int following, Vector2 start, float duration)
    {
        if (!CanTurnTo(index))
            return false;
        var old = Object.Children[CurrentIndex];
        var coming = Object.Children[index];
        isTweening = true;
        CurrentIndex = index;
        changes.OnNext(index);
        Put(coming, start);
        var motion = Tween
            .Sequence()
            .Append(coming.MoveTo(Vector2.Zero, duration, Ease.OutQuart))
            .Join(old.MoveTo(-start, duration, Ease.OutQuart));
        if (IsSchoolSelect)
            Accompany(motion, old, coming, Object.Children[following], start, duration);
        else
        {
            GroupOf(coming).Alpha = 0;
            motion.Join(GroupOf(coming).FadeTo(1, duration)).Join(GroupOf(old).FadeTo(0, duration));
        }
        try
        {
            await motion.Play(Lifetime);
        }
        finally
        {
            isTweening = false;
        }
        if (!IsSchoolSelect)
            old.IsActive = false;
        return true;
    }

    /// <summary>Moves the new neighbour in and the old one out together with the change.</summary>
    void Accompany(Sequence motion, SceneObject old, SceneObject coming, SceneObject following, Vector2 start, float duration)
    {
        foreach (var child in Object.Children)
            child.IsActive = child == old || child == coming || child == following;
        if (following == old || following == coming)
            return;
        Put(following, 2 * start);
        motion.Join(following.MoveTo(start, duration, Ease.OutQuart));
    }

    static void Put(SceneObject child, Vector2 at)
    {
        child.IsActive = true;
        child.Rect.AnchoredPosition = at;
    }

    static CanvasGroup GroupOf(SceneObject child) => child.Get<CanvasGroup>() ?? child.Add(new CanvasGroup());

    protected override void OnDestroyed() => changes.Dispose();
}
