namespace Tollbeck;

/// <summary>The server that is used when nobody named another for this run.</summary>
public sealed class RequestServerInfo : Singleton<RequestServerInfo>
{
    /// <summary>Without settings the server is taken to run on this machine.</summary>
    const string OwnServer = "http://127.0.0.1/api/";
    string? chosen;

    public IServerSettingsHandler SettingsHandler { get; set; } =
        new ReleaseServerSettingsHandler(
            UResources.Load<ServerSettings>(TollbeckPath.ToResources(nameof(ServerSettings)))
                ?? new() { release = new() { serverUrl = OwnServer } }
        );

    public string ServerUrl => chosen ?? SettingsHandler.ServerUrl;

    public void SetServerUrl(string url) => chosen = url;
}
