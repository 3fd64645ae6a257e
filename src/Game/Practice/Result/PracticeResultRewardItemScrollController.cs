/*
 * Lays the rewards out in a horizontal scroll view that an arrow moves by three cells. Build
 * creates the scroll view, so it has to run before ShowElementsSequence, which adds the icons and
 * returns their animation for the caller to play. Movements of the view, and the end of that
 * animation, decide anew which arrows show.
 */
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>The rewards of a course in a row, with arrows at the sides where there are more. A long press tells about one.</summary>
sealed class PracticeResultRewardItemScrollController : SceneView
{
    const float CellStep = 135;
    const float Stagger = 0.05f;
    const float ArrowStep = 3 * CellStep;

    readonly SceneObject itemParent = Group("Items");
    readonly QVButton leftArrowButton = Stepper("ScrollLeft", "left");
    readonly QVButton rightArrowButton = Stepper("ScrollRight", "right");
    ScrollView scroll = null!;

    protected override SceneObject Build()
    {
        scroll = Scroll("RewardList", itemParent, isHorizontal: true, hasBar: false);
        leftArrowButton.Object.IsActive = rightArrowButton.Object.IsActive = false;
        OnTap(leftArrowButton, () => Move(-ArrowStep));
        OnTap(rightArrowButton, () => Move(ArrowStep));
        On(scroll.Moves, JudgeShowArrow);
        return Group("RewardRow", scroll.At(Fill, 84), leftArrowButton.At(Left, 12, 0, 66, 66), rightArrowButton.At(Right, 12, 0, 66, 66));
    }

    public Tween ShowElementsSequence(IReadOnlyList<PracticeResultRewardItemData> rewards)
    {
        var show = Tween.Sequence();
        itemParent.Rect.Width = rewards.Count * CellStep;
        // With 5 rewards the row is 5 × 135 = 675 wide. A row that fits into the view is locked.
        scroll.IsLocked = itemParent.Rect.Width <= scroll.Rect.Width;
        foreach (var (i, reward) in rewards.Index())
        {
            var element = new PracticeResultRewardItemElement(reward).At(Left, (i + 0.5f) * CellStep, 0, 120, 150);
            // The icon shrinks about its middle, which sits half a cell in: x is 67.5 for the
            // first reward and 202.5 for the second.
            element.Rect.Pivot = new(0.5f);
            itemParent.AddChild(element);
            On(element.OnLongPress, () => ShowDetail(reward.ItemId));
            // The fades start 0.05 s apart while all icons shrink from 0 on, so the reward at
            // index 8 begins to fade at 0.4 s, when it already has its size.
            show.Insert(i * Stagger, element.FadeIn()).Insert(0, element.Shrink());
        }
        return show.Call(JudgeShowArrow);
    }

    static void ShowDetail(int itemId) =>
        DialogManager
            .Instance.GetDialog<PracticeItemDetailDialog>()
            ?.ShowDialog(DatabaseManager.Instance.ItemMasterTable.FindById(itemId), PracticeUserDataItem.GetHaveCnt(itemId));

    void Move(float way)
    {
        scroll.Offset = scroll.Offset with { X = Math.Clamp(scroll.Offset.X + way, 0, scroll.Room.X) };
        JudgeShowArrow();
    }

    void JudgeShowArrow()
    {
        // Within 1 unit of an end counts as being there, so a tiny remainder shows no arrow.
        leftArrowButton.Object.IsActive = scroll.Offset.X > 1;
        rightArrowButton.Object.IsActive = scroll.Offset.X < scroll.Room.X - 1;
    }
}
