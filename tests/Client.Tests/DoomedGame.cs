using QV;
using QV.Proxy;
using QV.UI;
using QV.Utility;

namespace Client.Tests;

/// <summary>A game in a process of its own that taps at random until the test kills it.</summary>
static class DoomedGame
{
    /// <summary>The line that it prints after the title. From then on it prints each scene.</summary>
    public const string Playing = "playing";

    /// <summary>The number of taps in the usual test. It is low, so that a slow machine plays the same taps as a fast one.</summary>
    const int UsualActions = 40;

    /// <summary>
    /// The scenes that the player opens, and what he taps there first if possible. Random taps alone would rarely spend or win anything.
    /// </summary>
    static readonly (string Scene, string[] Ways)[] Places =
    [
        (SceneConstants.HOME, []),
        (SceneConstants.TIPS_LOADING, []),
        (SceneConstants.SCOUT_TOP, ["Draw1", "Button0"]),
        (SceneConstants.SHOP_BUY_ITEM, ["Sale2/Buy", "Button0"]),
        (SceneConstants.PRACTICE, ["StartPractice", "CreateMenu", "Menu#1", "Menu#2", "決定", "StartCourse"]),
        (SceneConstants.ADVSCENE, ["OpenMenu", "Skip", "Button0"]),
    ];

    public static int Run(string folder, string player, int seed)
    {
        try
        {
            var journey = Journey.On(folder, player);
            journey.Until("the server", () => !journey.IsStarting());
            var heard = new HeardRows(Path.Combine(folder, "heard.txt"));
            if (heard.IsKnown && string.Join('\n', journey.OnServer(visit => heard.Lost(visit).ToArray())) is var lost and not "")
                throw new DriverException($"The server has lost what it had answered:\n{lost}");

            var monkey = new RandomPlayer(journey, seed)
            {
                MeetsTrouble = false,
                Acted = () =>
                {
                    heard.Note();
                    Console.WriteLine(QVSystemScene.GetCurrentScene()?.Name);
                },
            };
            monkey.Greet();
            if (RandomPlayer.IsBeforeHome)
                throw new DriverException($"The game does not get past its title.\n{TapTargets.Describe()}");
            Console.WriteLine(Playing);
            GoSomewhere(journey, Places[seed % Places.Length]);
            monkey.Play(Environment.GetEnvironmentVariable("KILLS") == null ? UsualActions : int.MaxValue);
            while (true)
                journey.Frames(1);
        }
        catch (Exception fault)
        {
            Console.WriteLine(fault);
        }
        return 1;
    }

    /// <summary>Opens one of the places, unless the title has already resumed a match or a course.</summary>
    static void GoSomewhere(Journey journey, (string Scene, string[] Ways) place)
    {
        const int patience = 20;
        for (int i = 0; i < patience && !(journey.IsSettled && journey.Has("Card")); i++)
        {
            _ = journey.TryTap("閉じる") || journey.TryTap("TapPlane");
            journey.Frames(0.5);
        }
        if (QVSystemScene.GetCurrentScene()?.Name != SceneConstants.HOME || !journey.IsSettled || UserProxy.IsTutorial)
            return;
        // A sample match takes the first deck, and only the way through the selection makes sure that no slot is empty.
        if (place.Scene == SceneConstants.TIPS_LOADING && !DeckUtility.IsFillStartingMember(1))
            return;
        Navigation.Go(place.Scene, Scenes.Rows.Single(row => row.Name == place.Scene).SampleArgs?.Invoke()).Forget();
        foreach (string way in place.Ways)
            for (int i = 0; i < patience && !journey.TryTap(way); i++)
                journey.Frames(0.2);
    }
}
