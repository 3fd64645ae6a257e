namespace QV.ADV;

/// <summary>What else may happen when a story ends or leads on, beside the moments of its menu.</summary>
public interface IAdvExecutor
{
    IAdvUiActionExecutor AdvUiActionExecutor { get; set; }
    void OnInit(IAdvUiActionExecutor executor);
    void OnComplete();
    void OnTransition();
    void OnTransitonNextStory();
    void OnDebugSceneTransition();
}

/// <summary>Keeps the menu's executor, and does nothing. Whoever wants one of these moments overrides it.</summary>
public class AdvGeneralExecutor : IAdvExecutor
{
    public IAdvUiActionExecutor AdvUiActionExecutor { get; set; } = new AdvUiActionExecutor();

    public void OnInit(IAdvUiActionExecutor executor) => AdvUiActionExecutor = executor;

    public virtual void OnComplete() { }

    public virtual void OnTransition() { }

    public virtual void OnTransitonNextStory() { }

    public virtual void OnDebugSceneTransition() { }
}
