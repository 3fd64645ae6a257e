namespace QV;

/// <summary>Lists of ids that the device remembers, such as what the player has seen already.</summary>
public static class IdPrefs
{
    /// <summary>None when the list was never written, which is not the same as an empty one.</summary>
    public static IReadOnlyList<int>? Read(string key) =>
        LocalPrefs.Instance.TryGet<LocalPrefs.Int32Array>(key, out var ids) ? ids.array : null;

    public static void Write(string key, IEnumerable<int> ids) =>
        LocalPrefs.Instance.Set(key, new LocalPrefs.Int32Array { array = [.. ids] });

    /// <summary>Writes the first list; one that is there stays.</summary>
    public static void Begin(string key, IEnumerable<int> ids)
    {
        if (!LocalPrefs.Instance.IsExist(key))
            Write(key, ids);
    }

    /// <summary>False when there is no list yet, or the id is in it.</summary>
    public static bool Add(string key, int id)
    {
        if (Read(key) is not { } ids || ids.Contains(id))
            return false;
        Write(key, ids.Append(id));
        return true;
    }
}
