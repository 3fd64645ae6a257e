using QV;
using QV.Proxy;

namespace Client.Tests;

public sealed class TutorialSkipTests
{
    [Theory]
    [InlineData("ここがホームです"), InlineData("キックオフ！")]
    public void The_first_steps_can_be_skipped_at_any_line(string line)
    {
        using var journey = TutorialPupil.AfterPrologue();
        new TutorialPupil(journey) { IsHurried = true }.PlayUntil(() => journey.Shows(line) && journey.Has("LeaveGuide"));
        journey.Do("tap LeaveGuide; wait 続ける; wait 0.5; shot skip; key Escape; wait 1; wait LeaveGuide");
        Assert.True(TutorialPupil.IsGuided);

        journey.Do("tap LeaveGuide; tap スキップ; wait Title");
        journey.PassTitle();
        Assert.False(UserProxy.IsTutorial);
        Assert.Equal(
            5,
            journey.OnServer(static visit => visit.Rows<UPresentVO>().Count(static present => present.route_id == (int)RouteId.Tutorial))
        );
    }
}
