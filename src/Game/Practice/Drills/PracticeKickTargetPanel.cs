namespace Performances.Drills;

/// <summary>One numbered panel of the target board.</summary>
public sealed class PracticeKickTargetPanel(Prop panel)
{
    const float FlyTime = .7f;

    static readonly Vector3 knockedBack = new(2.6f, 0, 2.5f);

    /// <summary>The panel tumbles out behind the board and fades.</summary>
    public void OnHitBallFirstTime()
    {
        panel.Order = -2;
        Tween
            .Sequence()
            .Insert(0, panel.MoveTo((panel.Position + knockedBack) with { Y = .5f }, FlyTime, Ease.OutQuad))
            .Insert(0, panel.Graphic.TurnTo(-170, FlyTime))
            .Insert(.4f, panel.Graphic.FadeTo(0, .6f))
            .OnComplete(() => panel.IsShown = false)
            .Start();
    }
}
