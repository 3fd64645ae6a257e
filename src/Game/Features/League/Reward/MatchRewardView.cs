/*
 * Shows three tabs: the grid of drops, the ladder of class-up rewards and that of season rewards.
 * Build creates the tabs, Show fills all three pages at once, and setting UiView adapts the
 * description and scroll position to the open tab. Setting it does not turn the tab itself; the
 * presenter sets it after a tab has changed.
 */
namespace QV.MatchReward;

public sealed class MatchRewardView : SceneView
{
    /// <summary>
    /// The values after Node follow the order of TabKeys, shifted by one; the presenter and UiView
    /// both calculate with that.
    /// </summary>
    public enum UiViewEnum
    {
        Node,
        MatchReward,
        RankUp,
        Season,
    }

    const int DropColumns = 7;
    static readonly string[] TabKeys = ["REWARD", "CLASS", "SEASON"];

    public readonly FocusFrontTabView FocusFrontTab = new();
    public readonly RewardItemIcons Icons = new();

    readonly SceneObject drops = Grid(DropColumns, MatchRewardComponent.Size, 0);
    readonly RewardLadderView rankRewards = new("RankRewards", isClassUp: true);
    readonly RewardLadderView seasonRewards = new("SeasonRewards", isClassUp: false);
    readonly Label infoText = Line("Info", "", Face.Lead, Tone.Paper);

    public UiViewEnum UiView
    {
        get;
        set
        {
            field = value;
            // Node has no text of its own and would lead to index -1.
            if (value != UiViewEnum.Node)
                infoText.Text = Text($"MATCH_REWARD_DESCRIPTION_{TabKeys[(int)value - 1]}");
            // The ladder returns to the player's class each time its tab is chosen.
            if (value is UiViewEnum.RankUp or UiViewEnum.Season)
                (value == UiViewEnum.RankUp ? rankRewards : seasonRewards).ScrollToOwnClass();
        }
    }

    protected override SceneObject Build()
    {
        INode[] pages = [Scroll("Drops", drops), rankRewards, seasonRewards];
        // Keys and pages are paired by position, so a new tab needs an entry in both, in the same
        // place, and one in the enum.
        foreach (var (key, page) in TabKeys.Zip(pages))
            FocusFrontTab.AddTab(Panel(key, page.At(Fill, 24, 18)), Text($"MATCH_REWARD_TAB_NAME_{key}"));
        return Page(
            "MatchReward",
            FocusFrontTab.At(Fill),
            Image("Mascot", Parts.Mascot(winks: true)).At(BottomLeft, 15, 0),
            Foot(Ground("Description", Parts.Glass, Color.White, infoText.At(Fill, 48, 18)).At(Left, 0, 0, 1230, 90))
        );
    }

    public void Show(MatchRewardModel model, int classId, int points)
    {
        drops.ReplaceChildren(model.Drops.Select(drop => new MatchRewardComponent(drop, Icons)));
        // A started row counts in full: 15 drops in 7 columns need 3 rows, or 540. Without the
        // cast the division would cut this to 2.
        drops.Rect.Height = MathF.Ceiling((float)model.Drops.Count / DropColumns) * MatchRewardComponent.Size.Y;
        rankRewards.Show(model, classId, points, Icons);
        seasonRewards.Show(model, classId, points, Icons);
        // Writes the first description, as no tab has been changed yet.
        UiView = UiViewEnum.MatchReward;
    }
}
