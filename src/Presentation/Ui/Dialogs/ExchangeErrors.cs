namespace QV;

/// <summary>Requests the exchanges, and shows refusals in a dialog.</summary>
public static class ExchangeErrors
{
    extension(QVConstants.App.Exchange)
    {
        /// <summary>Requests the exchanges for this player. If the server refuses, the player has been told when this ends.</summary>
        public static async Task<Answer<ExchangeListItemData[]>> OnApiCallExchangeListRequest(CancellationToken token)
        {
            var answer = await ExchangeProxy.Instance.ExchangeListRequest(token, CallOptions.OwnErrors);
            if (answer.Refusal is { } refusal)
                await QVConstants.App.Exchange.OnExchangeErrorDialog(refusal, token);
            return answer;
        }

        /// <summary>Tells the player that exchanges are closed, and returns to the previous scene.</summary>
        public static Task OnExchangeErrorDialog(Refusal refusal, CancellationToken token) => MaintenanceDialog.Tell(refusal, token);
    }
}
