/*
 * Builds the rival's starters from a server record, and takes the totals from that record instead
 * of adding up the cards. Initialize stores the record, settles the uniforms for the whole team,
 * then makes one MatchEnemyData for each entry of Starters, which each concrete team defines for
 * its kind of match. The user's team needs its starters before that, since the choice of uniform
 * compares the two sides.
 */
using static QV.Match.MatchConst;

namespace QV.Match.Team;

/// <summary>The rival's side, from the record that the server sends.</summary>
public abstract class EnemyTeamBase : MatchTeam
{
    /// <summary>
    /// The beginning of the colour code that marks the costume worn when the school uniform is not.
    /// </summary>
    const string SecondColors = "02";

    protected LeagueTargetVO Target { get; private set; } = new();

    public override bool IsUserSide => false;
    public override int TeamTotalOffense => Target.power_offense;
    public override int TeamTotalDefense => Target.power_defense;
    public override int TeamTotalPhysical => Target.power_physical;
    public override int TeamTotalMental => Target.power_mental;
    public override int TeamTotalParam => Target.power;

    /// <summary>Name and totals follow the new record; the members stay.</summary>
    public void SetBattleStartTarget(LeagueTargetVO target) => Target = target;

    public void Initialize(MatchContext context, LeagueTargetVO target, IMatchTeam userTeam, bool isClassUpBattle)
    {
        // Must come first, because Starters reads Target.
        Target = target;
        // One answer serves the whole team: a single clash with the user's side takes the school
        // uniform from all rivals.
        bool isSchool = IsValidSchoolUniform(context.Tables, target.starting_cards, userTeam, isClassUpBattle);
        SetStartingMembers(
            Starters.Select(starter => new MatchEnemyData(
                context,
                starter.Card,
                GetUniformId(context.Tables, starter.Card.card_id, isSchool),
                starter.IsCaptain,
                starter.Formation
            ))
        );
    }

    protected abstract IEnumerable<(LeagueCardInfoVO Card, bool IsCaptain, MatchFormation Formation)> Starters { get; }

    /// <summary>Rivals wear their school's uniform in a class-up battle, unless one would look like his double on the user's side.</summary>
    public static bool IsValidSchoolUniform(
        IMasterTables tables,
        IReadOnlyList<LeagueCardInfoVO> member,
        IMatchTeam userTeam,
        bool isClassUp
    ) =>
        isClassUp
        && !userTeam.StartingMembers.Any(own =>
            member.Any(card => CharacterOf(tables, card.card_id) == own.CharacterId)
            && own.UniformId == SchoolUniform(tables, own.CharacterId)?.Id
        );

    /// <summary>0 for a character who has no such costume.</summary>
    public static int GetUniformId(IMasterTables tables, int targetCard, bool isSchoolUniform)
    {
        int character = CharacterOf(tables, targetCard);
        var worn = isSchoolUniform ? SchoolUniform(tables, character) : null;
        // Also serves a rival who should wear the school uniform but whose character has none.
        worn ??= tables
            .Costume_3dMasterTable.FindByCharacterId(character)
            .FirstOrDefault(static row => row.CosColorCode.StartsWith(SecondColors, StringComparison.Ordinal));
        return worn?.Id ?? 0;
    }

    /// <summary>
    /// Null when the character has no such costume. IsValidSchoolUniform then sees no clash, as a
    /// uniform id never equals null, and GetUniformId falls back to the other costume.
    /// </summary>
    static Costume_3dMaster? SchoolUniform(IMasterTables tables, int character) =>
        tables
            .Costume_3dMasterTable.FindByCharacterId(character)
            .FirstOrDefault(static row => row.UniformType == QVConstants.Match.InGame.SCHOOL_UNIFORM_TYPE);

    /// <summary>
    /// An unknown card throws, as it does in the constructor of BasePlayerData.
    /// </summary>
    static int CharacterOf(IMasterTables tables, int card) =>
        tables.CardMasterTable.FindById(card)?.CharacterId ?? throw new InvalidDataException($"There is no card {card}");
}

/// <summary>A league rival. The last starter keeps goal.</summary>
public sealed class MatchEnemyTeam : EnemyTeamBase
{
    public override string DeckName => Target.deck_name;

    protected override IEnumerable<(LeagueCardInfoVO Card, bool IsCaptain, MatchFormation Formation)> Starters
    {
        get
        {
            var cards = Target.starting_cards;
            // Throws unless exactly one starting card has the captain's id.
            var captain = cards.Single(card => card.card_id == Target.captain_card_id);
            return cards.Select(card => (card, card == captain, card == cards[^1] ? MatchFormation.Goleiro : MatchFormation.Field));
        }
    }
}

/// <summary>A two-on-two rival: the first two cards play, and the team goes by its manager's name.</summary>
public sealed class EventDoublesMatchEnemyTeam : EnemyTeamBase
{
    public override string DeckName => Target.user_name;
    public override string TeamName => Target.deck_name;

    /// <summary>
    /// Throws when the record has fewer cards than the limit. Nobody is marked as captain, yet all
    /// bring their captain skills, because CardSkill.GetSkills also goes by context.IsDoubles.
    /// </summary>
    protected override IEnumerable<(LeagueCardInfoVO Card, bool IsCaptain, MatchFormation Formation)> Starters =>
        Target.starting_cards[..QVConstants.Match.InGame.EVENT_TEAM_MEMBER_MAX].Select(static card => (card, false, MatchFormation.Field));
}
