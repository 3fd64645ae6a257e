/*
 * Copies a zoom command's values into its properties first, because the presenter receives this
 * model and not the command.
 */
namespace QV.ADV;

/// <summary>The last zoom; zooming out keeps its character and amount.</summary>
public sealed class ZoomModel(AdvZoomController presenter)
{
    public string ID { get; private set; } = "";
    public float Scale { get; private set; }
    public float Duration { get; private set; }

    public Task UpdateZoomIn(CommandData command)
    {
        ID = command.IdOrEmpty;
        Scale = command.OptionalScale ?? 0;
        Duration = command.DurationOrZero;
        return presenter.UpdateZoomIn(this);
    }

    /// <summary>
    /// Before any zoom in, ID is still empty and Scale is 0.
    /// </summary>
    public Task UpdateZoomOut(CommandData command)
    {
        Duration = command.DurationOrZero;
        return presenter.UpdateZoomOut(this);
    }
}
