/*
 * Converts script lines into chat messages and holds them in two lists, one shown at the start and
 * one played tap by tap. The conversion is static and keeps no state, so the group stories use it
 * for their scripts as well.
 */
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>The messages of a scripted conversation that the chat window is to play.</summary>
public sealed class PassChatAdvModeSetter(string advTitle)
{
    public string AdvTitle => advTitle;

    /// <summary>Each tap adds one of these.</summary>
    public IReadOnlyList<PassChatMessageCellData> PlayMessageList { get; private set; } = [];

    /// <summary>These are there from the start.</summary>
    public IReadOnlyList<PassChatMessageCellData> StartMessageList { get; private set; } = [];

    /// <summary>
    /// Ascending and without duplicates, from the played messages only; speakers found just in the
    /// start list are missing. Id 0 is not filtered out here.
    /// </summary>
    public IReadOnlyList<int> MemberIdList => [.. PlayMessageList.Select(static message => message.CharaId).Distinct().Order()];

    public void CreatePassChatMessageList(IEnumerable<PassChatAdvCellData> dataList) =>
        PlayMessageList = [.. dataList.Select(PassChatAdvDataToPassChatData)];

    public void CreatePassChatStartMessageList(IEnumerable<PassChatAdvCellData> dataList) =>
        StartMessageList = [.. dataList.Select(PassChatAdvDataToPassChatData)];

    public static PassChatMessageCellData PassChatAdvDataToPassChatData(PassChatAdvCellData data)
    {
        // A null or empty path makes a text message; otherwise the path wins and the message text
        // is not used.
        if (data.PictureResourcesPath is not { Length: > 0 } path)
            return new(data.CharaId, data.Message, data.IsProtect, data.IsNoUseCharInfo, isShowProtectIcon: false);
        // Only stills bring their own size and a separate large picture. Other pictures get a
        // square of PICTURE_SIZE and no still path.
        var (size, still, stillSize) =
            data.PictureType == PassChatImageType.STILL
                ? (data.PictureSize, data.StillResourcesPath, data.StillSize)
                : (new Vector2(PICTURE_SIZE), null, Vector2.Zero);
        return new(
            data.CharaId,
            path,
            size,
            data.IsProtect,
            data.IsNoUseCharInfo,
            isShowProtectIcon: false,
            data.PictureType,
            still,
            stillSize
        );
    }
}
