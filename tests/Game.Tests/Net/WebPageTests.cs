/*
 * Feeds addresses and messages to the static checks of TakeOverProxy and LoginProxy, without
 * opening a page or asking a server.
 */
using QV.Proxy;

namespace Game.Tests.Net;

/// <summary>The messages of pages in the web view, and which of them the game accepts.</summary>
public sealed class WebPageTests : NetTest
{
    const string Exec = TakeOverProxy.TakeoverTransferExecApi;

    [Theory]
    [InlineData("https://game.test/api/" + Exec + "?code=abc", true, "abc")]
    [InlineData("https://game.test/api/" + Exec + "?code=abc&more=1", true, "abc&more=1")]
    [InlineData("http://game.test/api/" + Exec + "?code=abc", false, "abc")]
    [InlineData("https://thief.test/api/" + Exec + "?code=abc", false, "abc")]
    [InlineData("https://thief.test/?to=https://game.test/api/" + Exec, false, "")]
    [InlineData("no address", false, "")]
    public void Only_the_servers_own_address_ends_a_sign_in(string address, bool isOwn, string code)
    {
        // IsRedirect compares scheme, host and path, so the right address inside another one's
        // query does not count. CodeOf ignores the host and returns everything behind "?code=",
        // including "&more=1", so it says nothing about where a code came from.
        Assert.Equal(isOwn, TakeOverProxy.IsRedirect(address, Exec));
        Assert.Equal(code, TakeOverProxy.CodeOf(address));
    }

    /// <summary>
    /// The result has three states. Escaped JSON from the consent page's host is read, broken JSON
    /// from there counts as a refusal, and a message without the prefix or from another host gives
    /// null. The path may differ, but a host that merely begins with the same text is another host.
    /// </summary>
    [Theory]
    [InlineData("https://fans.test/done", "webview_plumery_receiver={&quot;action&quot;:{&quot;is_idfa_permission&quot;:true}}", true)]
    [InlineData("https://fans.test/done", "webview_plumery_receiver={", false)]
    [InlineData("https://fans.test/done", "hello", null)]
    [InlineData("https://fans.test.thief.test/", "webview_plumery_receiver={}", null)]
    public void Only_the_consent_page_gives_consent(string from, string message, bool? isGiven) =>
        Assert.Equal(isGiven, LoginProxy.ReadConsent(message, from, "https://fans.test/consent?id=1"));
}
