using R3;

namespace Performances;

/// <summary>The mascot hands over the story points that were earned in a chat, one for each tap. It needs 600 x 240 units.</summary>
public sealed class StoryPointPerformer : SceneView
{
    public const int SlotCount = 5;
    const float ShiftDelay = 0.1f;
    const float Short = 0.3f;

    sealed class Slot(int index) : SceneView
    {
        public readonly ImageLoader Picture = Kit.Picture("Picture");
        public readonly Label Text = Shout("Points", "", Face.Title, Tone.Lemon);
        public readonly CanvasGroup Whole = new();
        public readonly CanvasGroup TextGroup = new() { Alpha = 0 };

        protected override SceneObject Build()
        {
            Text.Align = TextAlign.Center;
            Text.Wraps = false;
            Text.At(Center, 0, 186, 240, 54).With(TextGroup).Rect.LocalScale = new(0.2f);
            return Group($"Slot{index}", Picture.At(Center, 0, 0, 120, 120), Text).With(Whole);
        }
    }

    readonly Image mascot = Image("Mascot", Parts.Mascot());
    readonly CanvasGroup mascotGroup = new();
    readonly Slot[] slots = [.. Enumerable.Range(0, SlotCount).Select(static index => new Slot(index))];
    readonly Subject<Unit> onComplete = new();
    int arrowCount;
    int targetIndex;
    int siblingIndex;
    int animCompleteCount;
    bool isRun;

    /// <summary>Fires when every point has been collected and the performer is hidden.</summary>
    public Observable<Unit> OnComplete => onComplete;

    protected override SceneObject Build()
    {
        for (int i = 0; i < slots.Length; i++)
            slots[i].At(Center, -30 + i * 66, -24 - i * 6, 120, 120).Transform.Turn = i * -7;
        return Group("StoryPoints", [mascot.At(Center, -186, 0, 216, 216).With(mascotGroup), .. Enumerable.Reverse(slots)]);
    }

    /// <summary>Fills the slots from the front. From the sixth on, entries are left out.</summary>
    public void Initilaize(IReadOnlyList<(string PicturePath, string Label)> points)
    {
        arrowCount = Math.Min(points.Count, SlotCount);
        for (int i = 0; i < slots.Length; i++)
            slots[i].Object.IsActive = i < arrowCount;
        foreach (var (slot, point) in slots.Zip(points))
        {
            slot.Text.Text = point.Label;
            slot.Picture.LoadImage(point.PicturePath).Forget();
        }
        CompleteIfCollected();
    }

    protected override void OnStarted() =>
        mascot.ScaleTo(new Vector3(0.95f, 1.05f, 1), 2, Ease.InOutSine).Loop(-1, Repeat.BackAndForth).Start();

    /// <summary>Collects the front slot. Ignored while the slots are moving up.</summary>
    /// <param name="action">Called when the next slot can be collected; not after the last one.</param>
    public void Run(Action? action)
    {
        if (isRun || targetIndex >= arrowCount)
            return;
        isRun = true;
        int target = targetIndex++;
        Collect(slots[target], isLast: targetIndex == arrowCount).Start();
        var shift = Tween.Sequence();
        for (int i = target; i + 1 < slots.Length; i++)
        {
            var front = slots[i].Rect;
            shift.Insert(ShiftDelay, slots[i + 1].MoveTo(front.AnchoredPosition, Short, Ease.OutExpo));
            shift.Insert(0, slots[i + 1].TurnTo((i - target) * -7, Short, Ease.OutExpo));
        }
        shift.OnComplete(Ready).Start();

        void Ready()
        {
            isRun = false;
            if (targetIndex < arrowCount)
                action?.Invoke();
        }
    }

    Tween Collect(Slot slot, bool isLast)
    {
        var steps = Tween
            .Sequence()
            .Insert(0, slot.Picture.MoveBy(new(0, 100), 0.5f, Ease.OutExpo))
            .Insert(0.1f, slot.TextGroup.FadeTo(1, Short))
            .Insert(0, slot.Text.ScaleTo(1, Short, Ease.OutBounce))
            // It moves behind the remaining slots, but in front of the mascot and of the collected ones.
            .CallAt(0.5f, () => PutBehind(slot))
            .Insert(0.5f, slot.Picture.MoveBy(new(0, 30), Short, Ease.OutExpo))
            .Insert(0.55f, slot.Text.MoveBy(new(0, 30), Short, Ease.OutExpo))
            .Insert(0.8f, slot.Whole.FadeTo(0, Short));
        if (isLast)
            steps.Insert(0.5f, mascotGroup.FadeTo(0, Short));
        return steps.OnComplete(() =>
        {
            animCompleteCount++;
            CompleteIfCollected();
        });
    }

    // Motions continue after their screen was closed, which may happen while the player collects.
    void PutBehind(Slot slot)
    {
        if (!IsDestroyed)
            Object.AddChild(slot, ++siblingIndex);
    }

    void CompleteIfCollected()
    {
        if (IsDestroyed || animCompleteCount != arrowCount)
            return;
        Object.IsActive = false;
        onComplete.OnNext(Unit.Default);
    }

    protected override void OnDestroyed() => onComplete.Dispose();
}
