using QV.LocalServer;
using QV.Proxy;

namespace Client.Tests;

/// <summary>Records in a file which rows the client has received, and how new they were. The file outlives the killed game.</summary>
sealed class HeardRows(string file)
{
    readonly Dictionary<string, string> heard = [];

    /// <summary>True if an earlier game has received anything.</summary>
    public bool IsKnown => File.Exists(file);

    /// <summary>Adds the rows of the last answers.</summary>
    public void Note()
    {
        if (ProxyBase.Data is not { } data)
            return;
        var news = PlayerData.Stamps(data).Where(row => heard.GetValueOrDefault(row.Name) != row.Updated).ToList();
        foreach (var (name, updated) in news)
            heard[name] = updated;
        if (news.Count > 0)
            File.AppendAllLines(file, news.Select(static row => $"{row.Name}\t{row.Updated}\t"));
    }

    /// <summary>The rows in the file that the server lacks, or has only in an older state.</summary>
    public IEnumerable<string> Lost(Visit visit)
    {
        var stored = PlayerData.Stamps(visit).ToDictionary();
        // The last line may have been cut off.
        var known = File.ReadLines(file).Select(static line => line.Split('\t')).Where(static parts => parts.Length == 3);
        return from row in known.GroupBy(static parts => parts[0], static parts => parts[1])
            let newest = row.Max(StringComparer.Ordinal)
            where string.CompareOrdinal(stored.GetValueOrDefault(row.Key), newest) < 0
            select $"{row.Key}: {newest} was answered, {stored.GetValueOrDefault(row.Key) ?? "nothing"} is left";
    }
}
