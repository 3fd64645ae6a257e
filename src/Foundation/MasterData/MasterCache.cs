namespace QV.Master.Database;

/// <summary>The tables on this device: JSON rows and versions, in a preference store of their own.</summary>
sealed class MasterCache
{
    const string Prefilled = "Initialize";
    const string VersionOf = "VERSION_";
    readonly LocalPrefs store = LocalPrefs.GetInstance("DB");
    bool isChanged;

    /// <summary>True after the archive with all tables was requested once. From then on, tables are downloaded one by one.</summary>
    public bool IsPrefilled
    {
        get => store.Get<bool>(Prefilled);
        set => Set(Prefilled, value);
    }

    public IEnumerable<(string Key, string Version)> Tables =>
        from key in store.Keys
        where key.StartsWith(VersionOf, StringComparison.Ordinal)
        let table = key[VersionOf.Length..]
        where store.IsExist(table)
        select (table, store.Get<string>(key) ?? "");

    public bool Holds(string key, string version) => version != "" && store.Get<string>(VersionOf + key) == version && store.IsExist(key);

    public PrefsItem? Find(string key, string version) => Holds(key, version) ? store.Find(key) : null;

    public void Put(string key, string version, ReadOnlyMemory<byte> json)
    {
        store.SetUtf8(key, json.Span);
        Set(VersionOf + key, version);
    }

    void Set<T>(string key, T value)
        where T : notnull
    {
        store.Set(key, value, autoSave: false);
        isChanged = true;
    }

    public void RemoveUnlisted(MasterCatalog catalog)
    {
        foreach (var (key, _) in Tables.Where(table => catalog.Version(table.Key) == "").ToArray())
        {
            store.Remove(key, autoSave: false);
            store.Remove(VersionOf + key, autoSave: false);
            isChanged = true;
        }
    }

    /// <summary>Saves the store. Call it only after a build that changed it, because the whole store is written.</summary>
    public void Save()
    {
        if (isChanged)
            store.Save();
        isChanged = false;
    }
}
