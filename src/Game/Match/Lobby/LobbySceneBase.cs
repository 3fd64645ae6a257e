using QV.Loading;

namespace QV.Match.Lobby;

/// <summary>What the presenters of the screens before a match share.</summary>
public abstract class LobbySceneBase : MenuSceneBase
{
    protected static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>Downloads and loads assets for this scene, behind the short loading if some are missing.</summary>
    protected Task PreloadAsset(IEnumerable<string> paths) =>
        (Object.Get<LoadedAssetBundleChecker>() ?? Object.Add(new LoadedAssetBundleChecker())).PreloadAsset(
            SceneAssetManager,
            [.. paths.Where(static path => !string.IsNullOrEmpty(path)).Distinct()]
        );

    /// <summary>For the call without which the screen has nothing to show: a refusal leads to the title.</summary>
    protected static T DemandOrLeave<T>(Answer<T> answer)
        where T : class
    {
        if (answer.Refusal is { } refusal)
            ProxyBase.GoTitleDialog("サーバーエラー", refusal.Message).Forget();
        return answer.Demand();
    }
}
