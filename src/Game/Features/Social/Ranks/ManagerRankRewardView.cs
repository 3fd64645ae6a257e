/*
 * Draws the player's rank, the progress to the next one and a horizontal strip of all ranks with
 * an arrow at each end. Show fills the page and brings the player's rank to the left end; Step
 * moves the strip by rows. Both go through SmoothAnimation, and both that and the list's own moves
 * end in NowIndexCheck, which derives the state of the arrows from the scroll offset. No index is
 * stored, so the offset is the only record of the position.
 */
using static QV.QVConstants.App.PlayerRankReward;
using static QV.Social.ManagerRankRewardModel;

namespace QV.Social;

public sealed class ManagerRankRewardView : SceneView
{
    const float Bobbing = 7;

    public readonly ListView<RankRow> Ranks = List("Ranks", static () => new RankItemDataView(), RankItemDataView.Size, isHorizontal: true);
    public readonly QVButton LeftButton = Stepper("Left", "left");
    public readonly QVButton RightButton = Stepper("Right", "right");
    public readonly PracticeItemDetailDialog ItemDialog = new();
    readonly Gauge expBar = Gauge("Exp");
    readonly Label rank = Line("Rank", "", Face.Score, Tone.Deep);
    readonly Label nextPoints = Line("NextPoints", "", Face.Title, align: TextAlign.Right);
    /// <summary>
    /// Holds the running motion of each arrow; an arrow without an entry stands still.
    /// </summary>
    readonly Dictionary<QVButton, Tween> bobbing = [];

    int NowIndex => IndexAt(Ranks.Offset.X);

    protected override SceneObject Build() =>
        Page(
            "ManagerRankReward",
            Panel(
                    "MyRank",
                    Line("Header", Text("PLAYER_RANK_REWARD_ITEM_HEADER"), Face.Title).At(Left, 48, -12, 150, 60),
                    rank.At(Left, 198, 0, 210, 120),
                    Line("NextTitle", Text("PLAYER_RANK_REWARD_NEXT"), Face.Body, Tone.Muted).At(TopLeft, 450, 27, 480, 48),
                    nextPoints.At(TopRight, 60, 18, 420, 60),
                    expBar.At(BottomRight, 60, 33, 1128, 24)
                )
                .At(Top, 0, 9, 1638, 147),
            Ranks.At(Center, 0, -93, RowPitch * VIEW_CONTENT_NUM, 564),
            // The arrows move all the time, so they have a canvas of their own.
            Group(
                    "Arrows",
                    Group("LeftPlace", LeftButton.At(Center, 0, 0, 78, 78)).At(Left, -9, -72, 78, 78),
                    Group("RightPlace", RightButton.At(Center, 0, 0, 78, 78)).At(Right, -9, -72, 78, 78)
                )
                .With(new Canvas { Order = 1 }),
            ItemDialog
        );

    protected override void OnCreated() => On(Ranks.Moves, NowIndexCheck);

    public void Show(ManagerRankRewardModel model)
    {
        var (next, max, now) = model.CheckRankPoint();
        rank.Text = $"{model.UserRank}";
        nextPoints.Text = $"{next:N0}";
        // The cast keeps the division from being a whole-number one. With a rank from 100 to 199
        // and 150 points, now is 50 and max is 100, so the bar stands at 0.5. Without a next rank
        // the model gives 0 of 1: an empty bar and no division by zero.
        expBar.Value = (float)now / max;
        Ranks.Show(model.Rows);
        SmoothAnimation(model.UserRank - 1);
    }

    /// <summary>Moves the strip by one row.</summary>
    public void Step(int rows) => SmoothAnimation(Math.Clamp(NowIndex + rows, 0, Math.Max(Ranks.Rows.Count - VIEW_CONTENT_NUM, 0)));

    /// <summary>
    /// Sets the offset at once, without a tween. The list is stopped first, so that a scroll still
    /// under way does not carry the strip past its target.
    /// </summary>
    void SmoothAnimation(int targetIndex)
    {
        Ranks.Stop();
        Ranks.Offset = new(RowPitch * targetIndex, 0);
        Ranks.Refresh(isResetScrollBar: false);
        NowIndexCheck();
    }

    void NowIndexCheck()
    {
        ShowArrow(LeftButton, NowIndex > 0, -Bobbing);
        // The same limit as in Step: with 10 rows of which 4 fit, index 6 is the last, and there
        // the right arrow goes off.
        ShowArrow(RightButton, NowIndex < Ranks.Rows.Count - VIEW_CONTENT_NUM, Bobbing);
    }

    void ShowArrow(QVButton arrow, bool isActive, float reach)
    {
        arrow.IsInteractable = isActive;
        if (!isActive && bobbing.Remove(arrow, out var motion))
            motion.Kill();
        // This runs at each move of the list, so an arrow that already bobs is left alone;
        // otherwise its motion would start over all the time.
        if (!isActive || bobbing.ContainsKey(arrow))
            return;
        // A motion killed halfway can leave the arrow off its place, and the next one must start
        // from the centre.
        arrow.Rect.AnchoredPosition = Vector2.Zero;
        bobbing[arrow] = arrow.MoveTo(new(reach, 0), 0.5f, Ease.Linear).Loop(-1, Repeat.BackAndForth).Start();
    }
}
