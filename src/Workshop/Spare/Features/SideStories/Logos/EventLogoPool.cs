/*
 * Hands out logo cells: the one returned first is reused, and a new one is made only when none is
 * spare. Returned cells stay below the parent, inactive.
 */
namespace QV.StoryEvent;

/// <summary>Keeps logo cells below a parent for reuse.</summary>
public sealed class EventLogoPool(SceneObject parent)
{
    readonly Queue<EventLogoSlideCell> spare = [];

    public EventLogoSlideCell Rent(EventLogoCellData data)
    {
        if (spare.TryDequeue(out var cell))
            cell.OnInit(data);
        else
            parent.AddChild((cell = new(data)).Open());
        cell.Object.IsActive = true;
        return cell;
    }

    public void Return(EventLogoSlideCell cell)
    {
        cell.Object.IsActive = false;
        spare.Enqueue(cell);
    }
}
