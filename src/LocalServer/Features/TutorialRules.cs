/*
 * Moves a player's tutorial step forward, either to a requested step or straight to the end.
 */
namespace QV.LocalServer;

/// <summary>The steps of a new player's first hour.</summary>
static class TutorialRules
{
    public static void Register(Rules rules)
    {
        rules.Add<TutorialRequestVO>("tutorial/step", static (visit, wish) => Reach(visit, (TutorialStep)wish.next_tutorial_step_num));
        rules.Add("tutorial/skip", static visit => Reach(visit, TutorialStep.End));
    }

    static void Reach(Visit visit, TutorialStep step)
    {
        if (!Enum.IsDefined(step))
            throw new Refusal(Code.BadRequest, "");
        // The step never falls: a player at step 5 who asks for 3 stays at 5.
        visit.User.tutorial_step = Math.Max(visit.User.tutorial_step, (int)step);
    }
}
