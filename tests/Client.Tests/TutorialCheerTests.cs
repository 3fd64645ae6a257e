/*
 * Presses Enter again and again once the cheer can start, and checks that match and guide arrive
 * at the song together.
 */
using Engine;
using QV.Match;

namespace Client.Tests;

public sealed class TutorialCheerTests
{
    [Fact]
    public void A_quick_confirmation_of_the_member_keeps_the_guide_in_step()
    {
        using var journey = TutorialPupil.AfterPrologue();
        new TutorialPupil(journey).PlayUntil(() => TutorialPupil.IsGuided && journey.Has("CheerStart"));
        // The state is read before each press, so Enter stops once the selection is over, or after
        // 20 presses.
        for (int i = 0; MatchManager.Instance!.State == MatchConst.MatchState.MatchCheerSelect && i < 20; i++)
            journey.Strike(Key.Enter);
        journey.Until("the guide of the song", () => journey.Shows("左右から来る星が"));
        Assert.Equal(MatchConst.MatchState.MatchCheerDuring, MatchManager.Instance.State);
    }
}
