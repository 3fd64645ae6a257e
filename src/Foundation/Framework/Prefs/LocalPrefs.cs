using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;
using QV.Contracts;

namespace QV.Utility;

/// <summary>
/// Small typed values that are kept between runs, for example the account id, volumes, and what was already seen. Each named store is an
/// enciphered file. A key keeps the type of its first value. A worker thread writes each change at once; for the account id, the caller
/// waits until it is on the disk.
/// </summary>
public sealed class LocalPrefs
{
    public const string MAIN_INSTANCE_KEY = "localPrefs";
    const string AccountKey = "UUID";
    readonly Dictionary<string, PrefsItem> prefs = [];
    string path;
    readonly PrefsFile file = new(GameFiles.Secrets);
    readonly Lock writing = new();
    bool isFileDamaged;
    bool isChanged;
    bool isSaving;

    /// <summary>Counts the changes, so that a slow writer does not replace a newer file.</summary>
    int lastContent;
    int lastWritten;

    sealed class Stores : IDisposable
    {
        public readonly Dictionary<string, LocalPrefs> ByName = [];

        /// <summary>Writes the remaining changes at the end of the game. A failure is reported, and the others are still written.</summary>
        public void Dispose()
        {
            foreach (var store in ByName.Values)
                if (store.isChanged || store.isSaving)
                    App.Current.Guard(store, static s => s.Save());
        }
    }

    /// <summary>A wrapper for lists of numbers, because a plain list cannot be stored.</summary>
    public sealed class Int32Array
    {
        public int[] array = [];
    }

    LocalPrefs(string name)
    {
        path = Path.Combine(GameFiles.Folder.Player, name + ".txt");
        Load();
    }

    public static LocalPrefs Instance => GetInstance(MAIN_INSTANCE_KEY);

    public static LocalPrefs GetInstance(string name)
    {
        var stores = App.Current.Single<Stores>().ByName;
        if (!stores.TryGetValue(name, out var store))
            stores[name] = store = new(name);
        return store;
    }

    /// <summary>Clears all open stores, because their files are being deleted. Otherwise a later save would restore the player.</summary>
    internal static void ForgetAll()
    {
        foreach (var store in App.Current.Single<Stores>().ByName.Values)
        {
            store.prefs.Clear();
            // A save that is running on a worker thread must end before the files are deleted, or write nothing.
            lock (store.writing)
                store.lastWritten = ++store.lastContent;
            store.isChanged = false;
            store.HasLoadException = false;
            store.isFileDamaged = false;
        }
    }

    /// <summary>
    /// Copies all stores for the shared server of this run, and goes on with the copies. So another server, or the game's own, cannot change
    /// the login for this one. Returns false if they were copied before, or if this is the game's own server.
    /// </summary>
    public static bool TryCopyForServer()
    {
        if (GameFiles.Folder.PlayerOnServer is not { } folder || Directory.Exists(folder))
            return false;
        string beside = Directory.CreateDirectory(folder + ".new").FullName;
        var stores = App.Current.Single<Stores>().ByName.Values;
        foreach (var store in stores)
        {
            if (store.isChanged || store.isSaving)
                store.Save();
            if (File.Exists(store.path))
                File.Copy(store.path, Path.Combine(beside, Path.GetFileName(store.path)), overwrite: true);
        }
        Directory.Move(beside, folder);
        foreach (var store in stores)
            store.path = Path.Combine(folder, Path.GetFileName(store.path));
        return true;
    }

    /// <summary>True if the file was read, but is damaged.</summary>
    public bool HasLoadException { get; set; }

    /// <summary>True while the system does not let the file be read. It may be whole, so nothing is written over it.</summary>
    public bool IsOutOfReach { get; private set; }

    /// <summary>The two stores that hold the account id.</summary>
    static LocalPrefs[] WithAccount => [Instance, GetInstance(PlayerPrefs.StoreName)];

    /// <summary>The first of their files that is out of reach, or null.</summary>
    public static string? AccountFileOutOfReach => WithAccount.FirstOrDefault(static store => store.IsOutOfReach)?.path;

    /// <summary>Tries again to read those files.</summary>
    public static void ReadAccountAgain()
    {
        foreach (var store in WithAccount)
            if (store.IsOutOfReach)
                store.Load();
    }

    public IEnumerable<string> Keys => prefs.Keys;
    public bool Empty => prefs.Count == 0;

    /// <summary>A value in its stored form, for readers that parse it on a worker thread.</summary>
    internal PrefsItem? Find(string key) => prefs.GetValueOrDefault(key);

    public bool IsExist(string key) => prefs.ContainsKey(key);

    /// <summary>The value, or the type's default if the key has none of this type.</summary>
    public T? Get<T>(string key) => TryGet<T>(key, out var value) ? value : default;

    public bool TryGet<T>(string key, [NotNullWhen(true)] out T? value)
    {
        value = default;
        if (!prefs.TryGetValue(key, out var item) || item.Type != typeof(T).FullName)
            return false;
        value =
            typeof(T) == typeof(DateTime)
                ? (T)(object)DateTime.Parse(item.Value, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind)
            : IsPlain<T>() ? (T)Convert.ChangeType(item.Value, typeof(T), CultureInfo.InvariantCulture)
            : JsonSerializer.Deserialize<T>(item.Value, WireJson.Options);
        return value != null;
    }

    static bool IsPlain<T>() => typeof(T).IsAssignableTo(typeof(IConvertible)) && !typeof(T).IsEnum;

    /// <summary>Returns false and changes nothing if the key has a value of another type.</summary>
    /// <param name="autoSave">Pass false when several values are set, and save after the last.</param>
    public bool Set<T>(string key, T value, bool autoSave = true)
        where T : notnull
    {
        string type = typeof(T).FullName!;
        prefs.TryGetValue(key, out var old);
        if (old != null && old.Type != type)
            return false;
        string text = value switch
        {
            DateTime date => date.ToString("O", CultureInfo.InvariantCulture),
            IConvertible plain when IsPlain<T>() => plain.ToString(CultureInfo.InvariantCulture),
            _ => WireJson.Write(value),
        };
        if (old?.Value != text)
        {
            prefs[key] = new(key, type, text);
            isChanged = true;
        }
        if (autoSave && isChanged)
            SaveSoon(key);
        return true;
    }

    /// <summary>Stores a long text as UTF-8, which takes half the memory of a string. The caller has to save.</summary>
    internal void SetUtf8(string key, ReadOnlySpan<byte> text)
    {
        prefs[key] = PrefsItem.OfUtf8(key, text);
        isChanged = true;
    }

    public void Remove(string key, bool autoSave = true)
    {
        if (!prefs.Remove(key))
            return;
        isChanged = true;
        if (autoSave)
            SaveSoon(key);
    }

    /// <summary>Removes all values but those whose keys begin with one of these words.</summary>
    public void KeepOnly(string[] beginnings)
    {
        foreach (string key in prefs.Keys.Where(key => !Array.Exists(beginnings, key.StartsWith)).ToArray())
            Remove(key, autoSave: false);
        Save();
    }

    /// <summary>Deletes all values, including the account id.</summary>
    public void AllClear()
    {
        HasLoadException = false;
        prefs.Clear();
        Save();
        PlayerPrefsUtility.Instance.DeleteKey(AccountKey);
    }

    public void Load()
    {
        IsOutOfReach = false;
        try
        {
            var items = Read();
            prefs.Clear();
            foreach (var item in items)
                prefs.Add(item.Key, item);
        }
        catch (Exception fault) when (fault is FileNotFoundException or DirectoryNotFoundException)
        {
            // The first change creates the file.
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            IsOutOfReach = true;
            App.Current.Log.Error($"{path} is out of reach: {fault.Message}");
        }
        catch (Exception fault)
        {
            HasLoadException = isFileDamaged = true;
            App.Current.Log.Error($"{path} is damaged: {fault.Message}");
        }
    }

    List<PrefsItem> Read()
    {
        List<PrefsItem> ReadOnce()
        {
            using var content = File.OpenRead(path);
            return file.Read(content);
        }
        try
        {
            return ReadOnce();
        }
        catch (IOException) when (File.Exists(path))
        {
            // A disk may fail only once.
            return ReadOnce();
        }
    }

    /// <summary>Writes all changes to the disk before it returns.</summary>
    public void Save()
    {
        Write(file.Write(prefs.Values), ++lastContent);
        isChanged = false;
    }

    void SaveSoon(string key)
    {
        if (key == AccountKey)
            Save();
        else if (!isSaving)
            SaveBeside().Forget();
    }

    /// <summary>Writes on a worker thread. Changes that come meanwhile are written together afterwards.</summary>
    async Task SaveBeside()
    {
        isSaving = true;
        try
        {
            while (isChanged)
            {
                PrefsItem[] items = [.. prefs.Values];
                int number = ++lastContent;
                isChanged = false;
                try
                {
                    await App.Current.Jobs.Run(() => Write(file.Write(items), number));
                }
                catch
                {
                    isChanged = true;
                    throw;
                }
            }
        }
        finally
        {
            isSaving = false;
        }
    }

    void Write(byte[] content, int number)
    {
        lock (writing)
        {
            if (number <= lastWritten || IsOutOfReach)
                return;
            SetDamagedFileAside();
            SafeFile.Write(path, content);
            lastWritten = number;
        }
    }

    /// <summary>Renames the file instead of overwriting it, so that its content can still be recovered by hand.</summary>
    void SetDamagedFileAside()
    {
        if (!isFileDamaged)
            return;
        int number = 1;
        while (File.Exists($"{path}.unreadable{number}"))
            number++;
        if (File.Exists(path))
            File.Move(path, $"{path}.unreadable{number}");
        isFileDamaged = false;
    }

    /// <summary>Stores a second copy of the account id, for the case that the store is lost.</summary>
    public void SetUuidToPlayerPrefs(string? uuid, bool overwrite)
    {
        if (!string.IsNullOrEmpty(uuid) && (overwrite || GetUuidFromPlayerPrefs() == null))
            PlayerPrefsUtility.Instance.SetString(AccountKey, uuid);
    }

    public string? GetUuidFromPlayerPrefs() => PlayerPrefsUtility.Instance.GetString(AccountKey, "") is { Length: > 0 } uuid ? uuid : null;

    /// <summary>The account id of this device, from the store or its second copy.</summary>
    public string? AccountId => Get<string>(AccountKey) is { Length: > 0 } uuid ? uuid : GetUuidFromPlayerPrefs();

    public void SetAccountId(string uuid)
    {
        Set(AccountKey, uuid);
        SetUuidToPlayerPrefs(uuid, overwrite: true);
    }
}
