/*
 * Asks the server whether an account is linked, lets the player choose in a dialog, then removes
 * or makes the link. Both ways go through AskAndSend, which confirms before it sends. Linking
 * continues in a web page, and the address at which that page stops decides whether the link is
 * completed or rejected on the server.
 */
using static QV.Proxy.TakeOverProxy;

namespace QV.Option;

/// <summary>Links the game to an account of the publisher's service, or removes the link.</summary>
static class AccountLink
{
    static TakeOverProxy Server => TakeOverProxy.Instance;

    public static async Task Offer(LinkedSelectDialog dialog, CancellationToken token)
    {
        if (await Server.RegisterCheckRequest(token) is not { Value: { } state })
            return;
        bool isLinked = state.is_register == 1;
        if (await dialog.Choose(isLinked, token))
            await (isLinked ? Unlink(token) : Link(token));
    }

    static Task<TakeOverActionVO?> Unlink(CancellationToken token) =>
        AskAndSend(
            "ACOUNT_UNLINK_FERROWYN_ID_DIALOG",
            "DIALOG_YES",
            "DIALOG_NO",
            Server.RegisterReleaseRequest,
            token,
            isDestructive: true
        );

    static async Task Link(CancellationToken token)
    {
        var page = await AskAndSend(
            "ACOUNT_LINK_FERROWYN_ID_WARNING_DIALOG",
            "DIALOG_OK",
            "DIALOG_CANCEL",
            Server.RegisterLoginRequest,
            token
        );
        // Null covers both a cancelled question and an answer that carries no value; neither gives
        // a page to open.
        if (page == null)
            return;
        // IsEnd stops the browsing at either of the two redirects. Without an address there is
        // nothing to report, so neither request is sent.
        var stop = await WebViewUtility.Dialog.Browse(page.url ?? "", Text("ACCOUNT_LINK_DIALOG_TITLE"), token, IsEnd);
        if (stop is not { AbsoluteUri: var end })
            return;
        // The exec request needs the whole final address; any other end is reported as a
        // rejection.
        bool isAccepted = IsRedirect(end, TakeoverRegisterExecApi);
        var answer = await (isAccepted ? Server.RegisterExecRequest(end, token) : Server.RegisterRejectRequest(token));
        // The refusal is shown first, and the success message needs both an accepted redirect and
        // an OK answer. A successful rejection therefore ends silently.
        if (!await ViewErrorDialog(answer.Refusal, token) && answer.IsOk && isAccepted)
            await Dialogs.Tell(Text("ACOUNT_LINKED_DIALOG_TITLE"), Text("ACOUNT_LINKED_DIALOG_DESCTIPTION"), token);
    }

    static bool IsEnd(Uri at) =>
        IsRedirect(at.AbsoluteUri, TakeoverRegisterExecApi) || IsRedirect(at.AbsoluteUri, TakeoverRegisterRejectApi);

    /// <summary>After a refusal without a message the question comes back, so that the failure does not look like a success.</summary>
    static async Task<TakeOverActionVO?> AskAndSend(
        string question,
        string yes,
        string no,
        Func<CancellationToken, Task<Answer<TakeOverActionVO>>> send,
        CancellationToken token,
        bool isDestructive = false
    )
    {
        string title = Text(question + "_TITLE");
        string description = Text(question + "_DESCTIPTION");
        // The loop ends on a cancel, an answer without refusal, a refusal whose message was shown,
        // or when the game is leaving. Code 4102 is shown and returns; code 4103 is not shown, so
        // the question is asked again.
        while (await Dialogs.Confirm(title, description, token, Text(yes), Text(no), isDestructive))
        {
            var answer = await send(token);
            if (answer.Refusal == null || ProxyBase.IsLeaving || await ViewErrorDialog(answer.Refusal, token))
                return answer.Value;
        }
        return null;
    }

    /// <summary>False for the codes whose message is not meant for this dialog.</summary>
    static async Task<bool> ViewErrorDialog(Refusal? refusal, CancellationToken token)
    {
        if (refusal is not { Code: 4102 or 4104 or 4105 })
            return false;
        await Dialogs.Tell(Text("ACOUNT_LINK_ERROR_DIALOG_TITLE"), refusal.Message, token);
        return true;
    }
}
