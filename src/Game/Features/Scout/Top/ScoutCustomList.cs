using R3;

namespace QV.Scout;

/// <summary>A vertical list that always comes to rest on a whole element, and tells on which.</summary>
public sealed class ScoutCustomList : ScrollView
{
    public const float SnapSeconds = 0.16f;

    readonly Subject<int> indices = new();
    Tween? smooth;

    /// <summary>The frame in which the wheel was turned last.</summary>
    long turnedIn;

    public required float ElementSize { get; init; }
    public float Spacing { get; init; }
    public int ListSize { get; private set; }

    /// <summary>Changes when a move starts.</summary>
    public int NowIndex { get; private set; }

    /// <summary>Tells the index when a move has ended.</summary>
    public Observable<int> OnChangeListIndex => indices;

    public override bool HasPages => true;
    public bool IsListTop => NowIndex == 0;
    public bool IsListBottom => NowIndex + 1 == ListSize;
    public bool IsSmoothing => smooth is { IsPlaying: true };

    public void InitializeScrollList(int listSize)
    {
        smooth?.Kill();
        Stop();
        ListSize = listSize;
        NowIndex = 0;
        Offset = Vector2.Zero;
    }

    public void MoveTargetIndex(int index, float duration = 0)
    {
        if (index != NowIndex && index >= 0 && index < ListSize)
            SmoothAnimation(index, duration);
    }

    public void SmoothAnimation(int targetIndex, float duration)
    {
        smooth?.Kill();
        Stop();
        NowIndex = targetIndex;
        float y = Math.Min((ElementSize + Spacing) * targetIndex, Room.Y);
        smooth = Content.Object.MoveYTo(y, duration, Ease.OutCubic).OnComplete(() => indices.OnNext(targetIndex)).Start();
    }

    public int GetTargetIndex() =>
        Math.Clamp((int)((Offset.Y - Spacing * NowIndex + ElementSize / 2) / ElementSize), 0, Math.Max(ListSize - 1, 0));

    public override void DragStart(PointerEvent e)
    {
        if (!IsSmoothing)
            base.DragStart(e);
    }

    public override void DragEnd(PointerEvent e)
    {
        if (!IsDragging)
            return;
        base.DragEnd(e);
        SmoothAnimation(GetTargetIndex(), SnapSeconds);
    }

    public override void Wheel(PointerEvent e)
    {
        // A touchpad can send several parts of the same notch in a frame.
        if (turnedIn == Time.Frame)
            return;
        turnedIn = Time.Frame;
        MoveTargetIndex(NowIndex - Math.Sign(App.Current.Input.Wheel.Y), SnapSeconds);
    }
}
