/*
 * Starts the game again and again as a child process on one data folder, kills it after a random
 * time, and fails if a start does not report that it plays or if the process ends by itself. The
 * folder is what one start hands to the next, so each has to cope with what the killed one before
 * it left there. One seeded generator makes the random choices.
 */
using System.Diagnostics;

namespace Client.Tests;

/// <summary>KILLS="seed,count,player" kills more often than the usual test.</summary>
public sealed class KillTests
{
    const int LongestPlay = 12;

    [Fact]
    public void A_game_that_is_killed_at_any_moment_starts_again_with_all_that_the_server_has_answered()
    {
        // With "1,3" the seed is 1 and there are four starts: kills 0 to 2 come at random moments,
        // and number 3 comes as soon as the game plays.
        string[] settings = (Environment.GetEnvironmentVariable("KILLS") ?? "1,3").Split(',');
        int count = int.Parse(settings[1]);
        var dice = new Random(int.Parse(settings[0]));
        string folder = Directory.CreateTempSubdirectory("killed").FullName;
        var start = TimeSpan.Zero;
        // The last game only has to start.
        for (int kill = 0; kill <= count; kill++)
        {
            int seed = dice.Next();
            using var game = Process.Start(
                new ProcessStartInfo(
                    "dotnet",
                    [typeof(DoomedGame).Assembly.Location, folder, settings.ElementAtOrDefault(2) ?? "veteran", $"{seed}"]
                )
                {
                    RedirectStandardOutput = true,
                }
            )!;
            try
            {
                // The player has to be there before one start in four is cut short.
                bool isCutShort = kill > 0 && kill < count && dice.Next(4) == 0;
                var watch = Stopwatch.StartNew();
                if (!isCutShort)
                {
                    if (game.StandardOutput.ReadLine() is var word and not DoomedGame.Playing)
                        Assert.Fail($"Start {kill}, seed {seed}: {word}\n{game.StandardOutput.ReadToEnd()}");
                    // Kill 0 is never cut short, so this time is known before a shortened start
                    // needs it.
                    start = watch.Elapsed;
                }
                var span = (isCutShort ? start : TimeSpan.FromSeconds(kill < count ? LongestPlay : 0)) * dice.NextDouble();
                if (game.WaitForExit(span))
                    Assert.Fail($"Start {kill}, seed {seed}, ended by itself: {game.StandardOutput.ReadToEnd()}");
                game.Kill();
                // The piece after the last line break is dropped, because the kill may have cut
                // that line in half.
                string place = isCutShort
                    ? "on the way"
                    : $"in {game.StandardOutput.ReadToEnd().Split('\n').SkipLast(1).LastOrDefault() ?? "its first place"}";
                Console.WriteLine($"Kill {kill}, seed {seed}: {watch.Elapsed.TotalSeconds:0.0} s after the start, {place}");
            }
            finally
            {
                // Also ends the game after a failed check. Waiting for its end keeps two games
                // from using the folder at once.
                game.Kill();
                game.WaitForExit();
            }
        }
        Directory.Delete(folder, recursive: true);
    }
}
