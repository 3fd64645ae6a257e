namespace QV.LocalServer;

/// <summary>Ends a call that the rules forbid. Whatever it has changed so far is forgotten.</summary>
sealed class Refusal(int code, string message) : Exception(message)
{
    public int Code => code;
}

/// <summary>Results that clients know.</summary>
static class Code
{
    public const int SaleEnded = 1400,
        OverPossession = 1402,
        NoToken = 1606,
        NoPhotoStory = 2202,
        PhotoNotOwned = 2203,
        ItemExpired = 3504,
        AlreadyFollowed = 3602,
        FollowLimit = 3604,
        FollowerLimit = 3605,
        FollowRefused = 3606,
        MissionClosed = 3809,
        TakeOverRefused = 4104,
        FeatureClosed = 9009,
        TextRefused = 9011,
        NewData = 9021,
        NoAccount = 9033;

    /// <summary>Results without a meaning of their own: the player reads the message.</summary>
    public const int BadRequest = 400,
        NotAllowed = 403,
        NotFound = 404,
        Fault = 500;

    /// <summary>Inside the answer of a receipt of presents.</summary>
    public const int PresentExpired = 1204,
        PresentOverLimit = 3403;
}
