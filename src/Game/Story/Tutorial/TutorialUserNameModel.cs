namespace QV.ADV;

/// <summary>The model of the commands "userName" and "menuActive".</summary>
public sealed class TutorialUserNameModel : ScriptCommandModel<TutorialUserNameModel>
{
    public event ExecutePresenter? OnUpdateUserName;
    public event ExecutePresenter? OnUpdateMenuActive;

    /// <summary>The last value of "menuActive".</summary>
    public int Value { get; private set; }

    /// <summary>The tutorial's commands do nothing for a player who reads the prologue again.</summary>
    internal static bool IsPastTutorial => ProxyBase.User != null && !UserProxy.IsTutorial;

    internal static int ValueOf(CommandData data) => data.HasValue() ? (int)data.GetValue() : 0;

    public Task UpdateUserName(CommandData data, CancellationToken lifetime) =>
        OnUpdateUserName?.Invoke(this, lifetime) ?? Task.CompletedTask;

    public Task UpdateMenuActive(CommandData data, CancellationToken lifetime)
    {
        Value = ValueOf(data);
        return OnUpdateMenuActive?.Invoke(this, lifetime) ?? Task.CompletedTask;
    }
}
