namespace QV.ADV;

/// <summary>Hooks that are called when the player uses the story's menu.</summary>
public interface IAdvUiActionExecutor
{
    void OnSkip();
    void OnHideAutoModeUI();
    void OnScenarioLogView();
    void OnFinishStoryDialog();
    void OnNextStoryScenarioDialog();
    void OnViewDebugLog();
}

/// <summary>Hooks that do nothing. Derive from this class to use some of them.</summary>
public class AdvUiActionExecutor : IAdvUiActionExecutor
{
    public virtual void OnSkip() { }

    public virtual void OnHideAutoModeUI() { }

    public virtual void OnScenarioLogView() { }

    public virtual void OnFinishStoryDialog() { }

    public virtual void OnNextStoryScenarioDialog() { }

    public virtual void OnViewDebugLog() { }
}

/// <summary>The hooks that every read uses.</summary>
public sealed class AdvDebugUiActionExecutor : AdvUiActionExecutor;
