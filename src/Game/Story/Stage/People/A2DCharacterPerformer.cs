namespace QV.ADV;

/// <summary>Moves and scales a character by tweens, for other scenes than stories, whose commands keep to the script's timing.</summary>
public sealed class A2DCharacterPerformer : Component
{
    /// <param name="endPosition">In stage units.</param>
    public Tween TwUpdatePosition(Vector2 endPosition, float duration) =>
        this.MoveTo(endPosition * AdvCamera.CanvasUnits, duration, Ease.Linear);

    public Tween TwUpdateScale(float scale, float duration) => this.ScaleTo(new Vector3(scale), duration, Ease.Linear);
}
