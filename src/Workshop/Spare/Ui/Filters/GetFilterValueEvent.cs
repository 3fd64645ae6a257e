namespace QV.Home;

/// <summary>Passes a filter's bit mask to its listeners.</summary>
public sealed class GetFilterValueEvent
{
    public event Action<int>? Listeners;

    public void Invoke(int filterValue) => Listeners?.Invoke(filterValue);
}
