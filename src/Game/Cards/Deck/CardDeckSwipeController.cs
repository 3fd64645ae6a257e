using R3;

namespace QV.CardDeck;

/// <summary>Pages side by side, turned by dragging, by the wheel or by the screen. It alone knows which page shows.</summary>
public sealed class CardDeckSwipeController : ScrollView
{
    public const float PageSize = 1270,
        SwipeJudgDistance = 2;

    const float TurnSeconds = 0.5f;

    readonly Subject<int> pages = new();
    Tween? motion;
    float lastStep;

    public int MaxPage { get; init; } = CardDeckMessage.DECK_PAGE_MAX_PAGE;

    public int CurrentPage { get; private set; } = 1;

    public bool IsAnimation => motion is { IsPlaying: true };

    /// <summary>Told whenever a page is turned to, also when it shows already.</summary>
    public Observable<int> Pages => pages;

    public void PageChange(int page)
    {
        Turn(page);
        motion = Tweens.To(() => Offset.X, x => Offset = new(x, 0), OffsetOfPage, TurnSeconds, Ease.InQuad).Start();
    }

    public void PageChangeNotAnimation(int page)
    {
        Turn(page);
        Offset = new(OffsetOfPage, 0);
    }

    float OffsetOfPage => PageSize * (CurrentPage - 1);

    void Turn(int page)
    {
        motion?.Kill();
        CurrentPage = Math.Clamp(page, 1, MaxPage);
        pages.OnNext(CurrentPage);
    }

    /// <summary>The page after a drag: the next one after a flick, otherwise the nearest.</summary>
    /// <param name="lastStep">How far the last step of the drag went towards later pages.</param>
    public static int PageAfterDrag(int page, float offset, float lastStep, int maxPage) =>
        Math.Clamp(Math.Abs(lastStep) >= SwipeJudgDistance ? page + Math.Sign(lastStep) : 1 + (int)(offset / PageSize + 0.5f), 1, maxPage);

    public override void DragStart(PointerEvent e)
    {
        motion?.Kill();
        lastStep = 0;
        base.DragStart(e);
    }

    public override void Drag(PointerEvent e)
    {
        float before = Offset.X;
        base.Drag(e);
        lastStep = Offset.X - before;
    }

    public override void DragEnd(PointerEvent e)
    {
        base.DragEnd(e);
        Stop();
        // Beyond an end the content springs back by itself.
        if (Offset.X <= 0 || Offset.X >= PageSize * (MaxPage - 1))
            Turn(Offset.X <= 0 ? 1 : MaxPage);
        else
            PageChange(PageAfterDrag(CurrentPage, Offset.X, lastStep, MaxPage));
    }

    public override void Wheel(PointerEvent e)
    {
        if (!IsAnimation)
            PageChange(CurrentPage - Math.Sign(e.Wheel.X + e.Wheel.Y));
    }

    protected override void OnDestroyed()
    {
        motion?.Kill();
        pages.Dispose();
        base.OnDestroyed();
    }
}
