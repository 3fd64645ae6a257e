namespace QV.Proxy;

public static class ProxyUtility
{
    /// <summary>Parses an answer that was not received by a request, but for example by a web page.</summary>
    public static T? ParseApiResponse<T>(string? responseBody)
        where T : ResponseBaseVO
    {
        if (string.IsNullOrEmpty(responseBody))
            return null;
        try
        {
            return WireJson.Read<T>(responseBody);
        }
        catch (Exception fault)
        {
            ProxyBase.UnreadableDialog(fault.Message).Forget();
            return null;
        }
    }
}
