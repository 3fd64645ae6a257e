/*
 * Joins one row of the skill tables to its owner and answers three questions about it: whether it
 * may take effect now, whom it reaches and how much it adds. GetSkills and GetAssistSkills build
 * the skills of a card, and CardSkillManager draws among them. CardSkillManager.Activate asks
 * CheckCondition again on each call, because the cheer in the context can make a condition true
 * later in the match. SkillActivation then asks CheckTarget before it sums Effects. The rows are
 * read once, when the skill is built.
 */
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.Skill;

/// <summary>One skill of one card in a match: when it takes effect, on whom, and what it adds.</summary>
public sealed class CardSkill(MatchContext context, BasePlayerData owner, CardSkillMaster master, int skillLevel, bool isAssist = false)
{
    /// <summary>
    /// These two codes are what Value_1 of a Formation condition is compared with; any other value
    /// fails the condition.
    /// </summary>
    const int InStart = 1;
    const int OnBench = 2;
    /// <summary>
    /// Every row must hold, so a skill without condition rows passes CheckCondition at once.
    /// </summary>
    readonly CardSkillConditionMaster[] conditions =
    [
        .. context.Tables.CardSkillConditionMasterTable.FindByGroupId(master.ConditionGroupId),
    ];
    /// <summary>
    /// One accepting row is enough, so a skill without target rows reaches nobody.
    /// </summary>
    readonly CardSkillTargetMaster[] targets = [.. context.Tables.CardSkillTargetMasterTable.FindByGroupId(master.TargetGroupId)];

    public CardSkillMaster Master => master;
    public BasePlayerData BasePlayerData => owner;
    public bool IsAssist => isAssist;
    /// <summary>
    /// Stays empty when the tables have no effect for this level; the skill can then still come
    /// into force, but adds nothing.
    /// </summary>
    public IReadOnlyList<SkillEffect> Effects { get; } = SkillEffect.Create(context.Tables, master, skillLevel);

    /// <summary>A starter's skills. In a two-on-two match everybody brings his captain skill, and his event skill.</summary>
    public static IEnumerable<CardSkill> GetSkills(MatchContext context, BasePlayerData self) =>
        new[]
        {
            self.IsCaptain || context.IsDoubles ? Find(context, self, self.CaptainSkillId, self.CaptainSkillLevel) : null,
            CreateStoryEventCardSkill(context, self),
            Find(context, self, self.NormalSkillId, self.NormalSkillLevel),
            context.IsDoubles ? Find(context, self, self.EventSkillId, self.EventSkillLevel) : null,
        }.OfType<CardSkill>();

    /// <summary>The skill that the running story event grants to its featured cards.</summary>
    public static CardSkill? CreateStoryEventCardSkill(MatchContext context, BasePlayerData self) =>
        context.Tables.EventSkill(context.StoryEventId, self.CardId) is { } skill ? new(context, self, skill, self.LimitBreakCount) : null;

    /// <summary>
    /// The lent card brings its captain skill alone. Its owner object carries the user's team id,
    /// so CheckTarget lets the skill reach the user's players, although the owner is not among the
    /// starters. A missing card or an unknown skill id gives an empty list.
    /// </summary>
    public static IEnumerable<CardSkill> GetAssistSkills(MatchContext context, LeagueCardInfoVO? card) =>
        card != null
        && Find(context, new MatchAssistData(context, card), card.captain_skill_id, card.captain_skill_level, isAssist: true) is { } skill
            ? [skill]
            : [];

    /// <summary>
    /// Gives null for an id without a row, which OfType in GetSkills then drops, so a card may lack
    /// any of its skills.
    /// </summary>
    static CardSkill? Find(MatchContext context, BasePlayerData self, int id, int level, bool isAssist = false) =>
        context.Tables.CardSkillMasterTable.FindById(id) is { } skill ? new(context, self, skill, level, isAssist) : null;

    /// <summary>
    /// Tells only that such a condition exists, not that it holds. A skill with several rows can
    /// belong to several categories.
    /// </summary>
    public bool IsSkillConditionCategory(SkillConditionCategory category) => conditions.Any(row => row.Type == (int)category);

    /// <param name="team">The owner's team.</param>
    /// <param name="isTutorial">In the tutorial only the conditions about the cheer itself can fail.</param>
    public bool CheckCondition(IMatchTeam team, bool isTutorial) =>
        conditions.All(row =>
            (SkillConditionCategory)row.Type switch
            {
                SkillConditionCategory.None or SkillConditionCategory.Event => true,
                SkillConditionCategory.Combination => isTutorial || team.StartingMembers.Any(member => Names(row, member.CharacterId)),
                SkillConditionCategory.Formation => isTutorial || StandsIn(team, row.Value_1),
                SkillConditionCategory.Cheering => context.Cheer is { IsFinished: true },
                SkillConditionCategory.CheerSelect => context.Cheer?.CharacterId == owner.CharacterId,
                SkillConditionCategory.Meter => isTutorial || context.Cheer?.Rate * 100 >= row.Value_1,
                _ => false,
            }
        );

    /// <summary>
    /// The five values are alternatives: a Combination row holds as soon as one starter is any of
    /// these characters.
    /// </summary>
    static bool Names(CardSkillConditionMaster row, int character) =>
        ((ReadOnlySpan<int>)[row.Value_1, row.Value_2, row.Value_3, row.Value_4, row.Value_5]).Contains(character);

    /// <summary>
    /// Compares card ids, not objects. The owner of an assist skill is in neither list, so it
    /// passes only if the team itself fields or benches a card with the same id.
    /// </summary>
    bool StandsIn(IMatchTeam team, int place) =>
        place switch
        {
            InStart => team.IsExistTeam(owner.CardId),
            OnBench => team.BenchMembers.Any(member => member.CardId == owner.CardId),
            _ => false,
        };

    /// <summary>A skill never reaches the other side.</summary>
    public bool CheckTarget(BasePlayerData player) => player.TeamId == owner.TeamId && targets.Any(row => Accepts(row, player));

    /// <summary>
    /// Self compares object identity, so another object made from the same card is not the owner.
    /// The range from Pivo to Goleiro covers codes 31 to 34: code 33 gives 33 % 10 = 3 and accepts
    /// cards whose attribute is 3. An unknown code throws only when its row is reached, since
    /// CheckTarget stops at the first row that accepts.
    /// </summary>
    bool Accepts(CardSkillTargetMaster row, BasePlayerData player) =>
        (SkillTargetType)row.Target switch
        {
            SkillTargetType.Self => player == owner,
            SkillTargetType.Team or SkillTargetType.Player => true,
            // The code's last digit is the card's attribute.
            >= SkillTargetType.Pivo and <= SkillTargetType.Goleiro => player.MasterData.CardAttribute == row.Target % 10,
            SkillTargetType.School => CharacterOf(player).SchoolId == row.Value,
            SkillTargetType.SchoolYear => CharacterOf(player).SchoolYear == row.Value,
            SkillTargetType.StartMember => player.FieldPosition == MatchFormation.Field,
            SkillTargetType.Bench => player.FieldPosition == MatchFormation.Bench,
            SkillTargetType.Character => player.CharacterId == row.Value,
            _ => throw new InvalidDataException($"Skill {master.Id} has the unknown target {row.Target}"),
        };

    /// <summary>
    /// A missing character throws here, so that broken tables do not pass for a player who is
    /// simply no target.
    /// </summary>
    CharacterMaster CharacterOf(BasePlayerData player) =>
        context.Tables.CharacterMasterTable.FindById(player.CharacterId)
        ?? throw new InvalidDataException($"There is no character {player.CharacterId}");
}
