namespace QV.Card;

/// <summary>A call whose answer was lost may still have spent the player's items on the server.</summary>
public static class LostAnswer
{
    /// <summary>Fetches the player's data again after such a call. False when the failure leaves no doubt.</summary>
    public static async Task<bool> Recover(Failure failure, CancellationToken token)
    {
        if (failure is not (Failure.Offline or Failure.Unreadable) || ProxyBase.IsLeaving)
            return false;
        await UserProxy.Instance.UserGet(token);
        return true;
    }
}
