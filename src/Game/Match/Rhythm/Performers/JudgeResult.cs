/*
 * Shows one grade at a time on a single image that is used again for each. Perfect, Good and Miss
 * differ only in sprite, first scale and drift, and all go through Show, which takes 0.6 seconds
 * from pop to gone.
 */
using QV.DorAzuv;

namespace Performances;

/// <summary>The word of a grade: it pops up, stays a moment and fades.</summary>
public sealed class JudgeResult : SceneView
{
    const float TimeResultAppear = 0.1f;
    const float TimeShowResult = 0.35f;
    const float TimeResultDisappear = 0.15f;
    readonly Image word = Image("Word", color: Color.Clear);
    Tween? showing;

    protected override SceneObject Build() => Sized("JudgeResult", new(390, 81), word.At(Fill));

    public void Perfect() => Show(Judge.Perfect, 1.35f, 12);

    public void Good() => Show(Judge.Good, 1.2f, 6);

    public void Miss() => Show(Judge.Bad, 0.9f, -18);

    void Show(Judge result, float firstScale, float drift)
    {
        // Grades can follow each other faster than that, so the old sequence is stopped and alpha,
        // scale and position are set anew, wherever it had left them.
        showing?.Kill();
        word.Sprite = RhythmParts.Grade(result);
        word.Alpha = 1;
        word.Transform.LocalScale = new(firstScale);
        word.Rect.AnchoredPosition = Vector2.Zero;
        showing = Tween
            .Sequence()
            .Append(word.ScaleTo(1, TimeResultAppear))
            .Append(word.MoveYTo(drift, TimeShowResult))
            .Append(word.FadeTo(0, TimeResultDisappear))
            .Start();
    }
}
