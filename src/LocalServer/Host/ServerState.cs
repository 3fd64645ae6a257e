namespace QV.LocalServer;

/// <param name="Calls">The base address of the calls.</param>
/// <param name="Content">The base address of all downloads.</param>
public sealed record Addresses(string Calls, string Content);

/// <summary>The objects that all parts of a running server share.</summary>
sealed class ServerState : IDisposable
{
    ServerState(ServerOptions options, SharedSecrets secrets, PlayersFile players)
    {
        Options = options;
        Secrets = secrets;
        Players = players;
        Masters = new(options.World, secrets);
        Random = new(options.Seed ?? System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue));
    }

    public static async Task<ServerState> Open(DataFolder folder, ServerOptions options) =>
        new(
            options,
            SharedSecrets.Load(folder),
            await PlayersFile.Open(Path.Combine(folder.Server, "players.db"), options.Clock, options.Failed ?? Console.Error.WriteLine)
        );

    /// <summary>Can be changed while the server runs, so that tests can publish another world.</summary>
    public ServerOptions Options { get; set; }
    public SharedSecrets Secrets { get; }
    public Faults Faults { get; } = new();
    public PlayersFile Players { get; }
    public MasterShelf Masters { get; }
    public Random Random { get; }
    public Addresses Addresses { get; set; } = new("", "");

    /// <summary>Ends the calls that are never answered on purpose.</summary>
    public CancellationTokenSource Closing { get; } = new();

    /// <summary>The server's time without fractions of a second, which stored times do not have either.</summary>
    public DateTime Now
    {
        get
        {
            var now = Options.Clock.GetLocalNow().DateTime;
            return now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond));
        }
    }

    /// <summary>Reports an internal error. The player only gets a code.</summary>
    public void Report(string call, Exception fault) => (Options.Failed ?? Console.Error.WriteLine)($"{call}: {fault}");

    public void Dispose()
    {
        Closing.Dispose();
        Players.Dispose();
    }
}
