namespace QV.Timeline;

/// <summary>Listeners by name for the events that cut motions raise.</summary>
public sealed class HostEventList : Component
{
    readonly Dictionary<string, Action<string>?> events = [];

    public void AddEvent(string eventName, Action<string>? onEventCall) =>
        events[eventName] = events.GetValueOrDefault(eventName) + onEventCall;

    public void InvokeEvent(string eventName, string eventArgs) => events.GetValueOrDefault(eventName)?.Invoke(eventArgs);
}

/// <summary>Raises an event of the bound list each time the clip becomes active.</summary>
public sealed class HostEventClip(string eventName, string eventArgs = "") : TimelineClip
{
    protected override void OnStart(Director director) => this.Bound<HostEventList>()?.InvokeEvent(eventName, eventArgs);
}
