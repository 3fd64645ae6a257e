/*
 * Lists the story reader, a tutorial step and the next section handler, and connects the shared
 * unlock hooks to the two methods below. An unlocked story goes through StoryDataController, which
 * gets the id and callbacks; an unlocked chat is first selected there and then read by
 * ChatEpisode.
 */
using QV;
using QV.ADV;
using QV.Story;
using QV.UI;
using static QV.UI.StoryUnlockElementData.StoryType;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// Leaving the reader takes four taps in this order, separated by semicolons in WayOut.
    /// </summary>
    static Feature Story =>
        new(
            Row<AdvSceneView>(SceneConstants.ADVSCENE, static view => new AdvController(view)) with
            {
                WayOut = "tap メニュー; tap スキップ; tap Button0; tap またあとで",
                SampleArgs = static () => new AdvArgs(10001),
            },
            new SceneRow(
                SceneConstants.STORY_TUTORIAL_SCENE_STEP,
                static _ => SceneObject.Flat("TutorialStep", new StoryTutorialSceneStep())
            ),
            new SceneRow(SceneConstants.STORY_NEXT_SECTION, static _ => SceneObject.Flat("NextSection", new AdvNextSectionHandler()))
        )
        {
            Connect = static _ =>
            {
                StoryUnlockHooks.Instance.StartStory = ReadUnlockedStory;
                StoryUnlockHooks.Instance.ReadChat = ReadUnlockedChat;
            },
        };

    /// <summary>
    /// Picks the transition by story type. EVENT has no arm of its own and falls to the last one,
    /// as does any type not named here.
    /// </summary>
    static void ReadUnlockedStory(StoryUnlockElementData story, Action onStart, Action onBack)
    {
        var state = StoryDataController.Instance;
        int id = story.StoryId;
        // The discard is needed because a switch expression cannot stand alone as a statement.
        _ = story.ReadStoryType switch
        {
            SCHOOL => state.ResultTransition(id, onStart, onBack),
            COMBINATION => state.ResultTransition(id, story.CombinationCharacterId1, story.CombinationCharacterId2, onStart, onBack),
            CARD => state.ResultTransitionCardStory(id, onStart, onBack),
            _ => state.ResultTransitionEventStory(id, onStart, onBack),
        };
    }

    /// <summary>
    /// Unlike the stories above, chats know two cases: EVENT is selected by its id alone, and every
    /// other type as a cross story with both character ids.
    /// </summary>
    static Task ReadUnlockedChat(StoryUnlockElementData story, CancellationToken token)
    {
        var state = StoryDataController.Instance;
        // Select must come before Read, which gets only the token and no story id.
        bool exists =
            story.ReadStoryType == EVENT
                ? state.Select(StoryManager.Mode.Event, story.StoryId)
                : state.Select(StoryManager.Mode.Cross, story.StoryId, story.CombinationCharacterId1, story.CombinationCharacterId2);
        // Without such a story the task is already complete, so a waiting caller simply goes on.
        return exists ? ChatEpisode.Instance.Read(token) : Task.CompletedTask;
    }
}
