using QV.Home;
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>The state of the chat window: the tab, the open conversation, and the changes of protection that are not sent yet.</summary>
public sealed class PassChatModel
{
    public const float LandscapePortraitChangeDuration = 0.2f;

    public PassChatModel() =>
        ModelDictionary = new PassChatModelBase[] { new PassChatTeamModel(), new PassChatCharacterModel(), GroupModel }.ToDictionary(
            static model => model.PassChatType
        );

    public PassChatGroupModel GroupModel { get; } = new();
    public IReadOnlyDictionary<PassChatType, PassChatModelBase> ModelDictionary { get; }
    public PassChatType CurrentTabType { get; set; } = PassChatType.Team;
    public PassChatModelBase CurrentModel => ModelDictionary[CurrentTabType];

    /// <summary>The list of conversations shows, not one of them.</summary>
    public bool IsChatTop { get; set; }
    public PassChatAdvModeSetter? AdvModeSetter { get; set; }
    public bool IsAdvMode => AdvModeSetter != null;

    public int ChatLocationId { get; private set; }
    public List<PassChatMessageCellData> ChatPassChatMessageDataList { get; private set; } = [];

    /// <summary>The server knows messages by their place in the conversation, counted from 1.</summary>
    public List<int> ProtectMessageNumberList { get; } = [];
    public List<int> UnprotectMessageNumberList { get; } = [];

    public void Enter(int locationId, IEnumerable<PassChatMessageCellData> messages)
    {
        ChatLocationId = locationId;
        ChatPassChatMessageDataList = [.. messages];
        ProtectMessageNumberList.Clear();
        UnprotectMessageNumberList.Clear();
    }

    /// <summary>Switches a message's protection. False when the conversation has as many protected messages as it may.</summary>
    public bool ToggleProtect(PassChatMessageCellData message)
    {
        int number = ChatPassChatMessageDataList.IndexOf(message) + 1;
        if (number == 0)
            return true;
        if (!message.IsProtect && ChatPassChatMessageDataList.Count(static other => other.IsProtect) >= MAX_PROTECT_MESSAGE)
            return false;
        var (undone, wished) = message.IsProtect
            ? (ProtectMessageNumberList, UnprotectMessageNumberList)
            : (UnprotectMessageNumberList, ProtectMessageNumberList);
        if (!undone.Remove(number))
            wished.Add(number);
        message.IsProtect = !message.IsProtect;
        return true;
    }

    /// <summary>Null when nothing has changed.</summary>
    public PassChatMessageProtectRequestVO? PendingProtection =>
        ProtectMessageNumberList.Count + UnprotectMessageNumberList.Count == 0
            ? null
            : new()
            {
                passchat_type = (int)CurrentTabType,
                location_id = ChatLocationId,
                protect_message_numbers = [.. ProtectMessageNumberList],
                unprotect_message_numbers = [.. UnprotectMessageNumberList],
            };
}
