/*
 * Plays the tutorial to its end while requests fail, and checks that the player gets everything
 * just once. TutorialPupil does the playing; a test chooses the step to start from, breaks
 * requests through the Journey and may restart the game. StartAt has to come before the faults, as
 * it needs the server's answer itself.
 */
using QV.Proxy;
using QV.Rules;

namespace Client.Tests;

/// <summary>Each request of the tutorial fails once. Two classes share the ways in which it can, so that they run in two processes.</summary>
public sealed class TutorialRefusalTests
{
    [Theory]
    [InlineData("9001")]
    [InlineData("9007")]
    [InlineData("9009")]
    public void The_player_comes_to_the_end_though_every_request_is_refused_once(string fault) => TutorialFaultTests.PlayWith(fault);
}

public sealed class TutorialFaultTests
{
    [Theory]
    [InlineData("dropped")]
    [InlineData("lost")]
    public void The_player_comes_to_the_end_though_every_request_fails_once(string fault) => PlayWith(fault);

    internal static void PlayWith(string fault)
    {
        using var journey = TutorialPupil.AfterPrologue();
        StartAt(journey, 1000);
        journey.Break($"each={fault}*1");
        var pupil = new TutorialPupil(journey) { IsHurried = true };
        // One call reports all steps: it fails anew whenever the player has come further.
        HashSet<(int, string)> places = [];
        pupil.BeforeTap = () =>
        {
            // Add is true only for a new pair of step and scene. Coming back to a known place
            // breaks nothing, so the repeated request can get through.
            if (TutorialPupil.IsGuided && places.Add((TutorialPupil.Step, TutorialPupil.Scene)))
                journey.Break($"tutorial/step={fault}*1");
        };
        pupil.PlayToEnd();
        pupil.HasEverythingOnce();
    }

    [Fact]
    public void A_first_scout_that_was_decided_but_not_reported_is_not_waited_for()
    {
        using var journey = TutorialPupil.AfterPrologue();
        StartAt(journey, 5000);
        var pupil = new TutorialPupil(journey) { IsHurried = true };
        pupil.PlayUntil(() => journey.Has("Decide"));
        // Set only when Decide is on the screen, so the scout goes ahead and the report after it
        // is lost.
        journey.Break("tutorial/step=dropped");
        pupil.PlayUntil(() => journey.Shows("通信エラー"));
        journey.Restart();
        pupil.PlayUntil(() => journey.Has("TapPlane"));
        // The server still holds the old step, though the scout itself is done.
        Assert.Equal(5000, TutorialPupil.Step);
        pupil.PlayToEnd();
        pupil.HasEverythingOnce();
    }

    [Fact]
    public void A_first_match_that_raises_the_rank_keeps_the_lines_at_their_screens()
    {
        using var journey = TutorialPupil.AfterPrologue();
        StartAt(journey, 2000);
        journey.OnServer(static visit =>
        {
            // Stops one point short of the next rank: if that began at 100, the loop would end at
            // 99. Any experience from the match then raises the rank.
            while (visit.Master.UserRank(visit.User.rank_exp + 1)!.Id == visit.User.rank)
                visit.User.rank_exp++;
            return visit.User.rank_exp;
        });
        var pupil = new TutorialPupil(journey) { IsHurried = true };
        pupil.PlayUntil(() => TutorialPupil.Step == 3000 && journey.Shows(QV.TextManager.Instance.GetText("TUTORIAL_STEP_3000_03")));
        Assert.Equal(2, ProxyBase.User!.Rank);
        // The message lies beside the dialog, whose first answer counts.
        journey.Do("wait はい; wait 1; shot follow; tap はい; wait フォローしました");
        pupil.PlayUntil(static () => TutorialPupil.Step == 4000);
    }

    /// <summary>The server gives what lies before the step.</summary>
    static void StartAt(Journey journey, int step)
    {
        journey.Do("wait ここがホームです");
        journey.Settle();
        journey.Await(TutorialProxy.Instance.TutorialStep(step, default)).Demand();
        // The game starts anew from the step that the server now holds.
        journey.Restart();
    }
}
