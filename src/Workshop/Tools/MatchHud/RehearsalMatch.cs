/*
 * Builds a whole match from the card table and plays it at once, so the teams and the plays can be
 * read as soon as the constructor returns. The ranked cards are cut in two: the first slice
 * becomes the user's members through Own, the second becomes the rival through Target. Both take
 * their card values from Lent, so the sides differ only in their cards and team powers. The teams
 * must be filled before the simulation, which takes both.
 */
using QV.Match;
using QV.Match.Skill;
using QV.Match.Team;
using MatchType = QV.Api.MatchType;

namespace QV.Tools;

/// <summary>A simulated match between two teams of the rarest cards. It needs no player.</summary>
public sealed class RehearsalMatch
{
    public RehearsalMatch(MatchType type)
    {
        var context = new MatchContext(DatabaseManager.Instance, type);
        int size = context.IsDoubles ? QVConstants.Match.InGame.EVENT_TEAM_MEMBER_MAX : QVConstants.Match.InGame.TEAM_MEMBER_MAX;
        // Sorting first lets DistinctBy keep the rarest card of each character. At least twice the
        // team size must remain, or the slices below throw.
        CardMaster[] cards =
        [
            .. context
                .Tables.CardMasterTable.Rows.OrderByDescending(static card => card.Rarity)
                .DistinctBy(static card => card.CharacterId),
        ];
        User = context.IsDoubles ? new EventDoublesMatchUserTeam() : new MatchUserTeam();
        User.SetDeck("しおかぜ", new(9000, 9000, 9000, 900, 60));
        User.SetStartingMembers(cards[..size].Select((card, i) => Own(context, card, i)));
        Rival = context.IsDoubles ? new EventDoublesMatchEnemyTeam() : new MatchEnemyTeam();
        Rival.Initialize(context, Target(cards[size..(2 * size)]), User, isClassUpBattle: false);
        // Both sides score in it, so that the history has rows of either.
        int seed = 0;
        // Tries seeds from 1 and stops at the first match whose last play has goals for both
        // sides. After seed 99 the last try is kept, whatever its score.
        do
        {
            Simulation = new(context, User, Rival, ++seed, 4);
            Simulation.Play();
        } while (seed < 99 && Simulation.Plays[^1] is not { UserGoalCount: > 0, RivalGoalCount: > 0 });
    }

    public UserTeamBase User { get; }
    public EnemyTeamBase Rival { get; }
    public MatchSimulation Simulation { get; }

    public static List<SkillActivation> SkillsOf(BasePlayerData member) =>
        [
            .. CardSkill
                .GetSkills(new(DatabaseManager.Instance, MatchType.EVENT_DOUBLES), member)
                .Select(static skill => new SkillActivation(skill)),
        ];

    /// <summary>
    /// Passes the card through JSON to turn the rival's card type into the one that the user's
    /// player data needs. Place 0 is the captain.
    /// </summary>
    static MatchPlayerData Own(MatchContext context, CardMaster card, int place) =>
        new(
            context,
            new(new()),
            new(WireJson.Read<UCardVO>(WireJson.Write(Lent(card)))),
            isCaptain: place == 0,
            place == QVConstants.Match.InGame.TEAM_MEMBER_MAX - 1 ? MatchConst.MatchFormation.Goleiro : MatchConst.MatchFormation.Field
        );

    /// <summary>
    /// The total power is the sum of the four parts: 3 * 8500 + 900 = 26400. Change them together.
    /// </summary>
    static LeagueTargetVO Target(CardMaster[] cards) =>
        new()
        {
            user_name = "港の監督",
            deck_name = "レッドタイド",
            captain_card_id = cards[0].Id,
            power = 26400,
            power_offense = 8500,
            power_defense = 8500,
            power_physical = 8500,
            power_mental = 900,
            starting_cards = [.. cards.Select(Lent)],
        };

    static LeagueCardInfoVO Lent(CardMaster card) =>
        new()
        {
            card_id = card.Id,
            card_level = 40,
            status_offense = 1800,
            status_defense = 1700,
            status_physical = 1750,
            status_mental = 180,
            captain_skill_id = card.CaptainSkillId_3,
            normal_skill_id = card.NormalSkillId_3,
            captain_skill_level = 3,
            normal_skill_level = 3,
            event_skill_level = 1,
        };
}
