namespace QV;

public static partial class QVConstants
{
    public static partial class App
    {
        public static partial class Exchange
        {
            /// <summary>What the exchanges offer this player. A refusal was shown already when this ends.</summary>
            public static async Task<Answer<ExchangeListItemData[]>> OnApiCallExchangeListRequest(CancellationToken token)
            {
                var answer = await ExchangeProxy.Instance.ExchangeListRequest(token, CallOptions.OwnErrors);
                if (answer.Refusal is { } refusal)
                    await OnExchangeErrorDialog(refusal, token);
                return answer;
            }

            /// <summary>Closed exchanges lead back to the scene before.</summary>
            public static Task OnExchangeErrorDialog(Refusal refusal, CancellationToken token) => MaintenanceDialog.Tell(refusal, token);
        }
    }
}
