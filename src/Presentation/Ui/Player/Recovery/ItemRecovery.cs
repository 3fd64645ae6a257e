namespace QV.UI;

public enum RecoveryResult
{
    Recovered,

    /// <summary>The item has expired; the server has sent the player's remaining items.</summary>
    Expired,
    Failed,
}

/// <summary>Uses recovery items, and handles the server's refusals.</summary>
public static class ItemRecovery
{
    /// <param name="expiredTitleKey">The title of the notice that the item has expired.</param>
    public static async Task<RecoveryResult> Use(ItemMaster item, int count, string expiredTitleKey, CancellationToken token)
    {
        bool isMp = item.Type == (int)ItemKind.MpRecovery;
        var answer = await UserProxy.Instance.UserRecover(isMp, item.Id, count, token, CallOptions.OwnErrors);
        if (answer.IsOk)
            return RecoveryResult.Recovered;
        if (answer.Refusal is { Code: ServerCode.ItemExpired })
            return await TellExpired(expiredTitleKey, token) ? RecoveryResult.Expired : RecoveryResult.Failed;
        if (answer.Refusal is { } refusal)
            await MaintenanceDialog.Tell(refusal, token);
        return RecoveryResult.Failed;
    }

    /// <summary>Tells the player that an item has expired, and requests his items again.</summary>
    /// <returns>True when they have arrived.</returns>
    public static async Task<bool> TellExpired(string titleKey, CancellationToken token)
    {
        await Dialogs.Tell(Text(titleKey), Text("EXPIRATION_DATE_DIALOG_DESCRIPTION"), token, Text("DIALOG_YES"));
        return (await UserProxy.Instance.UserGet(["u_item"], token)).IsOk;
    }
}
