/*
 * Builds one MissionTypeCell for each open period and merges their taps into the single stream
 * Tapped. Initialize must run before Choose and SetToggleBadges, which walk over the cells it
 * made, and it can run again, since it clears the old ones first. Frame sets the two arrows from
 * the scroll position.
 */
using R3;

namespace QV.Home.Mission;

/// <summary>A column of tabs, one for each open period, with arrows where more of them lie out of sight.</summary>
public sealed class MissionTypeScrollView : SceneView, IFrame
{
    const float BANNER_ARROW_DEAD_ZONE = 0.1f;
    const float TabHeight = 102;
    const float Spacing = 18;
    const float Margin = 18;
    readonly Subject<MissionTab> taps = new();
    readonly Dictionary<MissionTab, MissionTypeCell> cells = [];
    readonly SceneObject column = Group("Tabs");
    readonly MarkImage topArrow = Icon("TopArrow", "up");
    readonly MarkImage bottomArrow = Icon("BottomArrow", "down");
    ScrollView scroll = null!;

    /// <summary>Also a tap on the tab that is open.</summary>
    public Observable<MissionTab> Tapped => taps;

    protected override SceneObject Build()
    {
        scroll = Scroll("Scroll", column, hasBar: false);
        return Group("MissionTypes", scroll.At(Fill), topArrow.At(Top, 0, -27, 36, 36), bottomArrow.At(Bottom, 0, -27, 36, 36));
    }

    /// <summary>The beginner's missions get no tab, since they have a button of their own.</summary>
    public void Initialize(IEnumerable<MissionPeriod> periods)
    {
        column.DestroyChildObject();
        cells.Clear();
        var group = new ToggleGroup();
        foreach (var (tab, master, _) in periods.Where(static period => period.Tab.Type != MissionRules.Beginner))
        {
            var cell = new MissionTypeCell(tab, master.MissionPeriodName, group);
            // The count of cells serves as the index, so the cell is placed before it is added:
            // the first lies at 18, the second at 18 + 120 = 138.
            column.AddChild(cell.At(TopLeft, 6, Margin + cells.Count * (TabHeight + Spacing), 258, TabHeight).Object);
            OnTap(cell.OnToggleTap, _ => taps.OnNext(tab));
            cells[tab] = cell;
        }
        // Three tabs give 3 * 120 + 18 = 378, which leaves a margin below the last one as well.
        column.Rect.Height = cells.Count * (TabHeight + Spacing) + Margin;
    }

    public void Choose(MissionTab chosen)
    {
        foreach (var (tab, cell) in cells)
            cell.SetToggleIsOnWithoutNotify(tab == chosen);
    }

    public void SetToggleBadges(Func<MissionTab, bool> isOn)
    {
        foreach (var (tab, cell) in cells)
            cell.SetBadgeActive(isOn(tab));
    }

    public void Frame()
    {
        bool isLong = scroll.Room.Y > 0;
        float y = scroll.NormalizedPosition.Y;
        // The position is 1 at the top and 0 at the bottom. At 0.95 only the lower arrow shows, at
        // 0.5 both do, and a column that fits shows neither.
        topArrow.Object.IsActive = isLong && y < 1 - BANNER_ARROW_DEAD_ZONE;
        bottomArrow.Object.IsActive = isLong && y > BANNER_ARROW_DEAD_ZONE;
    }

    protected override void OnDestroyed() => taps.Dispose();
}
