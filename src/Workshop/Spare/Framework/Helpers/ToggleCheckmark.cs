namespace Tollbeck;

/// <summary>Shows the first child of a toggle's mark only while the toggle is on.</summary>
public sealed class ToggleCheckmark : Component
{
    protected override void OnStarted()
    {
        if (Object.Get<Toggle>() is { } toggle)
            On(toggle.Changes, isOn => Show(toggle.Mark, isOn));
    }

    static void Show(Graphic? mark, bool isOn)
    {
        if (mark.Alive()?.Object.Children is [var first, ..])
            first.IsActive = isOn;
    }
}
