using QV;
using QV.Home;
using QV.PassChat;
using QV.Shell;
using QV.Story;
using QV.Tools;
using QV.UI;

namespace Client;

static partial class Scenes
{
    static Feature Messenger =>
        new(Row<MessengerTestView>(nameof(MessengerTest), static view => new MessengerTest(view)) with { WayOut = null })
        {
            Connect = static _ => ShellHooks.Instance.CreateOverlays += CreateMessenger,
        };

    static void CreateMessenger(QVSystemScene system)
    {
        var button = new ButtonLoadPassChat(system.FooterChatButton);
        var notice = new PassChatHeaderSingleton(button);
        SceneObject.Flat(nameof(PassChatHeaderSingleton), button, notice).Keep();
        system.PassChatButton = button;
        UiHooks.Current.NotifyIfHasMessage = notice.NotifyIfHasMessage;
        StoryUnlockHooks.Instance.PlayChat = (story, token) => ScriptedChats.Play(button, story.Title, story.PassChatAdvResources!, token);
        ChatEpisode.Instance.Play = async (title, script, token) =>
        {
            await ScriptedChats.Play(button, title, script, token);
            return true;
        };
        StoryUnlockHooks.Instance.ShowChatResult = ShowChatRewards;
    }

    static Task ShowChatRewards(StoryUnlockElementData story, CancellationToken token) =>
        StoryDataController.Instance.Select(StoryManager.Mode.Event, story.StoryId)
            ? StoryDialogExecutor.OnAdvResultDialog(token)
            : Task.CompletedTask;
}
