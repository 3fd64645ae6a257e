namespace QV.Proxy;

public static class ProxyUtility
{
    /// <summary>Reads an answer that came another way than through a call, such as from a web page.</summary>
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
