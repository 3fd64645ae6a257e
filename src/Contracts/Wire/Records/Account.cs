namespace QV.Proxy;

public sealed class VersionCheckRequestVO : RequestBaseVO
{
    /// <summary>Application version.</summary>
    public string version = "";
}

public sealed class VersionCheckResponseVO : ResponseBaseVO
{
    /// <summary>Missing = every base is a fixed loopback address.</summary>
    public VersionCheckVO? action;
}

public sealed class VersionCheckVO
{
    /// <summary>Base of all calls; "/" is added, "http:" becomes "https:".</summary>
    [Always]
    public string api = null!;

    /// <summary>Base of the asset files; likewise.</summary>
    [Always]
    public string resource = null!;

    /// <summary>Base of the master tables; likewise, "unencrypted" becomes "encrypted", master_version and "/" are added.</summary>
    [Always]
    public string master = null!;

    /// <summary>Shown in one error text.</summary>
    public string ip = "";

    /// <summary>Sent back in a header.</summary>
    public string resource_version = "";

    /// <summary>Sent back in a header.</summary>
    public string master_version = "";

    /// <summary>Base of the web pages.</summary>
    public string webview = "";
}

public sealed class NonceRequestVO : RequestBaseVO;

public sealed class NonceResponseVO : ResponseBaseVO
{
    [Always]
    public NonceVO action = null!;
}

public sealed class NonceVO
{
    /// <summary>One-time number for the registration.</summary>
    public string nonce = "--";
}

public sealed class RegisterRequestVO : RequestBaseVO
{
    /// <summary>From user/nonce.</summary>
    public string nonce = "";

    /// <summary>Lower-case hex SHA-512 of "nonce=" nonce "&amp;secret=" shared secret.</summary>
    public string signature = "";
}

public sealed class RegisterResponseVO : ResponseBaseVO
{
    [Always]
    public RegisterVO action = null!;
}

public sealed class RegisterVO
{
    /// <summary>The new account id, the only login credential.</summary>
    public string uuid = "--";
}

public sealed class LoginRequestVO : RequestBaseVO
{
    /// <summary>Account id.</summary>
    public string uuid = "";
}

public sealed class LoginResponseVO : ResponseBaseVO
{
    [Always]
    public LoginVO action = null!;
}

public sealed class LoginVO
{
    /// <summary>Number for support.</summary>
    public long support_id;
}

public sealed class UserGetRequestVO : RequestBaseVO
{
    /// <summary>Names of the tables wanted, any subset.</summary>
    public string[] data = [];
}

public sealed class UserGetResponseVO : ResponseBaseVO
{
    /// <summary>The tables asked for.</summary>
    [Always]
    public UserGetVO action = null!;
}

public sealed class UserUpdateRequestVO : RequestBaseVO
{
    /// <summary>Never set.</summary>
    public string ios_idfv = "";

    /// <summary>Never set.</summary>
    public string ios_idfa = "";

    /// <summary>Device's advertising id, if allowed.</summary>
    public string android_aaid = "";
}

public sealed class UserUpdateResponseVO : ResponseBaseVO;

public sealed class UserRecoverRequestVO : RequestBaseVO
{
    /// <summary>Recovery item; 1000001 = paid with medals.</summary>
    public int item_id;

    /// <summary>How many; 1 with medals.</summary>
    public int count;
}

public sealed class UserPromotionReviewOnRequestVO : RequestBaseVO;

public sealed class MaintenanceRequestVO : RequestBaseVO;

public sealed class PlumeryCheckRequestVO : RequestBaseVO;

public sealed class PlumeryCheckResponseVO : ResponseBaseVO
{
    [Always]
    public PlumeryCheckActionVO action = null!;
}

public sealed class PlumeryCheckActionVO
{
    /// <summary>State of the consent.</summary>
    [Always]
    public PlumeryInfoVO plumery_info = null!;
}

public sealed class PlumeryInfoVO
{
    /// <summary>The player has chosen the community service.</summary>
    public bool is_plumery_selected;

    /// <summary>The advertising id may be used.</summary>
    public bool is_idfa_permission;

    /// <summary>Consent page; empty = no page is shown.</summary>
    public string url = "";
}

public sealed class PlumeryContentRequestVO : RequestBaseVO;

public sealed class PlumeryContentResponseVO : ResponseBaseVO
{
    [Always]
    public PlumeryContentActionVO action = null!;
}

public sealed class PlumeryContentActionVO
{
    /// <summary>Consent page.</summary>
    public string url = "";
}

public sealed class PlumeryReceiverResponseVO : ResponseBaseVO
{
    [Always]
    public PlumeryReceiverActionVO action = null!;
}

public sealed class PlumeryReceiverActionVO
{
    /// <summary>The advertising id may be used.</summary>
    public bool is_idfa_permission;
}
