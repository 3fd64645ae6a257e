using static QV.Match.MatchConst;

namespace QV.Match.Team;

/// <summary>One side of a match. All lookups search the starters, in team order.</summary>
public interface IMatchTeam
{
    bool IsUserSide { get; }
    string DeckName { get; }

    /// <summary>What the team is called beside its manager.</summary>
    string TeamName { get; }
    IReadOnlyList<BasePlayerData> StartingMembers { get; }

    /// <summary>Only the user's league team has a bench.</summary>
    IReadOnlyList<BasePlayerData> BenchMembers { get; }
    int TeamTotalOffense { get; }
    int TeamTotalDefense { get; }
    int TeamTotalPhysical { get; }
    int TeamTotalMental { get; }
    int TeamTotalParam { get; }
    BasePlayerData? HavingBallPlayer { get; }
    BasePlayerData? IgnoreLotteryPlayer { get; }
    bool IsFirstKickOff { get; set; }

    /// <summary>Null in a two-on-two match.</summary>
    BasePlayerData? Goleiro => StartingMembers.FirstOrDefault(static member => member.IsGoleiro);
    List<BasePlayerData> FieldPlayers => FormationPositionPlayerData(MatchFormation.Field);

    void ResetHavingBallCharacter();
    void SetHavingBallCharacter(int cardId);

    /// <summary>Leaves one member out of the next draws of a position; a negative id leaves nobody out.</summary>
    void SetNextLotteryIgnore(int cardId);
    BasePlayerData? GetCharacterData(int cardId);
    BasePlayerData? FindCardFromCharacterId(int characterId);
    bool IsExistTeam(int cardId);
    List<BasePlayerData> GetPlayerFromCardType(CardPositionType cardType, params BasePlayerData?[] ignored);

    /// <summary>The positions that can still be drawn, in the order of their first appearance.</summary>
    List<CardPositionType> FormationPositionType(MatchFormation ignorePosition, int ignoreCardId = -1);
    List<BasePlayerData> FormationPositionPlayerData(MatchFormation targetFormation);
}
