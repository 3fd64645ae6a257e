/*
 * Takes a new player by the shortest way from registering through the skipped tutorial to the home
 * screen, and checks that he owns cards and gets his login bonus.
 */
using QV.Contracts;
using QV.Proxy;

namespace QV.LocalServer.Tests;

public sealed class JourneyTests : IDisposable
{
    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);

    public void Dispose() => Directory.Delete(folder.Root, recursive: true);

    [Fact]
    public async Task A_new_player_skips_the_tutorial()
    {
        await using var server = await GameServer.Start(folder, new() { World = TestWorld.Shared, Seed = 1 });
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await player.Register();
        var changed = await player.Do("tutorial/skip");
        // Do returns the changed tables, so cards must have come with the skip itself.
        Assert.NotNull(changed.u_card);
        var home = await player.Do<HomeTopResponseVO>("home/top", new HomeTopRequestVO());
        Assert.NotEmpty(home.action.login_bonus!);
    }
}
