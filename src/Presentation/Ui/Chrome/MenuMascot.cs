namespace QV.UI;

/// <summary>Kamomaru on the menu: it hops to the panel's head when the menu opens, and winks there.</summary>
sealed class MenuMascot : SceneView
{
    readonly Image body = Image("Body", Parts.Mascot());
    Tween? motion;

    protected override SceneObject Build() => Group("Mascot", body.At(Fill));

    /// <param name="to">Its new place, counted from the lower right.</param>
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
