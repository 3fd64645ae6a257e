namespace QV.UI;

/// <summary>
/// The cover between scenes: the school's colour moves over the screen behind a rolling ball, and moves on when the next scene is ready. It
/// blocks all taps in the meantime.
/// </summary>
public sealed class TransitionCanvas : SceneView, ISceneCover, IBusy, IFrame
{
    /// <summary>A screen that stays covered for more seconds than this shows the waiting sign.</summary>
    const double Patience = 3;
    const float CoverSeconds = 0.42f;
    const float UncoverSeconds = 0.46f;
    readonly Sweep sweep = Make("Sweep", new Sweep { TakesHits = false });
    readonly Image ball = Image("Ball", Parts.Ball);
    readonly SceneObject blocker = Area("Blocker").Object;
    readonly Canvas canvas = new() { Order = CanvasOrder.Cover };
    double coveredAt;
    bool showsWaiting;

    /// <summary>True while the screen is covered, or being covered or uncovered.</summary>
    public bool IsBusy { get; private set; }

    protected override SceneObject Build()
    {
        blocker.At(Fill);
        var root = Group("TransitionCanvas", blocker, sweep.At(Fill), ball.At(Left, 0, 0, 180, 180));
        root.Add(canvas);
        ball.Rect.Pivot = new(0.5f);
        blocker.IsActive = false;
        ball.Object.IsActive = false;
        return root;
    }

    public async Task Cover(TransitionType type)
    {
        IsBusy = true;
        blocker.IsActive = true;
        ball.Object.IsActive = true;
        sweep.IsBackwards = type == TransitionType.BACK;
        sweep.Tail = 0;
        sweep.HidesAll = false;
        await Tweens.Value(0, 1, CoverSeconds, Advance, Ease.InOutSine).RealTime().Play(Lifetime);
        ball.Object.IsActive = false;
        sweep.HidesAll = true;
        coveredAt = Time.RealNow;
    }

    public void Frame()
    {
        bool isLong = sweep.HidesAll && Time.RealNow >= coveredAt + Patience && !DialogManager.Instance.IsShow;
        if (isLong == showsWaiting)
            return;
        showsWaiting = isLong;
        ProxyBase.ShowLoading(isLong);
    }

    void Advance(float to)
    {
        sweep.Front = to;
        float x = sweep.BallPlace;
        ball.Rect.AnchoredPosition = new(sweep.IsBackwards ? Rect.Width - x : x, 0);
        ball.Transform.Turn = (sweep.IsBackwards ? 1 : -1) * x * 0.6f;
    }

    public async Task Uncover()
    {
        sweep.Front = 1;
        sweep.HidesAll = false;
        // The first picture of a screen can take long. Draw it while the screen is still covered, so that the cover then opens smoothly.
        await Wait.Frames(2, Lifetime);
        await Tweens.Value(0.001f, 1, UncoverSeconds, to => sweep.Tail = to, Ease.InOutSine).RealTime().Play(Lifetime);
        sweep.Front = 0;
        sweep.Tail = 0;
        IsBusy = false;
        blocker.IsActive = false;
    }
}
