namespace QV.CutScene;

/// <summary>Hides the first part of a backdrop whose name contains "goal" while it is enabled.</summary>
public sealed class HideOGoal(SceneObject? bgOffset) : Component, IFrame
{
    SceneObject? goal;
    bool isPending;

    protected override void OnEnabled() => isPending = true;

    // The search waits for the first frame, because the backdrop may be put in place after the cut motion is shown.
    public void Frame()
    {
        if (!isPending || bgOffset == null)
            return;
        isPending = false;
        (goal = bgOffset.Tree().FirstOrDefault(static part => part.Name.Contains("goal")))?.IsActive = false;
    }

    protected override void OnDisabled() => goal?.IsActive = true;
}
