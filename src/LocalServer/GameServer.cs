using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace QV.LocalServer;

/// <summary>
/// The game server and the content server, in the process of the client or alone. Calls and downloads share a port that was chosen, and have
/// one each otherwise.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    readonly WebApplication host;
    readonly ServerState server;
    bool isClosed;

    GameServer(WebApplication host, ServerState server, CallHandler calls)
    {
        this.host = host;
        this.server = server;
        Calls = calls;
        Address = server.Addresses.Calls;
    }

    internal CallHandler Calls { get; }

    /// <summary>The base address of all calls, without a slash at the end.</summary>
    public string Address { get; }

    /// <summary>The data that were lost because the players' file was damaged. Null after a normal start, and once the player has been told.</summary>
    public DataLoss? Loss => server.Players.Loss;

    /// <summary>To be called when the player has been told. Otherwise the next start has to tell him.</summary>
    public void ForgetLoss() => server.Players.ForgetLoss();

    /// <summary>The calls that fail on purpose.</summary>
    public Faults Faults => server.Faults;

    /// <summary>Adds a player who has everything, and returns his login.</summary>
    public Task<string> AddVeteran() => Calls.Do(Veteran.Add);

    /// <summary>Adds a new player who has skipped the tutorial, and returns his login.</summary>
    public Task<string> AddRookie() => Calls.Do(TutorialCalls.AddRookie);

    /// <summary>Gives the veteran a state in which his next won match reaches the milestone.</summary>
    public Task PrepareVeteran(string login, VeteranMilestone milestone) =>
        Calls.Do(visit => VeteranMilestones.Approach(visit, login, milestone));

    /// <summary>Remembers whose account the player of this program uses; null when he has given it up.</summary>
    public async Task KeepAccount(string? login)
    {
        if (await Calls.Do(visit => Accounts.KeepOwn(visit, login)))
            await Calls.Keep();
    }

    /// <summary>
    /// Opens that account to a login that the server does not know, or to a new one if it was lost. Null if the login is good, or there is no
    /// account.
    /// </summary>
    public Task<string?> ReopenAccount(string? login) => Calls.Do(visit => Accounts.ReopenOwn(visit, login));

    /// <summary>Starts on a worker thread, because the caller may be the frame loop.</summary>
    public static Task<GameServer> Start(DataFolder folder, ServerOptions options) => Task.Run(() => Open(folder, options));

    static async Task<GameServer> Open(DataFolder folder, ServerOptions options)
    {
        var server = await ServerState.Open(folder, options);
        var builder = WebApplication.CreateEmptyBuilder(new() { ApplicationName = "LocalServer" });
        builder.Services.AddLogging();
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
        builder
            .WebHost.UseKestrelCore()
            .ConfigureKestrel(kestrel =>
            {
                kestrel.Listen(System.Net.IPAddress.Loopback, options.Port);
                // Clients keep the address of the downloads. On a chosen port they find them again after the server has restarted.
                if (options.Port == 0)
                    kestrel.Listen(System.Net.IPAddress.Loopback, 0);
                kestrel.Limits.MaxRequestBodySize = 1 << 20;
                kestrel.AddServerHeader = false;
            });
        var host = builder.Build();
        try
        {
            var calls = new CallHandler(server);
            Route(host, server, calls);
            // Load the tables in advance, so that the first call does not have to wait for them.
#pragma warning disable TASK001 // If this fails, the first call that needs the tables reports it.
            _ = Task.Run(() => server.Masters.Open(server.Now));
#pragma warning restore TASK001
            await host.StartAsync();
            var addresses = host.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.ToArray();
            server.Addresses = new(addresses[0] + "/api", addresses[^1]);
            return new(host, server, calls);
        }
        catch
        {
            server.Dispose();
            await host.DisposeAsync();
            throw;
        }
    }

    static void Route(WebApplication host, ServerState server, CallHandler calls)
    {
        // Refuse foreign host names: a web page could point its own domain at this machine and read the answers (DNS rebinding).
        host.Use(
            (context, next) =>
            {
                if (context.Request.Host.Host is "127.0.0.1" or "localhost")
                    return next(context);
                context.Response.StatusCode = StatusCodes.Status421MisdirectedRequest;
                return Task.CompletedTask;
            }
        );
        // Browsers name the page that sends a call. A foreign one must not act on this server; other clients send no origin.
        host.Use(
            (context, next) =>
            {
                var request = context.Request;
                if (
                    !request.Path.StartsWithSegments("/api")
                    || request.Headers.Origin.All(origin => origin == $"{request.Scheme}://{request.Host}")
                )
                    return next(context);
                context.Response.StatusCode = StatusCodes.Status403Forbidden;
                return Task.CompletedTask;
            }
        );
        host.UseRouting();
        host.MapPost("/api/{**path}", calls.Answer);
        host.MapPost("/api", calls.Answer);
        new ContentSite(server, calls).Map(host);
        new SignInPages(calls).Map(host);
        new CommunityPages(calls).Map(host);
#pragma warning disable ASP0014 // The empty builder adds no end points by itself.
        host.UseEndpoints(static _ => { });
#pragma warning restore ASP0014
    }

    public async ValueTask DisposeAsync()
    {
        if (isClosed)
            return;
        isClosed = true;
        await Task.Run(async () =>
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
            await server.Closing.CancelAsync();
            await host.StopAsync(patience.Token);
            await host.DisposeAsync();
            await Calls.Close();
        });
    }

    /// <summary>
    /// Leaves the server's end to the code that started it. By default, the host would react to signals that are meant for the client.
    /// </summary>
    sealed class OwnersLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
