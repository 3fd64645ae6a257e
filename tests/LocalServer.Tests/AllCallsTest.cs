/*
 * Lets one player make every call that Call.All lists, and fails if the server reports a fault or
 * a call was left out. Walk plays through the game, the calls after it add the test and debug
 * paths, and the player's Answered is then compared with the list.
 */
using QV.Contracts;
using QV.Proxy;

namespace QV.LocalServer.Tests;

public sealed class AllCallsTest : IDisposable
{
    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);

    public void Dispose() => Directory.Delete(folder.Root, recursive: true);

    [Fact]
    public async Task One_player_uses_every_call()
    {
        var clock = new TestClock(new(2026, 4, 9, 12, 0, 0));
        var faults = new List<string>();
        await using var server = await GameServer.Start(
            folder,
            new()
            {
                World = TestWorld.Shared,
                Clock = clock,
                Seed = 5,
                IsDeveloper = true,
                Failed = faults.Add,
            }
        );
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await new Walk(server, player, clock).Go();
        await player.Do<TestResponseVO>("/", new TestRequestVO { id = 1 });
        await player.Do("debug/tutorial/skip", new TutorialSkipRequestVO { tutorial_step = 9999 });
        await player.Do("debug/practice/tutorial/skip", new DebugPracticeTutorialRequestVO { is_tutorial_finish = 1 });
        await player.Do("debug/practice/motivation", new DebugPracticeMotivationRequestVO { character_id = 1, motivation_num = 50 });
        // A fault reported through Failed need not show in an answer, so the collected ones are
        // checked separately.
        Assert.Empty(faults);
        // A path added to Call.All fails here, by name, until Walk or the calls above use it.
        string[] forgotten = [.. Call.All.Select(call => call.Path).Except(player.Answered)];
        Assert.True(forgotten.Length == 0, $"{nameof(Walk)} does not use {string.Join(", ", forgotten)}");
    }
}
