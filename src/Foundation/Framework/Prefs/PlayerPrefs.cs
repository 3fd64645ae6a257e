/*
 * Keeps small player values by key in a LocalPrefs store of their own. Callers reach it through
 * the static accessor and see just the interface. Plain values go to the store under their own
 * type, while lists and dictionaries are turned into JSON text first and parsed again on reading.
 * Getters take a start value, which they return when the store yields nothing, without storing it.
 */
namespace QV.Utility;

/// <summary>Values that the platform stores for the player, apart from the game's own store.</summary>
public interface IPlayerPrefs
{
    bool IsEnable(string key);
    void DeleteAll();
    void DeleteKey(string key);
    void SetFloat(string key, float value);
    float GetFloat(string key, float start);
    void SetInt(string key, int value);
    int GetInt(string key, int start);
    void SetLong(string key, long value);
    long GetLong(string key, long start);
    void SetBool(string key, bool value);
    bool GetBool(string key, bool start);
    void SetString(string key, string value);
    string GetString(string key, string start);
    void SetList<T>(string key, List<T> value);
    List<T> GetList<T>(string key, List<T> start);
    void SetDict<TKey, TValue>(string key, Dictionary<TKey, TValue> value)
        where TKey : notnull;
    Dictionary<TKey, TValue> GetDict<TKey, TValue>(string key, Dictionary<TKey, TValue> start)
        where TKey : notnull;
}

public static class PlayerPrefsUtility
{
    /// <summary>
    /// Looked up again through App.Current at each use, so the app must exist before the first
    /// call.
    /// </summary>
    public static IPlayerPrefs Instance => App.Current.Single<PlayerPrefs>();
}

/// <summary>A desktop has no such place, so this is a second store beside the main one, enciphered in the same way.</summary>
sealed class PlayerPrefs : IPlayerPrefs
{
    public const string StoreName = "playerPrefs";
    readonly LocalPrefs store = LocalPrefs.GetInstance(StoreName);

    public bool IsEnable(string key) => store.IsExist(key);

    public void DeleteAll()
    {
        // The keys are copied first because the loop removes entries from the collection it walks.
        // Saving once at the end avoids a write per key.
        foreach (var key in store.Keys.ToArray())
            store.Remove(key, autoSave: false);
        store.Save();
    }

    public void DeleteKey(string key) => store.Remove(key);

    public void SetFloat(string key, float value) => Set(key, value);

    public float GetFloat(string key, float start) => Get(key, start);

    public void SetInt(string key, int value) => Set(key, value);

    public int GetInt(string key, int start) => Get(key, start);

    public void SetLong(string key, long value) => Set(key, value);

    public long GetLong(string key, long start) => Get(key, start);

    public void SetBool(string key, bool value) => Set(key, value);

    public bool GetBool(string key, bool start) => Get(key, start);

    public void SetString(string key, string value) => Set(key, value);

    public string GetString(string key, string start) => Get(key, start);

    /// <summary>
    /// Stored as a string whatever T is, so a changed element type shows only when GetList parses
    /// the text.
    /// </summary>
    public void SetList<T>(string key, List<T> value) => Set(key, WireJson.Write(value));

    public List<T> GetList<T>(string key, List<T> start) => Parsed(key, start);

    public void SetDict<TKey, TValue>(string key, Dictionary<TKey, TValue> value)
        where TKey : notnull => Set(key, WireJson.Write(value));

    public Dictionary<TKey, TValue> GetDict<TKey, TValue>(string key, Dictionary<TKey, TValue> start)
        where TKey : notnull => Parsed(key, start);

    // Here a key may change its type: the last value counts.
    void Set<T>(string key, T value)
        where T : notnull
    {
        if (store.Set(key, value))
            return;
        // Reached when the store refuses the value. The old entry has to go before the second
        // attempt, and needs no save of its own.
        store.Remove(key, autoSave: false);
        store.Set(key, value);
    }

    /// <summary>
    /// A stored 0 or false still counts as found: after SetInt("a", 0), GetInt("a", 5) gives 0.
    /// </summary>
    T Get<T>(string key, T start)
        where T : notnull => store.TryGet<T>(key, out var value) ? value : start;

    /// <summary>
    /// Without stored text the caller gets its own start object back, not a copy. Later changes to
    /// a returned list or dictionary reach the store only through another Set call.
    /// </summary>
    T Parsed<T>(string key, T start)
        where T : class => store.Get<string>(key) is { } json ? WireJson.Read<T>(json) : start;
}
