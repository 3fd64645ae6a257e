/*
 * Shows one reward as an icon that starts invisible and at twice its size. Its owner plays FadeIn
 * and Shrink, two separate tweens, so that they can start at different times.
 */
using QV.Common.ResIcon;
using R3;

namespace QV.Practice;

/// <summary>One reward of the course. It fades in while it shrinks to its size.</summary>
sealed class PracticeResultRewardItemElement(PracticeResultRewardItemData reward) : SceneView
{
    const float FadeTime = 0.4f;

    readonly RewardResIcon iconView = new();
    readonly CanvasGroup canvasGroup = new() { Alpha = 0 };

    public Observable<Unit> OnLongPress => iconView.IconButtonOnLongPressAsObservable();

    protected override SceneObject Build()
    {
        var element = Group("Reward", iconView.At(Fill)).With(canvasGroup);
        iconView.SetData(new((int)RewardType.Item, reward.ItemId, reward.Amount));
        // Shrink takes this scale of 2 back to 1.
        element.Transform.LocalScale = new(2, 2, 1);
        return element;
    }

    public Tween FadeIn() => canvasGroup.FadeTo(1, FadeTime);

    public Tween Shrink() => this.ScaleTo(1, FadeTime, Ease.OutCubic);
}
