namespace Tollbeck;

// Where the list stands, and how it gets elsewhere.
public sealed partial class ListItemAdapter
{
    /// <summary>The speed of a smooth scroll.</summary>
    const float Strength = 13;

    /// <summary>The tolerance for rounding errors in positions.</summary>
    const float Slack = 0.5f;

    float lastValue;
    float dragStart;
    float turned;
    bool isDragged;
    bool hasMomentum;

    /// <summary>The line and page that are the target of the last smooth scroll.</summary>
    public int SmoothTarget { get; private set; }
    public int SmoothTargetPage { get; private set; }

    /// <summary>The distance from the start of the list.</summary>
    public float ScrollValue =>
        scroll == null ? 0
        : IsVertical ? scroll.Offset.Y
        : scroll.Offset.X;

    float Room => IsVertical ? scroll!.Room.Y : scroll!.Room.X;
    SceneObject Content => scroll!.Content.Object;
    LerpTween? Running => Content.Get<LerpTween>() is { IsEnabled: true } tween ? tween : null;

    public void LateFrame()
    {
        if (scroll == null)
            return;
        Step();
        FollowDrag();
    }

    void FollowDrag()
    {
        if (isDragged != scroll!.IsDragging)
        {
            hasMomentum = isDragged;
            isDragged = scroll.IsDragging;
            if (isDragged)
            {
                dragStart = lastValue;
                LerpTween.Stop(Content);
            }
        }
        lastValue = ScrollValue;
        if (!hasMomentum || ScrollStopMomentum > 0 && scroll.Velocity.Length() >= ScrollStopMomentum)
            return;
        hasMomentum = false;
        if (ScrollStopMomentum > 0)
            OnStoppedMoving();
    }

    /// <summary>Scrolls by whole lines or pages, if the list stops at those.</summary>
    public void Wheel(PointerEvent e)
    {
        if (Fit == FitType.None || items.Count == 0)
            return;
        turned -= IsVertical ? e.Wheel.Y : e.Wheel.Y - e.Wheel.X;
        int steps = (int)turned;
        turned -= steps;
        if (steps != 0 && Fit == FitType.PageFit)
            MoveScrollByPage(steps);
        else if (steps != 0)
            MoveScrollByLine(steps);
    }

    /// <summary>Updates the item, line and page at the start of the visible area.</summary>
    void Step()
    {
        if (items.Count == 0)
        {
            SetPlace(0, 0, 0);
            return;
        }
        float value = ScrollValue;
        int round = ListLoop ? (int)MathF.Floor(value / scrollSize) : 0;
        float at = Math.Clamp(value - scrollSize * round, 0, scrollSize);
        int page = (int)MathF.Round(at / pageSize);
        int above = (int)((at + Slack) / pageSize);
        int line = above * LinePerPage + Math.Min((int)MathF.Round((at - above * pageSize) / lineSize), LinePerPage);
        // A last page that is not full never gets to the start of the window.
        if (!ListLoop && Room > 0 && at >= Room - Slack)
            page = PageCount - 1;
        int lineIndex = ListLoop ? Wrap(line, LineCount) : Math.Clamp(line, 0, LineCount - 1);
        SetPlace(Math.Max(matrix[lineIndex, 0], 0), lineIndex, ListLoop ? Wrap(page, PageCount) : Math.Clamp(page, 0, PageCount - 1));
        if (Running == null)
        {
            SmoothTarget = LineIndex;
            SmoothTargetPage = PageIndex;
        }

        int first = line - 1;
        int last = line + LinePerPage;
        if (!ListLoop || !CanMove)
        {
            first = Math.Clamp(first, 0, LineCount - 1);
            last = Math.Clamp(last, 0, LineCount - 1);
        }
        else if (last - first >= MatrixLines)
            // Each item has one object, so a line cannot stand at both ends of the window.
            (first, last) = at < PlaceOfLine(line) - Slack ? (first, last - 1) : (line, last);
        if (ListLoop && CanMove)
        {
            first += round * MatrixLines;
            last += round * MatrixLines;
        }
        ShowLines(first, last);
    }

    void SetPlace(int index, int line, int page)
    {
        bool isOtherItem = index != Index;
        bool isOtherPage = page != PageIndex;
        Index = index;
        LineIndex = line;
        PageIndex = page;
        if (isOtherItem)
            IndexChanged?.Invoke();
        if (isOtherPage)
            PageChanged?.Invoke();
    }

    /// <summary>Scrolls to the next line or page after a drag, or back.</summary>
    void OnStoppedMoving()
    {
        if (Fit == FitType.None || items.Count == 0)
            return;
        float size = Fit == FitType.PageFit ? pageSize : lineSize;
        int way = (int)MathF.Round(ScrollValue - dragStart) % (int)MathF.Round(size);
        int beyond = Math.Abs(way);
        int step = 0;
        // From half the way on, the nearest line is the next one already.
        if (beyond < size / 2 && beyond > size * ScrollFitFactor)
            step = Math.Sign(way);
        else if (beyond >= size / 2 && beyond < size * ScrollFitFactor)
            step = -Math.Sign(way);
        if (Fit == FitType.PageFit)
            SmoothScrollByPage(PageIndex + step);
        else
            SmoothScrollByLine(LineIndex + step);
    }

    // ---- ways to go

    /// <summary>Shows an item at once.</summary>
    public void Scroll(int index) => GoTo(index, smooth: false);

    public void ScrollByPage(int page) =>
        Scroll((ListLoop ? Wrap(page, PageCount) : Math.Clamp(page, 0, Math.Max(PageCount - 1, 0))) * ItemPerPage);

    /// <summary>Scrolls by the shortest distance that makes an item visible.</summary>
    public void LookScroll(int index, bool smooth)
    {
        if (!CanScroll())
            return;
        float start = PlaceOf(Math.Clamp(index, 0, items.Count - 1));
        float end = start - (pageSize - PagePadding - lineSize);
        if (ScrollValue > start)
            Move(start, smooth);
        else if (ScrollValue < end)
            Move(end, smooth);
    }

    public void SmoothScroll(int index) => SmoothScrollByLine(Math.Clamp(index, 0, Math.Max(items.Count - 1, 0)) / ItemPerLine);

    public void SmoothScrollByLine(int line)
    {
        if (!CanScroll())
            return;
        int target = ListLoop ? Wrap(line, MatrixLines) : Math.Clamp(line, 0, LineCount - 1);
        SmoothMove(PlaceOfLine(target), line - SmoothTarget);
        SmoothTarget = target;
    }

    public void SmoothScrollByPage(int page)
    {
        if (!CanScroll())
            return;
        int target = ListLoop ? Wrap(page, PageCount) : Math.Clamp(page, 0, PageCount - 1);
        SmoothMove(target * pageSize, page - SmoothTargetPage);
        SmoothTargetPage = target;
    }

    public void MoveScrollByLine(int offset) => SmoothScrollByLine(SmoothTarget + offset);

    public void MoveScrollByPage(int offset) => SmoothScrollByPage(SmoothTargetPage + offset);

    bool CanScroll()
    {
        if (scroll != null && items.Count == 0)
            scroll.NormalizedPosition = Vector2.Zero;
        return items.Count > 0 && scroll != null;
    }

    void GoTo(int index, bool smooth)
    {
        if (CanScroll())
            Move(PlaceOf(Math.Clamp(index, 0, items.Count - 1)), smooth);
    }

    float PlaceOfLine(int line) => line / LinePerPage * pageSize + line % LinePerPage * lineSize;

    float PlaceOf(int index) => IsVertical ? -items[index].ContainerPosition.Y : items[index].ContainerPosition.X;

    /// <summary>An endless list scrolls in the shorter direction, or in the requested one if both are equal.</summary>
    void SmoothMove(float to, int asked)
    {
        if (ListLoop)
        {
            float from = Running is { } tween ? ScrollValue + Way(tween) : ScrollValue;
            float way = (to - from) % scrollSize;
            if (way < 0)
                way += scrollSize;
            bool isHalf = Math.Abs(way - scrollSize / 2) < Slack;
            if (way > scrollSize / 2 + Slack || isHalf && asked < 0)
                way -= scrollSize;
            to = from + way;
        }
        Move(to, smooth: true);
    }

    /// <summary>The remaining distance of a smooth scroll.</summary>
    float Way(LerpTween tween)
    {
        var rest = tween.Target - Content.Transform.LocalPosition;
        return IsVertical ? rest.Y : -rest.X;
    }

    void Move(float to, bool smooth)
    {
        if (!ListLoop)
            to = Math.Clamp(to, 0, Room);
        float way = to - ScrollValue;
        scroll!.Stop();
        if (smooth)
        {
            LerpTween.Begin(Content, Content.Transform.LocalPosition + (IsVertical ? new(0, way, 0) : new(-way, 0, 0)), Strength);
            return;
        }
        LerpTween.Stop(Content);
        scroll.Offset = IsVertical ? scroll.Offset with { Y = to } : scroll.Offset with { X = to };
    }
}
