/*
 * Loads page 1 of the event's ranking and shows it in the ranking view, whose own-rank button gets
 * a new text and scrolls to the middle row's place.
 */
using QV.EventDoublesRanking;
using QV.Match.Lobby;

namespace QV.Tools;

/// <summary>The first page of the event's ranking, with a button that scrolls to a place.</summary>
public sealed class DoublesRankingTest(EventDoublesRankingView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        var page = (await EventDoublesRankingProxy.Instance.EventDoublesRanking(DoublesEvent.Id, 1, Lifetime)).Demand();
        view.InitializeComponent(DoublesEvent.Id);
        view.Show(new(page, 1, ERefreshType.Top));
        view.RankingScrollView.SetData(page.ranking_data, default);
        // Needs at least one row; with 50 rows it takes the rank at index 25.
        int place = page.ranking_data[page.ranking_data.Length / 2].rank;
        view.MyRankingButton.Text = $"{place}位へ";
        OnTap(view.MyRankingButton, () => view.RankingScrollView.SetRankingOrderDisplay(place));
    }
}
