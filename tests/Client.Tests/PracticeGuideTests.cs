using QV;
using QV.Practice;
using QV.Practice.UserData;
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
        journey.Do("wait ここで待っています; wait 1");
        TapInHalfWindow("01_0001_01");
        journey.Do("tap SelectSet; tap OshioGaku; tap ShiraishiToru; tap DecideSet");
        journey.Do("tap StartPractice; tap RecommendMenu; tap DecideCourse; tap 3000001; tap StartCourse; tap Overview");
        Reach("TapPlane");
        journey.Tap("TapPlane");
        Reach("Starter");
        DragTo(journey, "Starter", 2);
        DragTo(journey, "Starter", 0);
        journey.Do("tap Drops; tap Overview");
        Reach("Item1");
        DragTo(journey, "Item1", 1);
        DragTo(journey, "Item1", 0);
        Reach("ClearItem");
        TapInHalfWindow("ClearItem");
        journey.Do("wait 1; tap ClearItem");
        Reach("Starter");
        DragTo(journey, "Starter", 0);
        journey.Tap("Drops");
        // Escape opens the menu of a story that he reads from here.
        journey.Do("tap Read; wait ADVScene; wait 1; key Escape; tap Skip; wait 0.5; tap Button0; wait 読了報酬; wait 0.5; tap 閉じる");
        ReadResults(journey);
        // The first of the five has just told how the last menu went.
        Assert.EndsWith("Chara0002", QV.Sound.RIVudadAroduvo.Instance!.GetVoiceSource.CueName);
        journey.Do("tap Next; wait Practice; tap TapPlane; wait StartPractice");
        // The five whom he has chosen are still his.
        Assert.Equal([1, 2, 3, 4, 6], PracticeUserDataDeck.PractisingCharaIds);
        Assert.False(PracticeTutorialController.Instance.IsTutorial || QVSystemScene.GetInstance()!.IsTutorialRunning);

        void Reach(string target)
        {
            journey.Until(target, () => journey.Has(target));
            Look(journey, $"guide {target}", after: 0.6);
        }

        // The window is moved to one half of the screen while the guide asks for a tap.
        void TapInHalfWindow(string target)
        {
            var renderer = journey.App.Drawing.Renderer as RecordingRenderer;
            var own = renderer?.Size ?? default;
            if (renderer != null)
                LayoutCheck.Resize(journey.App, renderer, (960, 1040));
            journey.Tap(target);
            if (renderer != null)
                LayoutCheck.Resize(journey.App, renderer, own);
        }
    }
}
