namespace Tollbeck;

/// <summary>The server that is used when nobody named another for this run.</summary>
public sealed class RequestServerInfo : Singleton<RequestServerInfo>
{
    string? chosen;
    IServerSettingsHandler? handler;

    /// <summary>The players' server, unless somebody put another choice in place.</summary>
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
