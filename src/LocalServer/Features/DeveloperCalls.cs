namespace QV.LocalServer;

/// <summary>Shortcuts for developers.</summary>
static class DeveloperCalls
{
    public static void Register(Rules rules)
    {
        rules.Add<TutorialSkipRequestVO>(
            "debug/tutorial/skip",
            static (visit, wish) => visit.User.tutorial_step = Math.Clamp(wish.tutorial_step, 0, (int)TutorialStep.End)
        );
        rules.Add<DebugPracticeTutorialRequestVO>(
            "debug/practice/tutorial/skip",
            static (visit, wish) => visit.Rows<UPracticeVO>()[0].is_tutorial_finish = wish.is_tutorial_finish > 0 ? 1 : 0
        );
        rules.Add<DebugPracticeMotivationRequestVO>(
            "debug/practice/motivation",
            static (visit, wish) =>
                visit.OwnedCharacter(wish.character_id).practice_motivation_num = Math.Clamp(wish.motivation_num, 0, 100)
        );
        rules.Add<TestRequestVO>(
            "/",
            static (_, wish) =>
                new TestResponseVO
                {
                    list =
                    [
                        new()
                        {
                            id = wish.id,
                            name = "test",
                            value = 1,
                        },
                    ],
                }
        );
    }
}
