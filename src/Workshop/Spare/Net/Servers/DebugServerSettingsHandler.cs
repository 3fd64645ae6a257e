/*
 * Keeps one account for each configured debug server in the order of settings.debugItems, so a
 * single index selects both. The constructor rebuilds that list from the stored data, ServerUrl
 * and Uuid read the chosen entry, and SwitchDebugServerUrl moves the choice. Changes stay in
 * memory until Save writes them.
 */
namespace Tollbeck;

/// <summary>Stores a developer's choice of server, and the account for each one. The accounts are enciphered like the preferences.</summary>
public sealed class DebugServerSettingsHandler : IServerSettingsHandler
{
    const string Key = "Data";
    readonly ServerSettings settings;
    readonly LocalPrefs store = LocalPrefs.GetInstance("servers");
    readonly Data data;

    public sealed class Data
    {
        public int index;
        public ServerData[] serverData = [];
    }

    public sealed class ServerData
    {
        public string serverUrl = "";
        public string? uuid;
    }

    public DebugServerSettingsHandler(ServerSettings settings)
    {
        this.settings = settings;
        var kept = store.Get<Data>(Key) ?? new();
        // The list may have changed since: each server keeps the account of its own address.
        data = new()
        {
            index = kept.index < settings.debugItems.Count ? kept.index : 0,
            serverData =
            [
                .. settings.debugItems.Select(item => new ServerData
                {
                    serverUrl = item.serverUrl,
                    uuid = Array.Find(kept.serverData, old => old.serverUrl == item.serverUrl)?.uuid,
                }),
            ],
        };
    }

    /// <summary>
    /// Null when no debug servers are configured; ServerUrl then falls back to the release address
    /// and Uuid to an empty string.
    /// </summary>
    ServerData? Chosen => data.serverData.ElementAtOrDefault(data.index);
    public string ServerUrl => Chosen?.serverUrl ?? settings.release.serverUrl;
    public string Uuid => Chosen?.uuid ?? "";

    public void SwitchDebugServerUrl(int index, string uuid)
    {
        // The account belongs to the server being left, so it must be stored before the index
        // moves.
        if (Chosen is { } left)
            left.uuid = uuid;
        // With three items, 5 becomes 2 and -1 becomes 0. The inner Max keeps the upper bound at 0
        // for an empty list, because Clamp throws if it is below the lower one.
        data.index = Math.Clamp(index, 0, Math.Max(0, settings.debugItems.Count - 1));
    }

    public IReadOnlyList<ServerSettings.Item> GetDebugItems() => [.. settings.debugItems.Select(static item => item with { })];

    public string GetUuid(int index) => data.serverData[index].uuid ?? "";

    public void Save() => store.Set(Key, data);
}
