/*
 * Builds sample data for league screens from the player's own cards, without asking the server.
 * Cards picks and converts them; Assist and Opponent each use its result, and Confirmation joins
 * the two into the arguments of the confirmation screen. The player's data must be loaded, with
 * cards of at least five different characters for an opponent.
 */
using QV.Temporary;

namespace QV.Tools;

/// <summary>An assist and an opponent made of the player's own cards, for screens that are opened by themselves.</summary>
public static class LeagueSamples
{
    const int Starters = 5;

    /// <summary>
    /// Takes cards from the end of the collection, one for each character, because DistinctBy keeps
    /// the first it meets. Cards without a master entry share the key null, so at most one of them
    /// gets in. The result is shorter than count when the player has too few characters.
    /// </summary>
    static LeagueCardInfoVO[] Cards(int count) =>
        [
            .. ProxyBase
                .Data!.Card.Values.Reverse()
                .DistinctBy(static card => card.MstCard?.CharacterId)
                .Take(count)
                .Select(static card => new LeagueCardInfoVO
                {
                    card_id = card.CardId,
                    card_level = card.CardLevel,
                    captain_skill_id = card.CaptainSkillId,
                    captain_skill_level = card.CaptainSkillLevel,
                    normal_skill_id = card.NormalSkillId,
                    normal_skill_level = card.NormalSkillLevel,
                    status_offense = card.StatusOffense,
                    status_defense = card.StatusDefense,
                    status_physical = card.StatusPhysical,
                    status_mental = card.StatusMental,
                }),
        ];

    public static AssistResponseVO Assist() =>
        new()
        {
            id = "npc_1",
            user_name = "助っ人",
            captain_card_info = Cards(1)[0],
        };

    /// <summary>His names are as long as names can be.</summary>
    public static LeagueTargetVO Opponent()
    {
        // Asks for eight: five starters and up to three for the bench. With exactly five the bench
        // is empty; with fewer the slice for the starters throws.
        var cards = Cards(Starters + 3);
        var starters = cards[..Starters];
        // The captain is the second starter, since the first is the card that Assist takes. The
        // totals count the starters and leave out the bench.
        return new()
        {
            user_name = "向こう岸から来た十一人目の男",
            user_rank = 199,
            deck_name = "向こう岸イレブン引く六と愉快な控えの選手たち",
            captain_card_id = starters[1].card_id,
            target_grade = 2,
            power = starters.Sum(static card => card.Power),
            power_offense = starters.Sum(static card => card.status_offense),
            power_defense = starters.Sum(static card => card.status_defense),
            power_physical = starters.Sum(static card => card.status_physical),
            power_mental = starters.Sum(static card => card.status_mental),
            starting_cards = starters,
            bench_cards = cards[Starters..],
        };
    }

    /// <summary>Also chooses the main deck, as the opponent selection would.</summary>
    public static MatchBattleConfirmArgs Confirmation()
    {
        // Changes state shared with the match screens, not just the returned value.
        TemporaryVariable.Match.CurrentDeckNo = ProxyBase.User!.MainDeckNumber;
        return new(Opponent(), Assist(), IsClassUp: false);
    }
}
