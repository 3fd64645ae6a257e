namespace QV.Proxy;

public sealed class MaintenanceProxy : ProxyBase<MaintenanceProxy>
{
    public const string API_URL = "maintenance";

    /// <summary>Sends an empty request. A closed server answers with the maintenance code, which opens the notice.</summary>
    public Task<Answer<ResponseBaseVO>> CheckMaintenance(CancellationToken token, CallOptions options = 0) =>
        Post(API_URL, new MaintenanceRequestVO(), token, options);
}
