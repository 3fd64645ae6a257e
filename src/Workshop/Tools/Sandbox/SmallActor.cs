using Performances;

namespace QV.Tools;

/// <summary>A small figure that repeats an action. A tap interrupts it, and the player can pick the figure up.</summary>
sealed class SmallActor(SkeletonFigure figure, Func<SmallActor, CancellationToken, Task> habit) : Component, ITap, IDrag
{
    CancellationTokenSource? doing;

    public SkeletonFigure Figure => figure;
    public FigureSign Sign { get; init; } = null!;
    public Standing Standing { get; set; } = null!;

    /// <summary>The figure with which he plays the ball.</summary>
    public SmallActor? Partner { get; set; }

    /// <summary>True while the player interrupts him.</summary>
    public bool IsDisturbed { get; private set; }

    protected override void OnStarted() => Do(Live);

    /// <summary>Cancels the current action and starts another.</summary>
    public void Do(Func<CancellationToken, Task> next) => next(Flows.Restart(ref doing, Lifetime)).Forget();

    async Task Live(CancellationToken token)
    {
        IsDisturbed = false;
        figure.TimeScale = 1;
        figure.HoldFace(null);
        figure.Hold("ball", null);
        while (true)
            await habit(this, token);
    }

    // ---- what habits are made of

    public async Task Play(string motion, int times, CancellationToken token)
    {
        figure.Play(motion);
        await Wait.Seconds(figure.LengthOf(motion) * times, token);
    }

    /// <summary>Walks at the speed that fits the motion of the feet.</summary>
    public async Task GoTo(float x, float y, string gait, CancellationToken token)
    {
        var goal = new Vector2(x, y);
        var clip = figure.Play(gait).Clip!;
        figure.IsFlipped = x < Standing.Spot.X;
        while (Standing.Spot != goal)
        {
            await Wait.Frame(token);
            float step = clip.Speed * Standing.Ground.SizeAt(Standing.Spot.Y) * Time.Delta;
            var way = goal - Standing.Spot;
            Standing.Spot = way.Length() <= step ? goal : Standing.Spot + Vector2.Normalize(way) * step;
        }
    }

    /// <summary>Passes the ball to the partner. The flight begins in one figure's motion and ends in the other's.</summary>
    /// <param name="flight">The seconds after which the ball has the distance at which the receiving motion begins.</param>
    public static async Task Pass(SmallActor from, SmallActor to, string send, float flight, string receive, CancellationToken token)
    {
        await Wait.Until(() => !from.IsDisturbed && !to.IsDisturbed, token);
        from.Figure.Hold("ball", null);
        from.Figure.Play(send);
        await Wait.Seconds(flight, token);
        from.Figure.Hold("ball", "none");
        if (to.IsDisturbed)
            return;
        to.Figure.Hold("ball", null);
        to.Figure.Play(receive, mix: .06f);
        await Wait.Seconds(to.Figure.LengthOf(receive) + .3, token);
    }

    // ---- what players do with him

    public void Tap(PointerEvent e) =>
        Do(async token =>
        {
            IsDisturbed = true;
            await Play("tap", 1, token);
            await Play("wave", 2, token);
            Do(Live);
        });

    public void Cheer() =>
        Do(async token =>
        {
            IsDisturbed = true;
            await Wait.Seconds(App.Current.Random.NextSingle() * .4f, token);
            figure.Play("cheer");
            Sign.Show("Sparkle");
            await Wait.Seconds(figure.LengthOf("cheer") * 4, token);
            Do(Live);
        });

    void IDrag.DragStart(PointerEvent e)
    {
        IsDisturbed = true;
        Do(static _ => Task.CompletedTask);
        figure.Play("carried");
    }

    void IDrag.Drag(PointerEvent e)
    {
        var move = e.DeltaIn(this) / Standing.Ground.Scale;
        var floor = Standing.Ground.Place.Content;
        Standing.Spot = new(
            Math.Clamp(Standing.Spot.X + move.X, 0, floor.Width),
            Math.Clamp(Standing.Spot.Y - move.Y, floor.Far, floor.Near)
        );
    }

    void IDrag.DragEnd(PointerEvent e) =>
        Do(async token =>
        {
            figure.HoldFace("wide");
            await Play("land", 1, token);
            Do(Live);
        });
}
