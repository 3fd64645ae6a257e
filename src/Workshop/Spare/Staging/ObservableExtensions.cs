using R3;

namespace Performances;

public static class ObservableExtensions
{
    /// <summary>Runs an action each time the state changes to a given one. Calls can be chained.</summary>
    public static Observable<T> Go<T>(this Observable<T> states, T state, Action action)
    {
        states.DistinctUntilChanged().Where(now => EqualityComparer<T>.Default.Equals(now, state)).Subscribe(_ => action());
        return states;
    }
}
