/*
 * Gives test servers the delivered game tables and keeps what it has built for each month, so that
 * later servers can reuse it.
 */
using QV.Contracts;
using QV.MasterData;
using QV.World;

namespace QV.LocalServer.Tests;

/// <summary>The tables that come with the game, without pictures.</summary>
sealed class TestWorld : IWorld
{
    readonly Dictionary<DateTime, MasterWorld> months = [];

    public static TestWorld Shared { get; } = new();

    public IReadOnlyDictionary<string, byte[]> Tables(DateTime month) => Build(month).Files;

    /// <summary>
    /// Any moment is cut to the first of its month: 10 April and 29 April share one entry. Tables
    /// takes its month uncut.
    /// </summary>
    public MemoryDatabase Database(DateTime now) => Build(new(now.Year, now.Month, 1)).Database();

    MasterWorld Build(DateTime month) =>
        months.TryGetValue(month, out var built) ? built : months[month] = MasterWorld.Build(World.Content.Delivered, month);

    public IReadOnlyList<Notice> Notices(DateTime month) => NewsTable.Read(new(World.Content.Delivered, new(month)));

    public string Files => Path.Combine(World.Content.Delivered, "shop");
    public string ResourceVersion => "r1";
}
