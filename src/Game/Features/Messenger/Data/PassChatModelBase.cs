/*
 * Builds the rows of one messenger tab and turns the player's stored id lists into messages.
 * UpdateModel drives it: a subclass first fills PassChatTopCellDataList from its own source, then
 * the shared step adds unread count and last message from the matching room and sorts. Rooms hold
 * their messages as comma-separated ids, which the static helpers split, parse and look up in the
 * message table.
 */
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>The conversations of one tab, with their badges and their order.</summary>
public abstract class PassChatModelBase(PassChatType passChatType)
{
    public const char MESSAGE_PROTECT_MARK = '#';

    /// <summary>The action type of stories that only the server releases.</summary>
    public const int BirthdayAction = 3;

    public PassChatType PassChatType => passChatType;
    public IReadOnlyList<PassTopCellData> PassChatTopCellDataList { get; protected set; } = [];
    public bool HasBadge => PassChatTopCellDataList.Any(static row => row.BadgeAmount > 0);

    protected static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>The rows are built anew, because decks change and new writers appear.</summary>
    public void UpdateModel()
    {
        // The rows must exist first, because the second step only fills in and reorders what it
        // finds in the list.
        InitializeTopCellData();
        UpdateTopCellData();
    }

    protected abstract void InitializeTopCellData();

    protected virtual void UpdateTopCellData()
    {
        foreach (var row in PassChatTopCellDataList)
        {
            var room = RoomOf(passChatType, row.LocationId);
            string[] unread = Entries(room?.UnreadMessageIds);
            row.BadgeAmount = unread.Length;
            // The last unread entry wins, and the last read one serves when nothing is unread.
            // With unread "12,#15" the badge is 2 and message 15 is shown; with no unread and read
            // "7,8" it is message 8. Without either, the empty string fails to parse and
            // LastMessage is null.
            row.LastMessage = CreatePassChatMessageCellData(
                unread.LastOrDefault() ?? Entries(room?.ReadMessageIds).LastOrDefault() ?? "",
                false
            );
        }
        ShowSorted(PassChatTopCellDataList);
    }

    /// <summary>
    /// Only whether a badge exists counts, not its amount. With all else equal, locations 1, 2 and
    /// 3 with badges 0, 1 and 5 come out as 2, 3, 1.
    /// </summary>
    protected void ShowSorted(IEnumerable<PassTopCellData> rows) =>
        PassChatTopCellDataList = [
            .. rows.OrderByDescending(static row => row.IsStoryRelease)
                .ThenByDescending(static row => row.BadgeAmount != 0)
                .ThenByDescending(static row => row.ActionType == BirthdayAction)
                .ThenBy(static row => row.LocationId),
        ];

    /// <summary>Null when nobody has written there yet.</summary>
    public static List<PassChatMessageCellData>? GetReadMessageCellDataList(PassChatType type, int locationId) =>
        RoomOf(type, locationId) is { } room ? Messages(room.ReadMessageIds, isRead: true) : null;

    public static List<PassChatMessageCellData>? GetUnreadMessageCellDataList(PassChatType type, int locationId) =>
        RoomOf(type, locationId) is { } room ? Messages(room.UnreadMessageIds, isRead: false) : null;

    /// <summary>Null for an entry that names no message.</summary>
    public static PassChatMessageCellData? CreatePassChatMessageCellData(string messageIdString, bool isRead)
    {
        // The mark is cut off before parsing, so "#15" is protected message 15 and "15" the same
        // message unprotected.
        bool isProtect = messageIdString.StartsWith(MESSAGE_PROTECT_MARK);
        return
            int.TryParse(messageIdString.AsSpan(isProtect ? 1 : 0), out int id)
            && Tables.PasschatMessageMasterTable.FindById(id) is { } master
            ? new(master, isProtect, isRead)
            : null;
    }

    /// <summary>The numbers of a comma-separated list; none when one of them is malformed.</summary>
    protected static int[] Ids(string? list)
    {
        // A malformed entry becomes -1, and one -1 empties the whole result: "3,x,5" gives no ids,
        // not 3 and 5.
        int[] ids = [.. Entries(list).Select(static entry => int.TryParse(entry, out int id) ? id : -1)];
        return ids.Contains(-1) ? [] : ids;
    }

    /// <summary>
    /// Stored order is kept, and entries that name no message are dropped.
    /// </summary>
    static List<PassChatMessageCellData> Messages(string? list, bool isRead) =>
        [.. Entries(list).Select(entry => CreatePassChatMessageCellData(entry, isRead)).OfType<PassChatMessageCellData>()];

    static string[] Entries(string? list) => list?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>
    /// Null as well while no player data is loaded.
    /// </summary>
    protected static UPasschatDO? RoomOf(PassChatType type, int locationId) =>
        ProxyBase.Data?.Passchat.Values.FirstOrDefault(row => row.PasschatType == (int)type && row.LocationId == locationId);
}
