namespace QV.UI;

/// <summary>
/// Short notices that slide in from the left and leave to the right, one after another. A notice that is shown again while it is visible
/// stays longer.
/// </summary>
public sealed class Toasts : QVSingletonComponent<Toasts>
{
    const float Seconds = 2.2f;
    readonly Queue<(string Text, string Icon, float Top)> waiting = [];
    SceneObject room = null!;
    bool isShowing;
    string shown = "";
    double goesAt;

    protected override void OnInit()
    {
        room = SceneObject.Flat("Toasts", new Canvas { Order = CanvasOrder.Toasts, TakesHits = false });
        Object.AddChild(room);
    }

    /// <param name="top">The distance from the upper edge of the screen, which no dialog covers.</param>
    public static void Show(string text, string icon = "check", float top = 9)
    {
        var toasts = Instance;
        if (toasts.shown == text)
            toasts.goesAt = Time.RealNow + Seconds;
        if (toasts.shown == text || toasts.waiting.Any(next => next.Text == text))
            return;
        toasts.waiting.Enqueue((text, icon, top));
        if (!toasts.isShowing)
            toasts.Run(toasts.ShowAll);
    }

    async Task ShowAll(CancellationToken token)
    {
        isShowing = true;
        try
        {
            while (waiting.TryDequeue(out var next))
            {
                shown = next.Text;
                await ShowOne(Toast("Toast", next.Text, next.Icon).At(Edge.Top, 120, next.Top), token);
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
        await Tween.Sequence().Append(toast.MoveTo(rest, 0.22f, Ease.OutCubic)).Join(group.FadeTo(1, 0.15f)).RealTime().Play(token);
        goesAt = Time.RealNow + Seconds;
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
