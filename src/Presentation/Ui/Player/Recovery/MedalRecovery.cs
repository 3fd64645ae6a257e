namespace QV.UI;

/// <summary>Restores a stamina for medals: asks for confirmation, sends the request and shows the result.</summary>
public static class MedalRecovery
{
    /// <returns>True when the stamina was recovered.</returns>
    public static async Task<bool> Offer(bool isMp, string title, CancellationToken token)
    {
        if (
            !await Dialogs.Open(new ShopApMpRecoveryConfirmDialog(isMp), dialog => dialog.Confirm(title, token))
            || !(await UserProxy.Instance.UserRecover(isMp, ItemIds.Medals, 1, token)).IsOk
        )
            return false;
        await Dialogs.Open(new ShopApMpRecoveryResultDialog(isMp), dialog => dialog.Tell(token));
        return true;
    }

    public static string IconOf(bool isMp) => isMp ? "spirit" : "energy";
}
