namespace Tollbeck;

/// <summary>The servers for a build: the one for players, and those from which developers choose.</summary>
public sealed class ServerSettings
{
    public Item release = new();
    public List<Item> debugItems = [];

    public sealed record Item
    {
        /// <summary>The name in the list of servers.</summary>
        public string label = "";
        public string serverUrl = "";
    }
}

public interface IServerSettingsHandler
{
    string ServerUrl { get; }

    /// <summary>The account that was last used on that server.</summary>
    string Uuid { get; }

    /// <param name="uuid">The account on the server that is left.</param>
    void SwitchDebugServerUrl(int index, string uuid);
    IReadOnlyList<ServerSettings.Item> GetDebugItems();
    string GetUuid(int index);
    void Save();
}

/// <summary>For players, who have one server and no choice.</summary>
public sealed class ReleaseServerSettingsHandler(ServerSettings settings) : IServerSettingsHandler
{
    public string ServerUrl => settings.release.serverUrl;
    public string Uuid => "";

    public void SwitchDebugServerUrl(int index, string uuid) { }

    public IReadOnlyList<ServerSettings.Item> GetDebugItems() => [];

    public string GetUuid(int index) => "";

    public void Save() { }
}
