/*
 * Opens the consent page that the login proxy delivers, taps one button, and compares both the
 * page's answer and the choice read back afterwards.
 */
using QV.Proxy;
using QV.UI;

namespace Client.Tests;

public sealed class ConsentTests
{
    [Theory]
    [InlineData("許可する", true, true), InlineData("許可しない", true, false), InlineData("Close", false, false)]
    public void The_community_page_ends_with_its_message(string button, bool isAnswered, bool isAllowed)
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        string page = journey.Await(LoginProxy.Instance.PlumeryContent(default)).Value!;
        // Not awaited yet: the task ends with the tap further down, and awaiting it here would
        // wait for ever.
        var asking = WebViewUtility.AskConsent(page, default);
        journey.Until("the page", () => journey.Has("許可する"));
        journey.Settle();
        journey.Shoot("consent");
        journey.Tap(button);
        Assert.Equal(isAnswered, journey.Await(asking));
        var kept = journey.Await(LoginProxy.Instance.PlumeryCheck(default)).Value!;
        Assert.Equal((isAnswered, isAllowed), (kept.is_plumery_selected, kept.is_idfa_permission));
    }
}
