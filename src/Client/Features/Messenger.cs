using QV;
using QV.Home;
using QV.PassChat;
using QV.Shell;
using QV.Story;
using QV.UI;

namespace Client;

static partial class Scenes
{
    static Feature Messenger => new() { Connect = static _ => ShellHooks.Instance.CreateOverlays += CreateMessenger };

    static void CreateMessenger(QVSystemScene system)
    {
        var button = new ButtonLoadPassChat(system.FooterChatButton);
        var notice = new PassChatHeaderSingleton(button);
        SceneObject.Flat(nameof(PassChatHeaderSingleton), button, notice).Keep();
        system.PassChatButton = button;
        UiHooks.Current.NotifyIfHasMessage = notice.NotifyIfHasMessage;
        StoryUnlockHooks.Instance.PlayChat = (story, token) => ScriptedChats.Play(button, story.Title, story.PassChatAdvResources!, token);
        ChatEpisode.Instance.Play = (title, script, token) => ScriptedChats.Play(button, title, script, token);
        StoryUnlockHooks.Instance.ShowChatResult = ShowChatRewards;
    }

    static Task ShowChatRewards(StoryUnlockElementData story, CancellationToken token)
    {
        var state = StoryDataController.Instance;
        bool exists =
            story.ReadStoryType == StoryUnlockElementData.StoryType.EVENT
                ? state.Select(StoryManager.Mode.Event, story.StoryId)
                : state.Select(StoryManager.Mode.Cross, story.StoryId, story.CombinationCharacterId1, story.CombinationCharacterId2);
        return exists ? StoryDialogExecutor.OnAdvResultDialog(token) : Task.CompletedTask;
    }
}
