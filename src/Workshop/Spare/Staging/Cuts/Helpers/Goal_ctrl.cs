using QV.Chara;

namespace QV.CutScene;

/// <summary>Borrows the backdrop's ball and hides its goal while it is enabled.</summary>
/// <param name="ballOffset">The cut motion's own parent of the ball; what it holds is destroyed.</param>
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
