namespace Client.Tests;

public sealed class FirstRoadTests
{
    [Fact]
    public void A_new_player_comes_from_the_first_picture_to_the_home_screen()
    {
        using var journey = new Journey("Splash");
        journey.See("Title");
        journey.Frames(3);
        journey.Shoot("title");
        journey.Tap("TouchPlane");
        journey.Frames(1);
        journey.Shoot("terms");
        journey.Tap("同意する");
        journey.Frames(1);
        journey.Shoot("start");
        journey.Tap("はじめから");
        journey.See("SchoolSelect");
        journey.Frames(1);
        journey.Write("Name", "はまかぜ");
        journey.Frames(0.5);
        journey.Shoot("name");
        journey.Tap("これでOK");
        journey.Frames(1);
        journey.Tap("Next");
        journey.Frames(1);
        journey.Shoot("school");
        journey.Tap("ここに決める！");
        journey.Frames(1);
        journey.Shoot("sure");
        journey.Tap("決定");
        journey.Frames(3);
        journey.Shoot("way");
        journey.See("Home");
        journey.Frames(2);
        journey.Shoot("home");
    }
}
