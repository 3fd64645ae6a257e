namespace QV.Proxy;

public sealed class MaintenanceProxy : ProxyBase<MaintenanceProxy>
{
    public const string API_URL = "maintenance";

    /// <summary>A closed server answers with its maintenance code, which leads to its notice.</summary>
    public Task<Answer<ResponseBaseVO>> CheckMaintenance(CancellationToken token, CallOptions options = 0) =>
        Post(API_URL, new MaintenanceRequestVO(), token, options);
}
