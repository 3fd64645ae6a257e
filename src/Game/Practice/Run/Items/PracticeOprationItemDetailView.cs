/*
 * Shows an item's name and description in a panel that starts at zero scale, fully transparent.
 * SetViewContents fills the texts, and Show drives scale, position and alpha together to the shown
 * or hidden end.
 */
namespace QV.Practice;

/// <summary>The tooltip beside a support item. It slides out while the item is pressed.</summary>
sealed class PracticeOprationItemDetailView : SceneView
{
    const float RestX = 60;
    const float MOVE_ANIM = 80;
    const float ANIM_TIME = 0.5f;

    readonly Label itemTitle = Line("Name", "", Face.Lead, Tone.Deep);
    readonly Label itemDescription = Label("Description", "", Face.Small, align: TextAlign.TopLeft, fit: TextFit.Shrink);
    readonly CanvasGroup viewCtrl = new() { Alpha = 0, TakesHits = false };
    Tween? playAnim;

    public bool IsShow { get; private set; }

    protected override SceneObject Build()
    {
        var panel = Panel("Detail", itemTitle.At(TopLeft, 24, 15, 432, 45), itemDescription.At(TopLeft, 24, 63, 432, 78))
            .At(Left, RestX, 0, 480, 156)
            .With(viewCtrl);
        panel.Transform.LocalScale = new(0, 0, 1);
        return panel;
    }

    public void SetViewContents(ItemMaster? item)
    {
        itemTitle.Text = item?.Name ?? "";
        itemDescription.Text = item?.Description ?? "";
    }

    public void Show(bool isShown)
    {
        // A repeated request returns here, so it does not restart a slide that is already running.
        if (isShown == IsShow)
            return;
        IsShow = isShown;
        // The one number sets all three ends: 1 gives full size, alpha 1 and x = 60 + 80 = 140,
        // while 0 gives size 0, alpha 0 and x = 60.
        float to = isShown ? 1 : 0;
        // Killing the previous slide keeps two tweens from driving the same values when the item
        // is released early.
        playAnim?.Kill();
        playAnim = Tween
            .Sequence()
            .Append(this.ScaleTo(to, ANIM_TIME, Ease.OutCubic))
            .Join(this.MoveXTo(RestX + to * MOVE_ANIM, ANIM_TIME, Ease.OutCubic))
            .Join(viewCtrl.FadeTo(to, ANIM_TIME, Ease.Linear))
            .Start();
    }
}
