namespace QV.Practice;

/// <summary>Plays an effect and then changes the scene in one of five ways.</summary>
public abstract class PracticeTransition : Component
{
    public enum Mode
    {
        NEXT,
        PREV,
        ADD,
        ADD_HIDE,
        REMOVE,
    }

    bool isPlaying;

    protected abstract Task PlayTransitionSceneEffect();

    /// <summary>Called after the effect, before the scene changes.</summary>
    protected abstract void InvokeCompleteEvent();

    /// <summary>Ignored while an earlier transition plays.</summary>
    public async Task StartTransitionScene(string sceneName, Mode mode)
    {
        if (isPlaying)
            return;
        isPlaying = true;
        try
        {
            await PlayTransitionSceneEffect();
            InvokeCompleteEvent();
        }
        finally
        {
            isPlaying = false;
        }
        var road = SceneTransitioner.Instance;
        await (
            mode switch
            {
                Mode.NEXT => road.NextScene(sceneName),
                Mode.PREV => road.PrevScene(),
                Mode.ADD or Mode.ADD_HIDE => road.AddSubScene(sceneName, deactivate: mode == Mode.ADD_HIDE),
                _ => road.RemoveSubScene(Object.Scene!.Name),
            }
        );
    }
}

/// <summary>The transition of the practice top.</summary>
public sealed class PracticeTopTransitionScene : PracticeTransition
{
    protected override Task PlayTransitionSceneEffect() => Wait.Frame(Lifetime);

    protected override void InvokeCompleteEvent() => UIPanelController.Instance.OnHide<PracticeTopMenu>().Forget();
}

/// <summary>The transition of the run's scene.</summary>
public sealed class PracticeMenuSequenceTransitionScene : PracticeTransition
{
    protected override Task PlayTransitionSceneEffect() => Wait.Frame(Lifetime);

    protected override void InvokeCompleteEvent() { }
}
