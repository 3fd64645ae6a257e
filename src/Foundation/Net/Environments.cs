using System.Runtime.InteropServices;

namespace QV.Proxy;

/// <summary>The servers that a build knows. The start of the game chooses one of them and sets its address.</summary>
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

    /// <summary>The address of the first request: that of the chosen environment, or the server of the settings.</summary>
    public static string DefaultEntryPoint =>
        Current.entryPoint.GetValueOrDefault(DefaultEntryPointName) ?? RequestServerInfo.Instance.ServerUrl;

    public static void SetEntryPoint(EntryPointName name, string address) =>
        Current.entryPoint[name] = WebAddress.Secure(address.EndsWith('/') ? address : address + "/");

    public static string AppVersion
    {
        get => Current.appVersion;
        set => Current.appVersion = value;
    }

    /// <summary>Describes the device to the server. Characters with a meaning in this header are replaced by their codes.</summary>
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
