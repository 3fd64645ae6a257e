using QV;
using QV.Practice;
using static Client.Tests.PracticeRunTests;

namespace Client.Tests;

public sealed class PracticeGuideTests
{
    [Fact]
    public void The_guide_leads_a_new_player_through_run_and_results_back_to_the_locker_room()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        journey.Await(QV.UI.Navigation.Go("Practice"));
        journey.Do("wait ここがロッカールーム");
        Assert.False(journey.Has("01_0001_01"));
        journey.Until("the first character", () => !journey.TryReadOn() && journey.Has("01_0001_01"));
        journey.Do("tap 01_0001_01; tap SelectSet; tap OshioGaku; tap ShiraishiToru; tap JoinedPlayers; tap SetSlot3");
        journey.Do("tap SetSlot5; tap DecideJoined; tap DecideSet; tap StartPractice; tap RecommendMenu; tap DecideCourse");
        journey.Do("tap 3000001; tap StartCourse; tap Overview");
        foreach (string step in (string[])["TapPlane", "PictureStory/Ok", "ChangeJoined", "SetSlot2", "SetSlot3", "DecideJoined"])
        {
            Reach(step);
            journey.Tap(step);
        }
        Reach("Starter");
        DragTo(journey, "Starter", 2);
        DragTo(journey, "Starter", 0);
        journey.Do("tap Drops; tap Overview; tap TapPlane; tap PictureStory/Ok");
        Reach("Item1");
        DragTo(journey, "Item1", 1);
        DragTo(journey, "Item1", 0);
        Reach("ClearItem");
        journey.Do("tap ClearItem; wait 1; tap ClearItem; wait 1; tap ClearItem; wait 1; tap ClearItem");
        Reach("Starter");
        DragTo(journey, "Starter", 0);
        journey.Tap("Drops");
        ReadResults(journey);
        journey.Do("tap Next; wait Practice; tap TapPlane; tap PictureStory/Next; tap PictureStory/Ok; wait StartPractice");
        Assert.False(PracticeTutorialController.Instance.IsTutorial || QVSystemScene.GetInstance()!.IsTutorialRunning);

        void Reach(string target)
        {
            journey.Until(target, () => journey.Has(target));
            Look(journey, $"guide {target}", after: 0.6);
        }
    }
}
