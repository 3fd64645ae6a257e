namespace QV.LocalServer;

/// <param name="Calls">Base of the calls.</param>
/// <param name="Content">Base of everything that is merely downloaded.</param>
public sealed record Addresses(string Calls, string Content);

/// <summary>What all parts of a running server share.</summary>
sealed class Hall : IDisposable
{
    readonly PlayersFile players;

    public Hall(DataFolder folder, ServerOptions options)
    {
        Options = options;
        Secrets = SharedSecrets.Load(folder);
        Masters = new(options.World, Secrets);
        Random = new(options.Seed ?? System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue));
        players = new PlayersFile(Path.Combine(folder.Server, "players.db"), text => Tell(text));
        File = players.Open();
        Loss = players.Loss;
    }

    public ServerOptions Options { get; }
    public SharedSecrets Secrets { get; }
    public Faults Faults { get; } = new();
    public WorldFile File { get; }
    public DataLoss? Loss { get; }
    public MasterShelf Masters { get; }
    public Random Random { get; }
    public Addresses Addresses { get; set; } = new("", "");

    /// <summary>Ends calls that were told never to end.</summary>
    public CancellationTokenSource Closing { get; } = new();

    /// <summary>The server's clock without fractions: what it writes is what it reads again.</summary>
    public DateTime Now
    {
        get
        {
            var now = Options.Clock.GetLocalNow().DateTime;
            return now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond));
        }
    }

    /// <summary>A fault of the server itself: loud for whoever runs it, a mere code for the player.</summary>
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
