namespace QV.ADV;

/// <summary>What else may happen when the player uses the story's menu.</summary>
public interface IAdvUiActionExecutor
{
    void OnSkip();
    void OnHideAutoModeUI();
    void OnScenarioLogView();
    void OnFinishStoryDialog();
    void OnNextStoryScenarioDialog();
    void OnViewDebugLog();
}

/// <summary>Nothing. Whoever wants one of these moments overrides it.</summary>
public class AdvUiActionExecutor : IAdvUiActionExecutor
{
    public virtual void OnSkip() { }

    public virtual void OnHideAutoModeUI() { }

    public virtual void OnScenarioLogView() { }

    public virtual void OnFinishStoryDialog() { }

    public virtual void OnNextStoryScenarioDialog() { }

    public virtual void OnViewDebugLog() { }
}

/// <summary>The one that every read uses.</summary>
public sealed class AdvDebugUiActionExecutor : AdvUiActionExecutor;
