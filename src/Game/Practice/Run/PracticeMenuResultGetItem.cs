/*
 * Wraps a reward icon whose amount text can be rewritten while PracticeMenuResultPresenter counts.
 */
using QV.Common.ResIcon;

namespace QV.Practice;

/// <summary>A dropped item with the number of its pieces.</summary>
public sealed class PracticeMenuResultGetItem : SceneView
{
    readonly RewardResIcon view = new();

    /// <summary>
    /// Taps pass through the cell to whatever lies beneath it.
    /// </summary>
    protected override SceneObject Build() => Group("Drop", view.At(Fill)).With(new CanvasGroup { TakesHits = false });

    public void SetItem(int id)
    {
        view.SetData(new((int)RewardType.Item, id, Amount: 1));
        // Replaces the amount of 1 given above, so the cell reads "× 0" until the counting starts.
        ShowCount(0);
    }

    public void ShowCount(int count) => view.SetAmountText($"× {count}");
}
