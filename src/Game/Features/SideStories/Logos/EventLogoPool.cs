/*
 * Queues returned cells, hidden, so that Rent can show the longest waiting one again. A reused
 * cell keeps its former event until OnInit gives it new data.
 */
namespace QV.StoryEvent;

/// <summary>Keeps logo cells below a parent for reuse.</summary>
public sealed class EventLogoPool(SceneObject parent)
{
    readonly Queue<EventLogoSlideCell> spare = [];

    public EventLogoSlideCell Rent()
    {
        if (!spare.TryDequeue(out var cell))
            parent.AddChild(cell = new());
        cell.Object.IsActive = true;
        return cell;
    }

    public void Return(EventLogoSlideCell cell)
    {
        cell.Object.IsActive = false;
        spare.Enqueue(cell);
    }
}
