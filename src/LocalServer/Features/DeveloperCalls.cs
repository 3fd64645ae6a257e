/*
 * Registers debug calls that write progress values straight into the player's data, and a root
 * call that answers with the id it was sent. Numbers that are stored are first clamped or reduced
 * to 0 or 1. The handlers are static lambdas that reach state through the Visit they are given.
 */
namespace QV.LocalServer;

/// <summary>Shortcuts for developers.</summary>
static class DeveloperCalls
{
    public static void Register(Rules rules)
    {
        rules.Add<TutorialSkipRequestVO>(
            "debug/tutorial/skip",
            static (visit, request) =>
            {
                visit.User.tutorial_step = Math.Clamp(request.tutorial_step, 0, (int)TutorialStep.End);
                // The flag is true for a step before ScoutEnded and false from that step on.
                ScoutCalls.OfferFirstScout(visit, request.tutorial_step < (int)TutorialStep.ScoutEnded);
            }
        );
        rules.Add<DebugPracticeTutorialRequestVO>(
            "debug/practice/tutorial/skip",
            static (visit, request) => visit.Rows<UPracticeVO>()[0].is_tutorial_finish = request.is_tutorial_finish > 0 ? 1 : 0
        );
        rules.Add<DebugPracticeMotivationRequestVO>(
            "debug/practice/motivation",
            static (visit, request) =>
                visit.OwnedCharacter(request.character_id).practice_motivation_num = Math.Clamp(request.motivation_num, 0, 100)
        );
        rules.Add<TestRequestVO>(
            "/",
            static (_, request) =>
                new TestResponseVO
                {
                    list =
                    [
                        new()
                        {
                            id = request.id,
                            name = "test",
                            value = 1,
                        },
                    ],
                }
        );
    }
}
