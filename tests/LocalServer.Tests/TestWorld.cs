using QV.Contracts;
using QV.World;

namespace QV.LocalServer.Tests;

/// <summary>The tables that come with the game, without pictures.</summary>
sealed class TestWorld : IWorld
{
    readonly Dictionary<DateTime, MasterWorld> months = [];

    public static TestWorld Shared { get; } = new();

    public IReadOnlyDictionary<string, byte[]> Tables(DateTime month)
    {
        if (!months.TryGetValue(month, out var built))
            months[month] = built = MasterWorld.Build(World.Content.Delivered, month);
        return built.Files;
    }

    public string Files => Path.Combine(World.Content.Delivered, "shop");
    public string ResourceVersion => "r1";
}
