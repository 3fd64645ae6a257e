/*
 * Holds what one chat bubble shows: a text, a picture, or a stamp looked up by a master row. The
 * first constructor is the base the other two chain to, and they pass an empty Message when a
 * picture takes the text's place. Only IsProtect and IsRead can change after construction;
 * PassChatModel.ToggleProtect flips the former.
 */
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>One message of a conversation.</summary>
public sealed class PassChatMessageCellData
{
    public PassChatMessageCellData(int charaId, string message, bool isProtect, bool isNoUseCharInfo, bool isShowProtectIcon)
    {
        CharaId = charaId;
        Message = message;
        IsProtect = isProtect;
        IsNoUseCharInfo = isNoUseCharInfo;
        IsShowProtectIcon = isShowProtectIcon;
    }

    public PassChatMessageCellData(
        int charaId,
        string picturePath,
        Vector2 pictureSize,
        bool isProtect,
        bool isNoUseCharInfo,
        bool isShowProtectIcon,
        int imageType,
        string? stillPath,
        Vector2 stillSize
    )
        : this(charaId, "", isProtect, isNoUseCharInfo, isShowProtectIcon)
    {
        PicturePath = picturePath;
        PictureSize = pictureSize;
        ImageType = imageType;
        StillPath = stillPath;
        StillSize = stillSize;
    }

    public PassChatMessageCellData(PasschatMessageMaster master, bool isProtect, bool isRead)
        : this(master.CharacterId, master.StampId == 0 ? master.Message : "", isProtect, isNoUseCharInfo: false, isShowProtectIcon: true)
    {
        MessageId = master.Id;
        IsWait = master.IsWait != 0;
        IsRead = isRead;
        // A stamp id that the table does not know leaves PicturePath null while Message is already
        // empty, so the cell then counts as a text without words.
        if (master.StampId != 0 && DatabaseManager.Instance.PasschatStampMasterTable.FindById(master.StampId) is { } stamp)
        {
            PicturePath = stamp.StampResource;
            PictureSize = new(PICTURE_SIZE);
        }
    }

    /// <summary>0 for a line of a script.</summary>
    public int MessageId { get; }
    public int CharaId { get; }
    public string Message { get; }
    public bool IsShowProtectIcon { get; }
    public bool IsProtect { get; set; }

    /// <summary>Null for a text.</summary>
    public string? PicturePath { get; }
    public Vector2 PictureSize { get; }
    public string? StillPath { get; }
    public Vector2 StillSize { get; }
    public bool IsNoUseCharInfo { get; }

    /// <summary>It was read before this opening.</summary>
    public bool IsRead { get; set; }
    public bool IsWait { get; }
    public int ImageType { get; }

    /// <summary>
    /// A stamp from a master row never expands, because that constructor leaves StillPath null. The
    /// type, the picture and a non-empty still path must all be present.
    /// </summary>
    public bool CanExpand => PicturePath != null && ImageType == PassChatImageType.STILL && !string.IsNullOrEmpty(StillPath);
}
