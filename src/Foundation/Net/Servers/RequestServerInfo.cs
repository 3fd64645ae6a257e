namespace Tollbeck;

/// <summary>The server for this run, if the command line names none.</summary>
public sealed class RequestServerInfo : Singleton<RequestServerInfo>
{
    string? chosen;
    IServerSettingsHandler? handler;

    /// <summary>The settings for players, unless others were set.</summary>
    public IServerSettingsHandler SettingsHandler
    {
        get =>
            handler ??= new ReleaseServerSettingsHandler(
                UResources.Load<ServerSettings>(TollbeckPath.ToResources(nameof(ServerSettings)))
                    ?? throw new TollbeckException(
                        "サーバーアクセス情報がありません。ツールバーのTollbeckメニューからネットワーク設定を作成してください。"
                    )
            );
        set => handler = value;
    }

    public string ServerUrl => chosen ?? SettingsHandler.ServerUrl;

    public void SetServerUrl(string url) => chosen = url;
}
