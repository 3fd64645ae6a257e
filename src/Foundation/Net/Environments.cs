using System.Runtime.InteropServices;

namespace QV.Proxy;

/// <summary>The servers that a build knows. Which one is used, and where it is, the start of the game decides.</summary>
public enum EntryPointName
{
    REVIEW,
    QA,
    PLAN,
    FEAT,
    PROD,
    STORE,
    STG,
    DEV01,
    DEV02,
    QA02,
    PLAN02,
    PLAN03,
    PLAN04,
    PLAN05,
}

public sealed class Environments
{
    /// <summary>Base addresses of the API; they end in "/api/".</summary>
    readonly Dictionary<EntryPointName, string> entryPoint = [];
    string appVersion = "1.0.0";
    EntryPointName chosen = EntryPointName.PROD;

    static Environments Current => App.Current.Single<Environments>();

    public static EntryPointName DefaultEntryPointName
    {
        get => Current.chosen;
        set => Current.chosen = value;
    }

    /// <summary>Where the first call goes: the address of the chosen environment, else the server of the settings.</summary>
    public static string DefaultEntryPoint =>
        Current.entryPoint.GetValueOrDefault(DefaultEntryPointName) ?? RequestServerInfo.Instance.ServerUrl;

    public static void SetEntryPoint(EntryPointName name, string address) =>
        Current.entryPoint[name] = WebAddress.Secure(address.EndsWith('/') ? address : address + "/");

    public static string AppVersion
    {
        get => Current.appVersion;
        set => Current.appVersion = value;
    }

    /// <summary>What the server learns of the device; signs that could be read as structure are written as numbers.</summary>
    public static string UserAgent =>
        $"QV ver{AppVersion}/"
        + string.Concat($"{RuntimeInformation.OSDescription}; {RuntimeInformation.OSArchitecture};".Select(Plain))
        + $" Engine {Environment.Version}";

    static string Plain(char sign) =>
        sign switch
        {
            '"' => "&#34",
            '(' => "&#40",
            ')' => "&#41",
            '\\' => "&#92",
            < ' ' => "",
            > '~' => "?",
            _ => sign.ToString(),
        };
}
