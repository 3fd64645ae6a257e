/*
 * Shows the event's rewards in two lists, one for points and one for places, beside a speaker and
 * above the player's own results. The presenter fills it through SetMyDataText, UpdateRankingView
 * and SetRankingRewardList, and ShowList switches between the lists, which lie in the same area.
 * Without a ranking, the tabs and the own place are hidden and the list for points is left.
 */
using R3;

namespace QV.EventDoublesReward;

public sealed class EventDoublesRewardView : SceneView
{
    public readonly TabBase Kinds = Tabs("Kinds", Text("EVENT_DOUBLES_REWARD_TAB_SCORE"), Text("EVENT_DOUBLES_REWARD_TAB_RANKING"));
    public readonly EventPointRewardList Points = new();
    public readonly EventRewardSpeaker Speaker = new();
    public readonly PracticeItemDetailDialog ItemDialog = new();

    readonly ScrollView rankingScrollView = Scroll("RankingRewards", Group("Bands"));
    readonly Label descriptionText = Line("Description", "", Face.Body, Tone.Deep);
    readonly Label rankText = Line("Place", "", Face.Title, Tone.Lemon, TextAlign.Right);
    readonly Label pointText = Line("Point", "", Face.Title, Tone.Paper, TextAlign.Right);
    /// <summary>
    /// Set in Build, because UpdateRankingView switches it later. That method must therefore not be
    /// called before the view is built.
    /// </summary>
    SceneObject ownRank = null!;

    static Label Caption(string name) => Line("Title", Text($"EVENT_DOUBLES_TOP_INFO_{name}_TITLE"), Face.Tag, Tone.Paper);

    protected override SceneObject Build()
    {
        ownRank = Ground("OwnRank", Parts.Glass, Color.White, Caption("RANK").At(Left, 45, 0, 120, 36), rankText.At(Right, 48, 0, 240, 60));
        return Page(
            "EventDoublesReward",
            Speaker.At(Right, w: 660),
            Group(
                    "Lists",
                    Kinds.At(TopLeft, 0, 0, 1068, 78),
                    descriptionText.At(TopLeft, 18, 84, 1032, 42),
                    Points.At(Fill).Below(129),
                    rankingScrollView.At(Fill).Below(129)
                )
                .At(Left, w: EventPointRewardList.Width),
            Foot(
                Ground("OwnPoint", Parts.Glass, Color.White, Caption("SCORE").At(Left, 45, 0, 180, 36), pointText.At(Right, 48, 0, 300, 60))
                    .At(Left, 0, 0, 600, 105),
                ownRank.At(Left, 594, 0, 480, 105)
            ),
            ItemDialog
        );
    }

    /// <summary>
    /// A rank below 1 counts as no place and gets a placeholder, while the points are shown as they
    /// are, even 0.
    /// </summary>
    public void SetMyDataText(int rank, int point)
    {
        rankText.Text = rank < 1 ? Text("EVENT_DOUBLES_TOP_INFO_INVALID_VALUE") : Text("EVENT_DOUBLES_REWARD_MY_RANKING_VALUE", rank);
        pointText.Text = Text("EVENT_DOUBLES_REWARD_MY_SCORE_VALUE", point);
    }

    public void UpdateRankingView(bool isShow) => Kinds.Object.IsActive = ownRank.IsActive = isShow;

    /// <summary>Builds the bands, and returns the taps on their icons.</summary>
    public Observable<EventRewardRow> SetRankingRewardList(IEnumerable<EventRankingRewardMaster> bands)
    {
        // The array matters: the items are walked twice, and a lazy sequence would create new ones
        // the second time, so the returned taps would belong to items that are not on the screen.
        var items = bands.OrderBy(static band => band.RankFrom).Select(static band => new EventDoublesRewardRankingItem(band)).ToArray();
        float top = 12;
        foreach (var item in items)
        {
            // Bands are stacked from 12 downwards with gaps of 12. If the first is 336 high, the
            // second starts at 12 + 336 + 12 = 360. Sorting by RankFrom puts the best places on
            // top.
            rankingScrollView.Content.Object.AddChild(item.At(TopLeft, 6, top, EventDoublesRewardRankingItem.Width, item.Height));
            top += item.Height + 12;
        }
        // The items are placed by hand, so the content gets its size by hand too. By now top
        // includes the gap below the last band, which serves as the bottom margin.
        rankingScrollView.Content.Size = new(EventDoublesRewardRankingItem.Width + 12, top);
        return items.Select(static item => item.IconTaps).Merge();
    }

    /// <summary>Shows one of the two lists: that for points at the next reward, that for places at its top.</summary>
    public Task ShowList(bool isScore)
    {
        descriptionText.Text = Text(isScore ? "EVENT_DOUBLES_REWARD_SCORE_DESCRIPTION" : "EVENT_DOUBLES_REWARD_RANKING_DESCRIPTION");
        Points.Object.IsActive = isScore;
        rankingScrollView.Object.IsActive = !isScore;
        // Reset on every switch, so the list for places starts at its top again whenever it is
        // chosen.
        rankingScrollView.Offset = default;
        // Only the list for points has a scroll to wait for.
        return isScore ? Points.ScrollToNext() : Task.CompletedTask;
    }
}
