using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>One conversation with each player, and with anybody else who has written, such as the guide.</summary>
public sealed class PassChatCharacterModel() : PassChatModelBase(PassChatType.Character)
{
    protected override void InitializeTopCellData() =>
        PassChatTopCellDataList = [
            .. Tables
                .CharacterMasterTable.Rows.Where(character => character.IsShow == 1 || RoomOf(PassChatType, character.Id) != null)
                .Select(character => new PassTopCellData
                {
                    Label = character.FullName,
                    LocationId = character.Id,
                    PassChatType = PassChatType,
                    MemberCharaIdList = [character.Id],
                }),
        ];
}
