/*
 * Lays out the ranks from left to right and moves them by drag or by two arrow buttons. Initialize
 * must run first, because it sets the number of rows that limits each later step. SmoothAnimation
 * moves to a row and updates the arrows, while DragEnd first glides on freely and then hands over
 * to it. Both use Glide, which keeps a single tween in smooth.
 */
using static QV.QVConstants.App.PlayerRankReward;
using static QV.Social.ManagerRankRewardModel;

namespace QV.Social;

/// <summary>A list of ranks that scrolls on by a fixed distance after a drag and then stops at a row.</summary>
public sealed class RankContent : ScrollView
{
    const float MoveCnt = 600;
    const float MoveTime = 0.5f;
    const float StepTime = 0.1f;

    int rows;
    int nowIndex;
    float beforeX;
    Tween? smooth;

    public required QVButton LeftButton { get; init; }
    public required QVButton RightButton { get; init; }
    public required PracticeItemDetailDialog ItemDialog { get; init; }

    public void Initialize(ManagerRankRewardModel model)
    {
        rows = model.Rows.Count;
        foreach (var (i, row) in model.Rows.Index())
        {
            var item = new RankItemDataView().At(Edge.TopLeft, i * RowPitch, 6, RankItemDataView.Size.X, RankItemDataView.Size.Y);
            Content.Object.AddChild(item);
            item.Init(row);
            var reward = DatabaseManager.Instance.ItemMasterTable.FindById(row.Reward?.RewardId ?? 0);
            On(item.ItemIconButtonOnClickAsObservable(), () => ItemDialog.ShowDialog(reward, reward?.GetUserItemNum() ?? 0));
        }
        Content.Size = new(RowPitch * rows + CONTENT_SPACE, RankItemDataView.Size.Y + 12);
        OnTap(LeftButton, () => SmoothAnimation(nowIndex - 1, StepTime));
        OnTap(RightButton, () => SmoothAnimation(nowIndex + 1, StepTime));
        // Ranks count from 1 and rows from 0, so rank 5 asks for row 4. A duration of 0 is used
        // because this is the starting position.
        SmoothAnimation(model.UserRank - 1, 0);
    }

    public void SmoothAnimation(int targetIndex, float duration)
    {
        // The index is that of the leftmost visible row. If 4 rows fit the view, 10 rows allow 0
        // to 6. With fewer rows than fit, Max keeps the upper limit at 0, since Clamp throws when
        // it lies below the lower one.
        nowIndex = Math.Clamp(targetIndex, 0, Math.Max(rows - VIEW_CONTENT_NUM, 0));
        LeftButton.Object.IsActive = nowIndex > 0;
        RightButton.Object.IsActive = nowIndex < rows - VIEW_CONTENT_NUM;
        Glide(RowPitch * nowIndex, duration).Start();
    }

    public override void DragStart(PointerEvent e)
    {
        smooth?.Kill();
        beforeX = Offset.X;
        base.DragStart(e);
    }

    public override void DragEnd(PointerEvent e)
    {
        base.DragEnd(e);
        // Goes on by 600 in the direction of the drag, within the list. A drag from 500 to 420
        // aims at -180 and so ends at 0. Without a net movement the sign is 0, and only the step
        // to a row remains. Until the glide completes, nowIndex and the arrows still show the old
        // position.
        float to = Math.Clamp(Offset.X + Math.Sign(Offset.X - beforeX) * MoveCnt, 0, Room.X);
        Glide(to, MoveTime).OnComplete(() => SmoothAnimation(IndexAt(to), StepTime)).Start();
    }

    Tween Glide(float to, float duration)
    {
        Stop();
        smooth?.Kill();
        // The content moves left as the offset grows, hence the minus sign.
        return smooth = Content.Object.MoveTo(new(-to, 0), duration, Ease.OutSine);
    }
}
