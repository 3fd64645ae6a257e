namespace QV.UI;

/// <summary>The mascot on the menu. It jumps to the head of the panel and winks when the menu opens.</summary>
sealed class MenuMascot : SceneView
{
    readonly Image body = Image("Body", Parts.Mascot());
    Tween? motion;

    protected override SceneObject Build() => Group("Mascot", body.At(Fill));

    /// <param name="to">The new place, relative to the lower right corner.</param>
    public void Jump(Vector2 to, bool winks)
    {
        motion?.Kill();
        var from = Rect.AnchoredPosition;
        var goal = new Vector2(-to.X, to.Y);
        motion = Tweens
            .Value(
                0,
                1,
                0.36f,
                t =>
                {
                    Rect.AnchoredPosition = Vector2.Lerp(from, goal, t) + new Vector2(0, 120 * MathF.Sin(t * MathF.PI));
                    body.Transform.Turn = (winks ? 14 : -14) * MathF.Sin(t * MathF.PI);
                },
                Ease.InOutSine
            )
            .RealTime()
            .OnComplete(() => body.Sprite = Parts.Mascot(winks))
            .Start();
    }
}
