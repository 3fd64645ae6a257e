/*
 * Adds the messenger to the system scene: a button, a notice and the player for chat episodes. The
 * feature has no rows, as it lives in an overlay.
 */
using QV;
using QV.Home;
using QV.PassChat;
using QV.Shell;
using QV.Story;
using QV.UI;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// Adds to the overlay handlers instead of replacing them.
    /// </summary>
    static Feature Messenger => new() { Connect = static _ => ShellHooks.Instance.CreateOverlays += CreateMessenger };

    static void CreateMessenger(QVSystemScene system)
    {
        // The button comes first, because the notice and the chat player both work on it.
        var button = new ButtonLoadPassChat(system.FooterChatButton);
        var notice = new PassChatHeaderSingleton(button);
        SceneObject.Flat(nameof(PassChatHeaderSingleton), button, notice).Keep();
        system.PassChatButton = button;
        UiHooks.Current.NotifyIfHasMessage = notice.NotifyIfHasMessage;
        ChatEpisode.Instance.Play = (title, script, token) => ScriptedChats.Play(button, title, script, token);
    }
}
