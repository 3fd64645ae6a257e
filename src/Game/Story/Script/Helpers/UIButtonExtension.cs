/*
 * Adds click handling to buttons, with a short lock after a click or with a double-click test, and
 * a null-tolerant way to color a graphic. The handlers are added to the button's Clicked list, so
 * calling one of these methods twice on a button adds two handlers.
 */
namespace Scenario.Scripts.Extensions;

public static class UIButtonExtension
{
    const float LockSeconds = 0.1f;

    /// <param name="autoInvalid">Locks the button for a moment after each click.</param>
    public static void OnClick(this Button? button, Action? action, bool autoInvalid)
    {
        if (button == null || action == null)
            return;
        button.Clicked.Add(() =>
        {
            // Set before the action, so the button is already locked while the action runs.
            // Without autoInvalid this line makes the button interactable at each click.
            button.IsInteractable = !autoInvalid;
            action();
            if (autoInvalid)
                button.WaitButton(LockSeconds).Forget();
        });
    }

    /// <summary>Runs the action at each click that follows a first one within this time.</summary>
    public static void OnDoubleClick(this Button? button, Action? action, float dobleClickTime)
    {
        if (button == null || action == null)
            return;
        // The handler captures this variable, so it lives as long as the handler and each
        // registration has its own.
        double firstClick = 0;
        button.Clicked.Add(() =>
        {
            // A click inside the window leaves firstClick alone. With a window of 0.3, clicks at
            // 10.0, 10.2 and 10.25 run the action twice, and one at 10.4 starts a new window.
            if (Time.Now - firstClick < dobleClickTime)
                action();
            else
                firstClick = Time.Now;
        });
    }

    public static async Task WaitButton(this Button button, float seconds)
    {
        // The wait is bound to the button's lifetime, so the unlocking does not outlive the
        // button.
        await Wait.Seconds(seconds, button.Lifetime);
        button.IsInteractable = true;
    }
}

public static class UIGraphicExtension
{
    /// <summary>
    /// When Alive gives back null, the assignment is skipped.
    /// </summary>
    public static void SetColor(this Graphic? graphic, Color color) => graphic.Alive()?.Color = color;
}
