namespace Performances.Drills;

/// <summary>The balloon in which a kicker calls his number. It stands where he does, and is shown once.</summary>
public sealed class PracticeKickTargetBalloon(Prop balloon)
{
    /// <summary>From the kicker's spot to the balloon's tip, in the figures' units.</summary>
    static readonly Vector2 besideHead = new(30, 400);

    public void PlayBalloonMotion(Vector2 targetPos)
    {
        var picture = balloon.Graphic;
        var at = besideHead + targetPos;
        balloon.Order = 1;
        picture.Rect.AnchoredPosition = at;
        picture.Transform.LocalScale = Vector3.Zero;
        Tween
            .Sequence()
            .Insert(0, picture.ScaleTo(1, .2f, Ease.OutBack))
            .Insert(0, picture.MoveYTo(at.Y + 10, .16f))
            .Insert(.24f, picture.MoveYTo(at.Y - 10, .24f, Ease.OutBounce))
            .Insert(.65f, picture.FadeTo(0, .2f))
            .Insert(.65f, picture.MoveYTo(at.Y - 30, .2f, Ease.InQuint))
            .OnComplete(() => balloon.IsShown = false)
            .Start();
    }
}
