namespace QV.LocalServer;

/// <param name="Calls">Base of the calls.</param>
/// <param name="Content">Base of everything that is merely downloaded.</param>
public sealed record Addresses(string Calls, string Content);

/// <summary>What all parts of a running server share.</summary>
sealed class Hall(DataFolder folder, ServerOptions options) : IDisposable
{
    public ServerOptions Options => options;
    public SharedSecrets Secrets { get; } = SharedSecrets.Load(folder);
    public Faults Faults { get; } = new();
    public WorldFile File { get; } = new(Path.Combine(folder.Server, "players.db"));
    public MasterShelf Masters => field ??= new(options.World, Secrets);
    public Random Random { get; } = new(options.Seed ?? System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue));
    public Addresses Addresses { get; set; } = new("", "");

    /// <summary>Ends calls that were told never to end.</summary>
    public CancellationTokenSource Closing { get; } = new();

    /// <summary>The server's clock without fractions: what it writes is what it reads again.</summary>
    public DateTime Now
    {
        get
        {
            var now = options.Clock.GetLocalNow().DateTime;
            return now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond));
        }
    }

    /// <summary>A fault of the server itself: loud for whoever runs it, a mere code for the player.</summary>
    public void Report(string call, Exception fault) => (options.Failed ?? Console.Error.WriteLine)($"{call}: {fault}");

    public void Dispose()
    {
        Closing.Dispose();
        File.Dispose();
    }
}
