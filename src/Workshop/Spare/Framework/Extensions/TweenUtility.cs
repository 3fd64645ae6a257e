namespace QV.Extensions;

public static class TweenUtility
{
    /// <summary>Stops a motion that may be missing or over.</summary>
    /// <param name="isComplete">It jumps to its end first, and its callbacks run.</param>
    public static void KillSafe(this Tween? tween, bool isComplete = false)
    {
        if (tween is not { IsActive: true })
            return;
        if (isComplete)
            tween.Complete();
        tween.Kill();
    }
}
