/*
 * Gives names to the integers that the skill tables store, so that CardSkill and SkillEffect can
 * cast a column and switch on it. Reordering or inserting members changes what existing rows mean.
 */
namespace QV.Match.Skill;

// The numbers are the codes of the master tables.

public enum SkillConditionCategory
{
    None,
    Combination,
    Formation,
    Cheering,
    CheerSelect,
    Event,
    Meter,
    MatchResult,
}

public enum SkillEffectType
{
    None,
    /// <summary>
    /// Physical to Defense must stay side by side, because SkillEffect.GetValue recognises a status
    /// by this range.
    /// </summary>
    Physical,
    Mental,
    Offense,
    Defense,
    AllStatus,
    SkillActivationRate,
    CheerGauge,
    GetAssistFpPoint,
    Event,
    ItemDrop,
}

public enum SkillEffectCalcType
{
    None,
    Add,
    Mul,
}

public enum SkillTargetType
{
    Self = 11,
    Team = 21,
    Pivo = 31,
    Ala,
    Fixo,
    Goleiro,
    School = 41,
    SchoolYear,
    StartMember = 51,
    Bench,
    Character = 61,
    Player = 71,
}
