namespace QV.ADV;

/// <summary>Further events when a story ends or continues, in addition to those of its menu.</summary>
public interface IAdvExecutor
{
    IAdvUiActionExecutor AdvUiActionExecutor { get; set; }
    void OnInit(IAdvUiActionExecutor executor);
    void OnComplete();
    void OnTransition();
    void OnTransitonNextStory();
    void OnDebugSceneTransition();
}

/// <summary>Stores the menu's executor and does nothing. Override the events that you need.</summary>
public class AdvGeneralExecutor : IAdvExecutor
{
    public IAdvUiActionExecutor AdvUiActionExecutor { get; set; } = new AdvUiActionExecutor();

    public void OnInit(IAdvUiActionExecutor executor) => AdvUiActionExecutor = executor;

    public virtual void OnComplete() { }

    public virtual void OnTransition() { }

    public virtual void OnTransitonNextStory() { }

    public virtual void OnDebugSceneTransition() { }
}
