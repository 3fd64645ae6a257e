using System.Text;
using System.Text.Json;
using QV.Contracts;

namespace Tollbeck;

/// <summary>An entry of the catalogue that names the tables.</summary>
public sealed class MasterCatalog
{
    public string table = "";
    public string file = "";
    public int deleteFlag;
}

public interface IGenerateResolver
{
    /// <summary>A new table for rows of this type, or null.</summary>
    IJsonData? CreateInstance(string typeName);
}

/// <summary>Manages tables in plain JSON files in the player's folder. The game's own master data are not among them.</summary>
public sealed class MasterDataManager : Singleton<MasterDataManager>
{
    public const string MASTER_CATALOG = "m_master_catalog";
    const string Json = ".json";

    readonly JsonData<MasterCatalog> masterCatalog = new();
    readonly Dictionary<string, IJsonData> database = [];
    bool isInitialize;

    /// <summary>Throws for a name that leads out of the folder, because the names come from a catalogue.</summary>
    public static string GetPath(string filename, string extention) =>
        SafeFile.IsPlainName(filename + extention)
            ? $"{FileAccessor.StoragePath}/Master/{filename}{extention}"
            : throw new TollbeckException($"'{filename}{extention}' is no name of a file");

    public void Initialize(IGenerateResolver? resolver)
    {
        if (isInitialize)
            return;
        if (LoadLocalFile(GetPath(MASTER_CATALOG, Json), out string catalog))
            masterCatalog.FromJson(catalog);
        isInitialize = true;
        foreach (var entry in masterCatalog.ToList() ?? [])
            if (resolver?.CreateInstance(entry.table) is { } table)
                AddTable(entry.table, table);
    }

    public bool AddTable(string tableName, IJsonData table) => database.TryAdd(tableName, table);

    public void Reset()
    {
        database.Clear();
        masterCatalog.Reset();
        isInitialize = false;
    }

    public static bool LoadLocalFile(string path, out string data)
    {
        var bytes = FileAccessor.LoadBytes(path);
        data = Encoding.UTF8.GetString(bytes ?? []);
        return bytes != null;
    }

    /// <summary>If one table cannot be read, all are removed, because an incomplete set could cause wrong results.</summary>
    public void LoadAllTable()
    {
        try
        {
            foreach (var (name, table) in database)
                if (LoadLocalFile(GetPath(name, Json), out string json))
                    table.FromJson(json);
        }
        catch (Exception fault) when (IsAboutFile(fault))
        {
            App.Current.Log.Warn($"The tables are given up: {fault.Message}");
            Reset();
        }
    }

    public bool LoadTable(string tableName)
    {
        if (!database.TryGetValue(tableName, out var table))
            return false;
        try
        {
            if (!LoadLocalFile(GetPath(tableName, Json), out string json))
                return false;
            table.FromJson(json);
            return true;
        }
        catch (Exception fault) when (IsAboutFile(fault))
        {
            App.Current.Log.Warn($"The table '{tableName}' is empty: {fault.Message}");
            table.Reset();
            return false;
        }
    }

    static bool IsAboutFile(Exception fault) =>
        fault is JsonException or IOException or UnauthorizedAccessException or FormatException or TollbeckException;

    public void DeleteTable(string tableName)
    {
        string path = GetPath(tableName, Json);
        database.Remove(tableName);
        FileAccessor.Delete(path);
    }

    public void DeleteAllTable()
    {
        foreach (string name in database.Keys.ToArray())
            DeleteTable(name);
    }

    /// <summary>The table that has the name of its rows' type.</summary>
    public JsonData<T>? GetTable<T>() => GetTable<T>(typeof(T).FullName!);

    public JsonData<T>? GetTable<T>(string tableName) => database.GetValueOrDefault(tableName) as JsonData<T>;

    public IReadOnlyList<T>? GetTableForList<T>() => GetTable<T>()?.ToList();

    public IReadOnlyList<T>? GetTableForList<T>(string tableName) => GetTable<T>(tableName)?.ToList();
}
