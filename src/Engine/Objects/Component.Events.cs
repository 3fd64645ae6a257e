using R3;

namespace Engine;

// Subscriptions that end with the component.
public abstract partial class Component
{
    protected void On<T>(Observable<T> signal, Action<T> act) => signal.Subscribe(act).RegisterTo(Lifetime);

    protected void On<T>(Observable<T> signal, Action act) => On(signal, _ => act());

    /// <summary>Starts a flow for each value, also while an earlier one still runs.</summary>
    protected void On<T>(Observable<T> signal, Func<T, Task> flow) => On(signal, value => Follow(flow(value)));

    protected void OnTap(Button button, Action act) => On(button.Taps, act);

    /// <summary>Starts a flow at a tap. Further taps are ignored until the flow has ended.</summary>
    protected void OnTap(Button button, Func<Task> flow) => OnTap(button.Taps, _ => flow());

    protected void OnTap<T>(Observable<T> taps, Action<T> act) => On(taps, act);

    /// <summary>The same for a stream of taps, such as the tapped rows of a list.</summary>
    protected void OnTap<T>(Observable<T> taps, Func<T, Task> flow)
    {
        var running = Task.CompletedTask;
        On(
            taps,
            value =>
            {
                if (!running.IsCompleted)
                    return;
                Follow(running = flow(value));
                // A fast flow can end between the two clicks of a double click.
                if (!running.IsCompleted)
                    App.Current.Input.Pointers.IgnoreRepeat();
            }
        );
    }
}
