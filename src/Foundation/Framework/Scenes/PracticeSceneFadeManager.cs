namespace QV;

/// <summary>The direction of the transition: to the next scene, or back.</summary>
public enum TransitionType
{
    NONE,
    IN,
    BACK,
}

/// <summary>Hides the screen during a change of scene and blocks all taps. The system scene provides it.</summary>
public interface ISceneCover
{
    /// <summary>Ends when the whole screen is hidden.</summary>
    Task Cover(TransitionType type);

    /// <summary>Ends when the whole screen is visible.</summary>
    Task Uncover();
}

/// <summary>
/// Covers the whole screen during changes of scene and other long steps. The scene that is left covers it, and the next one uncovers it
/// when it is ready.
/// </summary>
public sealed class PracticeSceneFadeManager : Singleton<PracticeSceneFadeManager>
{
    Task covering = Task.CompletedTask;
    Task uncovering = Task.CompletedTask;

    /// <summary>If null, the screen stays visible and every fade ends at once.</summary>
    public ISceneCover? Cover { get; set; }

    /// <summary>The direction of the next cover. Each fade-in resets it to forward.</summary>
    public TransitionType TransitionType { get; set; } = TransitionType.IN;

    /// <summary>True from the start of the cover until the screen is uncovered.</summary>
    public bool IsFading { get; private set; }

    /// <summary>Ends when the current uncovering has finished.</summary>
    public Task Uncovering => uncovering;

    /// <summary>Ends when the screen is covered, or at once if other code has started to cover it.</summary>
    public Task FadeOut()
    {
        if (IsFading || Cover is not { } cover)
            return Task.CompletedTask;
        IsFading = true;
        return covering = Guard(cover.Cover(TransitionType == TransitionType.NONE ? TransitionType.IN : TransitionType));
    }

    /// <summary>Ends when the screen is uncovered, or at once if it was not covered.</summary>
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

    /// <summary>Resets the state when a cover fails; otherwise the screen would count as covered for ever.</summary>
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
