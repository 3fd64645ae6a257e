using System.Text.Json.Serialization;

namespace QV.Proxy;

/// <summary>Only the fields that are set are sent.</summary>
public sealed class TakeOverRequestVO : RequestBaseVO
{
    /// <summary>One-time code: what follows "?code=" in the sign-in page's last address.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? code;

    /// <summary>Device's advertising id.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? aaid;

    /// <summary>Never set.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? idfa;

    /// <summary>Never set.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? idfv;
}

public sealed class TakeOverResponseVO : ResponseBaseVO
{
    [Always]
    public TakeOverActionVO action = null!;
}

public sealed class TakeOverActionVO
{
    /// <summary>1 = the account is linked.</summary>
    public int is_register;

    /// <summary>1 = done; anything else shows nothing.</summary>
    public int login_succeeded;

    /// <summary>Sign-in page.</summary>
    public string? url;

    /// <summary>Result of release.</summary>
    public int is_release;

    /// <summary>Account id taken over, stored as the new login.</summary>
    public string? uuid;
}
