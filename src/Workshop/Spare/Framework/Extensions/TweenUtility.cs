namespace QV.Extensions;

public static class TweenUtility
{
    /// <summary>Stops a motion; does nothing for null or a finished one.</summary>
    /// <param name="isComplete">Moves to the end first and runs the callbacks.</param>
    public static void KillSafe(this Tween? tween, bool isComplete = false)
    {
        if (tween is not { IsActive: true })
            return;
        if (isComplete)
            tween.Complete();
        tween.Kill();
    }
}
