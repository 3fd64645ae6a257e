namespace QV.Proxy;

/// <summary>The codes with which the server refuses a request. 0 is success.</summary>
public static class ServerCode
{
    public const int SaleEnded = 1400;
    public const int OverPossession = 1402;
    public const int NoToken = 1606;
    public const int NoPhotoStory = 2202;
    public const int PhotoNotOwned = 2203;
    public const int ItemExpired = 3504;
    public const int AlreadyFollowed = 3602;
    public const int FollowLimit = 3604;
    public const int FollowerLimit = 3605;
    public const int FollowRefused = 3606;
    public const int MissionClosed = 3809;
    public const int TakeOverRefused = 4104;
    public const int Maintenance = 9007;
    public const int TemporaryMaintenance = 9008;
    public const int FeatureClosed = 9009;
    public const int TextRefused = 9011;
    public const int Banned = 9014;
    public const int NewData = 9021;
    public const int NoAccount = 9033;

    /// <summary>General errors, which are explained only by the server's message.</summary>
    public const int BadRequest = 400;
    public const int NotAllowed = 403;
    public const int NotFound = 404;
    public const int Fault = 500;

    /// <summary>Only for single presents in the answer to a request that collects them.</summary>
    public const int PresentExpired = 1204;
    public const int PresentOverLimit = 3403;
}
