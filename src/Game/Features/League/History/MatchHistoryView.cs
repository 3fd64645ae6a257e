/*
 * Holds two lists in the same place, one per kind of match, with tabs above and the number of wins
 * in the foot. The presenter calls Show with one of its lists, which makes that one visible and
 * hides the other, and decides by itself whether the tabs appear.
 */
namespace QV.MatchHistory;

public sealed class MatchHistoryView : SceneView
{
    static readonly Vector2 RowSize = new(1746, 150);

    public readonly ListView<BattleHistoryListVO> LeagueMatches = List("LeagueMatches", static () => new MatchPlayerComponent(), RowSize);
    public readonly ListView<EventHistoryDataVO> EventMatches = List("EventMatches", static () => new MatchEventComponent(), RowSize);
    /// <summary>
    /// The order counts: the presenter takes index 0 as the league and any other as the event.
    /// </summary>
    public readonly TabBase Kinds = Tabs(
        "Kinds",
        Text("EVENT_DOUBLES_MATCH_HISTORY_TAB_LEAGUE"),
        Text("EVENT_DOUBLES_MATCH_HISTORY_TAB_EVENT")
    );
    public readonly MatchHistoryTargetDialog TargetDialog = new();

    /// <summary>
    /// The dash stays until the first Show, for instance when the history could not be loaded.
    /// </summary>
    readonly Label wins = Line("Wins", "-", Face.Hero, Tone.Lemon, TextAlign.Right);

    protected override SceneObject Build()
    {
        // Tabs and event list start hidden, so that a failed load leaves just the league list,
        // without rows.
        Kinds.Object.IsActive = EventMatches.Object.IsActive = false;
        return Page(
            "MatchHistory",
            Kinds.At(TopRight, 42, -102, 660, 72),
            LeagueMatches.At(Fill),
            EventMatches.At(Fill),
            Foot(
                Ground(
                        "WinCount",
                        Parts.Glass,
                        Color.White,
                        Icon("Icon", "trophy", Tone.Lemon, Tone.Paper).At(Left, 39, 0, 60, 60),
                        Line("Title", Text("MATCH_HISTORY_WIN_NUM"), Face.Lead, Tone.Paper).At(Left, 114, 0, 180, 45),
                        wins.At(Right, 42, 0, 195, 84)
                    )
                    .At(Left, 0, 0, 540, 102),
                Line("Information", Text("MATCH_HISTORY_INFORMATION"), Face.Body, Tone.Deep).At(Left, 576, 0, 660, 42)
            ),
            TargetDialog
        );
    }

    /// <summary>Shows one of the two lists from its top.</summary>
    public void Show<TRow>(ListView<TRow> list, IEnumerable<TRow> matches, int winCount)
    {
        // Compared by reference, so the list must be one of this view's own two; any other would
        // hide both.
        LeagueMatches.Object.IsActive = ReferenceEquals(list, LeagueMatches);
        EventMatches.Object.IsActive = ReferenceEquals(list, EventMatches);
        // Set here and not at creation, so a list that was never filled does not claim that there
        // were no matches.
        list.WhenEmpty = Text("MATCH_HISTORY_EMPTY");
        wins.Text = $"{winCount}";
        list.Show(matches);
    }
}
