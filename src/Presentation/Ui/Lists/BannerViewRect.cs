using R3;

namespace QV.UI;

/// <summary>
/// A strip of banners that can be dragged and that changes by itself; after the last one comes the first. Each banner is as wide as the
/// strip; the dots below show which one is visible.
/// </summary>
public sealed class BannerViewRect(string name = "Banners") : SceneView, IPointerDown, IDrag, ILateFrame
{
    const float SlideSeconds = 0.5f;
    readonly List<SceneObject> banners = [];
    readonly Subject<int> turned = new();
    readonly SceneObject strip = Group("Strip");
    readonly SceneObject dots = Group("Dots");
    float position;
    float held;
    double nextTurnAt;
    bool isHeld;
    Tween? slide;

    /// <summary>Seconds until the next banner is shown.</summary>
    public float WaitSecond { get; init; } = 5;
    public int ItemCount => banners.Count;
    public bool IsDragging { get; private set; }
    public int Index => Wrap((int)MathF.Round(position));

    /// <summary>Fires the index of the visible banner after each change.</summary>
    public Observable<int> OnNextBanner => turned;

    int Wrap(int index) => banners.Count == 0 ? 0 : (index % banners.Count + banners.Count) % banners.Count;

    protected override SceneObject Build()
    {
        var window = Group("Window", strip);
        window.Add(new RectMask());
        dots.Add(new RowLayout { Spacing = 9, Align = new(0.5f, 0.5f) });
        var root = Group(name, window.At(Fill), dots.At(Bottom, 0, -30, 400, 12));
        root.Add(new HitArea());
        return root;
    }

    public void Setup(IReadOnlyList<SceneObject> items)
    {
        foreach (var old in banners.Concat(dots.Children).ToArray())
            old.Destroy();
        banners.Clear();
        slide?.Kill();
        position = 0;
        IsDragging = false;
        foreach (var item in items)
        {
            strip.AddChild(item.At(Fill));
            banners.Add(item);
            var dot = Image("Dot", Parts.Sliver);
            dot.Rect.Size = new(30, 12);
            dots.AddChild(dot);
        }
        dots.IsActive = items.Count > 1;
        Restart();
        Place();
    }

    /// <summary>Restarts the time until the next change.</summary>
    public void Restart() => nextTurnAt = Time.RealNow + WaitSecond;

    /// <summary>Keeps the banner while the pointer is pressed. The time restarts after the release.</summary>
    public void Hold() => isHeld = true;

    public void PointerDown(PointerEvent e) => Hold();

    /// <summary>Moves to a banner in the shorter direction.</summary>
    public void NextBanner(int index)
    {
        if (banners.Count == 0)
            return;
        float way = MathF.IEEERemainder(index - position, banners.Count);
        SlideTo(MathF.Round(position + way));
    }

    void SlideTo(float to)
    {
        slide?.Kill();
        slide = Tweens
            .To(() => position, Move, to, SlideSeconds, Ease.OutCubic, owner: this)
            .RealTime()
            .OnComplete(() =>
            {
                Move(Index);
                Restart();
                turned.OnNext(Index);
            })
            .Start();
        // The wait begins when the banner has arrived.
        nextTurnAt = double.PositiveInfinity;
    }

    void Move(float to)
    {
        position = to;
        Place();
    }

    /// <summary>Places every banner on the side from which it would come next.</summary>
    void Place()
    {
        for (int i = 0; i < banners.Count; i++)
        {
            float away = banners.Count == 1 ? -position : MathF.IEEERemainder(i - position, banners.Count);
            banners[i].Rect.AnchoredPosition = new(MathF.Round(away * Rect.Width), 0);
            banners[i].IsActive = MathF.Abs(away) < 1;
            dots.Children[i].Get<Image>()!.Color = i == Index ? Tone.Lemon : Tone.Paper.Fade(0.75f);
        }
    }

    public void LateFrame()
    {
        if (isHeld && !App.Current.Input.PointerIsHeld)
        {
            isHeld = false;
            Restart();
        }
        // A banner that the keyboard has marked stays until the player moves on.
        if (KeyMark.Instance.Target?.GetAbove<BannerViewRect>() == this)
            Restart();
        if (banners.Count > 1 && !isHeld && !IsDragging && Time.RealNow >= nextTurnAt)
            SlideTo(MathF.Round(position) + 1);
    }

    public void DragStart(PointerEvent e)
    {
        slide?.Kill();
        IsDragging = banners.Count > 1;
        held = position;
    }

    public void Drag(PointerEvent e)
    {
        if (IsDragging)
            Move(held - (e.Position.X - e.PressPosition.X) / (Object.Canvas?.Scale ?? 1) / Math.Max(Rect.Width, 1));
    }

    public void DragEnd(PointerEvent e)
    {
        if (!IsDragging)
            return;
        IsDragging = false;
        SlideTo(MathF.Round(position));
    }

    protected override void OnDestroyed() => turned.Dispose();
}
