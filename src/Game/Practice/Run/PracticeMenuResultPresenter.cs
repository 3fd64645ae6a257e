/*
 * Shows a menu's drops in two phases that Play starts through SequenceAnimation. First
 * ThrowAndSlide runs for each drop, overlapping with the others: it throws the pictures and adds a
 * cell to the row in slideItems. When all of these are done, Absorb draws the pictures into their
 * cells and counts the numbers up. Nothing resets isEnded or empties slideItems, so an instance
 * serves a single Play.
 */
namespace QV.Practice;

/// <summary>The drops of a menu: thrown onto the field, then drawn into a row of cells that count them.</summary>
public sealed class PracticeMenuResultPresenter : UIComponentBase
{
    const float INTERVAL_ANIMATION_TIME = 0.1f;
    const float ThrowTime = 0.5f;
    const float ITEM_SPACE_VALUE = 135;
    const float SLIDE_ANIMATION_TIME = 0.1f;
    const float ABROAD_ANIMATION_TIME = 0.5f;
    const float TEXT_ANIMATION_TIME = 0.5f;
    const float Swerve = 180;

    /// <summary>Without drops auto mode still leaves the drill's result on the screen for this long.</summary>
    const float ResultTime = 1.5f;

    /// <summary>How many pieces of one drop are thrown at most. Its cell counts all of them.</summary>
    const int MostThrown = 20;

    static readonly Vector2 BeginPoint = new(0, -270);

    readonly QVButton close = Area("Drops");
    readonly Label prompt = Shout("Prompt", Text("MATCH_RESULT_TAP"), Face.Lead);
    readonly List<Drop> slideItems = [];
    bool isEnded;

    sealed record Drop(PracticeMenuRewardDropItemData Data, PracticeMenuResultGetItem Cell, List<Image> Thrown);

    static Random Dice => App.Current.Random;

    protected override SceneObject Build()
    {
        close.IsAutoAnimationScale = false;
        return Group("MenuResult", prompt.At(Bottom, 0, 42), close.At(Fill));
    }

    /// <summary>Ends at a tap; in auto mode, when all is counted.</summary>
    public async Task Play(PracticeMenuResultData result, bool autoMode)
    {
        prompt.Object.IsActive = close.Object.IsActive = !autoMode;
        OnTap(close, End);
        var showing = SequenceAnimation(result.DropItemList);
        // Auto mode waits for the longer of the two; without drops the animation ends at once and
        // ResultTime alone decides.
        if (autoMode)
            await Task.WhenAll(showing, Wait.Seconds(ResultTime, Lifetime));
        else
        {
            // The animation runs on its own here, so a tap ends Play even while pieces are still
            // in the air.
            showing.Forget();
            await Wait.Until(() => isEnded, Lifetime);
        }
    }

    /// <summary>
    /// Only the wait for a tap looks at this; in auto mode it changes nothing.
    /// </summary>
    public void End() => isEnded = true;

    async Task SequenceAnimation(IEnumerable<PracticeMenuRewardDropItemData> drops)
    {
        var throws = new List<Task>();
        foreach (var drop in drops)
            if (DatabaseManager.Instance.ItemMasterTable.FindById(drop.Id) is { } item)
            {
                // The loop waits for this pause but not for the throw, so throws begin about 0.1,
                // 0.2, 0.3 seconds in and overlap. Drops without an item master are skipped.
                await Wait.Seconds(INTERVAL_ANIMATION_TIME, Lifetime);
                throws.Add(ThrowAndSlide(drop, QVConstants.App.Item.GetItemIconPath(item, false)));
            }
        // Absorb reads where each cell stands, so every slide has to be over first.
        await Task.WhenAll(throws);
        Lifetime.ThrowIfCancellationRequested();
        await Task.WhenAll(slideItems.Select(Absorb));
    }

    async Task ThrowAndSlide(PracticeMenuRewardDropItemData data, string picture)
    {
        // 35 pieces give 20 pictures; zero or fewer give none, but the drop still gets its cell.
        List<Image> thrown = [.. Enumerable.Range(0, Math.Clamp(data.Num, 0, MostThrown)).Select(_ => Image("Thrown", picture))];
        await Task.WhenAll(thrown.Select(icon => Throw(icon).Play(Lifetime)));
        // The next menu may have replaced the field in the frame in which the last icon landed.
        Lifetime.ThrowIfCancellationRequested();
        var cell = new PracticeMenuResultGetItem();
        // The inset of 60 - 135 = -75 puts the cell beyond the right edge, one spacing to the
        // right of the row's last place.
        Object.AddChild(cell.At(BottomRight, 60 - ITEM_SPACE_VALUE, 42, 120, 150));
        cell.SetItem(data.Id);
        // Added before the slide, so the count below includes it. With three cells the targets are
        // -330, -195 and -60: the newest stands at the right, and the older ones move left.
        slideItems.Add(new(data, cell, thrown));
        // Slides overlap, so each cell goes to its place in the row instead of one step on.
        await Task.WhenAll(
            slideItems.Select(
                (drop, i) =>
                    drop.Cell.MoveXTo(-60 - (slideItems.Count - 1 - i) * ITEM_SPACE_VALUE, SLIDE_ANIMATION_TIME, Ease.Linear).Play(Lifetime)
            )
        );
    }

    Sequence Throw(Image icon)
    {
        Object.AddChild(icon.At(Center, BeginPoint.X, BeginPoint.Y, 108, 108));
        icon.Alpha = 0;
        icon.Transform.LocalScale = new(0.75f, 0.75f, 1);
        float x = (Dice.NextSingle() * 2 - 1) * 250;
        float height = 50 + Dice.NextSingle() * 150;
        // The upper bound is excluded, so a piece hops once or twice. The absolute sine turns each
        // half wave into a hop of equal height and is zero at the end, so the piece lands x to the
        // side and 10 below its start.
        int jumps = Dice.Next(1, 3);
        return Tween
            .Sequence()
            .Append(icon.OffsetBy(ThrowTime, t => new(x * t, height * MathF.Abs(MathF.Sin(t * jumps * MathF.PI)) - 10 * t)))
            .Join(icon.FadeTo(1, 0.1f))
            .Join(icon.ScaleTo(1, 0.1f, Ease.InOutSine));
    }

    async Task Absorb(Drop drop)
    {
        // The cell stays at "× 0". WhenAny below would also throw on an empty list.
        if (drop.Thrown.Count == 0)
            return;
        // The cell is anchored at the bottom right and the pictures at the centre, so the target
        // is taken from the local position and not from the anchored one.
        var end = drop.Cell.Transform.LocalPosition;
        var flights = drop.Thrown.ConvertAll(icon => Fly(icon, new Vector2(end.X, end.Y) + drop.Cell.Rect.Area.Center).Play(Lifetime));
        // The inner await yields the flight that ends first, the outer one passes on its failure
        // or cancellation. Counting thus starts with the first arrival and runs to the full
        // number, even when fewer pictures were thrown.
        await await Task.WhenAny(flights);
        await Tweens.Value(0, drop.Data.Num, TEXT_ANIMATION_TIME, count => drop.Cell.ShowCount((int)count)).Play(Lifetime);
        await Task.WhenAll(flights);
    }

    /// <summary>
    /// The offset is a cubic Bézier curve from 0 to way with the control points a, near the start,
    /// and b, near the end. At t = 0.5 it is 0.375a + 0.375b + 0.125way. Each flight lasts between
    /// 0.5 and 1 second, so the pieces arrive one after another.
    /// </summary>
    static Sequence Fly(Image icon, Vector2 end)
    {
        float seconds = ABROAD_ANIMATION_TIME * (1 + Dice.NextSingle());
        Vector2 way = end - icon.Rect.AnchoredPosition;
        Vector2 a = InsideCircle(Swerve);
        Vector2 b = way + InsideCircle(Swerve / 3);
        return Tween
            .Sequence()
            .Append(icon.OffsetBy(seconds, t => 3 * (1 - t) * t * ((1 - t) * a + t * b) + t * t * t * way))
            .Join(icon.ScaleTo(0, seconds, Ease.InBack))
            .Join(icon.FadeTo(0, seconds, Ease.InQuint));
    }

    /// <summary>
    /// The square root spreads the points evenly over the area: a draw of 0.25 gives half the
    /// radius, and that inner circle holds a quarter of the area. Without it they would crowd at
    /// the centre.
    /// </summary>
    static Vector2 InsideCircle(float radius)
    {
        var (sin, cos) = MathF.SinCos(Dice.NextSingle() * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(Dice.NextSingle()) * radius;
    }
}
