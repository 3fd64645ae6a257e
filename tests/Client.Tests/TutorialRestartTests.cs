/*
 * Breaks the tutorial off in two ways and checks that it recovers. One test restarts the journey
 * before a tap at each new pair of step and scene and still plays to the end. The other opens the
 * quit question just as the title gives way to home, where it must be gone.
 */
using Tollbeck;

namespace Client.Tests;

public sealed class TutorialRestartTests
{
    [Fact]
    public void A_game_that_is_closed_at_every_step_and_in_every_scene_comes_to_the_end()
    {
        using var journey = TutorialPupil.AfterPrologue();
        var pupil = new TutorialPupil(journey) { IsHurried = true };
        HashSet<(int Step, string Scene)> closedAt = [];
        pupil.BeforeTap = () =>
        {
            // Add is false for a pair already seen, so a second visit is played on instead of
            // restarted, and the road can end.
            if (TutorialPupil.Scene != "Title" && closedAt.Add((TutorialPupil.Step, TutorialPupil.Scene)))
                journey.Restart();
        };
        pupil.PlayToEnd();
        Assert.Equal([1000, 1100, 2000, 3000, 4000, 5000, 6000, 9999], closedAt.Select(static at => at.Step).Distinct().Order());
        pupil.HasEverythingOnce();
    }

    [Fact]
    public void A_question_whether_to_quit_does_not_stay_under_the_guide_when_the_title_goes_on()
    {
        using var journey = TutorialPupil.AfterPrologue();
        journey.Do("wait ここがホームです");
        journey.Restart();
        journey.Do("wait TouchPlane; wait 1");
        var at = TapTargets.Find("TouchPlane")!.Value;
        journey.Send(InputKind.PointerDown, at);
        journey.Send(InputKind.PointerUp, at);
        // The tap has already sent the title on its way when Escape opens the question.
        journey.Strike(Key.Escape);
        Assert.True(DialogManager.Instance.IsShow);
        journey.Do("wait ここがホームです; wait 1");
        Assert.False(DialogManager.Instance.IsShow);
    }
}
