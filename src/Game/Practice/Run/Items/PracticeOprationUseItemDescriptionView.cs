/*
 * Pops up a short thank-you at a given position, holds it and shrinks it away in one sequence,
 * which a new call to Show restarts from nothing.
 */
namespace QV.Practice;

/// <summary>The thanks of a character for an item, in a balloon that goes by itself.</summary>
sealed class PracticeOprationUseItemDescriptionView : SceneView
{
    const float ShownTime = 2;

    readonly CanvasGroup descriptionView = new() { Alpha = 0, TakesHits = false };
    Tween? anim;

    protected override SceneObject Build() =>
        Panel("Thanks", Line("Words", "ありがとう！", Face.Lead, align: TextAlign.Center).At(Fill, 12)).With(descriptionView);

    public void Show(Vector2 position)
    {
        // The old sequence goes first, or its closing part could shrink the new balloon.
        anim?.Kill();
        Rect.AnchoredPosition = position;
        Transform.LocalScale = new(0, 0, 1);
        descriptionView.Alpha = 0;
        // Growing ends at 0.6 s and the shrinking is inserted at 2 s, so the balloon stands at
        // full size for about 1.4 s.
        anim = Tween
            .Sequence()
            .Append(this.ScaleTo(1, 0.6f, Ease.OutBack))
            .Join(descriptionView.FadeTo(1, 0.4f, Ease.Linear))
            .Insert(ShownTime, this.ScaleTo(0, 0.4f, Ease.Linear))
            .Join(descriptionView.FadeTo(0, 0.2f, Ease.Linear))
            .Start();
    }
}
