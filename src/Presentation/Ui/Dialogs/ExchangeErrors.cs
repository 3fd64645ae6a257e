namespace QV;

/// <summary>Asks for the exchanges, and tells a refusal in a dialog.</summary>
public static class ExchangeErrors
{
    extension(QVConstants.App.Exchange)
    {
        /// <summary>What the exchanges offer this player. A refusal was shown already when this ends.</summary>
        public static async Task<Answer<ExchangeListItemData[]>> OnApiCallExchangeListRequest(CancellationToken token)
        {
            var answer = await ExchangeProxy.Instance.ExchangeListRequest(token, CallOptions.OwnErrors);
            if (answer.Refusal is { } refusal)
                await QVConstants.App.Exchange.OnExchangeErrorDialog(refusal, token);
            return answer;
        }

        /// <summary>Closed exchanges lead back to the scene before.</summary>
        public static Task OnExchangeErrorDialog(Refusal refusal, CancellationToken token) => MaintenanceDialog.Tell(refusal, token);
    }
}
