/*
 * Opens the helps that menus show on a first visit or on request, and checks that the screen can
 * be used again afterwards. One test reads them to the end, scene after scene; the other leaves
 * one early, by a button or by Escape.
 */
using QV;
using QV.Shell;
using QV.UI;

namespace Client.Tests;

public sealed class FirstHelpTests
{
    static bool IsHelping => QVSystemScene.GetInstance()!.IsTutorialRunning;

    [Fact]
    public void The_helps_of_the_menus_can_be_read_through_and_free_the_screen()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        // Switched on only after home has appeared, so that its help waits until the return at the
        // end.
        ShellHooks.Instance.ShowsFirstHelp = true;
        string[] scenes =
        [
            "Mission",
            "FriendTop",
            "GalleryTop",
            "ManagerProfile",
            "UserTitle",
            "ShopTop",
            "ExchangeCategory",
            "EventVote",
            "PresentBox",
            "MatchReward",
            "ScoutTop",
        ];
        foreach (string scene in scenes)
        {
            // Not awaited, because the help that opens on arrival has to be read by the same test.
            Navigation.Go(scene).Forget();
            journey.ReadWholeHelp(scene);
            // A back button within reach shows that the help no longer covers the screen.
            Assert.True(journey.Has("CommonBackButton/Back"), scene);
        }
        Navigation.Go("Home").Forget();
        journey.ReadHelp("Home");

        // Here the help can be asked for while the screen still comes in.
        Navigation.Go("EventDoublesTop").Forget();
        journey.ReadWholeHelp("EventDoublesTop");
    }

    [Theory]
    [InlineData("LeaveGuide"), InlineData("")]
    public void A_help_can_be_left_at_a_line_and_at_a_page(string button)
    {
        using var journey = Journey.Veteran("Mission");
        journey.See("Mission");
        foreach (string at in (string[])["TapPlane", "PictureStory/Ok"])
        {
            journey.Tap("Help");
            // The condition also acts: until the wanted stop is there, each check taps the plane
            // and so turns to the next line. For TapPlane itself no tap is needed.
            journey.Until(at, () => journey.Has(at) || (journey.TryTap("TapPlane") && journey.Has(at)));
            journey.Frames(1);
            journey.Shoot("leave");
            if (button == "")
                journey.Press(Key.Escape);
            else
                journey.Tap(button);
            journey.Frames(1.5);
            Assert.False(IsHelping);
            // Leaving must close the help alone; an Escape that also reached the menu would have
            // changed the scene.
            Assert.Equal("Mission", QVSystemScene.GetCurrentScene()!.Name);
        }
    }
}
