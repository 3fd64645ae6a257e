/*
 * Lists the practice preparation screens, the locker room scene and a developers' test, and gives
 * the shell its answer to whether the practice tutorial is running.
 */
using Performances;
using QV;
using QV.Practice;
using QV.Shell;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature Practice =>
        new(
            Row<PracticeSceneView>(SceneConstants.PRACTICE, static view => new PracticeScene(view)) with
            {
                WayOut = "tap Back",
            },
            Row<PracticeChangeCostumeView>(SceneConstants.PRACTICE_CHANGE_COSTUME, static view => new PracticeChangeCostumeScene(view)),
            new SceneRow(QVConstants.Practice.LOCKER_ROOM_SCENE_NAME, static _ => LockerRoom.MakeScene()) { WayOut = null },
            Row<PracticeTestView>("PracticeTest", static view => new PracticeTest(view)).ForDevelopers("練習準備の部品")
        )
        {
            // The hook keeps a function, not a value, so the tutorial state is read afresh at each
            // question.
            Connect = static _ => ShellHooks.Instance.IsPracticeTutorial = static () => PracticeTutorialController.Instance.IsTutorial,
        };
}
