namespace QV.Match.Lobby;

/// <summary>What the presenters of the screens before a match share.</summary>
public abstract class LobbySceneBase : MenuSceneBase
{
    protected static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>The value of an answer without which the screen has nothing to show. A refusal leads to the title.</summary>
    protected static T DemandOrLeave<T>(Answer<T> answer)
        where T : class
    {
        if (answer.Refusal is { } refusal)
            ProxyBase.GoTitleDialog("サーバーエラー", refusal.Message).Forget();
        return answer.Demand();
    }
}
