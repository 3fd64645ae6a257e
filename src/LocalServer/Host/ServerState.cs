namespace QV.LocalServer;

/// <param name="Calls">The base address of the calls.</param>
/// <param name="Content">The base address of all downloads.</param>
public sealed record Addresses(string Calls, string Content);

/// <summary>The objects that all parts of a running server share.</summary>
sealed class ServerState : IDisposable
{
    readonly PlayersFile players;

    public ServerState(DataFolder folder, ServerOptions options)
    {
        Options = options;
        Secrets = SharedSecrets.Load(folder);
        Masters = new(options.World, Secrets);
        Random = new(options.Seed ?? System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue));
        players = new PlayersFile(Path.Combine(folder.Server, "players.db"), text => Tell(text));
        File = players.Open();
        Loss = players.Loss;
    }

    /// <summary>Can be changed while the server runs, so that tests can publish another world.</summary>
    public ServerOptions Options { get; set; }
    public SharedSecrets Secrets { get; }
    public Faults Faults { get; } = new();
    public PlayerDatabase File { get; }
    public DataLoss? Loss { get; }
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
    public void Report(string call, Exception fault) => Tell($"{call}: {fault}");

    void Tell(string text) => (Options.Failed ?? Console.Error.WriteLine)(text);

    public void KeepFirst() => players.KeepFirst(File);

    public void Dispose()
    {
        Closing.Dispose();
        players.End(File);
        File.Dispose();
    }
}
