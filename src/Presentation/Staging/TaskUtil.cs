namespace Performances;

public static class TaskUtil
{
    /// <summary>
    /// Waits in game time and tells by how many seconds the last frame went beyond the end. Who starts the next motion that
    /// much further in keeps a long chain in step with the clock.
    /// </summary>
    public static async Task<float> WaitForSeconds(float seconds, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        if (seconds <= 0)
            return -seconds;
        double end = Time.Now + seconds;
        await Wait.Until(() => Time.Now >= end, token);
        return (float)(Time.Now - end);
    }
}
