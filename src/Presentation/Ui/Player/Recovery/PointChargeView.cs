namespace QV.UI;

/// <summary>The list of the ways to restore a stamina, and the switch that makes a tap use one at once.</summary>
public sealed class PointChargeView : SceneView
{
    readonly SceneObject rows = Group("Rows");
    PointChargeItemView[] shown = [];

    public Toggle Immediately { get; } = Switch("Immediately");

    protected override SceneObject Build()
    {
        rows.Add(
            new RowLayout
            {
                IsVertical = true,
                Spacing = 15,
                FillsAcross = true,
                FitsContent = true,
                Align = new(0, 0),
                Padding = new(6, 12, 6, 6),
            }
        );
        On(Immediately.Taps, UiHooks.Click);
        return Group(
            "PointChargeView",
            Scroll("List", rows).At(TopLeft, 0, 12, 876, 567),
            Label("AtOnce", "クリックですぐに使う", Face.Small, Tone.Muted).At(BottomLeft, 12, 3, 300, 54),
            Immediately.At(BottomLeft, 300, 3)
        );
    }

    public void Show(IEnumerable<RecoveryEntry> entries, Func<RecoveryEntry, Task> tapped)
    {
        shown = [.. entries.Select(entry => new PointChargeItemView(entry, tapped))];
        rows.ReplaceChildren(shown);
    }

    /// <summary>Updates the rows in their places. Those of items that are used up go.</summary>
    public void Refresh(IReadOnlyList<RecoveryEntry> entries)
    {
        foreach (var row in shown)
        {
            var entry = entries.FirstOrDefault(entry => entry.Item == row.Entry.Item);
            row.Object.IsActive = entry != null;
            if (entry != null)
                row.Show(entry);
        }
    }
}
