namespace QV.Proxy;

/// <summary>The addresses and versions from the version check.</summary>
public sealed class VersionCheckDO(VersionCheckResponseVO vo)
{
    /// <summary>Used for addresses that the server did not send.</summary>
    public const string LOCAL = "http://127.0.0.1/";

    public string Api => Address(vo.action?.api);
    public string Resource => Address(vo.action?.resource);
    public string IP => vo.action?.ip ?? "";
    public string ResourceVersion => vo.action?.resource_version ?? "";
    public string MasterVersion => vo.action?.master_version ?? "";
    public string Webview => vo.action?.webview ?? "";

    /// <summary>The address of the current master tables; always that of the enciphered ones.</summary>
    public string Master
    {
        get
        {
            string address = Address(vo.action?.master);
            if (vo.action == null)
                return address;
            address = address.Replace("unencrypted", "encrypted", StringComparison.Ordinal);
            return MasterVersion == "" ? address : $"{address}{MasterVersion}/";
        }
    }

    static string Address(string? told) => told == null ? LOCAL : WebAddress.Secure(told.EndsWith('/') ? told : told + "/");
}
