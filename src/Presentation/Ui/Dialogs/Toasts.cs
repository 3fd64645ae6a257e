namespace QV.UI;

/// <summary>
/// Short notices that slide in from the left and leave to the right, one after another. A notice that is shown again while it is visible
/// stays longer.
/// </summary>
public sealed class Toasts : QVSingletonComponent<Toasts>
{
    const float Seconds = 2.2f;
    const float EntranceSeconds = 0.22f;
    readonly Queue<(string Text, string Icon, Vector2 Place)> waiting = [];
    SceneObject room = null!;
    bool isShowing;
    string shown = "";
    double goesAt;

    protected override void OnInit()
    {
        room = SceneObject.Flat("Toasts", new Canvas { Order = CanvasOrder.Toasts, TakesHits = false });
        Object.AddChild(room);
    }

    /// <param name="place">From the middle of the screen's upper edge, right and down. No dialog covers the usual place.</param>
    public static void Show(string text, string icon = "check", Vector2? place = null)
    {
        var toasts = Instance;
        if (toasts.shown == text)
            toasts.goesAt = Time.RealNow + Seconds;
        if (toasts.shown == text || toasts.waiting.Any(next => next.Text == text))
            return;
        toasts.waiting.Enqueue((text, icon, place ?? new(120, 9)));
        if (!toasts.isShowing)
            toasts.Run(toasts.ShowAll);
    }

    /// <summary>Lets this notice go at once, because it no longer holds.</summary>
    public static void Hide(string text)
    {
        if (Instance.shown == text)
            Instance.goesAt = Time.RealNow;
    }

    async Task ShowAll(CancellationToken token)
    {
        isShowing = true;
        try
        {
            while (waiting.TryDequeue(out var next))
            {
                shown = next.Text;
                await ShowOne(Toast("Toast", next.Text, next.Icon).At(Edge.Top, next.Place.X, next.Place.Y), token);
            }
        }
        finally
        {
            isShowing = false;
            shown = "";
        }
    }

    async Task ShowOne(SceneObject toast, CancellationToken token)
    {
        room.AddChild(toast);
        var group = toast.Add(new CanvasGroup { Alpha = 0 });
        var rest = toast.Rect.AnchoredPosition;
        toast.Rect.AnchoredPosition = rest - new Vector2(160, 32);
        // It may be hidden while it still arrives.
        goesAt = Time.RealNow + EntranceSeconds + Seconds;
        await Tween
            .Sequence()
            .Append(toast.MoveTo(rest, EntranceSeconds, Ease.OutCubic))
            .Join(group.FadeTo(1, 0.15f))
            .RealTime()
            .Play(token);
        await Wait.Until(() => Time.RealNow >= goesAt, token);
        shown = "";
        await Tween
            .Sequence()
            .Append(toast.MoveTo(rest + new Vector2(160, 32), 0.2f, Ease.InCubic))
            .Join(group.FadeTo(0, 0.2f))
            .RealTime()
            .Play(token);
        toast.Destroy();
    }
}
