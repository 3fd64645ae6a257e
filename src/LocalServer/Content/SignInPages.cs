using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace QV.LocalServer;

/// <summary>The page on which a player signs in, either to link his account or to continue it on another device.</summary>
sealed class SignInPages(CallHandler calls)
{
    /// <summary>The client's dialog has the same title, and so leaves out this heading.</summary>
    const string Title = "アカウント連携";

    public void Map(WebApplication host)
    {
        host.MapGet("/web/signin/{ticket}", (string ticket) => Show(ticket, ""));
        host.MapPost("/web/signin/{ticket}", Enter);
    }

    /// <param name="notice">Null when ID and password do not belong together.</param>
    async Task<IResult> Show(string ticket, string? notice, string name = "")
    {
        if (await calls.Do(visit => visit.OpenSignIn(ticket)) is not var (reject, isLinking))
            return Expired(Title);
        string purpose = isLinking
            ? "IDとパスワードを決めておくと、いつでも続きから遊べます。"
            : "連携したときのIDとパスワードを入力してください。";
        notice ??= isLinking
            ? "このIDは、もう使われています。別のIDか、正しいパスワードを入力してください。"
            : "IDかパスワードが違います。連携したときのものを入力してください。";
        // One of them at a time: with both, the last button would lie below the edge of the dialog.
        string lead = notice == "" ? $"<p>{purpose}</p>" : $"<p class=\"notice\">{notice}</p>";
        return Page(
            Title,
            $"""
            {lead}
            <form method="post">
            <label>ID <input name="name" value="{WebUtility.HtmlEncode(name)}" maxlength="100" required autofocus></label>
            <label>パスワード <input name="password" type="password" maxlength="100" required></label>
            <button>ログイン</button>
            </form>
            <p><a href="{reject}">やめる</a></p>
            """
        );
    }

    async Task<IResult> Enter(string ticket, HttpContext context)
    {
        IFormCollection form;
        try
        {
            form = await context.Request.ReadFormAsync();
        }
        catch (Exception fault) when (fault is InvalidOperationException or InvalidDataException or IOException)
        {
            return Results.BadRequest();
        }
        string name = form["name"].ToString().Trim();
        string password = form["password"].ToString();
        string? address = null;
        var (salt, wait) = await calls.Do(visit => visit.BeginSignIn(ticket, name, password));
        if (wait > TimeSpan.Zero)
            return await Show(
                ticket,
                $"何度も間違えたので、あと{Math.Ceiling(wait.TotalMinutes)}分待ってから、もう一度お試しください。",
                name
            );
        if (salt != null)
        {
            string digest = TakeOverCalls.Hash(password, salt);
            address = await calls.Do(visit => visit.SignIn(ticket, name, salt, digest));
        }
        return address == null ? await Show(ticket, null, name) : Results.Redirect(address);
    }

    /// <summary>What a page shows in place of its content once its ticket no longer counts.</summary>
    public static IResult Expired(string title) =>
        Page(title, "<p>このページは、時間切れになりました。ゲームに戻って、もう一度開いてください。</p>");

    public static IResult Page(string title, string body) => Results.Content(WebPages.Show(title, body), "text/html; charset=utf-8");
}
