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
            if (TutorialPupil.Scene != "Title" && closedAt.Add((TutorialPupil.Step, TutorialPupil.Scene)))
                journey.Restart();
        };
        pupil.PlayToEnd();
        Assert.Equal([1000, 1100, 2000, 3000, 4000, 5000, 6000, 9999], closedAt.Select(static at => at.Step).Distinct().Order());
        pupil.HasEverythingOnce();
    }
}
