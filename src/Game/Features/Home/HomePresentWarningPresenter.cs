namespace QV.Home.PresentBox;

/// <summary>Warns of presents whose deadline is near.</summary>
public static class HomePresentWarningPresenter
{
    /// <summary>The largest number of whole days left that still warns.</summary>
    const int WARNING_REST_DAY = 3;

    /// <summary>Ends when the warning is closed, when there is nothing to warn of, and when the request has failed.</summary>
    public static async Task ShowDialog(CancellationToken token)
    {
        var answer = await PresentBoxProxy.Instance.GetPresentList(isTutorial: false, token);
        if (answer.IsOk && CheckIsIncludeCloseLimitTimePresent(answer.Value, ServerClock.Instance.Now))
            await Dialogs.Tell(Text("HOME_PRESENT_WARNING_TITLE"), Text("HOME_PRESENT_WARNING_MESSAGE"), token);
    }

    public static bool CheckIsIncludeCloseLimitTimePresent(IEnumerable<PresentVO> presents, DateTime now) =>
        presents.Any(present =>
            string.IsNullOrEmpty(present.received_at)
            && Period.Read(present.receive_limit_at) is { } limit
            && now <= limit
            && (limit - now).Days <= WARNING_REST_DAY
        );
}
