/*
 * Lays out the ranking page: the list, six tabs for ranges of places, and a foot with the player's
 * own place and points. InitializeComponent must come first, since it loads the event's tab ranges
 * that the other methods look up. Show then fills in the player's result, hides tabs without
 * players and turns on the starting tab. SetButtonEnable relies on the ranked state that Show
 * stores, so it belongs after Show.
 */
namespace QV.EventDoublesRanking;

public sealed class EventDoublesRankingView : SceneView
{
    /// <summary>
    /// The toggle at index i stands for the tab whose Number is i + 1, and each loop in this class
    /// counts on that.
    /// </summary>
    public readonly Toggle[] RankingTabToggles = [.. Enumerable.Range(1, 6).Select(static number => Choice($"Tab{number}", ""))];
    public readonly EventDoublesRankingListView RankingScrollView = EventDoublesRankingListView.Create();
    public readonly QVButton MyRankingButton = Button("MyRanking", Text("EVENT_DOUBLES_RANKING_AROUND"), "flag");

    readonly Label myRankingText = Line("MyPlace", "", Face.Title, Tone.Lemon, TextAlign.Right);
    readonly Label myScoreText = Line("MyScore", "", Face.Title, Tone.Paper, TextAlign.Right);
    IReadOnlyList<CEventRankingTabMaster> tabs = [];
    bool isRanked;

    protected override SceneObject Build() =>
        Page(
            "EventDoublesRanking",
            RankingScrollView.At(Fill).Below(90),
            // All that changes with a page lies above the ground's canvas, which need not be drawn anew then.
            Front(
                Across(0, [.. RankingTabToggles.Select(static tab => tab.WithSize(288, 78))]).Aligned(0).At(Top, h: 78),
                Foot(
                    Ground(
                            "Own",
                            Parts.Glass,
                            Color.White,
                            Line("Title", Text("EVENT_DOUBLES_RANKING_OWN"), Face.Tag, Tone.Paper).At(Left, 45, 0, 168, 36),
                            myRankingText.At(Left, 216, 0, 222, 60),
                            myScoreText.At(Right, 48, 0, 300, 60)
                        )
                        .At(Left, 0, 0, 810, 105),
                    MyRankingButton.At(Left, 828, 0, 420, 105)
                )
            )
        );

    /// <summary>
    /// Sets the tab captions from the first place of each range. The shared group ties the toggles
    /// together as one choice.
    /// </summary>
    public void InitializeComponent(int eventId)
    {
        ToggleGroup group = new();
        tabs = [.. DatabaseManager.Instance.CEventRankingTabMasterTable.FindByEventId(eventId)];
        foreach (var (i, toggle) in RankingTabToggles.Index())
        {
            toggle.Group = group;
            toggle.Object.GetBelow<Label>(includeInactive: true)!.Text = Text("EVENT_DOUBLES_RANKING_TAB_TEXT", GetTabRankFrom(i + 1));
        }
    }

    /// <summary>0 for a tab that the event does not have.</summary>
    public int GetTabRankFrom(int number) => tabs.FirstOrDefault(tab => tab.Number == number)?.RankFrom ?? 0;

    /// <summary>Shows the player's own place and points, and a tab for each range of places that has players.</summary>
    public void Show(EventDoublesRankingModel model)
    {
        // A place of 0 means that the player is not ranked.
        isRanked = model.MyRanking != 0;
        SetMyRankingValue(model.MyRanking);
        myScoreText.Text = Text("EVENT_DOUBLES_RANKING_CELL_SCORE_VALUE", model.MyPoint);
        // A tab shows only if its range exists and begins within the recorded players. With 150
        // records, a range from 101 is shown and one from 201 is hidden.
        foreach (var (i, toggle) in RankingTabToggles.Index())
            toggle.Object.IsActive = GetTabRankFrom(i + 1) is > 0 and var from && from <= model.RecordCount;
        ChangeRankingTab(model.StartRanking);
    }

    /// <summary>
    /// Takes 0 as "no place" and shows a placeholder for it, with a space after it.
    /// </summary>
    public void SetMyRankingValue(int ranking) =>
        myRankingText.Text =
            ranking != 0 ? Text("EVENT_DOUBLES_RANKING_CELL_RANKING_VALUE", ranking) : $"{Text("EVENT_DOUBLES_RANKING_INVALID_VALUE")} ";

    /// <summary>Turns on the tab of the range that holds this place.</summary>
    public void ChangeRankingTab(int ranking)
    {
        // The range is the one with the highest start that does not pass the place. With starts of
        // 1, 101 and 1001, place 250 gives the tab from 101. If no range fits, number is null,
        // equals no index, and every toggle goes off.
        int? number = tabs.Where(tab => tab.RankFrom <= ranking).MaxBy(static tab => tab.RankFrom)?.Number;
        foreach (var (i, toggle) in RankingTabToggles.Index())
            toggle.SetSilently(i + 1 == number);
    }

    /// <summary>
    /// The button for the player's own place stays off for an unranked player even when the rest is
    /// enabled, as there is no place to go to.
    /// </summary>
    public void SetButtonEnable(bool isEnable)
    {
        MyRankingButton.IsInteractable = isEnable && isRanked;
        RankingScrollView.UpperButton.IsInteractable = RankingScrollView.LowerButton.IsInteractable = isEnable;
        foreach (var toggle in RankingTabToggles)
            toggle.IsInteractable = isEnable;
    }
}
