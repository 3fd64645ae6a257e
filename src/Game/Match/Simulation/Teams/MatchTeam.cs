/*
 * Keeps the starters in team order, together with the state that changes during play: who has the
 * ball and who is left out of the next draws. Derived teams supply the names, the totals and the
 * members. SetStartingMembers has to run first, because the ball, the beaten player and the
 * lookups all go by card or character among the stored starters.
 */
using static QV.Match.MatchConst;

namespace QV.Match.Team;

/// <summary>What all teams do alike: the ball, the beaten player and the lookups.</summary>
public abstract class MatchTeam : IMatchTeam
{
    public abstract bool IsUserSide { get; }
    public abstract string DeckName { get; }
    public virtual string TeamName => DeckName;
    public IReadOnlyList<BasePlayerData> StartingMembers { get; private set; } = [];
    public IReadOnlyList<BasePlayerData> BenchMembers { get; protected set; } = [];
    public abstract int TeamTotalOffense { get; }
    public abstract int TeamTotalDefense { get; }
    public abstract int TeamTotalPhysical { get; }
    public abstract int TeamTotalMental { get; }
    public abstract int TeamTotalParam { get; }
    public BasePlayerData? HavingBallPlayer { get; private set; }
    public BasePlayerData? IgnoreLotteryPlayer { get; private set; }
    public bool IsFirstKickOff { get; set; }

    /// <summary>
    /// Copies the sequence at once, so a lazy query creates each player a single time and every
    /// lookup returns the same objects.
    /// </summary>
    public void SetStartingMembers(IEnumerable<BasePlayerData> members) => StartingMembers = [.. members];

    public void ResetHavingBallCharacter() => HavingBallPlayer = null;

    /// <summary>
    /// An id that no starter has leaves nobody with the ball.
    /// </summary>
    public void SetHavingBallCharacter(int cardId) => HavingBallPlayer = GetCharacterData(cardId);

    /// <summary>
    /// Frees the former player before marking the new one, so at most one starter is left out at a
    /// time. A non-negative id that no starter has throws.
    /// </summary>
    public void SetNextLotteryIgnore(int cardId)
    {
        IgnoreLotteryPlayer?.IgnoreLottery = false;
        IgnoreLotteryPlayer = cardId < 0 ? null : StartingMembers.Single(member => member.CardId == cardId);
        IgnoreLotteryPlayer?.IgnoreLottery = true;
    }

    /// <summary>
    /// Null when no starter has the card; two starters with the same card would throw.
    /// </summary>
    public BasePlayerData? GetCharacterData(int cardId) => StartingMembers.SingleOrDefault(member => member.CardId == cardId);

    public BasePlayerData? FindCardFromCharacterId(int characterId) =>
        StartingMembers.SingleOrDefault(member => member.CharacterId == characterId);

    public bool IsExistTeam(int cardId) => GetCharacterData(cardId) != null;

    /// <summary>
    /// Null entries in ignored exclude nobody, so a caller can pass HavingBallPlayer unchecked.
    /// IgnoreLottery plays no part here, unlike in FormationPositionType.
    /// </summary>
    public List<BasePlayerData> GetPlayerFromCardType(CardPositionType cardType, params BasePlayerData?[] ignored) =>
        [.. StartingMembers.Where(member => member.PositionType == cardType && !ignored.Contains(member))];

    /// <summary>
    /// A type stays in the list as long as one member of that type can still be drawn, even if
    /// another of the same type is left out.
    /// </summary>
    public List<CardPositionType> FormationPositionType(MatchFormation ignorePosition, int ignoreCardId = -1) =>
        [
            .. StartingMembers
                .Where(member => !member.IgnoreLottery && member.FieldPosition != ignorePosition && member.CardId != ignoreCardId)
                .Select(static member => member.PositionType)
                .Distinct(),
        ];

    public List<BasePlayerData> FormationPositionPlayerData(MatchFormation targetFormation) =>
        [.. StartingMembers.Where(member => member.FieldPosition == targetFormation)];
}
