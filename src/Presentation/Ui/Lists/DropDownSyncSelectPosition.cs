namespace QV.UI;

/// <summary>Scrolls a newly opened list to the chosen entry.</summary>
public sealed class DropDownSyncSelectPosition : Component
{
    public required ScrollView View { get; init; }
    public required float ItemHeight { get; init; }
    public int Chosen { get; init; }

    protected override void OnStarted()
    {
        float room = View.Room.Y;
        if (room > 0)
            View.NormalizedPosition = new(0, 1 - Math.Clamp(ItemHeight * Chosen / room, 0, 1));
    }
}
