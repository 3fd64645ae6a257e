namespace QV;

/// <summary>Lists of ids in the preferences, for example of what the player has already seen.</summary>
public static class IdPrefs
{
    /// <summary>Null when the list was never written, as opposed to an empty list.</summary>
    public static IReadOnlyList<int>? Read(string key) =>
        LocalPrefs.Instance.TryGet<LocalPrefs.Int32Array>(key, out var ids) ? ids.array : null;

    public static void Write(string key, IEnumerable<int> ids) =>
        LocalPrefs.Instance.Set(key, new LocalPrefs.Int32Array { array = [.. ids] });

    /// <summary>Writes the list unless there is one already.</summary>
    public static void Begin(string key, IEnumerable<int> ids)
    {
        if (!LocalPrefs.Instance.IsExist(key))
            Write(key, ids);
    }

    /// <summary>Returns false when there is no list yet, or when it contains the id.</summary>
    public static bool Add(string key, int id)
    {
        if (Read(key) is not { } ids || ids.Contains(id))
            return false;
        Write(key, ids.Append(id));
        return true;
    }
}
