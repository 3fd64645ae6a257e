/*
 * Asks for consent in two steps joined by a ticket in the address. Ask only writes the ticket into
 * two links, which end in true and false. Choose hands ticket and choice to CommunityCalls.Choose
 * and, if that returns true, answers with a page whose meta tag carries the choice as JSON.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace QV.LocalServer;

/// <summary>The consent page of the fan community. Its last page sends the player's choice to the client.</summary>
sealed class CommunityPages(CallHandler calls)
{
    const string Title = "ファンコミュニティ";

    public void Map(WebApplication host)
    {
        host.MapGet("/web/community/{ticket}", Ask);
        host.MapGet("/web/community/{ticket}/{isAllowed:bool}", Choose);
    }

    static IResult Ask(string ticket)
    {
        string page = $"/web/community/{Uri.EscapeDataString(ticket)}";
        return SignInPages.Page(
            Title,
            $"""
            <p>ファンコミュニティのお知らせを選ぶために、広告IDを使ってもよろしいですか。</p>
            <p>どちらを選んでも、ゲームは同じように遊べます。あとから「サポート」で変えられます。</p>
            <p><a href="{page}/true">許可する</a></p>
            <p><a href="{page}/false">許可しない</a></p>
            """
        );
    }

    async Task<IResult> Choose(string ticket, bool isAllowed)
    {
        if (!await calls.Do(visit => CommunityCalls.Choose(visit, ticket, isAllowed)))
            return SignInPages.Expired(Title);
        // The JSON contains quotation marks, so it is encoded before it goes into the quoted
        // content attribute.
        string answer = WireJson.Write(new PlumeryReceiverResponseVO { action = new() { is_idfa_permission = isAllowed } });
        return SignInPages.Page(
            Title,
            $"""<meta name="message" content="webview_plumery_receiver={WebUtility.HtmlEncode(answer)}"><p>受け付けました。</p>"""
        );
    }
}
