using QV.CutScene;

namespace QV.CustomMarker;

/// <summary>A component beside a cut motion's director that acts on its markers.</summary>
public interface IMarkerReceiver
{
    /// <param name="marker">The marker's data.</param>
    void UpdateMarker(object? marker);
}

/// <summary>A marker of a cut motion, as one clip of a play holds it.</summary>
public sealed class CutMarker(Marker marker, CutMotionController controller, int clip)
{
    public int Clip => clip;

    /// <summary>Markers with a voice are copied, because each clip has a cast and a line of its own.</summary>
    public object? Data { get; } = marker.Data is BaseMatchMarker voiced ? voiced with { } : marker.Data;

    /// <summary>Receivers are also called when their cut motion is hidden, as it is after a jump.</summary>
    public void Deliver()
    {
        if (controller.IsDestroyed)
            return;
        foreach (var component in controller.Object.Components)
            if (component is IMarkerReceiver receiver && component.IsEnabled)
                App.Current.Guard((receiver, Data), static call => call.receiver.UpdateMarker(call.Data));
    }
}
