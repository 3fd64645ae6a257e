/*
 * Ties the practice menu sequence and a developers' scene for the parts of the practice itself to
 * their views and presenters.
 */
using QV;
using QV.Practice;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature PracticeRun =>
        new(
            Row<PracticeMainSequenceView>(SceneConstants.PRACTICE_MENU_SEQUENCE, static view => new PracticeMainSequence(view)),
            Row<PracticeRunTestView>(nameof(PracticeRunTest), static view => new PracticeRunTest(view)).ForDevelopers("練習本番の部品")
        );
}
