namespace Client.Tests;

/// <summary>RANDOM_PLAY="seed,actions" plays longer than the usual test.</summary>
public sealed class RandomPlayerTests
{
    const int UsualSeed = 1,
        UsualActions = 400;

    [Fact]
    public void A_player_who_taps_at_random_finds_no_fault_and_no_dead_end()
    {
        int[] wish = [.. (Environment.GetEnvironmentVariable("RANDOM_PLAY") ?? $"{UsualSeed},{UsualActions}").Split(',').Select(int.Parse)];
        using var journey = Journey.Veteran("Home");
        foreach (string answer in new[] { "No browser opens", "An answer does not read" })
            journey.Expect(answer);
        journey.See("Home");
        var player = new RandomPlayer(journey, wish[0]);
        player.Play(wish[1]);
        Console.WriteLine($"Seen: {string.Join(", ", player.Scenes.Order())}");
    }
}
