/*
 * Turns the list held at the time of Play into one tween sequence: a pause, then one message added
 * to the list view and scrolled to, and so on. SetList therefore has to come before Play; a later
 * SetList does not change a sequence already built.
 */
namespace QV.PassChat;

/// <summary>Lets the unread messages of a conversation arrive one by one.</summary>
public sealed class PassChatAutoPlayUnit(PassChatMessageListView list) : Component
{
    IReadOnlyList<PassChatMessageCellData> playMessageList = [];
    Tween? playRoutine;

    public bool IsPlayListEmpty => playMessageList.Count == 0;

    public void SetList(IReadOnlyList<PassChatMessageCellData> messages) => playMessageList = messages;

    public void Play()
    {
        var sequence = Tween.Sequence();
        foreach (var message in playMessageList)
            sequence.Gap(QVConstants.PassChat.PLAY_WAIT_MESSAGE_TIME).Call(() => Add(message));
        playRoutine = sequence.Start();
    }

    /// <summary>
    /// Emptying the list as well makes IsPlayListEmpty true again. Disabling the component ends up
    /// here too, so messages that have not arrived by then are dropped.
    /// </summary>
    public void Stop()
    {
        playRoutine?.Kill();
        playMessageList = [];
    }

    void Add(PassChatMessageCellData message)
    {
        list.AddNewMessage(message, isUserMessage: false, isAnimation: true);
        list.MoveScrollBarToBottom(isAnimation: true);
    }

    protected override void OnDisabled() => Stop();
}
