using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace QV.LocalServer;

/// <summary>
/// Game and content server on loopback, inside the process of its client or alone. Calls and pages have addresses of
/// their own, since a client's web view catches whatever leads to the calls' host.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    readonly WebApplication host;
    readonly Hall hall;
    bool isClosed;

    GameServer(WebApplication host, Hall hall, CallDesk desk)
    {
        this.host = host;
        this.hall = hall;
        Desk = desk;
        Address = hall.Addresses.Calls;
    }

    internal CallDesk Desk { get; }

    /// <summary>The base of all calls, without a slash at its end.</summary>
    public string Address { get; }

    /// <summary>What this start has lost of the players' data; none at a good one.</summary>
    public DataLoss? Loss => hall.Loss;

    /// <summary>Makes calls fail on purpose.</summary>
    public Faults Faults => hall.Faults;

    /// <summary>Adds a player who has everything, and returns his login.</summary>
    public Task<string> AddVeteran() => Desk.Do(Veteran.Add);

    /// <summary>The same for a new player who has skipped the tutorial.</summary>
    public Task<string> AddRookie() => Desk.Do(TutorialCalls.AddRookie);

    /// <summary>Puts the veteran where his next won match crosses a threshold.</summary>
    public Task PrepareVeteran(string login, VeteranMilestone milestone) =>
        Desk.Do(visit => VeteranMilestones.Approach(visit, login, milestone));

    /// <summary>Starts on a worker thread: the caller may be the frame loop.</summary>
    public static Task<GameServer> Start(DataFolder folder, ServerOptions options) => Task.Run(() => Open(folder, options));

    static async Task<GameServer> Open(DataFolder folder, ServerOptions options)
    {
        var hall = new Hall(folder, options);
        var builder = WebApplication.CreateEmptyBuilder(new() { ApplicationName = "LocalServer" });
        builder.Services.AddLogging();
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
        builder
            .WebHost.UseKestrelCore()
            .ConfigureKestrel(kestrel =>
            {
                kestrel.Listen(System.Net.IPAddress.Loopback, options.Port);
                kestrel.Listen(System.Net.IPAddress.Loopback, 0);
                kestrel.Limits.MaxRequestBodySize = 1 << 20;
                kestrel.AddServerHeader = false;
            });
        var host = builder.Build();
        try
        {
            var desk = new CallDesk(hall);
            Route(host, hall, desk);
            // Ready before the first call asks for them.
#pragma warning disable TASK001 // Should they fail, that call tells.
            _ = Task.Run(() => hall.Masters.Open(hall.Now));
#pragma warning restore TASK001
            await host.StartAsync();
            var addresses = host.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.ToArray();
            hall.Addresses = new(addresses[0] + "/api", addresses[1]);
            return new(host, hall, desk);
        }
        catch
        {
            hall.Dispose();
            await host.DisposeAsync();
            throw;
        }
    }

    static void Route(WebApplication host, Hall hall, CallDesk desk)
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
        host.UseRouting();
        host.MapPost("/api/{**path}", desk.Answer);
        host.MapPost("/api", desk.Answer);
        new ContentSite(hall, desk).Map(host);
        new SignInPages(desk).Map(host);
        new CommunityPages(desk).Map(host);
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
            await hall.Closing.CancelAsync();
            await host.StopAsync(patience.Token);
            await host.DisposeAsync();
            await Desk.Close();
        });
    }

    /// <summary>Whoever started the server ends it. Signals belong to the client.</summary>
    sealed class OwnersLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
