namespace Client.Tests;

/// <summary>
/// RANDOM_PLAY="seed,actions,scene,player" plays longer than the usual test, and may begin elsewhere. With ",calm" behind nothing
/// fails on purpose, so that the client's data are compared with the server's all the time. With ",help" a veteran gets all first
/// helps, and with ",jumps" the player is led from screen to screen in the middle of anything.
/// </summary>
public sealed class RandomPlayerTests
{
    const int UsualSeed = 1;
    const int UsualActions = 400;

    [Fact]
    public void A_player_who_taps_at_random_finds_no_fault_and_no_dead_end()
    {
        string[] settings = (Environment.GetEnvironmentVariable("RANDOM_PLAY") ?? $"{UsualSeed},{UsualActions}").Split(',');
        string scene = settings.ElementAtOrDefault(2) ?? "Home";
        using var journey = settings.ElementAtOrDefault(3) switch
        {
            "new" => Journey.New(scene),
            "rookie" => Journey.Rookie(scene),
            _ => Journey.Veteran(scene),
        };
        journey.Expect("An answer does not read");
        journey.Until(
            $"the scene {scene}",
            () => journey.App.Scenes.Find(scene) != null && journey.App.Scenes.Find<QV.Shell.WaitingScene>() == null
        );
        var player = new RandomPlayer(journey, int.Parse(settings[0]))
        {
            MeetsTrouble = !settings.Contains("calm"),
            Jumps = settings.Contains("jumps"),
            WantsHelp = settings.Contains("help"),
        };
        player.Play(int.Parse(settings[1]));
        Console.WriteLine(
            $"Seen: {string.Join(", ", player.Scenes.OrderByDescending(static scene => scene.Value).Select(static scene => $"{scene.Key} {scene.Value}"))}"
        );
    }
}
