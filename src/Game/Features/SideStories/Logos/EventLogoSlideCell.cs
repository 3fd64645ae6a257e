namespace QV.StoryEvent;

/// <param name="StatusImagePath">The label that tells whether the event runs; empty for none.</param>
/// <param name="Open">Leads to the screen of the event with the given id; null for a kind of event that has none.</param>
public sealed record EventLogoCellData(int EventId, string StatusImagePath, Func<int, Task>? Open);

/// <summary>The logo of an event as a button. It is named "EventLogo" and the event's id.</summary>
public sealed class EventLogoSlideCell(EventLogoCellData cellData) : SceneView
{
    readonly ImageLoader logo = Picture("Logo");
    readonly ImageLoader status = Picture("Status");
    readonly QVButton button = new();

    protected override SceneObject Build()
    {
        logo.Image!.TakesHits = true;
        // The label keeps its share of the logo's size, and stands above it: some logos have words up to their edge.
        status.At(Fill);
        status.Rect.AnchorMin = new(-0.03f, 0.94f);
        status.Rect.AnchorMax = new(0.38f, 1.34f);
        return Group("EventLogo", Image("Sheet", Parts.Panel(12, 0)).At(Fill, -6, -6), logo.At(Fill), status).With(button);
    }

    protected override void OnCreated()
    {
        OnTap(button, OpenEvent);
        OnInit(cellData);
    }

    async Task OpenEvent()
    {
        if (cellData.Open is { } open && await QVSystemScene.GetInstance()!.MayLeave())
            await open(cellData.EventId);
    }

    public void OnInit(EventLogoCellData data)
    {
        cellData = data;
        Object.Name = $"EventLogo{data.EventId}";
        status.Object.IsActive = data.StatusImagePath != "";
        logo.LoadImage(AssetDataLoad.GetEventLogoImagePath(data.EventId)).Forget();
        if (status.Object.IsActive)
            status.LoadImage(data.StatusImagePath).Forget();
    }
}
