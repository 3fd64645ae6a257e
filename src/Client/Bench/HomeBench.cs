using QV;
using QV.Home;

namespace Client;

/// <summary>Measures the home screen, which is open most of the time, and on which only one character moves.</summary>
static class HomeBench
{
    const double GreetingSeconds = 6;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", SceneConstants.HOME, "--player", "veteran");
        game.Settle(GreetingSeconds);
        game.App.Scenes.Find<HomeView>()!.Change.Click();
        game.Settle(GreetingSeconds);
        yield return new("home, one person moves", Bench.Median(100, DrawnFrame), "ms", 5);
        yield return new("memory at home", Environment.WorkingSet / 1048576.0, "MB", 400);

        // A person who only breathes is not redrawn in every frame.
        void DrawnFrame()
        {
            for (long drawn = game.App.Drawing.Drawn; game.App.Drawing.Drawn == drawn; )
                game.Frame();
        }
    }
}
