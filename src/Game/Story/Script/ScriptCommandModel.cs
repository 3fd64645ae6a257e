namespace Scenario.Scripts.Commands;

/// <summary>Shows what a command model holds.</summary>
public interface IScriptCommandPresenter : INode
{
    SceneObject SceneObject => Object;
}

public interface IScriptCommandModel
{
    IScriptCommandPresenter? Presenter { get; }

    void OnInput();
}

/// <summary>The state that a family of commands shares. A model keeps all that commands change; its presenter only draws.</summary>
public abstract class ScriptCommandModel<T> : IScriptCommandModel
    where T : ScriptCommandModel<T>
{
    /// <summary>A handler that the presenter gives to the model; the model waits for it.</summary>
    public delegate Task ExecutePresenter(T model, CancellationToken lifetime);

    public IScriptCommandPresenter? Presenter { get; set; }

    public virtual void OnInput() { }
}
