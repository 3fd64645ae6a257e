namespace QV.Proxy;

/// <summary>
/// A call whose answer was unreadable may still have spent the player's items on the server. A lost connection needs no care
/// here: it leads to the title, which loads all data again.
/// </summary>
public static class LostAnswer
{
    /// <summary>Fetches the player's data again after such a call. False for other failures.</summary>
    public static async Task<bool> Recover(Failure failure, CancellationToken token)
    {
        if (failure != Failure.Unreadable)
            return false;
        await UserProxy.Instance.UserGet(token);
        return true;
    }
}
