namespace QV.Extensions;

/// <summary>Bindings for the engine's plain buttons. Screens take their taps with OnTap.</summary>
public static class UIButtonExtension
{
    const float LockSeconds = 0.1f;

    sealed class Bindings : Component
    {
        public readonly HashSet<Action> Calls = [];
    }

    /// <summary>Binds an action once, however often it is given. Each click locks the button for a moment.</summary>
    public static void OnClick(this Button? button, Action? call)
    {
        if (
            button.Alive() is not { } alive
            || call == null
            || !(alive.Object.Get<Bindings>() ?? alive.Object.Add<Bindings>()).Calls.Add(call)
        )
            return;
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
}
