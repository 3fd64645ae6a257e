using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>One conversation with each character.</summary>
public sealed class PassChatCharacterModel() : PassChatModelBase(PassChatType.Character)
{
    protected override void InitializeTopCellData() =>
        PassChatTopCellDataList = [
            .. Tables
                .CharacterMasterTable.Rows.Where(static character => character.IsShow == 1)
                .Select(character => new PassTopCellData
                {
                    Label = character.FullName,
                    LocationId = character.Id,
                    PassChatType = PassChatType,
                    MemberCharaIdList = [character.Id],
                }),
        ];
}
