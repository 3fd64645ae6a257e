namespace Performances;

public static class TaskUtil
{
    /// <summary>
    /// Waits in game time, and returns by how many seconds the last frame exceeded the time. A chain of motions stays in time if the next
    /// motion starts with that offset.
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
