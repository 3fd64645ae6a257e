using QV.Shell;
using QV.UI;

namespace Client.Tests;

public sealed class FirstHelpTests
{
    [Fact]
    public void The_first_helps_of_the_menus_can_be_read_through_and_free_the_screen()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        ShellHooks.Instance.ShowsFirstHelp = true;
        string[] scenes = ["Mission", "FriendTop", "GalleryTop", "ManagerProfile", "UserTitle", "ShopTop", "ExchangeCategory", "EventVote"];
        foreach (string scene in scenes)
        {
            Navigation.Go(scene).Forget();
            journey.ReadHelp(scene);
            Assert.True(journey.Has("CommonBackButton/Back"), scene);
        }
        // The help button finds the page in the event's folder too.
        journey.Tap("Help");
        journey.ReadHelp("again");
        Navigation.Go("Home").Forget();
        journey.ReadHelp("Home");
        journey.Tap("PassChat");
        journey.ReadHelp("PassChat");
    }
}
