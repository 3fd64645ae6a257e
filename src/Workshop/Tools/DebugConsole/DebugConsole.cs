/*
 * Shows the entries of DebugConsoleOptions as rows in a scrolling panel that a key opens and
 * closes. Register creates a kept object whose Opener looks at the key every frame and calls
 * Switch, which shows or hides the panel through UIPanelController. Each time the panel is shown,
 * OnShow lets DebugOptionsLayout build the rows anew inside the object that Build placed in the
 * scroll area.
 */
namespace QV.Tools;

/// <summary>
/// The developers' options over any screen. With <c>--developer</c>, the key F1 opens and closes them. They also have a scene of their own.
/// </summary>
public sealed class DebugConsole : BaseUIPanelPresenter
{
    readonly SceneObject columns = Group("Columns");
    readonly QVButton close = Round("Close", "close");

    public override ELayerType LayerType => ELayerType.View;

    protected override SceneObject Build()
    {
        OnTap(close, Hide);
        // The width fits the two columns that Fill uses by default. The height of 100 is only a
        // start, because Fill sets the real size.
        var list = Scroll("Options", columns.At(TopLeft, w: 2 * DebugOptionsLayout.Width, h: 100));
        return Group(
            "DebugConsole",
            Panel(
                    "Panel",
                    Band("Title", "デバッグ").At(TopLeft, -18, -27, h: 66),
                    list.At(Fill, 30).Below(78, 36),
                    close.At(TopRight, -15, -15, 78, 78)
                )
                .At(Fill, 63, 54)
        );
    }

    public override void OnShow() => DebugOptionsLayout.Fill(columns, DebugEntry.OptionsOf(DebugConsoleOptions.Instance));

    public static void Hide() => UIPanelController.Instance.OnHide<DebugConsole>().Forget();

    static void Switch()
    {
        // The controller is asked instead of a flag kept here, so the key still works after the
        // close button has hidden the panel.
        if (UIPanelController.Instance.Get<DebugConsole>() == null)
            UIPanelController.Instance.OnShow<DebugConsole>();
        else
            Hide();
    }

    /// <summary>Called once, when the game is started for a developer.</summary>
    public static void Register() => new SceneObject("DebugConsoleKey", new Opener(), new DebugConsoleInput()).Keep();

    sealed class Opener : Component, IFrame
    {
        public void Frame()
        {
            if (App.Current.Input.WentDown(Key.F1))
                Switch();
        }
    }
}

/// <summary>Marks the object that listens for the console's key.</summary>
public sealed class DebugConsoleInput : Component;

/// <summary>Arranges categories of entries in columns.</summary>
static class DebugOptionsLayout
{
    const float Heading = 66;
    const float Gap = 6;
    public const float Width = 852;

    /// <summary>
    /// Puts each category as a whole into the column that is shortest so far. There must be at
    /// least one column, because the minimum and maximum of an empty array throw.
    /// </summary>
    public static void Fill(SceneObject root, IEnumerable<DebugEntry> entries, int columns = 2, float width = Width)
    {
        // Removes the rows of the previous call, so filling the same root again does not double
        // them.
        root.DestroyChildObject();
        // Holds the next free height of each column, starting 6 below the top.
        float[] y = [.. Enumerable.Repeat(6f, columns)];
        foreach (var category in entries.GroupBy(static entry => entry.Category))
        {
            // A tie goes to the leftmost column. At first both stand at 6, so the first category
            // goes to column 0 and the second to column 1.
            int column = y.IndexOf(y.Min());
            float x = column * width;
            if (category.Key != "")
                root.AddChild(Band(category.Key, category.Key).At(Edge.TopLeft, x + 6, y[column], h: 48));
            // A category without a name gets no band and no room for one: its first row starts at
            // 6 in a fresh column, that of a named one at 72.
            y[column] += category.Key == "" ? 0 : Heading;
            foreach (var entry in category)
            {
                root.AddChild(new DebugEntryRow(entry).At(Edge.TopLeft, x, y[column], width - 24, DebugEntryRow.Size.Y).Open());
                y[column] += DebugEntryRow.Size.Y + Gap;
            }
            y[column] += 24;
        }
        // The size covers the longest column, so that the scroll area can reach the last row.
        root.Rect.SizeDelta = new(columns * width, y.Max());
    }
}
