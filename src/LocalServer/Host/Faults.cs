using System.Collections.Concurrent;

namespace QV.LocalServer;

public enum FaultKind
{
    /// <summary>The call is refused with a code.</summary>
    Code,

    /// <summary>The answer is no JSON.</summary>
    Broken,

    /// <summary>The connection ends without an answer.</summary>
    Dropped,

    /// <summary>The call is carried out, but the connection ends before its answer.</summary>
    Lost,

    /// <summary>The call is carried out, but its answer is no JSON.</summary>
    Garbled,

    /// <summary>The call is never answered.</summary>
    Silent,

    /// <summary>The answer is right, but late.</summary>
    Late,
}

/// <param name="Times">The number of calls that fail; 0 = all.</param>
public sealed record Fault(
    FaultKind Kind,
    int Code = 0,
    string Message = "",
    int ServiceStatus = 0,
    TimeSpan Delay = default,
    int Times = 0
)
{
    /// <summary>
    /// Parses a fault: "9007", "9007/1" with a service status, "late/3", "silent", "broken", "dropped", "lost" or "garbled". With "*2" at
    /// the end it happens only twice.
    /// </summary>
    public static Fault? TryParse(string text)
    {
        if (text.Split('*') is [var what, var times])
            return int.TryParse(times, out int count) && TryParse(what) is { } fault ? fault with { Times = count } : null;
        var parts = text.Split('/');
        int number = parts.Length > 1 && int.TryParse(parts[1], out int second) ? second : 0;
        if (int.TryParse(parts[0], out int code))
            return new(FaultKind.Code, code, $"Code {code}", number);
        return Enum.TryParse(parts[0], ignoreCase: true, out FaultKind kind) ? new(kind, Delay: TimeSpan.FromSeconds(number)) : null;
    }
}

/// <summary>
/// The faults on purpose, by the path of the call. "*" stands for every call, and "each" makes each path fail separately. Downloads have
/// names too: "master", "resource", "web" for pages, and "catalog" for the list of all assets.
/// </summary>
public sealed class Faults
{
    const string Each = "each";
    readonly ConcurrentDictionary<string, Fault> faults = [];

    /// <summary>The paths that already have their fault from <see cref="Each"/>.</summary>
    readonly ConcurrentDictionary<string, bool> met = [];

    public void Set(string path, Fault fault)
    {
        faults[path] = fault;
        if (path == Each)
            met.Clear();
    }

    public void Refuse(string path, int code, string message = "", int serviceStatus = 0, int times = 0) =>
        Set(path, new(FaultKind.Code, code, message, serviceStatus, Times: times));

    public void Clear() => faults.Clear();

    internal Fault? Take(string path)
    {
        if (faults.TryGetValue(Each, out var each) && met.TryAdd(path, true))
            faults.TryAdd(path, each);
        return TakeOnly(faults.ContainsKey(path) ? path : "*");
    }

    internal Fault? TakeOnly(string key)
    {
        if (!faults.TryGetValue(key, out var fault))
            return null;
        if (fault.Times == 1)
            faults.TryRemove(key, out _);
        else if (fault.Times > 1)
            faults[key] = fault with { Times = fault.Times - 1 };
        return fault;
    }
}
