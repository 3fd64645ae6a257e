using R3;

namespace QV.UI;

/// <param name="SwipeJudgDistance">The shortest last step of a drag that counts as a flick.</param>
/// <param name="IsAnimationPlay">If false, pages change without animation.</param>
public sealed record SwipeControllerSetting(int MaxPage = 5, float PageSize = 640, float SwipeJudgDistance = 2, bool IsAnimationPlay = true)
{
    /// <summary>The page after a drag: the next one after a flick, otherwise the nearest.</summary>
    /// <param name="lastStep">The length of the drag's last step towards later pages.</param>
    public int PageAfterDrag(int page, float offset, float lastStep) =>
        Math.Clamp(Math.Abs(lastStep) >= SwipeJudgDistance ? page + Math.Sign(lastStep) : 1 + (int)(offset / PageSize + 0.5f), 1, MaxPage);
}

/// <summary>Pages side by side, changed by dragging, by the wheel or by the screen. It is the only owner of the current page's number.</summary>
public class SwipeController : ScrollView
{
    const float TurnSeconds = 0.5f;

    readonly Subject<int> pages = new();
    Tween? motion;
    float lastStep;

    /// <summary>The content's offset after the last frame.</summary>
    float before;

    public SwipeController()
    {
        IsHorizontal = true;
        IsVertical = false;
        HasInertia = false;
    }

    public SwipeControllerSetting Setting { get; init; } = new();

    public int CurrentPage { get; private set; } = 1;
    public override bool HasPages => true;

    public bool IsAnimation => motion is { IsPlaying: true };

    /// <summary>Fires on each change of the page, and when the current page is requested again.</summary>
    public Observable<int> Pages => pages;

    /// <summary>The visible area, which shows one of these pages at a time.</summary>
    public SceneObject Around(string name, IEnumerable<INode> sheets, float height)
    {
        foreach (var (i, sheet) in sheets.Index())
            Content.Object.AddChild(sheet.At(Edge.TopLeft, i * Setting.PageSize, 0, Setting.PageSize, height));
        var window = Placement.Group(name, Content.Object).With(new RectMask()).With(new HitArea()).With(this);
        Content.Object.At(Edge.TopLeft, 0, 0, Setting.PageSize * Setting.MaxPage, height);
        return window;
    }

    public void PageChange(int page)
    {
        if (!Setting.IsAnimationPlay)
        {
            PageChangeNotAnimation(page);
            return;
        }
        Turn(page);
        motion = Tweens.To(() => Offset.X, x => Offset = new(x, 0), OffsetOf(CurrentPage), TurnSeconds, Ease.InQuad).Start();
    }

    public void PageChangeNotAnimation(int page)
    {
        Turn(page);
        Offset = new(OffsetOf(CurrentPage), 0);
    }

    float OffsetOf(int page) => Setting.PageSize * (page - 1);

    void Turn(int page)
    {
        motion?.Kill();
        CurrentPage = Math.Clamp(page, 1, Setting.MaxPage);
        pages.OnNext(CurrentPage);
    }

    public override void DragStart(PointerEvent e)
    {
        motion?.Kill();
        lastStep = 0;
        before = Offset.X;
        base.DragStart(e);
    }

    public override void LateFrame()
    {
        base.LateFrame();
        // A step is what moves in one frame, because a fast mouse sends many short moves in each.
        if (IsDragging && Offset.X != before)
            lastStep = Offset.X - before;
        before = Offset.X;
    }

    public override void DragEnd(PointerEvent e)
    {
        base.DragEnd(e);
        Stop();
        // A quick drag can lie within one frame.
        if (lastStep == 0)
            lastStep = Offset.X - before;
        // Beyond an end the content springs back by itself.
        if (Offset.X <= 0 || Offset.X >= OffsetOf(Setting.MaxPage))
            Turn(Offset.X <= 0 ? 1 : Setting.MaxPage);
        else
            PageChange(Setting.PageAfterDrag(CurrentPage, Offset.X, lastStep));
    }

    public override void Wheel(PointerEvent e)
    {
        var notches = App.Current.Input.Wheel;
        if (!IsAnimation && notches != Vector2.Zero)
            PageChange(CurrentPage - Math.Sign(notches.Y - notches.X));
    }

    protected override void OnDestroyed()
    {
        motion?.Kill();
        pages.Dispose();
        base.OnDestroyed();
    }
}
