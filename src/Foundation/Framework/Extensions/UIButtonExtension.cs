namespace QV.Extensions;

/// <summary>Adds actions to the engine's plain buttons. Screens use OnTap instead.</summary>
public static class UIButtonExtension
{
    const float LockSeconds = 0.1f;

    sealed class Bindings : Component
    {
        public readonly HashSet<Action> Calls = [];
    }

    /// <summary>Adds an action, unless it was added before.</summary>
    /// <param name="autoInvalid">Each click disables the button for a moment.</param>
    public static void OnClick(this Button? button, Action? call, bool autoInvalid = true)
    {
        if (
            button.Alive() is not { } alive
            || call == null
            || !(alive.Object.Get<Bindings>() ?? alive.Object.Add<Bindings>()).Calls.Add(call)
        )
            return;
        if (!autoInvalid)
        {
            alive.Clicked.Add(call);
            return;
        }
        alive.Clicked.Add(() =>
        {
            alive.IsInteractable = false;
            call();
            alive.WaitButton(LockSeconds).Forget();
        });
    }

    public static async Task WaitButton(this Button button, float seconds)
    {
        if (button.Object.IsActiveInTree)
            await Wait.Seconds(seconds, button.Lifetime);
        button.IsInteractable = true;
    }

    public static void OnDoubleClick(this Button? button, Action? call, float doubleClickTime = 0.3f)
    {
        if (call == null)
            return;
        double last = double.NegativeInfinity;
        button
            .Alive()
            ?.Clicked.Add(() =>
            {
                if (Time.Now - last <= doubleClickTime)
                    call();
                else
                    last = Time.Now;
            });
    }

    /// <summary>Adds an action for long presses, unless it was added before. The release still counts as a click.</summary>
    public static LongPressButton? OnLongPress(this Button? button, Action? call)
    {
        if (button.Alive() is not { } alive || call == null)
            return null;
        var presses = alive.Object.Get<LongPressButton>() ?? alive.Object.Add(new LongPressButton());
        if (!presses.OnLongPress.Has(call))
            presses.OnLongPress.Add(call);
        return presses;
    }
}

/// <summary>Fires when the button on its object is pressed for a while.</summary>
public sealed class LongPressButton : Component, IFrame
{
    const float Duration = 0.6f;
    float held;

    public ClickEvent OnLongPress { get; } = new();

    public void Frame()
    {
        if (Object.Get<Button>() is not { IsPressed: true })
            held = 0;
        else if (held < Duration && (held += Time.RealDelta) >= Duration)
            OnLongPress.Send();
    }
}
