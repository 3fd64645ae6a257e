/*
 * Answers the game's encrypted calls, and lets other code work on the players' data between them.
 * A call passes through its fault on purpose, if any, then decryption, the wait for its turn, the
 * recognition of the player, and the rule for its path, whose changes are stored when the visit
 * closes; then the answer is encrypted and sent. Web actions, copies of the file and the shutdown
 * wait for the same turn, so only one of them uses the table cache at a time. After a failure the
 * cache is emptied, because it may hold changes that were not stored.
 */
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace QV.LocalServer;

/// <summary>
/// Handles calls one after the other. The changes of a call are either stored completely before its answer is sent, or not at all.
/// </summary>
sealed class CallHandler(ServerState server)
{
    const string MasterVersion = "HTTP-MASTER-VERSION";
    const string Unreadable = "<html>502";
    readonly BodyCipher cipher = new(server.Secrets.BodyKey);
    /// <summary>
    /// Does not let its holder in twice: code that runs during a turn must not wait for Do, Keep or
    /// Close, or it would wait for itself.
    /// </summary>
    readonly SemaphoreSlim turn = new(1);
    readonly TableCache cache = new(server.Players.Database);
    readonly IReadOnlyDictionary<string, Rule> rules = RuleBook.All;

    public async Task Answer(HttpContext context)
    {
        string path = context.Request.RouteValues["path"] as string is { Length: > 0 } given ? given : "/";
        var fault = server.Faults.Take(path);
        // Runs before the turn is taken, so a late or silent call does not hold up the others.
        // Refusals with a code come later, because they need a visit.
        if (fault is { Kind: not FaultKind.Code } && !await Misbehave(context, fault))
            return;
        using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
        string body = cipher.Decrypt(await reader.ReadToEndAsync(context.RequestAborted), BodyCipher.LargestRequest);

        // Stands outside the try block: if the client leaves while waiting, the turn was not taken
        // and must not be released.
        await turn.WaitAsync(context.RequestAborted);
        ResponseBaseVO answer;
        try
        {
            var visit = new Visit(server, cache, context.Request.Headers.Authorization.ToString());
            visit.RecognizePlayer();
            // A refusal on purpose skips the login's rule, so the player has to be found by the
            // login in the request.
            if (fault is { Kind: FaultKind.Code } && path == "user/auth")
                visit.RecognizeLogin(((LoginRequestVO)Read(body, typeof(LoginRequestVO))).uuid);
            answer = fault is { Kind: FaultKind.Code }
                ? visit.Refused(fault)
                : Carry(visit, path, body, context.Request.Headers[MasterVersion]);
            if (visit.Token is { } token)
                context.Response.Headers.Authorization = "Bearer " + token;
            // The copy is made after the answer has gone out. Keep waits for the turn, which this
            // call still holds here.
            if (server.Players.IsCopyDue(visit.Now))
                context.Response.OnCompleted(Keep);
        }
        finally
        {
            turn.Release();
        }
        // Comes after Carry, so the changes of a successful call are already stored when the
        // connection ends.
        if (fault is { Kind: FaultKind.Lost })
        {
            context.Abort();
            return;
        }
        if (fault is { Kind: FaultKind.Garbled })
        {
            await context.Response.WriteAsync(Unreadable);
            return;
        }
        context.Response.ContentType = "application/json";
        await context.Response.WriteAsync(cipher.Encrypt(WireJson.Write(answer, answer.GetType())), context.RequestAborted);
    }

    /// <summary>Each month has new tables. Clients send the version that they use, except during the title.</summary>
    bool IsOutdated(string? version, DateTime now) => !string.IsNullOrEmpty(version) && version != server.Masters.Open(now).Version;

    /// <summary>Runs an action that is no call, such as a web page's. Its changes are stored completely or not at all.</summary>
    public async Task<T> Do<T>(Func<Visit, T> act)
    {
        await turn.WaitAsync();
        try
        {
            var visit = new Visit(server, cache, "");
            var result = act(visit);
            // Stores the changes. If this or the action throws, the cache is dropped and the
            // caller gets the exception.
            visit.Close();
            return result;
        }
        catch
        {
            cache.Forget();
            throw;
        }
        finally
        {
            turn.Release();
        }
    }

    /// <summary>Copies the players' file between two calls.</summary>
    public async Task Keep()
    {
        await turn.WaitAsync();
        try
        {
            // The shutdown cancels this token before it closes the file, so a copy that gets its
            // turn afterwards does nothing.
            if (!server.Closing.IsCancellationRequested)
                server.Players.Keep(server.Now);
        }
        finally
        {
            turn.Release();
        }
    }

    /// <summary>Waits for the current call, which needs the file.</summary>
    public async Task Close()
    {
        await turn.WaitAsync();
        try
        {
            server.Dispose();
        }
        finally
        {
            turn.Release();
        }
    }

    ResponseBaseVO Carry(Visit visit, string path, string body, string? masterVersion)
    {
        try
        {
            var call = Call.Find(path) ?? throw new Refusal(Code.NotFound, $"No call '{path}'");
            // Gives the same code as an unknown path.
            if (call.IsForDevelopers && !server.Options.IsDeveloper)
                throw new Refusal(Code.NotFound, "Developers only");
            if (call.NeedsToken)
            {
                if (visit.Player == 0)
                    throw new Refusal(Code.NoToken, "ログインの期限が切れました\nタイトルからやり直してください");
                if (IsOutdated(masterVersion, visit.Now))
                    throw new Refusal(Code.NewData, "新しいデータがあります");
            }
            // A rule that returns null still gets an answer: an empty one of the type that the
            // call declares.
            var answer = rules[path](visit, Read(body, call.Request)) ?? (ResponseBaseVO)Activator.CreateInstance(call.Answer)!;
            answer.common = visit.Close();
            // Copies the file at once after these two calls. It goes to the players directly,
            // because the turn is already held.
            if (path is "user/register" or "takeover/transfer/exec")
                server.Players.Keep(visit.Now);
            return answer;
        }
        catch (Refusal refusal)
        {
            // A refusal is an expected outcome, so it is not reported, unlike the exceptions
            // below.
            cache.Forget();
            return visit.Refused(new(FaultKind.Code, refusal.Code, refusal.Message));
        }
        catch (Exception fault)
        {
            cache.Forget();
            server.Report(path, fault);
            bool isFull = fault is Microsoft.Data.Sqlite.SqliteException { SqliteErrorCode: PlayerDatabase.Full };
            return visit.Refused(
                new(FaultKind.Code, Code.Fault, isFull ? "空き容量が足りないため、保存できませんでした" : "サーバーでエラーが発生しました")
            );
        }
    }

    static object Read(string body, Type type)
    {
        try
        {
            // An empty body counts as a request without fields. The text "null" gives no object
            // and is refused, as is a list with a null in it; the filter below lets that refusal
            // pass.
            var request = JsonSerializer.Deserialize(body.Length == 0 ? "{}" : body, type, WireJson.Options);
            return request != null && !HasGaps(request) ? request : throw new Refusal(Code.BadRequest, "The request lacks something");
        }
        catch (Exception fault)
            when (fault is JsonException or FormatException or InvalidCastException or OverflowException or NotSupportedException)
        {
            throw new Refusal(Code.BadRequest, "The request does not read");
        }
    }

    /// <summary>True if a list in the record contains null.</summary>
    static bool HasGaps(object record) =>
        record
            .GetType()
            .GetFields()
            .Select(field => field.GetValue(record))
            .OfType<object?[]>()
            .Any(static list => list.Any(static item => item == null || HasGaps(item)));

    /// <summary>Applies a fault. Returns true if the call is still to be answered.</summary>
    internal async Task<bool> Misbehave(HttpContext context, Fault fault)
    {
        switch (fault.Kind)
        {
            case FaultKind.Lost or FaultKind.Garbled:
                return true;
            case FaultKind.Late:
                await Task.Delay(fault.Delay, context.RequestAborted);
                return true;
            case FaultKind.Silent:
                // Waits until the client leaves or the server closes. The continuation swallows
                // the cancellation, so that the connection is still aborted below.
                using (var end = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, server.Closing.Token))
                    await Task.Delay(Timeout.Infinite, end.Token).ContinueWith(static _ => { }, TaskScheduler.Default);
                context.Abort();
                return false;
            case FaultKind.Broken:
                await context.Response.WriteAsync(Unreadable);
                return false;
            default:
                context.Abort();
                return false;
        }
    }
}
