/*
 * Leaves the tutorial early, or tries to. While the guide runs, LeaveGuide or Escape opens a
 * question, a further Escape dismisses it, and スキップ leads to the title with the tutorial over.
 * While a picture page is open, the same two inputs close that page and nothing else.
 */
using QV;
using QV.Proxy;
using Tollbeck;

namespace Client.Tests;

public sealed class TutorialSkipTests
{
    [Theory]
    [InlineData("ここがホームです"), InlineData("メダルはスカウトに使えます"), InlineData("キックオフ！")]
    public void The_first_steps_can_be_skipped_at_any_line(string line)
    {
        using var journey = TutorialPupil.AfterPrologue();
        new TutorialPupil(journey) { IsHurried = true }.PlayUntil(() => journey.Shows(line) && journey.Has("LeaveGuide"));
        journey.Do("tap LeaveGuide; wait 続ける; wait 0.5; shot skip; key Escape; wait 1; wait LeaveGuide");
        Assert.True(TutorialPupil.IsGuided);

        journey.Do("key Escape; wait 続ける; wait 1; tap スキップ; wait Title");
        journey.PassTitle();
        Assert.False(UserProxy.IsTutorial);
        // A skip must not cost the player the tutorial's presents: five are on the server,
        // whichever line he leaves at.
        Assert.Equal(
            5,
            journey.OnServer(static visit => visit.Rows<UPresentVO>().Count(static present => present.route_id == (int)RouteId.Tutorial))
        );
    }

    [Fact]
    public void A_skip_holds_though_its_answer_does_not_read()
    {
        using var journey = TutorialPupil.AfterPrologue();
        journey.Expect("An answer does not read");
        journey.Until("the guide", () => journey.Has("LeaveGuide"));
        // One answer to the skip is spoiled. The player confirms the error with OK, and the
        // tutorial must still be over after the title.
        journey.Break("tutorial/skip=garbled*1");
        journey.Do("wait 1; key Escape; wait 続ける; wait 1; tap スキップ; wait 2; tap OK; wait Title");
        Assert.False(UserProxy.IsTutorial);
    }

    [Theory]
    [InlineData("tap LeaveGuide"), InlineData("key Escape")]
    public void The_close_mark_of_a_page_and_Escape_close_only_the_page(string step)
    {
        using var journey = TutorialPupil.AfterPrologue();
        new TutorialPupil(journey) { IsHurried = true }.PlayUntil(() => journey.Has("PictureStory/Next"));
        journey.Do($"wait 0.5; {step}; wait 1");
        Assert.False(journey.Has("PictureStory/Next"));
        Assert.False(DialogManager.Instance.IsShow);
        Assert.True(TutorialPupil.IsGuided);
    }
}
