using QV.Home;

namespace QV.PassChat;

/// <summary>Plays chat scripts for the story screens.</summary>
public static class ScriptedChats
{
    /// <summary>
    /// Ends when the player has closed the window. A chat that was not shown, because its script is unreadable or another one is
    /// opening, ends as cancelled, so that the caller reports no read.
    /// </summary>
    public static async Task Play(ButtonLoadPassChat button, string title, string script, CancellationToken token)
    {
        var converter = PassChatTextConverter.Instance;
        if (converter.IsStartPassChat)
            throw new OperationCanceledException();
        converter.IsStartPassChat = true;
        try
        {
            bool isRead = await converter.SetReadTextFile(script, token);
            if (!isRead)
                await TellUnreadable(token);
            if (!isRead || !ButtonLoadPassChat.CanOpen)
                throw new OperationCanceledException();
            var setter = new PassChatAdvModeSetter(title);
            setter.CreatePassChatMessageList(converter.GetPassChatDataList());
            await button.Open(setter, token);
        }
        finally
        {
            converter.IsStartPassChat = false;
        }
    }

    public static Task TellUnreadable(CancellationToken token) => Dialogs.Tell(Text("PASSCHAT_TITLE"), Text("PASSCHAT_UNREADABLE"), token);
}
