/*
 * Adds the strength of the lent card to that of the deck and builds the user's players from owned
 * cards. Initialize of the concrete team sets the deck's name and power and then the starters.
 * SetCooperation must follow it, as it goes through those starters. The assist is set separately
 * and counts in the totals, but never becomes a member.
 */
using static QV.Match.MatchConst;

namespace QV.Match.Team;

/// <summary>The user's side: a deck and the card that was lent to it.</summary>
public abstract class UserTeamBase : MatchTeam
{
    string name = "";
    DeckPower deck;
    /// <summary>
    /// All zero until an assist is set, so the totals can add it without a check.
    /// </summary>
    DeckPower assist;

    public override bool IsUserSide => true;
    public override string DeckName => name;
    public override int TeamTotalOffense => deck.Offense + assist.Offense;
    public override int TeamTotalDefense => deck.Defense + assist.Defense;
    public override int TeamTotalPhysical => deck.Physical + assist.Physical;
    public override int TeamTotalMental => deck.Mental + assist.Mental;
    public override int TeamTotalParam => deck.Sum + assist.Sum;
    public LeagueCardInfoVO? AssistCard { get; private set; }
    public int AverageCooperationLevel { get; set; }

    public void SetDeck(string deckName, DeckPower power)
    {
        name = deckName;
        deck = power;
    }

    /// <summary>Without an assist the totals are the deck's own.</summary>
    public void SetAssistCardInfo(LeagueCardInfoVO? card)
    {
        AssistCard = card;
        assist =
            card == null
                ? default
                : new(card.status_offense, card.status_defense, card.status_physical, card.status_mental, card.CorrectMental);
    }

    /// <param name="levels">By character id: how well he plays with each of the others.</param>
    public void SetCooperation(IReadOnlyDictionary<int, Dictionary<int, int>> levels)
    {
        // A character without an entry gets a single level of 0, which makes his average 0 instead
        // of keeping the initial 1.
        foreach (var member in StartingMembers)
            member.SetMemberCooperation(levels.GetValueOrDefault(member.CharacterId) ?? new() { [0] = 0 });
        // Has to follow the loop, since it averages what the members have just computed.
        CalcAverageCooperationLevel();
    }

    /// <summary>
    /// The fraction is cut a second time here: member averages of 3, 4, 4, 4 and 4 give 3. A team
    /// without starters throws.
    /// </summary>
    public void CalcAverageCooperationLevel() =>
        AverageCooperationLevel = (int)StartingMembers.Average(static member => member.AverageCooperationLevel);

    /// <summary>
    /// Throws unless the user owns the card exactly once.
    /// </summary>
    protected static MatchPlayerData Owned(MatchContext context, UserGetDO user, int cardId, bool isCaptain, MatchFormation formation) =>
        new(context, user, user.Card.Values.Single(card => card.CardId == cardId), isCaptain, formation);
}

/// <summary>The user's league team. The last starter keeps goal.</summary>
public sealed class MatchUserTeam : UserTeamBase
{
    public void Initialize(MatchContext context, UserGetDO user, UDeckDO deck)
    {
        var ids = deck.StartingMemberCardIdList;
        // CaptainNumber counts from 1, so 1 means the first id and 0 would throw.
        int captain = ids[deck.CaptainNumber - 1];
        SetDeck(deck.Name ?? "", DeckUtility.CalcParameter(ids, deck.BenchMemberCaredIdList, user));
        SetStartingMembers(
            ids.Select(id => Owned(context, user, id, id == captain, id == ids[^1] ? MatchFormation.Goleiro : MatchFormation.Field))
        );
        // An id of 0 is an empty place on the bench and is skipped, since no card could be found
        // for it.
        BenchMembers =
        [
            .. deck.BenchMemberCaredIdList.Where(static id => id != 0).Select(id => Owned(context, user, id, false, MatchFormation.Bench)),
        ];
    }
}

/// <summary>The user's two-on-two team: no captain, no goalkeeper. Its bench counts in the totals only.</summary>
public sealed class EventDoublesMatchUserTeam : UserTeamBase
{
    public void Initialize(MatchContext context, UserGetDO user, UEventDoublesDeckDO deck)
    {
        SetDeck(deck.Name ?? "", DeckUtility.CalcParameter(deck.StartingMemberCardIdList, deck.BenchMemberCaredIdList, user));
        // With all on the field, Goleiro is null. BenchMembers stays empty, so a skill that needs
        // its owner on the bench does not come into force outside the tutorial.
        SetStartingMembers(deck.StartingMemberCardIdList.Select(id => Owned(context, user, id, false, MatchFormation.Field)));
    }
}
