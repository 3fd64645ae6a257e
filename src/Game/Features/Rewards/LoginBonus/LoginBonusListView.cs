using R3;

namespace QV.Home.LoginBonus;

/// <summary>The days of a bonus on a panel, with a stamp on each that was reached. Days beyond its slots are not shown.</summary>
public sealed class LoginBonusListView(int slots, int columns, Vector2 cellSize) : SceneView
{
    const float DURATION_STAMP_ANIMATION = 0.6f;
    const float Spacing = 12;
    const float Margin = 30;

    public IReadOnlyList<LoginBonusCell> Cells { get; } = [.. Enumerable.Range(0, slots).Select(static _ => new LoginBonusCell())];
    public CanvasGroup Visibility { get; } = new() { TakesHits = false };
    public bool IsDoStampAnimation { get; init; } = true;
    public Observable<LoginBonusCellData> Taps => Cells.Select(static cell => cell.Taps.Select(_ => cell.Data!)).Merge();

    protected override SceneObject Build()
    {
        var size = new Vector2(columns, (slots + columns - 1) / columns) * (cellSize + new Vector2(Spacing)) - new Vector2(Spacing);
        var grid = Grid(columns, cellSize, Spacing, [.. Cells]).At(Center, 0, 0, size.X, size.Y);
        return Sized("Days", size + new Vector2(2 * Margin), Panel("Sheet", grid)).With(Visibility);
    }

    public void SetListData(IReadOnlyList<LoginBonusCellData?> days)
    {
        foreach (var (i, cell) in Cells.Index())
        {
            cell.Object.IsActive = i < days.Count;
            cell.SetData(days.ElementAtOrDefault(i));
            cell.SetStampActive(false, isToday: false);
        }
    }

    /// <summary>Stamps all days up to today, and returns the motion of today's stamp, if there is one.</summary>
    public Tween? SetCellListStamp(int today)
    {
        foreach (var (i, cell) in Cells.Index())
            cell.SetStampActive(i < today, isToday: i == today - 1);
        return IsDoStampAnimation ? Cells.ElementAtOrDefault(today - 1)?.PlayStampAnimation(DURATION_STAMP_ANIMATION) : null;
    }

    public int GetRemainDay(int currentDay) => slots - currentDay;
}
