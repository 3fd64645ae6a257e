namespace QV;

/// <summary>How the cover comes: forward to the next scene, or back.</summary>
public enum TransitionType
{
    NONE,
    IN,
    BACK,
}

/// <summary>What hides the screen while scenes change, and takes all taps meanwhile. The system scene has it.</summary>
public interface ISceneCover
{
    /// <summary>Ends when nothing of the screen can be seen.</summary>
    Task Cover(TransitionType type);

    /// <summary>Ends when all of the screen can be seen.</summary>
    Task Uncover();
}

/// <summary>
/// Covers the whole screen around changes of scene and other long steps: who leaves covers it, and the scene that comes
/// uncovers it when it is ready.
/// </summary>
public sealed class PracticeSceneFadeManager : Singleton<PracticeSceneFadeManager>
{
    Task covering = Task.CompletedTask;
    Task uncovering = Task.CompletedTask;

    /// <summary>Without one the screen stays as it is, and every fade ends at once.</summary>
    public ISceneCover? Cover { get; set; }

    /// <summary>How the next cover comes. Each fade-in sets it forward again.</summary>
    public TransitionType TransitionType { get; set; } = TransitionType.IN;

    /// <summary>From the start of a cover to the end of the uncover.</summary>
    public bool IsFading { get; private set; }

    /// <summary>Ends when the cover that is leaving now has gone.</summary>
    public Task Uncovering => uncovering;

    /// <summary>Ends when the screen is covered; at once when somebody has begun to cover it already.</summary>
    public Task FadeOut()
    {
        if (IsFading || Cover is not { } cover)
            return Task.CompletedTask;
        IsFading = true;
        return covering = Guard(cover.Cover(TransitionType == TransitionType.NONE ? TransitionType.IN : TransitionType));
    }

    /// <summary>Ends when the screen is uncovered; at once when nothing covers it.</summary>
    public Task FadeIn()
    {
        TransitionType = TransitionType.IN;
        if (!IsFading || Cover is not { } cover || !uncovering.IsCompleted)
            return uncovering;
        return uncovering = Uncover(cover);
    }

    async Task Uncover(ISceneCover cover)
    {
        await covering;
        await Guard(cover.Uncover());
        IsFading = false;
    }

    /// <summary>A cover that fails must not leave the game believing that it is covered.</summary>
    async Task Guard(Task step)
    {
        try
        {
            await step;
        }
        catch
        {
            IsFading = false;
            throw;
        }
    }
}
