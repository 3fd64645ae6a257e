/*
 * Supplies the team tab with one row for each team of the master table; the base class then adds
 * badges, last messages and the order. Members come from the main deck, the first practice deck or
 * the team's own id list, depending on the team type.
 */
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>The teams' conversations. Two of them follow the player's decks.</summary>
public sealed class PassChatTeamModel() : PassChatModelBase(PassChatType.Team)
{
    const int FirstTeamNumber = 1;

    protected override void InitializeTopCellData() =>
        PassChatTopCellDataList = [
            .. Tables.PasschatTeamMasterTable.Rows.Select(team => new PassTopCellData
            {
                Label = team.Name,
                LocationId = team.Id,
                PassChatType = PassChatType,
                MemberCharaIdList = [.. GetCharaIdList(team)?.Where(static id => id != 0) ?? []],
            }),
        ];

    /// <summary>
    /// Null when the deck is missing, which the caller turns into an empty list. A card the table
    /// does not know yields 0, which the caller filters out.
    /// </summary>
    static IEnumerable<int>? GetCharaIdList(PasschatTeamMaster team) =>
        team.TeamType switch
        {
            MATCH_CHAT_TEAM_TYPE => ProxyBase
                .Data?.Deck.Values.FirstOrDefault(static deck => deck.Number == ProxyBase.User?.MainDeckNumber)
                ?.StartingMemberCardIdList.Select(static card => Tables.CardMasterTable.FindById(card)?.CharacterId ?? 0),
            PRACTICE_CHAT_TEAM_TYPE => ProxyBase
                .Data?.PracticeDeck.Values.FirstOrDefault(static deck => deck.Number == FirstTeamNumber)
                ?.CharacterIds,
            _ => Ids(team.CharacterIds),
        };
}
