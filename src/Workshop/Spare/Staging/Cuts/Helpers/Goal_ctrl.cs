using QV.Chara;

namespace QV.CutScene;

/// <summary>Uses the ball of the backdrop and hides its goal while enabled.</summary>
/// <param name="ballOffset">The parent of the cut motion's own ball. Its children are destroyed.</param>
public sealed class Goal_ctrl(SceneObject bgOffset, SceneObject bgBallOffset, SceneObject ballOffset) : Component
{
    SceneObject? ball;
    SceneObject? goal;

    protected override void OnEnabled()
    {
        ballOffset.DestroyChildObject();
        (ball = bgBallOffset.Children.ElementAtOrDefault(0))?.SetParent(ballOffset);
        (goal = CharacterUtilities.GetTransform(bgOffset.Transform, "goal")?.Object)?.IsActive = false;
    }

    protected override void OnDisabled()
    {
        if (!bgBallOffset.IsDestroyed)
            ball.Alive()?.SetParent(bgBallOffset);
        goal?.IsActive = true;
    }
}
